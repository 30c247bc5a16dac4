using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// Everything wooden, bouncy and odd; a few of them live in the garden.
static class Toys
{
    static readonly Dictionary<string, Action<Geo, Good>> kinds = new()
    {
        ["bone"] = Bone, ["duck"] = Duck, ["yoyo"] = Yoyo, ["top"] = SpinTop, ["rings"] = StackingRings, ["bucket"] = Bucket, ["kite"] = Kite, ["robot"] = Robot, ["bricks"] = Bricks, ["sorter"] = Sorter,
        ["cube"] = Cube, ["rattle"] = Rattle, ["tile"] = Kaleidoscope, ["house"] = BirdHouse, ["gnome"] = Gnome, ["chess"] = Chess, ["domino"] = Dominoes,
    };

    public static void Enter() => Goods.Add("toy", (g, r) => kinds[r.Motif](g, r));

    static void Bone(Geo g, Good r)
    {
        g.Color(r.Main).Tube(V(-0.060f, 0.030f, 0), V(0.060f, 0.030f, 0), 0.017f, 8);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) foreach (int up in (ReadOnlySpan<int>)[-1, 1]) g.Color(up > 0 ? r.Main : "F3E2C0").Egg(side * 0.072f, 0.031f + up * 0.018f, 0, 0.022f,
            0.021f, 0.021f, 1);
        g.Color("rd").Put(V(0, 0.030f, 0), default, band => band.Rolled([0.0182f, -0.014f, 0.0182f, 0.014f], 8));
    }

    static void Duck(Geo g, Good r)
    {
        g.Color(r.Main).Globe(0.008f, 0.042f, 0, 0.060f, 0.042f, 0.046f);
        g.Egg(0.064f, 0.062f, 0, 0.016f, 0.020f, 0.018f, 1, -40);
        g.Globe(-0.028f, 0.104f, 0, 0.036f, 0.034f, 0.034f);
        g.Color("F2B441").Egg(0.016f, 0.046f, -0.040f, 0.030f, 0.018f, 0.012f, 1, -14);
        g.Color(r.Second).Egg(-0.066f, 0.098f, 0, 0.018f, 0.007f, 0.016f, 1);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            g.Color("in").Egg(-0.046f, 0.114f, side * 0.026f, 0.006f, 0.008f, 0.005f, 0);
            g.Color("wh").Fleck(V(-0.050f, 0.118f, side * 0.0305f), V(-0.4f, 0.2f, side), 0.004f, 0.004f);
        }
    }

    static void Yoyo(Geo g, Good r)
    {
        g.Put(V(0, 0.050f, 0), V(90, 0, 0), yoyo =>
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) yoyo.Color(r.Main).Lathe(V(0, side * 0.017f, 0), [0, -0.014f, 0.034f, -0.013f, 0.049f, -0.004f, 0.049f, 0.004f, 0.034f, 0.013f, 0,
                0.014f], 14);
            yoyo.Color(r.Second).Lathe(V(0, -0.0325f, 0), [0, 0, 0.030f, 0.0005f], 12);
            yoyo.Color("wh").Lathe(V(0, 0, 0), [0.026f, -0.004f, 0.026f, 0.004f], 8);
        });
        g.Color("rd").Put(V(0, 0.050f, -0.034f), default, star =>
        {
            for (int i = 0; i < 5; i++) star.Put(default, V(0, 0, i * 72), arm => arm.Poly(-Vector3.UnitZ, [V(-0.007f, 0, 0), V(0, 0.024f, 0), V(0.007f, 0, 0), V(0, -0.008f, 0)]));
        });
        g.Color("wh").Bent(4, (0, 0.098f, 0, 0.002f), (0.010f, 0.108f, 0, 0.002f), (0, 0.118f, 0, 0.002f));
    }

    static void SpinTop(Geo g, Good r)
    {
        g.Put(V(0, 0, 0), V(0, 0, -11), top =>
        {
            top.Color("sv").Lathe(default, [0, 0, 0.008f, 0.016f], 8);
            top.Color(r.Main).Lathe(default, [0.008f, 0.014f, 0.040f, 0.040f, 0.060f, 0.062f], 14);
            top.Color(r.Second).Lathe(default, [0.060f, 0.062f, 0.060f, 0.074f], 14);
            top.Color("te").Lathe(default, [0.060f, 0.074f, 0.040f, 0.090f], 14);
            top.Color("wh").Lathe(default, [0.040f, 0.090f, 0.012f, 0.102f], 14);
            top.Color("ta").Lathe(default, [0.008f, 0.100f, 0.007f, 0.128f, 0.013f, 0.134f, 0, 0.142f], 8);
        });
    }

    static void StackingRings(Geo g, Good r)
    {
        string[] paints = ["rd", "or", "ye", "gr", "bl"];
        g.Color("ta").Lathe(default, [0.062f, 0, 0.064f, 0.012f, 0, 0.014f], 12);
        for (int i = 0; i < 5; i++)
        {
            float radius = 0.064f - i * 0.009f, y = 0.014f + i * 0.031f;
            g.Color(paints[i]).Lathe(V(0, y, 0), [radius * 0.82f, 0, radius, 0.0155f, radius * 0.82f, 0.031f], 12);
        }
        g.Color("rd").Egg(0, 0.184f, 0, 0.019f, 0.018f, 0.019f, 1);
    }

    static void Bucket(Geo g, Good r)
    {
        g.Color(r.Main).Lathe(default, [0.050f, 0, 0.070f, 0.114f, 0.074f, 0.114f, 0.074f, 0.126f, 0.066f, 0.126f], 14);
        g.Color("F1D29A").Ball(V(0, 0.116f, 0), V(0.064f, 0.022f, 0.064f), 1, 0.15f);
        g.Color("wh").Put(V(0, 0.062f, -0.0625f), V(-10, 0, 0), star =>
        {
            for (int i = 0; i < 5; i++) star.Put(default, V(0, 0, i * 72), arm => arm.Poly(-Vector3.UnitZ, [V(-0.008f, 0, -0.001f), V(0, 0.026f, -0.001f), V(0.008f, 0, -0.001f), V(0, -0.008f,
                -0.001f)]));
        });
        g.Color(r.Second);
        g.Path(0.004f, 4, V(-0.072f, 0.120f, 0), V(-0.056f, 0.154f, 0.022f), V(0, 0.168f, 0.030f), V(0.056f, 0.154f, 0.022f), V(0.072f, 0.120f, 0));
        g.Color("rd").Put(V(0.026f, 0.122f, -0.010f), V(-12, 0, -24), spade =>
        {
            spade.Tube(V(0, 0, 0), V(0, 0.040f, 0), 0.006f, 5);
            spade.Box(0, 0.044f, 0, 0.030f, 0.009f, 0.009f, 0.002f);
        });
    }

    static void Kite(Geo g, Good r)
    {
        Vector3 top = V(0, 0.230f, 0.004f), left = V(-0.080f, 0.150f, 0.004f), right = V(0.080f, 0.150f, 0.004f), foot = V(0, 0.040f, 0.004f), middle = V(0, 0.150f, -0.008f);
        foreach (var (a, b, paint) in new[] { (top, left, r.Main), (top, right, r.Second), (foot, left, r.Second), (foot, right, r.Main) })
        {
            g.Color(paint).Poly(-Vector3.UnitZ, [a, b, middle]);
            g.Poly(Vector3.UnitZ, [a + V(0, 0, 0.001f), b + V(0, 0, 0.001f), middle + V(0, 0, 0.001f)]);
        }
        g.Color("in");
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Spot(side * 0.020f, 0.168f, -0.0105f, 0.006f, 0.008f, 7);
        g.Path(0.0025f, 3, V(-0.018f, 0.132f, -0.009f), V(0, 0.126f, -0.010f), V(0.018f, 0.132f, -0.009f));
        g.Color("te").Path(0.0055f, 3, foot, V(-0.024f, 0.022f, -0.004f), V(0.026f, 0.011f, -0.006f), V(0.078f, 0.026f, -0.008f));
        g.Color("pk");
        foreach (var (x, y) in new[] { (0.001f, 0.017f), (0.078f, 0.026f) })
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Poly(-Vector3.UnitZ, [V(x, y, -0.015f), V(x + side * 0.021f, y + 0.015f, -0.015f), V(x + side * 0.021f, y - 0.015f, -0.015f)]);
    }

    static void Robot(Geo g, Good r)
    {
        g.Color(r.Main).Box(0, 0.084f, 0, 0.082f, 0.072f, 0.058f, 0.008f);
        g.Color("7CC4EE").Box(0, 0.160f, 0, 0.068f, 0.050f, 0.052f, 0.010f);
        g.Color("in").Box(0, 0.164f, -0.0255f, 0.050f, 0.020f, 0.004f, 0.001f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            g.Color("ye").Spot(side * 0.013f, 0.164f, -0.0282f, 0.007f, 0.007f, 8);
            g.Color(r.Second).Box(side * 0.022f, 0.024f, 0, 0.026f, 0.048f, 0.040f, 0.004f);
            g.Color(r.Second).Box(side * 0.054f, 0.092f, -0.004f, 0.020f, 0.056f, 0.024f, 0.005f);
            g.Color("sl").Egg(side * 0.054f, 0.058f, -0.008f, 0.011f, 0.011f, 0.011f, 0);
        }
        g.Color("ye").Spot(-0.018f, 0.096f, -0.0296f, 0.009f, 0.009f, 8);
        g.Color("gr").Spot(0.006f, 0.096f, -0.0296f, 0.007f, 0.007f, 8);
        g.Color("rd").Box(0, 0.070f, -0.0292f, 0.052f, 0.010f, 0.002f);
        g.Color("sl").Tube(V(0, 0.184f, 0), V(0, 0.202f, 0), 0.003f, 4);
        g.Color(r.Second).Egg(0, 0.206f, 0, 0.009f, 0.009f, 0.009f, 0);
    }

    static void Bricks(Geo g, Good r)
    {
        Brick(g, V(-0.042f, 0, 0.006f), "rd", 2);
        Brick(g, V(0.042f, 0, 0.006f), "bl", 2);
        Brick(g, V(-0.006f, 0.054f, 0.006f), "ye", 2);
        Brick(g, V(0.022f, 0.108f, 0.006f), "gr", 1);

        static void Brick(Geo g, Vector3 at, string paint, int studs)
        {
            g.Color(paint).Box(at + V(0, 0.022f, 0), V(0.041f * studs, 0.044f, 0.082f), 0.003f);
            for (int i = 0; i < studs; i++) for (int k = 0; k < 2; k++) g.Lathe(at + V((i - (studs - 1) / 2f) * 0.040f, 0.044f, (k - 0.5f) * 0.040f), [0.012f, 0, 0.012f,
                0.009f, 0, 0.009f], 6);
        }
    }

    static void Sorter(Geo g, Good r)
    {
        g.Color(r.Main).Box(0, 0.066f, 0, 0.150f, 0.132f, 0.150f, 0.010f);
        g.Color("wh").Box(0, 0.134f, 0, 0.156f, 0.010f, 0.156f, 0.004f);
        g.Color(r.Second).Spot(-0.036f, 0.090f, -0.0756f, 0.022f, 0.022f, 12);
        g.Color("rd").Poly(-Vector3.UnitZ, [V(0.012f, 0.070f, -0.0756f), V(0.060f, 0.070f, -0.0756f), V(0.036f, 0.112f, -0.0756f)]);
        g.Color("gr").Poly(-Vector3.UnitZ, [V(-0.054f, 0.018f, -0.0756f), V(-0.018f, 0.018f, -0.0756f), V(-0.018f, 0.054f, -0.0756f), V(-0.054f, 0.054f, -0.0756f)]);
        for (int i = 0; i < 5; i++) g.Color("or").Put(V(0.036f, 0.036f, -0.0756f), V(0, 0, i * 72), arm => arm.Poly(-Vector3.UnitZ, [V(-0.008f, 0, 0), V(0, 0.024f, 0), V(0.008f, 0, 0), V(0,
            -0.008f, 0)]));
        g.Color("rd").Box(-0.030f, 0.150f, 0.010f, 0.032f, 0.024f, 0.032f, 0.004f);
        g.Color(r.Second).Egg(0.034f, 0.154f, -0.010f, 0.017f, 0.016f, 0.017f, 1);
    }

    static void Cube(Geo g, Good r)
    {
        string[] paints = ["rd", "ye", "bl", "gr", "wh", "or"];
        g.Put(V(0, 0.050f, 0), V(0, 24, 0), cube =>
        {
            cube.Color("in").Box(0, 0, 0, 0.098f, 0.098f, 0.098f, 0.006f);
            int chance = 7;
            for (int face = 0; face < 3; face++) for (int i = 0; i < 9; i++)
            {
                chance = chance * 31 % 211;
                float a = (i % 3 - 1) * 0.031f, b = (i / 3 - 1) * 0.031f, half = 0.0135f, reach = 0.0497f;
                cube.Color(paints[chance % 6]);
                if (face == 0) cube.Poly(-Vector3.UnitZ, [V(a - half, b - half, -reach), V(a + half, b - half, -reach), V(a + half, b + half, -reach), V(a - half, b + half, -reach)]);
                else if (face == 1) cube.Poly(Vector3.UnitY, [V(a - half, reach, b - half), V(a + half, reach, b - half), V(a + half, reach, b + half), V(a - half, reach, b + half)]);
                else foreach (int side in (ReadOnlySpan<int>)[-1, 1]) cube.Poly(V(side, 0, 0), [V(side * reach, a - half, b - half), V(side * reach, a + half, b - half), V(side * reach,
                    a + half, b + half), V(side * reach, a - half, b + half)]);
            }
        });
    }

    static void Rattle(Geo g, Good r)
    {
        g.Color("ta").Tube(V(0, 0.024f, 0), V(0, 0.100f, 0), 0.009f, 8);
        g.Color(r.Second).Put(V(0, 0.020f, 0), V(90, 0, 0), ring => ring.Torus(default, 0.016f, 0.006f, 10, 5));
        g.Color(r.Main).Globe(0, 0.134f, 0, 0.043f, 0.040f, 0.043f);
        g.Color(r.Second).Lathe(V(0, 0.134f, 0), [0.0435f, -0.008f, 0.0435f, 0.008f], 12);
        g.Color("wh");
        for (int i = -2; i <= 2; i++)
        {
            var (sin, cos) = SinCos(-PI / 2 + i * 0.6f);
            g.Fleck(V(cos * 0.0442f, 0.134f, sin * 0.0442f), V(cos, 0, sin), 0.009f, 0.009f);
        }
        g.Eyes(0.014f, 0.152f, -0.0385f, 0.0045f);
    }

    static void Kaleidoscope(Geo g, Good r)
    {
        g.Color(r.Second).Lathe(default, [0.036f, 0, 0.040f, 0.004f, 0.040f, 0.026f], 12);
        g.Color(r.Main).Lathe(default, [0.035f, 0.026f, 0.035f, 0.150f], 12);
        g.Color(r.Second).Lathe(default, [0.039f, 0.150f, 0.039f, 0.170f, 0.026f, 0.180f, 0.024f, 0.176f], 12);
        g.Color("in").Top(0, 0.177f, 0, 0.025f, 0.025f, 10);
        string[] paints = ["ye", "pk", "sk", "mi", "or"];
        for (int row = 0; row < 3; row++) for (int i = -2; i <= 2; i++)
        {
            var (sin, cos) = SinCos(-PI / 2 + (i + row % 2 * 0.5f) * 0.56f);
            g.Color(paints[(i + 2 + row * 2) % 5]).Fleck(V(cos * 0.0358f, 0.054f + row * 0.034f, sin * 0.0358f), V(cos, 0, sin), 0.018f, 0.030f);
        }
    }

    static void BirdHouse(Geo g, Good r)
    {
        g.Color(r.Second).Prism(-0.056f, 0.056f, -0.066f, 0.010f, 0.066f, 0.010f, 0.066f, 0.132f, 0, 0.200f, -0.066f, 0.132f);
        g.Color("br").Box(0, 0.006f, 0, 0.156f, 0.012f, 0.140f, 0.003f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Color(r.Main).Box(V(side * 0.043f, 0.172f, 0), V(0.130f, 0.012f, 0.146f), 0.003f, Maths.Euler(0, 0, side * -45.8f));
        g.Color("in").Spot(0, 0.104f, -0.0568f, 0.022f, 0.022f, 12);
        g.Color("br").Tube(V(0, 0.064f, -0.054f), V(0, 0.062f, -0.080f), 0.005f, 5);
        g.Color("sk").Egg(0, 0.104f, -0.056f, 0.016f, 0.016f, 0.012f, 1);
        g.Color("or").Fleck(V(0, 0.100f, -0.0705f), -Vector3.UnitZ, 0.008f, 0.007f);
        g.Color("in").Fleck(V(-0.007f, 0.108f, -0.0670f), -Vector3.UnitZ, 0.004f, 0.004f);
        g.Fleck(V(0.007f, 0.108f, -0.0670f), -Vector3.UnitZ, 0.004f, 0.004f);
        g.Color("wh").Spot(0, 0.160f, -0.0572f, 0.008f, 0.008f, 6);
    }

    static void Gnome(Geo g, Good r)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            g.Color("ch").Patch(side * 0.024f, 0.015f, -0.006f, 0.022f, 0.015f, 0.038f);
            g.Color(r.Second).Egg(side * 0.056f, 0.076f, -0.010f, 0.015f, 0.034f, 0.018f, 1, side * 20);
            g.Color("FFD9B8").Egg(side * 0.060f, 0.046f, -0.020f, 0.012f, 0.012f, 0.012f, 0);
        }
        g.Color(r.Second).Lathe(default, [0.042f, 0.018f, 0.056f, 0.040f, 0.044f, 0.106f], 12);
        g.Color("br").Lathe(default, [0.0570f, 0.044f, 0.0555f, 0.056f], 12);
        g.Color("FFD9B8").Egg(0, 0.132f, 0, 0.040f, 0.034f, 0.038f, 1);
        g.Color("wh").Put(V(0, 0.116f, -0.026f), V(168, 0, 0), beard => beard.Lathe(default, [0.038f, 0, 0.034f, 0.020f, 0, 0.066f], 10, 1, 0.6f));
        g.Color("F0A58A").Egg(0, 0.134f, -0.042f, 0.011f, 0.010f, 0.010f, 1);
        g.Eyes(0.018f, 0.146f, -0.0385f, 0.0045f);
        g.Color(r.Main).Lathe(V(0, 0.148f, 0), [0.044f, 0, 0.040f, 0.014f, 0.022f, 0.060f, 0, 0.112f], 10);
    }

    /// A pawn and the king on their board, as large as it allows.
    static void Chess(Geo g, Good r)
    {
        g.Color(r.Main).Box(0, 0.011f, 0, 0.190f, 0.022f, 0.108f, 0.003f);
        for (int i = 0; i < 8; i++)
        {
            float x = (i % 4 - 2) * 0.044f, z = (i / 4 - 1) * 0.046f;
            g.Color((i + i / 4) % 2 == 0 ? "FBEFD9" : "7A4526").Poly(Vector3.UnitY, [V(x, 0.0225f, z), V(x, 0.0225f, z + 0.046f), V(x + 0.044f, 0.0225f, z + 0.046f), V(x + 0.044f, 0.0225f, z)]);
        }
        foreach (var (x, paint, tall) in new[] { (-0.046f, "FFFDF7", 1f), (0.046f, "3A3038", 1.25f) })
            g.Put(V(x, 0.022f, 0), default, piece =>
            {
                piece.Color(paint).Lathe(default, [0.026f, 0, 0.026f, 0.010f, 0.012f, 0.022f, 0.010f, 0.052f * tall, 0.019f, 0.058f * tall, 0.008f, 0.062f * tall], 9);
                piece.Egg(0, 0.076f * tall, 0, 0.019f, 0.019f, 0.019f, 1);
                if (tall > 1) foreach (bool across in (ReadOnlySpan<bool>)[false, true]) piece.Box(0, 0.122f, 0, across ? 0.024f : 0.008f, across ? 0.008f : 0.026f, 0.008f);
            }, 1.36f);
    }

    /// Two tiles on their ends, the second about to be knocked over. Few large pips, to be counted from afar.
    static void Dominoes(Geo g, Good r)
    {
        foreach (var (x, lean, paint, above, below) in new[] { (-0.046f, 0f, "E8604F", 1, 2), (0.050f, -9f, "3F8F9C", 2, 1) })
            g.Put(V(x, 0, 0), V(0, 0, lean), tile =>
            {
                tile.Color(paint).Box(0, 0.080f, 0, 0.080f, 0.160f, 0.026f, 0.006f);
                tile.Color(r.Main).Box(0, 0.080f, -0.013f, 0.066f, 0.008f, 0.002f);
                Pips(tile, above, 0.120f);
                Pips(tile, below, 0.040f);
            });

        static void Pips(Geo tile, int count, float y)
        {
            const float radius = 0.0145f;
            if (count == 1) tile.Spot(0, y, -0.0136f, radius, radius, 8);
            else foreach (int side in (ReadOnlySpan<int>)[-1, 1]) tile.Spot(side * 0.018f, y + side * 0.017f, -0.0136f, radius, radius, 8);
        }
    }
}
