/// <summary>What a picture shows badly: faces in one plane that tear each other, and bought things that stand behind others.
/// `torn out/` goes through the whole game, `torn out/ cellar 12.5` through one place as `places` does;
/// with `--torn` every word that takes pictures tells of them.
/// A picture stays the same when the eye moves by a hair.
/// Where it doesn't, two faces fight for the same place; a close-up of each pair lies in the folder.</summary>
static class TornFaces
{
    const float Hair = 0.00005f;                                          // metres that the eye moves
    const int Changed = 14;                                               // of 255
    const int Spot = 12;                                                  // pixels: a finding's width and height
    const int MostSpots = 60;                                             // looked into in a picture
    const int Unseen = 10;                                                // torn points that nobody notices
    const float Hidden = 0.5f;                                            // of a thing, in the picture that shows most of it
    const int Samples = 120;                                              // of its faces

    static readonly HashSet<string> told = [];
    static readonly Dictionary<string, float> shown = [];                 // of each bought thing, at best

    public static bool Enabled { get; set; }

    public static int Hunt(string folder, int seed, string language, GrownShop shop, bool rain, string[] only)
    {
        Enabled = true;
        var whole = shop with { Floors = ShopFloors.Count, Projects = TownProject.All.Length };
        if (only.Length > 0)
        {
            PlaceViews.Photograph(folder, seed, whole, after: 0, rain, weigh: false, only);
            shown.Clear();                                                // what isn't seen here may be seen elsewhere
        }
        else
        {
            PlaceViews.Photograph(Path.Combine(folder, "new"), seed, null, after: 0, rain: false, weigh: false,
                ["title", "ground", "12.5"]);
            foreach (var (name, day, wet, where) in ((string, int, bool, string[])[])
                [("spring", 30, false, ["12.5", "18.2"]), ("summer", 38, false, ["title", "ground", "12.5"]),
                    ("autumn", 44, true, ["title", "ground", "storeys", "12.5"]),
                    ("winter", 52, false, ["title", "ground", "12.5", "18.2"])])
                PlaceViews.Photograph(Path.Combine(folder, name), seed, whole with { Day = day }, after: 0, wet, weigh: false, where);
            HomeViews.Photograph(Path.Combine(folder, "flat"), seed, language, whole, rain: false, []);
            NightFilm.Photograph(Path.Combine(folder, "night"), seed, language, shop, rain: false);
        }
        foreach (var (thing, share) in shown) if (share < Hidden) Console.WriteLine($"{thing}: {share:0%} of it can be seen at best");
        return told.Count > 0 || shown.Values.Any(static share => share < Hidden) ? 1 : 0;
    }

    public static void Look(PictureHost host, string folder, string picture)
    {
        foreach (var camera in Camera.All.Where(static one => one is { Target: null, Covered: false, HalfHeight: <= 0 }).ToArray())
        {
            var torn = Shake(host, camera);
            var faces = new SeenFaces(camera);
            Tell(host, camera, faces, torn, folder, picture);
            foreach (var thing in Bought())
                if (faces.ShownShare(camera, thing, Samples) is { } share)
                    shown[thing.Name] = MathF.Max(share, shown.GetValueOrDefault(thing.Name));
        }
    }

    static void Tell(PictureHost host, Camera camera, SeenFaces faces, List<(int X, int Y)> torn, string folder, string picture)
    {
        var pairs = new Dictionary<string, (int Points, Vector3 At)>();
        foreach (var spot in torn.GroupBy(static at => (at.X / Spot, at.Y / Spot)).OrderByDescending(static spot => spot.Count()).Take(MostSpots))
        {
            var (x, y) = spot.ElementAt(spot.Count() / 2);
            // an edge between two rows of pixels
            if (faces.Fighting(camera.RayThrough(new((x + 0.5f) / Screen.Width, (y + 0.5f) / Screen.Height))) is not var (pair, at))
                continue;
            var (points, first) = pairs.GetValueOrDefault(pair, (0, at));
            pairs[pair] = (points + spot.Count(), first);
        }
        foreach (var (pair, (points, at)) in pairs.OrderByDescending(static pair => pair.Value.Points))
        {
            if (points < Unseen || !told.Add(pair)) continue;
            Console.WriteLine($"{folder} {picture}: {points} torn points at {at.X:0.00} {at.Y:0.00} {at.Z:0.00}: {pair} (torn-{told.Count:000}.png)");
            CloseUp(host, camera, at, Path.Combine(folder, $"torn-{told.Count:000}.png"));
        }
    }

    // The points that change when the eye moves by a hair to any side.
    static List<(int X, int Y)> Shake(PictureHost host, Camera camera)
    {
        var (home, still) = (camera.Node.Position, Draw(host, camera));
        var torn = new HashSet<int>();
        foreach (var way in (Vector3[])[camera.Node.Right, camera.Node.Up, -camera.Node.Right - camera.Node.Up])
        {
            camera.Node.Position = home + Hair * way;
            var moved = Draw(host, camera);
            for (var i = 0; i < still.Length; i++) if (Apart(still[i], moved[i]) > Changed) torn.Add(i);
        }
        camera.Node.Position = home;
        return [.. torn.Order().Select(static i => (i % Screen.Width, i / Screen.Width))];
    }

    static int Apart(Color32 a, Color32 b) => Math.Max(Math.Abs(a.R - b.R), Math.Max(Math.Abs(a.G - b.G), Math.Abs(a.B - b.B)));

    static Color32[] Draw(PictureHost host, Camera camera)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw(camera);
        Painter.Now!.Draw(new UiDrawList());
        DrawPhase.Unwatched = true;
        return host.Shot();
    }

    static void CloseUp(PictureHost host, Camera camera, Vector3 at, string file)
    {
        const float wide = 0.5f;                                          // metres
        var (turn, fov) = (camera.Node.Rotation, camera.Fov);
        var way = at - camera.Node.Position;
        (camera.Node.Rotation, camera.Fov) = (Maths.Look(way, Vector3.UnitY), Math.Clamp(wide / way.Length() * 180 / MathF.PI, 0.5f, fov));
        Draw(host, camera);
        host.Save(file);
        (camera.Node.Rotation, camera.Fov) = (turn, fov);
    }

    // Decorations, the cat's things, cups, keepsakes, and what stands in the flat.
    static IEnumerable<Node> Bought()
    {
        if (World.First<ShopDirector>() is not { } shop) yield break;
        foreach (var piece in shop.Decor.IfAlive?.Pieces ?? []) if (piece.Root is { ActiveInTree: true } root) yield return root;
        foreach (var holder in (string[])["CatCorner", "TrophyShelf", "KeepsakeShelf/Items", "Pieces"])
            if (World.Find(holder) is { } place)
                foreach (var thing in place.Children) if (thing.ActiveInTree) yield return thing;
    }
}
