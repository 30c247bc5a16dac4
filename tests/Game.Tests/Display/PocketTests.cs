/*
 * Plays a grown shop through LiveShop and checks when the HUD buttons are put away and what brings
 * them back. Tests open the day by tapping "Close", let game time pass with Wait or Until, and
 * then look nodes up by name. Each test owns its LiveShop and disposes it. Waits matter as much as
 * taps here, because the buttons go and come with time and with where the pointer rests.
 */
namespace Pennyway.Tests.InDisplay;

/// <summary>From the sixth day on the upper edge is calm from the opened door until the last shopper has left.</summary>
public class PocketTests
{
    static readonly string[] buttons = ["Tasks", "Mail", "Home", "Town"];
    /// <summary>
    /// Must stay below buttons: static fields are initialised in the order they are written, and
    /// spreading an array that is still null would throw.
    /// </summary>
    static readonly string[] canWait = [.. buttons, "Aim"];

    /// <summary>
    /// A node that doesn't exist counts as not shown, just like one hidden by a parent.
    /// </summary>
    static bool Shows(string name) => World.Find(name) is { ActiveInTree: true };

    /// <summary>
    /// Rounded to whole units so that places can be compared for equality. The node has to exist.
    /// </summary>
    static float At(string name) => MathF.Round(CardKit.ScreenRect((RectNode)World.Find(name)!).X);

    /// <summary>
    /// Gives a running shop with its first dialog closed. The caller disposes it.
    /// </summary>
    static LiveShop Grown()
    {
        var live = new LiveShop();
        live.Play(new GrownShop());
        live.Wait(3);
        live.Director.Hud.CloseModal(quiet: true);
        return live;
    }

    /// <summary>
    /// A short drag to the left across the shop, from 0.5 to 0.45 of the width. It takes the
    /// pointer off the buttons, which lets them be put away later.
    /// </summary>
    static void LookRound(LiveShop live) =>
        live.Host.Drag(0.5f * Screen.Width, 0.4f * Screen.Height, 0.45f * Screen.Width, 0.4f * Screen.Height, 0.2f);

    [Fact]
    public void What_can_wait_is_two_taps_away_and_another_storey_one()
    {
        using var live = new LiveShop();
        live.Play(new GrownShop { Floors = 2 });
        live.Wait(3);
        Assert.All(canWait, name => Assert.True(Shows(name), name));
        var director = live.Director;
        director.Hud.CloseModal(quiet: true);
        live.Host.Tap("Close");
        live.Wait(9);                                                     // the mouse lies where it opened the door
        Assert.DoesNotContain(canWait, Shows);
        // The arrow to the other storey works while the rest is hidden, so one tap is enough.
        live.Host.Tap("FloorUp");
        live.Wait(3);
        Assert.Equal(1, director.ViewFloor);

        live.Host.Tap("More");
        live.Wait(12);                                                    // the mouse is still up there
        Assert.All(canWait, name => Assert.True(Shows(name), name));
        // A second tap on "More" puts the buttons away at once, without waiting for the pointer to
        // leave.
        live.Host.Tap("More");
        live.Wait(1);
        Assert.DoesNotContain(canWait, Shows);

        live.Host.Tap("More");
        live.Wait(1);
        Assert.All(canWait, name => Assert.True(Shows(name), name));
        LookRound(live);
        live.Wait(9);
        Assert.DoesNotContain(canWait, Shows);

        // Closing the day isn't enough to bring them back, since shoppers are still inside. They
        // return once AfterHours holds.
        director.Day.Close();
        live.Wait(9);
        Assert.DoesNotContain(canWait, Shows);
        live.Until(() => director.Day.AfterHours, 200, "the last shopper to leave");
        live.Wait(9);                                                     // nobody hurries any more
        Assert.All(buttons, name => Assert.True(Shows(name), name));
    }

