namespace Pennyway;

// Rows and columns. A card puts its pieces in, and each new one moves the others along, in every language and size.
// Texts take the room they need and get smaller when there is too little; what is `Sized` never does.
static partial class CardKit
{
    /// <summary>The usual gap between the pieces of a stack, in canvas units.</summary>
    public const float StackGap = 16;
    /// <summary>The height of a tile with a fact on it, in canvas units.</summary>
    public const float FactHeight = 98;
    const float BodySide = 36;                                            // canvas units from the card's edges
    const float BodyTop = 146;                                            // canvas units from the card's top, with room for its ribbon
    const float BodyFoot = 36;
    const float LeastText = 0.62f;                                        // of a text's size

    /// <summary>A column: pieces below each other. Place it with `Lay` or `Body`; within another stack it finds its own place.</summary>
    public static RectNode Column(Node parent, float gap = StackGap, Align align = Align.Top) =>
        Stack("Column", parent, vertical: true, gap, align);

    /// <summary>A row: pieces beside each other.</summary>
    public static RectNode Row(Node parent, float gap = StackGap, Align align = Align.Left) =>
        Stack("Row", parent, vertical: false, gap, align);

    /// <summary>Gives a stack the whole room of a card below its ribbon.</summary>
    public static RectNode Body(RectNode stack) => UIBuild.Stretch(stack, BodySide, BodySide, BodyFoot, BodyTop);

    /// <summary>A row along a card's lower edge, below a list.</summary>
    public static RectNode Foot(RectNode card, float height)
    {
        const float under = 30;
        var row = UIBuild.Stretch(Row(card, 24, Align.Midline), BodySide, BodySide);
        (row.AnchorMax, row.OffsetMin, row.OffsetMax) = (new(1, 0), new(BodySide, under), new(-BodySide, under + height));
        return row;
    }

    /// <summary>Keeps pieces away from the edges of their row or column.</summary>
    public static RectNode Padded(RectNode stack, float sides, float ends)
    {
        stack.Get<StackLayout>()!.Padding = new(sides, ends, sides, ends);
        return stack;
    }

    /// <summary>Sets how large a piece is in its stack. 0: as much as the others leave, shared out by `share`.</summary>
    public static RectNode Sized(RectNode piece, float width, float height, float share = 1)
    {
        var size = new Vector2(width > 0 ? width : -1, height > 0 ? height : -1);
        var rest = new Vector2(width > 0 ? 0 : share, height > 0 ? 0 : share);
        var room = piece.Get<LayoutElement>() ?? piece.Add(new LayoutElement());
        (room.Min, room.Preferred, room.Flexible) = (size, size, rest);
        piece.SizeDelta = new(width, height);                             // for what is put into it before the stack has its place
        return piece;
    }

    /// <summary>Makes a piece as wide as the others leave it; without a height of its own, as high too.</summary>
    public static RectNode Filling(RectNode piece, float height = 0) => Sized(piece, 0, height);

    /// <summary>Makes a piece as wide as its column, and as high as what it holds.</summary>
    public static RectNode FullWidth(RectNode piece)
    {
        (piece.Get<LayoutElement>() ?? piece.Add(new LayoutElement())).Flexible = new(1, 0);
        return piece;
    }

    /// <summary>Makes a picture the ground that a stack stands on: as large as all of it, and without a place in it.</summary>
    public static RectNode Ground(Image piece)
    {
        piece.Node.Add(new LayoutElement { Ignore = true });
        return UIBuild.Stretch(piece.Rect);
    }

    /// <summary>An empty piece: to push the others apart, or to hold what has places of its own.</summary>
    public static RectNode Space(Node stack, float width = 0, float height = 0) => Sized(UIBuild.Rect("Room", stack), width, height);

    /// <summary>A column that gets as much of a stack as its other shares have, whatever is in them.</summary>
    public static RectNode Share(Node stack, float gap = StackGap, Align align = Align.Top) =>
        UIBuild.Stretch(Column(Space(stack), gap, align));

    /// <summary>Adds a text to a stack, in as many lines as it needs.</summary>
    public static Label Line(Node stack, string text, float size = PlainText, Color? color = null, Align align = Align.Left)
    {
        var label = UIBuild.Text("Line", stack, text, size, color ?? Palette.Ink, align);
        WrapText(label, size * LeastText, size, -16);
        return label;
    }

