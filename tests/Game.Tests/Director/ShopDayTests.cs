/*
 * Plays one whole day through the buttons a player taps, from the morning over closing time and
 * the report to day 2.
 */
namespace Pennyway.Tests;

public class ShopDayTests
{
    [Fact]
    public void A_player_opens_the_shop_lets_the_day_run_closes_and_wakes_to_the_next_morning()
    {
        using var shop = new LiveShop();
        shop.Play();
        var director = shop.Director;
        shop.NameShop();
        shop.Wait(1);

        // The same button opens the shop in the morning and closes it in the evening.
        shop.Host.Tap("Close");
        Assert.False(director.Prepping);
        // 150 seconds must bring the day to its half, within one hundredth.
        shop.Wait(150);
        Assert.InRange(director.DayFraction, 0.49f, 0.51f);
        shop.Until(() => director.AfterHours, 160, "the evening");

        shop.Host.Tap("Close");
        shop.Until(() => World.Find("EndDay") is { ActiveInTree: true }, 5, "the report");
        shop.Wait(1);
        shop.Host.Tap("EndDay");
        shop.Until(() => director is { Prepping: true, Mode: MarketMode.Roam }, 5, "the next morning");
        Assert.Equal(2, director.State.Day);
        Assert.Equal(GameState.Playing, shop.Flow.State);
    }
}
