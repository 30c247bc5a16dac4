namespace Engine;

/// <summary>A number that follows its goal softly and comes to rest there.</summary>
public struct Eased
{
    public float Now;
    public float To;
    float speed;

    /// <summary>Moves on towards the goal. Whatever is nearer than `rest` has arrived.</summary>
    public void Step(float smooth, float seconds, float rest = 0)
    {
        if (Now == To) return;
        Now = Maths.Damp(Now, To, ref speed, smooth, seconds);
        if (MathF.Abs(Now - To) < rest) Be(To);
    }

    /// <summary>Takes on a value at once, without a way.</summary>
    public void Be(float value) => (Now, To, speed) = (value, value, 0);
}
