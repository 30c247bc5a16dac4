/*
 * Hangs one thing on a cord in each gap between lamps. Hang picks the height and draws the cord;
 * on floor 1 it then adds a balloon, plane or moon as a swaying node, and elsewhere it draws a
 * plant basket straight into the room's own Geo, where it keeps still. The builders work around
 * their own zero, the point where the cord ends, so the placing is left to Hang.
 */
namespace Pennyway.Content;

/// <summary>What hangs between the lamps of an upper storey: things that fly over the toys, plants in the home.</summary>
static class StoreyCeiling
{
    const float ToysHeight = 2.5f;                                        // metres
    const float PlantsHeight = 2.68f;
    const float Z = -1.15f;

    /// <summary>Hangs what belongs between two lamps; `number` counts the gaps.</summary>
    public static void Hang(Geo room, Node parent, int floor, int number, float x, float ceiling)
    {
        // Odd gaps hang 0.06 higher, so that the row isn't one straight line.
        var at = V(x, (floor == 1 ? ToysHeight : PlantsHeight) + 0.06f * (number % 2), Z);
        room.Color("B9A79C").Tube(at, at with { Y = ceiling }, 0.005f, 3);
        if (floor != 1)
        {
            // The placement holds until it is disposed at the return, so the basket is drawn
            // relative to the cord's end. Even gaps turn it by -17.19 degrees, odd ones by +17.19.
            using var basket = room.Placed(at, new(0, (number % 2 * 2 - 1) * 17.19f, 0));
            Basket(room, number);
            return;
        }
        // The cast in the first case gives the whole switch its type, which the bare method names
        // and the short new in the others rely on.
        var (name, build, swing) = (number % 3) switch
        {
            0 => ("ToyBalloon", (Action<Geo>)Balloon, V(3, 16, 3)),
            1 => ("ToyPlane", Plane, new(3, 38, 6)),
            _ => ("ToyMoon", Moon, new(0, 26, 3)),
        };
        // Toys of one kind share a name and a shape. The period follows from the kind, 7, 8 or 9
        // seconds, so different toys don't swing in step.
        Geo.Shared(name, parent, at, room.Skin!, build).Add(new Sways { Degrees = swing, Seconds = 7 + number % 3 });
    }

    // A hot-air balloon with a passenger.
    static void Balloon(Geo g)
    {
        // Twice the number of paints, so the stripes go round without a seam.
        const int gores = 10;
        string[] paints = ["F0806C", "FFF3DC", "7CC4EE", "FFF3DC", "FFD65C"];
        // Radius and height of each ring, from the mouth to the top; both lists need the same
        // length. The last radius of 0 closes the top, where the pieces narrow to triangles.
        ReadOnlySpan<float> reach = [0.035f, 0.12f, 0.18f, 0.17f, 0.1f, 0], high = [-0.12f, -0.02f, 0.1f, 0.2f, 0.28f, 0.3f];
        for (int i = 0; i < gores; i++)
        {
            g.Color(paints[i % paints.Length]);
            for (int k = 0; k + 1 < reach.Length; k++)
            {
                Vector3 a = On(i, reach[k], high[k]), b = On(i + 1, reach[k], high[k]), c = On(i + 1, reach[k + 1], high[k + 1]);
                Vector3 d = On(i, reach[k + 1], high[k + 1]);
                Vector3 middle = new(0, 0.08f, 0);
                // Facing and normals all point away from one middle inside the balloon, so the
                // flat pieces are shaded as one round skin.
                g.Poly(a + c - 2 * middle, [a, d, c, b], [a - middle, d - middle, c - middle, b - middle]);
            }
        }
        g.Color("B97A48").Box(0, -0.27f, 0, 0.09f, 0.07f, 0.08f);
        foreach (float side in Sides) g.Tube(new(0.04f * side, -0.24f, -0.03f), new(0.032f * side, -0.11f, -0.02f), 0.004f, 3);
        g.Color("D69A66").Ball(0, -0.21f, 0, 0.034f);
        foreach (float side in Sides) g.Ball(0.025f * side, -0.18f, 0, 0.013f, 0);

        static Vector3 On(int i, float reach, float height) => Circle(360f / gores * i, reach, height);
    }

    // A biplane that flies to the left.
    static void Plane(Geo g)
    {
        g.Color("F0806C").Tube(new(-0.14f, 0, 0), new(0.2f, 0.02f, 0), 0.055f, 8, 0.022f);
        g.Color("FFD65C").Box(-0.05f, 0.09f, 0, 0.1f, 0.014f, 0.46f);
        g.Box(-0.05f, -0.04f, 0, 0.1f, 0.014f, 0.46f);
        g.Box(0.18f, 0.03f, 0, 0.06f, 0.012f, 0.17f);
        g.Color("7CC4EE").Prism(-0.006f, 0.006f, 0.14f, 0.03f, 0.17f, 0.12f, 0.22f, 0.12f, 0.22f, 0.03f);
        g.Color("8A6A4C");
        foreach (float side in Sides) g.Box(-0.05f, 0.025f, 0.17f * side, 0.01f, 0.13f, 0.01f);
        g.Color("FFF7EC").Ball(-0.155f, 0, 0, 0.028f);
        // The propeller stands still, tilted by 28 degrees.
        g.Color("B97A48").Box(new(-0.175f, 0, 0), new(0.008f, 0.22f, 0.025f), 0, Maths.Euler(28, 0, 0));
        g.Color("5A4650");
        foreach (float side in Sides)
        {
            // A tube only 0.016 long and 0.028 in radius makes a wheel.
            g.Tube(new(-0.07f, -0.1f, 0.07f * side - 0.008f), new(-0.07f, -0.1f, 0.07f * side + 0.008f), 0.028f, 8);
            g.Tube(new(-0.07f, -0.1f, 0.06f * side), new(-0.04f, -0.03f, 0.04f * side), 0.008f, 4);
        }
    }

