/*
 * Builds the soft toys, with one method per kind, which Enter lists by name for the "plush" goods.
 * Bear, Cat, Bunny, Dog and Elephant start from Sitting, which gives body, head, arms and feet,
 * and then add ears and a face placed to fit that head. Penguin, Dino, Doll and Mouse shape their
 * own bodies. The front is towards negative z, so a detail that must show has a slightly smaller z
 * than the surface under it. Color holds until the next Color, so shapes without one take the
 * paint set before them.
 */
namespace Pennyway.Content;

/// <summary>Models of soft animals that sit and look at you: a big head, small paws, a patch.</summary>
static class Plushes
{
    public static void Enter() => Goods.AddKinds("plush", new()
    {
        ["bear"] = Bear, ["cat"] = Cat, ["bunny"] = Bunny, ["dog"] = Dog, ["elephant"] = Elephant, ["penguin"] = Penguin,
        ["dino"] = Dino, ["doll"] = Doll, ["mouse"] = Mouse,
    });

    // Body, head, arms and feet of one who sits.
    static void Sitting(Geo g, string fur, string belly)
    {
        g.Color(fur).Egg(0, 0.058f, 0.008f, 0.05f, 0.056f, 0.044f, 1);
        // The patch reaches z -0.041 while the fur ends at -0.036, so the belly comes through at
        // the front and sinks into the body at its edge.
        g.Color(belly).Patch(0, 0.054f, -0.014f, 0.033f, 0.037f, 0.027f);
        // The head's lower end is at 0.09 and the body's top at 0.114; this overlap joins them
        // without a neck. The callers' ears and eyes are placed for this head, so a change here
        // moves them off it.
        g.Color(fur).Globe(0, 0.142f, 0, 0.06f, 0.052f, 0.05f);
        foreach (float side in Sides)
        {
            g.Color(fur);
            g.Bent(5, (side * 0.04f, 0.102f, -0.004f, 0.013f), (side * 0.056f, 0.074f, -0.014f, 0.018f),
                (side * 0.06f, 0.052f, -0.024f, 0.006f));
            g.Patch(side * 0.036f, 0.02f, -0.038f, 0.021f, 0.02f, 0.026f);
            // The foot ends at z -0.064, so the sole lies 0.0005 ahead of it; on the same plane or
            // behind, it would flicker or vanish.
            g.Color(belly).Spot(side * 0.036f, 0.021f, -0.0645f, 0.012f, 0.012f, 8);
        }
    }

    /// <summary>
    /// The nose is placed from y, so a moved muzzle takes it along: the default 0.126 puts it at
    /// 0.134. It ends at z -0.064, which is 0.004 ahead of the muzzle.
    /// </summary>
    static void Muzzle(Geo g, string paint, string nose, float y = 0.126f, float width = 0.026f)
    {
        g.Color(paint).Patch(0, y, -0.04f, width, 0.018f, 0.02f);
        g.Color(nose).Egg(0, y + 0.008f, -0.059f, 0.009f, 0.006f, 0.005f, 0);
    }

    static void Bear(Geo g, Good good)
    {
        Sitting(g, good.Main, good.Second);
        foreach (float side in Sides)
        {
            g.Color(good.Main).Egg(side * 0.046f, 0.184f, 0.006f, 0.02f, 0.02f, 0.013f, 1);
            // The ear's front is at z -0.007, so the inner ear is laid 0.0005 before it.
            g.Color(good.Second).Spot(side * 0.046f, 0.184f, -0.0075f, 0.011f, 0.011f, 8);
        }
        Muzzle(g, good.Second, "ch");
        // The head's surface at this spot is at about z -0.045, so the eyes stand a little out of
        // the fur. A bigger head would swallow them.
        g.Eyes(0.026f, 0.148f, -0.0475f, 0.0065f);
        Bow(g, 0.1f, "rd");
    }

    /// <summary>
    /// Two triangles meet in one point at the middle, and the white knot lies 0.001 ahead to cover
    /// the joint. Mirrored corners run round the other way, so both wings are told to face Ahead.
    /// </summary>
    static void Bow(Geo g, float y, string paint)
    {
        g.Color(paint).Poly(Ahead, [V(0, y, -0.052f), V(-0.026f, y + 0.012f, -0.05f), V(-0.026f, y - 0.012f, -0.05f)]);
        g.Poly(Ahead, [V(0, y, -0.052f), V(0.026f, y + 0.012f, -0.05f), V(0.026f, y - 0.012f, -0.05f)]);
        g.Color("wh").Spot(0, y, -0.053f, 0.006f, 0.006f, 6);
    }

