/*
 * Builds flat wall decorations out of thin layers on a Carpenter. The wall is at z = 0 and smaller
 * z is nearer to the viewer, so what covers what is decided by steps of about a thousandth in
 * depth, and a new layer needs a depth of its own. Framed pieces first call Frame, which returns
 * the depth where the picture may start; both mirrors end with Glazed, which relies on a fixed
 * depth. Paint set with In stays until the next In, and several helpers leave a colour behind that
 * the following shapes use.
 */
using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>Pictures, clocks and mirrors for the flat: what hangs on a wall, around its nail.</summary>
static class WallPieces
{
    /// <summary>
    /// Used for the board's ground and, deepened, for the shadows of its notes, so both change
    /// together.
    /// </summary>
    static readonly Color cork = new(0.87f, 0.69f, 0.47f);

    /// <summary>
    /// Only the tint named exactly "Kraft" swaps the main colour for Wood; any other tint keeps it.
    /// </summary>
    static Color FrameOf(Carpenter piece, Color main) => piece.Tint == "Kraft" ? Wood : main;

    // A frame with a bevelled lip and its picture's ground; what is painted on it starts at the depth that comes back.
    static float Frame(Carpenter piece, float x, float y, float width, float height, float border, Color frame, Color ground)
    {
        // The front of the box is at -0.034, the lip at -0.035, the ground at -0.036, and the
        // returned depth is -0.037.
        const float thick = 0.034f;
        // A box is placed by its bottom edge and a patch by its middle, hence the half height
        // taken off here only.
        piece.In(frame).Box(x, y - height / 2, -thick / 2, width, height, thick, 0.012f);
        // The lip shows as a strip of 0.2 border on each side, 0.01 for a border of 0.05. The
        // border must stay under half the shorter side, or the ground has no size left.
        piece.In(Pale(frame, 0.45f)).Patch(x, y, -thick - 0.001f, width - border * 1.6f, height - border * 1.6f);
        piece.In(ground).Patch(x, y, -thick - 0.002f, width - border * 2, height - border * 2);
        return -thick - 0.003f;
    }

    /// <summary>
    /// Leaves the paint White, so a caller has to choose its colour again before going on.
    /// </summary>
    static Carpenter Cloudlet(this Carpenter piece, float x, float y, float z, float size)
    {
        piece.In(White);
        // Offsets and radii are multiples of size: with 0.05 the outer puffs sit 0.055 to each
        // side of the middle one, whose radius is 0.05.
        foreach (var (dx, dy, radius) in ((float, float, float)[])[(-1.1f, 0, 0.75f), (0, 0.35f, 1), (1.1f, 0, 0.7f)])
            piece.Plate(x + dx * size, y + dy * size, z, z - 0.001f, radius * size, 12);
        return piece;
    }

    /// <summary>A painting of the bay, with the house one dreams of.</summary>
    public static void Landscape(Carpenter piece, Color main)
    {
        // This size and border leave a ground of 0.82 by 0.5, and Bay is drawn to just those
        // edges; changing the frame means changing Bay too.
        float z = Frame(piece, 0, 0, 0.92f, 0.6f, 0.05f, FrameOf(piece, main), Pale(Sky, 0.12f));
        piece.Put(0, 0, z, Bay);
    }

