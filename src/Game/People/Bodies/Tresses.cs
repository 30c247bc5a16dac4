namespace Pennyway;

/// <summary>Lets long hair, plaits and tails follow the head a moment late, and swing once past it.
/// Sits on the node that they hang on.</summary>
[Order(Late = FrameOrder.Late.Hair)]
public sealed class Tresses : Component
{
    const float SwingRate = 9;                                            // radians a second
    const float Damping = 0.5f;
    const float MostBehind = 14;                                          // degrees that it stays behind
    const float SuddenTurn = 60;                                          // in a frame that no head turns
    const float StillWithin = 0.05f;                                      // that nobody sees

    Quaternion was;
    Vector2 behind, speed;                                                // degrees round the head's upright and its ears, and a second

    protected override void OnEnabled()
    {
        (behind, speed) = (default, default);
        if (Node.Parent is { } head) was = head.Rotation;
        Node.LocalRotation = Quaternion.Identity;
    }

    protected override void LateStep()
    {
        if (Node.Parent is not { } head || Time.Delta <= 0) return;
        var now = head.Rotation;
        var turned = Quaternion.Conjugate(was) * now;
        was = now;
        if (turned.W < 0) turned = -turned;
        var step = new Vector2(turned.Y, turned.X) * (360 / MathF.PI);    // small turns
        if (step == default && behind == default) return;
        behind -= step.LengthSquared() > SuddenTurn * SuddenTurn ? default : step;
        Maths.Swing(ref behind.X, ref speed.X, 0, SwingRate * SwingRate, 2 * Damping * SwingRate, Time.Delta);
        Maths.Swing(ref behind.Y, ref speed.Y, 0, SwingRate * SwingRate, 2 * Damping * SwingRate, Time.Delta);
        if (behind.Length() is > MostBehind and var far) behind *= MostBehind / far;
        if (behind.LengthSquared() < StillWithin * StillWithin && speed.LengthSquared() < 1) (behind, speed) = (default, default);
        Node.LocalRotation = Maths.Euler(behind.Y, behind.X, 0);
    }
}
