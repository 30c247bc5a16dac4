namespace Pennyway;

/// Tells when its object is destroyed.
public sealed class WhenGone : Component
{
    public Action? Gone;

    protected override void OnDestroyed() => Gone?.Invoke();
}