    /// <summary>
    /// Depths here count from the picture's own zero, as Put has already moved the piece to the
    /// front of the frame.
    /// </summary>
    static void Bay(Carpenter piece)
    {
        piece.In(Pale(Sun, 0.1f)).Plate(0.22f, 0.135f, 0, -0.001f, 0.07f, 18).Cloudlet(-0.21f, 0.15f, 0, 0.05f);
        piece.Cloudlet(0.03f, 0.185f, 0, 0.032f);
        // The sea fills the ground's full width from its bottom edge at -0.25 up to a horizon at
        // -0.03.
        piece.In(Teal).Patch(0, -0.14f, -0.001f, 0.82f, 0.22f);
        piece.In(Pale(Teal, 0.35f)).Patch(0.12f, -0.09f, -0.002f, 0.12f, 0.008f).Patch(0.3f, -0.13f, -0.002f, 0.1f, 0.008f);
        piece.Patch(0.16f, -0.19f, -0.002f, 0.15f, 0.008f);
        // The far hill comes forward to -0.004 and the near one to -0.007. The house wall at
        // -0.005 lies between them, so it stands on the far hill and the near one could cover it.
        piece.In(LeafLight).Hill(-0.2f, -0.25f, 0.21f, 0.3f, 0, -0.004f, 12).In(Leaf).Hill(-0.05f, -0.25f, 0.24f, 0.14f, 0, -0.007f, 12);
        House();
        piece.In(White).Cut(-0.002f, -0.006f, 0.25f, -0.07f, 0.25f, 0.04f, 0.33f, -0.07f);
        piece.In(Coral).Cut(-0.002f, -0.006f, 0.2f, -0.08f, 0.35f, -0.08f, 0.32f, -0.11f, 0.23f, -0.11f);
        // The trunk at -0.008 has to be in front of the near hill, and the crown, reaching -0.01,
        // in front of the trunk.
        piece.In(Bark).Patch(0.02f, -0.1f, -0.008f, 0.016f, 0.06f).In(LeafDeep).Plate(0.02f, -0.05f, -0.007f, -0.01f, 0.05f, 12);

        void House()
        {
            piece.In(Cream).Patch(-0.2f, 0.055f, -0.005f, 0.11f, 0.08f);
            // The roof overhangs the wall by 0.02 at each side and starts at 0.09, a little under
            // the wall's top at 0.095, so the two overlap.
            piece.In(Coral).Cut(-0.003f, -0.007f, -0.275f, 0.09f, -0.125f, 0.09f, -0.2f, 0.15f);
            piece.In(Walnut).Patch(-0.18f, 0.04f, -0.006f, 0.026f, 0.046f).In(Sky).Patch(-0.22f, 0.06f, -0.006f, 0.024f, 0.024f);
        }
    }

    /// <summary>Three framed pictures: the cat, a heart and a daisy.</summary>
    public static void Photos(Carpenter piece, Color main)
    {
        var frame = FrameOf(piece, main);
        // Only the "Bright" tint gives each picture its own frame colour; otherwise all three
        // share one.
        Color[] frames = piece.Tint == "Bright" ? [Coral, Sun, Teal] : [frame, frame, frame];
        // Frame is an argument, so it runs before Put and hands over the depth for the cat. Put
        // stays at height 0 although the frame is centred at 0.03: the cat's heights are measured
        // from the nail.
        piece.Put(-0.31f, 0, Frame(piece, -0.31f, 0.03f, 0.26f, 0.33f, 0.032f, frames[0], Mint), Cat);
        float z = Frame(piece, 0, -0.06f, 0.28f, 0.28f, 0.032f, frames[1], Pale(Pink, 0.6f));
        piece.In(Coral).Heart(0, -0.055f, z, z - 0.006f, 0.17f);
        piece.In(Pale(Coral, 0.5f)).Plate(-0.035f, -0.025f, z - 0.006f, z - 0.008f, 0.014f, 8);
        piece.Put(0.31f, 0, Frame(piece, 0.31f, 0.04f, 0.26f, 0.33f, 0.032f, frames[2], Pale(Sky, 0.4f)), Daisy);

        static void Cat(Carpenter piece)
        {
            var fur = new Color(0.96f, 0.68f, 0.4f);
            // The layers come forward from body (-0.004) to head (-0.007), muzzle (-0.008) and
            // nose (-0.01), each covering part of the one before.
            piece.In(fur).Hill(0, -0.1f, 0.08f, 0.085f, 0, -0.004f).Plate(0, 0.03f, -0.002f, -0.007f, 0.07f);
            foreach (float side in Sides)
            {
                piece.In(fur).Cut(-0.002f, -0.007f, 0.062f * side, 0.05f, 0.015f * side, 0.088f, 0.058f * side, 0.12f);
                piece.In(Dark).Plate(0.027f * side, 0.04f, -0.007f, -0.009f, 0.011f, 8);
            }
            piece.In(Cream).Plate(0, 0.012f, -0.007f, -0.008f, 0.026f, 10).In(Pink).Plate(0, 0.02f, -0.008f, -0.01f, 0.009f, 6);
            piece.In(Deepen(fur)).Patch(0, 0.082f, -0.008f, 0.01f, 0.03f);
            foreach (float side in Sides) piece.Patch(-0.022f * side, 0.08f, -0.008f, 0.008f, 0.022f);
        }

        static void Daisy(Carpenter piece)
        {
            piece.In(Leaf).Patch(0, -0.045f, -0.001f, 0.014f, 0.14f).Cut(0, -0.003f, 0.007f, -0.08f, 0.065f, -0.04f, 0.015f, -0.035f);
            piece.Cut(0, -0.003f, -0.007f, -0.09f, -0.06f, -0.055f, -0.013f, -0.048f).In(White);
            // Seven petals at steps of 0.898 radians, a seventh of a full turn; with another
            // number of petals the step has to change. They take the White set at the end of the
            // line above.
            for (int i = 0; i < 7; i++) piece.Plate(0.05f * Cos(i * 0.898f), 0.07f + 0.05f * Sin(i * 0.898f), -0.001f, -0.005f, 0.027f, 8);
            // The heart of the flower comes forward to -0.009, past the petals at -0.005, and
            // hides their inner ends.
            piece.In(Sun).Plate(0, 0.07f, -0.004f, -0.009f, 0.032f, 10);
        }
    }

