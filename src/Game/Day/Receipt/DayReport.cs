namespace Pennyway;

/// <summary>What one shop day brought. Money in cents.</summary>
public sealed class DayReport
{
    public int Day { get; init; }

    // Counted while the shop is open
    public Dictionary<ProductDefinition, int> Sold { get; } = [];
    /// <summary>How many of each product shoppers wanted that were not on the shelves.</summary>
    public Dictionary<ProductDefinition, int> Missed { get; } = [];
    /// <summary>How many of each product shoppers wanted for which the shop has no licence.</summary>
    public Dictionary<ProductDefinition, int> Wished { get; } = [];
    public Dictionary<ProductDefinition, int> TooDear { get; } = [];
    public int Purchases { get; set; }
    public int ThemeBonus { get; set; }
    public float Rating { get; set; }

    // The morning's figures
    public int LevelBefore { get; init; }
    public float FillBefore { get; init; }
    public int StockStart { get; set; }

    // Worked out at the close
    public int Takings { get; set; }
    public int Served { get; set; }
    public int GoodsSold { get; set; }
    public int Stars { get; set; }
    public int LevelAfter { get; set; }
    public float FillAfter { get; set; }
    public int StockEnd { get; set; }
    public int Wages { get; set; }
    public int Electricity { get; set; }
    public int GardenGoods { get; set; }
    public int GardenCents { get; set; }
    public int RoutineCents { get; set; }
    /// <summary>What goods brought that went out past the tills: by phone, or because a regular had asked for them.</summary>
    public int Orders { get; set; }
    public int Licenses { get; set; }
    public (int Best, bool Beaten) Record { get; set; }                   // most served on a day before this one
    public int Reputation { get; set; }
    public string StreakNote { get; set; } = "";
    public string ManagerNote { get; set; } = "";
    public string EventLine { get; set; } = "";
    public List<(Sprite? Icon, string Text)> Tomorrow { get; } = [];

    // The closing bonus, and how often it is paid
    public int Bonus { get; set; }
    public int BonusTimes { get; set; } = 1;

    public static void Count(Dictionary<ProductDefinition, int> into, ProductDefinition? product)
    {
        if (product != null) into[product] = into.GetValueOrDefault(product) + 1;
    }

    /// <summary>The products that were counted most, the highest count first.</summary>
    public static List<(ProductDefinition Product, int Count)> MostCounted(Dictionary<ProductDefinition, int> from, int most) =>
        [.. from.OrderByDescending(row => row.Value).Take(most).Select(row => (row.Key, row.Value))];
}
