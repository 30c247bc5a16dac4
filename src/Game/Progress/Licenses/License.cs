namespace Pennyway;

/// <summary>A product line that the player buys with game money.</summary>
public sealed class License
{
    public string Id { get; }
    string NameKey { get; }
    /// <summary>The aisle by which a catalogue without the products' table finds the licence's goods.</summary>
    public string Aisle { get; }
    public int Level { get; }
    public int Cost { get; }                                              // cents
    /// <summary>The product whose icon stands for the licence.</summary>
    public string Picture { get; }
    /// <summary>The storey whose goods it covers, 0 to 3; 4 = the vending machines.</summary>
    public int Floor { get; }
    /// <summary>Whether the licence comes with its storey and is never sold.</summary>
    public bool WithFloor { get; }
    /// <summary>Whether the licence came once licences were sold: no old shop has its goods for free.</summary>
    public bool Fresh { get; }
    /// <summary>The side line within the storey; empty for the main one.</summary>
    public string Line { get; }

    readonly List<string> ids = [], added = [];
    readonly HashSet<string> covered = new(StringComparer.Ordinal);

    public License(string id, string name, string aisle, int level, int cost, string picture,
        int floor = 0, bool withFloor = false, bool old = false, string line = "")
    {
        (Id, NameKey, Aisle, Level, Cost, Picture) = (id, name, aisle, level, cost, picture);
        (Floor, WithFloor, Fresh, Line) = (floor, withFloor, !old, line);
    }

    /// <summary>The ids of the licence's goods, in the order of the products' table.</summary>
    public IReadOnlyList<string> Ids => ids;
    /// <summary>The ids of the licence's goods that came with an update.</summary>
    public IReadOnlyList<string> Added => added;

    /// <summary>Adds a good to the licence, while the products' table is read, each time a catalogue is made.</summary>
    public void List(string productId, bool later)
    {
        if (ids.Contains(productId)) return;
        ids.Add(productId);
        if (later) added.Add(productId);
        covered.Add(productId);
    }

    public string Name => Tr.Get(NameKey);
    public bool Vend => Floor == Licenses.MachineChain;
    public int ShopFloor => Vend ? 0 : Floor;
    public bool CostsNothing => Cost < 1 && !WithFloor;
    public string? UpdateTag => field ??= added.Count > 0 ? Id + Licenses.UpdateSuffix : null;

    public bool Covers(ProductDefinition? product) => Covers(product?.Id);
    public bool Covers(string? productId) => productId != null && covered.Contains(productId);
    public bool IsAdded(ProductDefinition? product) => IsAdded(product?.Id);
    bool IsAdded(string? productId) => productId != null && added.Contains(productId);
    /// <summary>Covers a product that isn't in the licence's own list.</summary>
    public void Adopt(string productId) => covered.Add(productId);
}

/// <summary>How often shoppers wished for goods of a licence the shop lacks.</summary>
public sealed class AskSave
{
    public string? license;
    public int count;
}
