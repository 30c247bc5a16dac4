/*
 * Has ShelfAudit check the catalogue's goods on its shelves, then proves with an oversized product
 * that it does report faults.
 */
namespace Pennyway.Tests.InShelves;

public sealed class EveryShelfTests : IDisposable
{
    readonly Floor floor = new();

    public void Dispose() => floor.Dispose();

    [Fact]
    public void Goods_stay_inside_come_out_even_and_a_shelf_looks_empty_only_when_it_is() =>
        Assert.Empty(ShelfAudit.Wrong(PaperShop.Catalog));

    [Fact]
    public void Goods_that_are_too_large_are_told()
    {
        var (goods, giant) = (PaperShop.Catalog.Products, new ProductDefinition { Id = "giant", Size = new(0.8f) });
        // The catalogue is shared, so the giant must leave again even when the assertion fails.
        goods.Add(giant);
        try { Assert.Contains(ShelfAudit.Wrong(PaperShop.Catalog), wrong => wrong.StartsWith("giant on ", StringComparison.Ordinal)); }
        finally { goods.Remove(giant); }
    }
}
