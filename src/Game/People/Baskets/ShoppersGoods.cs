namespace Pennyway;

/// <summary>What the shopper carries: its basket and the goods in it, later the paper bag.</summary>
public sealed class ShoppersGoods(Shopper shopper)
{
    const float BasketSize = 1.2f;                                        // times the model
    const float VipBasketSize = 1.4f;                                     // times the model
    const float BagSeconds = 0.45f;                                       // seconds over the counter
    const string Shade = "Shade";

    public static readonly Vector3 BasketHandle = new(0, BasketModel.GripHeight, 0);
    public static readonly Vector3 BasketRest = new(-0.3f, 0.45f, 0.05f);
    static readonly Vector3 reachedOut = new(0.08f, 0.72f, 0.34f);        // metres from the body: where it is handed something
    static readonly Vector3 roundBelly = new(-0.04f, 0.36f, 0.27f);       // metres from the body: past it falls what slips from the basket
    static readonly Vector3 onCounter = new(-0.24f, 0, 0.34f);            // metres from the body: where the left hand takes the bag
    static readonly Vector3 cupHandle = new(0.05f, 0.05f, 0);             // metres

    readonly BasketHeap heap = new();

    internal Node? Basket { get; set; }
    public MeshRenderer? Shell { get; private set; }
    internal ContentsBatch? Contents { get; private set; }

    /// <summary>Whether something lies on other goods, as high as the hand.</summary>
    public bool Piled => heap.Piled;

    public float OwnBasketSize => shopper.Vip ? VipBasketSize : BasketSize;

    public void MakeBasket()
    {
        Basket = new("Basket", shopper.Node) { LocalPosition = BasketRest, Scale = default };
        Weave();
        if (!shopper.Lent.Await()) GrowBasket();
    }

    void Weave()
    {
        Shell = BasketModel.Carried(Basket!, shopper.People.Catalog, shopper.Vip);
        Contents = ContentsBatch.PutOn(Basket, Shell);
    }

    /// <summary>Takes a trolley in place of the basket.</summary>
    public void TakeTrolley(Node trolley)
    {
        shopper.Hands.Left.Drop();
        Basket.IfAlive?.Destroy();
        Basket = trolley;
        shopper.Lent.GiveUp();
        trolley.Attach(shopper.Node, keepWorld: true);
        Shell = trolley.Find<MeshRenderer>();
        Contents = ContentsBatch.PutOn(trolley, Shell);
    }

    public void GrowBasket()
    {
        if (!Basket.Alive) return;
        Basket.StopTweens();
        Basket.ScaleTo(OwnBasketSize, 0.3f).Ease(Ease.OutBack);
    }

    /// <summary>Gives a VIP a golden basket.</summary>
    public void MakeVip()
    {
        shopper.Vip = true;
        if (!Basket.Alive) return;
        if (Shell.Alive) Shell.Node.DestroyNow();
        Weave();
        if (!shopper.Lent.Awaited) GrowBasket();
    }

    // Goods ------------------------------------------------------------------------------------------------------

    /// <summary>Puts a thing into the basket; answers how large it is there, if it has to shrink.</summary>
    public Vector3? IntoBasket(Node item, ProductDefinition? product, float seconds, float height)
    {
        if (!Basket.Alive)
        {
            item.Destroy();
            return null;
        }
        var (at, turn, scale) = BasketSlot(item, product);
        Juice.HopTo(item, Basket, at, turn, seconds, height, scale);
        shopper.Carried.Add((product, item));
        if (Contents.Alive) Contents.Stir();
        return scale;
    }

    /// <summary>The next place in the basket or the trolley.</summary>
    public (Vector3 At, Quaternion Turn, Vector3? Scale) BasketSlot(Node item, ProductDefinition? product) =>
        shopper.Trolley.HasTrolley
            ? shopper.Trolley.Slot(item, product)
            : heap.Next(item, product, Basket.Alive ? MathF.Max(0.01f, Basket.WorldScale.X) : 1);

    public void BasketProducts(List<ProductDefinition> into)
    {
        into.Clear();
        foreach (var (product, _) in shopper.Carried) if (product != null) into.Add(product);
    }

