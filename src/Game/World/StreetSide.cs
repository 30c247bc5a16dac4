namespace Pennyway;

/// What one side of the shop's street wall hides from whoever stands on the other: it is not drawn for them.
[Order(Late = 300)]
public sealed class StreetSide : Component
{
    const float Wall = -0.2f;                                             // z from where the street can be looked at

    /// The thing hangs on the room's side; otherwise on the street's.
    public bool Indoors;

    [Fresh] readonly List<Renderer> parts = [];
    [Fresh] bool hidden;

    /// Also gathers what has been added since.
    public void Refresh()
    {
        parts.Clear();
        Node.Gather(parts);
        parts.RemoveAll(part => Shines(part.Node));
        foreach (var part in parts) part.Hidden = hidden;
    }

    /// Light that comes and goes with its source hides by itself.
    bool Shines(Node part)
    {
        for (var node = part; node != null && node != Node; node = node.Parent) if (node.Get<ShinesBy>() != null) return true;
        return false;
    }

    protected override void OnStart() => Refresh();

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        bool now = eye.Node.Position.Z < Wall != Indoors;
        if (now == hidden) return;
        hidden = now;
        foreach (var part in parts) if (part.Alive) part.Hidden = now;
    }
}
