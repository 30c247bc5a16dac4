/*
 * Draws a shopping trolley from tubes, boxes and flat faces, in its own space with the ground at y
 * = 0. BuildOn gives a new trolley its shell and shadow, while Gild swaps only the shell. Both go
 * through Shell, where Frame and then Tub draw into one Geo. A colour stays set until the next
 * Color call, so the order of drawing matters.
 */
using static Pennyway.BasketModel;

namespace Pennyway;

/// <summary>The shopping trolley: a coral tub on a mint frame. It looks ahead along z, the handle is behind.</summary>
static class TrolleyModel
{
    /// <summary>The height of the tub's floor, in metres.</summary>
    public const float FloorY = 0.232f;
    /// <summary>The height at which goods begin, in metres: so they are seen over the rim.</summary>
    public const float HeapHeight = 0.26f;
    /// <summary>
    /// In the trolley's own space, so callers turn it by the trolley's rotation before they put
    /// hands 0.12 to either side, within the grip's 0.15.
    /// </summary>
    public static readonly Vector3 Handle = new(0, 0.62f, -0.285f);

    const float RimY = 0.492f;
    const float FootY = 0.2f;

    // Half of the tub's size
    static readonly Vector2 foot = new(0.178f, 0.214f);
    static readonly Vector2 top = new(0.207f, 0.245f);

    public static void BuildOn(Node on, ShopCatalog catalog)
    {
        Shell(on, catalog, "Trolley", "F2786B");
        catalog.Shadow(on, new(0, 0.008f, 0), new(0.62f, 0.8f), round: false, 0.8f);
    }

    /// <summary>Gives a VIP's trolley a golden bar and a golden plate.</summary>
    public static void Gild(Node trolley, ShopCatalog catalog)
    {
        // Needs a trolley that has its shell already; the old one goes first, or the two would
        // overlap.
        trolley.Find<MeshRenderer>()!.Node.DestroyNow();
        Shell(trolley, catalog, "GoldenTrolley", "FFC93C");
    }

    static void Shell(Node on, ShopCatalog catalog, string name, string grip)
    {
        Geo.Shared(name, on, default, new(catalog.Paint(Color.White)), g =>
        {
            Frame(g, grip);
            Tub(g);
            // Tilted like the front wall, which leans out 0.031 over a height of 0.292, about 6
            // degrees.
            g.Color("FCF0D6").Box(new(0, 0.36f, 0.235f), new(0.17f, 0.1f, 0.014f), 0.006f, Maths.Euler(-6, 0, 0));
            g.Color(grip).Box(new(0, 0.36f, 0.241f), new(0.12f, 0.055f, 0.014f), 0.006f, Maths.Euler(-6, 0, 0));
        });
    }

    static void Frame(Geo g, string grip)
    {
        foreach (float x in Geo.Sides)
        {
            g.Color("78CCB3").Tube(new(x * 0.155f, 0.095f, -0.22f), new(x * 0.155f, 0.095f, 0.22f), 0.016f);
            g.Tube(new(-0.155f, 0.095f, x * 0.22f), new(0.155f, 0.095f, x * 0.22f), 0.016f);
            // The posts start at the rim's rear edge: -0.245 repeats top.Y and must change with
            // it.
            g.Tube(new(x * 0.195f, RimY, -0.245f), new(x * 0.195f, Handle.Y, Handle.Z), 0.017f);
            foreach (float z in Geo.Sides)
            {
                float wheel = x * 0.155f, on = z * 0.19f;
                g.Color("78CCB3").Tube(new(wheel, 0.05f, on), new(x * 0.17f, 0.23f, z * 0.2f), 0.015f, 5);
                // Radius and height are both 0.036, so the wheel just touches the ground.
                g.Color("4A4250").Tube(new(wheel - 0.015f, 0.036f, on), new(wheel + 0.015f, 0.036f, on), 0.036f, 10);
                g.Color("FFF3DC").Tube(new(wheel - 0.017f, 0.036f, on), new(wheel + 0.017f, 0.036f, on), 0.016f);
            }
        }
        g.Color("D15C57").Box(0, 0.115f, 0, 0.28f, 0.018f, 0.38f);
        g.Color("78CCB3").Tube(new(-0.205f, Handle.Y, Handle.Z), new(0.205f, Handle.Y, Handle.Z), 0.018f, 7);
        g.Color(grip).Tube(new(-0.15f, Handle.Y, Handle.Z), new(0.15f, Handle.Y, Handle.Z), 0.026f, 8);
    }

    static void Tub(Geo g)
    {
        for (int side = 0; side < 4; side++)
        {
            Vector3 p = Corner(side, foot, FootY), q = Corner(side, top, RimY);
            Vector3 r = Corner(side + 1, top, RimY), s = Corner(side + 1, foot, FootY);
            // Opposite corners average to the wall's middle; without its height, that points level
            // from the tub's axis.
            var outward = (p + r) / 2 - new Vector3(0, (FootY + RimY) / 2, 0);
            g.Color("F2786B").Poly(outward, [p, q, r, s]);
            g.Color("D15C57").Poly(-outward, [p, q, r, s]);
            var lift = Vector3.Normalize(outward) * 0.002f;
            g.Color("C75452");
            for (int i = 0; i < 10; i++)
            {
                // Shares of the wall, five slots in two rows: i = 7 gives x = 0.43, y = 0.5.
                float x = 0.09f + i % 5 * 0.17f, y = i < 5 ? 0.16f : 0.5f;
                g.Poly(outward, [At(x, y), At(x, y + 0.27f), At(x + 0.13f, y + 0.27f), At(x + 0.13f, y)]);
            }

            Vector3 At(float along, float up) => Vector3.Lerp(Vector3.Lerp(p, s, along), Vector3.Lerp(q, r, along), up) + lift;
        }
        // Keeps the slots' colour from the loop.
        g.Poly(Vector3.UnitY, [Corner(0, foot, FloorY), Corner(1, foot, FloorY), Corner(2, foot, FloorY), Corner(3, foot, FloorY)]);
        g.Color("FCF0D6").Path(0.022f, 7,
            Corner(0, top, RimY), Corner(1, top, RimY), Corner(2, top, RimY), Corner(3, top, RimY), Corner(0, top, RimY));
    }
}
