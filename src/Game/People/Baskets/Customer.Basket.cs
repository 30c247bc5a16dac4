/*
 * Keeps what a customer carries: it builds the basket, gives goods their places in it, hands them
 * out at the till and swaps the basket for a bag. `carried` lists the goods in order, and its
 * count decides the next place, so a place is worked out before its item is added. Hold names the
 * one thing that hangs from the left hand, and CarryHeld swings it for as long as it is a direct
 * child of the customer. Whatever moves that thing by a tween, as DropBasket and TakeBag do, calls
 * Hold only after the tween has ended.
 */
namespace Pennyway;

/// What the shopper carries: its basket and the goods in it, later the paper bag.
partial class Customer
{
    const float BasketSize = 1.3f, VipBasketSize = 1.6f;                  // scales
    const float WidestUnit = 0.17f;                                       // metres; larger ones shrink on their way in

    static readonly Color Wicker = new(0.94f, 0.55f, 0.47f), Trim = new(0.78f, 0.40f, 0.36f), VipWicker = new(0.96f, 0.76f, 0.30f), VipTrim = new(0.82f, 0.56f, 0.20f);
    static readonly Vector3 BasketHandle = new(0, 0.255f, 0), BasketRest = new(-0.3f, 0.45f, 0.05f);

    /// Centre and size of each part, in metres; the handle's come last.
    static readonly (Vector3 Center, Vector3 Size)[] walls =
    [
        (new(0, 0.035f, 0), new(0.3f, 0.012f, 0.2f)), (new(0, 0.08f, 0.1f), new(0.3f, 0.1f, 0.012f)), (new(0, 0.08f, -0.1f), new(0.3f, 0.1f, 0.012f)),
        (new(0.15f, 0.08f, 0), new(0.012f, 0.1f, 0.2f)), (new(-0.15f, 0.08f, 0), new(0.012f, 0.1f, 0.2f)),
    ];
    static readonly (Vector3 Center, Vector3 Size)[] handle =
    [
        (new(0.142f, 0.19f, 0), new(0.016f, 0.14f, 0.02f)), (new(-0.142f, 0.19f, 0), new(0.016f, 0.14f, 0.02f)), (new(0, 0.255f, 0), new(0.3f, 0.018f, 0.022f)),
    ];
    static Mesh? shell;                                                   // every basket's

    /// That a basket slips out of the hand, a product taken.
    public static float DropChance { get; set; } = 0.05f;

    /// <summary>
    /// `held` is the basket or the bag that CarryHeld moves; null leaves the basket to its tweens.
    /// </summary>
    Node? basket, held;
    MeshRenderer? basketShell;
    ContentsBatch? contents;
    /// <summary>
    /// `grip` is in the held thing's own coordinates; `lastGrip` is the fist's last place in the
    /// world, null right after Hold.
    /// </summary>
    Vector3 grip;
    Vector3? lastGrip;
    bool dropped;
    float swing, swingSpeed, gripSpeed;                                   // degrees, and a second; metres a second

    void MakeBasket()
    {
        basket = new("Basket", Node) { LocalPosition = BasketRest };
        // Without both paints the basket has neither shell nor batch, yet still takes goods. The
        // shell is kept out of the batch, so MakeVip can repaint it.
        if (shop.Catalog.Paint(Wicker) is { } wicker && shop.Catalog.Paint(Trim) is { } trim)
        {
            basketShell = new Node("Shell", basket).Add(new MeshRenderer { Mesh = Shell(), Materials = [wicker, trim] });
            contents = ContentsBatch.On(basket, basketShell);
        }
        basket.Scale = default;
        basket.ScaleTo(BasketSize, 0.3f).Ease(Ease.OutBack);
    }

    static Mesh Shell()
    {
        if (shell.Alive) return shell;
        var geo = new Geo();
        // These two only part the mesh into slots, wicker and then trim; renderers list their own
        // materials in that order.
        Surface wicker = new(new Material("Wicker", Look.Toon)), trim = new(new Material("Trim", Look.Toon));
        foreach (var (center, size) in walls) geo.Box(center, size, wicker);
        foreach (var (center, size) in handle) geo.Box(center, size, trim);
        return shell = geo.BakeMesh("BasketShell", out _);
    }

