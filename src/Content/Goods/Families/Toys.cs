/*
 * Registers the "toy" goods as a table from kind to drawing method, and each method assembles its
 * toy from simple solids and flat marks. Measures are fixed and the good supplies colours, so its
 * width, height and depth play no part here. The front faces negative z: flat marks sit a fraction
 * of a millimetre before the surface they decorate and must move along with it. Put gives a part
 * its own place and turn, and numbers inside its lambda count from there. Colour carries over from
 * one call to the next, so reordering calls can repaint a part.
 */
namespace Pennyway.Content;

/// <summary>Models of toys: everything wooden, bouncy and odd; a few of them live in the garden.</summary>
static class Toys
{
    /// <summary>
    /// Keys and method names do not always agree ("tile" leads to Kaleidoscope), so look a model up
    /// through this table.
    /// </summary>
    public static void Enter() => Goods.AddKinds("toy", new()
    {
        ["bone"] = Bone, ["duck"] = Duck, ["yoyo"] = Yoyo, ["top"] = SpinTop, ["rings"] = StackingRings, ["bucket"] = Bucket,
        ["kite"] = Kite, ["robot"] = Robot, ["bricks"] = Bricks, ["sorter"] = Sorter, ["cube"] = Cube, ["rattle"] = Rattle,
        ["tile"] = Kaleidoscope, ["house"] = BirdHouse, ["gnome"] = Gnome, ["chess"] = Chess, ["domino"] = Dominoes,
    });

    static void Bone(Geo g, Good good)
    {
        g.Color(good.Main).Tube(V(-0.06f, 0.03f, 0), V(0.06f, 0.03f, 0), 0.017f, 8);
        // One knob for each pair of signs: the upper ones at height 0.049 in the main colour, the
        // lower ones at 0.013 in a darker cream.
        foreach (var (side, up) in Corners)
            g.Color(up > 0 ? good.Main : "F3E2C0").Egg(side * 0.072f, 0.031f + up * 0.018f, 0, 0.022f, 0.021f, 0.021f, 1);
        g.Color("rd").Put(V(0, 0.03f, 0), default, band => band.AddRolled([0.0182f, -0.014f, 0.0182f, 0.014f], 8));
    }

    static void Duck(Geo g, Good good)
    {
        g.Color(good.Main).Globe(0.008f, 0.042f, 0, 0.06f, 0.042f, 0.046f);
        g.Egg(0.064f, 0.062f, 0, 0.016f, 0.02f, 0.018f, 1, -40);
        g.Globe(-0.028f, 0.104f, 0, 0.036f, 0.034f, 0.034f);
        g.Color("F2B441").Egg(0.016f, 0.046f, -0.04f, 0.03f, 0.018f, 0.012f, 1, -14);
        g.Color(good.Second).Egg(-0.066f, 0.098f, 0, 0.018f, 0.007f, 0.016f, 1);
        foreach (float side in Sides)
        {
            g.Color("in").Egg(-0.046f, 0.114f, side * 0.026f, 0.006f, 0.008f, 0.005f, 0);
            // The glint's direction takes its z from side, so it faces outward on either side of
            // the head.
            g.Color("wh").Fleck(V(-0.05f, 0.118f, side * 0.0305f), V(-0.4f, 0.2f, side), 0.004f, 0.004f);
        }
    }

    static void Yoyo(Geo g, Good good)
    {
        // The quarter turn lays the axle along the depth, with the lambda's negative y towards the
        // front. The star comes after Put, so its position is in the toy's own upright space.
        g.Put(V(0, 0.05f, 0), V(90, 0, 0), yoyo =>
        {
            foreach (float side in Sides)
                yoyo.Color(good.Main).Lathe(V(0, side * 0.017f, 0),
                    [0, -0.014f, 0.034f, -0.013f, 0.049f, -0.004f, 0.049f, 0.004f, 0.034f, 0.013f, 0, 0.014f], 14);
            yoyo.Color(good.Second).Lathe(V(0, -0.0325f, 0), [0, 0, 0.03f, 0.0005f], 12);
            // The axle spans -0.004 to 0.004, while the halves begin at 0.003 from the middle, so
            // it enters both by 0.001.
            yoyo.Color("wh").Lathe(V(0, 0, 0), [0.026f, -0.004f, 0.026f, 0.004f], 8);
        });
        g.Color("rd").Star(V(0, 0.05f, -0.034f), 0.007f, 0.024f);
        g.Color("wh").Bent(4, (0, 0.098f, 0, 0.002f), (0.01f, 0.108f, 0, 0.002f), (0, 0.118f, 0, 0.002f));
    }

