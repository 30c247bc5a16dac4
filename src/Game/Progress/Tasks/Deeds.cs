/*
 * Names the words that pass as plain strings between whoever reports a deed and whoever counts it.
 * SeasonStamps.Counted matches them in a switch, so they have to stay constants. The text matters
 * more than the name.
 */
namespace Pennyway;

/// <summary>What the shop counts, by the words under which tasks and quests ask for it.</summary>
public static class Deeds
{
    public const string Sell = "sell";
    public const string Serve = "serve";
    public const string FillShelf = "stock";
    /// <summary>
    /// Counts change handed back, not money earned, which goes under "takings".
    /// </summary>
    public const string GiveChange = "cash";
    public const string OrderBoxes = "order";
    public const string PetCat = "cat";
    public const string ServeRegular = "regular";
    public const string WaterPots = "water";
    public const string Harvest = "harvest";
    public const string Takings = "takings";
    public const string GetTip = "tip";
    /// <summary>
    /// MarketDirector reports some money under its source's own word, among them "phone", "tip",
    /// "spill", "combo" and "request", so these spellings have to match those sources.
    /// </summary>
    public const string DeliverOrder = "phone";
    public const string PackByHand = "pack";
    public const string WipeSpill = "spill";
    public const string ScanRun = "combo";
    public const string Request = "request";
    public const string MakeDrink = "drink";
    public const string Bake = "bake";
    public const string DoActivity = "activity";
    public const string DoRoutine = "routine";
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
