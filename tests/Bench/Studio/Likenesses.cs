/// <summary>Photographs heads as the player sees them over the counter: `heads FOLDER`, every haircut on a face that wears it.
/// `heads FOLDER 51 53`: only these two, from seven sides, and as they are drawn near by, across the room and far away.
/// `heads FOLDER laughs`: each face as it beams, from four sides, and as it says a friendly word.
/// `heads FOLDER hats`: every haircut under every hat, from three sides, as it is drawn near by, across the room and far away.</summary>
static class Likenesses
{
    const int Width = 1920;                                               // pixels; close pictures are twice as large
    const int Height = 1080;
    const int Columns = 7;
    const int Rows = 4;
    const float Field = 0.66f;                                            // metres from one row of heads to the next
    const float UnderHat = 0.72f;                                         // the same for heads with hats
    const int HairSettles = 30;                                           // frames

    static readonly Quaternion fromAbove = Maths.Euler(10, 0, 0);

    static readonly string[] distances = ["near", "room", "far"];

    static readonly (string Hair, string Face)[] who =
    [
        ("1", "A1"), ("11", "A5"), ("12", "A2"), ("2", "A4"), ("23", "A1"), ("3", "A3"), ("31", "A5"),
        ("32", "A4"), ("4", "A3"), ("41", "A4"), ("42", "A1"), ("44", "A2"), ("1", "A4"), ("32", "A2"),
        ("2", "B1"), ("21", "B5"), ("22", "B2"), ("43", "B4"), ("72", "B3"), ("5", "B1"), ("51", "B2"),
        ("52", "B3"), ("53", "B4"), ("6", "B5"), ("61", "B1"), ("62", "B2"), ("63", "B3"), ("7", "B5"),
    ];

    public static int Photograph(string folder, string[] only)
    {
        if (only.Length == 0)
        {
            using var studio = new PhotoStudio(folder, Width, Height);
            Sheet(studio, [.. who.Select((one, i) => (one.Hair, one.Face, i % 3 * 14f - 14))]);
            return 0;
        }
        using var close = new PhotoStudio(folder, 2 * Width, 2 * Height);
        if (only is ["hats"]) UnderHats(close);
        else if (only is ["laughs"]) Laughs(close);
        else
        {
            Sheet(close, [.. only.SelectMany(AllRound)]);
            for (var away = 0; away < distances.Length; away++) Sheet(close, [.. only.SelectMany(AllRound)], away);
        }
        return 0;
    }

    static IEnumerable<(string Hair, string Face, float Turn)> AllRound(string hair) =>
        Enumerable.Range(0, Columns).Select(i => (hair, who.Last(one => one.Hair == hair).Face, (i - Columns / 2) * 28f));

    // Each row stands a step behind the one above it, and a little higher, as the eye looks down.
    static void Sheet(PhotoStudio studio, (string Hair, string Face, float Turn)[] heads, int? away = null)
    {
        var rows = heads.Length / Columns;
        for (var i = 0; i < heads.Length; i++)
        {
            var (hair, face, turn) = heads[i];
            var row = i / Columns;
            var (x, y) = (i % Columns - (Columns - 1) / 2f, (rows - 1) / 2f - row);
            var body = studio.PutModel(studio.Catalog.Shoppers[0], new(x * Field * 1.05f, y * Field - 1.02f + row * 0.17f, -row), turn);
            Outfit.Dress(body, [("Face", "Face_" + face), ("Hair", "Hair_" + hair), ("Headgear", null), ("Eyewear", null), ("Bag", null)]);
            if (away is { } distance) PhotoStudio.DrawAsFar(body, distance);
            else Outfit.Refine(body, waits: true);
            studio.HoldStill(body);
        }
        studio.Photograph(away is { } seen ? "heads-" + distances[seen] : "heads", Rows * Field * 1.03f, fromAbove, frames: HairSettles);
    }

    static void Laughs(PhotoStudio studio)
    {
        string[] faces = ["A1", "A2", "A3", "A4", "A5", "B1", "B2", "B3", "B4", "B5"];
        (float Down, float Turn, float Size)[] rows = [(0, 0, 1), (25, 40, 1), (50, 20, 1), (-25, -60, 1), (0, 20, 0.7f)];
        for (var away = 0; away < distances.Length; away++)
        {
            for (var y = 0; y < rows.Length; y++)
                for (var x = 0; x < faces.Length; x++)
                {
                    var (down, turn, size) = rows[y];
                    Vector3 at = new((x - (faces.Length - 1) / 2f) * UnderHat, ((rows.Length - 1) / 2f - y) * UnderHat - 1.25f, 0);
                    var body = Head(studio, faces[x][0] == 'A' ? "1" : "6", faces[x], null, at, turn);
                    PhotoStudio.DrawAsFar(body, away);
                    var face = body.Get<Animator>()!.Find(Bone.Head)!;
                    face.LocalRotation = Maths.Euler(down, 0, 0);
                    Grin.Show(face, 60, size);
                }
            studio.Photograph("laughs-" + distances[away], faces.Length * UnderHat * Height / Width, fromAbove, frames: HairSettles);
        }
    }

    static void UnderHats(PhotoStudio studio)
    {
        string?[] hats = [null, .. studio.Pieces("Headgear").DistinctBy(Rim)];
        (string Hair, string Face)[] cuts = [.. who.DistinctBy(one => one.Hair)];
        foreach (var (turn, side) in new[] { (25f, "front"), (78f, "side"), (125f, "back") })
            for (var away = 0; away < distances.Length; away++)
                for (var half = 0; half < 2; half++)
                {
                    var rows = cuts.Skip(half * cuts.Length / 2).Take(cuts.Length / 2).ToArray();
                    for (var y = 0; y < rows.Length; y++)
                        for (var x = 0; x < hats.Length; x++)
                        {
                            Vector3 at = new((x - (hats.Length - 1) / 2f) * UnderHat, ((rows.Length - 1) / 2f - y) * UnderHat - 1.25f, 0);
                            PhotoStudio.DrawAsFar(Head(studio, rows[y].Hair, rows[y].Face, hats[x], at, turn), away);
                        }
                    var high = MathF.Max(rows.Length * UnderHat, hats.Length * UnderHat * Height / Width) * 1.02f;
                    studio.Photograph($"hats-{side}-{distances[away]}-{half}", high, fromAbove);
                }

        // of one cut are those with the same rim and as many corners
        static string Rim(string hat) => Garment.Of(hat) is { } made ? $"{made.Rim} {made.Mesh.Positions.Length}" : hat;
    }

    // Nothing but a head: it would hide the one below.
    static Node Head(PhotoStudio studio, string hair, string face, string? hat, Vector3 at, float turn)
    {
        string[] bare = ["Body", "Top", "Bottom", "Shoes", "Bag", "Glove", "Eyewear"];
        var body = studio.PutModel(studio.Catalog.Shoppers[0], at, turn);
        body.Scale = Vector3.One;
        Outfit.Dress(body,
            [.. bare.Select(slot => (slot, (string?)null)), ("Face", "Face_" + face), ("Hair", "Hair_" + hair), ("Headgear", hat)]);
        body.Get<Animator>()!.Enabled = false;
        return body;
    }
}
