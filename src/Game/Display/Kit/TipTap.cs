namespace Pennyway;

/// An action on a plain tap.
public sealed class TipTap : Component, IClick
{
    public Action? Tapped;

    public void Click(Touch? touch = null) => Tapped?.Invoke();
}
