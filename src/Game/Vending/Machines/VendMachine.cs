namespace Pennyway;

/// <summary>A vending machine in the shop. At rest it is one still picture that costs nothing a frame;
/// it wakes when somebody buys from it, fills it or looks into it.</summary>
public sealed partial class VendMachine : Component, IRebake
{
    const float RestsAfter = 1;                                           // seconds without a change until it rests
    const float LookAgain = 0.4f;                                         // seconds from one look at that to the next
    const float PeekSeconds = 1.4f;
    const float CloseAfterFull = 1.2f;                                    // seconds
    const float TrayOutSeconds = 0.6f;
    const float OpenDoorDegrees = 100;
    const float TrayOut = 0.12f;                                          // metres
    const int PacksSeenOnCoil = 3;                                        // along a coil; the rest stand behind them

    static readonly List<MeshRenderer> found = [];

    readonly List<MachineLane> lanes = [];
    MachineBody body = null!;
    MachineShow show = null!;
    StillPicture still = null!;
    float restAt, closeAt = -1, trayBackAt = -1;                          // game time; -1: nothing to do
    float sleepsAt;                                                       // game time, of its face
    int trayOut = -1;
    bool focused, open, wasFull;
    bool awaitsMerge;                                                     // for its turn to be drawn as one

    internal Unit Unit { get; private set; } = null!;
    public VendMachineSpec Spec { get; private set; } = null!;
    float Crown => body.Crown;
    public bool Resting => still.HasParts;
    internal MachineBody Body => body;
    internal MachineShow Face => show;
    internal bool DoorOpened => open;
    Node Door => body.Door;
    internal Node Flap => body.Flap;

    /// <summary>Where a buyer stands, in the world.</summary>
    public Vector3 BuyerPlace => new(Node.Position.X + BesideSlot, Node.Position.Y, Unit.StandZ(CorridorZ));
    /// <summary>Where the next buyer waits, in the world.</summary>
    public Vector3 Queue => BuyerPlace + new Vector3(0.7f, 0, -0.3f);
    /// <summary>Where the coin goes in, in the world.</summary>
    public Vector3 CoinSlot => World(body.CoinSlot);
    /// <summary>Where the goods land, in the world.</summary>
    public Vector3 Bin => World(body.Bin);

    const float CorridorZ = -1.05f;
    const float BesideSlot = 0.72f;                                       // at the coin slot's side: the window and the hatch stay in sight

    internal Vector3 World(Vector3 local) => Vector3.Transform(local, Node.ToWorld);

    /// <summary>Stands it in its unit, with a compartment for each lane.</summary>
    internal void Install(Unit unit, VendMachineSpec spec)
    {
        (Unit, Spec) = (unit, spec);
        body = new(unit.Body, spec, unit.CellWidth, unit.Color, unit.Catalog);
        show = new(body);
        still = new(unit.Body, "Still");
        for (var i = 0; i < body.Lanes.Count; i++)
        {
            var (lane, place) = (spec.Lanes[i], body.Lanes[i]);
            Vector3 middle = new(0, place.Room.Y / 2, -0.012f), touch = place.Room + new Vector3(0.01f, 0.03f, 0.05f);
            var section = unit.AddSection(
                lane.Tray, lane.Index, place.Local, Quaternion.Identity, place.Room, place.Label, middle, touch);
            section.Node.Attach(place.Parent);
        }
        for (var i = 0; i < body.Lanes.Count; i++) lanes.Add(new((LaneSection)unit.Sections[i], body.Lanes[i]));
        foreach (var lane in lanes) Show(lane);
        Stir();
        unit.TapBox(new(0, (spec.Height + Crown) / 2, -spec.Depth / 2), new(unit.Width - 0.04f, spec.Height + Crown, spec.Depth + 0.1f));
    }

    const float ThreeTraysBand = 1.06f;                                   // three trays, the coin slot and the flap

    /// <summary>How much of the machine's height the close-up shows.</summary>
    public float Band => Spec.HasColumns ? Spec.Height + 0.1f : ThreeTraysBand;

    MachineLane? Of(Section? section) => lanes.Find(lane => lane.Section == section);

