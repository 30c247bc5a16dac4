/*
 * Lists the kit's pieces and holds the painters for those that Plate, Hollow and Disc can't make.
 * A piece's Picture calls its painter with a canvas that is 40 pixels larger on every side than
 * the box it passes, so painters measure from the box and let shadows spill into that margin.
 * Pieces that stretch get their size from their corner, and their painters here repeat that radius
 * as a number: change one and the other must follow. Painters work from back to front, mostly by
 * laying a shorter, lighter form over a darker one, whose uncovered strip becomes the foot.
 */
using SkiaSharp;
using static Pennyway.Content.Form;
using static Pennyway.Content.Hue;
using static Pennyway.Content.KitPaint;

namespace Pennyway.Content;

/// <summary>The pieces that widgets are dressed in, two pixels to an interface unit. Those that the game tints are a touch under white,
/// with a white upper edge: a tint only darkens. Their shades are warm, or the tint would turn grey.</summary>
static class KitPieces
{
    /// <summary>
    /// These must stay above All: static fields are set in the order they are written, and All
    /// passes some of them by value, so further down they would still be transparent there.
    /// </summary>
    static readonly SKColor warm = Of("F4E6DA"), ivory = Of("FFFDF7"), speech = Of("FFFCF6"), tan = Of("FFF3E2");

    /// <summary>
    /// In Stretched, Plate and Hollow the number after the name is the corner, which gives a side
    /// of twice that plus 4: "well" with 56 is 116 square. The gloss is cut to a height of 68 and
    /// has no foot, so its lower border holds only the margin. The ribbon has no corner; its Ends
    /// keep the tails and 50 pixels of band beside each from being stretched.
    /// </summary>
    public static readonly Piece[] All =
    [
        Piece.Stretched("panel", 88, Board),
        Plate("dock", 76, tan, Wood, new(6, 13, 8, 12)),
        Plate("icon_frame", 56, Cream, Wood, new(5, 12, 6, 8)),
        Plate("leaf", 56, Cream, Wood, new(4, 4, 0, 0)),                  // to be read only
        Hollow("well", 56, White, 0.11f),
        Hollow("slot", 44, White, 0.08f),
        Piece.Stretched("btn_base", 76, ButtonBase),
        Piece.Stretched("btn_face", 68, ButtonFace),
        Piece.Stretched("btn_gloss", 64, ButtonGloss) with { Height = 64 + Piece.MiddleSize, Foot = false },
        Plate("chip", 78, Cream, Wood, new(5, 12, 8, 9), round: true),
        Plate("strip", 78, tan, Wood, new(5, 12, 8, 9), round: true),
        Plate("hint", 78, Cream, Wood, new(5, 10, 8, 10), round: true),
        Plate("toast", 78, Dark, Dark.Shade(0.78f), new(4, 10, 8, 11), round: true),
        Plate("tooltip", 48, Dark, Dark.Shade(0.78f), new(4, 10, 8, 11)),
        new("tooltip_tail", 60, 40, 0, (canvas, box) => canvas.Mark(Corners(9, box.Left - 4, box.Top, box.Right + 4, box.Top, box.MidX, box.Bottom + 6), Dark.Shade(0.78f))),
        Plate("bubble", 76, speech, Wood, new(5, 12, 8, 11)),
        new("bubble_tail", 96, 86, 0, BubbleTail),
        Plate("tab_on", 56, Cream, Of("E9B45E"), new(6, 14, 4, 5)),
        Plate("tab_off", 56, Of("F3D3A8"), Of("DDAE7B"), new(5, 12, 3, 4)),
        Hollow("bar_back", 58, Of("EBD8C2"), 0.13f, round: true),
        Piece.Stretched("bar_fill", 58, BarFill) with { Round = true },
        Hollow("toggle_on", 43, Mint, 0.2f, round: true),
        Hollow("toggle_off", 43, Of("CDBFB4"), 0.2f, round: true),
        new("toggle_knob", 128, 128, 0, (canvas, box) => Candy(canvas, box, ivory, Wood, 9)),
        new("ribbon_tint", 560, 200, 0, Ribbon) { Ends = RibbonTail + 50 },
        new("close", 192, 192, 0, Close),
        Disc("circle_red", Coral), Disc("circle_orange", Orange), Disc("circle_yellow", Mustard), Disc("circle_green", Mint),
        Disc("circle_blue", Sky), Disc("circle_purple", Lilac), Disc("circle_cream", Cream),
        new("badge_ring", 136, 136, 0, BadgeRing),
        new("badge_dot", 136, 136, 0, BadgeDot),
        new("badge_red", 136, 136, 0, BadgeRed),
        new("shine", 128, 48, 0, Shine),
        new("lock", 96, 96, 0, Lock),
        new("check", 96, 96, 0, Check),
    ];

