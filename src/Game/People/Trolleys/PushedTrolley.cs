namespace Pennyway;

/// A shopper with a trolley pushes it ahead, leaves it beside the shelf, brings it to the till and back to its bay.
public sealed class PushedTrolley(Customer guest)
{
    const float PushAhead = 0.56f, SwingsRound = 300, Settles = 7;        // metres from the body to the trolley's middle; degrees a second; of its way a second
    const float Walks = 0.12f;                                            // metres a second
    public const float Wider = 1.7f;                                             // than a basket's layers

    int? cartBay;
    Vector3 cartAt;
    float cartYaw, cartAway;                                              // where it stands, seen from the shopper; degrees, metres

    /// With a trolley, which takes a place of its own in a line.
    public bool CartUser { get; set; }
    /// The trolley takes the whole row before the counter.
    public bool CartHoldsRow { get; set; }
    public bool Moving => guest.GaitSpeed > Walks;

    /// One is free for this shopper.
    public bool OfferTrolley() => (cartBay = guest.Shop.Trolleys?.Offer(guest)) != null;

    /// False when there was none to fetch, or it is in hand already.
    public bool GiveUpTrolley()
    {
        if (cartBay == null || CartUser) return false;
        guest.Shop.Trolleys?.Back(guest);
        cartBay = null;
        return true;
    }

    /// Out of its bay, on the way to the door.
    public IEnumerator FetchTrolley()
    {
        if (cartBay is not { } bay || guest.Shop.Trolleys is not { } trolleys) yield break;
        var place = Corral.Bay(bay);
        yield return guest.WalkTo(place with { Z = Corral.LaneZ });
        yield return guest.Face(-Vector3.UnitZ);
        guest.Basket = trolleys.Take(bay);
        guest.Basket.Attach(guest.Node, keepWorld: true);
        guest.Contents = ContentsBatch.On(guest.Basket, guest.Basket.Find<MeshRenderer>());
        CartUser = true;
        HoldTrolley(guest.Basket.Position);
        if (Dice.Free.Value() < 0.4f) guest.Shop.Say(guest, Tr.Get(Dice.Free.Value() < 0.5f ? "Bugün çok alacağım!" : "Ne tatlı şey!"), 1.8f);
        guest.Shop.Sounds.Pickup();
    }

    /// Back into its bay; the bag goes along in the hand.
    public IEnumerator ReturnTrolley(StoreLayout store)
    {
        yield return guest.WalkTo(store.Inside, true);
        yield return guest.WalkTo(store.Door, true);
        var place = Corral.Bay(cartBay!.Value);
        yield return guest.WalkTo(place with { Z = Corral.LaneZ });
        yield return guest.Face(-Vector3.UnitZ);
        if (guest.Basket.Alive)
        {
            var trolley = guest.Basket;
            (guest.Basket, CartUser) = (null, false);
            if (trolley.Child("Bag") is { } bag) Juice.HopTo(bag, guest.Node, Customer.BasketRest, HandLoad.QuarterTurn, 0.3f, 0.15f).OnDone(() => guest.Hands.Left.Take(bag, HandLoad.GripOf(bag)));
            yield return trolley.MoveToWorld(place, 0.5f).Ease(Ease.InOutSine);
            trolley.Destroy();
        }
        guest.Shop.Trolleys?.Back(guest);
        yield return guest.WalkTo(store.Outside);
    }

    void HoldTrolley(Vector3 at)
    {
        var way = Crowd.Flat(at - guest.Node.Position);
        (cartAt, cartYaw, cartAway) = (at, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, way.Length());
    }

    /// After the pose: ahead while the shopper walks, where it was left while they stand.
    public void PushTrolley()
    {
        if (!CartUser || !guest.Basket.Alive) return;
        if (Moving)
        {
            var ahead = MathF.Atan2(guest.Node.Forward.X, guest.Node.Forward.Z) * 180 / MathF.PI;
            var turn = MathF.IEEERemainder(ahead - cartYaw, 360);
            cartYaw += Math.Clamp(turn, -SwingsRound * Time.Delta, SwingsRound * Time.Delta);
            cartAway += (PushAhead - cartAway) * (1 - MathF.Exp(-Settles * Time.Delta));
            var (sin, cos) = MathF.SinCos(cartYaw * MathF.PI / 180);
            cartAt = guest.Node.Position + new Vector3(sin, 0, cos) * cartAway;
            if (guest.FindRig() && MathF.Abs(turn) < 60)
            {
                var handle = cartAt + Vector3.Transform(TrolleyModel.Handle, guest.Basket.Rotation);
                guest.LeftArm.Put(guest.Node, handle - guest.Basket.Right * 0.12f);
                if (!guest.RightArm.Busy) guest.RightArm.Put(guest.Node, handle + guest.Basket.Right * 0.12f);
            }
        }
        else HoldTrolley(cartAt);
        (guest.Basket.Position, guest.Basket.Rotation) = (cartAt, Maths.Euler(0, cartYaw, 0));
    }
}
