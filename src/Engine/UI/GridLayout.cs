/*
 * Measures and places equal cells for the layout pass. Across settles how many columns there are,
 * Length turns a cell count into units, and both Sum and Arrange build on these two. Without fixed
 * columns the row count depends on the rectangle's width, so the horizontal pass has to come
 * before the vertical one, as in Layout.Now.
 */
namespace Engine;

/// <summary>Cells of one size, row after row from the top left.</summary>
public class GridLayout : LayoutGroup
{
    Vector2 cell = new(100);
    int columns;

    public Vector2 Cell { get => cell; set { cell = value; Relayout(); } }

    /// <summary>How many cells a row has; 0: as many as fit.</summary>
    public int Columns { get => columns; set { columns = value; Relayout(); } }

    internal override Extent Sum(bool along)
    {
        // With free columns the width asks for at least one cell and prefers all members in one
        // row.
        var across = columns > 0 || along ? Across : 1;
        // Rows round up: 7 members in 3 columns give (7 + 2) / 3 = 3.
        var count = along ? (Members.Count + across - 1) / across : across;
        var least = Length(along, count) + Around(along);
        var preferred = along || columns > 0 ? least : Length(along, Math.Max(1, Members.Count)) + Around(along);
        return new(least, preferred);
    }

    internal override void Arrange(bool along, Extent needs)
    {
        var across = Across;
        // A single row that isn't full is aligned by the cells it really has, not by all its
        // columns.
        var count = along ? (Members.Count + across - 1) / across : Math.Min(across, Members.Count);
        var start = Start(along, Length(along, count));
        var (size, gap) = along ? (cell.Y, Spacing.Y) : (cell.X, Spacing.X);
        for (var i = 0; i < Members.Count; i++) Put(Members[i], along, start + (along ? i / across : i % across) * (size + gap), size);
    }

    int Across
    {
        get
        {
            if (columns > 0) return columns;
            // A row has one gap fewer than cells, so one is added; the 0.001 keeps an exact fit
            // from rounding down. Width 320, cell 100 and gap 10 give 330.001 / 110, so 3.
            var room = Rect.Size.X - Around(false) + Spacing.X + 0.001f;
            return Math.Max(1, (int)(room / MathF.Max(cell.X + Spacing.X, 0.001f)));
        }
    }

    float Length(bool along, int count)
    {
        if (count <= 0) return 0;
        var (size, gap) = along ? (cell.Y, Spacing.Y) : (cell.X, Spacing.X);
        return count * (size + gap) - gap;
    }
}
