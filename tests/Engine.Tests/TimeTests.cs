public class TimeTests
{
    /// Shop seconds of the longest step.
    sealed class Clock : Component
    {
        public float Longest, Passed;

        protected override void Step() => (Longest, Passed) = (MathF.Max(Longest, Time.Delta), Passed + Time.Delta);
    }

    /// In the evening the last shoppers go home as fast on a slow machine.
    [Theory, InlineData(60), InlineData(15), InlineData(4)]
    public void The_shop_runs_faster_in_steps_that_stay_short(int frames)
    {
        using var host = new HeadlessHost();
        var clock = new Node("Clock").Add(new Clock());
        Time.Scale = 4;
        for (var i = 0; i < frames; i++) host.Step(1.0 / frames);
        Assert.Equal(4, clock.Passed, 0.01f);
        Assert.Equal(1, Time.Real, 0.01f);
        Assert.InRange(clock.Longest, 0.05f, 0.1001f);
    }
}
