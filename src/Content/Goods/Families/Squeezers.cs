using static Pennyway.Geo;

namespace Pennyway.Content;

/// Soft oval bottles: sauces with a nozzle, soap with a pump, gel that stands on its cap.
static class Squeezers
{
    public static void Enter() => Goods.Add("squeeze", (g, r) =>
    {
        float wide = r.W / 2, deep = r.D / 2, high = r.H;
        string cap = r.Second != "wh" ? r.Second : r.Main == "cr" ? "bl" : r.Main == "ye" ? "dg" : "wh";
        if (r.Id is "shampoo" or "shower_gel" or "sunscreen")
        {
            g.Color(r.Id == "shampoo" ? "pu" : cap).Loft(default, [0, wide * 0.6f, deep * 0.86f, high * 0.16f, wide * 0.64f, deep * 0.9f], 3, 12);
            g.Color(r.Main).Loft(default, [high * 0.155f, wide * 0.7f, deep * 0.9f, high * 0.24f, wide * 0.9f, deep, high * 0.7f, wide, deep, high * 0.96f, wide * 0.94f, deep * 0.5f, high,
                wide * 0.9f, deep * 0.2f], 2.6f, 12, r.Label);
            return;
        }
        if (r.Id == "hand_soap")
        {
            g.Color(r.Main).Loft(default, [0, wide * 0.9f, deep * 0.84f, high * 0.05f, wide, deep, high * 0.58f, wide, deep, high * 0.66f, wide * 0.5f, deep * 0.5f], 2.6f, 12, r.Label);
            g.Color("wh").Lathe(V(0, high * 0.65f, 0), [wide * 0.42f, 0, wide * 0.4f, high * 0.1f, wide * 0.14f, high * 0.12f, wide * 0.14f, high * 0.24f, 0, high * 0.24f], 8);
            g.Box(-wide * 0.2f, high * 0.94f, -deep * 0.1f, wide * 0.95f, high * 0.07f, deep * 0.44f, 0.004f);
            return;
        }
        float neck = r.Id == "dish_soap" ? 0.78f : 0.86f;
        g.Color(r.Main).Loft(default, [0, wide * 0.86f, deep * 0.8f, high * 0.06f, wide, deep, high * neck * 0.64f, wide * 0.96f, deep * 0.92f, high * neck * 0.92f, wide * 0.84f, deep * 0.8f,
            high * neck, wide * 0.56f, deep * 0.5f], 2.4f, 12, r.Label);
        g.Color(cap);
        if (r.Id == "dish_soap") g.Lathe(V(0, high * 0.77f, 0), [wide * 0.5f, 0, wide * 0.5f, high * 0.1f, wide * 0.26f, high * 0.13f, wide * 0.3f, high * 0.21f, 0, high * 0.23f], 8);
        else g.Lathe(V(0, high * 0.85f, 0), [wide * 0.62f, 0, wide * 0.6f, high * 0.11f, wide * 0.44f, high * 0.15f, 0, high * 0.15f], 8);
    });
}
