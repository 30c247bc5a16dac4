namespace Pennyway;

/// <summary>What lies on the belt, the next one to scan first.
/// Goods come out of the basket one by one, and move up as they are scanned.</summary>
public sealed class TillBelt(Checkout till)
{
    const int MostOnBelt = 7;
    const int BeforeRegister = 5;                                         // items lie free; the register stands before the rest
    const float OverRegister = 0.08f;                                     // metres that the rest lies nearer to the shopper, to be seen over it
    const float GoodsApart = 0.19f;                                       // metres from item to item
    const float LongestItem = 0.17f;                                      // metres: a longer item shrinks
    const float LeastTapSize = 0.15f;                                     // metres; smaller goods are this large to a finger
    const float LayEvery = 0.22f;                                         // seconds
    const float GlideSeconds = 0.26f;
    const string Shadow = "BeltShadow";

    readonly List<(ProductDefinition Product, Node Item)> goods = [];
    Coroutine? unloading;
    float movesUntil;

    /// <summary>Whether what lies on the belt is on its way to the front.</summary>
    public bool Moves => Time.Now < movesUntil;

    public int Count => goods.Count;
    public (ProductDefinition Product, Node Item) this[int index] => goods[index];
    public List<(ProductDefinition Product, Node Item)>.Enumerator GetEnumerator() => goods.GetEnumerator();
    public Node? First => goods.Count > 0 ? goods[0].Item.IfAlive : null;
    public bool Unloading => unloading is { Running: true };

    /// <summary>Raised when an item from the basket was laid on the belt.</summary>
    public event Action<Node>? Loaded;
    /// <summary>Raised when an item was laid on the belt, wherever it came from.</summary>
    public event Action<ProductDefinition, Node>? Laid;

    public int IndexOf(Node thing)
    {
        for (var i = 0; i < goods.Count; i++) if (goods[i].Item == thing) return i;
        return -1;
    }

    public void Unload() => unloading = till.Run(UnloadAll());

    public void StopUnloading()
    {
        unloading?.Stop();
        unloading = null;
    }

    IEnumerator UnloadAll()
    {
        while (till.Serving is { Alive: true, BasketCount: > 0 } shopper)
        {
            var served = till.Active || till.AutoServe;
            if (!served || Count >= MostOnBelt || CatOnIt || !till.ReachesBelt(shopper))
            {
                yield return null;
                continue;
            }
            if (shopper.Goods.Unload() is not ({ } product, { Alive: true } item)) continue;
            Lay(shopper, product, item, reach: 0.3f, seconds: 0.24f, height: 0.2f);
            Unfailing.Tell(till, Loaded, item);
            Unfailing.Tell(till, Laid, product, item);
            yield return Wait(LayEvery);
        }
        while (till.Serving.Alive && !till.AtCounter(till.Serving)) yield return null;

        if (till.Serving is { Alive: true } buyer && till is { Shop: { } shop, CardOnly: false } && Count < MostOnBelt
            && Unfailing.Ask(till, () => shop.Sales.ImpulseBuy(till), default) is ({ } extra, { } sweet))
        {
            buyer.Goods.PickUp(extra, sweet);                             // until it lies on the belt it goes where the shopper goes
            buyer.Paying.ShowMore(sweet);
            yield return Wait(0.5f);
            if (buyer.Alive && buyer.Goods.Unload() is (_, { Alive: true }))
            {
                buyer.Paying.ReleaseOffer();
                Lay(buyer, extra, sweet, reach: 0.45f, seconds: 0.3f, height: 0.1f);      // from the open hand, below the face
                Unfailing.Tell(till, Laid, extra, sweet);
                yield return Wait(0.3f);
            }
        }
        unloading = null;
        till.Sale.CheckDone();
    }

    bool CatOnIt => till.Shop?.Cat is { Alive: true } cat && cat.Crosses(till);

