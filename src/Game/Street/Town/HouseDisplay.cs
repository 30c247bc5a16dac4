/*
 * Dresses a shop front for its trade: Outside picks one display by house.Trade, then hangs a lamp
 * over the door for all trades but two. Everything is placed from house.Face, the front wall, with
 * smaller Z towards the street and heights counted from the pavement at 0. Loose goods get their
 * scatter from the kit's dice, so HouseKit.Deal has to come first, and one roll more or less
 * changes whatever is drawn after it. Paint and Glow set on a Geo hold until they are set again,
 * which is why they precede the shapes they belong to.
 */
using static Pennyway.Neighbourhood;

namespace Pennyway;

/// <summary>What the neighbours put on the pavement and hang over their doors.</summary>
sealed partial class HouseDisplay(HouseKit kit) : HousePart(kit)
{
    static readonly Color zinc = new(0.72f, 0.76f, 0.8f);

    /// <summary>
    /// The solid shapes go into g, the sheets of light into glow. Here window and door are X
    /// positions, and width is the room the goods spread over, centred on window. A trade without a
    /// case gets the lamp alone.
    /// </summary>
    public void Outside(Geo g, Geo glow, in House house, float window, float width, float door)
    {
        float face = house.Face;
        g.Glow = 0.26f;                                                   // in the evening the lit display shines on it
        switch (house.Trade)
        {
            case Trade.Fish or Trade.Greengrocer: Crates(g, house, window, width); break;
            case Trade.Cafe or Trade.Diner: Tables(g, house, window, width, door); break;
            case Trade.Books or Trade.Stationery: BookTable(g, house, window, width); break;
            case Trade.Bakery or Trade.Patisserie: HangingSign(g, house, window, door); break;
            case Trade.Barber: BarberPole(g, house, door); break;
            case Trade.Watchmaker: ClockSign(g, door, face - 0.42f, face); break;
            case Trade.Tailor: Pots(g, new(window - 0.3f, 0.01f, face - 0.3f), 1); break;
            case Trade.Pharmacy: GreenCross(g, glow, house, door); break;
            case Trade.Florist: FlowerStand(g, house, window, width, door); break;
            case Trade.Hardware: Tools(g, face, window, width); break;
        }
        g.Glow = 0;
        // This return has to stay below the reset of Glow, or whatever is added to g next would
        // keep the 0.26.
        if (house.Trade is Trade.Pharmacy or Trade.Watchmaker) return;
        g.Paint = ShopPaint.Ink;
        g.Box(door, 2.5f, face - 0.1f, 0.03f, 0.03f, 0.2f);
        (g.Paint, g.Glow) = (new(1, 0.86f, 0.56f), 1.6f);
        g.Sphere(new(door, 2.42f, face - 0.2f), new(0.09f), Toon, 1);
        g.Glow = 0;
        // Adds nothing if the kit has no material for glows; the bulb above still shines by its
        // own Glow of 1.6.
        Glow(glow, new(door, 2.4f, face - 0.28f), new(0.8f, 0.8f), 0.5f, new(1, 0.66f, 0.3f), round: true);
    }

    // Tipped towards whoever passes.
    void Crates(Geo g, in House house, float window, float width)
    {
        bool fish = house.Trade == Trade.Fish;
        Color[] fruit = [new(0.92f, 0.3f, 0.28f), new(0.98f, 0.62f, 0.2f), new(0.55f, 0.78f, 0.32f)];
        float z = house.Face - 0.55f;
        for (int k = 0; k < 3; k++)
        {
            // The three crates stand at -0.3, 0 and 0.3 of the width from the window's middle.
            // Each is 0.28 of it wide, which leaves a gap of 0.02.
            float x = window - 0.3f * width + 0.3f * width * k;
            g.Paint = Wood;
            g.Box(x, 0.38f, z, 0.05f, 0.76f, 0.5f);
            g.Paint = fish ? new(0.92f, 0.95f, 0.97f) : new(0.84f, 0.66f, 0.46f);
            g.Box(new(x, 0.8f, z), new(0.28f * width, 0.14f, 0.5f), 0.01f, Maths.Euler(-14, 0, 0));
            g.Paint = fish ? new(0.62f, 0.72f, 0.82f) : fruit[k];
            Vector3 size = fish ? new(0.12f, 0.04f, 0.05f) : new(0.07f);
            for (int i = 0; i < 7; i++)
            {
                float across = 0.22f * Roll() - 0.11f, up = 0.05f * Roll(), depth = 0.32f * Roll() - 0.16f;
                // A quarter of the depth is about the tangent of the crate's 14 degrees, so the
                // goods follow its slope: a piece 0.16 further back lies 0.04 higher. Across they
                // keep to 0.11 of the width either way, inside the crate's 0.14.
                g.Sphere(new(x + width * across, 0.9f + up + depth * 0.25f, z + depth), size, Toon, 1);
            }
        }
    }

