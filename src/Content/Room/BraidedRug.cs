namespace Pennyway.Content;

/// <summary>Rounds of plaited wool: every stitch catches the light differently, and the edge is as thick as a finger.</summary>
static class BraidedRug
{
    const int Stitches = 48;
    const float LayerHeight = 0.0022f;                                    // metres
    const float Thickness = 0.016f;
    const float LowestHeight = 0.006f;

    /// <summary>Lays a rug down. Its rings go from the outside in: each has a share of the rug's size, and its wool.</summary>
    public static void Lay(Geo g, Vector3 at, Vector2 halfSize, ReadOnlySpan<(float Size, string Wool)> rings)
    {
        Span<Vector3> edge = stackalloc Vector3[Stitches];
        for (var i = 0; i < Stitches; i++) edge[i] = On((float)i / Stitches, 1, LowestHeight / 2) - V(0, 0, Thickness);
        g.Color(Color.Lerp(Color.Hex(rings[0].Wool), Color.Hex("6A2F45"), 0.4f)).Poly(Up, edge);
        for (var ring = 0; ring < rings.Length; ring++)
        {
            var (size, wool) = rings[ring];
            float height = LowestHeight + LayerHeight * ring, inner = ring + 1 < rings.Length ? rings[ring + 1].Size - 0.01f : 0;
            Color plain = Color.Hex(wool), shade = Color.Lerp(plain, Color.Hex("8A5A6E"), ring + 1 < rings.Length ? 0.13f : 0.05f);
            for (var i = 0; i < Stitches; i++)
            {
                float from = (i + 0.5f * (ring % 2)) / Stitches, till = from + 1f / Stitches, lean = 0.4f / Stitches;
                g.Color(i % 2 == 0 ? plain : shade).Poly(Up,
                    [On(from, inner, height), On(till, inner, height), On(till + lean, size, height), On(from + lean, size, height)]);
            }
        }

        Vector3 On(float turn, float size, float height) => at + Around(turn, halfSize * size, height);
    }

    public static Vector3 Around(float turn, Vector2 reach, float height)
    {
        var (sin, cos) = SinCos(turn * Tau);
        return new(cos * reach.X, height, sin * reach.Y);
    }
}
