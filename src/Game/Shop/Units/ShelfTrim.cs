/*
 * Draws the fittings that dress a shelf unit into a Geo which the caller owns: baskets, awnings,
 * counter lights, and stock on the top. The public methods don't depend on each other and can be
 * called in any order, each adding shapes around the unit's middle, with the back near z 0 and the
 * front at -depth. Geo keeps its colour and glow between calls, so each method sets the colours it
 * needs and Lit clears the glow. TopStock draws its variety from a seed, so one seed gives one
 * arrangement.
 */
namespace Pennyway;

/// <summary>What dresses the shelves of each aisle: bread baskets, awnings, lights, and boxes and plants on top.</summary>
static partial class ShelfTrim
{
    public const float BasketRim = 0.04f;                                 // metres
    public const float TrayRim = 0.02f;                                   // metres

    public static readonly Color CafeMint = new(0.62f, 0.85f, 0.76f);
    public static readonly Color ClothCream = new(0.99f, 0.96f, 0.9f);
    public static readonly Color DeliRed = new(0.88f, 0.4f, 0.38f);

    static readonly Color checkColor = Color.Hex("7FA9C9");

    public static void Lit(Geo geo, Color color, float glow, Vector3 center, Vector3 size, float bevel)
    {
        geo.Glow = glow;
        geo.Color(color).Box(center, size, bevel);
        // Glow holds for all later shapes, so it must go back to 0 or the rest of the unit would
        // shine too.
        geo.Glow = 0;
    }

    public static void Basket(Geo geo, float x, float top, float width, float depth, float rim)
    {
        var front = 0.02f - depth;
        geo.Color(new(0.8f, 0.62f, 0.4f)).Box(new(x, top + rim / 2, front), new(width, rim, 0.016f), 0.005f);
        // The sides run from the front board to z -0.032, and there is no board at the back. They
        // need a depth of more than 0.052.
        for (var side = -1; side <= 1; side += 2)
            geo.Box(new(x + side * width / 2, top + rim / 2, (front - 0.032f) / 2), new(0.016f, rim, depth - 0.052f), 0.005f);
        // This is an exact comparison: only a caller that passes the constant itself gets the
        // cloth. Any other rim, such as TrayRim, gets a pale strip instead, 0.009 high for a rim
        // of 0.02.
        if (rim == BasketRim)
        {
            Cloth(geo, x, top + rim, width, front - 0.0085f);
            return;
        }
        geo.Color(new(0.9f, 0.76f, 0.55f));
        geo.Box(new(x, top + 0.62f * rim, front - 0.0095f), new(width - 0.01f, Math.Min(0.45f * rim, 0.016f), 0.006f), 0.002f);
    }

    // Cream with blue checks; it hangs over a bread basket's front.
    static void Cloth(Geo geo, float x, float top, float width, float front)
    {
        const float hang = 0.032f, fold = 0.004f;
        // Whole checks must fill the width, so their number is rounded first and their size
        // follows: a width of 0.9 gives 20 checks.
        var count = Math.Max(3, Maths.Round(width / 0.045f));
        var check = width / count;
        geo.Color(ClothCream).Box(new(x, top - hang / 2 + fold, front), new(width + 0.008f, hang, 0.004f), 0.0015f);
        geo.Color(checkColor);
        for (var i = 0; i < count; i++)
        {
            // The cloth's face is at front - 0.002, so the checks lie 0.001 before it and don't
            // flicker.
            float left = x - width / 2 + i * check, right = left + check, z = front - 0.003f;
            // Even columns fill the lower half and odd ones the upper half, which makes a
            // chequerboard of two rows.
            float low = top + fold - (i % 2 == 0 ? hang : hang / 2), high = low + hang / 2;
            geo.Poly(-Vector3.UnitZ, [new(left, low, z), new(left, high, z), new(right, high, z), new(right, low, z)]);
        }
    }

    public static void Awning(Geo geo, float width, float height, float depth, Color color)
    {
        var span = width;                                                 // the neighbour may have one too
        // Stripes are about 0.11 wide and always fill the span: a width of 1 gives 9 of 0.111,
        // with the colour at both ends. An even number ends in cream.
        var count = Math.Max(4, Maths.Round(span / 0.11f));
        var stripe = span / count;
        var slope = UnitParts.Turn(x: -24);
        for (var i = 0; i < count; i++)
        {
            var x = stripe * (i + 0.5f) - span / 2;
            geo.Color(i % 2 == 0 ? color : ClothCream);
            geo.Box(new(x, height + 0.33f, -0.02f - depth), new(stripe, 0.014f, 0.2f), 0.004f, slope);
            // The sloping board is 0.2 long and drops about 0.04 from its middle to its front
            // edge, to height + 0.289; the scallops hang from there.
            geo.Scallop(new(x, height + 0.28f, -0.115f - depth), stripe / 2, 0.035f, 0.008f);
        }
        geo.Color(new(0.45f, 0.4f, 0.42f));
        for (var side = -1; side <= 1; side += 2)
        {
            var x = side * (width / 2 - 0.04f);
            geo.Tube(new(x, height + 0.015f, -depth / 2), new(x, height + 0.36f, -depth / 2), 0.01f, 6);
        }
    }

