/// <summary>Measures the time from a player's double click to the title.</summary>
sealed class StartBenchmark : Benchmark
{
    public override bool TakesLong => true;

    public override IEnumerable<Line> Measure()
    {
        yield return Line.Told("A cold start of the published game to the title, in a window", ColdStart.HandedOut(), 1200);
    }
}
