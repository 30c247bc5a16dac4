namespace Pennyway;

// What a guest at a table pays, and the tip.
partial class CafeTables
{
    const int XpForEachItem = 3;                                          // points for each thing sold
    const int LeastTip = 25;                                              // cents
    const float TipShare = 0.08f;                                         // of the bill
    const float TipForComfort = 1.25f;                                    // times as much for each comfort of the table

    static readonly Vector3 overTable = new(0, 0.9f, 0);             // metres: over the head of whoever clears it

    static readonly Vector2 halfTipWords = new(0.4f, 0.08f);              // metres, of its words

    readonly FacesInView faces = new(shop);
    readonly List<ProductDefinition> order = [];

    /// <summary>Raised for goods paid for at the counter and eaten here: cents and items.</summary>
    public event Action<int, int>? Sold;

    // Drinks were paid when they were made; the rest is paid here, without a till.
    void Charge(Shopper guest, SeatPlace place)
    {
        guest.Goods.BasketProducts(order);
        var sum = 0;
        foreach (var product in order)
        {
            var price = guest.Agreed.GetValueOrDefault(product, Shop.Prices.Price(product));
            sum += price;
            Shop.Sales.BookItem(product, price);
        }
        place.Bill = sum + (guest is { Order.Served: true, Drink: { } drink } ? Shop.Prices.Price(drink) : 0);
        if (sum > 0)
        {
            Shop.Purse.Earn(sum, MoneyReason.Sale, guest.Node.Position + Walker.Crown);
            Shop.Cafe.AddTakings(sum);
            Shop.Report(Deeds.Takings, sum);
            Shop.Report(Deeds.Sell, order.Count);
            Progress.Add(XpForEachItem * order.Count);
            Sold?.Invoke(sum, order.Count);
        }
        Shop.Sales.BookPayment(null, guest, place.Bill);
    }

    public static int TipFor(int bill, int comfort)
    {
        if (bill < 1) return 0;
        return Math.Max(LeastTip, Money.Rounded(bill * TipShare * MathF.Pow(TipForComfort, comfort), Tips.SmallStep));
    }

    /// <summary>Takes the tip of a guest who has eaten and gets up.</summary>
    public void Stood(Shopper guest, SeatPlace place)
    {
        var tip = TipFor(place.Bill, place.Table.Unit.Tier);
        Tip(tip, place.Table, MoneyReason.Tip, People.Sight.Sees(guest.Node, inShop: false));
        if (tip > 0) Shop.Report(Deeds.GetTip);
    }

    void Tip(int cents, CafeTable table, MoneyReason reason, bool seen)
    {
        if (cents < 1) return;
        if (seen) Shop.Purse.Earn(cents, reason, table.TopMiddle);
        else Shop.Purse.Give(cents, reason);
        Shop.Kept.AddCount(ShopDaySave.CafeTips, cents);
        if (!seen) return;
        var told = Tr.F("+{0} bahşiş", Money.Format(cents));
        WorldFx.Float(told, faces.ClearPlace(table.TopMiddle + overTable, halfTipWords), new(0.95f, 0.7f, 0.25f), Catalog.Font, 0.8f);
    }
}
