/*
 * Checks that a throwing feature doesn't stop the shop. Begin notes the day's clock and sets a
 * countdown; each Step then throws on purpose until the countdown ends, and the step after the
 * last throw reports. It relies on whoever calls Step to catch the exception and count it in
 * ShopFaults under this type's name.
 */
namespace Pennyway;

/// <summary>For developers: throws on purpose for a while and tells whether the shop went on.</summary>
public sealed class GuardTest(ShopDirector shop) : Feature(shop)
{
    const int FewestFrames = 2;
    const int MostFrames = 3000;

    int left, thrown;
    float clock;
    bool wasOpen, due;

    public void Begin(int frames)
    {
        if (left > 0)
        {
            Device.Log($"[Guard] test already running ({left} frames left)");
            return;
        }
        thrown = 0;
        clock = Shop.Day.Seconds;
        left = Math.Clamp(frames, FewestFrames, MostFrames);
        wasOpen = Shop.Day.Trading && !Shop.InMenu && Shop.Mode != ShopMode.Home && !Hud.ModalOpen;
        Device.Log($"[Guard] test: a guarded tick throws for the next {left} frames");
    }

    public override void Step()
    {
        // The report waits one step, because the last throw can only be counted after it has left
        // this method.
        if (due)
        {
            due = false;
            Report();
        }
        if (left < 1) return;
        thrown++;
        due = --left == 0;
        throw new InvalidOperationException("Begin: a tick that throws every frame");
    }

    // Tells whether every throw was caught and the day's clock moved.
    void Report()
    {
        var caught = ShopFaults.CountIn(nameof(GuardTest));
        // The clock is only judged if the shop was open at the start; a day that has closed
        // meanwhile passes too.
        var moved = !wasOpen || Shop.Day.Seconds > clock || Shop.Day.Closed;
        var told = moved ? "moved OK" : "stood WRONG";
        if (!wasOpen) told = "not running (shop not open): not checked";
        Device.Log($"[Guard] test: thrown {thrown}, caught {(caught < thrown ? "WRONG" : "OK")} ({caught} counted, the first logged) · the day's clock {told}");
        ShopFaults.Forget(nameof(GuardTest));
    }
}
