namespace Pennyway;

/// <summary>Measures where letters really are, for layout checks: how near two texts come, and how far one sticks out of its box.</summary>
public static class TextInk
{
    const float InkReach = 0.03f;                                         // of a letter's size, by which its ink is counted wider

    static readonly List<Area> glyphsA = new(64), glyphsB = new(64);
    static readonly List<Area> linesA = new(4), linesB = new(4);

    // The ink of every visible letter and of every line, in the label's own units; false without any.
    static bool Read(Label? label, List<Area> glyphs, List<Area> lines)
    {
        glyphs.Clear();
        lines.Clear();
        if (!label.Alive || !label.Running) return false;

        if (label.Pending) label.Rebuild();
        int current = -1;
        foreach (var letter in label.Letters)
        {
            if (!letter.Visible) continue;
            var ink = Glyph(letter);
            if (lines.Count == 0 || letter.Line != current) lines.Add(ink);
            current = letter.Line;
            lines[^1] = Union(lines[^1], ink);
            glyphs.Add(ink);
        }
        return glyphs.Count > 0;
    }

    // A letter's ink: its quad without the empty border around the glyph.
    static Area Glyph(Letter letter)
    {
        var (min, max) = (Vector2.Min(letter.Min, letter.Max), Vector2.Max(letter.Min, letter.Max));
        if (letter.Scale > 0)
        {
            var surplus = max - min - new Vector2(letter.Glyph.Width, letter.Glyph.Height) * letter.Scale;
            var inwards = Vector2.Max(surplus, default) / 2;
            (min, max) = (min + inwards, max - inwards);
        }
        var wider = new Vector2(InkReach * letter.Size);
        return Span(min - wider, max + wider);
    }

    static Area Union(Area a, Area b) => Span(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max));

    static Area ToScreen(RectNode rect, Area area)
    {
        var (a, b) = (At(area.Min), At(area.Max));
        return Span(Vector2.Min(a, b), Vector2.Max(a, b));

        Vector2 At(Vector2 local)
        {
            var point = Vector3.Transform(new(local, 0), rect.ToWorld);
            return new(point.X, point.Y);
        }
    }

    /// <summary>How many pixels lie between the nearest letters of two texts; below 0 by how much two of them overlap.</summary>
    public static float Gap(Label? a, Label? b)
    {
        if (!Read(a, glyphsA, linesA) | !Read(b, glyphsB, linesB)) return float.MaxValue;

        for (int i = 0; i < glyphsB.Count; i++) glyphsB[i] = ToScreen(b!.Rect, glyphsB[i]);
        float nearest = float.MaxValue;
        foreach (var local in glyphsA)
        {
            var one = ToScreen(a!.Rect, local);
            foreach (var other in glyphsB)
            {
                var shared = Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min);
                if (shared is { X: > 1, Y: > 1 }) return -MathF.Min(shared.X, shared.Y);
                nearest = MathF.Min(nearest, Vector2.Max(-shared, default).Length());
            }
        }
        return nearest;
    }

    /// <summary>How far the ink sticks out of the label's own box.</summary>
    public static float OutsideBox(Label? label)
    {
        if (!Read(label, glyphsA, linesA)) return 0;
        var (ink, box) = (Whole(), label!.Rect.Area);
        var beyond = Vector2.Max(box.Min - ink.Min, ink.Max - box.Max);
        return MathF.Max(0, MathF.Max(beyond.X, beyond.Y));
    }

    static Area Whole()
    {
        var all = linesA[0];
        foreach (var line in linesA) all = Union(all, line);
        return all;
    }

    static Area Span(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
}
