using System.Runtime.InteropServices;

namespace Engine;

/// Turns placed letters into quads: drop shadow, outline, then the faces, each layer under all letters of the next.
static class LetterQuads
{
    // The look, in ems. A style's width counts in tenths of the field; what the eye wants of them is `OutlineOfWidth`.
    const float OutlineOfWidth = 0.21f, HeavyStroke = 0.0225f, BoldStroke = 0.028f;
    const float ShadowDrop = 0.075f, ShadowAlpha = 0.45f, ShadowBlur = 0.012f;
    const float LineThickness = 0.075f, UnderAt = -0.13f, StruckAt = 0.28f, Slant = 0.2f;

    const float Field = 2 * GlyphAtlas.Spread / (float)GlyphAtlas.Em;       // the field's whole reach, in ems

    public static void Draw(ReadOnlySpan<Spot> spots, UiMesh mesh, Color color, TextStyle? style)
    {
        if (color.A <= 0) return;

        if (style is { Width: > 0 })
        {
            var width = style.Width * OutlineOfWidth;
            var rim = style.Outline;
            var alpha = rim.A * color.A * color.A;      // a fading text loses its rim first, or it would show through the faces
            if (style.Shadow) Layer(spots, mesh, new Color(rim.R * 0.55f, rim.G * 0.5f, rim.B * 0.55f, alpha * ShadowAlpha), width, ShadowBlur, ShadowDrop, Kind.Shadow);
            Layer(spots, mesh, rim with { A = alpha }, width, 0, 0, Kind.Outline);
        }
        Layer(spots, mesh, color, 0, 0, 0, Kind.Face);
    }

    enum Kind { Shadow, Outline, Face }

    static void Layer(ReadOnlySpan<Spot> spots, UiMesh mesh, Color color, float width, float blur, float drop, Kind kind)
    {
        var ink = (Color32)color;
        var soft = (int)(blur / Field * 64 + 0.5f);
        for (var i = 0; i < spots.Length; i++)
        {
            ref readonly var spot = ref spots[i];
            var paint = kind == Kind.Face && (spot.Marks & Marks.Tinted) != 0 ? spot.Tint with { A = (byte)(spot.Tint.A * color.A) } : ink;
            if ((spot.Marks & (Marks.Under | Marks.Struck)) != 0) Strokes(spots, i, mesh, paint, width, soft, drop);
            if (!GlyphAtlas.Shared.Place(spot.Cut)) continue;

            // Shadows are see-through, so each ends half-way to its neighbour instead of darkening it.
            var (low, high) = kind == Kind.Shadow ? Room(spots, i) : (float.NegativeInfinity, float.PositiveInfinity);
            Glyph(mesh, spot, paint, Swell(width + Stroke(spot)), soft, drop, low, high);
        }
    }

    static float Stroke(in Spot spot) => (spot.Marks & Marks.Bold) == 0 ? 0 : spot.Cut.Font!.IsHeavy ? HeavyStroke : BoldStroke;
    static int Swell(float ems) => Math.Clamp((int)(ems / Field * 128 + 0.5f), 0, 63);

    static (float, float) Room(ReadOnlySpan<Spot> spots, int at)
    {
        ref readonly var spot = ref spots[at];
        float low = float.NegativeInfinity, high = float.PositiveInfinity;
        if (at > 0 && spots[at - 1] is var left && left.Line == spot.Line && !left.Cut.Blank) low = (left.X + left.Cut.Right * left.Em + spot.X + spot.Cut.Left * spot.Em) / 2;
        if (at + 1 < spots.Length && spots[at + 1] is var right && right.Line == spot.Line && !right.Cut.Blank) high = (right.X + right.Cut.Left * right.Em + spot.X + spot.Cut.Right * spot.Em) / 2;
        return (low, high);
    }

