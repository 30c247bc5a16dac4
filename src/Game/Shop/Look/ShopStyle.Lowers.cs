/*
 * Builds the decorated band along the foot of a wall from layers of different depth. `LowerBand`
 * reads the two tables, then either repaints the wall's own coat down to a skirting, or lays a
 * backing slab, a pattern on it, and a rail on top. Its local functions share its colours and
 * limits, and pass their depths through `D`, so a whole band can be pressed into a thin gap. The
 * classic kind draws nothing here.
 */
using static System.MathF;

namespace Pennyway;

/// The bands between floor and rail.
partial class ShopStyle
{
    const float WallReach = 0.026f;                                       // how far a band stands out from its wall

    /// One band along a wall, squeezed between the depths `back` and `front`.
    public static void LowerBand(Geo geo, Surface surface, int lower, int wall, WallFace face, bool coat, Color colour, float a, float b, float top, float rail, float back, float front)
    {
        var (kind, look) = LowerLook(Math.Clamp(lower, 0, LowersKeys.Length - 1));
        if (b - a < 0.001f || kind == LowerKind.Classic) return;
        var (_, first, second, _, _) = LowersKeys[Math.Clamp(lower, 0, LowersKeys.Length - 1)];
        // 1 for a band of full depth. With `back` 0.0242 and `front` 0.0258 it is about 0.06, so
        // the layers keep their order within 0.0016.
        float squeeze = (front - back) / WallReach, foot = top - rail;

        if (kind == LowerKind.Paint)
        {
            // Without `coat` the wall's paint is left as it is, and this style adds just the
            // skirting and the strip over it.
            if (coat) PaintCoat(geo, surface, wall, face, true, colour, a, b, 0.1f, top, D(0.001f), squeeze);
            Part(second, 0, 0.1f, 0, 0.016f, 0.005f);
            Part(Color.Lerp(second, colour, 0.45f), 0.1f, 0.114f, 0, 0.01f, 0.003f);
            return;
        }
        // Panels stand on their main colour, while for boards and tiles this slab is what shows in
        // the joints, hence `look`.
        Part(kind == LowerKind.Panels ? first : look, 0, foot, 0.001f, 0.012f, 0);
        if (kind == LowerKind.Panels)
        {
            Panels();
            Part(Color.Lerp(first, Ink, 0.1f), 0, 0.12f, 0, 0.02f, 0.006f);
        }
        else if (kind == LowerKind.Boards)
        {
            Boards();
            Part(second, 0, 0.11f, 0, 0.022f, 0.006f);
        }
        else Tiles();
        Part(second, foot, top, 0, 0.026f, 0.008f * squeeze);

        float D(float depth) => back + squeeze * depth;

        void Part(Color paint, float low, float high, float near, float far, float bevel)
        {
            geo.Paint = paint;
            Slab(geo, surface, face, a, b, low, high, D(near), D(far), bevel);
        }

        void Panels()
        {
            float high = foot - 0.1f;
            // Leaves out the frames when the band is too low for one taller than 0.1. With `top`
            // 1.05 and `rail` 0.06, `high` is 0.89 and a frame runs from 0.2 to 0.89.
            if (high - 0.2f <= 0.1f) return;
            // Counted from 0 on the wall, not from `a`, so neighbouring stretches continue one
            // pattern. It begins a step early, as `FlatRect` drops what lies outside.
            for (int k = (int)Floor(a / 0.6f) - 1; 0.6f * k < b; k++)
            {
                float x = 0.6f * k;
                geo.Paint = Color.Lerp(first, White, 0.4f);
                FlatRect(geo, surface, face, x + 0.104f, x + 0.496f, 0.224f, high - 0.024f, D(0.0145f), a, b);
                geo.Paint = look;
                FlatRect(geo, surface, face, x + 0.08f, x + 0.52f, 0.2f, 0.224f, D(0.017f), a, b);
                FlatRect(geo, surface, face, x + 0.08f, x + 0.52f, high - 0.024f, high, D(0.017f), a, b);
                FlatRect(geo, surface, face, x + 0.08f, x + 0.104f, 0.224f, high - 0.024f, D(0.017f), a, b);
                FlatRect(geo, surface, face, x + 0.496f, x + 0.52f, 0.224f, high - 0.024f, D(0.017f), a, b);
            }
        }

        void Boards()
        {
            for (int k = (int)Floor(a / 0.12f) - 1; 0.12f * k < b; k++)
            {
                float tone = Sin(k * 12.9898f + 547.631f) * 43758.547f;
                // Darkens each board by up to 16 percent, by a fraction that depends on its number
                // alone.
                geo.Paint = Color.Lerp(first, Ink, 0.16f * (tone - Floor(tone)));
                FlatRect(geo, surface, face, 0.12f * k + 0.006f, 0.12f * k + 0.114f, 0.1f, foot, D(0.018f), a, b);
            }
        }

        void Tiles()
        {
            var (wide, high, joint) = kind == LowerKind.Tiles ? (0.3f, 0.15f, 0.006f) : kind == LowerKind.Squares ? (0.18f, 0.18f, 0.006f) : (0.26f, 0.1125f, 0.008f);
            for (int row = 0; high * row < foot - 0.01f; row++)
            {
                // The rail cuts the top row: tiles 0.15 high under a foot of 0.99 end with a row
                // from 0.906 to 0.99. Odd rows move by half a tile, except for squares, which form
                // a checkerboard.
                float y = high * row, up = Min(y + high - joint, foot), shift = row % 2 != 0 && kind != LowerKind.Squares ? wide / 2 : 0;
                if (up - (y + joint) < 0.01f) continue;
                for (int column = (int)Floor((a - shift) / wide) - 1; shift + wide * column < b; column++)
                {
                    geo.Paint = Tone(row, column);
                    FlatRect(geo, surface, face, shift + wide * column + joint, shift + wide * column + wide - joint, y + joint, up, D(0.019f), a, b);
                }
            }
        }

        Color Tone(int row, int column)
        {
            if (kind == LowerKind.Tiles || kind == LowerKind.Squares && (row + column) % 2 == 0) return first;
            if (kind == LowerKind.Squares) return Color.Lerp(first, White, 0.22f);
            // Bricks are left. The shade becomes -0.08 to 0.08, lighter above 0 and darker below:
            // 0.9 gives 6.4 percent white, 0.25 gives 4 percent ink.
            float tone = Shade(row, column) * 0.16f - 0.08f;
            return tone > 0 ? Color.Lerp(first, White, tone) : Color.Lerp(first, Ink, -tone);
        }
    }
}
