/// <summary>`night out/`: from the receipt into the next morning, a picture every 0.25 seconds, then every 3 while the player only looks;
/// `--new` after the first day of a new shop; `night out/ locked`: the player has pulled the shutter down.</summary>
static class NightFilm
{
    const double NightPictureEvery = 0.25;                                // seconds from picture to picture at night
    const double MorningPictureEvery = 3;                                 // seconds from picture to picture in the morning
    const double LongestDay = 1500;                                       // seconds that a day may take
    const double ReceiptAfter = 20;                                       // seconds until it shows
    const int NightPictures = 20;                                         // pictures
    const int MorningPictures = 20;                                       // pictures

    public static int Photograph(string folder, int seed, string language, GrownShop? grown, bool rain, bool locked = false)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var robot = host.Play(grown, out var hands);
        var shop = robot.Shop;
        if (rain) shop.Rain.LetFall(true);
        if (grown != null) shop.Day.Close();
        if (!robot.Until(() => shop.Day.AfterHours, LongestDay)) return 1;
        hands.Wait(1);
        shop.Hud.CloseModal(quiet: true);
        shop.Modes.Set(ShopMode.Roam);
        if (locked) shop.State.Routines.shutterDown = true;
        shop.Day.Button();
        if (!hands.Until(() => shop.Hud.ScreenOf("EndDay") != null, ReceiptAfter)) return 1;
        hands.Wait(4);
        host.Take(folder, "00 receipt");
        hands.Tap(shop.Hud.ScreenOf("EndDay")!.Value);
        for (var shot = 1; shot < NightPictures + MorningPictures; shot++)
        {
            hands.Wait(shot < NightPictures ? NightPictureEvery : MorningPictureEvery);
            host.Take(folder, $"{shot:00}");
        }
        return shop.Day.Prepping ? 0 : 1;
    }
}
