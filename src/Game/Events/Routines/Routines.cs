namespace Pennyway;

/// <summary>Routines: small work by hand before the shop opens and after it has closed.
/// Whoever does them gets a tip; whoever doesn't loses nothing.</summary>
public sealed partial class Routines(ShopDirector shop) : Feature(shop)
{
    const int FirstDay = 3;
    const int EmptyBoxesFromLevel = 3;
    const int WindowFromLevel = 4;
    const int NightFromLevel = 5;                                         // when the shutter begins to come down by itself
    const int ShutterFallsEvery = 3;                                      // on one night in so many it comes down by itself
    const int TwoFromLevel = 6;                                           // jobs each morning and evening
    const int ScarceGoods = 5;                                            // kinds, one of which comes in the day's box
    const float FallAfterReceipt = 0.8f;                                  // seconds after the receipt
    const float FallSeconds = 1.5f;
    const float RiseSpeed = 1.6f;                                         // of the shutter's way a second
    const float DoorShut = 0.05f;                                         // how far the door is open at most while nobody passes
    const float CatStaySeconds = 120;
    const float GoldenSpeed = 1.6f;                                       // of the evening light a second
    const float OfferEvery = 0.25f;                                       // seconds

    readonly List<int> offers = [];
    RoutineOffers? strip;
    RollerShutter? shutter;
    float nextOffer, fallsAt = -1;
    bool evening, night;
    Node? catBed;                                                         // until the morning
    Vector3? registerAt;                                                  // its place, while it makes room for the bed

    /// <summary>Whether the cat sleeps in her bed tonight.</summary>
    public bool CatInBed => Record.stateDay == State.Day && Record.done.Contains(RoutineIds.Cat);

    RoutinesSave Record => State.Routines;

    /// <summary>Offers a routine as if it hadn't been done today, for a developer.</summary>
    internal void OfferAgain(int id)
    {
        Record.done.Remove(id);
        Record.skipped.Remove(id);
        (Record.eveningDay, Record.evening) = (State.Day, [id]);
        Choose();
    }

    /// <summary>Whether baskets and trolleys have been put in order tonight.</summary>
    public bool Tidied => Record.stateDay == State.Day && Record.done.Contains(RoutineIds.Tidy);

    /// <summary>How many routines were done since the game started.</summary>
    public int Finished { get; private set; }
    public IReadOnlyList<int> Offered => offers;
    bool Available => Habits.Routines.Enabled && State.Day >= FirstDay && !Shop.Guided;

    /// <summary>Whether the shutter hides the street: nobody sees it yet.</summary>
    public bool ShutterDown => shutter is { OpenShare: < 1 };

    /// <summary>Whether the shutter is down for the night, or about to be.</summary>
    public bool Shuttered => Record.shutterDown;

    RollerShutter Shutter => shutter ??= new(Shop.Node, Catalog);

    public override void Start()
    {
        if (Available && Record.shutterDown && !Shop.Day.Trading) Shutter.Set(0);
        else Record.shutterDown = false;
    }

    public override void Morning()
    {
        Shop.Cat.IfAlive?.StayHome(0);                                    // nobody waits for her bedtime any more
        if (!catBed.Alive) return;
        catBed.Destroy();
        if (TillSign is { } sign) sign.Active = true;
        if (registerAt is { } at) Register?.LocalPosition = at;
        registerAt = null;
        if (Shop.Cat is not { Alive: true } cat) return;
        cat.ComeIn();
        cat.GetUp();
    }

    public override bool Offers(string task) => task == Deeds.DoRoutine && Available;

    public override void Step()
    {
        TintLight();
        KeepBehindShutter();
        if (Shop.Mode == ShopMode.Routine) return;
        if (CatInBed && !Shop.InMenu) KeepCatInBed();
        KeepShutter();
        LetNightFall();
        if (Time.Real < nextOffer && Shop.Day.AfterHours == evening) return;
        evening = Shop.Day.AfterHours;
        nextOffer = Time.Real + OfferEvery;
        Choose();
        strip ??= new(this);
        var mayOffer = Shop.Roaming && !Shop.TodayNote.Reading && !Shop.Joy.Celebrating;
        strip.Show(evening, mayOffer ? offers : (IReadOnlyList<int>)[]);
    }

