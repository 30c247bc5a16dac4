/*
 * Builds the metal goods with handles, with one method per kind, which Enter lists by name for the
 * "pot" goods. Most bodies are lathes, given as pairs of radius and height from the foot up, and a
 * profile that turns back inwards makes the rim and the inside. Contents, bands and lids are then
 * set against those radii, so a changed profile means checking the numbers after it. The front is
 * towards negative z, which is -90 degrees for Circle.
 */
namespace Pennyway.Content;

/// <summary>Models of metal goods with a handle: pots, pans, kettles, the copper for coffee, a watering can.</summary>
static class Pots
{
    public static void Enter() => Goods.AddKinds("pot", new()
    {
        ["pan"] = Pan, ["can"] = WateringCan, ["cezve"] = Cezve, ["pot"] = CookPot, ["holes"] = Colander, ["kettle"] = Kettle,
    });

    static void Pan(Geo g, Good good)
    {
        // The bowl is moved to x -0.06 to balance the handle: it reaches -0.164 on one side, and
        // the handle's last point is at 0.166 on the other.
        g.Color(good.Main).Lathe(V(-0.06f, 0, 0), [0.08f, 0, 0.104f, 0.04f], 14);
        g.Color("8B92A0").Lathe(V(-0.06f, 0, 0), [0.104f, 0.04f, 0.099f, 0.04f, 0.078f, 0.01f], 14);
        g.Color("4A4F5C").Top(-0.06f, 0.012f, 0, 0.08f, 0.08f);
        g.Color("FFFDF7").Top(-0.07f, 0.014f, -0.01f, 0.04f, 0.034f, 9);
        g.Color("am").Ball(V(-0.066f, 0.016f, -0.01f), V(0.016f, 0.008f, 0.016f), 1);
        g.Color("sv").Tube(V(0.04f, 0.034f, 0), V(0.07f, 0.046f, 0), 0.008f, 5);
        g.Color(good.Second).Bent(6, (0.066f, 0.045f, 0, 0.011f), (0.12f, 0.058f, 0, 0.013f), (0.166f, 0.064f, 0, 0.01f));
    }

    static void WateringCan(Geo g, Good good)
    {
        g.Color(good.Main).Lathe(V(0.02f, 0, 0), [0.058f, 0, 0.062f, 0.01f, 0.054f, 0.12f, 0.04f, 0.13f], 12);
        // The body's profile stops at radius 0.04 and leaves the top open; this disc fills it just
        // under the rim.
        g.Color("4C9A5E").Top(0.02f, 0.128f, 0, 0.042f, 0.042f);
        g.Color(good.Main).Tube(V(-0.028f, 0.03f, 0), V(-0.098f, 0.146f, 0), 0.012f, 6, 0.008f);
        g.Color(good.Second).Tube(V(-0.095f, 0.14f, 0), V(-0.11f, 0.166f, 0), 0.01f, 8, 0.026f);
        // The wall here is about 0.0576 wide at 0.07 and 0.0566 at 0.084, so the band stands about
        // 0.003 outside it.
        g.Lathe(V(0.02f, 0, 0), [0.0605f, 0.07f, 0.0595f, 0.084f], 12);
        g.Path(0.007f, 5, V(-0.016f, 0.124f, 0), V(-0.01f, 0.188f, 0), V(0.05f, 0.198f, 0), V(0.1f, 0.15f, 0), V(0.078f, 0.06f, 0));
        g.Color("wh");
        // Five petals make the blossom. A petal lies 0.009 off the middle, and turning its Put by
        // 72 degrees a step carries it round.
        for (int i = 0; i < 5; i++)
            g.Put(V(0.02f, 0.044f, -0.0625f), V(0, 0, i * 72), petal => petal.Fleck(V(0, 0.009f, 0), Ahead, 0.01f, 0.016f));
    }

    static void Cezve(Geo g, Good good)
    {
        g.Color(good.Main).Lathe(V(-0.03f, 0, 0),
            [0.044f, 0, 0.05f, 0.014f, 0.036f, 0.064f, 0.046f, 0.09f, 0.041f, 0.09f, 0.033f, 0.066f], 12);
        // The inner wall is about 0.036 wide at this height and the outer one 0.041, so the
        // coffee's edge ends inside the metal.
        g.Color("5B3A2E").Top(-0.03f, 0.076f, 0, 0.038f, 0.038f);
        g.Color("C58F5F").Top(-0.034f, 0.0765f, -0.004f, 0.024f, 0.02f, 7);
        g.Color("F0A878").Fleck(V(-0.05f, 0.03f, -0.042f), V(-0.4f, 0.2f, -0.9f), 0.007f, 0.032f);
        g.Color("gd").Tube(V(0.012f, 0.08f, 0), V(0.03f, 0.088f, 0), 0.007f, 5);
        g.Color(good.Second).Bent(6, (0.028f, 0.087f, 0, 0.008f), (0.07f, 0.102f, 0, 0.01f), (0.1f, 0.112f, 0, 0.007f));
    }

