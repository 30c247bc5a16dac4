/*
 * Offers the player small jobs before opening and after closing, and runs the one that is chosen.
 * Outside the routine mode, Step refreshes the offers through Choose and Fits; a card calls Begin,
 * which builds the job, aims the camera and switches the mode. From then on Step goes to Play,
 * touches are passed to the job, and its Done leads to Praise and Pay and, a moment later, out of
 * the mode, where Leave cleans up. What was done, skipped and earned today is kept in the saved
 * Record.
 */
namespace Pennyway;

/// Small jobs before the shop opens and after it has closed. Who does them gets a tip; who doesn't loses nothing.
public sealed partial class Chores(MarketDirector shop) : PlayMode(shop), IStoreTouch
{
    const int FirstDay = 3, TwoFromLevel = 6, WindowFromLevel = 4;
    const float OfferEvery = 0.25f, PraiseSeconds = 1.1f, IdleHint = 2.5f, Rises = 1.6f;      // seconds; of the shutter's way a second

    readonly List<int> offers = [];
    ChoreBar? bar;
    ChoreOffers? strip;
    RollerShutter? shutter;
    Chore? job;
    Vector2 last;
    /// <summary>
    /// praisedUntil is negative while a job is being worked on and a moment in real time once it
    /// has been praised; touches, Skip and the hint go by that sign.
    /// </summary>
    float nextOffer, praisedUntil = -1, touchedAt;
    bool evening;

    public override MarketMode Mode => MarketMode.Routine;
    public override IStoreTouch? Touch => this;
    RoutinesSave Record => State.Routines;

    /// Done since the game started.
    public int Finished { get; private set; }
    public IReadOnlyList<int> Offered => offers;
    /// What its close-up shows.
    public Vector3? LooksAt => job?.View.Look;

    /// What the hand shows, or would show: a drag, or a tap where both are one.
    public (Vector2 From, Vector2 To)? HandWay => praisedUntil < 0 && !Camera.Busy ? job?.Hint : null;

    bool Open => Built.Routines && Habits.Routines.Enabled && State.Day >= FirstDay && !Shop.Guided;
    RollerShutter Shutter => shutter ??= new(Shop.Node, Catalog);

    public override void Start()
    {
        // A shutter left down in the save is shut again for the player to raise; with trading
        // under way or the jobs not open, the flag is dropped instead.
        if (Open && Record.shutterDown && !Shop.Trading) Shutter.Set(0);
        else Record.shutterDown = false;
    }

    public override bool Offers(string task) => task == MissionKeys.Routine && Open;

    public override void Step()
    {
        if (Shop.Mode == MarketMode.Routine)
        {
            Play();
            return;
        }
        KeepShutter();
        // Four times a second is enough, but the change between morning and evening is acted on at
        // once.
        if (Time.Real < nextOffer && Shop.AfterHours == evening) return;
        evening = Shop.AfterHours;
        nextOffer = Time.Real + OfferEvery;
        Choose();
        (strip ??= new(this)).Show(evening, Shop.Mode == MarketMode.Roam && !Hud.ModalOpen ? offers : []);
    }

    /// Nobody walks through it: it rises by itself before the van comes and before the doors open.
    void KeepShutter()
    {
        if (shutter == null || !Record.shutterDown || Shop.AfterHours || Shop.DayOver) return;
        // While this holds, raising it is left to the player. Skipping that job, the van at the
        // kerb or the end of the preparations lets it rise.
        if (Shop.Prepping && !Shop.Deliveries.AtKerb && Open && !Record.skipped.Contains(RoutineIds.ShutterUp)) return;
        shutter.Set(shutter.Open + Rises * Time.Delta);
        if (shutter.Open < 1) return;
        Record.shutterDown = false;
        State.MarkRoutinesDirty();
    }

    // What is to do ------------------------------------------------------------------------------------------------------

