/// <summary>What the frame pays for everyone who wants a little of it.</summary>
sealed class StepBenchmark : Benchmark
{
    /// <summary>
    /// Does nothing in its step, so what is measured is the price of calling it.
    /// </summary>
    class Idle : Component
    {
        protected override void Step() { }
    }

    public override IEnumerable<Line> Measure()
    {
        using (var host = new HeadlessHost())
        {
            // Half the tweens move and half scale. They loop without end, so all 2,000 are still
            // running whenever the frame is measured.
            for (var i = 0; i < 2000; i++)
            {
                var node = new Node("N");
                if (i % 2 == 0) node.MoveTo(Vector3.One, 1).Loop(-1, yoyo: true);
                else node.ScaleTo(2, 1).Loop(-1, yoyo: true);
            }
            yield return Line.Time("2,000 running tweens", Frame(host), 0.25);
        }
        // A new host for each load, so the tweens above don't count here.
        using (var host = new HeadlessHost())
        {
            for (var i = 0; i < 10_000; i++) new Node("N").Add(new Idle());
            yield return Line.Time("10,000 empty steps", Frame(host), 0.1);
        }
        using (var host = new HeadlessHost())
        {
            // The components are disabled, which keeps their empty steps out of the figure; the
            // coroutines are what is left.
            for (var i = 0; i < 200; i++) new Node("N").Add(new Idle { Enabled = false }).Run(Waiting());
            yield return Line.Time("200 waiting coroutines", Frame(host), 0.01);
        }

        // A million seconds are more than eleven days, so no coroutine wakes during the
        // measurement.
        static IEnumerator Waiting() { yield return Wait.Seconds(1e6f); }
    }
}
