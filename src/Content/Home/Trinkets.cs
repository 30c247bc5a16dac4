/*
 * Builds small household objects by adding coloured shapes to a Carpenter. Methods that need
 * colours or sizes return an action that draws later, while FruitBowl and Teddy have that action's
 * shape themselves, so either kind can be handed to Put, as Books and PottedBush do to nest one
 * piece in another. Tulip instead draws at once between two given points and returns the piece for
 * chaining. The paint is state of the Carpenter: In sets it and the shapes after it use it until
 * the next In, so the order of calls decides the colours.
 */
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>What somebody left on the furniture: each stands around the origin, to be put anywhere.</summary>
static class Trinkets
{
    /// <summary>
    /// The profile is pairs of radius and height that climb the outside, cross the rim at 0.078 and
    /// go down inside to 0.062. The drink's top, 0.06 + 0.002, closes the cup exactly there;
    /// without a drink colour it is Walnut.
    /// </summary>
    public static Action<Carpenter> Mug(Color paint, Color? drink = null) => piece => piece
        .In(paint).Turned(0, 0, 0, 10, 0.026f, 0, 0.036f, 0.012f, 0.038f, 0.078f, 0.031f, 0.078f, 0.03f, 0.062f)
        .Bent(0.008f, 5, new(0.036f, 0.062f, 0), new(0.06f, 0.058f, 0), new(0.06f, 0.03f, 0), new(0.037f, 0.02f, 0))
        .In(drink ?? Walnut).Slab(0, 0.06f, 0, 0.031f, 0.002f, 0.031f, 8);

    public static Action<Carpenter> Book(Color cover, float width = 0.2f, float thick = 0.034f) => piece =>
    {
        // Two boards of a fifth each leave three fifths for spine and pages: 0.034 thick gives
        // 0.0068 + 0.0204 + 0.0068.
        float board = thick * 0.2f, depth = width * 0.72f;
        piece.In(cover).Box(0, 0, 0, width, board, depth, 0).Box(0, thick - board, 0, width, board, depth, 0);
        piece.Box(width * -0.48f, board, 0, width * 0.04f, thick * 0.6f, depth, 0);
        // The pages run from -0.46 to 0.47 of the width, so they touch the spine on the left and
        // stay inside the covers, which end at 0.5.
        piece.In(Cream).Box(width * 0.005f, board, 0, width * 0.93f, thick * 0.6f, width * 0.67f, 0);
    };

    /// <summary>Two books, the upper one laid down in a hurry.</summary>
    public static Action<Carpenter> Books(Color lower, Color upper) => piece => piece
        .Put(0, 0, 0, Book(lower)).Put(0.004f, 0.034f, 0, Book(upper, 0.17f, 0.03f), yaw: 16);

    public static void FruitBowl(Carpenter piece) => piece
        .In(Cream).Turned(0, 0, 0, 14, 0.065f, 0, 0.075f, 0.008f, 0.15f, 0.075f, 0.142f, 0.08f, 0.06f, 0.03f, 0, 0.03f)
        .In(Coral).Ball(-0.055f, 0.085f, 0.02f, 0.052f).Ball(0.012f, 0.08f, 0.068f, 0.046f)
        .In(Sun).Ball(0.056f, 0.08f, -0.03f, 0.055f, 0.044f, 0.044f)
        .In(Orange).Ball(-0.02f, 0.085f, -0.062f, 0.05f)
        .In(Lime).Ball(0.008f, 0.13f, 0.004f, 0.046f)
        .In(Bark).Rod(-0.055f, 0.13f, 0.02f, -0.047f, 0.155f, 0.022f, 0.005f, 4);

    /// <summary>A tapered flower pot with a thick rim.</summary>
    public static Action<Carpenter> Pot(Color paint, float radius, float height, int sides = 14, Color? band = null) => piece =>
    {
        // The inner wall stops at the soil line, nine tenths of the height.
        float rim = radius * 1.1f, inner = radius * 0.9f, soil = height * 0.9f;
        piece.In(paint).Banded(0, 0, 0, sides, band ?? paint, 1, 2,
            radius * 0.7f, 0, radius * 0.8f, height * 0.3f, radius * 0.88f, height * 0.55f, radius * 0.95f, height * 0.78f,
            radius * 1.08f, height * 0.8f, rim, height, radius * 0.92f, height, inner, soil);
        // The soil is slightly wider than the inner wall, 0.91 against 0.9 of the radius, so no
        // gap shows around it. It rises by 0.05 of the height to its middle.
        piece.In(Soil).Turned(0, soil, 0, sides, radius * 0.91f, 0, 0, height * 0.05f);
    };

    /// <summary>
    /// The leaves reach down to 0.125 - 0.062 = 0.063, below the soil's edge at 0.072, so the bush
    /// does not float over its pot.
    /// </summary>
    public static Action<Carpenter> PottedBush(Color pot, Color bloom) => piece => piece
        .Put(0, 0, 0, Pot(pot, 0.05f, 0.08f, 10))
        .In(Leaf).Ball(0, 0.125f, 0, 0.08f, 0.062f, 0.08f, 2, 0.2f)
        .In(bloom).Ball(0.04f, 0.165f, -0.035f, 0.024f).Ball(-0.045f, 0.155f, -0.03f, 0.022f).Ball(0.005f, 0.185f, 0.02f, 0.022f)
        .In(Cream).Ball(0, 0.15f, -0.066f, 0.018f);

