namespace Pennyway;

/// A unit goes over the glass: beep, price, light, and into the bag. Quick scans in a row are a run, and runs are praised.
partial class Checkout
{
    const float QuickScan = 1.1f;                                         // seconds from scan to scan within a run
    const int ShownRun = 3, ComboRun = 5;                                 // scans in a row
    public const int WeighedFrom = 5;                                     // player's level from which fresh goods are weighed
    const float InBag = 0.72f;                                            // scale of goods in the bag
    const float BagTilt = 4, BagPaper = 0.01f, PeepsOut = 0.045f;         // degrees; metres; over the rim

    static readonly string[] praises = ["Harika!", "Süper!", "Muhteşem!"];
    static readonly Color ScanGlow = new(1, 0.25f, 0.25f, 0.75f);

    readonly HashSet<Node> inFlight = [];                                 // off the belt, not counted yet
    readonly List<(ProductDefinition Product, Node Item)> bagged = [];    // off the belt in this sale, in order
    Node? paperBag, sweep;
    SpriteRenderer? glow;
    Vector3 laserScale = Vector3.One;
    int combo, run, lines;
    bool runShown;
    float lastScan = -10;

    public int Total { get; protected set; }

    /// What was taken off the belt last, on its way over the glass or in the bag.
    public Node? InHand => bagged.Count > 0 ? bagged[^1].Item.IfAlive : null;

    public void Scan(int index)
    {
        var (product, item) = Belt[index];
        TakeOff(index, item);
        if (CardOnly) Serving.IfAlive?.Bring(item, 0.85f);                // its own hands do it, as far as the bag
        var steps = new Sequence();
        steps.With(item);
        Sounds.IfAlive?.Till.Touch(product, Handling.Tap);
        steps.Append(item.JumpTo(Counter.ToLocal((Counter.Scanner.IfAlive ?? Node).Position + Up(product)), 0.12f, 1, 0.3f).Ease(Ease.OutQuad));
        steps.Call(() => Sounds.IfAlive?.Till.Touch(product, Handling.Scan));
        steps.Append(item.TurnBy(new(0, 180, 0), 0.26f).Ease(Ease.InOutSine));
        if (product.Storage == StorageKind.Fresh && Level >= WeighedFrom) Weigh(steps, product);
        steps.Call(() => Scanned(product, item));
        PackAfter(steps, product, item);
        Reflow();
    }

    /// Whoever takes a unit off the belt: by hand or with the scanner gun.
    public void TakeOff(int index, Node item)
    {
        Belt.RemoveAt(index);
        inFlight.Add(item);
        lastProgress = Time.Now;
        StopHop(item, finish: false);
        DropCollider(item);
        item.Child(BeltShadow)?.DestroyNow();
        combo = Time.Now - lastScan < QuickScan ? combo + 1 : 0;
        lastScan = Time.Now;
        item.StopTweens();
        item.Attach(Node, keepWorld: true);
    }

    void Weigh(Sequence steps, ProductDefinition product)
    {
        var weight = WeightOf(product);
        steps.Call(() => Sounds.IfAlive?.Till.Belt());
        steps.Append(Tween.Value(0, weight, 0.5f, now =>
        {
            if (Screens.Display.Alive) Screens.Display.Text = Tr.F("<size=55%>{0} · tartı</size>\n<b>{1:0.00} kg</b>", product.DisplayName, now);
        }).Ease(Ease.OutCubic));
        steps.Wait(0.15f);
    }

    /// Kilograms that the scale shows.
    static float WeightOf(ProductDefinition product) =>
        MathF.Round((product.Size.X * product.Size.Y * product.Size.Z * 150 + 0.15f + Dice.Free.Range(0, 0.2f)) * 100) / 100;

    /// Counts a unit that has reached the glass.
    public void Scanned(ProductDefinition product, Node item)
    {
        inFlight.Remove(item);
        lastProgress = Time.Now;
        Safely(() => Count(product));
        CheckDone();
    }

