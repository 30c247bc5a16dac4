using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// Metal with a handle: pots, pans, kettles, the copper for coffee, a watering can.
static class Pots
{
    static readonly Dictionary<string, Action<Geo, Good>> kinds = new() { ["pan"] = Pan, ["can"] = WateringCan, ["cezve"] = Cezve, ["pot"] = CookPot, ["holes"] = Colander, ["kettle"] = Kettle };

    public static void Enter() => Goods.Add("pot", (g, r) => kinds[r.Motif](g, r));

    static void Pan(Geo g, Good r)
    {
        g.Color(r.Main).Lathe(V(-0.060f, 0, 0), [0.080f, 0, 0.104f, 0.040f], 14);
        g.Color("8B92A0").Lathe(V(-0.060f, 0, 0), [0.104f, 0.040f, 0.099f, 0.040f, 0.078f, 0.010f], 14);
        g.Color("4A4F5C").Top(-0.060f, 0.012f, 0, 0.080f, 0.080f);
        g.Color("FFFDF7").Top(-0.070f, 0.014f, -0.010f, 0.040f, 0.034f, 9);
        g.Color("am").Ball(V(-0.066f, 0.016f, -0.010f), V(0.016f, 0.008f, 0.016f), 1);
        g.Color("sv").Tube(V(0.040f, 0.034f, 0), V(0.070f, 0.046f, 0), 0.008f, 5);
        g.Color(r.Second).Bent(6, (0.066f, 0.045f, 0, 0.011f), (0.120f, 0.058f, 0, 0.013f), (0.166f, 0.064f, 0, 0.010f));
    }

    static void WateringCan(Geo g, Good r)
    {
        g.Color(r.Main).Lathe(V(0.02f, 0, 0), [0.058f, 0, 0.062f, 0.010f, 0.054f, 0.120f, 0.040f, 0.130f], 12);
        g.Color("4C9A5E").Top(0.02f, 0.128f, 0, 0.042f, 0.042f);
        g.Color(r.Main).Tube(V(-0.028f, 0.030f, 0), V(-0.098f, 0.146f, 0), 0.012f, 6, 0.008f);
        g.Color(r.Second).Tube(V(-0.095f, 0.140f, 0), V(-0.110f, 0.166f, 0), 0.010f, 8, 0.026f);
        g.Lathe(V(0.02f, 0, 0), [0.0605f, 0.070f, 0.0595f, 0.084f], 12);
        g.Path(0.007f, 5, V(-0.016f, 0.124f, 0), V(-0.010f, 0.188f, 0), V(0.050f, 0.198f, 0), V(0.100f, 0.150f, 0), V(0.078f, 0.060f, 0));
        g.Color("wh");
        for (int i = 0; i < 5; i++) g.Put(V(0.02f, 0.044f, -0.0625f), V(0, 0, i * 72), petal => petal.Fleck(V(0, 0.009f, 0), -Vector3.UnitZ, 0.010f, 0.016f));
    }

    static void Cezve(Geo g, Good r)
    {
        g.Color(r.Main).Lathe(V(-0.030f, 0, 0), [0.044f, 0, 0.050f, 0.014f, 0.036f, 0.064f, 0.046f, 0.090f, 0.041f, 0.090f, 0.033f, 0.066f], 12);
        g.Color("5B3A2E").Top(-0.030f, 0.076f, 0, 0.038f, 0.038f);
        g.Color("C58F5F").Top(-0.034f, 0.0765f, -0.004f, 0.024f, 0.020f, 7);
        g.Color("F0A878").Fleck(V(-0.050f, 0.030f, -0.042f), V(-0.4f, 0.2f, -0.9f), 0.007f, 0.032f);
        g.Color("gd").Tube(V(0.012f, 0.080f, 0), V(0.030f, 0.088f, 0), 0.007f, 5);
        g.Color(r.Second).Bent(6, (0.028f, 0.087f, 0, 0.008f), (0.070f, 0.102f, 0, 0.010f), (0.100f, 0.112f, 0, 0.007f));
    }

    static void CookPot(Geo g, Good r)
    {
        g.Color(r.Main).Lathe(default, [0.092f, 0, 0.100f, 0.010f, 0.102f, 0.118f], 14);
        g.Color("wh").Lathe(default, [0.1035f, 0.030f, 0.1035f, 0.044f], 14);
        g.Color("sv").Lathe(V(0, 0.116f, 0), [0.104f, 0, 0.104f, 0.008f, 0.080f, 0.026f, 0, 0.038f], 14);
        g.Color(r.Second).Lathe(V(0, 0.152f, 0), [0.010f, 0, 0.018f, 0.012f, 0.012f, 0.024f, 0, 0.026f], 8);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Path(0.008f, 5, V(side * 0.098f, 0.090f, -0.026f), V(side * 0.134f, 0.094f, -0.020f), V(side * 0.134f, 0.094f,
            0.020f), V(side * 0.098f, 0.090f, 0.026f));
    }

    static void Colander(Geo g, Good r)
    {
        g.Color("sv").Lathe(default, [0.052f, 0, 0.046f, 0.016f], 12);
        g.Color(r.Main).Lathe(default, [0.046f, 0.014f, 0.086f, 0.050f, 0.106f, 0.126f, 0.112f, 0.130f, 0.102f, 0.130f, 0.080f, 0.054f, 0, 0.024f], 14);
        g.Color("3E8F77");
        for (int row = 0; row < 2; row++) for (int i = -3; i <= 3; i++)
        {
            var (sin, cos) = SinCos(-PI / 2 + (i + row * 0.5f) * 0.32f);
            float reach = row == 0 ? 0.0965f : 0.0895f;
            g.Fleck(V(cos * reach, row == 0 ? 0.088f : 0.062f, sin * reach) + V(cos, -0.3f, sin) * 0.0012f, V(cos, -0.3f, sin), 0.011f, 0.013f);
        }
        g.Color(r.Second == "wh" ? "or" : r.Second);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Path(0.007f, 5, V(side * 0.104f, 0.122f, -0.022f), V(side * 0.126f, 0.124f, 0), V(side * 0.104f, 0.122f, 0.022f));
    }

    static void Kettle(Geo g, Good r)
    {
        g.Color(r.Main).Lathe(default, [0.074f, 0, 0.084f, 0.016f, 0.078f, 0.072f, 0.046f, 0.112f], 14);
        g.Color("wh");
        for (int i = -3; i <= 3; i++)
        {
            var (sin, cos) = SinCos(-PI / 2 + i * 0.42f);
            g.Fleck(V(cos * 0.0825f, 0.046f + i * i % 2 * 0.014f, sin * 0.0825f), V(cos, 0.1f, sin), 0.013f, 0.013f);
        }
        g.Color(r.Main).Lathe(V(0, 0.110f, 0), [0.048f, 0, 0.040f, 0.010f, 0, 0.018f], 12);
        g.Color(r.Second).Ball(V(0, 0.136f, 0), V(0.011f, 0.011f, 0.011f), 1);
        g.Color(r.Main).Bent(6, (-0.066f, 0.050f, 0, 0.018f), (-0.098f, 0.084f, 0, 0.011f), (-0.108f, 0.108f, 0, 0.009f));
        g.Color(r.Second);
        g.Path(0.008f, 6, V(-0.056f, 0.098f, 0), V(-0.060f, 0.166f, 0), V(-0.030f, 0.200f, 0), V(0.030f, 0.200f, 0), V(0.060f, 0.166f, 0), V(0.056f, 0.098f, 0));
    }
}
