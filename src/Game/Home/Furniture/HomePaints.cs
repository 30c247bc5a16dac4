namespace Pennyway;

/// The paints of the flat's furniture, and how they turn deeper and paler.
public static class HomePaints
{
    public static readonly Color
        Coral = new(0.94f, 0.48f, 0.43f), Mint = new(0.48f, 0.83f, 0.69f), Sun = new(0.99f, 0.8f, 0.3f), Lilac = new(0.74f, 0.64f, 0.92f), Pink = new(0.98f, 0.66f, 0.76f), Teal = new(0.3f, 0.68f, 0.68f),
        Sky = new(0.52f, 0.72f, 0.94f), Cream = new(0.99f, 0.95f, 0.88f), White = new(1, 0.99f, 0.97f), Navy = new(0.3f, 0.4f, 0.78f);

    public static readonly Color
        Kraft = new(0.82f, 0.62f, 0.42f), Wood = new(0.8f, 0.6f, 0.42f), Walnut = new(0.6f, 0.41f, 0.3f), Rope = new(0.88f, 0.76f, 0.54f), Clay = new(0.86f, 0.52f, 0.36f), Soil = new(0.36f, 0.25f, 0.2f), Bark = new(0.62f, 0.46f, 0.36f),
        Leaf = new(0.38f, 0.68f, 0.43f), LeafDeep = new(0.24f, 0.54f, 0.38f), LeafLight = new(0.56f, 0.8f, 0.46f), Cactus = new(0.38f, 0.7f, 0.48f),
        Dark = new(0.33f, 0.31f, 0.36f), Slate = new(0.38f, 0.4f, 0.5f), Steel = new(0.76f, 0.8f, 0.86f), Gold = new(0.98f, 0.78f, 0.3f), GoldDeep = new(0.87f, 0.6f, 0.2f), GoldLight = new(1, 0.9f, 0.56f),
        Glass = new(0.8f, 0.93f, 0.97f), Water = new(0.46f, 0.8f, 0.93f), Sand = new(0.99f, 0.87f, 0.6f), Bulb = new(1, 0.94f, 0.72f), Flame = new(1, 0.6f, 0.26f), FlameCore = new(1, 0.9f, 0.52f),
        Brick = new(0.86f, 0.47f, 0.37f), Stone = new(0.96f, 0.9f, 0.8f), Soot = new(0.38f, 0.24f, 0.3f), Bread = new(0.88f, 0.62f, 0.36f), Lime = new(0.62f, 0.82f, 0.38f), Orange = new(0.98f, 0.62f, 0.22f);

    /// What lies in the shade of a thing takes this from its paint.
    public static readonly Color Shade = new(0.62f, 0.5f, 0.62f);

    public static readonly Color Plum = new(0.42f, 0.24f, 0.32f);

    public static Color Deep(Color paint, float part = 0.2f) => Color.Lerp(paint, Plum, part);
    public static Color Pale(Color paint, float part = 0.3f) => Color.Lerp(paint, Cream, part);

    /// What stands out on a piece: yellow, or coral on a yellow one.
    public static Color Accent(Color main) => Beside(main, Sun, Coral);

    /// The paint wished for, unless the piece itself has it, or nearly.
    public static Color Beside(Color main, Color wish, Color other) => MathF.Abs(main.R - wish.R) + MathF.Abs(main.G - wish.G) + MathF.Abs(main.B - wish.B) < 0.06f ? other : wish;
}
