/*
 * Builds three lights for the "lamp" family from fixed coordinates and the good's paints. Shapes
 * drawn inside Shining take the paint and strength given there, so whether a part is drawn inside
 * or outside that call decides if it glows.
 */
namespace Pennyway.Content;

/// <summary>Models of lamps and other goods that shine.</summary>
static class Lamps
{
    const float ShadeGlow = 0.6f;                                         // glow of a shade

    public static void Enter() => Goods.AddKinds("lamp", new() { ["candle"] = Candle, ["shade"] = Shade, ["lantern"] = Lantern });

    static void Candle(Geo g, Good good)
    {
        // The profile climbs over the rim and back down inside to 0.07, so the wax at 0.074 meets
        // the inner wall.
        g.Color(good.Second).Lathe([0.04f, 0, 0.044f, 0.01f, 0.044f, 0.08f, 0.04f, 0.082f, 0.038f, 0.07f], 12);
        g.Color("wh").Lathe([0.0446f, 0.026f, 0.0446f, 0.056f], 12);
        g.Color(good.Second).Spot(0, 0.041f, -0.0452f, 0.01f, 0.01f, 8);
        g.Color(good.Main).Top(0, 0.074f, 0, 0.04f, 0.04f);
        g.Color("in").Tube(V(0, 0.072f, 0), V(0, 0.088f, 0), 0.002f, 3);
        g.Shining("FFD98A", 1, flame => flame.Lathe(V(0, 0.084f, 0), [0, 0, 0.01f, 0.012f, 0.005f, 0.03f, 0, 0.042f], 6));
    }

    static void Shade(Geo g, Good good)
    {
        g.Color(good.Second).Lathe(
            [0.05f, 0, 0.05f, 0.012f, 0.014f, 0.022f, 0.026f, 0.06f, 0.03f, 0.086f, 0.01f, 0.126f, 0.008f, 0.16f], 12);
        g.Shining(good.Main, ShadeGlow, shade =>
        {
            shade.Lathe(V(0, 0.14f, 0), [0.088f, 0, 0.054f, 0.14f], 14);
            // The inner wall runs from top to bottom, opposite to the outer one, and lies about
            // 0.002 inside it so the two do not coincide.
            shade.Lathe(V(0, 0.14f, 0), [0.052f, 0.14f, 0.086f, 0.002f], 14);
        });
        g.Color("rd").Lathe(V(0, 0.14f, 0), [0.0895f, 0, 0.0875f, 0.01f], 14);
        g.Lathe(V(0, 0.14f, 0), [0.0565f, 0.132f, 0.0548f, 0.141f], 14);
    }

    static void Lantern(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0.07f, 0, 0.07f, 0.014f, 0.054f, 0.022f, 0, 0.022f], 8);
        g.Shining("FFE9A8", ShadeGlow, glass => glass.Lathe(V(0, 0.02f, 0), [0.046f, 0, 0.054f, 0.05f, 0.046f, 0.11f], 8));
        for (int i = 0; i < 4; i++)
        {
            // Posts stand at 45, 135, 225 and 315 degrees, which keeps the front open. They bow
            // with the glass, at least 0.006 outside it.
            float way = 90 * i + 45;
            g.Color(good.Main).Path(0.005f, 4, Circle(way, 0.056f, 0.02f), Circle(way, 0.06f, 0.07f), Circle(way, 0.052f, 0.132f));
        }
        g.Color(good.Main).Lathe(V(0, 0.13f, 0), [0.066f, 0, 0.062f, 0.012f, 0.026f, 0.044f, 0.02f, 0.06f, 0, 0.064f], 8);
        g.Put(V(0, 0.214f, 0), V(90, 0, 0), ring => ring.Torus(default, 0.022f, 0.005f, 10, 4));
    }
}
