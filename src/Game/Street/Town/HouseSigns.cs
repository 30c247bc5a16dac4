/*
 * Paints a row of round signs over a shop, each with a picture for the house's trade. Paint spaces
 * the discs about the middle of the house and passes each one to Draw, whose shapes end in Flat,
 * straight or by way of Oval or Petal. Flat turns parts of the radius into metres and hands the
 * polygon to Geo. What lies over something else is set nearer the street, at a smaller z, one
 * LayerLift for each layer.
 */
using static System.MathF;
using static Pennyway.Neighbourhood;

namespace Pennyway;

/// <summary>What a shop sells, as painted medallions along the board over its door:
/// they read at a glance, in any language, and through a narrow window.</summary>
sealed class HouseSigns(HouseKit kit) : HousePart(kit)
{
    const float SignRadius = 0.19f;                                       // metres
    const float SignsApart = 0.94f;                                       // metres
    const float LayerLift = 0.004f;                                       // metres from one layer of paint to the next
    const int Sides = 12;

    static readonly Color red = new(0.93f, 0.42f, 0.36f);
    static readonly Color bread = new(0.89f, 0.63f, 0.34f);
    static readonly Color blue = new(0.38f, 0.6f, 0.84f);
    static readonly Color dark = new(0.45f, 0.36f, 0.42f);

    /// <summary>Paints the medallions over a shop. `y` is the board's middle, `z` its front.</summary>
    public void Paint(Geo g, in House house, float y, float z)
    {
        // The 0.6 keeps the row off the ends of the house. A width of 4.2 gives 3.6 / 0.94 = 3.83,
        // so four signs, at -1.41, -0.47, 0.47 and 1.41 from the middle. Max leaves one sign on a
        // house too narrow for any.
        int count = Math.Max(1, (int)Round((house.Width - 0.6f) / SignsApart));
        for (int i = 0; i < count; i++)
        {
            var at = new Vector3(house.Middle + (i - (count - 1) / 2f) * SignsApart, y, z);
            Oval(g, at, Cream, 0, 0, 1, 1, Sides);
            Draw(g, house.Trade, at - new Vector3(0, 0, LayerLift));
        }
    }

    // In parts of the medallion's radius, from its middle.
    static void Draw(Geo g, Trade trade, Vector3 at)
    {
        // `at` is already one layer before the cream disc. A trade without a case keeps a plain
        // disc.
        switch (trade)
        {
            case Trade.Fish:
                Flat(g, at, blue, 0.3f, 0, 0.75f, 0.4f, 0.75f, -0.4f);
                Oval(g, at, blue, -0.15f, 0, 0.6f, 0.36f);
                break;
            case Trade.Tailor:
                Flat(g, at, bread, -0.5f, 0.62f, 0.5f, 0.62f, 0.5f, -0.62f, -0.5f, -0.62f);
                Flat(g, Before(at), red, -0.42f, 0.38f, 0.42f, 0.38f, 0.42f, -0.38f, -0.42f, -0.38f);
                break;
            case Trade.Books or Trade.Stationery:
                Flat(g, at, red, -0.72f, 0.45f, -0.04f, 0.28f, -0.04f, -0.5f, -0.72f, -0.33f);
                Flat(g, at, blue, 0.72f, 0.45f, 0.04f, 0.28f, 0.04f, -0.5f, 0.72f, -0.33f);
                break;
            case Trade.Pharmacy:
                Flat(g, at, Leaf, -0.2f, 0.62f, 0.2f, 0.62f, 0.2f, -0.62f, -0.2f, -0.62f);
                Flat(g, at, Leaf, -0.62f, 0.2f, 0.62f, 0.2f, 0.62f, -0.2f, -0.62f, -0.2f);
                break;
            case Trade.Cafe or Trade.Diner:
                Flat(g, at, red, -0.5f, 0.35f, 0.42f, 0.35f, 0.25f, -0.4f, -0.33f, -0.4f);
                Flat(g, at, red, 0.42f, 0.25f, 0.72f, 0.18f, 0.62f, -0.12f, 0.34f, -0.1f);
                Flat(g, at, dark, -0.6f, -0.46f, 0.52f, -0.46f, 0.4f, -0.6f, -0.48f, -0.6f);
                break;
            case Trade.Florist:
                for (int i = 0; i < 5; i++) Petal(g, at, i * Tau / 5);
                Oval(g, Before(at), Gold, 0, 0, 0.24f, 0.24f, 5);
                break;
            case Trade.Bakery:
                Oval(g, at, bread, 0, 0, 0.76f, 0.42f);
                for (int i = -1; i <= 1; i++)
                    Flat(g, Before(at), Cream, i * 0.36f - 0.14f, 0.26f, i * 0.36f + 0.02f, 0.26f, i * 0.36f + 0.12f, -0.2f);
                break;
            case Trade.Barber:
                for (int i = 0; i < 3; i++)
                {
                    // A stripe is 0.28 tall at either end and the next starts 0.44 lower, so 0.16
                    // of cream shows between them.
                    float down = i * 0.44f;
                    var stripe = i % 2 == 0 ? red : blue;
                    Flat(g, at, stripe, -0.26f, 0.68f - down, 0.26f, 0.5f - down, 0.26f, 0.22f - down, -0.26f, 0.4f - down);
                }
                break;
            case Trade.Patisserie:
                Oval(g, at, Blooms[0], 0, 0.16f, 0.56f, 0.42f, 7);
                Flat(g, Before(at), bread, -0.5f, 0.02f, 0.5f, 0.02f, 0.32f, -0.6f, -0.32f, -0.6f);
                Oval(g, Before(at), red, 0, 0.56f, 0.17f, 0.17f, 4);
                break;
            case Trade.Greengrocer:
                Oval(g, at, red, 0, -0.12f, 0.54f, 0.5f);
                Flat(g, Before(at), Leaf, 0, 0.34f, 0.4f, 0.74f, 0.44f, 0.38f);
                break;
            case Trade.Watchmaker:
                Oval(g, at, Gold, 0, 0, 0.72f, 0.72f, 10);
                Oval(g, Before(at), Color.White, 0, 0, 0.54f, 0.54f, 10);
                // The white face already lies one layer before the gold rim, so the hands need a
                // second step.
                Flat(g, Before(Before(at)), dark, hands);
                break;
            case Trade.Hardware:
                Flat(g, at, bread, -0.1f, 0.3f, 0.1f, 0.3f, 0.1f, -0.68f, -0.1f, -0.68f);
                Flat(g, at, dark, -0.5f, 0.6f, 0.42f, 0.6f, 0.42f, 0.24f, -0.5f, 0.24f);
                break;
        }
    }