    void Tables(Geo g, in House house, float window, float width, float door)
    {
        float z = house.Face - 0.75f;
        for (int i = 0; i < 2; i++)
        {
            float x = window - 0.25f * width + 0.5f * width * i;
            g.Paint = ShopPaint.Ink;
            g.Box(x, 0.35f, z, 0.04f, 0.7f, 0.04f);
            g.Paint = Color.White;
            g.Cylinder(new(x, 0.7f, z), 0.26f, 0.03f, Toon);
            g.Paint = house.Accent;
            foreach (float side in Geo.Sides)
            {
                g.Box(x + 0.42f * side, 0.42f, z, 0.3f, 0.04f, 0.3f);
                g.Box(x + 0.56f * side, 0.66f, z, 0.03f, 0.46f, 0.3f);
                g.Box(x + 0.42f * side, 0.2f, z, 0.24f, 0.4f, 0.24f);
            }
            // The parasol is for the first table of a cafe; a diner, and the second table, end
            // here.
            if (i > 0 || house.Trade != Trade.Cafe) continue;
            g.Paint = ShopPaint.Ink;
            g.Box(x, 1.2f, z, 0.03f, 1.2f, 0.03f);
            g.Paint = house.Accent;
            g.Lathe(new(x, 1.62f, z), [new(0.9f, 0), new(0.5f, 0.2f), new(0, 0.34f)], Toon, 10);
        }
        // The board stands beside the door on the window's side: with the door at 2 and the window
        // at 0 it comes to 1.25.
        ABoard(g, new(door + (door > window ? -0.75f : 0.75f), 0, house.Face - 0.45f));
    }

    void BookTable(Geo g, in House house, float window, float width)
    {
        float z = house.Face - 0.5f;
        g.Paint = Wood;
        g.Box(window, 0.62f, z, 0.7f * width, 0.1f, 0.5f, 0.01f);
        foreach (float side in Geo.Sides) g.Box(window + side * 0.32f * width, 0.3f, z, 0.05f, 0.6f, 0.45f);
        // The number of books, and so of rolls, follows from the width: at 2 the row runs from
        // -0.66 to 0.66 and holds 19 books, each taking one draw for its colour and three for its
        // shape.
        for (float at = -0.33f * width; at < 0.33f * width; at += 0.07f)
        {
            g.Paint = Any(Accents);
            float height = 0.16f + 0.08f * Roll(), depth = 0.1f * Roll() - 0.05f, lean = 12 * Roll() - 6;
            // Half the height is added to 0.67, the top of the table, so that tall and short books
            // both stand on it.
            g.Box(new(window + at, 0.67f + height / 2, z + depth), new(0.05f, height, 0.32f), 0, Maths.Euler(0, 0, lean));
        }
    }

    void HangingSign(Geo g, in House house, float window, float door)
    {
        float face = house.Face;
        g.Paint = ShopPaint.Ink;
        // Reaches from 0.47 before the wall to 0.03 inside it, so no gap shows where the bracket
        // meets the house.
        g.Box(door, 3.62f, face - 0.22f, 0.04f, 0.04f, 0.5f);
        foreach (float side in Geo.Sides) g.Box(door + side * 0.18f, 3.46f, face - 0.42f, 0.015f, 0.32f, 0.015f);
        g.Paint = Cream;
        g.Box(door, 3.3f, face - 0.42f, 0.54f, 0.42f, 0.05f, 0.01f);
        g.Paint = house.Trade == Trade.Bakery ? new(0.88f, 0.62f, 0.34f) : new(0.98f, 0.72f, 0.8f);
        // Its centre lies 0.01 before the front of the sign, which is at face - 0.445; set further
        // back, the flat loaf would sink into the board.
        g.Sphere(new(door, 3.3f, face - 0.455f), new(0.18f, 0.1f, 0.03f), Toon, 1);
        ABoard(g, new(window, 0, face - 0.55f));
    }

