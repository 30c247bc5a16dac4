namespace Pennyway;

/// Opens the price card: before a shelf for its goods, elsewhere for all.
partial class MarketDirector
{
    public void OpenPrices()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        Tutorial?.PricesOpened();
        Hud.ShowPrices(mode == MarketMode.Shelf ? Shelf?.Fixture : null);
    }
}
