/*
 * Builds the street's side of the wall into a `Geo`, with y up from the pavement and z growing
 * towards the street. `Facade` lays `Boards` over the whole stretch, walks the `Piers` to set a
 * `Pilaster` and a `Planter` for each, and closes with the `Cornice`; `Storey` and `Eaves` are
 * built by calls of their own. Stones, planters and upper windows are numbered from the street's
 * zero and not from `a`, so joints and colours agree between stretches. A colour set on `g` stays
 * until the next one, so the order of the calls matters.
 */
using static System.MathF;
using static Pennyway.ShopPaint;

namespace Pennyway;

// The street's side: plinth, yellow boards, pilasters and planters, and the storey above.
static partial class StreetWall
{
    static readonly Color board = new(0.99f, 0.87f, 0.6f);
    static readonly Color plinth = new(0.79f, 0.72f, 0.67f);
    static readonly Color plinthDark = new(0.75f, 0.68f, 0.64f);

    /// <summary>Builds the street's side of the wall. `roomEnd`: where the shop ends; nothing hangs beyond it.</summary>
    public static void Facade(Geo g, float a, float b, float roomEnd)
    {
        Boards(g, a, b);
        foreach (float pier in Piers(a, b))
        {
            if (pier + 0.1f < roomEnd - 0.4f) Pilaster(g, pier + 0.1f);
            // A planter fills the window between two piers, so a whole bay gives 1.8 - 0.2 = 1.6
            // m. It is cut at the room's end but not at `b`: the bay belongs to the stretch that
            // holds its left pier.
            float x0 = pier + 0.2f, x1 = Min(pier + BayWidth, roomEnd - 0.24f);
            if (x1 - x0 >= 1) Planter(g, x0, x1);
        }
        Cornice(g, a, b);
    }

    public static void Boards(Geo g, float a, float b)
    {
        float middle = (a + b) / 2, width = b - a;
        // Mortar: in the evening the room's lamps would show between the stones.
        Line(g.Color(Color.Lerp(plinthDark, Ink, 0.2f)), middle, 0.21f, 0.12f, width, 0.42f);
        // Stone `h` reaches from 0.6h - 0.2 to 0.6h + 0.4 along the street, so stone 2 lies from 1
        // to 1.6 m. Its shade follows from `h`, and a stretch's ends only cut it.
        for (int h = (int)Round((a + 0.2f) / 0.6f); ; h++)
        {
            float left = Max(0.6f * h - 0.2f, a), right = Min(0.6f * h + 0.4f, b);
            // The loop's only way out; `left` grows with `h`, so it is reached.
            if (left >= b - 0.01f) break;
            if (right - left < 0.05f) continue;
            // The 2.5 cm taken off the width leave the joint through which the mortar shows.
            g.Color(h % 2 == 0 ? plinth : plinthDark).Box((left + right) / 2, 0.21f, 0.13f, right - left - 0.025f, 0.42f, 0.06f, 0.015f);
        }
        // Fills just the 0.42 to 0.47 m between the plinth's top and the foot of the boards.
        g.Color(LightCream).Box(middle, 0.445f, 0.145f, width + Lap, 0.05f, 0.09f, 0.012f);
        // The front of this backing lies at 0.1145 + 0.0145 = 0.129 m. The strips at 0.13 and the
        // grooves at 0.1335 are painted before it, and would flicker or vanish if it came further
        // out.
        g.Color(board).Box(middle, 1.385f, 0.1145f, width, 1.83f, 0.029f);
        for (int i = 0; i < 12; i++)
        {
            float low = 0.47f + i * 0.15f, high = Min(0.15f, 2.3f - low);
            Line(g.Color(i % 2 == 0 ? board : Color.Lerp(board, Color.White, 0.14f)), middle, low + high / 2, 0.13f, width, high);
            Line(g.Color(Color.Lerp(board, Ink, 0.2f)), middle, low + 0.008f, 0.1335f, width, 0.014f);
        }
    }

    // A painted line that only its front is seen of.
    static void Line(Geo g, float x, float y, float z, float width, float height)
    {
        float left = x - width / 2, right = x + width / 2, foot = y - height / 2, top = y + height / 2;
        // One flat quad without thickness, so `z` must lie a little before the surface it is
        // painted on.
        g.Poly(Vector3.UnitZ, [new(left, foot, z), new(right, foot, z), new(right, top, z), new(left, top, z)]);
    }