    /// An important guest has a golden basket.
    public void MakeVip()
    {
        Vip = true;
        if (!basket.Alive) return;
        if (basketShell.Alive && shop.Catalog.Paint(VipWicker) is { } wicker && shop.Catalog.Paint(VipTrim) is { } trim) basketShell.Materials = [wicker, trim];
        // Otherwise the tween that grows a new basket to its usual size could still be running
        // against this one.
        basket.StopTweens();
        basket.ScaleTo(VipBasketSize, 0.3f).Ease(Ease.OutBack);
    }

    // Goods ------------------------------------------------------------------------------------------------------

    void IntoBasket(Node item, ProductDefinition? product, float seconds, float height)
    {
        // With no basket the item is destroyed and never gets into `carried`.
        if (!basket.Alive)
        {
            item.Destroy();
            return;
        }
        var (at, turn, scale) = BasketSlot(item, product);
        Juice.HopTo(item, basket, at, turn, seconds, height, scale);
        carried.Add((product, item));
        if (contents.Alive) contents.Stir();
    }

    /// Neat layers of four. What is too large shrinks and still stands on its base.
    public (Vector3 At, Quaternion Turn, Vector3? Scale) BasketSlot(Node item, ProductDefinition? product)
    {
        // With 6 goods carried, the next gets column 2 of layer 1: about -0.07 across, 0.092 up
        // and 0.045 along, before the small random shifts.
        int column = carried.Count % 4, layer = carried.Count / 4;
        var at = new Vector3(
            (column % 2 == 0 ? -0.07f : 0.07f) + Dice.Free.Range(-0.008f, 0.008f), 0.042f + 0.05f * layer,
            (column < 2 ? -0.045f : 0.045f) + Dice.Free.Range(-0.006f, 0.006f));
        if (product == null) return (at, Quaternion.Identity, null);

        var turn = Maths.Euler(Dice.Free.Range(-7f, 7f), (column % 2 == 0 ? 8 : -8) + Dice.Free.Range(-12f, 12f), Dice.Free.Range(-7f, 7f));
        var largest = MathF.Max(product.Size.X, MathF.Max(product.Size.Y, product.Size.Z));
        // A unit whose longest side is 0.34 metres shrinks to half; one of 0.17 or less keeps its
        // size.
        var shrink = MathF.Min(1, WidestUnit / largest);
        // Places inside the basket are in its own scale, so metres are divided by it. The floor
        // matters because a new basket starts at scale zero.
        var size = MathF.Max(0.01f, basket.Alive ? basket.WorldScale.X : 1);
        // Lifts the origin by its height over the product's base. With the origin in the middle of
        // a unit 0.34 high, shrunk to half in a basket of scale 1.3, that is 0.17 * 0.5 / 1.3,
        // about 0.065.
        at.Y += (product.Size.Y / 2 - product.Center.Y) * shrink / size;
        return (at, turn, shrink < 1 ? item.WorldScale * shrink / size : null);
    }

    public void BasketProducts(List<ProductDefinition> into)
    {
        // One entry per unit, so a product carried twice is listed twice; goods without a product
        // are left out.
        into.Clear();
        foreach (var (product, _) in carried) if (product != null) into.Add(product);
    }

    /// One more thing, picked up at the till.
    public void PickUp(ProductDefinition product, Node item) => carried.Add((product, item));

    /// The last unit goes onto the till's belt.
    public (ProductDefinition? Product, Node? Item) Unload()
    {
        // Both parts are null once nothing is left. Taking from the end keeps the count in step
        // with the places: of 5 goods the one in place 4 goes, and place 4 is the next to fill.
        if (carried.Count == 0) return default;
        if (contents.Alive) contents.Stir();
        var last = carried[^1];
        carried.RemoveAt(carried.Count - 1);
        return last;
    }

    public void TakeCup(Node? cup)
    {
        if (!cup.Alive) return;
        if (!basket.Alive)
        {
            cup.Destroy();
            return;
        }
        // The cup stands in the next free place but stays out of `carried`, so Unload doesn't
        // return it and DropBasket doesn't scatter it.
        this.cup = cup;
        var (at, turn, _) = BasketSlot(cup, null);
        Juice.HopTo(cup, basket, at, turn, 0.35f, 0.3f);
    }

