namespace Pennyway;

/// <summary>The shoplifter: tiptoes in, fills his sack at a few shelves and runs. Every tap knocks something out of it.</summary>
public sealed partial class Thief : Walker
{
    const float SneakPace = 0.78f;                                        // metres a second
    const float RunPace = 2.05f;                                          // metres a second
    const float DashPace = 2.7f;                                          // metres a second
    const float SlowestRun = 0.95f;                                       // metres a second
    const float KnockedPace = 0.86f;                                      // of his pace after each knock
    const float LongestTheft = 70;                                        // seconds inside at most; his sack is full sooner: `Thieves.Send`
    const float RunsAfter = LongestTheft + 25;                            // seconds of his visit
    const float VisitEndsAfter = RunsAfter + 55;                          // seconds of his visit
    const float WordsApart = 1.4f;                                        // seconds from one word to the next
    const float ComboWithin = 1.2f;                                       // seconds from tap to tap
    const float SideStep = 0.36f;                                         // metres
    const float RunsAlongPavement = 6.5f;                                 // metres
    const float GuardComesWithin = 1.5f;                                  // seconds that he waits for a hand at most
    const float LootFliesAside = 0.65f;                                   // metres from his head: there it flies
    const float LootScale = 2.2f;                                         // so much larger is what flies out of his sack
    const int MostStops = 7;
    const int MostKnocks = 64;

    readonly CoroutineGuard faultCatcher = new();
    readonly List<(ProductDefinition Product, Section? From)> sack = [];
    Thieves owner = null!;
    int wanted, combo;
    float clock, staggerUntil, saidAt = -10, tappedAt = -10;
    bool dismayed;

    public int Loot => sack.Count;
    public int Knocked { get; private set; }
    public bool Entered { get; private set; }
    public bool Tapped { get; private set; }
    public bool Fleeing { get; private set; }
    public bool Caught { get; private set; }
    /// <summary>Whether a guard has him for the moment: he doesn't get away from that hand yet.</summary>
    public bool HeldByGuard { get; private set; }
    /// <summary>Whether a guard's hand is on his collar.</summary>
    public bool Grabbed { get; set; }
    public bool OutOfShop { get; private set; }
    public bool Here => Node.Active;
    public Vector3 Collar => BoneOf(Bone.Head)?.Position ?? HeadTop;
    public Vector3 HeadTop => Node.Position + new Vector3(0, 1.75f * Node.WorldScale.Y, 0);

    public override bool Greetable => false;
    public override bool Halted => base.Halted || Time.Now < staggerUntil || owner.Waits;
    protected override bool PosesItself => true;

    ShopFront Layout => owner.Shop.People.Layout;
    ShopSounds Sounds => owner.Shop.Sounds;

    public static Thief Create(Thieves owner)
    {
        var people = owner.Shop.People;
        var body = people.Body(people.Catalog.Shoppers[0], "Thief", dress: false, null, null);
        ThiefLook.Dress(body);
        var thief = body.Add(new Thief());
        (thief.owner, thief.animator) = (owner, body.Get<Animator>());
        thief.TakeSack(people.Catalog);
        body.Active = false;
        return thief;
    }

    public void Begin(int goods)
    {
        wanted = goods;
        combo = Knocked = 0;
        clock = staggerUntil = 0;
        Entered = Tapped = Fleeing = Caught = HeldByGuard = Grabbed = OutOfShop = dismayed = false;
        sack.Clear();
        Node.Position = Layout.Door + new Vector3(5.5f, 0, 0.45f);
        Node.Rotation = Maths.Look(-Vector3.UnitX, Vector3.UnitY);
        Node.Child("NameTag")?.DestroyNow();
        Node.Active = true;
        pace = SneakPace;
        Relax();
        Go(Visit());
    }

    // One thing after the other; whatever he did before ends. If it goes wrong he makes for the street.
    void Go(IEnumerator next)
    {
        StopCoroutines();
        Arms.LetGo();
        Run(faultCatcher.Run(next, fault =>
        {
            Device.Log($"[Thief] his visit hit an error: {CoroutineGuard.Describe(fault)}");
            Doors.DropHolds();
            Finish();
        }));
    }

