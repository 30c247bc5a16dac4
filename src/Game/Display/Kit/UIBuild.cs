using System.Globalization;

namespace Pennyway;

/// <summary>Builds every element of the interface: panels, texts, candy buttons and badges.</summary>
public static class UIBuild
{
    /// <summary>Canvas units that the lip shows below a candy face.</summary>
    public const float Lip = 10;
    /// <summary>Canvas units that the lip shows on a candy face's other sides.</summary>
    public const float Rim = 4;

    /// <summary>Sprite of every plain panel and font of every text;
    /// the HUD sets them once. Without them panels are flat rectangles.</summary>
    public static Sprite? Rounded;
    public static Font? Font;

    static UIBuild() => Host.Begins += static () => (Rounded, Font) = (null, null);

    /// <summary>The colour of a number that has grown.</summary>
    public static readonly Color Rise = Color.Hex("3FA874");

    static readonly Color pressed = new(0.9f, 0.9f, 0.9f);
    static readonly Color dimmed = new(0.82f, 0.8f, 0.82f, 0.75f);
    public static readonly Color IconShade = new(0.22f, 0.12f, 0.16f, 0.28f);

    public static RectNode Rect(string name, Node? parent) => new(name, parent);

    /// <summary>Pins a box to one point of its parent.</summary>
    public static RectNode Anchor(RectNode rect, Vector2 anchor, Vector2 position, Vector2 size)
    {
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = anchor;
        rect.SizeDelta = size;
        rect.Anchored = position;
        return rect;
    }

    /// <summary>Fills the parent but for the given margins.</summary>
    public static RectNode Stretch(RectNode rect, float left = 0, float right = 0, float bottom = 0, float top = 0) =>
        Span(rect, Vector2.Zero, Vector2.One, new(left, bottom), new(-right, -top));

    public static Image Panel(string name, Node? parent, Color color, bool raycast = true)
    {
        var image = Rect(name, parent).Add(new Image { Color = color, TakesTouches = raycast });
        if (!Rounded.Alive) return image;

        image.Sprite = Rounded;
        if (Rounded.Border == default) return image;
        image.Fill = Fill.Sliced;
        image.Node.Add(new RoundedFit());
        return image;
    }

    public static Label Text(string name, Node? parent, string text, float size, Color color, Align alignment = Align.Center)
    {
        var label = Rect(name, parent).Add(new Label
        {
            Text = text, Size = size, Color = color, Align = alignment, Wrap = Wrap.None, TakesTouches = false,
        });
        if (Font.Alive) label.Font = Font;
        label.Node.Add(new LineFit());
        return label;
    }

    /// <summary>The colour of text on a band: ink on light ones, cream on dark ones.</summary>
    public static Color OnBand(Color band) => UIKit.Luminance(band) > 0.72f ? Palette.Ink : Palette.Cream;

    public static Button Button(string name, Node? parent, string text, Color color, float textSize, Action? onClick)
    {
        var lip = Panel(name, parent, UIKit.DeepShade(color));
        var face = CandyFace(lip, color);
        var button = lip.Node.Add(new Button { Target = face });
        button.Tints = button.Tints with { Pressed = pressed, Disabled = dimmed };

        var label = Text("Label", face.Node, text, textSize, OnBand(color));
        Stretch(label.Rect, 14, 14, 4, 4);
        Letter(label, color);
        if (onClick != null) button.Clicked += onClick;
        lip.Node.Add(new PressBounce { Face = face.Rect });
        return button;
    }

    /// <summary>Builds face and gloss on a button's lip: one colour, lighter above, with a highlight over its upper half.</summary>
    public static Image CandyFace(Image lip, Color color)
    {
        var face = Panel("Face", lip.Node, color, raycast: false);
        Stretch(face.Rect, Rim, Rim, Lip, Rim);
        if (UIKit.Skin(lip, "btn_base"))
        {
            lip.Color = UIKit.Lip(color);
            UIKit.Skin(face, "btn_face");
            UIKit.Gradient(face, 1, 0.94f);
            var shine = Panel("Gloss", face.Node, Color.White, raycast: false);
            UIKit.Skin(shine, "btn_gloss");
            Span(shine.Rect, new(0, 0.5f), Vector2.One, new(7, 0), new(-7, -4));
            return face;
        }
        UIKit.Gradient(face);
        var gloss = Panel("Gloss", face.Node, Color.White.With(0.28f), raycast: false);
        Span(gloss.Rect, new(0, 0.52f), Vector2.One, new(8, 0), new(-8, -5));
        return face;
    }