    // Cards are paper in a wooden frame, with a brass nail in each corner, as whoever runs a shop would hang up a notice.
    static void Board(SKCanvas canvas, SKRect box)
    {
        // The foot is 10 more than the width because the frame ends 9 above the box: the wood is
        // then 23 wide at the sides and 24 below the paper.
        const float width = 23, foot = 33, corner = 88;
        SKColor light = Of("EDC28E"), dark = Of("C88F5B");
        Shadow(canvas, box, corner, 14, 15, 0.26f);
        canvas.Round(box, corner, Brush.Fill(dark.Shade(0.86f)));
        var frame = box.Inset(0, 0, 0, 9);
        canvas.Round(frame, corner, Brush.Fill(light.Mix(White, 0.35f)));
        canvas.Round(frame.Inset(1, 3, 1, 0), corner - 1, Brush.Down(frame.Top, frame.Bottom, light, light.Mix(dark, 0.4f)));
        var paper = box.Inset(width, width, width, foot);
        canvas.Round(paper.Inset(-2.5f), corner - width + 2.5f, Brush.Fill(dark.Mix(light, 0.2f)));
        canvas.Round(paper, corner - width, Brush.Fill(Cream));

        // Finds the middle of the wood on the corner's diagonal, 0.7071 being the cosine of 45
        // degrees: 88 - 76.5 * 0.7071 is about 33.9 in from both edges. The lower nails measure
        // from the frame, not the box, to stay off the dark foot.
        float near = corner - (corner - width / 2) * 0.7071f;
        foreach (var (x, y) in ((float, float)[])
        [
            (box.Left + near, frame.Top + near), (box.Right - near, frame.Top + near),
            (box.Left + near, frame.Bottom - near), (box.Right - near, frame.Bottom - near),
        ])
        {
            canvas.DrawCircle(x, y + 2, 8.5f, Brush.Fill(dark.Shade(0.7f).Fade(0.55f)));
            canvas.DrawCircle(x, y, 7.5f, Brush.Fill(Of("F6CE68")));
            canvas.DrawCircle(x - 2, y - 2.2f, 2.6f, Brush.Fill(White.Fade(0.8f)));
        }
    }

    static void ButtonBase(SKCanvas canvas, SKRect box)
    {
        Shadow(canvas, box, 76, 8, 9, 0.3f);
        canvas.Round(box, 76, Brush.Fill(White));
    }

    // Larger than its box: the dark rim around it stays thin, the foot keeps its weight.
    static void ButtonFace(SKCanvas canvas, SKRect box)
    {
        // Growing by 5 turns the piece's corner of 68 into the 73 used below.
        var face = box.Inset(-5, -5, -5, -3);
        canvas.Round(face, 73, Brush.Fill(warm));
        canvas.Round(face.Inset(0, 0, 0, 6), 73, Brush.Fill(White));
    }

    // A wet line along the upper edge, thinning out round the corners.
    static void ButtonGloss(SKCanvas canvas, SKRect box)
    {
        // Takes the second form from the first. The second starts 13 lower and is 3 wider on each
        // side, so what is left is 13 thick at the top and runs out before the straight sides.
        // Both are twice the box's height, which keeps their lower corners out of the picture once
        // the clip is set.
        using var wet =
            Cut(Box(box.Left, box.Top, box.Width, box.Height * 2, 64), Box(box.Left - 3, box.Top + 13, box.Width + 6, box.Height * 2, 66));
        canvas.ClipRect(box);
        canvas.DrawPath(wet, Brush.Down(box.Top, box.Top + 60, White.Fade(0.5f), White.Fade(0)));
    }

    // Leans to the speaker; its upper edge covers the bubble's rim.
    static void BubbleTail(SKCanvas canvas, SKRect box)
    {
        float left = box.Left, top = box.Top, right = box.Right, bottom = box.Bottom;
        using var tail = Svg($"M{left + 8} {top}L{right - 10} {top}C{right - 20} {top + 40} {left + 50} {top + 66} {left + 16} {bottom - 8}Q{left + 4} {bottom - 4} {left + 8} {bottom - 18}C{left + 16} {top + 44} {left + 14} {top + 20} {left + 8} {top}Z");
        // Cuts the outline off at the upper edge, where the tail joins the bubble, but leaves 10
        // below for the outline round the tip.
        canvas.ClipRect(box.Inset(0, 0, 0, -10));
        // The fill covers the inner half of this line, so 5.5 of it remains as the rim.
        canvas.DrawPath(tail, Brush.Line(Wood, 11));
        canvas.DrawPath(tail, Brush.Fill(speech));
    }

    static void BarFill(SKCanvas canvas, SKRect box)
    {
        canvas.Round(box, 58, Brush.Fill(warm.Shade(0.93f)));
        Lit(canvas, box.Inset(0, 0, 0, 10), 58);
    }

    /// <summary>
    /// The 200 is the ribbon's height as listed in All; both must change together.
    /// </summary>
    const float RibbonTail = 200 * UIKit.RibbonTail;

