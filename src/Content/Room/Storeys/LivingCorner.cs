/*
 * Furnishes the left end of the home storey as a living room with rug, sofa, lamp, tea table,
 * curtains, plants and a cat. What stands still goes into the shared layers. The clock and the
 * steam move, so they become nodes under the storey, each driven by a StoreyLife callback that
 * gets the time. The table's position leads to the pot's and that to the steam's, so moving the
 * table takes the tea things along. Teapot is also used by HomeCorner.
 */
namespace Pennyway.Content;

/// <summary>The home storey's left end: somebody's living room at the window, with tea just poured.</summary>
static class LivingCorner
{
    const float SofaX = -1.42f;
    const float SofaZ = -0.3f;
    /// <summary>
    /// The pot is derived from the table, and static fields are set in the order they are written,
    /// so table has to come first. The 0.4 is the height of the table top.
    /// </summary>
    static readonly Vector3 table = new(-0.76f, 0, -0.92f), pot = table + V(0.03f, 0.4f, 0.02f);
    static readonly Vector3 clock = new(-0.36f, 2.02f, -0.03f);

    public static void Build(Layers to, Node storey, ShopCatalog catalog)
    {
        Rug(to);
        Sofa(to);
        Lamp(to, new(-0.4f, 0, -0.24f));
        Table(to);
        Curtains(to.Solid);
        foreach (var (x, bloom) in ((float, string?)[])[(-2.93f, "F7A3B5"), (-0.97f, "FFD65C")])
            Props.Pot(to.Solid, new(x, StoreyModel.Bay.Low, -0.045f), 0.78f, bloom);
        // its head away from the table, which would hide it
        Props.SleepingCat(to.Solid, new(-1.04f, 0.375f, SofaZ - 0.1f), 14, coat: "B3B0C2", stripes: "8C889F");
        Clock(storey, catalog);
        Steam(storey);
    }

    static void Rug(Layers to)
    {
        Vector3 at = new(-1.3f, 0, -1.12f);
        to.OnFloor(at.X, at.Z, 2.2f, 1.3f, 0.6f, LayerDepth.RugShade);
        BraidedRug.Lay(to.Solid, at, new(0.98f, 0.55f),
            [(1, "FFF3DC"), (0.92f, "5F86C4"), (0.83f, "FFF3DC"), (0.64f, "F0A08C"), (0.55f, "FFF3DC"), (0.31f, "8FB8E8")]);
    }

    // Deep and round, with a knitted throw over one arm.
    static void Sofa(Layers to)
    {
        const float width = 1.3f, seat = 0.31f;
        to.OnFloor(SofaX, SofaZ, width * 1.25f, 0.85f, 0.8f, LayerDepth.OnRug);
        var g = to.Solid;
        string cloth = "5FA8A2", light = "74BBB3";
        g.Color("8C5A3C");
        foreach (var (side, back) in Corners)
        {
            float z = SofaZ + 0.17f * back;
            // The legs lean inwards by 0.016 on their way up; z is the same at both ends.
            g.Tube(new(SofaX + 0.54f * side, 0, z), new(SofaX + 0.524f * side, 0.09f, z), 0.02f, 6, 0.028f);
        }
        g.Smoothed = true;
        g.Color(cloth).Box(SofaX, 0.155f, SofaZ, width - 0.06f, 0.15f, 0.46f, 0.05f);
        g.Box(new(SofaX, 0.47f, SofaZ + 0.185f), new(width - 0.1f, 0.5f, 0.14f), 0.065f, Maths.Euler(7, 0, 0));
        foreach (float side in Sides)
        {
            g.Color(cloth).Box(SofaX + side * (width / 2 - 0.06f), 0.28f, SofaZ - 0.01f, 0.15f, 0.33f, 0.5f, 0.07f);
            // Two seat cushions, 0.505 wide and 0.257 off the middle, leave a seam of 0.009
            // between them.
            g.Color(light).Box(SofaX + side * 0.257f, seat - 0.045f, SofaZ - 0.06f, 0.505f, 0.12f, 0.42f, 0.05f);
            g.Box(new(SofaX + side * 0.255f, 0.5f, SofaZ + 0.09f), new(0.49f, 0.34f, 0.12f), 0.055f, Maths.Euler(9, 0, 0));
        }
        foreach (var (x, y, size, paint, lean) in ((float, float, float, string, float)[])
        [
            (-0.4f, 0.43f, 0.25f, "FFD65C", 12), (-0.19f, 0.41f, 0.2f, "F7A3B5", -10),
        ])
            g.Color(paint).Box(new(SofaX + x, y, SofaZ - 0.03f), new(size, size, 0.09f), 0.042f, Maths.Euler(14, 0, lean));
        // the throw: wool in stripes, over the arm and down its side, with fringes
        const float stripe = 0.062f, arm = SofaX - width / 2, from = SofaZ - 0.2f;
        // Two pieces in five stripes: one flat on the arm, whose top is at 0.28 + 0.165 = 0.445,
        // and one down its outer side. Stripes are 0.064 deep but only 0.062 apart, so they
        // overlap a little and show no gap.
        foreach (var (x, y, broad, high) in ((float, float, float, float)[])
            [(0.06f, 0.452f, 0.17f, 0.014f), (-0.02f, 0.34f, 0.016f, 0.22f)])
            for (int i = 0; i < 5; i++)
                g.Color(i % 2 == 0 ? "FFF3DC" : "F0A08C").Box(arm + x, y, from + stripe * i, broad, high, 0.064f, 0.006f);
        g.Smoothed = false;
        g.Color("FFF3DC");
        // Half a stripe apart, so two fringes per stripe. They start at 0.235, just inside the
        // hanging piece that ends at 0.23.
        for (int i = 0; i < 10; i++)
        {
            float z = from - 0.022f + stripe / 2 * i;
            g.Tube(new(arm - 0.02f, 0.235f, z), new(arm - 0.022f, 0.2f, z), 0.005f, 3);
        }
    }

