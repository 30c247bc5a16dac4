namespace Pennyway;

/// <summary>The bag that a sale is packed into, and what was taken off the belt for it.</summary>
public sealed class PaperBag(Checkout till)
{
    const float ScaleInBag = 0.72f;                                       // scale of goods in the bag
    const float MostTilt = 4;                                             // degrees
    const float PaperThickness = 0.01f;                                   // metres
    const float PeepsOut = 0.045f;                                        // metres over the rim
    const float StaysAtLeast = 0.25f;                                     // seconds at least until it is handed over, if the player watches
    const float LayerDepth = 0.05f;                                       // metres that each six things lie below the ones before
    const float SmallestScale = 0.62f;                                    // share of its size that a thing keeps at least
    const float KeptEvery = 0.12f;                                        // seconds from one of the kept goods to the next

    static readonly Vector3 underCounter = new(0.1f, -0.2f, -0.16f);      // metres from the bag
    static readonly Vector2 room = new(TillProps.BagSize.X / 2 - PaperThickness, TillProps.BagSize.Z / 2 - PaperThickness);
    static readonly Vector2 roomAmongOthers = new(0.036f, 0.036f);        // metres: half the room of one thing among others

    readonly List<(ProductDefinition Product, Node Item)> packed = [];    // in this sale, in order
    Node? bag;
    int goodsInGiven;

    /// <summary>The bag that was handed over last.</summary>
    public Node? Given { get; private set; }

    public void Open()
    {
        if (Checkout.Catalog is not { } catalog || till.Counter.Bag is not { Alive: true } place) return;
        bag.IfAlive?.Destroy();
        bag = TillProps.Bag(catalog);
        bag.Attach(till.Node);
        (bag.Position, bag.Rotation, bag.Scale) = (place.Position, till.Node.Rotation, default);
        bag.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }

    public void PackAfter(Sequence steps, ProductDefinition product, Node item)
    {
        var pile = packed.Count;
        packed.Add((product, item));
        if (bag.Alive)
        {
            steps.Call(() => Pack(bag, item, product, pile));
            return;
        }
        var heap = new Vector3((pile % 3 - 1) * 0.09f, pile / 6 * 0.06f, pile / 3 % 2 * 0.1f - 0.05f);
        var place = (till.Counter.Bag.IfAlive ?? till.Node).Position + TillBelt.OriginOffset(product);
        steps.Append(item.JumpTo(till.Counter.ToLocal(place) + heap, 0.14f, 1, 0.3f).Ease(Ease.OutQuad));
    }

    // Three across, two deep, then in layers below.
    void Pack(Node? into, Node? item, ProductDefinition product, int pile)
    {
        if (!item.Alive || !into.Alive) return;
        var yaw = product.Yaw + Dice.Free.Range(-12f, 12f);
        var turn = Maths.Euler(0, yaw, Dice.Free.Range(-MostTilt, MostTilt));
        var half = product.Size * (ScaleInBag / 2);
        var reach = Reach(half, yaw);
        var small = Shrunk(reach, alone: pile == 0 && till.Belt.Count == 0 && till.Serving is not { Alive: true, BasketCount: > 0 });
        var free = Vector2.Max(room - reach * small, default);
        var cell = new Vector2(TillProps.BagSize.X * (pile % 3 - 1) * 0.28f, (pile / 3 % 2 - 0.5f) * TillProps.BagSize.Z * 0.42f);
        var spot = Vector2.Clamp(cell, -free, free);
        var foot = MathF.Max(0.012f, TillProps.BagSize.Y + PeepsOut - 2 * half.Y * small - pile / 6 * LayerDepth);
        var place = new Vector3(spot.X, foot + half.Y * small, spot.Y) - Vector3.Transform(product.Center * (ScaleInBag * small), turn);
        till.Hops.Start(item, into, new(product.Scale * ScaleInBag * small), place, turn, 0.3f * till.TimeShare, 0.15f).OnDone(() =>
        {
            if (!into.Alive) return;
            if (into == bag) Juice.Squash(into, 0.07f, 0.18f);            // never on its way to the shopper: it would be there at once
            till.OwnSounds?.Touch(product, Handling.Bag);
        });
    }

    // Half of what it takes on the bag's ground, turned and leaning.
    static Vector2 Reach(Vector3 half, float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * MathF.PI / 180);
        (sin, cos) = (MathF.Abs(sin), MathF.Abs(cos));
        var lean = 2 * half.Y * MathF.Sin(MostTilt * MathF.PI / 180);
        return new(cos * half.X + sin * half.Z + lean, sin * half.X + cos * half.Z + lean);
    }

    // Nothing pokes through the paper, and among others nothing takes all the room.
    static float Shrunk(Vector2 reach, bool alone)
    {
        var fits = MathF.Min(1, MathF.Min(room.X / reach.X, room.Y / reach.Y));
        if (alone) return fits;
        return MathF.Min(fits, MathF.Max(MathF.Min(roomAmongOthers.X / reach.X, roomAmongOthers.Y / reach.Y), SmallestScale));
    }

    /// <summary>Gives the bag to its shopper, as soon as the change is in their hand.</summary>
    public void HandTo(Shopper? shopper)
    {
        if (bag is { Alive: true } full && shopper.Alive)
        {
            (Given, goodsInGiven, bag) = (full, packed.Count, null);
            var waits = MathF.Max(shopper.Paying.Awaits, till.Thanks.Lasts ? StaysAtLeast : 0);
            if (waits > 0) Tween.After(waits, () => Unfailing.Do(till, () => Give(full, shopper)), full);
            else Unfailing.Do(till, () => Give(full, shopper));
        }
        else foreach (var (_, item) in packed) Hops.Vanish(item);
        packed.Clear();
    }

    /// <summary>Puts goods into the bag that was handed over last: they were kept for its shopper under the counter.</summary>
    public void AddKept(ProductDefinition product, int count)
    {
        if (Given is not { Alive: true } full) return;
        for (var i = 0; i < count; i++)
        {
            if (product.Spawn(till.Node) is not { } item) return;
            item.Position = full.Position + Vector3.Transform(underCounter, till.Node.Rotation);
            var pile = goodsInGiven++;
            item.Active = false;
            Tween.After(KeptEvery * i, () =>
            {
                item.Active = true;
                Pack(full, item, product, pile);
            }, item);
        }
    }

    void Give(Node full, Shopper shopper)
    {
        if (!shopper.Alive)
        {
            Hops.Vanish(full);
            return;
        }
        shopper.Goods.TakeBag(full);
        if (!till.Thanks.Lasts && !till.Cash.IsOpen) till.Cashier?.PassOverGlass(full); // else the cashier's hand is busy with the money
    }

    /// <summary>Empties the bag, because nobody pays: goods go back to the shop.</summary>
    public void Empty()
    {
        foreach (var (product, item) in packed)
        {
            till.Sale.TakeBack(product);
            Hops.Vanish(item);
        }
        packed.Clear();
    }

    public void Vanish()
    {
        Hops.Vanish(bag);
        bag = null;
    }

    /// <summary>Takes the bag away at once.</summary>
    public void Remove()
    {
        bag.IfAlive?.Destroy();
        bag = null;
    }
}
