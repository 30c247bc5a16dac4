using static Pennyway.CardKit;

namespace Pennyway;

// Notes on coloured paper, pinned or taped.
static partial class PaperKit
{
    public static readonly Color PaleMint = new(0.847f, 0.941f, 0.886f);
    public static readonly Color NoteShade = new(0.24f, 0.18f, 0.22f, 0.22f);

    const float NoteSide = 30;                                            // canvas units from a note's sides to its lines

    static readonly Color[] envelopes =
        [Color.White, Color.Hex("FFC9D4"), Color.Hex("C4EDD6"), Color.Hex("C6E2FF"), Color.Hex("E0D0FF"), Color.Hex("FFE48F")];

    /// <summary>The colour of a day's envelope: the cat has another paper for each.</summary>
    public static Color Envelope(int day) => envelopes[day % envelopes.Length];

    /// <summary>Writes a label with a pen, in the scripts that the hand knows.</summary>
    public static Label ByHand(Label label)
    {
        label.Font = Assets.Get<Font>("Hand") ?? label.Font;
        return label;
    }

    /// <summary>A column on pinned paper that is as high as what stands on it. Tilt and corners in degrees and canvas units.</summary>
    public static RectNode Note(Node parent, string name, string title, Color color, float width, float tilt, float corners = 4)
    {
        var note = Padded(Column(parent, 12), NoteSide, 22);
        note.Name = name;
        note.LocalRotation = Maths.Euler(0, 0, tilt);
        note.Add(new LayoutElement { Min = new(width, -1), Preferred = new(width, -1), Flexible = default });
        UIBuild.Stretch(Ground(Rounder(UIBuild.Panel("Shadow", note, NoteShade, raycast: false), corners)), 10, -10, -12, 12);
        Ground(Rounder(UIBuild.Panel("Paper", note, color), corners));
        Pin(note, 30);
        var head = Line(note, title, 38, align: Align.Center);
        (head.Node.Name, head.Bold) = ("Head", true);
        var height = head.Preferred(title, width - 2 * NoteSide).Y;
        head.Node.Add(new LayoutElement { Min = new(-1, height) });        // where room is short, the lines below give way
        return note;
    }

    /// <summary>Adds a line to a note, with its picture.</summary>
    public static void AddText(RectNode note, Sprite? picture, float size, string text, float letters = 34)
    {
        var row = FullWidth(Row(note, 22));
        if (picture.Alive) Picture(row, picture, size);
        Line(row, text, letters);
    }

    /// <summary>Sticks a stamp of the post onto paper, with small teeth all around;
    /// `at` is its upper right corner, from the paper's.</summary>
    public static void Stamp(RectNode paper, Sprite? picture, Color color, Vector2 at, float tilt)
    {
        const int teeth = 7;                                              // along a side
        var stamp = UIBuild.Anchor(UIBuild.Rect("Stamp", paper), Vector2.One, at, new(150, 176));
        stamp.LocalRotation = Maths.Euler(0, 0, tilt);
        for (int i = 0; i < teeth; i++)
        {
            float along = i / (teeth - 1f);
            Tooth(new(along, 0));
            Tooth(new(along, 1));
            Tooth(new(0, along));
            Tooth(new(1, along));
        }
        UIBuild.Stretch(UIBuild.Panel("Paper", stamp, PolaroidWhite, raycast: false).Rect);
        UIBuild.Stretch(UIBuild.Panel("Tint", stamp, color, raycast: false).Rect, 12, 12, 12, 12);
        Picture("Icon", stamp, picture, Middle, default, 104);

        void Tooth(Vector2 place) => Picture("Tooth", stamp, Pictures.Disc, place, default, 26).Color = PolaroidWhite;
    }

    public static void Pin(RectNode paper, float size)
    {
        var pin = UIBuild.Panel("Tack", paper, Palette.Coral, raycast: false);
        if (UIKit.Skin(pin, "badge_red")) pin.Color = Color.White;
        UIBuild.Anchor(Ground(pin), TopMiddle, new(0, 10), new(size));
    }
}