    /// The paid goods, packed: the bag takes the basket's place.
    public void TakeBag(Node bag)
    {
        var target = new Vector3(-0.3f, 0.6f, 0.05f);
        if (basket.Alive)
        {
            // A basket lying on the ground has another parent, so its place must first be turned
            // into the customer's coordinates.
            target = basket.Parent == Node ? basket.LocalPosition : Vector3.Transform(basket.Position, Node.ToLocal);
            basket.ScaleTo(0, 0.18f).Ease(Ease.InBack);
        }
        bag.StopTweens();
        ContentsBatch.On(bag, null);
        HandTo(bag.Position, 0.4f);
        // Held only on landing: CarryHeld sets the place outright and would fight the hop.
        Juice.HopTo(bag, Node, target, Maths.Euler(0, 90, 0), 0.45f, 0.32f).OnDone(() => Hold(bag, GripOf(bag)));
        shop.Sounds.Bag();
    }

    static readonly List<Renderer> drawn = [];

    /// Just under the top of what is drawn.
    static Vector3 GripOf(Node thing)
    {
        // Measured in the world, then divided by the scale: a top 0.5 metres over the origin at
        // scale 1.2 gives (0.5 - 0.02) / 1.2 = 0.4. With nothing drawn it is 0.2.
        thing.Gather(drawn, inactive: false);
        var top = float.MinValue;
        foreach (var renderer in drawn) top = MathF.Max(top, renderer.Bounds.Center.Y + renderer.Bounds.Size.Y / 2);
        drawn.Clear();
        return new(0, top == float.MinValue ? 0.2f : (top - 0.02f - thing.Position.Y) / MathF.Max(thing.WorldScale.Y, 0.01f), 0);
    }

    // In the left hand -------------------------------------------------------------------------------------------

    void Hold(Node? thing, Vector3 at)
    {
        (held, grip, lastGrip) = (thing, at, null);
        // The new thing starts at rest, without the swing of the one before.
        swing = swingSpeed = gripSpeed = 0;
    }

    /// Hangs from the hand like a pendulum: left behind when the hand sets off, going on when it stops.
    void CarryHeld()
    {
        if (!held.Alive || held.Parent != Node) return;
        if (FindRig()) LeftArm.Hang(Node, UpperArm, Forearm, ArmHeld);    // beside and before the body, clear of the legs
        // Read after the arm is posed, so that the thing follows this step's hand.
        var hand = LeftFist;
        // The lower bound avoids a division by zero when time stands still; the upper one keeps
        // the swing from leaping after a long frame.
        var delta = Math.Clamp(Time.Delta, 0.0001f, LongestStep);
        var speed = lastGrip is { } last ? Vector3.Dot(hand - last, Node.Forward) / delta : 0;
        // Pushes against the hand's change of speed along the way the customer faces; sideways and
        // upward moves don't count. At the hardest pull the thing would settle at 26 * 12 / 90,
        // about 3.5 degrees.
        var push = Drag * Math.Clamp((gripSpeed - speed) / delta, -HardestPull, HardestPull);
        (lastGrip, gripSpeed) = (hand, speed);
        // The speed is brought up to date before the angle that uses it, which keeps the spring
        // from gaining energy with each step.
        swingSpeed = MathF.Exp(-Calm * delta) * (swingSpeed + delta * (push - Pull * swing));
        swing = Math.Clamp(swing + delta * swingSpeed, -MostSwing, MostSwing);

        // Applied from right to left: the quarter turn puts the basket's long side along the way
        // walked, then come the body's turn and the swing.
        var hangs = Quaternion.CreateFromAxisAngle(Node.Right, swing * MathF.PI / 180) * Node.Rotation * QuarterTurn;
        held.Rotation = hangs;
        // Sets the origin so that the grip falls exactly on the fist, at whatever scale a tween
        // has reached.
        held.Position = hand - Vector3.Transform(grip * held.WorldScale, hangs);
    }

