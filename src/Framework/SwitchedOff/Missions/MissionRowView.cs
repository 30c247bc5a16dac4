/*
 * Shows one daily mission as a row and passes a press of its button on to whoever bound it. Bind
 * copies the mission's state into the widgets and keeps no reference to the mission, so it must
 * run again after progress or a claim. OnCreated connects the button once.
 */
namespace Tarn;

/// <summary>One mission of the day: how far it is, what it pays, and the button that takes it.</summary>
public sealed class MissionRowView : Component
{
    const float ClaimedAlpha = 0.6f;

    public Label? TextLabel, ProgressLabel, RewardLabel;
    public ProgressBar? Bar;
    public Image? RewardPicture;
    public Button? ClaimButton;
    public Node? DoneMark;
    public CanvasGroup? Group;

    Action<MissionRowView>? claimed;

    public int Index { get; private set; }
    /// <summary>
    /// Falls back to the row's own rectangle, so a caller gets a place on screen even without a
    /// picture.
    /// </summary>
    public RectNode RewardIcon => RewardPicture.IfAlive?.Rect ?? Rect;

    public void Bind(int index, DailyMission mission, IRewardService rewards, Action<MissionRowView> onClaim)
    {
        (claimed, Index) = (onClaim, index);
        if (TextLabel.Alive) TextLabel.Text = mission.Text;
        // Target is at least 1, so this cannot divide by zero; 3 of 4 gives 0.75.
        if (Bar.Alive) Bar.SetValue((float)mission.Progress / mission.Target, animate: false);
        if (ProgressLabel.Alive) ProgressLabel.Text = NumberFormat.Currency(mission.Progress) + "/" + NumberFormat.Currency(mission.Target);
        rewards.Picture(RewardPicture, mission.Reward);
        if (RewardLabel.Alive) RewardLabel.Text = rewards.LabelOf(mission.Reward);
        if (ClaimButton.Alive)
        {
            ClaimButton.Node.Active = !mission.Claimed;
            ClaimButton.Interactable = mission is { IsComplete: true, Claimed: false };
        }
        if (DoneMark.Alive) DoneMark.Active = mission.Claimed;
        if (Group.Alive) Group.Alpha = mission.Claimed ? ClaimedAlpha : 1;
    }

    protected override void OnCreated()
    {
        // Reads the field at the press, so binding again replaces the receiver instead of adding a
        // second one.
        if (ClaimButton.Alive) ClaimButton.Clicked += () => claimed?.Invoke(this);
    }
}
