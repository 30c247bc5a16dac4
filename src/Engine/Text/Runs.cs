using System.Globalization;

namespace Engine;

/// <summary>A text whose tags are read: its letters one after another, each with all that tells it from its neighbour.
/// The last text stays read, so that fitting, which asks for many sizes of one text, reads it once.</summary>
static class Runs
{
    public static Run[] All = new Run[256];
    public static int Count;

    /// <summary>Whether its lines end with phrases where they can, and within one where they must.</summary>
    public static bool Phrased;

    static string? text;
    static Font? font;
    static (bool Bold, bool Rich, float Spacing) manner;

    static readonly List<Frame> open = [];
    static Run now;

    public static void Read(string source, Font letters, bool bold, bool rich, float spacing)
    {
        if (ReferenceEquals(source, text) && ReferenceEquals(letters, font) && manner == (bold, rich, spacing)) return;

        (text, font, manner) = (source, letters, (bold, rich, spacing));
        Count = 0;
        Phrased = false;
        open.Clear();
        now = new() { Scale = 1, LineHeight = float.NaN, Marks = bold ? Marks.Bold : 0 };
        if (All.Length <= source.Length) All = new Run[source.Length * 2];

        for (var i = 0; i < source.Length; i++)
        {
            if (rich && source[i] == '<' && Tag(source, i) is var end and > 0)
            {
                i = end;
                continue;
            }

            int code = source[i];
            if (code == '\r') continue;
            if (char.IsSurrogatePair(source, i)) code = char.ConvertToUtf32(source[i], source[++i]);
            Add(code, letters, spacing);
        }
        if (Font.Global is [{ Words: { } words }, ..]) Join(words);
    }

    // Marks the letters that go on with a word or phrase.
    static void Join(WordList words)
    {
        Phrased = words.Phrases;
        Span<char> ahead = stackalloc char[WordList.Longest];
        for (var i = 0; i < Count;)
        {
            var length = 0;
            for (; length < ahead.Length && i + length < Count && Lines.Cjk(All[i + length].Code); length++)
                ahead[length] = (char)All[i + length].Code;
            length = length < 2 ? 1 : words.Begins(ahead[..length]);
            var leans = length == 1 && i > 0 && Lines.Leans(All[i].Code, All[i - 1].Code);
            for (var j = leans ? 0 : 1; j < length; j++) All[i + j].Marks |= Marks.Inside;
            i += length;
        }
    }

    const float SevenOverhang = 0.08f;                                    // ems that a 7 reaches over the comma or point after it

    static void Add(int code, Font letters, float spacing)
    {
        var bold = (now.Marks & Marks.Bold) != 0;
        var cut = code < ' ' ? Cut.Nothing : letters.Letter(code);
        var apart = spacing + (bold ? letters.BoldSpacing : 0);
        now.Code = code;
        now.Advance = code is < ' ' or '\u00AD' or '\u200B' ? 0 : (cut.Advance + apart / 100) * now.Scale;
        now.Cut = bold && cut != Cut.Missing && code >= ' ' ? letters.Bold(code) : cut;
        // A heavier shape is wider by a hair: it stands in the middle of the room that the measures give it.
        now.Shift = bold ? (cut.Advance + letters.BoldSpacing / 100 - now.Cut.Advance) / 2 * now.Scale : 0;
        if (code is ',' or '.' && Count > 0 && All[Count - 1].Code == '7') All[Count - 1].Advance -= SevenOverhang * All[Count - 1].Scale;
        All[Count++] = now;
    }

    // The place of the tag's ">", or 0 when the text only looks like a tag.
    static int Tag(string source, int at)
    {
        var end = source.AsSpan(at, Math.Min(80, source.Length - at)).IndexOf('>');
        if (end < 2) return 0;

        var body = source.AsSpan(at + 1, end - 1);
        var known = body[0] == '/' ? Close(body[1..]) : Open(body);
        return known ? at + end : 0;
    }

    static bool Open(ReadOnlySpan<char> tag)
    {
        var equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim('"');
        var before = now;
        switch (name)
        {
            case "b": now.Marks |= Marks.Bold; break;
            case "i": now.Marks |= Marks.Slanted; break;
            case "u": now.Marks |= Marks.Under; break;
            case "s": now.Marks |= Marks.Struck; break;
            case "nobr": now.Marks |= Marks.Whole; break;
            case "size" when value.EndsWith("%") && Number(value[..^1], out var percent): now.Scale = percent / 100; break;
            case "color" when Tint(value, out var tint): (now.Tint, now.Marks) = (tint, now.Marks | Marks.Tinted); break;
            case "align" when Side(value) is var side and >= 0: now.Side = (sbyte)(side + 1); break;
            case "line-height" when Height(value, out var height): now.LineHeight = height; break;
            default: return false;
        }
        open.Add(new(Key(name), before));
        return true;
    }

    // Takes back what the newest tag of this name changed, and nothing else.
    static bool Close(ReadOnlySpan<char> name)
    {
        var key = Key(name);
        if (key == 0) return false;

        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (open[i].Key != key) continue;

            var before = open[i].Before;
            open.RemoveAt(i);
            switch (key)
            {
                case 'b': Restore(Marks.Bold, before); break;
                case 'i': Restore(Marks.Slanted, before); break;
                case 'u': Restore(Marks.Under, before); break;
                case 's': Restore(Marks.Struck, before); break;
                case 'n': Restore(Marks.Whole, before); break;
                case 'z': now.Scale = before.Scale; break;
                case 'c': Restore(Marks.Tinted, before); now.Tint = before.Tint; break;
                case 'a': now.Side = before.Side; break;
                case 'l': now.LineHeight = before.LineHeight; break;
            }
            return true;
        }
        return true;
    }

    static void Restore(Marks mark, in Run before) => now.Marks = now.Marks & ~mark | before.Marks & mark;

    static char Key(ReadOnlySpan<char> name) => name switch
    {
        "b" => 'b', "i" => 'i', "u" => 'u', "s" => 's', "nobr" => 'n', "size" => 'z', "color" => 'c', "align" => 'a', "line-height" => 'l', _ => '\0',
    };

    static int Side(ReadOnlySpan<char> value) => value switch { "left" => 0, "center" => 1, "right" => 2, _ => -1 };

    static bool Height(ReadOnlySpan<char> value, out float height)
    {
        if (value.EndsWith("em")) return Number(value[..^2], out height);
        if (!value.EndsWith("%")) return Number(value, out height);

        var known = Number(value[..^1], out height);
        height *= Lines.NaturalHeight / 100;
        return known;
    }

    static bool Number(ReadOnlySpan<char> value, out float number) =>
        float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    static bool Tint(ReadOnlySpan<char> value, out Color32 tint)
    {
        tint = default;
        if (value.Length is not (7 or 9) || value[0] != '#') return false;
        if (!uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)) return false;

        if (value.Length == 7) bits = bits << 8 | 255;
        tint = new((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    readonly record struct Frame(char Key, Run Before);
}

/// <summary>How a letter is set: bold, slanted, underlined …</summary>
[Flags]
enum Marks : byte { Bold = 1, Slanted = 2, Under = 4, Struck = 8, Whole = 16, Tinted = 32, Inside = 64 }

/// <summary>One letter of a text; lengths in ems of the text's size.</summary>
struct Run
{
    public Cut Cut;
    public int Code;
    public float Advance, Shift, Scale, LineHeight;
    public Color32 Tint;
    public Marks Marks;
    /// <summary>How the line is aligned: 1 left, 2 centre, 3 right, 0 as the whole text.</summary>
    public sbyte Side;
}
