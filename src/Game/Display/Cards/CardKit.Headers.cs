namespace Pennyway;

// The strip across a card's top, with its icon and title.
static partial class CardKit
{
    const float StripHeight = 106;                                        // canvas units
    const float StripInset = 16;                                          // canvas units from the card's edges to its strip
    const float CrossRoom = 80;                                           // canvas units that a title leaves to the card's cross

    public static RectNode Header(RectNode card, string? icon, string title, Color color)
    {
        if (UIKit.Kit?.Get("ribbon_tint") != null) return RibbonHeader(card, icon, title, color);

        var strip = UIBuild.Panel("Header", card, color, raycast: false);
        AcrossTop(strip.Rect, StripHeight);
        UIKit.Gradient(strip, 1.12f, 0.92f);
        UIKit.Lift(strip, UIKit.DeepShade(color), 3, 0, 0);
        var gloss = UIBuild.Panel("Gloss", strip.Node, Color.White.With(0.22f), raycast: false).Rect;
        UIBuild.Stretch(gloss, 10, 10, 0, 6).AnchorMin = new(0, 0.55f);
        var label = Title(strip.Rect, icon, title, UIBuild.OnBand(color));
        if (!UIKit.Light(color)) UIKit.OnColor(label, color, 0.26f);
        return strip.Rect;
    }

    // A ribbon whose tails reach over the card's edges.
    static RectNode RibbonHeader(RectNode card, string? icon, string title, Color color)
    {
        const float height = StripHeight / UIKit.RibbonBand, tail = height * UIKit.RibbonTail;
        var strip = AcrossTop(UIBuild.Rect("Header", card), StripHeight);
        var ribbon = UIBuild.Panel("Ribbon", strip, color, raycast: false);
        UIKit.Skin(ribbon, "ribbon_tint");
        UIBuild.Stretch(ribbon.Rect, -tail, -tail, StripHeight - height);
        UIKit.FitHeight(ribbon, height);
        var label = Title(strip, icon, title, Color.White);
        if (UIKit.Light(color)) label.Color = Palette.Ink;
        else UIKit.Heading(label, color);
        return strip;
    }

    /// <summary>The row beside a header's title, up to the card's cross; a title that leaves it less than `least` gives way.</summary>
    public static RectNode BesideTitle(RectNode strip, float least = 180)
    {
        const float gap = 30, height = 84;
        var title = strip.Child("Title")!.Get<Label>()!;
        var from = title.Rect.Anchored.X;
        var most = strip.Area.Width - from - gap - least - CrossRoom;
        var width = title.Preferred(title.Text).X;
        if (width > most) title.Size *= most / width;
        var ends = (StripHeight - height) / 2;
        return UIBuild.Stretch(Row(strip, 20, Align.Right), from + MathF.Min(width, most) + gap, CrossRoom, ends, ends);
    }

    /// <summary>Writes what a header says besides: at its right end, in two lines where there is little room.</summary>
    public static Label HeaderNote(RectNode beside, string text, Color color, float size = 34)
    {
        var label = Line(beside, text, size, color, Align.Right);
        Filling(label.Rect);
        return label;
    }

    static RectNode AcrossTop(RectNode strip, float height)
    {
        (strip.AnchorMin, strip.AnchorMax, strip.Pivot) = (new(0, 1), Vector2.One, new(0.5f, 1));
        (strip.OffsetMin, strip.OffsetMax) = (new(StripInset, -StripInset - height), new(-StripInset));
        return strip;
    }

    static Label Title(RectNode strip, string? icon, string title, Color color)
    {
        bool pictured = HeaderIcon(strip, icon, new(80, 6), 128);
        var label = UIBuild.Text("Title", strip, title, 60, color, Align.Left);
        float left = pictured ? 156 : 34;
        var room = strip.Area.Width - left - CrossRoom;
        var width = label.Preferred(title).X;
        if (room > 0 && width > room) label.Size *= room / width;
        UIBuild.Anchor(label.Rect, new(0, 0.5f), new(left, 2), new(1000, 90));
        return label;
    }

    static bool HeaderIcon(RectNode strip, string? icon, Vector2 at, float size)
    {
        if (icon == null || Pictures.Icon(icon) is not { } sprite) return false;
        Answers(Picture("Icon", strip, sprite, new(0, 0.5f), at, size), icon == "cat");
        return true;
    }

    /// <summary>A button with a picture at a header's right side: the way to another card.</summary>
    public static Button HeaderButton(RectNode strip, string name, string icon, string text, float width, Action press)
    {
        const float badge = 34;                                           // hangs over its corner
        var button = Pictured(Act(BesideTitle(strip, width), name, text, Palette.Cream, width, 0, press), Pictures.Icon(icon), 68);
        var words = button.Node.Find<Label>()!.Rect;
        words.OffsetMax = words.OffsetMax with { X = -badge };
        return button;
    }
}
