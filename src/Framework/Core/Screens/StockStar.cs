namespace Tarn;

/// <summary>The plain star of the stock screens.</summary>
static class StockStar
{
    static SpriteSheet? gold;

    /// <summary>One frame: a gold star with a lighter face.</summary>
    public static SpriteSheet Gold => gold ??= new()
    {
        Texture = Texture.Painted(128, 128, new Drawing(64, 64).Fill(ScreenIcons.Star, Color.Hex("FFD45E"), Color.Hex("F0A02C"))),
    };

    public static StarView Create(Node parent, float size)
    {
        var root = ScreenKit.Box("Star", parent).Pin(new(0.5f), default, new(size));
        var glow = ScreenKit.Glow(root, Color.Hex("FFE9A8"), size * 2.2f);
        var empty = ScreenKit.Icon(root, ScreenIcons.Star, ScreenKit.Line, size, "Empty");
        var gold = Book(root, "Gold", Gold, size);
        var sparkle = ScreenKit.Icon(root, ScreenIcons.Star, Color.White, size * 0.3f, "Sparkle");
        return root.Add(new StarView { EmptyStar = empty, GoldStar = gold, Glow = glow, Sparkle = sparkle });
    }

    /// <summary>A flip-book picture that stands still until it is told to play.</summary>
    public static SpriteSheetPlayer Book(Node parent, string name, SpriteSheet sheet, float size)
    {
        var box = ScreenKit.Box(name, parent).Pin(new(0.5f), default, new(size));
        box.Add(new RawImage { Color = Color.White, Uv = new(0, 0, 1, 1), TakesTouches = false });
        return box.Add(new SpriteSheetPlayer { PlayOnEnable = false, Sheet = sheet });
    }
}
