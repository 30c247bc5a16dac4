/// <summary>`hud out/`: the free view with all that its display may show at the same time, in the morning, at noon and in the evening;
/// and what of it lies on something else. `hud out/ de ru`: in these languages.</summary>
static class HudViews
{
    public static int Photograph(string folder, int seed, string language, GrownShop grown, string[] languages)
    {
        var clashes = 0;
        foreach (var tongue in languages.Length > 0 ? languages : [language])
        {
            using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
            Device.Language = tongue;
            var shop = host.Play(grown with { Floors = 4 }, out var hands).Shop;
            hands.Wait(6);
            foreach (var time in FullDisplay.Times)
            {
                FullDisplay.Fill(shop, time, hands.Wait);
                DrawPhase.Unwatched = false;
                DrawPhase.Draw();
                hands.Wait(0.04);
                host.Take(folder, $"{tongue}-{time}");
                DrawPhase.Unwatched = true;
                foreach (var clash in FullDisplay.Clashes(shop))
                {
                    Console.WriteLine($"{tongue} {time}: {clash}");
                    clashes++;
                }
            }
        }
        return clashes;
    }
}
