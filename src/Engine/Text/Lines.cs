using System.Buffers;

namespace Engine;

/// <summary>Breaks the text that `Runs` holds into lines. Lengths are in ems, so one reading serves all sizes.</summary>
static class Lines
{
    /// <summary>An em's line height when a tag speaks of percent.</summary>
    public const float NaturalHeight = 1.21f;

    const float Slack = 0.002f;             // rounding of sizes that went through a layout
    const float WordOverhang = 0.05f;       // a single word may be this much wider than the room before it is torn

    const float LeastFilled = 0.25f;        // of the room; a phrase that would leave less is torn
    const float WellFilled = 0.75f;         // of the room; where a sentence ends then, the next has a line of its own
    const int FewLetters = 4;               // square letters on a last line that don't look forgotten
    const float LeastAbove = 0.8f;          // of the last line's width

    public static Line[] All = new Line[32];
    public static int Count;
    public static float Width, Height;
    /// <summary>Whether a word is a little wider than the room.</summary>
    public static bool TooWide;
    /// <summary>Whether a word was so much wider than the room that it had to be torn.</summary>
    public static bool Torn;

    public static void Break(Font font, float room, bool wraps, bool keepSpaces, float spacing)
    {
        Count = 0;
        Width = Height = 0;
        Torn = TooWide = false;
        if (Runs.Count == 0) return;

        var start = 0;
        while (start <= Runs.Count)
        {
            var end = wraps ? End(start, room) : Hard(start);
            var soft = end < Runs.Count && Runs.All[end].Code != '\n';
            if (soft && !keepSpaces) end = Parted(start, end, room) ?? Shared(start, end, room);
            Close(start, end, soft && !keepSpaces);
            if (end >= Runs.Count) break;

            start = soft ? end : end + 1;
            if (soft && !keepSpaces) start = Skip(start);
            if (soft && start >= Runs.Count) break;
        }
        Stack(font, spacing / 100);
    }

    // What stands behind a "·" has the last line to itself where it fits.
    static int? Parted(int start, int end, float room)
    {
        var below = 0f;
        for (var i = end; i < Runs.Count && Runs.All[i].Code != '\n' && below <= room; i++) below += Runs.All[i].Advance;
        for (var i = end - 1; i > start + 1 && below <= room; i--)
        {
            if (Runs.All[i].Code == '·' && Space(Runs.All[i - 1].Code) && Space(Runs.All[i + 1].Code)) return i + 2;
            below += Runs.All[i].Advance;
        }
        return null;
    }

    // A word alone on the last line looks forgotten: it gets company from the line above, unless that has too little itself.
    // A single letter always does.
    static int Shared(int start, int end, float room)
    {
        if (Torn || !char.IsLetter((char)Runs.All[end].Code) || closersAndSmall.Contains((char)Before(end))) return end;

        float above = 0, below = 0, letters = 0;
        for (var i = end; i < Runs.Count && Runs.All[i].Code != '\n'; i++)
        {
            below += Runs.All[i].Advance;
            if ((letters += Weight(Runs.All[i].Code)) >= FewLetters) return end;
        }
        for (var i = start; i < end; i++) above += Runs.All[i].Advance;
        var (at, weight, whole) = (end, letters, Runs.Phrased && (Runs.All[end].Marks & Marks.Inside) == 0);
        for (var i = end - 1; i > start && letters < FewLetters; i--)
        {
            above -= Runs.All[i].Advance;
            below += Runs.All[i].Advance;
            weight += Weight(Runs.All[i].Code);
            if (below > room || letters > 1 && above < below * LeastAbove) break;
            if (whole && (Runs.All[i].Marks & Marks.Inside) != 0) continue;
            if (Breaks(i) && !Digit(Before(i))) (at, letters) = (i, weight);
        }
        return at;
    }

    static int Before(int at) => at > 1 && Space(Runs.All[at - 1].Code) ? Runs.All[at - 2].Code : Runs.All[at - 1].Code;

    static float Weight(int code)
    {
        if (Space(code) || closersAndSmall.Contains((char)code)) return 0;
        return Cjk(code) || code is >= 0xAC00 and <= 0xD7A3 ? 1 : 0.75f;
    }

    static int Hard(int from)
    {
        while (from < Runs.Count && Runs.All[from].Code != '\n') from++;
        return from;
    }

    // Where the line that starts here ends: at the last chance before the room is used up.
    static int End(int start, float room)
    {
        float x = 0, filled = 0;
        int chance = start, phrase = start;
        for (var i = start; i < Runs.Count; i++)
        {
            ref var run = ref Runs.All[i];
            if (run.Code == '\n') return i;
            if (i > start && Breaks(i))
            {
                chance = i;
                var over = filled > room * WellFilled && stops.Contains((char)Runs.All[phrase - 1].Code);
                if (Runs.Phrased && !over && (run.Marks & Marks.Inside) == 0) (phrase, filled) = (i, x);
            }

            x += run.Advance;
            if (Space(run.Code) || x <= room + Slack * (1 + room) || i == start) continue;
            if (filled > room * LeastFilled) return phrase;
            if (chance > start) return chance;
            TooWide = true;
            if (x <= room * (1 + WordOverhang)) continue;

            Torn = true;
            return i;
        }
        return Runs.Count;
    }