    void TintLight()
    {
        if (Shop.Light is not { } light) return;
        var evening = Shop.Day.AfterHours && (Shop.Mode == ShopMode.Routine || ShutterDown);
        light.Golden = Maths.Towards(light.Golden, evening ? 1 : 0, GoldenSpeed * Time.RealDelta);
        light.Shut = 1 - (shutter?.OpenShare ?? 1);
    }

    // Also after a restart, or when she sat before the shop for the title.
    void KeepCatInBed()
    {
        if (Shop.Cat is not { Alive: true } cat) return;
        if (!catBed.Alive) catBed = CatBed.Make(Shop);
        if (TillSign is { Active: true } sign) sign.Active = false;       // the bed lies in its place
        if (registerAt == null && Register is { } register)               // from the shop it would hide the bed
        {
            registerAt = register.LocalPosition;
            register.LocalPosition -= new Vector3(CatBed.RegisterAside, 0, 0);
        }
        if (!CatBed.Holds(cat, catBed)) CatBed.Lay(cat, catBed);
    }

    Node? TillSign => Shop.MainTill.Node.Child(Names.TillSign);
    Node? Register => Shop.MainTill.Node.Child(Names.Register);

    // It rises by itself when the doors open. Until then it is the player's to raise: nobody walks through it,
    // so it lets the wholesaler's courier pass, and whoever joins the staff or leaves it, and comes down behind them.
    void KeepShutter()
    {
        if (shutter == null || !Record.shutterDown || Shop.Day.Over) return;
        var staysDown = Shop.Day.AfterHours || Shop.Day.Prepping && Available && !Record.skipped.Contains(RoutineIds.ShutterUp);
        if (staysDown && !SomebodyPasses)
        {
            if (shutter.OpenShare > 0) Lower(RiseSpeed * Time.Delta);
            return;
        }
        if (shutter.OpenShare <= 0) Rattle();
        shutter.Set(shutter.OpenShare + RiseSpeed * Time.Delta);
        if (staysDown || shutter.OpenShare < 1) return;
        Record.shutterDown = false;
        State.MarkRoutinesDirty();
    }

    bool SomebodyPasses => Shop.Hiring.Crew?.ByFrontDoor == true || World.First<Courier>().Alive
        || shutter!.OpenShare > 0 && World.First<ShopDoor>() is { Openness: > DoorShut };

    void Lower(float by)
    {
        if (shutter!.OpenShare >= 1) Sounds.Street.DoorSlide(opening: false);
        shutter.Set(shutter.OpenShare - by);
        if (shutter.OpenShare <= 0) Sounds.Place(PlaceSound.Can, 0);
    }

    // Hats, umbrellas and balloons of people who stand close to the slats would show through them.
    void KeepBehindShutter()
    {
        if (!ShutterDown || Shop.ViewFloor > 0 || Shop.View.Node.Position.Z > 0) return;
        foreach (ref readonly var body in Crowd.Bodies)
            if (shutter!.Hides(body.Node.Position)) body.Walker?.HideThisFrame();
    }

    void Rattle()
    {
        Sounds.Street.DoorSlide(opening: true);
        Sounds.Place(PlaceSound.Can, 2);
        Shop.Later(0.35f, () => Sounds.Place(PlaceSound.Can, 4));
    }

    // On about one night in three it comes down by itself, while the player reads the receipt: there is something to lift in the morning.
    void LetNightFall()
    {
        if (!Shop.Day.Over)
        {
            if (night && Record.shutterDown) Shutter.Set(0);
            night = false;
            return;
        }
        if (!night)
        {
            (night, fallsAt) = (true, -1);
            if (Record.shutterDown || !Available || Progress.Level < NightFromLevel || !FallsTonight) return;
            (Record.shutterDown, fallsAt) = (true, Time.Real + FallAfterReceipt);
            Shutter.Set(1);                                               // hung by now: the street's view hides it
            State.MarkRoutinesDirty();
        }
        if (fallsAt < 0 || Time.Real < fallsAt || Shutter.OpenShare <= 0 || Shop.Hiring.Crew?.ByFrontDoor == true) return;
        Lower(Time.RealDelta / FallSeconds);
    }

