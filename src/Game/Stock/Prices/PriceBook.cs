namespace Pennyway;

/// <summary>What every product sells for, and what a box of it costs this week.</summary>
public sealed class PriceBook
{
    /// <summary>The price of goods for which the player has set none, in percent of the market price.</summary>
    public const int AutoPercent = 110;
    /// <summary>The lowest price that the player can set, in percent of the market price.</summary>
    public const int MinPercent = 70;
    /// <summary>The highest price that the player can set, in percent of the market price.</summary>
    public const int MaxPercent = 150;
    /// <summary>The step from one price to the next, in percent of the market price.</summary>
    public const int PercentStep = 10;
    const float DealFactor = 0.75f;                                       // of a box's cost
    const float DearFactor = 1.3f;                                        // of a box's cost
    /// <summary>How many cents more a good costs that has its gold medal.</summary>
    public const int GoldBonus = 25;

    const int MostDeals = 3;                                              // products a day
    const int MostDear = 2;                                               // products a day
    const int DearFromRange = 7;                                          // products on sale: with fewer none is dear
    const float ThemeAppeal = 1.5f;
    const float ThemeCost = 0.8f;
    const float CheapBelow = 0.97f;                                       // below this share of the market price
    const float PopularUpTo = 1.15f;                                      // up to here they sell as fast as ever
    const float FairUpTo = 1.205f;                                        // up to here nobody minds
    const float PriceyUpTo = 1.405f;                                      // beyond it nobody buys

    static readonly string[] moodNamesKeys = ["Ucuz", "Uygun", "Pahalı", "Çok pahalı"];
    static readonly string[] moodSpeedKeys = ["Kapış kapış gider", "İyi gider", "Yavaş gider", "Elde kalır"];
    public static readonly Color[] MoodColors = [Color.Hex("4FA87E"), Color.Hex("8CB9E2"), Color.Hex("F2B84B"), Color.Hex("E86255")];

    static readonly (string? Title, string? Aisle, Color Color)[] themesKeys =
    [
        ("Kahvaltı haftası", Aisles.Breakfast, new(0.95f, 0.77f, 0.43f)),
        ("Meyve haftası", Aisles.Produce, new(0.6f, 0.82f, 0.5f)),
        ("Tatlı haftası", Aisles.Candy, new(0.96f, 0.6f, 0.72f)),
        ("Süt haftası", Aisles.Dairy, new(0.62f, 0.78f, 0.94f)),
        ("Atıştırmalık haftası", Aisles.Snacks, new(0.93f, 0.5f, 0.42f)),
        ("Fırın haftası", Aisles.Bread, new(0.86f, 0.66f, 0.42f)),
        ("Suşi haftası", Aisles.Sushi, new(0.36f, 0.44f, 0.66f)),
        ("İçecek haftası", Aisles.Drinks, new(0.36f, 0.64f, 0.66f)),
        ("Temizlik haftası", Aisles.Cleaning, new(0.4f, 0.72f, 0.9f)),
    ];

    public event Action<ProductDefinition>? Changed;

    readonly ShopState state;
    readonly ShopCatalog catalog;
    readonly ProductAlbum? album;
    readonly ShopProgress progress;
    readonly List<ProductDefinition> deals = [], dear = [];
    int dealsWeek = -1;
    (string? Title, string? Aisle, Color Color) theme;

    public PriceBook(ShopState state, ShopCatalog catalog, ProductAlbum? album, ShopProgress progress)
    {
        (this.state, this.catalog, this.album, this.progress) = (state, catalog, album, progress);
        if (album != null) album.MedalWon += (product, tier) =>
        {
            if (tier == ProductAlbum.GoldTier) Changed?.Invoke(product);
        };
    }

    public static string[] MoodNames => Tr.All(moodNamesKeys)!;
    public static string[] MoodSpeed => Tr.All(moodSpeedKeys)!;

    /// <summary>The prices that the player has set.</summary>
    public List<PriceSave> OwnPrices => state.Data.prices;

    PriceSave? Entry(ProductDefinition? product)
    {
        if (product == null) return null;
        foreach (var row in OwnPrices) if (row.product == product.Id) return row;
        return null;
    }

    public bool IsAuto(ProductDefinition? product) => Entry(product) == null;
    public int Percent(ProductDefinition? product) => Entry(product)?.percent ?? AutoPercent;
    public int Price(ProductDefinition? product) => product == null ? 0 : PriceBeforeGold(product) + Gold(product);
    int Gold(ProductDefinition? product) => album != null && album.Tier(product) >= ProductAlbum.GoldTier ? GoldBonus : 0;
    public float Ratio(ProductDefinition? product) =>
        product == null ? 1 : PriceBeforeGold(product) / (float)Math.Max(1, product.MarketPrice);

    int PriceBeforeGold(ProductDefinition product) => AtPercent(product, Percent(product));

    /// <summary>What a product costs on the shelf at so many percent of its market price, in cents.</summary>
    public static int AtPercent(ProductDefinition product, int percent) =>
        Math.Max(5, 5 * Maths.Round(product.MarketPrice * percent / 500f));

    /// <summary>What shoppers make of a product's price. It goes by what the player asked for:
    /// a sum rounded to the next coin makes no good dearer than its neighbour.</summary>
    public int MoodOf(ProductDefinition? product) => Mood(Percent(product) / 100f);

