/*
 * Pins down how amounts, dates and decimals are written. Amounts are given in cents, and the dates
 * and decimals are checked in each language after it has been set.
 */
namespace Pennyway.Tests.InDirector;

public sealed class MoneyTests : IDisposable
{
    /// <summary>
    /// The test class is created anew for each case, so every case has a host of its own and
    /// disposes it.
    /// </summary>
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// From 10,000,000 cents, which is $100,000, the short form is used. 125,000,000 cents are
    /// $1.25M and round up to $1.3M; 99,999,999 cents are still below a million, so they stay in K
    /// and round to $1000K.
    /// </summary>
    [Theory]
    [InlineData(0, "$0.00"), InlineData(5, "$0.05"), InlineData(-250, "-$2.50")]
    [InlineData(9_999_999, "$99,999.99"), InlineData(10_000_000, "$100K")]
    [InlineData(123_456_789, "$1.2M"), InlineData(125_000_000, "$1.3M"), InlineData(99_999_999, "$1000K")]
    public void Exact(long cents, string text) => Assert.Equal(text, Money.Format(cents));

    /// <summary>
    /// Cents appear only when there are some: 150,000 gives "$1,500", 150,050 gives "$1,500.50".
    /// </summary>
    [Theory]
    [InlineData(150_000, "$1,500"), InlineData(150_050, "$1,500.50"), InlineData(-300, "-$3")]
    public void Whole(long cents, string text) => Assert.Equal(text, Money.Whole(cents));

    [Fact]
    public void Changes_and_coins()
    {
        Assert.Equal(["+$0.00", "-$0.05"], new[] { Money.Signed(0), Money.Signed(-5) });
        // A coin of 250 cents shows "$2": whole dollars only, with the rest cut off.
        Assert.Equal(["25¢", "$1", "$2"], new[] { 25, 100, 250 }.Select(Money.Denomination));
    }

    /// <summary>
    /// Two days are checked because some languages mark only the first of a month, as French does
    /// with "1er mai" and "2 mai".
    /// </summary>
    [Theory]
    [InlineData("en", "1 May", "2 May", "4.6"), InlineData("tr", "1 Mayıs", "2 Mayıs", "4,6")]
    [InlineData("de", "1. Mai", "2. Mai", "4,6")]
    [InlineData("es", "1 de mayo", "2 de mayo", "4,6"), InlineData("fr", "1er mai", "2 mai", "4,6")]
    [InlineData("it", "1º maggio", "2 maggio", "4,6")]
    [InlineData("pt", "1º de maio", "2 de maio", "4,6")]
    [InlineData("ru", "1 мая", "2 мая", "4,6"), InlineData("id", "1 Mei", "2 Mei", "4,6")]
    [InlineData("vi", "1 tháng 5", "2 tháng 5", "4,6")]
    [InlineData("ja", "5月1日", "5月2日", "4.6"), InlineData("ko", "5월 1일", "5월 2일", "4.6")]
    [InlineData("zh", "5月1日", "5月2日", "4.6")]
    public void Dates_and_numbers_read_as_in_each_language(string language, string first, string second, string tenths)
    {
        var texts = new LocalizationService(new UserSettings(new JsonSaveService()), new GameConfig { Localization = Translations.Tables });
        // The texts are bound first, so that the language set next is the one Calendar and Numbers
        // write in.
        Loc.Bind(texts);
        texts.SetLanguage(language);
        var day = new DateTime(2026, 5, 1);
        Assert.Equal([first, second, tenths], [Calendar.RealDate(day), Calendar.RealDate(day.AddDays(1)), Numbers.Tenths(4.6f)]);
    }
}
