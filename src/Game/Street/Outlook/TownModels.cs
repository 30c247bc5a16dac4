/*
 * Adds coloured shapes to the Geo that the caller hands in, each model around its own origin;
 * nothing is returned, and turning the shapes into a mesh is left to the caller. Paint, Glow and
 * At stay set on the Geo from one shape to the next, so the order of calls matters. Ferry, Tram
 * and Car switch their glow off again and Reader puts At back, while BoatLantern returns with its
 * glow on. Tram and Stroller look at Coarse and build a simpler version for it. Thin things such
 * as flags, sails and cloths are laid twice with opposite facings, so that they show from both
 * sides.
 */
namespace Pennyway;

/// <summary>What moves in the town, each around its own origin. Seen from afar: shapes and colours, hardly a detail.</summary>
static class TownModels
{
    static readonly Color white = new(1, 0.99f, 0.96f);
    static readonly Color red = new(0.89f, 0.30f, 0.26f);
    static readonly Color lit = new(1, 0.84f, 0.54f);
    /// <summary>
    /// Washing steps through these by three. As three and seven share no divisor, seven pieces in a
    /// row use up all entries before one returns: with seed 0 the indices are 0, 3, 6, 2, 5, 1, 4.
    /// </summary>
    static readonly string[] cloths = ["FA858F", "FFD661", "FFFDF7", "8FC7F0", "A6DDBB", "FFFDF7", "F79A6E"];

    /// <summary>Builds the ferry: white with two decks and a yellow funnel; the bow points along +x.</summary>
    public static void Ferry(Geo g)
    {
        g.Color(new Color(0.22f, 0.42f, 0.52f)).Loft(new(0, 0, 0), [0, 6.2f, 1.3f, 0.75f, 7, 1.7f], 3, 10);
        g.Color(white).Loft(new(0, 0.75f, 0), [0, 7.05f, 1.72f, 0.85f, 7.5f, 1.8f], 3, 10);
        // The decks stand on each other, so a changed height moves whatever is above it: the hull
        // ends at 0.75 + 0.85 = 1.6, the first deck at 1.6 + 1.6 = 3.2, the second at 3.2 + 1.45 =
        // 4.65.
        Deck(0, 11.4f, 1.6f, 1.6f, 2.9f);
        Deck(0, 8.6f, 3.2f, 1.45f, 2.5f);
        Deck(2.4f, 2.4f, 4.65f, 1.15f, 1.9f);
        // Box takes its middle, so the funnel's foot is at 5.7 - 1.05 = 4.65: it stands on the
        // second deck's roof, behind the small third deck. The red band is a little wider than the
        // funnel, or its faces would lie in the same planes.
        g.Color(TownBuilder.Gold).Box(-1.4f, 5.7f, 0, 1.5f, 2.1f, 1.2f);
        g.Color(red).Box(-1.4f, 6.5f, 0, 1.56f, 0.5f, 1.26f);
        g.Color(ShopPaint.Ink).Box(-1.4f, 6.85f, 0, 1.4f, 0.2f, 1.1f);
        g.Color(new Color(0.98f, 0.99f, 1));
        for (int i = 0; i < 3; i++)                                       // its wake
        {
            // Each triangle starts wider and further back, but before the last one's tip: the
            // first runs from -6.5 to -10.5, the second from -9.5 to -13.9, the third from -12.5
            // to -17.3.
            float from = -6.5f - i * 3, half = 0.6f + i * 0.6f;
            g.Poly(Vector3.UnitY, [new(from, 0.06f, -half), new(-10.5f - i * 3.4f, 0.06f, 0), new(from, 0.06f, half)]);
        }

        void Deck(float x, float width, float y, float height, float depth)
        {
            g.Color(white).Box(x, y + height / 2, 0, width, height, depth);
            g.Color(new Color(0.92f, 0.60f, 0.40f)).Box(x, y + height, 0, width + 0.4f, 0.14f, depth + 0.3f);
            g.Glow = 0.7f;
            g.Color(lit);
            // Rounded down: 11.4 metres give 9 panes, 8.6 give 6 and 2.4 give 1. Below 1.25 there
            // are none, and the loop that divides by this number doesn't run.
            int panes = (int)(width / 1.25f);
            for (int i = 0; i < panes; i++)
                foreach (float side in Geo.Sides)
                {
                    // The middle of the pane's equal share of the wall, 2 cm outside it so that
                    // the wall doesn't hide the pane. The pane ends 0.4 below the roof, so a deck
                    // has to be higher than 0.85.
                    Vector3 foot = new(x - width / 2 + width * (i + 0.5f) / panes, y + 0.45f, side * (depth / 2 + 0.02f));
                    Pane(g, foot, width / panes * 0.66f, height - 0.85f, side);
                }
            // Otherwise the walls of the next deck, and the funnel after the last, would glow too.
            g.Glow = 0;
        }
    }

