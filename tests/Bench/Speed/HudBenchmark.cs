/// <summary>The shop's own display: its cards open within a frame, and while nothing changes it costs nothing.</summary>
sealed class HudBenchmark : Benchmark
{
    public override IEnumerable<Line> Measure()
    {
        using var host = new HeadlessHost(countDraws: true);
        Contents.Register();
        var hud = new Node("Hud").Add(new ShopHud());
        var shop = new Node("Shop") { Active = false }.Add(new ShopDirector());
        hud.Init(shop, Assets.Get<ShopCatalog>("MarketCatalog")!);
        shop.Modes.Set(ShopMode.Roam);
        // Lets the display settle, so that what its first frames build is not taken for the cost
        // of a quiet one.
        for (int i = 0; i < 200; i++) host.Step(1 / 60.0);

        yield return Line.Time("The display of a quiet shop: a frame", Frame(host), 0.05);
        // Read only after Frame has run its hundreds of steps in the line above; the order of
        // these lines matters, as each is measured when it is asked for.
        yield return Line.Count("The display of a quiet shop: canvases redrawn and texts measured",
            host.Counts.Canvases + host.Counts.TextsMeasured, 0);
        yield return Line.Count("The display of a quiet shop: draws", host.Counts.UiDraws, 30);
        yield return Line.Time("300 fitted labels that stay as they are", Fits(host, hud), 0.05);
        // Best calls Open 80 times, 5 to warm up and 15 stretches of 5. The time covers building
        // the card, one frame and its removal.
        yield return Line.Time("Opening a card with 300 elements in the shop's kit", Best(() => Open(host, hud), 5), 4);
    }

    const int Labels = 300;

    // Fitted once, they are only looked at.
    static double Fits(HeadlessHost host, ShopHud hud)
    {
        var card = hud.OpenModal(new(1500, 860));
        for (int i = 0; i < Labels; i++) CardKit.Caption(card, "Taze ekmek", 34, new(20, -20), new(300, 60));
        // These frames do the first fitting, so the loop below times only the look at labels that
        // already fit.
        for (int i = 0; i < 60; i++) host.Step(1 / 60.0);
        var best = double.MaxValue;
        // Calls the fitting step alone, without a frame around it, and keeps the quickest of 200
        // single calls. Ui.Fitting must be set by now, or Once fails on null.
        for (int i = 0; i < 200; i++) best = Math.Min(best, Once(Ui.Fitting!));
        // The card has to go before the next measurement, which would otherwise carry its 300
        // labels along.
        hud.OpenCard!.DestroyNow();
        return best;
    }

    // Sixty rows of a plate, a picture, a name, a button and its label.
    static void Open(HeadlessHost host, ShopHud hud)
    {
        var card = hud.OpenModal(new(1500, 860));
        CardKit.Header(card, "clipboard", "Görevler", Palette.Sky);
        hud.AddCross(card);
        var list = ListKit.ScrollGrid(card, new(690, 110), 2, 160, 40);
        // 60 rows of five elements each make the 300 in the line's name; changing a row changes
        // what the target is held against.
        for (int i = 0; i < 60; i++)
        {
            var row = UIBuild.Panel("Row", list, Palette.Cream).Rect;
            CardKit.Icon(row, "box", new(0, 0.5f), new(20, 0), 80);
            CardKit.Caption(row, "Taze ekmek", 34, new(120, -20), new(300, 60));
            UIBuild.Anchor(UIBuild.Button("Take", row, "Al", Palette.Mint, 32, null).Rect, new(1, 0.5f), new(-20, 0), new(180, 80));
        }
        // Without this frame, work that waits for the next step would be left out of the time.
        host.Step(1 / 60.0);
        hud.OpenCard!.DestroyNow();
    }
}
