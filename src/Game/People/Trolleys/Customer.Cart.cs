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

    /// Out of its bay, on the way to the door.
    IEnumerator FetchTrolley()
    {
        if (cartBay is not { } bay || shop.Trolleys is not { } trolleys) yield break;
        var place = Corral.Bay(bay);
        yield return WalkTo(place with { Z = Corral.LaneZ });
        yield return Face(-Vector3.UnitZ);
        basket = trolleys.Take(bay);
        basket.Attach(Node, keepWorld: true);
        contents = ContentsBatch.On(basket, basket.Find<MeshRenderer>());
        CartUser = true;
        HoldTrolley(basket.Position);
        if (Dice.Free.Value() < 0.4f) shop.Say(this, Tr.Get(Dice.Free.Value() < 0.5f ? "Bugün çok alacağım!" : "Ne tatlı şey!"), 1.8f);
        shop.Sounds.Pickup();
    }

    /// Back into its bay; the bag goes along in the hand.
    IEnumerator ReturnTrolley(StoreLayout store)
    {
        yield return WalkTo(store.Inside, true);
        yield return WalkTo(store.Door, true);
        var place = Corral.Bay(cartBay!.Value);
        yield return WalkTo(place with { Z = Corral.LaneZ });
        yield return Face(-Vector3.UnitZ);
        if (basket.Alive)
        {
            var trolley = basket;
            (basket, CartUser) = (null, false);
            if (trolley.Child("Bag") is { } bag) Juice.HopTo(bag, Node, BasketRest, HandLoad.QuarterTurn, 0.3f, 0.15f).OnDone(() => Hold(bag, GripOf(bag)));
            yield return trolley.MoveToWorld(place, 0.5f).Ease(Ease.InOutSine);
            trolley.Destroy();
        }
        shop.Trolleys?.Back(this);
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
        if (!CartUser || !basket.Alive) return;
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
                var handle = cartAt + Vector3.Transform(TrolleyModel.Handle, basket.Rotation);
                LeftArm.Put(Node, handle - basket.Right * 0.12f);
                if (!RightArm.Busy) RightArm.Put(Node, handle + basket.Right * 0.12f);
            }
        }
        else HoldTrolley(cartAt);
        (basket.Position, basket.Rotation) = (cartAt, Maths.Euler(0, cartYaw, 0));
    }
}
