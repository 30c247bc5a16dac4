namespace Pennyway;

// The basket button beside a shelf: it puts what the unit in the close-up needs into the cart.
partial class Ordering
{
    public void OrderFromShelf()
    {
        if (Hud.ModalOpen || Shop.Mode != ShopMode.Shelf || Shop.ShelfView.Unit is not { Alive: true } unit) return;
        Sounds.Click();
        Cart.Ready();
        Sheet.ShowFor(GoodsFor(unit));
    }

    /// <summary>How many boxes with goods for a unit are on their way.</summary>
    public int ComingFor(Unit unit)
    {
        var boxes = 0;
        foreach (var row in Shop.Orders.Rows)
            if (Catalog.Product(row.product) is { } product && ShelfSigns.Shows(unit, product, Catalog)
                && unit.Sections.Exists(section => section.Accepts(product)))
                boxes += row.units;
        return boxes;
    }

    // What the player holds, else the emptiest of the unit's goods, those on screen first.
    // Where all are full or nothing stands, something new for each free place.
    List<ProductDefinition> GoodsFor(Unit unit)
    {
        if (State.HeldProduct is { } held && Orderable(held) && unit.Kind.Keeps(held)) return [held];
        var goods = unit.Sections.Where(section => Orderable(section.Product)).GroupBy(static section => section.Product!);
        var emptiest = goods.OrderByDescending(places => places.Any(OnScreen)).ThenBy(Fullness).FirstOrDefault();
        if (emptiest != null && Fullness(emptiest) < 1) return [emptiest.Key];
        if (NewFor(unit) is { Count: > 0 } unseen) return unseen;
        return emptiest == null ? [] : [emptiest.Key];
    }

    // For each free place a good that the shop doesn't have yet: of the unit's aisle, for a bare unit of the one with the most.
    List<ProductDefinition> NewFor(Unit unit)
    {
        var unseen = Catalog.Products.FindAll(product => Orderable(product) && ShelfSigns.Shows(unit, product, Catalog)
            && Shop.Stock.Of(product) is { ShelfRoom: < 1, Have: < 1 });
        if (unseen.Exists(Suits)) unseen = unseen.FindAll(Suits);
        List<ProductDefinition> goods = [];
        var places = Shop.ShelfPlaces.ForNew().FindAll(section => section.Unit == unit);
        var aisles = NewInTurn(unseen).OrderByDescending(product => Cart.Of(product) > 0).GroupBy(ShelfSigns.Of);
        foreach (var product in aisles.OrderByDescending(aisle => Math.Min(aisle.Count(), places.Count)).SelectMany(static aisle => aisle))
        {
            if (places.Find(section => section.Accepts(product)) is not { } place) continue;
            places.Remove(place);
            goods.Add(product);
        }
        return Shop.ShelfPlaces.With(goods);

        bool Suits(ProductDefinition product) => ShelfSigns.Suits(unit, product);
    }

    bool OnScreen(Section section) =>
        Shop.ShelfView.Fingers is { } shelf && shelf.Unit == section.Unit && shelf.ScreenOf(section) != null;

    static float Fullness(IEnumerable<Section> places) =>
        places.Sum(static section => section.Stocked) / (float)Math.Max(1, places.Sum(static section => section.Capacity));
}