    // Whether a line may end right before this letter.
    static bool Breaks(int at)
    {
        ref var run = ref Runs.All[at];
        ref var last = ref Runs.All[at - 1];
        if (Space(run.Code) || (run.Marks & last.Marks & Marks.Whole) != 0) return false;
        if ((run.Marks & Marks.Inside) != 0 && !Runs.Phrased) return false;
        if (Numbered(at)) return false;
        if (Space(last.Code) || last.Code is '\u200B' or '\u00AD') return true;
        if (Katakana(last.Code) && Katakana(run.Code)) return false;      // a foreign word stays whole
        if (Cjk(last.Code) || Cjk(run.Code))
            return !closersAndSmall.Contains((char)run.Code) && !openers.Contains((char)last.Code) && !Digit(last.Code);

        return last.Code == '-' && at > 1 && char.IsLetterOrDigit((char)Runs.All[at - 2].Code);       // else it is a minus
    }

    // "1. katta" stays together.
    static bool Numbered(int at) =>
        at > 2 && char.IsLower((char)Runs.All[at].Code) && Runs.All[at - 1].Code == ' '
        && Runs.All[at - 2].Code == '.' && Digit(Runs.All[at - 3].Code);

    static bool Digit(int code) => char.IsAsciiDigit((char)code);

    // In Chinese and Japanese a line may end anywhere, but not before what belongs to the letter in front of it,
    // nor after what opens or counts.
    static readonly SearchValues<char> closersAndSmall = SearchValues.Create("、。，．・：；！？）」』】〕》〉ー～…‥々％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;!?)]}%”’»°");
    static readonly SearchValues<char> stops = SearchValues.Create("。！？：");
    static readonly SearchValues<char> openers = SearchValues.Create("（「『【〔《〈([{“‘«$€₺¥￥+#×");

    /// <summary>Whether a letter that begins no known word belongs to what stands before it: small words do,
    /// and in Japanese all but the first letter of a name.</summary>
    public static bool Leans(int code, int last)
    {
        if (!Runs.Phrased) return particles.Contains((char)code);
        return Hiragana(code) || !Hiragana(last) && (char.IsLetterOrDigit((char)last) || last == '%');
    }

    static readonly SearchValues<char> particles = SearchValues.Create("的了着吗呢吧们");

    static bool Katakana(int code) => code is >= 0x30A1 and <= 0x30FC and not '・';
    static bool Hiragana(int code) => code is >= 0x3041 and <= 0x309F;

    // Ends a line. At a soft break, spaces and a "·" that would hang there vanish.
    static void Close(int start, int end, bool trims)
    {
        var last = end;
        while (trims && last > start && Hangs(last - 1, last - 2, start, end)) last--;

        float width = 0, scale = 0;
        for (var i = start; i < last; i++)
        {
            width += Runs.All[i].Advance;
            scale = MathF.Max(scale, Runs.All[i].Scale);
        }
        if (scale == 0) scale = Runs.All[Math.Min(end, Runs.Count - 1)].Scale;

        if (Count == All.Length) Array.Resize(ref All, Count * 2);
        All[Count++] = new() { First = start, End = last, Next = end, Width = width, Scale = scale };
        Width = MathF.Max(Width, width);
    }

    static int Skip(int from)
    {
        while (from < Runs.Count && Hangs(from, from + 1, from, Runs.Count)) from++;
        return from;
    }

    // A space, or a "·" with a space beyond it that belongs to the same stretch.
    static bool Hangs(int at, int beyond, int first, int end)
    {
        int code = Runs.All[at].Code;
        return Space(code) || code == '·' && beyond >= first && beyond < end && Space(Runs.All[beyond].Code);
    }

    // Gives every line its baseline below the text's top.
    static void Stack(Font font, float spacing)
    {
        float ascent = font.Ascent / font.PointSize, descent = -font.Descent / font.PointSize, y = 0;
        for (var i = 0; i < Count; i++)
        {
            ref var line = ref All[i];
            if (i == 0) y = ascent * line.Scale;
            else
            {
                ref var above = ref All[i - 1];
                var set = above.Next < Runs.Count ? Runs.All[above.Next].LineHeight : float.NaN;
                y += float.IsNaN(set) ? descent * above.Scale + ascent * line.Scale + spacing : set * line.Scale;
            }
            (line.Baseline, line.Foot) = (y, y + descent * line.Scale);
            Height = MathF.Max(Height, line.Foot);
        }
    }

    public static bool Space(int code) => code is ' ' or '\t' or '\u3000' or >= '\u2000' and <= '\u200A';
    public static bool Cjk(int code) => code is >= 0x2E80 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFF00 and <= 0xFFEF;
}

/// <summary>One line: its letters, its width in ems, and how far its baseline and foot lie below the text's top.</summary>
struct Line
{
    public int First, End, Next;
    public float Width, Scale, Baseline, Foot;
}
