namespace Pennyway;

/// The shop's own baskets: off the stack on the way in, into the crate on the way out, both in passing.
partial class Customer
{
    const float ReachesFrom = 0.4f, ThrowsFrom = 1.9f, Passed = 0.05f;    // metres: before the stack, and to the crate; past the nearest point
    static readonly Vector3 rightRest = new(0.3f, 0.6f, 0.05f);

    bool returnsBasket;
    float nearestCrate;

    /// Nothing in the hand yet: the rack by the door has one.
    public bool Awaited { get; private set; }

    bool AwaitBasket() => Awaited = Shop.Baskets is { There: true } && UpstairsOnly() == 0 && DoorAlong(Shop.Layout) == null;

    IEnumerator TakeBasket()
    {
        if (!Awaited || Shop.Baskets is not { There: true } rack || rack.Offer(Vip) == null) yield break;
        var way = Crowd.Flat(rack.PassBy - Node.Position);
        if (way.Length() > ReachesFrom) yield return WalkTo(rack.PassBy - Vector3.Normalize(way) * ReachesFrom, true);
        if (rack.Offer(Vip) is { } offered) HandTo(offered, 0.5f);
        yield return WalkTo(rack.PassBy, true);
        if (!Awaited || !Basket.Alive || rack.Take(this, Vip) is not { } place) yield break;

        Awaited = false;
        Hold(null, default);
        Basket.StopTweens();
        (Basket.Position, Basket.Rotation, Basket.Scale) = (place.Position, place.Rotation, place.WorldScale / Node.WorldScale);
        Juice.HopTo(Basket, Node, BasketRest, HandLoad.QuarterTurn, 0.34f, 0.2f, new Vector3(OwnBasketSize)).OnDone(() => { if (Basket.Alive && Basket.Parent == Node) Hold(Basket, BasketHandle); });
        Shop.Sounds.Pickup();
        if (Vip && Dice.Free.Value() < 0.3f) Shop.Say(this, Tr.Get("Altın sepet benim!"), 1.6f);
    }

    /// Inside: who got none has one of their own.
    void BasketReady()
    {
        if (!Awaited) return;
        Awaited = false;
        GrowBasket();
        if (Shop.Baskets?.MissedWord() == true) Shop.Say(this, Tr.Get("Sepetler bitmiş!"), 1.6f);
    }

    /// Into the right hand, as the left still has the basket. False: it isn't the shop's, or the way out doesn't lead past the crate.
    bool BagBesideBasket(Node bag)
    {
        if (Shop.Baskets is not { } rack || !rack.Holds(this)) return false;
        if (!rack.There || !Basket.Alive || Basket.Parent != Node || Carried.Count > 0 || Cup.Alive || SideDoor(Shop.Layout).Alive)
        {
            rack.Back(this);
            return false;
        }
        Juice.HopTo(bag, Node, rightRest, HandLoad.QuarterTurn, 0.45f, 0.32f).OnDone(() => Right.Take(bag, GripOf(bag)));
        BringBack();
        return true;
    }

    void BringBack() => (returnsBasket, nearestCrate) = (Shop.Baskets?.Holds(this) == true, float.MaxValue);

    /// Thrown from where the crate is nearest.
    void MindRack()
    {
        if (!returnsBasket || Node.Position.Y > 1 || Shop.Baskets is not { There: true } rack) return;
        var away = rack.Away(Node.Position);
        if (away > ThrowsFrom || away < nearestCrate + Passed)
        {
            nearestCrate = away > ThrowsFrom ? float.MaxValue : MathF.Min(away, nearestCrate);
            return;
        }
        returnsBasket = false;
        ThrowBasket(rack);
    }

    /// The bag changes into the free hand.
    void ThrowBasket(Baskets rack)
    {
        if (Basket is not { Alive: true } empty || empty.Parent != Node) return;
        Hold(null, default);
        Basket = null;
        rack.Throw(this, empty);
        if (Right.Thing is { Alive: true } bag) TakeInLeft(bag, Right.Grip);
    }

    void TakeInLeft(Node bag, Vector3 grip)
    {
        Right.Take(null, default);
        Juice.HopTo(bag, Node, BasketRest, HandLoad.QuarterTurn, 0.3f, 0.06f).OnDone(() => Hold(bag, grip));
    }
}
