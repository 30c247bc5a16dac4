/// <summary>Ten minutes of play, in a new shop and in a grown one.</summary>
sealed class SmoothBenchmark : Benchmark
{
    const int Minutes = 10;

    public override bool TakesLong => true;

    public override IEnumerable<Line> Measure()
    {
        yield return Line.Told($"{Minutes} minutes of a new shop: frames over {SmoothPlay.MostHeldMs} ms",
            SmoothPlay.LongFrames(Minutes, grown: false), 0, "");
        yield return Line.Told($"{Minutes} minutes of a grown shop: frames over {SmoothPlay.MostHeldMs} ms",
            SmoothPlay.LongFrames(Minutes, grown: true), 0, "");
    }
}
