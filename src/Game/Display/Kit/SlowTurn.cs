namespace Pennyway;

/// <summary>Turns its picture slowly, round after round. In steps too small to see, because with each of them all that lies
/// under the picture is drawn anew.</summary>
sealed class SlowTurn : Component
{
    const float StepsInSecond = 30;

    /// <summary>How many seconds a whole round takes.</summary>
    public required float Seconds;

    float time;
    int steps;

    protected override void Step()
    {
        time = (time + Time.RealDelta) % Seconds;
        var now = (int)(time * StepsInSecond);
        if (now == steps) return;
        steps = now;
        Node.LocalRotation = Maths.Euler(0, 0, -360 * now / (StepsInSecond * Seconds));
    }
}
