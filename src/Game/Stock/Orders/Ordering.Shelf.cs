namespace Pennyway;

// The basket button beside a shelf: it puts a carton of what the unit in the close-up needs most into the cart.
partial class Ordering
{
    public void OrderFromShelf()
    {
        if (Hud.ModalOpen || Shop.Mode != ShopMode.Shelf || Shop.ShelfView.Shelf?.Unit is not { Alive: true } unit) return;
        Sounds.Click();
        Sheet.ShowFor(ShelfOrderProduct(unit));
    }

    // What the player holds, else the emptiest of the unit's goods, those on screen first.
    // Where all are full or nothing stands, something new that finds a place there.
    ProductDefinition? ShelfOrderProduct(Unit unit)
    {
        if (State.HeldProduct is { } held && Orderable(held) && unit.Kind.Keeps(held)) return held;
        var goods = unit.Sections.Where(section => Orderable(section.Product)).GroupBy(static section => section.Product!);
        var emptiest = goods.OrderByDescending(places => places.Any(OnScreen)).ThenBy(Fullness).FirstOrDefault();
        if (emptiest != null && Fullness(emptiest) < 1) return emptiest.Key;
        return NewInTurn(Catalog.Products.Where(IsNewHere)).FirstOrDefault() ?? emptiest?.Key;

        bool IsNewHere(ProductDefinition product) =>
            Orderable(product) && Grid.InShop(product) < 1 && Shop.Orders.Pending(product) < 1 && ShelfSigns.Shows(unit, product, Catalog)
            && unit.Sections.Exists(section => section.Product == null && section.Accepts(product));
    }

    bool OnScreen(Section section) =>
        Shop.ShelfView.Shelf is { } shelf && shelf.Unit == section.Unit && shelf.ScreenOf(section) != null;

    static float Fullness(IEnumerable<Section> places) =>
        places.Sum(static section => section.Stocked) / (float)Math.Max(1, places.Sum(static section => section.Capacity));
}
