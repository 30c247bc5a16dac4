namespace Pennyway;

/// The pill that names the player's next goal and how far it is. After the first days it folds once it has been read, as long as customers are in, and goes while only the player takes money; a tap on the level's star tells it once more.
sealed class AimPill(NextGoal goals) : HudPart(goals.Shop)
{
    const float Most = 490;                                               // canvas units
    const int OpenDays = 5;                                               // it stays on these
    static readonly Color plate = new(0.984f, 0.945f, 0.886f);

    readonly GoalPill pill = new(goals.Shop, "Aim", Pegs.Aim, Most, plate, Palette.Mint, goals.Follow);
    bool any;

    public void Step()
    {
        var told = Shop.State.Day <= OpenDays || !Shop.Day.CustomersIn || pill.Reading;
        pill.SetShown(any && (told || !Shop.Pace.Alone), told);
    }

    public void Tell() => pill.Tell();

    public void Show(Goal goal, float fill, string value)
    {
        any = goal.Kind != GoalKind.None;
        if (!any) return;
        var (done, treat) = (fill >= 1 && goal.Kind != GoalKind.Level, goal.Kind == GoalKind.Treat);
        var about = treat || !done && goal is { Kind: GoalKind.Hands or GoalKind.Level, Reason.Length: > 0 } ? goal.Reason : Tr.Get(done ? "Hazır: dokun!" : "Sıradaki hedef");
        pill.Show(goal, about, done ? goal.Price : value, Math.Clamp(fill, 0, 1), done);
    }
}
