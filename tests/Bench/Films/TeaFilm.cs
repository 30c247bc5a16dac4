/// <summary>`tea out/`, or `tea out/ daily_reward`:
/// the tea that a favour costs, a picture every 0.7 seconds; `--day 24` decides the season.</summary>
static class TeaFilm
{
    const double PictureEvery = 0.7;                                      // seconds from picture to picture
    const double EveningWithin = 600;                                     // seconds

    public static int Photograph(string folder, int seed, string language, GrownShop grown, bool rain, string[] asked)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var shop = host.Play(grown, out var hands, staffed: true).Shop;
        hands.Wait(4);
        shop.Hud.CloseModal(quiet: true);
        if (rain) shop.Rain.LetFall(true);
        // The first asked word picks the favour, otherwise it is the triple. Only the triple needs
        // the day closed first.
        var kind = asked is [var one, ..] ? one : Favours.Triple;
        if (kind == Favours.Triple)                                       // on the day's receipt
        {
            shop.Day.Close();
            // Closing is not over at once, so the film waits for after hours and gives up with 1,
            // without a picture, after 600 seconds.
            if (!hands.Until(() => shop.Day.AfterHours, EveningWithin)) return 1;
            hands.Wait(1);
        }
        shop.State.Data.favourTickets = 0;
        var (granted, ear) = (false, new MomentEar());
        shop.Favours.Ask(kind, () => granted = true);
        // The callback above ends the loop early. It is checked only before a wait, so the picture
        // following the grant is still taken; without a grant there are 12 pictures in 12 * 0.7 =
        // 8.4 seconds.
        for (var i = 0; i < 12 && !granted; i++)
        {
            hands.Wait(PictureEvery);
            host.Take(folder, $"{i:00}");
            if (i == 3) Console.WriteLine($"{shop.View.Draws().Length} draws, {shop.View.Draws().Sum(Drawn.Triangles)} triangles");
        }
        hands.Wait(1);
        host.Take(folder, "after");
        ear.Tell(folder, "tea");
        return granted ? 0 : 1;
    }
}
