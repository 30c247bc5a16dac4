using static Pennyway.HomePaints;

namespace Pennyway;

/// <summary>What lies around the plan of the flat:
/// the shop's awning below its rooms, the neighbours' roofs at both sides, trees behind. Pale with
/// distance, so that the flat stands out.</summary>
sealed class Rooftops(ShopCatalog catalog, Vector3 near, Vector3 far, Outdoors outdoors)
{
    const float Street = -3.3f;                                           // metres below the flat's floor
    const float EavesY = -1.55f;                                          // metres below it
    const float RidgeY = -0.45f;                                          // metres below it
    const float House = 2.3f;                                             // metres wide
    const float HouseGap = 0.12f;                                         // metres from the flat to the next one
    const int HousesPerSide = 4;                                          // houses on each side of the flat
    const int TreeCount = 9;                                              // trees behind the houses

    static readonly (Color Day, Color Night, Color Moon) clear = (Color.Hex("#F4EADB"), Color.Hex("#5A48A8"), new(0.52f, 0.56f, 0.86f));
    static readonly (Color Day, Color Night, Color Moon) frosty = (Color.Hex("#D6E8FF"), Color.Hex("#6A62BC"), new(0.6f, 0.7f, 1));
    static readonly Color snow = Color.Hex("#FBFDFF");
    static readonly Color lamp = Color.Hex("#FFB45E");
    static readonly Color[] tiles = [Color.Hex("#E08A6C"), Color.Hex("#EBA878"), Color.Hex("#D98478"), Color.Hex("#E89A80")];
    static readonly Color[] leaves = [Color.Hex("#6FB36A"), Color.Hex("#8CC66C"), Color.Hex("#7DBB7C")];

    readonly Geo g = new() { Skin = new(catalog.Toon) };
    readonly List<(Vector3 At, Quaternion Lean)> lit = [];                // windows that shine

    /// <summary>Builds what lies around the plan.
    /// `fronts`: the middle and the width of each room at the street; `backs`: of those behind them.</summary>
    public Node Build(Node plan, (Vector3 At, float Wide)[] fronts, (Vector3 At, float Wide)[] backs)
    {
        var (left, right) = Ends(fronts);
        var (backLeft, backRight) = Ends(backs);
        Ground(left - House * HousesPerSide, right + House * HousesPerSide);
        foreach (var (at, wide) in fronts) Front(at, wide);
        for (var i = 0; i < HousesPerSide; i++)
        {
            Roof(left - HouseGap - House * (i + 1), i, i + 1, toRight: i == 0 ? backLeft - left + HouseGap : 0);
            Roof(right + HouseGap + House * i, i, i + 2, toLeft: i == 0 ? right + HouseGap - backRight : 0);
        }
        for (var i = 0; i < TreeCount; i++)
        {
            float x = left - 4 + (right - left + 8) * i / (TreeCount - 1);
            Tree(new(x, EavesY - 0.2f, far.Z + 0.7f + 0.5f * (i % 2)), i);
        }
        var roofs = HomeLight.Hold("Rooftops", plan, g);
        foreach (var (at, lean) in lit)
        {
            var window = new Node("Window", roofs) { LocalPosition = at, LocalRotation = lean * Maths.Euler(90, 0, 0) };
            HomeLight.Shine(window, catalog, default, new(2.4f, 1, 2.6f), pools: false);
        }
        return roofs;

        static (float Left, float Right) Ends((Vector3 At, float Wide)[] rooms) =>
            (rooms.Min(static room => room.At.X - room.Wide / 2), rooms.Max(static room => room.At.X + room.Wide / 2));
    }

    void Ground(float left, float right)
    {
        float back = near.Z - 6, front = near.Z + 1.5f;
        g.Color(Tone(Color.Hex("#E6D2C0")))
            .Poly(Vector3.UnitY, [new(left, Street, back), new(left, Street, front), new(right, Street, front), new(right, Street, back)]);
    }

    void Tree(Vector3 at, int i)
    {
        var size = 0.65f + 0.3f * Geo.Hash(i, 1);
        var leaf = outdoors.Winter ? snow : leaves[i % leaves.Length];
        g.Color(Tone(Color.Lerp(leaf, Teal, outdoors.Winter ? 0.08f : 0.2f))).Ball(at, new(size, 0.9f * size, 0.8f * size), 2, 0.1f);
        g.Color(Tone(leaf)).Ball(at + size * new Vector3(-0.55f, 0.32f, -0.2f), new Vector3(0.72f, 0.66f, 0.6f) * size, 2, 0.1f);
    }

    Color Tone(Color paint)
    {
        var (day, night, moon) = outdoors.Winter ? frosty : clear;
        return outdoors.Evening ? Color.Lerp(paint * moon, night, 0.36f) : Color.Lerp(paint, day, 0.34f);
    }

