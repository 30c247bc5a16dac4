namespace Pennyway;

/// <summary>The basket that the shop lends a shopper:
/// off the stack on the way in, into the crate on the way out, both in passing.</summary>
public sealed class LentBasket(Shopper shopper)
{
    const float ReachesFrom = 0.4f;                                       // metres before the stack
    const float ThrowsFrom = 1.9f;                                        // metres from the crate
    const float PastNearest = 0.05f;                                      // metres past the point that is nearest to the crate
    const float DoorZ = -0.5f;                                            // there it is thrown at the latest
    const float ThrowsFromDoor = 2.6f;                                    // metres from the crate, from which it is thrown before the door
    /// <summary>Seconds from the basket's place in the rack until the left hand has it.</summary>
    public const float PassSeconds = 0.36f;
    const float PocketSeconds = 0.25f;                                    // seconds until the right hand has put change or card away
    static readonly Vector3 rightRest = new(0.3f, 0.6f, 0.05f);
    static readonly Vector3 beforeBelly = new(0.02f, 0.68f, 0.3f);

    bool leaves;
    float nearestCrate;

    /// <summary>Whether the shopper has no basket yet, and the rack by the door has one.</summary>
    public bool Awaited { get; private set; }

    /// <summary>Plans a basket for a shopper who passes the rack; false: there is none.</summary>
    public bool Await() => Awaited = shopper.People.Baskets is { There: true } && PassesRack;

    // Before the doors open, all wait for the main one, also who will shop only upstairs.
    bool PassesRack =>
        !shopper.People.DoorsOpen || shopper.UpstairsOnly() == 0 && shopper.DoorAlong(shopper.People.Layout) == null;

    /// <summary>Stops waiting for a basket, as there is a trolley instead.</summary>
    public void GiveUp() => Awaited = false;

    public IEnumerator TakeFromRack()
    {
        if (!Awaited || shopper.People.Baskets is not { There: true } rack || rack.Offer(shopper.Vip) == null) yield break;
        var way = Crowd.Flat(rack.PassBy - shopper.Node.Position);
        if (way.Length() > ReachesFrom) yield return shopper.WalkTo(rack.PassBy - Vector3.Normalize(way) * ReachesFrom, through: true);
        if (rack.Offer(shopper.Vip) is { } offered) shopper.Arms.HandTo(offered, 0.5f);
        yield return shopper.WalkTo(rack.PassBy, through: true);
        if (!Awaited || shopper.Goods.Basket is not { Alive: true } basket || rack.Take(shopper, shopper.Vip) is not { } place) yield break;

        Awaited = false;
        shopper.Hands.Left.Drop();
        basket.StopTweens();
        (basket.Position, basket.Rotation) = (place.Position, place.Rotation);
        basket.Scale = place.WorldScale / shopper.Node.WorldScale;
        PassOver(basket);
        shopper.Noises?.Pickup();
        if (shopper.Vip && Dice.Free.Value() < 0.3f) shopper.People.Say(shopper, Tr.Get("Altın sepet benim!"), 1.6f);
    }

    /// <summary>Passes the basket from where it stands to the right hand and on to the left one, before the body.
    /// It is never out of both.</summary>
    public void PassOver(Node basket)
    {
        basket.Attach(shopper.Node, keepWorld: true);
        shopper.Arms.HandBefore(beforeBelly, looks: 0.3f, both: true);
        basket.ScaleTo(shopper.Goods.OwnBasketSize, 0.18f);
        shopper.Hands.Right.Seize(basket, ShoppersGoods.BasketHandle);
        Tween.After(PassSeconds, () =>
        {
            if (shopper.Hands.Right.Thing != basket || !Carried(basket)) return;
            shopper.Hands.Right.Drop();
            shopper.Hands.Left.Seize(basket, ShoppersGoods.BasketHandle);
            shopper.Arms.LetGo();
        }, shopper.Node);
    }

    bool Carried(Node basket) => basket.Alive && shopper.Goods.Basket == basket && basket.Parent == shopper.Node;

