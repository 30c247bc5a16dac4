namespace Pennyway;

/// <summary>What the player asks for the goods: the card stands here, the figures are the price book's.</summary>
public sealed class Pricing(ShopDirector shop) : Feature(shop)
{
    PriceCard Card => field ??= new(Shop);

    /// <summary>Opens the price card: of the unit in the close-up, else of the whole shop.</summary>
    public void Open()
    {
        if (Hud.ModalOpen) return;
        Shop.Guide.FirstDay?.OnPricesOpened();
        Sounds.Click();
        Card.Show(Shop.Mode == ShopMode.Shelf ? Shop.ShelfView.Unit : null);
    }

    /// <summary>For developers: tells of a price under cost that has no reason, be it the player's own will or a dear week.</summary>
    public override IEnumerable<Finding> Check()
    {
        var book = Shop.Prices;
        foreach (var product in Catalog.Products)
        {
            if (!Shop.ProductOpen(product) || !Ordering.Wholesale(product)) continue;
            if (!book.IsAuto(product) || book.Dear.Contains(product)) continue;
            if (book.Price(product) < book.ItemCost(product))
                yield return $"{product.Id} sells for {book.Price(product)} cents and costs {book.ItemCost(product):0}";
        }
        foreach (var row in book.OwnPrices)
        {
            if (row.percent is < PriceBook.MinPercent or > PriceBook.MaxPercent) yield return $"{row.product} stands at {row.percent} %";
            if (book.OwnPrices.Count(other => other.product == row.product) > 1) yield return $"{row.product} has two prices";
        }
    }
}
