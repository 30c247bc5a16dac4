using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What things on cards stand on and hang from: shelf boards with paper tags, cork, photographs, the cat's stamp.
/// `x` and `y` count from the parent's upper left corner.</summary>
static partial class PaperKit
{
    /// <summary>The height of a shelf board seen from the front, in canvas units.</summary>
    public const float BoardHeight = 18;

    public static readonly Color BoardWood = Color.Hex("E3B27A");
    public static readonly Color CounterWood = Color.Hex("CF9A62");
    public static readonly Color BoardLip = Color.Hex("BF8A54");
    public static readonly Color Twine = Color.Hex("#B98F62");
    static readonly Color underBoard = new(0.45f, 0.28f, 0.18f, 0.13f);
    static readonly Color cork = Color.Hex("DDB183");
    static readonly Color corkFrame = Color.Hex("A9764A");
    static readonly Color[] pinHeads = [Palette.Coral, Palette.Sky, Palette.Mustard, Palette.Mint];
    static readonly Color[] tapes =
        [Color.Hex("F6A79A").With(0.8f), Color.Hex("9FD8BF").With(0.8f), Color.Hex("F6CE6E").With(0.8f), Color.Hex("A9CDEF").With(0.8f)];

    /// <summary>A shelf board; goods stand on `y`.</summary>
    public static void Board(Node parent, float x, float y, float width)
    {
        Lay(Square("Under", parent, underBoard).Rect, x, y + BoardHeight, width, 10);
        Lay(Square("Board", parent, BoardWood).Rect, x, y, width + 0.5f, BoardHeight);
        Lay(Square("Lip", parent, BoardLip).Rect, x, y + BoardHeight - 5, width + 0.5f, 5);
    }

    /// <summary>A slip of paper with a price or a name, as it hangs over a board's lip. `width` 0: as wide as its words.</summary>
    public static RectNode PaperTag(Node parent, string text, Color paper, float x, float y, float width, float height, float letters = 30)
    {
        var shade = PatchAt(parent, "TagShade", PhotoShade, x, y + 4, width, height, 12);
        var slip = PatchAt(parent, "Tag", paper, x, y, width, height, 12);
        var label = UIBuild.Text("Text", slip, text, letters, Palette.Ink);
        label.Bold = true;
        if (width <= 0) slip.SizeDelta = shade.SizeDelta = new(label.Preferred(text).X + 1.4f * letters, height);
        UIBuild.Stretch(Fitted(label, 0.6f * letters).Rect, 8, 8, 0, 1);
        return slip;
    }

    /// <summary>A cork board in its frame, with a few crumbs.</summary>
    public static RectNode Cork(Node parent, float x, float y, float width, float height)
    {
        var board = PatchAt(parent, "Cork", cork, x, y, width, height, 34);
        UIKit.Lift(board.Get<Image>(), corkFrame, 5, 5, 0.2f);
        for (int i = 0; i < 14; i++)
        {
            var at = new Vector2(width * (i * 0.381966f % 1), -height * (i * 0.618034f % 1));      // the same ones each time
            Picture("Crumb", board, Pictures.Disc, TopLeft, at, 10 + i % 3 * 3).Color = corkFrame.With(0.35f);
        }
        return board;
    }

    /// <summary>A sheet of paper that hangs by a coloured pin; answers the paper.
    /// `number`: of several beside each other, so that no two hang alike.</summary>
    public static RectNode Pinned(Node board, float x, float y, float width, float height, int number = 0, Color? paper = null)
    {
        const float pinSize = 36;
        var tilt = (number % 3) switch { 0 => 0.8f, 1 => -0.6f, _ => 0.7f };      // degrees
        var sheet = Turned(Lay(UIBuild.Rect("Sheet", board), x, y, width, height), TopMiddle, tilt);
        Lay(Square("Shade", sheet, NoteShade).Rect, 8, 10, width, height);
        var face = Lay(Square("Paper", sheet, paper ?? PolaroidWhite).Rect, 0, 0, width, height);
        Picture("PinShade", sheet, Pictures.Disc, TopMiddle, new(4, -12), pinSize).Color = PhotoShade;
        Picture("Pin", sheet, Pictures.Disc, TopMiddle, new(0, -6), pinSize).Color = pinHeads[number % pinHeads.Length];
        Picture("Glint", sheet, Pictures.Disc, TopMiddle, new(-6, 0), 0.3f * pinSize).Color = Color.White.With(0.7f);
        return face;
    }

