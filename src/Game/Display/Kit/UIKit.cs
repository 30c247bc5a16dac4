namespace Pennyway;

/// <summary>Dresses widgets in the kit's pieces, and holds the colour rules for lips, rims and outlined texts.</summary>
public static partial class UIKit
{
    public static readonly Color CreamRim = Color.Hex("D9BEA4");
    public static readonly Color WellTint = Color.Hex("F6E4CB");
    public static readonly Color SlotTint = Color.Hex("F1DFC6");
    static readonly Color tabInk = Color.Hex("8A5E3E");

    /// <summary>The share of a ribbon's height that its band takes.</summary>
    public const float RibbonBand = 0.775f;
    /// <summary>The share of a ribbon's height by which each of its tails sticks out.</summary>
    public const float RibbonTail = 0.475f;
    const float PillWidth = 1100;                                         // canvas units, at most, of a pill with one line

    static readonly Color dropShade = new(0.22f, 0.12f, 0.16f);
    static readonly Dictionary<(Color32 Outline, int Width, bool Shadow), TextStyle> outlined = [];

    public static KitSprites? Kit => KitSprites.Shared;

    public static float Luminance(Color color) => 0.3f * color.R + 0.59f * color.G + 0.11f * color.B;

    public static bool Light(Color color) => Luminance(color) > 0.9f;

    /// <summary>The shade for flat lips, outlines and ribbon rims.</summary>
    public static Color DeepShade(Color color) => new(0.58f * color.R, 0.5f * color.G, 0.58f * color.B);

    public static Color Lighter(Color color, float amount = 0.18f)
    {
        amount = Math.Clamp(amount, 0, 1);
        return new(To1(color.R), To1(color.G), To1(color.B), To1(color.A));

        float To1(float value) => value + (1 - value) * amount;
    }

    /// <summary>The lip's colour for a kit button: deeper and richer than its face; greys and creams turn to warm wood.</summary>
    public static Color Lip(Color color)
    {
        var (hue, saturation, value) = ToHsv(color);
        return saturation < 0.2f
            ? FromHsv(1 / 12f, MathF.Max(saturation, 0.34f), 0.8f * value)
            : FromHsv(hue, MathF.Min(1, 1.12f * saturation + 0.06f), 0.7f * value);
    }

    /// <summary>Outlines a label; all labels with the same look share one style and so one draw.</summary>
    public static void Outline(Label? label, Color outline, float width = 0.22f, bool shadow = true)
    {
        if (!label.Alive) return;
        var key = ((Color32)outline, (int)MathF.Round(width * 100), shadow);
        if (!outlined.TryGetValue(key, out var style)) outlined[key] = style = new(outline, width, shadow);
        label.Style = style;
    }

    /// <summary>Writes a label in white for a coloured band.</summary>
    public static void OnColor(Label? label, Color band, float width = 0.24f)
    {
        if (!label.Alive) return;
        label.Color = Color.White;
        Outline(label, DeepShade(band), width);
    }

    public static void Plain(Label? label)
    {
        if (label.Alive) label.Style = null;
    }

    public static void Heading(Label? label, Color band) => OnColor(label, band, 0.3f);

    public static UIGradient? Gradient(Graphic? graphic, float top = 1.14f, float bottom = 0.9f)
    {
        if (!graphic.Alive) return null;
        var gradient = graphic.Node.Get<UIGradient>() ?? graphic.Node.Add(new UIGradient());
        gradient.Top = new(top, top, top);
        gradient.Bottom = new(bottom, bottom, bottom);
        graphic.Redraw();
        return gradient;
    }

    /// <summary>Gives a graphic the flat look's relief: a rim and a drop shadow, each at most once.</summary>
    public static void Lift(Graphic? graphic, Color rim, float rimWidth = 3.5f, float drop = 7, float shadow = 0.22f)
    {
        if (!graphic.Alive) return;
        bool hasRim = false, hasShadow = false;
        foreach (var component in graphic.Node.Components)
        {
            if (component is Outline) hasRim = true;
            else if (component is Shadow) hasShadow = true;
        }
        if (rimWidth > 0 && !hasRim) graphic.Node.Add(new Outline { Color = rim, Distance = new(rimWidth, -rimWidth) });
        if (drop > 0 && shadow > 0 && !hasShadow)
            graphic.Node.Add(new Shadow { Color = dropShade.With(shadow), Distance = new(0, -drop) });
    }

    /// <summary>Puts a kit piece on an image; false leaves the image as it was.</summary>
    public static bool Skin(Image? image, string piece)
    {
        if (!image.Alive || Kit?.Get(piece) is not { } entry) return false;

        bool sliced = entry.Sprite!.Border != default;
        image.Sprite = entry.Sprite;
        image.Fill = sliced ? Fill.Sliced : Fill.Simple;
        image.KeepAspect = false;
        var node = image.Node;
        (node.Get<KitOutset>() ?? node.Add(new KitOutset())).Pad = entry.Pad;

        var fit = node.Get<RoundedFit>();
        if (sliced && entry.Corner > 0)
        {
            fit ??= node.Add(new RoundedFit());
            fit.Enabled = true;
            fit.MaxRadius = entry.Round ? RoundedFit.Full : entry.Corner / 2;
            fit.Fit();
        }
        else if (fit.Alive) fit.Enabled = false;

        image.Redraw();
        return true;
    }

    public static bool IsKit(Image? image) => image.Alive && Kit?.Of(image.Sprite) != null;

    /// <summary>Scales a piece's slices as if the whole piece, without its margins, were `height` tall.</summary>
    public static void FitHeight(Image? image, float height)
    {
        if (!image.Alive || !image.Sprite.Alive || height <= 0) return;
        var pad = image.Node.Get<KitOutset>()?.Pad ?? default;
        float pixels = image.Sprite.Pixels.Height - pad.Y - pad.W;
        image.PixelsPerUnit = MathF.Max(0.05f, pixels / (image.Sprite.PixelsPerUnit / 100 * height));
    }

    static (float Hue, float Saturation, float Value) ToHsv(Color color)
    {
        var high = MathF.Max(color.R, MathF.Max(color.G, color.B));
        var range = high - MathF.Min(color.R, MathF.Min(color.G, color.B));
        if (range <= 0) return (0, 0, high);

        return ((Sixths() / 6 + 1) % 1, range / high, high);

        float Sixths()
        {
            if (high == color.R) return (color.G - color.B) / range;
            return high == color.G ? 2 + (color.B - color.R) / range : 4 + (color.R - color.G) / range;
        }
    }

    static Color FromHsv(float hue, float saturation, float value)
    {
        return new(Channel(5), Channel(3), Channel(1));

        float Channel(float n)
        {
            float k = (n + hue * 6) % 6;
            return value * (1 - saturation * Math.Clamp(MathF.Min(k, 4 - k), 0, 1));
        }
    }
}
