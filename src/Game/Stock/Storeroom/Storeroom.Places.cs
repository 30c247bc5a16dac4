namespace Pennyway;

/// From a product to its place in the shop.
partial class Storeroom
{
    /// False while another card is open.
    public bool Open()
    {
        if (Hud.ModalOpen) return false;
        Sounds.Click();
        Cards.Show(over: false);
        return true;
    }

    /// From the wholesaler's card, which it leads back to.
    public void OpenFromOrders() => Cards.Show(over: true);

    public void ShowItem(ProductDefinition? product) => Cards.ShowGood(product);

    /// Made for the product before merely willing, with room before full.
    public Fixture? HomeUnit(ProductDefinition? product)
    {
        if (product == null) return null;
        var keeping = Grid.Units.Where(unit => unit.Definition.Keeps(product));
        return keeping.OrderByDescending(unit => HasRoomFor(unit, product)).ThenByDescending(unit => unit.Definition.IsHomeOf(product)).FirstOrDefault();
    }

    /// A compartment is free for something new once all that was bought already has found its own.
    public bool IsPlaceLeft(ProductDefinition product)
    {
        int free = Grid.Units.Sum(unit => unit.Sections.Count(section => section.Product == null && section.Accepts(product)));
        return free > Catalog.Products.Count(other => other != product && other.Storage == product.Storage && Shop.Stock.Of(other) is { room: < 1 } snap && (snap.units > 0 || snap.van > 0));
    }

    public void GoToShelf(ProductDefinition product)
    {
        Hud.CloseModal();
        if (Shop.Mode is not (MarketMode.Roam or MarketMode.Shelf or MarketMode.Cellar)) return;
        if (HomeUnit(product) is { } unit)
        {
            Shop.ShelfView.EnterShelf(unit);
            if (State.BoxesOf(product) > 0 && State.HeldProduct != product) Shop.ShelfView.TakeBox(product);
            return;
        }
        Refuse(Tr.F("Önce {0} al", (object?)MarketGoals.UnitToBuy(product, Catalog, Progress) ?? Tr.Get("uygun bir raf")));
    }
}
