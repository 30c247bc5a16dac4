/*
 * Builds the lower wall band from overlapping layers: a backing, strips for panels, boards or
 * tiles in front of it, and, where the kind has them, a foot board and a rail that stand out
 * further. LowerBand looks up the kind and colours, picks the layers and sends their nominal
 * depths through Depths, so one set of numbers fits a thick or a thin band. Repeating pieces are
 * counted from the wall's zero, not the stretch's start, so neighbouring stretches line up; Strip
 * cuts them at the ends.
 */
using static System.MathF;
using static Pennyway.ShopPaint;

namespace Pennyway;

// The bands between floor and rail.
partial struct WallPainter
{
    /// <summary>How far a band stands out from its wall.</summary>
    public const float BandDepth = 0.026f;

    /// <summary>Paints one band up to the top of its rail, squeezed between the depths `back` and `front`.</summary>
    public void LowerBand(int lower, int wall, Color color, float top, float rail, float back = 0, float front = BandDepth)
    {
        lower = Math.Clamp(lower, 0, ShopStyle.LowersKeys.Length - 1);
        var (kind, look) = ShopStyle.LowerLook(lower);
        if (to - from < 0.001f || kind == LowerKind.Classic) return;
        var (_, first, second, _, _) = ShopStyle.LowersKeys[lower];
        var band = new Depths(back, (front - back) / BandDepth);
        float foot = top - rail;

        // A painted band carries the coat of `wall` on from 0.1 up to `top` and returns before the
        // rail is laid, so `rail` changes nothing here.
        if (kind == LowerKind.Paint)
        {
            Coat(wall, color, 0.1f, top, band.At(0.001f), band.Squeeze);
            Part(second, 0, 0.1f, 0, 0.016f, 0.005f, band);
            Part(Color.Lerp(second, color, 0.45f), 0.1f, 0.114f, 0, 0.01f, 0.003f, band);
            return;
        }
        // Behind boards and tiles this slab shows through the gaps, so its front at 0.012 has to
        // stay behind their strips at 0.018 and 0.019.
        Part(kind == LowerKind.Panels ? first : look, 0, foot, 0.001f, 0.012f, 0, band);
        if (kind == LowerKind.Panels)
        {
            Panels(first, look, foot - 0.1f, band);
            Part(Color.Lerp(first, Ink, 0.1f), 0, 0.12f, 0, 0.02f, 0.006f, band);
        }
        else if (kind == LowerKind.Boards)
        {
            Boards(first, foot, band.At(0.018f));
            Part(second, 0, 0.11f, 0, 0.022f, 0.006f, band);
        }
        else Tiles(kind, first, foot, band.At(0.019f));
        Part(second, foot, top, 0, 0.026f, 0.008f * band.Squeeze, band);
    }

    // How far out a band's layers lie.
    readonly record struct Depths(float Back, float Squeeze)
    {
        /// <summary>
        /// With Back 0.01 and Squeeze 0.5, a nominal 0.012 lands at 0.016.
        /// </summary>
        public float At(float depth) => Back + Squeeze * depth;
    }

    void Part(Color color, float low, float high, float near, float far, float bevel, Depths band)
    {
        geo.Paint = color;
        geo.Slab(face, from, to, low, high, band.At(near), band.At(far), bevel);
    }

    void Panels(Color field, Color frame, float height, Depths band)
    {
        // Frames begin at height 0.2, so a `height` of 0.3 or less leaves too little field between
        // their bars.
        if (height - 0.2f <= 0.1f) return;
        for (int k = (int)Floor(from / 0.6f) - 1; 0.6f * k < to; k++)
        {
            float x = 0.6f * k;
            Strip(Color.Lerp(field, Color.White, 0.4f), x + 0.104f, x + 0.496f, 0.224f, height - 0.024f, band.At(0.0145f));
            Strip(frame, x + 0.08f, x + 0.52f, 0.2f, 0.224f, band.At(0.017f));
            Strip(frame, x + 0.08f, x + 0.52f, height - 0.024f, height, band.At(0.017f));
            Strip(frame, x + 0.08f, x + 0.104f, 0.224f, height - 0.024f, band.At(0.017f));
            Strip(frame, x + 0.496f, x + 0.52f, 0.224f, height - 0.024f, band.At(0.017f));
        }
    }

    void Boards(Color color, float height, float depth)
    {
        // A stretch from 0.3 starts at k = 1, whose board ends at 0.234 and is dropped; board 2,
        // from 0.246 to 0.354, is cut to begin at 0.3.
        for (int k = (int)Floor(from / 0.12f) - 1; 0.12f * k < to; k++)
            Strip(Color.Lerp(color, Ink, 0.16f * FloorLayer.Shade(k, 7)), 0.12f * k + 0.006f, 0.12f * k + 0.114f, 0.1f, height, depth);
    }

    void Tiles(LowerKind kind, Color color, float top, float depth)
    {
        var (wide, high, joint) = kind switch
        {
            LowerKind.Tiles => (0.3f, 0.15f, 0.006f),
            LowerKind.Squares => (0.18f, 0.18f, 0.006f),
            _ => (0.26f, 0.1125f, 0.008f),
        };
        for (int row = 0; high * row < top - 0.01f; row++)
        {
            float y = high * row, up = Min(y + high - joint, top), shift = row % 2 != 0 && kind != LowerKind.Squares ? wide / 2 : 0;
            // The top row may be cut to a sliver: with `top` 0.915 and rows of 0.15, row 6 would
            // run from 0.906 to 0.915 and is left out.
            if (up - (y + joint) < 0.01f) continue;
            for (int column = (int)Floor((from - shift) / wide) - 1; shift + wide * column < to; column++)
            {
                float left = shift + wide * column;
                Strip(Tone(kind, color, row, column), left + joint, left + wide - joint, y + joint, up, depth);
            }
        }
    }

    static Color Tone(LowerKind kind, Color color, int row, int column)
    {
        if (kind == LowerKind.Tiles || kind == LowerKind.Squares && (row + column) % 2 == 0) return color;
        if (kind == LowerKind.Squares) return Color.Lerp(color, Color.White, 0.22f);
        // A shade of 0.75 gives 0.04, a little towards white; 0.25 gives -0.04, as much towards
        // Ink.
        float tone = FloorLayer.Shade(row, column) * 0.16f - 0.08f;
        return tone > 0 ? Color.Lerp(color, Color.White, tone) : Color.Lerp(color, Ink, -tone);
    }
}
