namespace Pennyway;

/// <summary>Buying from the wholesaler: what a cart costs, whether the storeroom takes it, and the order itself.</summary>
public sealed partial class Ordering(ShopDirector shop) : Feature(shop)
{
    const int CouponStep = 5;                                             // cents

    Cart? cart;

    public Cart Cart => cart ??= new(this);
    public OrderSheet Sheet => field ??= new(Shop);
    public ShelfOrderButton Basket => field ??= new(Shop);

    public void OpenOrders() => Sheet.Show();

    /// <summary>How many percent the coupon takes off the next order.</summary>
    public int Coupon => State.Data.orderCoupon;

    /// <summary>What the coupon takes off a total, in whole steps.</summary>
    public int CouponOff(int total) => Coupon < 1 ? 0 : (int)((long)total * Coupon / (100 * CouponStep)) * CouponStep;

    /// <summary>Whether the wholesaler has a product: what the café makes itself nobody delivers.</summary>
    public static bool Wholesale(ProductDefinition? product) => product != null && !product.Baked && !product.Brewed;

    public bool Orderable(ProductDefinition? product) => product is { BoxSize: > 0 } && Wholesale(product) && Shop.ProductOpen(product);

    /// <summary>Sorts goods that the shop never had by which to take up first:
    /// the week's offers, then what the latest licence brought, and of that the cheapest: more kinds for the money.</summary>
    public IEnumerable<ProductDefinition> NewInTurn(IEnumerable<ProductDefinition> goods)
    {
        return goods.OrderByDescending(Shop.Prices.Deals.Contains).ThenByDescending(Licensed).ThenBy(BoxPrice);

        int Licensed(ProductDefinition product) => Licenses.Of(product) is { } license ? State.Data.licenses.IndexOf(license.Id) : -1;
    }

    /// <summary>Suggests new things to sell: a box for each compartment that no goods in the shop or the cart will take.</summary>
    public List<(ProductDefinition Product, int Boxes, float Need)> FirstGoods(List<ProductDefinition>? of = null)
    {
        var goods = NewInTurn((of ?? Catalog.Products).Where(good =>
            Orderable(good) && Shop.Stock.Of(good) is { ShelfRoom: < 1, Have: < 1 } && Shop.Stock.OrderRules.Auto(good)));
        return [.. Shop.ShelfPlaces.With(goods).Select(good => (good, 1, Shop.Stock.Of(good).ShelvesCovered))];
    }

    /// <summary>Pays for the boxes, books them and sends the van. What can't be ordered now is left out.</summary>
    public bool PlaceOrder(IEnumerable<KeyValuePair<ProductDefinition, int>> cart)
    {
        List<(ProductDefinition Product, int Boxes, int Cents)> lines = [];
        ProductDefinition? refused = null;
        int cents = 0, weekTotal = 0, boxes = 0;
        foreach (var (product, count) in cart)
        {
            if (count < 1) continue;
            if (!Orderable(product))
            {
                Device.Log($"[Order] {product.Id} cannot be ordered now; left out of the order.");
                refused ??= product;
                continue;
            }
            lines.Add((product, count, count * BoxPrice(product)));
            cents += lines[^1].Cents;
            weekTotal += count * Shop.Prices.BoxCost(product);
            boxes += count;
        }
        if (refused != null) Hud.ToastNow(Tr.F("{0} şimdi ısmarlanmıyor", refused));
        if (boxes == 0)
        {
            if (refused == null) Hud.ToastNow(Tr.Get("Sepet boş: + ile koli ekle"));
            Sounds.Error();
            return false;
        }
        if (!RoomFor(boxes)) return false;

        int coupon = CouponOff(cents), paid = cents - coupon;
        if (!Shop.Purse.Spend(paid, MoneyReason.Order)) return false;
        if (coupon > 0)
        {
            State.Data.orderCoupon = 0;
            State.MarkDirty();
            Hud.Toast(Tr.F("Kupon işe yaradı: {0} indirim", Money.Whole(coupon)));
        }
        Shop.Book.BookPurchase(paid);
        var share = cents < 1 ? 1 : (float)paid / cents;
        foreach (var line in lines) Book(line.Product, line.Boxes, Maths.Round(line.Cents * share));
        if (cents < weekTotal)
        {
            CountAsWork();
            Device.Note($"[Trade] order of {boxes} box(es): {Money.Format(weekTotal)} at the week's prices, {Money.Format(cents)} after the staff discount ({StaffDiscountPercent}%), {Money.Format(paid)} paid");
        }
        Shop.Report(Deeds.OrderBoxes, boxes);
        Sounds.Purchase();
        if (!Shop.Guided) Hud.Toast(Tr.F(Shop.Deliveries.VanOnWay ? "{0} koli yoldaki kamyonetle geliyor" : "{0} koli yolda: kamyonet birazdan kapıda", boxes));
        Shop.Deliveries.SendOrdered();
        return true;
    }

    bool RoomFor(int boxes)
    {
        var free = Shop.Storeroom.Capacity - Shop.Storeroom.Used;
        if (free >= boxes) return true;
        Hud.ToastNow(free < 1 ? Tr.Get(OrderSheet.StoreroomFull) : Tr.F("Depoda {0} kolilik yer var", free));
        Sheet.NudgeStoreroom();
        Sounds.Error();
        return false;
    }
}
