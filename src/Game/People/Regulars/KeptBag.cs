namespace Pennyway;

/// <summary>What lies ready for a regular: a paper bag on a hook under the long shelf.
/// The goods peep out of it, and their picture and the regular's name are on it.</summary>
sealed class KeptBag
{
    const int MostShown = 3;                                              // things that peep out
    const float BagScale = 1.15f;                                         // of a bag
    const float GoodsScale = 0.8f;                                        // of the goods in it
    const float PeepHeight = 0.085f;                                      // metres over the rim
    const float WaitSeconds = 0.6f;                                       // seconds on the hook after the payment
    const float FlySeconds = 0.45f;
    const float AdmireSeconds = 0.35f;                                    // seconds on the counter
    const float PassesWithin = 3.8f;                                      // metres from the first hook: on the way to the door
    const float OutsideZ = 0.5f;                                          // metres before the shop's front
    static readonly Vector3 onCounter = new(-0.48f, 0.9f, 0.1f);          // on the resting scanner, beside the reader; in the till's frame
    static readonly Vector3 inCounter = new(-0.48f, 0.45f, 0.1f);         // below that
    static readonly Vector3 besideHand = new(0.3f, 0.6f, 0.2f);           // before the hand that takes it
    static readonly Vector2 label = new(0.255f, 0.1f);

    const float FingerReach = 20;                                         // metres, of a finger

    readonly MarketDirector shop;
    readonly BoxCollider hit;

    public RegularDefinition For { get; }
    public ProductDefinition Product { get; }
    public int Count { get; }
    public Node Node { get; }

    /// <summary>Hangs a bag up for a regular; without a free hook it stands in the counter.</summary>
    public KeptBag(MarketDirector shop, RegularDefinition regular, ProductDefinition product, int count, Vector3? hook)
    {
        (this.shop, For, Product, Count) = (shop, regular, product, count);
        Node = new("KeptBag", shop.Node) { Position = hook ?? shop.MainTill.Counter.ToWorld(inCounter), Scale = new(BagScale) };
        Geo.Shared("KeptBagHook", Node, default, new(shop.Catalog.Toon), Hook);
        var bag = TillProps.Bag(shop.Catalog);
        bag.Attach(Node);
        (bag.Name, bag.LocalPosition, bag.LocalRotation, bag.Scale) = ("Bag", -TillProps.BagGrip, Quaternion.Identity, Vector3.One);
        TillProps.Lift(bag, shop.Catalog, shown: false);
        Fill(bag);
        var name = new NameFace("For", bag, shop.Catalog, label, new(0, TillProps.EmblemHeight, -TillProps.BagSize.Z / 2 - 0.016f));
        (name.Ground.Color, name.Band.Color) = (Color.White, ShopPaint.Coral);
        (name.Name.Color, name.Name.Text) = (new(0.36f, 0.27f, 0.32f), regular.Name);
        name.Show(product.Icon);
        var size = new Vector3(TillProps.BagSize.X + 0.1f, TillProps.BagGrip.Y + 0.1f, TillProps.BagSize.Z);
        hit = Node.Add(new BoxCollider { Center = new(0, -TillProps.BagGrip.Y / 2, 0), Size = size, Trigger = true });
        Juice.Grow(Node);
    }

    static void Hook(Geo g) => g.Color("C9CCD6").Bent(0.005f, 8, 0.005f,
        new(0, 0.15f, 0), new(0, 0.012f, 0), new(0, -0.008f, -0.012f), new(0, 0.006f, -0.026f));

    void Fill(Node bag)
    {
        var shown = Math.Min(Count, MostShown);
        for (var i = 0; i < shown; i++)
        {
            if (Product.Spawn(bag) is not { } item) return;
            var room = (TillProps.BagSize.X - 0.03f) / shown;
            var small = MathF.Min(GoodsScale, room / MathF.Max(Product.Size.X, 0.01f));
            item.Scale = new(Product.Scale * small);
            var place = i - (shown - 1) / 2f;
            item.LocalRotation = Maths.Euler(0, Product.Yaw, place * -7);
            var half = Product.Size.Y * small / 2;
            var high = MathF.Max(TillProps.BagSize.Y + PeepHeight - half, half + 0.012f);
            item.LocalPosition = new Vector3(place * room, high, 0) - Product.Center * small;
        }
    }

    public bool IsUnder(Vector2 at) => hit.Alive && hit.Hit(shop.View.RayAt(at), FingerReach, out _);

    /// <summary>Whether the bag is paid for: it only hangs here until its buyer takes it.</summary>
    public bool Sold { get; private set; }

    /// <summary>Gives the bag to its buyer: over the counter to whoever paid here, to anybody else in passing, on the way out.</summary>
    public IEnumerator GoWith(Shopper buyer)
    {
        Sold = true;
        yield return Wait.Seconds(WaitSeconds);
        var till = shop.MainTill;
        var here = buyer.Queue.PaidAt == till;
        while (buyer.Alive && !here && !Passes(buyer)) yield return null;
        if (!Node.Alive) yield break;
        if (!buyer.Alive || Node.Child("Bag") is not { } bag)
        {
            Remove();
            yield break;
        }

        shop.Sounds.Bag();
        if (here)
        {
            Juice.HopTo(bag, shop.Node, till.Counter.ToWorld(onCounter), till.Node.Rotation, FlySeconds, 0.25f);
            Remove();
            yield return Wait.Seconds(FlySeconds + AdmireSeconds);
            while (buyer.Alive && buyer.Goods.BagComing) yield return null;
        }
        else
        {
            bag.Attach(shop.Node, keepWorld: true);
            Remove();
        }
        if (buyer.Alive) Take(bag, buyer);
        else Hops.Vanish(bag);
    }

    // With a free hand: the basket is in its crate.
    bool Passes(Shopper buyer)
    {
        var at = buyer.Node.Position;
        if (at.Y > 0.5f || buyer.Meal.Seat != null) return false;
        return at.Z > OutsideZ || Crowd.Flat(at - GroundFloor.Kept[0]).Length() < PassesWithin && !buyer.Lent.GoesBack;
    }

    static void Take(Node bag, Shopper buyer)
    {
        if (buyer.Hands is { Left.Thing.Alive: true, Right.Thing.Alive: true }) buyer.Lent.LeaveHere();
        if (!buyer.Hands.Right.Thing.Alive) buyer.Goods.BagInto(buyer.Hands.Right, bag, besideHand);
        else if (!buyer.Hands.Left.Thing.Alive) buyer.Goods.BagInto(buyer.Hands.Left, bag, besideHand with { X = -besideHand.X });
        else Hops.Vanish(bag);
    }

    public void Remove()
    {
        Node.StopTweens();
        Node.Destroy();
    }
}
