/// <summary>`town out/`: what the upper storeys look out on, at several hours.
/// `--day 80` on that day, which decides the season; `--rain` lets it rain.
/// `town out/ 12.5 18` shows only these hours; `cards` adds the projects with their postcards
/// (`cards only`: nothing else; with a project's id only its own), `plain` leaves the projects out, and shows how the card pictures them;
/// `top` looks out of the highest window only.</summary>
static class TownViews
{
    const int Width = 1280;
    const int Height = 720;
    const float Bay = -1.95f;                                             // x of the big windows' middle
    static readonly float[] everyHour = [8.2f, 12.5f, 16.5f, 18.4f, 19.9f];

    public static int Photograph(string folder, int seed, GrownShop grown, bool rain, string[] only)
    {
        using var host = new PictureHost(Width, Height, seed);
        var shop = host.Play(grown with { Floors = ShopFloors.Count, Projects = only.Contains("plain") ? 0 : TownProject.All.Length },
            out var hands).Shop;
        hands.Wait(4);
        shop.Hud.CloseModal();
        if (rain) shop.Rain.LetFall(true);
        bool asked = TownProject.All.Any(project => only.Contains(project.Id));
        var hours = Words.Numbers(only);
        foreach (var hour in hours.Length > 0 ? hours : everyHour)
        {
            shop.Day.GoOn(shop.Day.Length * (hour - DayClock.OpeningHour) / DayClock.HoursOpen, 0, 0);
            shop.Clock.Jump(open: true);
            for (var floor = ShopFloors.Count - 1; floor > 0 && !only.Contains("only"); floor--)
            {
                shop.Camera.GoToFloor(floor, instant: true);
                shop.Camera.Roam(Bay, instant: true);
                if (!only.Contains("top")) Save($"{hour:00.0}-storey{floor + 1}", 3);
                shop.WindowView.Enter();
                Save($"{hour:00.0}-window{floor + 1}", 2);
                shop.Modes.Leave();
                if (only.Contains("top")) break;
            }
            if (!only.Contains("cards")) continue;
            shop.Outlook.Town?.Finish();
            shop.Projects.OpenCard();
            if (shop.Projects.Owned == 0) Unpaid();
            else Save("projects", 3);
            foreach (var project in TownProject.All)
            {
                if (asked && !only.Contains(project.Id)) continue;
                if (!shop.Projects.Look(project, fresh: project == TownProject.All[^1])) continue;
                Save($"{hour:00.0}-{project.Id}", 6);
            }
            shop.Hud.CloseModal();
        }
        return 0;

        void Unpaid()
        {
            List<Button> stamps = [];
            World.Gather(stamps);
            stamps.RemoveAll(static one => one.Node.Name != "Tile");
            for (int i = 0; i < stamps.Count; i++)
            {
                stamps[i].Click();
                Save("unpaid-" + TownProject.All[i].Id, 3);
            }
        }

        void Save(string name, double after)
        {
            hands.Wait(after);
            host.Take(folder, name);
            var draws = shop.Camera.View.Draws();
            Console.WriteLine($"{name}: {draws.Length} draws, {draws.Sum(Drawn.Triangles)} triangles");
        }
    }
}
