namespace Pennyway;

/// <summary>The street before the shop: what drives and walks there, and the people who stop at the door.</summary>
public sealed class StreetScene(ShopDirector shop) : Feature(shop), IKerb
{
    const int NewUntil = 10;                                              // the last day on which the shop is the talk of the street
    const int SeenUntil = 30;                                             // the last day on which neighbours come in to see it

    StreetLife life = null!;

    public bool VanAround => Shop.Deliveries.NeedsLane;
    public bool RiderAround => Shop.Phone.RiderOnRoad;

    public override void Start()
    {
        life = Shop.Node.Add(new StreetLife());
        Morning();
        life.Init(Catalog, this);
        Doorstep.Create(Shop, life);
    }

    public override IEnumerable<Finding> Check() => life.Check().Concat(life.Road.Check());

    public override void Morning()
    {
        life.ShopIsNew = State.Day <= NewUntil;
        People.Curious.ComeToSee = State.Day <= SeenUntil;
    }
}
