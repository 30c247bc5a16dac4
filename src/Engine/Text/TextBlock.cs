/*
 * Turns a string and its settings into placed letters, for an owner that supplies the box and is
 * told of changes. A changed setting only marks the layout as pending; the owner calls Rebuild
 * when it needs the result, then reads Spots or Letters. In Rebuild, Runs reads the text into
 * letters, Lines breaks them into rows measured in ems, and Place scales the rows into the box.
 * Runs and Lines are static and shared by all blocks, so these steps must not be interleaved with
 * another text's.
 */
namespace Engine;

/// <summary>What a label and a text in the world share: the settings, the layout and the letters' places.
/// Lengths are the owner's; an em is `Size` × `Unit` of them.</summary>
sealed class TextBlock(TextBlock.IFrame frame, float unit)
{
    /// <summary>Who shows the text: its box, and what to do when the text needs drawing again.</summary>
    public interface IFrame
    {
        Area TextBox { get; }
        void OnTextChanged(bool size);
    }

    /// <summary>
    /// Each step halves the range: from 18 to 72, eight steps leave 54 / 256, about 0.2 of a size.
    /// </summary>
    const int SearchSteps = 8;
    const float Slack = 0.004f;     // in ems; boxes are often made to measure

    /// <summary>
    /// Only the first `count` are valid; the array grows but never shrinks, so older letters may
    /// lie behind them.
    /// </summary>
    Spot[] spots = [];
    int count;
    LetterList? letters;

    string text = "";
    Font? font;
    float size = 36, minSize = 18, maxSize = 72, lineSpacing, charSpacing;
    bool autoSize, bold, rich = true;
    Wrap wrap;
    Overflow overflow;
    Align align = Align.TopLeft;
    Vector4 margin;
    TextStyle? style;

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (ReferenceEquals(text, value)) return;

