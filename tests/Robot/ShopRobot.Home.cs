namespace Pennyway.Robot;

/// Goes up to the flat once a morning and buys a piece for it.
partial class ShopRobot
{
    int homeDay;
    bool furnished;

    void GoUp(MarketDirector shop)
    {
        (homeDay, furnished) = (shop.State.Day, false);
        Tap("Home");
    }

    /// The first card in sight that the purse allows; its second tap buys and places it.
    void Dwell(MarketDirector shop)
    {
        var affordable = shop.Catalog.Furniture.Find(item => item.Price > 0 && item.Price + Savings <= shop.Coins && InSight("HomeItem_" + item.Id));
        if (furnished || affordable == null) Tap("HomeBack");
        else if (Tap("HomeBuy")) furnished = true;
        else Tap("HomeItem_" + affordable.Id);
    }

    static bool InSight(string control) => World.Find(control) is RectNode { ActiveInTree: true } card && CardKit.ScreenRect(card) is var at && at.Max.X < Screen.Width;
}
