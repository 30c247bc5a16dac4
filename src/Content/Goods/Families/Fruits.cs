/*
 * Draws fruit and vegetables, singly or in small heaps, from turned outlines, balls, bent tubes
 * and loose polygons. AddKinds is given the table from kind to method under the family name fruit,
 * and the chosen method gets the builder and the item, from which it takes paints but no sizes.
 * Leaf is a helper that several methods share; the local At in Melon and Pineapple gives the
 * corners of their grids. Color holds for the shapes after it, so paint comes before shape.
 */
namespace Pennyway.Content;

/// <summary>Models of fruit and vegetables by the piece.</summary>
static class Fruits
{
    public static void Enter() => Goods.AddKinds("fruit", new()
    {
        ["apple"] = Apple, ["tomato"] = Tomato, ["orange"] = Orange, ["lemon"] = Lemon, ["banana"] = Banana,
        ["carrot"] = Carrot, ["cucumber"] = Cucumber, ["broccoli"] = Broccoli, ["pear"] = Pear, ["pepper"] = Pepper,
        ["garlic"] = Garlic, ["onion"] = Onion, ["eggplant"] = Eggplant, ["grape"] = Grapes, ["avocado"] = Avocado,
        ["melon"] = Melon, ["cherry"] = Cherries, ["peach"] = Peach, ["kiwi"] = Kiwi, ["pineapple"] = Pineapple,
    });

    static void Apple(Geo g, Good good)
    {
        // The outline dips at its end, from 0.088 at the shoulder to 0.079 on the axis, which
        // makes the hollow. The stalk starts just below that, at 0.078, so its end is buried.
        g.Color(good.Main).Lathe(
            [0.012f, 0.002f, 0.028f, 0.006f, 0.041f, 0.022f, 0.049f, 0.046f, 0.048f, 0.064f, 0.038f, 0.081f, 0.02f, 0.088f, 0, 0.079f], 12);
        g.Color("E6F5A8").Fleck(V(-0.03f, 0.058f, -0.037f), V(-0.7f, 0.2f, -0.7f), 0.01f, 0.02f);
        g.Color("br").Tube(V(0, 0.078f, 0), V(0.006f, 0.1f, 0), 0.0035f, 4);
        Leaf(g, V(0.004f, 0.092f, 0), 0.034f, 20);
    }

    static void Tomato(Geo g, Good good)
    {
        g.Color(good.Main).Lathe(
            [0.014f, 0, 0.034f, 0.005f, 0.047f, 0.02f, 0.051f, 0.037f, 0.046f, 0.054f, 0.033f, 0.067f, 0.014f, 0.072f, 0, 0.066f], 12);
        g.Color(good.Second);
        var top = V(0, 0.072f, 0);
        for (int i = 0; i < 5; i++)
        {
            // way points outwards and aside across it. The sepal leaves the top at 0.072 and its
            // tip comes down to 0.067, about 0.003 above the skin at that distance, so it follows
            // the curve without sinking in.
            Vector3 way = Circle(72 * i), aside = 0.009f * V(-way.Z, 0, way.X), foot = 0.016f * way + top;
            g.Poly(Up, [top, foot + aside, Circle(72 * i, 0.036f, 0.067f), foot - aside]);
        }
        g.Tube(V(0, 0.068f, 0), V(0.004f, 0.083f, 0), 0.0035f, 4);
    }

