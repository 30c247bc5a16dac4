namespace Pennyway;

/// <summary>The wholesaler keeps an eye on the shop:
/// what is cheap this week, what could not be brought, and help when it ran dry.</summary>
public sealed class Wholesaler(ShopDirector shop) : Feature(shop)
{
    const int GiftBoxes = 2;
    const string FirstShelf = "wall_shelf";                               // the cheapest

    public override void Start()
    {
        Shop.Orders.Refunded += (_, boxes, cents) =>
        {
            Shop.Purse.Give(cents, MoneyReason.OrderRefund);
            Hud.Toast(cents < 1 ? Tr.F("Toptancı {0} koliyi getiremedi", boxes) : Tr.F("Toptancı {0} koliyi getiremedi: {1} geri geldi", boxes, Money.Format(cents)));
        };
        Shop.Orders.Changed += ShowOrders;
        ShowOrders();

        void ShowOrders() => Hud.Docks.SetPendingOrders(Shop.Orders.PendingBoxes);
    }

    public override void Morning()
    {
        TellDeals();
        RescueIfStuck();
    }

    void TellDeals()
    {
        if (State.Day <= 1 || !ShopCalendar.WeekBegins(State.Day) || Shop.Prices.Deals.Count == 0) return;
        var names = Tr.Listed(Shop.Prices.Deals.Select(static product => product.DisplayName));
        Shop.TodayNote.Tell("truck", Tr.F("Toptancıda bu hafta indirim: {0}", names));
    }

    // Nothing to sell and no money for it: the wholesaler helps out, first with a shelf, then with boxes.
    // Goods that no unit of the shop keeps can't be sold.
    void RescueIfStuck()
    {
        var stored = Grid.Stored.All.Select(row => Catalog.Unit(row.fixture)).OfType<UnitKind>();
        List<UnitKind> kinds = [.. Grid.Units.Select(unit => unit.Kind).Concat(stored).Where(kind => !kind.IsTill)];
        if (kinds.Count == 0 && Catalog.Unit(FirstShelf) is { } shelf && !Shop.Purse.CanAfford(shelf.Price))
        {
            State.Stored.units.Add(new() { fixture = shelf.Id, cell = -1, atWall = true });
            State.MarkStoredDirty();
            kinds.Add(shelf);
            Shop.TodayNote.Tell("shelf", Tr.Get("Toptancı sana bir raf verdi: Düzenle'de seni bekliyor"));
        }
        if (Shop.Orders.PendingBoxes > 0 || Grid.Units.Any(unit => unit.HoldsGoods)) return;
        if (Catalog.Products.Exists(product => State.GoodsOf(product) > 0 && Kept(product))) return;

        var open = Catalog.Products.Where(product => Progress.IsUnlocked(product) && Ordering.Wholesale(product) && Kept(product));
        var gifts = open.OrderBy(Shop.Prices.BoxCost).Take(GiftBoxes).ToList();
        if (gifts.Count == 0 || Shop.Purse.CanAfford(Shop.Prices.BoxCost(gifts[0]))) return;
        foreach (var product in gifts)
        {
            State.Add(product, product.BoxSize);
            Shop.Book.BookGift(product, product.BoxSize);
        }
        Shop.TodayNote.Tell("truck", Tr.F("Toptancı bu sabah iki koli hediye etti: {0}", Tr.Listed(gifts.Select(product => product.DisplayName))));

        bool Kept(ProductDefinition product) => kinds.Exists(kind => kind.Keeps(product));
    }
}
