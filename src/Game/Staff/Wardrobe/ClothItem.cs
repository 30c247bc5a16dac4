namespace Pennyway;

/// <summary>Where a piece of clothing goes.</summary>
public enum ClothSlot { Hat, Top, Bottom, Shoes, Apron }

/// <summary>One piece of clothing in one colour, as the wardrobe sells it. The price is in cents.</summary>
public sealed class ClothItem(string id, ClothSlot slot, string shape, string key, Color chip, int price, UniformPart part)
{
    public string Id => id;
    public ClothSlot Slot => slot;
    public string Shape => shape;
    public string Name => Tr.Get(key);
    public UniformPart Part => part;
    public int Price => price;
    public bool IsFree => price < 1;

    /// <summary>The colour of the dot that stands for the item on a card.</summary>
    public Color DotColor { get; } = chip;
    /// <summary>The second colour of the item's dot on a card; the first one again unless it has two.</summary>
    public Color Chip2 { get; init; } = chip;
    public bool TwoTone { get; init; }

    public ApronCut Cut { get; init; }
    public Swatch ApronColor { get; init; }
    public bool WomenOnly { get; init; }

    /// <summary>Whether the item is no clothing at all: no hat, or whatever shoes they come in.</summary>
    public bool Nothing => string.IsNullOrEmpty(part.Piece) && Cut == ApronCut.None;

    public bool Fits(bool woman) => woman || !WomenOnly;
}

/// <summary>A cut of clothes, in all its colours.</summary>
public sealed class ClothShape(string id, string key, ClothSlot slot)
{
    public string Id => id;
    public ClothSlot Slot => slot;
    public string Name => Tr.Get(key);
    public List<ClothItem> Items { get; } = [];

    public bool Fits(bool woman) => Items.Exists(item => item.Fits(woman));
}