    // A band over the upper part; notched tails stick out behind it on both sides.
    static void Ribbon(SKCanvas canvas, SKRect box)
    {
        const float fold = 34;
        var band = box.Inset(RibbonTail, 0, RibbonTail, box.Height * (1 - UIKit.RibbonBand));
        foreach (int side in (int[])[1, -1])
        {
            canvas.Save();
            // Mirrors the canvas about the box's middle on the second pass, so one set of
            // left-hand coordinates draws both tails.
            canvas.Scale(side, 1, box.MidX, 0);
            float left = band.Left, crease = left + fold, top = box.Top + 40;
            // The tail runs 34 under the band, which is drawn after the loop and hides that end.
            // The notch is 80 down a tail 160 high, at half its height.
            using var tail = Corners(10, box.Left, top, crease, top, crease, box.Bottom, box.Left, box.Bottom, box.Left + 34, top + 80);
            canvas.Save();
            canvas.Translate(0, 6);
            canvas.DrawPath(tail, Brush.Soft(Dusk.Fade(0.22f), 7));
            canvas.Restore();
            canvas.Mark(tail, warm.Shade(0.9f));
            float above = band.Bottom - 14;
            // The dark underside of the fold starts 14 above the band's lower edge, so that the
            // band's rounded corner leaves no gap.
            canvas.Mark(Corners(0, left, above, crease, above, crease, box.Bottom, left + 2, band.Bottom), warm.Shade(0.68f));
            canvas.Restore();
        }
        Shadow(canvas, band, 22, 6, 7, 0.24f);
        canvas.Round(band, 22, Brush.Fill(warm.Shade(0.87f)));
        Lit(canvas, band.Inset(0, 0, 0, 11), 22);
    }

    static void Close(SKCanvas canvas, SKRect box)
    {
        Candy(canvas, box, Coral, Coral.Foot(), 15);
        // The candy's face is centred 6 above the box's middle, so the cross moves up as well.
        float x = box.MidX, y = box.MidY - 4, arm = 26;
        using var cross = Line(21, $"M{x - arm} {y - arm}L{x + arm} {y + arm}M{x + arm} {y - arm}L{x - arm} {y + arm}");
        canvas.Mark(cross, Coral.Foot().Fade(0.55f), 6);
        canvas.Mark(cross, White);
    }

    static void BadgeRing(SKCanvas canvas, SKRect box)
    {
        // 68 is half of the badge's 136, which makes the shadow round.
        Shadow(canvas, box, 68, 6, 7, 0.28f);
        canvas.DrawOval(box, Brush.Fill(ivory));
    }

    static void BadgeDot(SKCanvas canvas, SKRect box)
    {
        canvas.DrawOval(box, Brush.Fill(warm.Shade(0.93f)));
        canvas.DrawOval(box.Inset(0, 0, 0, 9), Brush.Fill(White));
    }

    static void BadgeRed(SKCanvas canvas, SKRect box)
    {
        BadgeRing(canvas, box);
        canvas.DrawOval(box.Inset(16), Brush.Fill(Coral.Shade(0.88f)));
        // Ends 8 higher than the oval beneath, which shows as a darker foot.
        canvas.DrawOval(box.Inset(16, 16, 16, 24), Brush.Fill(Coral));
        canvas.DrawOval(SKRect.Create(box.MidX - 20, box.Top + 27, 40, 16), Brush.Fill(White.Fade(0.5f)));
    }

    // A drop of light in the upper left corner, beside a badge's number.
    static void Shine(SKCanvas canvas, SKRect box)
    {
        // Turns about the drop's own middle, so it tilts in place with its right end up.
        canvas.RotateDegrees(-24, box.Left + 14, box.Top + 10);
        canvas.Mark(Oval(box.Left + 14, box.Top + 10, 22, 8), White.Fade(0.75f));
    }

    static void Lock(SKCanvas canvas, SKRect box)
    {
        // Puts the middle of the sticker's grid, 50, at 48, the middle of a box 96 wide. The move
        // comes before the scale, so it is in pixels.
        canvas.Translate(box.Left - 2, box.Top - 2);
        canvas.Scale(box.Width / 96);
        Sticker.Draw(canvas, SignIcons.All["lock"]);
    }

    static void Check(SKCanvas canvas, SKRect box)
    {
        var tick = $"M{box.Left + 18} {box.MidY + 4}L{box.MidX - 8} {box.Bottom - 22}L{box.Right - 16} {box.Top + 24}";
        using SKPath wide = Line(40, tick), paper = Line(38, tick), green = Line(20, tick);
        canvas.Mark(wide, Dusk.Fade(0.22f), 5);
        canvas.Mark(paper, ivory);
        canvas.Mark(green, Of("2E9462"), 2);
        canvas.Mark(green, Of("45BC80"), -2);
    }
}
