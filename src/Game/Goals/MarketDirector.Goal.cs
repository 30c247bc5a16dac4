/*
 * Polls on a real-time timer for the goal to aim at and hands it to Hud.ShowAim with its progress.
 * The goal shown before is cheered if it was met and another takes its place. GoalProgress gives
 * each kind a fill from 0 to 1 and a text.
 */
namespace Pennyway;

/// The pill with the one next thing to aim for.
partial class MarketDirector
{
    const float GoalEvery = 0.4f;                                         // seconds of real time

    Goal shownGoal = Goal.None;
    float goalAt;

    partial void UpdateGoal()
    {
        if (Time.Real < goalAt) return;
        goalAt = Time.Real + GoalEvery;
        if (mode != MarketMode.Roam || Hud.ModalOpen || Guided)
        {
            Hud.ShowAim(Goal.None, 0, "");
            return;
        }

        CalendarHintTick();
        var next = MarketGoals.Next(this);
        // Must run before shownGoal is overwritten. The early return above keeps shownGoal, so a
        // goal met while the display was empty can still be cheered later.
        if (shownGoal.Kind != GoalKind.None && next.Id != shownGoal.Id && MarketGoals.Met(this, shownGoal)) CheerGoal(shownGoal);
        shownGoal = next;
        var (fill, value) = GoalProgress(next);
        Hud.ShowAim(next, fill, value);
    }

    partial void CalendarHintTick();

    void CheerGoal(Goal met)
    {
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        if (WorldFx.InView(View, 0.5f, 0.6f, 4, 1, out var at, out var scale)) WorldFx.Ribbons(at, 12, scale);
        Hud.Toast(Tr.F("Hedef tamam: {0}", met.Title));
    }

    (float Fill, string Value) GoalProgress(Goal goal)
    {
        var data = State.Data;
        switch (goal.Kind)
        {
            case GoalKind.Level: return (Progress.Fill, Tr.F("Sv {0}", Progress.Level));
            case GoalKind.Star:
                // With steps 10 and 30 and one star, a reputation of 15 fills 5 / 20 = 0.25 but
                // reads "15 / 30".
                var (low, high) = (RepStars == 0 ? 0 : StarSteps[RepStars - 1], StarSteps[RepStars]);
                return (Share(data.reputation - low, high - low), $"{data.reputation} / {high}");
            case GoalKind.Week: return (Share(data.week.progress, data.week.target), $"{Math.Min(data.week.progress, data.week.target)} / {data.week.target}");
            case GoalKind.Quest: return ChipQuest is { } quest ? (Share(quest.progress, quest.target), $"{Math.Min(quest.progress, quest.target)} / {quest.target}") : (0, "");
            default:
                // Cut down to a multiple of 100: 1,250 of 5,000 shows 1,200, while the fill stays
                // exact at 0.25.
                var saved = Math.Min(Coins, goal.Cost) / 100 * 100;
                return (goal.Cost < 1 ? 1 : Share(Coins, goal.Cost), $"{Money.Whole(saved)} / {Money.Whole(goal.Cost)}");
        }
    }

    static float Share(float part, float whole) => whole < 1 ? 0 : Math.Clamp(part / whole, 0, 1);
}