    public static void Mirror(Carpenter piece, Color main)
    {
        var frame = FrameOf(piece, main);
        // Each disc starts 0.002 behind the front of the one before, so no gap opens between the
        // steps.
        piece.In(frame).Plate(0, 0, 0, -0.032f, 0.41f, 30).In(Deepen(frame, 0.1f)).Plate(0, 0, -0.03f, -0.038f, 0.39f, 30);
        piece.In(Pale(frame, 0.4f)).Plate(0, 0, -0.036f, -0.044f, 0.345f, 28);
        // Sixteen beads at 22.5 degrees close the circle. At radius 0.368 and 0.021 wide to either
        // side they fit the ring left free between 0.345 and 0.39.
        for (int i = 0; i < 16; i++)
            piece.In(i % 2 == 0 ? Cream : Pale(frame, 0.3f)).Bead(Dial(i * 22.5f, 0.368f, z: -0.038f), 0.021f, 0.014f);
        Glazed(piece, 0.325f);
    }

    // A flat ball.
    static Carpenter Bead(this Carpenter piece, Vector3 at, float radius, float thick) =>
        piece.Ball(at.X, at.Y, at.Z, radius, radius, thick);

    // Glass that shows a bit of room and two streaks.
    static void Glazed(Carpenter piece, float radius)
    {
        // This must equal the front of the last disc under the glass, which is -0.044 in both
        // Mirror and GoldMirror.
        const float z = -0.044f;
        piece.In(Pale(Sky, 0.35f)).Plate(0, 0, z + 0.002f, z - 0.002f, radius, 28);
        // The shifted inner disc stays within the outer one: its offset is about 0.07 of the
        // radius and its own size 0.9.
        piece.In(Glass).Plate(radius * -0.04f, radius * 0.06f, z, z - 0.0035f, radius * 0.9f, 26);
        // The streaks lie 0.001 in front of the glass, and being fractions of the radius they suit
        // both mirrors.
        piece.In(Color.White).Patch(radius * -0.26f, radius * 0.2f, z - 0.0045f, radius * 0.15f, radius * 0.85f, -35);
        piece.Patch(radius * 0.02f, radius * 0.02f, z - 0.0045f, radius * 0.07f, radius * 0.66f, -35);
    }

