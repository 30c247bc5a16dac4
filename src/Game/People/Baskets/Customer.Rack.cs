namespace Pennyway;

/// The shop's own baskets: off the stack on the way in, into the crate on the way out, both in passing.
partial class Customer
{
    const float ReachesFrom = 0.4f, ThrowsFrom = 1.9f, Passed = 0.05f;    // metres: before the stack, and to the crate; past the nearest point
    static readonly Vector3 rightRest = new(0.3f, 0.6f, 0.05f);

    bool awaitsBasket, returnsBasket;
    float nearestCrate;

    /// Nothing in the hand yet: the rack by the door has one.
    bool WillTake() => shop.Baskets is { There: true } && UpstairsOnly() == 0 && DoorAlong(shop.Layout) == null;

    IEnumerator TakeBasket()
    {
        if (!awaitsBasket || shop.Baskets is not { There: true } rack || rack.Offer(Vip) == null) yield break;
        var way = Crowd.Flat(rack.PassBy - Node.Position);
        if (way.Length() > ReachesFrom) yield return WalkTo(rack.PassBy - Vector3.Normalize(way) * ReachesFrom, true);
        if (rack.Offer(Vip) is { } offered) HandTo(offered, 0.5f);
        yield return WalkTo(rack.PassBy, true);
        if (!awaitsBasket || !basket.Alive || rack.Take(this, Vip) is not { } place) yield break;

        awaitsBasket = false;
        Hold(null, default);
        basket.StopTweens();
        (basket.Position, basket.Rotation, basket.Scale) = (place.Position, place.Rotation, place.WorldScale / Node.WorldScale);
        Juice.HopTo(basket, Node, BasketRest, HandLoad.QuarterTurn, 0.34f, 0.2f, new Vector3(OwnBasketSize)).OnDone(() => { if (basket.Alive && basket.Parent == Node) Hold(basket, BasketHandle); });
        shop.Sounds.Pickup();
        if (Vip && Dice.Free.Value() < 0.3f) shop.Say(this, Tr.Get("Altın sepet benim!"), 1.6f);
    }

    /// Inside: who got none has one of their own.
    void BasketReady()
    {
        if (!awaitsBasket) return;
        awaitsBasket = false;
        GrowBasket();
        if (shop.Baskets?.MissedWord() == true) shop.Say(this, Tr.Get("Sepetler bitmiş!"), 1.6f);
    }

    /// Into the right hand, as the left still has the basket. False: it isn't the shop's, or the way out doesn't lead past the crate.
    bool BagBesideBasket(Node bag)
    {
        if (shop.Baskets is not { } rack || !rack.Holds(this)) return false;
        if (!rack.There || !basket.Alive || basket.Parent != Node || carried.Count > 0 || cup.Alive || SideDoor(shop.Layout).Alive)
        {
            rack.Back(this);
            return false;
        }
        Juice.HopTo(bag, Node, rightRest, HandLoad.QuarterTurn, 0.45f, 0.32f).OnDone(() => right.Take(bag, GripOf(bag)));
        BringBack();
        return true;
    }

    void BringBack() => (returnsBasket, nearestCrate) = (shop.Baskets?.Holds(this) == true, float.MaxValue);

    /// Thrown from where the crate is nearest.
    void MindRack()
    {
        if (!returnsBasket || Node.Position.Y > 1 || shop.Baskets is not { There: true } rack) return;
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
        if (basket is not { Alive: true } empty || empty.Parent != Node) return;
        Hold(null, default);
        basket = null;
        rack.Throw(this, empty);
        if (right.Thing is { Alive: true } bag) TakeInLeft(bag, right.Grip);
    }

    void TakeInLeft(Node bag, Vector3 grip)
    {
        right.Take(null, default);
        Juice.HopTo(bag, Node, BasketRest, HandLoad.QuarterTurn, 0.3f, 0.06f).OnDone(() => Hold(bag, grip));
    }
}