    static void Glyph(UiMesh mesh, in Spot spot, Color32 color, int swell, int soft, float drop, float low, float high)
    {
        const float Pixel = 1f / GlyphAtlas.Side;
        var cut = spot.Cut;
        var scale = spot.Em / GlyphAtlas.Em;
        // From the middle of the cell's first pixel to the middle of its last: no neighbour shines in.
        float left = spot.X + (cut.CellLeft + 0.5f) * scale, right = spot.X + (cut.CellLeft + cut.Columns - 0.5f) * scale;
        float foot = spot.Y + (cut.CellFoot + 0.5f) * scale - drop * spot.Em, top = foot + (cut.Rows - 1) * scale;
        float u0 = (cut.Column + 0.5f) * Pixel, v0 = (cut.Row + 0.5f) * Pixel, v1 = v0 + (cut.Rows - 1) * Pixel;
        float from = MathF.Max(left, low), to = MathF.Min(right, high);
        if (to <= from) return;

        var u1 = u0 + (to - left) / scale * Pixel;
        u0 += (from - left) / scale * Pixel;
        float lean = (spot.Marks & Marks.Slanted) == 0 ? 0 : Slant, leanTop = (top - spot.Y) * lean, leanFoot = (foot - spot.Y) * lean;
        Quad(mesh, color, new(from + leanFoot, foot), new(from + leanTop, top), new(to + leanTop, top), new(to + leanFoot, foot), new(GlyphAtlas.Mark + swell, soft), u0, v0, u1, v1);
    }

    /// The lines below and through a letter; neighbours of one size join into one stroke.
    static void Strokes(ReadOnlySpan<Spot> spots, int at, UiMesh mesh, Color32 color, float width, int soft, float drop)
    {
        ref readonly var spot = ref spots[at];
        if ((spot.Marks & Marks.Under) != 0 && !Joined(spots, at, Marks.Under)) Stroke(spots, at, mesh, color, UnderAt - drop, width, soft, Marks.Under);
        if ((spot.Marks & Marks.Struck) != 0 && !Joined(spots, at, Marks.Struck)) Stroke(spots, at, mesh, color, StruckAt - drop, width, soft, Marks.Struck);
    }

    static bool Joined(ReadOnlySpan<Spot> spots, int at, Marks mark) => at > 0 && Same(spots[at - 1], spots[at], mark);
    static bool Same(in Spot a, in Spot b, Marks mark) => (a.Marks & b.Marks & mark) != 0 && a.Line == b.Line && a.Em == b.Em && a.Tint == b.Tint;

    static void Stroke(ReadOnlySpan<Spot> spots, int at, UiMesh mesh, Color32 color, float height, float width, int soft, Marks mark)
    {
        const float Pixel = 1f / GlyphAtlas.Side;
        var last = at;
        while (last + 1 < spots.Length && Same(spots[last], spots[last + 1], mark)) last++;

        var spot = spots[at];
        float scale = spot.Em * LineThickness / GlyphAtlas.BarInk, half = (GlyphAtlas.BarSide / 2 - 0.5f) * scale, y = spot.Y + height * spot.Em;
        float left = spot.X - width * spot.Em, right = spots[last].X + spots[last].Advance + width * spot.Em;
        var (column, row) = GlyphAtlas.Shared.Bar;
        float u = (column + GlyphAtlas.BarSide / 2) * Pixel, v0 = (row + 0.5f) * Pixel, v1 = (row + GlyphAtlas.BarSide - 0.5f) * Pixel;
        Quad(mesh, color, new(left, y - half), new(left, y + half), new(right, y + half), new(right, y - half), new(GlyphAtlas.Mark + Swell(width), soft), u, v0, u, v1);
    }

    static void Quad(UiMesh mesh, Color32 color, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 code, float u0, float v0, float u1, float v1)
    {
        int first = mesh.Vertices.Count, corner = mesh.Triangles.Count;
        CollectionsMarshal.SetCount(mesh.Vertices, first + 4);
        CollectionsMarshal.SetCount(mesh.Triangles, corner + 6);
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices)[first..];
        vertices[3] = new(d, color, code + new Vector2(u1, v0));
        vertices[0] = new(a, color, code + new Vector2(u0, v0));
        vertices[1] = new(b, color, code + new Vector2(u0, v1));
        vertices[2] = new(c, color, code + new Vector2(u1, v1));
        var triangles = CollectionsMarshal.AsSpan(mesh.Triangles)[corner..];
        triangles[5] = first;
        (triangles[0], triangles[1], triangles[2], triangles[3], triangles[4]) = (first, first + 1, first + 2, first + 2, first + 3);
    }
}