    /// <summary>Counts one more thing among what is carried, picked up at the till.</summary>
    public void PickUp(ProductDefinition product, Node item) => shopper.Carried.Add((product, item));

    /// <summary>Takes the last item out, for the till's belt.</summary>
    public (ProductDefinition? Product, Node? Item) Unload()
    {
        if (shopper.Carried.Count == 0) return default;
        if (Contents.Alive) Contents.Stir();
        var last = shopper.Carried[^1];
        shopper.Carried.RemoveAt(shopper.Carried.Count - 1);
        shopper.Admired.HandOver(last.Item);
        return last;
    }

    /// <summary>Takes a cup out of the barista's hand into the own one, which carries it over to the basket.</summary>
    public void TakeCup(Node? cup)
    {
        const float passSeconds = 0.28f;
        const float carrySeconds = 0.34f;
        if (!cup.Alive) return;
        if (!Basket.Alive)
        {
            cup.Destroy();
            return;
        }
        shopper.Meal.Cup = cup;
        cup.StopTweens();
        cup.Attach(shopper.Node, keepWorld: true);
        shopper.Arms.Bring(cup, passSeconds + carrySeconds);
        cup.MoveToWorld(shopper.FromBody(reachedOut), passSeconds).Ease(Ease.InOutSine).OnDone(() =>
        {
            shopper.Hands.Right.Seize(cup, cupHandle);
            shopper.Arms.HandBefore(AdmiredItem.OverBasket, looks: 0.5f, both: true);
            Tween.After(carrySeconds, () => PutDown(cup), cup);
        });
    }

    void PutDown(Node cup)
    {
        const float dropSeconds = 0.2f;
        if (shopper.Hands.Right.Thing != cup) return;
        shopper.Hands.Right.Drop();
        if (!Basket.Alive || cup.Parent != shopper.Node)
        {
            shopper.Arms.LetGo();
            return;
        }
        var (at, turn, _) = BasketSlot(cup, null);
        Juice.HopTo(cup, Basket, at, turn, dropSeconds, 0.05f).OnDone(shopper.Arms.LetGo);
    }

    /// <summary>Gives the shopper the paid goods, packed: the bag takes the basket's place.</summary>
    public void TakeBag(Node bag)
    {
        bag.StopTweens();
        ContentsBatch.PutOn(bag, null);
        shopper.Noises?.Bag();
        if (shopper.Trolley.HasTrolley && Basket.Alive)
        {
            bag.Name = "Bag";
            shopper.Arms.Bring(bag, BagSeconds, looks: 0.3f);
            Juice.HopTo(bag, Basket, new(0, TrolleyModel.FloorY, 0), HandLoad.QuarterTurn, BagSeconds, 0.32f);
            return;
        }
        if (shopper.Lent.BagBeside(bag)) return;
        var target = new Vector3(-0.3f, 0.6f, 0.05f);
        if (Basket is { Alive: true } empty)
        {
            target = empty.Parent == shopper.Node ? empty.LocalPosition : Vector3.Transform(empty.Position, shopper.Node.ToLocal);
            empty.ScaleTo(0, 0.18f).Ease(Ease.InBack).OnDone(empty.Destroy);
            Basket = null;
        }
        BagInto(shopper.Hands.Left, bag, target);
    }

    /// <summary>Puts the bag into a hand. `rest`: where it will hang from that.</summary>
    public void BagInto(HandLoad hand, Node bag, Vector3 rest)
    {
        const float leastRise = 0.12f;                                    // metres that it rises on its way
        var shown = hand == shopper.Hands.Left && shopper.Queue.PaidAt is { Alive: true, Active: true };
        TillProps.Lift(bag, shopper.People.Catalog, shown);
        if (shown)
        {
            SlideTo(hand, bag);
            return;
        }
        shopper.Arms.Bring(bag, BagSeconds, looks: 0.3f);
        // just high enough for the counter's edge, and not before the face
        var over = MathF.Max(leastRise, bag.Position.Y - shopper.Node.Position.Y - rest.Y);
        Juice.HopTo(bag, shopper.Node, rest, HandLoad.QuarterTurn, BagSeconds, over).OnDone(() => hand.Take(bag, TillProps.BagGrip));
    }

