namespace Pennyway;

/// <summary>Small favours of the neighbours. Each costs a short tea break with them, or one of their tickets.</summary>
public sealed class Favours(ShopDirector shop) : Feature(shop)
{
    public const string Express = "express";
    public const string Triple = "double_reward";
    public const string FreeCash = "free_cash";
    public const string FreeTicket = "free_ticket";
    public const string Away = "away";
    public const string DailyGift = "daily_reward";
    public const string JobBoard = "job_board";

    const int FavoursADay = 10;
    const int ExpressADay = 3;                                            // of them
    const int SeasonPoints = 20;                                          // on the season card

    IAdsService? breaks;
    HouseAds? house;
    string asked = "";
    bool asking;

    ShopSave Data => State.Data;

    /// <summary>Whether the next favour is paid with a neighbour's ticket.</summary>
    public bool HasTicket => Data.favourTickets > 0;

    /// <summary>How much free cash was taken today.</summary>
    public int CashTaken
    {
        get
        {
            NewDay();
            return Data.cashUsed;
        }
        set
        {
            Data.cashUsed = value;
            State.MarkDirty();
        }
    }

    public override void Start()
    {
        breaks = Shop.Optional<IAdsService>();
        house = Shop.Optional<HouseAds>();
        if (house != null) house.Stage = () => TeaBreak.Have(Shop, asked);
    }

    public override void End()
    {
        if (house != null) house.Stage = null;
    }

    /// <summary>Whether the player is at tea: the clock and everybody's patience stand still meanwhile, as behind a card.</summary>
    public bool AtTea => asking;
    public override bool HoldsDay => AtTea;

    /// <summary>Makes up for a tea break under which the game was ended: the favour is owed, or at least a ticket.</summary>
    public override void Morning()
    {
        var record = Shop.Away.Record;
        if (asking || record.favourKind.Length == 0) return;
        var earned = AdRewardMark.Earned(record.favourKind, record.favourAt);
        var doubles = earned && record is { favourKind: Away, awayOwed: > 0, awayDoubled: false };
        AdRewardMark.Clear();
        record.ClearFavour();
        if (doubles) Shop.Away.PayTwice();
        else if (earned || record.lostTicketDate != Today)
        {
            if (!earned) record.lostTicketDate = Today;
            Data.favourTickets++;
            State.MarkDirty();
            Hud.ToastLater(Tr.Get("Çay molası yarıda kaldı: bir komşu bileti senin"));
        }
        Shop.Away.Mark();
    }

    public bool Ready(string kind)
    {
        if (asking) return false;
        if (HasTicket) return true;
        NewDay();
        if (kind == Express && Data.expressUsed >= ExpressADay) return false;
        return Data.favours < FavoursADay && breaks is { IsRewardedReady: true };
    }

    /// <summary>A button's words: what it does, and below them what it costs.</summary>
    public string Label(string action) => TwoLines(action, Tr.Get(HasTicket ? "komşu biletiyle" : "komşuyla bir çay içince"));

    /// <summary>What a button offers for a ticket or a tea, with that invitation first.</summary>
    public string Offer(string action) => TwoLines(Tr.Get(HasTicket ? "Komşu bileti" : "Komşuyla çay"), action);

    static string TwoLines(string first, string second) => $"{first}\n<size=60%>{second}</size>";

    /// <summary>Grants a favour at once for a ticket, or after a tea break that was not left early.</summary>
    public void Ask(string kind, Action granted)
    {
        if (asking) return;
        if (HasTicket)
        {
            Data.favourTickets--;
            State.MarkDirty();
            Shop.Purse.Settle();
            Hud.Toast(Tr.F("Bir komşu bileti gitti, {0} kaldı", Data.favourTickets));
            granted();
            return;
        }
        NewDay();
        if (Data.favours >= FavoursADay) Hud.ToastNow(Tr.Get("Komşular bugünlük yoruldu, yarın yine"));
        else if (breaks is not { IsRewardedReady: true }) Hud.ToastNow(Tr.Get("Çay daha demleniyor, birazdan yine gel"));
        else TakeBreak(kind, granted).Forget();
    }

    async Task TakeBreak(string kind, Action granted)
    {
        (asking, asked) = (true, kind);
        var record = Shop.Away.Record;
        (record.favourKind, record.favourAt, record.favourDay) = (kind, Time.Utc().Ticks, State.Day);
        Shop.Away.Mark();
        Shop.Saves?.SaveSoon();
        bool stayed = false;
        try { stayed = await breaks!.ShowRewarded(kind); }
        finally
        {
            asking = false;
            if (Shop.Alive)
            {
                record.ClearFavour();
                Shop.Away.Mark();
            }
        }
        if (!stayed || !Shop.Alive) return;
        NewDay();
        Data.favours++;
        if (kind == Express) Data.expressUsed++;
        Shop.SeasonStamps.Add(SeasonPoints);
        granted();
        State.SaveNow();
    }

    // The player's own calendar counts, not the shop's.
    void NewDay()
    {
        int today = Today;
        if (Data.favourDate == today) return;
        (Data.favourDate, Data.favours, Data.expressUsed, Data.cashUsed) = (today, 0, 0, 0);
        State.MarkDirty();
    }

    public static int Today => SeasonStamps.DateOf(Time.Utc().ToLocalTime());
}
