namespace Pennyway;

// Cards made of pictures: white tiles on warm ground, three sizes of text, places counted from the upper left corner.
static partial class CardKit
{
    /// <summary>The size of big letters in canvas units, as are all sizes of letters.</summary>
    public const float BigText = 60;
    public const float PlainText = 36;
    public const float SmallText = 28;
    public static readonly Color SoftInk = Color.Hex("7A636C");
    public static readonly Color StarOff = new(0.55f, 0.5f, 0.5f, 0.35f);
    public static readonly Color Halo = Color.Hex("FFE9B5");

    public static RectNode Lay(RectNode rect, float x, float y, float width, float height) =>
        UIBuild.Anchor(rect, TopLeft, new(x, -y), new(width, height));

    /// <summary>A line of text that wraps, and shrinks before it would be cut.</summary>
    public static Label Say(Node parent, string text, float size, float x, float y, float width, float height,
        Color? color = null, Align align = Align.Left)
    {
        var label = UIBuild.Text("Text", parent, text, size, color ?? Palette.Ink, align);
        Lay(label.Rect, x, y, width, height);
        WrapText(label, size * 0.6f, size, -16);
        return label;
    }

    public static RectNode Tile(Node parent, string name, float x, float y, float width, float height,
        Color? tint = null, bool touch = false) =>
        Lay(Cell(parent, name, tint, touch).Rect, x, y, width, height);

    /// <summary>A tile whose place a list decides. What can't be touched lies flat.</summary>
    public static Image Cell(Node? parent, string name, Color? tint = null, bool touch = true)
    {
        var tile = UIKit.Piece(name, parent, touch ? "icon_frame" : "leaf", tint ?? Color.White, touch);
        if (!UIKit.IsKit(tile)) UIKit.Lift(tile, UIKit.CreamRim, 4, 6);
        return tile;
    }

    /// <summary>Makes a picture's corners no rounder than this.</summary>
    public static Image Rounder(Image image, float most)
    {
        if (image.Node.Get<RoundedFit>() is not { } fit) return image;
        fit.MaxRadius = most;
        fit.Fit();
        return image;
    }

    /// <summary>A flat colour with round corners.</summary>
    public static RectNode PatchAt(Node parent, string name, Color color, float x, float y, float width, float height,
        float corner = 28) =>
        Lay(Rounder(UIBuild.Panel(name, parent, color, raycast: false), corner).Rect, x, y, width, height);

    /// <summary>A small plate for a word or two.</summary>
    public static (Image Plate, Label Text) Pill(Node parent, string name, Color color, float x, float y, float width, float height)
    {
        var plate = UIKit.Piece(name, parent, "bar_fill", color);
        Lay(plate.Rect, x, y, width, height);
        var text = UIBuild.Text("Text", plate.Node, "", 24, Palette.Cream);
        UIBuild.Stretch(text.Rect, 8, 8, 3, 1);
        text.Bold = true;
        return (plate, text);
    }

    /// <summary>A picture at a place; `x` and `y` are its middle.</summary>
    public static Image PictureAt(Node parent, Sprite? sprite, float x, float y, float size, float alpha = 1)
    {
        var image = Drawn("Picture", parent, sprite);
        image.Alpha = alpha;
        UIBuild.Anchor(image.Rect, TopLeft, new(x - size / 2, size / 2 - y), new(size));
        image.Node.Active = sprite.Alive;
        return image;
    }

    /// <summary>A coin-like disc with a rim; `x` and `y` are its middle.</summary>
    public static RectNode Seal(Node parent, Color rim, Color inside, float x, float y, float size)
    {
        var ring = UIKit.Piece("Seal", parent, "badge_ring", rim);
        var rest = 0.12f * size;
        UIBuild.Stretch(UIKit.Piece("Dot", ring.Node, "badge_dot", inside).Rect, rest, rest, rest, rest);
        return Lay(ring.Rect, x - size / 2, y - size / 2, size, size);
    }

    public static void Tick(Node parent, float x, float y, float size)
    {
        var mark = UIBuild.Text("Mark", Seal(parent, Color.White, Palette.Mint, x, y, size), "✓", 0.62f * size, Color.White);
        UIBuild.Stretch(mark.Rect);
        UIKit.OnColor(mark, Palette.Mint, 0.2f);
    }

    public static Button ActAt(Node parent, string name, string text, Color color, float x, float y, float width, float height,
        Action press, float size = PlainText)
    {
        var button = UIBuild.Button(name, parent, text, color, size, press);
        Lay(button.Rect, x, y, width, height);
        return button;
    }

    /// <summary>Shows a regular's portrait, standing on the plate's lower edge; somebody unknown is a dark shape.</summary>
    public static void Portrait(RectNode plate, RegularDefinition regular, bool known)
    {
        if (!Screen.Live) return;
        if (plate.Get<Image>() is { } back) Rounder(back, 26);             // shoulders reach into the corners
        var (wide, high) = (plate.Area.Width, plate.Area.Height);
        var size = MathF.Min(1.18f * wide, high - 8);                      // the picture's sides are empty
        var picture = UIBuild.Anchor(UIBuild.Rect("Portrait", plate), BottomMiddle, default, new(size));
        Photograph(picture.Add(new Image { KeepAspect = true, TakesTouches = false }), regular, known ? Color.White : Silhouette);
        picture.Index = 0;
    }

    /// <summary>Shows a usual picture of somebody until the regular's own is taken:
    /// one a frame, for a whole card of them would hold it up.</summary>
    public static void Photograph(Image face, RegularDefinition regular, Color color)
    {
        (face.Sprite, face.Color) = regular.Taken is { } taken ? (taken, color) : (Pictures.Icon("staff"), color.With(0.3f));
        if (regular.Taken.Alive || !Screen.Live) return;
        face.Node.Add(new InTurn { Do = () => (face.Sprite, face.Color) = (regular.Portrait, color) });
    }

    /// <summary>Lets the button for the one thing to do on a card swell and sink.</summary>
    public static void Beckon(Button button) =>
        button.Node.ScaleTo(1.05f, 0.6f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(button.Node);
}
