/*
 * Keeps the sheets of canvases up to date and has them batched again only when something changed.
 * Paint goes through the outermost canvases in order; Refresh rebuilds a marked one by walking its
 * nodes, then goes into the inner canvases its sheet holds. Two static flags carry requests to the
 * next Paint: reorder has the list of roots rebuilt, and changed has the batches gathered anew.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Redraws the canvases that were marked, and joins what all of them show into few draws.</summary>
static class CanvasPainter
{
    static readonly List<Canvas> roots = [];
    static readonly UiMesh scratch = new();
    static bool reorder, changed;

    /// <summary>Has the canvases sorted again, after one came, went or changed its place among the others.</summary>
    internal static void Reorder() => reorder = true;

    /// <summary>Notes that a canvas is shown elsewhere or in another size.</summary>
    internal static void Change() => changed = true;

    internal static void Reset()
    {
        roots.Clear();
        CanvasFilm.Reset();
        reorder = changed = true;
    }

    /// <summary>Outermost canvases, the lowest first.</summary>
    internal static List<Canvas> Roots
    {
        get
        {
            if (!reorder) return roots;
            reorder = false;
            changed = true;
            roots.Clear();
            foreach (var canvas in Canvas.All)
            {
                if (!canvas.IsRoot) continue;
                // Passes only greater orders, so canvases of equal order keep their sequence from
                // Canvas.All: orders 2, 0, 2 become 0, first 2, second 2.
                var at = roots.Count;
                while (at > 0 && roots[at - 1].Order > canvas.Order) at--;
                roots.Insert(at, canvas);
            }
            return roots;
        }
    }

    /// <summary>Makes marked canvases anew and joins them for the device.
    /// Where nobody may look, only meshes are made, which labels and fits rely on.</summary>
    internal static void Paint(bool seen)
    {
        foreach (var canvas in Roots) Refresh(canvas, seen);
        if (seen && changed)
        {
            Batcher.Gather(Roots);
            changed = false;
        }
        Tally.UiDraws = UiDrawList.Now.Batches.Count;
    }

    // True: something on it was drawn anew.
    static bool Refresh(Canvas canvas, bool seen)
    {
        var (sheet, film, anew) = (canvas.Sheet, canvas.Film, canvas.Marked);
        if (anew)
        {
            canvas.ClearMark();
            sheet.Clear();
            // With a film the pieces are drawn at full alpha, since Lay fades the whole picture;
            // otherwise the alpha would count twice.
            Walk(canvas.Rect, canvas, film == null ? sheet.Alpha : 1, sheet.Clip, seen);
            Tally.Canvases++;
            changed = true;
        }
        // Has to follow Walk, which adds the inner canvases and may mark them. The |= calls
        // Refresh on each, even once anew is true.
        for (var i = 0; i < sheet.Pieces.Count; i++)
            if (sheet.Pieces[i].Inner is { } inner) anew |= Refresh(inner, seen);
        if (film == null || !seen) return anew;
        if (anew) film.Age();
        film.Lay(canvas.Zoom, sheet.Alpha);
        // The film has taken note of the change, so the canvas around it doesn't count as drawn
        // anew.
        return false;
    }

    static void Walk(Node node, Canvas canvas, float alpha, Area clip, bool seen)
    {
        if (node is RectNode rect)
        {
            if (rect.Own is { } inner && inner != canvas)
            {
                Hold(inner, canvas.Sheet, alpha, clip);
                return;
            }
            // Groups multiply: 0.5 inside 0.5 gives 0.25. At zero the whole branch is left out,
            // inner canvases too.
            if (rect.Fade is { } group) alpha *= group.Alpha;
            if (alpha <= 0) return;

            for (var face = rect.Face; face is not null; face = face.Beside)
            {
                face.Refresh();
                if (seen) canvas.Sheet.Add(face, alpha, clip);
            }
            if (seen && rect.Sparks is { Playing: true } sparks) Add(sparks, canvas.Sheet, alpha, clip);
            // Narrows the clip only now, so the mask cuts the children but not the node's own
            // faces and sparks.
            if (rect.Mask is not null) clip = ClipMask.Both(clip, ClipMask.OnScreen(rect));
            if (clip.Width <= 0 || clip.Height <= 0) return;
        }
        foreach (var child in node.Children.Span)
            if (child.Active) Walk(child, canvas, alpha, clip, seen);
    }

    static void Add(Particles sparks, Sheet sheet, float alpha, Area clip)
    {
        var sprite = sparks.Sprite.IfAlive;
        var uv = sprite?.Uv ?? new(UiVertex.Plain.X, UiVertex.Plain.Y, 0, 0);
        scratch.Clear();
        for (var i = 0; i < sparks.Living; i++)
        {
            var (at, turn, size, color) = sparks[i];
            var (sin, cos) = MathF.SinCos(turn);
            scratch.Quad(new(at.X, at.Y), new Vector2(cos, sin) * size / 2, new Vector2(-sin, cos) * size / 2, (Color32)color, uv);
        }
        var points = CollectionsMarshal.AsSpan(scratch.Vertices);
        var corners = CollectionsMarshal.AsSpan(scratch.Triangles);
        sheet.Add(points, corners, sparks.Node, sprite?.Texture, Color.White, alpha, clip);
    }

    static void Hold(Canvas inner, Sheet sheet, float alpha, Area clip)
    {
        sheet.Pieces.Add(new(null, 0, 0, default, inner));
        if (inner.Sheet.Alpha == alpha && inner.Sheet.Clip == clip) return;
        // A film takes a new alpha when it is laid, so that alone needs no repainting; a new clip
        // changes what its picture holds and does.
        var filmed = inner.Film != null && inner.Sheet.Clip == clip;
        (inner.Sheet.Alpha, inner.Sheet.Clip) = (alpha, clip);
        if (!filmed) inner.MarkForPainting();
    }
}
