namespace Pennyway;

/// <summary>Shows something that depends on the player's money, now and whenever that changes:
/// the tills go on taking it while a card is open.</summary>
sealed class PurseWatch : Component
{
    readonly ShopDirector shop;
    readonly Action show;
    long shown;

    public PurseWatch(ShopDirector shop, Action show)
    {
        (this.shop, this.show) = (shop, show);
        Show();
    }

    protected override void Step()
    {
        if (shop.Purse.Coins != shown) Show();
    }

    void Show()
    {
        shown = shop.Purse.Coins;
        show();
    }
}
