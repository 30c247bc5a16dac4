namespace Pennyway;

// The counters behind the shop's tills: which are open, and who waits before them.
partial class Tills
{
    readonly Dictionary<Checkout, Unit> units = [];

    public Unit? UnitOf(Checkout? till) => till is null ? null : units.GetValueOrDefault(till);

    /// <summary>Raised when counters came or went.</summary>
    public event Action? Followed;

    /// <summary>Follows the layout: new counters are wired, sold ones forgotten.</summary>
    public void Follow()
    {
        if (tills.Count == 0) return;
        for (var i = tills.Count - 1; i > 0; i--)
            if (!tills[i].Alive || UnitOf(tills[i]) is not { Alive: true } unit || !Grid.Tills.Contains(unit)) Drop(tills[i]);
        foreach (var unit in Grid.Tills)
        {
            if (unit.Till is not { Alive: true } till || units.ContainsKey(till)) continue;
            units[till] = unit;
            tills.Add(till);
            Wire(till);
            unit.Counter?.Sign.IfAlive?.Show(SaysOpen(till), animate: false);
        }
        for (var i = 1; i < tills.Count; i++) UnitOf(tills[i])?.Counter?.Sign.IfAlive?.SetPrefix($"<color=#4E3F57>{i + 1}</color>  ");
        RefreshQueueChip();
        Followed?.Invoke();
    }

    // What it took today stays in the day's sum.
    void Drop(Checkout till)
    {
        Shop.MainTill.ServedToday += till.ServedToday;
        Shop.MainTill.TakingsToday += till.TakingsToday;
        tills.Remove(till);
        units.Remove(till);
        Posts.Repost();
        if (Shop.Till == till) Shop.Modes.Leave();
    }

    public void RefreshSigns()
    {
        foreach (var till in tills) UnitOf(till)?.Counter?.Sign.IfAlive?.Show(SaysOpen(till), animate: true);
    }

    // After closing no till does, whoever stands there.
    bool SaysOpen(Checkout till) => Takes(till) && !Shop.Day.Closed;

    /// <summary>Brings what free tills say to the room in line with the board on the door.</summary>
    public void Greet()
    {
        foreach (var till in Every)
        {
            if (till.Serving.Alive) continue;
            till.Screens.ShowSale(null);
            till.Screens.ShowRegister(null);
        }
    }

    /// <summary>Opens or closes an extra till, at a tap on its little board.</summary>
    public void Toggle(Unit? unit)
    {
        if (unit is not { Alive: true, Till.Alive: true, Counter: { } counter }) return;
        if (Posts.Working(unit.Till) is { } clerk)
        {
            Refuse(Tr.F("{0} bu kasada: kasa hep açık", clerk.Shown));
            counter.Sign.IfAlive?.Nudge();
            return;
        }
        counter.Open = !counter.Open;
        Grid.Commit();
        counter.Sign.IfAlive?.Show(SaysOpen(unit.Till), animate: true);
        Sounds.Click();
        Haptics?.Play(HapticType.Light);
        Hud.ToastNow(Tr.Get(counter.Open ? "Kasa açık: müşteriler burada da ödeyecek" : "Kasa kapalı"));
    }

    // Who waits ----------------------------------------------------------------------------------------------------------

    void RefreshQueueChip() => Hud.Docks.SetQueue(WaitingForPlayer(arrived: true));

    /// <summary>How many shoppers stand in their place at an open till, with nobody there to serve them.</summary>
    public int WaitingAlone
    {
        get
        {
            if (!Shop.Day.Working) return 0;
            var count = 0;
            foreach (var till in tills)
                if (Takes(till) && !till.AutoServe) count += till.Line.Waiting;
            return count;
        }
    }

    /// <summary>How many shoppers wait for the player: at the main till, and at the others where nobody works.</summary>
    public int WaitingForPlayer(bool arrived)
    {
        var count = 0;
        foreach (var till in tills)
        {
            if (!till.Alive || till != Shop.MainTill && CashierSpeed(till) != null) continue;
            count += arrived ? till.Line.Waiting : till.Line.Count;
        }
        return count;
    }

    /// <summary>The open till without a clerk where most people wait; the main one where each has a clerk.</summary>
    public Checkout ForPlayer()
    {
        var (best, waiting) = (Shop.MainTill, CashierSpeed(Shop.MainTill) == null ? Shop.MainTill.Line.Waiting : -1);
        foreach (var till in tills)
        {
            if (till == Shop.MainTill || CashierSpeed(till) != null || !Takes(till)) continue;
            if (till.Line.Waiting > waiting) (best, waiting) = (till, till.Line.Waiting);
        }
        return best;
    }
}
