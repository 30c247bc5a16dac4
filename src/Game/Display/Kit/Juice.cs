namespace Pennyway;

/// Hops, squashes and pops: how things move from hand to hand and how cards appear.
public static class Juice
{
    const float LandSeconds = 0.06f;
    const float SettleSeconds = 0.12f;

    /// Throws an item over to a place under `parent`; the sequence tells when it has landed, or that it never will.
    public static Sequence HopTo(Node item, Node parent, Vector3 localTarget, Quaternion localRotation,
        float duration = 0.22f, float height = 0.18f, Vector3? endScale = null)
    {
        item.StopTweens();
        item.Attach(parent, keepWorld: true);
        var rest = endScale ?? item.Scale;
        var hop = new Sequence();
        hop.Append(item.JumpTo(localTarget, height, 1, duration).Ease(Ease.Linear));
        hop.Join(item.TurnTo(localRotation, duration).Ease(Ease.OutCubic));
        // what shrinks to fit in among others does so as it arrives there, not in the hand
        if (endScale != null && rest.X < item.Scale.X) hop.Join(item.ScaleTo(rest, duration).Ease(Ease.InCubic));
        else if (endScale != null) hop.Join(item.ScaleTo(rest, duration * 0.75f).Ease(Ease.OutBack));
        hop.Insert(duration, item.ScaleTo(rest * new Vector3(1.08f, 0.88f, 1.08f), LandSeconds).Ease(Ease.OutQuad));
        hop.Insert(duration + LandSeconds, item.ScaleTo(rest, SettleSeconds).Ease(Ease.OutBack));
        hop.With(item);
        return hop;
    }

    /// Squash and stretch; a second one finishes the first, so nothing creeps.
    public static void Squash(Node? target, float amount = 0.1f, float duration = 0.25f)
    {
        if (!target.Alive) return;
        target.StopTweens(finish: true);
        Punch(target, amount, duration);
    }

    public static Tween? Squash(Node? target, float amount, float duration, Vector3 rest)
    {
        if (!target.Alive) return null;
        target.StopTweens(finish: true);
        target.Scale = rest;
        return Punch(target, amount, duration);
    }

    /// Pops a card or a mark in; also while the shop stands still.
    public static void PopIn(Node target, float duration = 0.28f)
    {
        target.StopTweens();
        target.Scale = new(0.6f);
        target.ScaleTo(1, duration).Ease(Ease.OutBack).Real().With(target);
    }

    /// For what comes to stay in the shop.
    public static void Grow(Node target, float duration = 0.45f, float after = 0.3f)
    {
        target.Scale = default;
        target.ScaleTo(1, duration).Ease(Ease.OutBack).Delay(after).With(target);
    }

    /// What belongs to the display moves even while the shop stands still.
    static Tween Punch(Node target, float amount, float duration)
    {
        var punch = target.PunchScale(new(amount, -amount, amount), duration, 6, 0.6f).With(target);
        return target is RectNode ? punch.Real() : punch;
    }
}
