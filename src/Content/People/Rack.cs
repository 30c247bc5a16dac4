namespace Pennyway.Content.People;

/// <summary>All pieces of the character pack by name. Each builder hangs its own rows here;
/// a piece is sewn when somebody first wears it.</summary>
static class Rack
{
    static readonly Dictionary<string, (Action<Sculpt, Row> Sew, Row Row, int Most)> pieces = [];
    static readonly Matrix4x4[] bindPoses = [.. Figure.Joints.Select(joint => Matrix4x4.CreateTranslation(-joint))];
    static readonly Matrix4x4[] closePoses = [.. bindPoses, .. Figure.FingerJoints.Select(joint => Matrix4x4.CreateTranslation(-joint))];

    // Slot, triangles of a coarse twin, builders.
    static readonly (string Slot, int Most, Action<string, int>[] Enter)[] slots =
    [
        ("Body_", 300, [WholeSkin.Enter]),
        ("Shoes_", 62, [Shoes.Enter]),
        ("Bottom_", 100, [Trousers.Enter]),
        ("Top_", 140, [Tops.Enter]),
        ("Face_", 215, [MensFaces.Enter, WomensFaces.Enter, ThiefFace.Enter]),
        ("Hair_", 145, [Hairdos.Enter]),
        ("Eyewear_", 50, [Glasses.Enter]),
        ("Headgear_", 105, [Hats.Enter]),
        ("Bag_", 60, [Bags.Enter]),
    ];

    static Rack()
    {
        foreach (var (slot, most, enter) in slots) foreach (var builder in enter) builder(slot, most);
        Names = [.. pieces.Keys];
        MoodFaces.Enter("Face_", 215);
        Moods = [.. pieces.Keys.Except(Names)];
    }

    public static IReadOnlyList<string> Names { get; }

    /// <summary>Faces that are pulled on cards; nobody in the street wears them.</summary>
    public static IReadOnlyList<string> Moods { get; }

    /// <summary>The main colour of each piece of cloth and each face, by name.</summary>
    public static Dictionary<string, Color> Colors()
    {
        Dictionary<string, Color> colors = [];
        foreach (var (name, piece) in pieces) if (piece.Row.Colors > 0) colors[name] = PeoplePalette.ColorOf(piece.Row.Main);
        for (int i = 0; i < MensFaces.Looks.Length; i++) colors[$"Face_A{i + 1}"] = Color.Hex(MensFaces.Looks[i].Skin);
        for (int i = 0; i < WomensFaces.Looks.Length; i++) colors[$"Face_B{i + 1}"] = Color.Hex(WomensFaces.Looks[i].Skin);
        colors["Face_T1"] = Color.Hex(ThiefFace.Look.Skin);
        return colors;
    }

    /// <summary>The rows of all clothes, in the order in which chance draws them. A cut is named after what sews it.</summary>
    public static Cloth[] Clothes() =>
    [
        .. from piece in pieces
           let row = piece.Value.Row
           where row.Colors > 0
           orderby row.Place
           select new Cloth(piece.Key, Cut: piece.Value.Sew.Method.Name, row.Words, Rain: row.Get("rain", 0)),
    ];

    public static void Add(string slot, int farTriangles, Action<Sculpt, Row> sew, params string[] rows)
    {
        foreach (string text in rows)
        {
            var row = new Row(text);
            pieces.Add(slot + row.Number, (sew, row, farTriangles));
        }
    }

    public static Garment Make(string name)
    {
        var (sew, row, most) = pieces[name];
        var near = new Sculpt(Sculpt.FineSlack);
        sew(near, row);
        near.Whittle(Sculpt.FineSlack);
        var mesh = near.Cast(name, bindPoses);
        mesh.FarMesh = Eased(name, sew, row);
        mesh.FarMesh.FarMesh = Twin(name, sew, row, most);
        return new()
        {
            Mesh = mesh, Close = () => Closest(name, sew, row),
            Sleeve = near.Sleeve, Trouser = near.Trouser, Cover = near.Cover, Hem = near.Hem, Press = near.Press, Thick = near.Thick,
            Boot = near.Boot, Legs = near.Legs, Rim = near.Rim, Brim = near.Brim, Hairline = near.Hairline, Skin = near.Skin,
            Hair = near.Hair, Build = near.Build,
        };
    }

    // For a face that fills the picture, and for one in a photograph of many: the same with a third of the triangles.
    static Mesh Closest(string name, Action<Sculpt, Row> sew, Row row)
    {
        var close = new Sculpt(Sculpt.FinestSlack);
        sew(close, row);
        var mesh = close.Cast(name, closePoses);
        close.Whole = false;
        close.Whittle(GroupSlack);
        mesh.FarMesh = close.Cast(name, closePoses);
        close.Leave();
        return mesh;
    }

    const float GroupSlack = 0.005f;                                      // metres: half a pixel there
    const float EasedSlack = 0.011f;
    const float HairSlack = 0.007f;                                       // the skin is close below
    const float ThinSlack = 0.004f;                                       // of hands and straps

    // What is seen across the room: as near by, with two thirds of the triangles.
    static Mesh Eased(string name, Action<Sculpt, Row> sew, Row row)
    {
        var eased = new Sculpt(Sculpt.MiddleSlack);
        sew(eased, row);
        float slack = eased.Hairline == null ? EasedSlack : HairSlack;
        if (name[..name.IndexOf('_')] is "Body" or "Bag") slack = ThinSlack;
        eased.Whittle(slack);
        return eased.Cast(name, bindPoses);
    }

    // The finest that keeps to its share of triangles: first in rows and columns, then corner by corner.
    static Mesh Twin(string name, Action<Sculpt, Row> sew, Row row, int most)
    {
        for (float slack = 0.008f; ; slack *= 2.2f)
        {
            var far = new Sculpt(slack);
            sew(far, row);
            if (far.Triangles > most) far.Whittle(slack * 2, most);
            if (far.Triangles <= most || slack > 0.05f) return far.Cast(name, bindPoses);
        }
    }
}