    static void Cat(Geo g, Good good)
    {
        Sitting(g, good.Main, good.Second);
        foreach (float side in Sides)
        {
            g.Color(good.Main).Prism(-0.008f, 0.012f, side * 0.058f, 0.158f, side * 0.05f, 0.214f, side * 0.016f, 0.186f);
            // The pink slab ends at z -0.0085, just before the ear's front at -0.008, so the two
            // do not cut into each other.
            g.Color("pk").Prism(-0.0095f, -0.0085f, side * 0.05f, 0.17f, side * 0.046f, 0.2f, side * 0.026f, 0.186f);
        }
        Muzzle(g, good.Second, "pk", 0.126f, 0.022f);
        g.Eyes(0.027f, 0.146f, -0.0475f, 0.007f);
        g.Color("8D91A0");
        for (int i = -1; i <= 1; i++) g.Fleck(V(i * 0.014f, 0.186f, -0.022f), V(i * 0.2f, 0.8f, -0.6f), 0.006f, 0.02f);
        // The tail starts behind the body and swings out to x 0.076, past the body's half width of
        // 0.05, so it shows from the front.
        g.Color(good.Main).Bent(5, (0.036f, 0.018f, 0.03f, 0.011f), (0.072f, 0.03f, 0.02f, 0.011f), (0.076f, 0.066f, 0.01f, 0.009f));
        Bow(g, 0.1f, "te");
    }

    static void Bunny(Geo g, Good good)
    {
        Sitting(g, good.Main, "FFE9EE");
        foreach (float side in Sides)
        {
            g.Color(good.Main).Egg(side * 0.024f, 0.226f, 0.004f, 0.016f, 0.05f, 0.011f, 1, side * -9);
            // The inner ear is drawn at zero inside a Put with the ear's own place and tilt, so
            // that both lean by the same 9 degrees. Change one and the other must follow.
            g.Color(good.Second).Put(V(side * 0.024f, 0.226f, -0.0075f), V(0, 0, side * -9),
                inner => inner.Spot(0, 0, 0, 0.008f, 0.034f, 8));
        }
        Muzzle(g, "FFE9EE", "ro", 0.126f, 0.022f);
        g.Eyes(0.028f, 0.146f, -0.0475f, 0.0065f);
        g.Color(good.Second).Spot(-0.042f, 0.128f, -0.04f, 0.008f, 0.006f, 6);
        g.Spot(0.042f, 0.128f, -0.04f, 0.008f, 0.006f, 6);
        Bow(g, 0.1f, "la");
    }

    static void Dog(Geo g, Good good)
    {
        Sitting(g, good.Main, good.Second);
        foreach (float side in Sides) g.Color("ch").Egg(side * 0.062f, 0.136f, 0, 0.015f, 0.036f, 0.022f, 1, side * 12);
        g.Color(good.Second).Patch(0.026f, 0.152f, -0.03f, 0.02f, 0.022f, 0.019f);
        Muzzle(g, good.Second, "in", 0.124f, 0.028f);
        g.Color("ro").Spot(0, 0.108f, -0.056f, 0.008f, 0.01f, 7);
        // The patch round one eye reaches z -0.049, so these eyes sit at -0.0495, further out than
        // the -0.0475 of the bear, cat and bunny.
        g.Eyes(0.027f, 0.15f, -0.0495f, 0.0068f);
        g.Color("rd").Lathe(V(0, 0.094f, 0.002f), [0.04f, 0, 0.04f, 0.01f], 8);
        g.Color("gd").Spot(0, 0.094f, -0.0415f, 0.009f, 0.009f, 8);
    }

