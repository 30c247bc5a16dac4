/*
 * Bakes the round rug, its fringes, the wool and the runners into one node, to which the two soft
 * shadows are added. `BuildRug` lets `Braid` lay the rings, and both place their points through
 * `OnRug`, which turns a share of the circle and a relative size into a spot on the oval.
 */
namespace Pennyway.Content;

/// The round rug on the free floor, where neighbours stop to chat, with the cat's ball of wool, and runners along the shelves. Flat enough for everybody to walk over.
partial class ShopScene
{
    const int RugSides = 48, Fringes = 36;
    const float RugWide = 0.78f, RugDeep = 0.52f, RugLayer = 0.0022f;     // metres

    static readonly float[] runners = [3.1f, 6.2f, 9.3f];                 // along the shelves, where people meet

    /// <summary>
    /// Ordered from the outside in, with sizes relative to the rug's edge; `Braid` takes the next
    /// entry's size as a ring's inner edge.
    /// </summary>
    static readonly (float Size, string Wool)[] rings = [(1, "EE8A76"), (0.92f, "FBEFD9"), (0.8f, "F3C66F"), (0.68f, "84C7B2"), (0.54f, "FBEFD9"), (0.43f, "F09C89"), (0.22f, "FBEFD9")];

    void BuildRug()
    {
        var g = new Geo { Skin = toon };
        Braid(g);
        g.Color("F6E3C4");
        for (var i = 0; i < Fringes; i++)
        {
            var turn = (i + 0.5f) / Fringes;
            g.Poly(Vector3.UnitY, [OnRug(turn - 0.004f, 0.99f, 0.003f), OnRug(turn + 0.004f, 0.99f, 0.003f), OnRug(turn + 0.003f, 1.09f, 0.003f), OnRug(turn - 0.003f, 1.09f, 0.003f)]);
        }

        var ball = GroundFloor.Rug + new Vector3(0.36f, 0.076f, 0.08f);
        g.Color("A98BE0").Ball(ball, new(0.066f), 2);
        g.Color("CDBBF2");
        foreach (var lean in (Vector3[])[new(20, 0, 30), new(-50, 0, -20), new(80, 20, 10)]) g.Ball(ball, new(0.07f, 0.012f, 0.07f), 1, 0, Maths.Euler(lean.X, lean.Y, lean.Z));
        var thread = new Vector3[13];
        // The swing grows over the first four points, so the thread leaves the ball without a jump
        // to the side.
        for (var i = 0; i < thread.Length; i++) thread[i] = ball + new Vector3(-0.04f - 0.036f * i, -0.055f, -0.05f - 0.06f * MathF.Sin(i * 0.75f) * MathF.Min(1, i / 4f));
        g.Color("9A79D6").Path(0.008f, 3, thread);
        foreach (var x in runners) StoreyModel.Rug(g, 0, x);
        var rug = g.Bake("Rug", room);
        rug.Add(new StreetSide { Indoors = true });
        // The height is set outright, above the top ring at 0.006 + 6 * 0.0022 = 0.0192 m.
        catalog.Shadow(rug, ball with { Y = 0.024f }, new(0.24f, 0.2f), true, 0.9f);
        catalog.Shadow(rug, GroundFloor.Rug + new Vector3(0, 0.002f, -0.03f), new(RugWide * 2.5f, RugDeep * 2.6f), true, 0.9f);
    }

    /// Round after round of plaited wool: every stitch catches the light differently, and the edge is as thick as a finger.
    static void Braid(Geo g)
    {
        var edge = new Vector3[RugSides];
        // Shifted 0.016 m to the front, so that a dark rim shows there as the rug's thickness.
        for (var i = 0; i < RugSides; i++) edge[i] = OnRug((float)i / RugSides, 1, 0.003f) + new Vector3(0, 0, -0.016f);
        g.Color("B9604F").Poly(Vector3.UnitY, edge);
        for (var ring = 0; ring < rings.Length; ring++)
        {
            var (size, wool) = rings[ring];
            // Each ring reaches 0.01 under the next, which lies 2.2 mm higher and hides the seam.
            // The last has inner size 0 and closes at the centre.
            float high = 0.006f + RugLayer * ring, inner = ring + 1 < rings.Length ? rings[ring + 1].Size - 0.01f : 0;
            Color plain = Color.Hex(wool), shade = Color.Lerp(plain, Color.Hex("8A5A6E"), 0.13f);
            for (var i = 0; i < RugSides; i++)
            {
                // Odd rings begin half a stitch later, and `lean` pushes the outer edge on by 0.4
                // of a stitch, which gives the plait its slant.
                float from = (i + 0.5f * (ring % 2)) / RugSides, till = from + 1f / RugSides, lean = 0.4f / RugSides;
                g.Color(i % 2 == 0 ? plain : shade).Poly(Vector3.UnitY, [OnRug(from, inner, high), OnRug(till, inner, high), OnRug(till + lean, size, high), OnRug(from + lean, size, high)]);
            }
        }
    }

    static Vector3 OnRug(float turn, float size, float high)
    {
        // A turn of 0 points along x and 0.25 along z; values past 1 simply go round again.
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return GroundFloor.Rug + new Vector3(cos * RugWide * size, high, sin * RugDeep * size);
    }
}
