namespace Pennyway;

/// A sign goes when its speaker leaves the picture, or the buttons at the picture's side would lie on it.
public sealed class SpeechSight : Component
{
    public CustomerDirector? Owner { get; init; }
    public Node? Speaker { get; init; }

    /// Half the sign's width in metres.
    public float Half { get; set; } = 0.2f;

    /// Where another sign has room over it, in the speaker's own size.
    public float Top { get; set; }

    /// From the speaker's feet, whichever way they turn; null: over the head.
    public Vector3? Aside { get; init; }

    protected override void LateStep()
    {
        if (!Speaker.Alive) return;
        if (Owner.Alive && (!Owner.InSight(Speaker, inShop: false) || Owner.UnderButtons(Node.Position, Half))) Node.Destroy();
        else if (Aside is { } place) Node.Position = Speaker.Position + place;
    }
}