    static void Elephant(Geo g, Good good)
    {
        Sitting(g, good.Main, "BFE4F7");
        foreach (float side in Sides)
        {
            g.Color(good.Main).Egg(side * 0.076f, 0.148f, 0.01f, 0.034f, 0.04f, 0.009f, 1, side * -10);
            g.Color(good.Second).Spot(side * 0.078f, 0.146f, 0.0005f, 0.022f, 0.027f, 9);
        }
        g.Color(good.Main);
        // The trunk takes the place of a muzzle. It thins from 0.018 to 0.011, and its last point
        // rises from 0.082 to 0.084 so that the tip curls up.
        g.Bent(6, (0, 0.134f, -0.04f, 0.018f), (0, 0.104f, -0.064f, 0.015f), (0, 0.082f, -0.078f, 0.012f), (0, 0.084f, -0.096f, 0.011f));
        g.Eyes(0.03f, 0.152f, -0.048f, 0.0065f);
        // The hat starts at 0.186, below the head's top at 0.194, so its open rim is sunk in the
        // head and no gap shows.
        g.Color("rd").Lathe(V(0, 0.186f, 0), [0.026f, 0, 0.018f, 0.012f, 0, 0.034f], 8);
    }

    static void Penguin(Geo g, Good good)
    {
        // Pairs of radius and height, from the foot to the crown in one piece. The neck is the
        // narrow 0.05 at 0.106, and the last radius of 0 closes the top.
        g.Color(good.Main).Lathe([0.036f, 0, 0.06f, 0.022f, 0.062f, 0.066f, 0.05f, 0.106f, 0.054f, 0.136f, 0.044f, 0.174f, 0, 0.194f], 12);
        g.Color(good.Second).Patch(0, 0.062f, -0.018f, 0.046f, 0.056f, 0.049f);
        foreach (float side in Sides)
        {
            g.Color(good.Second).Patch(side * 0.02f, 0.142f, -0.03f, 0.022f, 0.026f, 0.026f);
            g.Color(good.Main).Egg(side * 0.064f, 0.076f, -0.002f, 0.012f, 0.038f, 0.022f, 1, side * 20);
            g.Color("or").Egg(side * 0.026f, 0.008f, -0.044f, 0.02f, 0.009f, 0.024f, 1);
        }
        g.Eyes(0.021f, 0.148f, -0.056f, 0.0062f);
        // A lathe grows upwards, so it is turned by -90 degrees about x to make the cone point to
        // the front, from z -0.052 to -0.072.
        g.Color("or").Put(V(0, 0.132f, -0.052f), V(-90, 0, 0), beak => beak.Lathe([0.012f, 0, 0, 0.02f], 6));
        // The body is about 0.052 wide at 0.1 and 0.051 at 0.114, so these radii keep the scarf
        // outside it. The box below is its hanging end, in the same red.
        g.Color("rd").Lathe([0.0535f, 0.1f, 0.0555f, 0.114f], 12);
        g.Box(0.024f, 0.088f, -0.062f, 0.018f, 0.036f, 0.008f, 0.003f);
    }

    static void Dino(Geo g, Good good)
    {
        g.Color(good.Main).Egg(0, 0.06f, 0.01f, 0.048f, 0.058f, 0.046f, 1);
        g.Color("FFF3D6").Patch(0, 0.054f, -0.016f, 0.033f, 0.043f, 0.027f);
        g.Color(good.Main).Globe(0, 0.138f, -0.008f, 0.044f, 0.04f, 0.046f);
        g.Egg(0, 0.126f, -0.042f, 0.032f, 0.024f, 0.026f, 1);
        foreach (float side in Sides)
        {
            // The fur paint is set again on each side, because the nostril at the end of the loop
            // leaves its own paint behind.
            g.Color(good.Main).Egg(side * 0.036f, 0.018f, -0.028f, 0.02f, 0.018f, 0.028f, 1);
            g.Egg(side * 0.046f, 0.078f, -0.026f, 0.01f, 0.018f, 0.012f, 0, side * 30);
            g.Color("in").Spot(side * 0.01f, 0.132f, -0.0685f, 0.003f, 0.003f, 5);
        }
        g.Eyes(0.026f, 0.148f, -0.048f, 0.0068f);
        g.Color(good.Main).Bent(6, (0.02f, 0.03f, 0.034f, 0.028f), (0.066f, 0.018f, 0.038f, 0.016f), (0.09f, 0.03f, 0.026f, 0.004f));
        g.Color(good.Second);
        // The tilt comes from z, so spikes lean further back down the spine: -0.006 gives -5.4
        // degrees, 0.026 gives 23.4 and 0.046 gives 41.4. Half of size is sunk into the body, and
        // the tip ends 0.7 of size above the point.
        foreach (var (y, z, size) in new[] { (0.186f, -0.006f, 0.022f), (0.172f, 0.026f, 0.024f), (0.136f, 0.046f, 0.022f) })
            g.Put(V(0, y, z), V(z * 900, 0, 0), spike => spike.Lathe(V(0, -size * 0.5f, 0), [size * 0.6f, 0, 0, size * 1.2f], 4, 0.5f));
    }

