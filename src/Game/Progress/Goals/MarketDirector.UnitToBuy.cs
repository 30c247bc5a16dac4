namespace Pennyway;

/// Which unit to suggest for a product that has no shelf.
partial class MarketDirector
{
    /// One the player may buy now, then the product's own kind, then the lowest level and price.
    public static FixtureDefinition? UnitToBuy(ProductDefinition? product, MarketCatalog? catalog, MarketProgress? progress) =>
        catalog?.Fixtures.Where(kind => kind.Keeps(product)).OrderByDescending(kind => progress?.IsUnlocked(kind) == true)
            .ThenByDescending(kind => kind.IsHomeOf(product)).ThenBy(kind => kind.UnlockLevel).ThenBy(kind => kind.Price).FirstOrDefault();
}
