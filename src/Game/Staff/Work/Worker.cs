namespace Pennyway;

/// <summary>Somebody of the staff on the shop's floor.</summary>
public sealed partial class Worker : Walker
{
    /// <summary>Metres to the next spot that is tried when one is taken.</summary>
    public const float SideStepLength = 0.36f;
    public const float LookEvery = 1.5f;                                  // seconds
    const float NearHome = 0.3f;                                          // metres
    const float NearShelfX = 1.6f;                                        // metres
    const float NearShelfZ = 1.2f;                                        // metres
    const float LongestPause = 10;                                        // seconds after a fault

    static readonly int[] sideSteps = [0, 1, -1, 2, -2];

    readonly CoroutineGuard guard = new();
    bool arrived;

    public Worker() => Tools = new(this);

    public Crew Crew { get; private set; } = null!;
    public StaffSave Data { get; private set; } = null!;
    public Job Job { get; private set; } = null!;
    public WorkTools Tools { get; }

    /// <summary>Whether a cashier stands at the till and serves.</summary>
    public bool OnDuty { get; set; }

    /// <summary>What they are busy with, for the line on the staff card.</summary>
    public Activity Doing { get; set; }

    /// <summary>The compartment to which a box goes, or that is being looked at.</summary>
    public Section? Target { get; set; }

    public enum Activity
    {
        Arriving, Idle, OffDuty, Resting, Leaving,
        ToTill, AtTill, Aside,
        ToPile, ToShelf, Stocking, BoxBack,
        AtDesk, AtShelf, AtLine, AtPile, Minding, InAisle, Phoning,
        ToSpill, Mopping, Tidying, Polishing, ToTable, AtTable,
        OnWatch, OnPatrol, WatchingThief, AtTheDoor,
        Brewing, AtOven, AtBar,
    }

    /// <summary>Whether they were just hired, and are on the way in.</summary>
    public bool Joining { get; private set; }

    public override bool Greetable => base.Greetable && !Inside && !OnDuty && !Borne.Any && Doing != Activity.Leaving;

    /// <summary>Whether they look after something that may wait.</summary>
    public bool AtLeisure => Doing is Activity.Idle or Activity.OnWatch
        or Activity.AtDesk or Activity.AtShelf or Activity.AtLine or Activity.AtPile or Activity.InAisle;

    /// <summary>Until when this worker waits where others stand too near, before going to the next place.</summary>
    public float WaitsUntil { get; set; }

    /// <summary>When they last had a word with a shopper.</summary>
    public float HadWordAt { get; set; } = -100;

    public void Begin(Crew owner, StaffSave member, bool walkIn)
    {
        (Crew, Data, Joining) = (owner, member, walkIn);
        Job = Job.Of(this);
        animator = Node.Get<Animator>();
        Tools.TakeTools();
        Refresh();
        Run(Life(walkIn));
    }

    Sheer? sheer;

    /// <summary>Fades them towards a share: 0 solid, 1 hardly there.</summary>
    public void Fade(float target, Func<Material, Material?> twin)
    {
        if (target > 0 || sheer is { IsSheer: true }) (sheer ??= new(Drawn)).Step(target, twin);
    }

    /// <summary>How far they are faded: 0 solid, 1 hardly there.</summary>
    public float Faded => sheer?.Share ?? 0;

    /// <summary>Whether they are faded as far as that goes.</summary>
    public bool Faint => sheer is { Share: >= 1 };

    void Drawn(List<Renderer> parts) => Sheer.Gather(Node, parts);

    /// <summary>The name under which their work of today is counted, for the card.</summary>
    public static string DidKey(StaffSave member) => $"staff_did_{member.role}_{member.name}";

    public void DidOneMore() => Crew.Director.Kept.AddCount(DidKey(Data), 1);

    /// <summary>Works out how fast they are: after a skill grew, or cooking at home did everybody good.</summary>
    public void Refresh() => pace = (0.1f * Data.speed + 0.95f) * Crew.Director.State.Perks.StaffPace;

    /// <summary>Makes them hurry more or less, until the next `Refresh`.</summary>
    public void Hasten(float by) => pace *= by;

    IEnumerator Life(bool walkIn)
    {
        if (walkIn)
        {
            Node.Position = Crew.People.Layout.Outside;
            yield return Doors.EnterShop(Crew.People.Layout);
            Joining = false;
            Play(WaveState);
            Crew.People.Say(this, Tr.Get("Merhaba! Önlüğüm nerede?"), 2.2f);
            yield return Wait.Seconds(1.2f);
        }
        else if (Crew.Door.Alive && (Night || Crew.Staff.IsPaused(Data))) StartInside();
        else
        {
            var home = Job.Home(out var facing);
            Node.Position = Data.role == StaffRole.Cashier ? home : FloorBlocks.PushOut(home, 0.2f);
            Node.Rotation = Maths.Look(facing, Vector3.UnitY);
            Claim = Node.Position;
        }
        arrived = true;
        yield return Shift();
    }