    /// <summary>Builds a flag, from its pole to the right.</summary>
    public static void Flag(Geo g)
    {
        foreach (float side in Geo.Sides)
        {
            float z = side * 0.005f;
            // The cloth starts at x = 0.05, beside the pole, and its free edge hangs 6 cm lower
            // than the one at the pole.
            g.Color(red).Poly(new(0, 0, side), [new(0.05f, -0.36f, z), new(0.05f, 0.36f, z), new(1.15f, 0.30f, z), new(1.15f, -0.42f, z)]);
        }
    }

    /// <summary>Builds the tram: red and cream, with a round lamp; it looks up the lane, towards the shop.
    /// Its far side and its back show on postcards only.</summary>
    public static void Tram(Geo g)
    {
        float bevel = g.Coarse ? 0 : 0.12f;
        g.Smoothed = true;
        g.Color(red).Box(0, 0.85f, 0, 1.9f, 1.15f, 5.2f, bevel);
        g.Color(new Color(1, 0.95f, 0.84f)).Box(0, 2, 0, 1.9f, 1.2f, 5.2f, bevel);
        g.Color(new Color(0.93f, 0.88f, 0.78f)).Box(0, 2.67f, 0, 2, 0.14f, 5.5f, bevel / 3);
        g.Box(0, 2.84f, 0, 1.25f, 0.2f, 4.6f, bevel / 2);
        g.Color(ShopPaint.Ink).Box(0, 0.15f, 0, 1.6f, 0.3f, 4.4f);
        g.Glow = 0.7f;
        g.Color(new Color(1, 0.86f, 0.56f));
        // A coarse tram keeps the panes of its front, at -z, and of its +x side: 3 + 4 instead of
        // 6 + 8. The panes stand 2 cm outside the body, whose half length is 2.6 and half width
        // 0.95.
        foreach (int end in g.Coarse ? (int[])[-1] : [-1, 1])
            for (int i = -1; i <= 1; i++) Pane(g, new(i * 0.6f, 1.5f, end * 2.62f), 0.5f, 0.86f, end);
        foreach (int side in g.Coarse ? (int[])[1] : [-1, 1])
            for (int i = 0; i < 4; i++)
            {
                float x = side * 0.97f, from = i * 1.2f - 2.2f, to = i * 1.2f - 1.3f;
                // Written out because Pane can only face along z. Each window is 0.9 long with 0.3
                // between them, the first from -2.2 to -1.3 and the last from 1.4 to 2.3.
                g.Poly(Vector3.UnitX * side, [new(x, 1.5f, from), new(x, 2.35f, from), new(x, 2.35f, to), new(x, 1.5f, to)]);
            }
        g.Glow = 1.2f;
        g.Color(new Color(1, 0.95f, 0.78f));
        Pane(g, new(0, 0.85f, -2.63f), 0.3f, 0.3f, -1);
        g.Glow = 0;
        g.Color(TownBuilder.Gold);
        Pane(g, new(0, 1.33f, -2.63f), 1.9f, 0.09f, -1);
        // From here on come the trim of the back and sides and the wheels, which a coarse tram
        // lacks; the dark box under its body has to do. Glow must be off before this return.
        if (g.Coarse) return;
        Pane(g, new(0, 1.33f, 2.63f), 1.9f, 0.09f, 1);
        foreach (float side in Geo.Sides)
        {
            g.Color(TownBuilder.Gold).Box(side * 0.96f, 1.38f, 0, 0.03f, 0.09f, 5.1f);
            // Radius and height of the axle are both 0.27, so the wheels touch the ground at y =
            // 0.
            foreach (float z in (float[])[-1.6f, 1.6f])
                g.Color(ShopPaint.Ink).Tube(new(side * 0.8f, 0.27f, z), new(side * 0.92f, 0.27f, z), 0.27f, 14);
        }
    }

