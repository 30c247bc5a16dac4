namespace Pennyway;

/// Why a stocker goes: a bare compartment, a low one, one with room, a few units only, new goods, or a place of goods that are no longer sold.
public enum ErrandKind { Empty, Low, TopUp, Small, New, Reuse }

/// One thing a stocker could do next.
public readonly record struct Errand(Section Section, ProductDefinition Product, ErrandKind Kind, float Score, int Units);

/// A stocker's way with one carton: up to three compartments of its product. What stands here, nobody else plans with.
public sealed class Trip
{
    public const int MostStops = 3;

    readonly Section?[] stops = new Section?[MostStops];
    readonly int[] units = new int[MostStops];
    int planned;

    /// None between two trips.
    public ProductDefinition? Product { get; private set; }
    public ErrandKind Kind { get; private set; }
    public float Score { get; private set; }

    /// Units that are spoken for in the storeroom and not yet on a shelf.
    public int Load { get; private set; }

    /// The shelves as they were when this trip was last weighed against others.
    public int Weighed { get; set; }

    public bool Under => Product != null;
    public bool Full => planned == MostStops;

    public void Begin(in Errand errand, int load, int weighed)
    {
        End();
        (Product, Kind, Score, Load, Weighed) = (errand.Product, errand.Kind, errand.Score, load, weighed);
    }

    public void End()
    {
        Array.Clear(stops);
        Array.Clear(units);
        (Product, Load, planned) = (null, 0, 0);
    }

    public void Add(Section section, int count)
    {
        if (!Full) (stops[planned], units[planned++]) = (section, count);
    }

    /// −1: the compartment is none of its stops.
    public int UnitsFor(Section section)
    {
        for (var i = 0; i < planned; i++) if (stops[i] == section) return units[i];
        return -1;
    }

    public Section? Next(Func<Section, bool> wanted)
    {
        for (var i = 0; i < planned; i++) if (stops[i] is { Alive: true } stop && wanted(stop)) return stop;
        return null;
    }

    public void Leave(Section? section)
    {
        for (var i = 0; i < planned; i++) if (stops[i] == section) (stops[i], units[i]) = (null, 0);
    }

    public void Placed(Section section)
    {
        Load = Math.Max(0, Load - 1);
        for (var i = 0; i < planned; i++) if (stops[i] == section) units[i] = Math.Max(0, units[i] - 1);
    }

    /// The storeroom holds less than was planned: the last stops go short.
    public void Shrink(int load)
    {
        Load = Math.Min(Load, load);
        for (int i = 0, left = Load; i < planned; i++)
        {
            units[i] = Math.Min(units[i], left);
            left -= units[i];
            if (units[i] == 0) stops[i] = null;
        }
    }
}
