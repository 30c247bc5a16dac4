namespace Pennyway;

/// The wholesaler keeps an eye on the shop: what is cheap this week, what could not be brought, and help when it ran dry.
public sealed class Wholesaler(MarketDirector shop) : Feature(shop)
{
    const int GiftBoxes = 2;

    public override void Start()
    {
        Shop.Orders.Shelves = ShelfRoom;
        Shop.Orders.Refunded += (_, boxes, cents) =>
        {
            Shop.Earn(cents, "order_refund");
            Hud.Toast(cents < 1 ? Tr.F("Toptancı {0} koliyi getiremedi", boxes) : Tr.F("Toptancı {0} koliyi getiremedi: {1} iade edildi", boxes, Money.Format(cents)));
        };
        Shop.Orders.Changed += ShowOrders;
        ShowOrders();

        void ShowOrders() => Hud.SetPendingOrders(Shop.Orders.PendingBoxes);
    }

    /// Room for a product on the shelves, and the units that stand there or are on their way.
    (int Room, int Units) ShelfRoom(ProductDefinition product)
    {
        var (room, units) = (0, 0);
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections)
            {
                if (section.Product != product) continue;
                room += section.Capacity;
                units += section.Count + section.Incoming;
            }
        return (room, units);
    }

    public override void Morning()
    {
        TellDeals();
        RescueIfStuck();
    }

    void TellDeals()
    {
        if (State.Day <= 1 || !ShopCalendar.WeekBegins(State.Day) || Shop.Prices.Deals.Count == 0) return;
        Shop.TodayLine("truck", Tr.F("Toptancıda bu hafta indirim: {0}", string.Join(", ", Shop.Prices.Deals.Select(product => product.DisplayName))));
    }

    /// No goods anywhere and no money for a carton: the wholesaler helps out.
    void RescueIfStuck()
    {
        if (Shop.Orders.PendingBoxes > 0 || Grid.Units.Any(unit => unit.HoldsGoods) || Catalog.Products.Exists(product => State.Units(product) > 0)) return;

        var gifts = Catalog.Products.Where(product => Progress.IsUnlocked(product) && Grid.Units.Any(unit => unit.Definition.Keeps(product)))
            .OrderBy(Shop.Prices.BoxCost).Take(GiftBoxes).ToList();
        if (gifts.Count == 0 || Shop.CanAfford(Shop.Prices.BoxCost(gifts[0]))) return;
        foreach (var product in gifts) State.Add(product, product.BoxSize);
        Shop.Later(3, () => Hud.Toast(Tr.F("Toptancı bu sabah iki koli hediye etti: {0}", string.Join(", ", gifts.Select(product => product.DisplayName)))));
    }
}
