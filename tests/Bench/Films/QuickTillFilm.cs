/// <summary>`quick out/`: the quick till is bought, and shoppers pay at it, a picture every quarter of a second.</summary>
static class QuickTillFilm
{
    const float Seconds = 25;                                             // from the first touch on
    const float MostWaitSeconds = 200;                                    // seconds until somebody comes

    public static int Photograph(string folder, int seed)
    {
        using var host = new PictureHost(1920, 1080, seed);
        // One wall shelf is the whole stock: up to eight dry products, nine pieces of each.
        var shop = FullShop.Open(host, catalog => [new() { fixture = "wall_shelf", cell = 4, atWall = true, sections = [.. catalog.Products.Where(good => good.Storage == StorageKind.Dry).Take(8).Select(good => new SectionSave { product = good.Id, count = 9 })] }]);
        shop.CatCare.Leave();
        shop.Purse.Earn(QuickTill.Cost, MoneyReason.Cheat);
        shop.QuickTill.Buy();
        shop.Day.Open();
        if (shop.QuickTill.Counter is not { } till) return 1;
        shop.Camera.Roam(shop.Camera.RoamXShowing(till.Node.Position, 0.5f), instant: true);
        DrawPhase.Unwatched = true;
        // `ends` first limits the wait for a shopper, and later becomes the end of the filming.
        var (next, pictures, ends) = (0f, 0, Time.Now + MostWaitSeconds);
        while (Time.Now < ends)
        {
            host.Step(1 / 30.0);
            shop.Hud.CloseModal(quiet: true);
            // The first served shopper resets the deadline: one who comes at second 60 ends the
            // film at second 85. The picture taken in the same pass raises `pictures` above 0, so
            // this happens once.
            if (pictures == 0 && till.Serving.Alive) ends = Time.Now + Seconds;
            // Before the first picture an idle till is skipped; after it, pictures go on between
            // shoppers too.
            if (pictures == 0 && !till.Serving.Alive || Time.Now < next) continue;
            next = Time.Now + 0.25f;
            host.TakeWorld(shop.Camera.View!, folder, $"{pictures++:000}");
        }
        return pictures > 0 ? 0 : 1;
    }
}
