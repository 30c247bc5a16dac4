namespace Pennyway;

/// From a product to its place in the shop.
partial class MarketDirector
{
    /// False while another card is open.
    public bool OpenStockroom()
    {
        if (Hud.ModalOpen) return false;
        Sounds.Click();
        Hud.ShowStockroom(fromOrders: false);
        return true;
    }

    /// Every product the shop has or expects.
    public void StockLines(List<StockSnap> into)
    {
        into.Clear();
        Stock.StockRead(now: true);
        foreach (var product in Stock.stockSnapKeys) into.Add(Stock.stockSnaps[product]);
    }

    /// Made for the product before merely willing, with room before full.
    public Fixture? HomeUnit(ProductDefinition? product)
    {
        if (product == null) return null;
        var keeping = Grid.Units.Where(unit => unit.Definition.Keeps(product));
        return keeping.OrderByDescending(unit => HasRoomFor(unit, product)).ThenByDescending(unit => unit.Definition.IsHomeOf(product)).FirstOrDefault();
    }

    public void GoToShelf(ProductDefinition product)
    {
        Hud.CloseModal();
        if (mode is not (MarketMode.Roam or MarketMode.Shelf or MarketMode.Stockroom)) return;
        if (HomeUnit(product) is { } unit)
        {
            Stocking.EnterShelf(unit);
            if (State.BoxesOf(product) > 0 && State.HeldProduct != product) Stocking.TakeBox(product);
            return;
        }
        Hud.Toast(Tr.F("Rafı yok: {0} al", MarketGoals.UnitToBuy(product, Catalog, Progress)?.DisplayName ?? Tr.Get("uygun bir raf")));
        Sounds.Error();
    }
}