    /// <summary>Gives a shopper who is inside without a basket one of their own.</summary>
    public void GiveInside()
    {
        if (!Awaited) return;
        Awaited = false;
        shopper.Goods.GrowBasket();
        if (shopper.People.Baskets?.MissedWord() == true) shopper.People.Say(shopper, Tr.Get("Sepetler bitmiş!"), 1.6f);
    }

    /// <summary>Takes the bag into the right hand, as the left still has the basket; before the player it is the other way round,
    /// as a bag is to be seen. False: the basket isn't the shop's, or the way out doesn't lead past the crate.</summary>
    public bool BagBeside(Node bag)
    {
        if (shopper.People.Baskets is not { } rack || !rack.Holds(shopper)) return false;
        if (!rack.There || !MayBringBack)
        {
            rack.CountBack(shopper);
            return false;
        }
        if (shopper.Queue.PaidAt is { Alive: true, Active: true })
        {
            shopper.Hands.Left.Drop();
            Tween.After(PocketSeconds, TakeInRight, shopper.Node);
            shopper.Goods.BagInto(shopper.Hands.Left, bag, ShoppersGoods.BasketRest);
        }
        else shopper.Goods.BagInto(shopper.Hands.Right, bag, rightRest);
        BringBack();
        return true;
    }

    void TakeInRight()
    {
        if (shopper.Goods.Basket is { } basket && Carried(basket)) shopper.Hands.Right.Seize(basket, ShoppersGoods.BasketHandle);
    }

    bool MayBringBack =>
        shopper.Goods.Basket is { Alive: true } basket && basket.Parent == shopper.Node && shopper.Carried.Count == 0
            && !shopper.Meal.Cup.Alive && !shopper.Doors.SideDoor(shopper.People.Layout).Alive;

    /// <summary>Has the shopper bring the basket back on the way out; whoever turns round before the shop keeps their own.</summary>
    public void BringBack() => (leaves, nearestCrate) = (shopper.BeenInside && !Awaited, float.MaxValue);

    /// <summary>Whether the shopper is on the way to the crate, with whatever basket it is.</summary>
    public bool GoesBack =>
        leaves && shopper.People.Baskets is { There: true }
            && shopper.Goods.Basket is { Alive: true } basket && basket.Parent == shopper.Node && !shopper.Trolley.HasTrolley;

    public void Mind()
    {
        if (GoesBack) Pass(shopper.People.Baskets!);
    }

    // Throws the basket into the crate from where that is nearest.
    void Pass(Baskets rack)
    {
        if (shopper.Node.Position.Y > 1) return;
        var away = rack.CrateDistance(shopper.Node.Position);
        var last = shopper.Node.Position.Z > DoorZ && away < ThrowsFromDoor;
        if (!last && (away > ThrowsFrom || away < nearestCrate + PastNearest))
        {
            nearestCrate = away > ThrowsFrom ? float.MaxValue : MathF.Min(away, nearestCrate);
            return;
        }
        leaves = false;
        Throw(rack);
    }

    // Throws the basket; a bag in the right hand changes into the free one.
    void Throw(Baskets rack)
    {
        if (shopper.Goods.Basket is not { Alive: true } empty || empty.Parent != shopper.Node) return;
        (shopper.Hands.Right.Thing == empty ? shopper.Hands.Right : shopper.Hands.Left).Drop();
        shopper.Goods.Basket = null;
        rack.Throw(shopper, empty);
        if (shopper.Hands.Right.Thing is { Alive: true } bag) TakeInLeft(bag, shopper.Hands.Right.Grip);
    }

    void TakeInLeft(Node bag, Vector3 grip)
    {
        shopper.Hands.Right.Drop();
        Juice.HopTo(bag, shopper.Node, ShoppersGoods.BasketRest, HandLoad.QuarterTurn, 0.3f, 0.06f)
            .OnDone(() => shopper.Hands.Left.Take(bag, grip));
    }
}
