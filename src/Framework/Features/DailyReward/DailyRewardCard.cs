/*
 * Draws one calendar day from its reward and state. Set does all the work and can be called again
 * whenever the state changes; parts that a card lacks are skipped.
 */
namespace Tarn;

public enum DailyRewardCardState { Claimed, Today, Upcoming }

/// <summary>One day of the calendar.</summary>
public sealed class DailyRewardCard : Component
{
    const float ClaimedAlpha = 0.55f;

    public Label? DayLabel, AmountLabel;
    public Image? Icon;
    public Node? ClaimedMark, TodayHighlight;
    /// <summary>What shows in place of picture and amount until the gift is taken.</summary>
    public Node? Wrapping;
    public CanvasGroup? Group;

    /// <summary>
    /// Where coins start their flight; a card without a picture offers its own rectangle instead.
    /// </summary>
    public RectNode IconRect => Icon.IfAlive?.Rect ?? Rect;

    public void Set(int day, Reward? reward, IRewardService rewards, DailyRewardCardState state)
    {
        // Days count from 0 in code and from 1 on screen.
        if (DayLabel.Alive) DayLabel.Text = Loc.Format("daily.day", day + 1);
        rewards.Picture(Icon, reward);
        if (AmountLabel.Alive) AmountLabel.Text = rewards.LabelOf(reward);
        // Wrapping and contents exclude each other: today's and upcoming gifts stay wrapped, and
        // only a claimed one shows its picture and amount.
        if (Wrapping.Alive)
        {
            Wrapping.Active = state != DailyRewardCardState.Claimed;
            if (Icon.Alive) Icon.Node.Active = !Wrapping.Active;
            if (AmountLabel.Alive) AmountLabel.Node.Active = !Wrapping.Active;
        }
        if (ClaimedMark.Alive) ClaimedMark.Active = state == DailyRewardCardState.Claimed;
        if (TodayHighlight.Alive) TodayHighlight.Active = state == DailyRewardCardState.Today;
        if (Group.Alive) Group.Alpha = state == DailyRewardCardState.Claimed ? ClaimedAlpha : 1;
    }
}
