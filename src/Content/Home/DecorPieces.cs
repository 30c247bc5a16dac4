/*
 * Builds the flat's ornaments from simple solids on a Carpenter: record player, aquarium, globe,
 * book pile, toy train and vase. The public methods take the piece and its main colour; Fish,
 * Bubbles and Weed are extensions for the tank, Land shapes the globe's continents, and Engine,
 * Wagon and Wheels make up the train. Paint set by In lasts until the next In and carries over
 * into what Put builds, so colours depend on the order of calls. The front is towards negative z,
 * and thin details are stacked in that direction in steps of a millimetre or less up to a few.
 */
using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>Ornaments for the flat: what nobody needs and everybody wants.</summary>
static class DecorPieces
{
    public static void Records(Carpenter piece, Color main)
    {
        piece.In(Deepen(Wood, 0.2f)).Legs(0.15f, 0.13f, 0.27f, 0.024f, 0.04f);
        piece.In(Wood).Box(0, 0.25f, 0, 0.44f, 0.22f, 0.4f, 0.02f).In(Deepen(Wood, 0.5f)).Patch(0, 0.36f, -0.2015f, 0.38f, 0.16f);
        Color[] sleeves = [Coral, Sun, Teal, Lilac, Mint, Pink, Sky];
        // Nine sleeves share seven colours, so the last two repeat the first two; the 7 must
        // follow the list's length. Heights cycle through 0.125, 0.135 and 0.145.
        for (int i = 0; i < 9; i++)
            piece.In(sleeves[i % 7]).Box(-0.16f + 0.04f * i, 0.285f, -0.2f, 0.034f, 0.125f + 0.01f * (i % 3), 0.008f, 0);
        piece.In(main).Box(0, 0.465f, 0, 0.42f, 0.075f, 0.37f, 0.018f).In(Pale(main, 0.4f)).Inlay(0, 0.541f, 0, 0.37f, 0.32f);
        piece.Put(-0.045f, 0.54f, 0, Record);
        // Arm draws its foot before choosing a paint, so the foot takes whatever is current here.
        // Moving this call can change its colour.
        Arm();
        piece.In(Sun).Post(0.155f, 0.54f, -0.125f, 0.021f, 0.02f, 8).In(Coral).Post(0.1f, 0.54f, -0.14f, 0.014f, 0.014f, 8);

        void Record(Carpenter piece)
        {
            piece.In(Dark).Slab(0, 0, 0, 0.15f, 0.012f, 0.15f, 20).In(new(0.22f, 0.19f, 0.24f)).Slab(0, 0.01f, 0, 0.14f, 0.007f, 0.14f, 20);
            // Flat rings without height, 0.0004 above the disc's top at 0.017, so that they show
            // as grooves.
            piece.In(new(0.34f, 0.3f, 0.37f)).Turned(0, 0.0174f, 0, 18, 0.115f, 0, 0.105f, 0)
                .Turned(0, 0.0174f, 0, 18, 0.085f, 0, 0.078f, 0);
            piece.In(Accent(main)).Slab(0, 0.015f, 0, 0.052f, 0.0035f, 0.052f, 14).In(Cream).Post(0, 0.017f, 0, 0.009f, 0.014f, 6);
        }

        void Arm()
        {
            piece.Post(0.155f, 0.54f, 0.11f, 0.028f, 0.036f, 10).In(Gold);
            piece.Bent(0.009f, 5,
                new(0.155f, 0.588f, 0.14f), new(0.155f, 0.588f, 0.04f), new(0.14f, 0.58f, -0.04f), new(0.07f, 0.568f, -0.07f));
            // The head's underside is at 0.559 and the record's top at 0.557. Its place is about
            // 0.13 from the record's middle, inside the rim.
            piece.In(Cream).Tilted(0.062f, 0.567f, -0.073f, 0.04f, 0.016f, 0.024f, Yaw(25), 0);
        }
    }