    // The shop's own wall, and the awning that one knows from the street.
    void Front(Vector3 at, float width)
    {
        const float high = -0.95f, low = -1.5f, depth = 0.95f, stripe = 0.34f;
        float left = at.X - width / 2, right = left + width, z = at.Z, edge = z - depth;
        g.Color(Tone(Color.Hex("#F2C56B")))
            .Poly(-Vector3.UnitZ, [new(left, Street, z), new(left, -0.2f, z), new(right, -0.2f, z), new(right, Street, z)]);
        g.Color(Tone(Cream)).Box(at.X, -0.42f, z - 0.05f, width + 0.1f, 0.16f, 0.16f, 0.02f);
        var count = Maths.Round(width / stripe);
        for (var i = 0; i < count; i++)
        {
            float a = left + width * i / count, b = left + width * (i + 1) / count, middle = (a + b) / 2;
            var cloth = i % 2 == 0 ? Coral : Cream;
            g.Color(Tone(Color.Lerp(cloth, snow, outdoors.Winter ? 0.6f : 0)))
                .Poly(new(0, 0.8f, -0.5f), [new(a, low, edge), new(a, high, z), new(b, high, z), new(b, low, edge)]);
            Vector3 hemA = new(a, low - 0.1f, edge), hemB = new(b, low - 0.1f, edge);
            g.Color(Tone(cloth)).Poly(-Vector3.UnitZ, [new(a, low, edge), new(b, low, edge), hemB, new(middle, low - 0.16f, edge), hemA]);
            if (outdoors.Evening && i % 2 == 0) Light(new(middle, low - 0.02f, edge - 0.03f), 0.055f);
        }
    }

    void Light(Vector3 at, float size)
    {
        g.Glow = 1;
        g.Color(lamp).Ball(at, new Vector3(size), 1);
        g.Glow = 0;
    }

    // A neighbour's: tiles in ribs and courses down both slopes, some of another year, with a chimney or a window to the sky. Each is
    // lower than the one nearer to the flat. `toLeft`, `toRight`: metres that its far slope goes on there, up to a room behind that is
    // narrower than the one in front.
    void Roof(float left, int away, int number, float toLeft = 0, float toRight = 0)
    {
        const int ribs = 10, courses = 6;
        float middle = (near.Z + far.Z) / 2, front = near.Z - 0.2f, x = left + House / 2;
        float ridge = RidgeY - 0.22f * away, eaves = EavesY - 0.22f * away;
        var paint = outdoors.Winter ? snow : tiles[number % tiles.Length];
        int first = -More(toLeft), last = ribs + More(toRight);
        for (var i = first; i < last; i++)
        {
            float a = left + House * i / ribs, b = a + House / ribs;
            g.Color(Tone(Color.Lerp(paint, i % 2 == 0 ? Cream : Plum, outdoors.Winter ? 0.03f : 0.09f)));
            Tiles(a, b, 0, 1, 0);
        }
        g.Color(Tone(Color.Lerp(paint, Plum, outdoors.Winter ? 0.06f : 0.2f)));
        for (var i = 1; i < courses; i++)
            for (var rib = first; rib < last; rib++)
                Tiles(left + House * rib / ribs, left + House * (rib + 1) / ribs, (i - 0.12f) / courses, (float)i / courses, 0.008f);
        for (var i = 0; i < ribs && !outdoors.Winter; i++)
        {
            float a = left + House / ribs * (int)(ribs * Geo.Hash(i, number + left));
            float row = (int)(courses * Geo.Hash(i + 40, number + left));
            g.Color(Tone(Color.Lerp(paint, i % 3 == 0 ? Plum : Cream, 0.22f)));
            Tiles(a, a + House / ribs * (1 + i % 2), row / courses, (row + 0.86f) / courses, 0.006f);
        }
        g.Color(Tone(Cream)).Box(x, ridge + 0.02f, middle, House, 0.08f, 0.2f, 0.03f);
        g.Box(x, (Street + eaves) / 2, near.Z - 0.06f, House, eaves - Street, 0.04f);
        var at = Vector3.Lerp(new(x, ridge, middle), new(x, eaves, front), 0.4f);
        if (number % 3 == 0)
        {
            g.Color(Tone(Cream)).Box(at.X, at.Y + 0.3f, at.Z, 0.34f, 0.75f, 0.34f, 0.02f);
            g.Color(Tone(Color.Hex("#C9655A"))).Box(at.X, at.Y + 0.7f, at.Z, 0.42f, 0.08f, 0.42f, 0.02f);
            return;
        }
        var lean = Maths.Euler(-MathF.Atan2(ridge - eaves, middle - front) * 180 / MathF.PI, 0, 0);
        g.Color(Tone(Cream)).Box(at, new(0.8f, 0.14f, 0.86f), 0.02f, lean);
        if (outdoors.Evening) lit.Add((at + new Vector3(0, 0.12f, 0), lean));
        g.Glow = outdoors.Evening ? 0.3f : 0;
        var pane = outdoors.Evening ? lamp : Tone(Color.Hex("#9AD8F2"));
        foreach (var side in Geo.Sides)
            g.Color(pane).Box(at + new Vector3(0.18f * side, 0.03f, 0), new(0.29f, 0.12f, 0.68f), 0, lean);
        g.Glow = 0;

        static int More(float metres) => Math.Max(0, (int)MathF.Ceiling(metres * ribs / House));

        // `from` and `to`: shares of the way from the ridge to the eaves
        void Tiles(float a, float b, float from, float to, float lift)
        {
            var beside = (a + b) / 2 < left || (a + b) / 2 > left + House;
            foreach (var end in (float[])(beside ? [far.Z + 0.2f] : [front, far.Z + 0.2f]))
                g.Poly(Vector3.UnitY, [On(a, to, end), On(a, from, end), On(b, from, end), On(b, to, end)]);

            Vector3 On(float x, float t, float end) => new(x, float.Lerp(ridge, eaves, t) + lift, float.Lerp(middle, end, t));
        }
    }
}
