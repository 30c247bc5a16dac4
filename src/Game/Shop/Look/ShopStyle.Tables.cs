/*
 * Holds the choices for walls, floors and lower bands, and the lookups that the painting code asks
 * by index. Each choice is split over two arrays matched by position: one with its name, main
 * colours, level and price, the other with its pattern and extra colour. Painting reads the
 * untranslated arrays through the lookup methods or directly, while `Walls`, `Floors` and `Lowers`
 * give the same rows with translated names. A row added, moved or removed in one array needs the
 * same change in its partner.
 */
namespace Pennyway;

/// <summary>
/// `Plain` has to stay first: a `default` row means the zero value, and such walls get no pattern.
/// </summary>
public enum WallKind { Plain, Stripes, Dots, Diamonds, Plaid }
/// <summary>
/// `Parquet`, `Herringbone` and `Hexagon` have their own layers in `LayFloor`; the other kinds are
/// variants of `TileFloor`.
/// </summary>
public enum FloorKind { Checker, Parquet, Diamonds, Mosaic, Herringbone, Cabochon, Hexagon }
/// <summary>
/// `Classic` must remain the zero value, because `LowerLook` answers `default` for index 0 and
/// `LowerBand` then draws nothing.
/// </summary>
public enum LowerKind { Classic, Paint, Panels, Boards, Tiles, Bricks, Squares }

// What the shop can be dressed in. The order is the index in the save; prices are in cents.
partial class ShopStyle
{
    /// <summary>
    /// The name is a key that `wallRow` passes to `Tr.Get`, so changing its text also changes what
    /// is looked up. New rows belong at the end, or saved indices would point to other colours.
    /// </summary>
    public static readonly (string Name, Color Color, int Level, int Price)[] WallsKeys =
    [
        ("Krem", new(0.97f, 0.92f, 0.86f), 1, 0),
        ("Şeftali|renk", new(0.98f, 0.83f, 0.74f), 7, 15000),
        ("Adaçayı", new(0.8f, 0.88f, 0.78f), 11, 15000),
        ("Lavanta", new(0.86f, 0.83f, 0.95f), 31, 25000),
        ("Gök mavisi", new(0.79f, 0.88f, 0.97f), 37, 25000),
        ("Gül pembesi", new(0.97f, 0.8f, 0.84f), 1, 0),
        ("Nane çizgili", new(0.82f, 0.93f, 0.87f), 5, 12000),
        ("Puantiyeli", new(0.99f, 0.9f, 0.6f), 14, 20000),
        ("Baklavalı", new(0.98f, 0.81f, 0.72f), 21, 25000),
        ("Ekose", new(0.72f, 0.89f, 0.88f), 27, 30000),
    ];

    /// <summary>
    /// Row by row with `WallsKeys`: index 6 takes its ground colour there and its stripes and their
    /// accent here.
    /// </summary>
    static readonly (WallKind Kind, Color Accent)[] wallLooks =
    [
        default, default, default, default, default, default,             // the first six are plain
        (WallKind.Stripes, new(0.63f, 0.85f, 0.75f)),
        (WallKind.Dots, new(1, 0.98f, 0.92f)),
        (WallKind.Diamonds, new(0.93f, 0.55f, 0.47f)),
        (WallKind.Plaid, new(0.5f, 0.77f, 0.77f)),
    ];

    /// <summary>
    /// Checkers alternate the two colours, planks take a blend of both, and mosaic and hexagons add
    /// the accent from `floorLooks`. The scale there is a tile's side, a herringbone plank's width
    /// or a hexagon's radius.
    /// </summary>
    public static readonly (string Name, Color First, Color Second, int Level, int Price)[] FloorsKeys =
    [
        ("Nane dama", new(0.97f, 0.94f, 0.88f), new(0.76f, 0.87f, 0.835f), 1, 0),
        ("Ahşap parke", new(0.84f, 0.64f, 0.46f), new(0.76f, 0.56f, 0.4f), 9, 25000),
        ("Terrakota", new(0.93f, 0.67f, 0.53f), new(0.98f, 0.9f, 0.8f), 16, 30000),
        ("Mozaik", new(0.76f, 0.85f, 0.95f), new(0.98f, 0.87f, 0.87f), 36, 40000),
        ("Siyah beyaz", new(0.32f, 0.31f, 0.36f), new(0.97f, 0.95f, 0.9f), 38, 40000),
        ("Altın dama", new(0.97f, 0.8f, 0.46f), new(0.99f, 0.95f, 0.85f), 1, 0),
        ("Balıksırtı", new(0.9f, 0.7f, 0.48f), new(0.78f, 0.56f, 0.38f), 13, 30000),
        ("Büyük karo", new(0.98f, 0.93f, 0.83f), new(0.95f, 0.86f, 0.72f), 19, 30000),
        ("Minik dama", new(0.98f, 0.97f, 0.93f), new(0.62f, 0.84f, 0.74f), 8, 20000),
        ("Taş altıgen", new(0.94f, 0.86f, 0.73f), new(0.87f, 0.76f, 0.61f), 25, 35000),
    ];

