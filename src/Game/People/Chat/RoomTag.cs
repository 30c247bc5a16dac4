namespace Pennyway;

/// On a name over somebody's head, or what is said out on the street: it is read whole or not at all, never through the bars of the shop's front, nor behind the head of who is served at the till.
public sealed class RoomTag : Component
{
    const float Front = -0.1f;                                            // z of the glass, seen from the room
    const float Near = 3;                                                 // metres from the eye: there it would fill the picture

    bool hidden;

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        var (from, at) = (eye.Node.Position, Node.Position);
        bool hide = from.Z < Front != at.Z < Front || Vector3.DistanceSquared(from, at) < Near * Near || Lighting.Veil > 0;
        if (hide == hidden) return;
        hidden = hide;
        foreach (var part in Node.Children) part.Active = !hide;
    }
}