            // An equal string in another instance is kept without a new layout, so that setting it
            // again ends at the reference check.
            var same = string.Equals(text, value);
            text = value;
            if (!same) QueueLayout(true);
        }
    }

    public Font? Font { get => font ?? Font.Default; set { if (!ReferenceEquals(font, value)) { font = value; QueueLayout(true); } } }
    public float Size { get => size; set => Set(ref size, value); }
    public bool AutoSize { get => autoSize; set => Set(ref autoSize, value); }
    public float MinSize { get => minSize; set => Set(ref minSize, value); }
    public float MaxSize { get => maxSize; set => Set(ref maxSize, value); }
    public Wrap Wrap { get => wrap; set => Set(ref wrap, value); }
    public Overflow Overflow { get => overflow; set => Set(ref overflow, value, measures: false); }
    public Align Align { get => align; set => Set(ref align, value, measures: false); }
    public Vector4 Margin { get => margin; set => Set(ref margin, value); }
    public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value); }
    public float CharSpacing { get => charSpacing; set => Set(ref charSpacing, value); }
    public bool Bold { get => bold; set => Set(ref bold, value); }
    public bool Rich { get => rich; set => Set(ref rich, value); }
    public TextStyle? Style { get => style; set => Set(ref style, value); }

    public bool Pending { get; private set; } = true;
    public bool Overflowing { get; private set; }
    /// <summary>Whether a line ends within a word.</summary>
    public bool Torn { get; private set; }
    public int LineCount { get; private set; }
    /// <summary>
    /// One live view, made on first use: it shows what the last Rebuild placed, even while Pending
    /// is true.
    /// </summary>
    public IReadOnlyList<Letter> Letters => letters ??= new(this);

    bool Wraps => wrap is Wrap.Normal or Wrap.Preserve;

    // Outlined texts are titles and buttons: light letters need the weight against their rim.
    bool Heavy => bold || style is { Width: > 0 };

    /// <summary>Has the text laid out again, because its box changed or the font's letters moved.</summary>
    public void QueueLayout(bool measures)
    {
        Pending = true;
        frame.OnTextChanged(measures);
    }

    void Set<T>(ref T field, T value, bool measures = true)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;

        field = value;
        QueueLayout(measures);
    }

    /// <summary>The room a text wants at the current size, or at the largest when the size adapts.</summary>
    public Vector2 Preferred(string text, float width)
    {
        if (string.IsNullOrEmpty(text) || Font is not { } face) return default;

        var em = (autoSize ? maxSize : size) * unit;
        if (em <= 0) return default;

        Tally.TextsMeasured++;
        Runs.Read(text, face, Heavy, rich, charSpacing);
        Lines.Break(face, width / em, Wraps, wrap == Wrap.Preserve, lineSpacing);
        return new Vector2(Lines.Width, Lines.Height) * em;
    }

    /// <summary>Lays the text out in its box now.</summary>
    public void Rebuild()
    {
        // Cleared before the early returns: an empty text, or one without a font, counts as laid
        // out with no letters.
        Pending = false;
        Overflowing = Torn = false;
        count = LineCount = 0;
        if (text.Length == 0 || Font is not { } face) return;

        Tally.TextsMeasured++;
        var outer = frame.TextBox;
        // Margin holds left, top, right and bottom as X, Y, Z and W; y points up, so the lower
        // edge moves by W.
        var box = new Area(outer.X + margin.X, outer.Y + margin.W, outer.Width - margin.X - margin.Z, outer.Height - margin.Y - margin.W);
        Runs.Read(text, face, Heavy, rich, charSpacing);
        if (Runs.Count == 0) return;                                      // tags alone
        // Written to the field, since the property would queue another layout.
        if (autoSize) size = Fitting(face, box.Width, box.Height);

        var em = size * unit;
        if (em <= 0) return;

        // Fitting leaves the lines of the last size it tried, which need not be the one it chose.
        Break(face, em, box.Width);

        Torn = Lines.Torn;
        Overflowing = !Fits(em, box.Width, box.Height);
        var shown = Cuts ? FittingLines(em, box.Height) : Lines.Count;
        Place(face, em, box, shown);
    }

    bool Cuts => Overflowing && overflow is Overflow.Ellipsis or Overflow.Truncate;

    void Break(Font face, float em, float width) => Lines.Break(face, width / em, Wraps, wrap == Wrap.Preserve, lineSpacing);

    /// <summary>
    /// The slack lets a text overshoot by 0.004 em, which is 0.144 at an em of 36. Width counts
    /// only without wrapping.
    /// </summary>
    bool Fits(float em, float width, float height) =>
        (Lines.Height - Slack) * em <= height && (Wraps || (Lines.Width - Slack) * em <= width);

    // The largest size at which the text fits its box. Without wrapping, text grows evenly and needs no search.
    float Fitting(Font face, float width, float height)
    {
        float low = MathF.Min(minSize, maxSize), high = maxSize;
        if (high <= 0) return high;

        Break(face, high * unit, width);
        if (!Wraps)
        {
            // A text of 4 by 1.25 ems in a box of 200 by 50 at unit 1 gives min(50, 40) = 40. The
            // floor of 1e-6 prevents a division by zero.
            var share = MathF.Min(width / MathF.Max(Lines.Width, 1e-6f), height / MathF.Max(Lines.Height, 1e-6f)) / unit;
            return Math.Clamp(share, low, high);
        }

        if (Whole(high)) return high;

        Break(face, low * unit, width);
        if (!Whole(low)) return low;

        // From here low fits and high does not, which each step keeps; hence low is returned, not
        // the last middle.
        for (var step = 0; step < SearchSteps; step++)
        {
            var middle = (low + high) / 2;
            Break(face, middle * unit, width);
            if (Whole(middle)) low = middle;
            else high = middle;
        }
        return low;

        // Judges the lines of the last Break, which must have been for the same size. TooWide is
        // asked because Fits ignores the width when wrapping.
        bool Whole(float at) => !Lines.TooWide && Fits(at * unit, width, height);
    }

    // How many lines the box's height holds; one always shows.
    static int FittingLines(float em, float height)
    {
        // Feet at 1.2, 2.4 and 3.6 ems with em 10 and height 25 show two lines: 24 fits, 36 does
        // not.
        var shown = 1;
        while (shown < Lines.Count && (Lines.All[shown].Foot - Slack) * em <= height) shown++;
        return shown;
    }

    void Place(Font face, float em, Area box, int shown)
    {
        if (spots.Length < Runs.Count + shown) spots = new Spot[Runs.Count + shown];

        LineCount = shown;
        var top = Top(face, em, box, shown);
        for (var i = 0; i < shown; i++)
        {
            ref var line = ref Lines.All[i];
            var (end, width, dots) = (line.End, line.Width, false);
            if (Cuts)
            {
                var dot = face.Letter('…').Advance * line.Scale;
                var room = box.Width / em + Slack;
                dots = overflow == Overflow.Ellipsis && (i == shown - 1 && shown < Lines.Count || width > room);
                var free = room - (dots ? dot : 0);
                while (end > line.First && (width > free || dots && Lines.Space(Runs.All[end - 1].Code))) width -= Runs.All[--end].Advance;
                if (dots && dot > room) dots = false;
                if (dots) width += dot;
            }

            var x = Start(line, box, width * em);
            var y = top - line.Baseline * em;
            for (var at = line.First; at < end; at++)
            {
                ref var run = ref Runs.All[at];
                Put(run, run.Cut, x + run.Shift * em, y, run.Scale * em, i);
                x += run.Advance * em;
            }
            if (dots) PutDots(face, line, end, x, y, em, i);
        }
    }

    void PutDots(Font face, in Line line, int end, float x, float y, float em, int row)
    {
        // The last letter kept lends the dots its marks, tint and scale; if none was kept, the
        // line's first run does.
        var like = Runs.All[Math.Max(line.First, Math.Min(end, Runs.Count) - 1)];
        like.Code = '…';
        like.Advance = face.Letter('…').Advance * like.Scale;
        Put(like, (like.Marks & Marks.Bold) != 0 ? face.Bold('…') : face.Letter('…'), x, y, like.Scale * em, row);
    }

    /// <summary>
    /// `em` already includes the run's scale, so Advance divides it out: at scale 0.5, 0.3 / 0.5 ×
    /// 5 equals 0.3 × 10.
    /// </summary>
    void Put(in Run run, Cut cut, float x, float y, float em, int line) => spots[count++] = new()
    {
        Cut = cut, Char = run.Code < 0x10000 ? (char)run.Code : '\uFFFD', Marks = run.Marks, Tint = run.Tint,
        Line = (ushort)line, X = x, Y = y, Em = em, Advance = run.Advance / run.Scale * em,
    };

    float Start(in Line line, Area box, float width)
    {
        // Side 0 leaves the choice to Align; 1, 2 and 3 become left, centre and right. A line of
        // 60 in a box of 100 starts at 0, 20 or 40.
        var side = line.First < line.End && Runs.All[line.First].Side is var set and > 0 ? set - 1 : column[(int)align];
        return box.X + (box.Width - width) * side / 2;
    }

    // The height of the text's upper edge, so that it stands in the box as asked.
    float Top(Font face, float em, Area box, int shown)
    {
        var height = Lines.All[shown - 1].Foot * em;
        // An earlier line may reach lower than the last one, so all shown are compared.
        for (var i = 0; i < shown; i++) height = MathF.Max(height, Lines.All[i].Foot * em);
        var (high, middle) = (box.Y + box.Height, box.Y + box.Height / 2);
        // Place subtracts each baseline from this edge, so adding the first baseline puts it on
        // the middle; Capline lowers it by half a capital's height.
        return align switch
        {
            Align.TopLeft or Align.Top or Align.TopRight => high,
            Align.BottomLeft or Align.Bottom or Align.BottomRight => box.Y + height,
            Align.BaselineLeft or Align.Baseline => middle + Lines.All[0].Baseline * em,
            Align.Capline => middle + (Lines.All[0].Baseline - face.CapHeight * Lines.All[0].Scale / 2) * em,
            _ => middle + height / 2,
        };
    }

    static readonly sbyte[] column = [0, 1, 2, 0, 1, 2, 0, 1, 2, 0, 1, 1, 1];    // left, centre, right of each Align

    /// <summary>
    /// Read it before the next Rebuild, which overwrites the places or swaps the array.
    /// </summary>
    public ReadOnlySpan<Spot> Spots => spots.AsSpan(0, count);

    // The placed letters as others read them.
    sealed class LetterList(TextBlock block) : IReadOnlyList<Letter>
    {
        public int Count => block.count;

        public Letter this[int index]
        {
            get
            {
                // The array may be longer than `count`, so its own check is not enough; as uint,
                // −1 becomes huge and fails too.
                if ((uint)index >= (uint)block.count) throw new ArgumentOutOfRangeException(nameof(index));

                ref var spot = ref block.spots[index];
                var cut = spot.Cut;
                var at = new Vector2(spot.X, spot.Y);
                Vector2 low = at + new Vector2(cut.Left, cut.Foot) * spot.Em, high = at + new Vector2(cut.Right, cut.Top) * spot.Em;
                return new(spot.Char, spot.Line, !cut.Blank, low, high, spot.Em / block.Unit, spot.Em / GlyphAtlas.Em, cut.Glyph);
            }
        }

        public IEnumerator<Letter> GetEnumerator()
        {
            for (var i = 0; i < Count; i++) yield return this[i];
        }

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }

    float Unit => unit;
}

/// <summary>A letter in its place: the pen's point on the baseline and the em there, in the owner's units.</summary>
struct Spot
{
    public Cut Cut;
    public float X, Y, Em, Advance;
    public Color32 Tint;
    public ushort Line;
    public char Char;
    public Marks Marks;
}
