/*
 * Builds a list of pictures under the path "scrap/", in two kinds. Piece wraps a drawing method,
 * scaling the canvas to the grid and giving the finished drawing one soft shadow; Scribble strokes
 * a single path in faded ink. The drawing methods set out their shapes from back to front and lean
 * on a few helpers: DrawTurned moves and turns the origin, Leaf grows from that origin, and Stroke
 * draws a path as a line. Nothing random is used: uneven lengths and colours come from the loop
 * counters, so a picture looks the same each time it is drawn.
 */
using SkiaSharp;
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>Pictures of what the cat keeps between the pages of the diary:
/// pressed plants, papers, and what she scribbles beside them. Each on a grid of 100 × 100.</summary>
static class ScrapPictures
{
    const int PieceSize = 224;                                            // pixels
    const int ScribbleSize = 96;

    static readonly SKColor ink = Hue.Of("8A63C4");
    const string Stalk = "7E9A5E";

    /// <summary>
    /// The rosettes share one method and differ only in their two colours, hence the lambdas. Names
    /// are part of the path: "poppy" becomes "scrap/poppy", and the scribble "cat" becomes
    /// "scrap/scribble_cat".
    /// </summary>
    public static readonly Picture[] All =
    [
        Piece("poppy", Poppy), Piece("daisy", Daisy), Piece("lavender", Lavender), Piece("olive", Olive),
        Piece("maple", Maple), Piece("ginkgo", Ginkgo), Piece("fir", Fir), Piece("flake", Flake),
        Piece("rosette0", canvas => Rosette(canvas, "EE7B6A", "C9574C")), Piece("rosette1", canvas => Rosette(canvas, "6FB7C9", "4B93A8")),
        Piece("rosette2", canvas => Rosette(canvas, "F2BD4B", "D3932B")), Piece("rosette3", canvas => Rosette(canvas, "B69ADD", "8F72BD")),
        Piece("envelope", Envelope), Piece("receipt", Receipt), Piece("ticket", Ticket), Piece("clipping", Clipping),
        Piece("poster", Poster), Piece("flags", Flags), Piece("cake", Cake), Piece("sweet", Sweet),
        Scribble("heart", $"M50 88C20 66 8 44 20 26C32 10 48 22 50 36C54 18 74 10 84 26C94 46 72 68 48 90"),
        Scribble("fish", $"M10 50C26 24 58 22 76 48L94 30C90 44 90 56 95 70L76 50C58 78 26 76 9 49M27 44L29 46M46 36C52 44 52 56 46 64"),
        Scribble("star", $"M50 8L72 88L8 36H92L26 88L51 7"),
        Scribble("yarn", $"M50 16C82 14 92 50 74 70C56 90 18 84 16 50C16 30 32 16 52 16M22 34C40 40 62 58 68 76M38 20C58 30 78 48 82 58M16 56C30 60 46 72 50 84M72 72C84 84 92 74 96 90"),
        Scribble("sun", $"M50 30C66 30 72 42 70 52C68 66 56 72 46 70C32 66 28 54 32 44C36 34 44 30 52 31M50 6L51 18M82 18L74 27M95 50L83 51M82 84L74 75M50 95L49 83M18 82L27 74M5 50L17 50M18 18L26 27"),
        Scribble("cat", $"M22 46L20 14L40 28C48 26 54 26 61 28L80 14L79 46C84 70 68 86 50 86C32 86 16 70 22 45M38 50L39 54M62 50L61 54M44 66C48 71 50 69 50 64C51 70 54 71 57 66M24 62L6 58M24 68L7 72M77 62L95 58M77 68L94 72"),
    ];

