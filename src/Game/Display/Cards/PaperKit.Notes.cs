using static Pennyway.CardKit;

namespace Pennyway;

/// Notes on coloured paper, pinned or taped.
static partial class PaperKit
{
    public static readonly Color PaleMint = new(0.847f, 0.941f, 0.886f), NoteShade = new(0.24f, 0.18f, 0.22f, 0.22f);

    static readonly Color[] envelopes = [Color.White, Color.Hex("FFC9D4"), Color.Hex("C4EDD6"), Color.Hex("C6E2FF"), Color.Hex("E0D0FF"), Color.Hex("FFE48F")];

    /// The cat has paper in another colour for each day.
    public static Color Envelope(int day) => envelopes[day % envelopes.Length];

    /// Written with a pen, in the scripts that the hand knows.
    public static Label ByHand(Label label)
    {
        label.Font = Assets.Get<Font>("Hand") ?? label.Font;
        return label;
    }

    /// A slip of paper that pops in; answers its face.
    public static RectNode Note(string name, RectNode dim, Color colour, Vector2 at, float high, float tilt, float after)
    {
        var note = UIBuild.Anchor(UIBuild.Rect(name, dim), Middle, default, new(600, high));
        note.Pivot = new(0.5f, 1);
        note.Anchored = at;
        note.LocalRotation = Maths.Euler(0, 0, tilt);
        UIBuild.Stretch(Square("Shadow", note, NoteShade).Rect, 10, -10, -12, 12);
        var paper = Square("Paper", note, colour);
        note.Scale = default;
        note.ScaleTo(1, 0.4f).Ease(Ease.OutBack).Delay(after).Real().With(note);
        return UIBuild.Stretch(paper.Rect);
    }

    public static void NoteHead(RectNode paper, string title, float y)
    {
        var head = UIBuild.Text("Head", paper, title, 36, Palette.Ink);
        head.Bold = true;
        UIBuild.Anchor(head.Rect, new(0.5f, 1), new(0, y), new(560, 50));
    }

    public static void NoteLine(RectNode paper, string text, float size, Vector2 at, Vector2 box)
    {
        var line = UIBuild.Text("Line", paper, text, size, Palette.Ink, Align.Left);
        (line.Wrap, line.AutoSize, line.MinSize, line.MaxSize, line.LineSpacing) = (Wrap.Normal, true, size - 6, size, -14);
        UIBuild.Anchor(line.Rect, new(0, 1), at, box);
    }

    /// Of the post, with small teeth all around, stuck on by hand; `at` is its upper right corner, from the paper's.
    public static void Stamp(RectNode paper, Sprite? picture, Color colour, Vector2 at, float tilt)
    {
        const int teeth = 7;                                              // along a side
        var stamp = UIBuild.Anchor(UIBuild.Rect("Stamp", paper), Vector2.One, at, new(150, 176));
        stamp.LocalRotation = Maths.Euler(0, 0, tilt);
        for (int i = 0; i < teeth; i++)
        {
            float along = i / (teeth - 1f);
            foreach (var place in (Vector2[])[new(along, 0), new(along, 1), new(0, along), new(1, along)]) Picture("Tooth", stamp, Pictures.Disc, place, default, 26).Color = PolaroidWhite;
        }
        UIBuild.Stretch(UIBuild.Panel("Paper", stamp, PolaroidWhite, raycast: false).Rect);
        UIBuild.Stretch(UIBuild.Panel("Tint", stamp, colour, raycast: false).Rect, 12, 12, 12, 12);
        Picture("Icon", stamp, picture, Middle, default, 104);
    }

    public static void Pin(RectNode paper, float size)
    {
        var pin = UIBuild.Panel("Tack", paper, Palette.Coral, raycast: false);
        if (UIKit.Skin(pin, "badge_red")) pin.Color = Color.White;
        UIBuild.Anchor(pin.Rect, new(0.5f, 1), new(0, 10), new(size));
    }
}
