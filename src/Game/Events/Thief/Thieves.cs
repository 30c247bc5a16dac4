namespace Pennyway;

/// <summary>The days on which a shoplifter comes. Taps and the guard get everything back; whoever looks away loses a few goods.</summary>
public sealed partial class Thieves(ShopDirector shop) : Feature(shop)
{
    const int FirstDay = 3;
    const int ReputationGained = 2;
    const int XpForCatch = 6;
    const float LeastChance = 0.15f;                                      // a day
    const float MostChance = 0.5f;                                        // a day
    const float ComesFrom = 0.18f;                                        // of the opening hours
    const float ComesUntil = 0.75f;                                       // of the opening hours
    const float TooLate = 0.86f;                                          // of the opening hours
    const float PutAwayAfterClosing = 25;                                 // seconds after closing
    const float TapReach = 0.16f;                                         // of the screen's height
    const float GuardReach = 1.25f;                                       // metres
    const float ReachPerSpeed = 0.08f;                                    // metres more for each point of his speed
    const float GuardsHandAfter = 0.6f;                                   // seconds from the catch until a hand is at his collar
    const float SpotterWithin = 9;                                        // metres
    const float WitnessWithin = 4.5f;                                     // metres
    const string DiaryKey = "thief_";                                     // begins the keys of what the diary tells of them
    static readonly Vector3 chest = new(0, 0.9f, 0);

    Thief? thief;
    ThiefPointer? pointer;
    StaffSave? catcher;
    float closingSince = -1;

    /// <summary>The thief in the shop or on his way in or out.</summary>
    public Thief? Current => thief is { Alive: true, Here: true } ? thief : null;
    public bool Here => Current != null;
    /// <summary>The arrow to him, while it shows in the right half of the picture.</summary>
    public RectNode? ArrowAtRight => pointer?.AtRight;
    public override bool WantsHands => Here && !Shop.Staff.Works(StaffRole.Guard);

    /// <summary>How many goods the shop lost to him since the game started, the few that it was paid for among them.</summary>
    public int Lost { get; private set; }

    /// <summary>Whether he waits for whatever keeps the player from chasing him.</summary>
    public bool Waits => Hud.ModalOpen || Shop.InMenu || Shop.UI?.IsAnyPopupOpen == true || Shop.Mode == ShopMode.Build;

    public override void Start() => GiveBack();

    public override void Morning() => PutAway();

    public override void Step()
    {
        if (!Shop.Day.Working)
        {
            PutAway();
            return;
        }
        if (State.Data.thiefDay != State.Day) Roll();
        if (Current is { } here) Watch(here);
        else if (State.Data.thiefAt >= 0 && Shop.Day.Trading) Await();
    }

    void Watch(Thief here)
    {
        if (Shop.Day.Trading) closingSince = -1;
        else
        {
            if (closingSince < 0) closingSince = Time.Now;
            here.Flee();
            if (Time.Now - closingSince > PutAwayAfterClosing) PutAway();
        }
        (pointer ??= new(this)).Follow(Waits || !here.Entered || here.OutOfShop ? null : here);
    }

    public override bool Plans(float hour, float air) =>
        State.Data.thiefDay == State.Day && State.Data.thiefAt >= 0 && MathF.Abs(State.Data.thiefAt - hour) < air;

    // Once a day; the plan is kept, so a restart doesn't roll again.
    void Roll()
    {
        State.Data.thiefAt = Dice.Free.Value() < Chance ? CalmHour.Draw(Shop.Features, Dice.Free, ComesFrom, ComesUntil) : -1;
        State.Data.thiefDay = State.Day;
        State.MarkDirty();
    }

    float Chance
    {
        get
        {
            if (State.Day < FirstDay || Shop.Guided) return 0;
            var tempting = 0.12f + 0.025f * FilledShelves + 0.01f * Progress.Level;
            return Deterrence * Math.Clamp(tempting, LeastChance, MostChance);
        }
    }