    /// <summary>The fullest lane with the product; null: no lane has it.</summary>
    public Section? LaneWith(ProductDefinition? product)
    {
        Section? best = null;
        foreach (var lane in lanes)
            if (product != null && lane.Section.Product == product && lane.Section.Count > (best?.Count ?? 0)) best = lane.Section;
        return best;
    }

    public int Goods
    {
        get
        {
            var goods = 0;
            foreach (var lane in lanes) goods += lane.Section.Count;
            return goods;
        }
    }

    /// <summary>Writes its texts anew after a change of language.</summary>
    internal void Reword() => body.Reword();

    internal void Shine(bool on) => body.Shine(on);

    // What its lanes tell.

    /// <summary>Wakes the machine, because something is about to change:
    /// every part draws itself until it has been quiet for a while.</summary>
    internal void Stir(float seconds = RestsAfter)
    {
        restAt = Math.Max(restAt, Time.Now + seconds);
        awaitsMerge = false;
        Enabled = true;
        if (!still.HasParts) return;
        still.Leave();
        ShowGoods();
        foreach (var lane in lanes)
            if (lane.Place.Spring?.Get<MeshRenderer>() is { } spring) spring.Hidden = false;
    }

    /// <summary>Brings the lamps, the samples, the spring and the face in line with what is in the lane.</summary>
    internal void RefreshLane(Section section)
    {
        if (Of(section) is not { } lane) return;
        Stir();
        Show(lane);
    }

    /// <summary>Opens the door for an item that hops in, and its tray comes out.</summary>
    internal void Filling(Section section)
    {
        if (!focused) closeAt = Time.Now + PeekSeconds;
        Swing(true);
        if (Of(section) is { Place.Tray: >= 0 and var tray }) SlideOut(tray);
        if (focused) Expect(section);
    }

    internal void OnFilled(Section section)
    {
        if (Of(section) is not { } lane) return;
        if (lane.Place.Spring != null) Heard?.Vending.Ratchet();
        else Heard?.Vending.Clunk();
        if (section.IsFull) Pop(lane);
        if (focused) Chew();
        if (!Full || wasFull) return;
        wasFull = true;
        if (focused) OnSatisfied();
        Run(Chase());
        Greet(0.05f);
        if (Heard is { } sounds)
        {
            sounds.Vending.Jingle();
            var over = World(body.NamePlate + new Vector3(0, 0.12f, -0.25f));
            WorldFx.Float(Tr.Get("Otomat dolu!"), over, WorldFx.Mint, ShopCatalog.Shared?.Font, 0.9f);
        }
        if (open) closeAt = Time.Now + CloseAfterFull;
    }

    bool Full => lanes.Count > 0 && lanes.TrueForAll(lane => lane.Section.IsFull && lane.Section.Incoming == 0);

    /// <summary>Readies the machine for the player who stands before it, or for when they have left.</summary>
    internal void Focus(bool on)
    {
        if (focused == on) return;
        focused = on;
        closeAt = -1;
        Stir();
        if (on)
        {
            Heard?.Vending.Unlock();
            Greet(0.04f);
        }
        else SlideBack();
        Swing(on);
    }

    void Show(MachineLane lane)
    {
        var section = lane.Section;
        var (full, empty) = (section.Product != null && section.IsFull, section.Product != null && section.Stocked == 0);
        if (!full) wasFull = false;
        if (!lane.Blinking) (lane.Place.FullLamp.Active, lane.Place.EmptyLamp.Active) = (full, empty);
        if (lane.Sampled != section.Product)
        {
            lane.Sampled = section.Product;
            body.Sample(lanes.IndexOf(lane), section.Product);
        }
        lane.Coiling = lane.Place.Spring != null;
        body.ShowSoldOut(!focused && Goods == 0 && !lanes.Exists(other => other.Section.Incoming > 0));
    }

    void Pop(MachineLane lane)
    {
        if (body.SampleOf(lanes.IndexOf(lane)) is not { } sample) return;
        Stir();
        sample.StopTweens(finish: true);
        sample.PunchScale(0.28f * sample.Scale, 0.32f, 6, 0.5f);
    }

    // Door and trays.

