namespace Pennyway;

/// <summary>Small accidents on the shop's floor: a few a day, while shoppers are there. Whoever wipes them gets a tip.</summary>
public sealed partial class Spills(ShopDirector shop) : Feature(shop)
{
    const int FirstDay = 3;
    const int MostADay = 3;
    const int MostAtOnce = 2;
    const float FallsFrom = 0.12f;                                        // of the opening hours
    const float FallsUntil = 0.85f;                                       // of the opening hours
    const float TimeApart = 0.12f;                                        // of the opening hours
    const float TooLate = 0.9f;                                           // of the opening hours
    const float AskedFrom = 0.5f;                                         // of the opening hours: then whoever is to wipe spills gets some
    const int MostDraws = 600;                                            // for a day's hours
    const int DrawsAPlan = 15;                                            // until all of them are drawn anew
    const float LookEvery = 1;                                            // seconds
    const float HeldRetry = 2;                                            // seconds
    const float FullRetry = 8;                                            // seconds
    const float PlaceRetry = 6;                                           // seconds
    const float SignAfterRub = 1.2f;                                      // seconds
    const float MudChance = 0.45f;                                        // of a spill on a rainy day
    const float LeftEnd = -6.15f;                                         // metres
    const float LeftEndAbove = -3.35f;                                    // metres
    const float QueueClearance = 1;                                       // metres
    const float CounterClearance = 1.2f;                                  // metres
    const float DoorwayHalf = 0.65f;                                      // metres
    const float DoorwayDepth = 1;                                         // metres

    const string NewsText = "Yere bir şey döküldü: silersen bahşiş var";
    const string FirstPage = "spill_first";                               // of the diary
    const float InPhoto = 0.3f;                                           // as a share of a person

    static readonly Vector3 insideDoor = new(0.35f, 0, -0.3f);

    readonly List<float> times = [];
    SpillSign? atTill;
    (Spill Spill, float Height, float Before)? cameClose;
    int plannedDay;
    float retryAt;
    float lastFellAt;                                                     // of the opening hours: the latest one

    public SpillField Field { get; private set; } = null!;

    public override void Start()
    {
        Field = SpillField.Create(this, View, Camera);
        sponge = SpillSponge.Create(Shop.Node, Catalog, View);
    }

    /// <summary>Between which two x a floor is open to everybody.</summary>
    internal (float Left, float Right) Ends(int floor) => (floor > 0 ? LeftEndAbove : LeftEnd, Grid.EndXOn(floor) - 0.3f);

    /// <summary>Whether a spot must stay free, because people queue and pay there or all of them must pass.</summary>
    internal bool KeepsFree(Vector3 spot)
    {
        if (ShopLift.Blocked(spot) || InDoorway(spot)) return true;
        foreach (var till in Shop.Tills.Every)
            if (till.Line.Near(spot, QueueClearance) || BesideCounter(till.Counter.Bounds, spot)) return true;
        return false;
    }

    static bool InDoorway(Vector3 spot) => spot is { Y: < 1, Z: > -DoorwayDepth } && MathF.Abs(spot.X - ShopDoor.DoorX) < DoorwayHalf;

    static bool BesideCounter(Bounds counter, Vector3 spot) =>
        Vector3.Abs(spot - counter.Center) - counter.Size / 2 is { X: < CounterClearance, Y: < CounterClearance, Z: < CounterClearance };

    /// <summary>Whether the player is about to wipe something up, or has begun.</summary>
    public override bool WantsHands => Field is { Alive: true, Spills.Count: > 0 } && Field.Spills.Any(static spill => spill.Meant);

    public override bool Offers(string task) => task == Deeds.WipeSpill && State.Day >= FirstDay && Habits.Spills.Enabled;

    public override IShopTouch? Press(Vector2 at)
    {
        if (!Field.Alive) return null;
        if (Field.Press(at)) return Field;
        return Field.RubbedClean(at) ? Rubbing.Begin(Shop, at, static _ => { }) : null;
    }

