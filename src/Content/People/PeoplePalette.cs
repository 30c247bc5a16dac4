namespace Pennyway.Content.People;

/// <summary>The one picture all clothes are coloured from, 128 × 128:
/// thirty stripes in each of two bands, dark below and light above, and white cells over them.
/// Uniforms are dyed by moving cloth to another stripe, so a stripe that staff can choose never appears on a shopper.</summary>
static class PeoplePalette
{
    const int Size = 128;
    const int BandRows = 40;

    // Stripe, colour; from 100 on they lie in the second band.
    static readonly (string Name, int Stripe, string Hex)[] own =
    [
        ("brick", 0, "C95A4E"), ("rose", 1, "D98A94"), ("peach", 2, "F0B48A"), ("straw", 3, "E8C468"), ("olive", 4, "9AA05A"), ("sage", 6, "A9BFA0"),
        ("pine", 8, "4F7A66"), ("petrol", 10, "3E7C8C"), ("steel", 12, "7F9DB5"), ("indigo", 14, "4B5590"), ("mauve", 16, "B59AC0"), ("cocoa", 18, "7A5A4A"),
        ("taupe", 19, "B7A690"), ("oat", 20, "D9D0C0"), ("coal", 22, "55525E"), ("rust", 23, "A8503E"), ("foam", 24, "6FB0A8"), ("butter", 25, "F4E2A0"),
        ("tomato", 100, "E4574A"), ("amber", 101, "F2B441"), ("leaf", 102, "5FB36B"), ("blue", 103, "3F7FC8"), ("lavender", 104, "A98AE8"), ("candy", 105, "F7A3B5"),
        ("milk", 106, "FFF7EC"), ("sun", 107, "FFC94F"), ("night", 108, "34466F"), ("mint", 109, "8ED8B4"), ("azure", 110, "62B4F0"), ("coral", 111, "F46F5E"),
        ("choco", 112, "5B3A2E"), ("jeans", 113, "4B6C9E"), ("berry", 114, "9A4E7C"), ("tan", 120, "C8884A"), ("soot", 121, "403C46"), ("linen", 124, "FBEFD9"), ("honey", 126, "E09A30"),
    ];

    // What staff dye their clothes in; a little softer than on the chips, as light adds to it.
    static readonly (Swatch Swatch, int Stripe, string Hex)[] dyes =
    [
        (Swatch.Green, 122, "74BD93"), (Swatch.Red, 127, "D2483F"), (Swatch.Teal, 128, "52BDAE"), (Swatch.SkyBlue, 117, "B0CCE1"), (Swatch.Denim, 118, "468BBA"),
        (Swatch.Ivory, 27, "F0E9D8"), (Swatch.Pearl, 29, "D6D2C5"), (Swatch.Cream, 26, "F3DDA7"), (Swatch.Navy, 9, "294870"), (Swatch.Gold, 13, "F2B613"),
        (Swatch.Brown, 17, "8D4B22"), (Swatch.Orange, 115, "EF8456"), (Swatch.Pink, 5, "FFC4CB"), (Swatch.Purple, 7, "752490"), (Swatch.Lime, 125, "94C766"),
        (Swatch.Black, 28, "3D3D3D"), (Swatch.Sand, 15, "ECD89F"), (Swatch.Blue, 11, "3B78C9"), (Swatch.Emerald, 123, "2FA877"), (Swatch.Aqua, 129, "63C7E0"),
        (Swatch.Plum, 116, "9A4E7C"), (Swatch.Slate, 119, "66728C"), (Swatch.Caramel, 21, "C8884A"),
    ];

    public static int StripeOf(string name)
    {
        foreach (var (own, stripe, _) in own) if (own == name) return stripe;
        throw new ArgumentException($"The people's palette has no {name}.");
    }

    public static Color ColorOf(string name) => Color.Hex(own.First(own => own.Name == name).Hex);

    /// <summary>A colour at a shade, from dark to light.
    /// Dark is 55 % of the colour drawn to violet, light a quarter of the way to the sun.</summary>
    public static Color Ramp(Color color, float shade)
    {
        var dark = Color.Lerp(new(color.R * 0.55f, color.G * 0.55f, color.B * 0.55f), violet, 0.25f);
        var shaded = shade < 0.75f ? Color.Lerp(dark, color, Math.Max(shade, 0) / 0.75f) : Color.Lerp(color, sunlight, shade - 0.75f);
        return shaded.With(color.A);
    }

    static readonly Color violet = Color.Hex("4A3A66"), sunlight = Color.Hex("FFF6E0");

    public static Vector2 UvOf(int stripe, float shade)
    {
        var (left, width) = Columns(stripe);
        return new((left + width / 2f) / Size, ((stripe >= 100 ? BandRows : 0) + 0.5f + (BandRows - 1) * Math.Clamp(shade, 0, 1)) / Size);
    }

    public static Texture Paint()
    {
        var pixels = new Color32[Size * Size];
        Array.Fill(pixels, new(255, 255, 255, 255));
        foreach (var (_, stripe, hex) in own) Fill(pixels, stripe, Color.Hex(hex));
        foreach (var (_, stripe, hex) in dyes) Fill(pixels, stripe, Color.Hex(hex));
        for (int row = 96; row < 106; row++)                              // lilac has no stripe but a cell
            for (int x = 0; x < 8; x++) pixels[row * Size + x] = (Color32)Ramp(Color.Hex("D29AE6"), (row - 99 + 0.5f) / 4);
        return new(Size, Size, pixels) { Name = "PeoplePalette" };
    }

    static void Fill(Color32[] pixels, int stripe, Color color)
    {
        var (left, width) = Columns(stripe);
        for (int row = 0; row < BandRows; row++)
            for (int x = 0; x < width; x++)
                pixels[((stripe >= 100 ? BandRows : 0) + row) * Size + left + x] = (Color32)Ramp(color, row / (BandRows - 1f));
    }

    static (int Left, int Width) Columns(int stripe)
    {
        stripe %= 100;
        return stripe < 4 ? (stripe * 6, 6) : (24 + (stripe - 4) * 4, 4);
    }
}
