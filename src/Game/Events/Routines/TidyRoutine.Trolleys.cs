namespace Pennyway;

// The trolleys' part of the tidying, which comes first where the shop has any: whoever brought the last ones back pushed them in crookedly.
partial class TidyRoutine
{
    const float GlideSeconds = 0.25f;                                     // seconds, under the finger
    const float RollSeconds = 0.45f;                                      // seconds, by itself
    const float RollBackSeconds = 0.3f;                                   // seconds, from where it can't stay
    const float SnapsWithin = 0.45f;                                      // metres from its place
    const float GrabReach = 1.3f;                                         // of a finger's width
    /// <summary>The height over the ground at which a trolley is held, in metres.</summary>
    internal const float GripHeight = 0.45f;

    readonly Corral? bays;
    int held = -1;
    Vector3 fingerToTrolley;                                              // from the finger to the trolley
    Vector3 stood;

    bool Pushing => bays is { Askew: > 0 };

    static (Vector3, Vector3, float) BeforeBays =>
        (Corral.Bay(1) + new Vector3(0.15f, 1.75f, 2.1f), Corral.Bay(1) + new Vector3(0, 0.3f, 0), 46);

    int NextTrolley()
    {
        for (var bay = 0; bay < Corral.Bays; bay++) if (bays!.Crooked(bay) is not null) return bay;
        return -1;
    }

    Vector3 Grip(int bay) => bays!.Crooked(bay)!.Position + new Vector3(0, GripHeight, 0);
    Vector2 GripOf(int bay) => OnScreen(Grip(bay));

    void Grasp(Vector2 finger)
    {
        held = -1;
        for (var bay = 0; bay < Corral.Bays; bay++)
        {
            if (bays!.Crooked(bay) is not { } trolley || trolley.Tweening()) continue;
            if (!Touches(finger, trolley.Position + new Vector3(0, GripHeight, 0), GrabReach)) continue;
            if (held < 0 || Vector2.Distance(finger, GripOf(bay)) < Vector2.Distance(finger, GripOf(held))) held = bay;
        }
        if (held < 0) return;
        stood = bays!.Crooked(held)!.Position;
        fingerToTrolley = OnGround(finger) is { } ground ? stood - ground : default;
        Sounds.Pickup();
        Buzz(HapticType.Selection);
    }

    void Haul(Vector2 finger)
    {
        if (held < 0 || bays!.Crooked(held) is not { } trolley || OnGround(finger) is not { } ground) return;
        var want = ground + fingerToTrolley;
        var (from, to) = (Corral.Bay(0), Corral.Bay(Corral.Bays - 1));
        want = new(Math.Clamp(want.X, from.X - 0.1f, to.X + 0.1f), 0, Math.Clamp(want.Z, from.Z - 0.04f, from.Z + 0.3f));
        for (var bay = 0; bay < Corral.Bays; bay++)                       // not through the one beside it
        {
            var x = Corral.Bay(bay).X;
            if (bay != held && MathF.Abs(want.X - x) < 2 * Footprint.HalfWidth) want.X = x + (want.X < x ? -2 : 2) * Footprint.HalfWidth;
        }
        trolley.Position = Vector3.Lerp(trolley.Position, want, 1 - MathF.Exp(-25 * Time.RealDelta));
    }

    void Release()
    {
        if (held < 0)
        {
            if (NextTrolley() is >= 0 and var next) Home(next, RollSeconds); // a tap anywhere helps the next one in
            return;
        }
        var bay = held;
        held = -1;
        if (bays!.Crooked(bay) is not { } trolley) return;
        if (Crowd.Flat(trolley.Position - Corral.Bay(bay)).Length() < SnapsWithin) Home(bay, GlideSeconds);
        else trolley.MoveToWorld(stood, RollBackSeconds).Ease(Ease.OutBack).Real();
    }

    void Home(int bay, float seconds)
    {
        if (bays!.Crooked(bay) is not { } trolley || trolley.Tweening()) return;
        trolley.TurnTo(Corral.Home, seconds).Ease(Ease.OutCubic).Real();
        trolley.MoveToWorld(Corral.Bay(bay), seconds).Ease(Ease.OutCubic).Real().OnDone(() =>
        {
            bays!.Straighten(bay);
            Juice.Squash(trolley, 0.06f, 0.25f);
            Sounds.Shelf();
            Stars(Corral.Bay(bay) + new Vector3(0, 0.6f, 0), 5);
            Buzz();
            Count();
            if (Pushing || Shop.Baskets.Used > 0) return;
            Sounds.Sparkle();
            EndIn(1);
        });
    }

    Vector3? OnGround(Vector2 finger)
    {
        var ray = Shop.View.RayAt(finger);
        return ray.Along.Y < -0.01f ? ray.From - ray.Along * (ray.From.Y / ray.Along.Y) : null;
    }
}