    public override void Step()
    {
        if (!Field.Alive) return;
        Field.ViewFloor = Shop.ViewFloor;
        Field.Locked = Shop.Mode != ShopMode.Roam || Shop.Busy || Camera.FloorMoving;
        (atTill ??= new(this)).Show(Shop.Mode == ShopMode.Till && Field.Spills.Count > 0 && !Shop.Staff.Works(StaffRole.Janitor));
        StepBack();
        if (!Shop.Day.Working)
        {
            times.Clear();
            if (Field.Spills.Count == 0) return;
            Field.FadeAll();
            Hud.Toasts.Unsay(Tr.Get(NewsText));
            return;
        }
        if (plannedDay != State.Day) Plan();
        Field.FadeUnderThings();
        HangSigns();
        if (!Habits.Spills.Enabled && Field.Spills.Count > 0) Field.FadeAll();
        if (!Shop.Day.Trading || Shop.Guided || !Habits.Spills.Enabled || Time.Now < retryAt) return;
        if (!Due) retryAt = Time.Now + LookEvery;
        else if (Shop.Day.Fraction > TooLate) times.Clear();
        else if (Shop.Busy || Camera.FloorMoving || Camera.Busy || Camera.IsGliding || Camera.Dragging) retryAt = Time.Now + HeldRetry;
        else if (Field.Spills.Count >= MostAtOnce) retryAt = Time.Now + FullRetry;
        else if (TryOne())
        {
            if (times.Count > 0) times.RemoveAt(0);
            lastFellAt = Shop.Day.Fraction;
        }
        else retryAt = Time.Now + PlaceRetry;
    }

    /// <summary>Takes the view from the till to what has lain longest.</summary>
    internal void LookAtFirst()
    {
        if (Field.Spills is not [var first, ..]) return;
        Sounds.Click();
        Shop.Modes.Leave();
        LookAt(first);
        Hud.Toasts.Unsay(Tr.Get(NewsText));                               // it lies before their eyes
        if (State.Once("spill")) Explain(first);
    }

    /// <summary>Whether the player was led to a spill and has it before them.</summary>
    public bool CameClose =>
        Shop.Mode == ShopMode.Roam && cameClose is { Spill: { Alive: true, IsWiped: false } spill } && Field.ScreenOf(spill) != null;

    /// <summary>Brings the view close to a spill; once that is gone, it goes back to the height from which it came.</summary>
    internal void LookAt(Spill spill)
    {
        var before = cameClose is { } last && last.Height == Camera.Rise ? last.Before : Camera.Rise;
        Camera.ShowWork(spill.Center);
        spill.Meant = true;
        cameClose = (spill, Camera.Rise, before);
    }

    // Whoever has chosen another height since keeps it. Nothing moves under a finger that still rubs.
    void StepBack()
    {
        if (cameClose is not var (spill, height, before) || spill is { Alive: true, IsWiped: false }) return;
        if (Pointer.Down || !Camera.CanRise) return;
        if (Camera.Rise == height) Camera.Zoom(before - height, eased: true);
        cameClose = null;
    }

    // Not under the finger that rubs; over what it left it comes back. A janitor needs none.
    void HangSigns()
    {
        if (Field.Spills.Count == 0) return;
        var shown = Shop.Mode == ShopMode.Roam && !Shop.InMenu && !Shop.Staff.Works(StaffRole.Janitor);
        foreach (var spill in Field.Spills) spill.HangSign(shown && Time.Now - spill.RubbedAt > SignAfterRub, Catalog);
    }

    bool Due => times.Count > 0 && Shop.Day.Fraction >= times[0] || AskedFor;

    // All that the day's task asks for may come too late, or be gone already.
    bool AskedFor => TimeForAnother && Field.Spills.Count == 0 && Shop.Quests.Asking(Deeds.WipeSpill) != null;

    // While others are still to come, the rush is spared.
    bool TimeForAnother =>
        Shop.Day.Fraction is >= AskedFrom and < FallsUntil and var now && now > lastFellAt + TimeApart
        && (times.Count == 0 || !Shop.Rush.On);

    public override bool Plans(float hour, float air)
    {
        if (plannedDay != State.Day) Plan();
        return times.Exists(at => MathF.Abs(at - hour) < air);
    }

    // The same day always plans the same, and what has passed doesn't come again: a day may go on after a restart.
    void Plan()
    {
        plannedDay = State.Day;
        lastFellAt = Shop.Day.Fraction;
        times.Clear();
        Field.FadeAll();
        if (State.Day < FirstDay) return;
        var dice = DayDice.For(DayDice.Spills, State.Day);
        int count = State.Day == FirstDay ? 1 : dice.Range(1, MostADay + 1);
        count = Math.Max(count, Shop.Quests.Asking(Deeds.WipeSpill)?.target ?? 0);
        for (int draw = 0; draw < MostDraws && times.Count < count; draw++)
        {
            if (draw % DrawsAPlan == 0) times.Clear();                    // those so far left no room for the others
            float at = dice.Range(FallsFrom, FallsUntil);
            float air = CalmHour.Air * (MostDraws - draw) / MostDraws;    // less and less will do
            if (!Shop.Rush.Plans(at, air) && !times.Exists(other => MathF.Abs(other - at) <= TimeApart)) times.Add(at);
        }
        times.RemoveAll(at => at < Shop.Day.Fraction);
        times.Sort();
    }