    /// <summary>Builds a boat's sails: a foresail and a large one in colour.</summary>
    public static void Sail(Geo g, string color)
    {
        foreach (float side in Geo.Sides)
        {
            Vector3 facing = new(0, 0, side);
            g.Color(color).Poly(facing, [new(0.15f, 1.05f, 0), new(0.15f, 6.3f, 0), new(2.9f, 1.2f, 0)]);
            g.Color(white).Poly(facing, [new(-0.15f, 1.05f, 0), new(-0.15f, 5.3f, 0), new(-2, 1.2f, 0)]);
        }
        g.Color(TownBuilder.Wood).Loft(default, [0, 1.7f, 0.35f, 0.9f, 2.9f, 0.55f], 2, 8);
    }

    /// <summary>Builds what hangs at a boat's mast after sunset, and its light on the water.</summary>
    public static void BoatLantern(Geo g)
    {
        (g.Paint, g.Glow) = (new(1, 0.72f, 0.34f), 0.95f);
        // Needs a Skin on the Geo, since nothing here checks for it; each of the three lights
        // stretches the whole of it. The small bright middle lies 5 cm nearer to -z than the large
        // light, so it comes in front.
        g.Front(-1.5f, 0.4f, 1.5f, 3.4f, -0.5f, g.Skin!, new(0, 0, 1, 1));
        g.Front(-0.45f, 1.5f, 0.45f, 2.4f, -0.55f, g.Skin!, new(0, 0, 1, 1));
        g.Quad(new(-0.7f, 0.15f, -13), new(-0.7f, 0.15f, 1), new(0.7f, 0.15f, 1), new(0.7f, 0.15f, -13), g.Skin!, new(0, 0, 1, 1));
    }

    public static void Car(Geo g, string color)
    {
        g.Color(color).Box(0, 0.45f, 0, 1.9f, 0.5f, 0.95f, 0.1f);
        g.Color(new Color(0.42f, 0.56f, 0.68f)).Box(-0.1f, 0.85f, 0, 1.1f, 0.4f, 0.86f);
        g.Color(color).Box(-0.1f, 1.07f, 0, 1, 0.06f, 0.84f);
        g.Color(ShopPaint.Ink);
        // One box serves for a left and a right wheel: it is 1 deep and the body 0.95, so it
        // sticks out by 2.5 cm on either side.
        foreach (float x in (float[])[-0.6f, 0.6f]) g.Box(x, 0.17f, 0, 0.36f, 0.34f, 1);
        g.Glow = 1;
        g.Color(lit).Box(0.96f, 0.5f, 0, 0.04f, 0.16f, 0.7f);
        g.Glow = 0;
    }

