namespace Pennyway.Content;

/// <summary>Cuts a photograph out like a sticker: a white rim around it and a soft shadow below.</summary>
static class StickerRim
{
    const int RimWidth = 7;                                               // pixels
    const int ShadowDrop = 5;                                             // by which the shadow lies lower
    const int ShadowBlur = 3;                                             // by which the shadow is blurred, twice
    const int Reach = RimWidth + 1;
    const int Disc = 2 * Reach + 1;                                       // pixels: the stamp's sides
    const float ShadowDarkness = 0.25f;

    static readonly Color32 paper = (Color32)Color.Hex("FFFDF7"), dusk = (Color32)Color.Hex("5A4650");

    static readonly float[] stamp = [.. Enumerable.Range(0, Disc * Disc).Select(i => Within(i % Disc - Reach, i / Disc - Reach))];

    static float Within(int x, int y) => Math.Clamp(RimWidth + 0.5f - new Vector2(x, y).Length(), 0, 1);

    static float[] rim = [], shadow = [], across = [];                    // used again for every picture
    static readonly Lock bench = new();                                   // workers take turns at it

    /// <summary>Adds the rim and the shadow to a picture of `size` times `size` pixels.</summary>
    public static void Add(Color32[] picture, int size)
    {
        using var turn = bench.EnterScope();
        int count = size * size;
        if (rim.Length != count) (rim, shadow, across) = (new float[count], new float[count], new float[count]);
        Grow(picture, size);
        Soften(rim, size);
        Soften(shadow, size);
        for (int y = 0; y < size; y++) for (int x = 0; x < size; x++)
        {
            int i = y * size + x;
            if (picture[i].A == 255) continue;
            float dark = y + ShadowDrop < size ? shadow[i + ShadowDrop * size] * ShadowDarkness : 0;
            if (rim[i] == 0 && dark == 0) continue;
            picture[i] = Blend(picture[i], picture[i].A / 255f, Blend(paper, rim[i], dusk with { A = (byte)(dark * 255) }));
        }
    }

    // How much of each pixel lies within the rim: every edge pixel stamps a disc.
    static void Grow(Color32[] picture, int size)
    {
        Array.Clear(rim);
        for (int y = 0; y < size; y++) for (int x = 0; x < size; x++)
        {
            int i = y * size + x;
            if (picture[i].A < 128) continue;
            rim[i] = 1;
            bool inside = x > 0 && y > 0 && x < size - 1 && y < size - 1;
            if (inside && picture[i - 1].A > 127 && picture[i + 1].A > 127 && picture[i - size].A > 127 && picture[i + size].A > 127)
                continue;
            for (int v = Math.Max(y - Reach, 0); v <= Math.Min(y + Reach, size - 1); v++)
            {
                int left = Math.Max(x - Reach, 0), right = Math.Min(x + Reach, size - 1);
                var row = rim.AsSpan(v * size + left, right - left + 1);
                var disc = stamp.AsSpan((v - y + Reach) * Disc + left - x + Reach, row.Length);
                for (int u = 0; u < row.Length; u++) if (disc[u] > row[u]) row[u] = disc[u];
            }
        }
    }

    // Into the shadow.
    static void Soften(float[] from, int size)
    {
        for (int line = 0; line < size; line++) Slide(from, across, line * size, 1, size);
        for (int column = 0; column < size; column++) Slide(across, shadow, column, size, size);
    }

    static void Slide(float[] from, float[] to, int start, int step, int size)
    {
        float sum = 0;
        for (int i = -ShadowBlur; i < size; i++)
        {
            if (i + ShadowBlur < size) sum += from[start + (i + ShadowBlur) * step];
            if (i - ShadowBlur - 1 >= 0) sum -= from[start + (i - ShadowBlur - 1) * step];
            if (i >= 0) to[start + i * step] = sum / (2 * ShadowBlur + 1);
        }
    }

    static Color32 Blend(Color32 top, float cover, Color32 below)
    {
        float rest = below.A / 255f * (1 - cover), alpha = cover + rest;
        if (alpha < 0.002f) return default;
        return new(Mix(top.R, below.R), Mix(top.G, below.G), Mix(top.B, below.B), (byte)Round(alpha * 255));

        byte Mix(byte a, byte b) => (byte)Round((a * cover + b * rest) / alpha);
    }
}