    /// <summary>Lets something fall on the floor in view, on the screen if the player looks there. False: no free place.</summary>
    public bool TryOne(SpillKind? asked = null)
    {
        int floor = Shop.ViewFloor < Shop.OpenFloors ? Shop.ViewFloor : 0;
        float? from = Shop.Mode == ShopMode.Roam && floor == Shop.ViewFloor ? Camera.X : null;
        var culprit = Culprit(floor, from != null);
        bool child = culprit.Alive && culprit.Companion.Alive;
        var kind = asked ?? Pick(floor, child);

        Vector3 place = default;
        if (kind == SpillKind.Mud)
        {
            if (floor == 0 && Field.FindPlace(0, People.Layout.Inside + insideDoor, 1.8f, from, out place)) culprit = null;
            else kind = SpillLook.Dropped(child);
        }
        if (kind != SpillKind.Mud)
        {
            var (left, right) = Ends(floor);
            var x = from ?? Dice.Free.Range(left + 1, MathF.Max(left + 1, right - 1));                // unseen, anywhere
            var aisle = new Vector3(x, ShopFloors.Base(floor), -1.1f);
            var near = culprit.Alive ? culprit.Node.Position : aisle;
            if (child) near = culprit!.Companion!.Position;
            if (!Field.FindPlace(floor, near, culprit.Alive ? 1.4f : 3.6f, from, out place))
            {
                if (!culprit.Alive || !Field.FindPlace(floor, aisle, 3.6f, from, out place)) return false;
                culprit = null;
            }
        }
        Drop(kind, place, floor, culprit, from != null);
        return true;
    }

    SpillKind Pick(int floor, bool child)
    {
        if (floor == 0 && Shop.Rain.Falls && Dice.Free.Value() < MudChance) return SpillKind.Mud;
        return SpillLook.Dropped(child);
    }

    // Somebody who is still shopping; rather one with a child.
    Shopper? Culprit(int floor, bool inView)
    {
        Shopper? found = null;
        float best = -1;
        foreach (var shopper in People.Shoppers)
        {
            if (!shopper.Alive || shopper.AtTill || shopper.Paid) continue;
            if (shopper.Node.Position.Z > -0.3f || ShopFloors.At(shopper.Node.Position.Y) != floor) continue;
            if (inView && View.Alive && View.ToView(shopper.Node.Position) is not { Z: > 0, X: >= 0.12f and <= 0.88f }) continue;
            float score = Dice.Free.Value() + (shopper.Companion.Alive ? 0.5f : 0);
            if (score > best) (found, best) = (shopper, score);
        }
        return found;
    }

    void Drop(SpillKind kind, Vector3 place, int floor, Shopper? culprit, bool inView)
    {
        Tally().spillsFell++;
        bool mud = kind == SpillKind.Mud;
        var (look, tint) = (SpillLook.Of(kind), SpillLook.Of(kind).Tint);
        var yaw = mud ? Dice.Free.Range(132f, 168f) : Dice.Free.Range(0f, 360f);
        var spill = Field.Make(kind, place, floor, yaw, Dice.Free.Range(0, 6), tint);
        WorldFx.Droplets(place + new Vector3(0, 0.15f, 0), Color.Lerp(tint, Color.White, 0.15f), mud ? 3 : 6, 1.2f, below: 0.14f);
        look.Falls?.Invoke(Sounds);
        if (State.Data.spillsWiped == 0) Shop.Photos.TakeAhead(FirstPage, PhotoSubject.Of(spill.Node, InPhoto));
        if (culprit.Alive && Vector3.Distance(culprit.Node.Position, place) < 2.6f)
            People.Say(culprit, Shop.Sayings.Answer(ChatLines.Clumsy), 1.4f);
        if (!inView) TellUnseen();
        else if (State.Once("spill")) Explain(spill);
    }

    // Whoever serves has their back to it, and in the evening it is gone.
    void TellUnseen()
    {
        if (!Shop.Staff.Works(StaffRole.Janitor)) Hud.ToastLater(Tr.Get(NewsText));
    }

    void Explain(Spill spill)
    {
        Shop.Later(0.7f, () =>
        {
            Hud.Toast(Tr.Get(NewsText));
            if (spill.Alive) spill.Wiggle();
        });
        Shop.Later(1.8f, () => { if (spill.Alive) spill.Wiggle(); });
    }
}
