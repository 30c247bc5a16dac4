/*
 * Counts the items sold of each product in the save and derives the rest from those counts: medals
 * from fixed thresholds, finished sets from the medals. Sales come in through Record, which raises
 * the product's row, marks the save dirty and then fires Discovered, MedalWon and SetCompleted, so
 * handlers already see the new count. Tiers are worked out anew on each request, while finished
 * sets are also written to the upgrades so that they outlast a growing catalogue. KeepWonSets
 * fills that list once for a save, and Won calls it before reading the list.
 */
namespace Pennyway;

/// <summary>Every product the shop has sold, with medals for many and a prize for a whole kind.</summary>
public sealed class ProductAlbum(ShopState state, ShopCatalog catalog)
{
    /// <summary>
    /// Must equal Medals.Length, the highest tier TierOf can give.
    /// </summary>
    public const int GoldTier = 3;
    public const int SetCoins = 25000;                                    // cents

    /// <summary>How many goods must ever be sold for each of the three medals.</summary>
    public static readonly int[] Medals = [50, 250, 1000];
    /// <summary>
    /// Runs parallel to Medals: the coins for tier 1 are at index 0.
    /// </summary>
    public static readonly int[] MedalCoins = [4000, 12000, 30000];       // cents
    /// <summary>
    /// One entry more than Medals, so that the tier itself is the index: 0 without a medal, 3 for
    /// gold.
    /// </summary>
    static readonly string[] medalNamesKeys = ["", "Bronz", "Gümüş", "Altın"];

    // Goods of a later catalogue: sets that were complete without them stay won.
    static readonly HashSet<string> addedSince13 =
    [
        "akide", "black_tea", "bleach", "bulgur", "cezve", "cherry_juice", "chickpeas", "chili_flakes", "cocoa_milk", "corn", "dish_soap", "eclair",
        "glass_cleaner", "hazelnut_spread", "iced_tea", "iznik_bowl", "kasar", "kefir", "kofte", "laundry", "leblebi", "lemonade", "mineral_water",
        "olive_oil", "paper_towels", "pekmez", "pogaca", "pomegranate", "salgam", "sausages", "sea_bass", "sponges", "stacking_rings", "sutlac", "tahini",
        "turkish_coffee", "wafer", "white_cheese", "xylophone", "soap_bar", "shampoo", "toothpaste", "toothbrush", "toilet_paper", "tissues", "hand_soap",
        "shower_gel", "deodorant", "hand_cream", "cotton_pads", "wet_wipes", "razor", "sunscreen", "lip_balm", "hair_brush", "baguette", "whole_wheat",
        "burger_buns", "tortillas", "rye_bread", "garlic_bread", "pancakes", "breadsticks", "raisin_bun", "toy_plane", "building_bricks", "jump_rope",
        "bubble_blower", "toy_boat", "board_game", "play_dough", "plush_bunny", "toy_guitar", "marbles", "wall_clock", "photo_frame", "glass_set",
        "cutlery_set", "kettle", "storage_jar", "oven_mitt", "blanket", "laundry_basket", "flower_pot", "tiramisu", "cheesecake", "pretzel", "scone",
        "waffle", "fruit_tart", "choc_cookie", "sandwich", "espresso", "iced_coffee",
    ];

    public event Action<ProductDefinition>? Discovered;
    public event Action<ProductDefinition, int>? MedalWon;
    public event Action<StorageKind>? SetCompleted;

    /// <summary>
    /// Index over state.Data.sold, built by Entry on first use. It holds the same row objects as
    /// the list, so a change to a row changes the save's data.
    /// </summary>
    Dictionary<string, StockSave>? byId;

    public static string[] MedalNames => Tr.All(medalNamesKeys)!;

