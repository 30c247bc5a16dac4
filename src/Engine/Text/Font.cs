using SkiaSharp;

namespace Engine;

public readonly record struct Glyph(float Width, float Height, float Advance, float Scale);

/// <summary>A typeface. Measures come from the file itself, unhinted, so text is as wide on every machine.</summary>
public class Font : Thing
{
    const int Em = GlyphAtlas.Em;

    SKFont? ruler;
    Func<byte[]>? unread;
    readonly int first;
    readonly Func<int, (SKPath Outline, float Advance)?>? hand;
    readonly List<SKPath> drawn = [];
    readonly Cut?[]?[] pages = new Cut?[0x110000 >> 8][];

    public Font(string name, byte[] file)
    {
        Name = name;
        Open(file);
    }

    /// <summary>A face for letters from a code on; the file is read when one of them is asked for.</summary>
    public Font(string name, int first, Func<byte[]> file) => (Name, this.first, unread) = (name, first, file);

    /// <summary>Letters drawn by hand: for each code the outline around the pen's place on the baseline,
    /// y down, and the way to the next letter, all in ems; null for a letter the hand lacks.</summary>
    public Font(string name, Func<int, (SKPath Outline, float Advance)?> hand)
    {
        Name = name;
        this.hand = hand;
    }

    internal Font(SKTypeface face)
    {
        Name = face.FamilyName;
        Open(face);
    }

    /// <summary>The face that texts take when none is given.</summary>
    public static Font? Default { get; set; }

    public float PointSize => Em;
    public float Scale => 1;
    public float Ascent { get; private set; } = 0.97f * Em;
    public float Descent { get; private set; } = -0.24f * Em;

    /// <summary>What bold letters are set wider apart, in hundredths of an em.</summary>
    public float BoldSpacing { get; set; } = 2.5f;

    /// <summary>Where bold letters take their shapes from; without one the face's own are drawn stronger.</summary>
    public Font? Heavy { get; set { field = value; if (value != null) value.IsHeavy = true; } }

    /// <summary>Whether no strokes of a letter overlap, which saves half the work of drawing it.</summary>
    public bool Seamless { get; init; }

    /// <summary>Words of the language that the face is for, when it is written without blanks.</summary>
    public WordList? Words { get; init; }

    /// <summary>Letters that the face draws more clearly under another code.</summary>
    public Dictionary<int, int> Clearer { get; init; } = [];

    internal bool IsHeavy { get; private set; }

    /// <summary>Height of a capital letter, in ems.</summary>
    internal float CapHeight { get; private set; } = 0.7f;

    public List<Font> Fallbacks { get; set; } = [];
    public static List<Font> Global { get; set; } = [];

    /// <summary>The glyph of this font alone, in its point size.</summary>
    public bool Find(int code, out Glyph glyph)
    {
        var cut = Own(code);
        glyph = cut == null ? default : cut.Glyph;
        return cut != null;
    }

    /// <summary>Whether the game's own fonts have a letter, so that it will be seen on every machine.</summary>
    public bool Draws(int code) => Shipped(code) != null;

    /// <summary>The letter from this font, else from its fallbacks, the global ones and the machine's.</summary>
    internal Cut Letter(int code) => Shipped(code) ?? SystemFonts.Find(code)?.Own(code) ?? Cut.Missing;

    Cut? Shipped(int code) => Own(code) ?? Below(code, 0) ?? Any(Global, code, 1);

    /// <summary>The bold twin of a letter.</summary>
    internal Cut Bold(int code) => Heavy?.Own(code) ?? Letter(code);

    /// <summary>A path of its own each time, for whoever draws it.</summary>
    internal SKPath? Outline(ushort glyph) => hand != null ? new(drawn[glyph]) : ruler?.GetGlyphPath(glyph);

    void Open(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        Open(SKTypeface.FromData(data) ?? throw new ArgumentException($"{Name} is no font file", nameof(file)));
    }

    void Open(SKTypeface from)
    {
        ruler = new SKFont(from, Em) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        Ascent = -ruler.Metrics.Ascent;
        Descent = -ruler.Metrics.Descent;
        if (ruler.Metrics.CapHeight > 0) CapHeight = ruler.Metrics.CapHeight / Em;
    }

    Cut? Own(int code)
    {
        if ((uint)code >= 0x110000) return null;

        var cut = (pages[code >> 8] ??= new Cut?[256])[code & 255] ??= Measure(code);
        return cut == Cut.Missing ? null : cut;
    }

    Cut Measure(int code)
    {
        if (hand != null) return Draw(hand(code));
        if (code < first) return Cut.Missing;
        if (unread != null)
        {
            Open(unread());
            unread = null;
        }
        if (ruler == null) return Cut.Missing;

        ReadOnlySpan<ushort> glyph = [ruler.GetGlyph(Clearer.GetValueOrDefault(code, code))];
        if (glyph[0] == 0) return Cut.Missing;

        Span<float> width = stackalloc float[1];
        Span<SKRect> ink = stackalloc SKRect[1];
        ruler.GetGlyphWidths(glyph, width, ink);
        return new(this, glyph[0], width[0] / Em, ink[0]);
    }

    Cut Draw((SKPath Outline, float Advance)? letter)
    {
        if (letter is not var (outline, advance)) return Cut.Missing;

        outline.Transform(SKMatrix.CreateScale(Em, Em));
        drawn.Add(outline);
        return new(this, (ushort)(drawn.Count - 1), advance, outline.TightBounds);
    }

    Cut? Below(int code, int level) => level >= 3 ? null : Any(Fallbacks, code, level + 1);

    static Cut? Any(List<Font> fonts, int code, int level)
    {
        for (var i = 0; i < fonts.Count; i++)
            if ((fonts[i].Own(code) ?? fonts[i].Below(code, level)) is { } letter) return letter;
        return null;
    }
}