    /// <summary>A fish with its head to the left, or to the right.</summary>
    internal static void Fish(this Carpenter piece, float x, float y, float z, float size, bool right, Color body, Color fin)
    {
        // A signed size: offsets along x use it and flip with the direction, those along y use the
        // plain size. For size 0.075 and head left, the eye lands 0.039 left of x; for head right,
        // as far to the right.
        float way = right ? -size : size;
        // The third corner, at 1.3, lies further in than its neighbours and notches the tail, so
        // the outline isn't convex.
        piece.In(fin).Cut(z, z - 0.006f,
            x + 0.65f * way, y, x + 1.5f * way, y + 0.6f * size, x + 1.3f * way, y, x + 1.5f * way, y - 0.6f * size);
        piece.Cut(z, z - 0.005f, x - 0.2f * way, y + 0.5f * size, x + 0.5f * way, y + 0.4f * size, x + 0.45f * way, y + 0.9f * size);
        piece.In(body).Ball(x, y, z - 0.004f, size, 0.62f * size, 0.011f, 2);
        // The body's front is at z - 0.015; stripe and eye lie at z - 0.0165, and the pupil goes
        // on from there.
        piece.In(Pale(body, 0.55f)).Patch(x + 0.12f * way, y, z - 0.0165f, 0.16f * size, 0.8f * size);
        piece.In(White).Plate(x - 0.52f * way, y + 0.14f * size, z - 0.006f, z - 0.0165f, 0.19f * size, 8);
        piece.In(Dark).Plate(x - 0.56f * way, y + 0.14f * size, z - 0.0165f, z - 0.018f, 0.1f * size, 7);
    }

    internal static Carpenter Bubbles(this Carpenter piece, float x, float y, float z)
    {
        piece.In(new(0.93f, 0.99f, 1));
        // Bubbles swing to either side and shrink as they rise, from 0.015 to 0.009. With a count
        // above eight the radius would turn negative.
        for (int i = 0; i < 4; i++) piece.Plate(x + (i % 2 == 0 ? 0.008f : -0.01f), y + 0.05f * i, z, z - 0.002f, 0.015f - 0.002f * i, 8);
        return piece;
    }

    internal static Carpenter Weed(this Carpenter piece, float x, float foot, float z, float height, bool left)
    {
        // Also turns the second, shorter blade the opposite way, so the two part from one root.
        float way = left ? -1 : 1;
        piece.In(left ? Leaf : LeafLight).Leaf(new(x, foot, z), new(0.14f * way, 1, 0), Ahead, height, 0.065f);
        return piece.Leaf(new(x, foot, z), new(-0.3f * way, 1, 0), Ahead, height * 0.6f, 0.05f, 0, 2);
    }

    public static void Aquarium(Carpenter piece, Color main)
    {
        // The water's face is at -0.19. Plants, fish and mounds are set before it, not inside the
        // block.
        const float front = -0.191f;
        // An exact match on the tint's name: for that one the stand becomes wood, for others it
        // keeps the main colour.
        var stand = piece.Tint == "Kraft" ? Wood : main;
        piece.In(stand).Box(0, 0, 0.01f, 0.92f, 0.42f, 0.41f, 0.02f);
        foreach (float side in Sides)
            piece.Door(Pale(stand, 0.24f), Gold, 0.225f * side, 0.05f, 0.42f, 0.33f, -0.17f * side, face: -0.195f);
        piece.In(Dark).Box(0, 0.42f, 0, 0.92f, 0.04f, 0.43f, 0.01f).Box(0, 0.835f, 0, 0.92f, 0.05f, 0.43f, 0.014f);
        piece.In(Steel).Box(0.2f, 0.882f, 0, 0.3f, 0.012f, 0.12f, 0);
        piece.In(Water, 0.3f).Box(0, 0.46f, 0, 0.88f, 0.375f, 0.38f, 0);
        piece.In(Pale(Water, 0.45f), 0.3f).Patch(0, 0.79f, front + 0.0005f, 0.88f, 0.05f);
        // A little wider and deeper than the water, so the sand shows through its faces instead of
        // sharing them. The hills below keep this paint.
        piece.In(Sand).Box(0, 0.46f, 0, 0.884f, 0.05f, 0.383f, 0);
        piece.Hill(-0.2f, 0.5f, 0.25f, 0.035f, front, front - 0.002f).Hill(0.24f, 0.5f, 0.2f, 0.05f, front, front - 0.002f);
        piece.Weed(-0.37f, 0.51f, front - 0.003f, 0.19f, left: true).Weed(-0.29f, 0.51f, front - 0.003f, 0.26f, left: false);
        piece.Weed(0.36f, 0.51f, front - 0.003f, 0.24f, left: true).Weed(0.3f, 0.51f, front - 0.003f, 0.15f, left: false);
        piece.In(Lilac).Hill(0.12f, 0.505f, 0.1f, 0.09f, front, front - 0.006f, 8);
        piece.In(Deepen(Lilac, 0.5f)).Hill(0.12f, 0.505f, 0.035f, 0.05f, front - 0.006f, front - 0.0075f, 6);
        // The pupils, the foremost part of a fish, reach -0.213. The tank's frame ends at -0.215,
        // so the fish stay behind it.
        piece.Fish(-0.12f, 0.68f, front - 0.004f, 0.075f, right: false, Coral, Sun);
        piece.Fish(0.2f, 0.7f, front - 0.004f, 0.058f, right: true, Sun, Coral);
        piece.Fish(0.03f, 0.775f, front - 0.004f, 0.04f, right: false, Pink, Lilac);
        piece.Bubbles(-0.23f, 0.7f, front - 0.001f).Bubbles(0.3f, 0.66f, front - 0.001f);
        piece.In(Color.White).Patch(-0.37f, 0.74f, front - 0.001f, 0.025f, 0.13f, -30);
    }