    static readonly float[] hands = [-0.07f, 0.42f, 0.07f, 0.42f, 0.07f, 0, 0.34f, -0.2f, 0.26f, -0.3f, -0.07f, -0.06f];

    /// <summary>
    /// A kite from the flower's middle, turned by `angle` from +y towards +x. Angle 0 gives (0, 0),
    /// (-0.3, 0.5), (0, 0.8), (0.3, 0.5). It spreads about 31 degrees to either side, so five of
    /// them 72 degrees apart meet only in the middle and can share a layer.
    /// </summary>
    static void Petal(Geo g, Vector3 at, float angle)
    {
        var (sin, cos) = SinCos(angle);
        float up = 0.5f * sin, right = 0.5f * cos;
        Flat(g, at, Blooms[0], 0, 0, up - 0.3f * cos, right + 0.3f * sin, 0.8f * sin, 0.8f * cos, up + 0.3f * cos, right - 0.3f * sin);
    }

    static Vector3 Before(Vector3 at) => at - new Vector3(0, 0, LayerLift);

    static void Flat(Geo g, Vector3 at, Color paint, params ReadOnlySpan<float> pairs)
    {
        // Two numbers make a corner, x then y; an odd one at the end would be dropped. The corner
        // (0.75, -0.4) lands 0.1425 m along x and 0.076 m below the middle.
        Span<Vector3> points = stackalloc Vector3[pairs.Length / 2];
        for (int i = 0; i < points.Length; i++) points[i] = at + new Vector3(pairs[2 * i], pairs[2 * i + 1], 0) * SignRadius;
        g.Paint = paint;
        g.Poly(-Vector3.UnitZ, points);
    }

    /// <summary>
    /// `width` and `height` run from the centre to the rim, so they are half the oval's size.
    /// Corners start at the top; with 4 sides the result is a diamond.
    /// </summary>
    static void Oval(Geo g, Vector3 at, Color paint, float x, float y, float width, float height, int sides = 8)
    {
        Span<float> pairs = stackalloc float[2 * sides];
        for (int i = 0; i < sides; i++)
        {
            pairs[2 * i] = x + width * Sin(i * Tau / sides);
            pairs[2 * i + 1] = y + height * Cos(i * Tau / sides);
        }
        Flat(g, at, paint, pairs);
    }
}