    /// <summary>
    /// `Pull` gives a swing of about 0.66 seconds there and back, 2π over the root of 90.
    /// </summary>
    const float Drag = 26, Pull = 90, Calm = 2.2f, MostSwing = 16;        // of a pendulum as long as a forearm; degrees
    const float LongestStep = 0.05f, HardestPull = 12;                    // seconds; metres a second gained in a second
    const float ArmHeld = 0.82f;
    static readonly Vector3 UpperArm = new(-0.62f, -1, -0.06f), Forearm = new(-0.3f, -1, 0.34f);

    static readonly Quaternion QuarterTurn = Maths.Euler(0, 90, 0);

    // Clumsy moments ---------------------------------------------------------------------------------------------

    /// Everything lands on the floor and is picked up again.
    IEnumerator DropBasket()
    {
        if (!basket.Alive || Node.Parent is not { } ground) yield break;
        // Taken before anything moves, since the basket and its goods go back to just these
        // places.
        var (restAt, restTurn) = (basket.LocalPosition, basket.LocalRotation);
        var homes = new (Vector3 At, Quaternion Turn)[carried.Count];
        for (var i = 0; i < homes.Length; i++) if (carried[i].Item is { Alive: true } item) homes[i] = (item.LocalPosition, item.LocalRotation);

        shop.Say(this, Tr.Get(Dice.Free.Value() < 0.5f ? "Eyvah!" : "Hay aksi!"), 1.5f);
        // Lets go first, or CarryHeld could still move the basket.
        held = null;
        if (contents.Alive) contents.Stir();
        var spot = Node.Position - Node.Right * 0.28f + Node.Forward * 0.12f;
        var fallen = Quaternion.CreateFromAxisAngle(Node.Forward, 75 * MathF.PI / 180) * basket.Rotation;
        Juice.HopTo(basket, ground, Local(spot + new Vector3(0, 0.06f, 0)), Quaternion.Inverse(ground.Rotation) * fallen, 0.32f, 0.08f);
        foreach (var (_, item) in carried)
        {
            if (!item.Alive) continue;
            // 0 degrees is to the right and 90 ahead, so goods fan out over a half circle that
            // lies mostly behind the spot.
            var (angle, far) = (Dice.Free.Range(-150f, 30f) * MathF.PI / 180, Dice.Free.Range(0.12f, 0.36f));
            var lands = spot + (Node.Right * MathF.Cos(angle) + Node.Forward * MathF.Sin(angle)) * far + new Vector3(0, 0.02f, 0);
            Juice.HopTo(item, ground, Local(lands), Maths.Euler(Dice.Free.Range(-80f, 80f), Dice.Free.Range(0f, 360f), Dice.Free.Range(-80f, 80f)), Dice.Free.Range(0.32f, 0.5f), 0.12f);
        }
        shop.Sounds.Shelf();
        yield return Wait.Seconds(0.2f);
        shop.Sounds.Pickup();
        yield return Wait.Seconds(0.35f);
        Play(SighState);
        yield return Wait.Seconds(1.1f);

        Play(PickupState);
        ReachFor(basket.Position);
        yield return Wait.Seconds(0.45f);
        Juice.HopTo(basket, Node, restAt, restTurn, 0.3f, 0.12f);
        LetGo();
        // As long as the basket's hop, so that CarryHeld takes over only once it is back in the
        // hand.
        yield return Wait.Seconds(0.3f);
        Hold(basket, BasketHandle);
        // The basket is back after 2.4 seconds and each unit takes 0.45 more: with four goods the
        // whole scene lasts 4.5. `carried` may have shrunk meanwhile, hence both bounds.
        for (var i = 0; i < homes.Length && i < carried.Count; i++)
        {
            if (carried[i].Item is not { Alive: true } item) continue;
            if (i % 2 == 0) Play(PickupState);
            ReachFor(item.Position);
            yield return Wait.Seconds(0.3f);
            // Either may have been destroyed during the wait.
            if (!item.Alive || !basket.Alive) continue;
            Juice.HopTo(item, basket, homes[i].At, homes[i].Turn, 0.28f, 0.2f);
            shop.Sounds.Pickup();
            yield return Wait.Seconds(0.15f);
        }
        LetGo();
        yield return Wait.Seconds(0.3f);
        Play(IdleState);

        Vector3 Local(Vector3 world) => Vector3.Transform(world, ground.ToLocal);
    }
}
