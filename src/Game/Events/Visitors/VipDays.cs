namespace Pennyway;

/// <summary>One or two VIPs on some days: they buy a lot, and tip when they liked it.</summary>
public sealed class VipDays(ShopDirector shop) : Feature(shop)
{
    public const int FirstLevel = 8;
    const int FirstDay = 5;
    const int BigShopLevel = 20;
    const int LeastBudget = 110;                                          // dollars
    const int MostBudget = 160;                                           // dollars
    const float BigShopBudget = 1.3f;                                     // times as much in a big shop
    const float TipForFive = 0.1f;                                        // of the bill, for five stars
    const float TipForFour = 0.05f;                                       // of the bill, for four
    const float ComesUntil = 0.8f;                                        // of the opening hours
    const float RetryAfter = 0.1f;                                        // of the opening hours
    const float SoonestFromNow = 0.03f;                                   // of the opening hours
    const float LatestFromNow = 0.12f;                                    // of the opening hours
    const float ToldWithin = 15;                                          // seconds after they left

    readonly List<float> visits = [];                                     // still to come today
    readonly Dictionary<Shopper, int> paid = [];                          // cents, of those still in the shop

    public bool Available => State.Day >= FirstDay && Progress.Level >= FirstLevel && !Shop.Guided;

    /// <summary>Whether a VIP waits at a till: while they fill their basket the player's hands are free.</summary>
    public override bool WantsHands
    {
        get
        {
            var shoppers = People.Shoppers;
            for (var i = 0; i < shoppers.Count; i++) if (shoppers[i] is { Alive: true, Vip: true, Paid: false, AtTill: true }) return true;
            return false;
        }
    }

    public override void Start() => People.Exited += shopper => { if (shopper.Vip) OnExited(shopper); };

    /// <summary>Plans the day's guests: the same ones, however often that day is begun.</summary>
    public override void Morning()
    {
        visits.Clear();
        if (!Available) return;
        var (record, dice) = (State.Reviews, new Dice(State.Day * 7919 + 101));
        var luck = dice.Value();
        var first = dice.Value();
        var second = dice.Value();
        if (record.vipDay != State.Day || record.vipPlanned < 1)
        {
            if (record.vipDay != State.Day) (record.vipDay, record.vipsToday) = (State.Day, 0);
            record.vipPlanned = 1 + MostToday(luck);
            State.MarkReviewsDirty();
        }
        var planned = Math.Min(record.vipPlanned, 3) - 1;
        if (planned >= 1 && record.vipsToday < 1) visits.Add(0.15f + first * (planned == 2 ? 0.17f : 0.4f));
        if (planned == 2 && record.vipsToday < 2) visits.Add(0.4f + second * 0.2f);
    }

    int MostToday(float luck)
    {
        if (Shop.Reputation.Stars >= 4) return 2;
        return luck < 0.6f || Shop.Reputation.Stars > 1 ? 1 : 0;
    }

    /// <summary>Plans anew who should have come before a restart: they still come, but not through a door that has just opened.</summary>
    public override void Resume(ShopDaySave day)
    {
        var now = Shop.Day.Fraction;
        for (var i = 0; i < visits.Count; i++)
            if (visits[i] < now + SoonestFromNow)
                visits[i] = MathF.Min(ComesUntil - 0.01f, Dice.Free.Range(now + SoonestFromNow, now + LatestFromNow));
        visits.Sort();
    }

    public override void Step()
    {
        if (visits.Count == 0 || !Shop.Day.Trading) return;
        var now = Shop.Day.Fraction;
        if (now > ComesUntil) visits.Clear();
        else if (now >= visits[0] && RoomForOne)
        {
            visits.RemoveAt(0);
            if (Send() || now + RetryAfter >= ComesUntil) return;
            visits.Add(now + RetryAfter);
            visits.Sort();
        }
    }

    bool RoomForOne => People.Crowd <= People.MostShoppers && !Shop.Rush.On;

    public bool Send()
    {
        int target = 100 * Dice.Free.Range(LeastBudget, MostBudget + 1);
        if (!People.Vips.SpawnVip(Progress.Level < BigShopLevel ? target : Maths.Round(BigShopBudget * target))) return false;
        State.Reviews.vipsToday++;
        State.MarkReviewsDirty();
        Hud.Toast(Tr.Get("Hatırlı müşteri geliyor!"));
        return true;
    }

    public static int Tip(int spent, int stars)
    {
        var share = stars switch { >= 5 => TipForFive, 4 => TipForFour, _ => 0 };
        return Maths.Round(spent * share);
    }

    /// <summary>Counts what the till took from a VIP.</summary>
    public void CountPaid(Shopper shopper, int cents)
    {
        paid[shopper] = paid.GetValueOrDefault(shopper) + cents;
        Shop.Diary.Write("vip_first", Tr.Get("İlk hatırlı müşterimiz geldi! Önce beni sevdi, belli ki zevkli biri."), "crown",
            at: PhotoSubject.Of(shopper.Node));
    }

    void OnExited(Shopper shopper)
    {
        paid.Remove(shopper, out int spent);
        if (!shopper.Paid) return;
        if (spent < 1) spent = shopper.Bought.Sum(Shop.Prices.Price);
        int tip = Tip(spent, shopper.Stars);
        var record = State.Reviews;
        record.vipServed++;
        record.vipBest = Math.Max(record.vipBest, spent);
        if (tip < 1)
        {
            People.Say(shopper, Tr.Get("Daha iyisini beklerdim..."), 2);
            TellSoon(Tr.F("Hatırlı müşteri {0} bıraktı", Money.Format(spent)));
        }
        else Thank(shopper, spent, tip);
        if (shopper.Stars >= 5 && record.vipRepDay != State.Day)
        {
            record.vipRepDay = State.Day;
            Shop.Reputation.Add(1);
            Hud.ToastLater(Tr.Get("Hatırlı müşteri pek memnun: +1 itibar"));
        }
        State.MarkReviewsDirty();
    }

    void Thank(Shopper shopper, int spent, int tip)
    {
        var feet = shopper.Node.Position;
        if (View.Alive && People.Sight.Sees(shopper.Node, inShop: false))
        {
            WorldFx.Float(Tr.F("+{0} bahşiş", Money.Format(tip)), feet + new Vector3(0, 2, 0), WorldFx.Gold, size: 0.9f);
            CoinFx.Pop(feet + new Vector3(0.24f, 1.6f, 0));
        }
        Shop.Purse.Earn(tip, MoneyReason.Tip, feet + new Vector3(0, 1.2f, 0));
        Shop.Report(Deeds.GetTip);
        TellSoon(Tr.F("Hatırlı müşteri {0} bıraktı, {1} de bahşiş", Money.Format(spent), Money.Format(tip)));
    }

    // Or never: once others have paid, it would seem to be about them.
    void TellSoon(string line)
    {
        var latest = Time.Now + ToldWithin;
        Hud.ToastLater(() => Time.Now < latest ? line : null);
    }
}
