/*
 * Gathers what a canvas draws into flat arrays: each graphic is placed by its node's world matrix,
 * faded, cut to the visible area and appended, and a Piece notes which run of corners uses which
 * picture. Corners index the whole of Points, not the points of one piece. The counts, not the
 * array lengths, tell how much is valid. Pieces keep the order of the Add calls, while Show
 * replaces them with a single picture.
 */
namespace Engine;

/// <summary>What one canvas shows, finished in screen pixels, until the canvas is marked again.</summary>
sealed class Sheet
{
    /// <summary>Some triangles with one picture, or the place of a canvas inside this one.</summary>
    internal readonly record struct Piece(Texture? Picture, int FirstCorner, int Corners, Area Bounds, Canvas? Inner = null);

    internal readonly List<Piece> Pieces = [];
    internal UiVertex[] Points = [];
    internal int[] Corners = [];
    internal int PointCount, CornerCount;

    // What surrounds the canvas: the groups and masks above it.
    internal float Alpha = 1;
    internal Area Clip = Everywhere;

    internal static readonly Area Everywhere = new(-1e6f, -1e6f, 2e6f, 2e6f);

    internal void Clear()
    {
        Pieces.Clear();
        // The arrays keep their length and old contents for reuse, so readers must stop at the
        // counts.
        PointCount = CornerCount = 0;
    }

