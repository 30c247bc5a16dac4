namespace Pennyway;

/// <summary>Keeps joints from turning faster than muscles can: where a pose leaps, the body catches up within a few frames.</summary>
sealed class Tendons(params Bone[] bones)
{
    const float FastestTurn = 1150;                                       // degrees a second
    const float Beat = 1 / 30f;                                           // seconds: in a shorter frame it may go as far

    readonly Node?[] joints = new Node?[bones.Length];
    readonly Quaternion[] was = new Quaternion[bones.Length];
    int frame = -2;

    public void Bind(Animator body)
    {
        for (var i = 0; i < bones.Length; i++) joints[i] = body.Find(bones[i]);
    }

    /// <summary>Slows joints that would turn too fast, after everything that poses them in this frame.</summary>
    public void Ease()
    {
        var (known, most) = (frame == Time.Frame - 1, FastestTurn * MathF.Max(Time.Delta, Beat));
        frame = Time.Frame;
        for (var i = 0; i < joints.Length; i++)
        {
            if (joints[i] is not { Alive: true } joint) continue;
            var now = joint.LocalRotation;
            if (known && Maths.Degrees(was[i], now) > most) joint.LocalRotation = now = Maths.Turn(was[i], now, most);
            was[i] = now;
        }
    }
}
