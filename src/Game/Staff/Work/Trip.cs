namespace Pennyway;

/// <summary>Why a stocker goes: a bare compartment, a low one, one with room, a few items only, new goods,
/// or a place of goods that are no longer sold.</summary>
public enum ErrandKind { Empty, Low, TopUp, Small, New, Reuse }

/// <summary>One thing a stocker could do next.</summary>
public readonly record struct Errand(Section Section, ProductDefinition Product, ErrandKind Kind, float Score, int Count);

/// <summary>A stocker's way with one box: the compartment it is for, and its neighbours if there is room left.
/// What stands here, nobody else plans with.</summary>
public sealed class Trip
{
    const int MostStops = 12;

    readonly (Section? Section, ProductDefinition? Product, int Count)[] stops = new (Section?, ProductDefinition?, int)[MostStops];
    int planned;

    /// <summary>What the trip is mainly for; none between two trips.</summary>
    public ProductDefinition? Product { get; private set; }
    public ErrandKind Kind { get; private set; }
    public float Score { get; private set; }

    /// <summary>The number of the look at the shelves by which this trip was last weighed against others.</summary>
    public int Weighed { get; set; }

    public bool UnderWay => Product != null;
    public bool HasAllStops => planned == MostStops;

    /// <summary>How many items are spoken for in the storeroom and not yet on a shelf.</summary>
    public int Load
    {
        get
        {
            var load = 0;
            for (var i = 0; i < planned; i++) load += stops[i].Count;
            return load;
        }
    }

    public int GoodsOf(ProductDefinition product)
    {
        var count = 0;
        for (var i = 0; i < planned; i++) if (stops[i].Product == product) count += stops[i].Count;
        return count;
    }

    /// <summary>How many items a compartment gets on the trip; −1: it is none of its stops.</summary>
    public int GoodsFor(Section section)
    {
        for (var i = 0; i < planned; i++) if (stops[i].Section == section) return stops[i].Count;
        return -1;
    }

    public void Begin(in Errand errand, int weighed)
    {
        End();
        (Product, Kind, Score, Weighed) = (errand.Product, errand.Kind, errand.Score, weighed);
    }

    public void End()
    {
        Array.Clear(stops);
        (Product, planned) = (null, 0);
    }

    public void Add(Section section, ProductDefinition product, int count)
    {
        if (!HasAllStops) stops[planned++] = (section, product, count);
    }

    /// <summary>The next compartment that still wants something.</summary>
    public Section? NextStop()
    {
        for (var i = 0; i < planned; i++) if (stops[i] is { Section: { Alive: true } section, Count: > 0 }) return section;
        return null;
    }

    public void Leave(Section? section)
    {
        for (var i = 0; i < planned; i++) if (stops[i].Section == section) stops[i] = default;
    }

    public void CountPlaced(Section section)
    {
        for (var i = 0; i < planned; i++) if (stops[i].Section == section) stops[i].Count = Math.Max(0, stops[i].Count - 1);
    }

    /// <summary>Shortens the trip's last stops, because the storeroom holds less of a product than was planned.</summary>
    public void Shrink(ProductDefinition product, int to)
    {
        for (var i = 0; i < planned; i++)
        {
            if (stops[i].Product != product) continue;
            stops[i].Count = Math.Min(stops[i].Count, to);
            to -= stops[i].Count;
        }
    }

    public ProductDefinition? ProductAt(int stop) => stop < planned ? stops[stop].Product : null;
}
