/*
 * Holds the town's paints and the table of the houses across the street, and turns an entry into a
 * House. HouseAcross adds to the table's columns what follows from the index: seeds, quoins,
 * arches, trim, shutters and accent. SomeDisplay and BuildAbove both get their houses from it.
 * Houses and flowers pick colours by index, so reordering an array repaints them.
 */
namespace Pennyway;

// The fixed row of fifteen shop-houses across the street, and the colours of the town.
partial class Neighbourhood
{
    internal static readonly Color Cream = new(0.97f, 0.93f, 0.86f);
    internal static readonly Color PaneColor = new(0.44f, 0.55f, 0.66f);
    internal static readonly Color WarmPane = new(0.98f, 0.81f, 0.54f);
    internal static readonly Color Terracotta = new(0.82f, 0.48f, 0.38f);
    internal static readonly Color Leaf = new(0.47f, 0.7f, 0.43f);
    internal static readonly Color Wood = new(0.62f, 0.45f, 0.34f);
    internal static readonly Color Slate = new(0.5f, 0.55f, 0.64f);
    internal static readonly Color Gold = new(0.95f, 0.78f, 0.35f);

    internal static readonly Color[] Walls =
    [
        new(0.98f, 0.8f, 0.68f), new(0.98f, 0.9f, 0.66f), new(0.74f, 0.87f, 0.78f), new(0.75f, 0.84f, 0.94f),
        new(0.96f, 0.77f, 0.77f), new(0.97f, 0.93f, 0.85f), new(0.94f, 0.78f, 0.52f), new(0.85f, 0.79f, 0.92f),
        new(0.98f, 0.83f, 0.86f), new(0.8f, 0.85f, 0.7f), new(0.89f, 0.63f, 0.52f), new(0.82f, 0.86f, 0.88f),
    ];
    internal static readonly Color[] Shutters =
    [
        new(0.42f, 0.62f, 0.48f), new(0.42f, 0.58f, 0.76f), ShopPaint.Teal,
        new(0.58f, 0.42f, 0.33f), new(0.96f, 0.95f, 0.92f), new(0.86f, 0.5f, 0.45f),
    ];
    internal static readonly Color[] Accents =
    [
        ShopPaint.Coral, ShopPaint.Teal, new(0.4f, 0.66f, 0.5f),
        new(0.3f, 0.38f, 0.58f), new(0.88f, 0.68f, 0.3f), new(0.62f, 0.42f, 0.62f),
    ];
    internal static readonly Color[] Curtains =
        [new(0.98f, 0.96f, 0.9f), new(0.98f, 0.82f, 0.82f), new(0.98f, 0.92f, 0.7f), new(0.8f, 0.9f, 0.84f), new(0.86f, 0.84f, 0.96f)];
    /// <summary>
    /// The order and length count elsewhere: the florist's sign takes the first for its petals, and
    /// the fairy lights go round the first four.
    /// </summary>
    internal static readonly Color[] Blooms =
    [
        new(0.98f, 0.52f, 0.58f), new(1, 0.84f, 0.38f), new(0.86f, 0.62f, 0.98f),
        new(1, 0.66f, 0.4f), new(0.98f, 0.98f, 0.96f), new(0.95f, 0.36f, 0.4f),
    ];

    /// <summary>
    /// `X` is where a house begins, and X plus Width is the next one's X: -31.2 + 4.2 = -27. If one
    /// gets wider, all after it have to move, or their walls overlap. `Wall` is an index into
    /// Walls, 0 to 11.
    /// </summary>
    static readonly (float X, float Width, int Storeys, Roof Roof, Trade Trade, int Wall, bool Bay, bool Balconies)[] across =
    [
        (-31.2f, 4.2f, 3, Roof.Hip, Trade.Diner, 9, false, true),
        (-27, 4.2f, 3, Roof.Gable, Trade.Fish, 3, false, false),
        (-22.8f, 3.6f, 4, Roof.Flat, Trade.Tailor, 1, false, true),
        (-19.2f, 4.4f, 2, Roof.Gable, Trade.Books, 2, true, false),
        (-14.8f, 3.8f, 3, Roof.Mansard, Trade.Pharmacy, 11, false, false),
        (-11, 4.6f, 4, Roof.Flat, Trade.Cafe, 4, false, true),
        (-6.4f, 5.8f, 1, Roof.Terrace, Trade.Florist, 5, false, false),
        (-0.6f, 3.4f, 3, Roof.Flat, Trade.Bakery, 6, true, false),
        (2.8f, 4, 4, Roof.Flat, Trade.Barber, 7, false, true),
        (6.8f, 4.4f, 3, Roof.Gable, Trade.Patisserie, 8, true, false),
        (11.2f, 3.6f, 2, Roof.Flat, Trade.Stationery, 9, false, false),
        (14.8f, 4.6f, 5, Roof.Flat, Trade.Greengrocer, 0, false, true),
        (19.4f, 3.8f, 3, Roof.Flat, Trade.Watchmaker, 10, true, false),
        (23.2f, 4.2f, 4, Roof.Hip, Trade.Hardware, 2, false, true),
        (27.4f, 4, 2, Roof.Gable, Trade.Diner, 4, false, false),
    ];

    /// <summary>A place before one of the displays across the street, along x.</summary>
    public static float SomeDisplay(Dice dice)
    {
        // Ends within 0.4 of the display's middle, whatever its width: one from 1 to 3 gives 1.6
        // to 2.4.
        var (from, to) = HouseAcross(dice.Range(0, across.Length)).Display;
        return (from + to) / 2 + dice.Range(-0.4f, 0.4f);
    }

    internal static int Across => across.Length;

    /// <summary>The record of a house in the row, always the same.</summary>
    internal static House HouseAcross(int i)
    {
        var (x, width, storeys, roof, trade, wall, bay, balconies) = across[i];
        // The dice start from the index, and the initialiser below runs in written order: Trim
        // throws first, Shutter second. Swapping them, or throwing once more before them, changes
        // the row's colours.
        var random = new Dice(311 + 17 * i);
        // Accent steps back by one from house to house, 1, 0, 5, 4, 3, 2 and over again, so
        // neighbours differ. The 6 is the length of both Shutters and Accents. Houses 3, 8, 9 and
        // 13 come out arched.
        return new()
        {
            X0 = x, X1 = x + width, Face = FaceZ, Depth = storeys == 1 ? 6.4f : 7.2f, Storeys = storeys, Seed = 911 + 31 * i,
            Roof = roof, Trade = trade, Wall = Walls[wall],
            Bay = bay, Balconies = balconies, Quoins = i % 4 == 1, Arched = i == 9 || i % 5 == 3,
            Trim = random.Value() < 0.7f ? new(0.97f, 0.96f, 0.93f) : Color.Lerp(Walls[wall], Color.White, 0.6f),
            Shutter = Shutters[random.Range(0, 6)], Accent = Accents[(1 + 5 * i) % 6],
        };
    }
}