    void BarberPole(Geo g, in House house, float door)
    {
        // Puts the pole on the side of the door that faces the middle of the house, so it stays on
        // its own front.
        float x = door + (house.Middle < door ? -0.62f : 0.62f), z = house.Face - 0.16f;
        Color[] stripes = [new(0.9f, 0.3f, 0.32f), Color.White, new(0.35f, 0.5f, 0.82f)];
        g.Paint = ShopPaint.Ink;
        g.Box(x, 1.4f, house.Face - 0.08f, 0.06f, 0.06f, 0.16f);
        for (int i = 0; i < 7; i++)
        {
            g.Paint = stripes[i % 3];
            // The rings are as high as their spacing, 0.11, and so stack without gaps from 1 to
            // 1.77, where the balls close both ends. With i % 3 the first and the seventh ring
            // share a colour.
            g.Cylinder(new(x, 1 + 0.11f * i, z), 0.07f, 0.11f, Toon);
        }
        g.Paint = Gold;
        g.Sphere(new(x, 1.82f, z), new(0.08f), Toon, 1);
        g.Sphere(new(x, 0.98f, z), new(0.08f), Toon, 1);
    }

    /// <summary>
    /// Here z is the middle of the clock and face the wall that its bracket grows from. Case, dial
    /// and hands end a little nearer the street one after the other, at 0.05, 0.065 and 0.075 or
    /// more before z; keep that order, or a layer hides the next.
    /// </summary>
    void ClockSign(Geo g, float x, float z, float face)
    {
        g.Paint = ShopPaint.Ink;
        g.Box(x, 3.6f, face - 0.22f, 0.04f, 0.04f, 0.5f);
        g.Paint = Gold;
        g.Tube(new(x, 3.3f, z + 0.07f), new(x, 3.3f, z - 0.05f), 0.34f, Toon, 16);
        g.Paint = Color.White;
        g.Tube(new(x, 3.3f, z - 0.04f), new(x, 3.3f, z - 0.065f), 0.28f, Toon, 16);
        g.Paint = ShopPaint.Ink;
        g.Box(x, 3.38f, z - 0.07f, 0.03f, 0.18f, 0.01f);
        g.Box(new(x + 0.06f, 3.32f, z - 0.072f), new(0.14f, 0.025f, 0.01f), 0, Maths.Euler(0, 0, 20));
    }

    void GreenCross(Geo g, Geo glow, in House house, float door)
    {
        // The cross hangs over the middle of the house, not over the door, and its light lies 0.05
        // before its front.
        float x = house.Middle, face = house.Face;
        g.Paint = ShopPaint.Ink;
        g.Box(x, 3.57f, face - 0.25f, 0.04f, 0.04f, 0.5f);
        g.Paint = new(0.3f, 0.75f, 0.45f);
        g.Box(x, 3.25f, face - 0.45f, 0.16f, 0.48f, 0.1f, 0.01f);
        g.Box(x, 3.25f, face - 0.45f, 0.48f, 0.16f, 0.1f, 0.01f);
        Glow(glow, new(x, 3.25f, face - 0.55f), new(0.9f, 0.9f), 0.55f, new(0.6f, 1, 0.7f), round: true);
        Pots(g, new(door - 0.2f, 0.01f, face - 0.35f), 1);
    }

    void FlowerStand(Geo g, in House house, float window, float width, float door)
    {
        float face = house.Face;
        for (int i = 0; i < 2; i++)
        {
            // Two steps: a low one 0.4 high and 0.5 deep in front, and a narrow one 0.9 high
            // behind it.
            var (high, z, deep) = i == 0 ? (0.4f, face - 0.45f, 0.5f) : (0.9f, face - 0.3f, 0.22f);
            g.Paint = Color.Lerp(Wood, new(0.95f, 0.78f, 0.56f), 0.55f);
            g.Box(window, high / 2, z, 0.9f * width, high, deep, 0.01f);
            g.Paint = Wood;
            for (float x = window - 0.45f * width + 0.3f; x < window + 0.45f * width - 0.1f; x += 0.3f)
                g.Box(x, high / 2, z - deep / 2 - 0.002f, 0.02f, high, 0.006f);
        }
        for (int k = 0; k < 7; k++)
        {
            // Even bouquets go on the low step and odd ones on the high step, at the heights and
            // distances of the two boxes above.
            var (up, before) = k % 2 == 0 ? (0.4f, 0.55f) : (0.9f, 0.3f);
            Bouquet(g, new(window - 0.4f * width + 0.8f * width * k / 6, up, face - before), k);
        }
        // Starting at -0.34 instead of -0.4 of the width shifts this row by nearly half a spacing,
        // so the buckets on the ground fill the gaps between the seven above. Adding 9 to k starts
        // the colours elsewhere: the first takes Blooms[3].
        for (int k = 0; k < 6; k++) Bouquet(g, new(window - 0.34f * width + 0.8f * width * k / 6, 0, face - 0.9f - k % 2 * 0.06f), k + 9);
        Pots(g, new(house.X0 + 0.25f, 0.01f, face - 0.35f), 2);
        Pots(g, new(door + 0.45f, 0.01f, face - 0.3f), 2);
    }

