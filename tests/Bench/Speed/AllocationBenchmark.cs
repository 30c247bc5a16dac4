/// <summary>A steady frame allocates nothing, or the collector hitches.</summary>
sealed class AllocationBenchmark : Benchmark
{
    class Busy : Component
    {
        protected override void Step() => Node.LocalPosition = new(MathF.Sin(Time.Now), 0, 0);

        internal static IEnumerator Walk()
        {
            // Endless, so the coroutine is still running in the last measured frame; each round
            // resumes once after a timed wait and once after a plain frame.
            while (true)
            {
                yield return Wait.Seconds(0.2f);
                yield return null;
            }
        }
    }

    public override IEnumerable<Line> Measure()
    {
        using var host = new HeadlessHost();
        for (var i = 0; i < 20; i++) BodyBenchmark.Dressed().Add(new Busy()).Run(Busy.Walk());
        for (var i = 0; i < 100; i++)
        {
            var node = new Node("N");
            // Loops of -1 and the endless sequence below keep the tweens going through 200 warming
            // frames and up to twice 600 measured ones.
            node.MoveTo(Vector3.One, 1).Loop(-1, yoyo: true);
            new Sequence().Append(node.ScaleTo(2, 0.3f)).Append(node.TurnBy(new(0, 360, 0), 0.5f)).Loop();
            node.Add(new BoxCollider());
        }
        // Allocated takes the lesser of two runs and skips the second if the first gives 0.
        yield return Line.Count("Bodies, tweens and coroutines: allocated in 600 frames", Allocated(host), 0, "bytes");

        var canvas = new RectNode("Canvas").Add(new Canvas()).Rect;
        for (var i = 0; i < 100; i++)
        {
            var panel = new RectNode("Panel", canvas) { Anchored = new(i * 10, 0) };
            panel.Add(new Image()).FadeTo(0.2f, 1).Loop(-1, yoyo: true);
            new RectNode("Text", panel).Add(new Label { Text = "Günaydın" });
            // Ten of the hundred panels also slide, those with i = 0, 10 … 90.
            if (i % 10 == 0) panel.SlideTo(new(0, 300), 2).Loop(-1, yoyo: true);
        }
        // The bodies and tweens from above still live in this host, so this count includes them.
        yield return Line.Count("The same with a moving interface", Allocated(host), 0, "bytes");
    }
}
