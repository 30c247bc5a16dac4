/*
 * Tests the frame guard by throwing from a guarded tick for a set number of frames.
 * DevFrameGuardTest notes the clock and whether the shop is trading, GuardTestTick throws and
 * counts down, and GuardTestReport compares throws with counted faults. DevFrameGuard tells of the
 * real faults and leaves the test's group out.
 */
namespace Pennyway;

/// For developers: throws on purpose for a while and tells whether the shop went on.
partial class MarketDirector
{
    const int FewestFrames = 2, MostFrames = 3000;

    int guardTestFrames, guardTestThrown;
    float guardTestClock;
    bool guardTestWasOpen, guardTestDue;

    public void DevFrameGuardTest(int frames)
    {
        if (guardTestFrames > 0)
        {
            Device.Log($"[Guard] test already running ({guardTestFrames} frames left)");
            return;
        }
        guardTestThrown = 0;
        guardTestClock = dayTime;
        // Asking for 1 frame gives 2, and asking for 5000 gives 3000.
        guardTestFrames = Math.Clamp(frames, FewestFrames, MostFrames);
        guardTestWasOpen = open && !prepping && !closing && !dayOver && !InMenu && mode != MarketMode.Home && !Hud.ModalOpen;
        Device.Log($"[Guard] test: a guarded tick throws for the next {guardTestFrames} frames");
    }

    partial void GuardTestTick()
    {
        // Runs a tick late, once the guard has counted the last throw. With 2 frames, ticks one
        // and two throw and the third reports.
        if (guardTestDue)
        {
            guardTestDue = false;
            GuardTestReport();
        }
        if (guardTestFrames < 1) return;
        guardTestThrown++;
        // Has to be settled before the throw, since nothing after it runs.
        guardTestDue = --guardTestFrames == 0;
        throw new InvalidOperationException("DevFrameGuardTest: a tick that throws every frame");
    }

    /// True when every throw was caught and the day's clock moved.
    public bool GuardTestReport()
    {
        var caught = FaultsOf(FrameGroup.Test);
        // A shop that wasn't trading at the start passes unchecked, and so does one that began
        // closing during the test.
        var moved = !guardTestWasOpen || dayTime > guardTestClock || closing;
        var clock = !guardTestWasOpen ? "not running (shop not open): not checked" : moved ? "moved OK" : "stood WRONG";
        Device.Log($"[Guard] test: thrown {guardTestThrown}, caught {(caught < guardTestThrown ? "WRONG" : "OK")} ({caught} counted, the first logged) · the day's clock {clock}");
        // Back to zero, so that the next test compares only its own throws.
        frameFaults[(int)FrameGroup.Test] = 0;
        return moved && caught >= guardTestThrown;
    }

    public static void DevFrameGuard()
    {
        var faults = Enum.GetValues<FrameGroup>().Where(group => group != FrameGroup.Test && FaultsOf(group) > 0).ToList();
        Device.Log("[Guard] faults this session:" + (faults.Count + featureFaults.Count == 0 ? " none · OK"
            : string.Concat(faults.Select(group => $" {FrameGroups[(int)group]} {FaultsOf(group)};")) + string.Concat(featureFaults.Select(row => $" {row.Key} {row.Value};"))
                + $" {faults.Sum(FaultsOf) + featureFaults.Values.Sum()} in all · WRONG (see each group's first [Guard] error)"));
    }
}