    protected override void Step()
    {
        if (owner.Waits) return;
        clock += Time.Delta;
        if (clock > VisitEndsAfter) Finish();
        else if (clock > RunsAfter) Flee();
    }

    // His visit ----------------------------------------------------------------------------------------------------------

    IEnumerator Visit()
    {
        yield return Doors.EnterShop(Layout);
        Entered = true;
        owner.OnEntered(this);
        Say("Şşşt...");
        var (last, until) = (default(Section), clock + LongestTheft);
        for (int stop = 0; stop < MostStops && Loot < wanted && clock < until; stop++)
        {
            last = owner.NextShelf(this, last);
            if (!last.Alive) break;
            yield return StealAt(last);
        }
        yield return Leave();
    }

    IEnumerator StealAt(Section section)
    {
        var unit = section.Unit;
        yield return WalkTo(FreeSpot(new(section.Node.Position.X, ShopFloors.Base(unit.Floor), unit.StandZ(Layout.CorridorZ)), SideStep));
        if (!Stands(section)) yield break;
        yield return Face(unit.Facing);
        foreach (int side in (int[])[-1, 1, 0])
        {
            lookTo = side;                                                // is anybody watching?
            if (side != 0) yield return Wait.Seconds(0.35f);
        }
        for (int grabs = Dice.Free.Range(1, 4); grabs > 0 && Loot < wanted; grabs--)
        {
            while (Halted) yield return null;
            if (!Stands(section) || section.IsEmpty || section.BeingStocked || section.Product is not { } product) break;
            unit.Peek(section.Column);
            var grab = GrabPoint(section);
            if (grab.Y - Node.Position.Y < 0.45f) Play(PickupState);
            Arms.ReachFor(grab);
            yield return Wait.Seconds(0.38f);
            var item = Stands(section) && section.Product == product ? section.Take() : null;
            Arms.LetGo();
            if (!item.Alive) break;
            Pocket(item, product, section);
            yield return Wait.Seconds(0.32f);
        }
        Play(IdleState);
        yield return Wait.Seconds(0.25f);
    }

    static bool Stands(Section section) => section.Alive && section.Unit.Alive;

    void Pocket(Node item, ProductDefinition product, Section from)
    {
        sack.Add((product, from));
        owner.Stolen(product);
        Sounds.Pickup();
        Juice.HopTo(item, sackRoot, default, Quaternion.Identity, 0.42f, 0.32f, item.Scale * 0.3f).OnDone(() =>
        {
            item.Destroy();
            Swell(4);
            Sounds.Bag();
        });
    }

    IEnumerator Leave()
    {
        (lookTo, Fleeing) = (0, true);
        pace = MathF.Max(pace, Loot > 0 ? RunPace : DashPace);
        if (Tapped) pace = MathF.Min(pace, MathF.Max(SlowestRun, RunPace * MathF.Pow(KnockedPace, Knocked)));
        Sounds.Thief.Scurry();
        if (Node.Position.Z < Layout.Door.Z - 0.3f)
        {
            yield return WalkTo(Layout.Inside, through: true);
            yield return WalkTo(Layout.Door, through: true);
        }
        Escape();
        if (Loot > 0) Say("Hehe, kaçtım!");
        yield return WalkTo(Layout.Door + new Vector3(Dice.Free.Value() < 0.5f ? -RunsAlongPavement : RunsAlongPavement, 0, 0.55f));
        Finish();
    }

    void Escape()
    {
        if (OutOfShop) return;
        OutOfShop = true;
        owner.OnEscaped(this);
    }

    void Finish()
    {
        Escape();
        Remove();
        owner.HidePointer();
    }