    static void Orange(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0, 0, 0.03f, 0.008f, 0.048f, 0.032f, 0.048f, 0.06f, 0.032f, 0.084f, 0, 0.092f], 12);
        g.Color("E27F30").Strew(V(0, 0.046f, 0), V(0.049f, 0.046f, 0.049f), 12, 0.004f, 0.004f, 0);
        g.Color("dg").Lathe(V(0, 0.09f, 0), [0.007f, 0, 0, 0.005f], 5);
        Leaf(g, V(0.003f, 0.092f, 0), 0.04f, 10);
    }

    static void Lemon(Geo g, Good good)
    {
        g.Color(good.Main).Put(V(0, 0.036f, 0), V(0, 0, 8), lemon => lemon.AddRolled(
            [
                0, -0.054f, 0.008f, -0.049f, 0.012f, -0.042f, 0.025f, -0.031f, 0.035f, -0.014f,
                0.038f, 0.002f, 0.034f, 0.018f, 0.023f, 0.032f, 0.01f, 0.042f, 0, 0.046f,
            ], 10));
        g.Color("wh").Fleck(V(-0.012f, 0.06f, -0.026f), V(-0.2f, 0.7f, -0.7f), 0.016f, 0.008f);
        Leaf(g, V(0.046f, 0.042f, 0), 0.022f, 40);
    }

    static void Banana(Geo g, Good good)
    {
        for (int i = 0; i < 3; i++)
        {
            // The three lie 0.03 apart at the body, but z is multiplied by 0.3 at the stalk end,
            // so they draw together to within 0.009 of the middle, where one shared stalk joins
            // them. The middle one is 6 per cent longer.
            float z = (i - 1) * 0.03f, reach = i == 1 ? 1.06f : 1;
            g.Color(i == 1 ? "FFE07A" : good.Main);
            g.Bent(6, (-0.072f * reach, 0.078f, z * 0.3f, 0.007f), (-0.062f * reach, 0.046f, z * 0.8f, 0.021f),
                (-0.02f * reach, 0.022f, z, 0.024f), (0.034f * reach, 0.022f, z, 0.022f), (0.07f * reach, 0.046f, z, 0.007f));
            g.Color(good.Second).Tube(V(0.07f * reach, 0.042f, z), V(0.075f * reach, 0.048f, z), 0.006f, 4, 0.004f);
        }
        g.Color(good.Second).Bent(5, (-0.07f, 0.074f, 0, 0.013f), (-0.071f, 0.092f, 0, 0.009f));
    }

    static void Carrot(Geo g, Good good)
    {
        foreach (var (x, y, turn) in new[] { (-0.026f, 0.017f, 5f), (0.026f, 0.017f, -5f), (0, 0.046f, 0f) })
        {
            g.Put(V(x, y, 0), V(0, turn, 0), one =>
            {
                one.Color(good.Main).Reaching([0, -0.09f, 0.006f, -0.084f, 0.014f, -0.02f, 0.02f, 0.044f, 0.012f, 0.054f, 0, 0.055f], 8);
                one.Color("F7B374").Fleck(V(0, 0.0185f, 0.02f), V(0, 1, -0.1f), 0.014f, 0.003f);
                one.Fleck(V(0.003f, 0.0135f, -0.028f), V(0, 1, -0.1f), 0.011f, 0.003f);
            });
            // Only the carrot on top has x at exactly zero, which picks its paint. The same x,
            // times 1.3 and 1.5, spreads the greens of the lower two outwards, while those of the
            // top one go straight back.
            g.Color(x == 0 ? "li" : good.Second);
            g.Bent(4, (x, y, 0.05f, 0.005f), (x * 1.3f, y + 0.018f, 0.085f, 0.013f), (x * 1.5f, y + 0.026f, 0.104f, 0.002f));
        }
    }

    // Cut open to the front, or they could be anything green.
    static void Cucumber(Geo g, Good good)
    {
        const float radius = 0.027f;
        foreach (var (x, y, turn) in new[] { (-0.029f, radius, 2f), (0.029f, radius, -2f), (0, 0.072f, 0f) })
            g.Put(V(x, y, 0), V(0, turn, 0), one =>
            {
                // Height tells the top cucumber, at 0.072, from the two that lie at y = radius. It
                // sticks out 0.008 further, and the discs and seeds are placed from front so that
                // they move with it.
                float front = y > radius ? -0.092f : -0.084f;
                one.Color(y > radius ? good.Main : "4B9A58").Reaching([radius, front, radius, 0.06f, 0.02f, 0.086f, 0, 0.094f], 10);
                one.Color("E6F4AE").Spot(0, 0, front - 0.0006f, radius * 0.86f, radius * 0.86f, 10);
                one.Color("B5D873").Spot(0, 0, front - 0.0012f, radius * 0.5f, radius * 0.5f, 7);
                one.Color("FFFDF7");
                // The spin is in radians and grows by 2.1, the same as the 120.3 degrees between
                // seeds, so they keep one position relative to the centre.
                for (int i = 0; i < 3; i++)
                    one.Fleck(Dial(120.3f * i + 28.65f, 0.008f, z: front - 0.002f), Ahead, 0.0045f, 0.008f, i * 2.1f - 1);
            });
    }

    static void Broccoli(Geo g, Good good)
    {
        g.Color(good.Second).Lathe([0.022f, 0, 0.018f, 0.03f, 0.03f, 0.06f], 8);
        for (int i = 0; i < 6; i++)
            g.Color(i % 2 == 0 ? good.Main : "4E9E5F").Ball(Circle(60 * i + 28.648f, 0.036f, 0.078f), V(0.028f, 0.026f, 0.028f), 1, 0.2f);
        g.Color("74C37C").Ball(V(0, 0.1f, 0), V(0.036f, 0.028f, 0.036f), 1, 0.2f);
    }

    static void Pear(Geo g, Good good)
    {
        g.Color(good.Main).Lathe(
            [0.01f, 0.002f, 0.036f, 0.01f, 0.045f, 0.036f, 0.036f, 0.066f, 0.022f, 0.09f, 0.018f, 0.108f, 0.008f, 0.117f, 0, 0.115f], 12);
        g.Color("E6C25A").Fleck(V(-0.026f, 0.046f, -0.036f), V(-0.6f, 0.1f, -0.8f), 0.014f, 0.03f);
        g.Color(good.Second).Tube(V(0, 0.112f, 0), V(0.007f, 0.13f, 0), 0.0035f, 4);
        Leaf(g, V(0.004f, 0.12f, 0), 0.03f, 15);
    }

    static void Pepper(Geo g, Good good)
    {
        for (int i = 0; i < 4; i++)
            g.Color(i % 2 == 0 ? good.Main : "D2433F").Ball(Circle(90 * i + 45, 0.019f, 0.046f), V(0.026f, 0.046f, 0.026f), 1);
        g.Color("FFB0A4").Fleck(V(-0.02f, 0.06f, -0.044f), V(-0.3f, 0.3f, -1), 0.008f, 0.024f);
        g.Color("dg").Lathe(V(0, 0.084f, 0), [0.02f, 0, 0.01f, 0.006f, 0.006f, 0.024f, 0, 0.025f], 6);
    }

    static void Garlic(Geo g, Good good)
    {
        for (int i = 0; i < 6; i++)
            g.Color(i % 2 == 0 ? good.Main : "F3E6DF").Ball(Circle(60 * i, 0.017f, 0.026f), V(0.021f, 0.027f, 0.021f), 1);
        g.Color(good.Second).Lathe(V(0, 0.044f, 0), [0.018f, 0, 0.007f, 0.014f, 0.006f, 0.032f, 0, 0.033f], 6);
        g.Color("D9B8C9").Fleck(V(-0.01f, 0.026f, -0.0385f), V(-0.2f, 0, -1), 0.004f, 0.03f);
    }

    static void Onion(Geo g, Good good)
    {
        g.Color(good.Main).Lathe(
            [0.008f, 0, 0.03f, 0.008f, 0.045f, 0.036f, 0.036f, 0.062f, 0.014f, 0.076f, 0.006f, 0.092f, 0.009f, 0.1f], 12);
        g.Color("B57A45");
        g.Dots(0.0458f, 0.038f, 5, 31.513f, 0.003f, 0.026f);
        g.Color("F2D9A8").Fleck(V(-0.024f, 0.052f, -0.032f), V(-0.5f, 0.5f, -0.8f), 0.008f, 0.016f);
    }

    static void Eggplant(Geo g, Good good)
    {
        g.Color(good.Main).Put(V(0, 0.036f, 0), V(-4, 76, 0), one =>              // lies along the crate
        {
            one.Reaching([0, -0.086f, 0.024f, -0.078f, 0.038f, -0.046f, 0.036f, -0.01f, 0.024f, 0.04f, 0.018f, 0.06f], 12);
            // The cap starts 0.027 wide where the fruit is about 0.025, so it slips over the neck
            // instead of vanishing inside it.
            one.Color(good.Second).Reaching([0.027f, 0.036f, 0.021f, 0.056f, 0.006f, 0.068f, 0.006f, 0.092f, 0, 0.092f], 7);
            one.Color("la").Fleck(V(-0.016f, 0.0325f, -0.04f), V(-0.45f, 0.9f, -0.1f), 0.008f, 0.036f);
        });
    }

    static void Grapes(Geo g, Good good)
    {
        Vector3[] grapes =
        [
            V(-0.04f, 0.06f, -0.018f), V(0, 0.064f, -0.028f), V(0.04f, 0.06f, -0.018f), V(-0.022f, 0.038f, -0.052f),
            V(0.022f, 0.038f, -0.052f), V(0, 0.022f, -0.08f), V(-0.022f, 0.06f, 0.022f), V(0.024f, 0.06f, 0.022f),
        ];
        for (int i = 0; i < grapes.Length; i++)
            g.Color(i % 3 == 1 ? "9163B5" : good.Main).Ball(grapes[i], V(0.023f, 0.022f, 0.023f), 1);
        g.Color("br").Tube(V(0, 0.07f, 0.01f), V(0.006f, 0.105f, 0.03f), 0.004f, 4);
        Leaf(g, V(0.004f, 0.094f, 0.02f), 0.05f, 10);
    }

    // Cut open, or nobody would know it.
    static void Avocado(Geo g, Good good)
    {
        ReadOnlySpan<float> outline =
        [
            -0.01f, 0.002f, 0.01f, 0.002f, 0.03f, 0.014f, 0.038f, 0.036f, 0.032f, 0.064f, 0.018f, 0.092f, 0.008f, 0.106f,
            -0.008f, 0.106f, -0.018f, 0.092f, -0.032f, 0.064f, -0.038f, 0.036f, -0.03f, 0.014f,
        ];
        Span<float> inner = stackalloc float[outline.Length], heart = stackalloc float[outline.Length];
        for (int i = 0; i < outline.Length; i++)
        {
            // Numbers at even places are x and those at odd places y, so they shrink towards x = 0
            // and y = 0.05. The top corner at y 0.106 becomes 0.0987 in inner and 0.0881 in heart.
            float middle = i % 2 == 0 ? 0 : 0.05f;
            (inner[i], heart[i]) = (middle + (outline[i] - middle) * 0.87f, middle + (outline[i] - middle) * 0.68f);
        }
        // The three slabs step forwards, with fronts at -0.014, -0.0148 and -0.0156, so the larger
        // ones show as rings around the smaller.
        g.Color(good.Main).Prism(-0.014f, 0.02f, outline);
        g.Color(good.Second).Prism(-0.0148f, -0.0142f, inner);
        g.Color("le").Prism(-0.0156f, -0.015f, heart);
        g.Color("br").Ball(V(0, 0.038f, -0.015f), V(0.017f, 0.018f, 0.014f), 1);
        g.Color(good.Main).Ball(V(0, 0.042f, 0.02f), V(0.034f, 0.04f, 0.02f), 1);
    }

    static void Melon(Geo g, Good good)
    {
        // Has to be even, or two stripes of one paint would meet where the circle closes.
        const int sides = 16;
        ReadOnlySpan<float> rings = [0.03f, 0.1f, 0.32f, 0.55f, 0.78f, 0.96f];
        for (int i = 0; i < sides; i++) for (int k = 0; k + 1 < rings.Length; k++)
        {
            g.Color(i % 2 == 0 ? good.Main : good.Second);
            var (a, b, c, d) = (At(i, rings[k]), At(i, rings[k + 1]), At(i + 1, rings[k + 1]),
                At(i + 1, rings[k]));
            // Facing and normals come straight from the corner positions, which works because the
            // melon's middle is at the origin, with its lower half below zero. A shift added in At
            // would spoil the shading.
            g.Poly(a + c, [a, b, c, d], [Vector3.Normalize(a), Vector3.Normalize(b), Vector3.Normalize(c), Vector3.Normalize(d)]);
        }
        // Closes the hole that the last ring leaves at the top: there the ring is still about
        // 0.0125 wide, and the disc is 0.014.
        g.Color(good.Second).Top(0, 0.0845f, 0, 0.014f, 0.014f, 8);
        g.Color("gr").Bent(4, (0, 0.082f, 0, 0.005f), (0.006f, 0.092f, 0, 0.004f), (0.018f, 0.095f, -0.004f, 0.003f));

        Vector3 At(int i, float part)
        {
            var (up, reach) = SinCos((part - 0.5f) * PI);
            var (sin, cos) = SinCos((i + 0.5f) * 2 * PI / sides);
            return V(cos * reach * 0.1f, up * 0.085f, sin * reach * 0.1f);
        }
    }

    static void Cherries(Geo g, Good good)
    {
        foreach (float side in Sides)
        {
            g.Color(side < 0 ? good.Main : "D22F4E").Ball(V(side * 0.033f, 0.034f, 0), V(0.034f, 0.034f, 0.034f), 2);
            g.Color("FFD9D9").Fleck(V(side * 0.033f - 0.014f, 0.05f, -0.026f), V(-0.4f, 0.5f, -0.8f), 0.01f, 0.015f);
            // Both stalks start inside their cherry, whose top is at 0.068, and end at the same x
            // of 0.002, where the leaf is fixed.
            g.Color("7A9C3A").Bent(5, (side * 0.033f, 0.064f, 0, 0.004f), (side * 0.02f, 0.088f, 0, 0.0035f), (0.002f, 0.106f, 0, 0.0045f));
        }
        Leaf(g, V(0.002f, 0.102f, 0), 0.052f, 0);
    }

    // Two cheeks with a crease between them, one of them red from the sun.
    static void Peach(Geo g, Good good)
    {
        g.Color("FFAF6E").Globe(-0.012f, 0.042f, 0.003f, 0.04f, 0.042f, 0.044f);
        g.Color("F4805F").Globe(0.014f, 0.041f, 0, 0.038f, 0.041f, 0.045f);
        Leaf(g, V(-0.004f, 0.08f, 0), 0.054f, 8);
    }

    // Cut open, leaning back out of its crate.
    static void Kiwi(Geo g, Good good)
    {
        g.Put(V(0, 0.042f, 0), V(-16, 0, 0), one =>
        {
            one.Color("8A5A34").Reaching([0.04f, -0.022f, 0.042f, -0.012f, 0.03f, 0.004f, 0, 0.01f], 12);
            one.Color("8CCB3F").Spot(0, 0, -0.0222f, 0.035f, 0.035f, 12);
            one.Color("FBFBE0").Spot(0, 0, -0.023f, 0.013f, 0.013f, 8);
            one.Color("33302B");
            // At the angle 45 * i the spin is that angle less 90 degrees, so the longer side of a
            // seed points at the centre; i = 2, straight up, has a spin of zero.
            for (int i = 0; i < 8; i++) one.Fleck(Dial(45 * i, 0.02f, z: -0.0232f), Ahead, 0.006f, 0.009f, (i - 2) * PI / 4);
        });
    }

    static void Pineapple(Geo g, Good good)
    {
        const int sides = 10, rows = 5;
        for (int k = 0; k < rows; k++) for (int i = 0; i < sides; i++)
        {
            g.Color((i + k) % 2 == 0 ? good.Main : "C98F35");
            Vector3 a = At(i, k), b = At(i, k + 1), c = At(i + 1, k + 1), d = At(i + 1, k), middle = (a + b + c + d) / 4;
            // The tip is pushed 0.004 outwards from the middle of the four corners, so the
            // triangles form a low pyramid for a scale.
            var tip = middle + Vector3.Normalize(V(middle.X, 0, middle.Z)) * 0.004f;
            g.Poly(middle, [a, b, tip]);
            g.Poly(middle, [b, c, tip]);
            g.Poly(middle, [c, d, tip]);
            g.Poly(middle, [d, a, tip]);
        }
        for (int i = 0; i < 8; i++)
        {
            // Steps of 137.51 degrees, the golden angle, keep the leaves from standing in line.
            // The first five lean outwards and reach 0.175; the last three stand steeper and reach
            // 0.212.
            float way = 137.51f * i;
            var tip = i < 5 ? Circle(way, 0.046f, 0.175f) : Circle(way, 0.018f, 0.212f);
            g.Color(i % 2 == 0 ? good.Second : "dg").Tube(Circle(way, 0.016f, 0.118f), tip, 0.013f, 4, 0.001f);
        }

        static Vector3 At(int i, int k)
        {
            // The sine's angle goes from 0.1 PI at the foot to 0.96 PI at the top, so the radius
            // is about 0.044 below, close to 0.063 near the middle and 0.039 above.
            float part = (float)k / rows, radius = 0.036f + 0.027f * Sin(PI * Min(part * 0.86f + 0.1f, 1));
            // Half a side of turn per row staggers the corners, which slants the scales. After ten
            // sides At(10, k) falls on At(0, k) and the body closes.
            var (sin, cos) = SinCos((i + k * 0.5f) * 2 * PI / sides);
            return V(cos * radius, 0.126f * part, sin * radius);
        }
    }

    static void Leaf(Geo g, Vector3 at, float length, float lift)
    {
        var (sin, cos) = SinCos(lift * PI / 180);
        // lift is in degrees above the horizontal. For the apple, with length 0.034 and lift 20,
        // the tip is 0.032 along x, 0.0116 up and 0.0102 towards negative z from at.
        var tip = at + V(cos, sin, -0.3f) * length;
        var middle = (at + tip) / 2 + V(0, length * 0.12f, 0);
        // Two triangles share the line from at to tip. Their outer corners are raised by 0.12 of
        // the length, so the leaf is folded along that line, and the two greens bring the fold
        // out.
        g.Color("gr").Poly(V(0, 1, -0.6f), [at, middle + V(0, 0, length * 0.26f), tip]);
        g.Color("78C583").Poly(V(0, 1, -0.6f), [at, tip, middle - V(0, 0, length * 0.26f)]);
    }
}