    /// <summary>Builds somebody out for a walk along +x.</summary>
    public static void Stroller(Geo g, int kind, string shirt, string hair)
    {
        if (!g.Coarse)
        {
            // `kind` mixes hat, hair, skirt and trouser colour by remainders: 3 wears a cap and no
            // skirt, 4 a straw hat and a skirt. The coarse figure below ignores it and keeps only
            // the colours of shirt and hair.
            var hat = kind switch { 3 => Headwear.Cap, 4 => Headwear.Straw, _ => Headwear.None };
            var look = new TownFolk.Look(shirt, kind % 2 == 0 ? "596685" : "7A5FB0", hair)
            {
                Locks = (HairStyle)(kind % 3), Skirt = kind % 3 != 0, Hat = hat,
            };
            TownFolk.Draw(g, default, 90, look, strides);
            return;
        }
        g.Color("596685").Box(0, 0.4f, 0, 0.24f, 0.8f, 0.16f);
        g.Color(shirt).Lathe(new(0, 0.75f, 0), [0.2f, 0, 0.17f, 0.5f, 0, 0.6f], 6);
        g.Color("F5CCAD").Ball(new(0, 1.47f, 0), new(0.14f), 1);
        g.Color(hair).Ball(new(0, 1.54f, 0.02f), new(0.155f, 0.12f, 0.15f), 0);
    }

    /// <summary>
    /// The high points swing against the low ones, as arms do against legs: at negative x the high
    /// one is at z = 0.16 while the low one is at -0.17.
    /// </summary>
    static readonly TownFolk.Pose strides =
        new(0.44f, new(-0.21f, 0.46f, 0.16f), new(0.21f, 0.46f, -0.12f), new(-0.08f, 0.02f, -0.17f), new(0.08f, 0, 0.19f), Leans: 4);

    /// <summary>Builds a neighbour who sits on a terrace with his newspaper, as he has for thirty years. Looks along -x.</summary>
    public static void Reader(Geo g)
    {
        g.Color("59668C");
        foreach (float z in (float[])[-0.08f, 0.08f])
        {
            g.Box(-0.14f, 0.47f, z, 0.32f, 0.12f, 0.12f);
            g.Box(-0.28f, 0.22f, z, 0.1f, 0.44f, 0.1f);
        }
        g.Color("8CB3D9").Lathe(new(0, 0.44f, 0), [0.19f, 0, 0.21f, 0.28f, 0.13f, 0.5f, 0, 0.54f], 10);
        // his face and the page are turned to the window
        g.At = Matrix4x4.CreateRotationY(0.6f) * Matrix4x4.CreateTranslation(0, 1.16f, 0);
        // With At set, the origin is the middle of the head and the face looks along -z, turned by
        // 0.6 radians (about 34 degrees) towards -x. Arms and newspaper turn along with it; the
        // legs and body built before do not.
        g.Color("F5CCAD").Ball(default, new(0.225f), 2);
        g.Ball(new(0, -0.03f, -0.225f), new(0.034f, 0.03f, 0.03f), 1);
        // Moved back by 0.04 and less deep than the head, so the hair ends at z = -0.16 and leaves
        // the face free, which reaches to -0.225.
        g.Color("E6E4E0").Ball(new(0, 0.02f, 0.04f), new(0.242f, 0.17f, 0.2f), 2);
        g.Color("A9705A").Ball(new(0, 0.13f, 0), new(0.25f, 0.12f, 0.25f), 2);
        g.Ball(new(0, 0.1f, -0.2f), new(0.16f, 0.022f, 0.1f), 1);
        foreach (float side in Geo.Sides)
        {
            g.Color("4A3038").Ball(new(side * 0.09f, 0.015f, -0.205f), new(0.024f, 0.032f, 0.012f), 1);
            g.Color("F4F1EA").Ball(new(side * 0.05f, -0.075f, -0.212f), new(0.06f, 0.026f, 0.025f), 1);
            g.Color("8CB3D9").Tube(new(side * 0.16f, -0.33f, -0.02f), new(side * 0.24f, -0.42f, -0.27f), 0.055f, 6);
            g.Color("F5CCAD").Ball(new(side * 0.24f, -0.41f, -0.32f), new(0.05f), 1);
            // Both halves of the paper share the tilt of -14 degrees but turn by 12 degrees in
            // opposite directions, which makes the fold in the middle.
            var turn = Maths.Euler(-14, side * 12, 0);
            g.Color("FBF6E6").Box(new(side * 0.115f, -0.38f, -0.36f), new(0.24f, 0.3f, 0.012f), 0, turn);
            g.Color("8A8790");
            // Each line is 0.05 lower and 0.012 further back, which follows the tilted page: 0.05
            // times the tangent of 14 degrees is about 0.012. With another tilt the print would
            // sink into the paper or float before it.
            for (int i = 0; i < 3; i++)                                   // lines of print
                g.Box(new(side * 0.12f, -0.36f - 0.05f * i, -0.385f + 0.012f * i), new(0.17f, 0.014f, 0.006f), 0, turn);
        }
        g.At = Matrix4x4.Identity;
    }

