namespace Pennyway;

// The basket button beside a shelf: it orders what the unit in the close-up needs most.
partial class Ordering
{
    public void OrderFromShelf()
    {
        if (Hud.ModalOpen || Shop.Mode != MarketMode.Shelf || Shop.ShelfView.Shelf?.Unit is not { Alive: true } unit) return;
        Sounds.Click();
        var bare = unit.Sections.Any(static section => section is { IsEmpty: true, Incoming: 0 });
        if (bare && State.HeldProduct == null && new Shelving(Shop.NextGoal.Seen).GoodsFor(unit) is { Count: > 0 } goods)
        {
            Sheet.ShowFor(goods);
            return;
        }
        var product = ShelfOrderProduct(unit);
        Sheet.ShowFor(product, take: unit.Sections.Any(section => Wants(section, product)));
    }

    // What the player holds may also go where nothing stands yet.
    bool Wants(Section section, ProductDefinition? product) =>
        section.Product == product ? section.HasRoom : section.Product == null && product == State.HeldProduct && section.Accepts(product);

    // What the player holds, else the emptiest of the unit's goods, those on screen first, else what its sign promises.
    ProductDefinition? ShelfOrderProduct(Unit unit)
    {
        if (State.HeldProduct is { } held && Orderable(held) && unit.Kind.Keeps(held)) return held;
        var goods = unit.Sections.Where(section => Orderable(section.Product)).GroupBy(static section => section.Product!);
        if (goods.OrderByDescending(places => places.Any(OnScreen)).ThenBy(Fullness).FirstOrDefault() is { } emptiest) return emptiest.Key;
        if (ShelfSigns.FilterOf(unit) is not { } sign) return null;
        return Catalog.Products.Find(product => Orderable(product) && unit.Kind.Keeps(product) && ShelfSigns.Holds(sign, product));
    }

    bool OnScreen(Section section) =>
        Shop.ShelfView.Shelf is { } shelf && shelf.Unit == section.Unit && shelf.ScreenOf(section) != null;

    static float Fullness(IEnumerable<Section> places) =>
        places.Sum(static section => section.Stocked) / (float)Math.Max(1, places.Sum(static section => section.Capacity));
}
