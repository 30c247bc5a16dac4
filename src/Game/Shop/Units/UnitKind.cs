namespace Pennyway;

/// <summary>The row of a storey in which a unit stands: against the back wall, or out in the middle of the room.</summary>
public enum Lane { Wall, Front }

/// <summary>How a product is kept, and what a unit keeps. Saved as numbers: never reorder.</summary>
public enum StorageKind { Dry, Cold, Frozen, Fresh, Bakery, Candy, Deli, Toys, Home, Cafe, VendDrink, VendSnack, VendJapan }

/// <summary>A unit in the shop of a new game: its cell at the wall, and a product id a section (empty leaves it empty).</summary>
public sealed record StartUnit(UnitKind? Unit, int Cell, string[] Products);

/// <summary>One kind of shop unit. The extra till and the café seating are built here; all others come from the catalogue.</summary>
public sealed class UnitKind
{
    public const string TillId = "till";
    public const int TillPrice = 150000;                                  // cents
    public const int TillLevel = 12;
    public const int MaxTills = 3;
    public const int MaxSeatUnits = 8;
    public const float Plinth = 0.12f;                                    // metres
    public const float Board = 0.03f;                                     // metres

    // Café seats get comfier at these levels, for these shares of the unit's price.
    static readonly int[] comfortLevels = [23, 26];
    static readonly float[] comfortCost = [0.5f, 0.8f];

    public string Id { get; init; } = "";
    public string NameKey { get; init; } = "";
    /// <summary>How many cells the unit takes in its row.</summary>
    public int Width { get; init; } = 1;
    public int Rows { get; init; } = 4;
    public float Height { get; init; } = 1.75f;
    public float Depth { get; init; } = 0.45f;
    public int Price { get; init; } = 15000;                              // cents
    public StorageKind Storage { get; init; }
    public int UnlockLevel { get; init; } = 1;
    public Color Paint { get; init; } = new(0.75f, 0.89f, 0.82f);
    public Lane Lane { get; init; }
    public Func<Sprite?>? IconSource { get; set; }

    Sprite? icon;

    public string DisplayName => Tr.Get(NameKey);
    public Sprite? Icon => icon = icon.IfAlive ?? IconSource?.Invoke();
    public bool IsTill => Id == TillId;
    /// <summary>Whether it is a vending machine.</summary>
    public bool IsMachine => Vends(Storage);
    public static bool Vends(StorageKind kind) => kind is StorageKind.VendDrink or StorageKind.VendSnack or StorageKind.VendJapan;

    /// <summary>Gives a unit that is built in code its picture, once the catalogue has one.</summary>
    public void UseIcon(Sprite? sprite)
    {
        if (!Icon.Alive) icon = sprite;
    }

    /// <summary>Whether the unit may hold the product.</summary>
    public bool Keeps(ProductDefinition? product) =>
        product != null && !IsTill && product.KeptIn(Storage) && (!IsMachine || Vending.CanHold(this, product));

    /// <summary>Whether the unit is made for the product, not just willing to take it.</summary>
    public bool IsHomeOf(ProductDefinition? product) =>
        product != null && !IsTill && product.Storage == Storage && (!IsMachine || Vending.CanHold(this, product));

    public float RowPitch => (Height - Plinth - 2 * Board) / Rows;
    public float BoardTop(int row) => Plinth + row * RowPitch;

    public static UnitKind Till { get; } = new()
    {
        Id = TillId, NameKey = "Ek kasa", Width = 2, Rows = 1, Height = 1, Depth = 1.25f, Price = TillPrice, UnlockLevel = TillLevel,
        Paint = new(0.62f, 0.86f, 0.74f), Lane = Lane.Front,
    };

    public static IReadOnlyList<UnitKind> Seating => seating;

    // In the order of `CafeLayout`, which says how each is laid out.
    static readonly UnitKind[] seating =
    [
        MakeSeating("cafe_bistro", "Bistro masası", 1, 1.05f, 25000, 22, new(0.48f, 0.83f, 0.69f)),
        MakeSeating("cafe_table4", "Aile masası", 2, 1.05f, 55000, 23, new(0.82f, 0.62f, 0.42f)),
        MakeSeating("cafe_sofa", "Koltuk köşesi", 2, 1.05f, 80000, 24, new(0.94f, 0.48f, 0.43f)),
    ];

    static UnitKind MakeSeating(string id, string name, int width, float depth, int price, int level, Color paint) => new()
    {
        Id = id, NameKey = name, Width = width, Rows = 1, Height = 0.75f, Depth = depth, Price = price, UnlockLevel = level,
        Storage = StorageKind.Cafe, Paint = paint, Lane = Lane.Front,
    };

    /// <summary>The levels at which it can be bettered, and for which shares of its price.</summary>
    public int[] TierLevels => IsSeating ? comfortLevels : Unit.TierLevels;
    public float[] TierShares => IsSeating ? comfortCost : Unit.TierCost;

    public bool IsSeating => SeatKind(Id) >= 0;
    public int SeatCount => CafeLayout.Of(SeatKind(Id))?.Spots.Length ?? 0;

    /// <summary>The unit's index in Seating, or -1.</summary>
    public static int SeatKind(string? id) => Array.FindIndex(seating, unit => unit.Id == id);
    public static UnitKind? SeatingOf(string? id) => SeatKind(id) is >= 0 and var kind ? seating[kind] : null;

    /// <summary>Adds the café seating to a list of unit kinds on offer.</summary>
    public static void AddSeating(List<UnitKind> into, ShopCatalog? catalog)
    {
        foreach (var unit in seating)
        {
            if (into.Contains(unit)) continue;
            if (catalog != null) unit.UseIcon(catalog.Icon(unit.Id, "sofa"));
            into.Add(unit);
        }
    }
}
