/// <summary>Photographs the flat's furniture: `furniture FOLDER [ids…]` makes sheets of fifteen, each piece as large as fits.
/// `--tints` shows all colours, `--evening` the lamps, `--close` six a sheet.</summary>
static class Showroom
{
    const int Width = 1920;
    const int Height = 1080;
    const float FilledShare = 0.88f;                                      // of its field: that a piece fills
    const float Away = 40;                                                // metres from the eye
    const float Deep = 100;                                               // metres below the town

    // Floors, walls and rugs are looked at from where one sees most of them.
    static readonly (string Name, Quaternion Look)[] views =
        [("standing", Maths.Euler(22, 28, 0)), ("hanging", Maths.Euler(8, 16, 0)), ("lying", Maths.Euler(52, 22, 0))];

    /// <summary>
    /// Words that begin with a dash are switches, the rest are parts of ids; with no such part the
    /// whole catalogue is photographed.
    /// </summary>
    public static int Photograph(string folder, string[] words)
    {
        using var host = new PictureHost(Width, Height);
        Contents.Register();
        bool tints = words.Contains("--tints"), evening = words.Contains("--evening"), close = words.Contains("--close");
        var wanted = words.Where(word => !word.StartsWith('-')).ToArray();
        var pieces = Assets.Get<ShopCatalog>("MarketCatalog")!.Furniture.Where(Wanted).ToArray();
        var (columns, rows) = close ? (3, 2) : (5, 3);
        Light(evening);
        var wall = Color.Hex(evening ? "#8A6E7C" : PhotoStudio.Cream);
        // With a half height of 1 the picture is 2 high and 2 * 1920 / 1080 = 3.56 wide; the
        // fields below are cut from these measures, so they must change together.
        var eye = new Node("Eye").Add(new Camera { IsMain = true, HalfHeight = 1, Near = 1, Far = Away * 2, Clear = wall });
        foreach (var (name, look) in views)
        {
            (eye.Node.Rotation, eye.Node.Position) = (look, new Vector3(0, -Deep, 0) - Vector3.Transform(Vector3.UnitZ, look) * Away);
            // With `--tints` a piece gets a shot for each of its colours, otherwise just one in
            // colour 0.
            var shots = pieces.Where(piece => ViewOf(piece) == name)
                .SelectMany(piece => Enumerable.Range(0, tints ? piece.Tints.Length : 1).Select(tint => (piece, tint))).ToArray();
            for (var first = 0; first < shots.Length; first += columns * rows)
            {
                var sheet = new Node("Sheet") { Position = new(0, -Deep, 0) };
                var told = new List<string>();
                for (var i = 0; i < columns * rows && first + i < shots.Length; i++)
                {
                    var (piece, tint) = shots[first + i];
                    // At five by three a field is 0.71 wide and 0.67 high. Field 0 lies at (-2, 1)
                    // fields from the middle, which is the top left, and `i / columns` drops the
                    // remainder to give the row.
                    Vector2 field = new(2f * Width / Height / columns, 2f / rows);
                    var at = field * new Vector2(i % columns - (columns - 1) / 2f, (rows - 1) / 2f - i / columns);
                    told.Add($"{piece.Id} {PutPiece(piece, tint, at, field, look, sheet)}");
                }
                host.Step(1 / 60.0);
                host.Step(1 / 60.0);
                var file = Path.Combine(folder, $"{name}-{first / columns / rows + 1}.png");
                host.Save(file);
                Console.WriteLine($"{file}: {string.Join(", ", told)}");
                // The next sheet stands at the same place, so this one has to be gone before it is
                // filled.
                sheet.DestroyNow();
            }
        }
        return 0;

        // Case counts, and a part anywhere in the id will do.
        bool Wanted(HomeItem piece) => wanted.Length == 0 || wanted.Any(word => piece.Id.Contains(word, StringComparison.Ordinal));
    }

    /// <summary>
    /// The wall is asked first, so a rug that hangs is seen as a hanging piece.
    /// </summary>
    static string ViewOf(HomeItem piece)
    {
        if (piece.OnWall) return "hanging";
        return piece.IsRug ? "lying" : "standing";
    }

    // Puts a piece into its field of the picture; answers its triangles.
    static int PutPiece(HomeItem piece, int tint, Vector2 at, Vector2 field, Quaternion look, Node sheet)
    {
        var stand = new Node(piece.Id, sheet);
        var mesh = piece.ModelSource!(stand, tint, 0).Get<MeshRenderer>()!.Mesh!;
        // The limits start the wrong way round, so that the first point sets them both.
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var point in mesh.Positions)
        {
            // Turned into the eye's axes, x and y are what the picture shows, whatever way the
            // piece is looked at.
            var seen = Vector3.Transform(point, Quaternion.Inverse(look));
            (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
        }
        var size = high - low;
        // The tighter side decides: a piece seen 2 wide and 1 high gets 0.88 * min(0.67 / 1, 0.71
        // / 2) = 0.31.
        var scale = FilledShare * MathF.Min(field.Y / size.Y, field.X / size.X);
        stand.Scale = new(scale);
        // The middle was measured in the eye's axes, so the shift is reckoned there and then
        // turned back by `look`; this centres pieces whose origin is at their foot or edge.
        stand.LocalPosition = Vector3.Transform(new Vector3(at, 0) - (low + high) / 2 * scale, look);
        return mesh.Triangles.Sum(list => list.Length / 3);
    }

    /// <summary>
    /// The light is set in shared statics, once before the first sheet, and holds for all three
    /// views.
    /// </summary>
    static void Light(bool evening)
    {
        var light = new Light { Color = Color.Hex(evening ? "#FFCB94" : "#FFF7EC"), Intensity = evening ? 0.9f : 1 };
        var sun = new Node("Sun") { Rotation = Maths.Euler(38, 30, 0) }.Add(light);
        (Lighting.Sun, Lighting.Fog, Lighting.Night, Lighting.ShopNight) = (sun, false, evening ? 1 : 0, evening ? 0.62f : 0);
        (Lighting.Sky, Lighting.Equator, Lighting.Ground) = evening
            ? (Color.Hex("#C6ACC2"), Color.Hex("#DCB4A2"), Color.Hex("#94737A"))
            : (Color.Hex("#8B9AAE"), Color.Hex("#ADA497"), Color.Hex("#68605A"));
    }
}
