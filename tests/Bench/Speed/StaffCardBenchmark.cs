/// <summary>The staff card of a full crew opens without a hitch: its people are photographed in quiet moments before.</summary>
sealed class StaffCardBenchmark : Benchmark
{
    public override bool TakesLong => true;

    public override IEnumerable<Line> Measure()
    {
        var (first, again) = FirstOpening.Longest();
        yield return Line.Time("The staff card opens for the first time: its longest frame", first, 30);
        yield return Line.Time("The same once more", again, 30);
    }
}
