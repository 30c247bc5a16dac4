namespace Pennyway;

/// <summary>Shows something that depends on the shop's stock, now and whenever that changes:
/// shoppers buy and the staff carry while a card is open.</summary>
sealed class StockWatch : Component
{
    readonly ShopDirector shop;
    readonly Action show;
    int shown;

    public StockWatch(ShopDirector shop, Action show)
    {
        (this.shop, this.show) = (shop, show);
        Show();
    }

    protected override void Step()
    {
        if (shop.Stock.Stamp != shown) Show();
    }

    void Show()
    {
        shown = shop.Stock.Stamp;
        show();
    }
}
