/*
 * Shows the calendar and lets the player claim. The popup keeps no calendar state of its own:
 * Refresh reads everything from the daily service when the popup opens, after a claim, and when
 * Step notices that claiming has become possible or impossible. Claim takes the reward, lets the
 * coins fly, waits a moment and closes the popup.
 */
namespace Tarn;

/// <summary>The calendar of gifts: take today's, or twice as much after an advert.</summary>
public sealed partial class DailyRewardPopup : UIPopup
{
    const float LookEvery = 1;                                    // seconds
    const float FarewellSeconds = 0.4f;

    /// <summary>The days' cards, in the order of days.</summary>
    public DailyRewardCard[] Cards = [];
    public Button ClaimButton = null!;
    public override Button Main => ClaimButton;
    public Button? DoubleButton;
    public Label? TimerLabel;
    /// <summary>The row of buttons; it takes no room while there is nothing to take.</summary>
    public Node? Buttons;

    IDailyRewardService daily = null!;
    IRewardService rewards = null!;
    CoinFly? coinFly;
    float nextTimerUpdate;
    /// <summary>
    /// True from the press until the claim has ended. Disabled buttons alone would not do, because
    /// a Refresh during the advert enables them again.
    /// </summary>
    bool working;

    void Construct(IDailyRewardService dailyReward, IRewardService rewardService, CoinFly? coins) =>
        (daily, rewards, coinFly) = (dailyReward, rewardService, coins);

    protected override void OnInitialize()
    {
        ClaimButton.Clicked += () => Claim(doubled: false).Forget();
        if (DoubleButton.Alive) DoubleButton.Clicked += () => Claim(doubled: true).Forget();
    }

    protected override void OnShowing()
    {
        working = false;
        Refresh();
    }

    protected override void Step()
    {
        if (!IsVisible || Time.Real < nextTimerUpdate) return;
        nextTimerUpdate = Time.Real + LookEvery;
        // Refresh leaves the claim button active exactly when a claim is possible, so a difference
        // means the answer has changed since; otherwise only the countdown needs new text.
        if (daily.CanClaim == ClaimButton.Node.Active) UpdateTimer();
        else Refresh();                                           // a new day has begun
    }

    void Refresh()
    {
        for (var i = 0; i < Cards.Length; i++)
        {
            Cards[i].Node.Active = i < daily.DayCount;
            if (i < daily.DayCount) Cards[i].Set(i, daily.RewardFor(i), rewards, StateOf(i));
        }
        var canClaim = daily.CanClaim;
        if (Buttons.Alive) Buttons.Active = canClaim;
        Offer(ClaimButton, canClaim);
        if (DoubleButton.Alive) Offer(DoubleButton, canClaim && CanDouble);
        UpdateTimer();
    }

    /// <summary>
    /// With two days claimed and a gift waiting, days 0 and 1 are Claimed, day 2 is Today and the
    /// rest Upcoming. Once day 2 is taken, day 3 stays Upcoming until it can be claimed.
    /// </summary>
    DailyRewardCardState StateOf(int day)
    {
        if (day < daily.ClaimedCount) return DailyRewardCardState.Claimed;
        return day == daily.NextDay && daily.CanClaim ? DailyRewardCardState.Today : DailyRewardCardState.Upcoming;
    }

    /// <summary>
    /// Only currency can be doubled; the pattern also fails on null, when the calendar has no days.
    /// </summary>
    bool CanDouble => daily.OfferDouble && daily.RewardFor(daily.NextDay) is { Kind: RewardKind.Currency };

    static void Offer(Button button, bool on)
    {
        button.Node.Active = on;
        // Undoes the disabling in Claim, so that the buttons work again after a failed attempt.
        button.Interactable = true;
    }

    void UpdateTimer()
    {
        if (!TimerLabel.Alive) return;
        TimerLabel.Node.Active = !daily.CanClaim;
        if (!daily.CanClaim) TimerLabel.Text = Loc.Format("daily.next", NumberFormat.Duration(daily.TimeUntilNext.TotalSeconds));
    }

    async Task Claim(bool doubled)
    {
        if (working) return;
        working = true;
        ClaimButton.Interactable = false;
        if (DoubleButton.Alive) DoubleButton.Interactable = false;
        // Read before claiming, because the claim moves NextDay on and the coins would fly from
        // the wrong card.
        var day = daily.NextDay;
        var reward = doubled ? await daily.ClaimDoubled() : daily.Claim();
        // Null means that nothing was granted; the popup stays open so the player can try again.
        if (reward == null)
        {
            if (doubled) UI?.ShowToast(Loc.Get("toast.ad_unavailable"));
            working = false;
            Refresh();
            return;
        }
        Refresh();
        if (day < Cards.Length) await coinFly.Fly(rewards, reward, Cards[day].IconRect);
        await TaskExtensions.DelayRealtime(FarewellSeconds);
        working = false;
        Close().Forget();
    }
}
