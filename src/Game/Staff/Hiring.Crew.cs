/*
 * Links the roster, which is data, to the workers on the floor. Start prepares the names, spawns
 * the members there are and then listens to the roster's events, through which later hires,
 * dismissals, breaks and levels reach the crew. Whatever changes the roster's make-up ends in
 * ApplyStaff, which brings prices, badge, button and box tray up to date. CashierScans and
 * CashierSmiles look up who is at a till and do nothing when no cashier is there.
 */
namespace Pennyway;

// Puts the staff on the shop's floor and ties their work to tills, shelves and the day's receipt.
partial class Hiring
{
    const float TipChanceForSmile = 0.06f;                                // chance for each point of a cashier's smile

    /// <summary>The staff who are here; none until the shop has started.</summary>
    public Crew? Crew { get; private set; }

    public override void Start()
    {
        // The order counts: names are settled before BringCrew spawns anybody, and the roster's
        // events are bound last, so that the welcome with its diary page is only for people hired
        // later.
        RetireCleaner();
        FitNames();
        BringCrew();
        BindRoster();
    }

    void RetireCleaner()
    {
        if (Staff.RetireCleaner() is not { } gone) return;
        Shop.Diary.Write("cleaner_left", Tr.F("{0} ile vedalaştık: dükkânda temizlenecek bir şey kalmadı. Yolu açık olsun!", gone.Shown), "staff");
    }

    // An old save may know a face by a name that doesn't go with it. What the player called somebody stays.
    void FitNames()
    {
        StaffSave[] everybody = [.. Staff.Members, .. State.Data.candidates];
        // Starts with everybody's present name and grows with each new one, so that Fitting is
        // told about names given earlier in this same loop.
        HashSet<string> used = [.. everybody.Select(member => member.name ?? "")];
        foreach (var member in everybody)
        {
            if (!string.IsNullOrEmpty(member.nick)) continue;
            if (PeopleNames.Fitting(member.name, Catalog.Look(member.look) is { Woman: true }, used) is not { } fitting) continue;
            Device.Note($"[Staff] {member.name} is called {fitting} from now on");
            used.Add(member.name = fitting);
            State.MarkDirty();
        }
    }

    void BringCrew()
    {
        var crew = Crew = new(Shop);
        People.Took += crew.NoteTaken;
        Shop.Signs.SectionEmptied += crew.Errands.OnSectionEmptied;
        Shop.Clearing.Cleared += crew.Errands.OnUnitCleared;
        // Whoever was on the roster already doesn't walk in; a new hire does, through Welcome.
        foreach (var member in Staff.Members) crew.Spawn(member, walkIn: false);
        ClearDoorway();
    }

    // The flowers of the opening stand before the staff door until somebody needs it.
    void ClearDoorway()
    {
        if (Staff.Members.Count > 0 && World.Find(Names.OpeningGift) is { } gift) gift.Active = false;
    }

    void BindRoster()
    {
        Staff.Hired += Welcome;
        Staff.Fired += member =>
        {
            Crew?.Dismiss(member);
            ApplyStaff();
            Shop.Tills.RefreshSigns();
        };
        Staff.PauseChanged += (member, _) => Crew?.WorkerOf(member)?.ChangeShift();
        Staff.LeveledUp += TellLevel;
        Progress.XpChanged += ShowStaffButton;
        // Needed once by hand, as the handlers above run only when something changes.
        ApplyStaff();
    }

    void Welcome(StaffSave member)
    {
        // Comes before GlowRound, which finds the place for its ring through the spawned worker.
        Crew?.Spawn(member, walkIn: true);
        ClearDoorway();
        ApplyStaff();
        GlowRound(member);
        var line = Tr.F("{0} aramıza katıldı. Artık bir ekibiz.", member.Shown);
        var page = Shop.Diary.Write("first_staff", line, "staff", told: true);
        // The role is tested first, so hiring somebody else doesn't use up "first_cashier". The
        // page just written serves for the first cashier too; only when there is none does she get
        // one of her own.
        if (member.role == StaffRole.Cashier && State.Once("first_cashier"))
            Shop.Joy.FirstCashier(member, page ?? Shop.Diary.Write("first_cashier", line, "staff", told: true));
        else Hud.Toast(Tr.F(Joined(member.role), member.Shown));
    }

    static string Joined(StaffRole role) => role switch
    {
        StaffRole.Stocker => "{0} aramıza katıldı! Rafları o dolduracak",
        StaffRole.Clerk => "{0} aramıza katıldı! Azalanı o ısmarlayacak",
        StaffRole.Janitor => "{0} aramıza katıldı! Dökülenleri o silecek",
        StaffRole.Guard => "{0} aramıza katıldı! Kapıya o göz kulak olacak",
        _ => "{0} aramıza katıldı!",
    };

    void TellLevel(StaffSave member)
    {
        Shop.Kept.AddCount(ShopDaySave.Raises, StaffRoles.RaiseEachLevel(member.role));
        GlowRound(member);
        Sounds.Medal();
        var learns = Staff.Spendable(member) > 0;
        var told = learns ? "{0}: kıdem {1}! Ekip'ten bir becerisini geliştir" : "{0}: kıdem {1}! Yevmiyesi de biraz arttı";
        // The first time that somebody has a skill to improve, a toast says so; after that the
        // badge alone does. A level that brings nothing to learn gets its toast each time.
        var dotSaysIt = learns && !State.Once("staff_trait");
        if (!dotSaysIt) Hud.ToastLater(Tr.F(told, member.Shown, member.level));
        RefreshStaffBadge();
    }

    void GlowRound(StaffSave member)
    {
        if (Crew?.WorkerOf(member) is { } worker) WorldFx.GlowRing(worker.Node.Position, WorldFx.Gold);
    }

    public void CashierScans(Checkout till)
    {
        if (Crew?.CashierAt(till) is not { } cashier) return;
        Staff.AddXp(cashier.Data, 1);
    }

    public void CashierSmiles(Checkout at, Shopper shopper)
    {
        // With a smile of 3 the draw has to fall below 3 × 0.06 = 0.18, otherwise there is neither
        // heart nor tip.
        if (Crew?.CashierAt(at) is not { } cashier || Dice.Free.Value() >= cashier.Data.smile * TipChanceForSmile) return;
        var hearts = shopper.Node.Position + HeadSigns.AboveHead;
        WorldFx.Hearts(hearts, Catalog.Heart, 2);
        Shop.Purse.Earn(Tips.Step * Dice.Free.Range(Tips.Fewest, Tips.Most + 1), MoneyReason.CashierSmile, hearts);
    }
}