    static void Doll(Geo g, Good good)
    {
        g.Color(good.Second).Lathe([0.05f, 0.03f, 0.044f, 0.05f, 0.02f, 0.106f], 10);
        // The hem follows the slope of the dress 0.002 outside it: the dress is 0.0494 wide at
        // 0.032 and 0.0464 at 0.042.
        g.Color("wh").Lathe([0.0514f, 0.032f, 0.0484f, 0.042f], 10);
        g.Color("FFE0C8").Globe(0, 0.146f, 0, 0.04f, 0.04f, 0.036f);
        foreach (float side in Sides)
        {
            g.Color("wh").Tube(V(side * 0.018f, 0.04f, 0), V(side * 0.02f, 0.01f, -0.004f), 0.01f, 4);
            g.Color("rd").Patch(side * 0.02f, 0.01f, -0.004f, 0.013f, 0.01f, 0.024f);
            g.Color(good.Second).Bent(6, (side * 0.018f, 0.098f, 0, 0.011f), (side * 0.05f, 0.07f, -0.008f, 0.01f));
            g.Color("FFE0C8").Egg(side * 0.053f, 0.066f, -0.009f, 0.01f, 0.01f, 0.01f, 0);
            g.Color("or").Egg(side * 0.05f, 0.13f, 0.004f, 0.014f, 0.026f, 0.014f, 1, side * 10);
            g.Color("pk").Spot(side * 0.024f, 0.134f, -0.0335f, 0.007f, 0.005f, 5);
        }
        // The hair is set back, with its front at z -0.029 against the face's -0.036, so it covers
        // the crown and leaves the face free.
        g.Color("or").Egg(0, 0.162f, 0.008f, 0.043f, 0.032f, 0.037f, 1);
        g.Eyes(0.016f, 0.142f, -0.0375f, 0.0075f);
        g.Color("rd").Spot(0, 0.122f, -0.0345f, 0.009f, 0.004f, 5);
        g.Color(good.Main).Spot(0, 0.09f, -0.029f, 0.01f, 0.01f, 5);
        g.Color("rd").Box(0, 0.194f, -0.008f, 0.03f, 0.012f, 0.014f, 0.004f);
    }

    static void Mouse(Geo g, Good good)
    {
        // The mouse is built along x with its nose at negative x, then lifted and turned as a
        // whole by 24 degrees. The body inside takes the paint set here, before the Put.
        g.Color(good.Main).Put(V(0, 0.028f, 0), V(0, 24, 0), mouse =>
        {
            mouse.AddRolled([0, -0.056f, 0.01f, -0.05f, 0.026f, -0.018f, 0.03f, 0.012f, 0.02f, 0.038f, 0, 0.046f], 10, 0.92f, 1);
            mouse.Color(good.Second).Egg(-0.056f, 0, 0, 0.006f, 0.006f, 0.006f, 0);
            foreach (float side in Sides)
            {
                mouse.Color(good.Second).Egg(-0.022f, 0.026f, side * 0.02f, 0.006f, 0.016f, 0.015f, 1);
                mouse.Color("in").Egg(-0.042f, 0.01f, side * 0.013f, 0.004f, 0.0045f, 0.004f, 0);
            }
            mouse.Color(good.Second).Bent(4, (0.044f, 0, 0, 0.004f), (0.066f, -0.01f, 0.01f, 0.0035f), (0.08f, 0.004f, 0.004f, 0.003f));
            mouse.Color("gr").Fleck(V(0.01f, 0.0285f, -0.004f), V(0, 1, -0.2f), 0.018f, 0.01f);
        });
    }
}
