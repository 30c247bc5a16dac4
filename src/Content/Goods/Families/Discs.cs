/*
 * Draws round and framed things that turn a face towards negative z. AddKinds is given one method
 * per kind under the family name disc; Frisbee, Clock and PhotoFrame pass parts of the work to
 * Saucer, Hand and Border. The frisbee, the clock's case and the mirror's glass are built flat
 * around an upright axis and then tipped up by Put. Faces are stacks of flat shapes at slightly
 * different depths, so a changed depth can hide a layer.
 */
namespace Pennyway.Content;

/// <summary>Models of round and framed things with a face: clocks, mirrors, pictures, a frisbee.</summary>
static class Discs
{
    public static void Enter() => Goods.AddKinds("disc", new()
    {
        ["star"] = Frisbee,                                               // by the motif it bears
        ["clock"] = Clock, ["frame"] = PhotoFrame, ["mirror"] = Mirror,
    });

    static void Frisbee(Geo g, Good good)
    {
        g.Put(default, V(-66, 0, 0), disc => Saucer(disc, good));
    }

    static void Saucer(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0.092f, 0, 0.098f, 0.01f, 0.092f, 0.026f, 0.074f, 0.03f], 16);
        g.Color(good.Second).Lathe([0.074f, 0.03f, 0.066f, 0.033f, 0, 0.033f], 16);
        g.Color("FFF6E4");
        var lid = V(0, 0.0338f, 0);
        for (int i = 0; i < 5; i++)
        {
            // A ray of the star is a kite. Its tip is 0.06 from the centre, inside the flat lid's
            // 0.066, and aside is way turned by a quarter, which gives the two side corners.
            Vector3 way = Circle(72 * i + 90), aside = V(-way.Z, 0, way.X);
            g.Poly(Up, [lid - 0.016f * way, lid + 0.018f * aside, lid + 0.06f * way, lid - 0.018f * aside]);
        }
    }

    static void Clock(Geo g, Good good)
    {
        bool alarm = good.Id == "alarm_clock";
        float radius = alarm ? 0.06f : 0.12f, y = alarm ? 0.074f : 0.12f, half = alarm ? 0.022f : 0.016f, face = -half - 0.0012f;
        // Depths, smaller being nearer the viewer. On the larger clock the rim is at -0.02, the
        // dial at -0.0162, the marks at -0.0172, the hands at -0.0178 and -0.0184 and the hub at
        // -0.019, so the rim stands out furthest.
        float back = 0.002f - half, rim = -half - 0.004f;
        g.Color(good.Main).Put(V(0, y, 0), V(90, 0, 0), clock => clock.Lathe(
            [0, back, radius * 0.84f, back, radius * 0.86f, rim, radius * 0.96f, rim, radius, rim + 0.008f, radius, half, 0, half], 16));
        g.Color("FFFDF7").Spot(0, y, face + 0.001f, radius * 0.85f, radius * 0.85f, 16);
        for (int i = 0; i < 12; i++)
        {
            float size = radius * (i % 3 == 0 ? 0.11f : 0.06f);
            // Mark 0 is at the top, 90 degrees, and the angle falls by 30 from mark to mark; the
            // quarters are larger.
            g.Color(i % 3 == 0 ? good.Main : "in").Fleck(Dial(90 - 30 * i, radius * 0.7f, 0, y, face), Ahead, size, size);
        }
        Hand(g, y, face - 0.0006f, radius * 0.46f, radius * 0.05f, -60, "in");
        Hand(g, y, face - 0.0012f, radius * 0.62f, radius * 0.036f, 60, "in");
        g.Color("rd").Spot(0, y, face - 0.0018f, radius * 0.07f, radius * 0.07f, 8);
        if (!alarm) return;

        foreach (float side in Sides)
        {
            g.Color("gd");
            g.Put(V(side * 0.036f, 0.126f, 0), V(0, 0, side * -32), bell => bell.Lathe([0.027f, 0, 0.022f, 0.014f, 0, 0.022f], 10));
            g.Color("in").Tube(V(side * 0.034f, 0.024f, 0), V(side * 0.048f, 0.002f, 0), 0.006f, 5);
        }
        g.Color("in").Tube(V(0, 0.13f, 0), V(0, 0.15f, 0), 0.004f, 4);
        g.Egg(0, 0.152f, 0, 0.008f, 0.008f, 0.008f, 0);
    }

    static void Hand(Geo g, float y, float z, float length, float half, float degrees, string paint) =>
        g.Color(paint).Put(V(0, y, z), V(0, 0, degrees),
            hand => hand.Upright(0, [-half, -half, half, -half, half * 0.6f, length, -half * 0.6f, length]));

    static void PhotoFrame(Geo g, Good good)
    {
        g.Put(default, V(9, 0, 0), frame =>
        {
            Border(frame, good.Main, 0.086f, 0.216f, 0.02f);
            frame.Color("BFE6F7").Box(0, 0.108f, 0, 0.14f, 0.184f, 0.008f);
            frame.Color("ye").Spot(0.034f, 0.164f, -0.0046f, 0.016f, 0.016f, 10);
            frame.Color("bl").Upright(-0.0048f, [-0.07f, 0.018f, 0.07f, 0.018f, 0.07f, 0.082f, -0.07f, 0.082f]);
            frame.Color("wh").Upright(-0.0054f, [-0.034f, 0.08f, 0.018f, 0.08f, -0.01f, 0.148f]);
            frame.Color("rd").Upright(-0.0056f, [-0.042f, 0.074f, -0.028f, 0.054f, 0.016f, 0.054f, 0.03f, 0.074f]);
        });
        g.Color("br").Tube(V(0, 0.13f, 0.022f), V(0, 0.002f, 0.056f), 0.006f, 4);
    }

    static void Border(Geo g, string paint, float half, float height, float width)
    {
        g.Color(paint);
        foreach (float side in Sides)
        {
            g.Box(side * (half - width / 2), height / 2, -0.002f, width, height, 0.018f, 0.004f);
            // The same loop gives the top bar when side is positive and the bottom one otherwise.
            // Both are shortened by the two uprights, 0.172 - 0.04 = 0.132 for the photo, so the
            // pieces meet without overlapping.
            g.Box(0, side > 0 ? height - width / 2 : width / 2, -0.002f, half * 2 - width * 2, width, 0.018f, 0.004f);
        }
    }

    static void Mirror(Geo g, Good good)
    {
        // 90 degrees stand the disc up and 6 more lean it; the shine takes the same 6 to stay
        // parallel to the glass. The 1.2 stretches the direction that ends up vertical, hence the
        // oval.
        g.Put(V(0, 0.15f, 0), V(96, 0, 0), glass =>
        {
            glass.Color(good.Main).Lathe([0, 0.01f, 0.078f, 0.01f, 0.086f, 0.002f, 0.086f, -0.006f, 0.074f, -0.01f], 16, 1, 1.2f);
            glass.Color("B5DDEE").Lathe([0, -0.007f, 0.075f, -0.0068f], 16, 1, 1.2f);
        });
        g.Color("F1FAFD").Put(V(0, 0.15f, -0.0092f), V(6, 0, 0), shine =>
        {
            shine.Upright(0, [-0.044f, -0.02f, -0.03f, -0.036f, 0.034f, 0.05f, 0.02f, 0.064f]);
            shine.Upright(0, [-0.014f, -0.046f, -0.008f, -0.052f, 0.046f, 0.022f, 0.04f, 0.03f]);
        });
        g.Color(good.Main).Lathe([0.05f, 0, 0.05f, 0.008f, 0.012f, 0.018f, 0.01f, 0.05f], 12);
    }
}