    void Swing(bool on)
    {
        if (open == on) return;
        open = on;
        Stir();
        ShowGoods();
        Door.StopTweens();
        if (on) Door.TurnTo(UnitParts.Turn(y: OpenDoorDegrees), 0.42f).Ease(Ease.OutBack);
        else Door.TurnTo(Quaternion.Identity, 0.5f).Ease(Ease.OutBounce).OnDone(() =>
        {
            ShowGoods();
            Jolt(0.02f, 0.6f, 0, 0.35f);
        });
    }

    // Behind the poster nobody sees them.
    bool GoodsShown => !body.Posted || open || Door.Tweening();

    void ShowGoods()
    {
        foreach (var lane in lanes) lane.Section.DrawGoods(GoodsShown);
    }

    void SlideOut(int tray)
    {
        trayBackAt = Time.Now + TrayOutSeconds;
        if (tray == trayOut) return;
        SlideBack();
        trayOut = tray;
        Slide(tray, -TrayOut, Ease.OutCubic);
        Heard?.Till.DrawerOut();
    }

    void SlideBack()
    {
        if (trayOut < 0) return;
        Slide(trayOut, 0, Ease.OutQuad);
        Heard?.Till.DrawerIn();
        (trayOut, trayBackAt) = (-1, -1);
    }

    void Slide(int tray, float z, Ease ease)
    {
        var node = body.Trays[tray];
        node.StopTweens();
        node.MoveTo(node.LocalPosition with { Z = z }, 0.25f).Ease(ease);
        Stir();
    }

    // Awake and at rest.

    protected override void Step()
    {
        if (closeAt > 0 && Time.Now >= closeAt)
        {
            closeAt = -1;
            if (!focused) Swing(false);
        }
        if (trayBackAt > 0 && Time.Now >= trayBackAt) SlideBack();
        if (!Selling && Time.Now >= sleepsAt) show.HideFace();
        if (!Unit.Body.Tweening()) Unit.Body.LocalRotation = Quaternion.Identity;        // taken away in the middle of a jolt
        var moving = false;
        foreach (var lane in lanes) moving |= lane.FollowGoods(Time.Delta);
        if (moving || focused || Selling) restAt = Math.Max(restAt, Time.Now + LookAgain);
        if (!awaitsMerge && Time.Now >= restAt)
        {
            awaitsMerge = true;
            RebakeQueue.Add(this);
        }
        RebakeQueue.Pump();
    }

    public bool InView(Plane[] planes, int floor)
    {
        if (floor >= 0 && Unit.Floor != floor) return false;
        var middle = World(new(0, Spec.Height / 2, -Spec.Depth / 2));
        foreach (var plane in planes) if (Plane.DotCoordinate(plane, middle) < -Spec.Height) return false;
        return true;
    }

    /// <summary>Makes one picture of all of it, because nothing moves any more; then it sleeps.</summary>
    public void Rebake()
    {
        if (!awaitsMerge) return;
        awaitsMerge = false;
        if (!Quieted)
        {
            restAt = Time.Now + LookAgain;
            return;
        }
        foreach (var lane in lanes)
        {
            lane.Section.DrawGoods(GoodsShown, lane.Place.Spring != null ? PacksSeenOnCoil : int.MaxValue);
            if (lane.Place.Spring?.Get<MeshRenderer>() is { } spring) spring.Hidden = lane.Section.Count > 1;      // behind the goods
        }
        Unit.Body.Gather(found, inactive: false);
        found.RemoveAll(static part => part.Materials is not [{ Look: Look.Toon }, ..]);
        still.JoinParts(found);
        found.Clear();
        Enabled = false;
    }

    bool Quieted
    {
        get
        {
            if (Selling || focused || open || show.Awake || trayOut >= 0) return false;
            if (Door.Tweening() || Flap.Tweening() || Unit.Body.Tweening()) return false;
            foreach (var tray in body.Trays) if (tray.Tweening()) return false;
            return lanes.TrueForAll(lane => !lane.Blinking && lane.Section.AtRest);
        }
    }

    protected override void OnDisabled() => CutShort();

    protected override void OnDestroyed() => still.Discard();

    /// <summary>The shop's sounds, if this machine is heard:
    /// only one that the player can see, and up close only the one he stands at. Null: it is silent.</summary>
    internal ShopSounds? Heard => focused || !FloorMarks.HiddenByCloseUp && (still.Seen || body.Seen) ? ShopSounds.Shared : null;
}
