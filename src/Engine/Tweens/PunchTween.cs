/*
 * Swings one property of a node to and fro until it dies away. `Begin` notes the rest value, and
 * `Apply` adds `by` times what `Swing` gives for the share. Punches on the same node find each
 * other through its list of tweens and share one rest value.
 */
namespace Engine;

/// <summary>What of a node swings.</summary>
enum Punched { Position, Scale, Turn }

/// <summary>Swings around the start value and ends exactly on it.</summary>
sealed class PunchTween : Tween
{
    const float ShortestSwing = 0.05f;   // seconds

    readonly Node node;
    readonly Punched what;
    readonly Vector3 by;
    readonly float elasticity;
    readonly int swings;
    Vector3 from;
    Quaternion fromTurn;
    bool swinging;

    internal PunchTween(Node node, Punched what, Vector3 by, float seconds, int vibrato, float elasticity) : base(node, seconds)
    {
        (this.node, this.what, this.by, this.elasticity) = (node, what, by, elasticity);
        // Two at least, one to either side; beyond that none is shorter than `ShortestSwing`: 0.32
        // s with a vibrato of 10 gives 6.
        swings = Math.Max(2, Math.Min(vibrato, (int)(seconds / ShortestSwing)));
        Ease(Engine.Ease.Linear);
    }

    /// <summary>Notes the value to come back to; in the middle of another punch it is that one's.</summary>
    private protected override void Begin()
    {
        from = what == Punched.Scale ? node.Scale : node.LocalPosition;
        fromTurn = node.LocalRotation;
        // A start value read in mid-swing would leave the node off its place for good. This tween
        // is in the list too, but not yet `swinging`.
        for (var other = node.Tweens; other is not null; other = other.NextOfTarget)
            if (other is PunchTween { swinging: true } punch && punch.what == what) (from, fromTurn) = (punch.from, punch.fromTurn);
    }

    private protected override void Apply(float share)
    {
        // Once at rest, the node's own value is right for the next punch.
        swinging = share < 1;
        var offset = by * Swing(share);
        switch (what)
        {
            case Punched.Position: node.LocalPosition = from + offset; break;
            case Punched.Scale: node.Scale = from + offset; break;
            case Punched.Turn: node.LocalRotation = share >= 1 ? fromTurn : fromTurn * Maths.Euler(offset.X, offset.Y, offset.Z); break;
        }
    }

    float Swing(float share)
    {
        if (share >= 1) return 0;
        // With 6 swings, a share of 0.25 is halfway through swing 1, an odd one: -0.75 *
        // elasticity.
        var swing = (int)(share * swings);
        var size = (1 - share) * MathF.Sin(MathF.PI * (share * swings - swing));
        return (swing & 1) == 0 ? size : -size * elasticity;
    }
}
