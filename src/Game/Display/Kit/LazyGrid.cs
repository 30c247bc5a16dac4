namespace Pennyway;

/// <summary>A long list in a scroll view that makes only the cells in sight. Kept cells are built once and stay;
/// recycled ones are few views that show whichever entries are in sight.</summary>
public sealed class LazyGrid
{
    const float LeastMargin = 60;                                         // canvas units, made beyond each edge of the window
    const float UnlaidWindow = 1200;                                      // canvas units, of a window that has no size yet
    const float UnlaidRoom = 600;                                         // canvas units that show of a list whose window has no size yet

    readonly Vector2 cell, spacing;
    readonly int columns;
    readonly Vector4 margins;                                             // left, bottom, right, top
    readonly Func<RectNode, int, RectNode?>? build;
    readonly Func<RectNode>? make;
    readonly Action<RectNode, int>? bind, release;
    readonly Stack<RectNode> spare = [];
    RectNode?[] cells = [];
    int first, last = -1;
    Rest? rest;                                                           // of a window that fills row by row

    LazyGrid(ScrollView scroll, RectNode content, Vector2 cell, Vector2 spacing, int columns, Vector4 margins,
        Func<RectNode, int, RectNode?>? build, Func<RectNode>? make, Action<RectNode, int>? bind, Action<RectNode, int>? release)
    {
        (Scroll, Content) = (scroll, content);
        (this.cell, this.spacing, this.columns, this.margins) = (cell, spacing, Math.Max(1, columns), margins);
        (this.build, this.make, this.bind, this.release) = (build, make, bind, release);
        scroll.Moved += Refresh;
    }

    public static LazyGrid Kept(ScrollView scroll, RectNode content, Vector2 cell, Vector2 spacing, int columns, Vector4 margins,
        Func<RectNode, int, RectNode?> build) =>
        new(scroll, content, cell, spacing, columns, margins, build, null, null, null);

    public static LazyGrid Recycled(ScrollView scroll, RectNode content, Vector2 cell, Vector2 spacing, int columns, Vector4 margins,
        Func<RectNode> make, Action<RectNode, int> bind, Action<RectNode, int>? release = null) =>
        new(scroll, content, cell, spacing, columns, margins, null, make, bind, release);

    ScrollView Scroll { get; }
    public RectNode Content { get; }
    public RectNode Viewport => Scroll.Viewport.IfAlive ?? Scroll.Rect;

    public int Count { get; private set; }
    /// <summary>How many cells or views have been created so far.</summary>
    public int Made { get; private set; }
    bool Recycling => make != null;
    float PitchY => cell.Y + spacing.Y;

    int Rows => (Count + columns - 1) / columns;
    float Margin => MathF.Max(LeastMargin, PitchY / 2);
    float Height => margins.W + margins.Y + (Rows > 0 ? Rows * cell.Y + (Rows - 1) * spacing.Y : 0);
    float WindowHeight => Viewport.Area.Height is var height and >= 1 ? height : UnlaidWindow;
    float MostY => MathF.Max(0, Height - (Viewport.Area.Height is var height and > 1 ? height : UnlaidRoom));

    public RectNode? At(int index) => index >= 0 && index < Count ? cells[index].IfAlive : null;

    /// <summary>Starts over at the top with another number of entries.</summary>
    public void Reset(int cellCount)
    {
        for (int i = 0; i < cells.Length; i++)
            if (cells[i].Alive) Drop(i);
        Count = Math.Max(0, cellCount);
        if (cells.Length == Count) Array.Clear(cells);
        else cells = new RectNode?[Count];
        (first, last) = (0, -1);
        SizeContent();
        Scroll.Stop();
        Content.Anchored = Content.Anchored with { Y = 0 };
        Refresh();
    }

    /// <summary>Changes the number of entries; the list stays where it was scrolled to, as far as it can.</summary>
    public void Resize(int cellCount)
    {
        float at = Content.Anchored.Y;
        if (!Recycling)
        {
            Reset(cellCount);
            Content.Anchored = Content.Anchored with { Y = Math.Clamp(at, 0, MostY) };
            Refresh();
            return;
        }

        int before = Count;
        Count = Math.Max(0, cellCount);
        for (int i = before - 1; i >= Count; i--)
            if (cells[i].Alive) Drop(i);
        Array.Resize(ref cells, Count);
        last = Math.Min(last, Count - 1);
        if (last < first) (first, last) = (0, -1);
        SizeContent();
        if (at > MostY) Content.Anchored = Content.Anchored with { Y = MostY };

        bool recentered = Math.Min(before, columns) != Math.Min(Count, columns);
        for (int i = first; i <= last; i++)
        {
            if (cells[i] is not { Alive: true } view) continue;
            if (recentered) PlaceCell(view, i);
            bind!(view, i);
        }
        Refresh();
    }

