namespace Pennyway;

/// The shop's tills in one order, their units, and who is posted where. Post 0 is the main till, others carry their unit's number.
partial class Tills
{
    readonly Dictionary<Checkout, Fixture> units = [];

    public Fixture? UnitOf(Checkout? till) => till is null ? null : units.GetValueOrDefault(till);
    public int PostOf(Checkout? till) => UnitOf(till)?.Counter?.Number ?? 0;

    bool PostExists(int post) => post < 1 || Grid.Tills.Any(unit => unit.Counter?.Number == post);

    public Checkout OfPost(int post)
    {
        if (post > 0) foreach (var unit in Grid.Tills) if (unit.Counter?.Number == post && unit.Till.Alive) return unit.Till;
        return Shop.MainTill;
    }

    public StaffSave? Posted(Checkout? till) => till.Alive ? State.Data.staff.Find(member => member.role == StaffRole.Cashier && OfPost(member.till) == till) : null;

    public StaffSave? PostedWorking(Checkout? till) => Posted(till) is { } member && !Shop.Staff.IsPaused(member) ? member : null;

    public int FreePost(StaffSave? except)
    {
        foreach (var till in tills) if (Posted(till) is not { } member || member == except) return PostOf(till);
        return 0;
    }

    /// Counters came or went.
    public event Action? Followed;

    /// Follows the layout: new counters are wired, sold ones forgotten.
    public void Follow()
    {
        if (tills.Count == 0) return;
        for (var i = tills.Count - 1; i > 0; i--) if (!tills[i].Alive || UnitOf(tills[i]) is not { Alive: true } unit || !Grid.Tills.Contains(unit)) Drop(tills[i]);
        foreach (var unit in Grid.Tills)
        {
            if (unit.Till is not { Alive: true } till || units.ContainsKey(till)) continue;
            units[till] = unit;
            tills.Add(till);
            Wire(till);
            unit.Counter?.Sign.IfAlive?.Show(ReadsOpen(till), animate: false);
        }
        for (var i = 1; i < tills.Count; i++) UnitOf(tills[i])?.Counter?.Sign.IfAlive?.SetPrefix($"<color=#4E3F57>{i + 1}</color>  ");
        RefreshQueueChip();
        Followed?.Invoke();
    }

    void Drop(Checkout till)
    {
        tills.Remove(till);
        units.Remove(till);
        foreach (var member in State.Data.staff)
        {
            if (member.role != StaffRole.Cashier || PostExists(member.till)) continue;
            member.till = FreePost(member);
            State.MarkDirty();
        }
        if (Shop.Till.Alive && Shop.Till != till) return;
        if (Shop.Mode == MarketMode.Till) Shop.LeaveMode();
        Shop.Till = Shop.MainTill;
    }

    /// Before a counter is sold: whoever works there goes to a free one. False: there is none.
    bool RepostFrom(Checkout? till, out StaffSave? member, out Checkout? to)
    {
        (member, to) = (Posted(till), null);
        if (member == null) return true;
        to = tills.Find(other => other != till && other.Alive && Posted(other) == null);
        if (to is null) return false;
        member.till = PostOf(to);
        State.MarkDirty();
        RefreshSigns();
        return true;
    }

    /// A counter is about to be sold: its cashier goes to another one. False when there is none, else perhaps a word about it.
    public (bool Free, string? Word) FreeCashier(Fixture unit)
    {
        if (RepostFrom(unit.Till, out var member, out var to)) return (true, to is null ? null : Tr.F("{0} yeni yerinde: {1}", member!.Shown, Shop.TillNames.NameOf(to)));
        StaffedCard(member);
        return (false, null);
    }

    void StaffedCard(StaffSave? member)
    {
        if (member == null || Shop.UI == null) return;
        Sounds.Error();
        Shop.UI.OpenPopup<ConfirmPopup>(popup =>
        {
            popup.Setup(Tr.F("Bu kasada {0} çalışıyor", member.Shown),
                Tr.Get("Boşta başka kasa yok. Önce yeni bir kasa koy (her kata konabilir), sonra bunu sat; ya da Personel kartından yollarınızı ayırın."),
                () => Shop.Hiring.Open(), null, Tr.Get("Personel"), Tr.Get("Tamam"));
            TemplateDress.AdoptConfirm(popup.Node);
        });
    }

    /// The cashier moves on to the next till; whoever was there takes the old place.
    public void NextPost(StaffSave? member)
    {
        if (member is not { role: StaffRole.Cashier } || tills.Count < 2) return;
        var next = tills[(tills.IndexOf(OfPost(member.till)) + 1) % tills.Count];
        var (other, old) = (Posted(next), member.till);
        member.till = PostOf(next);
        if (other != null && other != member) other.till = old;
        State.MarkDirty();
        RefreshSigns();
        Sounds.Click();
    }

    public void RefreshSigns()
    {
        foreach (var till in tills) UnitOf(till)?.Counter?.Sign.IfAlive?.Show(ReadsOpen(till), animate: true);
    }

    /// Also while the cashier is still on the way there.
    bool ReadsOpen(Checkout till) => Takes(till) || PostedWorking(till) != null;

    /// A tap on the little board of an extra till.
    public void Toggle(Fixture? unit)
    {
        if (unit is not { Alive: true, Till.Alive: true, Counter: { } counter }) return;
        if (PostedWorking(unit.Till) is { } clerk)
        {
            Refuse(Tr.F("{0} bu kasada: kasa hep açık", clerk.Shown));
            counter.Sign.IfAlive?.Nudge();
            return;
        }
        counter.Open = !counter.Open;
        Grid.Commit();
        counter.Sign.IfAlive?.Show(counter.Open, animate: true);
        Sounds.Click();
        Haptics?.Play(HapticType.Light);
        Hud.ToastNow(Tr.Get(counter.Open ? "Kasa açık: müşteriler burada da ödeyecek" : "Kasa kapalı"));
    }

    // Who waits ----------------------------------------------------------------------------------------------------------

    /// Those whom only the player can serve.
    void RefreshQueueChip()
    {
        var count = 0;
        foreach (var till in tills) if (till.Alive && ClerkSpeed(till) == null) count += till.Line.Waiting;
        Hud.SetQueue(count);
    }

    /// In their place at an open till, with nobody there to serve them.
    public int WaitingAlone
    {
        get
        {
            var count = 0;
            if (Shop.DayRuns) foreach (var till in tills) if (Takes(till) && !till.AutoServe) count += till.Line.Waiting;
            return count;
        }
    }

    /// At the main till, and at the others where nobody works.
    public int WaitingForPlayer(bool arrived)
    {
        var count = 0;
        foreach (var till in tills) if (till.Alive && (till == Shop.MainTill || ClerkSpeed(till) == null)) count += arrived ? till.Line.Waiting : till.Line.Count;
        return count;
    }

    /// The open till without a clerk where most people wait.
    public Checkout ForPlayer()
    {
        var (best, waiting) = (Shop.MainTill, ClerkSpeed(Shop.MainTill) == null ? Shop.MainTill.Line.Waiting : -1);
        foreach (var till in tills) if (till != Shop.MainTill && ClerkSpeed(till) == null && Takes(till) && till.Line.Waiting > waiting) (best, waiting) = (till, till.Line.Waiting);
        return best;
    }
}
