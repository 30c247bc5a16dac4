namespace Pennyway;

/// <summary>Tells when its object is destroyed.</summary>
public sealed class WhenGone : Component
{
    public Action? Gone;

    protected override void OnDestroyed() => Gone?.Invoke();
}
