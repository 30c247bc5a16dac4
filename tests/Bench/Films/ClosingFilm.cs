/// <summary>`closing out/`: the staff see off a full shop while the player looks on; tells how long it takes.</summary>
static class ClosingFilm
{
    const int FullShop = 14;
    const double LongestSeconds = 500;                                    // seconds
    const double PictureEvery = 2;                                        // seconds from picture to picture
    const double WaveAfter = 0.75;                                        // seconds into a goodbye

    public static int Photograph(string folder, int seed, GrownShop grown)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        var robot = host.Play(grown, out var hands, staffed: true);
        var shop = robot.Shop;
        if (!robot.Until(() => shop.Day.Trading && shop.People.Present >= FullShop)) return 1;
        shop.Day.GoOn(0.97f * shop.Day.Length, shop.Sales.Served, 0);
        shop.Clock.Jump(open: true);
        shop.Camera.Roam(-2.6f, instant: true);
        var (inside, from, at) = (shop.People.Present, Time.Real, Time.Now);
        shop.Day.Close();
        for (var shots = 0; !shop.Day.AfterHours && Time.Real - from < LongestSeconds; shots++)
        {
            shop.Hud.CloseModal(quiet: true);
            hands.Until(() => shop.People.Leaving != null, PictureEvery);
            if (shop.People.Leaving is { } face)
            {
                hands.Until(() => face.Gestures, PictureEvery);
                hands.Wait(WaveAfter);
                host.Take(folder, $"{shots:000} goodbye");
                hands.Until(() => shop.People.Leaving != face, PictureEvery);
            }
            else if (shots % 4 == 1) host.Take(folder, $"{shots:000}");
        }
        Console.WriteLine($"{inside} inside at closing; {Time.Real - from:0} s for the player, {Time.Now - at:0} s in the shop");
        hands.Wait(1);
        host.Take(folder, "end");
        return 0;
    }
}
