namespace Pennyway;

/// <summary>A plant for the window garden. Its id stands in saves, its place in the list on cards.</summary>
public sealed record Seed(string Id, string NameKey, int Days, int Bunches, int Level, int Cents, Color Leaf, Color? Fruit = null)
{
    public static readonly Seed[] All =
    [
        new("mint", "Nane", 2, 5, 3, 150, new(0.42f, 0.78f, 0.52f)),
        new("parsley", "Maydanoz", 2, 5, 3, 150, new(0.3f, 0.62f, 0.32f)),
        new("basil", "Fesleğen", 3, 5, 3, 170, new(0.38f, 0.7f, 0.36f)),
        new("strawberry", "Çilek", 4, 6, 5, 240, new(0.36f, 0.66f, 0.4f), new(0.93f, 0.3f, 0.32f)),
        new("tomato", "Kiraz domates", 5, 6, 5, 260, new(0.34f, 0.6f, 0.34f), new(0.96f, 0.42f, 0.26f)),
    ];

    public string Name => Tr.Get(NameKey);

    /// <summary>The plant by its id; null for an empty pot and for a plant that nobody knows.</summary>
    public static Seed? Of(string? id)
    {
        foreach (var seed in All) if (seed.Id == id) return seed;
        return null;
    }
}
