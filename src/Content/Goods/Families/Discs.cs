using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// Round and framed things with a face: clocks, mirrors, pictures, a frisbee.
static class Discs
{
    static readonly Dictionary<string, Action<Geo, Good>> kinds = new() { ["star"] = Frisbee, ["clock"] = Clock, ["frame"] = PhotoFrame, ["mirror"] = Mirror };

    public static void Enter() => Goods.Add("disc", (g, r) => kinds[r.Motif](g, r));

    static void Frisbee(Geo g, Good r)
    {
        g.Put(default, V(-66, 0, 0), disc => Saucer(disc, r));
    }

    static void Saucer(Geo g, Good r)
    {
        g.Color(r.Main).Lathe(default, [0.092f, 0, 0.098f, 0.010f, 0.092f, 0.026f, 0.074f, 0.030f], 16);
        g.Color(r.Second).Lathe(default, [0.074f, 0.030f, 0.054f, 0.033f], 16);
        g.Color("FFF6E4").Top(0, 0.033f, 0, 0.054f, 0.054f, 14);
        g.Color(r.Second);
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = SinCos(i * 2 * PI / 5 + PI / 2);
            g.Poly(Vector3.UnitY, [V(-cos * 0.012f, 0.0338f, sin * 0.012f), V(sin * 0.013f, 0.0338f, cos * 0.013f), V(cos * 0.042f, 0.0338f, -sin * 0.042f), V(-sin * 0.013f, 0.0338f, -cos * 0.013f)]);
        }
    }

    static void Clock(Geo g, Good r)
    {
        bool alarm = r.Id == "alarm_clock";
        float radius = alarm ? 0.060f : 0.120f, y = alarm ? 0.074f : 0.120f, half = alarm ? 0.022f : 0.016f, face = -half - 0.0012f;
        g.Put(V(0, y, 0), V(90, 0, 0), body => body.Color(r.Main).Lathe(default, [0, -half + 0.002f, radius * 0.84f, -half + 0.002f, radius * 0.86f, -half - 0.004f, radius * 0.96f,
            -half - 0.004f, radius, -half + 0.004f, radius, half, 0, half], 16));
        g.Color("FFFDF7").Spot(0, y, face + 0.001f, radius * 0.85f, radius * 0.85f, 16);
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = SinCos(i * PI / 6);
            g.Color(i % 3 == 0 ? r.Main : "in").Fleck(V(sin * radius * 0.70f, y + cos * radius * 0.70f, face), -Vector3.UnitZ, radius * (i % 3 == 0 ? 0.11f : 0.06f),
                radius * (i % 3 == 0 ? 0.11f : 0.06f));
        }
        Hand(g, y, face - 0.0006f, radius * 0.46f, radius * 0.05f, -60, "in");
        Hand(g, y, face - 0.0012f, radius * 0.62f, radius * 0.036f, 60, "in");
        g.Color("rd").Spot(0, y, face - 0.0018f, radius * 0.07f, radius * 0.07f, 8);
        if (!alarm) return;

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            g.Color("gd").Put(V(side * 0.036f, 0.126f, 0), V(0, 0, side * -32), bell => bell.Lathe(default, [0.027f, 0, 0.022f, 0.014f, 0, 0.022f], 10));
            g.Color("in").Tube(V(side * 0.034f, 0.024f, 0), V(side * 0.048f, 0.002f, 0), 0.006f, 5);
        }
        g.Color("in").Tube(V(0, 0.130f, 0), V(0, 0.150f, 0), 0.004f, 4);
        g.Egg(0, 0.152f, 0, 0.008f, 0.008f, 0.008f, 0);
    }

    static void Hand(Geo g, float y, float z, float length, float half, float degrees, string paint) =>
        g.Color(paint).Put(V(0, y, z), V(0, 0, degrees), hand => hand.Poly(-Vector3.UnitZ, [V(-half, -half, 0), V(half, -half, 0), V(half * 0.6f, length, 0), V(-half * 0.6f, length, 0)]));

    static void PhotoFrame(Geo g, Good r)
    {
        g.Put(default, V(9, 0, 0), frame =>
        {
            Border(frame, r.Main, 0.086f, 0.216f, 0.020f);
            frame.Color("BFE6F7").Box(0, 0.108f, 0, 0.140f, 0.184f, 0.008f);
            frame.Color("ye").Spot(0.034f, 0.164f, -0.0046f, 0.016f, 0.016f, 10);
            frame.Color("bl").Poly(-Vector3.UnitZ, [V(-0.070f, 0.018f, -0.0048f), V(0.070f, 0.018f, -0.0048f), V(0.070f, 0.082f, -0.0048f), V(-0.070f, 0.082f, -0.0048f)]);
            frame.Color("wh").Poly(-Vector3.UnitZ, [V(-0.034f, 0.080f, -0.0054f), V(0.018f, 0.080f, -0.0054f), V(-0.010f, 0.148f, -0.0054f)]);
            frame.Color("rd").Poly(-Vector3.UnitZ, [V(-0.042f, 0.074f, -0.0056f), V(-0.028f, 0.054f, -0.0056f), V(0.016f, 0.054f, -0.0056f), V(0.030f, 0.074f, -0.0056f)]);
        });
        g.Color("br").Tube(V(0, 0.130f, 0.022f), V(0, 0.002f, 0.056f), 0.006f, 4);
    }

    static void Border(Geo g, string paint, float half, float high, float wide)
    {
        g.Color(paint);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            g.Box(side * (half - wide / 2), high / 2, -0.002f, wide, high, 0.018f, 0.004f);
            g.Box(0, side > 0 ? high - wide / 2 : wide / 2, -0.002f, half * 2 - wide * 2, wide, 0.018f, 0.004f);
        }
    }

    static void Mirror(Geo g, Good r)
    {
        g.Put(V(0, 0.150f, 0), V(96, 0, 0), glass =>
        {
            glass.Color(r.Main).Lathe(default, [0, 0.010f, 0.078f, 0.010f, 0.086f, 0.002f, 0.086f, -0.006f, 0.074f, -0.010f], 16, 1, 1.2f);
            glass.Color("B5DDEE").Lathe(default, [0, -0.0070f, 0.075f, -0.0068f], 16, 1, 1.2f);
        });
        g.Color("F1FAFD").Put(V(0, 0.150f, -0.0092f), V(6, 0, 0), shine =>
        {
            shine.Poly(-Vector3.UnitZ, [V(-0.044f, -0.020f, 0), V(-0.030f, -0.036f, 0), V(0.034f, 0.050f, 0), V(0.020f, 0.064f, 0)]);
            shine.Poly(-Vector3.UnitZ, [V(-0.014f, -0.046f, 0), V(-0.008f, -0.052f, 0), V(0.046f, 0.022f, 0), V(0.040f, 0.030f, 0)]);
        });
        g.Color(r.Main).Lathe(default, [0.050f, 0, 0.050f, 0.008f, 0.012f, 0.018f, 0.010f, 0.050f], 12);
    }
}
