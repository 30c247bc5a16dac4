namespace Pennyway.Robot;

/// Goes up to the flat once a morning and buys a piece for it.
partial class ShopRobot
{
    int homeDay, bought;

    void GoUp(MarketDirector shop)
    {
        (homeDay, bought) = (shop.State.Day, shop.Home.Flat.Placed.Count);
        Tap("Home");
    }

    /// The first card in sight that the purse allows; its second tap buys and places it.
    void Dwell(MarketDirector shop)
    {
        var affordable = shop.Catalog.Furniture.Find(item => item.Price > 0 && item.Price + Savings <= shop.Coins && InSight("HomeItem_" + item.Id));
        if (shop.Home.Flat.Placed.Count > bought || affordable == null) Tap("HomeBack");
        else if (!Tap("HomeBuy")) Tap("HomeItem_" + affordable.Id);
    }

    static bool InSight(string control) => World.Find(control) is RectNode { ActiveInTree: true } card && CardKit.ScreenRect(card) is var at && at.Max.X < Screen.Width;
}