    /// <summary>Takes him away from one moment to the next; what was in the sack is the caller's to see to.</summary>
    public List<ProductDefinition> Remove()
    {
        List<ProductDefinition> loot = OutOfShop ? [] : [.. sack.Select(one => one.Product)];
        sack.Clear();
        OutOfShop = true;
        StopCoroutines();
        Arms.LetGo();
        Node.Active = false;
        return loot;
    }

    // Stopping him -------------------------------------------------------------------------------------------------------

    public void Flee()
    {
        if (!Fleeing) Go(Leave());
    }

    public void Tap()
    {
        if (!Here || OutOfShop) return;
        combo = Time.Now - tappedAt < ComboWithin ? combo + 1 : 0;
        (Tapped, tappedAt, stagger) = (true, Time.Now, 1);
        Sounds.Thief.Bonk(combo);
        Juice.Squash(Node, 0.07f, 0.25f);
        WorldFx.Bonk(HeadTop);
        var had = Loot > 0;
        if (had || !Fleeing) staggerUntil = Time.Now + 0.3f;              // with nothing left he runs on: taps would hold him in the door
        if (had) KnockOne();
        if (had && Fleeing) pace = MathF.Max(SlowestRun, pace * KnockedPace);
        if (had && Loot == 0 && !dismayed)
        {
            (dismayed, staggerUntil, pace) = (true, Time.Now + 0.9f, DashPace);
            Play(SighState);
            Say("Eyvah, torba boş!", always: true);
        }
        else Say(Cry());
        Flee();
    }

    static string Cry()
    {
        if (Dice.Free.Value() < 0.5f) return "Ay!";
        return Dice.Free.Value() < 0.5f ? "Bırak!" : "Of!";
    }

    // It flies up out of the sack, where the middle row hides nothing, and from there back to its shelf.
    void KnockOne()
    {
        var (product, from) = sack[^1];
        sack.RemoveAt(sack.Count - 1);
        Knocked++;
        Swell(-3);
        CoinFx.Pop(sackRoot.Position);
        if (product.Spawn(owner.Shop.Node) is not { } item)
        {
            owner.BringBack(product, from, null);
            return;
        }
        item.Position = sackRoot.Position;
        var aside = Dice.Free.Range(-0.2f, 0.2f);
        var up = HeadTop + new Vector3(aside + MathF.CopySign(LootFliesAside, aside), 0.25f, 0);
        item.ScaleTo(LootScale * item.Scale, 0.35f).Ease(Ease.OutBack).With(item);
        item.JumpTo(Vector3.Transform(up, item.Parent!.ToLocal), 0.3f, 1, 0.5f).Ease(Ease.OutCubic).With(item)
            .OnDone(() => owner.BringBack(product, from, item));
    }

    /// <summary>Has a guard take him by the collar.</summary>
    public bool Catch(Vector3 by)
    {
        if (!Here || OutOfShop || Caught || Loot == 0) return false;
        (Caught, HeldByGuard, Fleeing) = (true, true, true);
        Go(Collared(by));
        return true;
    }

    IEnumerator Collared(Vector3 by)
    {
        (lookTo, stagger, staggerUntil) = (0, 1, Time.Now + 0.25f);
        yield return Face(new(0.4f * (by.X - Node.Position.X), 0, -1));   // the player is to see his face
        Say("Eyvah, yakalandım!", always: true);
        Play(SighState);
        yield return Wait.Seconds(0.3f);
        for (int i = 0; Loot > 0 && i < MostKnocks; i++)
        {
            while (Halted) yield return null;
            KnockOne();
            Sounds.Thief.Bonk(Math.Min(i, 4));
            yield return Wait.Seconds(0.16f);
        }
        dismayed = true;
        for (var until = Time.Now + GuardComesWithin; !Grabbed && Time.Now < until;) yield return null;
        yield return Wait.Seconds(0.45f);
        (HeldByGuard, pace) = (false, DashPace);
        yield return Leave();
    }

    void Say(string line, bool always = false)
    {
        if (!always && Time.Now - saidAt < WordsApart) return;
        saidAt = Time.Now;
        owner.Shop.People.Say(this, Tr.Get(line), 1.3f);
    }
}