    /// <summary>
    /// The delegate passed in works in grid units and need not know the pixel size or the shadow.
    /// </summary>
    static Picture Piece(string name, Action<SKCanvas> draw) => new("scrap/" + name, PieceSize, PieceSize, canvas =>
    {
        // Gives 2.24 pixels to a grid unit.
        canvas.Scale(PieceSize / 100f);
        using var layer = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0.5f, 1, 0.7f, 0.7f, Hue.Dusk.Fade(0.3f)) };
        // The shadow is made from the whole layer when it is restored. Set on the single shapes
        // instead, it would fall from each petal or leaf onto its neighbours.
        canvas.SaveLayer(layer);
        draw(canvas);
        canvas.Restore();
    });

    /// <summary>
    /// The outlines are left open, their ends a unit or two off their starts, which makes them look
    /// drawn by hand.
    /// </summary>
    static Picture Scribble(string name, string svg) => new("scrap/scribble_" + name, ScribbleSize, ScribbleSize, canvas =>
    {
        // 104 units across instead of 100 leave a margin of 2 on each side for the width of the
        // line. The scaling must come first so that the shift below counts in grid units: x = 50
        // lands on (50 + 2) * 96 / 104 = 48, the middle.
        canvas.Scale(ScribbleSize / 104f);
        canvas.Translate(2, 2);
        canvas.DrawPath(Svg(svg), Brush.Line(ink.Fade(0.62f), 4.6f));
    });

    // Pressed plants: thin, a little faded, their veins seen through ------------------------------------------------------------

    static void Stroke(this SKCanvas canvas, string svg, SKColor color, float width) =>
        canvas.DrawPath(Svg(svg), Brush.Line(color, width));

    /// <summary>
    /// Takes a plain hex colour; callers that fade or mix a colour use the overload above.
    /// </summary>
    static void Stroke(this SKCanvas canvas, string svg, string hex, float width) => canvas.Stroke(svg, Hue.Of(hex), width);

    /// <summary>
    /// Runs the drawing with its origin at (x, y), turned clockwise for positive degrees. Calls can
    /// be nested, the inner position then being measured in the outer, turned frame.
    /// </summary>
    static void DrawTurned(this SKCanvas canvas, float degrees, float x, float y, Action draw)
    {
        canvas.Save();
        // Moving before turning makes (x, y) the point that stays put; the other way round, the
        // position itself would swing about the old origin.
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        draw();
        canvas.Restore();
    }

    // A leaf that grows upwards from its foot at (0, 0).
    static void Leaf(this SKCanvas canvas, float x, float y, float degrees, float length, float width, string hex)
    {
        // Heights are negative because y grows downwards. For a length of 20 and a width of 6 the
        // curve is pulled towards (6, -7) and (4.2, -16). These are control points, not points on
        // the edge, so the leaf reaches only about 3.8 to either side.
        float belly = -0.35f * length, neck = -0.8f * length, slim = 0.7f * width;
        canvas.DrawTurned(degrees, x, y, () =>
        {
            using var leaf = Svg($"M0 0C{-width} {belly} {-slim} {neck} 0 {-length}C{slim} {neck} {width} {belly} 0 0Z");
            canvas.Mark(leaf, hex);
            // The vein stops at nine tenths of the length, short of the tip.
            canvas.Stroke($"M0 0V{-0.9f * length}", Hue.Of(hex).Mix(Hue.White, 0.35f), 0.8f);
        });
    }

    static void Poppy(SKCanvas canvas)
    {
        canvas.Stroke($"M52 40C50 60 56 78 48 98", Stalk, 1.8f);
        foreach (var (x, y, turn, long_) in ((float, float, float, float)[])
        [
            (51, 72, -62, 22), (52, 68, 58, 20), (51, 84, -48, 18), (50, 88, 66, 15),
        ])
            canvas.Leaf(x, y, turn, long_, 4, Stalk);
        // The petals share one foot at (52, 34). Later ones lie over earlier ones, which shine
        // through a little because the fill is faded; the order therefore shows in the colours.
        foreach (var (turn, color) in ((float, string)[])
        [
            (200, "D9604F"), (90, "E0705A"), (-80, "E37B62"), (5, "EC8B6E"),
        ]) canvas.DrawTurned(turn, 52, 34, () =>
        {
            canvas.DrawPath(Svg($"M0 0C-26 -6 -26 -32 -8 -33C-4 -30 4 -35 10 -32C27 -30 24 -6 0 0Z"),
                Brush.Fill(Hue.Of(color).Fade(0.86f)));
            // Five veins fan out from near the foot, the outer ones ending 14 to the side.
            for (var i = -2; i <= 2; i++) canvas.Stroke($"M0 -5Q{4 * i} -14 {7 * i} -26", Hue.Of("B8473C").Fade(0.35f), 0.7f);
        });
        // Hides the place where petals and veins meet.
        canvas.Mark(Oval(52, 34, 6.5f), "5A4038");
        canvas.Mark(Oval(52, 34, 3), "A9B56A");
    }

    static void Daisy(SKCanvas canvas)
    {
        canvas.Stroke($"M50 36C54 58 44 76 52 98", Stalk, 1.8f);
        canvas.Leaf(49, 70, -52, 24, 6, Stalk);
        canvas.Leaf(49, 80, 56, 22, 6, Stalk);
        // 15 petals at 24 degrees close the circle; a change to one number needs a change to the
        // other.
        for (var i = 0; i < 15; i++)
        {
            var pale = Hue.Of(i % 2 == 0 ? "FFFBEF" : "F1E7D2");
            // The remainder of i by 3 pushes petals out by 0, 1 or 2. Their inner ends lie 6.5 to
            // 8.5 from the centre, so the disc of 9.5 painted afterwards covers them.
            canvas.DrawTurned(i * 24, 50, 32, () => canvas.DrawPath(Oval(0, -18 - i % 3, 4.4f, 11.5f), Brush.Fill(pale)));
        }
        canvas.Mark(Oval(50, 32, 9.5f), "E9B949");
        canvas.Mark(Oval(48.5f, 30.5f, 5.5f), "F3CD6B");
    }

    static void Lavender(SKCanvas canvas)
    {
        // The feet stand only 4 apart while the turns spread the tips: the first stalk, 84 high at
        // -13 degrees, ends near (27, 16).
        foreach (var (turn, foot, high) in ((float, float, float)[])[(-13, 46, 84), (2, 50, 94), (15, 54, 80)])
            canvas.DrawTurned(turn, foot, 98, () =>
        {
            canvas.Stroke($"M0 0V{-high}", Stalk, 1.5f);
            // Florets start 6 below the tip and go down by 4.6 a step, within the stalk's own
            // turned frame. The paler colour falls on i = 2, 5 and 8 for a side of 1, and on 1, 4
            // and 7 for a side of -1.
            for (var i = 0; i < 9; i++)
                foreach (var side in Sides)
                    canvas.DrawTurned(side * 34, side * 1.2f, 6 - high + i * 4.6f,
                        () => canvas.Mark(Oval(0, -3, 2.5f, 4.3f), (i + side) % 3 == 0 ? "B69ADD" : "9B7CCB"));
            canvas.Leaf(0, -18, -24, 17, 2, Stalk);
        });
        // Drawn outside the turned frames and after them, so the ribbon lies across all three
        // stalks.
        canvas.Stroke($"M42 80C46 84 54 84 59 79M50 83L44 92M50 83L57 91", "E97A68", 1.8f);
    }

    static void Olive(SKCanvas canvas)
    {
        canvas.Stroke($"M14 92C34 70 52 44 84 12", "8F7B54", 2);
        // Leaf pairs follow the twig from (22, 82) to (74.5, 22), each 1.2 shorter than the pair
        // before. If the twig's path changes, these steps must change with it.
        for (var i = 0; i < 6; i++)
        {
            float x = 22 + 10.5f * i, y = 82 - 12 * i;
            canvas.Leaf(x, y, -12 + 3 * i, 27 - 1.2f * i, 5.5f, i % 2 == 0 ? "8FA37A" : "7F9468");
            canvas.Leaf(x + 3, y - 3, 92 - 3 * i, 25 - 1.2f * i, 5.5f, i % 2 == 0 ? "A9B994" : "8FA37A");
        }
        canvas.Mark(Oval(50, 66, 5.5f, 7), "5E6B3E");
        canvas.Mark(Oval(62, 54, 5, 6.5f), "76854C");
    }

    static void Maple(SKCanvas canvas)
    {
        // Comes before the leaf, which covers the stem's upper end.
        canvas.Stroke($"M50 72C50 84 54 92 60 98", "B9683A", 2.2f);
        using var leaf =
            Svg($"M50 4L58 22L70 14L68 32L94 28L84 42L97 50L76 60L80 70L52 73L20 70L24 60L3 50L16 42L6 28L32 32L30 14L42 22Z");
        // The gradient runs from 4 to 74, about the height of the leaf, so both end colours are
        // reached. The same path is then stroked to give it a rim.
        canvas.DrawPath(leaf, Brush.Down(4, 74, Hue.Of("E9A33C"), Hue.Of("DE7040")));
        canvas.DrawPath(leaf, Brush.Line(Hue.Of("DE7040"), 1.4f));
        canvas.Stroke($"M50 73V14M50 70L85 38M50 70L15 38M50 72L76 63M50 72L24 63M50 44L62 28M50 44L38 28", Hue.Of("FBE0B0").Fade(0.8f),
            1.2f);
    }

    static void Ginkgo(SKCanvas canvas)
    {
        foreach (var (turn, x, y, size) in ((float, float, float, float)[])[(-16, 46, 88, 0.8f), (34, 60.5f, 86.5f, 0.57f)])
            canvas.DrawTurned(turn, x, y, () =>
        {
            // Scaling after the turn keeps the foot of the stem in place and shrinks line widths
            // too.
            canvas.Scale(size);
            canvas.Stroke($"M0 0C3 -14 0 -24 0 -36", "C99A3A", 2);
            using var fan =
                Svg($"M0 -34C-16 -40 -36 -48 -40 -60C-32 -74 -14 -82 -3 -80L0 -66L3 -80C14 -82 32 -74 40 -60C36 -48 16 -40 0 -34Z");
            canvas.DrawPath(fan, Brush.Down(-82, -34, Hue.Of("F3CF5C"), Hue.Of("DDAA3A")));
            // The square of i lowers the outer veins to follow the rounded edge: at i = 5 or -5 a
            // vein ends at y = -61.5, against -74 in the middle.
            for (var i = -5; i <= 5; i++)
                canvas.Stroke($"M0 -36Q{3.2f * i} -52 {6.6f * i} {-74 + i * i * 0.5f}", Hue.Of("C48F2E").Fade(0.5f), 0.8f);
        });
    }

    static void Fir(SKCanvas canvas)
    {
        canvas.Stroke($"M16 94C36 70 56 42 82 10", "8A6A48", 2.4f);
        // Needles climb along the twig to (79.4, 12.6), shrinking from 23 to 9.5. The two sides
        // swap their greens, so that the needles of a pair differ.
        for (var i = 0; i < 19; i++)
        {
            float x = 20 + 3.3f * i, y = 90 - 4.3f * i, length = 23 - 0.75f * i;
            canvas.Leaf(x, y, -18, length, 1.7f, i % 2 == 0 ? "5F8F6A" : "79A57E");
            canvas.Leaf(x, y, 92, length, 1.7f, i % 2 == 0 ? "79A57E" : "5F8F6A");
        }
        // Berries come last, over the needles, each with a highlight up and to the left.
        foreach (var (x, y) in ((float, float)[])[(34, 78), (42, 82), (39, 71)])
        {
            canvas.Mark(Oval(x, y, 5), "D9544A");
            canvas.DrawPath(Oval(x - 1.6f, y - 1.8f, 1.3f), Brush.Fill(Hue.White.Fade(0.75f)));
        }
    }

    // Cut out of blue paper.
    static void Flake(SKCanvas canvas)
    {
        // One arm is drawn pointing up and repeated every 60 degrees; the star afterwards covers
        // the crossing.
        for (var i = 0; i < 6; i++)
            canvas.DrawTurned(60 * i, 50, 50,
                () => canvas.Stroke($"M0 0V-43M0 -20L-10 -30M0 -20L10 -30M0 -31L-9 -40M0 -31L9 -40M-7 -12L0 -17L7 -12", "8EC3E8", 5));
        canvas.Mark(Star(50, 50, 10, 0.6f, 6), "FFFDF7");
    }

    // Papers ---------------------------------------------------------------------------------------------------------------------

    // A pleated ribbon of honour; a picture belongs in its middle.
    static void Rosette(SKCanvas canvas, string paint, string fold)
    {
        // The two tails mirror each other about x = 50 and lie beneath the rosette, which hides
        // their upper ends.
        using var tails = Join(Corners(1, 32, 54, 48, 60, 40, 98, 32, 90, 22, 95), Corners(1, 68, 54, 52, 60, 60, 98, 68, 90, 78, 95));
        canvas.Mark(tails, fold);
        canvas.Mark(Star(50, 42, 42, 0.9f, 24, 0.02f), paint);
        // 24 folds at 15 degrees go once round. They start 27 from the centre, under the cream
        // disc painted next, so only their outer part shows.
        for (var i = 0; i < 24; i++) canvas.DrawTurned(15 * i, 50, 42, () => canvas.Stroke($"M0 -27V-37", Hue.Of(fold).Fade(0.55f), 1.4f));
        canvas.Mark(Star(50, 42, 31, 0.92f, 20, 0.02f), "FFF1D8");
        canvas.Mark(Oval(50, 42, 25), "FFFDF7");
    }

    static void Envelope(SKCanvas canvas)
    {
        canvas.DrawTurned(-4, 50, 50, () =>
        {
            canvas.Mark(Box(-46, -31, 92, 62, 2), "FFF8E8");
            // Twelve slanted stripes run along each long edge. The lower row starts at 27.5
            // because a stripe is 3.5 high and the envelope ends at 31.
            for (var i = 0; i < 12; i++)
                foreach (var y in (float[])[-31, 27.5f])
                    canvas.Mark(Svg($"M{-44 + 7.6f * i} {y}h4.2l-2 3.5h-4.2Z"), i % 2 == 0 ? "F08A7C" : "86BFEA");
            canvas.Stroke($"M-45 -27L0 8L45 -27M-45 27L-14 -2M45 27L14 -2", "DCC7A6", 1.5f);
            // The seal sits over the point of the flap at (0, 8).
            canvas.Mark(Oval(0, 7, 10), "D94F5C");
            canvas.Mark(Heart(0, 7, 5), "F6A2A4");
        });
    }

    // Out of the till, its lower edge torn.
    static void Receipt(SKCanvas canvas)
    {
        canvas.DrawTurned(3, 50, 50, () =>
        {
            // Twelve slanted steps of about 4.3 across the width of 52 make the torn edge, between
            // y = 42 and 47.
            using var paper =
                Svg($"M-26 -47H26V42L21.7 47L17.3 42L13 47L8.7 42L4.3 47L0 42L-4.3 47L-8.7 42L-13 47L-17.3 42L-21.7 47L-26 42Z");
            canvas.Mark(paper, "FFFDF7");
            canvas.Mark(Heart(0, -36, 6), "EE7B6A");
            for (var i = 0; i < 6; i++)
            {
                var y = -23 + 8 * i;
                // The products are taken before the remainders, giving uneven but fixed lengths:
                // for i = 1 the item ends at -2 + 7 = 5 and its price starts at 12 - 1 = 11.
                canvas.Stroke($"M-20 {y}H{-2 + i * 7 % 11}", "B5A6A0", 2);
                canvas.Stroke($"M{12 - i * 5 % 4} {y}H20", "B5A6A0", 2);
            }
            canvas.Stroke($"M-20 25H20", "D9CBBE", 1);
            canvas.Stroke($"M-20 33H-8M4 33H20", "5A4650", 3.6f);
        });
    }

    static void Ticket(SKCanvas canvas)
    {
        canvas.DrawTurned(-7, 50, 50, () =>
        {
            // The ovals are centred on the short edges, so half of each becomes a notch.
            using var card = Cut(Box(-46, -25, 92, 50, 4), Oval(-46, 0, 7), Oval(46, 0, 7));
            canvas.Mark(card, "F7C75E");
            // Cutting a box 1.5 smaller on every side out of the first leaves a thin frame.
            canvas.Mark(Cut(Box(-36, -18, 52, 36, 3), Box(-34.5f, -16.5f, 49, 33, 2)), "C98A2E");
            for (var i = 0; i < 7; i++) canvas.Mark(Oval(24, -20 + 6.7f * i, 1.3f), "C98A2E");
            canvas.Mark(Star(35, 0, 7), "FFFDF7");
        });
    }

    // Torn out of the local paper.
    static void Clipping(SKCanvas canvas)
    {
        canvas.DrawTurned(-3, 50, 50, () =>
        {
            using var paper =
                Svg($"M-40 -44L-22 -46L-4 -43L16 -46L40 -44L42 -18L39 6L42 30L40 45L20 43L2 46L-18 43L-41 45L-39 20L-42 -4L-39 -26Z");
            canvas.Mark(paper, "EFE8DA");
            canvas.Stroke($"M-33 -35H33M-33 -28H14", "5A4650", 4);
            canvas.Mark(Box(-33, -20, 34, 34, 1), "C9BFB4");
            canvas.Mark(Star(-16, -3, 12), "F2BD4B");
            // The first five lines, down to y = 12, start at 7 to clear the picture, which ends at
            // x = 1 and y = 14. From i = 5, at y = 19.5, they take the full width. The remainder
            // by 9 makes the right edge ragged.
            for (var i = 0; i < 9; i++) canvas.Stroke($"M{(i < 5 ? 7 : -33)} {-18 + 7.5f * i}H{33 - i * 7 % 9}", "A89C95", 1.7f);
        });
    }

    // The thief on a poster, as a witness drew him.
    static void Poster(SKCanvas canvas)
    {
        canvas.DrawTurned(4, 50, 50, () =>
        {
            canvas.Mark(Box(-34, -45, 68, 90, 2), "F3DDAE");
            canvas.DrawPath(Oval(0, 2, 21, 23), Brush.Line(Hue.Of("6B5560"), 2.4f));
            canvas.Mark(Svg($"M-23 -6C-20 -30 20 -30 23 -6Z"), "7D7F9C");
            // The eyes are holes in the mask, so the paper shows through them.
            canvas.Mark(Cut(Box(-21, -4, 42, 13, 5), Oval(-9, 2.5f, 4.2f), Oval(9, 2.5f, 4.2f)), "5A4650");
            canvas.Stroke($"M-7 17Q0 12 7 17M-26 36H26", "6B5560", 2.6f);
            canvas.Mark(Oval(0, -40, 3.4f), "D94F5C");
        });
    }

    static void Flags(SKCanvas canvas)
    {
        foreach (var (y, first) in ((float, int)[])[(18, 0), (56, 2)])
        {
            canvas.Stroke($"M2 {y}Q50 {y + 16} 98 {y}", "B99B7A", 1.6f);
            for (var i = 0; i < 5; i++)
            {
                // Follows the sag of the cord, whose middle hangs 8 below its ends, half the 16 of
                // its control point. The middle flag is hung at y + 8.4, the outer ones at about y
                // + 3.3.
                float x = 6 + 18 * i, height = y + 1 + 7.4f * Sin((i + 0.5f) / 5 * PI);
                // The offset makes the lower row begin with the third colour, so flags above one
                // another differ.
                canvas.DrawPath(Corners(1, x, height, x + 16, height, x + 8, height + 25),
                    Brush.Fill(Hue.Of(((string[])["E85D4F", "3F9C9A", "E8A02E", "5B8FD0", "D9699A"])[(i + first) % 5])));
            }
        }
    }

    static void Cake(SKCanvas canvas)
    {
        canvas.Mark(Oval(50, 84, 44, 9), "BFE0DC");
        canvas.Mark(Svg($"M16 52L84 52V82C70 90 30 90 16 82Z"), "F7D9A8");
        canvas.Stroke($"M18 68C36 75 64 75 82 68", "EE8B8F", 5);
        // The icing must follow the body, as it covers the straight upper edge at y = 52 and drips
        // down over the side.
        canvas.Mark(Svg($"M14 52C14 40 86 40 86 52C86 60 78 62 76 55C74 64 64 65 62 57C60 67 50 67 48 58C46 66 36 66 34 57C32 64 22 63 22 55C18 61 14 58 14 52Z"), "FFFDF7");
        foreach (var x in (float[])[30, 70]) canvas.Mark(Oval(x, 43, 6), "E8433F");
        canvas.Stroke($"M50 44V24", "7CC4EE", 6);
        canvas.Mark(Svg($"M50 20C43 14 48 8 50 3C52 8 57 14 50 20Z"), "F7B23C");
    }

    static void Sweet(SKCanvas canvas)
    {
        canvas.DrawTurned(-24, 50, 50, () =>
        {
            foreach (var side in Sides)
            {
                // The wrapper ends reach in to 20 from the centre, where the sweet, 25 wide to
                // each side and painted later, covers their tips.
                canvas.Mark(Corners(2, side * 20, 0, side * 46, -17, side * 41, 0, side * 46, 17), "F59AA6");
                canvas.Stroke($"M{side * 24} 0L{side * 40} -8M{side * 24} 0L{side * 40} 8", "D9697B", 1.4f);
            }
            canvas.Mark(Oval(0, 0, 25, 20), "F2738A");
            canvas.Stroke($"M-12 -14C-2 -6 -2 6 -12 14M4 -18C14 -8 14 8 4 18", "FFE3E6", 4);
        });
    }
}
