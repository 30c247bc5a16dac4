namespace Pennyway;

/// <summary>The mailbox: a small gift every day, gifts for days of play, and the count on its button.</summary>
public sealed partial class Mailbox(ShopDirector shop) : Feature(shop)
{
    const string Seen = "mail";
    const float MilestoneToastAfter = 3.2f;                               // seconds
    const float RibbonAfter = 0.4f;                                       // seconds
    const float LookEvery = 5;                                            // of real time: midnight comes by itself
    /// <summary>After how many days of play the shop has its ceremony.</summary>
    public const int CeremonyDays = 7;

    /// <summary>Gifts for days of play, in cents.</summary>
    public static readonly (int OpenDays, int Cents)[] Milestones =
        [(3, 5000), (7, 15000), (14, 25000), (21, 30000), (30, 50000), (45, 60000), (60, 80000), (90, 120000)];

    IDailyRewardService? daily;
    OpeningArch? openArch;
    float nextLook;

    MailCard Card => field ??= new(this);

    /// <summary>The framework's daily gifts; null in a game without them.</summary>
    public IDailyRewardService? Daily => daily is { IsEnabled: true } ? daily : null;

    public int OpenDays => State.Data.openDays;

    /// <summary>The number of the next gift for days of play; -1 once all are taken.</summary>
    public int NextMilestone => State.Data.openClaimed < Milestones.Length ? State.Data.openClaimed : -1;
    public bool MilestoneWaiting => NextMilestone >= 0 && OpenDays >= Milestones[NextMilestone].OpenDays;
    public int Gifts => (DailyWaits ? 1 : 0) + (MilestoneWaiting ? 1 : 0);
    int Waiting => Shop.Regulars.Unread + Gifts + Shop.FreeGifts.Gifts;

    bool DailyWaits => Daily is { IsUnlocked: true, CanClaim: true };

    public override void Start()
    {
        Hud.Rounds.Add(NewsAt.Mail, "letter", Tr.Get("Posta"), Open);
        if (State.Data.openArch) RaiseArch(animate: false);
        daily = Shop.Optional<IDailyRewardService>();
        if (daily != null) daily.Changed += Refresh;
        Refresh();
    }

    public override void End()
    {
        if (daily != null) daily.Changed -= Refresh;
    }

    public override void Morning()
    {
        var data = State.Data;
        if (data.openDays == 0 && State.Day > 1) data.openDays = Math.Max(1, State.Day / 5);      // saves from before the count
        var today = $"{Time.Utc().ToLocalTime():yyyy-MM-dd}";
        int later = string.CompareOrdinal(today, data.lastOpenDate);
        if (later != 0)
        {
            data.lastOpenDate = today;
            State.MarkDirty();
        }
        if (later > 0)                                                    // a clock put back brings no new day
        {
            data.openDays++;
            TellMilestone();
        }
        Refresh();
    }

    public override void Step()
    {
        if (Time.Real < nextLook) return;
        nextLook = Time.Real + LookEvery;
        Refresh();
    }

    public void Refresh() => Hud.Rounds.Set(NewsAt.Mail, !Shop.Guided, Waiting);

    void TellMilestone()
    {
        if (!MilestoneWaiting) return;
        Shop.Later(MilestoneToastAfter, () => Hud.ToastLater(Tr.F("Beraber {0}. günümüz: posta kutusunda hediyen var", OpenDays)));
    }

    public void Open()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        Card.Show();
        State.Once(Seen);
    }

    /// <summary>Takes today's gift.
    /// The framework pays into the purse and remembers the day, whichever of its doors the gift was taken through.</summary>
    public bool ClaimDaily(Vector2 from, int times = 1)
    {
        if (!DailyWaits || Daily!.Claim(times) is not { } reward) return false;
        Shop.Purse.FlyCoins(reward.Amount, from);
        Hud.Toast(Tr.F("Hediye: <b>+{0}</b>", Money.Whole(reward.Amount)));
        Sounds.Register();
        Haptics?.Play(HapticType.Success);
        Refresh();
        return true;
    }

    public bool MayDouble => DailyWaits && Shop.Favours.Ready(Favours.DailyGift);

    public void ClaimDailyTwice(Vector2 from, Action done) => Shop.Favours.Ask(Favours.DailyGift, () =>
    {
        if (ClaimDaily(from, 2)) done();
    });

    public override IEnumerable<Finding> Check()
    {
        if (State.Data.openClaimed < 1) yield break;
        var days = Milestones[Math.Min(State.Data.openClaimed, Milestones.Length) - 1].OpenDays;
        if (OpenDays < days) yield return $"the gift for {days} days of play was taken after {OpenDays}";
    }

    public bool ClaimMilestone(Vector2 from)
    {
        if (!MilestoneWaiting) return false;
        var (days, cents) = Milestones[State.Data.openClaimed++];
        if (days == CeremonyDays)
        {
            State.Data.openArch = true;
            Shop.Later(RibbonAfter, CutRibbon);
        }
        State.MarkDirty();
        Shop.Purse.Earn(cents, MoneyReason.OpenDays, from);
        Sounds.Medal();
        Haptics?.Play(HapticType.Success);
        Refresh();
        return true;
    }

    void CutRibbon()
    {
        RaiseArch(animate: true);
        Hud.Toast(Tr.Get("Açılış töreni! Kurdele kesildi, kapıya balon kemeri"));
        Sounds.LevelUp();
        WorldFx.StampPop(OpeningArch.Ribbon, Catalog.Icon("star"));
        Haptics?.Play(HapticType.Success);
        var page = Tr.Get("Dükkânın ilk haftası doldu: kurdeleyi kestik, balonları astık. Bana balon yasak.");
        Shop.Diary.Write("opening_week", page, "star", at: new Vector3(ShopDoor.DoorX, 0.2f, -0.2f), told: true);
    }

    void RaiseArch(bool animate)
    {
        if (!openArch.Alive) openArch = OpeningArch.Create(Shop.Node, Catalog, animate);
    }

    /// <summary>Opens a letter by itself while nobody waits for the player.</summary>
    public override bool OpenWaiting()
    {
        if (LetterOnItsWay || !Shop.Workload.SceneMayCome) return false;
        if (!Shop.Regulars.NextUnread(out var regular, out int letter)) return false;
        Shop.Notebook.ShowLetter(regular!, letter, null);
        return true;
    }

    /// <summary>Opens the next new letter, which leads back to the mailbox.</summary>
    public void ReadLetter()
    {
        if (Shop.Regulars.NextUnread(out var regular, out int letter)) Shop.Notebook.ShowLetter(regular!, letter, Card.Show);
    }
}