    void Choose()
    {
        offers.Clear();
        if (!Open || !Shop.Prepping && !Shop.AfterHours || Shop.DayOver) return;
        // Yesterday's lists would otherwise keep the same jobs from being offered today.
        if (Record.stateDay != State.Day)
        {
            (Record.stateDay, Record.earnedToday) = (State.Day, 0);
            Record.done.Clear();
            Record.skipped.Clear();
            State.MarkRoutinesDirty();
        }
        int most = Progress.Level >= TwoFromLevel ? 2 : 1, turn = State.Day % 2;
        foreach (int id in Shop.AfterHours ? Turn(RoutineIds.LockUp, RoutineIds.Till) : [RoutineIds.ShutterUp, .. Turn(RoutineIds.Box, RoutineIds.Window)])
        {
            // Only jobs that fit use up a place, and done or skipped ones keep theirs, so no other
            // job moves up. At level 6 on day 4, with the shutter already raised by hand and
            // something to sell, the shutter holds the first place, the carton takes the second
            // and is the only offer, and the window gets none.
            if (!Fits(id) || most-- <= 0) continue;
            if (!Record.done.Contains(id) && !Record.skipped.Contains(id)) offers.Add(id);
        }

        int[] Turn(int a, int b) => turn == 0 ? [a, b] : [b, a];
    }

    /// <summary>
    /// Both shutter jobs change the very flag they ask for, so a done one must still count as
    /// fitting to keep its place in Choose.
    /// </summary>
    bool Fits(int id) => id switch
    {
        RoutineIds.ShutterUp => Record.shutterDown || Record.done.Contains(id),
        RoutineIds.LockUp => !Record.shutterDown || Record.done.Contains(id),
        RoutineIds.Window => Progress.Level >= WindowFromLevel,
        RoutineIds.Till => Shop.MainTill.Alive && Shop.Takings > 0,
        _ => Selling(),
    };

    /// Asked several times a second.
    bool Selling()
    {
        var units = Grid.Units;
        for (int i = 0; i < units.Count; i++)
        {
            var sections = units[i].Sections;
            for (int k = 0; k < sections.Count; k++) if (sections[k] is { Product: not null, IsLane: false }) return true;
        }
        return false;
    }

    /// What the shop has least of, among all that it can sell.
    ProductDefinition? Carton() => Grid.Units.SelectMany(unit => unit.Sections).Where(section => section is { Product: not null, IsLane: false }).Select(section => section.Product!).Distinct().OrderBy(product => Shop.Orders.Have(product)).ThenBy(product => product.Id, StringComparer.Ordinal).FirstOrDefault();

    /// Worth about as much as a tip.
    int Units(ProductDefinition goods) => Math.Clamp(Maths.Round((15 * Progress.Level + 250f) / Math.Max(1, Shop.Ordering.BoxPrice(goods) / Math.Max(1, goods.BoxSize))), 2, Math.Max(2, goods.BoxSize));

    /// <summary>
    /// In cents: at level 5, 150 for the till, 110 for the window and 80 for the shutter. The
    /// carton and locking up bring something else, hence 0.
    /// </summary>
    int Tip(int id) => id switch { RoutineIds.Till => 100 + 10 * Progress.Level, RoutineIds.Window => 60 + 10 * Progress.Level, RoutineIds.ShutterUp => 40 + 8 * Progress.Level, _ => 0 };

    internal string Reward(int id) => id switch
    {
        RoutineIds.Box when Carton() is { } goods => $"+{Units(goods)} {goods.DisplayName}",
        RoutineIds.LockUp => Tr.Get("+1 itibar"),
        _ => Tr.F("+{0} bahşiş", Money.Format(Tip(id))),
    };

    internal static (string Icon, string Title) Name(int id) => id switch
    {
        RoutineIds.Box => ("gift", "Günün kolisi"),
        RoutineIds.ShutterUp => ("sun", "Kepengi kaldır"),
        RoutineIds.Window => ("decor_window_flowers", "Camı sil"),
        RoutineIds.Till => ("till", "Kasayı say"),
        _ => ("moon", "Dükkanı kilitle"),
    };

    // While it is done ---------------------------------------------------------------------------------------------------

    public void Begin(int id)
    {
        // The card may be a quarter of a second out of date, so the offer is checked again.
        if (Shop.Mode != MarketMode.Roam || Hud.ModalOpen || Camera.Busy || !offers.Contains(id)) return;
        Camera.Lower(instant: true);
        job = id switch
        {
            RoutineIds.Box => new CartonChore(this, Carton()!),
            RoutineIds.Window => new WindowChore(this),
            RoutineIds.Till => new TillChore(this),
            _ => new ShutterChore(this, Shutter, up: id == RoutineIds.ShutterUp),
        };
        (praisedUntil, touchedAt) = (-1, Time.Real);
        var (eye, look, fov) = job.View;
        if (StockPile.On(0) is { } pile) pile.Node.Active = id == RoutineIds.Till;                // it stands in the way
        Camera.Focus(eye, Maths.Look(look - eye, Vector3.UnitY), fov);
        Shop.SetMode(MarketMode.Routine);
        Sounds.Click();
    }

