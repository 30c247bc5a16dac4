namespace Pennyway;

/// Has everything photographed that the shop may sell, in spare moments: cards open with all their pictures.
public sealed class GoodsPictures(MarketDirector shop) : Feature(shop)
{
    int next;                                                             // in the catalogue

    /// There may be new licences.
    public override void Morning() => next = 0;

    public override void Step()
    {
        var goods = Catalog.Products;
        if (next >= goods.Count || !Screen.Live || !Shop.Quiet) return;
        while (next < goods.Count && (goods[next].Pictured || !Shop.ProductOpen(goods[next]))) next++;
        if (next < goods.Count && SpareFrame.Take(this)) _ = goods[next++].Icon;
    }
}