    static void SpinTop(Geo g, Good good)
    {
        // The tip is at the origin, the point the top leans about, so it stays on the ground at
        // any angle.
        g.Put(V(0, 0, 0), V(0, 0, -11), top =>
        {
            top.Color("sv").Lathe([0, 0, 0.008f, 0.016f], 8);
            top.Color(good.Main).Lathe([0.008f, 0.014f, 0.04f, 0.04f, 0.06f, 0.062f], 14);
            top.Color(good.Second).Lathe([0.06f, 0.062f, 0.06f, 0.074f], 14);
            top.Color("te").Lathe([0.06f, 0.074f, 0.04f, 0.09f], 14);
            top.Color("wh").Lathe([0.04f, 0.09f, 0.012f, 0.102f], 14);
            top.Color("ta").Lathe([0.008f, 0.1f, 0.007f, 0.128f, 0.013f, 0.134f, 0, 0.142f], 8);
        });
    }

    static void StackingRings(Geo g, Good good)
    {
        string[] paints = ["rd", "or", "ye", "gr", "bl"];
        g.Color("ta").Lathe([0.062f, 0, 0.064f, 0.012f, 0, 0.014f], 12);
        for (int i = 0; i < 5; i++)
        {
            // Radius shrinks and height grows with i: the first ring has 0.064 at 0.014, the last
            // 0.028 at 0.138. Only the radius is scaled in the profile, so its height of 0.031
            // must match the step in y.
            float radius = 0.064f - i * 0.009f, y = 0.014f + i * 0.031f;
            g.Color(paints[i]).Lathe(V(0, y, 0), radius, 1, [0.82f, 0, 1, 0.0155f, 0.82f, 0.031f], 12);
        }
        g.Color("rd").Egg(0, 0.184f, 0, 0.019f, 0.018f, 0.019f, 1);
    }

