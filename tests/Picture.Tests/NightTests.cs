/*
 * A robot plays a shop day up to its EndDay screen, closes the books there, and then either taps
 * once more or only waits. Both runs must reach the morning of day 2 with one start counted.
 * Device.Halts notes the phase and the cover at each halt, for the check at the end.
 */
using Pennyway.Robot;

namespace Pennyway.Pictures;

/// <summary>The night between two days is only looked at.</summary>
public class NightTests
{
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_books_are_closed_before_the_night_a_tap_ends_it_and_memory_goes_back_behind_its_light(bool tapped)
    {
        using var host = new PictureHost(320, 180);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands);
        robot.Begin();
        var (shop, mornings) = (robot.Shop, 0);
        List<(DayPhase Phase, bool Unseen)> halts = [];
        Device.Halts = () => halts.Add((shop.Day.Phase, shop.View.Covered));
        shop.Guide.FirstDay!.Skip();
        DayLevel.Started += _ => mornings++;
        shop.Day.Close();
        Assert.True(hands.Until(() => shop.Day.AfterHours, 60), shop.FlowState());
        shop.Day.Button();
        Assert.True(hands.Until(() => shop.Hud.ScreenOf("EndDay") != null, 20), shop.FlowState());
        hands.Wait(3);
        hands.Tap(shop.Hud.ScreenOf("EndDay")!.Value);
        hands.Wait(1);
        // Between the books and the morning the state already says day 2, while the phase is still
        // Over and no start was counted.
        Assert.Equal((2, DayPhase.Over, 0), (shop.State.Day, shop.Day.Phase, mornings));
        if (tapped) hands.Tap(new(160, 90));
        // The tapped run gets a fifth of the other's wait, so the tap has to bring the morning
        // sooner.
        hands.Wait(tapped ? 0.6 : 3);
        Assert.Equal((2, DayPhase.Prepping, 1, ShopMode.Roam), (shop.State.Day, shop.Day.Phase, mornings, shop.Mode));
        Assert.Equal([(DayPhase.Prepping, true)], halts);
        Assert.False(shop.View.Covered);
        Device.Halts = null;
    }
}
