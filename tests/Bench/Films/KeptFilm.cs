/// <summary>`kept out/ --from saves/2.json`: a regular pays and takes what was put aside, a picture every quarter of a second;
/// `kept out/ cashier`: the till serves itself, seen from the shop; `quick`: at the quick till.</summary>
static class KeptFilm
{
    const float PictureEvery = 0.25f;                                     // seconds
    const int Pictures = 40;
    const double MostWaitSeconds = 300;                                   // seconds
    const int AskedPacks = 3;                                             // packs

    public static int Photograph(string folder, int seed, string language, string from, string[] how)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, save: from == "" ? null : File.ReadAllText(from));
        robot.Begin();
        var shop = robot.Shop;
        if (!robot.Until(() => shop.Day.Trading && shop.State.Day > 1, MostWaitSeconds * 5)) return 1;
        // Holds back newcomers before the regular is sent, so that fewer others get in between.
        shop.People.HoldSpawns(3600);
        shop.Visits.NoMore();
        var regular = shop.Regulars.Find("ayse")!;
        var asked = shop.Regulars.RequestOf(regular).Product ?? shop.Catalog.Product("flour")!;
        // Twice the 3 packs asked for, stocked before the request is set; the request in turn has
        // to stand before the regular arrives.
        shop.State.Add(asked, 2 * AskedPacks);
        shop.Regulars.SetRequest(regular, asked, AskedPacks, shop.State.Day);
        shop.People.Arrivals.SpawnRegular(regular);

        var (pictures, next) = (0, 0f);
        Shopper? guest = null;
        hands.Looked = () =>
        {
            // Found once and then kept, because the search skips who has paid, and the filming
            // starts just at that point.
            guest ??= shop.People.Shoppers.FirstOrDefault(shopper => shopper.Regular == regular && !shopper.Paid);
            if (guest is not { Alive: true, Paid: true } || Time.Now < next || pictures == Pictures) return;
            next = Time.Now + PictureEvery;
            var name = $"{pictures++:00}";
            // At the till the screen is taken as it is; elsewhere the camera goes to the guest
            // first and the picture is taken through it.
            if (shop.Mode == MarketMode.Till)
            {
                host.Take(folder, name);
                return;
            }
            shop.Camera.Roam(shop.Camera.RoamXShowing(guest.Node.Position, 0.5f), instant: true);
            host.TakeWorld(shop.Camera.View!, folder, name);
        };
        // Also over when the guest is gone, even with fewer than 40 pictures; as long as no guest
        // was found it goes on until the time is up.
        bool Over() => pictures == Pictures || guest is { Alive: false };
        if (how.Length == 0) return robot.Until(Over, MostWaitSeconds) ? 0 : 1;
        shop.Modes.Leave();
        if (how.Contains("quick")) BuyQuickTill(shop);
        else shop.Tills.Auto = true;
        return hands.Until(Over, MostWaitSeconds) ? 0 : 1;
    }

    /// <summary>
    /// Raises the level to the one the quick till asks for and earns its price before buying it.
    /// </summary>
    static void BuyQuickTill(MarketDirector shop)
    {
        while (shop.Progress.Level < QuickTill.FromLevel) shop.Progress.AddStored(shop.Progress.XpToNext);
        shop.Purse.Earn(QuickTill.Cost, MoneyReason.Cheat);
        shop.QuickTill.Buy();
    }
}
