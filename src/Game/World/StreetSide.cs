namespace Pennyway;

/// What only shows from the street: from inside, the shop's own wall hides it, so it is not drawn.
[Order(Late = 300)]
public sealed class StreetSide : Component
{
    const float Wall = -0.2f;                                             // z from where the street can be looked at

    [Fresh] readonly List<Renderer> parts = [];
    [Fresh] bool hidden;

    /// Also gathers what has been added since.
    public void Refresh()
    {
        parts.Clear();
        Node.Gather(parts);
        foreach (var part in parts) part.Hidden = hidden;
    }

    protected override void OnStart() => Refresh();

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        bool now = eye.Node.Position.Z < Wall;
        if (now == hidden) return;
        hidden = now;
        foreach (var part in parts) if (part.Alive) part.Hidden = now;
    }
}