    void Count(ProductDefinition product)
    {
        var price = PriceOf(product);
        Total += price;
        lines++;
        Raise(ItemScanned, product);
        if (Active) Screens.ShowPrice(price);
        Sounds.IfAlive?.Till.Dit(combo);
        Haptics?.Play(HapticType.Light);
        Screens.ShowSale(product);
        ScanLight(product);
        CountRun();
        FlashLaser();
        Screens.PulseDisplay();
        Praise();
    }

    void Praise()
    {
        if (combo == 0) return;
        if (combo % 5 == 4 && !AutoServe)
        {
            if (Attended) Safely(() => Shop!.Hud.Combo.ShowPraise(Tr.Get(praises[Math.Min(combo / 5, praises.Length - 1)])));
            Haptics?.Play(HapticType.Success);
        }
        if (combo > 1 && Counter.Scanner.Alive)
            WorldFx.Twinkle(Counter.Scanner.Position + new Vector3(0, 0.08f, 0), combo % 2 == 1 ? WorldFx.Cream : WorldFx.Mint, Math.Min(combo / 2 + 1, 4), 0.45f);
    }

    void CountRun()
    {
        run = combo + 1;
        if (run < ShownRun || AutoServe || !Counter.Scanner.Alive) return;
        runShown = true;
        if (Attended) Shop!.Hud.Combo.ShowRun(run);
    }

    void EndRun()
    {
        var length = run;
        run = 0;
        if (runShown)
        {
            runShown = false;
            if (Attended) Shop!.Hud.Combo.ShowRun(0);
        }
        if (length >= ComboRun && !AutoServe && Counter.Scanner.Alive) ComboEnded?.Invoke(length, Counter.Scanner.Position + new Vector3(0, 0.4f, 0));
    }

    // Light ------------------------------------------------------------------------------------------------------------

    void RestLaser()
    {
        if (!Counter.Laser.Alive) return;
        Counter.Laser.Hidden = true;
        laserScale = Counter.Laser.Node.Scale;
    }

    void FlashLaser()
    {
        if (!Counter.Laser.Alive) return;
        var beam = Counter.Laser;
        beam.Node.StopTweens();
        (beam.Hidden, beam.Node.Scale) = (false, laserScale);
        beam.Node.PunchScale(new(0.6f * laserScale.X, 0, 0), 0.15f, 10, 1).OnDone(() => beam.Hidden = true);
    }

    /// A line of light climbs the goods, and the glass glows.
    void ScanLight(ProductDefinition product)
    {
        if (!Counter.Laser.Alive || !Counter.Scanner.Alive) return;
        var at = Counter.Laser.Node.Position;
        if (!sweep.Alive)
        {
            sweep = Counter.Laser.Node.Copy(Node);
            (sweep.Name, sweep.Scale) = ("Sweep", new(laserScale.X * 0.85f, laserScale.Y * 1.5f, laserScale.Z * 0.6f));
        }
        var light = sweep;
        light.StopTweens();
        light.Get<MeshRenderer>()!.Hidden = false;
        light.Active = true;
        light.Position = at + new Vector3(0, 0.004f, 0);
        var height = Math.Clamp(product.Size.Y * 2 * MathF.Max(product.Scale, 0.5f), 0.04f, 0.3f);
        light.MoveToWorld(at + new Vector3(0, height, 0), 0.09f, Axis.Y).Ease(Ease.OutSine).Loop(2, yoyo: true).OnDone(() => light.Active = false);

        if (Catalog?.Puff is not { Alive: true } puff) return;
        if (!glow.Alive)
            glow = new Node("ScanGlow", Node) { Scale = new(0.34f / MathF.Max(puff.Size.X, 0.001f)), LocalRotation = Maths.Euler(90, 0, 0) }.Add(new SpriteRenderer { Sprite = puff, Order = 3 });
        glow.StopTweens();
        glow.Node.Position = at + new Vector3(0, 0.003f, 0);
        glow.Color = ScanGlow;
        glow.FadeTo(0, 0.3f).Ease(Ease.OutQuad);
    }