    // Work, or a break, for as long as nobody says otherwise. A fault costs a pause, not the colleague.
    IEnumerator Shift()
    {
        yield return Doors.LeaveCar();
        for (var faults = 1; ; faults++)
        {
            yield return guard.Run(Crew.Staff.IsPaused(Data) ? Rest() : Job.Work());
            if (!guard.Failed) yield break;
            Device.Log($"[Staff] {Data.role} {Data.Shown} hit an error and starts the work again ({faults}): {CoroutineGuard.Describe(guard.Error)}");
            DropAll();
            yield return Wait.Seconds(MathF.Min(faults + 1, LongestPause));
        }
    }

    /// <summary>Begins a break or ends it, as the player has said.</summary>
    public void ChangeShift()
    {
        if (!arrived || Doing == Activity.Leaving) return;
        StopCoroutines();
        DropAll();
        if (!Crew.Staff.IsPaused(Data)) EndBreak();
        Run(Shift());
    }

    // In the staff room, or where somebody stands who can't get there.
    IEnumerator Rest()
    {
        Doing = Activity.Resting;
        rested = true;
        if (!Inside) Crew.People.Say(this, Tr.Get("Biraz mola!"), 2);
        nextMoon = Time.Now + 2;                                          // after the word
        yield return GoInside("");
        while (Inside) yield return Wait.Seconds(LookEvery);
        yield return WalkTo(FreeSpot(Crew.RestSpot(Data), 0.5f));
        yield return Face(-Vector3.UnitZ);
        while (true)
        {
            yield return Wait.Seconds(Dice.Free.Range(6f, 10f));
            Fidget();
        }
    }

    // On the way to the staff room, and where it can't be reached, a moon tells who is on a break.
    void ShowBreak()
    {
        const float moonSeconds = 2.4f;
        const float moonEvery = 3;                                        // seconds
        if (Doing != Activity.Resting || Inside || Time.Now < nextMoon) return;
        nextMoon = Time.Now + moonEvery;
        Crew.People.Signs.Bubble(Node, Crew.Director.Catalog.Icon("moon"), hold: moonSeconds);
    }

    float nextMoon;

    // Nobody who stops in the middle of something keeps a shelf, a box or a door.
    void DropAll()
    {
        Job.LetGo();
        EmptyHands();
        Tools.PutDown();
        Doors.DropHolds();
        SettleDoor();
        EndWalk();
        Arms.LetGo();
        Holds = null;
        OnDuty = false;
    }

    /// <summary>Says goodbye and walks out.</summary>
    public void Leave()
    {
        StopCoroutines();
        DropAll();
        Doing = Activity.Leaving;
        Run(Farewell());
    }

    IEnumerator Farewell()
    {
        yield return Doors.LeaveCar();
        yield return ComeOut();
        Play(WaveState);
        Crew.People.Say(this, Tr.Get("Hakkını helal et, patron!"), 2.2f);
        yield return Wait.Seconds(1.6f);
        yield return Job.LeavePlace();
        if (ShopFloors.At(Node.Position.Y) > 0) yield return WalkTo(Crew.People.Layout.Inside);
        yield return Doors.LeaveShop(Crew.People.Layout);
        Node.Destroy();
    }

    public IEnumerator GoHome()
    {
        yield return ComeOut();
        var home = Job.Home(out var facing);
        if (Data.role is StaffRole.Clerk or StaffRole.Stocker or StaffRole.Janitor) home = Crew.WaitingPlace(home, this);
        if (Flat(home) > NearHome || ShopFloors.At(home.Y) != ShopFloors.At(Node.Position.Y)) yield return WalkTo(home);
        yield return Face(facing);
    }

    public IEnumerator WalkUnless(Func<bool> called, Vector3 to)
    {
        TurnBack = called;
        yield return WalkTo(to);
        TurnBack = null;
    }

    public float Flat(Vector3 point) => Crowd.Flat(point - Node.Position).Length();

    /// <summary>The place to stand at to reach into a compartment:
    /// rather a step aside than with the own face before or behind another.</summary>
    public Vector3 SpotBefore(Section section)
    {
        Vector3 before = new(section.Node.Position.X, section.Unit.FootY, Crew.StockZ(section.Unit));
        foreach (var step in sideSteps)
        {
            var place = before + step * SideStepLength * Vector3.UnitX;
            if (Crew.People.FreeFloor.Free(place, this) && !Crew.People.FreeFloor.Mingles(place, this)) return place;
        }
        return FreeSpot(before, SideStepLength);
    }

    /// <summary>Whether they are near enough to a compartment to fill or to straighten it.</summary>
    public bool At(Section section) =>
        ShopFloors.At(Node.Position.Y) == section.Unit.Floor && MathF.Abs(Node.Position.X - section.Node.Position.X) < NearShelfX
        && MathF.Abs(Node.Position.Z - Crew.StockZ(section.Unit)) < NearShelfZ;

    protected override void LateStep()
    {
        Job.PlaceBody();
        base.LateStep();
        AtDoor();
        ShowSign();
        ShowBreak();
    }
}
