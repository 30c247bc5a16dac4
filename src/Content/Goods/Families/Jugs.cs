using static Pennyway.Geo;

namespace Pennyway.Content;

/// Large bottles with a handle, for oil and for washing.
static class Jugs
{
    public static void Enter() => Goods.Add("jug", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        string cap = r.Second == "wh" ? "rd" : r.Second;
        if (g.Coarse)
        {
            g.Color(r.Main).Loft(default, [0, wide * 0.94f, deep * 0.9f, high * 0.6f, wide, deep, high * 0.88f, wide * 0.4f, deep * 0.4f], 3, 6, r.Label);
            g.Poly(-Vector3.UnitZ, [V(wide * 0.84f, high * 0.5f, 0), V(wide * 0.88f, high * 0.82f, 0), V(wide * 1.06f, high * 0.8f, 0), V(wide * 1.04f, high * 0.5f, 0)]);
            g.Poly(-Vector3.UnitZ, [V(wide * 0.3f, high * 0.8f, 0), V(wide * 0.3f, high * 0.87f, 0), V(wide * 0.88f, high * 0.84f, 0), V(wide * 0.88f, high * 0.77f, 0)]);
            g.Color(cap).Poly(-Vector3.UnitZ, [V(-wide * 0.38f, high * 0.86f, -deep * 0.41f), V(-wide * 0.36f, high, -deep * 0.38f), V(wide * 0.36f, high, -deep * 0.38f), V(wide * 0.38f, high * 0.86f, -deep * 0.41f)]);
            return;
        }
        g.Color(r.Main).Loft(default, [0, wide * 0.9f, deep * 0.85f, high * 0.05f, wide, deep * 0.95f, high * 0.58f, wide, deep * 0.95f, high * 0.76f, wide * 0.62f, deep * 0.66f, high * 0.88f,
            wide * 0.34f, deep * 0.38f],
            3, 12, r.Label);
        g.Color(cap).Lathe(V(0, high * 0.87f, 0), [wide * 0.38f, 0, wide * 0.38f, high * 0.11f, wide * 0.3f, high * 0.13f, 0, high * 0.13f], 8);
        if (!g.Coarse) g.Color(r.Main).Path(0.010f, 5, V(wide * 0.3f, high * 0.84f, 0), V(wide * 0.98f, high * 0.8f, 0), V(wide, high * 0.55f, 0));
    });
}
