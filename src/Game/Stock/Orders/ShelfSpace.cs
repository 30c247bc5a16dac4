namespace Pennyway;

/// <summary>Which of the listed goods would still find a place on a shelf, and what to buy for the others.</summary>
sealed class ShelfSpace(ShopDirector shop, OrderList list)
{
    /// <summary>The unit that must be bought before the product can be shelved; null when one stands in the shop.</summary>
    public string? MissingUnit(ProductDefinition product)
    {
        foreach (var unit in shop.Grid.Units) if (unit.Floor < shop.OpenFloors && unit.Kind.Keeps(product)) return null;
        return UnitFor(product);
    }

    public string UnitFor(ProductDefinition product) =>
        ShopGoals.UnitToBuy(product, shop.Catalog, shop.Progress)?.DisplayName ?? Tr.Get("uygun bir raf");

    int FreePlaces(ProductDefinition product)
    {
        int free = 0;
        foreach (var unit in shop.Grid.Units)
        {
            if (ShelfSigns.FilterOf(unit) is { } sign && !ShelfSigns.Holds(sign, product)) continue;
            foreach (var section in unit.Sections)
                if (section.Product == null && section.Accepts(product)) free++;
        }
        return free;
    }

    /// <summary>Says why the product finds no place on a shelf, and what to buy for it; null while a free compartment is left.
    /// Those goods come first that are in cartons or on their way, then those that were in the cart before.</summary>
    public string? WhyFull(OrderLine line)
    {
        var (lines, product) = (list.All, line.Product!);
        int free = FreePlaces(product), place = 0, cartons = 0, inCart = 0;
        while (lines[place] != line) place++;
        int turn = free < 1 ? 0 : Turn(product, place);
        for (int i = 0; i < lines.Count && free > cartons; i++)
        {
            if (lines[i].Product is not { } other || other == product || !Waits(other, i)) continue;
            if (InShop(other)) cartons++;
            else inCart++;
        }
        if (free > cartons + inCart) return null;
        var unit = Tr.Lowered(UnitFor(product));
        if (free < 1) return Tr.F("Yer kalmadı: {0} ekle", unit);
        if (free <= cartons) return Tr.F("Boş yerler diğer kolilere ayrıldı: {0} ekle", unit);
        return Tr.F("Boş yerler sepettekilerle doldu: {0} ekle", unit);

        bool Waits(ProductDefinition other, int at) =>
            other.Storage == product.Storage && shop.Stock.Of(other).ShelfRoom < 1 && Turn(other, at) < turn;

        // What is in the shop already, in the sheet's order; then the cart in its own
        int Turn(ProductDefinition waiting, int at)
        {
            if (InShop(waiting)) return at - lines.Count;
            return shop.Ordering.Cart.TurnOf(waiting) is >= 0 and var inCart ? inCart : int.MaxValue;
        }
    }

    /// <summary>Suggests new things to sell: a carton for each compartment that no goods in the shop or the cart will take;
    /// shelves that run empty need theirs first.</summary>
    public List<(ProductDefinition Product, int Boxes, float Need)> FirstGoods(List<ProductDefinition>? of = null)
    {
        List<(ProductDefinition Product, int Boxes, float Need)> wanted = [];
        var goods = of ?? list.All.Select(static line => line.Product).OfType<ProductDefinition>();
        foreach (var product in shop.Ordering.NewInTurn(goods))
        {
            if (shop.Stock.Of(product) is not { ShelfRoom: < 1 } snap || Coming(product) || !shop.Stock.OrderRules.Auto(product)) continue;
            int free = FreePlaces(product);
            foreach (var other in list.All)
                if (other.Product is { } good && good.Storage == product.Storage
                    && shop.Stock.Of(good).ShelfRoom < 1 && Coming(good)) free--;
            foreach (var (other, _, _) in wanted) if (other.Storage == product.Storage) free--;
            if (free > 0) wanted.Add((product, 1, snap.ShelvesCovered));
        }
        return wanted;

        bool Coming(ProductDefinition product) => InShop(product) || shop.Ordering.Cart.Of(product) > 0;
    }

    bool InShop(ProductDefinition product) => shop.Stock.Of(product) is { Stored: > 0 } or { OnOrder: > 0 };
}
