namespace Pennyway;

/// <summary>What the shop gives its town. Each piece is tall enough to be seen over the roofs.</summary>
sealed partial class TownGifts(Node parent, Surface skin, Surface? round, TimeOfYear season) : TownPainter(parent, skin, round, season)
{
    static readonly Color[] berries = [new(0.90f, 0.26f, 0.28f), new(1, 0.82f, 0.42f), new(0.78f, 0.18f, 0.26f)];

    const float GrowsFrom = 0.75f;                                        // seconds until the first piece
    const float GrowsFor = 1;                                             // seconds from there until the last

    readonly List<Node> parts = [];                                       // of the project being built

    /// <summary>Builds a project below the town's node; null for one that it doesn't know.
    /// `grows`: its pieces come out of the ground one after the other. `gradually`: one is painted each frame.</summary>
    public Node? Build(string id, ShopCatalog catalog, bool grows, bool gradually = false)
    {
        Action<Node>? build = id switch
        {
            "promenade_lights" => PromenadeLights,
            "playground" => Playground,
            "fountain_jets" => root => Fountain(root, catalog),
            "pier_garden" => PierGarden,
            "lighthouse" => Beacon,
            "street_festival" => Festival,
            _ => null,
        };
        if (build == null) return null;
        var root = new Node(Name(id), Parent);
        dice = new(id.Length);
        parts.Clear();
        later = grows || gradually ? new() : null;
        build(root);
        if (later is { } pieces) root.Add(new Builds { Pieces = pieces });
        later = null;
        if (grows) for (int i = 0; i < parts.Count; i++) Grow(parts[i], i / (float)parts.Count);
        return root;
    }

    public Node? Standing(string id) => Parent.Child(Name(id));

    static string Name(string id) => "Project_" + id;

    // `turn`: 0 the first, towards 1 the last.
    static void Grow(Node part, float turn)
    {
        part.Scale = Vector3.UnitX;                                       // a line on the ground: what hangs between lamps stays at them
        part.ScaleTo(1, 0.7f).Ease(Ease.OutBack).Delay(GrowsFrom + GrowsFor * turn).Real().With(part);
    }

    // A piece of the gift, which grows from its foot and swings around it.
    Node Piece(string name, Node root, Vector3 foot, Action paint, bool used = false)
    {
        var piece = Landmark(name, root, foot, paint, used: used);
        parts.Add(piece);
        return piece;
    }

    // The tower on its rock gets its light back, and sends it round over the sea.
    void Beacon(Node root)
    {
        SetAir(Lighthouse.Z, 0.4f);
        Vector3 lamp = Lighthouse + new Vector3(0, 8.4f, 0);
        Piece("Lamp", root, lamp, () =>
        {
            Lit(new(1, 0.90f, 0.60f), 1.3f).Lathe(lamp - new Vector3(0, 0.5f, 0), [0.72f, 0, 0.72f, 1], near ? 20 : 8);
            solid.Glow = 0;
            Shine(lamp.X, lamp.Y, lamp.Z - 1.6f, 7.5f, 6.5f, 0.85f);
            ShineOnWater(lamp.X, 80, 98, 1.1f, 0.6f);
        });
        if (Round == null) return;
        Piece("Beam", root, lamp, () =>
        {
            if (near) return;
            (shine.Paint, shine.Glow) = (new(1, 0.90f, 0.62f), 0.55f);
            foreach (float way in Geo.Sides)
            {
                Vector3 lens = lamp + new Vector3(way * -0.5f, 0, 0), end = lamp + new Vector3(way * 46, 0, 0);
                Vector3 half = new(0, 0.5f, 0), spread = new(0, 4.5f, 0);
                shine.Quad(lens - half, lens + half, end + spread, end - spread, Round, new(0.5f, 0, 0.5f, 1));
            }
        }).Add(new Turns { DegreesASecond = 40 });
    }
}

/// <summary>Paints a piece a frame, before any of them has grown.</summary>
sealed class Builds : Component
{
    public required Queue<Action> Pieces;

    protected override void Step()
    {
        if (Pieces.TryDequeue(out var paint)) paint();
    }
}

/// <summary>Turns something round and round.</summary>
sealed class Turns : Component
{
    /// <summary>Degrees that it turns in a second.</summary>
    public float DegreesASecond;

    protected override void Step() => Node.LocalRotation = Maths.Euler(0, DegreesASecond * Time.Now % 360, 0);
}
