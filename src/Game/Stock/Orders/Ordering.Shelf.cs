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

    // What the player holds, else the emptiest of the unit's goods, those on screen first, else what its sign promises.
    // A machine has no sign: it takes nothing but its own goods.
    ProductDefinition? ShelfOrderProduct(Unit unit)
    {
        if (State.HeldProduct is { } held && Orderable(held) && unit.Kind.Keeps(held)) return held;
        var goods = unit.Sections.Where(section => Orderable(section.Product)).GroupBy(static section => section.Product!);
        if (goods.OrderByDescending(places => places.Any(OnScreen)).ThenBy(Fullness).FirstOrDefault() is { } emptiest) return emptiest.Key;
        var sign = ShelfSigns.FilterOf(unit);
        if (sign == null && !unit.Kind.IsMachine) return null;
        return Catalog.Products.Find(product =>
            Orderable(product) && unit.Kind.Keeps(product) && (sign == null || ShelfSigns.Holds(sign, product)));
    }

    bool OnScreen(Section section) =>
        Shop.ShelfView.Shelf is { } shelf && shelf.Unit == section.Unit && shelf.ScreenOf(section) != null;

    static float Fullness(IEnumerable<Section> places) =>
        places.Sum(static section => section.Stocked) / (float)Math.Max(1, places.Sum(static section => section.Capacity));
}