    public static void Globe(Carpenter piece, Color main)
    {
        piece.In(Wood).Turned(0, 0, 0, 14,
            0.15f, 0, 0.158f, 0.02f, 0.07f, 0.05f, 0.035f, 0.1f, 0.05f, 0.19f, 0.028f, 0.27f, 0.03f, 0.36f, 0.048f, 0.4f, 0.02f,
            0.435f, 0, 0.435f);
        // Ten steps of 20.5 degrees make an arc of 205. At 0.212 with a tube of 0.012 its inside
        // is at 0.2, clear of the lands at 0.1955.
        Vector3[] arc = [.. Row(11, 20.5f, 7.5f).Select(degrees => Dial(degrees, 0.212f, 0, 0.66f))];
        // The ocean chooses no paint itself; it relies on Sky being set just before Put.
        piece.In(Gold).Bent(0.012f, 6, arc).Ball(arc[^1], 0.024f).In(Sky).Put(0, 0.66f, 0, ocean => ocean.Ball(0, 0, 0, 0.19f, 2));
        foreach (var (east, north, wide, high, paint) in lands) piece.In(paint).Land(0.66f, 0.1955f, east, north, wide, high);
        piece.In(Coral).Ball(0.065f, 0.72f, -0.187f, 0.011f, 0);          // we are here
    }

    // Degrees around and up from the front, and how far it reaches.
    static readonly (float East, float North, float Wide, float High, Color Paint)[] lands =
    [
        (-32, 35, 32, 24, Leaf), (-22, -22, 17, 27, LeafLight), (32, 8, 21, 30, LeafLight), (42, 44, 42, 21, Leaf), (0, 84, 30, 18, White),
        (10, -82, 34, 16, White), (100, 20, 30, 30, Leaf), (75, -28, 18, 13, Sand), (-115, 10, 28, 34, Leaf), (180, 5, 26, 36, LeafLight),
    ];

    // A continent on a ball.
    static void Land(this Carpenter piece, float middle, float radius, float east, float north, float width, float height)
    {
        const int coastPoints = 9;
        // At reads center, so center has to be assigned before heart is worked out.
        Vector3 center = new(0, middle, 0), heart = At(0, 0);
        Span<Vector3> shore = stackalloc Vector3[coastPoints];
        for (int i = 0; i < coastPoints; i++)
        {
            var (sin, cos) = SinCos(i * Tau / coastPoints);
            // Scales the reach of this coast point. Only the point's number and the land's east go
            // in, so the outline doesn't depend on the land's size.
            float bay = 0.78f + 0.4f * Hash(i, east);
            shore[i] = At(width * bay * cos, height * bay * sin);
        }
        for (int i = 0; i < coastPoints; i++)
        {
            // Midpoints are lifted back to the land's radius, and each stretch of coast becomes
            // three triangles. One flat edge over 32 degrees would sag to 0.1955 * cos 16 = 0.188,
            // under the ocean at 0.19; halves of 16 degrees stay at 0.194. The remainder joins the
            // last point to the first.
            Vector3 a = shore[i], b = shore[(i + 1) % coastPoints], inner = Between(a, heart), next = Between(b, heart);
            piece.Skin(heart, inner, next, center).Skin(inner, a, b, center).Skin(inner, b, next, center);
        }

        // The offsets are degrees from the land's own middle. Turns don't commute, so their order
        // matters.
        Vector3 At(float dx, float dy) =>
            center + Vector3.Transform(Ahead, Yaw(-east) * Lean(north) * Yaw(-dx) * Lean(dy)) * radius;
        // The two points must not lie opposite each other: their middle would be the centre, which
        // has no direction to normalize.
        Vector3 Between(Vector3 a, Vector3 b) => center + Vector3.Normalize((a + b) / 2 - center) * radius;
    }