    static void Bucket(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0.05f, 0, 0.07f, 0.114f, 0.074f, 0.114f, 0.074f, 0.126f, 0.066f, 0.126f], 14);
        g.Color("F1D29A").Ball(V(0, 0.116f, 0), V(0.064f, 0.022f, 0.064f), 1, 0.15f);
        // The tilt follows the wall, which widens by 0.02 over 0.114, about 10 degrees. At this
        // height the wall's radius is near 0.061, so the star at 0.0625 stays just outside it.
        g.Color("wh").Put(V(0, 0.062f, -0.0625f), V(-10, 0, 0), star => star.Star(V(0, -0.002f, -0.001f), 0.012f, 0.038f));
        g.Color(good.Second);
        g.Path(0.004f, 4, V(-0.072f, 0.12f, 0), V(-0.056f, 0.154f, 0.022f), V(0, 0.168f, 0.03f),
            V(0.056f, 0.154f, 0.022f), V(0.072f, 0.12f, 0));
        g.Color("rd").Put(V(0.026f, 0.122f, -0.01f), V(-12, 0, -24), spade =>
        {
            spade.Tube(V(0, 0, 0), V(0, 0.04f, 0), 0.006f, 5);
            spade.Box(0, 0.044f, 0, 0.03f, 0.009f, 0.009f, 0.002f);
        });
    }

    static void Kite(Geo g, Good good)
    {
        Vector3 top = V(0, 0.23f, 0.004f), left = V(-0.08f, 0.15f, 0.004f), right = V(0.08f, 0.15f, 0.004f), foot = V(0, 0.04f, 0.004f);
        // The middle lies 0.012 before the corners, which makes the sail bulge towards the viewer.
        Vector3 middle = V(0, 0.15f, -0.008f);
        // Panes of the same paint lie diagonally opposite. Their corners run round in different
        // directions, so the facing rests on the vector handed to Poly and not on the corner
        // order.
        var panes = new[] { (top, left, good.Main), (top, right, good.Second), (foot, left, good.Second), (foot, right, good.Main) };
        foreach (var (a, b, paint) in panes)
        {
            g.Color(paint).Poly(Ahead, [a, b, middle]);
            // A second skin 0.001 further back, facing the other way, gives the kite a rear side.
            g.Poly(Vector3.UnitZ, [a + V(0, 0, 0.001f), b + V(0, 0, 0.001f), middle + V(0, 0, 0.001f)]);
        }
        g.Color("in");
        foreach (float side in Sides) g.Spot(side * 0.02f, 0.168f, -0.0105f, 0.006f, 0.008f, 7);
        g.Path(0.0025f, 3, V(-0.018f, 0.132f, -0.009f), V(0, 0.126f, -0.01f), V(0.018f, 0.132f, -0.009f));
        g.Color("te").Path(0.0055f, 3, foot, V(-0.024f, 0.022f, -0.004f), V(0.026f, 0.011f, -0.006f), V(0.078f, 0.026f, -0.008f));
        g.Color("pk");
        // Two spots on the tail, halfway along its third stretch and at its end; both need moving
        // if the tail's path changes. Each bow is a pair of triangles meeting at that spot.
        foreach (var (x, y) in new[] { (0.001f, 0.017f), (0.078f, 0.026f) })
            foreach (float side in Sides)
                g.Upright(-0.015f, [x, y, x + side * 0.021f, y + 0.015f, x + side * 0.021f, y - 0.015f]);
    }

    static void Robot(Geo g, Good good)
    {
        g.Color(good.Main).Box(0, 0.084f, 0, 0.082f, 0.072f, 0.058f, 0.008f);
        g.Color("7CC4EE").Box(0, 0.16f, 0, 0.068f, 0.05f, 0.052f, 0.01f);
        g.Color("in").Box(0, 0.164f, -0.0255f, 0.05f, 0.02f, 0.004f, 0.001f);
        foreach (float side in Sides)
        {
            // The visor's front is at -0.0275, so the eyes lie 0.0007 before it. The lights on the
            // chest do the same against its front at -0.029.
            g.Color("ye").Spot(side * 0.013f, 0.164f, -0.0282f, 0.007f, 0.007f, 8);
            g.Color(good.Second).Box(side * 0.022f, 0.024f, 0, 0.026f, 0.048f, 0.04f, 0.004f);
            g.Color(good.Second).Box(side * 0.054f, 0.092f, -0.004f, 0.02f, 0.056f, 0.024f, 0.005f);
            g.Color("sl").Egg(side * 0.054f, 0.058f, -0.008f, 0.011f, 0.011f, 0.011f, 0);
        }
        g.Color("ye").Spot(-0.018f, 0.096f, -0.0296f, 0.009f, 0.009f, 8);
        g.Color("gr").Spot(0.006f, 0.096f, -0.0296f, 0.007f, 0.007f, 8);
        g.Color("rd").Box(0, 0.07f, -0.0292f, 0.052f, 0.01f, 0.002f);
        g.Color("sl").Tube(V(0, 0.184f, 0), V(0, 0.202f, 0), 0.003f, 4);
        g.Color(good.Second).Egg(0, 0.206f, 0, 0.009f, 0.009f, 0.009f, 0);
    }

    static void Bricks(Geo g, Good good)
    {
        Brick(g, V(-0.042f, 0, 0.006f), "rd", 2);
        Brick(g, V(0.042f, 0, 0.006f), "bl", 2);
        // Layers rise by 0.054: a brick is 0.044 tall and its studs add 0.009, which leaves 0.001
        // free above them.
        Brick(g, V(-0.006f, 0.054f, 0.006f), "ye", 2);
        Brick(g, V(0.022f, 0.108f, 0.006f), "gr", 1);

        // The point at is the middle of the brick's underside, and width grows by 0.041 for each
        // stud along x; depth is two studs in any case.
        static void Brick(Geo g, Vector3 at, string paint, int studs)
        {
            g.Color(paint).Box(at + V(0, 0.022f, 0), V(0.041f * studs, 0.044f, 0.082f), 0.003f);
            // Dividing by 2f keeps the studs centred: two give offsets of -0.02 and 0.02, one
            // gives 0. A whole division would make (2 - 1) / 2 zero and shift the pair sideways.
            for (int i = 0; i < studs; i++) for (int k = 0; k < 2; k++)
                g.Lathe(at + V((i - (studs - 1) / 2f) * 0.04f, 0.044f, (k - 0.5f) * 0.04f), [0.012f, 0, 0.012f, 0.009f, 0, 0.009f], 6);
        }
    }

    static void Sorter(Geo g, Good good)
    {
        g.Color(good.Main).Box(0, 0.066f, 0, 0.15f, 0.132f, 0.15f, 0.01f);
        g.Color("wh").Box(0, 0.134f, 0, 0.156f, 0.01f, 0.156f, 0.004f);
        g.Color(good.Second).Spot(-0.036f, 0.09f, -0.0756f, 0.022f, 0.022f, 12);
        // The corners are pairs of x and y at one depth, 0.0006 before the box's front at -0.075.
        g.Color("rd").Upright(-0.0756f, [0.012f, 0.07f, 0.06f, 0.07f, 0.036f, 0.112f]);
        g.Color("gr").Upright(-0.0756f, [-0.054f, 0.018f, -0.018f, 0.018f, -0.018f, 0.054f, -0.054f, 0.054f]);
        g.Color("pu").Upright(-0.0756f, [0.036f, 0.01f, 0.058f, 0.036f, 0.036f, 0.062f, 0.014f, 0.036f]);
        g.Color("rd").Box(-0.03f, 0.15f, 0.01f, 0.032f, 0.024f, 0.032f, 0.004f);
        g.Color(good.Second).Egg(0.034f, 0.154f, -0.01f, 0.017f, 0.016f, 0.017f, 1);
    }

    static void Cube(Geo g, Good good)
    {
        string[] paints = ["rd", "ye", "bl", "gr", "wh", "or"];
        g.Put(V(0, 0.05f, 0), V(0, 24, 0), cube =>
        {
            cube.Color("in").Box(0, 0, 0, 0.098f, 0.098f, 0.098f, 0.006f);
            // A fixed seed gives the same jumble each time the cube is built. The first values are
            // 6, 186 and 69, which pick paints 0, 0 and 3: red, red, green.
            int chance = 7;
            // Front, top and the two sides get stickers, the sides sharing one pattern; back and
            // underside stay bare.
            for (int face = 0; face < 3; face++) for (int i = 0; i < 9; i++)
            {
                chance = chance * 31 % 211;
                // Column and row become offsets of -0.031, 0 or 0.031 from the middle of the face.
                float a = (i % 3 - 1) * 0.031f, b = (i / 3 - 1) * 0.031f;
                cube.Color(paints[chance % 6]);
                if (face == 0) Sticker(Ahead, V(1, 0, 0), Up, a, b);
                else if (face == 1) Sticker(Up, V(1, 0, 0), V(0, 0, 1), a, b);
                else foreach (float side in Sides) Sticker(V(side, 0, 0), Up, V(0, 0, 1), a, b);
            }

            void Sticker(Vector3 outward, Vector3 right, Vector3 up, float x, float y)
            {
                const float half = 0.0135f;
                // The cube's faces are 0.049 from its centre, so 0.0497 lifts the sticker just
                // clear. A sticker is 0.027 wide on a grid of 0.031, which leaves a dark line of
                // 0.004.
                Vector3 middle = outward * 0.0497f + right * x + up * y, aside = right * half, high = up * half;
                cube.Poly(outward, [middle - aside - high, middle + aside - high, middle + aside + high, middle - aside + high]);
            }
        });
    }

    static void Rattle(Geo g, Good good)
    {
        g.Color("ta").Tube(V(0, 0.024f, 0), V(0, 0.1f, 0), 0.009f, 8);
        g.Color(good.Second).Put(V(0, 0.02f, 0), V(90, 0, 0), ring => ring.Torus(default, 0.016f, 0.006f, 10, 5));
        g.Color(good.Main).Globe(0, 0.134f, 0, 0.043f, 0.04f, 0.043f);
        // Band and dots use radii of 0.0435 and 0.0442 to stay outside the head's 0.043.
        g.Color(good.Second).Lathe(V(0, 0.134f, 0), [0.0435f, -0.008f, 0.0435f, 0.008f], 12);
        g.Color("wh");
        g.Dots(0.0442f, 0.134f, 5, 34.377f, 0.009f, 0.009f);
        g.Eyes(0.014f, 0.152f, -0.0385f, 0.0045f);
    }

    static void Kaleidoscope(Geo g, Good good)
    {
        g.Color(good.Second).Lathe([0.036f, 0, 0.04f, 0.004f, 0.04f, 0.026f], 12);
        g.Color(good.Main).Lathe([0.035f, 0.026f, 0.035f, 0.15f], 12);
        g.Color(good.Second).Lathe([0.039f, 0.15f, 0.039f, 0.17f, 0.026f, 0.18f, 0.024f, 0.176f], 12);
        g.Color("in").Top(0, 0.177f, 0, 0.025f, 0.025f, 10);
        string[] paints = ["ye", "pk", "sk", "mi", "or"];
        for (int row = 0; row < 3; row++) for (int i = -2; i <= 2; i++)
        {
            // Odd rows move on by half a step: in row 1, i = -2 gives -1.5 * 32.086 - 90, about
            // -138 degrees.
            float way = (i + row % 2 * 0.5f) * 32.086f - 90;
            // Adding 2 keeps the index from going negative, since % keeps the sign in C#. Each row
            // starts two paints later, and row 2 with i = 2 takes 8 % 5 = 3.
            g.Color(paints[(i + 2 + row * 2) % 5]).Fleck(Circle(way, 0.0358f, 0.054f + row * 0.034f), Circle(way), 0.018f, 0.03f);
        }
    }

    static void BirdHouse(Geo g, Good good)
    {
        g.Color(good.Second).Prism(-0.056f, 0.056f, -0.066f, 0.01f, 0.066f, 0.01f, 0.066f, 0.132f, 0, 0.2f, -0.066f, 0.132f);
        g.Color("br").Box(0, 0.006f, 0, 0.156f, 0.012f, 0.14f, 0.003f);
        // The roof's angle comes from the gable, which rises 0.068 over 0.066, close to 45.8
        // degrees; change the outline and this must follow.
        foreach (float side in Sides)
            g.Color(good.Main).Box(V(side * 0.043f, 0.172f, 0), V(0.13f, 0.012f, 0.146f), 0.003f, Maths.Euler(0, 0, side * -45.8f));
        g.Color("in").Spot(0, 0.104f, -0.0568f, 0.022f, 0.022f, 12);
        g.Color("br").Tube(V(0, 0.064f, -0.054f), V(0, 0.062f, -0.08f), 0.005f, 5);
        // The bird's middle is just behind the hole's mark at -0.0568, so only its front half
        // shows, out to -0.068. Beak and eyes are placed by that curve.
        g.Color("sk").Egg(0, 0.104f, -0.056f, 0.016f, 0.016f, 0.012f, 1);
        g.Color("or").Fleck(V(0, 0.1f, -0.0705f), Ahead, 0.008f, 0.007f);
        g.Color("in").Fleck(V(-0.007f, 0.108f, -0.067f), Ahead, 0.004f, 0.004f);
        g.Fleck(V(0.007f, 0.108f, -0.067f), Ahead, 0.004f, 0.004f);
        g.Color("wh").Spot(0, 0.16f, -0.0572f, 0.008f, 0.008f, 6);
    }

    static void Gnome(Geo g, Good good)
    {
        foreach (float side in Sides)
        {
            g.Color("ch").Patch(side * 0.024f, 0.015f, -0.006f, 0.022f, 0.015f, 0.038f);
            g.Color(good.Second).Egg(side * 0.056f, 0.076f, -0.01f, 0.015f, 0.034f, 0.018f, 1, side * 20);
            g.Color("FFD9B8").Egg(side * 0.06f, 0.046f, -0.02f, 0.012f, 0.012f, 0.012f, 0);
        }
        g.Color(good.Second).Lathe([0.042f, 0.018f, 0.056f, 0.04f, 0.044f, 0.106f], 12);
        g.Color("br").Lathe([0.057f, 0.044f, 0.0555f, 0.056f], 12);
        g.Color("FFD9B8").Egg(0, 0.132f, 0, 0.04f, 0.034f, 0.038f, 1);
        // Turning by 168 degrees puts the profile almost upside down, so its point at 0.066 hangs
        // down to a height of about 0.051.
        g.Color("wh").Put(V(0, 0.116f, -0.026f), V(168, 0, 0), beard => beard.Lathe([0.038f, 0, 0.034f, 0.02f, 0, 0.066f], 10, 1, 0.6f));
        g.Color("F0A58A").Egg(0, 0.134f, -0.042f, 0.011f, 0.01f, 0.01f, 1);
        g.Eyes(0.018f, 0.146f, -0.0385f, 0.0045f);
        g.Color(good.Main).Lathe(V(0, 0.148f, 0), [0.044f, 0, 0.04f, 0.014f, 0.022f, 0.06f, 0, 0.112f], 10);
    }

    // A pawn and the king on their board, as large as it allows.
    static void Chess(Geo g, Good good)
    {
        g.Color(good.Main).Box(0, 0.011f, 0, 0.19f, 0.022f, 0.108f, 0.003f);
        for (int i = 0; i < 8; i++)
        {
            // Two rows of four squares. The x starts run from -0.088 to 0.044, and with a width of
            // 0.044 the field is centred on the board.
            float x = (i % 4 - 2) * 0.044f, z = (i / 4 - 1) * 0.046f;
            // Adding the row number swaps the colours in the second row: square 0 is light and
            // square 4, beside it, is dark.
            g.Color((i + i / 4) % 2 == 0 ? "FBEFD9" : "7A4526").Lying(0.0225f,
                [x, z, x, z + 0.046f, x + 0.044f, z + 0.046f, x + 0.044f, z]);
        }
        foreach (var (x, paint, tall) in new[] { (-0.046f, "FFFDF7", 1f), (0.046f, "3A3038", 1.25f) })
            g.Put(V(x, 0.022f, 0), default, piece =>
            {
                piece.Color(paint).Lathe(
                    [0.026f, 0, 0.026f, 0.01f, 0.012f, 0.022f, 0.01f, 0.052f * tall, 0.019f, 0.058f * tall, 0.008f, 0.062f * tall], 9);
                piece.Egg(0, 0.076f * tall, 0, 0.019f, 0.019f, 0.019f, 1);
                // Two crossing bars for the king alone. Their height of 0.122 is not scaled by
                // tall; it suits 1.25, where the head ends at 0.114 and the bars reach down into
                // it.
                if (tall > 1) foreach (bool across in (ReadOnlySpan<bool>)[false, true])
                    piece.Box(0, 0.122f, 0, across ? 0.024f : 0.008f, across ? 0.008f : 0.026f, 0.008f);
            }, 1.36f);
    }

    // Two tiles on their ends, the second about to be knocked over. Few large pips, to be counted from afar.
    static void Dominoes(Geo g, Good good)
    {
        // Each tile leans about the middle of its foot. The last two numbers are the pips in the
        // upper and lower half.
        foreach (var (x, lean, paint, above, below) in new[] { (-0.046f, 0f, "E8604F", 1, 2), (0.05f, -9f, "3F8F9C", 2, 1) })
            g.Put(V(x, 0, 0), V(0, 0, lean), tile =>
            {
                tile.Color(paint).Box(0, 0.08f, 0, 0.08f, 0.16f, 0.026f, 0.006f);
                tile.Color(good.Main).Box(0, 0.08f, -0.013f, 0.066f, 0.008f, 0.002f);
                Pips(tile, above, 0.12f);
                Pips(tile, below, 0.04f);
            });

        static void Pips(Geo tile, int count, float y)
        {
            const float radius = 0.0145f;
            // A count of 1 gives one pip in the middle; any other count gives two on a diagonal,
            // so larger numbers need a branch of their own.
            if (count == 1) tile.Spot(0, y, -0.0136f, radius, radius, 8);
            else foreach (float side in Sides) tile.Spot(side * 0.018f, y + side * 0.017f, -0.0136f, radius, radius, 8);
        }
    }
}