    /// <summary>A clock without its hands, which turn.</summary>
    public static void Clock(Carpenter piece, Color main)
    {
        piece.In(main).Plate(0, 0, 0, -0.04f, 0.222f, 26).In(Deepen(main, 0.14f)).Plate(0, 0, -0.038f, -0.044f, 0.2f, 26);
        piece.In(Cream).Plate(0, 0, -0.042f, -0.048f, 0.182f, 26);
        for (int i = 0; i < 12; i++)
        {
            // Hour 0 is at 90 degrees, the top, and each hour takes off 30, so hour 3 is at 0.
            // Turning the mark by the same -30 * i keeps its long side pointing at the centre.
            var hour = Dial(90 - 30 * i, 0.148f);
            // Hours 0, 3, 6 and 9 get the larger, coloured mark.
            if (i % 3 == 0) piece.In(Deepen(main, 0.25f)).Patch(hour.X, hour.Y, -0.049f, 0.02f, 0.044f, -30 * i);
            else piece.In(Dark).Patch(hour.X, hour.Y, -0.049f, 0.011f, 0.022f, -30 * i);
        }
        piece.In(Beside(main, Coral, Sun)).Ball(0, 0, -0.052f, 0.022f, 0.022f, 0.01f)
            .In(Walnut).Ball(0, 0.222f, -0.02f, 0.02f, 0.014f, 0.014f);
    }

    public static void Shelf(Carpenter piece, Color main)
    {
        // The top of the board: its bottom at -0.115 plus its thickness of 0.03. All that stands
        // on the shelf starts here.
        const float top = -0.085f, z = -0.06f;
        var board = FrameOf(piece, main);
        // The deepened colour set last is meant for the brackets in the loop below.
        piece.In(board).Box(0, -0.115f, -0.058f, 0.94f, 0.03f, 0.116f, 0.008f).In(Deepen(board, 0.2f));
        foreach (float side in Sides)
        {
            piece.Box(0.32f * side, -0.175f, -0.01f, 0.03f, 0.06f, 0.02f, 0.004f);
            piece.Tilted(0.32f * side, -0.148f, -0.04f, 0.024f, 0.016f, 0.09f, Lean(38), 0);
        }
        // The left edge of the next book. Each book moves it by its thickness and a gap of 0.003,
        // so after these five it is -0.18, and the leaning book follows from there.
        float x = -0.44f;
        foreach (var (thick, high, paint) in ((float, float, Color)[])
            [(0.05f, 0.21f, Coral), (0.04f, 0.25f, Teal), (0.06f, 0.19f, Sun), (0.045f, 0.23f, Lilac), (0.05f, 0.2f, Mint)])
        {
            piece.In(paint).Box(x + thick / 2, top, z, thick, high, 0.085f, 0.005f);
            // Half the book's depth is 0.0425, so 0.0435 puts the label 0.001 in front of the
            // spine.
            piece.In(Cream).Patch(x + thick / 2, top + high * 0.72f, z - 0.0435f, thick * 0.66f, 0.032f);
            x += thick + 0.003f;
        }
        piece.In(Pink).Tilted(x + 0.052f, top + 0.104f, z, 0.048f, 0.21f, 0.085f, Roll(14), 0.005f);
        // The label sits 0.011 left and 0.044 up from the book's middle, which is 0.045 along an
        // axis leaning 14 degrees; change the lean and this must follow.
        piece.In(Cream).Patch(x + 0.041f, top + 0.148f, z - 0.0435f, 0.03f, 0.03f, 14);
        piece.Put(0.13f, top, z, PottedBush(Clay, Beside(main, Coral, Pink)), size: 0.74f).Put(0.33f, top, z, Duck);

        static void Duck(Carpenter piece)
        {
            piece.In(Sun).Ball(0, 0.036f, 0, 0.056f, 0.038f, 0.042f, 2).Ball(0.025f, 0.09f, -0.005f, 0.032f, 2);
            piece.Rod(-0.045f, 0.045f, 0, -0.065f, 0.075f, 0, 0.016f, 5, 0.004f);
            piece.In(Coral).Ball(0.058f, 0.085f, -0.006f, 0.016f, 0.009f, 0.013f).In(Dark).Ball(0.033f, 0.1f, -0.034f, 0.006f, 0);
        }
    }