    public static void DeliTrim(Geo geo, float width, float outer, float height, float depth)
    {
        Lit(geo, new(0.94f, 0.97f, 1), 0.6f, new(0, height - 0.07f, -0.06f), new(width - 0.14f, 0.025f, 0.05f), 0.008f);
        geo.Color(new(0.62f, 0.66f, 0.72f));
        // A row of small grey bars along the foot of the front. It follows the outer width, while
        // the lamp follows the inner one; an outer width of 1 gives 18 bars.
        for (var x = -outer / 2 + 0.08f; x < outer / 2 - 0.06f; x += 0.05f)
            geo.Box(new(x, 0.06f, 0.002f - depth), new(0.018f, 0.06f, 0.01f), 0.003f);
    }

    /// <summary>Puts stock on top of a shelf, beside the sign: a stack of boxes at one end and often a plant at the other;
    /// between them the wall rests the eye. The same ones as long as the unit stands there; a narrow unit's sign would hide them.</summary>
    public static void TopStock(Geo geo, float width, float height, float depth, bool cooler, int seed)
    {
        if (width < 1) return;
        // Neighbours' seeds lie close together: far apart they draw unlike tops.
        var dice = new Dice(unchecked(seed * -1640531535));
        // At 0.2 from the end even the widest box, 0.34 and turned by 6 degrees, stays within the
        // unit.
        var (side, foot) = (dice.Value() < 0.5f ? -1 : 1, new Vector3(width / 2 - 0.2f, height + 0.025f, -depth / 2));
        Boxes(geo, foot with { X = side * foot.X }, depth, dice);
        if (!cooler && dice.Value() < 0.6f) Plant(geo, foot with { X = -side * foot.X }, dice);
    }

    static void Boxes(Geo geo, Vector3 foot, float depth, Dice dice)
    {
        float width = 0.26f + 0.08f * dice.Value(), height = 0.18f + 0.08f * dice.Value(), deep = 0.26f + 0.1f * dice.Value();
        var size = new Vector3(width, height, Math.Min(depth - 0.06f, deep));
        var (degrees, worn) = (-6 + 12 * dice.Value(), dice.Value());
        var turn = UnitParts.Turn(y: degrees);
        geo.Color(new(0.86f - 0.06f * worn, 0.7f - 0.06f * worn, 0.5f - 0.04f * worn));
        geo.Box(foot + new Vector3(0, size.Y / 2, 0), size, 0.012f, turn);
        geo.Color(new(0.93f, 0.86f, 0.7f));
        geo.Box(foot + new Vector3(0, size.Y + 0.002f, 0), new(0.05f, 0.006f, size.Z + 0.004f), 0.002f, turn);
        // This tape lies off the box's axis, so its place must be turned with the box; the other
        // pieces are only shifted upwards, which a turn about y leaves alone.
        var front = foot + Vector3.Transform(new(0, size.Y - 0.028f, -size.Z / 2 - 0.001f), turn);
        geo.Box(front, new(0.05f, 0.06f, 0.005f), 0, turn);
        // Only a low draw goes on to a second box, which is smaller in each direction and turned
        // up to 10 degrees from the first.
        if (dice.Value() > 0.4f) return;

        var upper = size * new Vector3(0.7f, 0.75f, 0.8f);
        var shift = -0.02f + 0.04f * dice.Value();
        geo.Color(new(0.8768f, 0.736f, 0.56f));
        var place = foot + new Vector3(shift, size.Y + 0.004f + upper.Y / 2, 0);
        geo.Box(place, upper, 0.01f, UnitParts.Turn(y: degrees - 10 + 20 * dice.Value()));
    }

    static void Plant(Geo geo, Vector3 foot, Dice dice)
    {
        geo.Color(new(0.86f, 0.5f, 0.38f)).Lathe(foot, [0.08f, 0, 0.1f, 0.14f, 0.085f, 0.14f], 10);
        var fresh = dice.Value();
        const int leaves = 11;
        for (var i = 0; i < leaves; i++)
        {
            // 2.4 radians is about 137.5 degrees, the golden angle: successive leaves spread round
            // the pot without lining up. The draw turns the whole plant.
            var (sin, cos) = MathF.SinCos(i * 2.4f + fresh * 6);
            var upright = 1.5f - 1.25f * i / leaves;                      // the first ones stand, the last ones hang over the rim
            geo.Color(Color.Lerp(new(0.36f, 0.62f, 0.36f), new(0.60f, 0.80f, 0.42f), (i % 3 + fresh) / 3));
            Vector3 along = Vector3.Normalize(new(cos, upright, sin)), face = new(-cos, 1, -sin - 0.4f);
            geo.Leaf(foot + new Vector3(0, 0.13f, 0), along, face, 0.17f + 0.03f * (i % 3), 0.085f, geo.Skin!, 0.06f, 0.25f, 3);
        }
    }
}