    /// <summary>Brings an entry's row to the top, as far as the list goes.</summary>
    public void ScrollTo(int index)
    {
        Scroll.Stop();
        Content.Anchored = Content.Anchored with { Y = Math.Clamp(PitchY * (index / columns), 0, MostY) };
        Refresh();
    }

    /// <summary>Whether an entry can be seen whole.</summary>
    public bool Shows(int index)
    {
        float top = margins.W + PitchY * (index / columns), seen = Content.Anchored.Y;
        return top >= seen && top + cell.Y <= seen + WindowHeight;
    }

    /// <summary>Makes what has come into sight. Where frames are drawn, one row in each: a full window at once would hold one up.</summary>
    public void Refresh()
    {
        if (Count == 0)
        {
            (first, last) = (0, -1);
            rest?.Enabled = false;
            return;
        }
        float y = Content.Anchored.Y - margins.W;
        int from = columns * Row(y - Margin);
        int to = Math.Min(Count - 1, columns * (Row(y + WindowHeight + Margin) + 1) - 1);
        if (from == first && to == last && rest is not { Enabled: true }) return;

        if (Recycling) DropBeyond(from, to);
        (first, last) = (from, to);
        var room = Screen.Live ? columns : int.MaxValue;
        var top = columns * Row(y);
        var left = FillFrom(top, to, room);
        left = FillFrom(from, top - 1, left);
        if (Recycling && left < room) Sort();
        if (Screen.Live) (rest ??= Content.Add(new Rest(this))).Enabled = left == 0;
    }

    void DropBeyond(int from, int to)
    {
        for (int i = first; i <= last; i++)
            if ((i < from || i > to) && cells[i].Alive) Drop(i);
    }

    // Makes as many as there is room for; answers the room that is left.
    int FillFrom(int from, int to, int room)
    {
        for (int i = from; i <= to && room > 0; i++)
            if (!cells[i].Alive && Fill(i)) room--;
        return room;
    }

    /// <summary>Shows every entry in sight anew.</summary>
    public void Rebind()
    {
        if (!Recycling) return;
        for (int i = first; i <= last; i++)
            if (cells[i] is { Alive: true } view) bind!(view, i);
    }

    /// <summary>Makes one view ahead of need; true while there was one to make. Once a frame, a long list never stutters.</summary>
    public bool Warm()
    {
        if (!Recycling) return false;
        int need = columns * ((int)MathF.Ceiling((Viewport.Area.Height + 2 * Margin) / PitchY) + 1);
        if (Made >= Math.Min(Count, need)) return false;

        var view = make!();
        Made++;
        view.Active = false;
        spare.Push(view);
        return true;
    }

    int Row(float y) => Math.Clamp((int)MathF.Floor(y / PitchY), 0, Rows - 1);

    bool Fill(int index)
    {
        var view = Recycling ? TakeCell() : build!(Content, index);
        if (!view.Alive) return false;

        if (!Recycling) Made++;
        cells[index] = view;
        PlaceCell(view, index);
        bind?.Invoke(view, index);
        return true;
    }

    RectNode TakeCell()
    {
        if (!spare.TryPop(out var view))
        {
            Made++;
            return make!();
        }
        if (!view.Active) view.Active = true;
        return view;
    }

    void Drop(int index)
    {
        var view = cells[index]!;
        cells[index] = null;
        if (!Recycling)
        {
            view.Destroy();
            return;
        }
        release?.Invoke(view, index);
        if (view.Active) view.Active = false;
        spare.Push(view);
    }

    // Rows stand in the middle, and so does the one row of a short list.
    void PlaceCell(RectNode view, int index)
    {
        view.AnchorMin = view.AnchorMax = new(0.5f, 1);
        view.SizeDelta = cell;
        int column = index % columns, row = index / columns, used = Math.Min(columns, Count);
        var x = (margins.X - margins.Z) / 2 + (cell.X + spacing.X) * (column - (used - 1) / 2f);
        var y = -(margins.W + PitchY * row);
        view.Anchored = new(x + (view.Pivot.X - 0.5f) * cell.X, y - (1 - view.Pivot.Y) * cell.Y);
    }

    void Sort()
    {
        int place = 0;
        for (int i = first; i <= last; i++)
            if (cells[i] is { Alive: true } view) view.Index = place++;
    }

    // Goes on in the next frame.
    sealed class Rest(LazyGrid grid) : Component
    {
        protected override void Step()
        {
            SpareFrame.Spend();
            grid.Refresh();
        }
    }

    void SizeContent() => Content.SizeDelta = Content.SizeDelta with { Y = Height };
}
