/*
 * Shows today's missions with their claims and bonus, and counts down to the next day. Refresh
 * reads the service and binds the rows again, while Step renews the timer text. The buttons of the
 * rows and of the bonus go through Take, which claims from the service, refreshes and lets the
 * coins fly.
 */
namespace Tarn;

/// <summary>Today's missions, and the bonus for all of them.</summary>
public sealed partial class DailyMissionsPopup : UIPopup
{
    const float TimerEvery = 0.5f;                                // seconds

    public RectNode List = null!;
    /// <summary>The row that is copied for each mission.</summary>
    public MissionRowView? RowTemplate;
    public Label? TimerLabel, BonusLabel, BonusProgressLabel;
    public Button? BonusButton;
    public RectNode? BonusIcon;
    public Node? BonusDoneMark;

    readonly List<MissionRowView> rows = [];
    IDailyMissionsService missions = null!;
    IRewardService rewards = null!;
    Scope container = null!;
    IHapticService? haptics;
    CoinFly? coinFly;
    float nextTimer;
    bool working;

    void Construct(
        IDailyMissionsService dailyMissions, IRewardService rewardService, Scope scope, IHapticService? buzzes, CoinFly? coins) =>
        (missions, rewards, container, haptics, coinFly) = (dailyMissions, rewardService, scope, buzzes, coins);

    protected override void OnInitialize()
    {
        if (RowTemplate.Alive) RowTemplate.Node.Active = false;
        if (BonusButton.Alive) BonusButton.Clicked += () => Take(() => missions.ClaimBonus(), BonusIcon).Forget();
    }

    protected override void OnShowing()
    {
        working = false;
        Refresh();
    }

    protected override void Step()
    {
        if (!IsVisible || Time.Real < nextTimer) return;
        nextTimer = Time.Real + TimerEvery;
        var left = missions.TimeUntilReset.TotalSeconds;
        if (TimerLabel.Alive) TimerLabel.Text = Loc.Format("missions.reset", NumberFormat.Duration(left));
        // Refresh sets nextTimer back to 0, so during the last second the service is asked at each
        // step instead of every half second.
        if (left < 1) Refresh();                                  // until the new day is there
    }

    void Refresh()
    {
        // Reading Missions makes the service change over to a new day if one has begun.
        var today = missions.Missions;
        while (rows.Count < today.Count && RowTemplate.Alive) rows.Add(NewRow(RowTemplate));
        // Rows are kept for reuse: with 3 rows and 2 missions the third is hidden, not destroyed.
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Node.Active = i < today.Count;
            if (i < today.Count) rows[i].Bind(i, today[i], rewards, row => Take(() => missions.Claim(row.Index), row.RewardIcon).Forget());
        }

        var claimed = today.Count(mission => mission.Claimed);
        if (BonusProgressLabel.Alive) BonusProgressLabel.Text = $"{claimed}/{today.Count}";
        if (BonusLabel.Alive) BonusLabel.Text = rewards.LabelOf(missions.CompletionBonus);
        if (BonusButton.Alive)
        {
            BonusButton.Node.Active = !missions.BonusClaimed;
            BonusButton.Interactable = missions.BonusReady;
        }
        if (BonusDoneMark.Alive) BonusDoneMark.Active = missions.BonusClaimed;
        nextTimer = 0;
    }

    /// <summary>
    /// Copies the hidden template into the list. The caller adds the row to rows afterwards, so the
    /// first name is Mission1.
    /// </summary>
    MissionRowView NewRow(MissionRowView template)
    {
        var node = template.Node.Copy(List);
        node.Name = $"Mission{rows.Count + 1}";
        // The copy gets its services before it is switched on.
        container.Inject(node);
        node.Active = true;
        return node.Get<MissionRowView>()!;
    }

    // One claim at a time; the wallet has the money before the coins fly.
    async Task Take(Func<Reward?> claim, RectNode? from)
    {
        if (working) return;
        working = true;
        // On null nothing was paid, so there is no buzz and no flight. Otherwise the first Refresh
        // shows the claim at once, while working stays set until the coins have flown, and taps in
        // between are ignored.
        if (claim() is { } reward)
        {
            haptics?.Play(HapticType.Success);
            Refresh();
            await coinFly.Fly(rewards, reward, from);
        }
        working = false;
        Refresh();
    }
}
