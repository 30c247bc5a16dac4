namespace Pennyway;

/// <summary>Shows a name over somebody's head, or what is said out on the street, whole or not at all:
/// never through the bars of the shop's front or a lift's posts, nor behind the head of whoever is served at the till.</summary>
public sealed class RoomTag : Component
{
    const float FrontZ = -0.1f;                                           // z of the glass, seen from the room
    const float HidesWithin = 3;                                          // metres from the eye: there it would fill the picture
    const float HalfHeight = 0.11f;                                       // metres: half its height
    const float TagGap = 0.05f;                                           // from one tag to the next
    const float MoreIfHidden = 0.14f;                                     // more before a hidden one comes back
    const float ReturnsAfter = 0.5f;                                      // seconds that nothing may lie on it before it does
    const float Head = 0.32f;                                             // metres: what a nearer head hides

    // Of the picture: how far in, and from which height on
    static readonly Vector2 leftButtons = new(0.07f, 0.56f);
    static readonly Vector2 rightButtons = new(0.065f, 0.54f);
    static readonly Vector2 purse = new(0.17f, 0.87f);

    static readonly List<RoomTag> all = [];

    bool hidden;
    float freeSeconds;                                                    // seconds that nothing has lain on it

    // Metres that everything counts as wider.
    float More => hidden ? MoreIfHidden : 0;

    /// <summary>Half its width in metres.</summary>
    public float HalfWidth { get; init; } = 0.2f;

    /// <summary>Whether the buttons at the picture's sides would lie on a sign of that width.</summary>
    public static bool Cut(Camera eye, Vector3 at, float half)
    {
        var (left, right) = (eye.ToView(at - half * eye.Node.Right), eye.ToView(at + half * eye.Node.Right));
        return left.X < (left.Y > leftButtons.Y ? leftButtons.X : 0) || right.X > 1 - (right.Y > rightButtons.Y ? rightButtons.X : 0);
    }

    public static bool UnderPurse(Camera eye, Vector3 at, float half)
    {
        var right = eye.ToView(at + half * eye.Node.Right);
        return right.Y > purse.Y && right.X > 1 - purse.X;
    }

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    // What somebody says hangs in its place.
    bool Spoken => Node.Parent?.Child(HeadSigns.Speech) is { } words && words != Node;

    bool Unseen => Node.Parent?.Get<Walker>() is { Unseen: true };

    // Of two that would lie on each other only the nearer one shows; what is hidden itself hides nothing.
    bool IsCovered(in Sight sight)
    {
        var away = sight.Depth(Node.Position);
        foreach (var other in all)
        {
            if (other == this || other.hidden || !other.Alive || !Before(other, sight.Depth(other.Node.Position), away)) continue;
            if (sight.Meets(other.Node.Position, other.HalfWidth + TagGap, HalfHeight + TagGap)) return true;
        }
        return false;
    }

    // Of two that are equally near, the one that came first.
    bool Before(RoomTag other, float near, float away) => near < away || near == away && all.IndexOf(other) < all.IndexOf(this);

    static bool OnBoard(in Sight sight)
    {
        var boards = RoomBoard.All;
        for (var i = 0; i < boards.Count; i++)
            if (sight.Meets(boards[i].Node.Position, boards[i].HalfSize.X, boards[i].HalfSize.Y)) return true;
        return false;
    }

    // Whether words or somebody's stars hang there, or float by.
    bool ReadOver(in Sight sight)
    {
        var all = Legible.Hanging;
        for (var i = 0; i < all.Count; i++)
            if (all[i] is { Alive: true } words && words.Node != Node && sight.Meets(words.Place, words.Half.X, words.Half.Y)) return true;
        return false;
    }

    // A shopper's name over somebody else's face would seem to be theirs, and so would that of one who stands behind them.
    bool Mistaken(in Sight sight, Node eye)
    {
        if (Node.Parent is not { } owner || owner.Get<Shopper>() == null) return false;
        var own = new Sight(eye, Grown.FaceOf(owner), More, More);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Walker.Alive || body.Node == owner || !body.Node.ActiveInTree) continue;
            if (MathF.Abs(body.Node.Position.Y - owner.Position.Y) > Crowd.SameStorey) continue;
            var face = Grown.FaceOf(body.Node);
            if (sight.Meets(face, Grown.HalfFace, Grown.HalfFace)) return true;
            if (sight.Depth(face) < sight.Depth(Grown.FaceOf(owner)) && own.Meets(face, Head, Head)) return true;
        }
        return false;
    }

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        var (from, at) = (eye.Node.Position, Node.Position);
        var sight = new Sight(eye.Node, at, HalfWidth + More, HalfHeight + More);
        var throughFront = Maths.Parts(FrontZ, from.Z, at.Z);
        var cut = throughFront || Cut(eye, at, HalfWidth) || ShopLift.Cuts(at, HalfWidth);
        var hide = cut || Vector3.DistanceSquared(from, at) < HidesWithin * HidesWithin || Lighting.Veil > 0 || Spoken || Unseen
            || IsCovered(sight) || ReadOver(sight) || OnBoard(sight) || Mistaken(sight, eye.Node);
        freeSeconds = hide ? 0 : freeSeconds + Time.Delta;
        hide |= hidden && freeSeconds < ReturnsAfter;
        if (hide == hidden) return;
        hidden = hide;
        foreach (var part in Node.Children) part.Active = !hide;
    }

    // What lies on a thing, half so wide and high, for the eye.
    readonly struct Sight(Node eye, Vector3 thing, float wide, float high)
    {
        readonly Vector3 from = eye.Position, right = eye.Right, up = eye.Up, forward = eye.Forward;

        public float Depth(Vector3 point) => Vector3.Dot(point - from, forward);

        public bool Meets(Vector3 point, float halfWide, float halfHigh)
        {
            float here = Depth(thing), there = Depth(point);
            if (there <= 0) return false;
            var apart = (point - from) / there - (thing - from) / here;
            return MathF.Abs(Vector3.Dot(apart, right)) < wide / here + halfWide / there
                && MathF.Abs(Vector3.Dot(apart, up)) < high / here + halfHigh / there;
        }
    }
}
