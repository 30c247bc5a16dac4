/*
 * Keeps the mailbox's rules for the director: what waits in it, what a gift pays and when the
 * opening ceremony happens. InitRetention puts a saved arch back, fetches the daily gifts and
 * listens to them; EndRetention stops listening. The claims check that a gift is due, pay or show
 * it, and finish in RefreshMail, which sends the new count to the button. Progress through the
 * gifts for days of play is a single index in the save, openClaimed.
 */
namespace Pennyway;

/// The mailbox: a small gift every day, gifts for days of play, and the count on its button.
partial class MarketDirector
{
    const string MailSeen = "mail";
    const float MilestoneToastAfter = 3.2f, RibbonAfter = 0.4f;           // seconds
    public const int CeremonyDays = 7;

    /// <summary>
    /// Kept even while the service is disabled, so that EndRetention unsubscribes from the same
    /// object. Other code reads it through Daily.
    /// </summary>
    IDailyRewardService? daily;
    OpeningArch? openArch;

    /// Null in a game without daily gifts.
    public IDailyRewardService? Daily => daily is { IsEnabled: true } ? daily : null;

    public int OpenDays => State.Data.openDays;

    /// -1 once all are taken.
    public int NextMilestone => State.Data.openClaimed < OpenMilestones.Length ? State.Data.openClaimed : -1;
    /// <summary>
    /// The test for -1 has to come first, or the index would fall outside the table.
    /// </summary>
    public bool MilestoneWaiting => NextMilestone >= 0 && OpenDays >= OpenMilestones[NextMilestone].OpenDays;
    /// <summary>
    /// Three unread letters, a daily gift and a due milestone make 5. Several due milestones still
    /// count as one, because they are taken in order.
    /// </summary>
    public int MailWaiting => Regulars.Unread + (DailyWaits ? 1 : 0) + (MilestoneWaiting ? 1 : 0);

    bool DailyWaits => Daily is { IsUnlocked: true, CanClaim: true };

    partial void InitRetention()
    {
        // The ceremony is long over here, so the arch simply stands there.
        if (State.Data.openArch) RaiseArch(animate: false);
        daily = Optional<IDailyRewardService>();
        if (daily != null) daily.Changed += RefreshMail;
        RefreshMail();
    }

    partial void EndRetention()
    {
        if (daily != null) daily.Changed -= RefreshMail;
    }

    partial void RefreshMail() => Hud.SetMail(!Guided, MailWaiting);

    void TellMilestone()
    {
        // Whether a gift waits is decided now, but OpenDays is read when the toast appears.
        if (MilestoneWaiting) Later(MilestoneToastAfter, () => Hud.Toast(Tr.F("Dükkan {0} gündür açık! Posta kutusuna bak", OpenDays)));
    }

    public void OpenMail()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        Hud.ShowMail();
        Once(MailSeen);
    }

    /// The framework pays into the purse and remembers the day, whichever of its doors the gift was taken through.
    public bool ClaimDaily(Vector2 from)
    {
        // A null reward changes nothing here. The coins are for show: calling Earn as
        // ClaimMilestone does would pay the gift twice.
        if (!DailyWaits || Daily!.Claim() is not { } reward) return false;
        FlyCoins(reward.Amount, CoinsFor(reward.Amount), from);
        Sounds.Register();
        Haptics?.Play(HapticType.Success);
        RefreshMail();
        return true;
    }

    public bool ClaimMilestone(Vector2 from)
    {
        if (!MilestoneWaiting) return false;
        // Reads the current gift, then moves the index on, so a second press meets the next gift's
        // own day limit.
        var (days, cents) = OpenMilestones[State.Data.openClaimed++];
        if (days == CeremonyDays)
        {
            // Set before the delay, so that a saved game brings the arch back through
            // InitRetention even if the ribbon was never cut.
            State.Data.openArch = true;
            Later(RibbonAfter, CutRibbon);
        }
        State.MarkDirty();
        Earn(cents, "open_days", from);
        Sounds.Medal();
        Haptics?.Play(HapticType.Success);
        RefreshMail();
        return true;
    }

    void CutRibbon()
    {
        RaiseArch(animate: true);
        Hud.Toast(Tr.Get("Açılış töreni! Kurdele kesildi, kapıya balon kemeri"));
        Sounds.LevelUp();
        WorldFx.StampPop(OpeningArch.Ribbon, Catalog.Icon("star"));
        Haptics?.Play(HapticType.Success);
        Note("opening_week", Tr.Get("Dükkanın ilk haftası doldu: kurdeleyi kestik, kapıya balon kemeri astık."), "star");
    }

    void RaiseArch(bool animate)
    {
        // Keeps a second arch from being built over a living one.
        if (!openArch.Alive) openArch = OpeningArch.Create(Node, Catalog, animate);
    }

    /// Reading happens in the notebook, one regular at a time.
    public void ReadLetters()
    {
        Hud.CloseModal();
        Later(0.2f, OpenNotebook);
    }

    public void RereadLetters(RegularDefinition? only, Action? after)
    {
        Sounds.Click();
        Hud.ShowKeptLetters(KeptLetters(only), after);
    }
}
