namespace Pennyway;

/// <summary>The pill that names the player's next goal and how far it is.</summary>
sealed class NextGoalPill(NextGoal goals) : HudPart(goals.Shop)
{
    const float MostWidth = 468;                                          // canvas units: the row holds the buttons, both goals and a call
    static readonly Color plate = new(0.984f, 0.945f, 0.886f);

    readonly GoalPill pill = new(goals.Shop, "Aim", Pegs.Aim, MostWidth, plate, Palette.Mint, goals.Follow);
    bool any;

    public Sprite? Ready => any ? pill.Ready : null;

    public void Step() => pill.SetShown(any);

    public void Show(Goal goal, float fill, string value)
    {
        any = goal.Kind != GoalKind.None;
        if (!any) return;
        var done = fill >= 1 && goal.Kind != GoalKind.Level;
        pill.Show(goal, About(goal, done), done ? goal.Price : value, Math.Clamp(fill, 0, 1), done);
    }

    string About(Goal goal, bool done)
    {
        var tells = !done && goal is { Kind: GoalKind.Hands or GoalKind.Level, Reason.Length: > 0 };
        if (tells || goal.Kind == GoalKind.Treat) return goal.Reason;
        if (!done && goal.Cost > 0 && goals.Seen.CanAfford(goal.Cost)) return Tr.Get("Mala az para kalır");
        return Tr.Get(done ? "Hazır: dokun!" : "Sıradaki hedef");
    }
}