    /// <summary>Turkish tulips, as they stand in every second window.</summary>
    public static Carpenter Tulip(this Carpenter piece, Vector3 foot, Vector3 head, Color petals, float size = 1)
    {
        // Size scales the thickness and the bloom only; the stem's length is the distance between
        // foot and head.
        piece.In(Color.Lerp(Leaf, LeafDeep, 0.4f)).Rod(foot, head, 0.007f * size, 4);
        piece.In(petals).Turned(head.X, head.Y - 0.012f * size, head.Z, 6,
            0, 0, 0.032f * size, 0.016f * size, 0.038f * size, 0.048f * size, 0.03f * size, 0.075f * size, 0, 0.062f * size);
        piece.In(Pale(petals, 0.22f));
        for (int i = 0; i < 3; i++)
        {
            // The three petals stand 120 degrees apart. The direction already carries the size, so
            // only the terms along Up are multiplied by it; side is at right angles to it, half a
            // petal wide.
            Vector3 way = Circle(120 * i - 68.755f, size), side = new(-0.02f * way.Z, 0, 0.02f * way.X), root = head + 0.034f * way;
            piece.TwoSided(way, root - side, root + 0.006f * way + 0.07f * size * Up,
                root + side, root - 0.006f * way - 0.016f * size * Up);
        }
        return piece;
    }

    /// <summary>
    /// The flame starts 0.006 above the wax, so it follows whatever height is asked for.
    /// </summary>
    public static Action<Carpenter> Candle(float height) => piece => piece
        .In(Cream, 0.35f).Post(0, 0, 0, 0.018f, height, 8)
        .In(FlameCore, 1).Turned(0, height + 0.006f, 0, 6, 0, 0, 0.016f, 0.02f, 0.01f, 0.042f, 0, 0.062f);

    public static Action<Carpenter> Shoe(Color paint) => piece =>
    {
        piece.In(Cream).Box(0, 0, 0, 0.08f, 0.018f, 0.2f, 0);
        // The outline is the shoe seen from the side, from heel at positive z to toe at negative
        // z. It begins at 0.016, inside the sole that ends at 0.018, to leave no slit.
        ReadOnlySpan<Vector3> outline =
        [
            Side(0.016f, 0.095f), Side(0.085f, 0.09f), Side(0.092f, 0.05f), Side(0.078f, 0.005f),
            Side(0.05f, -0.045f), Side(0.038f, -0.082f), Side(0.016f, -0.096f),
        ];
        // The outline lies at x = -0.036 and is pushed 0.072 across, which centres the upper on
        // the sole.
        piece.In(paint).Slab(outline, new(0.072f, 0, 0), under: true);
        piece.In(Cream).Across(0, 0.072f, -0.012f, 0.03f, 0.007f, 4).Across(0, 0.06f, -0.034f, 0.026f, 0.007f, 4);
        // The opening lies at 0.0935, just over the outline's highest point of 0.092, or the upper
        // would hide it.
        piece.In(Deepen(paint, 0.4f)).Inlay(0, 0.0935f, 0.07f, 0.05f, 0.034f);

        static Vector3 Side(float y, float z) => new(-0.036f, y, z);
    };

    public static void Teddy(Carpenter piece)
    {
        piece.In(Kraft).Ball(0, 0.085f, 0.01f, 0.076f, 0.085f, 0.065f, 2).Ball(0, 0.205f, 0, 0.066f, 0.062f, 0.06f, 2);
        foreach (float side in Sides)
        {
            // Kraft is chosen anew on each turn because the eye at the end of the previous one
            // left the paint Dark.
            piece.In(Kraft).Ball(0.05f * side, 0.258f, 0.005f, 0.024f).Ball(0.075f * side, 0.1f, -0.025f, 0.026f, 0.042f, 0.026f);
            piece.Ball(0.045f * side, 0.03f, -0.06f, 0.031f, 0.03f, 0.046f);
            // The sole pad reaches z = -0.108 and the foot only -0.106, so the pad stands out by
            // 0.002.
            piece.In(Pale(Kraft, 0.6f)).Ball(0.045f * side, 0.032f, -0.1f, 0.018f, 0.018f, 0.008f, 0);
            piece.In(Dark).Ball(0.024f * side, 0.216f, -0.053f, 0.008f, 0);
        }
        piece.In(Cream).Ball(0, 0.19f, -0.05f, 0.028f, 0.021f, 0.018f).In(Dark).Ball(0, 0.199f, -0.068f, 0.009f, 0);
    }

    /// <summary>A folded blanket with a stripe, or a towel.</summary>
    public static Action<Carpenter> Folded(Color paint, Color stripe, float width, float depth) => piece => piece
        .In(paint).Box(0, 0, 0, width, 0.035f, depth, 0.014f).Box(0, 0.035f, 0, width * 0.97f, 0.035f, depth * 0.97f, 0.014f)
        .In(stripe).Inlay(width * 0.28f, 0.0708f, 0, width * 0.1f, depth * 0.9f)
        .Patch(width * 0.28f, 0.052f, depth * -0.4855f, width * 0.1f, 0.02f);
}