    public void Set(ProductDefinition? product, int percent)
    {
        if (product == null) return;
        var row = Entry(product);
        if (row == null) OwnPrices.Add(row = new() { product = product.Id });
        row.percent = Math.Clamp(percent, MinPercent, MaxPercent);
        state.MarkDirty();
        Changed?.Invoke(product);
    }

    public void SetAuto(ProductDefinition? product)
    {
        if (product == null || Entry(product) is not { } row) return;
        OwnPrices.Remove(row);
        state.MarkDirty();
        Changed?.Invoke(product);
    }

    /// <summary>What shoppers make of a price: 0 cheap, 1 fair, 2 dear, 3 too dear.</summary>
    public static int Mood(float ratio) => ratio switch
    {
        < CheapBelow => 0,
        <= FairUpTo => 1,
        <= PriceyUpTo => 2,
        _ => 3,
    };

    /// <summary>How strongly price and theme draw shoppers to a product.</summary>
    public float Appeal(ProductDefinition? product)
    {
        var ratio = Ratio(product);
        var appeal = MoodOf(product) switch
        {
            0 => 1.3f,
            1 => ratio > PopularUpTo ? 0.8f : 1f,
            2 => 0.6f,
            _ => 0.25f,
        };
        return InTheme(product) ? appeal * ThemeAppeal : appeal;
    }

    public int Week => Math.Max(0, state.Day - 1) / ShopCalendar.DaysInWeek;

    public IReadOnlyList<ProductDefinition> Deals
    {
        get
        {
            DrawWeek();
            return deals;
        }
    }

    public IReadOnlyList<ProductDefinition> Dear
    {
        get
        {
            DrawWeek();
            return dear;
        }
    }

    public (string? Title, string? Aisle, Color Color) Theme
    {
        get
        {
            DrawWeek();
            return Translated(theme);
        }
    }

    public bool InTheme(ProductDefinition? product)
    {
        if (product == null) return false;
        DrawWeek();
        return theme.Aisle != null && product.Aisle == theme.Aisle;
    }

    public (string? Title, string? Aisle, Color Color) ThemeFor(int week) =>
        week == Week ? Theme : Translated(PickTheme(OpenProducts(), week));

    /// <summary>What one box costs this week, in cents.</summary>
    public int BoxCost(ProductDefinition? product)
    {
        if (product == null) return 0;
        DrawWeek();
        var factor = dear.Contains(product) ? DearFactor : 1;
        if (deals.Contains(product)) factor = DealFactor;
        if (InTheme(product)) factor *= ThemeCost;
        return Math.Max(1, Maths.Round(factor * state.Perks.WholesaleShare * product.BoxCost));
    }

    public float ItemCost(ProductDefinition? product) => product == null ? 0 : BoxCost(product) / (float)Math.Max(1, product.BoxSize);

    // Once a week; after a restart the offers are the same, whatever licences were bought since.
    void DrawWeek()
    {
        if (dealsWeek == Week) return;

        dealsWeek = Week;
        deals.Clear();
        dear.Clear();
        if (state.Data.wholesale is { } kept && kept.week == Week)
        {
            Restore(kept);
            return;
        }
        Draw();
        state.Data.wholesale = new()
        {
            week = Week, aisle = theme.Aisle,
            deals = [.. deals.Select(product => product.Id)], dear = [.. dear.Select(product => product.Id)],
        };
        state.MarkDirty();
    }

    void Restore(WholesaleWeek kept)
    {
        theme = Array.Find(themesKeys, row => row.Aisle == kept.aisle);
        deals.AddRange(Known(kept.deals));
        dear.AddRange(Known(kept.dear));
    }

    IEnumerable<ProductDefinition> Known(List<string>? ids) => (ids ?? []).Select(catalog.Product).OfType<ProductDefinition>();

    void Draw()
    {
        var open = OpenProducts();
        theme = PickTheme(open, Week);

        var shuffled = open.FindAll(Ordering.Wholesale).ToArray();
        new Dice(Maths.Scatter(Week + 17)).Shuffle(shuffled);          // scattered, so that neighbouring weeks don't draw much the same
        foreach (var product in shuffled)
        {
            if (deals.Count < MostDeals) deals.Add(product);
            else if (shuffled.Length >= DearFromRange && dear.Count < MostDear) dear.Add(product);
        }
        dear.RemoveAll(product => product.Aisle == theme.Aisle);
    }

    List<ProductDefinition> OpenProducts() => catalog.Products.FindAll(progress.IsUnlocked);

    // Themes rotate through the aisles the shop has open.
    static (string? Title, string? Aisle, Color Color) PickTheme(List<ProductDefinition> open, int week)
    {
        var stocked = Array.FindAll(themesKeys, row => open.Exists(product => product.Aisle == row.Aisle));
        return stocked.Length == 0 ? (null, null, new(0, 0, 0, 0)) : stocked[Math.Max(0, week) % stocked.Length];
    }

    static (string? Title, string? Aisle, Color Color) Translated((string? Title, string? Aisle, Color Color) row) =>
        (row.Title == null ? null : Tr.Get(row.Title), row.Aisle, row.Color);
}
