using static Pennyway.CardKit;

namespace Pennyway;

/// What the shop saves for, as a thought beside the next goal: in sight whenever the player looks round the shop. Where the goal has gone it takes its place.
sealed class DreamPill(NextGoal goals) : HudPart(goals.Shop)
{
    const float Wide = 316, Beside = AimPill.At + AimPill.Wide + 68;
    static readonly Color evening = new(0.97f, 0.6f, 0.72f), plate = new(1, 0.93f, 0.95f);

    readonly GoalPill pill = new(goals.Shop, "Dream", Wide, plate, evening, goals.FollowDream);
    readonly List<RectNode> puffs = [];                                   // lead to it from the next goal
    bool any;

    /// `beside`: something stands where it would be alone.
    public void Step(bool beside)
    {
        pill.SetShown(any && !Hud.Coaching);
        if (!pill.Active) return;
        pill.Stand(beside ? Beside : AimPill.At);
        foreach (var puff in puffs) puff.Active = beside;
    }

    public void Show(Goal dream, float fill, string value)
    {
        any = dream.Kind != GoalKind.None;
        if (!any) return;
        var done = fill >= 1;
        pill.Show(dream, done ? Tr.Get("Hazır: dokun!") : value, "", fill, done);
        if (puffs.Count > 0 && puffs[0].Alive) return;
        puffs.Clear();
        for (var i = 0; i < 2; i++)
        {
            var puff = UIBuild.Panel("Puff", pill.Rect!, Palette.Cream, raycast: false);
            UIKit.Skin(puff, "hint");
            puffs.Add(UIBuild.Anchor(puff.Rect, LeftMiddle, new(-62 + 24 * i, -16 + 10 * i), new(18 + 14 * i)));
        }
    }
}
