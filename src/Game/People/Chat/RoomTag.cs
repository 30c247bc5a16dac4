namespace Pennyway;

/// On a name over somebody's head, or what is said out on the street: it is read whole or not at all, never through the bars of the shop's front.
public sealed class RoomTag : Component
{
    const float Front = -0.1f;                                            // z of the glass, seen from the room

    bool hidden;

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        bool hide = eye.Node.Position.Z < Front != Node.Position.Z < Front;
        if (hide == hidden) return;
        hidden = hide;
        foreach (var part in Node.Children) part.Active = !hide;
    }
}
