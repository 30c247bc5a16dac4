/*
 * Photographs the goods on sale one at a time, and checks the catalogue for contradictions. Step
 * moves nextGoods through the catalogue in quiet moments until the end is reached, and Morning
 * sends it back to the start. Check is separate from that: it turns each line of text from Wrong
 * into a Finding, and Wrong needs only the catalogue it is given.
 */
namespace Pennyway;

/// <summary>Everything that the shop may sell: it is photographed in spare moments, so that cards open with all their pictures.</summary>
public sealed class Assortment(ShopDirector shop) : Feature(shop)
{
    int nextGoods;                                                        // in the catalogue

    /// <summary>Begins the photographs anew, for there may be new licences.</summary>
    public override void Morning() => nextGoods = 0;

    public override void Step()
    {
        var goods = Catalog.Products;
        if (nextGoods >= goods.Count || !Screen.Live || !Shop.Quiet) return;
        while (nextGoods < goods.Count && (goods[nextGoods].Pictured || !Shop.ProductOpen(goods[nextGoods]))) nextGoods++;
        // Reading Icon is what makes the picture, so the result is dropped. When no turn is
        // granted the index stays, and the same product is tried at a later step.
        if (nextGoods < goods.Count && SpareFrame.TakeTurn(this)) _ = goods[nextGoods++].Icon;
    }

    public override IEnumerable<Finding> Check() => Wrong(Catalog).Select(static wrong => new Finding(wrong));

    /// <summary>What is wrong with a catalogue: licences, shelves, signs,
    /// the wholesaler and prices must agree about every product.</summary>
    public static IEnumerable<string> Wrong(ShopCatalog catalog)
    {
        foreach (var license in Licenses.Every)
        {
            if (!license.Ids.Contains(license.Picture)) yield return $"licence {license.Id}: its picture {license.Picture} is none of its goods";
            foreach (var id in license.Ids)
            {
                // The tests below need the product, so a missing one is reported once and skipped.
                if (catalog.Product(id) is not { } product)
                {
                    yield return $"{id}: not in the catalogue";
                    continue;
                }
                if (product.UnlockLevel != license.Level) yield return $"{id}: from level {product.UnlockLevel}, its licence {license.Id} from {license.Level}";
                // Goods of a vending licence are expected on storey 0, whatever floor the licence
                // names.
                if (ShopFloors.Of(product) != (license.Vend ? 0 : license.Floor)) yield return $"{id}: on storey {ShopFloors.Of(product)}, its licence {license.Id} on {license.Floor}";
                if (license.Aisle.Length > 0 && license.Aisle != product.Aisle)
                    yield return $"{id}: stands in {product.Aisle}, not {license.Aisle}";
            }
        }
        foreach (var quest in TaskTable.Quests)
        {
            var giver = catalog.Regulars.Find(regular => regular.Id == quest.Giver);
            if (giver == null) yield return $"{quest.Id}: nobody is called {quest.Giver}";
            else if (quest.Level > 1 && quest.Level < giver.UnlockLevel)
                yield return $"{quest.Id}: asked from level {quest.Level}, but {giver.Id} comes at {giver.UnlockLevel}";
        }
        foreach (var product in catalog.Products)
        {
            // The licence loop above can't find goods that no licence lists, so they are looked
            // for from this side.
            if (Licenses.Of(product) == null) yield return $"{product.Id}: no licence opens it";
            // Brewed goods need a licence but are spared the tests of unit, sign and price.
            if (product.Brewed) continue;
            if (!catalog.Units.Exists(unit => unit.Keeps(product))) yield return $"{product.Id}: no unit keeps it";
            // Just one of the two may hold: goods from a machine have no sign, and all others need
            // one.
            var (vends, signed) = (product.Vended, ShelfSigns.Of(product) != null);
            if (vends && signed) yield return $"{product.Id}: a machine needs no sign";
            if (!vends && !signed) yield return $"{product.Id}: no shelf sign names it";
            // A box must bring in more than it costs: 12 units at 50 cents make 600, so a box cost
            // of 600 is reported and 599 passes.
            if (Ordering.Wholesale(product) && product.Price * product.BoxSize <= product.BoxCost)
                yield return $"{product.Id}: sells for {product.Price} cents, a box of {product.BoxSize} costs {product.BoxCost}";
        }
    }
}
