namespace Pennyway;

/// <summary>What a piece of the flat's furniture is for.</summary>
public enum HomeKind { Seating, Table, Bed, Storage, Lamp, Plant, Rug, Wall, Kitchen, Cat, Decor }

/// <summary>A colour that a piece of furniture comes in.</summary>
public readonly record struct HomeTint(string Id, Color Color, string NameKey)
{
    public string Name => Tr.Get(NameKey);
}

/// <summary>One piece of furniture for the flat, as its line in furniture.txt gives it. Shared and never changed after loading.</summary>
public sealed class HomeItem
{
    public string Id { get; init; } = "";
    public string NameKey { get; init; } = "";
    public HomeKind Kind { get; init; }
    /// <summary>How many cells it takes, as it faces the viewer.</summary>
    public int Columns { get; init; } = 1;
    public int Rows { get; init; } = 1;
    public bool OnWall { get; init; }
    public float Height { get; init; } = 1;                               // metres
    public int Price { get; init; }                                       // cents
    public int Comfort { get; init; }
    public HomeTint[] Tints { get; init; } = [];
    /// <summary>The rooms that offer it, a bit for each.</summary>
    public int OfferedIn { get; init; }
    /// <summary>Whether it may go only where it is offered.</summary>
    public bool OneRoom { get; init; }
    /// <summary>The height of its top, on which small things may stand, in metres; 0: nothing may.</summary>
    public float TopHeight { get; init; }
    /// <summary>The cells of its top; "0" for one that carries nothing.</summary>
    public string TopCells { get; init; } = "";
    public bool StandsOnTops { get; init; }
    /// <summary>Whether one can work at it.</summary>
    public bool Desk { get; init; }
    /// <summary>Where its light comes from, in metres to the right and up.</summary>
    public Vector2? Bulb { get; init; }
    /// <summary>Whether everybody has one from the start; it is never sold.</summary>
    public bool Given { get; init; }

    /// <summary>Puts the piece in a tint under a parent, its front towards −z:
    /// on the floor around the parent's origin, or on the wall behind it.
    /// The last number has a bit for each cell of its top that something else stands on; its own trinkets are missing there.</summary>
    public Func<Node, int, int, Node>? ModelSource { get; set; }

    public Func<Sprite?>? IconSource { get; set; }

    Sprite? icon;

    public Sprite? Icon => icon = icon.IfAlive ?? IconSource?.Invoke();
    public string Name => Tr.Get(NameKey);
    public bool IsRug => Kind == HomeKind.Rug;
    public bool HasTop => TopHeight > 0;
    public bool CostsNothing => Price == 0 && !Given;

    /// <summary>Whether small things may stand on a cell of its top, counted from the front left as the piece faces the viewer.</summary>
    public bool Carries(int x, int z)
    {
        if (!HasTop || x < 0 || z < 0 || x >= Columns || z >= Rows) return false;
        int cell = x + z * Columns;
        return cell >= TopCells.Length || TopCells[cell] != '0';
    }
}