    static void Lamp(Layers to, Vector3 at)
    {
        to.OnFloor(at.X, at.Z, 0.42f, 0.36f, 0.6f);
        var g = to.Solid;
        g.Color("8C5A3C").Lathe(at, [0.13f, 0, 0.13f, 0.02f, 0.03f, 0.04f, 0.014f, 0.09f, 0.014f, 1.2f], 14);
        g.Shining("FFE9BE", 0.85f, shade => shade.Lathe(at + V(0, 1.16f, 0), [0.2f, 0, 0.13f, 0.26f, 0, 0.262f], 18));
        // A trim around the shade's lower rim, 0.003 wider than the shade so that it isn't
        // swallowed by it.
        g.Color("F0A08C").Lathe(at + V(0, 1.155f, 0), [0.203f, 0, 0.198f, 0.03f], 18);
        to.Glow(at + V(0, 1.25f, 0.2f), new(0.72f, 0, 0), new(0, 0.72f, 0), Ahead, "FFBE68", 0.3f);
        // The second light lies flat on the floor and faces up, at the layer height kept for floor
        // light; the first stands upright around the shade.
        to.Glow(new(at.X - 0.2f, LayerDepth.FloorLight, at.Z - 0.5f), new(0.9f, 0, 0), new(0, 0, 0.6f), Up, "FFD794", 0.26f);
    }

    static void Table(Layers to)
    {
        to.OnFloor(table.X, table.Z, 0.6f, 0.52f, 0.65f, LayerDepth.OnRug);
        var g = to.Solid;
        g.Color("9E6B45").Lathe(table, [0.13f, 0, 0.12f, 0.02f, 0.03f, 0.05f, 0.026f, 0.35f, 0.08f, 0.37f], 14);
        g.Color("D9A066").Lathe(table, [0.23f, 0.37f, 0.245f, 0.38f, 0.245f, 0.395f, 0.23f, 0.4f, 0, 0.4f], 22);
        Teapot(g, pot);
        Props.TeaGlass(g, table + V(-0.12f, 0.4f, -0.08f));
        g.Color("DD9146").Lathe(table + V(0.05f, 0.4f, -0.14f), [0.055f, 0, 0.06f, 0.012f, 0, 0.01f], 14);
        foreach (var x in (float[])[0.03f, 0.07f])
            g.Color("F6DDB8").Ball(table + V(x, 0.42f, -0.14f), new(0.02f, 0.012f, 0.02f), 1);
    }

    public static void Teapot(Geo g, Vector3 at, float size = 1)
    {
        // Sets origin and scale for the whole method, so the numbers below are those of a pot of
        // size 1. The local pot hides the field of the same name, which belongs to the living room
        // only.
        using var pot = g.Placed(at, scale: size);
        g.Color("5F86C4").Lathe([0.05f, 0, 0.078f, 0.03f, 0.08f, 0.06f, 0.055f, 0.1f, 0.03f, 0.108f], 16);
        g.Color("FFF3DC").Lathe(new(0, 0.038f, 0), [0.0805f, 0, 0.0815f, 0.016f], 16);
        g.Color("5F86C4").Path(0.011f, 6, new(0.07f, 0.045f, 0), new(0.105f, 0.065f, 0), new(0.12f, 0.1f, 0));
        g.Path(0.009f, 6, new(-0.07f, 0.08f, 0), new(-0.115f, 0.075f, 0), new(-0.11f, 0.035f, 0), new(-0.075f, 0.028f, 0));
        g.Color("FFD65C").Ball(new(0, 0.118f, 0), new(0.015f), 1);
    }

