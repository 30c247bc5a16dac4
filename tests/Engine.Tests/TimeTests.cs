public class TimeTests
{
    sealed class Clock : Component
    {
        public float Longest, Passed;                                     // shop seconds of a step, and of all
        public int Taps;

        protected override void Step()
        {
            (Longest, Passed) = (MathF.Max(Longest, Time.Delta), Passed + Time.Delta);
            if (Pointer.Pressed) Taps++;
        }

        /// <summary>As people in the shop do: each pause begins where the one before ended.</summary>
        public IEnumerator Rest(int times)
        {
            for (; times > 0; times--) yield return Wait.Seconds(0.11f);
        }
    }

    [Theory, InlineData(60), InlineData(20), InlineData(10)]
    public void On_a_slow_machine_pauses_take_no_longer_and_a_tap_counts_once(int frames)
    {
        using var host = new HeadlessHost();
        var clock = new Node("Clock").Add(new Clock());
        var rest = clock.Run(clock.Rest(times: 20));
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: new(1, 1)));
        while (rest is { Running: true }) host.Live(1.0 / frames);
        Assert.InRange(clock.Passed, 2.2f, 2.7f);
        Assert.Equal(1, clock.Taps);
    }

    [Fact]
    public void A_machine_that_slept_costs_the_shop_no_more_than_a_moment()
    {
        using var host = new HeadlessHost();
        host.Live(3600);
        Assert.InRange(Time.Now, 0.1f, 0.5f);
        Assert.Equal(3600, Time.Real);
    }

    // In the evening the last shoppers go home as fast on a slow machine.
    [Theory, InlineData(60), InlineData(15), InlineData(4)]
    public void The_shop_runs_faster_in_steps_that_stay_short(int frames)
    {
        using var host = new HeadlessHost();
        var clock = new Node("Clock").Add(new Clock());
        Time.Scale = 4;
        for (var i = 0; i < frames; i++) host.Live(1.0 / frames);
        Assert.Equal(4, clock.Passed, 0.01f);
        Assert.Equal(1, Time.Real, 0.01f);
        Assert.InRange(clock.Longest, 0.05f, 0.1001f);
    }
}