    /// <summary>Builds a cat asleep on a parapet, one paw over its edge.</summary>
    public static void Cat(Geo g)
    {
        g.Color("F2B873").Ball(new(0, 0.11f, 0), new(0.25f, 0.13f, 0.13f), 1);
        g.Ball(new(-0.22f, 0.18f, -0.02f), new(0.11f, 0.1f, 0.1f), 1);
        foreach (float x in (float[])[-0.28f, -0.16f]) g.Prism(-0.05f, 0, x - 0.04f, 0.24f, x, 0.35f, x + 0.04f, 0.24f);
        // Paw and tail reach below y = 0, the top of the parapet, on the -z side: the cat has to
        // lie close to an edge that looks that way.
        g.Color("FFF6EA").Ball(new(-0.24f, 0.02f, -0.13f), new(0.04f, 0.08f, 0.04f), 0);
        g.Color("D98F4E").Tube(new(0.22f, 0.08f, -0.05f), new(0.27f, -0.3f, -0.12f), 0.032f, 5);
    }

    public static void Pigeon(Geo g)
    {
        g.Color("A9AEC2").Ball(new(0, 0.11f, 0), new(0.13f, 0.075f, 0.07f), 2, 0, Maths.Euler(0, 0, -24));
        Span<Vector3> tail = [new(0.08f, 0.13f, -0.04f), new(0.08f, 0.13f, 0.04f), new(0.25f, 0.06f, 0.05f), new(0.25f, 0.06f, -0.05f)];
        // A single face, seen from above. Its facing is square to the tail's slope, which falls
        // 0.07 over 0.17.
        g.Color("6F7690").Poly(new(0.4f, 1, 0), tail);
        g.Color("6E9A96").Ball(new(-0.11f, 0.2f, 0), new(0.05f, 0.055f, 0.045f), 1);
        g.Color("F29966").Box(-0.165f, 0.2f, 0, 0.035f, 0.015f, 0.015f);
        foreach (float z in (float[])[-0.025f, 0.025f]) g.Box(-0.01f, 0.02f, z, 0.012f, 0.05f, 0.012f);
    }

    /// <summary>Builds a line of shirts, trousers and towels between two poles.</summary>
    public static void Washing(Geo g, float poleDistance, int seed)
    {
        g.Color(white).Tube(new(-poleDistance / 2, 0, 0), new(poleDistance / 2, 0, 0), 0.018f, 3);
        // The line runs along x at y = 0 and the cloths hang below it. Six metres give 9 pieces,
        // and even a very short line gets two.
        int count = Math.Max(2, (int)(poleDistance / 0.62f));
        for (int i = 0; i < count; i++)
        {
            float x = -poleDistance / 2 + poleDistance * (i + 0.5f) / count;
            // `seed` must not be negative: a remainder keeps the sign in C#, and the index would
            // fall below zero.
            g.Color(cloths[(i * 3 + seed) % cloths.Length]);
            switch ((i + seed) % 3)
            {
                case 0: Cloth(x, 0.46f, 0.70f); break;
                case 1:
                    Cloth(x, 0.34f, 0.60f);
                    // A wide, short piece across the top of the narrow one makes the sleeves.
                    Cloth(x, 0.58f, 0.20f);
                    break;
                default:
                    // Two legs of 0.17, their middles 0.2 apart, leave a gap of 3 cm.
                    Cloth(x - 0.1f, 0.17f, 0.76f);
                    Cloth(x + 0.1f, 0.17f, 0.76f);
                    break;
            }
        }

        void Cloth(float x, float across, float height)
        {
            float left = x - across / 2, right = x + across / 2;
            foreach (float side in Geo.Sides)
            {
                float z = side * 0.01f;
                g.Poly(new(0, 0, side), [new(left, 0, z), new(right, 0, z), new(right, -height, z), new(left, -height, z)]);
            }
        }
    }

