/*
 * Holds the named paints as shared constants and derives further colours from them. Deepen and
 * Pale blend a paint towards a fixed one, while Accent and Beside choose between two paints by how
 * close the piece's own is. The methods keep no state, so the same arguments give the same colour.
 */
namespace Pennyway;

/// <summary>The paints of the flat's furniture, and how they turn deeper and paler.</summary>
public static class HomePaints
{
    public static readonly Color Coral = new(0.94f, 0.48f, 0.43f);
    public static readonly Color Mint = new(0.48f, 0.83f, 0.69f);
    /// <summary>
    /// Accent's first choice; a change here also moves the range of paints that get Coral instead.
    /// </summary>
    public static readonly Color Sun = new(0.99f, 0.8f, 0.3f);
    public static readonly Color Lilac = new(0.74f, 0.64f, 0.92f);
    public static readonly Color Pink = new(0.98f, 0.66f, 0.76f);
    public static readonly Color Teal = new(0.3f, 0.68f, 0.68f);
    public static readonly Color Sky = new(0.52f, 0.72f, 0.94f);
    /// <summary>
    /// Pale blends towards this, so changing it shifts the paled paints too.
    /// </summary>
    public static readonly Color Cream = new(0.99f, 0.95f, 0.88f);
    public static readonly Color White = new(1, 0.99f, 0.97f);
    public static readonly Color Navy = new(0.3f, 0.4f, 0.78f);

    public static readonly Color Kraft = new(0.82f, 0.62f, 0.42f);
    public static readonly Color Wood = new(0.8f, 0.6f, 0.42f);
    public static readonly Color Walnut = new(0.6f, 0.41f, 0.3f);
    public static readonly Color Rope = new(0.88f, 0.76f, 0.54f);
    public static readonly Color Clay = new(0.86f, 0.52f, 0.36f);
    public static readonly Color Soil = new(0.36f, 0.25f, 0.2f);
    public static readonly Color Bark = new(0.62f, 0.46f, 0.36f);
    public static readonly Color Leaf = new(0.38f, 0.68f, 0.43f);
    public static readonly Color LeafDeep = new(0.24f, 0.54f, 0.38f);
    public static readonly Color LeafLight = new(0.56f, 0.8f, 0.46f);
    public static readonly Color Cactus = new(0.38f, 0.7f, 0.48f);
    public static readonly Color Dark = new(0.33f, 0.31f, 0.36f);
    public static readonly Color Slate = new(0.38f, 0.4f, 0.5f);
    public static readonly Color Steel = new(0.76f, 0.8f, 0.86f);
    public static readonly Color Gold = new(0.98f, 0.78f, 0.3f);
    public static readonly Color GoldDeep = new(0.87f, 0.6f, 0.2f);
    public static readonly Color GoldLight = new(1, 0.9f, 0.56f);
    public static readonly Color Glass = new(0.8f, 0.93f, 0.97f);
    public static readonly Color Water = new(0.46f, 0.8f, 0.93f);
    public static readonly Color Sand = new(0.99f, 0.87f, 0.6f);
    public static readonly Color Bulb = new(1, 0.94f, 0.72f);
    public static readonly Color Flame = new(1, 0.6f, 0.26f);
    public static readonly Color FlameCore = new(1, 0.9f, 0.52f);
    public static readonly Color Brick = new(0.86f, 0.47f, 0.37f);
    public static readonly Color Stone = new(0.96f, 0.9f, 0.8f);
    public static readonly Color Soot = new(0.38f, 0.24f, 0.3f);
    public static readonly Color Bread = new(0.88f, 0.62f, 0.36f);
    public static readonly Color Lime = new(0.62f, 0.82f, 0.38f);
    public static readonly Color Orange = new(0.98f, 0.62f, 0.22f);

    /// <summary>The tint that a paint takes on in the shade of a thing.</summary>
    public static readonly Color Shade = new(0.62f, 0.5f, 0.62f);

    /// <summary>
    /// The end point of Deepen: a part of 1 gives exactly this colour.
    /// </summary>
    public static readonly Color Plum = new(0.42f, 0.24f, 0.32f);

    /// <summary>
    /// Blending pulls each channel towards Plum instead of scaling it down, so channels already
    /// below Plum's rise: with 0.2, Soil's red goes from 0.36 to 0.372.
    /// </summary>
    public static Color Deepen(Color paint, float part = 0.2f) => Color.Lerp(paint, Plum, part);
    /// <summary>
    /// The goal is Cream, not pure white, so paled paints stay warm. White itself loses a little
    /// blue: 0.97 becomes 0.943 with 0.3.
    /// </summary>
    public static Color Pale(Color paint, float part = 0.3f) => Color.Lerp(paint, Cream, part);

    /// <summary>The paint for what stands out on a piece: yellow, or coral on a yellow one.</summary>
    public static Color Accent(Color main) => Beside(main, Sun, Coral);

    /// <summary>The paint wished for, unless the piece itself has it, or nearly.</summary>
    public static Color Beside(Color main, Color wish, Color other)
    {
        // Sums the differences of the three channels, so small ones add up; alpha plays no part.
        float apart = MathF.Abs(main.R - wish.R) + MathF.Abs(main.G - wish.G) + MathF.Abs(main.B - wish.B);
        // Gold against Sun differs by 0.01 + 0.02 + 0 = 0.03, so a gold piece gets the other
        // paint; Orange differs by 0.27 and keeps the wish. The other paint isn't compared with
        // main, so the caller has to pass one that stands out.
        return apart < 0.06f ? other : wish;
    }
}
