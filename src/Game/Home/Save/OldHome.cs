namespace Pennyway;

/// <summary>A flat as earlier versions of the game kept it: what fits the rooms at their first size in one section,
/// in cells of that size, and in a second one how far the rooms had grown, with all that needs more room or stands on something.
/// It is read once and goes on as one section.</summary>
static class OldHome
{
    const string Key = "market_home_more";

    // The first price list, in cents: pieces bought at these prices are sold at them.
    static readonly Dictionary<string, int> oldPrices = new()
    {
        ["armchair_cozy"] = 26000, ["bar_cart"] = 24000, ["beanbag"] = 16000, ["bed_canopy"] = 145000,
        ["bed_daybed"] = 64000, ["bed_double"] = 82000, ["bed_futon"] = 21000, ["bed_single"] = 36000,
        ["bench_window"] = 24000, ["bookshelf"] = 32000, ["cabinet_low"] = 28000, ["cat_bed"] = 15000,
        ["cat_bowls"] = 5000, ["cat_post"] = 9000, ["cat_tree"] = 42000, ["chair_dining"] = 6000,
        ["chair_rocking"] = 34000, ["decor_aquarium"] = 60000, ["decor_books"] = 6000, ["decor_globe"] = 18000,
        ["decor_record"] = 34000, ["decor_train"] = 22000, ["decor_vase"] = 8000, ["desk_study"] = 38000,
        ["dresser"] = 30000, ["kitchen_dishrack"] = 36000, ["kitchen_fridge"] = 90000, ["kitchen_island"] = 110000,
        ["kitchen_sink"] = 42000, ["kitchen_stove"] = 68000, ["lamp_arc"] = 38000, ["lamp_lantern"] = 22000,
        ["lamp_sconce"] = 12000, ["lamp_string"] = 15000, ["lamp_table"] = 9000, ["nightstand"] = 11000,
        ["plant_cactus"] = 11000, ["plant_ficus"] = 32000, ["plant_flowers"] = 8000, ["plant_hanging"] = 14000,
        ["plant_herbs"] = 12000, ["plant_lemon"] = 45000, ["plant_monstera"] = 26000, ["pouf"] = 8000,
        ["rug_heart"] = 18000, ["rug_oval"] = 30000, ["rug_play"] = 24000, ["rug_runner"] = 14000,
        ["rug_square"] = 48000, ["shoe_rack"] = 13000, ["sofa_corner"] = 98000, ["sofa_cozy"] = 42000,
        ["stool_round"] = 4500, ["table_coffee"] = 15000, ["table_console"] = 22000, ["table_dining"] = 52000,
        ["table_side"] = 7500, ["toy_chest"] = 19000, ["tv_stand"] = 46000, ["wall_clock"] = 13000,
        ["wall_cork"] = 9000, ["wall_landscape"] = 16000, ["wall_mirror"] = 24000, ["wall_pennants"] = 7000,
        ["wall_photos"] = 10000, ["wall_shelf"] = 20000, ["wall_window"] = 28000, ["wardrobe"] = 56000,
    };

    public static int Price(HomeItem item, HomeSave home)
    {
        bool bought = home.legacy.Exists(row => row.id == item.Id && row.count > 0) && home.Owned(item.Id) > 0;
        return bought && WasCheaper(item) ? oldPrices[item.Id] : item.Price;
    }

    static bool WasCheaper(HomeItem item) => oldPrices.TryGetValue(item.Id, out int old) && old < item.Price;

    /// <summary>The flat of the save, made whole from both sections if it has two.</summary>
    public static Flat Open(ISaveService saves, string key, ShopCatalog catalog)
    {
        var home = saves.Get<HomeSave>(key);
        if (!saves.Has(Key)) return new(home, catalog);

        var more = saves.Get<HomeMoreSave>(Key);
        var step = Math.Max(0, Math.Max(home.expand, more.step));
        if (more.stepScheme == 0) step = TurnNew(home, more, catalog, step);
        home.expand = 0;
        home.legacy = more.legacy ?? [];
        var flat = new Flat(home, catalog);
        while (flat.Step < Math.Min(step, HomeRooms.LastGrowthStep)) flat.Grow();
        int back = 0, tray = 0;
        foreach (var row in (more.kept ?? []).OrderBy(row => row?.under != null))     // first what carries
            if (row?.piece is { } piece && catalog.Piece(piece.id) is { } item)
                if (flat.Spare(item) > 0 && flat.PutBack(piece)) back++;
                else tray++;
        saves.Remove(Key);
        saves.MarkDirty(key);
        Device.Log($"[Home] A flat of an earlier version: grown to step {flat.Step}, {back} more pieces in their places, {tray} in the tray");
        return flat;
    }

    // Two large steps were worth four of today's, and comfort had half as many tiers.
    static int TurnNew(HomeSave home, HomeMoreSave more, ShopCatalog catalog, int step)
    {
        foreach (var seen in home.comfortSeen ?? []) if (seen != null) seen.tier = Math.Clamp(seen.tier * 2, 0, Flat.LastTier);
        var cheaper = catalog.Furniture.Where(item => WasCheaper(item) && home.Owned(item.Id) > 0);
        more.legacy = [.. cheaper.Select(item => new HomeOwned { id = item.Id, count = home.Owned(item.Id) })];
        return step < 3 ? 2 * step : step;
    }
}

/// <summary>The second section of a flat that an earlier version of the game saved; `OldHome` reads it.</summary>
public sealed class HomeMoreSave
{
    /// <summary>How far the flat had grown, in steps.</summary>
    public int step;
    public List<HomeKept> kept = [];
    /// <summary>How steps are counted; 0: two large ones, as at the very first.</summary>
    public int stepScheme;
    /// <summary>Furniture that was bought at the first, lower prices.</summary>
    public List<HomeOwned> legacy = [];
}

/// <summary>A piece that the flat's first section could not hold, and what it stands on.</summary>
public sealed class HomeKept
{
    public HomePlaced? piece;
    public HomePlaced? under;
}
