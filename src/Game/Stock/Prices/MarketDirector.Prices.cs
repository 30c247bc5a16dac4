namespace Pennyway;

partial class MarketDirector
{
    /// The price card: of the unit in the close-up, else of the whole shop.
    public void OpenPrices()
    {
        if (Hud.ModalOpen) return;
        Guide.Tutorial?.PricesOpened();
        Sounds.Click();
        Hud.ShowPrices(mode == MarketMode.Shelf ? Stocking.Shelf?.Fixture : null);
    }
}