    public static void Pennants(Carpenter piece, Color main)
    {
        Color[] flags = [Coral, Sun, Mint, Sky, Pink, Lilac, Teal];
        // Seventeen points 0.1175 apart span -0.94 to 0.94, the very range for which Hang is made.
        piece.In(Dark).Bent(0.007f, 4, [.. Row(17, 0.1175f).Select(x => V(x, Hang(x), -0.018f))]);
        foreach (float side in Sides)
        {
            var end = V(0.94f * side, 0.137f, -0.03f);
            // Two leaves of unequal length, one slanting outwards and one inwards, form the tails
            // of the bow; side mirrors them at the other end.
            piece.In(Dark).Ball(end.X, end.Y, -0.02f, 0.022f).In(Coral).Leaf(end, new(0.35f * side, -1, 0), Ahead, 0.09f, 0.035f, 0, 2);
            piece.Leaf(end, new(-0.35f * side, -1, 0), Ahead, 0.07f, 0.035f, 0, 2);
        }
        for (int i = 0; i < 9; i++)
        {
            // The flag's top edge is 0.004 above the string, so the string crosses the cloth and
            // no gap shows.
            float x = -0.76f + 0.19f * i, y = Hang(x) + 0.004f;
            // There are nine flags and seven colours, so the last two start again with Coral and
            // Sun.
            var paint = piece.Tint == "Pastel" ? Pale(flags[i % 7], 0.45f) : flags[i % 7];
            piece.In(paint).Cut(-0.012f, -0.024f, x - 0.084f, y, x + 0.084f, y, x, y - 0.2f);
            // The paint is left on Cream for whichever of the three motifs comes next.
            piece.In(Deepen(paint, 0.12f)).Patch(x, y - 0.008f, -0.0245f, 0.16f, 0.018f).In(Cream);
            if (i % 3 == 0) piece.Heart(x, y - 0.068f, -0.024f, -0.026f, 0.062f);
            else if (i % 3 == 1) piece.Plate(x, y - 0.066f, -0.024f, -0.026f, 0.026f, 10);
            else piece.Patch(x, y - 0.066f, -0.025f, 0.04f, 0.04f, 45);
        }

        // Half a sine wave: 0.135 at both ends, 0.045 in the middle. String and flags both take
        // their height from it, so they sag together.
        static float Hang(float x) => 0.135f - 0.09f * Sin((x + 0.94f) * PI / 1.88f);
    }

    /// <summary>A cork board with what must not be forgotten, and a photograph of last summer.</summary>
    public static void Cork(Carpenter piece, Color main)
    {
        float z = Frame(piece, 0, 0, 0.92f, 0.62f, 0.042f, FrameOf(piece, main), cork);
        piece.In(new(0.8f, 0.6f, 0.38f));
        // Both coordinates come from the fleck's number, with a different second argument, since
        // one shared value would line the flecks up on a diagonal.
        for (int i = 0; i < 16; i++) piece.Patch(-0.38f + 0.76f * Hash(i, 2), -0.23f + 0.46f * Hash(i, 5), z, 0.016f, 0.011f, i * 40);
        Note(-0.27f, 0.1f, 0.18f, 0.18f, 6, Sun, Coral, 3);
        Note(0.01f, 0.13f, 0.16f, 0.15f, -8, Pink, Teal, 2);
        Note(-0.11f, -0.14f, 0.23f, 0.15f, -4, Mint, Coral, 3);
        // With no lines this sheet stays blank for the photograph painted on it next, whose parts
        // repeat its turn of 5 degrees.
        Note(0.28f, 0.07f, 0.2f, 0.23f, 5, White, Sun, 0);
        piece.In(Sky).Patch(0.277f, 0.085f, z - 0.003f, 0.16f, 0.15f, 5).In(Sun).Plate(0.315f, 0.125f, z - 0.003f, z - 0.004f, 0.02f, 10);
        piece.In(Leaf).Patch(0.283f, 0.035f, z - 0.004f, 0.16f, 0.05f, 5).In(Coral).Patch(0.26f, 0.065f, z - 0.005f, 0.05f, 0.04f, 5);
        // The heart has no In of its own and takes the Coral left by the line above.
        piece.Heart(0.2f, -0.155f, z, z - 0.003f, 0.13f).In(Sun).Ball(0.2f, -0.12f, z - 0.008f, 0.017f, 0.017f, 0.012f);

        void Note(float x, float y, float width, float height, float angle, Color paper, Color pin, int lines)
        {
            // The shadow is the same sheet moved right and down, one layer behind the paper.
            piece.In(Deepen(cork, 0.25f)).Patch(x + 0.006f, y - 0.007f, z - 0.001f, width, height, angle);
            piece.In(paper).Patch(x, y, z - 0.002f, width, height, angle).In(Deepen(paper, 0.55f));
            for (int i = 0; i < lines; i++)
            {
                var line = Along(0.12f - 0.2f * i);
                // The last line is shorter, 0.45 of the width against 0.7, as a text's end would
                // be.
                piece.Patch(line.X, line.Y, z - 0.003f, width * (i == lines - 1 ? 0.45f : 0.7f), 0.01f, angle);
            }
            piece.In(pin).Bead(Along(0.38f), 0.017f, 0.012f);

            // Walks from the sheet's middle along its tilted upright, so lines and pin turn with
            // the paper. A part of 0.5 is the top edge and negative parts lie below the middle;
            // the depth matters to the pin only.
            Vector3 Along(float part) => Dial(90 + angle, height * part, x, y, z - 0.008f);
        }
    }