    static void Curtains(Geo g)
    {
        const float high = 2.62f, low = 1, z = -0.13f;
        // The rod goes 0.2 beyond the window on both sides. As each curtain is 0.34 wide, only
        // 0.14 of it hangs in front of the glass.
        var (from, to) = (StoreyModel.Bay.From - 0.2f, StoreyModel.Bay.To + 0.2f);
        g.Color("8C5A3C").Tube(new(from - 0.05f, high, z), new(to + 0.05f, high, z), 0.016f, 8);
        foreach (var end in (float[])[from - 0.07f, to + 0.07f]) g.Ball(new(end, high, z), new(0.032f), 1);
        foreach (var (a, b) in ((float, float)[])[(from, from + 0.34f), (to - 0.34f, to)])
        {
            g.Color("F9C9BF").Drape(a, b, low, high, z, 5, 0.045f, g.Skin!);
            g.Color("FFD65C").Box((a + b) / 2, 1.45f, z - 0.03f, 0.3f, 0.04f, 0.08f, 0.014f);
        }
    }

    // A cat whose tail and eyes keep the time.
    static void Clock(Node storey, ShopCatalog catalog)
    {
        // Body, eyes and tail are baked from three separate Geos, because a part can only move by
        // itself if it is a mesh of its own. Eyes and tail are children of the body and follow it.
        var g = new Geo { Skin = new(catalog.Toon) };
        const string fur = "4E3F57";
        g.Color(fur).Ball(default, new(0.13f, 0.15f, 0.04f), 3);
        g.Ball(new(0, 0.19f, 0), new(0.105f, 0.09f, 0.042f), 3);
        foreach (float side in Sides)
        {
            g.Color(fur).Prism(-0.012f, 0.012f, side * 0.098f, 0.21f, side * 0.085f, 0.325f, side * 0.02f, 0.26f);
            g.Color("FFFDF7").Ball(new(side * 0.042f, 0.2f, -0.036f), new(0.03f, 0.032f, 0.014f), 2);
        }
        g.Color("F7A3B5").Ball(new(0, 0.158f, -0.043f), new(0.014f, 0.01f, 0.008f), 1);
        g.Color("F0806C").Box(0, 0.112f, -0.02f, 0.12f, 0.026f, 0.05f, 0.01f);
        g.Color("FFFDF7").Ball(new(0, -0.01f, -0.03f), new(0.088f, 0.088f, 0.014f), 3);
        // The hands belong to the body's mesh and stand still; only tail and eyes move.
        g.Color(fur).Box(new(0.015f, 0.01f, -0.046f), new(0.01f, 0.055f, 0.004f), 0, Maths.Euler(0, 0, -38));
        g.Box(new(-0.014f, -0.012f, -0.046f), new(0.01f, 0.042f, 0.004f), 0, Maths.Euler(0, 0, 70));
        var body = new Node("CatClock", storey);
        g.Bake("Body", body);

        var black = new Geo { Skin = new(catalog.Toon) };
        foreach (float side in Sides) black.Color("2E2433").Ball(new(side * 0.042f, 0.2f, -0.05f), new(0.013f, 0.017f, 0.006f), 1);
        var eyes = black.Bake("Eyes", body);
        var swings = new Geo { Skin = new(catalog.Toon) };
        // Drawn downwards from the origin, so that the rotation swings it around its root. The
        // root is then set at -0.12, inside the body, which reaches down to -0.15.
        swings.Color(fur).Path(0.017f, 7, new(0, 0, 0), new(0, -0.13f, 0), new(0.02f, -0.21f, 0), new(0.055f, -0.235f, 0));
        swings.Color("F0806C").Ball(new(0.06f, -0.236f, 0), new(0.021f), 1);
        var tail = swings.Bake("Tail", body);
        body.LocalPosition = clock;
        tail.LocalPosition = new(0, -0.12f, 0.005f);
        body.Add(new StoreyLife(time =>
        {
            // One full swing takes 2 units of time: at 0.5 the tail is at 22 degrees and the eyes
            // at -0.01, at 1.5 both are reversed. With a radius of 0.013 and a shift of 0.01 the
            // pupils stay within the whites, which are 0.03 wide from the middle.
            var swing = Sin(PI * time);
            tail.LocalRotation = Maths.Euler(0, 0, 22 * swing);
            eyes.LocalPosition = new(-0.01f * swing, 0, 0);
        }));
    }

    // Curls that rise from the spout one after the other.
    static void Steam(Node storey)
    {
        const float everySeconds = 1.6f;
        // Just past and above the tip of the spout, which ends at 0.12, 0.1 in the pot's own
        // frame. This fits a pot of size 1.
        var steam = new Node("Steam", storey) { LocalPosition = pot + V(0.125f, 0.12f, 0) };
        // Lives on in the callback as its only memory; the first curl comes at 1.6, not at once.
        var next = everySeconds;
        steam.Add(new StoreyLife(time =>
        {
            if (time < next) return;
            // Counted from now and not from the planned moment, so a long pause is followed by one
            // curl and not by a burst: after one at 1.62 the next is due at 3.22.
            next = time + everySeconds;
            // The position is read anew for each curl, so the steam stays with the pot if the
            // storey is moved.
            WorldFx.Steam(steam.Position, 0.75f);
        }));
    }
}