    /// <summary>
    /// `x` is the middle. The foot and the head are wider and stand further out than the shaft, and
    /// take its colour because none is set between.
    /// </summary>
    public static void Pilaster(Geo g, float x)
    {
        g.Color(LightCream).Box(x, 1.66f, 0.14f, 0.24f, 2.4f, 0.08f, 0.02f);
        g.Box(x, 2.86f, 0.16f, 0.3f, 0.06f, 0.12f, 0.015f);
        g.Box(x, 0.5f, 0.155f, 0.3f, 0.1f, 0.11f, 0.015f);
    }

    /// <summary>A flower box under a transom window.</summary>
    public static void Planter(Geo g, float x0, float x1)
    {
        // `x0` is a multiple of the bay's width here, so this is the bay's number: 5.4 m gives 3,
        // which is odd and so teal. Testing `!= 0` keeps that right for negative numbers too.
        int number = (int)Round(x0 / BayWidth);
        float middle = (x0 + x1) / 2, width = x1 - x0 - 0.3f;
        var paint = number % 2 != 0 ? Teal : Coral;
        bool near = x0 < GroundFloor.ShelfTo;                             // behind the window garden: the player waters it from close by
        // A whole bay has a box of 1.3 m and so 11 plants. The remainders of `j` shift height and
        // depth a little, to break up the row.
        for (int j = 0; j < (int)Floor(width / 0.11f); j++)
        {
            float x = middle - width / 2 + 0.06f + 0.11f * j;
            Vector3 bloom = new(x + 0.02f, 2.38f + 0.015f * (j % 3), 0.28f);
            g.Color(Leaf).Ball(new(x, 2.33f, 0.22f + 0.04f * (j % 2)), new(0.07f, 0.05f, 0.07f));
            // `& 3` stays within the four petal colours even where the bay's number is negative,
            // which `%` would not.
            g.Color(petals[(number + j) & 3]).Blossom(bloom, 0.042f, sunwards, through: !near);
            if (near) g.Petals(bloom - new Vector3(0, 0, 0.035f), 0.05f, -Vector3.UnitZ, "FFC83D");
        }
        // These limits are the outline of the box and its rim, drawn next: 2.145 to 2.312 m high,
        // 0.1 to 0.32 m deep. Whoever changes their size must change them here too.
        g.Bury(at => at.Y is > 2.145f and < 2.312f && at.Z is > 0.1f and < 0.32f && Abs(at.X - middle) < width / 2 + 0.02f);
        g.Color(paint).Box(middle, 2.22f, 0.21f, width, 0.15f, 0.2f, 0.02f);
        g.Color(Color.Lerp(paint, Color.White, 0.3f)).Box(middle, 2.3f, 0.21f, width + 0.04f, 0.025f, 0.22f, 0.008f);
    }

    /// <summary>
    /// `Lap` adds 2.5 cm at either end, so neighbouring stretches overlap by 5 cm.
    /// </summary>
    public static void Cornice(Geo g, float a, float b)
    {
        g.Color(Coral).Box((a + b) / 2, 2.845f, 0.125f, b - a + Lap, 0.04f, 0.05f, 0.01f);
        g.Color(LightCream).Box((a + b) / 2, 2.935f, 0.19f, b - a + Lap, 0.13f, 0.18f, 0.03f);
    }

    public static void Storey(Geo g, float a, float b, float roomEnd)
    {
        g.BevelFloor = 0.011f;                                            // nobody comes near
        float middle = (a + b) / 2, width = b - a;
        g.Color(new Color(0.98f, 0.84f, 0.76f)).Box(middle, 4.25f, 0.04f, width, 2.5f, 0.2f);
        g.Color(LightCream).Box(middle, 3.1f, 0.17f, width + Lap, 0.08f, 0.06f, 0.012f);
        // Windows stand at 1.8n - 2.7 m; from `a` = 0 the first is number 2, at 0.9 m. The 0.001
        // keeps a window that falls right on `a` when rounding lifts the quotient just over a
        // whole number.
        for (int number = (int)Ceiling((a + 2.7f) / BayWidth - 0.001f); ; number++)
        {
            float x = BayWidth * number - 2.7f;
            // A window at `b` or beyond is the next stretch's, and one whose frame, 0.43 m to each
            // side, would reach the room's end is left out.
            if (x >= b || roomEnd <= x + 0.43f) break;
            StoreyWindow(g, x, number);
        }
        g.Color(LightCream).Box(middle, 5.38f, 0.19f, width + Lap, 0.08f, 0.1f, 0.012f);
        g.Box(middle, 5.52f, 0.22f, width + Lap, 0.16f, 0.2f, 0.03f);
        // The setting stays on `g`, so it must be put back before anything seen from close by is
        // built.
        g.BevelFloor = 0;
        g.Against(-Vector3.UnitZ);
    }

