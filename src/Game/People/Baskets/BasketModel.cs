namespace Pennyway;

/// <summary>The shopping basket: a tapered shell with slots and a fat rim, and a bow to hold it by. All of a kind share a mesh.</summary>
static class BasketModel
{
    // Heights in metres
    public const float FloorY = 0.029f;                                   // the floor inside
    /// <summary>The height over a basket's floor at which a hand holds its bow.</summary>
    public const float GripHeight = 0.248f;

    const float RimHeight = 0.128f;
    const float HalfRim = 0.009f;
    const float HingeHeight = 0.12f;
    const float SeenHeight = 0.16f;                                       // metres of it that decide how soon a coarse one is enough
    static readonly Vector2 low = new(0.126f, 0.08f);                     // half of its size at the foot
    static readonly Vector2 high = new(0.149f, 0.1f);                     // half of its size at the rim

    /// <summary>Half of the room for goods, where it is narrowest.</summary>
    public static readonly Vector3 Inside = new(low.X - 0.002f, 1, low.Y - 0.002f);

    /// <summary>How a basket lies that has fallen onto a long side:
    /// so many degrees from upright, its node so many metres over the floor.</summary>
    public static readonly (float Tipped, float Up) Fallen = OnLongSide();

    static (float Tipped, float Up) OnLongSide()
    {
        var wall = new Vector2(high.Y + HalfRim - low.Y, RimHeight - HalfRim - FloorY);
        var slope = MathF.Atan2(wall.X, wall.Y);
        return (90 - slope * 180 / MathF.PI, low.Y * MathF.Cos(slope) - FloorY * MathF.Sin(slope));
    }

    /// <summary>A basket with its bow up, as it is carried.</summary>
    public static MeshRenderer Carried(Node basket, ShopCatalog catalog, bool golden) =>
        Make(golden ? "BasketGold" : "Basket", basket, catalog, g =>
        {
            Shell(g, golden);
            Bow(g, golden, folded: false);
        });

    /// <summary>A basket in a pile, its bow folded away; only the topmost shows it.</summary>
    public static MeshRenderer Piled(Node basket, ShopCatalog catalog, bool top) =>
        Make(top ? "BasketTop" : "BasketPiled", basket, catalog, g =>
        {
            Shell(g, golden: false);
            if (top) Bow(g, golden: false, folded: true);
        });

    static MeshRenderer Make(string key, Node parent, ShopCatalog catalog, Action<Geo> build)
    {
        var made = Geo.Shared(key, parent, default, new(catalog.Paint(Color.White)), build);
        made.Name = "Shell";
        var shell = made.Get<MeshRenderer>()!;
        shell.Mesh!.TwinHeight = SeenHeight;
        return shell;
    }

    static void Shell(Geo g, bool golden)
    {
        var (wicker, rim, dark) = golden ? ("FAC957", "FFE38C", "D18F33") : ("F26B59", "FF997A", "B8403D");
        g.Glow = golden ? 0.2f : 0;
        for (int side = 0; side < 4; side++)
        {
            Vector3 p = Corner(side, low, FloorY), q = Corner(side, high, RimHeight);
            Vector3 r = Corner(side + 1, high, RimHeight), s = Corner(side + 1, low, FloorY);
            var outward = (p + r) / 2 - new Vector3(0, (FloorY + RimHeight) / 2, 0);
            g.Color(wicker).Poly(outward, [p, q, r, s]);
            g.Color(dark).Poly(-outward, [p, q, r, s]);
            int slots = side % 2 == 0 ? 2 : 4;
            var lift = Vector3.Normalize(outward) * 0.0012f;
            for (int i = 0; i < slots; i++)
                g.Poly(outward, [At(i + 0.28f, 0.2f), At(i + 0.28f, 0.66f), At(i + 0.72f, 0.66f), At(i + 0.72f, 0.2f)]);

            Vector3 At(float slot, float up) => Vector3.Lerp(Vector3.Lerp(p, s, slot / slots), Vector3.Lerp(q, r, slot / slots), up) + lift;
        }
        const float floor = FloorY + 0.004f;
        g.Poly(Vector3.UnitY, [Corner(0, low, floor), Corner(1, low, floor), Corner(2, low, floor), Corner(3, low, floor)]);
        g.Color(rim);
        if (g.Coarse)                                                     // no more of the rim than shows
        {
            Vector2 inner = high - new Vector2(0.009f), outer = high + new Vector2(0.009f);
            const float top = RimHeight + 0.009f, under = RimHeight - 0.009f;
            for (int side = 0; side < 4; side++)
            {
                Vector3 p = Corner(side, outer, top), q = Corner(side + 1, outer, top);
                Vector3 r = Corner(side + 1, inner, top), s = Corner(side, inner, top);
                g.Poly(Vector3.UnitY, [p, q, r, s]);
                g.Poly((p + q) with { Y = 0 }, [p, q, Corner(side + 1, outer, under), Corner(side, outer, under)]);
                g.Poly(-(p + q) with { Y = 0 }, [s, r, Corner(side + 1, inner, under), Corner(side, inner, under)]);
            }
        }
        else foreach (float way in Geo.Sides)
        {
            g.Box(new Vector3(0, RimHeight, way * high.Y), new(high.X * 2 + 0.02f, 0.018f, 0.018f));
            g.Box(new Vector3(way * high.X, RimHeight, 0), new(0.018f, 0.018f, high.Y * 2));
        }
    }

    internal static Vector3 Corner(int i, Vector2 half, float y) => (i & 3) switch
    {
        0 => new(half.X, y, -half.Y),
        1 => new(half.X, y, half.Y),
        2 => new(-half.X, y, half.Y),
        _ => new(-half.X, y, -half.Y),
    };

    // From one short side to the other; folded, it lies on the rim.
    static void Bow(Geo g, bool golden, bool folded)
    {
        float up = GripHeight - HingeHeight + 0.007f;
        Vector3 At(float x, float y) => folded ? new(x, HingeHeight + 0.02f + 0.1f * y, -0.02f - 0.62f * y) : new(x, HingeHeight + y, 0);
        var (wood, grip) = golden ? ("DB9938", "C07F2C") : ("C76659", "A94C46");
        if (g.Coarse)
        {
            g.Color(wood).Path(0.0085f, 4,
                At(-0.142f, 0), At(-0.137f, up - 0.034f), At(-0.11f, up),
                At(0.11f, up), At(0.137f, up - 0.034f), At(0.142f, 0));
            g.Color(grip).Tube(At(-0.05f, up), At(0.05f, up), 0.0125f, 4);
            return;
        }
        g.Color(wood).Path(0.0085f, 6,
            At(-0.142f, 0), At(-0.139f, up - 0.045f), At(-0.129f, up - 0.018f), At(-0.112f, up - 0.004f), At(-0.09f, up),
            At(0.09f, up), At(0.112f, up - 0.004f), At(0.129f, up - 0.018f), At(0.139f, up - 0.045f), At(0.142f, 0));
        g.Color(grip).Tube(At(-0.05f, up), At(0.05f, up), 0.0125f, 6);
    }
}
