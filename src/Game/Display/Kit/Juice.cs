namespace Pennyway;

/// <summary>Hops, squashes and pops: how things move from hand to hand and how cards appear.</summary>
public static class Juice
{
    /// <summary>Throws an item over to a place under `parent`; the sequence tells when it has landed, or that it never will.</summary>
    public static Sequence HopTo(Node item, Node parent, Vector3 localTarget, Quaternion localRotation,
        float duration = 0.22f, float height = 0.18f, Vector3? endScale = null)
    {
        item.StopTweens();
        item.Attach(parent, keepWorld: true);
        var hop = new Sequence();
        hop.Append(item.HopTo(localTarget, localRotation, endScale, height, duration).Ease(Ease.Linear)).With(item);
        return hop;
    }

    /// <summary>Squashes and stretches something; a second squash finishes the first, so nothing creeps.</summary>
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

    /// <summary>Lets a card or a mark pop in, also while the shop stands still.</summary>
    public static void PopIn(Node target, float duration = 0.28f)
    {
        target.StopTweens();
        target.Scale = new(0.6f);
        target.ScaleTo(1, duration).Ease(Ease.OutBack).Real().With(target);
    }

    /// <summary>Lets something that comes to stay in the shop grow to its size.</summary>
    public static void Grow(Node target, float duration = 0.45f, float after = 0.3f)
    {
        target.Scale = default;
        target.ScaleTo(1, duration).Ease(Ease.OutBack).Delay(after).With(target);
    }

    // What belongs to the display moves even while the shop stands still.
    static Tween Punch(Node target, float amount, float duration)
    {
        var punch = target.PunchScale(new(amount, -amount, amount), duration, 6, 0.6f).With(target);
        return target is RectNode ? punch.Real() : punch;
    }
}