    /// <summary>Nobody asked for it: a finger may be on its way to one of them, and the shop lies behind.</summary>
    [Fact]
    public void Where_the_buttons_were_until_just_now_a_tap_does_nothing()
    {
        using var live = Grown();
        live.Host.Tap("Close");
        live.Wait(1);
        LookRound(live);
        // The places are noted while the buttons are still out, since the taps to be caught are
        // aimed there.
        var places = buttons.Select(name => CardKit.ScreenRect((RectNode)World.Find(name)!).Center).ToArray();
        live.Until(() => !Shows("Tasks"), 20, "the buttons to be put away");
        // The places stay covered for a moment after the buttons have gone: still at 0.4 seconds,
        // no longer at 1.4.
        live.Wait(0.4f);
        Assert.All(places, place => Assert.True(Ui.Covers(place)));
        live.Wait(1);
        Assert.All(places, place => Assert.False(Ui.Covers(place)));
    }

    [Fact]
    public void Pennants_make_way_for_whoever_asks_for_the_buttons()
    {
        using var live = Grown();
        var director = live.Director;
        live.Host.Tap("Close");
        live.Wait(1);
        director.Joy.Record(70);
        live.Until(() => director.Joy.Pennants, 5, "the pennants");
        live.Wait(1);
        // The pennants have pushed the buttons aside, and the tap on "More" below must win over
        // them.
        Assert.DoesNotContain(canWait, Shows);
        live.Host.Tap("More");
        live.Wait(1);
        Assert.All(buttons, name => Assert.True(Shows(name), name));
    }

    [Fact]
    public void Whoever_is_on_the_phone_stays_under_the_finger_when_the_buttons_are_put_away()
    {
        using var live = Grown();
        var director = live.Director;
        live.Host.Tap("Close");
        live.Wait(1);
        director.Phone.Ring();
        live.Wait(1);
        // Noted while the buttons are out. The x must be the same once they have gone, or a finger
        // on its way would miss the caller.
        var place = At("Ring");
        live.Until(() => !Shows("Tasks"), 20, "the buttons to be put away");
        live.Wait(1);
        Assert.Equal(place, At("Ring"));
    }

    [Fact]
    public void The_buttons_are_where_they_always_are_whether_somebody_calls_or_not()
    {
        using var live = Grown();
        var director = live.Director;
        // Taken before the day opens, as the measure for the three comparisons below.
        var usual = Places();
        live.Host.Tap("Close");
        LookRound(live);
        director.Phone.Ring();
        live.Wait(1);
        Assert.Equal(usual, Places());                                    // they were out, and nobody aimed at them
        var ring = At("Ring");
        live.Host.Press(Key.Escape);
        live.Wait(2);
        live.Host.Press(Key.Escape);
        live.Wait(2);
        Assert.Equal(ring, At("Ring"));
        live.Until(() => !Shows("Tasks"), 20, "the buttons to be put away");
        live.Host.Tap("More");
        live.Wait(1);
        Assert.Equal(usual, Places());
        live.Tap("Answer");
        live.Tap("Decline");
        LookRound(live);
        live.Wait(1);
        Assert.Equal(usual, Places());

        // Reads the x of the four buttons in the order of the array, so two results compare button
        // by button.
        static float[] Places() => [.. buttons.Select(At)];
    }

    [Fact]
    public void A_tray_that_is_done_upstairs_is_told_of_below()
    {
        using var live = new LiveShop();
        live.Play(new GrownShop { Floors = ShopFloors.Count });
        live.Wait(3);
        var director = live.Director;
        director.Hud.CloseModal(quiet: true);
        // First throws when nobody is a Barista, so the test relies on the grown shop having one.
        director.Hiring.Fire(director.Staff.Members.First(one => one.role == StaffRole.Barista));
        director.Day.Open();
        director.Bakery.BakeByHand(director.Catalog.Product("croissant")!);
        // No time has passed since the baking began, so the mark awaited next can't have been
        // there from the start.
        Assert.Null(World.Find("FloorUp")!.Named("Mark"));
        live.Until(() => World.Find("FloorUp")!.Named("Mark") != null, 60, "the mark on the arrow");
    }
}
