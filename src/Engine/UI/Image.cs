/*
 * Builds the mesh that shows a sprite, or plain colour when there is no live texture. Setters call
 * Redraw only on a real change, and Graphic.Refresh later calls Draw, which picks one routine by
 * the fill and the sprite's border. Simple and radial fills first pass through Fitted to keep the
 * sprite's shape; sliced and tiled ones cover the whole area and scale sprite pixels by
 * SpritePixel.
 */
namespace Engine;

public enum Fill { Simple, Sliced, Tiled, Radial }

/// <summary>A sprite in its rectangle: stretched, nine-sliced, tiled or as a clock's hand uncovers it.</summary>
public class Image : Graphic
{
    const int MostTiles = 64;   // a side
    const float LargeArea = 20_000; // square units from which a sliced sprite's middle is worth a quad of plain colour, which costs a third

    Sprite? sprite;
    Fill fill;
    bool keepAspect, fillCenter = true;
    float amount = 1, pixelsPerUnit = 1;

    /// <summary>The picture it shows; none: plain colour.</summary>
    public Sprite? Sprite { get => sprite; set { if (!ReferenceEquals(sprite, value)) { sprite = value; Redraw(); } } }
    public Fill Fill { get => fill; set { if (fill != value) { fill = value; Redraw(); } } }
    public bool KeepAspect { get => keepAspect; set { if (keepAspect != value) { keepAspect = value; Redraw(); } } }
    public bool FillCenter { get => fillCenter; set { if (fillCenter != value) { fillCenter = value; Redraw(); } } }

    /// <summary>How much of a radial image shows, from the top, clockwise.</summary>
    public float Amount { get => amount; set { if (amount != value) { amount = value; Redraw(); } } }

    /// <summary>Multiplies the sprite's own pixels per unit: more makes slices and tiles smaller.</summary>
    public float PixelsPerUnit { get => pixelsPerUnit; set { if (pixelsPerUnit != value) { pixelsPerUnit = value; Redraw(); } } }

    /// <summary>
    /// Null also when the sprite or its texture is no longer alive, which makes Draw fall back to
    /// plain colour.
    /// </summary>
    internal override Texture? Picture => sprite.Alive ? sprite.Texture.IfAlive : null;

    protected override void Draw(UiMesh mesh)
    {
        var area = Rect.Area;
        // An empty area adds no triangles, and Fitted can divide by the height.
        if (area.Width <= 0 || area.Height <= 0) return;

        // Radial comes first because it handles a missing picture itself; the branches after the
        // null check rely on a live sprite.
        if (fill == Fill.Radial) DrawRadial(mesh, Fitted(area));
        else if (Picture is null) base.Draw(mesh);
        else if (fill == Fill.Sliced && sprite!.Border != default) DrawSliced(mesh, area);
        else if (fill == Fill.Tiled) DrawTiled(mesh, area);
        else Whole(mesh, Fitted(area));
    }

    void Whole(UiMesh mesh, Area area)
    {
        var uv = sprite!.Uv;
        mesh.Quad(area.Min, area.Max, (Color32)Color, uv.Min, uv.Max);
    }

