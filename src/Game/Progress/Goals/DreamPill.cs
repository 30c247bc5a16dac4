/*
 * Presents the shop's dream in a GoalPill of its own: Show stores whether there is one and fills
 * the pill, and Step decides whether it is seen.
 */
namespace Pennyway;

/// <summary>The pill for what the shop saves for, beside the next goal.</summary>
sealed class DreamPill(NextGoal goals) : HudPart(goals.Shop)
{
    const float MostWidth = 430;                                          // canvas units
    static readonly Color evening = new(0.97f, 0.6f, 0.72f);
    static readonly Color plate = new(1, 0.93f, 0.95f);

    readonly GoalPill pill = new(goals.Shop, "Dream", Pegs.Dream, MostWidth, plate, evening, goals.FollowDream);
    bool any;

    /// <summary>
    /// Needs the check on any, since Show leaves the pill untouched when the dream is None.
    /// </summary>
    public Sprite? Ready => any ? pill.Ready : null;

    public void Step() => pill.SetShown(any && Shop.FirstLooks.Came(FirstLooks.Dream));

    public void Show(Goal dream, float fill, string value)
    {
        any = dream.Kind != GoalKind.None;
        if (!any) return;
        var done = fill >= 1;
        pill.Show(dream, done ? Tr.Get("Hazır: dokun!") : value, done ? dream.Price : "", fill, done);
    }
}