    /// <summary>Shows only one picture, as large as the screen: what it has between `low` and `high`, zoomed around a point.</summary>
    internal void Show(Texture picture, Vector2 low, Vector2 high, Vector2 middle, float zoom, float alpha)
    {
        Clear();
        if (low.X >= high.X || low.Y >= high.Y) return;
        Room(4, 6);
        var color = (Color32)new Color(1, 1, 1, alpha);
        for (var i = 0; i < 4; i++)
        {
            Vector2 at = new(i is 0 or 1 ? low.X : high.X, i is 0 or 3 ? low.Y : high.Y);
            // The picture coordinates come from the place before zooming, so the picture itself
            // grows: with the middle at 100 and a zoom of 2, what was at 150 moves to 200.
            Points[PointCount++] = new(middle + zoom * (at - middle), color, at / new Vector2(Screen.Width, Screen.Height));
        }
        foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0]) Corners[CornerCount++] = corner;
        var from = Points[0].At;
        Pieces.Add(new(picture, 0, CornerCount, new(from.X, from.Y, Points[2].At.X - from.X, Points[2].At.Y - from.Y)));
    }

    internal void Add(Graphic graphic, float alpha, Area clip)
    {
        ReadOnlySpan<UiVertex> points = graphic.Points.AsSpan(0, graphic.PointCount);
        ReadOnlySpan<int> corners = graphic.Corners.AsSpan(0, graphic.CornerCount);
        // The soft version lies in one mesh that SoftEdge refills for each graphic, so its spans
        // must be used up before the next call.
        if (SoftEdge.Needed(graphic)) SoftEdge.Of(graphic, out points, out corners);
        Add(points, corners, graphic.Node, graphic.Picture, graphic.Tint, alpha, clip);
    }

    /// <summary>Adds triangles in place, faded and cut to the visible part.</summary>
    internal void Add(ReadOnlySpan<UiVertex> points, ReadOnlySpan<int> corners,
        Node node, Texture? picture, Color tint, float alpha, Area clip)
    {
        if (corners.Length == 0) return;
        Room(points.Length, corners.Length);

        var (first, start) = (PointCount, CornerCount);
        // Writes beyond PointCount, which moves on only below; a graphic out of sight returns
        // before that, and the next one overwrites its points.
        var bounds = PlaceCorners(points, Points.AsSpan(first, points.Length), node, tint, alpha);
        var seen = ClipMask.Both(bounds, clip);
        if (seen.Width <= 0 || seen.Height <= 0) return;

        PointCount += points.Length;
        // An uncut graphic only needs its corners shifted: with 40 points already there, corner 2
        // becomes 42.
        if (seen == bounds)
        {
            var to = Corners.AsSpan(start, corners.Length);
            for (var i = 0; i < corners.Length; i++) to[i] = corners[i] + first;
            CornerCount += corners.Length;
        }
        else
            for (var i = 0; i < corners.Length; i += 3) Cut(first + corners[i], first + corners[i + 1], first + corners[i + 2], clip);

        // Cut may have dropped all the triangles; then no empty piece is added, though the points
        // stay counted.
        if (CornerCount > start) Pieces.Add(new(picture, start, CornerCount - start, seen));
    }

    /// <summary>
    /// Returns the upright rectangle around the placed points, which for a turned graphic is larger
    /// than the graphic itself.
    /// </summary>
    static Area PlaceCorners(ReadOnlySpan<UiVertex> from, Span<UiVertex> to, Node node, Color tint, float alpha)
    {
        ref readonly var place = ref node.WorldMatrix();
        Vector2 right = new(place.M11, place.M12), up = new(place.M21, place.M22), origin = new(place.M41, place.M42);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (var i = 0; i < from.Length; i++)
        {
            ref readonly var point = ref from[i];
            var at = point.At.X * right + point.At.Y * up + origin;
            low = Vector2.Min(low, at);
            high = Vector2.Max(high, at);
            to[i] = new(at, point.Color, point.Uv);
        }
        if (alpha < 1 || tint != Color.White)
            for (var i = 0; i < to.Length; i++) to[i].Color = Faded(to[i].Color, tint, alpha);
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    static Color32 Faded(Color32 color, Color tint, float alpha) =>
        new(Times(color.R, tint.R), Times(color.G, tint.G), Times(color.B, tint.B), Times(color.A, tint.A * alpha));

    /// <summary>
    /// Rounds, and keeps tints above 1 within a byte: 255 by 0.5 gives 128, 200 by 1.5 gives 255.
    /// </summary>
    static byte Times(byte value, float by) => (byte)Math.Clamp(value * by + 0.5f, 0, 255);

    // Cuts a triangle along the four sides of the visible part; a cut quad stays a few triangles.
    void Cut(int a, int b, int c, Area clip)
    {
        // Each side adds at most one corner to a convex shape, so three become at most seven and
        // eight places are enough.
        Span<UiVertex> shape = stackalloc UiVertex[8], next = stackalloc UiVertex[8];
        shape[0] = Points[a];
        shape[1] = Points[b];
        shape[2] = Points[c];
        if (Inside(shape[0].At, clip) && Inside(shape[1].At, clip) && Inside(shape[2].At, clip))
        {
            // Add made room for as many corners as came in, but triangles cut before this one may
            // have used more.
            Room(0, 3);
            Corners[CornerCount++] = a;
            Corners[CornerCount++] = b;
            Corners[CornerCount++] = c;
            return;
        }

        var count = 3;
        for (var side = 0; side < 4 && count > 0; side++)
        {
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                var (from, to) = (shape[i], shape[(i + 1) % count]);
                var (near, far) = (Depth(from.At, clip, side), Depth(to.At, clip, side));
                if (near >= 0) next[kept++] = from;
                // Where an edge crosses the side, a new point goes in: with near 2 and far -6 it
                // lies 2 / 8 = 0.25 of the way.
                if (Maths.Parts(0, near, far)) next[kept++] = Between(from, to, near / (near - far));
            }
            next[..kept].CopyTo(shape);
            count = kept;
        }
        if (count < 3) return;

        Room(count, (count - 2) * 3);
        shape[..count].CopyTo(Points.AsSpan(PointCount));
        // A fan around the first corner, which fits because the shape stays convex: five corners
        // give the triangles 0 1 2, 0 2 3 and 0 3 4.
        for (var i = 2; i < count; i++)
        {
            Corners[CornerCount++] = PointCount;
            Corners[CornerCount++] = PointCount + i - 1;
            Corners[CornerCount++] = PointCount + i;
        }
        PointCount += count;
    }

    static bool Inside(Vector2 at, Area clip) =>
        at.X >= clip.X && at.X <= clip.X + clip.Width &&
        at.Y >= clip.Y && at.Y <= clip.Y + clip.Height;

    /// <summary>
    /// How far a point lies inwards from one side, negative beyond it.
    /// </summary>
    static float Depth(Vector2 at, Area clip, int side) => side switch
    {
        0 => at.X - clip.X,
        1 => at.Y - clip.Y,
        2 => clip.X + clip.Width - at.X,
        _ => clip.Y + clip.Height - at.Y,
    };

    static UiVertex Between(UiVertex from, UiVertex to, float t) => new(Vector2.Lerp(from.At, to.At, t),
        new(Mix(from.Color.R, to.Color.R, t), Mix(from.Color.G, to.Color.G, t), Mix(from.Color.B, to.Color.B, t), Mix(from.Color.A, to.Color.A, t)),
        Vector2.Lerp(from.Uv, to.Uv, t));

    /// <summary>
    /// Adding a half rounds to the nearest: from 10 to 20 at 0.25 gives 13.
    /// </summary>
    static byte Mix(byte from, byte to, float t) => (byte)(from + (to - from) * t + 0.5f);

    /// <summary>
    /// Must come before writing beyond the counts, and before taking spans, as growing may replace
    /// the arrays.
    /// </summary>
    void Room(int points, int corners)
    {
        Grow.To(ref Points, PointCount + points);
        Grow.To(ref Corners, CornerCount + corners);
    }
}