    // Scale in metres.
    static readonly (FloorKind Kind, float Scale, Color Accent)[] floorLooks =
    [
        (FloorKind.Checker, 0.5f, default),
        (FloorKind.Parquet, 0.18f, default),
        (FloorKind.Diamonds, 0.5f, default),
        (FloorKind.Mosaic, 0.25f, new(0.98f, 0.95f, 0.82f)),
        (FloorKind.Checker, 0.5f, default),
        (FloorKind.Checker, 0.5f, default),
        (FloorKind.Herringbone, 0.105f, default),
        (FloorKind.Cabochon, 0.75f, new(0.86f, 0.5f, 0.4f)),
        (FloorKind.Checker, 0.25f, default),
        (FloorKind.Hexagon, 0.2f, new(0.91f, 0.64f, 0.5f)),
    ];

    /// <summary>
    /// `First` colours the panels, boards or tiles, and `Second` the skirting and the rail.
    /// </summary>
    public static readonly (string Name, Color First, Color Second, int Level, int Price)[] LowersKeys =
    [
        ("Klasik", new(0.74f, 0.88f, 0.81f), new(0.93f, 0.5f, 0.43f), 1, 0),
        ("Boyayla aynı", new(0.97f, 0.92f, 0.86f), new(0.99f, 0.96f, 0.91f), 1, 0),
        ("Krem panel", new(0.98f, 0.92f, 0.8f), new(0.96f, 0.74f, 0.36f), 3, 10000),
        ("Ahşap lambri", new(0.86f, 0.64f, 0.44f), new(0.66f, 0.46f, 0.32f), 6, 12000),
        ("Beyaz fayans", new(0.97f, 0.97f, 0.98f), new(0.36f, 0.62f, 0.62f), 12, 15000),
        ("Tuğla", new(0.84f, 0.48f, 0.38f), new(0.6f, 0.42f, 0.3f), 18, 20000),
        ("Yeşil fayans", new(0.52f, 0.8f, 0.66f), new(0.93f, 0.5f, 0.43f), 24, 20000),
        ("Pembe karo", new(0.98f, 0.72f, 0.77f), new(0.72f, 0.6f, 0.9f), 30, 25000),
    ];

    /// <summary>
    /// `Look` is the frame colour for panels and the colour in the joints for boards, tiles, bricks
    /// and squares.
    /// </summary>
    static readonly (LowerKind Kind, Color Look)[] lowerLooks =
    [
        default,
        (LowerKind.Paint, default),
        (LowerKind.Panels, new(0.9f, 0.8f, 0.64f)),
        (LowerKind.Boards, new(0.58f, 0.4f, 0.28f)),
        (LowerKind.Tiles, new(0.74f, 0.82f, 0.9f)),
        (LowerKind.Bricks, new(0.95f, 0.88f, 0.78f)),
        (LowerKind.Tiles, new(0.96f, 0.95f, 0.9f)),
        (LowerKind.Squares, new(0.99f, 0.95f, 0.93f)),
    ];

    /// <summary>
    /// Replaces the name and passes the rest on by position, so a new field in the tuple has to be
    /// added here as well.
    /// </summary>
    static readonly Func<(string Name, Color, int, int), (string, Color, int, int)> wallRow =
        row => (Tr.Get(row.Name), row.Item2, row.Item3, row.Item4);

    /// <summary>
    /// Serves floors and lower bands alike, as their rows have the same shape.
    /// </summary>
    static readonly Func<(string Name, Color, Color, int, int), (string, Color, Color, int, int)> floorRow =
        row => (Tr.Get(row.Name), row.Item2, row.Item3, row.Item4, row.Item5);

    /// <summary>The tables in the player's language.</summary>
    public static (string Name, Color Color, int Level, int Price)[] Walls => Tr.Rows(WallsKeys, wallRow)!;
    public static (string Name, Color First, Color Second, int Level, int Price)[] Floors => Tr.Rows(FloorsKeys, floorRow)!;
    public static (string Name, Color First, Color Second, int Level, int Price)[] Lowers => Tr.Rows(LowersKeys, floorRow)!;

    /// <summary>
    /// An index outside the table takes the nearest end: -1 gives the first colour and 99 the last.
    /// </summary>
    public static Color WallColor(int index) => WallsKeys[Math.Clamp(index, 0, WallsKeys.Length - 1)].Color;
    /// <summary>
    /// An index without a row counts as plain, so it paints no pattern.
    /// </summary>
    public static (WallKind Kind, Color Accent) WallLook(int index) => index >= 0 && index < wallLooks.Length ? wallLooks[index] : default;
    /// <summary>
    /// Falls back to row 0 and not to `default`, whose scale of 0 would be a divisor in
    /// `TileFloor`.
    /// </summary>
    public static (FloorKind Kind, float Scale, Color Accent) FloorLook(int index) =>
        floorLooks[index >= 0 && index < floorLooks.Length ? index : 0];
    public static (LowerKind Kind, Color Look) LowerLook(int index) => index > 0 && index < lowerLooks.Length ? lowerLooks[index] : default;
}
