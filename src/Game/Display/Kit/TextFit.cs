/*
 * Finds the largest size at which a text fits its label and remembers it by text, box and size
 * limits, so a repeated text skips the layout. Set switches off the label's LineFit, which would
 * otherwise fit it again each frame, and uses it only to hold the cut. On a miss the label's own
 * auto-sizing is run once and Overflow tries whether a cut helps; both paths then end by applying
 * the stored result.
 */
namespace Pennyway;

/// <summary>Fits a label that is filled again and again with the same texts; each text is measured once.</summary>
public static class TextFit
{
    const int MostKept = 4096;

    readonly record struct Key(string Text, int Width, int Height, int Sizes);
    record struct Fitted(float Size, float Extra, bool Cut);

    static readonly Dictionary<Key, Fitted> sizes = [];

    public static void Set(Label? label, string? text, float start, float min, float max)
    {
        if (!label.Alive) return;
        text ??= "";
        var fit = label.Node.Get<LineFit>() ?? label.Node.Add(new LineFit());
        fit.Enabled = false;
        fit.TakeCut();

        bool wraps = LineFit.Wraps(label);
        // A wrapping text with start 40 and min 20 gets a floor of 28, or of 24 if max is 24.
        float floor = MathF.Min(MathF.Max((wraps ? 0.7f : 0.6f) * start, min), max);
        var box = label.Rect.Area;
        // Sizes are packed in quarter units, ten bits each, with wrapping in bit 30; 36 becomes
        // 144. They stay apart for sizes up to 255.
        var key = new Key(text, Maths.Round(box.Width), Maths.Round(box.Height),
            Maths.Round(floor * 4) | Maths.Round(max * 4) << 10 | Maths.Round(start * 4) << 20 | (wraps ? 1 << 30 : 0));
        if (!sizes.TryGetValue(key, out var fitted))
        {
            label.AutoSize = false;
            (label.Size, label.MinSize, label.MaxSize) = (start, floor, max);
            label.AutoSize = true;
            label.Text = text;
            // Auto-sizing has to run now, because the size it finds is read on the next line.
            label.Rebuild();
            fitted.Size = label.Size;
            label.AutoSize = false;
            label.Size = fitted.Size;
            Overflow(label, fit, text, wraps, box, ref fitted);
            if (sizes.Count > MostKept) sizes.Clear();
            sizes[key] = fitted;
        }
        label.AutoSize = false;
        label.Size = fitted.Size;
        label.Text = text;
        if (fitted.Cut) fit.PutCut(fitted.Extra);
    }

    static void Overflow(Label label, LineFit fit, string text, bool wraps, Area box, ref Fitted fitted)
    {
        var inner = LineFit.Inner(label, box);
        if (fitted.Size <= 0.01f || text.Length == 0 || inner.X <= 1 || inner.Y <= 1) return;

        float show;
        if (wraps)
        {
            // An inner height of 60 allows 76: a text 70 high stays uncut, a higher one is cut
            // with at least 75 to show, so Extra is 16 or more.
            float allowed = 1.25f * inner.Y + 1;
            if (label.Preferred(text, inner.X).Y <= allowed) return;
            show = MathF.Max(TextCut.OneLine(label, fitted.Size), allowed - 1);
        }
        else
        {
            var preferred = label.Preferred(text);
            if (preferred.X <= inner.X + 0.5f || text.Contains('\n', StringComparison.Ordinal)) return;
            show = preferred.Y;
        }
        fitted.Extra = show + 1 - inner.Y;
        fit.PutCut(fitted.Extra);
        if (!fit.CutOn) return;
        label.Rebuild();
        // The cut is tried out and kept only if letters remain. It comes off again because Set
        // puts it on for new and remembered texts alike.
        fitted.Cut = label.Letters.Count > 0;
        fit.TakeCut();
    }
}
