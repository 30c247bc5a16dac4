namespace Pennyway;

/// <summary>What the player decides about the staff: who comes and goes, who rests, and what they learn.</summary>
public sealed partial class Hiring(ShopDirector shop) : Feature(shop)
{
    const int MostNamed = 2;

    OrderRulesCard? rules;

    StaffCard Card => field ??= new(this);
    JobBoard Board => field ??= new(this);
    Staff Staff => Shop.Staff;

    /// <summary>The till for which the next cashier is hired; −1: not chosen yet.</summary>
    public int HirePost { get; set; } = -1;

    /// <summary>Opens the staff card: before one of them or at a free place in a job, if asked.</summary>
    public void Open(StaffSave? member = null, StaffRole? job = null)
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        Card.Show(before: member, job: job);
    }

    /// <summary>Opens the card on which the player gives somebody a name.</summary>
    public void OpenName(StaffSave member)
    {
        Sounds.Click();
        Card.ShowStaffName(member);
    }

    /// <summary>Opens the rules by which clerk and manager order.</summary>
    public void OpenOrderRules()
    {
        Sounds.Click();
        (rules ??= new(this)).Show(back: Card.IsOpen ? () => Card.Show(keep: true) : null);
    }

    public Sprite? PortraitOf(StaffSave? member) =>
        member == null ? null : Catalog.Look(member.look)?.Portrait(Shop.Dressing.Worn);

    bool HasPortrait(StaffSave member) => Catalog.Look(member.look)?.FinelyTaken(Shop.Dressing.Worn) != false;

    public override void Step()
    {
        Crew?.ClearView();
        TakePortrait();
    }

    // One at a time in quiet moments, so that the card opens at once.
    void TakePortrait()
    {
        if (Time.Now < nextPortrait || !Shop.Quiet || !Screen.Live) return;
        if (Staff.Members.Find(one => !HasPortrait(one)) is not { } member)
        {
            nextPortrait = Time.Now + 1;
            foreach (var look in Catalog.StaffLooks) look.ForgetQuick();
        }
        else if (SpareFrame.TakeTurn(this)) Catalog.Look(member.look)!.Refine(Shop.Dressing.Worn);
    }

    float nextPortrait;

    void RefreshStaffBadge() => Hud.Tell(NewsAt.Staff, Staff.Members.Sum(Staff.Spendable));

    void ShowStaffButton() =>
        Hud.Docks.SetStaffOpen(Staff.Members.Count > 0 || StaffRoles.Offered.Any(role => StaffRoles.Unlocked(role, Progress.Level)));

    // Hiring -------------------------------------------------------------------------------------------------------------

    public void Hire(StaffSave candidate)
    {
        var role = candidate.role;
        if (!Reached(StaffRoles.UnlockLevel(role))) return;
        if (!Staff.HasRoomFor(role))
        {
            Refuse(NoRoomText(role));
            return;
        }
        if (role == StaffRole.Cashier && !FindTill(candidate)) return;
        HirePost = -1;
        Staff.Hire(candidate);
        Shop.Tills.RefreshSigns();
        Hud.CloseModal();
    }

    // Between several free tills the player chooses first.
    bool FindTill(StaffSave cashier)
    {
        var posts = Shop.Tills.Posts;
        List<int> free = [.. Shop.Tills.All.Where(till => till.Alive && posts.Cashier(till) == null).Select(posts.Of)];
        if (HirePost < 0 && free.Count > 1)
        {
            Sounds.Click();
            Board.ShowPosts(cashier, free);
            return false;
        }
        cashier.till = free.Contains(HirePost) ? HirePost : posts.FreePost(null);
        return true;
    }

    string NoRoomText(StaffRole role) => role switch
    {
        StaffRole.Cashier => Tr.Get("Her kasada bir kasiyer var: önce yeni bir kasa koy"),
        StaffRole.Janitor => Tr.Get("Bir temizlikçi bütün katlara yetişir"),
        StaffRole.Guard => Tr.Get("Kapıda bir bekçi yeter"),
        StaffRole.Stocker => NoRoomForStocker(),
        _ => Tr.Get("Bu işte zaten biri var"),
    };

    string NoRoomForStocker()
    {
        var have = Staff.Count(StaffRole.Stocker);
        var level = StaffRoles.SlotLevel(StaffRole.Stocker, have);
        if (level > Progress.Level) return Tr.F("{0}. reyoncu, ustalık {1} ister", have + 1, level);
        return Tr.F("{0} reyoncu bu dükkâna yeter", StaffRoles.MaxSlots(StaffRole.Stocker));
    }

    const string LeftToday = "wages_left";

    /// <summary>The wages that tonight's receipt has to pay, also to whoever worked today and was dismissed since.
    /// What the purse doesn't hold is forgiven.</summary>
    public int WagesDue => Staff.WagesDue(State.Day) + Shop.Kept.Count(LeftToday);

    public void Fire(StaffSave member)
    {
        if (member.workedDay == State.Day) Shop.Kept.AddCount(LeftToday, member.wage);
        Staff.Fire(member);
        Hud.ToastNow(Tr.F("{0} ile vedalaştık. Yolu açık olsun!", member.Shown));
        Sounds.Click();
        Card.Show();
    }

    public void RenewBoard(StaffRole role)
    {
        if (!Shop.Purse.Spend(Staff.RefreshCost, MoneyReason.JobBoard)) return;
        Sounds.Coin(3);
        NewFaces(role);
    }

    /// <summary>Finds new faces for a job over tea with the neighbours, who know somebody.</summary>
    public void AskAround(StaffRole role) => Shop.Favours.Ask(Favours.JobBoard, () => NewFaces(role));

    public void ShowBoard(StaffRole role)
    {
        Sounds.Click();
        Board.Show(role);
    }

    /// <summary>Finds who could do a job that nobody does; a shop that is too young for it is told the level.</summary>
    public void Find(StaffRole role)
    {
        if (StaffRoles.Unlocked(role, Progress.Level)) ShowBoard(role);
        else Card.Show(job: role);
    }

    public void BackFromBoard()
    {
        Sounds.Click();
        Card.Show(keep: true);
    }

    void NewFaces(StaffRole role)
    {
        Staff.Renew();
        Board.Show(role);
    }

    /// <summary>Leads to where tills are bought, as another till makes room for another cashier.</summary>
    public void OpenTillShop()
    {
        Hud.CloseModal();
        if (Shop.Mode is ShopMode.Shelf or ShopMode.Till or ShopMode.Cellar) Shop.Modes.Leave();
        if (Shop.Mode != ShopMode.Build) Shop.Editing.EnterBuild();
        if (Shop.Mode != ShopMode.Build) return;
        Shop.Editing.Layer.ReachUnitCard(UnitKind.Till);
        Hud.Toast(Tr.Get("Listeden bir ek kasa seç ve yerine koy"));
    }

    // Their days ---------------------------------------------------------------------------------------------------------

    public void Raise(StaffSave member, int skill)
    {
        if (!Staff.Raise(member, skill)) return;
        Sounds.Purchase();
        Crew?.WorkerOf(member)?.Refresh();
        ApplyStaff();
        Card.Show(keep: true);
    }

    public void StepClerkBudget(int way)
    {
        var next = Staff.ClerkBudgetStep(way);
        if (next == Staff.ClerkBudget) return;
        Staff.ClerkBudget = next;
        Sounds.Click();
        Card.Show(keep: true);
    }

    public void ToggleAutoOrder()
    {
        Staff.AutoOrder = !Staff.AutoOrder;
        Sounds.Click();
        Card.Show(keep: true);
    }

    /// <summary>Sends somebody on a break or ends it. A break lasts until the player ends it;
    /// only one that began before opening time saves the day's wage.</summary>
    public void SetStaffPaused(StaffSave member, bool on)
    {
        if (Shop.Guided || on == Staff.IsPaused(member)) return;
        var keepDay = Shop.Day.AfterHours || Shop.Day.Over;
        if (!Staff.SetPaused(member, on, keepDay))
        {
            Sounds.Error();
            return;
        }
        if (on && Shop.Day.Prepping) Staff.MarkPausedFullDay(member, State.Day);
        ApplyStaff();
        Shop.Tills.RefreshSigns();
        Hud.ToastNow(on ? TellBreak(member) : Tr.F("{0} işe döndü", member.Shown));
        Sounds.Click();
        if (Card.IsOpen) Card.Show(keep: true);
    }

    // Whoever has shelved the morning's goods isn't free for the day.
    string TellBreak(StaffSave member)
    {
        var worked = Shop.Day.Prepping && member.workedDay == State.Day;
        return Tr.F(worked ? "{0} molada. Sabah çalıştı, bugünkü yevmiyesini alacak" : "{0} molada", member.Shown);
    }

    /// <summary>Gives somebody the player's own name; empty, or the given one, brings that back.</summary>
    public void RenameStaff(StaffSave member, string typed)
    {
        var nick = ShelfSigns.Drawable(ShelfSigns.CleanName(typed, LongestNick), Catalog.Font, out var dropped);
        var given = PeopleNames.DisplayName(member.name);
        if (nick == given) nick = "";
        if (nick != (member.nick ?? ""))
        {
            member.nick = nick;
            State.MarkDirty();
            Crew?.Rename(member);
            Sounds.Sparkle();
            if (!dropped) Hud.Toast(nick == "" ? Tr.F("Asıl adına döndü: {0}", given) : Tr.F("Yeni adı: {0}", nick));
        }
        if (dropped) Refuse(Tr.Get("Bu harfleri yazamıyoruz"));
        Card.Show(keep: true);
    }

    const int LongestNick = 14;

    /// <summary>Binds a stocker to one storey; 0: wherever there is something to do.</summary>
    public void SetFloorPost(StaffSave member, int post)
    {
        member.floor = post <= Shop.OpenFloors ? post : 0;
        State.MarkDirty();
        Sounds.Click();
        Card.Show(keep: true);
    }

    public override void Morning()
    {
        Staff.ClearPastDayMarks(State.Day);
        if (!Shop.Kept.Returns) foreach (var member in Staff.Members) Staff.MarkPausedFullDay(member, State.Day);
        if (Shop.Guided) return;
        TellResting();
        if (Staff.Count(StaffRole.Stocker) > 0 && Enumerable.Range(0, Shop.OpenFloors).Where(LeftEmpty).ToArray() is [var floor, ..])
            Shop.TodayNote.Tell("crate", Tr.F("{0} katındaki boş rafları dolduracak kimse yok", new Storey(floor)));
    }

    void TellResting()
    {
        string[] resting = [.. Staff.Members.Where(Staff.IsPaused).Select(member => member.Shown)];
        if (resting.Length == 0) return;
        var names = Tr.Listed(resting, MostNamed);
        Shop.TodayNote.Tell("moon", Tr.F("{0} hâlâ molada", names));
    }

    // Its goods lie in boxes, but every stocker rests or works on another storey.
    bool LeftEmpty(int floor)
    {
        return !Staff.Members.Any(Stocks) && Grid.Units.Any(unit => unit.Floor == floor && unit.Sections.Any(Waits));

        bool Stocks(StaffSave member) =>
            member.role == StaffRole.Stocker && !Staff.IsPaused(member) && (member.floor == 0 || member.floor == floor + 1);
        bool Waits(Section section) =>
            section is { StockedByPlayer: false, IsLane: false, Count: 0, Product: { } product } && State.GoodsOf(product) > 0;
    }

    // What the staff change elsewhere: the wholesaler's prices, the badge, the row of boxes.
    void ApplyStaff()
    {
        Shop.Ordering.TellDiscount();
        RefreshStaffBadge();
        ShowStaffButton();
        Shop.ShelfView.RedrawTray();
    }
}
