/*
 * Pins the texts that Money makes of amounts in cents, with each case comparing one result letter
 * by letter.
 */
namespace Pennyway.Tests;

public class MoneyTests
{
    public MoneyTests() => Loc.ResetStatics();                            // another test may have played in another language

    /// <summary>
    /// Cents are written out below 10,000,000; from there on one rounded unit stands for them, so
    /// 125,000,000 cents, or 1.25 million dollars, become $1.3M.
    /// </summary>
    [Theory]
    [InlineData(0, "$0.00"), InlineData(5, "$0.05"), InlineData(-250, "-$2.50"), InlineData(9_999_999, "$99,999.99"), InlineData(10_000_000, "$100K")]
    [InlineData(123_456_789, "$1.2M"), InlineData(125_000_000, "$1.3M"), InlineData(99_999_999, "$1000K")]
    public void Exact(long cents, string text) => Assert.Equal(text, Money.Format(cents));

    [Theory]
    [InlineData(150_000, "$1,500"), InlineData(150_050, "$1,500.50"), InlineData(-300, "-$3")]
    public void Whole(long cents, string text) => Assert.Equal(text, Money.Whole(cents));

    [Fact]
    public void Changes_and_coins()
    {
        Assert.Equal(["+$0.00", "-$0.05"], new[] { Money.Signed(0), Money.Signed(-5) });
        Assert.Equal(["25¢", "$1", "$2"], new[] { 25, 100, 250 }.Select(Money.Denomination));
    }
}
