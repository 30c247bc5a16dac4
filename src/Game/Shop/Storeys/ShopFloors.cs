namespace Pennyway;

/// <summary>A storey as it is named inside a sentence.</summary>
public readonly record struct Storey(int Floor);

/// <summary>The building's storeys: what each is called, when it opens and what it costs.</summary>
public static partial class ShopFloors
{
    public const int Count = 4;
    public const float Height = 3.6f;                                     // metres
    const int TeaseLevel = 10;                                            // the first upper storey is offered from here

    const int TeaseAhead = 4;                                             // levels before a later storey unlocks

    /// <summary>All storeys: name, level, price in cents, and colour.</summary>
    public static readonly (string Name, int Level, int Price, Color Color)[] AllKeys =
    [
        ("Market", 1, 0, new(0.74f, 0.88f, 0.81f)),
        ("Oyuncakçı", 14, 200000, new(0.98f, 0.78f, 0.84f)),
        ("Ev ve Mutfak", 18, 500000, new(0.78f, 0.86f, 0.98f)),
        ("Kafe ve Fırın", 22, 900000, new(0.96f, 0.84f, 0.66f)),
    ];

    static readonly Func<(string Name, int Level, int Price, Color Color), (string, int, int, Color)> translate =
        row => (Tr.Get(row.Name), row.Level, row.Price, row.Color);

    public static (string Name, int Level, int Price, Color Color)[] All => Tr.Rows(AllKeys, translate)!;

    /// <summary>Whether a storey shows itself: the next one does a few levels before it can be bought.</summary>
    public static bool InSight(int floor, int open, int level)
    {
        if (floor < 0 || floor > open) return false;
        if (floor < open) return true;
        return floor < Count && level >= (floor < 2 ? TeaseLevel : AllKeys[floor].Level - TeaseAhead);
    }

    public static string Name(int floor) => All[Math.Clamp(floor, 0, Count - 1)].Name;

    /// <summary>A storey's number as people there count: where they speak of a ground floor, the first is the one above it.</summary>
    public static int Number(int floor) => Tr.Language is "ja" or "ko" or "ru" or "zh" ? floor + 1 : floor;

    /// <summary>A storey's number as it stands on the lift.</summary>
    public static string Sign(int floor) => Number(floor) < 1 ? Tr.Get("Z|zemin kat") : CardKit.Number(Number(floor));

    /// <summary>A storey's number and its name, or another name.</summary>
    public static string Heading(int floor, string? name = null) =>
        Number(floor) < 1
            ? $"{Tr.Get("Zemin kat")} · <b>{name ?? Name(floor)}</b>"
            : Tr.F("{0}. kat · <b>{1}</b>", Number(floor), name ?? Name(floor));

    public static int Of(StorageKind kind) => kind switch
    {
        StorageKind.Toys => 1,
        StorageKind.Home => 2,
        StorageKind.Cafe => 3,
        _ => 0,
    };

    public static int Of(ProductDefinition? product) => product == null ? 0 : Of(product.Storage);

    /// <summary>The storey of a world height; a metre below its floor already counts.</summary>
    public static int At(float y) => Math.Clamp((int)MathF.Floor((y + 1) / Height), 0, Count - 1);
    public static float Base(int floor) => floor * Height;
}
