namespace Pennyway;

/// <summary>Lets steam curl up from something hot every few seconds, also while the shop stands still.</summary>
public sealed class Steams : Component
{
    float next;

    public float Every { get; init; } = 1.3f;                             // seconds
    public float Size { get; init; } = 1;

    protected override void OnStart() => next = Time.Real + 0.5f * Every;

    protected override void Step()
    {
        if (Time.Real < next) return;
        next = Time.Real + Every;
        WorldFx.Steam(Node.Position, Size, unscaled: true);
    }
}