    /// <summary>Builds a gull's body: head and tail tell it from anything else that flies.
    /// Lying, as it flies; the beak points along +y, the back along -z.</summary>
    public static void GullBody(Geo g)
    {
        g.Color("FFFDF7").Lathe(default, [0, -0.24f, 0.065f, -0.08f, 0.07f, 0.06f, 0.045f, 0.18f, 0, 0.22f], 6);
        g.Ball(new(0, 0.23f, -0.025f), new(0.05f, 0.065f, 0.05f), 1);
        foreach (float up in Geo.Sides)
            g.Poly(Vector3.UnitZ * up, [new(-0.03f, -0.17f, 0), new(-0.09f, -0.36f, 0), new(0.09f, -0.36f, 0), new(0.03f, -0.17f, 0)]);
        g.Color("F79646").Tube(new(0, 0.28f, -0.02f), new(0, 0.37f, -0.005f), 0.02f, 4, 0.006f);
    }

    /// <summary>Builds half of a gull's wing: the inner one is white, the tip grey;
    /// thick enough to be seen from before. `side`: 1 for the right wing.</summary>
    public static void GullWing(Geo g, int side, bool tip)
    {
        const float thick = 0.028f;                                       // metres, half of it, along the wing's bone
        g.Color(tip ? "8C93A6" : "FFFDF7");
        foreach (float up in Geo.Sides)
        {
            // Upper and lower face rise to a ridge at `thick` and meet at z = 0 along the edges,
            // so the wing is a flat diamond when cut across. The origin is the joint: the inner
            // half reaches 0.36 outwards, and the tip runs out to a point.
            Vector3 root = new(0, 0.02f, up * thick), end = tip ? new(side * 0.46f, -0.12f, 0) : new(side * 0.36f, 0.01f, up * thick);
            if (tip)
            {
                // Has to come before the polygons, whose front and back corners copy this X from
                // `root`.
                root.X = -side * 0.02f;                                   // in the inner half: no gap shows where it bends
                g.Poly(Vector3.UnitZ * up, [root with { Y = 0.05f, Z = 0 }, end, root]);
                g.Poly(Vector3.UnitZ * up, [root, end, root with { Y = -0.07f, Z = 0 }]);
                continue;
            }
            g.Poly(Vector3.UnitZ * up, [new(0, 0.12f, 0), new(side * 0.36f, 0.05f, 0), end, root]);
            g.Poly(Vector3.UnitZ * up, [root, end, new(side * 0.36f, -0.07f, 0), new(0, -0.11f, 0)]);
        }
    }

    /// <summary>
    /// Points to twelve, with the pivot at the origin and a short tail 0.12 below it; turning it is
    /// up to the caller. A `half` of 0.05 narrows to 0.03 at the end. It has one face, towards -z.
    /// </summary>
    public static void ClockHand(Geo g, float length, float half) =>
        g.Color("57505E").Poly(-Vector3.UnitZ,
            [new(-half, 0, 0), new(-half * 0.6f, length, 0), new(half * 0.6f, length, 0), new(half, 0, 0), new(0, -0.12f, 0)]);

    /// <summary>
    /// An upright rectangle over `foot`, the middle of its lower edge. `facing` is the sign of z
    /// that it looks to, so walls along z need their own polygons.
    /// </summary>
    static void Pane(Geo g, Vector3 foot, float width, float height, float facing)
    {
        Vector3 half = new(width / 2, 0, 0), up = new(0, height, 0);
        g.Poly(new(0, 0, facing), [foot - half, foot - half + up, foot + half + up, foot + half]);
    }
}