    // The bag ----------------------------------------------------------------------------------------------------------

    void OpenBag()
    {
        if (Catalog is not { } catalog || !Counter.Bag.Alive) return;
        Discard.Drop(paperBag);
        paperBag = TillProps.Bag(catalog);
        paperBag.Attach(Node);
        (paperBag.Position, paperBag.Rotation, paperBag.Scale) = (Counter.Bag.Position, Node.Rotation, default);
        paperBag.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }

    public void PackAfter(Sequence steps, ProductDefinition product, Node item)
    {
        var pile = bagged.Count;
        bagged.Add((product, item));
        if (paperBag.Alive)
        {
            steps.Call(() => IntoBag(item, product, pile));
            return;
        }
        var heap = new Vector3((pile % 3 - 1) * 0.09f, pile / 6 * 0.06f, pile / 3 % 2 * 0.1f - 0.05f);
        steps.Append(item.JumpTo(Counter.ToLocal((Counter.Bag.IfAlive ?? Node).Position + Up(product)) + heap, 0.14f, 1, 0.3f).Ease(Ease.OutQuad));
    }

    // metres: half the room of one thing among others; how far what comes after the first six lies below them. Smaller than this share nothing gets
    static readonly Vector2 Beside = new(0.036f, 0.036f);
    const float Deeper = 0.05f, Smallest = 0.62f;

    /// Three across, two deep, then in layers below.
    void IntoBag(Node? item, ProductDefinition product, int pile)
    {
        if (!item.Alive || !paperBag.Alive) return;
        var yaw = product.Yaw + Dice.Free.Range(-12f, 12f);
        var turn = Maths.Euler(0, yaw, Dice.Free.Range(-BagTilt, BagTilt));
        var (sin, cos) = MathF.SinCos(yaw * MathF.PI / 180);
        (sin, cos) = (MathF.Abs(sin), MathF.Abs(cos));
        var size = product.Size * (InBag / 2);
        var lean = 2 * size.Y * MathF.Sin(BagTilt * MathF.PI / 180);
        Vector2 reach = new(cos * size.X + sin * size.Z + lean, sin * size.X + cos * size.Z + lean), room = new(TillProps.BagSize.X / 2 - BagPaper, TillProps.BagSize.Z / 2 - BagPaper);
        var small = MathF.Min(1, MathF.Min(room.X / reach.X, room.Y / reach.Y));              // nothing pokes through the paper
        if (pile > 0 || Belt.Count > 0 || Serving is { Alive: true, BasketCount: > 0 }) small = MathF.Min(small, MathF.Max(MathF.Min(Beside.X / reach.X, Beside.Y / reach.Y), Smallest));
        var free = Vector2.Max(room - reach * small, default);
        var spot = Vector2.Clamp(new(TillProps.BagSize.X * (pile % 3 - 1) * 0.28f, (pile / 3 % 2 - 0.5f) * TillProps.BagSize.Z * 0.42f), -free, free);
        var place = new Vector3(spot.X, MathF.Max(0.012f, TillProps.BagSize.Y + PeepsOut - 2 * size.Y * small - pile / 6 * Deeper) + size.Y * small, spot.Y) - Vector3.Transform(product.Center * (InBag * small), turn);
        var into = paperBag;
        Hop(item, into, new(product.Scale * InBag * small), place, turn, 0.3f, 0.15f).OnDone(() =>
        {
            if (!into.Alive) return;
            if (into == paperBag) Juice.Squash(into, 0.07f, 0.18f);       // not on its way to the shopper, or it would be there at once
            Sounds.IfAlive?.Till.Touch(product, Handling.Bag);
        });
    }
}