    void Await()
    {
        if (Shop.Day.Fraction > TooLate) State.Data.thiefAt = -1;
        else if (Shop.Day.Fraction >= State.Data.thiefAt && MayCome) Send();
    }

    bool MayCome => !Waits && !Shop.Busy && !Shop.Guided && Shop.Mode != ShopMode.Home;

    public void Send()
    {
        if (Here) return;
        thief = thief.IfAlive ?? Thief.Create(this);
        (State.Data.thiefAt, catcher, closingSince) = (-1, null, -1);
        State.MarkDirty();
        thief.Begin(Math.Clamp(Dice.Free.Range(3, 6) + FilledShelves / 4, 3, 8));
    }

    int FilledShelves => Shelves(0).Count(unit => unit.Sections.Any(section => !section.IsEmpty));

    // A guard on the staff keeps some away, a friendly one more of them.
    float Deterrence => Shop.Staff.Members.Where(Guards).Select(LeftBy).DefaultIfEmpty(1).Min();
    bool Guards(StaffSave one) => one.role == StaffRole.Guard && !Shop.Staff.IsPaused(one);
    static float LeftBy(StaffSave guard) => 0.85f - 0.05f * guard.smile;

    public override IEnumerable<Finding> Check()
    {
        var left = State.Data.thiefSack.Sum(static line => line.units);
        if (!Here && State.Data.thiefSack.Count > 0) yield return $"the thief is gone, and {left} goods are still in his sack";
    }

    // What he reports ----------------------------------------------------------------------------------------------------

    internal void OnEntered(Thief who)
    {
        Sounds.Thief.Alarm();
        Haptics?.Play(HapticType.Warning);
        People.Signs.NameTag(who.Node, "!", Palette.Coral, Color.White);
        Shop.Photos.TakeAhead(DiaryKey, PhotoSubject.Of(who.Node));
        Hud.ToastNow(Tr.Get("Hırsız! Üstüne dokun, torbasındakileri kurtar"));                  // behind other news he would be gone
        Shop.Later(0.7f, () => { if (Here && Spotter(who) is { } spotter) People.Say(spotter, Tr.Get("Hırsız var!"), 1.6f); });
    }

    // The nearest of the staff on the floor, unless a guard on duty has an eye on him anyway.
    Worker? Spotter(Thief who)
    {
        var crew = Shop.Hiring.Crew?.Workers;
        if (crew == null || crew.Exists(Watches)) return null;
        return crew.Where(worker => OnFloor(worker) && MetresTo(worker, who) < SpotterWithin).MinBy(worker => MetresTo(worker, who));

        static bool OnFloor(Worker one) => one.Alive && one.Node.Active && ShopFloors.At(one.Node.Position.Y) == 0;
    }

    static bool Watches(Worker one) =>
        one.Doing is Worker.Activity.OnWatch or Worker.Activity.OnPatrol or Worker.Activity.WatchingThief;

    static float MetresTo(Walker walker, Thief who) => Crowd.Flat(walker.Node.Position - who.Node.Position).Length();

    IEnumerable<Shopper> Witnesses(Thief who) => People.Shoppers.Where(shopper =>
        shopper is { Alive: true, ExitedShop: false, Node.Position.Y: < 0.5f } && MetresTo(shopper, who) < WitnessWithin);