    public static void Books(Carpenter piece, Color main)
    {
        // The top of the pile so far, raised by Pile. After four books it is 0.216, where the mug
        // stands, so the mug and its heart must come last.
        float y = 0;
        Pile(0.36f, 0.06f, 0, Teal);
        Pile(0.33f, 0.056f, 9, Beside(main, Coral, Pink));
        Pile(0.3f, 0.05f, -7, Sun);
        Pile(0.27f, 0.05f, 13, Lilac);
        piece.In(Coral).Box(-0.1f, 0.012f, -0.136f, 0.03f, 0.04f, 0.02f, 0);
        piece.Put(0.02f, y, 0, Mug(main, new(0.48f, 0.3f, 0.22f)), yaw: -25, size: 1.35f);
        piece.In(Cream).Heart(0, y + 0.05f, -0.046f, -0.056f, 0.045f);

        void Pile(float width, float thick, float yaw, Color paint)
        {
            piece.Put(0, y, 0, Book(paint, width, thick), yaw);
            // Only after the book is placed, since it stands on the old height.
            y += thick;
        }
    }

    /// <summary>A toy train that runs round the table when nobody looks.</summary>
    public static void Train(Carpenter piece, Color main)
    {
        piece.In(Wood);
        foreach (float sleeper in Row(8, 0.12f)) piece.Box(sleeper, 0, 0, 0.05f, 0.016f, 0.24f, 0);
        piece.In(Deepen(Wood, 0.4f));
        foreach (float side in Sides) piece.Box(0, 0.014f, 0.075f * side, 0.94f, 0.014f, 0.02f, 0);
        Engine(piece, main, Accent(main));
        Wagon(piece, 0.09f, Beside(main, Mint, Coral));
        Wagon(piece, 0.33f, Beside(main, Sun, Teal));
        // The balls and blocks sink below the wagons' top at 0.178, so the solid boxes look like
        // open trucks with a load.
        piece.In(Coral).Ball(0.05f, 0.19f, 0, 0.038f).In(Sky).Ball(0.125f, 0.192f, 0.01f, 0.042f)
            .In(Pink).Ball(0.088f, 0.228f, -0.01f, 0.03f);
        piece.In(Lilac).Tilted(0.3f, 0.2f, 0, 0.075f, 0.075f, 0.075f, Yaw(20), 0.008f);
        piece.In(Pink).Tilted(0.375f, 0.195f, 0.01f, 0.058f, 0.065f, 0.065f, Yaw(-15), 0.008f);
    }

    static void Engine(Carpenter piece, Color main, Color trim)
    {
        piece.In(Dark).Box(-0.25f, 0.072f, 0, 0.31f, 0.03f, 0.12f, 0).In(main).Rod(-0.39f, 0.15f, 0, -0.19f, 0.15f, 0, 0.056f, 12);
        piece.In(Pale(main, 0.3f)).Box(-0.14f, 0.1f, 0, 0.11f, 0.155f, 0.14f, 0.012f);
        piece.In(trim).Box(-0.14f, 0.252f, 0, 0.15f, 0.022f, 0.17f, 0.008f).Rod(-0.385f, 0.15f, 0, -0.398f, 0.15f, 0, 0.034f, 10);
        // The band's radius is 0.0015 more than the boiler's, just enough to stand out.
        piece.Rod(-0.3f, 0.15f, 0, -0.282f, 0.15f, 0, 0.0575f, 12).Ball(-0.255f, 0.21f, 0, 0.027f);
        piece.In(Sky).Patch(-0.14f, 0.202f, -0.0715f, 0.065f, 0.055f);
        piece.In(Dark).Post(-0.335f, 0.195f, 0, 0.019f, 0.05f, 8, 0.02f).Post(-0.335f, 0.235f, 0, 0.022f, 0.028f, 8, 0.034f);
        ReadOnlySpan<Vector3> cowcatcher =
            [new(-0.42f, 0.05f, -0.06f), new(-0.39f, 0.05f, -0.06f), new(-0.39f, 0.05f, 0.06f), new(-0.42f, 0.05f, 0.06f)];
        // The second argument moves the four foot corners 0.03 back and 0.045 up to form the top,
        // which makes the front slope.
        piece.In(trim).Slab(cowcatcher, new(0.03f, 0.045f, 0));
        foreach (float x in (float[])[-0.34f, -0.25f, -0.15f]) Wheels(piece, x, 0.04f);
        // The rod's middle is at 0.068, the axle height of wheels with radius 0.04, and its back
        // touches the hubs at -0.084. It has to follow the wheels.
        piece.In(Steel).Box(-0.245f, 0.062f, -0.087f, 0.22f, 0.012f, 0.006f, 0);
    }

