/*
 * Pins down how amounts and times are written: short amounts keep at most three digits and are
 * cut, while countdowns are rounded up.
 */
namespace Pennyway.Tests.InFramework;

public class NumberFormatTests
{
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1150, "1.14K")]                                   // cut off in binary, never rounded up
    [InlineData(1999, "1.99K")]
    [InlineData(12345, "12.3K")]
    [InlineData(999999, "999K")]
    [InlineData(1234567, "1.23M")]
    [InlineData(-1500, "-1.5K")]
    [InlineData(long.MinValue, "-9.22Qi")]
    public void Short_amounts_are_cut_off(long amount, string text) => Assert.Equal(text, NumberFormat.Short(amount));

    [Theory]
    [InlineData(99999, "99,999")]
    [InlineData(-99999, "-99,999")]
    [InlineData(100000, "100K")]
    public void Currency_groups_digits_below_a_hundred_thousand(long amount, string text) =>
        Assert.Equal(text, NumberFormat.Currency(amount));

    /// <summary>
    /// Rounding up keeps 0:00 for when time is really over; 59.5 becomes 60 and carries into the
    /// minute. Hours do not turn into days: 90061 seconds are 25 hours, 1 minute and 1 second.
    /// </summary>
    [Theory]
    [InlineData(-5, "0:00")]
    [InlineData(0.2, "0:01")]
    [InlineData(59.5, "1:00")]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "1:00:00")]
    [InlineData(90061, "25:01:01")]
    public void Countdowns_round_up(double seconds, string text) => Assert.Equal(text, NumberFormat.Duration(seconds));
}
