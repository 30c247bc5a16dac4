namespace Pennyway;

/// What the player asks for the goods: the card stands here, the figures are the price book's.
public sealed class Pricing(MarketDirector shop) : Feature(shop)
{
    PriceCard? card;

    PriceCard Card => card ??= new(Shop);

    /// The price card: of the unit in the close-up, else of the whole shop.
    public void Open()
    {
        if (Hud.ModalOpen) return;
        Shop.Guide.Tutorial?.PricesOpened();
        Sounds.Click();
        Card.Show(Shop.Mode == MarketMode.Shelf ? Shop.ShelfView.Shelf?.Fixture : null);
    }
}
