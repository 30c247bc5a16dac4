namespace Pennyway;

/// The street before the shop: what drives and walks there, and who stops at the door.
public sealed class StreetScene(MarketDirector shop) : Feature(shop)
{
    public override void Start()
    {
        var life = Shop.Node.Add(new StreetLife());
        life.Init(Catalog, () => Shop.Deliveries.NeedsLane, () => Shop.Phone.RiderOnRoad);
        Shop.Node.Add(new Doorstep()).Init(Catalog, Customers, () => Shop.Cat, life.Hello);
    }
}
