using System.Globalization;

namespace Pennyway;

/// The morning's own steps: a fresh day, its figures, and help for a shop that ran dry.
partial class MarketDirector
{
    const float DawnFrom = 6.8f, DawnSeconds = 2.6f, FirstNudge = 8;      // hour, seconds, seconds
    const int GiftBoxes = 2;

    int bannerWeek = -1;                                                  // whose theme was told last

    /// A storey or a level was won today: no advert tonight.
    public bool BigDay { get; private set; }


    partial void BindDayStart() => MarketLevel.Started += OnDayStarted;

    /// The framework's level starts: a new shop day, or the one that waited behind the menu.
    public void OnDayStarted(MarketLevel? level)
    {
        if (pausedInMenu && open && !dayOver)
        {
            pausedInMenu = Customers.Paused = false;
            UpdateClock();
            if (mode == MarketMode.Idle && !Hud.ModalOpen) SetMode(MarketMode.Roam);
            return;
        }
        pausedInMenu = closing = dayOver = false;
        open = true;
        RunSteps(MorningSteps);
    }

    partial void ClearToday()
    {
        todayLines.Clear();
        Hud.HideToday();
    }

    partial void StartDayCount()
    {
        BigDay = false;
        (dayTime, prepping, servedToday) = (0, true, 0);
        dayGoal = MarketProgress.DayGoal(Progress.Level, State.Day);
    }

    partial void ShowDayGoal() => Hud.SetGoal(0, dayGoal);

    partial void TillsMorning()
    {
        foreach (var till in tills) till.TakingsToday = till.ServedToday = till.SmallServedToday = 0;
    }

    partial void SettleTillScreens()
    {
        foreach (var till in tills) till.SettleScreens();
    }

    partial void CountOpenDay()
    {
        var data = State.Data;
        if (data.openDays == 0 && State.Day > 1) data.openDays = Math.Max(1, State.Day / 5);   // saves from before the count
        var today = Time.Utc().ToLocalTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        if (string.CompareOrdinal(today, data.lastOpenDate) > 0)          // a clock put back brings no new day
        {
            data.lastOpenDate = today;
            data.openDays++;
            State.MarkDirty();
            Mail.TellMilestone();
        }
        Mail.Refresh();
    }

    partial void StartDawn()
    {
        if (State.Day < 2) return;
        LightTo(DawnFrom, 0);
        LightTo(OpenHour, DawnSeconds);
        dawnUntil = Time.Now + DawnSeconds;
    }

    /// Once a week the wholesaler has another aisle in view.
    partial void TellTheme()
    {
        var fresh = Prices.Week != bannerWeek;
        bannerWeek = Prices.Week;
        if (!fresh || Prices.Theme is not ({ Length: > 0 } title, { } aisle, var color)) return;
        Banner.Hang(title + "!", color);
        if ((State.Day - 1) % 7 == 0)
            TodayLine("star", Tr.F("Bu hafta {0}: {1} toptancıda %20 ucuz, her satışa +{2}", Tr.Lowered(title), Tr.Lowered(Tr.Get(aisle)), Money.Format(ThemeBonus)));
    }

    partial void TellRequests()
    {
        foreach (var regular in Regulars.All)
        {
            var (product, count, due) = Regulars.RequestOf(regular);
            if (product == null) continue;
            if (due < State.Day) Regulars.ClearRequest(regular);
            else if (due == State.Day) TodayLine("book", PutAside.Line(regular, product, count, tomorrow: false));
        }
    }

    partial void TellDeals()
    {
        if (State.Day <= 1 || (State.Day - 1) % 7 != 0 || Prices.Deals.Count == 0) return;
        TodayLine("truck", Tr.F("Toptancıda bu hafta indirim: {0}", string.Join(", ", Prices.Deals.Select(product => product.DisplayName))));
    }

    /// No goods anywhere and no money for a carton: the wholesaler helps out.
    partial void RescueIfStuck()
    {
        if (Orders.PendingBoxes > 0 || Grid.Units.Any(unit => unit.Sections.Any(section => section.Count > 0)) || Catalog.Products.Exists(product => State.Units(product) > 0)) return;

        var gifts = Catalog.Products.Where(product => Progress.IsUnlocked(product) && Grid.Units.Any(unit => unit.Definition.Keeps(product)))
            .OrderBy(Prices.BoxCost).Take(GiftBoxes).ToList();
        if (gifts.Count == 0 || CanAfford(Prices.BoxCost(gifts[0]))) return;
        foreach (var product in gifts) State.Add(product, product.BoxSize);
        Later(3, () => Hud.Toast(Tr.F("Toptancı bu sabah iki koli hediye etti: {0}", string.Join(", ", gifts.Select(product => product.DisplayName)))));
    }

    partial void GatherShoppers()
    {
        (Customers.Open, Customers.Closed, Customers.DoorsOpen, Customers.Gathering) = (false, false, false, true);
        Customers.MaxEarly = State.Day <= 1 ? 1 : 2;
    }

    partial void ShowMorning()
    {
        ShowSign(open: false, animate: false);
        Hud.SetPrep(true);
        Hud.SetRush(false);
        nextSignNudge = Time.Now + FirstNudge;
        SetMode(MarketMode.Roam);
        UpdateClock();
    }

    partial void ResumeDay()
    {
        var eveningBack = ResumeEvening();                                // apart: a call without a body takes its arguments along
        DaySaveMorning(eveningBack);
    }

    partial void DaySaveMorning(bool eveningBack);

    /// On real time; forgotten when the shop goes.
    public void Later(float seconds, Action call) => Tween.After(seconds, call, Node).Real();
}
