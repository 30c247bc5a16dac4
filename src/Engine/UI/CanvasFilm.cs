namespace Engine;

/// <summary>A canvas as a picture of itself, while it comes or goes:
/// what it holds is drawn once, and then only the picture moves.</summary>
sealed class CanvasFilm
{
    static readonly List<CanvasFilm> running = [];
    static CanvasFilm? spare;                                             // the device needs long to make room for one

    readonly UiDrawList list = new();
    readonly UiAreas areas = new();
    readonly RenderTexture picture = new(Screen.Width, Screen.Height) { Name = "Canvas" };
    Canvas canvas = null!;
    bool stale, whole, drewAll;

    /// <summary>What the canvas around it draws in its place.</summary>
    internal readonly Sheet Sheet = new();

    internal static CanvasFilm Of(Canvas canvas)
    {
        var film = spare is { } free && (free.picture.Width, free.picture.Height) == (Screen.Width, Screen.Height) ? free : new();
        if (film == spare) spare = null;
        (film.canvas, film.stale, film.whole, film.drewAll) = (canvas, true, false, false);
        running.Add(film);
        DrawPhase.Leave();                                                // its first picture takes the time of one
        return film;
    }

    /// <summary>Whether a canvas that comes or goes has no picture of itself yet.</summary>
    internal static bool Begins => running.Exists(static film => !film.whole);

    internal void End()
    {
        running.Remove(this);
        spare?.picture.Destroy();
        spare = this;
    }

    /// <summary>Notes that something on the canvas was made anew, so the picture is out of date.</summary>
    internal void Age() => stale = true;

    /// <summary>Shows the picture in the canvas's place, zoomed around it.</summary>
    internal void Lay(float zoom, float alpha)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue), size = new(Screen.Width, Screen.Height);
        Around(canvas.Sheet, ref low, ref high);
        (low, high) = (Vector2.Clamp(low, default, size), Vector2.Clamp(high, default, size));
        var middle = canvas.Node.Position;
        Sheet.Show(picture, low, high, new(middle.X, middle.Y), zoom, alpha);
    }

    static void Around(Sheet sheet, ref Vector2 low, ref Vector2 high)
    {
        foreach (var piece in sheet.Pieces)
            if (piece.Inner is { } inner) Around(inner.Film?.Sheet ?? inner.Sheet, ref low, ref high);
            else (low, high) = (Vector2.Min(low, piece.Bounds.Min), Vector2.Max(high, piece.Bounds.Max));
    }

    /// <summary>Draws every canvas that has a film, before the interface is drawn.</summary>
    internal static void DrawAll(Painter device)
    {
        for (var i = running.Count - 1; i >= 0; i--) running[i].Draw(device);
    }

    // Where something changed; on the move all of it never in two frames one after the other, as when a list fills row by row.
    void Draw(Painter device)
    {
        if (drewAll && canvas.Zoom != 1)
        {
            drewAll = false;
            return;
        }
        if (stale) Batcher.Gather(canvas.Sheet, list);
        stale = false;
        drewAll = !areas.Look(list) || !whole;
        if (drewAll && whole && canvas.Zoom == 1) canvas.EndFilm();
        if (drewAll) device.Draw(list, picture, [new(0, 0, picture.Width, picture.Height)]);
        else if (areas.Changed.Count > 0) device.Draw(list, picture, areas.Changed);
        whole = true;
    }

    internal static void Reset()
    {
        running.Clear();
        spare = null;
    }
}
