namespace Pennyway;

/// What the shop counts, as the tasks, quests and daily missions know it.
public static class MissionKeys
{
    public const string Sell = "sell", Serve = "serve", Stock = "stock", Cash = "cash", Order = "order", Cat = "cat", Regular = "regular", Water = "water", Harvest = "harvest";
    public const string Takings = "takings", Tip = "tip", Phone = "phone", Pack = "pack", Spill = "spill", Combo = "combo", Request = "request", Drink = "drink", Bake = "bake";
    public const string Activity = "activity", Routine = "routine";
    public const string SellFresh = "sell_fresh", SellCold = "sell_cold", SellFrozen = "sell_frozen", SellBakery = "sell_bakery", SellCandy = "sell_candy", SellDeli = "sell_deli";
    public const string SellDrinks = "sell_drinks", SellToys = "sell_toys", SellHome = "sell_home", SellPastry = "sell_pastry", SellDry = "sell_dry", SellPets = "sell_pets";
    public const string SellStationery = "sell_stationery";

    /// Keys that the framework's own daily missions count.
    public static bool Template(string? key) => key is Sell or Serve or Stock or Cash or Order or Cat or Regular or Water or Harvest;
}
