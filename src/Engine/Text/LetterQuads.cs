/*
 * Appends quads for placed letters to a canvas mesh; a Label calls it when it draws itself. Draw
 * picks colours and widths, then Layer walks the spots once per layer and hands letters to Glyph
 * and underlines or strikes to Stroke, both of which end in Quad. Swell and softness travel in the
 * whole part of the Uv, so the layers need no state of their own. What they share is
 * GlyphAtlas.Shared: a letter needs its place there before its quad can be computed.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Turns placed letters into quads: drop shadow, outline, then the faces, each layer under all letters of the next.</summary>
static class LetterQuads
{
    const float OutlineOfWidth = 0.21f;                                     // ems for a style's width of 1
    const float HeavyStroke = 0.0225f;                                      // ems that bold adds to a heavy font
    const float BoldStroke = 0.028f;                                        // ems that bold adds to any other font
    const float ShadowDrop = 0.075f;                                        // ems
    const float ShadowBlur = 0.012f;                                        // ems
    const float ShadowAlpha = 0.45f;
    const float LineThickness = 0.075f;                                     // ems
    const float UnderlineY = -0.13f;                                        // ems over the baseline
    const float StruckAt = 0.28f;                                           // ems over the baseline
    const float Slant = 0.2f;                                               // to the right for each step up
    const float Field = 2 * GlyphAtlas.Spread / (float)GlyphAtlas.Em;       // the field's whole reach, in ems

    /// <summary>
    /// The order of the Layer calls is the stacking order, since each appends behind the last. A
    /// style whose width is 0 gets no shadow either.
    /// </summary>
    public static void Draw(ReadOnlySpan<Spot> spots, UiMesh mesh, Color color, TextStyle? style)
    {
        if (color.A <= 0) return;

        if (style is { Width: > 0 })
        {
            var width = style.Width * OutlineOfWidth;
            var rim = style.Outline;
            // With an opaque rim and color.A at 0.5, the rim gets 0.25 and the shadow 0.1125.
            var alpha = rim.A * color.A * color.A;      // a fading text loses its rim first, or it would show through the faces
            var shadow = new Color(rim.R * 0.55f, rim.G * 0.5f, rim.B * 0.55f, alpha * ShadowAlpha);
            if (style.Shadow) Layer(spots, mesh, shadow, width, ShadowBlur, ShadowDrop, Kind.Shadow);
            Layer(spots, mesh, rim with { A = alpha }, width, 0, 0, Kind.Outline);
        }
        Layer(spots, mesh, color, 0, 0, 0, Kind.Face);
    }

    /// <summary>
    /// Face alone takes the tints of tags; Shadow alone is cut off half-way to its neighbours.
    /// </summary>
    enum Kind { Shadow, Outline, Face }

    static void Layer(ReadOnlySpan<Spot> spots, UiMesh mesh, Color color, float width, float blur, float drop, Kind kind)
    {
        var ink = (Color32)color;
        // In 1/64 of the field, rounded: a blur of 0.012 ems is 0.012 / 0.25 * 64 = 3.07, so 3.
        var soft = (int)(blur / Field * 64 + 0.5f);
        for (var i = 0; i < spots.Length; i++)
        {
            ref readonly var spot = ref spots[i];
            // A tint's own alpha is multiplied by the label's: 200 at color.A 0.5 becomes 100.
            var paint = kind == Kind.Face && (spot.Marks & Marks.Tinted) != 0 ? spot.Tint with { A = (byte)(spot.Tint.A * color.A) } : ink;
            // Strokes come before the place is asked for: PlaceLetter refuses letters without ink,
            // but a space must still carry its underline.
            if ((spot.Marks & (Marks.Under | Marks.Struck)) != 0) Strokes(spots, i, mesh, paint, width, soft, drop);
            // Also false while the atlas is full; the letter is then left out until the atlas
            // starts anew and has the labels redrawn.
            if (!GlyphAtlas.Shared.PlaceLetter(spot.Cut)) continue;

            // Shadows are see-through, so each ends half-way to its neighbour instead of darkening it.
            var (low, high) = kind == Kind.Shadow ? RoomAround(spots, i) : (float.NegativeInfinity, float.PositiveInfinity);
            Glyph(mesh, spot, paint, Swell(width + Stroke(spot)), soft, drop, low, high);
        }
    }

    static float Stroke(in Spot spot)
    {
        if ((spot.Marks & Marks.Bold) == 0) return 0;
        return spot.Cut.Font!.IsHeavy ? HeavyStroke : BoldStroke;
    }

    /// <summary>
    /// The field reaches 0.25 ems, so an em counts 512 steps: bold's 0.028 ems give 14. The limit
    /// of 63 is met at about 0.123 ems, and wider rims grow no further; at 64 the edge would lie
    /// where the field is 0.
    /// </summary>
    static int Swell(float ems) => Math.Clamp((int)(ems / Field * 128 + 0.5f), 0, 63);

    /// <summary>
    /// Both neighbours compute the same middle: if one's ink ends at 10 and the next begins at 12,
    /// the first stops and the second starts at 11. Beside a space, another line or the text's end
    /// the side stays open.
    /// </summary>
    static (float, float) RoomAround(ReadOnlySpan<Spot> spots, int at)
    {
        ref readonly var spot = ref spots[at];
        float low = float.NegativeInfinity, high = float.PositiveInfinity;
        if (at > 0 && Beside(spots[at - 1], spot)) low = (Right(spots[at - 1]) + spot.X + spot.Cut.Left * spot.Em) / 2;
        if (at + 1 < spots.Length && Beside(spots[at + 1], spot)) high = (LeftEdge(spots[at + 1]) + spot.X + spot.Cut.Right * spot.Em) / 2;
        return (low, high);
    }

    static bool Beside(in Spot other, in Spot spot) => other.Line == spot.Line && !other.Cut.Blank;
    static float LeftEdge(in Spot spot) => spot.X + spot.Cut.Left * spot.Em;
    static float Right(in Spot spot) => spot.X + spot.Cut.Right * spot.Em;

    static void Glyph(UiMesh mesh, in Spot spot, Color32 color, int swell, int soft, float drop, float low, float high)
    {
        const float pixel = 1f / GlyphAtlas.Side;
        var cut = spot.Cut;
        var scale = spot.Em / GlyphAtlas.Em;
        // From the middle of the cell's first pixel to the middle of its last: no neighbour shines in.
        float left = spot.X + (cut.CellLeft + 0.5f) * scale, right = spot.X + (cut.CellLeft + cut.Columns - 0.5f) * scale;
        float foot = spot.Y + (cut.CellFoot + 0.5f) * scale - drop * spot.Em, top = foot + (cut.Rows - 1) * scale;
        float u0 = (cut.Column + 0.5f) * pixel, v0 = (cut.Row + 0.5f) * pixel, v1 = v0 + (cut.Rows - 1) * pixel;
        float from = MathF.Max(left, low), to = MathF.Min(right, high);
        if (to <= from) return;

        // Must be computed before u0 moves, because both ends are measured from the uncut left
        // side.
        var u1 = u0 + (to - left) / scale * pixel;
        u0 += (from - left) / scale * pixel;
        // The lean is measured from the baseline, which stays in place: what lies above it moves
        // right, what lies below moves left.
        float lean = (spot.Marks & Marks.Slanted) == 0 ? 0 : Slant, leanTop = (top - spot.Y) * lean, leanFoot = (foot - spot.Y) * lean;
        // The place in the atlas stays between 0 and 1, so the shader's floor gets these whole
        // numbers back unchanged.
        var code = new Vector2(GlyphAtlas.Mark + swell, soft);
        Quad(mesh, color, new(from + leanFoot, foot), new(from + leanTop, top), new(to + leanTop, top), new(to + leanFoot, foot),
            code + new Vector2(u0, v0), code + new Vector2(u1, v1));
    }

    // The lines below and through a letter; neighbours of one size join into one stroke.
    static void Strokes(ReadOnlySpan<Spot> spots, int at, UiMesh mesh, Color32 color, float width, int soft, float drop)
    {
        if (Begins(spots, at, Marks.Under)) Stroke(spots, at, mesh, color, UnderlineY - drop, width, soft, Marks.Under);
        if (Begins(spots, at, Marks.Struck)) Stroke(spots, at, mesh, color, StruckAt - drop, width, soft, Marks.Struck);
    }

    /// <summary>
    /// Layer asks for every marked letter, but just the first of a joined stretch draws, so
    /// see-through strokes don't pile up.
    /// </summary>
    static bool Begins(ReadOnlySpan<Spot> spots, int at, Marks mark) =>
        (spots[at].Marks & mark) != 0 && (at == 0 || !Same(spots[at - 1], spots[at], mark));

    /// <summary>
    /// A change of line, size or tint ends the stroke: five underlined letters with a larger third
    /// one get three strokes.
    /// </summary>
    static bool Same(in Spot a, in Spot b, Marks mark) =>
        (a.Marks & b.Marks & mark) != 0 && a.Line == b.Line && a.Em == b.Em && a.Tint == b.Tint;

    static void Stroke(ReadOnlySpan<Spot> spots, int at, UiMesh mesh, Color32 color, float height, float width, int soft, Marks mark)
    {
        const float pixel = 1f / GlyphAtlas.Side;
        var last = at;
        while (last + 1 < spots.Length && Same(spots[last], spots[last + 1], mark)) last++;

        var spot = spots[at];
        // Scales the bar so that its 4 pixels of ink become 0.075 ems: at an Em of 40 the stroke
        // is 3 units thick, and the quad 17.25 high to leave room for rim and blur.
        float scale = spot.Em * LineThickness / GlyphAtlas.BarInk, half = (GlyphAtlas.BarSide / 2 - 0.5f) * scale;
        float y = spot.Y + height * spot.Em;
        // The bar's field is the same all along its length, so swell thickens it up and down only;
        // the ends are moved outwards here by hand.
        float left = spot.X - width * spot.Em, right = spots[last].X + spots[last].Advance + width * spot.Em;
        var (column, row) = GlyphAtlas.Shared.Bar;
        // One column serves both ends, so a stroke of any length samples the bar's middle.
        float u = (column + GlyphAtlas.BarSide / 2) * pixel, v0 = (row + 0.5f) * pixel, v1 = (row + GlyphAtlas.BarSide - 0.5f) * pixel;
        var code = new Vector2(GlyphAtlas.Mark + Swell(width), soft);
        Quad(mesh, color, new(left, y - half), new(left, y + half), new(right, y + half), new(right, y - half),
            code + new Vector2(u, v0), code + new Vector2(u, v1));
    }

    // Corners from the lower left round by the upper left.
    static void Quad(UiMesh mesh, Color32 color, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 uvLow, Vector2 uvHigh)
    {
        int first = mesh.Vertices.Count, corner = mesh.Triangles.Count;
        CollectionsMarshal.SetCount(mesh.Vertices, first + 4);
        CollectionsMarshal.SetCount(mesh.Triangles, corner + 6);
        // Taken after SetCount, which may move the list to a larger array. The new places hold
        // nothing useful yet, so all four corners and six indices must be written.
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices)[first..];
        vertices[3] = new(d, color, new(uvHigh.X, uvLow.Y));
        vertices[0] = new(a, color, uvLow);
        vertices[1] = new(b, color, new(uvLow.X, uvHigh.Y));
        vertices[2] = new(c, color, uvHigh);
        var triangles = CollectionsMarshal.AsSpan(mesh.Triangles)[corner..];
        // Indices count from the mesh's start: with first at 8 the triangles are 8, 9, 10 and 10,
        // 11, 8.
        triangles[5] = first;
        (triangles[0], triangles[1], triangles[2], triangles[3], triangles[4]) = (first, first + 1, first + 2, first + 2, first + 3);
    }
}
