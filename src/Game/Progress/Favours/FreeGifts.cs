namespace Pennyway;

/// <summary>"Hediyeler": whatever the player gets for free, in one place: cash and an express ticket as favours, and the ways
/// to mail and season card. The mailbox leads here.</summary>
public sealed class FreeGifts(ShopDirector shop) : Feature(shop)
{
    const int CashADay = 2;                                               // times
    const int LeastCash = 5000;                                           // cents
    const int CashStep = 500;                                             // cents
    const int CashShare = 5;                                              // a fifth of a day's takings

    KeptSection<FreeGiftsSave>? kept;
    FreeGiftsCard? card;

    public bool InUse => Shop.FirstLooks.Came(FirstLooks.Gifts) && !Shop.Guided;

    public int Cash => Math.Max(LeastCash, State.UsualTakings / (CashShare * CashStep) * CashStep);
    public int CashLeft => Math.Max(0, CashADay - Shop.Favours.CashTaken);
    public bool CashReady => CashLeft > 0 && Shop.Favours.Ready(Favours.FreeCash);

    public bool TicketLeft => kept!.Data.ticketDate != Favours.Today;
    public bool TicketReady => TicketLeft && Shop.Favours.Ready(Favours.FreeTicket);

    /// <summary>How many gifts can be had at once; the mailbox counts them too. Until they were shown they don't call.</summary>
    public int Gifts
    {
        get
        {
            if (kept == null || !InUse || !Shop.FirstLooks.Known(FirstLooks.Gifts)) return 0;
            return (CashReady ? 1 : 0) + (TicketReady ? 1 : 0);
        }
    }

    public override void Start()
    {
        const string unread = "[Shop] What was taken of the free gifts could not be read (nothing is written over it)";
        kept = new(Shop.Saves, FreeGiftsSave.Key, unread);
    }

    public void OpenCard()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        (card ??= new(this)).Show();
    }

    /// <summary>Explains what tickets and coupons are good for.</summary>
    public void Explain()
    {
        Sounds.Click();
        Hud.ToastNow(Tr.Get("Ekspres bilet: kamyonet hemen gelir. Komşu bileti: çay molasını beklemeden hediye. Kupon: sonraki sipariş ucuzlar"));
    }

    public void TakeCash(Vector2 from, Action done)
    {
        if (CashLeft > 0) Shop.Favours.Ask(Favours.FreeCash, () =>
        {
            Shop.Favours.CashTaken++;
            Shop.Purse.Earn(Cash, MoneyReason.FreeCash, from);
            Sounds.Medal();
            done();
        });
    }

    public void TakeTicket(Action done)
    {
        if (TicketLeft) Shop.Favours.Ask(Favours.FreeTicket, () =>
        {
            kept!.Data.ticketDate = Favours.Today;
            kept.Mark();
            Shop.Deliveries.AddTicket();
            Sounds.Medal();
            Hud.Toast(Tr.F("Ekspres bilet senin: elinde {0} oldu", Shop.Deliveries.Tickets));
            done();
        });
    }
}

/// <summary>What was taken of the free gifts.</summary>
public sealed class FreeGiftsSave
{
    public const string Key = "market_shop";

    public int version = 1;
    /// <summary>Local date of the last free express ticket, as yyyymmdd.</summary>
    public int ticketDate;
}
