using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// Towels and blankets folded, a cushion, an apron and a mitt on their hooks, a pencil case.
static class Cloths
{
    static readonly Dictionary<string, Action<Geo, Good>> kinds = new() { ["fold"] = Folded, ["cushion"] = Cushion, ["mitt"] = Mitt, ["apron"] = Apron, ["zip"] = PencilCase };

    public static void Enter() => Goods.Add("cloth", (g, r) => kinds[r.Motif](g, r));

    static void Folded(Geo g, Good r)
    {
        float high = r.H / 3;
        string light = r.Id == "towel" ? "8FD0CD" : "CDBBF2";
        for (int i = 0; i < 3; i++)
        {
            g.Color(i == 1 ? light : r.Main).Box(0, high * (i + 0.5f), 0, r.W * (i == 1 ? 0.97f : 1), high * 0.96f, r.D * (i == 1 ? 0.96f : 1), high * 0.4f);
        }
        foreach (float x in (ReadOnlySpan<float>)[-0.30f, -0.24f, 0.27f]) g.Color(r.Second).Box(x * r.W, r.H / 2, 0, r.W * (x > 0 ? 0.05f : 0.025f), r.H + 0.003f, r.D + 0.003f, high * 0.4f);
        if (r.Id == "blanket") g.Color("rd").Put(V(0.02f, r.H + 0.002f, -0.02f), V(0, 16, 0), tag => tag.Box(0, 0.002f, 0, 0.050f, 0.004f, 0.034f));
    }

    static void Cushion(Geo g, Good r)
    {
        float wide = r.W / 2, high = r.H;
        g.Put(V(0, 0, 0), V(8, 0, 0), pillow =>
        {
            int rings = pillow.Coarse ? 2 : 4, sides = pillow.Coarse ? 8 : 16;
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) for (int k = 0; k < rings; k++) for (int i = 0; i < sides; i++)
            {
                Vector3 a = At(i, k), b = At(i, k + 1), c = At(i + 1, k + 1), d = At(i + 1, k);
                pillow.Color(k == rings - 1 ? r.Second : i * 8 / sides % 2 == 0 ? r.Main : "FFE9A0");
                if (k == 0) pillow.Poly(V(0, 0, side), [a, b, c], [Normal(a), Normal(b), Normal(c)]);
                else pillow.Poly(V(0, 0, side), [a, b, c, d], [Normal(a), Normal(b), Normal(c), Normal(d)]);

                Vector3 At(int i, int k)
                {
                    var (sin, cos) = SinCos((i + 0.5f) * 2 * PI / sides);
                    float reach = (float)k / rings, fit = reach / Max(Abs(sin), Abs(cos)) * (1 - 0.07f * Abs(Cos(2 * (i + 0.5f) * 2 * PI / sides)));
                    return V(cos * fit * wide, high / 2 + sin * fit * high / 2, side * 0.050f * (1 - reach * reach * reach));
                }
                Vector3 Normal(Vector3 at) => Vector3.Normalize(V(at.X / wide * 0.8f, (at.Y - high / 2) / high * 1.6f, side));
            }
            pillow.Color(r.Second).Egg(0, high / 2, -0.050f, 0.016f, 0.016f, 0.008f, 1);
            foreach (int x in (ReadOnlySpan<int>)[-1, 1]) foreach (int y in (ReadOnlySpan<int>)[-1, 1]) pillow.Egg(x * wide * 0.96f, high / 2 + y * high * 0.48f, 0, 0.012f, 0.012f, 0.012f, 0);
        });
    }

    static void Mitt(Geo g, Good r)
    {
        g.Color(r.Main).Egg(0.008f, 0.156f, 0, 0.058f, 0.072f, 0.026f, 2);
        g.Box(0.008f, 0.092f, 0, 0.100f, 0.096f, 0.046f, 0.016f);
        g.Egg(-0.058f, 0.130f, 0, 0.022f, 0.042f, 0.022f, 1, 30);
        g.Color(r.Second).Box(0.008f, 0.034f, 0, 0.112f, 0.036f, 0.052f, 0.010f);
        if (!g.Coarse) g.Path(0.003f, 4, V(0.052f, 0.020f, 0), V(0.070f, 0.006f, 0), V(0.060f, 0.030f, 0));
        foreach (var (x, y) in new[] { (-0.018f, 0.176f), (0.030f, 0.182f), (0.006f, 0.142f), (-0.022f, 0.104f), (0.036f, 0.108f) }) g.Color(r.Second).Spot(x, y, -0.0272f, 0.008f, 0.008f, 8);
    }

    static void Apron(Geo g, Good r)
    {
        g.Color("ta").Tube(V(-0.066f, 0.232f, 0.008f), V(0.066f, 0.232f, 0.008f), 0.005f, 5);
        g.Color("sl").Bent(4, (0, 0.232f, 0.008f, 0.003f), (0, 0.252f, 0.008f, 0.003f));
        g.Color(r.Main).Prism(-0.006f, 0.006f, -0.044f, 0.136f, 0.044f, 0.136f, 0.034f, 0.206f, -0.034f, 0.206f);
        g.Prism(-0.010f, 0.008f, -0.078f, 0.004f, 0.078f, 0.004f, 0.072f, 0.140f, -0.072f, 0.140f);
        g.Color(r.Second);
        for (int i = -1; i <= 1; i++) g.Poly(-Vector3.UnitZ, [V(i * 0.048f - 0.006f, 0.004f, -0.0106f), V(i * 0.048f + 0.006f, 0.004f, -0.0106f), V(i * 0.045f + 0.006f, 0.140f, -0.0106f),
            V(i * 0.045f - 0.006f, 0.140f, -0.0106f)]);
        g.Color("or").Box(0, 0.074f, -0.011f, 0.080f, 0.054f, 0.004f, 0.001f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Color(r.Second).Tube(V(side * 0.030f, 0.204f, 0), V(side * 0.020f, 0.234f, 0.004f), 0.005f, 4);
        g.Box(0, 0.142f, 0, 0.152f, 0.012f, 0.022f, 0.002f);
    }

    static void PencilCase(Geo g, Good r)
    {
        g.Color(r.Main).Box(0, 0.036f, 0, 0.196f, 0.072f, 0.074f, 0.022f);
        g.Color("FFD2C6").Box(0, 0.068f, 0, 0.164f, 0.010f, 0.014f, 0.002f);
        g.Color(r.Second).Box(-0.070f, 0.074f, 0, 0.018f, 0.008f, 0.010f, 0.002f);
        g.Color(r.Second).Spot(0, 0.036f, -0.0378f, 0.020f, 0.020f, 12);
        g.Color("wh").Put(V(0, 0.036f, -0.0386f), default, star =>
        {
            for (int i = 0; i < 5; i++) star.Put(default, V(0, 0, i * 72), arm => arm.Poly(-Vector3.UnitZ, [V(-0.005f, 0, 0), V(0, 0.016f, 0), V(0.005f, 0, 0), V(0, -0.005f, 0)]));
        });
        foreach (var (x, paint) in new[] { (0.050f, "ye"), (0.064f, "bl") })
        {
            g.Color(paint).Tube(V(x, 0.058f, 0), V(x + 0.010f, 0.092f, 0), 0.005f, 6);
            g.Color("be").Tube(V(x + 0.010f, 0.092f, 0), V(x + 0.0125f, 0.100f, 0), 0.005f, 6, 0.001f);
        }
    }
}
