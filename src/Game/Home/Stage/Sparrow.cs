namespace Pennyway;

/// A small bird: bows for a crumb now and then, and hops round to the next.
sealed class Sparrow : Component
{
    const float Every = 2.6f, Bows = 0.9f, Bow = 48, Facing = 46, Turn = 24;        // seconds, degrees

    protected override void Step()
    {
        var (turns, now) = ((int)(Time.Real / Every), Time.Real % Every);
        float bow = now < Bows ? MathF.Abs(MathF.Sin(2 * MathF.PI * now / Bows)) : 0, hop = Math.Clamp((now - Bows - 0.4f) / 0.22f, 0, 1);
        float from = Turn * MathF.Sin(1.9f * turns), to = Turn * MathF.Sin(1.9f * (turns + 1));
        Node.LocalRotation = Maths.Euler(0, Facing + from + (to - from) * hop, 0) * Maths.Euler(-Bow * bow, 0, 0);
        Node.LocalPosition = Node.LocalPosition with { Y = 0.05f * MathF.Sin(MathF.PI * hop) };
    }
}
