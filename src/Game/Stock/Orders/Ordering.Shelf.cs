namespace Pennyway;

/// The basket button beside a shelf: it orders what the unit in the close-up needs most.
partial class Ordering
{
    public void OrderFromShelf()
    {
        if (Hud.ModalOpen || Shop.Mode != MarketMode.Shelf || Shop.ShelfView.Shelf?.Fixture is not { Alive: true } unit) return;
        Sounds.Click();
        if (State.HeldProduct == null && unit.Sections.Any(section => section is { IsEmpty: true, Incoming: 0 }) && new Shelving(Shop.NextGoal.Seen).GoodsFor(unit.Definition) is { Count: > 0 } goods)
        {
            Sheet.ShowFor(goods);                                         // bare places first
            return;
        }
        var product = ShelfOrderProduct(unit);
        Sheet.ShowFor(product, take: product == State.HeldProduct || unit.Sections.Any(section => section.Product == product && section.HasRoom));
    }

    /// What the player holds, else the emptiest of the unit's goods, those on screen first, else what its sign promises.
    ProductDefinition? ShelfOrderProduct(Fixture unit)
    {
        if (State.HeldProduct is { } held && Orderable(held) && unit.Definition.Keeps(held)) return held;
        var emptiest = unit.Sections.Where(section => Orderable(section.Product)).GroupBy(section => section.Product!)
            .OrderByDescending(shelves => shelves.Any(section => Shop.ShelfView.Shelf?.Fixture == unit && Shop.ShelfView.Shelf.ScreenOf(section) != null))
            .ThenBy(shelves => shelves.Sum(section => section.Count + section.Incoming) / (float)Math.Max(1, shelves.Sum(section => section.Capacity))).FirstOrDefault();
        return emptiest?.Key ?? (ShelfSigns.FilterOf(unit) is { } sign ? Catalog.Products.Find(product => Orderable(product) && unit.Definition.Keeps(product) && ShelfSigns.Holds(sign, product)) : null);
    }
}