    void Play()
    {
        // If the preparations or the after-hours end in the middle, the job is broken off without
        // pay and isn't marked as skipped.
        if (job == null || !Shop.Prepping && !Shop.AfterHours)
        {
            Shop.LeaveMode();
            return;
        }
        if (praisedUntil > 0)
        {
            if (Time.Real > praisedUntil) Shop.LeaveMode();
            return;
        }
        job.Step();
        bar!.Tell(Tr.Get(job.Line), job.Progress);
        if (job.Done) Praise(job.Id);
        else if (Time.Real - touchedAt > IdleHint && job.Hint is var (from, to)) Hud.Drag(from, to);
        else Hud.Drag(null, null);
    }

    void Praise(int id)
    {
        praisedUntil = Time.Real + PraiseSeconds;
        Hud.Drag(null, null);
        // Read before Pay: the carton adds to the stock, after which Carton could pick another
        // product and the bar would name the wrong one.
        bar!.Tell(Reward(id), 1);
        Pay(id);
        Record.done.Add(id);
        Record.Bump(id);
        if (id is RoutineIds.ShutterUp or RoutineIds.LockUp) Record.shutterDown = id == RoutineIds.LockUp;
        State.MarkRoutinesDirty();
        Finished++;
        Shop.Report(MissionKeys.Routine, 1);
        Haptics?.Play(HapticType.Success);
    }

    void Pay(int id)
    {
        // If Carton finds nothing, the box falls to the last branch, where its tip is 0.
        if (id == RoutineIds.Box && Carton() is { } goods)
        {
            int units = Units(goods);
            State.Add(goods, units);
            Given += units;
            Hud.Toast(Tr.F("+{0} {1} depoya girdi", units, goods.DisplayName));
        }
        else if (id == RoutineIds.LockUp) Shop.Reputation.Add(1);
        else
        {
            Record.earnedToday += Tip(id);
            Shop.Earn(Tip(id), "routine", new(Screen.Width / 2f, Screen.Height / 2f));
        }
    }

    /// Goods that came in the day's cartons since the game started.
    public int Given { get; private set; }

    /// Not today.
    internal void Skip()
    {
        // Once the job has been praised, this only leaves sooner.
        if (job != null && praisedUntil < 0)
        {
            Record.skipped.Add(job.Id);
            State.MarkRoutinesDirty();
        }
        Shop.LeaveMode();
    }

    public override RectNode? Face(bool show)
    {
        if (!show || job == null)
        {
            bar?.Hide();
            return null;
        }
        var (icon, title) = Name(job.Id);
        return (bar ??= new(this)).Show(icon, Tr.Get(title), Reward(job.Id));
    }

    public override void Leave(MarketMode next)
    {
        Hud.Drag(null, null);
        job?.End();
        // Begin may have hidden the pile. This has to come before job is cleared, as job tells
        // whether there was a close-up to tidy up after.
        if (job != null && StockPile.On(0) is { } pile) pile.Node.Active = true;
        job = null;
    }

    public override void Evening(DayReport slip)
    {
        // If the record wasn't begun anew today, its earnings belong to an earlier day.
        if (Record.stateDay == State.Day) slip.RoutineCents = Record.earnedToday;
    }

    // Touches ------------------------------------------------------------------------------------------------------------

    bool Working => job != null && praisedUntil < 0 && !Camera.Busy;

    /// <summary>
    /// Claims the touch even when the job can't take it yet.
    /// </summary>
    bool IStoreTouch.Press(Vector2 at)
    {
        (last, touchedAt) = (at, Time.Real);
        if (Working) job!.Press(at);
        return true;
    }

    void IStoreTouch.Hold(Vector2 at)
    {
        touchedAt = Time.Real;
        if (Working) job!.Hold(at, at - last);
        // Kept up to date while the camera still moves, so that the job's first move isn't a jump:
        // from (100, 200) to (130, 200) it gets (30, 0).
        last = at;
    }

    void IStoreTouch.Release(Vector2 at)
    {
        if (Working) job!.Release(at);
    }

    void IStoreTouch.Tap(Vector2 at) { }
}