    /// <summary>An instant photograph with its white rim, held by a strip of tape; answers the frame for the picture.
    /// `number` chooses tape and tilt.</summary>
    public static RectNode Polaroid(Node page, float x, float y, float width, float height, int number = 0)
    {
        const float rim = 18;
        var tilt = (number % 2 == 0 ? 2.6f : -2.2f) + number * 7 % 3 * 0.5f;      // degrees
        var photo = Turned(Lay(UIBuild.Rect("Polaroid", page), x, y, width, height), Middle, tilt);
        Lay(Square("Shade", photo, PhotoShade).Rect, 5, 9, width, height);
        Lay(Square("Card", photo, PolaroidWhite).Rect, 0, 0, width, height);
        var wide = width - 2 * rim;
        var frame = Lay(UIBuild.Rect("Frame", photo), rim, rim, wide, MathF.Min(height - 2 * rim, 0.75f * wide));
        var tape = Square("Tape", photo, tapes[number % tapes.Length]);
        UIBuild.Anchor(tape.Rect, TopMiddle, new(number % 3 * 14 - 14, 14), new(120, 34));
        tape.Rect.LocalRotation = Maths.Euler(0, 0, 3 - number * 5 % 7);
        return frame;
    }

    /// <summary>A round field for a stamp, flat at any size; `x` and `y` are its middle. Answers what lies within its rim.</summary>
    public static RectNode StampField(Node parent, Color rim, Color inside, float x, float y, float size)
    {
        float edge = 0.084f * size;
        PatchAt(parent, "Drop", PhotoShade.With(0.12f), x - size / 2, y - size / 2 + 0.03f * size, size, size, size / 2);
        var ring = PatchAt(parent, "Ring", rim, x - size / 2, y - size / 2, size, size, size / 2);
        return PatchAt(ring, "Inside", inside, edge, edge, size - 2 * edge, size - 2 * edge, size / 2 - edge);
    }

    /// <summary>The cat's paw, in ink; `x` and `y` are its middle.</summary>
    public static RectNode Paw(Node parent, Color ink, float x, float y, float size, float tilt)
    {
        var paw = Turned(Lay(UIBuild.Rect("Paw", parent), x - size / 2, y - size / 2, size, size), Middle, tilt);
        Pad(0, -0.17f, 0.50f, 0.42f);
        Pad(-0.34f, 0.07f, 0.21f, 0.27f);
        Pad(-0.13f, 0.28f, 0.22f, 0.29f);
        Pad(0.13f, 0.28f, 0.22f, 0.29f);
        Pad(0.34f, 0.07f, 0.21f, 0.27f);
        return paw;

        void Pad(float right, float up, float width, float height)
        {
            var pad = UIBuild.Rect("Pad", paw).Add(new Image { Sprite = Pictures.Disc, Color = ink, TakesTouches = false });
            UIBuild.Anchor(pad.Rect, Middle, new Vector2(right, up) * size, new Vector2(width, height) * size);
        }
    }

    /// <summary>Lets the paw come down on what was just finished; `done` as it lands.</summary>
    public static void StampDown(RectNode paw, Action? done = null)
    {
        const float from = 2.6f, seconds = 0.2f;
        paw.Scale = new(from);
        paw.ScaleTo(1, seconds).Ease(Ease.InQuad).Real().With(paw).OnDone(() => done?.Invoke());
    }

    // Held at a point of its own and turned there; it stays where it was.
    static RectNode Turned(RectNode piece, Vector2 held, float degrees)
    {
        var way = held - piece.Pivot;
        piece.Pivot = held;
        piece.Anchored += way * piece.SizeDelta;
        piece.LocalRotation = Maths.Euler(0, 0, degrees);
        return piece;
    }

    /// <summary>Lets paper fly from behind the middle of something just bought.</summary>
    public static void PaperBurst(Node behind, Color color)
    {
        const int bits = 14;
        Color[] paper = [color.A < 0.5f ? Palette.Mint : color, Palette.Mustard, Color.White, Palette.Coral];
        for (var i = 0; i < bits; i++)
        {
            var bit = Square("Confetti", behind, paper[i % paper.Length]);
            UIBuild.Anchor(bit.Rect, Middle, default, new(Dice.Free.Range(16f, 28f)));
            bit.Rect.Pivot = Middle;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / bits + Dice.Free.Range(-0.2f, 0.2f));
            bit.Rect.SlideTo(new Vector2(cos, sin) * Dice.Free.Range(170f, 270f), 0.55f).Ease(Ease.OutCubic).Real().With(bit.Node);
            bit.Node.TurnBy(new(0, 0, 360), 0.55f).Real().With(bit.Node);
            bit.Node.ScaleTo(0, 0.55f).Ease(Ease.InQuad).Real().With(bit.Node).OnDone(bit.Node.Destroy);
        }
    }
}