    /// <summary>A window painted on wood, for the side without a view; its flowers are real enough.</summary>
    public static void Window(Carpenter piece, Color main)
    {
        // The shutters are centred at -0.37 and 0.37; their inner edges at 0.285 slip behind the
        // frame, which reaches 0.29.
        foreach (float x in Row(2, 0.74f))
        {
            piece.In(main).Box(x, -0.26f, -0.015f, 0.17f, 0.62f, 0.03f, 0.01f).In(Pale(main, 0.3f));
            for (int i = 0; i < 6; i++) piece.Tilted(x, -0.16f + 0.084f * i, -0.032f, 0.12f, 0.05f, 0.008f, Lean(-14), 0);
        }
        piece.In(Cream).Box(0, -0.28f, -0.02f, 0.58f, 0.66f, 0.04f, 0.012f).In(Pale(Sky, 0.15f)).Patch(0, 0.05f, -0.041f, 0.49f, 0.57f);
        piece.In(Sun).Plate(0.13f, 0.22f, -0.041f, -0.043f, 0.06f).Cloudlet(-0.12f, 0.22f, -0.042f, 0.038f);
        piece.In(LeafLight).Hill(0.06f, -0.235f, 0.18f, 0.25f, -0.041f, -0.045f)
            .In(Leaf).Hill(-0.07f, -0.235f, 0.17f, 0.16f, -0.041f, -0.047f);
        // The bars reach from -0.044 to -0.056, in front of the hills at -0.047, so the view seems
        // to lie behind them.
        piece.In(Cream).Box(0, -0.235f, -0.05f, 0.028f, 0.57f, 0.012f, 0).Box(0, 0.056f, -0.05f, 0.49f, 0.028f, 0.012f, 0);
        piece.In(Wood).Box(0, -0.37f, -0.06f, 0.62f, 0.1f, 0.11f, 0.014f);
        piece.In(Pale(Wood, 0.3f)).Box(0, -0.292f, -0.06f, 0.64f, 0.024f, 0.115f, 0.005f);
        Color[] blooms = [Coral, Sun, Pink, White, Coral, Sun];
        for (int i = 0; i < 6; i++)
        {
            float x = -0.25f + 0.1f * i;
            piece.In(i % 2 == 0 ? Leaf : LeafDeep).Ball(x, -0.25f, -0.058f, 0.068f, 0.044f, 0.046f, 1, 0.2f);
            // Every odd flower stands 0.016 higher, which breaks up the row.
            piece.Put(x, -0.212f + i % 2 * 0.016f, -0.085f, Flower(blooms[i]));
        }

        static Action<Carpenter> Flower(Color paint) => piece =>
        {
            piece.In(paint);
            // Five petals at 1.257 radians, a fifth of a turn, all rotated by 0.3.
            for (int i = 0; i < 5; i++)
                piece.Ball(0.026f * Cos(i * 1.257f + 0.3f), 0.026f * Sin(i * 1.257f + 0.3f), 0, 0.019f, 0.019f, 0.009f, 0);
            piece.In(Beside(paint, Sun, Walnut)).Ball(0, 0, -0.009f, 0.014f, 0);
        };
    }

