namespace Pennyway;

/// The shop's own baskets: off the stack on the way in, into the crate on the way out, both in passing.
public sealed class LentBasket(Customer guest)
{
    const float ReachesFrom = 0.4f;                                       // metres before the stack
    const float ThrowsFrom = 1.9f;                                        // metres from the crate…
    const float Passed = 0.05f;                                           // … past the nearest point
    const float DoorZ = -0.5f;                                            // there it is thrown at the latest…
    const float FromDoor = 2.6f;                                          // … from so many metres
    const float PassesAfter = 0.36f;                                      // seconds from the stack until the left hand has it
    static readonly Vector3 rightRest = new(0.3f, 0.6f, 0.05f);
    static readonly Vector3 BeforeBelly = new(0.02f, 0.62f, 0.28f);

    bool returnsBasket;
    float nearestCrate;

    /// Nothing in the hand yet: the rack by the door has one.
    public bool Awaited { get; private set; }

    public bool Await() => Awaited = guest.People.Baskets is { There: true } && PassesRack;

    bool PassesRack => guest.UpstairsOnly() == 0 && guest.DoorAlong(guest.People.Layout) == null;

    /// There is a trolley instead.
    public void GiveUp() => Awaited = false;

    public IEnumerator Take()
    {
        if (!Awaited || guest.People.Baskets is not { There: true } rack || rack.Offer(guest.Vip) == null) yield break;
        var way = Crowd.Flat(rack.PassBy - guest.Node.Position);
        if (way.Length() > ReachesFrom) yield return guest.WalkTo(rack.PassBy - Vector3.Normalize(way) * ReachesFrom, true);
        if (rack.Offer(guest.Vip) is { } offered) guest.Arms.HandTo(offered, 0.5f);
        yield return guest.WalkTo(rack.PassBy, true);
        if (!Awaited || guest.Goods.Basket is not { Alive: true } basket || rack.Take(guest, guest.Vip) is not { } place) yield break;

        Awaited = false;
        guest.Hands.Left.Drop();
        basket.StopTweens();
        (basket.Position, basket.Rotation) = (place.Position, place.Rotation);
        basket.Scale = place.WorldScale / guest.Node.WorldScale;
        PassOver(basket);
        guest.Noises?.Pickup();
        if (guest.Vip && Dice.Free.Value() < 0.3f) guest.People.Say(guest, Tr.Get("Altın sepet benim!"), 1.6f);
    }

    /// The right hand lifts it off the stack and gives it to the left one, before the body. It is never out of both.
    void PassOver(Node basket)
    {
        guest.Arms.HandBefore(BeforeBelly, looks: 0.3f, both: true);
        basket.ScaleTo(guest.Goods.OwnBasketSize, 0.18f);
        guest.Hands.Right.Seize(basket, ShoppersGoods.BasketHandle);
        Tween.After(PassesAfter, () =>
        {
            if (guest.Hands.Right.Thing != basket || !Carried(basket)) return;
            guest.Hands.Right.Drop();
            guest.Hands.Left.Seize(basket, ShoppersGoods.BasketHandle);
            guest.Arms.LetGo();
        }, guest.Node);
    }

    bool Carried(Node basket) => basket.Alive && guest.Goods.Basket == basket && basket.Parent == guest.Node;

    /// Inside: who got none has one of their own.
    public void Arrived()
    {
        if (!Awaited) return;
        Awaited = false;
        guest.Goods.GrowBasket();
        if (guest.People.Baskets?.MissedWord() == true) guest.People.Say(guest, Tr.Get("Sepetler bitmiş!"), 1.6f);
    }

    /// Into the right hand, as the left still has the basket; before the player it is the other way round, as a bag is to be seen.
    /// False: it isn't the shop's, or the way out doesn't lead past the crate.
    public bool BagBeside(Node bag)
    {
        if (guest.People.Baskets is not { } rack || !rack.Holds(guest)) return false;
        if (!rack.There || !MayBringBack)
        {
            rack.Back(guest);
            return false;
        }
        if (guest.Queue.PaidAt is { Alive: true, Active: true })
        {
            guest.Hands.Left.Drop();
            guest.Hands.Right.Take(guest.Goods.Basket, ShoppersGoods.BasketHandle);
            guest.Goods.BagInto(guest.Hands.Left, bag, ShoppersGoods.BasketRest);
        }
        else guest.Goods.BagInto(guest.Hands.Right, bag, rightRest);
        BringBack();
        return true;
    }

    bool MayBringBack =>
        guest.Goods.Basket is { Alive: true } basket && basket.Parent == guest.Node && guest.Carried.Count == 0
            && !guest.Meal.Cup.Alive && !guest.Doors.SideDoor(guest.People.Layout).Alive;

    public void BringBack() => (returnsBasket, nearestCrate) = (guest.People.Baskets?.Holds(guest) == true, float.MaxValue);

    /// Thrown from where the crate is nearest.
    public void Mind()
    {
        if (!returnsBasket || guest.Node.Position.Y > 1 || guest.People.Baskets is not { There: true } rack) return;
        var away = rack.Away(guest.Node.Position);
        var last = guest.Node.Position.Z > DoorZ && away < FromDoor;
        if (!last && (away > ThrowsFrom || away < nearestCrate + Passed))
        {
            nearestCrate = away > ThrowsFrom ? float.MaxValue : MathF.Min(away, nearestCrate);
            return;
        }
        returnsBasket = false;
        Throw(rack);
    }

    /// A bag in the right hand changes into the free one.
    void Throw(Baskets rack)
    {
        if (guest.Goods.Basket is not { Alive: true } empty || empty.Parent != guest.Node) return;
        (guest.Hands.Right.Thing == empty ? guest.Hands.Right : guest.Hands.Left).Drop();
        guest.Goods.Basket = null;
        rack.Throw(guest, empty);
        if (guest.Hands.Right.Thing is { Alive: true } bag) TakeInLeft(bag, guest.Hands.Right.Grip);
    }

    void TakeInLeft(Node bag, Vector3 grip)
    {
        guest.Hands.Right.Drop();
        Juice.HopTo(bag, guest.Node, ShoppersGoods.BasketRest, HandLoad.QuarterTurn, 0.3f, 0.06f)
            .OnDone(() => guest.Hands.Left.Take(bag, grip));
    }
}