    // Along the counter's near edge, below the face, to the left hand, which comes up with it: the right one puts change or card away.
    // What the player handed over is held up by its back handle, its front to the player.
    void SlideTo(HandLoad hand, Node bag)
    {
        const float slideSeconds = 0.35f;
        const float raiseSeconds = 0.17f;                                 // seconds that the hand takes to the handle
        const float arcDepth = 0.32f;                                     // metres towards the player
        var meets = shopper.FromBody(onCounter) with { Y = bag.Position.Y };
        var grip = meets + Vector3.Transform(TillProps.BagGripBehind, shopper.Node.Rotation * HandLoad.HalfTurn);
        bag.StopTweens();
        bag.Attach(shopper.Node, keepWorld: true);
        var (from, turn, to) = (bag.LocalPosition, bag.LocalRotation, Vector3.Transform(meets, shopper.Node.ToLocal));
        new Sequence()
            .Append(Tween.Value(0, 1, slideSeconds, Slide).Ease(Ease.Linear))
            .CallAt(slideSeconds - raiseSeconds, () => shopper.Arms.ReachLeft(grip))
            .CallAt(slideSeconds, () =>
            {
                hand.Seize(bag, TillProps.BagGripBehind, HandLoad.HalfTurn);
                shopper.Arms.ReachLeft(shopper.FromBody(PayingHand.BagUp));
            })
            .With(bag);

        void Slide(float way)
        {
            var (across, back) = (1 - (1 - way) * (1 - way), way * way * way);        // past the body first, then up to it
            var ahead = float.Lerp(from.Z, to.Z, back) + arcDepth * MathF.Sin(way * MathF.PI);
            bag.LocalPosition = Vector3.Lerp(from, to, across) with { Z = ahead };
            bag.LocalRotation = Quaternion.Slerp(turn, HandLoad.HalfTurn, way);
        }
    }

    // Clumsy moments ---------------------------------------------------------------------------------------------

    const float BasketRadius = 0.24f;                                     // metres around it, with its bow
    static readonly Vector3 basketFalls = new(-0.28f, 0, 0.12f);          // beside the left foot
    static readonly (Vector3 At, float Around)[] falls =                  // the basket, and what was in it on the other side
        [(basketFalls - new Vector3(0.12f, 0, 0), 0.42f), (new(0.3f, 0, 0.2f), 0.36f)];

    /// <summary>Whether a dropped basket's goods would fall on nobody's feet.</summary>
    public bool RoomToDrop => !Array.Exists(falls, one => Crowd.Taken(shopper.FromBody(one.At), shopper.Node, one.Around));