    // Seconds of the shop's time; the frame it begins in doesn't count.
    static IEnumerator Wait(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += Time.Delta) yield return null;
    }

    void Lay(Shopper shopper, ProductDefinition product, Node item, float reach, float seconds, float height)
    {
        till.Sale.NoteProgress();
        var at = Slot(Count) + OriginOffset(product);
        goods.Add((product, item));
        AddCollider(item, product);
        Ground(item, product);
        shopper.Arms.HandTo(shopper.Paying.HandPlaceBefore(at), reach, looks: 0.3f);
        var turn = Maths.Euler(0, product.Yaw + Dice.Free.Range(-8f, 8f), 0);
        till.Hops.Start(item, till.Node, new(product.Scale * Shrink(product)), till.Counter.ToLocal(at), turn, seconds, height);
        till.OwnSounds?.Touch(product, Handling.Belt);
    }

    Vector3 Slot(int index)
    {
        if (!till.Counter.BeltFront.Alive) return till.Node.Position;
        var along = (till.Counter.BeltBack.IfAlive?.Position ?? till.Counter.BeltFront.Position) - till.Counter.BeltFront.Position;
        var aside = index < BeforeRegister ? default : OverRegister * till.Node.Forward;
        return till.Counter.BeltFront.Position + (along.Length() < 1e-5f ? default : Vector3.Normalize(along)) * GoodsApart * index + aside;
    }

    /// <summary>The way from a place to where the model's origin must be, for the goods to stand on it.</summary>
    public static Vector3 OriginOffset(ProductDefinition product) =>
        Shrink(product) * new Vector3(-product.Center.X, product.Size.Y / 2 - product.Center.Y, -product.Center.Z);

    static float Shrink(ProductDefinition product) =>
        MathF.Min(1, LongestItem / MathF.Max(product.Size.X, MathF.Max(product.Size.Y, product.Size.Z)));

    static void AddCollider(Node item, ProductDefinition product)
    {
        var scale = MathF.Max(product.Scale, 0.001f);
        var size = Vector3.Max(product.Size, new(LeastTapSize)) / scale;
        item.Add(new BoxCollider { Center = product.Center / scale, Size = size, Trigger = true });
    }

    // A soft shadow lies under it, as wide as the item will be: what comes out of a full basket is still tiny.
    static void Ground(Node item, ProductDefinition product)
    {
        const float shadowScale = 1.45f;                                  // times its own size
        const float landsAfter = 0.2f;                                    // seconds
        var scale = MathF.Max(product.Scale, 0.001f);
        var foot = (product.Center - new Vector3(0, product.Size.Y / 2 - 0.002f, 0)) / scale;
        if (Checkout.Catalog?.Shadow(item, foot, size: default, round: true, 0.9f) is not { } shadow) return;
        shadow.Name = Shadow;
        shadow.ScaleTo(product.Size * shadowScale / scale, 0.1f).Delay(landsAfter);
    }

    /// <summary>Takes an item off the belt, by hand or with the scanner gun.</summary>
    public void TakeOff(int index)
    {
        var item = goods[index].Item;
        goods.RemoveAt(index);
        till.Sale.Taken(item);
        till.Hops.Stop(item, finish: false);
        item.Get<BoxCollider>()?.DestroyNow();
        item.Child(Shadow)?.DestroyNow();
        till.Streak.CountTaken();
        item.StopTweens();
        item.Attach(till.Node, keepWorld: true);
    }

    public int DropGone() => goods.RemoveAll(static entry => !entry.Item.Alive);

    /// <summary>Clears the belt after hours: until then goods whose shopper is gone wait for the next one.</summary>
    public void Clear()
    {
        foreach (var (product, item) in goods)
        {
            till.Sale.TakeBack(product);
            Hops.Vanish(item);
        }
        goods.Clear();
    }

    /// <summary>Moves everything up, and the belt runs with it.</summary>
    public void Reflow()
    {
        for (var i = 0; i < goods.Count; i++)
        {
            var (product, item) = goods[i];
            if (!item.Alive) continue;
            item.StopTweens();
            if (till.Hops.Has(item))
            {
                till.Hops.Stop(item, finish: false);                      // still in the air: comes down upright
                item.TurnTo(Maths.Euler(0, product.Yaw, 0), GlideSeconds);
            }
            item.MoveTo(till.Counter.ToLocal(Slot(i) + OriginOffset(product)), GlideSeconds).Ease(Ease.OutBack, 1.1f);
        }
        movesUntil = Time.Now + GlideSeconds;
        RunStripes();
        if (goods.Count > 0) till.OwnSounds?.Belt();
    }

    void RunStripes()
    {
        if (till.Counter is not { Stripes: { Alive: true } stripes, BeltFront: { Alive: true } front }) return;
        if (till.Counter.BeltBack is not { Alive: true } back) return;
        stripes.StopTweens(finish: true);
        var rest = stripes.LocalPosition;
        var along = front.LocalPosition - back.LocalPosition;
        if (along.LengthSquared() < 1e-6f) return;
        var run = stripes.MoveTo(rest + Vector3.Normalize(along) * GoodsApart, GlideSeconds).Ease(Ease.OutCubic);
        run.OnDone(() => stripes.LocalPosition = rest);
    }
}