    internal void OnEscaped(Thief who)
    {
        Lost += who.Loot;
        Shop.Kept.AddCount(ShopDaySave.Stolen, who.Loot);
        State.Data.thiefSack.Clear();
        State.MarkDirty();
        if (who.Loot > 0)
        {
            Hud.Toast(who.Knocked == 0
                ? Tr.F("Hırsız {0} ürünle kaçtı", who.Loot)
                : Tr.F("Hırsız {0} ürünle kaçtı, {1} ürünü kurtardın", who.Loot, who.Knocked));
            if (!Shop.Diary.Pages.Any(static page => page.key?.StartsWith(DiaryKey, StringComparison.Ordinal) == true))
                Shop.Diary.Write(DiaryKey + "first", Tr.Get("İlk hırsızımız geldi. Bir dahaki sefere elimizden kaçmayacak!"), "lock",
                    told: true);
        }
        else if (who.Caught)
        {
            foreach (var witness in Witnesses(who)) witness.Applaud();
            Cheer(who, Tr.F("{0} hırsızı kapıda yakaladı! İtibar +{1}", catcher?.Shown ?? "", ReputationGained));
            Shop.Diary.Write(DiaryKey + "guard", Tr.Get("Bekçimiz bir hırsızı kapıda yakaladı. Mallar rafa, hırsız yola!"),
                "role_guard", told: true);
        }
        else if (who.Tapped)
        {
            Cheer(who, Tr.F("Hırsız eli boş kaçtı! İtibar +{0}", ReputationGained));
            Shop.Diary.Write(DiaryKey + "caught", Tr.Get("Bugün bir hırsızı kovaladık! Torbası bomboş kaldı."), "star", told: true);
        }
    }

    void Cheer(Thief who, string line)
    {
        Shop.Reputation.Add(ReputationGained);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        WorldFx.Bonk(who.HeadTop, 1.2f);
        Hud.Toast(line);
    }

    internal void HidePointer() => pointer?.Follow(null);

    // Who stops him ------------------------------------------------------------------------------------------------------

    /// <summary>Whether a tap is meant for him or the arrow, never for the shelf behind: he is quick, so close to them is enough.</summary>
    public override bool Covers(Vector2 at)
    {
        if (Current is not { OutOfShop: false } here || Waits) return false;
        return pointer?.IsMeantBy(at) == true || Near(here, at);
    }

    bool Near(Thief here, Vector2 at)
    {
        if (!here.Entered || Shop.Mode != ShopMode.Roam || Shop.ViewFloor != 0) return false;
        return Shop.ScreenPoint(here.Node.Position + chest) is { } on && Vector2.Distance(on, at) < TapReach * Screen.Height;
    }

    public override bool Tap(Vector2 at)
    {
        if (Current is not { OutOfShop: false } here || Waits || !View.Alive) return false;
        if (!here.Meets(View.RayAt(at), out _) && !Near(here, at))
        {
            if (pointer?.IsMeantBy(at) != true) return false;
            LookAtHim();
            return true;
        }
        here.Tap();
        Haptics?.Play(HapticType.Light);
        return true;
    }

    /// <summary>Has a guard near enough take him by the collar, as long as he is inside with something in his sack.</summary>
    public bool CatchAtDoor(Worker guard)
    {
        if (Current is not { } here || Waits) return false;
        if (MetresTo(guard, here) > GuardReach + ReachPerSpeed * guard.Data.speed) return false;
        if (here.Node.Position.Z > People.Layout.Door.Z - 0.3f || !here.Catch(guard.Node.Position)) return false;
        catcher = guard.Data;
        People.Say(guard, Tr.Get("Dur bakalım!"), 1.5f);
        foreach (var witness in Witnesses(here)) witness.Bearing.Watch(here.Node, Dice.Free.Range(2f, 3.5f));
        Shop.Later(GuardsHandAfter, () => Shop.Photos.TakeAhead(DiaryKey + "guard", PhotoSubject.Of(here.Node)));
        Shop.Staff.AddXp(guard.Data, XpForCatch);
        return true;
    }

    /// <summary>Takes the view to him, from wherever the player is.</summary>
    public void LookAtHim()
    {
        if (Current is not { } here) return;
        Sounds.Click();
        if (Shop.Mode != ShopMode.Roam) Shop.Modes.Leave();
        Camera.Show(here.Node.Position);
        if (!here.Tapped) Hud.ToastNow(Tr.Get("Hırsız! Üstüne dokun, torbasındakileri kurtar"));
    }
}
