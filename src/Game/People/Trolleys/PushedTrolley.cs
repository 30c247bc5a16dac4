namespace Pennyway;

/// <summary>A visit with a trolley: out of its bay, along the free ways of the ground floor,
/// left beside each shelf, to the counter and back.</summary>
public sealed class PushedTrolley(Shopper shopper)
{
    // The way along the shelves, clear of boxes and line
    public const float AisleZ = -1.62f;
    /// <summary>The x at which the aisle along the shelves begins.</summary>
    public const float AisleFrom = -0.7f;
    /// <summary>The x at which a trolley waits to join the line.</summary>
    public const float BeforeTillX = 1;

    const float BesideShelf = 0.6f;                                       // metres that it is left beyond a shelf
    const float StaysWithin = 1.3f;                                       // metres: so near it stays where it is

    static readonly Vector3 pastCounter = new(-3.1f, 0, -0.87f);          // between the till's end and the baskets
    static readonly Vector3 pastBoxes = new(-1.7f, 0, AisleZ);            // from the shelves to the line

    readonly TrolleyMoves moves = new(shopper);
    readonly TrolleyTub tub = new();
    readonly List<Section> shelves = [];
    bool held;

    /// <summary>Whether the shopper has a trolley, which takes a place of its own in a line.</summary>
    public bool HasTrolley { get; set; }

    public TrolleyMoves Moves => moves;

    /// <summary>Whether the trolley is on its way, so that people and animals keep clear of it.</summary>
    public bool Pushing => held && moves.Moving;

    /// <summary>The next place for goods in the trolley.</summary>
    public (Vector3 At, Quaternion Turn, Vector3? Scale) Slot(Node item, ProductDefinition? product) =>
        tub.Next(item, product, shopper.Goods.Basket.Alive ? MathF.Max(0.01f, shopper.Goods.Basket.WorldScale.X) : 1);

    /// <summary>Fetches a trolley out of its bay, if one is free for this shopper, and through the door.</summary>
    public IEnumerator Fetch()
    {
        if (shopper.People.Trolleys is not { } trolleys) yield break;
        yield return null;                                                // whoever comes along is only known now
        if (trolleys.Offer(shopper) is not { } bay) yield break;
        var home = Corral.Bay(bay);
        yield return shopper.WalkTo(home + new Vector3(0, 0, TrolleyMoves.GripDistance));
        yield return shopper.Face(-Vector3.UnitZ);
        shopper.Goods.TakeTrolley(trolleys.Take(bay));
        moves.PutAt(home, 180);
        (held, HasTrolley) = (true, true);
        shopper.Noises?.Pickup();
        if (Dice.Free.Value() < 0.15f)
            shopper.People.Say(shopper, Tr.Get(Dice.Free.Value() < 0.5f ? "Bugün elim bol, sepet dayansın!" : "Pili yok mu bunun?"), 1.6f);
        yield return Wait.Seconds(0.15f);
        yield return moves.PullOut(Corral.LaneZ);
        yield return moves.Turn(-90);
        if (shopper.People.Closed) yield break;
        yield return moves.Push(mayStop: false, Door(Corral.LaneZ), Door(AisleZ), new(AisleFrom, 0, AisleZ));
    }

    /// <summary>Pushes the trolley to the nearest shelf that has the product, unless the shopper may as well walk there.</summary>
    public IEnumerator BringTo(ProductDefinition product)
    {
        shopper.People.Grid.GatherStocked(product, shelves);
        if (NearestOf(shelves) is not { } nearest) yield break;
        var left = nearest.Node.Position.X - moves.Middle.X;
        if (MathF.Abs(left) < StaysWithin) yield break;
        yield return Grip();
        if (left * moves.Facing.X < 0) yield return TurnRound();
        var beside = nearest.Node.Position.X + MathF.Sign(left) * BesideShelf;
        yield return moves.Push(mayStop: true, new Vector3(MathF.Max(beside, AisleFrom), 0, AisleZ));
        held = false;
    }

    /// <summary>Turns the trolley round, if need be, and pushes it back to where the line may begin.</summary>
    public IEnumerator BringToLine()
    {
        yield return Grip();
        if (moves.Facing.X > 0) yield return TurnRound();
        if (moves.Middle.X > BeforeTillX) yield return moves.Push(mayStop: true, new Vector3(BeforeTillX, 0, AisleZ));
    }

    // The shopper goes round it on the side where nobody stands at the shelves.
    IEnumerator TurnRound() => moves.Turn(moves.Facing.X > 0 ? -180 : 180);

    /// <summary>Moves up to a place in the line, the trolley ahead; at the counter it stands beyond the shopper.</summary>
    public IEnumerator MoveUp(Checkout till)
    {
        yield return Grip();
        yield return moves.Push(mayStop: false, ToPlace(till, till.Line.PlaceOf(shopper), moves.Middle, moves.Facing));
        held = false;
    }

