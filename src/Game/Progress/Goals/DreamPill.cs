namespace Pennyway;

/// What the shop saves for, beside the next goal: in sight whenever the player looks round the shop. Where the goal has gone it takes its place.
sealed class DreamPill(NextGoal goals) : HudPart(goals.Shop)
{
    const float Wide = 372, Beside = AimPill.At + AimPill.Wide + 14;
    static readonly Color evening = new(0.97f, 0.6f, 0.72f), plate = new(1, 0.93f, 0.95f);

    readonly GoalPill pill = new(goals.Shop, "Dream", Wide, plate, evening, goals.FollowDream);
    bool any;

    /// `beside`: something stands where it would be alone.
    public void Step(bool beside)
    {
        pill.SetShown(any && !Hud.Coaching && Shop.FirstLooks.Came(FirstLooks.Dream));
        if (pill.Active) pill.Stand(beside ? Beside : AimPill.At);
    }

    public void Show(Goal dream, float fill, string value)
    {
        any = dream.Kind != GoalKind.None;
        if (!any) return;
        var done = fill >= 1;
        pill.Show(dream, done ? Tr.Get("Hazır: dokun!") : value, "", fill, done);
    }
}
