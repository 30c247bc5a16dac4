/// <summary>`mornings out/ 11`: so many mornings of a new shop as a player meets them who only looks:
/// what its note tells, and what the cat shows.</summary>
static class MorningFilm
{
    const double NoteSeconds = 4;                                         // seconds until the note can be read
    const double LongestSeconds = 40;                                     // seconds that a morning is watched
    const double PointSeconds = 1.5;                                      // seconds until the cat's hand is there
    const double SilentAfter = 10;                                        // seconds until she is silent again

    public static int Photograph(string folder, int mornings, int seed, string language)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var robot = host.Play(null, out var hands);
        var shop = robot.Shop;
        var (past, clock) = (0, Time.Utc);
        Time.Utc = () => clock().AddDays(past);
        while (shop.State.Day < mornings)
        {
            robot.PlayDay();
            past++;
            hands.Wait(NoteSeconds);
            host.Take(folder, $"{shop.State.Day:00} note");
            shop.Hud.CloseModal(quiet: true);                             // a letter, or the paper
            if (!hands.Until(() => shop.Hud.Coaching, LongestSeconds)) continue;
            hands.Wait(PointSeconds);
            host.Take(folder, $"{shop.State.Day:00} the cat");
            hands.Wait(SilentAfter);
            host.Take(folder, $"{shop.State.Day:00} then");
        }
        return 0;
    }
}
