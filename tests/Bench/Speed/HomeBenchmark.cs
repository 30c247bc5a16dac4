/// <summary>A room of the flat as full as a player gets it.
/// The targets are those of the full ground floor: going up must never feel slower.</summary>
sealed class HomeBenchmark : Benchmark
{
    const int Pieces = 60;                                                // of furniture
    const int GrowthSteps = 4;                                            // by which the flat has grown
    const int Minute = 3600;                                              // frames

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        var shop = FullShop.Open(host, goods: 1);
        while (shop.Progress.Level < Upstairs.OpensAtLevel) shop.Progress.Add(50);
        for (var i = 0; i < GrowthSteps; i++) shop.Home.Flat.Grow();
        Fill(shop.Home.Flat);
        for (var i = 0; i < 600 && !shop.Home.Enter(); i++)
        {
            if (shop.Hud.ModalOpen) shop.Hud.CloseModal(quiet: true);         // the levels' cards
            host.Step(1 / 60.0);
        }
        if (shop.Mode != ShopMode.Home) throw new InvalidOperationException("Nobody got into the flat.");
        for (var i = 0; i < 200; i++) host.Step(1 / 60.0);

        var draws = shop.Home.Stage.Eye.Camera.Draws();
        yield return Line.Count("A room of 60 pieces: draws of the world", draws.Length, 300);
        yield return Line.Count("The same: triangles", draws.Sum(Drawn.Triangles), 80_000);
        yield return Line.Count("The same: draws of the interface", UiDrawList.Now.Batches.Count, 30);
        yield return Line.Told("The same: a frame of 1280 × 720", Picture(host), 18);

        DrawPhase.Unwatched = true;
        yield return Line.Count("The same: allocated a frame", Allocated(host, Minute, warm: Minute) / Minute, 200, "bytes");
        DrawPhase.Unwatched = false;
    }

    // One piece of each kind after the other, wherever the next one still fits.
    static void Fill(Flat flat)
    {
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        for (var i = 0; i < 5 && flat.Placed.Count < Pieces; i++)
            foreach (var item in catalog.Furniture)
                if (flat.Placed.Count < Pieces && flat.FindSpot(HomeRooms.Living, item) is { } spot) flat.Placed.Add(spot);
        if (flat.Placed.Count < Pieces) throw new InvalidOperationException($"Only {flat.Placed.Count} pieces found a place.");
    }
}
