/*
 * Keeps the pill showing the next goal with its bar, and cheers when the goal shown before has
 * been met. UpdateGoal runs at most once per GoalEvery, hides the pill outside roaming, and
 * otherwise compares GoalStamp with the last stamp, so that MarketGoals.Next is asked only after a
 * change. GoalProgress then turns the goal into a fill from 0 to 1 and a text.
 */
namespace Pennyway;

/// The pill with the one next thing to aim for.
partial class MarketDirector
{
    const float GoalEvery = 0.4f;                                         // seconds of real time

    Goal shownGoal = Goal.None;
    float goalAt;
    int layoutChanges, goalStamp;                                         // the stamp of what the goal was chosen from; 0: choose again

    partial void UpdateGoal()
    {
        if (Time.Real < goalAt) return;
        goalAt = Time.Real + GoalEvery;
        if (mode != MarketMode.Roam || Hud.ModalOpen || Guided)
        {
            // No stamp equals 0, so the goal is chosen again on return. shownGoal is kept, so one
            // met in build mode is still cheered then.
            goalStamp = 0;
            Hud.ShowAim(Goal.None, 0, "");
            return;
        }

        var stamp = GoalStamp();
        if (stamp == goalStamp) return;
        goalStamp = stamp;
        var next = MarketGoals.Next(this);
        // A goal can also give way to another without being met, so a new id alone is no reason to
        // cheer.
        if (shownGoal.Kind != GoalKind.None && next.Id != shownGoal.Id && MarketGoals.Met(this, shownGoal)) CheerGoal(shownGoal);
        shownGoal = next;
        var (fill, value) = GoalProgress(next);
        Hud.ShowAim(next, fill, value);
    }

    /// Changes with anything that may bring another goal, or move its bar. Choosing one looks through the whole catalogue.
    int GoalStamp()
    {
        // Whatever MarketGoals.Next or GoalProgress comes to depend on belongs in here too, or the
        // pill stays stale until something else changes.
        var data = State.Data;
        var stamp = new HashCode();
        stamp.Add(layoutChanges);
        stamp.Add(Coins);
        stamp.Add((data.level, data.xp, data.floors, data.reputation));
        stamp.Add((data.licenses.Count, data.decor.Count, data.projects.Count));
        stamp.Add((data.kiosk, data.kioskRemoved, data.smartPos, ScannerGunOwned));
        stamp.Add((data.week.key, data.week.progress, data.week.done));
        if (Quests.Book != null) foreach (var quest in Quests.Book.quests) stamp.Add((quest.startDay, quest.progress, quest.claimed));
        stamp.Add(Tr.Language);
        // The lowest bit is set so that the stamp can't be 0, which means "choose again".
        return stamp.ToHashCode() | 1;
    }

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
                // The bar runs from the last star to the next, the text shows the whole
                // reputation: with steps at 100 and 250, 160 points fill 0.4 and read "160 / 250".
                // There must be a further star, as RepStars indexes its step.
                var (low, high) = (RepStars == 0 ? 0 : ShopStars.Steps[RepStars - 1], ShopStars.Steps[RepStars]);
                return (Share(data.reputation - low, high - low), $"{data.reputation} / {high}");
            case GoalKind.Week: return (Share(data.week.progress, data.week.target), $"{Math.Min(data.week.progress, data.week.target)} / {data.week.target}");
            case GoalKind.Quest: return ChipQuest is { } quest ? (Share(quest.progress, quest.target), $"{Math.Min(quest.progress, quest.target)} / {quest.target}") : (0, "");
            default:
                // Rounded down to whole hundreds for the text only: 1250 of 4000 cents reads as
                // 1200 but fills 0.3125. A goal without a cost has a full bar.
                var saved = Math.Min(Coins, goal.Cost) / 100 * 100;
                return (goal.Cost < 1 ? 1 : Share(Coins, goal.Cost), $"{Money.Whole(saved)} / {Money.Whole(goal.Cost)}");
        }
    }

    /// <summary>
    /// A whole below 1 gives 0 instead of a division by zero; parts beyond either end are clamped.
    /// </summary>
    static float Share(float part, float whole) => whole < 1 ? 0 : Math.Clamp(part / whole, 0, 1);
}