    /// <summary>Drops the basket: everything lands on the floor and is picked up again.</summary>
    public IEnumerator DropBasket()
    {
        const float handsFreeAfter = 0.1f;                                // seconds after the basket has changed hands
        const float reachDownSeconds = 0.42f;                             // seconds until a hand is as low as it gets
        const float liftSeconds = 0.3f;                                   // seconds from there to over the basket
        const float putDownSeconds = 0.2f;                                // seconds from there into it

        if (!Basket.Alive || shopper.Trolley.HasTrolley || shopper.Node.Parent is not { } ground) yield break;
        foreach (var (_, item) in shopper.Carried) item.IfAlive?.StopTweens(finish: true);     // also the last one has its place now
        // what a child carries stays in its hand
        var fallen = shopper.Carried.Where(one => one is { Product: not null, Item: { Alive: true } item } && item.Parent == Basket)
            .Select(static one => (Item: one.Item!, Product: one.Product!, Slot: AdmiredItem.SlotOf(one.Item!))).ToArray();

        shopper.People.Say(shopper, shopper.People.Shop?.Sayings.Answer(ChatLines.Clumsy), 1.5f);
        shopper.Hands.Left.Drop();
        if (Contents.Alive) Contents.Stir();
        var spot = shopper.FromBody(basketFalls);
        var (degrees, up) = BasketModel.Fallen;
        var tipped = shopper.Node.Rotation * Maths.Euler(0, 0, degrees) * HandLoad.QuarterTurn;
        var lies = spot + new Vector3(0, up * Basket.WorldScale.Y, 0);
        Juice.HopTo(Basket, ground, Local(lies), Quaternion.Inverse(ground.Rotation) * tipped, 0.32f, 0.08f)
            .OnDone(() =>
            {
                if (Darken(Basket) is { } shade) Crowd.Add(shade, BasketRadius, null, shopper.Node);     // others go round it
            });
        for (var i = 0; i < fallen.Length; i++) SlipOut(fallen[i].Item, fallen[i].Product, ground, i, fallen.Length);
        shopper.Noises?.Shelf();
        yield return Wait.Seconds(0.2f);
        shopper.Noises?.Pickup();
        yield return Wait.Seconds(0.35f);
        shopper.Play(Walker.SighState);
        yield return Wait.Seconds(1.1f);

        shopper.Arms.ReachFor(Basket.Position);
        yield return Wait.Seconds(0.45f);
        Basket.Child(Shade)?.DestroyNow();
        shopper.Lent.PassOver(Basket);
        yield return Wait.Seconds(LentBasket.PassSeconds + handsFreeAfter);
        for (var i = 0; i < fallen.Length; i++)
        {
            var (item, product, slot) = fallen[i];
            if (!item.Alive) continue;
            shopper.Arms.ReachFor(Vector3.Transform(product.Center / product.Scale, item.ToWorld));
            yield return Wait.Seconds(reachDownSeconds);
            if (!item.Alive || !Basket.Alive) continue;
            item.StopTweens();
            item.Child(Shade)?.DestroyNow();
            shopper.Noises?.Pickup();
            yield return shopper.Admired.TakeUp(item, product, slot);
            yield return Wait.Seconds(liftSeconds);
            if (shopper.Admired.IntoBasket(putDownSeconds)) yield return Wait.Seconds(putDownSeconds);
        }
        shopper.Arms.LetGo();
        yield return Wait.Seconds(0.3f);
        shopper.Play(Walker.IdleState);

        Vector3 Local(Vector3 world) => Vector3.Transform(world, ground.ToLocal);
    }

    // Past the body to the floor beside the right foot, where the hand comes. `place`: which of so many.
    void SlipOut(Node item, ProductDefinition product, Node ground, int place, int count)
    {
        const float offFeet = 0.27f;                                      // metres from the body's middle
        const float hindmostAngle = 5;                                    // degrees ahead of the right foot
        const float foremostAngle = 50;                                   // degrees ahead of the right foot, as far as the shelf
        const float secondRow = 0.08f;                                    // metres that every other thing falls farther
        const float slipSeconds = 0.14f;                                  // seconds until it is past the body

        var (ahead, aside) = MathF.SinCos(float.Lerp(hindmostAngle, foremostAngle, (place + 0.5f) / count) * MathF.PI / 180);
        var far = offFeet + MathF.Max(product.Size.X, MathF.Max(product.Size.Y, product.Size.Z)) / 2 + (place % 2 == 0 ? secondRow : 0);
        var (lands, turn) = Stowed.OnFloor(product, shopper.FromBody(new(far * aside, 0, far * ahead)));
        var whole = new Vector3(product.Scale / ground.WorldScale.X);      // in the basket it had shrunk
        item.Attach(ground, keepWorld: true);
        item.MoveToWorld(shopper.FromBody(roundBelly), slipSeconds).OnDone(() =>
            Juice.HopTo(item, ground, Vector3.Transform(lands, ground.ToLocal), turn, Dice.Free.Range(0.24f, 0.4f), 0.06f, whole)
                .OnDone(() => Darken(item)));
    }

    // The floor under what has fallen.
    Node? Darken(Node? thing)
    {
        const float shadeHeight = 0.02f;                                  // metres over the floor: on rugs too
        const float shadeScale = 1.6f;                                    // than the thing
        if (thing?.IfAlive?.Find<MeshRenderer>()?.Bounds is not var (middle, size)) return null;
        var shadeSize = shadeScale * new Vector2(size.X, size.Z);
        if (shopper.People.Catalog.Shadow(thing, default, shadeSize, round: true, 0.9f) is not { } shade) return null;
        shade.Name = Shade;
        (shade.Position, shade.Rotation) = (middle with { Y = shopper.Node.Position.Y + shadeHeight }, Quaternion.Identity);
        return shade;
    }
}
