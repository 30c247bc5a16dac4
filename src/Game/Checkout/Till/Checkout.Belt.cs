namespace Pennyway;

/// Goods come out of the basket onto the belt, one by one, and move up as they are scanned.
partial class Checkout
{
    const int MostOnBelt = 7;
    const float BeltPitch = 0.19f;                                        // metres from unit to unit
    const float EasyToTap = 0.15f;                                        // metres; smaller goods are this large to a finger
    const float LayEvery = 0.22f;                                         // seconds
    const float GlideSeconds = 0.26f;

    /// What lies on the belt, the next one to scan first.
    public List<(ProductDefinition Product, Node Item)> Belt { get; } = [];

    public Node? FirstOnBelt => Belt.Count > 0 ? Belt[0].Item.IfAlive : null;

    readonly Dictionary<Node, (Sequence Hop, Vector3 Scale)> hops = [];
    Routine? unloading;

    IEnumerator Unload()
    {
        while (Serving is { Alive: true, BasketCount: > 0 } shopper)
        {
            if (!Active && !AutoServe || Belt.Count >= MostOnBelt || !AtCounter(shopper))
            {
                yield return null;
                continue;
            }
            if (shopper.Goods.Unload() is not ({ } product, { Alive: true } item)) continue;
            Lay(shopper, product, item, reach: 0.3f, seconds: 0.24f, height: 0.2f);
            Raise(BeltLoaded, item);
            Raise(ItemOnBelt, product, item);
            yield return Wait(LayEvery);
        }
        while (Serving.Alive && !AtCounter(Serving)) yield return null;

        if (Serving.Alive && Shop is { } shop && !CardOnly && Belt.Count < MostOnBelt && Ask(() => shop.Sales.ImpulseBuy(this), default) is ({ } extra, { } sweet))
        {
            Serving.Goods.PickUp(extra, sweet);                                 // until it lies on the belt it goes where the shopper goes
            Serving.Paying.ShowMore(sweet);
            yield return Wait(0.5f);
            if (Serving.Alive && Serving.Goods.Unload() is (_, { Alive: true }))
            {
                Serving.Paying.Handed();
                Lay(Serving, extra, sweet, reach: 0.45f, seconds: 0.3f, height: 0.1f);      // from the open hand, below the face
                Raise(ItemOnBelt, extra, sweet);
                yield return Wait(0.3f);
            }
        }
        unloading = null;
        CheckDone();
    }

    void Lay(Customer shopper, ProductDefinition product, Node item, float reach, float seconds, float height)
    {
        lastProgress = Time.Now;
        var at = BeltSlot(Belt.Count) + Up(product);
        Belt.Add((product, item));
        AddCollider(item, product);
        Ground(item, product);
        shopper.HandTo(shopper.Paying.Before(at), reach, looks: 0.3f);
        Hop(item, Node, null, Counter.ToLocal(at), Maths.Euler(0, product.Yaw + Dice.Free.Range(-8f, 8f), 0), seconds, height);
        Sounds.IfAlive?.Till.Touch(product, Handling.Belt);
    }

    Vector3 BeltSlot(int index)
    {
        if (!Counter.BeltFront.Alive) return Node.Position;
        var along = (Counter.BeltBack.IfAlive?.Position ?? Counter.BeltFront.Position) - Counter.BeltFront.Position;
        return Counter.BeltFront.Position + (along.Length() < 1e-5f ? default : Vector3.Normalize(along)) * BeltPitch * index;
    }

    /// From a place to where the model's origin must be, for the goods to stand on it.
    static Vector3 Up(ProductDefinition product) => new(-product.Center.X, product.Size.Y / 2 - product.Center.Y, -product.Center.Z);

    static void AddCollider(Node item, ProductDefinition product)
    {
        var scale = MathF.Max(product.Scale, 0.001f);
        item.Add(new BoxCollider { Center = product.Center / scale, Size = Vector3.Max(product.Size, new(EasyToTap)) / scale, Trigger = true });
    }

    /// On the belt a soft shadow lies under it.
    static void Ground(Node item, ProductDefinition product)
    {
        const float wider = 1.45f, landed = 0.2f;                         // of its own size; seconds
        var foot = product.Center - new Vector3(0, product.Size.Y / 2 - 0.002f, 0);
        if (Catalog?.Shadow(item, foot / MathF.Max(product.Scale, 0.001f), new Vector2(product.Size.X, product.Size.Z) * wider, round: true, 0.9f) is not { } shadow) return;
        shadow.Name = BeltShadow;
        var full = shadow.Scale;
        shadow.Scale = full * 0.01f;
        shadow.ScaleTo(full, 0.1f).Delay(landed);
    }

    const string BeltShadow = "BeltShadow";

    static void DropCollider(Node item) => item.Get<BoxCollider>()?.DestroyNow();

    /// Seconds of the shop's time; the frame it begins in doesn't count.
    static IEnumerator Wait(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += Time.Delta) yield return null;
    }

    public Sequence Hop(Node item, Node parent, Vector3? endScale, Vector3 to, Quaternion turn, float seconds, float height)
    {
        StopHop(item, finish: false);
        var hop = Juice.HopTo(item, parent, to, turn, seconds, height, endScale);
        hops[item] = (hop, item.Scale);                                   // as its new parent sees it
        hop.OnKill(() =>
        {
            if (hops.TryGetValue(item, out var now) && now.Hop == hop) hops.Remove(item);
        });
        return hop;
    }

    public void StopHop(Node? item, bool finish)
    {
        if (item is null || !hops.Remove(item, out var running) || !running.Hop.Running) return;
        if (finish)
        {
            running.Hop.Finish();
            return;
        }
        running.Hop.Kill();
        if (item.Alive) item.Scale = running.Scale;
    }

    /// Everything moves up, and the belt runs with it.
    public void Reflow()
    {
        for (var i = 0; i < Belt.Count; i++)
        {
            var (product, item) = Belt[i];
            if (!item.Alive) continue;
            item.StopTweens();
            if (hops.ContainsKey(item))
            {
                StopHop(item, finish: false);                             // still in the air: comes down upright
                item.TurnTo(Maths.Euler(0, product.Yaw, 0), GlideSeconds);
            }
            item.MoveTo(Counter.ToLocal(BeltSlot(i) + Up(product)), GlideSeconds).Ease(Ease.OutBack, 1.1f);
        }
        RunStripes();
        if (Belt.Count > 0) Sounds.IfAlive?.Till.Belt();
    }

    void RunStripes()
    {
        if (!Counter.Stripes.Alive || !Counter.BeltFront.Alive || !Counter.BeltBack.Alive) return;
        Counter.Stripes.StopTweens(finish: true);
        var rest = Counter.Stripes.LocalPosition;
        var along = Counter.BeltFront.LocalPosition - Counter.BeltBack.LocalPosition;
        if (along.LengthSquared() < 1e-6f) return;
        Counter.Stripes.MoveTo(rest + Vector3.Normalize(along) * BeltPitch, GlideSeconds).Ease(Ease.OutCubic).OnDone(() => Counter.Stripes.LocalPosition = rest);
    }
}