    bool FallsTonight => new Dice(State.Day * 3571 + 5).Range(0, ShutterFallsEvery) == 0;

    // What is to do ------------------------------------------------------------------------------------------------------

    void Choose()
    {
        offers.Clear();
        if (!Available || !Shop.Day.Prepping && !Shop.Day.AfterHours) return;
        if (Record.stateDay != State.Day)
        {
            (Record.stateDay, Record.earnedToday, Record.boxUnits) = (State.Day, 0, 0);
            Record.done.Clear();
            Record.skipped.Clear();
            State.MarkRoutinesDirty();
        }
        KeepCatHome();
        foreach (var id in Shop.Day.AfterHours ? EveningSet() : MorningSet())
            if (!Settled(id) && Waits(id) && !BehindShutter(id)) offers.Add(id);
    }

    // Whether a routine waits to be done: what the day asked for stays on the list.
    bool Waits(int id) => Find(id) is { } kind && (kind.Waits ?? kind.Fits)(this);

    bool Settled(int id) => Record.done.Contains(id) || Record.skipped.Contains(id);

    // Whether the shutter is in the way: behind it nobody reads the sign or draws on the pane.
    bool BehindShutter(int id) => Record.shutterDown && id is RoutineIds.Sign or RoutineIds.Window;

    int Most => Progress.Level >= TwoFromLevel ? 2 : 1;

    List<int> MorningSet()
    {
        if (Record.morningDay == State.Day) return Record.morning;
        Record.lastMorning = Record.morningDay == State.Day - 1 ? Record.morning : [];
        (Record.morningDay, Record.morning) = (State.Day, Record.shutterDown ? [RoutineIds.ShutterUp] : []);
        if (State.Day == FirstDay && Fits(RoutineIds.Box) && Record.morning.Count < Most) Record.morning.Add(RoutineIds.Box);
        Draw(evening: false, Record.morning, Record.lastMorning, DayDice.MorningRoutines);
        return Record.morning;
    }

    // The evening's routines, once the last basket and the last trolley have come back.
    List<int> EveningSet()
    {
        if (Record.eveningDay == State.Day) return Record.evening;
        if (Shop.Baskets.Lent > 0 || !Shop.Trolleys.Settled) return [];
        Record.lastEvening = Record.eveningDay == State.Day - 1 ? Record.evening : [];
        (Record.eveningDay, Record.evening) = (State.Day, []);
        if (State.Day == FirstDay && Fits(RoutineIds.Till)) Record.evening.Add(RoutineIds.Till);
        else if (Fits(RoutineIds.Tidy) && State.Once(FirstTidy)) Record.evening.Add(RoutineIds.Tidy);
        Draw(evening: true, Record.evening, Record.lastEvening, DayDice.EveningRoutines);
        return Record.evening;
    }

    // She doesn't go for a walk before somebody has come.
    void KeepCatHome()
    {
        if (Record.eveningDay != State.Day || !Record.evening.Contains(RoutineIds.Cat) || Settled(RoutineIds.Cat)) return;
        Shop.Cat.IfAlive?.StayHome(CatStaySeconds);
    }

    const string FirstTidy = "tidy_first";

    // The same for the whole day; yesterday's only when there is nothing else. What opens the shop or locks it comes last.
    void Draw(bool evening, List<int> into, List<int> yesterday, int purpose)
    {
        var dice = DayDice.For(purpose, State.Day);
        List<int> left = [.. kinds.Where(Due).Select(kind => kind.Id)];
        while (into.Count < Most && left.Count > 0)
        {
            var fresh = left.FindAll(id => !yesterday.Contains(id));
            int id = fresh.Count > 0 ? fresh[dice.Range(0, fresh.Count)] : left[dice.Range(0, left.Count)];
            into.Add(id);
            left.Remove(id);
        }
        foreach (var kind in kinds) if (kind.TurnsKey && into.Remove(kind.Id)) into.Add(kind.Id);
        State.MarkRoutinesDirty();

        bool Due(RoutineKind kind) => kind.Evening == evening && !into.Contains(kind.Id) && kind.Fits(this);
    }