    void Bouquet(Geo g, Vector3 at, int k)
    {
        g.Paint = zinc;
        g.Cylinder(at, 0.11f, 0.22f, Toon, 8, 0.13f);
        g.Paint = Leaf;
        g.Sphere(at + new Vector3(0, 0.3f, 0), new(0.16f, 0.12f, 0.13f), Toon, 1, 0.3f, k);
        // Blooms needs at least six colours for this.
        g.Paint = Blooms[k % 6];
        for (int i = 0; i < 6; i++)
        {
            // Z runs from -0.16 to 0, so the blossoms sit on the street side of the leaves, where
            // they are seen. Their facing below fans out left, ahead and right with i % 3.
            Vector3 stem = new(0.24f * Roll() - 0.12f, 0.37f + 0.09f * Roll(), 0.16f * Roll() - 0.16f);
            g.Blossom(at + stem, 0.068f, new(0.5f * (i % 3 - 1), 0.5f, -1));
        }
    }

    void Tools(Geo g, float face, float window, float width)
    {
        var barrel = new Vector3(window - 0.25f * width, 0, face - 0.35f);
        g.Paint = zinc;
        g.Cylinder(barrel, 0.16f, 0.3f, Toon, 8, 0.19f);
        g.Paint = Wood;
        for (int i = 0; i < 4; i++)
        {
            // The handles start close together inside the barrel and spread to 0.25 sideways at a
            // height of 1.3, so they lean on its rim at odd angles.
            var foot = barrel + new Vector3(0.12f * Roll() - 0.06f, 0.1f, 0.12f * Roll() - 0.06f);
            g.Tube(foot, barrel + new Vector3(0.5f * Roll() - 0.25f, 1.3f, 0.2f * Roll() - 0.1f), 0.018f, Toon, 5);
        }
        float x = window + 0.25f * width;
        g.Paint = new(0.8f, 0.68f, 0.5f);
        foreach (float side in Geo.Sides) g.Box(new(x + side * 0.22f, 1, face - 0.32f), new(0.05f, 2, 0.05f), 0, Maths.Euler(10, 0, 0));
        // The rungs move back 0.05 for every 0.3 they rise, which follows the rails' lean of 10
        // degrees towards the wall. At height 1 that gives face - 0.325, next to the rails' middle
        // at face - 0.32.
        for (int i = 0; i < 6; i++) g.Box(x, 0.25f + 0.3f * i, face - 0.45f + 0.05f * i, 0.44f, 0.04f, 0.04f);
        g.Paint = new(0.45f, 0.65f, 0.5f);
        g.Cylinder(new(window, 0, face - 0.5f), 0.13f, 0.22f, Toon, 8);
    }

    // Two leaves that lean on each other, today's offer in chalk.
    void ABoard(Geo g, Vector3 at)
    {
        // The angles are opposite, so the tops come together: half a leaf, 0.36, at 14 degrees
        // moves its top 0.087 inwards from 0.1. The feet stay about 0.19 from the middle.
        Quaternion front = Maths.Euler(14, 0, 0), back = Maths.Euler(-14, 0, 0);
        g.Paint = Wood;
        g.Box(at + new Vector3(0, 0.38f, -0.1f), new(0.46f, 0.72f, 0.04f), 0, front);
        g.Box(at + new Vector3(0, 0.38f, 0.1f), new(0.46f, 0.72f, 0.04f), 0, back);
        g.Paint = new(0.22f, 0.26f, 0.25f);
        g.Box(at + new Vector3(0, 0.4f, -0.125f), new(0.38f, 0.56f, 0.01f), 0, front);
        g.Paint = new(0.95f, 0.95f, 0.9f);
        for (int i = 0; i < 3; i++)
        {
            float shift = 0.08f * Roll() - 0.04f, length = 0.18f + 0.1f * Roll();
            // Each line is 0.12 lower and 0.03 nearer the street than the last, the same slope as
            // the leaf, so the chalk stays on the board. At its longest and furthest aside a line
            // reaches 0.18, within the board's 0.19.
            g.Box(at + new Vector3(shift, 0.55f - 0.12f * i, -0.095f - 0.03f * i), new(length, 0.025f, 0.006f), 0, front);
        }
    }
}
