namespace Pennyway;

/// <summary>A further doorway in the long shop's front: whoever walks through opens it, and the last one shuts it.</summary>
public sealed partial class ShopEntrance : Component
{
    const float OpeningWidth = 0.66f;                                     // metres
    const float SlideLength = 0.31f;                                      // metres
    public const float Height = 2.05f;                                    // metres
    const float WayEnd = 1.3f;                                            // metres to both sides of the wall: so far people go straight on
    const float WayHalf = 0.5f;                                           // metres to either side of the door's middle that they need there
    const float OpenTime = 0.35f;                                         // seconds
    const float ShutTime = 0.4f;                                          // seconds
    const float FollowTime = 0.1f;                                        // seconds
    const float TouchSlide = 0.05f;                                       // metres, under a finger
    /// <summary>How fast the sign swings when somebody touches the door, in degrees a second.</summary>
    public const float SignSwingSpeed = 70;
    /// <summary>Half of the doorway's width with its frame, in metres.</summary>
    public const float HalfWidth = 0.42f;

    static readonly List<ShopEntrance> all = [];

    readonly (Node Leaf, int Side)[] leaves = new (Node, int)[4];
    Node inGlow = null!, outGlow = null!;
    int riders;
    readonly DoorTurns turns = new();
    Tween? motion;

    /// <summary>All side entrances, from left to right.</summary>
    public static IReadOnlyList<ShopEntrance> All => all;

    public ShopSign Sign { get; private set; } = null!;
    public float X => Node.Position.X;
    public Vector3 OutsideStep => new(X, 0, 0.75f);
    public Vector3 InFrameOutside => new(X, 0, 0.32f);
    public Vector3 InFrameInside => new(X, 0, -0.18f);
    public Vector3 InsideStep => new(X, 0, -0.7f);

    public static ShopEntrance? Nearest(float x)
    {
        ShopEntrance? nearest = null;
        foreach (var entrance in all)
            if (entrance.Alive && (nearest == null || MathF.Abs(entrance.X - x) < MathF.Abs(nearest.X - x))) nearest = entrance;
        return nearest;
    }

    /// <summary>Whether whoever stands there is in the way of all who come and go.</summary>
    public static bool Blocked(Vector3 at) =>
        MathF.Abs(at.Z) < WayEnd && ShopFloors.At(at.Y) == 0 && Nearest(at.X) is { } door && MathF.Abs(door.X - at.X) < WayHalf;

    /// <summary>Takes the turn at the doorway, which is too narrow for one who comes in and one who goes out.
    /// False while it is somebody else's.</summary>
    public bool TakeTurn(Node who) => turns.TakeTurn(who, open: riders > 0);

    public static void EndTurns(Node who)
    {
        foreach (var entrance in all) entrance.turns.End(who);
    }

    /// <summary>Counts one more walker and ends once the leaves are open.</summary>
    public IEnumerator Open()
    {
        riders++;
        if (riders > 1 && inGlow.Active)
        {
            yield return Wait.Seconds(FollowTime);
            yield break;
        }
        inGlow.Active = outGlow.Active = true;
        ShopSounds.Shared?.Door();
        Move(OpeningWidth / 4 + SlideLength, OpenTime, Ease.OutCubic);
        yield return Wait.Seconds(OpenTime);
    }

    /// <summary>Counts one walker less, because somebody is through; the last one shuts the doorway.</summary>
    public void Close()
    {
        int before = riders;
        riders = Math.Max(0, riders - 1);
        if (before < 2) Shut();
    }

    void Shut()
    {
        Move(OpeningWidth / 4, ShutTime, Ease.InOutCubic).OnDone(() =>
        {
            if (riders < 1) inGlow.Active = outGlow.Active = false;
        });
    }

    /// <summary>Answers a finger on the doorway: it gives a little, and its board swings. Nobody is sent out.</summary>
    public void Rattle()
    {
        Sign.Push(SignSwingSpeed);
        ShopSounds.Shared?.Tap();
        if (riders > 0) return;
        inGlow.Active = outGlow.Active = true;
        Move(OpeningWidth / 4 + TouchSlide, OpenTime / 2, Ease.OutCubic).OnDone(() =>
        {
            if (riders == 0) Shut();
        });
    }

    protected override void OnDestroyed() => all.Remove(this);

    Tween Move(float to, float seconds, Ease ease)
    {
        motion?.Kill();
        float from = MathF.Abs(leaves[0].Leaf.LocalPosition.X);
        return motion = Tween.Value(from, to, seconds, at =>
        {
            foreach (var (leaf, side) in leaves) leaf.LocalPosition = leaf.LocalPosition with { X = side * at };
        }).Ease(ease).With(this);
    }
}
