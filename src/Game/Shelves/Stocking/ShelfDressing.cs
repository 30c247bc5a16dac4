namespace Pennyway;

/// <summary>What lies in a compartment that is still free,
/// of the kind that suits the unit, mostly on a lace runner: nothing new is ever bare.
/// Where such pieces are sold the lace lies alone, so that nobody takes them for goods.</summary>
static partial class ShelfDressing
{
    const float Half = 0.36f;                                             // metres: of the runner
    const string Lace = "FFF8EC";
    const string Clay = "D9825A";
    const string Leaf = "6DB36A";
    const string Wicker = "D9A066";

    // `RunnerDepth`: metres that the runner reaches inwards; 0: there is none. `PieceScale`: of the pieces.
    sealed record Set(string Name, float RunnerDepth, float PieceScale, params Action<Geo>[] Pieces);

    static readonly Action<Geo>[] homely =
    [
        g => Flowers(g, 1, [(Clay, "F0637A"), ("3F9C9A", "FFC83D")]),
        Basket,
        Linen,
        g => Flowers(g, -1, [("5F8FC8", "FFD661"), ("F0A08C", "C79AF0")]),
    ];

    static readonly Set
        boards = new("Boards", 0.3f, 1, homely),
        baskets = new("Baskets", 0, 1, homely),
        cool = new("Cool", 0, 1.25f, Lemonade, Churn, Lemons),
        laceAlone = new("Lace", 0.22f, 1, static _ => { });

    // None where trays or ice wait for the goods already.
    static Set? For(Unit unit) => unit.Kind.Storage switch
    {
        StorageKind.Candy or StorageKind.Toys => laceAlone,
        StorageKind.Fresh => baskets,
        _ when unit.InMiddle => null,
        StorageKind.Dry => boards,
        StorageKind.Home => laceAlone,
        StorageKind.Bakery or StorageKind.Cafe => baskets,
        StorageKind.Cold or StorageKind.Deli => cool,
        _ => null,
    };

    public static bool Suits(Unit unit) => !unit.Bare && For(unit) != null;

    /// <summary>Lays something into a free compartment. `frontZ`: z of the board's edge.</summary>
    public static Node? Lay(Section compartment, ShopCatalog catalog, float frontZ)
    {
        if (For(compartment.Unit) is not { } set) return null;
        var cell = Maths.Round(MathF.Abs(compartment.Node.Position.X) / ShopGrid.WallCell);
        var which = (compartment.Row + cell) % set.Pieces.Length;         // by column too, so that two units aren't alike
        return Geo.Shared($"ShelfDressing{set.Name}{which}", compartment.Node, new(0, 0, frontZ), new(catalog.Toon), g =>
        {
            if (set.RunnerDepth > 0) Runner(g, set.RunnerDepth);
            g.At = Matrix4x4.CreateScale(set.PieceScale);
            set.Pieces[which](g);
            g.At = Matrix4x4.Identity;
        });
    }

    // A lace runner whose scallops hang over the edge.
    static void Runner(Geo g, float deep)
    {
        const int scallops = 8;
        const float width = Half / scallops, z = -0.009f;
        g.Color(Lace).Poly(Vector3.UnitY, [new(-Half, 0.003f, deep), new(Half, 0.003f, deep), new(Half, 0.003f, z), new(-Half, 0.003f, z)]);
        for (var i = 0; i < scallops; i++)
        {
            var x = -Half + (2 * i + 1) * width;
            Vector3 left = new(x - width, 0.003f, z), right = new(x + width, 0.003f, z);
            g.Color(Lace).Poly(-Vector3.UnitZ,
            [
                left, right, new(x + width, -0.046f, z), new(x + 0.6f * width, -0.068f, z),
                new(x, -0.077f, z), new(x - 0.6f * width, -0.068f, z), new(x - width, -0.046f, z),
            ]);
            const float before = z - 0.001f;
            g.Color("F0A08C").Poly(-Vector3.UnitZ,
                [new(x - 0.013f, -0.045f, before), new(x, -0.032f, before), new(x + 0.013f, -0.045f, before), new(x, -0.058f, before)]);
        }
    }