    bool Fits(int id) => Find(id)?.Fits(this) == true;

    // Whether the ground floor may sell it and has a unit that keeps it.
    bool Sells(ProductDefinition product) =>
        ShopFloors.Of(product) == 0 && Shop.ProductOpen(product) && Grid.Units.Exists(unit => unit.Kind.Keeps(product));

    // One of the few things that the storeroom has least of; the same all day, whatever is delivered meanwhile.
    ProductDefinition? BoxGoods()
    {
        if (Record.boxUnits > 0 && Catalog.Product(Record.boxProduct) is { } kept) return kept;
        var scarce = Catalog.Products.Where(Sells).OrderBy(State.GoodsOf).Take(ScarceGoods).ToArray();
        if (scarce.Length == 0) return null;
        var goods = scarce[DayDice.For(DayDice.Box, State.Day).Range(0, scarce.Length)];
        (Record.boxProduct, Record.boxUnits) = (goods.Id, CountOf(goods));
        State.MarkRoutinesDirty();
        return goods;
    }

    // How many of a good are worth about as much as a tip.
    int CountOf(ProductDefinition goods)
    {
        var cost = MathF.Max(1, Shop.Prices.ItemCost(goods));
        return Math.Clamp(Maths.Round((15 * Progress.Level + 250) / cost), 2, Math.Max(2, goods.BoxSize));
    }

    // The tip for a routine, in cents.
    int Tip(RoutineKind kind) => kind.Tip.Least + kind.Tip.EachLevel * Progress.Level;

    /// <summary>What a routine brings, in words. One that a task asks for says what that brings; but what opens the shop says so.</summary>
    internal string Reward(int id)
    {
        if (Find(id) is not { } kind) return "";
        if (Tip(kind) > 0 && !kind.TurnsKey && Shop.Quests.Asking(Deeds.DoRoutine) is { } task)
            return $"{Tr.Get("Görevler")} {task.progress}/{task.target} · +{Money.Whole(task.reward)}";
        return kind.Why(this);
    }

    /// <summary>What is said when a routine is done, untranslated.</summary>
    internal string Thanks(int id) => Find(id)?.Thanks ?? "";

    internal (string Icon, string Title) Name(int id) => Find(id)?.Name(this) ?? ("star", "");

    // While it is done ---------------------------------------------------------------------------------------------------

    public void Begin(int id)
    {
        if (!offers.Contains(id) || Find(id) is not { } kind) return;
        if (Shop.ViewFloor != 0) Camera.GoToFloor(0, instant: true);
        Shop.Handwork.Begin(() => kind.Begin(this));
    }

    /// <summary>Whether a routine was done so often that the hand may wait with its hint.</summary>
    internal bool Known(int id) => Record.Count(id) >= 2;

    internal void Finish(int id)
    {
        Record.Bump(id);
        Finished++;
        Settle(id);
        if (Find(id) is { } kind) Pay(kind);
    }

    void Settle(int id)
    {
        Record.done.Add(id);
        offers.Remove(id);
        State.MarkRoutinesDirty();
        Shop.Report(Deeds.DoRoutine, 1);
    }

    void Pay(RoutineKind kind)
    {
        kind.Gives?.Invoke(this);
        int tip = Tip(kind);
        if (tip < 1) return;
        Record.earnedToday += tip;
        if (kind.Id != RoutineIds.Till) Sounds.Ding();                    // that one has rung already
        Shop.Purse.Earn(tip, MoneyReason.Routine, new Vector2(Screen.Width / 2f, Screen.Height / 2f));
    }

    /// <summary>How many goods came in the day's boxes since the game started.</summary>
    public int Given { get; private set; }

    /// <summary>Leaves a routine out for today.</summary>
    internal void Skip(int id)
    {
        Record.skipped.Add(id);
        offers.Remove(id);
        State.MarkRoutinesDirty();
    }

    public override void Evening(DayReport slip)
    {
        if (Record.stateDay == State.Day) slip.RoutineCents = Record.earnedToday;
    }
}
