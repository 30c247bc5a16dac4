/*
 * Estimates text sizes from font metrics, without laying the text out, and holds the reversible
 * ellipsis cut that the fitting code puts on labels. LongestWord walks the text once and adds up
 * letter widths, which Advance looks up through the fonts. State remembers what a cut changed on
 * one label, so Put and Off have to be called on the same stored struct and with the same label.
 */
namespace Pennyway;

/// <summary>Measures pieces of a text, and cuts texts that fit nowhere.</summary>
public static class TextCut
{
    const int LongestTag = 80;                                            // letters
    const int FallbackDepth = 3;                                          // fonts that are asked in turn for a letter

    /// <summary>The height of one line of a label's text at this size.</summary>
    public static float OneLine(Label label, float size)
    {
        if (!label.Font.Alive || label.Font.PointSize <= 0) return size * 1.7f;
        // At size 45, a font of point size 90, scale 1, ascent 80 and descent -20 gives 0.5 * 100
        // * 1.08 + 1 = 55.
        return size / label.Font.PointSize * Positive(label.Font.Scale) * (label.Font.Ascent - label.Font.Descent) * 1.08f + 1;
    }

    /// <summary>The width of the widest run that cannot be broken, at the label's size.</summary>
    public static float LongestWord(Label label, string text)
    {
        if (!label.Font.Alive || text.Length == 0) return 0;

        var spacing = label.Size * (label.CharSpacing + (label.Bold ? label.Font.BoldSpacing : 0)) / 100;
        float run = 0, widest = 0;
        // Runs one step past the end, where a made-up space closes the last run.
        for (int i = 0; i <= text.Length; i++)
        {
            char c = i < text.Length ? text[i] : ' ';
            if (c == '<' && TagEnd(text, i) is var end and >= 0)
            {
                i = end;
                continue;
            }
            // A character in these ranges may break on both sides, so it ends the run before it
            // and counts as a run of its own. The two no-break spaces don't end a run; their width
            // is added to it.
            bool wide = Cjk(c);
            if (wide || c == '\u200B' || char.IsWhiteSpace(c) && c is not ('\u00A0' or '\u202F'))
            {
                widest = MathF.Max(widest, wide ? MathF.Max(run, Advance(label.Font, c, label.Size) + spacing) : run);
                run = 0;
                continue;
            }
            run += Advance(label.Font, c, label.Size) + spacing;
            // A hyphen stays on the line it ends, so its width is added before the run is closed.
            if (c is not ('-' or '\u00AD')) continue;
            widest = MathF.Max(widest, run);
            run = 0;
        }
        return widest;
    }

    /// <summary>
    /// Asks the label's font and its fallbacks first, then the global list, and guesses 0.55 of the
    /// size when no font has the letter.
    /// </summary>
    static float Advance(Font font, char c, float size) =>
        OwnWidth(font, c, size, FallbackDepth) ?? Others(Font.Global, c, size, FallbackDepth - 1) ?? size * 0.55f;

    /// <summary>
    /// The depth falls by one with each list of fallbacks, which also ends the search when fonts
    /// name each other.
    /// </summary>
    static float? OwnWidth(Font font, char c, float size, int deeper)
    {
        if (font.Find(c, out var glyph))
            return size / MathF.Max(font.PointSize, 1) * Positive(font.Scale) * glyph.Advance * Positive(glyph.Scale);
        return deeper > 0 ? Others(font.Fallbacks, c, size, deeper - 1) : null;
    }

    static float? Others(List<Font>? fonts, char c, float size, int deeper)
    {
        if (fonts == null) return null;
        foreach (var font in fonts)
            if (font.Alive && OwnWidth(font, c, size, deeper) is { } found) return found;
        return null;
    }

    // Where the tag that opens at `at` closes, or -1.
    static int TagEnd(string text, int at)
    {
        // Only a letter, '/' or '#' can open a tag, so the '<' in "a < b" is measured like other
        // letters.
        if (at + 1 >= text.Length || !char.IsLetter(text[at + 1]) && text[at + 1] is not ('/' or '#')) return -1;
        for (int i = at + 1; i < text.Length && i < at + LongestTag; i++)
        {
            if (text[i] == '>') return i;
            if (text[i] == '<') return -1;
        }
        return -1;
    }

    static bool Cjk(char c) => c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    static float Positive(float scale) => scale > 0 ? scale : 1;

    /// <summary>A cut on a label, so that it can be taken off exactly.</summary>
    public struct State
    {
        public bool On;
        /// <summary>
        /// The label's own values from before the cut, and the margin the cut asked for; they count
        /// only while On is true.
        /// </summary>
        Overflow ownMode;
        Vector4 ownMargin, putMargin;

        /// <summary>Ends the text in an ellipsis, in a text area opened by `extra` beyond the label's box.</summary>
        public bool Put(Label? label, float extra)
        {
            if (!label.Alive) return false;
            // An older cut comes off first, or its margin and ellipsis would be remembered as the
            // label's own.
            if (On) Off(label);
            if (label.Overflow is not (Overflow.Overflow or Overflow.Ellipsis or Overflow.Truncate)) return false;

            var change = Vector4.Zero;                                    // left, top, right, bottom
            if (extra > 0.5f)
            {
                switch (label.Align)
                {
                    // The area grows away from the edge the text is aligned to, so the first line
                    // stays in place: a bottom margin of 4 and an extra of 10 give -6. Centred
                    // text gets half on each side.
                    case Align.TopLeft or Align.Top or Align.TopRight: change.W = extra; break;
                    case Align.BottomLeft or Align.Bottom or Align.BottomRight: change.Y = extra; break;
                    case Align.Capline: return false;
                    default: change.Y = change.W = extra / 2; break;
                }
            }
            (ownMode, ownMargin, putMargin, On) = (label.Overflow, label.Margin, label.Margin - change, true);
            if (ownMode == Overflow.Overflow) label.Overflow = Overflow.Ellipsis;
            if (Differ(putMargin, ownMargin)) label.Margin = putMargin;
            return true;
        }

        public void Off(Label? label)
        {
            if (!On) return;
            On = false;
            if (!label.Alive) return;
            // Only values that are still as the cut left them are put back; a mode or margin set
            // by somebody else since then stays.
            if (ownMode == Overflow.Overflow && label.Overflow == Overflow.Ellipsis) label.Overflow = Overflow.Overflow;
            if (Differ(putMargin, ownMargin) && !Differ(label.Margin, putMargin)) label.Margin = ownMargin;
        }

        static bool Differ(Vector4 a, Vector4 b) => Vector4.DistanceSquared(a, b) >= 1e-10f;
    }
}
