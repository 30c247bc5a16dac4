namespace Pennyway;

/// A sign goes when its speaker leaves the picture.
public sealed class SpeechSight : Component
{
    public CustomerDirector? Owner { get; init; }
    public Node? Speaker { get; init; }

    protected override void LateStep()
    {
        if (Owner.Alive && Speaker.Alive && !Owner.InSight(Speaker, inShop: false)) Node.Destroy();
    }
}
