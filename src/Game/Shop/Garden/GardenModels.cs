/*
 * Builds the garden's shapes from code, each method adding coloured parts to the Geo it is given.
 * The methods keep no state, so the same arguments give the same shape, which lets GardenBasket
 * share a bunch between nodes. Plant chooses a builder by the seed's id and scales it down for the
 * younger stages; the private builders therefore work at full size. Several measures have to agree
 * across methods, such as the soil with the pot's rim and the basket's legs with
 * GroundFloor.HerbBasket.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>How the window garden looks: its pots, plants and can, and the basket for what grew.
/// Each stands round its own origin and looks to −z.</summary>
public static class GardenModels
{
    /// <summary>The height of a plant's foot in its pot, in metres.</summary>
    public const float SoilHeight = 0.112f;

    const float FirstPotX = -0.5f;                                        // x of the first pot, metres
    /// <summary>
    /// A pot is 0.17 wide at its rim, so this leaves a gap of 0.01 between neighbours.
    /// </summary>
    const float PotPitch = 0.18f;                                         // metres from one to the next

    static readonly string[] clay = ["D9825A", "FBEFD9", "3F9C9A"];

    // Outlines: how far out, how high, from the foot on
    static readonly float[] pot =
    [
        0.05f, 0, 0.056f, 0.004f, 0.074f, 0.088f, 0.081f, 0.09f, 0.085f, 0.095f,
        0.085f, 0.113f, 0.081f, 0.118f, 0.073f, 0.118f, 0.069f, 0.104f,
    ];
    static readonly float[] can =
    [
        0.052f, 0, 0.062f, 0.006f, 0.067f, 0.022f, 0.066f, 0.05f, 0.06f, 0.09f,
        0.052f, 0.113f, 0.048f, 0.118f, 0.043f, 0.118f, 0.04f, 0.09f,
    ];

    /// <summary>
    /// Pot 2 stands at x -0.14 and pot 5 at 0.4. A change of pitch must leave room for the can at
    /// 0.6.
    /// </summary>
    public static Vector3 PotAt(int pot) => new(FirstPotX + pot * PotPitch, 0.015f, -0.015f);

    public static Vector3 CanAt => new(0.6f, 0.015f, 0);

    /// <summary>The tip of the can's spout, from its foot.</summary>
    public static Vector3 Spout => new(0.146f, 0.15f, 0);

    public static void Pot(Geo g, int number)
    {
        g.Smoothed = true;
        // The colours repeat after three pots, so pot 3 looks like pot 0.
        g.Color(clay[number % clay.Length]).Lathe(default, pot, 28);
        // The soil rises from 0.104 at the edge by 0.008 to the middle, which gives the 0.112 of
        // SoilHeight. Change them together, or plants float or sink.
        g.Color("7A5444").Lathe(new(0, 0.104f, 0), [0.07f, 0, 0, 0.008f], 20);
    }

    /// <summary>Builds the damp soil that a watered pot shows.</summary>
    public static void Damp(Geo g) => g.Color("4A2F28").Lathe(new(0, 0.106f, 0), [0.069f, 0, 0, 0.008f], 20);

    /// <summary>Builds the watering can.</summary>
    public static void Can(Geo g)
    {
        g.Smoothed = true;
        g.Color("6DC6A4").Lathe(default, can, 28);
        // The band stands out from the can by about a millimetre, or it would vanish in the wall.
        g.Color("FFF3DC").Lathe(new(0, 0.034f, 0), [0.0665f, 0, 0.0678f, 0.004f, 0.0668f, 0.013f], 28);
        g.Color("6DC6A4");
        g.Bent(0.013f, 12, 0.0075f, new(0.045f, 0.036f, 0), new(0.082f, 0.064f, 0), new(0.112f, 0.116f, 0), new(0.138f, 0.142f, 0));
        // Starts a little before the neck ends, so no gap shows, and widens towards the tip at
        // Spout.
        g.Color("FFD65C").Tube(new(0.132f, 0.136f, 0), Spout, 0.009f, 16, 0.023f);
        g.Color("F0806C").Bent(0.008f, 10, 0.008f, new(-0.052f, 0.04f, 0), new(-0.098f, 0.07f, 0), new(-0.1f, 0.12f, 0),
            new(-0.062f, 0.155f, 0), new(0.01f, 0.165f, 0), new(0.045f, 0.11f, 0));
    }

    /// <summary>A plant in one of its stages: seed, sprout, half grown, ripe.</summary>
    public static void Plant(Geo g, Seed seed, int stage)
    {
        // An empty pot has a stage below 0 and gets nothing.
        if (stage < 0) return;
        // Three seeds lie on the soil. Each is turned by its x, from about -20 to 18 degrees, so
        // they don't look alike.
        if (stage == 0)
        {
            g.Color("E8CFA6");
            foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.022f, -0.02f), (0.02f, -0.03f), (0.002f, 0.012f)])
                g.Ball(new(x, 0.004f, z), new(0.0095f, 0.006f, 0.0075f), 2, 0, Maths.Euler(0, 900 * x, 0));
            return;
        }
        var before = g.At;
        // The scale stands before the old matrix, so the plant shrinks towards its own foot and
        // stays on the soil. Stage 1 is 0.42 of full size, the next 0.74, and a ripe one is left
        // whole.
        if (stage < Pots.RipeStage) g.At = Matrix4x4.CreateScale(stage == 1 ? 0.42f : 0.74f) * before;
        switch (seed.Id)
        {
            case "mint": Mint(g, seed.Leaf); break;
            case "parsley": Parsley(g, seed.Leaf); break;
            case "basil": Basil(g, seed.Leaf); break;
            case "strawberry": Strawberry(g, seed, stage); break;
            // Any other id becomes a tomato, which reads seed.Fruit when ripe, so a new seed
            // without fruit needs a case of its own.
            default: Tomato(g, seed, stage); break;
        }
        // The caller goes on with the same Geo, so the scale must not stay behind.
        g.At = before;
    }

    /// <summary>Builds a sprout: two fat leaves on a bent stalk.</summary>
    public static void Germ(Geo g)
    {
        g.Smoothed = true;
        g.Color("9CCB5E");
        g.Bent(0.005f, 8, 0.0036f, new(0, -0.004f, 0), new(-0.006f, 0.014f, 0), new(-0.002f, 0.03f, 0), new(0.004f, 0.045f, 0));
        Seedling(new(0.004f, 0.044f, 0), -1, "86C05A");
        Seedling(new(0.004f, 0.044f, 0), 1, "A9D86A");

        // like two spoons
        void Seedling(Vector3 root, int side, string paint)
        {
            // `side` is -1 or 1 and mirrors place and tilt, so both leaves rise from the same
            // root.
            var turn = Maths.Euler(-24, 0, side * 24);
            g.Color(paint).Ball(root + new Vector3(side * 0.021f, 0.01f, -0.001f), new(0.0215f, 0.0058f, 0.0145f), 3, 0, turn);
            g.Color("C6E88A").Ball(root + new Vector3(side * 0.02f, 0.0125f, -0.0045f), new(0.0135f, 0.0036f, 0.002f), 1, 0, turn);
        }
    }

    /// <summary>
    /// Mixes towards a warm white: 0 leaves the colour as it is, 1 gives the full tint.
    /// </summary>
    static Color Pale(Color color, float by) => Color.Lerp(color, new(1, 1, 0.82f), by);

    // Upright stems with round leaves in pairs.
    static void Mint(Geo g, Color leaf)
    {
        for (int stem = 0; stem < 5; stem++)
        {
            var (sin, cos) = SinCos(stem * Tau / 5 + 0.5f);
            var top = new Vector3(cos * 0.068f, 0.165f + 0.025f * (stem % 3), sin * 0.045f);
            // The foot stands at 0.3 of the top's distance from the middle, so the stems fan out
            // as they rise.
            Vector3 foot = new(top.X * 0.3f, 0, top.Z * 0.3f);
            g.Color(Pale(leaf, 0.05f)).Tube(foot, top, 0.006f, 7);
            for (int i = 0; i < 3; i++)
            {
                // Pairs sit at 0.45, 0.72 and 0.99 of the stem, each smaller, paler and a quarter
                // turn further than the one below.
                var pair = new Vector3(0.05f - 0.009f * i, 0.024f, 0.044f - 0.008f * i);
                g.Color(Pale(leaf, 0.08f + 0.13f * i));
                g.Ball(Vector3.Lerp(foot, top, 0.45f + 0.27f * i), pair, 2, 0.16f, Maths.Euler(0, stem * 70 + i * 90, 0));
            }
        }
    }

    // Tight curls on a round head.
    static void Parsley(Geo g, Color leaf)
    {
        g.Color(leaf).Lathe(default, [0.012f, 0, 0.02f, 0.08f], 5);
        for (int i = 0; i < 12; i++)
        {
            // A step of 2.4 radians is about the golden angle, so the curls never line up in rays.
            var (sin, cos) = SinCos(i * 2.4f);
            // The root spreads the curls evenly over the area instead of crowding them in the
            // middle. Height falls with reach, from 0.142 at the centre to 0.076 at the edge,
            // which rounds the head.
            float reach = 0.088f * Sqrt(i / 11f);
            g.Color(Pale(leaf, i % 3 * 0.14f));
            g.Ball(new(cos * reach, 0.142f - reach * 0.75f, sin * reach * 0.8f), new(0.037f, 0.034f, 0.035f), 2, 0.4f);
        }
    }

    // Broad glossy leaves that bow outwards.
    static void Basil(Geo g, Color leaf)
    {
        g.Color(leaf).Tube(default, new(0, 0.19f, 0), 0.007f, 8);
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // Leaves climb from 0.03 to about 0.18, just below the stalk's end at 0.19, while
            // their reach shrinks from 0.075 to 0.034.
            float up = 0.03f + 0.0135f * i, reach = 0.03f + 0.045f * (1 - i / 12f);
            g.Color(Pale(leaf, i % 2 * 0.16f + 0.012f * i));
            // 137.5 degrees is the 2.4 radians from above, with the sign turned round, so each
            // leaf points away from the stalk.
            g.Ball(new(cos * reach, up, sin * reach * 0.8f), new(0.045f, 0.017f, 0.032f), 2, 0, Maths.Euler(0, -i * 137.5f, 24));
        }
    }

    // Low leaves, white flowers, and red hearts that hang over the rim.
    static void Strawberry(Geo g, Seed seed, int stage)
    {
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = SinCos(i * Tau / 8);
            var place = new Vector3(cos * 0.068f, 0.04f + i % 2 * 0.035f, sin * 0.05f);
            // The turn of 45 degrees for each leaf follows the eighth of a circle by which its
            // place moves on.
            g.Color(Pale(seed.Leaf, i % 2 * 0.18f)).Ball(place, new(0.046f, 0.022f, 0.036f), 2, 0.2f, Maths.Euler(0, -i * 45, -18));
        }
        for (int i = 0; i < 3; i++)
            g.Color("FFFDF7").Petals(new(-0.05f + i * 0.05f, 0.095f + i % 2 * 0.016f, -0.055f), 0.023f, new(0, 0.5f, -1), "FFC83D");
        // Younger plants show only leaves and flowers.
        if (stage < Pots.RipeStage) return;
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-0.068f, 0.005f), (-0.02f, -0.022f), (0.036f, -0.006f), (0.072f, 0.014f)])
        {
            // A strawberry must have a Fruit colour, or this throws. At z -0.092 the fruits hang
            // just outside the rim, whose radius is 0.085.
            g.Color(seed.Fruit!.Value);
            g.Lathe(new(x, y - 0.028f, -0.092f), [0, 0, 0.016f, 0.018f, 0.021f, 0.036f, 0.012f, 0.048f, 0, 0.05f], 14);
            g.Color(seed.Leaf).Lathe(new(x, y + 0.017f, -0.092f), [0.02f, 0, 0, 0.01f], 5);
            g.Tube(new(0.8f * x, 0.05f, -0.05f), new(x, y + 0.024f, -0.092f), 0.003f, 3);
        }
    }

    // Tied to a stick, green first and red in the end.
    static void Tomato(Geo g, Seed seed, int stage)
    {
        g.Color("B97A48").Tube(default, new(0, 0.3f, 0.01f), 0.007f, 8);
        for (int i = 0; i < 7; i++)
        {
            // i % 2 * 2 - 1 gives -1 and 1 in turn, so leaves change sides while they climb and
            // draw closer to the stick.
            var place = new Vector3((i % 2 * 2 - 1) * (0.052f - 0.003f * i), 0.045f + i * 0.035f, 0);
            g.Color(Pale(seed.Leaf, i % 3 * 0.13f)).Ball(place, new(0.05f - 0.002f * i, 0.028f, 0.042f), 2, 0.3f);
        }
        for (int i = 0; i < 7; i++)
        {
            // The third and the sixth fruit stay orange even on a ripe plant. Fruit is read only
            // when ripe, so it may be missing before that.
            Color? ripe = i % 3 == 2 ? new(0.98f, 0.62f, 0.28f) : seed.Fruit;
            g.Color(stage == Pots.RipeStage ? ripe!.Value : new(0.66f, 0.8f, 0.36f));
            // i * 3 % 5 runs 0, 3, 1, 4, 2, 0, 3, which scatters the fruits sideways while each
            // hangs 0.032 above the last.
            g.Ball(-0.05f + i * 3 % 5 * 0.025f, 0.045f + i * 0.032f, -0.045f, 0.019f, 2);
        }
    }

    /// <summary>Builds the basket: round wicker on a stand, with its back to the counter.</summary>
    public static void Basket(Geo g)
    {
        Vector3 middle = new(0, 0, -0.09f);
        float low = 0.142f;
        for (int row = 0; row < 5; row++)
        {
            float high = low + 0.008f, y = 0.027f * row;
            g.Color(row % 2 == 0 ? "D9A066" : "BE8850");
            g.Lathe(middle + new Vector3(0, y, 0), [low, 0, high + 0.004f, 0.0135f, high, 0.027f], 22, 1, 0.52f);
            // Each row starts where the one below ended, so the wall has no steps. After five rows
            // `low` is 0.182, the radius at the mouth, on which brim and filling are built.
            low = high;
        }
        float[] brim = [low, 0, low + 0.014f, 0.006f, low + 0.014f, 0.022f, low - 0.012f, 0.026f, low - 0.016f, 0.006f];
        g.Color("EBC48C").Lathe(middle + new Vector3(0, 0.132f, 0), brim, 22, 1, 0.54f);
        // A dark disc closes the basket just below the brim, at about the height where
        // GardenBasket sets its bunches.
        g.Color("66473A").Lathe(middle + new Vector3(0, 0.14f, 0), [low - 0.01f, 0, 0, 0.001f], 12, 1, 0.52f);
        g.Color("A9714A");
        foreach (float x in Geo.Sides)
            foreach (float z in Geo.Sides)
            {
                // The legs reach down by the height at which the basket hangs, so they end at its
                // feet, and they spread on the way.
                var foot = new Vector3(0.145f * x, -GroundFloor.HerbBasket.Y, 0.075f * z);
                g.Tube(middle + new Vector3(0.088f * x, 0.01f, 0.044f * z), middle + foot, 0.013f, 6);
            }
    }

    /// <summary>Builds the bunch that a shopper takes home: a handful with a ribbon round it.</summary>
    public static void Bunch(Geo g, Seed seed)
    {
        g.Color(Color.Lerp(seed.Leaf, new(0.25f, 0.4f, 0.2f), 0.4f)).Tube(new(0, -0.03f, 0), new(0, 0.03f, 0), 0.014f, 6, 0.01f);
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = SinCos(i * Tau / 5 + 0.4f);
            // Every other leaf sits 0.02 higher, which keeps the handful from looking like a ring.
            var place = new Vector3(cos * 0.034f, 0.07f + i % 2 * 0.02f, sin * 0.03f);
            g.Color(Pale(seed.Leaf, i % 2 * 0.16f)).Ball(place, new(0.036f, 0.045f, 0.034f), 1, 0.35f);
        }
        // Herbs have no Fruit and stay plain. The fruits sit in front, towards −z, where the bunch
        // is looked at.
        if (seed.Fruit is { } fruit)
            for (int i = 0; i < 3; i++) g.Color(fruit).Ball(-0.03f + i * 0.03f, 0.08f + i % 2 * 0.03f, -0.042f, 0.019f);
        // The ribbon is wider than the stalk, 0.017 against at most 0.014, so it wraps round it.
        g.Color("FFF3DC").Lathe(new(0, 0.018f, 0), [0.017f, 0, 0.02f, 0.007f, 0.017f, 0.014f], 8);
    }
}