    static void CookPot(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0.092f, 0, 0.1f, 0.01f, 0.102f, 0.118f], 14);
        g.Color("wh").Lathe([0.1035f, 0.03f, 0.1035f, 0.044f], 14);
        // The lid's 0.104 is wider than the pot's 0.102, and it starts 0.002 below the pot's rim,
        // so the open top is covered.
        g.Color("sv").Lathe(V(0, 0.116f, 0), [0.104f, 0, 0.104f, 0.008f, 0.08f, 0.026f, 0, 0.038f], 14);
        g.Color(good.Second).Lathe(V(0, 0.152f, 0), [0.01f, 0, 0.018f, 0.012f, 0.012f, 0.024f, 0, 0.026f], 8);
        foreach (float side in Sides)
            g.Path(0.008f, 5, V(side * 0.098f, 0.09f, -0.026f), V(side * 0.134f, 0.094f, -0.02f),
                V(side * 0.134f, 0.094f, 0.02f), V(side * 0.098f, 0.09f, 0.026f));
    }

    static void Colander(Geo g, Good good)
    {
        g.Color("sv").Lathe([0.052f, 0, 0.046f, 0.016f], 12);
        g.Color(good.Main).Lathe(
            [0.046f, 0.014f, 0.086f, 0.05f, 0.106f, 0.126f, 0.112f, 0.13f, 0.102f, 0.13f, 0.08f, 0.054f, 0, 0.024f], 14);
        g.Color("3E8F77");
        for (int row = 0; row < 2; row++) for (int i = -3; i <= 3; i++)
        {
            // The holes fan out on both sides of the front at -90 degrees, and the second row is
            // shifted by half a step, to lie between those of the first.
            float way = (i + row * 0.5f) * 18.335f - 90;
            var at = row == 0 ? Circle(way, 0.0965f, 0.088f) : Circle(way, 0.0895f, 0.062f);
            // The small push goes along the direction the hole faces: -0.00036 is 0.0012 times
            // -0.3. It lifts the hole off the sloping wall.
            g.Fleck(at + Circle(way, 0.0012f, -0.00036f), Circle(way, 1, -0.3f), 0.011f, 0.013f);
        }
        // Handles of a good whose second paint is "wh" are painted "or" instead.
        g.Color(good.Second == "wh" ? "or" : good.Second);
        foreach (float side in Sides)
            g.Path(0.007f, 5, V(side * 0.104f, 0.122f, -0.022f), V(side * 0.126f, 0.124f, 0), V(side * 0.104f, 0.122f, 0.022f));
    }

    static void Kettle(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0.074f, 0, 0.084f, 0.016f, 0.078f, 0.072f, 0.046f, 0.112f], 14);
        g.Color("wh");
        for (int i = -3; i <= 3; i++)
        {
            float way = i * 24.064f - 90;
            // Squaring i first gives 1 for odd numbers below zero too, where -3 % 2 would be -1.
            // So i = -3 sits at 0.06 and i = -2 at 0.046, in a zigzag.
            g.Fleck(Circle(way, 0.0825f, 0.046f + i * i % 2 * 0.014f), Circle(way, 1, 0.1f), 0.013f, 0.013f);
        }
        g.Color(good.Main).Lathe(V(0, 0.11f, 0), [0.048f, 0, 0.04f, 0.01f, 0, 0.018f], 12);
        g.Color(good.Second).Ball(V(0, 0.136f, 0), V(0.011f, 0.011f, 0.011f), 1);
        g.Color(good.Main).Bent(6, (-0.066f, 0.05f, 0, 0.018f), (-0.098f, 0.084f, 0, 0.011f), (-0.108f, 0.108f, 0, 0.009f));
        g.Color(good.Second);
        g.Path(0.008f, 6, V(-0.056f, 0.098f, 0), V(-0.06f, 0.166f, 0), V(-0.03f, 0.2f, 0), V(0.03f, 0.2f, 0),
            V(0.06f, 0.166f, 0), V(0.056f, 0.098f, 0));
    }
}
