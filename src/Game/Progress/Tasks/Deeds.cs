namespace Pennyway;

/// <summary>What the shop counts, by the words under which tasks and quests ask for it.</summary>
public static class Deeds
{
    public const string Sell = "sell";
    public const string Serve = "serve";
    public const string Stock = "stock";
    public const string Cash = "cash";
    public const string Order = "order";
    public const string Cat = "cat";
    public const string Regular = "regular";
    public const string Water = "water";
    public const string Harvest = "harvest";
    public const string Takings = "takings";
    public const string Tip = "tip";
    public const string Phone = "phone";
    public const string Pack = "pack";
    public const string Spill = "spill";
    public const string Combo = "combo";
    public const string Request = "request";
    public const string Drink = "drink";
    public const string Bake = "bake";
    public const string Activity = "activity";
    public const string Routine = "routine";
    public const string SellFresh = "sell_fresh";
    public const string SellCold = "sell_cold";
    public const string SellFrozen = "sell_frozen";
    public const string SellBakery = "sell_bakery";
    public const string SellCandy = "sell_candy";
    public const string SellDeli = "sell_deli";
    public const string SellDrinks = "sell_drinks";
    public const string SellToys = "sell_toys";
    public const string SellHome = "sell_home";
    public const string SellPastry = "sell_pastry";
    public const string SellDry = "sell_dry";
    public const string SellPets = "sell_pets";
    public const string SellStationery = "sell_stationery";
}
