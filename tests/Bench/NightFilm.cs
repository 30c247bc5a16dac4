/// `night out/`: from the receipt to the next morning, a picture every 0.25 seconds; `--new` in a shop that has just opened.
static class NightFilm
{
    const double Every = 0.25, Evening = 600, Receipt = 20;
    /// <summary>
    /// Counts the receipt too: shots 01 to 23 follow it, so the film covers 23 × 0.25 = 5.75
    /// seconds after the tap.
    /// </summary>
    const int Most = 24;

    /// <summary>
    /// Gives 1 as soon as the shop misses one of the two time limits, otherwise 0 only if the shop
    /// is preparing for its day when the last picture is taken.
    /// </summary>
    public static int Photograph(string folder, int seed, string language, GrownShop? grown, bool rain)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown);
        robot.Begin();
        var shop = robot.Shop;
        if (grown == null) shop.Guide.Tutorial?.Skip();
        (shop.CatCare.Data.met, shop.State.Data.shopName) = (true, "Lale");
        if (rain) shop.Rain.Let(true);
        shop.Day.Close();
        // Closing takes its time: the button below is pressed only once the shop is in its after
        // hours and no card is open.
        if (!hands.Until(() => shop.Day.AfterHours, Evening)) return 1;
        hands.Wait(1);
        shop.Hud.CloseModal(quiet: true);
        shop.Day.Button();
        if (!hands.Until(() => shop.Hud.ScreenOf("EndDay") != null, Receipt)) return 1;
        hands.Wait(4);
        host.Take(folder, "00 receipt");
        hands.Tap(shop.Hud.ScreenOf("EndDay")!.Value);
        for (var shot = 1; shot < Most; shot++)
        {
            hands.Wait(Every);
            host.Take(folder, $"{shot:00}");
        }
        Console.WriteLine(shop.FlowState());
        return shop.Day.Prepping ? 0 : 1;
    }
}