    static Vector3[] ToPlace(Checkout till, int place, Vector3 at, Vector3 facing)
    {
        var spot = till.Line.Spot(place);
        var on = place switch
        {
            0 => -Vector3.UnitX,
            1 => Vector3.Normalize(pastCounter - spot),
            _ => Vector3.Normalize(till.Line.Spot(place - 1) - spot),
        };
        List<Vector3> corners = [];
        if (at.X > BeforeTillX + 0.5f) corners.Add(new(BeforeTillX, 0, AisleZ));    // it had to stop on the way to the line
        if (at.X > pastBoxes.X + 0.5f && spot.X < pastBoxes.X) corners.Add(pastBoxes);
        if (place == 0 && at.X > pastCounter.X - 0.2f && Crowd.Flat(pastCounter - at).Length() > 0.3f) corners.Add(pastCounter);
        if (corners.Count > 0 || Vector3.Dot(spot - at, facing) > 0.1f) corners.Add(spot);
        return [.. corners, spot + on * TrolleyMoves.GripDistance];
    }

    /// <summary>Takes the trolley back and leaves; the bag goes along in the hand.</summary>
    public IEnumerator Return(ShopFront front)
    {
        yield return PutBack();
        yield return Wait.Seconds(0.3f);
        yield return shopper.WalkTo(front.Outside);
    }

    /// <summary>Puts the trolley into its bay, from wherever it is.</summary>
    public IEnumerator PutBack()
    {
        yield return Grip();
        var inside = moves.Middle.Z < 0;
        var counter = moves.Middle.X < ShopDoor.DoorX;
        if (inside && (counter || moves.Facing.X > 0)) yield return TurnRound();
        var home = Corral.Bay(shopper.People.Trolleys!.BayOf(shopper));
        if (inside)
        {
            var lane = home with { Z = Corral.LaneZ };
            yield return moves.Push(mayStop: false, Door(counter ? moves.Middle.Z : AisleZ), Door(Corral.LaneZ), lane, home);
        }
        else
        {
            yield return moves.Turn(90);
            yield return moves.Push(mayStop: false, home);
        }
        Dock();
    }

    static Vector3 Door(float z) => new(ShopDoor.DoorX, 0, z);

    void Dock()
    {
        (held, HasTrolley) = (false, false);
        shopper.Noises?.Shelf();
        if (shopper.Goods.Basket is { Alive: true } trolley)
        {
            if (trolley.Child("Bag") is { } bag)
                Juice.HopTo(bag, shopper.Node, ShoppersGoods.BasketRest, HandLoad.QuarterTurn, 0.3f, 0.3f)
                    .OnDone(() => shopper.Hands.Left.Take(bag, TillProps.BagGrip));
            shopper.Goods.Basket = null;
            trolley.Destroy();
        }
        shopper.People.Trolleys?.GiveBack(shopper);
    }

    /// <summary>The nearest of these shelves that one reaches from the trolley's way.</summary>
    public Section? NearestOf(List<Section> sections) =>
        sections.Where(Along).MinBy(section => MathF.Abs(section.Node.Position.X - moves.Middle.X));

    // It stands along the wall: to any other one walks round.
    static bool Along(Section section) => section.Unit is { Alive: true, Floor: 0, InMiddle: false };

    /// <summary>Whether nothing stands in the way from the bays through the door to a shelf there, on to the till and out again.</summary>
    public static bool Passes(float x, Checkout till)
    {
        var bay = Corral.Bay(0) with { Z = Corral.LaneZ };
        Vector3 shelf = new(MathF.Max(x + BesideShelf, BeforeTillX), 0, AisleZ), line = new(BeforeTillX, 0, AisleZ);
        var counter = till.Line.Spot(0) - Vector3.UnitX * TrolleyMoves.GripDistance;
        return IsOpenWay(bay, Door(Corral.LaneZ), Door(AisleZ), new(AisleFrom, 0, AisleZ), shelf)
            && IsOpenWay([line, .. ToPlace(till, 0, line, -Vector3.UnitX)]) && IsOpenWay(counter, Door(counter.Z), Door(Corral.LaneZ));
    }

    static bool IsOpenWay(params ReadOnlySpan<Vector3> corners)
    {
        const float checkStep = 0.15f;                                    // metres
        var way = new TrolleyWay().Lay(corners);
        for (float along = 0; along < way.Length; along += checkStep)
            if (FloorBlocks.Blocked(way.At(along), Footprint.HalfWidth)) return false;
        return true;
    }

    // Puts both hands back on the bar.
    IEnumerator Grip()
    {
        var handle = moves.Grip;
        if (Crowd.Flat(handle - shopper.Node.Position).Length() > 0.05f) yield return shopper.WalkTo(handle);
        yield return shopper.Face(moves.Facing);
        held = true;
    }

    /// <summary>Shows the trolley where it is, after the pose, with both hands on its bar.</summary>
    public void Show()
    {
        if (!HasTrolley || !shopper.Goods.Basket.Alive) return;
        (shopper.Goods.Basket.Position, shopper.Goods.Basket.Rotation) = (moves.Middle, moves.Turned);
        if (!held || !shopper.FindRig()) return;
        var bar = moves.Middle + Vector3.Transform(TrolleyModel.Handle, moves.Turned);
        var aside = shopper.Goods.Basket.Right * 0.12f;
        shopper.Arms.Left.Put(shopper.Node, bar - aside);
        if (!shopper.Arms.Right.Busy) shopper.Arms.Right.Put(shopper.Node, bar + aside);
    }
}
