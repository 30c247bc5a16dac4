namespace Pennyway.Content;

/// <summary>The small bursts that the shop plays by name. Callers give their place and scale.</summary>
static class Bursts
{
    internal static FxCatalog Catalog() => new()
    {
        Effects = [new() { Id = "pop", Template = Pop, Prewarm = 6 }, new() { Id = "sparkle", Template = Sparkle, Prewarm = 6 }],
    };

    // A soft puff of dust.
    static void Pop(Node node) => node.Add(new Particles
    {
        Sprite = FxSprites.DotShape, Count = 12, Life = 0.6f, Speed = 2, Spread = 110, Gravity = -0.03f, Drag = 6, Size = 0.2f,
        Colors = [WorldFx.Cream.With(0.85f), new(1, 0.98f, 0.93f, 0.9f), new(0.96f, 0.86f, 0.72f, 0.7f)],
    });

    // Small stars that twinkle upwards.
    static void Sparkle(Node node) => node.Add(new Particles
    {
        Sprite = FxSprites.TwinkleShape, Count = 11, Life = 0.8f, Speed = 2.1f, Spread = 100, Gravity = 0.02f, Drag = 4.5f, Size = 0.12f,
        Colors = [WorldFx.Gold, new(1, 0.95f, 0.75f), Color.White],
    });
}