    static void Wagon(Carpenter piece, float x, Color paint)
    {
        // The small box is the coupling. For the wagon at 0.33 it runs from 0.175 to 0.245 and
        // bridges the gap between 0.185 and 0.235.
        piece.In(Dark).Box(x, 0.072f, 0, 0.19f, 0.03f, 0.12f, 0).Box(x - 0.12f, 0.08f, 0, 0.07f, 0.012f, 0.02f, 0);
        piece.In(paint).Box(x, 0.098f, 0, 0.19f, 0.08f, 0.14f, 0.012f).In(Pale(paint, 0.45f)).Patch(x, 0.14f, -0.0708f, 0.15f, 0.02f);
        foreach (float axle in Row(2, 0.11f, x)) Wheels(piece, axle, 0.036f);
    }

    static void Wheels(Carpenter piece, float x, float radius)
    {
        // 0.028 is the top of the rails, so wheels of differing radius all rest on them: 0.04 puts
        // the axle at 0.068, 0.036 at 0.064.
        float y = 0.028f + radius;
        piece.In(Dark);
        foreach (float side in Sides) piece.Rod(x, y, 0.062f * side, x, y, 0.08f * side, radius, 10);
        piece.In(Cream).Plate(x, y, -0.08f, -0.084f, radius * 0.45f, 8);
    }

    public static void Vase(Carpenter piece, Color main)
    {
        piece.In(main).Banded(0, 0, 0, 16, Beside(main, Pale(main, 0.55f), Coral), 2, 3,
            0.07f, 0, 0.078f, 0.01f, 0.121f, 0.1f, 0.122f, 0.15f, 0.112f, 0.2f, 0.058f, 0.295f, 0.07f, 0.34f, 0.052f, 0.34f, 0.046f, 0.31f);
        // A flat disc slightly wider than the neck's inner end, 0.047 against 0.046, so no gap
        // shows at its edge.
        piece.In(Soil).Turned(0, 0.312f, 0, 10, 0.047f, 0, 0, 0);
        Stem(new(-0.12f, 0.49f, -0.04f), Coral);
        Stem(new(0.11f, 0.51f, -0.06f), Pink);
        Stem(new(0, 0.56f, 0.02f), Sun);
        Stem(new(-0.04f, 0.46f, 0.1f), Pink);
        Stem(new(0.05f, 0.44f, -0.12f), Coral);
        for (int i = 0; i < 5; i++)
        {
            // Five leaves, 72 degrees apart, leaning outwards and up. The direction also gives the
            // root: 0.02 from the middle, at 0.298 + 0.022 = 0.32, just above the soil.
            var way = Circle(72 * i + 40.107f, 1, 1.1f);
            piece.In(i % 2 == 0 ? Leaf : LeafLight).Leaf(way * 0.02f + V(0, 0.298f, 0), way, Up, 0.2f, 0.07f, 0.05f);
        }

        // The foot takes 0.15 of the flower's sideways offset, so a head at -0.12 starts at -0.018
        // and the stems fan out of the narrow neck. They begin at 0.31, just under the soil.
        void Stem(Vector3 head, Color paint) => piece.Tulip(new(0.15f * head.X, 0.31f, 0.15f * head.Z), head, paint, 1.15f);
    }
}
