namespace Pennyway;

/// A sign goes when its speaker leaves the picture.
public sealed class SpeechSight : Component
{
    public CustomerDirector? Owner { get; init; }
    public Node? Speaker { get; init; }

    /// From the speaker's feet, whichever way they turn; null: over the head.
    public Vector3? Aside { get; init; }

    protected override void LateStep()
    {
        if (!Speaker.Alive) return;
        if (Owner.Alive && !Owner.InSight(Speaker, inShop: false)) Node.Destroy();
        else if (Aside is { } place) Node.Position = Speaker.Position + place;
    }
}
