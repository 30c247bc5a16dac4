/*
 * Draws samples of the finishes out of flat rectangles and dots, on plates that the caller
 * provides. Each preview asks ShopStyle by index for the pattern and its accent, but takes the
 * main colours from the caller, who may have put in others. What is drawn later lies on top, so
 * grounds and seams come first and the pattern after them. Colours pass through Dimmed on the way,
 * which gives a locked finish its faded look.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Small drawings of wall coats, lower bands and floors. Places are parts of the plate, from its lower left.</summary>
static class FinishPreviews
{
    /// <summary>
    /// Goes 60 percent of the way to the disabled colour, so the finishes can still be told apart
    /// when locked.
    /// </summary>
    public static Color Dimmed(Color color, bool locked) => locked ? Color.Lerp(color, Palette.Disabled, 0.6f) : color;
    public static Color Lightened(Color color, float by) => Color.Lerp(color, Color.White, by);
    static Color Shaded(Color color, float by) => Color.Lerp(color, ShopPaint.Ink, by);

    /// <summary>
    /// The corners are given as shares of the plate and the offsets set to zero, so the block fits
    /// a plate of whatever size.
    /// </summary>
    static Image Block(Node plate, string name, Color color, float x0, float x1, float y0, float y1, bool round = false)
    {
        var image = round ? Rounder(UIBuild.Panel(name, plate, color, raycast: false), 12) : Square(name, plate, color);
        (image.Rect.AnchorMin, image.Rect.AnchorMax) = (new(x0, y0), new(x1, y1));
        image.Rect.OffsetMin = image.Rect.OffsetMax = default;
        return image;
    }

    /// <summary>
    /// The place is a share of the plate but the size is in fixed units, so a disc stays round on a
    /// plate that isn't square. With the pivot in the middle, x and y mean the centre, and a turn
    /// doesn't shift it.
    /// </summary>
    static void Dot(Node plate, Color color, float x, float y, float width, float height, bool round, float turn)
    {
        var image = Square("Dot", plate, color);
        if (round) image.Sprite = Pictures.Disc;
        UIBuild.Anchor(image.Rect, new(x, y), default, new(width, height));
        image.Rect.Pivot = Middle;
        if (turn != 0) image.Rect.LocalRotation = Maths.Euler(0, 0, turn);
    }

    public static void WallPreview(Node plate, Color color, int index, bool locked)
    {
        var (kind, accent) = ShopStyle.WallLook(index);
        var print = Dimmed(accent, locked);
        Block(plate, "Paint", Dimmed(color, locked), 0, 1, 0, 1, round: true);
        // A kind without a case here keeps just the coat of paint.
        switch (kind)
        {
            case WallKind.Stripes:
                // Three groups, 0.32 apart: the second has its stripe from 0.40 to 0.52 and its
                // thin line from 0.57 to 0.59.
                for (var i = 0; i < 3; i++)
                {
                    Block(plate, "Stripe", print, 0.08f + 0.32f * i, 0.2f + 0.32f * i, 0, 1);
                    Block(plate, "Pin", Dimmed(Lightened(color, 0.55f), locked), 0.25f + 0.32f * i, 0.27f + 0.32f * i, 0, 1);
                }
                break;
            case WallKind.Dots:
                for (var row = 0; row < 3; row++)
                    for (var i = 0; i < 4; i++)
                    {
                        // Moves the middle row by about half the distance between dots. Its last
                        // one is centred at 0.99, so the plate's edge cuts it.
                        var shift = row == 1 ? 0.12f : 0;
                        Dot(plate, print, 0.12f + 0.25f * i + shift, 0.2f + 0.3f * row, 10, 10, round: true, 0);
                    }
                break;
            case WallKind.Diamonds:
                // The upper row sits half a step further right: 0.34, 0.66 and 0.98 over 0.18,
                // 0.50 and 0.82.
                for (var row = 0; row < 2; row++)
                    for (var i = 0; i < 3; i++)
                        Dot(plate, print, 0.18f + 0.32f * i + 0.16f * row, 0.28f + 0.45f * row, 12, 12, round: false, 45);
                break;
            case WallKind.Plaid:
                foreach (var x in (ReadOnlySpan<float>)[0.14f, 0.5f, 0.86f]) Block(plate, "Band", print, x - 0.06f, x + 0.06f, 0, 1);
                foreach (var y in (ReadOnlySpan<float>)[0.25f, 0.72f]) Block(plate, "Band", print, 0, 1, y - 0.08f, y + 0.08f);
                break;
        }
    }

    /// <summary>Draws a lower band; answers the strip of wall over it.</summary>
    public static Image LowerPreview(Node plate, Color band, Color rail, int index, bool locked, bool plain = false)
    {
        var (kind, accent) = ShopStyle.LowerLook(index);
        // Here the wall runs down to the skirting, so the part that is answered is nearly the
        // whole plate, and there is no rail.
        if (kind == LowerKind.Paint)
        {
            Block(plate, "Skirting", Dimmed(rail, locked), 0, 1, 0, 0.14f);
            return Block(plate, "Paint", Dimmed(band, locked), 0, 1, 0.14f, 1);
        }
        // The plate is split at 0.48 and 0.56: lower wall, rail, then the strip of wall. The strip
        // has the band's colour only until the caller paints it with the chosen wall.
        var paint = Block(plate, "Paint", Dimmed(band, locked), 0, 1, 0.56f, 1);
        // Classic and Panels have the band as their ground. For the others it is the accent, which
        // shows through the gaps between boards or tiles.
        Block(plate, "Lower", Dimmed(kind is LowerKind.Classic or LowerKind.Panels ? band : accent, locked), 0, 1, 0, 0.48f);
        switch (kind)
        {
            // Has to stand before the general Classic case, which would otherwise be taken and add
            // the battens.
            case LowerKind.Classic when plain: break;
            case LowerKind.Classic:
                var light = Dimmed(Lightened(band, 0.25f), locked);
                // Five battens on the inner sixths, none at the sides: the third runs from 0.488
                // to 0.512.
                for (var i = 1; i < 6; i++) Block(plate, "Batten", light, i / 6f - 0.012f, i / 6f + 0.012f, 0.1f, 0.44f);
                break;
            case LowerKind.Panels:
                // Two mouldings, from 0.06 to 0.46 and from 0.54 to 0.94, each with a lighter
                // field set 0.05 in from its sides.
                foreach (var x in (ReadOnlySpan<float>)[0.06f, 0.54f])
                {
                    Block(plate, "Moulding", Dimmed(accent, locked), x, x + 0.4f, 0.1f, 0.41f);
                    Block(plate, "Field", Dimmed(Lightened(band, 0.4f), locked), x + 0.05f, x + 0.35f, 0.16f, 0.35f);
                }
                break;
            case LowerKind.Boards:
                for (var i = 0; i < 6; i++)
                {
                    // Three tones in turn, 0, 0.06 and 0.12 darker, so that neighbouring boards
                    // differ.
                    var board = Dimmed(Shaded(band, 0.06f * (i % 3)), locked);
                    Block(plate, "Board", board, i / 6f + 0.012f, (i + 1) / 6f - 0.012f, 0.06f, 0.48f);
                }
                break;
            default:
                BandTiles(plate, band, kind, locked);
                break;
        }
        Block(plate, "Rail", Dimmed(rail, locked), 0, 1, 0.48f, 0.56f);
        return paint;
    }

    static void BandTiles(Node plate, Color band, LowerKind kind, bool locked)
    {
        // Bricks get 4 rows of 4, Tiles 3 rows of 3, and other kinds 3 rows of 4.
        var (rows, columns) = (kind == LowerKind.Bricks ? 4 : 3, kind == LowerKind.Tiles ? 3 : 4);
        for (var row = 0; row < rows; row++)
            for (var i = -1; i < columns; i++)
            {
                // Odd rows move by half a tile, except for Squares, and starting at -1 fills the
                // gap this leaves on the left. With 3 columns, tile -1 of row 1 is cut to 0 to
                // 0.157; in a row that isn't moved it shrinks to nothing and is skipped.
                var shift = row % 2 == 1 && kind != LowerKind.Squares ? 0.5f / columns : 0;
                var from = Math.Clamp((float)i / columns + shift + 0.01f, 0, 1);
                var to = Math.Clamp((i + 1f) / columns + shift - 0.01f, 0, 1);
                if (to - from < 0.02f) continue;
                // The 3 added for Bricks keeps the remainder from going negative at i = -1, where
                // it gives 2 and so a shade of 0.10.
                var color = kind switch
                {
                    LowerKind.Squares => (row + i) % 2 == 0 ? band : Lightened(band, 0.22f),
                    LowerKind.Bricks => Shaded(band, 0.05f * ((i + 3) % 3)),
                    _ => band,
                };
                // The rows share the 0.48 below the rail, less a gap of 0.012 at either side: the
                // lowest of three runs from 0.012 to 0.148.
                Block(plate, "Tile", Dimmed(color, locked), from, to, row * 0.48f / rows + 0.012f, (row + 1) * 0.48f / rows - 0.012f);
            }
    }

    /// <summary>Draws a floor; with `planks` a boarded one, whatever the index says.</summary>
    public static void FloorPreview(Node plate, Color first, Color second, int index, bool locked, bool planks = false)
    {
        var (kind, scale, accent) = ShopStyle.FloorLook(index);
        // Changes only the pattern; the planks still take the two colours that were passed in.
        if (planks) kind = FloorKind.Parquet;
        var (a, b, c) = (Dimmed(first, locked), Dimmed(second, locked), Dimmed(accent, locked));
        switch (kind)
        {
            case FloorKind.Parquet:
                Block(plate, "Seams", Dimmed(Shaded(second, 0.3f), locked), 0, 1, 0, 1, round: true);
                for (var row = 0; row < 4; row++)
                    for (var i = -1; i < 3; i++)
                    {
                        // Each row starts 0.2 further on and the top one starts at 0 again, so
                        // joints don't meet. Row 1 is cut to 0 to 0.19, 0.21 to 0.69 and 0.71 to
                        // 1; pieces that fall outside are clamped to no width and skipped.
                        var shift = row < 3 ? 0.2f * row : 0;
                        float from = Math.Clamp(shift + i / 2f + 0.01f, 0, 1), to = Math.Clamp(shift + (i + 1) / 2f - 0.01f, 0, 1);
                        if (to - from <= 0.02f) continue;
                        Block(plate, "Plank", (row + i) % 2 == 0 ? a : b, from, to, row / 4f + 0.02f, (row + 1) / 4f - 0.02f);
                    }
                break;
            case FloorKind.Herringbone:
                Block(plate, "Seams", Dimmed(Shaded(second, 0.35f), locked), 0, 1, 0, 1, round: true);
                for (var row = 0; row < 3; row++)
                    for (var i = 0; i < 6; i++)
                    {
                        // Leaning the planks left and right in turn makes the zigzag, and the two
                        // colours follow the lean.
                        var (color, turn) = i % 2 == 0 ? (a, 45) : (b, -45);
                        Dot(plate, color, 0.05f + 0.18f * i, 0.18f + 0.33f * row, 26, 9, round: false, turn);
                    }
                break;
            case FloorKind.Hexagon:
                Block(plate, "Grout", Dimmed(new(0.86f, 0.81f, 0.74f), locked), 0, 1, 0, 1, round: true);
                for (var row = 0; row < 3; row++)
                    for (var i = 0; i < 5; i++)
                    {
                        // The accent goes to the three discs on one diagonal, where row and column
                        // add up to 2. Odd columns sit 0.12 higher, so the discs interlock like a
                        // honeycomb.
                        var (color, shift) = (row + i == 2 ? c : Checker(row, i), i % 2 == 0 ? 0 : 0.12f);
                        Dot(plate, color, 0.1f + 0.2f * i, 0.18f + 0.32f * row + shift, 19, 19, round: true, 0);
                    }
                break;
            case FloorKind.Cabochon:
                FloorTiles(plate, kind, 2, a, b, c);
                break;
            default:
                // A small scale gives 6 by 3 tiles, any other 4 by 2.
                FloorTiles(plate, kind, scale < 0.3f ? 6 : 4, a, b, c);
                break;
        }

        Color Checker(int row, int i) => (row + i) % 2 == 0 ? a : b;
    }

    /// <summary>
    /// Expects an even number of columns, since there are half as many rows; two columns make a
    /// single row, with the Cabochon accent on the seam between its tiles.
    /// </summary>
    static void FloorTiles(Node plate, FloorKind kind, int columns, Color a, Color b, Color c)
    {
        var rows = columns / 2;
        for (var row = 0; row < rows; row++)
            for (var i = 0; i < columns; i++)
            {
                Block(plate, "Tile", Tone(row, i), (float)i / columns, (i + 1f) / columns, (float)row / rows, (row + 1f) / rows);
            }
        if (kind == FloorKind.Cabochon) Dot(plate, c, 0.5f, 0.5f, 12, 12, round: false, 45);
        if (kind != FloorKind.Diamonds) return;
        // Only inner crossings, and every other one of them: with 4 by 2 tiles the dots sit at
        // 0.25 and 0.75, halfway up.
        for (var row = 1; row < rows; row++)
            for (var i = 1; i < columns; i++)
                if ((i + row) % 2 == 0) Dot(plate, b, (float)i / columns, (float)row / rows, 12, 12, round: false, 45);
        // Mosaic goes through three tones: row 0 runs a, c, b, a and row 1 starts c, b, a. A step
        // sideways or upwards always changes the remainder, so tiles side by side never match. The
        // other kinds are a two-coloured checkerboard.
        Color Tone(int row, int i)
        {
            if (kind != FloorKind.Mosaic) return (i + row) % 2 == 0 ? a : b;
            return ((2 * i + 5 * row) % 3) switch { 0 => a, 1 => b, _ => c };
        }
    }
}