    public static void Cloud(Carpenter piece, Color main)
    {
        float z = Frame(piece, 0, 0, 0.74f, 0.62f, 0.048f, main, Pale(Sky, 0.3f));
        piece.In(Sun);
        // Sine for x and cosine for y start the rays at the top and go round by 36 degrees (0.628
        // radians); the same angle, negative, turns each ray outwards.
        for (int i = 0; i < 10; i++)
            piece.Patch(0.14f + 0.14f * Sin(i * 0.628f), 0.09f + 0.14f * Cos(i * 0.628f), z, 0.02f, 0.04f, -36 * i);
        piece.Plate(0.14f, 0.09f, z, z - 0.002f, 0.1f, 20);
        // The cloud is drawn twice. This first one is wider by 0.005 but 0.015 lower and further
        // back, so it shows only as an edge of about 0.02 along the bottom.
        Puffs(Pale(main, 0.5f), 0, z - 0.002f, z - 0.005f, 0.005f);
        Puffs(new(1, 0.99f, 0.96f), 0.015f, z - 0.004f, z - 0.008f, 0);
        // Still in the colour of the second cloud, this fills the hollows between the puffs and
        // gives it a flat base.
        piece.Patch(0.015f, -0.1f, z - 0.0085f, 0.3f, 0.08f);
        foreach (float side in Sides)
        {
            piece.In(Dark).Plate(0.01f + 0.045f * side, -0.02f, z - 0.008f, z - 0.0095f, 0.012f, 8);
            piece.In(Pink).Plate(0.01f + 0.085f * side, -0.05f, z - 0.0085f, z - 0.0095f, 0.018f, 10);
        }
        piece.In(Dark);
        // Two short strokes tilted 25 degrees in opposite directions meet low in the middle as a
        // smile.
        foreach (float side in Sides) piece.Patch(0.009f + 0.012f * side, -0.058f, z - 0.0095f, 0.018f, 0.008f, 25 * side);
        piece.In(Pale(main, 0.55f));
        // The studs sit on the middle line of the border: 0.74 / 2 - 0.024 is about 0.345, and
        // 0.62 / 2 - 0.024 about 0.285.
        foreach (var (a, b) in Corners) piece.Ball(0.345f * a, 0.285f * b, -0.035f, 0.023f, 0.023f, 0.012f);

        void Puffs(Color paint, float up, float back, float front, float rim) => piece.In(paint)
            .Plate(-0.12f, up - 0.06f, back, front, 0.095f + rim, 16).Plate(0.01f, up - 0.01f, back, front, 0.12f + rim, 18)
            .Plate(0.14f, up - 0.07f, back, front, 0.085f + rim, 16);
    }

    /// <summary>A golden mirror: a sun to look into.</summary>
    public static void GoldMirror(Carpenter piece, Color main)
    {
        for (int i = 0; i < 24; i++)
        {
            float angle = 90 - i * 15;
            bool tall = i % 2 == 0;
            // Half is at right angles to the ray, so adding and subtracting it at the foot gives
            // the two base corners of the triangle.
            Vector3 foot = Dial(angle, 0.2f), tip = Dial(angle, tall ? 0.435f : 0.35f), half = Dial(angle - 90, tall ? 0.026f : 0.018f);
            piece.In(tall ? Gold : GoldDeep);
            piece.Cut(-0.004f, -0.018f, foot.X + half.X, foot.Y + half.Y, tip.X, tip.Y, foot.X - half.X, foot.Y - half.Y);
            // Multiples of four are even, so the six beads all land near the tips of tall rays, on
            // every second one.
            if (i % 4 == 0) piece.In(GoldLight).Bead(Dial(angle, 0.43f, z: -0.014f), 0.021f, 0.014f);
        }
        // The disc's radius of 0.255 hides the feet of the rays, which begin at 0.2.
        piece.In(Gold).Plate(0, 0, 0, -0.038f, 0.255f, 28).In(GoldDeep).Plate(0, 0, -0.036f, -0.042f, 0.225f, 28);
        piece.In(GoldLight).Plate(0, 0, -0.04f, -0.044f, 0.208f, 28);
        Glazed(piece, 0.195f);
    }
}
