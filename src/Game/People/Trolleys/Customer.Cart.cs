namespace Pennyway;

/// A shopper with a trolley pushes it ahead, leaves it beside the shelf, brings it to the till and back to its bay.
partial class Customer
{
    const float PushAhead = 0.56f, SwingsRound = 300, Settles = 7;        // metres from the body to the trolley's middle; degrees a second; of its way a second
    const float Walks = 0.12f;                                            // metres a second
    const float Wider = 1.7f;                                             // than a basket's layers

    int? cartBay;
    Vector3 cartAt;
    float cartYaw, cartAway;                                              // where it stands, seen from the shopper; degrees, metres

    /// With a trolley, which takes a place of its own in a line.
    public bool CartUser { get; set; }
    /// The trolley takes the whole row before the counter.
    public bool CartHoldsRow { get; set; }
    public bool Moving => GaitSpeed > Walks;

    /// One is free for this shopper.
    bool OfferTrolley() => (cartBay = Shop.Trolleys?.Offer(this)) != null;

    /// False when there was none to fetch, or it is in hand already.
    bool GiveUpTrolley()
    {
        if (cartBay == null || CartUser) return false;
        Shop.Trolleys?.Back(this);
        cartBay = null;
        return true;
    }

    /// Out of its bay, on the way to the door.
    IEnumerator FetchTrolley()
    {
        if (cartBay is not { } bay || Shop.Trolleys is not { } trolleys) yield break;
        var place = Corral.Bay(bay);
        yield return WalkTo(place with { Z = Corral.LaneZ });
        yield return Face(-Vector3.UnitZ);
        Basket = trolleys.Take(bay);
        Basket.Attach(Node, keepWorld: true);
        Contents = ContentsBatch.On(Basket, Basket.Find<MeshRenderer>());
        CartUser = true;
        HoldTrolley(Basket.Position);
        if (Dice.Free.Value() < 0.4f) Shop.Say(this, Tr.Get(Dice.Free.Value() < 0.5f ? "Bugün çok alacağım!" : "Ne tatlı şey!"), 1.8f);
        Shop.Sounds.Pickup();
    }

    /// Back into its bay; the bag goes along in the hand.
    IEnumerator ReturnTrolley(StoreLayout store)
    {
        yield return WalkTo(store.Inside, true);
        yield return WalkTo(store.Door, true);
        var place = Corral.Bay(cartBay!.Value);
        yield return WalkTo(place with { Z = Corral.LaneZ });
        yield return Face(-Vector3.UnitZ);
        if (Basket.Alive)
        {
            var trolley = Basket;
            (Basket, CartUser) = (null, false);
            if (trolley.Child("Bag") is { } bag) Juice.HopTo(bag, Node, BasketRest, HandLoad.QuarterTurn, 0.3f, 0.15f).OnDone(() => Hold(bag, GripOf(bag)));
            yield return trolley.MoveToWorld(place, 0.5f).Ease(Ease.InOutSine);
            trolley.Destroy();
        }
        Shop.Trolleys?.Back(this);
        yield return WalkTo(store.Outside);
    }

    void HoldTrolley(Vector3 at)
    {
        var way = Crowd.Flat(at - Node.Position);
        (cartAt, cartYaw, cartAway) = (at, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, way.Length());
    }

    /// After the pose: ahead while the shopper walks, where it was left while they stand.
    void PushTrolley()
    {
        if (!CartUser || !Basket.Alive) return;
        if (Moving)
        {
            var ahead = MathF.Atan2(Node.Forward.X, Node.Forward.Z) * 180 / MathF.PI;
            var turn = MathF.IEEERemainder(ahead - cartYaw, 360);
            cartYaw += Math.Clamp(turn, -SwingsRound * Time.Delta, SwingsRound * Time.Delta);
            cartAway += (PushAhead - cartAway) * (1 - MathF.Exp(-Settles * Time.Delta));
            var (sin, cos) = MathF.SinCos(cartYaw * MathF.PI / 180);
            cartAt = Node.Position + new Vector3(sin, 0, cos) * cartAway;
            if (FindRig() && MathF.Abs(turn) < 60)
            {
                var handle = cartAt + Vector3.Transform(TrolleyModel.Handle, Basket.Rotation);
                LeftArm.Put(Node, handle - Basket.Right * 0.12f);
                if (!RightArm.Busy) RightArm.Put(Node, handle + Basket.Right * 0.12f);
            }
        }
        else HoldTrolley(cartAt);
        (Basket.Position, Basket.Rotation) = (cartAt, Maths.Euler(0, cartYaw, 0));
    }
}
