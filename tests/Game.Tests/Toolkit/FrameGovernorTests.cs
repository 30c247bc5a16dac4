/*
 * Feeds a FrameGovernor made-up frame times on a simulated clock and checks the picture height,
 * Lite state and MSAA choice it settles on. Begin hands the current `now` to a new governor, and
 * Play moves that same field on with each frame, so a governor has to be begun before its frames
 * are played. The last test goes through the static FrameBudget and a HeadlessHost instead, to see
 * that choices outlive a quit.
 */
namespace Pennyway.Tests.InToolkit;

public class FrameGovernorTests
{
    const int Full = 1080;
    float now;

    FrameGovernor Begin(int quality = 2, int side = Full, int samples = 4, int savedRung = -1, bool msaaOff = false, bool lite = false) =>
        new(quality, side, samples, savedRung, msaaOff, lite, now);

    // Frames of one length; the GPU holds them unless said otherwise.
    void Play(FrameGovernor governor, float seconds, Func<float> frameMs, float? gpuMs = null)
    {
        // Plays at least one frame and may overshoot the end: 0.01 s of 14 ms frames is one whole
        // frame. The length is asked for anew each time, so it can follow the Scale or Lite that
        // the governor chose a frame earlier.
        for (float end = now + seconds; now < end;)
        {
            float ms = frameMs();
            now += ms / 1000;
            governor.Frame(now, ms / 1000, new(gpuMs ?? ms, ms / 2, 0, ms / 2), Full);
        }
    }

    [Theory]
    [InlineData(2, 720, -1, 720)]
    [InlineData(0, 1080, -1, 720)]
    [InlineData(2, 1080, 6, 640)]                                      // a launch begins one step better than the last run ended
    [InlineData(2, 1080, 0, 1080)]
    public void The_first_picture_suits_the_machine(int quality, int side, int saved, int height) =>
        Assert.Equal(height, Begin(quality, side, savedRung: saved).Height);

    [Fact]
    public void A_slow_machine_steps_down_rung_by_rung_while_it_helps_and_up_again_when_there_is_room()
    {
        var governor = Begin();
        // Cost falls with the scale, and Lite takes off a fifth: at 576 lines a frame lasts 40 ×
        // 576/1080 × 0.8, about 17 ms, while at 640 it still lasts 19 ms.
        Play(governor, 120, () => 40 * governor.Scale * (governor.Lite ? 0.8f : 1));
        Assert.Equal(576, governor.Height);
        // MsaaNext set means MSAA goes off at the next launch; MsaaOff describes the present run
        // and stays as it was.
        Assert.True(governor.Lite && governor.MsaaNext && !governor.MsaaOff);

        Play(governor, 62, () => 10);
        Assert.False(governor.Lite);
        Assert.Equal(576, governor.Height);
        Play(governor, 62, () => 10);
        Assert.Equal(640, governor.Height);
        Play(governor, 6 * 62, () => 10);
        Assert.Equal(1080, governor.Height);
    }

    [Fact]
    public void Few_cores_with_a_strong_card_get_the_whole_picture_in_the_end()
    {
        var governor = Begin(quality: 0, lite: true);
        Play(governor, 6 * 62, () => 8);
        Assert.Equal((1080, false), (governor.Height, governor.Lite));
    }

    [Fact]
    public void What_brings_no_gain_is_taken_back_and_not_tried_again()
    {
        var governor = Begin();
        Play(governor, 60, () => 30, gpuMs: 5);                        // the shop itself is slow, not its picture
        Assert.Equal(1080, governor.Height);
        Assert.False(governor.Lite);
        Assert.False(governor.MsaaNext);

        List<string> reports = [];
        governor.Report = reports.Add;
        Play(governor, 120, () => 30, gpuMs: 5);
        Assert.Empty(reports);
    }

    [Fact]
    public void A_step_up_that_makes_it_slow_is_undone_for_good()
    {
        var governor = Begin(savedRung: 5);                            // starts at 720
        Play(governor, 30, () => 10);
        Assert.Equal(810, governor.Height);
        // 810 lines are a scale of 0.75 and turn slow, 720 are 0.67 and stay quick, so only the
        // step up is punished.
        Play(governor, 20, () => governor.Scale > 0.7f ? 25 : 10);
        Assert.Equal(720, governor.Height);
        Play(governor, 200, () => 10);
        Assert.Equal(720, governor.Height);
    }

    [Fact]
    public void One_busy_frame_starts_the_wait_for_room_anew_and_a_hitch_counts_for_nothing()
    {
        var governor = Begin(savedRung: 5);
        Play(governor, 65, () => 14);
        Play(governor, 19, () => 10);
        // Exactly one frame. The quiet stretches around it add up to 38 s, but neither is long
        // enough by itself.
        Play(governor, 0.01f, () => 14);
        Play(governor, 19, () => 10);
        Assert.Equal(720, governor.Height);
        // Again one frame, yet 400 ms long. Had it broken the wait as the 14 ms frame did, two
        // more seconds could not bring the step up.
        Play(governor, 0.3f, () => 400);
        Play(governor, 2, () => 10);
        Assert.Equal(810, governor.Height);
    }

    [Fact]
    public void Smooth_edges_come_back_from_the_next_launch_only_with_much_room()
    {
        var governor = Begin(msaaOff: true);
        Play(governor, 200, () => 11);
        Assert.True(governor.MsaaNext);
        Play(governor, 121, () => 9);
        Assert.False(governor.MsaaNext);
        Assert.Equal(1, governor.Samples);
        Assert.EndsWith("MSAA 1x, MSAA on from the next launch", governor.Describe());
    }

    [Fact]
    public void What_was_learnt_is_kept_for_the_next_launch_and_nothing_is_governed_without_a_picture()
    {
        using var host = new HeadlessHost();
        FrameBudget.Begin();
        Assert.Equal("off", FrameBudget.Describe());

        World.Find("FrameBudget")!.DestroyNow();
        (Screen.Live, Screen.Quality) = (true, 2);
        FrameBudget.Begin();
        FrameBudget.DevForce(5, msaa: false, lite: true);
        Assert.Equal("640p (scale 0.59), MSAA 4x, lite, MSAA off from the next launch", FrameBudget.Describe());
        Assert.Equal((640 / 1080f, true), (Screen.RenderScale, FrameBudget.Lite));
        host.Quit();

        World.Find("FrameBudget")!.DestroyNow();
        // Put back by hand, so that what follows can come only from what the quit left behind:
        // rung 5 was kept, and the new launch begins one better, at 720.
        Screen.RenderScale = 1;
        FrameBudget.Begin();
        Assert.Equal("720p (scale 0.67), MSAA 1x, lite", FrameBudget.Describe());
        Assert.Equal(1, FrameBudget.LaunchSamples);
        FrameBudget.Lite = false;
    }
}
