/*
 * Draws the contents of a tray as flat, mostly upward-facing shapes, chosen by the good's motif.
 * Draw lays them out at one height above the tray's bed, straight on the Geo or through Rounds for
 * rows of ovals, Slab for rectangles and Shrimp for a small group of slabs. Details that lie on
 * another shape are raised by 0.001 or 0.002 so that they show. The result tells the caller
 * whether the motif was known.
 */
using static Pennyway.Geo;

namespace Pennyway.Content;

/// What lies on a tray as it looks from across the shop: flat forms in its place, all of them there.
static class TraySketches
{
    /// <summary>
    /// Gives true once a sketch is drawn, and false for an unknown motif before anything has been
    /// added to g, so the caller can still draw something else.
    /// </summary>
    public static bool Draw(Geo g, Good r, float bed)
    {
        float top = bed + 0.018f;
        switch (r.Motif)
        {
            case "berry":
                for (int i = 0; i < 7; i++)
                {
                    // Four berries in one row and three in the other, each centred: x runs from
                    // -0.0465 to 0.0465 for the first four, then -0.035, 0 and 0.035.
                    float x = i < 4 ? (i - 1.5f) * 0.031f : (i - 5) * 0.035f, z = i < 4 ? -0.024f : 0.014f;
                    g.Color(i % 2 == 0 ? "rd" : "CF3540").Poly(Vector3.UnitY, [V(x, top, z - 0.022f), V(x - 0.017f, top, z + 0.010f), V(x, top, z + 0.018f), V(x + 0.017f, top, z + 0.010f)]);
                    Slab(g, x, top + 0.002f, z + 0.015f, 0.020f, 0.007f, "dg");
                }
                return true;
            case "mushroom":
                Rounds(g, top, 3, -0.026f, 0.044f, 0.023f, "EAD3B0", "DDBF97");
                Rounds(g, top, 2, 0.018f, 0.050f, 0.023f, "DDBF97", "EAD3B0");
                return true;
            case "mince":
                Slab(g, 0, top, 0, r.W * 0.78f, r.D * 0.74f, "D9534F");
                // Unlike the other sketches this one follows the tray's size. The whole division i
                // / 4 picks the row, and the second row is moved 0.008 along x to break up the
                // grid.
                for (int i = 0; i < 8; i++) Slab(g, (i % 4 - 1.5f) * r.W * 0.17f + i / 4 * 0.008f, top + 0.001f, (i / 4 - 0.5f) * r.D * 0.34f, r.W * 0.11f, r.D * 0.14f, i % 2 == 0 ? "F08A80" : "B93A38");
                return true;
            case "cutlet":
                for (int i = 0; i < 3; i++)
                {
                    float x = (i - 1) * 0.044f;
                    Slab(g, x + 0.008f, top, 0.040f, 0.010f, 0.030f, "FFFDF7");
                    g.Color("FFE3DC").Top(x, top, 0, 0.022f, 0.036f);
                    g.Color("E3605C").Top(x, top + 0.001f, -0.004f, 0.015f, 0.026f);
                }
                return true;
            case "kofte":
                Rounds(g, top, 3, -0.025f, 0.046f, 0.021f, "9A6240", "85502F");
                // The two colours are swapped against the row before, so neighbours differ across
                // rows as well as along them.
                Rounds(g, top, 3, 0.025f, 0.046f, 0.021f, "85502F", "9A6240");
                return true;
            case "shrimp":
                // Four places in two rows, at 0.033 either side of the middle in x and 0.024 in z.
                for (int i = 0; i < 4; i++) Shrimp(g, (i % 2 - 0.5f) * 0.066f, top, (i / 2 - 0.5f) * 0.048f);
                return true;
            case "maki":
                Rounds(g, top, 4, -0.021f, 0.035f, 0.015f, "FFFDF7", "FFFDF7");
                Rounds(g, top, 4, 0.021f, 0.035f, 0.015f, "FFFDF7", "FFFDF7");
                return true;
            case "sausage":
                for (int i = 0; i < 5; i++) Slab(g, 0, top, (i - 2) * 0.021f, 0.128f, 0.018f, i % 2 == 0 ? "C9503E" : "DB7460");
                return true;
            case "cookie":
                Rounds(g, top, 3, -0.024f, 0.046f, 0.021f, "E9BD7C", "DFAE68");
                Rounds(g, top, 3, 0.024f, 0.046f, 0.021f, "DFAE68", "E9BD7C");
                for (int i = 0; i < 6; i++) Slab(g, (i % 3 - 1) * 0.046f, top + 0.001f, (i / 3 - 0.5f) * 0.048f, 0.012f, 0.012f, i % 2 == 0 ? "rd" : "ch");
                return true;
            case "macaron":
                for (int i = 0; i < 5; i++)
                {
                    // The discs stand 0.01 above the common height, and the cream stripe goes
                    // another 0.001 higher to lie on them.
                    g.Color(i switch { 0 => "pk", 1 => "gr", 2 => "ye", 3 => "la", _ => "F7A070" }).Top((i - 2) * 0.0285f, top + 0.01f, 0, 0.0125f, 0.026f);
                    Slab(g, (i - 2) * 0.0285f, top + 0.011f, 0, 0.005f, 0.044f, "FFFDF7");
                }
                return true;
            default: return false;
        }
    }

    /// <summary>
    /// Lays a row centred on x = 0 with alternating paints: three at a step of 0.046 give -0.046, 0
    /// and 0.046, two at 0.05 give -0.025 and 0.025. Nothing is drawn for a count of 0.
    /// </summary>
    static void Rounds(Geo g, float y, int count, float z, float step, float size, string paint, string other)
    {
        for (int i = 0; i < count; i++) g.Color(i % 2 == 0 ? paint : other).Top((i - (count - 1) / 2f) * step, y, z, size, size);
    }

    /// <summary>
    /// Here x and z are the middle, and wide and deep are full measures, halved for the corners.
    /// </summary>
    static void Slab(Geo g, float x, float y, float z, float wide, float deep, string paint) =>
        g.Color(paint).Poly(Vector3.UnitY, [V(x - wide / 2, y, z - deep / 2), V(x - wide / 2, y, z + deep / 2), V(x + wide / 2, y, z + deep / 2), V(x + wide / 2, y, z - deep / 2)]);

    /// Three strokes of a C, and a tail.
    static void Shrimp(Geo g, float x, float y, float z)
    {
        // The back of the C lies towards positive z and its opening towards negative z, where the
        // red tail continues the right-hand stroke.
        Slab(g, x, y, z + 0.014f, 0.046f, 0.014f, "F0705A");
        Slab(g, x - 0.020f, y, z, 0.014f, 0.026f, "F58F78");
        Slab(g, x + 0.020f, y, z, 0.011f, 0.026f, "F58F78");
        Slab(g, x + 0.022f, y, z - 0.016f, 0.018f, 0.010f, "rd");
    }
}