    /// <summary>Turns a button from elsewhere into a candy button; its old label and icons ride on the new face.</summary>
    public static Image? Candy(Button? button, Color color)
    {
        if (!button.Alive || button.Node.Get<Image>() is not { } lip) return null;
        if (lip.Node.Child("Face") is { } made) return made.Get<Image>();

        Node[] riders = [.. lip.Node.Children];
        if (UIKit.Kit == null && Rounded.Alive)
        {
            lip.Sprite = Rounded;
            lip.Fill = Fill.Sliced;
            if (lip.Node.Get<RoundedFit>() == null) lip.Node.Add(new RoundedFit());
            lip.Color = UIKit.DeepShade(color);
        }
        lip.TakesTouches = true;
        var face = CandyFace(lip, color);
        foreach (var rider in riders) rider.Attach(face.Node);

        button.Target = face;
        button.Tinted = true;
        button.Tints = button.Tints with
        {
            Normal = Color.White, Over = Color.White, Selected = Color.White, Pressed = pressed, Disabled = dimmed,
        };

        List<Label> labels = [];
        face.Node.Gather(labels);
        foreach (var label in labels) Letter(label, color);
        List<Image> images = [];
        face.Node.Gather(images);
        foreach (var image in images)
            if (image.Node.Name == "Icon") image.Color = UIKit.Light(color) ? Palette.Ink : Color.White;

        if (lip.Node.Get<ButtonFeedback>() is { } feedback) feedback.Enabled = false;       // one bounce is enough
        var bounce = lip.Node.Get<PressBounce>() ?? lip.Node.Add(new PressBounce());
        bounce.Face = face.Rect;
        return face;
    }

    /// <summary>Styles a label for the face it stands on.</summary>
    public static void Letter(Label? label, Color face)
    {
        if (!label.Alive) return;
        label.Bold = UIKit.Light(face);                                   // an outline makes letters heavy enough
        if (!label.Bold)
        {
            UIKit.OnColor(label, face);
            return;
        }
        UIKit.Plain(label);
        label.Color = Palette.Ink;
    }

    /// <summary>A candy button with its name along the bottom and an icon that rises above its top.
    /// Its colour is told apart at a glance, and quieter than the shop.</summary>
    public static Button IconButton(string name, Node? parent, Sprite? icon, string text, Color color, Action? onClick,
        float overflow = 30)
    {
        const float cream = 0.34f;                                        // of its paint
        var button = Button(name, parent, "", Color.Lerp(color, Palette.Cream, cream), 33, onClick);
        var face = Face(button);
        var label = face.Child("Label")!.Get<Label>()!;
        label.Text = text;
        label.Size = label.MaxSize = 33;
        label.MinSize = 22;
        label.AutoSize = true;
        Span(label.Rect, Vector2.Zero, new(1, 0), new(2, 6), new(-2, 50));
        Letter(label, Palette.Cream);
        if (!icon.Alive) return button;

        var rect = Rect("Icon", face);
        Anchor(rect, new(0.5f, 1), new(0, overflow), new(MathF.Max(96, 0.74f * button.Rect.SizeDelta.X)));
        rect.Add(new Image { Sprite = icon, Color = Color.White, KeepAspect = true });      // touched, it means the button
        rect.Add(new Shadow { Color = IconShade, Distance = new(0, -6) });
        ToFront(label.Node);                                              // high letters come before the picture's foot
        button.Node.Add(new IconFit()).Init(rect, overflow);
        return button;
    }

    /// <summary>A small dot at the upper right corner in place of a number: something new waits, and nothing hurries.</summary>
    public static Label Dot(Node button)
    {
        var count = Badge(button, Palette.Mustard, Palette.Ink);
        var badge = (RectNode)count.Node.Parent!;
        (badge.SizeDelta, badge.Anchored) = (new(40), new(8, 8));
        count.Node.Active = false;
        return count;
    }

