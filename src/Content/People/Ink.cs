namespace Pennyway.Content.People;

/// <summary>What a surface of a person is painted with: a stripe of the palette (cloth, which staff may dye) or a colour
/// of its own (skin, hair, eyes).</summary>
readonly record struct Ink(Color Own, Vector2 Cell, int Stripe = -1)
{
    public static Ink Cloth(string name) => new(new(1, 1, 1, 0), default, PeoplePalette.StripeOf(name));
    public static Ink Paint(string hex) => Paint(Color.Hex(hex));
    public static Ink Paint(Color color) => new(color.With(0), BodyColors.PaintCell);
    public static Ink Skin(Color color) => new(color.With(1), BodyColors.SkinCell);
    public static Ink Hair(Color color) => new(color.With(0), BodyColors.HairCell);

    /// <summary>Colour and place on the palette at a shade: 0 deep violet shade, 0.75 the colour itself, 1 sunlit.</summary>
    public (Color Color, Vector2 Uv) At(float shade) =>
        Stripe < 0 ? (PeoplePalette.Ramp(Own, shade).Linear(), Cell) : (Own, PeoplePalette.UvOf(Stripe, shade));
}
