/// <summary>Cards open within a frame, and a screen on which nothing happens costs nothing.</summary>
sealed class UiBenchmark : Benchmark
{
    static readonly Texture kit = new(256, 256), icons = new(256, 256);
    static readonly Sprite panel = new(kit, new(0, 0, 96, 96), new(0.5f), 100, new(40, 40, 40, 40));
    static readonly Sprite icon = new(icons, new(0, 0, 64, 64), new(0.5f));

    /// <summary>
    /// The lines come one at a time as the caller asks for them, and each measures what the steps
    /// before it left behind, so their order matters: the steady figures have to be taken before
    /// anything on the screen begins to move.
    /// </summary>
    public override IEnumerable<Line> Measure()
    {
        using var host = new HeadlessHost(countDraws: true);
        Contents.Register();
        var screen = new RectNode("Screen");
        screen.Add(new Canvas());
        // Each cell is a panel, an icon and a label, so 60 of them make the 180 elements that the
        // lines speak of.
        Cells(screen, 60);
        host.Step(1 / 60.0);

        yield return Line.Time("Opening a card with 300 elements, layout and meshes", Best(() => Open(host, screen), 5), 4);

        // The last card was destroyed after its own frame, so these two frames take in its removal
        // before the counts of a steady screen are read.
        host.Step(1 / 60.0);
        host.Step(1 / 60.0);
        yield return Line.Count("Screen of 180 elements, steady: canvases redrawn", host.Counts.Canvases, 0);
        yield return Line.Count("Screen of 180 elements: draws", host.Counts.UiDraws, 30);
        yield return Line.Count("Screen of 180 elements, steady: allocated in 600 frames", Allocated(host), 0, "bytes");
        yield return Line.Time("Screen of 180 elements, steady: a frame", Frame(host), 0.02);

        var first = (RectNode)screen.Children[0];
        first.Add(new Drift());
        yield return Line.Time("One element of 180 moves: a frame", Best(() => host.Step(1 / 60.0), 400), 0.1);
        // `Drift` looks for this group in each step, so from here on the same cell fades as well
        // as moves.
        first.Add(new CanvasGroup());
        yield return Line.Count("One element moves and fades: allocated in 600 frames", Allocated(host), 0, "bytes");
    }

    sealed class Drift : Component
    {
        protected override void Step()
        {
            Rect.Anchored += new Vector2(MathF.Sin(Time.Now), 0);
            // Half a sine around 0.5 keeps the alpha between 0 and 1.
            if (Node.Get<CanvasGroup>() is { } group) group.Alpha = 0.5f + MathF.Sin(Time.Now) / 2;
        }
    }

    static void Open(HeadlessHost host, RectNode screen)
    {
        var card = new RectNode("Card", screen) { SizeDelta = new(1500, 900) };
        card.Add(new Canvas());
        card.Add(new Image { Sprite = panel, Fill = Fill.Sliced });
        // Anchors from corner to corner with no extra size make the grid fill the card. Ten
        // columns take 10 × 140 + 9 × 8 = 1472 of its 1500, ten rows 10 × 80 + 9 × 8 = 872 of its
        // 900.
        var grid = new RectNode("Grid", card) { AnchorMin = default, AnchorMax = Vector2.One, SizeDelta = default };
        grid.Add(new GridLayout { Cell = new(140, 80), Spacing = new(8), Columns = 10 });
        Cells(grid, 100);
        // Without this frame the card would be gone before it was laid out, and only its building
        // would be timed.
        host.Step(1 / 60.0);
        card.DestroyNow();
    }

    // A panel, an icon and a line of text each.
    static void Cells(RectNode parent, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Whole-number division gives the row: cell 13 is in column 1 of row 1, at -650 and
            // -210.
            var cell = new RectNode("Cell", parent) { Anchored = new(i % 12 * 150 - 800, i / 12 * 90 - 300), SizeDelta = new(140, 80) };
            cell.Add(new Image { Sprite = panel, Fill = Fill.Sliced });
            cell.Add(new Button());
            new RectNode("Icon", cell) { Anchored = new(-40, 0), SizeDelta = new(50, 50) }.Add(new Image { Sprite = icon, KeepAspect = true });
            new RectNode("Label", cell) { Anchored = new(30, 0), SizeDelta = new(70, 40) }.Add(new Label { Text = "Süt " + i, Size = 24, Wrap = Wrap.None });
        }
    }
}
