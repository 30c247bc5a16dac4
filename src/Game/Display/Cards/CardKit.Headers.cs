namespace Pennyway;

/// The strip across a card's top, with its icon and title.
static partial class CardKit
{
    const float StripHeight = 106, StripInset = 16, CrossRoom = 80;

    public static RectNode Header(RectNode card, string? icon, string title, Color colour)
    {
        if (UIKit.Kit?.Get("ribbon_tint") != null) return RibbonHeader(card, icon, title, colour);

        var strip = UIBuild.Panel("Header", card, colour, raycast: false);
        AcrossTop(strip.Rect, StripHeight);
        UIKit.Gradient(strip, 1.12f, 0.92f);
        UIKit.Lift(strip, UIKit.Deep(colour), 3, 0, 0);
        var gloss = UIBuild.Panel("Gloss", strip.Node, Color.White.With(0.22f), raycast: false).Rect;
        UIBuild.Stretch(gloss, 10, 10, 0, 6).AnchorMin = new(0, 0.55f);
        var label = Title(strip.Rect, icon, title, UIBuild.OnBand(colour));
        if (!UIKit.Light(colour)) UIKit.OnColour(label, colour, 0.26f);
        return strip.Rect;
    }

    /// A ribbon whose tails reach over the card's edges.
    static RectNode RibbonHeader(RectNode card, string? icon, string title, Color colour)
    {
        const float high = StripHeight / UIKit.RibbonBand, tail = high * UIKit.RibbonTail;
        var strip = AcrossTop(UIBuild.Rect("Header", card), StripHeight);
        var ribbon = UIBuild.Panel("Ribbon", strip, colour, raycast: false);
        UIKit.Skin(ribbon, "ribbon_tint");
        UIBuild.Stretch(ribbon.Rect, -tail, -tail, StripHeight - high);
        UIKit.FitHeight(ribbon, high);
        var label = Title(strip, icon, title, Color.White);
        if (UIKit.Light(colour)) label.Color = Palette.Ink;
        else UIKit.Heading(label, colour);
        return strip;
    }

    /// Shrinks a line at a header's right side to the room that the title leaves, its right edge kept; a very long title gives way too.
    public static void FitBesideTitle(Label? line, float clearOf)
    {
        const float gap = 28, narrowest = 180, highest = 84;
        if (!line.Alive || line.Node.Parent is not RectNode strip || strip.Child("Title")?.Get<Label>() is not { } title) return;

        var (rect, around, box) = (line.Rect, strip.Area, line.Rect.SizeDelta);
        var heading = title.Rect;
        float right = around.Width * rect.AnchorMin.X + rect.Anchored.X + box.X * (1 - rect.Pivot.X);
        float start = around.Width * heading.AnchorMin.X + heading.Anchored.X - heading.Area.Width * heading.Pivot.X;
        float most = right - narrowest - gap - start, wide = title.Preferred(title.Text).X;
        if (wide > most) title.Size *= most / wide;
        float end = start + MathF.Min(wide, most) + gap;
        float width = MathF.Max(MathF.Min(box.X, right - MathF.Max(clearOf, end)), narrowest);
        rect.SizeDelta = new(width, MathF.Max(box.Y, MathF.Min(around.Height - 12, highest)));
        rect.Anchored = rect.Anchored with { X = right - around.Width * rect.AnchorMin.X - (1 - rect.Pivot.X) * width };

        (line.MaxSize, line.MinSize, line.AutoSize) = (line.Size, MathF.Min(line.Size, 20), true);
        (line.Wrap, line.Overflow) = (Wrap.Normal, Overflow.Ellipsis);
    }

    static RectNode AcrossTop(RectNode strip, float height)
    {
        (strip.AnchorMin, strip.AnchorMax, strip.Pivot) = (new(0, 1), Vector2.One, new(0.5f, 1));
        (strip.OffsetMin, strip.OffsetMax) = (new(StripInset, -StripInset - height), new(-StripInset));
        return strip;
    }

    static Label Title(RectNode strip, string? icon, string title, Color colour)
    {
        bool pictured = HeaderIcon(strip, icon, new(80, 6), 128);
        var label = UIBuild.Text("Title", strip, title, 60, colour, Align.Left);
        float left = pictured ? 156 : 34, room = strip.Area.Width - left - CrossRoom, wide = label.Preferred(title).X;
        if (room > 0 && wide > room) label.Size *= room / wide;
        UIBuild.Anchor(label.Rect, new(0, 0.5f), new(left, 2), new(1000, 90));
        return label;
    }

    static bool HeaderIcon(RectNode strip, string? icon, Vector2 at, float size)
    {
        if (icon == null || Pictures.Icon(icon) is not { } sprite) return false;
        Answers(Picture("Icon", strip, sprite, new(0, 0.5f), at, size), icon == "cat");
        return true;
    }

    /// At a header's right side, with its picture: the way to another card.
    public static Button HeaderButton(RectNode strip, string name, string icon, string text, float wide, Action press)
    {
        var button = UIBuild.Button(name, strip, text, Palette.Cream, PlainText, press);
        UIBuild.Anchor(button.Rect, RightMiddle, new(-90, 0), new(wide, 84));
        Picture("Picture", UIBuild.Face(button), Pictures.Icon(icon), LeftMiddle, new(50, 0), 68);
        UIBuild.Stretch(button.Node.Find<Label>()!.Rect, 88, 34);
        FitLabel(button, 20, PlainText);
        return button;
    }

    /// Where a button of a header goes: at its usual place, or further on when the title is long.
    public static float AfterTitle(RectNode strip, float usual) =>
        strip.Child("Title")?.Get<Label>() is { } title ? MathF.Max(usual, title.Rect.Anchored.X + title.Preferred(title.Text).X + 30) : usual;
}
