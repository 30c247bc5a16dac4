/*
 * Measures how long a thousand labels take to get their first words, and checks that setting equal
 * words again measures no text. Between the two it times the reading of a whole translation table.
 * The labels of the last round are kept for the second check, which therefore has to come after
 * the rounds.
 */
using System.Diagnostics;

/// <summary>New labels, and the same words again.</summary>
sealed class TextBenchmark : Benchmark
{
    const int Labels = 1000;

    public override IEnumerable<Line> Measure()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        var canvas = new RectNode("Canvas");
        canvas.Add(new Canvas());
        // Cut to 24 characters, so all are equally long. The number stands near the front and
        // survives the cut, so no two texts are the same.
        var texts = Enumerable.Range(0, Labels).Select(i => $"Ayşe {i} taze ekmek aldı bugün"[..24]).ToArray();
        var labels = new Label[Labels];
        var best = double.MaxValue;
        for (var round = 0; round < 40; round++)
        {
            // The first round has no labels to clear yet. Later ones remove the old labels and
            // step once before the clock starts, so the clearing isn't timed.
            if (round > 0) foreach (var label in labels) label.Node.DestroyNow();
            host.Step(1 / 60.0);
            for (var i = 0; i < Labels; i++)
                labels[i] = new RectNode("Label", canvas) { SizeDelta = new(400, 50) }.Add(new Label { Size = 28 });
            // Starts once the labels exist: only the setting of their texts and the step that
            // follows are timed.
            var clock = Stopwatch.StartNew();
            for (var i = 0; i < Labels; i++) labels[i].Text = texts[i];
            host.Step(1 / 60.0);
            best = Math.Min(best, clock.Elapsed.TotalMilliseconds);
        }
        yield return Line.Time("1,000 new labels of 24 characters", best, 6);

        // Equal words in a new string object, so the labels have to recognise them by their
        // characters and not by the reference.
        for (var i = 0; i < Labels; i++) labels[i].Text = new string(texts[i].AsSpan());
        host.Step(1 / 60.0);
        // Count walks through the whole table; without it a lazy reader might do no work.
        yield return Line.Time("All texts of a language read", Best(() => Translations.Tables.Read("ja").Count(), 3), 5);

        yield return Line.Count("Texts measured when the same words are set again", host.Counts.TextsMeasured, 0);
    }
}
