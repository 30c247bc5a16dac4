namespace Pennyway.Tests;

public class QuietMomentTests
{
    [Theory]
    [InlineData(3, true), InlineData(20, false)]                          // later everybody knows
    public void An_empty_till_is_a_moment_for_the_cat_in_the_first_days(int day, bool told)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves));
        shop.Play();
        var director = shop.Director;
        director.Customers.HoldSpawns(3600);
        director.Day.Open();
        shop.Tap("Till");
        shop.Wait(20);
        Assert.Equal(told, director.State.Data.seen.Contains("quiet_cat"));
    }
}