    /// <summary>A hidden count badge at the upper right corner; returns its number.
    /// Show the badge (the label's parent) when there is something to count.</summary>
    public static Label Badge(Node button, Color color, Color textColor)
    {
        var badge = Panel("Badge", button, color, raycast: false);
        Anchor(badge.Rect, Vector2.One, new(22, 22), new(68, 68));
        if (UIKit.Skin(badge, "badge_ring"))
        {
            badge.Color = Color.White;
            var dot = Panel("Dot", badge.Node, color, raycast: false);
            UIKit.Skin(dot, "badge_dot");
            Span(dot.Rect, new(0.12f), new(0.88f), default, default);
            var shine = Panel("Shine", badge.Node, Color.White.With(0.9f), raycast: false);
            UIKit.Skin(shine, "shine");
            Span(shine.Rect, new(0.3f, 0.56f), new(0.7f, 0.82f), default, default);
        }
        else UIKit.Lift(badge, Color.White, 4, 4, 0.25f);

        var count = Text("Count", badge.Node, "0", 38, textColor);
        Stretch(count.Rect);
        count.Bold = UIKit.Light(color) || textColor == Palette.Ink;
        if (!count.Bold) UIKit.OnColor(count, color, 0.2f);
        badge.Node.Active = false;
        return count;
    }

    /// <summary>Gives a part that changes often its own canvas, so that it redraws alone.</summary>
    public static Canvas? OwnCanvas(Node? node, bool clicks)
    {
        if (!node.Alive) return null;
        if (node.Get<Canvas>() is not { } canvas) return node.Add(new Canvas { TakesTouches = clicks });
        if (clicks) canvas.TakesTouches = true;
        return canvas;
    }

    public static void ToFront(Node? node)
    {
        if (!node.Alive || !node.Parent.Alive) return;
        node.Index = node.Parent.Children.Count - 1;
    }

    /// <summary>A button's candy face, or the button itself where it has none.</summary>
    public static Node Face(Button button) => button.Node.Child("Face") ?? button.Node;

    public static Color Darker(Color color) => new(0.78f * color.R, 0.74f * color.G, 0.78f * color.B, color.A);

    public static void SetColor(Button? button, Color color)
    {
        if (!button.Alive) return;
        if (button.Node.Get<Image>() is { } lip) lip.Color = UIKit.IsKit(lip) ? UIKit.Lip(color) : UIKit.DeepShade(color);
        if (!button.Target.Alive) return;
        button.Target.Color = color;
        Letter(button.Target.Node.Child("Label")?.Get<Label>(), color);
    }

    /// <summary>Makes a button quiet, with dark letters on grey: it works, it only isn't the one that most people look for.</summary>
    public static Button Quiet(Button button)
    {
        if (button.Node.Find<Label>() is not { } label) return button;
        UIKit.Plain(label);
        (label.Bold, label.Color) = (true, Palette.Ink);
        return button;
    }

    public static void SetLabel(Button? button, string text)
    {
        if (button.Alive && button.Node.Find<Label>() is { } label) label.Text = text;
    }

    /// <summary>Shows a number; when it changes it bounces and flashes green or red.</summary>
    public static void SetCount(Label? label, int value, Color color)
    {
        if (!label.Alive) return;
        var text = value.ToString();
        var old = label.Text;
        if (text == old)
        {
            if (!label.Tweening()) label.Color = color;                   // a flash in progress ends in this colour by itself
            return;
        }
        label.Text = text;
        label.Color = color;
        if (string.IsNullOrEmpty(old)) return;

        _ = int.TryParse(old, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int before);
        label.Node.StopTweens(finish: true);
        label.StopTweens();
        label.Node.PunchScale(new(0.28f), 0.28f, 6, 0.6f).Real().With(label);
        label.Color = value > before ? Rise : Palette.Coral;
        label.ColorTo(color, 0.5f).Real().With(label);
    }

    public static RectNode Span(RectNode rect, Vector2 min, Vector2 max, Vector2 low, Vector2 high)
    {
        (rect.AnchorMin, rect.AnchorMax) = (min, max);
        (rect.OffsetMin, rect.OffsetMax) = (low, high);
        return rect;
    }
}
