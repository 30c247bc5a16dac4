/*
 * Follows the shop's lamps from daylight into dusk, worked by the wall switch, the bought timer
 * and the button behind the counter. Each test opens a trading day through Trading, and two of
 * them then wait for Dusk before they act. The lamps' state shows in On, Gloom and Power, and in
 * how dim the light is.
 */
namespace Pennyway.Tests.InShop;

/// <summary>The switch by the door, dusk and the timer, in the running shop.</summary>
public class LampsTests
{
    /// <summary>
    /// The day is opened only after the shop has run for a moment, and without it there would be no
    /// trade for the lamps to matter to.
    /// </summary>
    static LiveShop Trading(string fields)
    {
        var shop = new LiveShop(LiveShop.SaveOf(12, fields));
        shop.Play();
        shop.Wait(2);
        shop.Director.Day.Open();
        return shop;
    }

    /// <summary>
    /// Waits for a condition instead of a fixed time, so the tests don't depend on the length of a
    /// day.
    /// </summary>
    static void Dusk(LiveShop shop) => shop.Until(() => shop.Director.Lamps.Dusk > 0.5f, 400, "dusk");

    [Fact]
    public void Shoppers_grumble_in_the_dark_until_a_tap_on_the_switch_lights_the_shop()
    {
        using var shop = Trading(",\"level\":3,\"seen\":[\"rise_done\"]");
        shop.Director.Tills.Auto = true;                                  // a line at the till is told first
        var lamps = shop.Director.Lamps;
        Assert.Equal((false, 0), (lamps.On, lamps.Power));
        Dusk(shop);
        Assert.True(lamps.Gloom > 0.4f && shop.Director.Light!.Dim > 0.3f);
        shop.Until(() => shop.Director.State.Data.lightHints > 0, 60, "somebody to point at the switch");

        shop.Director.Hud.CloseModal(quiet: true);
        // The switch must be in the picture before OnScreen is read, and the same point is used
        // again for the long press.
        shop.Director.Camera.Roam(-3.35f, instant: true);
        shop.Wait(0.5f);
        var at = lamps.OnScreen!.Value;
        shop.Host.Tap(at.X, at.Y);
        // Gloom falls to zero with the tap itself, while the dimness of the light is only checked
        // later.
        Assert.Equal((true, 0f), (lamps.On, lamps.Gloom));
        shop.Wait(20);
        Assert.True(lamps.Power > 5 && shop.Director.Features.Power >= lamps.Power);
        Assert.True(shop.Director.Light!.Dim < 0.05f);

        shop.Director.Ordering.Sheet.Show();                              // the clock stands still
        shop.Wait(0.1f);
        var power = lamps.Power;
        shop.Wait(20);
        // Compared exactly: with the clock stopped, burning lamps must add nothing to the power
        // used.
        Assert.Equal(power, lamps.Power);
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Wait(0.5f);

        // Start and end are the same point, so this is a long press. It opens the purchase card
        // and must not put the lamps out.
        shop.Host.Drag(at.X, at.Y, at.X, at.Y, 0.6f);                     // a finger that rests there
        shop.Wait(0.5f);
        Assert.Equal((true, true), (lamps.On, World.Find("Buy") is { ActiveInTree: true }));
    }

    [Fact]
    public void A_timer_lights_the_lamps_and_leaves_them_when_they_are_put_out_by_hand()
    {
        using var shop = Trading(",\"level\":8,\"seen\":[\"rise_done\"]");
        var (lamps, coins) = (shop.Director.Lamps, shop.Director.Purse.Coins);
        lamps.BuyTimer();
        Assert.Equal((true, coins - Lamps.TimerCost), (lamps.TimerOn, shop.Director.Purse.Coins));
        shop.Until(() => lamps.On, 400, "the timer's hour");
        // The timer acts before dusk really begins, so shoppers never get the chance to grumble.
        Assert.InRange(lamps.Dusk, 0, 0.1f);
        lamps.Toggle();
        shop.Wait(5);
        Assert.False(lamps.On);
        // Putting the lamps out by hand outlasts the timer's hour. Only switching the timer off
        // and on again makes it light them.
        lamps.SwitchTimer(false);
        lamps.SwitchTimer(true);
        shop.Wait(1);
        Assert.True(lamps.On);
    }

    [Fact]
    public void Behind_the_counter_a_button_does_for_the_switch()
    {
        using var shop = Trading(",\"level\":3,\"seen\":[\"rise_done\"]");
        Dusk(shop);
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Director.TillView.Enter(shop.Director.MainTill, fromShelf: false);
        shop.Wait(1);
        foreach (var tip in new[] { 175, 250 }) shop.Director.Book.Chips.ShowEarned("Ayşe", tip);
        shop.Wait(0.5f);
        var button = CardKit.ScreenRect((RectNode)World.Find("LightUp")!);
        // Two tips shown at once are the hard case: both chips must start to the right of the
        // button's right edge, or they would cover it.
        for (var i = 0; i < 2; i++) Assert.True(CardKit.ScreenRect(shop.Director.Book.Chips[i]).X > button.Max.X);
        shop.Tap("LightUp");
        Assert.True(shop.Director.Lamps.On);
        shop.Wait(0.2f);
        Assert.False(World.Find("LightUp")!.ActiveInTree);
    }
}
