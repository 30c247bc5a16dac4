using static Pennyway.CardKit;

namespace Pennyway;

/// The paper strip of a till receipt: rows from the top down, torn edges, and a printer that brings one row after the other.
sealed class Receipt
{
    const float Width = 640, Height = 940, Tallest = 1020, Margin = 44, Tooth = 40;
    const float SlideFrom = -1150, SlideSeconds = 0.55f, PrintFrom = 0.5f, PrintEvery = 0.08f, RowSeconds = 0.12f;
    const int Dots = 26, Remark = 88;                                     // the latter: percent of a row's letters

    /// Kept free below the last row, for the stamp and the barcode.
    const float StampFoot = 210;

    static readonly Color Paper = Color.Hex("#FFFEF8");
    static readonly Vector2 At = new(-330, 0);

    public readonly RectNode Strip, Face;
    readonly List<(RectNode Row, bool Printed)> rows = [];
    float y = -Margin;

    public Receipt(RectNode dim)
    {
        Strip = UIBuild.Anchor(UIBuild.Rect("Receipt", dim), new(0.5f), At with { Y = SlideFrom }, new(Width, Height));
        Face = Torn(Strip, Width);
        Strip.SlideTo(At, SlideSeconds).Ease(Ease.OutCubic).Real().With(Strip);
    }

    /// The stamp's room from the last row to the strip's lower edge.
    public float Left => Strip.SizeDelta.Y + y;

    /// Without a value the text stands in the middle.
    public (RectNode Row, Label? Value) Row(string text, string? value, float size, float height, Color colour, bool bold = false, float inset = 0)
    {
        var row = Next("Row", height, printed: true);
        row.OffsetMin += new Vector2(inset, 0);
        Write("Left", text, value == null ? Align.Center : Align.Left).Bold = bold;
        if (string.IsNullOrEmpty(value)) return (row, null);
        var right = Write("Right", value, Align.Right);
        right.Bold = true;
        return (row, right);

        Label Write(string name, string words, Align align)
        {
            var label = UIBuild.Text(name, row, SubLine(words, Remark), size, colour, align);
            UIBuild.Stretch(label.Rect);
            return label;
        }
    }

    public void Dashes()
    {
        var row = Next("Dashes", 30, printed: false);
        for (int i = 0; i < Dots; i++) UIBuild.Anchor(Square("Dash", row, Palette.Ink.With(0.3f)).Rect, new(0, 0.5f), new(21.2f * i, 0), new(12, 4));
    }

    /// A long day makes a longer receipt, and a very long one finer print.
    public void Fit()
    {
        float height = MathF.Max(StampFoot - y, Height);
        Strip.SizeDelta = new(Width, height);
        Strip.Scale = new(MathF.Min(1, Tallest / height));
    }

    /// Answers when the last row is out, in seconds from now.
    public float Print(MarketSounds? voice)
    {
        bool first = true;
        for (int i = 0; i < rows.Count; i++)
        {
            var (row, printed) = rows[i];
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

    RectNode Next(string name, float height, bool printed)
    {
        var row = UIBuild.Rect(name, Face);
        (row.AnchorMin, row.AnchorMax, row.Pivot) = (new(0, 1), Vector2.One, new(0.5f, 1));
        (row.OffsetMin, row.OffsetMax) = (new(Margin, y - height), new(-Margin, y));
        y -= height;
        rows.Add((row, printed));
        return row;
    }

    /// Paper with its shadow over the whole strip, torn off above and below: half of each diamond stands out beyond the edge.
    public static RectNode Torn(RectNode strip, float wide)
    {
        UIBuild.Stretch(Square("Shadow", strip, SheetShade).Rect, 12, -12, 0, 20);        // only beside it: no teeth are missing below
        var face = UIBuild.Stretch(Square("Paper", strip, Paper).Rect);
        for (var edge = 0; edge <= 1; edge++)
            for (var x = (Tooth - wide) / 2; x < wide / 2; x += Tooth)
                Picture("Tooth", face, null, new(0.5f, edge), new(x, 0), Tooth / MathF.Sqrt(2)).Color = Paper;
        foreach (var tooth in face.Children) tooth.LocalRotation = Maths.Euler(0, 0, 45);
        return face;
    }
}