    /// <summary>Builds the eaves apart from the storey below: they reach back over the rooms, and what does is lit like a room.</summary>
    public static void Eaves(Geo g, float a, float b)
    {
        float middle = (a + b) / 2, width = b - a;
        for (int i = 0; i < 3; i++)
        {
            g.Color(i % 2 == 0 ? Coral : Color.Lerp(Coral, Ink, 0.12f));
            // Each course lies 0.13 m higher and 0.24 m further back, a slope of about 28 degrees,
            // which is also its tilt. The three numbers belong together.
            g.Box(new(middle, 5.66f + 0.13f * i, 0.16f - 0.24f * i), new(width, 0.06f, 0.3f), 0.02f, Maths.Euler(28, 0, 0));
        }
    }

    /// <summary>
    /// Nothing lies behind this window: it is all solid boxes on the storey's wall, whose front is
    /// at 0.14 m. Each layer comes out a few millimetres further than what it covers, so the depths
    /// must keep their order.
    /// </summary>
    static void StoreyWindow(Geo g, float x, int number)
    {
        g.Color(new Color(0.6f, 0.72f, 0.84f)).Box(x, 3.96f, 0.145f, 0.74f, 1, 0.01f);
        g.Color(new Color(1, 0.97f, 0.93f));
        foreach (float side in Geo.Sides) g.Box(x + side * 0.26f, 3.94f, 0.152f, 0.2f, 0.92f, 0.012f);
        g.Box(x, 4.39f, 0.154f, 0.72f, 0.1f, 0.012f);
        g.Color(LightCream).Box(x, 4.49f, 0.17f, 0.86f, 0.06f, 0.06f, 0.01f);
        g.Box(x, 3.43f, 0.17f, 0.86f, 0.06f, 0.06f, 0.01f);
        foreach (float side in Geo.Sides) g.Box(x + side * 0.4f, 3.96f, 0.17f, 0.06f, 1.12f, 0.06f, 0.01f);
        g.Box(x, 3.96f, 0.165f, 0.04f, 1.02f, 0.03f);
        g.Box(x, 4.08f, 0.165f, 0.76f, 0.04f, 0.03f);
        g.Box(x, 4.58f, 0.2f, 1.02f, 0.07f, 0.12f, 0.015f);
        g.Box(x, 3.37f, 0.2f, 0.98f, 0.05f, 0.14f, 0.012f);
        foreach (float side in Geo.Sides)
        {
            g.Color(Teal).Box(x + side * 0.61f, 3.96f, 0.165f, 0.3f, 1.12f, 0.04f, 0.012f);
            g.Color(Color.Lerp(Teal, Ink, 0.3f));
            // Nine slats, from 3.52 to 4.4 m, painted 5 mm before the shutter's front at 0.185 m.
            for (float y = 3.52f; y < 4.44f; y += 0.11f) Line(g, x + side * 0.61f, y, 0.19f, 0.24f, 0.012f);
        }
        for (int i = 0; i < 7; i++)
        {
            float at = x - 0.35f + i * 0.7f / 6;
            g.Color(Leaf).Ball(new(at, 3.38f, 0.26f + 0.04f * (i % 2)), new(0.08f, 0.055f, 0.08f));
            g.Color(petals[(number + i + 4) & 3]).Blossom(new(at + 0.02f, 3.44f + 0.015f * (i % 3), 0.32f), 0.048f, sunwards);
        }
        // Again the outline of the box and rim that follow, to be changed along with them.
        g.Bury(at => at.Y is > 3.18f and < 3.357f && at.Z is > 0.14f and < 0.36f && Abs(at.X - x) < 0.45f);
        // Window n stands over bay n - 2, so both have the same parity and their flower boxes the
        // same colour.
        var paint = number % 2 != 0 ? Teal : Coral;
        g.Color(paint).Box(x, 3.26f, 0.25f, 0.86f, 0.16f, 0.2f, 0.02f);
        g.Color(Color.Lerp(paint, Color.White, 0.3f)).Box(x, 3.345f, 0.25f, 0.9f, 0.025f, 0.22f, 0.008f);
    }
}
