namespace Pennyway;

/// <summary>Keeps what is said or thought off other people's heads;
/// it goes when its speaker leaves the picture or the buttons at the picture's side would lie on it.</summary>
public sealed class SpeechSight : Legible
{
    const float LookEvery = 0.2f;                                         // seconds
    const float GlideSpeed = 8;                                           // of the way, a second
    const float TillGlideSpeed = 24;                                      // the same, where people pass close to the eye
    const float EdgeShare = 0.015f;                                       // of the picture

    // The tail
    const float TailLength = 1.3f;                                        // of its width
    const float MostStretch = 1.7f;                                       // times that
    const float HeadBelow = 0.28f;                                        // metres from the usual place's foot to the middle of the head
    const float TailOverlap = 0.01f;                                      // metres under the words

    const float UnderStars = 0.06f;                                       // metres

    public required People Owner { get; init; }
    public required Node Speaker { get; init; }

    /// <summary>The words, which give way to other things.</summary>
    public Node? Words { get; init; }
    /// <summary>The tail that points from the words to whoever speaks.</summary>
    public Node? Tail { get; init; }

    /// <summary>The height of the sign's middle over its foot on the head, in metres.</summary>
    public float Middle { get; init; }

    /// <summary>The height over the words at which the speaker's stars have room, in the speaker's own size.</summary>
    public float Top => Node.LocalPosition.Y + (2 * Half.Y + MathF.Max(off.Y, 0) + UnderStars) / Grown.Scale;

    /// <summary>Where the words are, from the speaker's feet, whichever way they turn; null: over the head.</summary>
    public Vector3? Offset { get; init; }

    static readonly List<SpeechSight> all = [];

    Vector2 off;
    Vector2? goal;
    float nextLook;

    public static IReadOnlyList<SpeechSight> All => all;

    /// <summary>Where the middle of what is said or thought is.</summary>
    public override Vector3 Place =>
        Owner.View is { Alive: true } view ? Node.Position + off.X * view.Node.Right + (off.Y + Middle) * view.Node.Up : Node.Position;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        all.Add(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        all.Remove(this);
    }

    protected override void LateStep()
    {
        if (!Speaker.Alive) return;
        GiveWay();
        if (!Owner.Sight.Reads(Speaker) || Owner.Sight.UnderButtons(Place, Half.X)) Node.Destroy();
        else if (Offset is { } aside) Node.Position = Speaker.Position + aside;
    }

    /// <summary>Moves the words to where they are free: at once when they come, later without haste.</summary>
    public void GiveWay()
    {
        if (!Words.Alive || Owner.View is not { Alive: true } view) return;
        if (Tail.Alive && Owner.Sight.PlayerServes) goal = Under(view);
        else if (Time.Now >= nextLook)
        {
            nextLook = Time.Now + LookEvery;
            var before = goal;
            var usual = Owner.Sight.PlayerServes || Speaker.Position.Z > 0;
            goal = usual ? default(Vector2) : FreeAir.PlaceFor(view, this, Node.Position + Middle * view.Node.Up, before);
            if (before == null) off = goal.Value;
        }
        off = Vector2.Lerp(off, goal!.Value, 1 - MathF.Exp(-(Owner.Sight.PlayerServes ? TillGlideSpeed : GlideSpeed) * Time.Delta));
        Words.LocalPosition = new(off, 0);
        if (!Tail.Alive) return;
        Point(Tail);
        if (Speaker.Child(StarPills.Name) is { } stars) stars.LocalPosition = new(0, Top, 0);      // the tail points at whoever speaks
    }

    // Of who pays by card the eye is so close that the picture ends over the hair: words hang lower there.
    // Who has paid speaks on the way to the door: words stay in the picture, and beside purse, buttons and board.
    Vector2 Under(Camera view)
    {
        var high = 2 * Half.Y;
        var reach = Half.X * view.Node.Right + high * view.Node.Up;
        var (foot, corner) = (view.ToView(Words!.Position), view.ToView(Words.Position + Words.WorldScale.Y * reach));
        var (wide, tall) = (corner.X - foot.X, corner.Y - foot.Y);
        if (tall < TailOverlap) return off;
        var top = MathF.Min(Owner.Shop?.TillView.Layer.RoomBelowHint ?? 1, StarPills.Foot(view, Speaker)) - EdgeShare;
        var over = foot.X - off.X / Half.X * wide;
        var reaches = MathF.Min(corner.Y, top);
        var right = Owner.Shop?.Book.Chips.FreeWidthAt(reaches) ?? 1;
        var left = Owner.Shop?.TillView.Layer.RoomFrom(reaches - tall, reaches) ?? 0;
        var middle = MathF.Max(MathF.Min(over, right - EdgeShare - wide), left + EdgeShare + wide);
        return new((middle - over) / wide * Half.X, MathF.Min(0, off.Y - (corner.Y - top) / tall * high));
    }

    // From the words' rim, round at both ends, towards the head.
    void Point(Node tail)
    {
        var spine = off + new Vector2(0, Half.Y);
        var from = spine with { X = Math.Clamp(0, spine.X - Half.X + Half.Y, spine.X + Half.X - Half.Y) };
        var way = new Vector2(0, -HeadBelow) - from;
        var far = way.Length();
        way /= far;
        tail.LocalPosition = new(from + way * (Half.Y - TailOverlap), 0.005f);
        tail.LocalRotation = Maths.Euler(0, 0, MathF.Atan2(way.X, -way.Y) * 180 / MathF.PI);
        tail.Scale = tail.Scale with { Y = TailLength * Math.Clamp((far - Half.Y) / HeadBelow, 1, MostStretch) };
    }
}
