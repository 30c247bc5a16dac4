/*
 * Builds a pier with a roofed shelter from simple shapes, in one of two levels of detail. `Build`
 * hands `Landmark` a callback that moves the origin of `solid` to `Pier`, runs `Near` or `Far` by
 * the flag `near`, and puts the origin back. All heights and distances below are therefore
 * measured from the pier's middle, with y 0 at the deck and +z out to sea. `Slopes` draws the roof
 * for both levels; the rest is drawn separately for each, so a change of shape usually has to be
 * made twice.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>Where the ferry lands: planks on piles, and a shelter for those who wait.</summary>
sealed class TownPier(Node parent, Surface skin, Surface? round, TimeOfYear season) : TownPainter(parent, skin, round, season)
{
    // the planks, around `Pier`; the front looks out to sea
    const float LeftX = -4;
    const float RightX = 4;
    const float BackZ = -4.5f;
    const float FrontZ = 4.5f;

    // the shelter's roof
    const float RoofLeft = -3;
    const float RoofRight = 3;
    const float Eaves = 2.58f;
    const float Ridge = 3.98f;
    const float EavesLandZ = -1.2f;                                       // z
    const float RidgeZ = 1;
    const float EavesSeaZ = 3.2f;                                         // z

    static readonly Color roof = new(0.34f, 0.66f, 0.60f);
    static readonly Color plank = new(0.82f, 0.66f, 0.51f);
    static readonly Color pile = new(0.62f, 0.50f, 0.42f);
    static readonly Color tar = new(0.36f, 0.33f, 0.40f);
    static readonly Color red = new(0.90f, 0.33f, 0.30f);

    static readonly TownFolk.Look traveller =
        new("F0806C", "6E4A7E", "5A3A2E") { Locks = HairStyle.Bob, Skirt = true, Hat = Headwear.Straw };
    static readonly TownFolk.Look sailor = new("FFFDF7", "34466F", "3A2A2C", "D9A27C") { Hat = Headwear.Cap, HatPaint = "FFFDF7" };

    public void Build()
    {
        SetAir(50);
        Landmark("Pier", Parent, Pier, () =>
        {
            solid.At = Matrix4x4.CreateTranslation(Pier);
            if (near) Near();
            else Far();
            // Without this reset, whatever is drawn into `solid` next would still be shifted to
            // the pier.
            solid.At = Matrix4x4.Identity;
        });
    }

    void Far()
    {
        // The 8 by 9 repeats the deck's edges as plain numbers, so a change to `LeftX` through
        // `FrontZ` must be copied here.
        Block(new(0.80f, 0.64f, 0.50f), 0, -0.52f, 0, 8, 0.52f, 9);
        foreach (float x in (float[])[-2.4f, 2.4f]) Block(Color.White, x, -0.02f, -0.5f, 0.2f, 2.7f, 0.2f);
        Block(Color.White, 0, -0.02f, 2.5f, 5, 2.4f, 0.2f);
        Slopes(roof, Dark(roof, 0.12f));
        Plate(Color.White, 0, Eaves - 0.36f, -1.25f, 6, 0.5f);
        Paint(Gold).Tube(new(0, 3.88f, 1), new(0, 5.68f, 1), 0.06f, 4);
    }

    // Both halves of the roof, and what closes it at its ends.
    void Slopes(Color land, Color sea)
    {
        Half(land, -1, EavesLandZ);
        Half(sea, 1, EavesSeaZ);
        foreach (float side in Geo.Sides)
        {
            // The ridge is 0.4 shorter than the eaves at either end, so the gables lean inwards:
            // from x 3 at height 2.58 to x 2.6 at 3.98. `Half` and `RoofBoard` use the same 0.4.
            Vector3 low = new(side * RoofRight, Eaves, EavesLandZ), top = new(side * (RoofRight - 0.4f), Ridge, RidgeZ);
            Paint(Color.White).Poly(new(side, 0.2f, 0), [low, top, low with { Z = EavesSeaZ }]);
        }

        void Half(Color color, int way, float z) => Paint(color).Poly(new(0, 1, way),
            [new(RoofLeft, Eaves, z), new(RoofLeft + 0.4f, Ridge, RidgeZ), new(RoofRight - 0.4f, Ridge, RidgeZ), new(RoofRight, Eaves, z)]);
    }

    void Near()
    {
        Deck();
        Shelter();
        Waiting();
        Somebody(new(-2.7f, 0.02f, 4), -50, sailor, TownFolk.Waves);
        // Both gulls stand on mooring piles: the white cap starts at 0.56 and is 0.26 high, which
        // gives 0.82.
        Gull(new(RightX, 0.82f, FrontZ), -50);
        Gull(new(LeftX, 0.82f, BackZ + 3), -80);
    }

    void Deck()
    {
        const int planks = 20;
        float each = (FrontZ - BackZ) / planks;
        // Ends 0.05 inside the deck's edges and closes the gaps between the planks from below with
        // a dark ground.
        Paint(Dark(plank, 0.3f)).Box(new Vector3(0, -0.24f, 0), new(RightX - LeftX - 0.1f, 0.36f, FrontZ - BackZ - 0.1f));
        for (int i = 0; i < planks; i++)
        {
            var color = Color.Lerp(plank, Geo.Hash(i, 2) < 0.5f ? Color.White : pile, 0.22f * Geo.Hash(i, 3));
            // Each plank has 9 / 20 = 0.45 of the depth and fills 0.425 of it, which leaves a gap
            // of 0.025.
            Vector3 size = new(RightX - LeftX + 0.1f * Geo.Hash(i, 4), 0.12f, each - 0.025f);
            Paint(color).Box(new Vector3(0, -0.05f, BackZ + each * (i + 0.5f)), size, 0.02f);
        }
        // The extra 0.1 lets the last row in: x runs -4, -2, 0, 2, 4.
        for (float x = LeftX; x < RightX + 0.1f; x += 2)
            foreach (float z in (float[])[BackZ + 3, 0.6f, FrontZ])
            {
                bool corner = Abs(x) > RightX - 0.1f;                     // ships are tied to these
                // `corner` holds for all three piles on either long side, six in all. The others
                // end at -0.1, hidden within the planks, which reach from -0.11 to 0.01.
                Paint(pile).Tube(new(x, -1, z), new(x, corner ? 0.72f : -0.1f, z), 0.17f, 12);
                if (!corner) continue;
                // The profile is read in pairs of radius and height; the last radius of 0 closes
                // the cap.
                Paint(Color.White).Lathe(new(x, 0.56f, z), [0.185f, 0, 0.185f, 0.18f, 0.1f, 0.25f, 0, 0.26f], 12);
                for (int i = 0; i < 3; i++) Paint(Stone).Lathe(new(x, 0.2f + 0.07f * i, z), [0.18f, -0.03f, 0.225f, 0, 0.18f, 0.03f], 12);
            }
        foreach (float x in (float[])[-2.9f, -1, 1, 2.9f]) Hoop(new(x, -0.34f, FrontZ + 0.1f), 0.26f, 0.1f, tar, tar);
    }

    void Shelter()
    {
        foreach (float x in (float[])[-2.4f, 2.4f])
        {
            Paint(Color.White).Box(new Vector3(x, 1.3f, -0.5f), new(0.18f, 2.6f, 0.18f), 0.03f);
            Paint(roof).Box(new Vector3(x, 0.1f, -0.5f), new(0.28f, 0.2f, 0.28f), 0.04f);
            foreach (float side in Geo.Sides)
                Paint(Color.White).Tube(new(x, 1.95f, -0.5f), new(x + side * 0.45f, 2.5f, -0.5f), 0.045f, 6);
        }
        Paint(new(1, 0.97f, 0.90f)).Box(new Vector3(0, 1.2f, 2.5f), new(5, 2.4f, 0.16f), 0.03f);
        foreach (float side in Geo.Sides)
        {
            // Eleven boards, from -2.3 to 2.3. The limit of 2.4 leaves room for rounding in the
            // summed steps, so the last one isn't lost.
            for (float x = -2.3f; x < 2.4f; x += 0.46f)
                Paint(roof).Box(new Vector3(x, 0.45f, 2.5f + side * 0.085f), new(0.4f, 0.86f, 0.03f), 0.012f);
            Paint(Color.White).Box(new Vector3(0, 0.94f, 2.5f + side * 0.09f), new(4.96f, 0.08f, 0.06f), 0.02f);
        }
        foreach (float x in (float[])[-1.55f, 1.55f]) Porthole(new(x, 1.62f, 2.5f));
        Slopes(roof, Dark(roof, 0.08f));
        // Steps 0 and 6 are left out, as the valances and the ridge's tube lie there.
        for (int i = 1; i < 6; i++)
        {
            RoofBoard(i / 6f, EavesLandZ);
            RoofBoard(i / 6f, EavesSeaZ);
        }
        Vector3 left = new(RoofLeft + 0.36f, Ridge + 0.02f, RidgeZ), right = new(RoofRight - 0.36f, Ridge + 0.02f, RidgeZ);
        Paint(Pale(roof, 0.35f)).Tube(left, right, 0.08f, 8);
        Valance(EavesLandZ, -1);
        Valance(EavesSeaZ, 1);
        Paint(Gold).Tube(new(0, Ridge, 1), new(0, 5.68f, 1), 0.05f, 8);
        // Names no colour and so takes the gold of the tube before it; keep the two together.
        solid.Ball(new(0, 5.72f, 1), new(0.11f), 2);
        Hoop(new(-2.4f, 1.35f, -0.66f), 0.25f, 0.075f, red, Color.White);
    }

    void RoofBoard(float up, float eavesZ)
    {
        // Halfway up, at 0.5, the board lies at y 3.28 plus 0.012, which keeps it from sinking
        // into the slope, and reaches 2.8 to either side.
        float y = Eaves + (Ridge - Eaves) * up + 0.012f;
        float z = RidgeZ + (eavesZ - RidgeZ) * (1 - up);
        float half = RoofRight - 0.4f * up;
        Paint(Dark(roof, 0.2f)).Tube(new(-half, y, z), new(half, y, z), 0.022f, 4);
    }

    // A white board with scallops in two colours.
    void Valance(float eavesZ, int side)
    {
        Paint(Color.White).Box(new Vector3(0, Eaves - 0.1f, eavesZ + side * 0.04f), new(6.06f, 0.5f, 0.08f), 0.02f);
        // One buffer serves all fifteen scallops, so each must be drawn before the next overwrites
        // it.
        Span<Vector3> scallop = new Vector3[7];
        for (int i = 0; i < 15; i++)
        {
            for (int k = 0; k < scallop.Length; k++)
            {
                float angle = PI * k / 6;
                // Half a circle, flattened to 0.17: the middles run from -2.8 to 2.8 and, at 0.4
                // wide each, fill the eaves from -3 to 3. The upper edge at 2.24 is tucked into
                // the board, which ends at 2.23.
                scallop[k] = new(-2.8f + 0.4f * i - 0.2f * Cos(angle), Eaves - 0.34f - 0.17f * Sin(angle), eavesZ + side * 0.06f);
            }
            Paint(i % 2 == 0 ? roof : Color.White).Poly(new(0, 0, side), scallop);
            // The same points facing the other way, for whoever looks out from under the roof.
            solid.Poly(new(0, 0, -side), scallop);
        }
    }

    void Porthole(Vector3 middle)
    {
        foreach (float side in Geo.Sides)
        {
            Span<Vector3> rim = new Vector3[16];
            for (int i = 0; i < rim.Length; i++)
            {
                float angle = i * Tau / 16;
                // The wall's face is 0.08 from its middle, so 0.085 puts the pane just before it.
                rim[i] = middle + new Vector3(0.3f * Cos(angle), 0.3f * Sin(angle), side * 0.085f);
            }
            Paint(Pane).Poly(new(0, 0, side), rim);
            Hoop(middle + new Vector3(0, 0, side * 0.09f), 0.31f, 0.05f, Gold, Gold);
        }
    }

    // A bench before the water, a suitcase, and somebody who is early.
    void Waiting()
    {
        Paint(Wood).Box(new Vector3(0, 0.42f, 2.86f), new(3.6f, 0.08f, 0.42f), 0.02f);
        foreach (float x in (float[])[-1.5f, 0, 1.5f]) Paint(tar).Box(new Vector3(x, 0.2f, 2.86f), new(0.08f, 0.4f, 0.36f), 0.01f);
        // The height given is the deck's, as for the sailor, and not that of the seat, whose top
        // is at 0.46.
        Somebody(new(-0.9f, 0.02f, 2.9f), 0, traveller, TownFolk.Sits);
        Paint(new(0.78f, 0.42f, 0.30f)).Box(new Vector3(-0.25f, 0.26f, 3.4f), new(0.62f, 0.46f, 0.2f), 0.05f);
        // The straps are 0.01 higher and deeper than the suitcase, so they show on its faces.
        foreach (float x in (float[])[-0.42f, -0.08f]) Paint(Gold).Box(new Vector3(x, 0.26f, 3.4f), new(0.05f, 0.47f, 0.21f), 0.01f);
        Paint(tar).Bent(0.018f, 5, 0.018f, new(-0.37f, 0.48f, 3.4f), new(-0.25f, 0.58f, 3.4f), new(-0.13f, 0.48f, 3.4f));
    }
}