    public int Sold(ProductDefinition? product) => product == null ? 0 : Entry(product.Id, create: false)?.units ?? 0;
    public bool Known(ProductDefinition? product) => Sold(product) > 0;
    public int Tier(ProductDefinition? product) => TierOf(Sold(product));
    public int KnownCount => catalog.Products.Count(Known);
    public int MedalCount => catalog.Products.Sum(Tier);

    public static int TierOf(int sold)
    {
        // Relies on Medals rising: 49 sold give tier 0, 50 give 1, and 1000 or more give 3.
        var tier = 0;
        while (tier < Medals.Length && sold >= Medals[tier]) tier++;
        return tier;
    }

    /// <summary>How many sold items bring the next medal; 0 once it is gold.</summary>
    public static int NextAt(int sold) => Medals.ElementAtOrDefault(TierOf(sold));

    /// <summary>Counts items sold at a till.</summary>
    public void Record(ProductDefinition? product, int count)
    {
        if (product == null || count < 1) return;

        var row = Entry(product.Id, create: true)!;
        var before = row.units;
        // Added as long and capped, because an int sum could wrap round to a negative count.
        row.units = (int)Math.Min(int.MaxValue, (long)before + count);
        state.MarkDirty();
        if (before == 0) Discovered?.Invoke(product);
        // One sale can pass several thresholds: going from 40 to 260 fires tier 1, then tier 2.
        // Only tier 1 can finish a set, since a set asks for no more than some medal on each
        // product.
        for (var tier = TierOf(before) + 1; tier <= TierOf(row.units); tier++)
        {
            MedalWon?.Invoke(product, tier);
            if (tier == 1) TryWinSet(product.Storage);
        }
    }

    void TryWinSet(StorageKind kind)
    {
        if (!SetDone(kind) || Won(kind)) return;
        // Stored by the enum member's name, so renaming a StorageKind would orphan the entries in
        // existing saves.
        state.Upgrades.setsWon.Add(kind.ToString());
        state.MarkUpgradesDirty();
        SetCompleted?.Invoke(kind);
    }

    bool SetDone(StorageKind kind) => !catalog.Products.Exists(product => product.Storage == kind && Tier(product) == 0);
    public bool SetComplete(StorageKind kind) => Won(kind) || SetDone(kind);

    public bool Won(StorageKind kind)
    {
        KeepWonSets();
        return state.Upgrades.setsWon.Contains(kind.ToString());
    }

    /// <summary>Keeps sets finished that were so before the catalogue grew; done once a save.</summary>
    public void KeepWonSets()
    {
        var upgrades = state.Upgrades;
        if (upgrades.setsKept) return;

        upgrades.setsKept = true;
        // A save without sales gets only the flag; its sets are measured against the whole
        // catalogue.
        if (state.Data.sold.Count > 0)
            foreach (var kind in Enum.GetValues<StorageKind>())
                if (DoneBefore14(kind) && !upgrades.setsWon.Contains(kind.ToString())) upgrades.setsWon.Add(kind.ToString());
        state.MarkUpgradesDirty();
    }

    bool DoneBefore14(StorageKind kind)
    {
        // A kind made up of newer goods alone has nothing to keep. The count check is needed
        // because TrueForAll is true for an empty list.
        var counted = catalog.Products.FindAll(product => product.Storage == kind && !IsNewer(product));
        return counted.Count > 0 && counted.TrueForAll(product => Tier(product) > 0);
    }

    static bool IsNewer(ProductDefinition product) =>
        addedSince13.Contains(product.Id) || Licenses.Of(product) is { } license && (license.Fresh || license.IsAdded(product));

    StockSave? Entry(string id, bool create)
    {
        if (byId == null)
        {
            byId = [];
            foreach (var row in state.Data.sold)
                if (row.product != null) byId[row.product] = row;
        }
        // Without create, an unknown id gives null, which Sold reads as 0, so merely looking adds
        // no row to the save.
        if (byId.TryGetValue(id, out var known) || !create) return known;

        known = new() { product = id };
        state.Data.sold.Add(known);
        return byId[id] = known;
    }
}
