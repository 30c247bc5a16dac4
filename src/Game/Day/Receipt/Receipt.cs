using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The paper strip of a till receipt:
/// rows from the top down, torn edges, and a printer that brings one row after the other.</summary>
sealed class Receipt
{
    const float Width = 680;                                              // canvas units, as all here
    const float TallestStrip = 1034;
    const float Margin = 44;
    const float ToothWidth = 40;
    const float SlideFromY = -1150;                                       // y
    const float SlideSeconds = 0.55f;
    const float PrintFrom = 0.5f;                                         // seconds until the first row
    const float PrintEvery = 0.08f;                                       // seconds from row to row
    const float RowSeconds = 0.12f;
    const float RowPitch = 1.3f;                                          // of rows, in heights of their letters
    const float ClosestPitch = 1.1f;                                      // of rows on a long receipt, in heights of their letters
    const float WordGap = 14;                                             // what stands in a row
    const int RemarkPercent = 88;                                         // percent of a row's letters

    static readonly Color paper = Color.Hex("#FFFEF8");
    static readonly Vector2 at = new(-324, 0);

    public readonly RectNode Strip;
    readonly List<(RectNode Row, float Letters)> rows = [];               // without letters: dashes

    public Receipt(RectNode dim)
    {
        Strip = TornPaper(dim, "Receipt", Width, 0);
        Strip.Anchored = at with { Y = SlideFromY };
        Strip.SlideTo(at, SlideSeconds).Ease(Ease.OutCubic).Real().With(Strip);
    }

    /// <summary>Writes the next row. Without a value its text stands in the middle.</summary>
    public (RectNode Row, Label? Value) Row(string text, string? value, Color color, float size = 30, bool bold = false, float inset = 0)
    {
        var row = AddRow("Row", size * RowPitch, size, WordGap);
        row.Get<StackLayout>()!.Padding = new(inset, 0, 0, 0);
        var left = Write("Left", text);
        left.Bold = bold;
        if (value == null) row.Get<StackLayout>()!.Align = Align.Center;
        var right = string.IsNullOrEmpty(value) ? null : WriteValue(value);
        var room = Width - 2 * Margin - inset - (right == null ? 0 : right.Preferred(right.Text).X + 2 * WordGap);
        left.Size *= MathF.Min(1, room / left.Preferred(left.Text).X);    // a shop may have a long name
        return (row, right);

        Label WriteValue(string words)
        {
            Space(row);
            var label = Write("Right", words);
            label.Bold = true;
            return label;
        }

        Label Write(string name, string words) => UIBuild.Text(name, row, SubLine(words, RemarkPercent), size, color, Align.Left);
    }

    public void Dashes()
    {
        const int dashes = 28;
        var row = AddRow("Dashes", 22, 0, 0);
        for (int i = 0; i < dashes; i++)
        {
            if (i > 0) Space(row);
            Sized(Square("Dash", row, Palette.Ink.With(0.3f)).Rect, 12, 4);
        }
    }

    public bool TooLong
    {
        get
        {
            Layout.Now(Strip);
            return Strip.Area.Height > TallestStrip;
        }
    }

    /// <summary>Takes a row off the paper.</summary>
    public void Drop(RectNode row)
    {
        rows.RemoveAll(other => other.Row == row);
        row.DestroyNow();
    }

    /// <summary>Fits the paper to its rows: a long day makes a longer receipt,
    /// and a very long one closer lines, then finer print.</summary>
    public void Fit()
    {
        if (TooLong)
        {
            var over = Strip.Area.Height - TallestStrip;
            var closer = MathF.Max(RowPitch - over / rows.Sum(static row => row.Letters), ClosestPitch);
            foreach (var (row, letters) in rows) if (letters > 0) Filling(row, letters * closer);
            Layout.Now(Strip);
        }
        Strip.Scale = new(MathF.Min(1, TallestStrip / Strip.Area.Height));
    }

    /// <summary>Prints row by row; answers when the last one is out, in seconds from now.</summary>
    public float Print(ShopSounds? voice)
    {
        bool first = true;
        for (int i = 0; i < rows.Count; i++)
        {
            var (row, printed) = (rows[i].Row, rows[i].Letters > 0);
            var (feeds, at) = (first && printed, PrintFrom + PrintEvery * i);
            first &= !printed;
            row.Scale = new(1, 0, 1);
            row.ScaleTo(Vector3.One, RowSeconds, Axis.Y).Delay(at).Real().With(row);
            if (!printed || !voice.Alive) continue;
            Tween.After(at, () =>
            {
                if (feeds) voice.Till.PaperFeed();
                voice.Till.Printer();
            }, row).Real();
        }
        return PrintFrom + PrintEvery * rows.Count;
    }

    RectNode AddRow(string name, float height, float letters, float gap)
    {
        var row = Filling(CardKit.Row(Strip, gap), height);
        row.Name = name;
        rows.Add((row, letters));
        return row;
    }

    /// <summary>A column on paper that is as long as what it holds, torn off above and below:
    /// half of each diamond stands out beyond the edge.</summary>
    public static RectNode TornPaper(Node parent, string name, float width, float gap)
    {
        var strip = UIBuild.Anchor(Padded(Column(parent, gap), Margin, Margin), Middle, default, new(width, 0));
        strip.Name = name;
        strip.Add(new SizeFitter { Height = true });
        UIBuild.Stretch(Ground(Square("Shadow", strip, SheetShade)), 12, -12, 0, 20);        // only beside it: no teeth are missing below
        var face = Ground(Square("Paper", strip, paper));
        for (var edge = 0; edge <= 1; edge++)
            for (var x = (ToothWidth - width) / 2; x < width / 2; x += ToothWidth)
                Picture("Tooth", face, null, new(0.5f, edge), new(x, 0), ToothWidth / MathF.Sqrt(2)).Color = paper;
        foreach (var tooth in face.Children) tooth.LocalRotation = Maths.Euler(0, 0, 45);
        return strip;
    }
}
