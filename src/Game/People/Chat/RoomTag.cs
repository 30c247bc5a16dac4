namespace Pennyway;

/// On a name over somebody's head, or what is said out on the street: it is read whole or not at all, never through the bars of the shop's front or a lift's posts, nor behind the head of who is served at the till.
public sealed class RoomTag : Component
{
    const float Front = -0.1f;                                            // z of the glass, seen from the room
    const float Near = 3;                                                 // metres from the eye: there it would fill the picture

    const float Wide = 0.8f, Still = 0.14f, High = 0.3f;                  // metres: from one tag to the next; more before a hidden one comes back

    static readonly Vector2 leftButtons = new(0.082f, 0.48f), rightButtons = new(0.065f, 0.54f);       // of the picture: how far in, and from which height on

    static readonly List<RoomTag> all = [];

    bool hidden;

    /// Half its width in metres.
    public float Half { get; set; } = 0.2f;

    /// The buttons at the picture's sides would lie on it.
    public static bool Cut(Camera eye, Vector3 at, float half)
    {
        var (left, right) = (eye.ToView(at - half * eye.Node.Right), eye.ToView(at + half * eye.Node.Right));
        return left.X < (left.Y > leftButtons.Y ? leftButtons.X : 0) || right.X > 1 - (right.Y > rightButtons.Y ? rightButtons.X : 0);
    }

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// Of two that would lie on each other only the nearer one shows; what is hidden itself hides nothing.
    bool Behind(Vector3 eye, Vector3 at)
    {
        var room = hidden ? Wide + Still : Wide;
        var away = Vector3.DistanceSquared(eye, at);
        foreach (var other in all)
        {
            if (other == this || other.hidden || !other.Alive) continue;
            var there = other.Node.Position;
            if (MathF.Abs(there.X - at.X) < room && MathF.Abs(there.Y - at.Y) < High && Vector3.DistanceSquared(eye, there) is var near && (near < away || near == away && all.IndexOf(other) < all.IndexOf(this))) return true;
        }
        return false;
    }

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        var (from, at) = (eye.Node.Position, Node.Position);
        bool hide = from.Z < Front != at.Z < Front || Vector3.DistanceSquared(from, at) < Near * Near || Lighting.Veil > 0 || Cut(eye, at, Half) || ShopLift.Cuts(at, Half) || Behind(from, at);
        if (hide == hidden) return;
        hidden = hide;
        foreach (var part in Node.Children) part.Active = !hide;
    }
}