    void DrawSliced(UiMesh mesh, Area area)
    {
        var (pixels, border, unit) = (sprite!.Pixels, sprite.Border, SpritePixel);
        // Border holds left, bottom, right and top in X, Y, Z and W, in sprite pixels until
        // multiplied by the unit.
        var (left, right) = Squeeze(border.X * unit, border.Z * unit, area.Width);
        var (bottom, top) = Squeeze(border.Y * unit, border.W * unit, area.Height);
        var middle = new Area(
            pixels.X + border.X, pixels.Y + border.Y,
            pixels.Width - border.X - border.Z, pixels.Height - border.Y - border.W);
        var (outer, inner) = (sprite.Uv, sprite.Texture.Part(middle));

        ReadOnlySpan<float> x = [area.X, area.X + left, area.Max.X - right, area.Max.X];
        ReadOnlySpan<float> y = [area.Y, area.Y + bottom, area.Max.Y - top, area.Max.Y];
        ReadOnlySpan<float> u = [outer.X, inner.X, inner.Max.X, outer.Max.X];
        ReadOnlySpan<float> v = [outer.Y, inner.Y, inner.Max.Y, outer.Max.Y];
        var color = (Color32)Color;
        // Plain colour replaces the middle only when it is large enough and the sprite has a
        // Middle colour; otherwise the middle stays textured.
        var plain = fillCenter && (x[2] - x[1]) * (y[2] - y[1]) > LargeArea ? sprite.Middle : null;
        // The nine cells share 16 vertices, stored row by row from the bottom, so a vertex has the
        // index row * 4 + column.
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++)
                mesh.Vertices.Add(new(new(x[column], y[row]), color, new(u[column], v[row])));

        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                if (row == 1 && column == 1 && (!fillCenter || plain != null)) continue;
                // Cells without width or height, as where a border is 0, get no triangles.
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                var i = row * 4 + column;
                mesh.Triangle(i, i + 4, i + 5);
                mesh.Triangle(i + 5, i + 1, i);
            }
        // This quad needs its own vertices, since the shared ones point into the sprite.
        if (plain is { } paint) mesh.Quad(new(x[1], y[1]), new(x[2], y[2]), Times(Color, paint), UiVertex.Plain, UiVertex.Plain);
    }

    /// <summary>
    /// Alpha comes from the tint alone; that of the paint is not used.
    /// </summary>
    static Color32 Times(Color tint, Color paint) => (Color32)new Color(tint.R * paint.R, tint.G * paint.G, tint.B * paint.B, tint.A);

    void DrawTiled(UiMesh mesh, Area area)
    {
        var uv = sprite!.Uv;
        var tile = new Vector2(sprite.Pixels.Width, sprite.Pixels.Height) * SpritePixel;
        // Tiles grow when more than 64 would fit along a side: at width 6400 a tile is at least
        // 100 wide.
        tile = Vector2.Max(tile, area.Size / MostTiles);
        var color = (Color32)Color;
        // The small margin keeps rounding from adding a sliver of a tile at the far edge.
        for (var y = area.Y; y < area.Max.Y - 0.001f; y += tile.Y)
            for (var x = area.X; x < area.Max.X - 0.001f; x += tile.X)
            {
                // The last tile is cut at the edge, and its picture by the same part: width 250
                // with tiles of 100 ends in a tile 50 wide that shows the sprite's left half.
                var high = Vector2.Min(new(x + tile.X, y + tile.Y), area.Max);
                var part = (high - new Vector2(x, y)) / tile;
                mesh.Quad(new(x, y), high, color, uv.Min, uv.Min + part * new Vector2(uv.Width, uv.Height));
            }
    }

    // A fan from the middle over the corners that the hand has passed.
    void DrawRadial(UiMesh mesh, Area area)
    {
        var shown = Math.Clamp(amount, 0, 1);
        if (shown <= 0) return;
        if (shown >= 1)
        {
            if (Picture is null) mesh.Quad(area.Min, area.Max, (Color32)Color, UiVertex.Plain, UiVertex.Plain);
            else Whole(mesh, area);
            return;
        }

        // Parts of a turn at which the hand passes the corners, clockwise from the upper right. An
        // amount of 0.5 passes two, so the fan has the middle, the top, two corners and the
        // bottom: 5 vertices, 3 triangles.
        ReadOnlySpan<float> corners = [0.125f, 0.375f, 0.625f, 0.875f];
        Add(mesh, area, new(0.5f));
        Add(mesh, area, OnEdge(0));
        foreach (var corner in corners)
            if (corner < shown) Add(mesh, area, OnEdge(corner));
        Add(mesh, area, OnEdge(shown));
        // Indices count from 0, so the mesh must be empty on entry; Graphic.Refresh clears it
        // before Draw.
        for (var i = 2; i < mesh.Vertices.Count; i++) mesh.Triangle(0, i - 1, i);
    }

    void Add(UiMesh mesh, Area area, Vector2 at)
    {
        // The same 0 to 1 point places the vertex in the area and in the sprite, so the picture is
        // uncovered without being distorted.
        var uv = Picture is null ? default : sprite!.Uv;
        var place = Picture is null ? UiVertex.Plain : uv.Min + at * new Vector2(uv.Width, uv.Height);
        mesh.Vertices.Add(new(area.Min + at * area.Size, (Color32)Color, place));
    }

    // Where the hand of a square clock points after a part of its turn.
    static Vector2 OnEdge(float turn)
    {
        // Sine for x and cosine for y start the turn at the top and run it clockwise.
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        // Stretches the hand until its longer part reaches the edge at 0.5: a turn of 0.125 lands
        // on the corner (1, 1).
        var reach = 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
        return new(0.5f + sin * reach, 0.5f + cos * reach);
    }

    // One pixel of the sprite in canvas units.
    float SpritePixel => 100 / MathF.Max(sprite!.PixelsPerUnit * pixelsPerUnit, 0.01f);

    // Borders shrink together when the box is smaller than both.
    static (float, float) Squeeze(float first, float last, float room)
    {
        // Borders of 60 and 40 in a room of 50 become 30 and 20; a sum of 0 returns early and is
        // never divided by.
        var both = first + last;
        return both <= room || both <= 0 ? (first, last) : (first * room / both, last * room / both);
    }

    // The largest area of the sprite's shape, held at the pivot.
    Area Fitted(Area area)
    {
        if (!keepAspect || Picture is null || sprite!.Pixels.Height <= 0) return area;
        var shape = sprite.Pixels.Width / sprite.Pixels.Height;
        // The side that is too long gives way: shape 2 in 300 by 100 becomes 200 by 100, and a
        // pivot of 0.5 leaves 50 free on each side.
        var (width, height) = area.Width / area.Height > shape ? (area.Height * shape, area.Height) : (area.Width, area.Width / shape);
        var pivot = Rect.Pivot;
        return new(area.X + (area.Width - width) * pivot.X, area.Y + (area.Height - height) * pivot.Y, width, height);
    }
}
