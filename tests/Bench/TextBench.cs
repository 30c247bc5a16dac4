/// New labels, and the same ones again.
static class TextBench
{
    const int Labels = 1000;

    public static void Run()
    {
        using var host = new HeadlessHost();
        Font.Default = Pennyway.Content.Faces.Inter();
        var canvas = new RectNode("Canvas");
        canvas.Add(new Canvas());
        // The number stands within the first 24 characters, so cutting to one length still leaves
        // every text different.
        var texts = Enumerable.Range(0, Labels).Select(i => $"Ayşe {i} taze ekmek aldı bugün"[..24]).ToArray();
        var labels = new Label[Labels];

        void Make()
        {
            for (var i = 0; i < Labels; i++)
                labels[i] = new RectNode("Label", canvas) { SizeDelta = new(400, 50) }.Add(new Label { Text = texts[i], Size = 28 });
            // The step is inside the timed work, so the cost covers the frame that first shows the
            // labels and not just their making.
            host.Step(1 / 60.0);
        }

        Measure.Time("1,000 new labels of 24 characters", 6, Make, () => { foreach (var label in labels) if (label.Alive) label.Node.DestroyNow(); }, rounds: 30);
        // Equal characters in a new string object: a check by reference alone would take them for
        // changed, and the count below is expected to stay 0.
        for (var i = 0; i < Labels; i++) labels[i].Text = new string(texts[i].AsSpan());
        host.Step(1 / 60.0);
        Measure.Count("texts measured when they are set again", host.Counts.TextsMeasured, 0);
    }
}
