namespace Pennyway;

/// <summary>Shows something that depends on a figure, now and whenever that changes:
/// the tills go on taking money, and the staff go on carrying, while a card is open.</summary>
sealed class FigureWatch : Component
{
    readonly Func<long> figure;
    readonly Action show;
    long shown;

    FigureWatch(Func<long> figure, Action show)
    {
        (this.figure, this.show) = (figure, show);
        Show();
    }

    /// <summary>Follows the player's money.</summary>
    public static FigureWatch Purse(ShopDirector shop, Action show) => new(() => shop.Purse.Coins, show);
    /// <summary>Follows the shop's stock.</summary>
    public static FigureWatch Stock(ShopDirector shop, Action show) => new(() => shop.Stock.Stamp, show);

    protected override void Step()
    {
        if (figure() != shown) Show();
    }

    void Show()
    {
        shown = figure();
        show();
    }
}
