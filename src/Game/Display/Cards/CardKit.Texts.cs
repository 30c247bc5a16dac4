/*
 * Places and fits text, and measures where pieces are. Centered goes through Words, which creates
 * a label and anchors it, and Nothing builds on Centered with wrapping and a picture. The fitting
 * helpers only set size limits on a label that exists already. The measuring helpers all rest on
 * ScreenRect.
 */
namespace Pennyway;

// Corners, plain lines of text and small fits, for everything that the display shows.
static partial class CardKit
{
    public static readonly Color Clear = new(1, 1, 1, 0);
    /// <summary>
    /// In these anchors X runs from left to right and Y from 0 at the bottom to 1 at the top.
    /// </summary>
    public static readonly Vector2 TopLeft = new(0, 1);
    public static readonly Vector2 TopMiddle = new(0.5f, 1);
    public static readonly Vector2 LeftMiddle = new(0, 0.5f);
    public static readonly Vector2 Middle = new(0.5f);
    public static readonly Vector2 RightMiddle = new(1, 0.5f);
    public static readonly Vector2 BottomMiddle = new(0.5f, 0);

    /// <summary>The catalogue from which icons are taken.</summary>
    public static ShopCatalog Pictures { get; set; } = null!;

    public static Label Words(Node parent, string name, string text, float size, Color color, Align align,
        Vector2 anchor, Vector2 at, Vector2 box)
    {
        var label = UIBuild.Text(name, parent, text, size, color, align);
        UIBuild.Anchor(label.Rect, anchor, at, box);
        return label;
    }

    /// <summary>
    /// Here `y` counts upwards from the face's top edge, so places below it are negative, whereas
    /// Lay takes positive distances downwards.
    /// </summary>
    public static Label Centered(Node face, string name, string text, float size, Color color, float y, Vector2 box,
        Align align = Align.Center) =>
        Words(face, name, text, size, color, align, TopMiddle, new(0, y), box);

    /// <summary>Says on an empty list why nothing is there, under a pale picture; `y` is its upper edge.</summary>
    public static Label Nothing(Node face, string name, Sprite? picture, string text, float y, float size, float width)
    {
        // With y = -40 and size = 200 the text starts at -254; the picture's middle is 114 above
        // that, at -140, so it spans -40 to -240.
        var label = Centered(face, name, text, 34, Faded, y - size - 14, new(width, 90), Align.Top);
        WrapText(label, 22, 34, -10);
        Picture("Picture", label.Node, picture, TopMiddle, new(0, 14 + size / 2), size).Alpha = 0.7f;
        return label;
    }

    /// <summary>
    /// The label's present size becomes the upper limit, so set its size before calling this.
    /// </summary>
    public static Label Fitted(Label label, float smallest = 22)
    {
        (label.AutoSize, label.MinSize, label.MaxSize) = (true, smallest, label.Size);
        return label;
    }

    public static void WrapText(Label label, float least, float most, float spacing) =>
        (label.Wrap, label.AutoSize, label.MinSize, label.MaxSize, label.LineSpacing) = (Wrap.Normal, true, least, most, spacing);

    /// <summary>
    /// The button must already hold a label.
    /// </summary>
    public static void FitLabel(Button button, float least, float most)
    {
        var label = button.Node.Find<Label>()!;
        (label.AutoSize, label.MinSize, label.MaxSize) = (true, least, most);
    }

    public static string Number(int value) => value.ToString();

    /// <summary>A number as sums of money are written: 4,120.</summary>
    public static string Grouped(int value) => Numbers.Grouped(value);

    public static Area ScreenRect(RectNode rect)
    {
        Span<Vector3> four = stackalloc Vector3[4];
        rect.Corners(four);
        // Two opposite corners suffice, and sorting them keeps width and height from going
        // negative when the piece is mirrored.
        var (low, high) = (Vector3.Min(four[0], four[2]), Vector3.Max(four[0], four[2]));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>
    /// Compares squares, so points less than 0.00001 apart count as the same.
    /// </summary>
    public static bool Apart(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) >= 1e-10f;

    public static Vector2 MiddleOf(RectNode rect) => ScreenRect(rect).Center;

    /// <summary>
    /// Gives null for a piece that is missing, destroyed or hidden by itself or a parent.
    /// </summary>
    public static Vector2? ShownMiddle(RectNode? rect) => rect is { Alive: true, ActiveInTree: true } ? MiddleOf(rect) : null;
}