    /// <summary>Adds a tile with a thing and a line: something that is so, or that comes of what is asked.</summary>
    public static Label Fact(Node stack, Sprite? thing, string text, float share = 1)
    {
        var row = UIBuild.Stretch(Row(Sized(Cell(stack, "Row", touch: false).Rect, 0, FactHeight, share), 20), 26, 20, 12, 8);
        Picture(row, thing, 68);
        var label = Line(row, text, 38);
        Filling(label.Rect, 72);
        return label;
    }

    /// <summary>Adds a text that never breaks to a stack.</summary>
    public static Label OneLine(Node stack, string text, float size, Color? color = null, Align align = Align.Left)
    {
        var label = Line(stack, text, size, color, align);
        label.Wrap = Wrap.None;
        return label;
    }

    /// <summary>Adds a square picture that keeps its size to a stack.</summary>
    public static Image Picture(Node stack, Sprite? sprite, float size)
    {
        var image = Drawn("Picture", stack, sprite);
        Sized(image.Rect, size, size);
        return image;
    }

    /// <summary>A flat colour with round corners in a stack.</summary>
    public static RectNode Patch(Node stack, string name, Color color, float width, float height, float corner) =>
        Sized(Rounder(UIBuild.Panel(name, stack, color, raycast: false), corner).Rect, width, height);

    /// <summary>A bar in a stack, with its count written on it if there is one.</summary>
    public static RectNode Gauge(Node stack, Color color, float fill, string count, float width = 0, float height = 52)
    {
        var bar = Sized(UIKit.Bar(stack, color, out var inside), width, height);
        UIKit.SetBar(inside, fill);
        if (count.Length == 0) return bar;
        var label = UIBuild.Text("Count", bar, count, 0.66f * height, Palette.Ink);
        label.Bold = true;
        UIBuild.Stretch(label.Rect, 12, 12, 3, 1);
        return bar;
    }

    /// <summary>A star with a level on it.</summary>
    public static RectNode LevelStar(Node stack, int level, float size)
    {
        var star = Picture(stack, Pictures.Icon("star"), size).Rect;
        var number = UIBuild.Text("Level", star, Number(level), 0.5f * size, Palette.Ink);
        number.Bold = true;
        UIBuild.Stretch(number.Rect, 0, 0, 0, 0.1f * size);
        return star;
    }

    /// <summary>A button in a stack.</summary>
    public static Button Act(Node stack, string name, string text, Color color, float width, float height,
        Action press, float size = PlainText)
    {
        var button = UIBuild.Button(name, stack, text, color, size, press);
        FitLabel(button, size * LeastText, size);
        Sized(button.Rect, width, height);
        return button;
    }

    /// <summary>A picture before a button's words.</summary>
    public static Button Pictured(Button button, Sprite? picture, float size = 52)
    {
        Picture("Sign", UIBuild.Face(button), picture, LeftMiddle, new(18 + size / 2, 0), size);
        var words = button.Node.Find<Label>()!;
        words.Rect.OffsetMin = words.Rect.OffsetMin with { X = 28 + size };
        return button;
    }

    /// <summary>Makes a tab as wide as its word, which begins `after` a picture.</summary>
    public static void AsWide(Button tab, float after = 0)
    {
        const float sides = 34, least = 150, most = 560;
        var word = tab.Node.Find<Label>()!;
        UIBuild.Stretch(word.Rect, 12 + after, 12, 2, 4);
        Sized(tab.Rect, Math.Clamp(word.Preferred(word.Text).X + after + 2 * sides, least, most), 0);
        FitLabel(tab, 20, word.Size);
    }

    /// <summary>Marks the one thing to do on a card: its button swells and sinks, and the Enter key takes it.</summary>
    public static Button Main(Button button)
    {
        Beckon(button);
        button.Node.Add(new MainButton());
        return button;
    }

    /// <summary>Makes a button lead, or no longer: for a card whose next thing to do changes.</summary>
    public static void Lead(Button button, bool now)
    {
        var mark = button.Node.Get<MainButton>();
        if (now == mark.Alive) return;
        if (now)
        {
            Main(button);
            return;
        }
        mark!.DestroyNow();
        button.Node.StopTweens();
        button.Node.Scale = Vector3.One;
    }

    static RectNode Stack(string name, Node parent, bool vertical, float gap, Align align)
    {
        var stack = UIBuild.Rect(name, parent);
        stack.Add(new StackLayout { Vertical = vertical, Spacing = new(gap), Align = align, ControlWidth = true, ControlHeight = true });
        return stack;
    }
}