    // A large pot and a small one; `side`: 1 with the large one on the left.
    static void Flowers(Geo g, int side, ReadOnlySpan<(string Pot, string Bloom)> pots)
    {
        for (var which = 0; which < pots.Length; which++)
        {
            var (x, size) = which == 0 ? (-0.15f * side, 1.1f) : (0.14f * side, 0.85f);
            var (pot, bloom) = pots[which];
            var foot = new Vector3(x, 0.003f, 0.15f);
            g.Color(pot).Lathe(foot, Sized([0.045f, 0, 0.06f, 0.08f, 0.068f, 0.08f, 0.068f, 0.1f], size), 10);
            var heart = foot + new Vector3(0, 0.145f * size, 0);
            g.Color(Leaf).Ball(heart, size * new Vector3(0.09f, 0.07f, 0.075f), 1, 0.2f);
            for (var i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f + x);
                var reach = MathF.Sqrt((i + 0.3f) / 6);
                Vector3 outward = new(cos * reach, 0.95f - 0.5f * reach, sin * reach * 0.6f - 0.4f);
                var at = heart + size * outward * new Vector3(0.086f, 0.08f, 0.08f);
                g.Color(i % 3 == 2 ? "FFFDF7" : bloom).Blossom(at, 0.028f * size, outward - new Vector3(0, 0, 0.5f));
            }
        }
    }

    // A basket with a cloth over it.
    static void Basket(Geo g)
    {
        var foot = new Vector3(0.05f, 0.003f, 0.15f);
        g.Color(Wicker).Lathe(foot, [0.095f, 0, 0.125f, 0.09f, 0.135f, 0.09f, 0.135f, 0.11f], 14, 1.25f);
        g.Color("B97A48").Lathe(foot, [0.106f, 0.03f, 0.116f, 0.05f], 14, 1.25f);
        g.Color("FFF3DC").Lathe(foot + new Vector3(0, 0.1f, 0), [0.128f, 0, 0.1f, 0.04f, 0.05f, 0.058f, 0, 0.06f], 14, 1.25f);
        g.Color("F0806C").Lathe(foot + new Vector3(0, 0.117f, 0), [0.117f, 0, 0.104f, 0.02f], 14, 1.25f);
        g.Color("5F8FC8").Lathe(new(-0.22f, 0.003f, 0.14f), [0.035f, 0, 0.05f, 0.04f, 0.04f, 0.09f, 0.024f, 0.12f, 0.032f, 0.14f], 10);
        (float, float, string)[] blooms = [(-0.25f, 0.2f, "FFFDF7"), (-0.215f, 0.225f, "F7A3B5"), (-0.185f, 0.195f, "FFC83D")];
        foreach (var (x, y, paint) in blooms)
        {
            g.Color(Leaf).Tube(new(-0.22f, 0.12f, 0.14f), new(x, y, 0.13f), 0.004f, 3);
            g.Color(paint).Blossom(new(x, y, 0.125f), 0.028f, new(0, 0.5f, -1));
        }
    }

    // Folded towels, tied up, and a plant.
    static void Linen(Geo g)
    {
        string[] paints = ["8FD0C0", "FFF3DC", "F0A08C", "F2C94C"];
        for (var i = 0; i < paints.Length; i++)
            g.Color(paints[i]).Box(-0.11f + i % 2 * 0.008f, 0.023f + 0.038f * i, 0.15f, 0.29f - 0.01f * i, 0.036f, 0.19f, 0.012f);
        g.Color("E4574A").Box(-0.11f, 0.08f, 0.15f, 0.022f, 0.158f, 0.204f);
        g.Color(Clay).Lathe(new(0.19f, 0.003f, 0.15f), [0.045f, 0, 0.06f, 0.08f, 0.068f, 0.08f, 0.068f, 0.1f], 10);
        foreach (var (x, y, size) in ((float, float, float)[])[(0.15f, 0.14f, 0.055f), (0.23f, 0.145f, 0.055f), (0.19f, 0.19f, 0.06f)])
            g.Color(y > 0.15f ? "8CC66C" : Leaf).Ball(new(x, y, 0.145f), new Vector3(size), 1, 0.2f);
    }
}
