namespace Pennyway;

/// <summary>Moves something as if it hung in a light draught, or breathed in its sleep.</summary>
public sealed class Sways : Component
{
    /// <summary>How far to either side, about each axis.</summary>
    public Vector3 Degrees;
    /// <summary>How much taller a breath makes it.</summary>
    public float Swell;
    /// <summary>Seconds that one swing or breath takes.</summary>
    public float Seconds = 4;

    Quaternion rest = Quaternion.Identity;
    Vector3 size = Vector3.One;
    float phase;

    protected override void OnCreated()
    {
        (rest, size) = (Node.LocalRotation, Node.Scale);
        phase = Node.Position.X * 1.7f;                                   // neighbours never keep time
    }

    protected override void Step()
    {
        float turn = Time.Now * MathF.Tau / Seconds + phase;
        float swing = MathF.Sin(turn) + 0.35f * MathF.Sin(turn * 1.73f);
        if (Degrees != default) Node.LocalRotation = rest * Maths.Euler(Degrees.X * swing, Degrees.Y * swing, Degrees.Z * swing);
        if (Swell > 0) Node.Scale = size with { Y = size.Y * (1 + Swell * (0.5f + 0.5f * MathF.Sin(turn))) };
    }
}