    // A crescent that swings a few stars.
    static void Moon(Geo g)
    {
        const int steps = 8;
        g.Color("FFD65C");
        // Outer and inner edge meet at both tips, so the first and the last piece are triangles.
        // The two sides are drawn as separate faces, 0.024 apart.
        for (int i = 0; i < steps; i++)
            foreach (float side in Sides)
                g.Poly(new(0, 0, side),
                    [Edge(i, 0.2f, side), Edge(i + 1, 0.2f, side), Edge(i + 1, 0.1f, side), Edge(i, 0.1f, side)]);
        // each from a place on the crescent
        foreach (var (x, from, y, paint) in ((float, float, float, string)[])
        [
            (0.055f, 0.19f, 0, "F7A3B5"), (-0.075f, -0.15f, -0.31f, "7CC4EE"), (0.045f, -0.19f, -0.41f, "FF9F6B"),
        ])
        {
            // The thread is from - y long, so a star has to hang below its place on the crescent.
            g.Color("B9A79C").Box(x, (from + y) / 2, 0, 0.004f, from - y, 0.004f);
            g.Color(paint);
            for (int i = 0; i < 5; i++)
            {
                float arm = 90 + 72 * i;
                // Five arms, 72 degrees apart. The notches are 36 degrees to either side of a tip,
                // so neighbouring arms share them: 90 + 36 = 162 - 36.
                Vector3 tip = Dial(arm, 0.062f, x, y), right = Dial(arm - 36, 0.028f, x, y), left = Dial(arm + 36, 0.028f, x, y);
                foreach (float side in Sides) g.Poly(new(0, 0, side), [new(x, y, 0.006f * side), right, tip, left]);
            }
        }

        // Runs through the left half of a turn. Both edges are 0.2 high but differ in width, so
        // the crescent is 0.1 thick in the middle and 0 at the tips.
        static Vector3 Edge(int i, float width, float side)
        {
            var (sin, cos) = SinCos(PI / 2 + i * PI / steps);
            return new(width * cos + 0.05f, 0.2f * sin, 0.012f * side);
        }
    }

    // A trailing plant in a basket.
    static void Basket(Geo g, int number)
    {
        string[] pots = ["FFF3DC", "F0A08C"];
        g.Color("B9A79C");
        // Three cords from the pot's rim, meeting 0.12 above the end of the long one.
        foreach (var (x, z) in ((float, float)[])[(-0.12f, 0), (0.12f, 0), (0, -0.12f)])
            g.Tube(new(x, -0.12f, z), new(0, 0.12f, 0), 0.004f, 3);
        g.Color(pots[number % 2]).Lathe(new(0, -0.24f, 0), [0, 0, 0.09f, 0.02f, 0.13f, 0.12f, 0.12f, 0.125f], 10);
        for (int i = 0; i < 13; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, spread the leaves around without any
            // lining up.
            var (sin, cos) = SinCos(i * 2.4f);
            var low = i / 12f;
            g.Color(Props.Greens[i % 3]);
            // The first leaves rise and the later ones hang: the upward part goes from 1.1 to -0.5
            // as low goes from 0 to 1. Min limits how far they reach to the back.
            g.Leaf(new(0.05f * cos, -0.11f, 0.05f * sin), Vector3.Normalize(new(cos, 1.1f - 1.6f * low, Min(sin, 0.5f))),
                new(-0.3f * cos, 1, -0.3f * sin), 0.23f, 0.085f, g.Skin!, 0.05f + 0.06f * low, 0.2f, 2);
        }
        foreach (float side in Sides)
        {
            g.Color("6DB36A").Tube(new(0.1f * side, -0.12f, -0.05f), new(0.12f * side, -0.25f, -0.055f), 0.006f, 3);
            for (int i = 0; i < 3; i++)
            {
                g.Color(i % 2 == 0 ? "8CC66C" : "6DB36A");
                // Three leaves down each trailing stem, the middle one reaching less far out than
                // the others.
                g.Leaf(new(0.12f * side, -0.13f - 0.055f * i, -0.05f), new(side * (0.6f - 0.3f * (i % 2)), -0.5f, -0.5f), new(0, 0.6f, -1),
                    0.1f, 0.07f, g.Skin!, 0.02f, 0.2f, 2, bothSides: false);
            }
        }
    }
}
