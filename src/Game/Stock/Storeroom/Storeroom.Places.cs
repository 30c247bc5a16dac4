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

    /// <summary>The unit to buy before the product can be shelved: it stands nowhere, and no place is left for it.</summary>
    public UnitKind? UnitFor(ProductDefinition product)
    {
        var found = HomeUnit(product) is { } unit && (HasRoomFor(unit, product) || Shows(unit, product));
        return found ? null : ShopGoals.UnitToBuy(product, Catalog, Progress);
    }

    /// <summary>Whether a compartment is free for something new, once all that was bought already has found its own.</summary>
    public bool IsPlaceLeft(ProductDefinition product)
    {
        int free = Grid.Units.Sum(unit => unit.Sections.Count(section => section.Product == null && section.Accepts(product)));
        return free > Shop.Stock.Waiting.Count(other => other != product && other.Storage == product.Storage);
    }

    public void GoToShelf(ProductDefinition product)
    {
        Hud.CloseModal();
        if (Shop.Mode is not (ShopMode.Roam or ShopMode.Shelf or ShopMode.Cellar)) return;
        if (UnitFor(product) is { } missing)
        {
            Shop.NextGoal.LeadTo(missing);
            return;
        }
        Shop.ShelfView.EnterShelf(HomeUnit(product));
        if (State.BoxesOf(product) > 0 && State.HeldProduct != product) Shop.ShelfView.TakeBox(product);
    }
}
