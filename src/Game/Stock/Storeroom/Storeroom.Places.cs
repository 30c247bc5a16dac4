namespace Pennyway;

// The ways from a product to its place in the shop.
partial class Storeroom
{
    /// <summary>Opens the storeroom's card; false while another one is open.</summary>
    public bool Open()
    {
        if (Hud.ModalOpen) return false;
        Sounds.Click();
        Cards.Show(over: false);
        return true;
    }

    /// <summary>Opens the storeroom's card from the wholesaler's, which it leads back to.</summary>
    public void OpenFromOrders() => Cards.Show(over: true);

    public void ShowGood(ProductDefinition? product) => Cards.ShowGood(product);

    /// <summary>The unit where a product belongs: one with room before a full one,
    /// where it stands before elsewhere, made for it before merely willing.</summary>
    public Unit? HomeUnit(ProductDefinition? product)
    {
        if (product == null) return null;
        return Grid.Units.Where(unit => unit.Kind.Keeps(product))
            .MaxBy(unit => (HasRoomFor(unit, product), Shows(unit, product), unit.Kind.IsHomeOf(product)));
    }

    static bool Shows(Unit unit, ProductDefinition product)
    {
        foreach (var section in unit.Sections) if (section.Product == product) return true;
        return false;
    }

    public void GoToShelf(ProductDefinition product)
    {
        Hud.CloseModal();
        if (Shop.Mode is not (ShopMode.Roam or ShopMode.Shelf or ShopMode.Cellar)) return;
        if (Shop.ShelfPlaces.MissingFor(product) is { } missing)
        {
            Shop.NextGoal.LeadTo(missing);
            return;
        }
        Shop.ShelfView.EnterShelf(HomeUnit(product));
        if (State.BoxesOf(product) > 0 && State.HeldProduct != product) Shop.ShelfView.TakeBox(product);
    }
}
