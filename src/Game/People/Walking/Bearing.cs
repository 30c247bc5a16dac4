namespace Pennyway;

/// <summary>How somebody on foot carries themself. Nobody is put down or stopped with a jerk, back and head follow the steps,
/// and whoever comes close to others is shown a little aside, as if they turned a shoulder to each other.</summary>
public sealed partial class Bearing(Walker who)
{
    const float WalkingBerth = 0.6f;                                      // metres from one middle to the other, for whoever walks
    const float StandingBerth = 0.58f;                                    // metres from one middle to the other, for whoever stands
    const float ShouldersApart = 0.37f;                                   // metres from one middle to the other, as they show: never less
    const float KerbHeight = 0.03f;                                       // metres: higher is a step
    const float MostAside = 0.28f;                                        // metres that somebody gives way
    const float SecondsAhead = 0.3f;                                      // seconds that one who walks looks ahead
    const float HeadWidth = 2 * Grown.HalfHead;
    const float DepthApart = 1.7f;                                        // metres: further before or behind, heads show over each other
    const float FromEye = 4.5f;                                           // metres from the eye
    const float WalkingFrom = 0.1f;                                       // metres a second: from there on somebody walks
    const float ShuffleSpeed = 0.1f;                                      // metres a second: the most that standing feet move
    const float SidleShare = 0.7f;                                        // of the pace: the most that walking feet go aside
    const float BerthTime = 0.13f;                                        // seconds, for whoever walks
    const float ShuffleTime = 1.6f;                                       // seconds, for whoever stands
    const float GlideTime = 0.06f;                                        // seconds
    const float CoastTime = 0.25f;                                        // seconds
    const float FastestWalk = 4;                                          // metres a second: nobody walks faster
    const float SuddenStop = 0.6f;                                        // metres a second: a stop from this is softened

    readonly Posture posture = new();
    Node? stature, shadow;
    Vector3 glide, glideSpeed;                                            // from where the body stands to where it shows
    Vector3 berth, berthSpeed;                                            // out of the way of others
    bool coasts;
    Vector3 stood, travel;                                                // where the body was a frame ago; metres a second since then

    /// <summary>The way from where the body stands to where it shows.</summary>
    internal Vector3 ShownOffset { get; private set; }

    /// <summary>How fast the body goes, in metres a second on the ground.</summary>
    public Vector3 Travel => travel;

    /// <summary>Whether the body is on the move.</summary>
    internal bool Walks => Walking(travel);

    static bool Walking(Vector3 travel) => travel.LengthSquared() > WalkingFrom * WalkingFrom;

    /// <summary>One frame's turn on the way to a rotation, never faster than asked.</summary>
    internal Quaternion Turned(Quaternion want, float fastest, bool shows = false) => posture.Turned(who.Node, want, fastest, shows);

    /// <summary>Puts the body onto a spot nearby: it is there at once, what shows of it follows within a moment.</summary>
    public void PutDown(Vector3 at, bool softly = false)
    {
        coasts |= softly;
        glide += who.Node.Position - at;
        stood += at - who.Node.Position;
        who.Node.Position = at;
    }

    /// <summary>Works out how the body carries itself, after everybody has moved.</summary>
    internal void Step()
    {
        var delta = Time.Delta;
        if (delta <= 0) return;
        var before = travel;
        travel = Crowd.Flat(who.Node.Position - stood) / delta;
        stood = who.Node.Position;
        if (travel.LengthSquared() > FastestWalk * FastestWalk) travel = default; // put somewhere else
        else if (!Walking(travel) && before.LengthSquared() > SuddenStop * SuddenStop)
        {
            glideSpeed += before;                                         // nobody stops dead in full stride
            coasts = true;
        }
        Glide(delta);
        GiveWay(delta);
        ShowAside(glide + berth);

        var shows = posture.Step(who.Node, travel.Length(), delta);
        if (shows && !who.Posed && !who.Attention.Given && who.FindRig()) posture.Pose(who.Node, who.SpineBone, who.HeadBone);
        Bend(delta);
    }

    /// <summary>Turns the face to the player while the body goes on its way.</summary>
    public void LookBack(float seconds) => posture.LookTo(null, seconds);

    /// <summary>Turns the head to a point; null: to the player.</summary>
    public void LookTo(Vector3? at, float seconds) => posture.LookTo(at, seconds);

    /// <summary>What the eyes are on.</summary>
    public Vector3? LooksAt => posture.Sight(who.Node);

    /// <summary>Follows somebody or something with the eyes.</summary>
    public void Watch(Node sight, float seconds) => posture.Watch(sight, seconds);

    void Glide(float delta)
    {
        if (glide == default && glideSpeed == default) return;
        glide = Sprung(glide, default, ref glideSpeed, coasts ? CoastTime : GlideTime, delta);
        if (glide.LengthSquared() < 1e-7f && glideSpeed.LengthSquared() < 1e-4f) (glide, glideSpeed, coasts) = (default, default, false);
    }

    /// <summary>A place on the way to rest, about `seconds` away; with speed enough it swings out first.</summary>
    internal static Vector3 Sprung(Vector3 from, Vector3 to, ref Vector3 speed, float seconds, float delta)
    {
        float pull = 2 / seconds, x = pull * delta, fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var away = from - to;
        var push = (speed + pull * away) * delta;
        speed = (speed - pull * push) * fade;
        return to + (away + push) * fade;
    }

    void ShowAside(Vector3 aside)
    {
        if (aside == default && ShownOffset == default) return;
        ShownOffset = aside;
        FindStature();
        var local = Vector3.Transform(aside, Quaternion.Inverse(who.Node.Rotation));
        if (stature.Alive) stature.LocalPosition = stature.LocalPosition with { X = local.X, Z = local.Z };
        if (shadow.Alive) shadow.LocalPosition = shadow.LocalPosition with { X = local.X, Z = local.Z };
    }

    /// <summary>How fast the feet of this body go, in metres a second: a big build takes big steps.</summary>
    internal float Cover
    {
        get
        {
            FindStature();
            return Walker.WalkStride * who.Size * (stature.Alive ? stature.Scale.Z : 1);
        }
    }

    void FindStature()
    {
        if (!stature.Alive) (stature, shadow) = (who.Node.Child(Garment.Stature), who.Node.Child("Shadow"));
    }

    internal void Forget()
    {
        ShowAside(default);
        (glide, glideSpeed, berth, berthSpeed, travel, stood) = (default, default, default, default, default, who.Node.Position);
        (bend, bendSpeed, uprightHead) = (default, default, null);
        posture.Forget();
    }

    // Others come close ------------------------------------------------------------------------------------------

    void GiveWay(float delta)
    {
        var walks = Walking(travel);
        var wanted = WantedAside(walks);
        if (wanted == default && berth == default) return;
        if (wanted != default) wanted = Possible(wanted);
        var most = MathF.Max(ShuffleSpeed, SidleShare * travel.Length());
        var step = Sprung(berth, wanted, ref berthSpeed, walks ? BerthTime : ShuffleTime, delta) - berth;
        if (step.Length() > most * delta) (step, berthSpeed) = (Vector3.Normalize(step) * (most * delta), Vector3.Normalize(step) * most);
        if (walks) step = InStep(step, delta);
        var there = who.Node.Position + step;
        if (KeepsOff(ref there)) step = there - who.Node.Position;
        berth += step;
        if (wanted == default && Ended(berth, berthSpeed)) (berth, berthSpeed) = (default, default);
    }

    static bool Ended(Vector3 way, Vector3 speed) => way.LengthSquared() < 1e-6f && speed.LengthSquared() < 1e-4f;

    Vector3 WantedAside(bool walks)
    {
        if (who.Posed || who.Doors.Riding || OnStep) return default;
        return walks ? AsidePassing() : AsideStanding();
    }

    // Behind a counter: it is no wider than whoever stands on it.
    bool OnStep => who.Node.Position.Y > ShopFloors.Base(ShopFloors.At(who.Node.Position.Y)) + KerbHeight;

    /// <summary>Keeps a step off others, so that two who stand apart also show apart:
    /// it comes no nearer to anybody than shoulder to shoulder, and whoever is nearer already comes no closer.
    /// True: it was changed for that.</summary>
    internal bool KeepsOff(ref Vector3 next)
    {
        var (held, here) = (false, who.Node.Position);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!Close(body, ShouldersApart + 2 * MostAside, out var off)) continue;
            off -= ShownOffset - body.Walker!.Bearing.ShownOffset;        // from here to there, as they show
            var to = off - Crowd.Flat(next - here);
            var (far, least) = (to.Length(), MathF.Min(ShouldersApart, off.Length()));
            if (far >= least - WayThrough.Slack || far < WayThrough.Slack) continue;
            next -= to * ((least - far) / far);
            held = true;
        }
        return held;
    }

    // As much of a step aside as there is room for: not into a shelf, a wall or a shut lift.
    Vector3 Possible(Vector3 aside)
    {
        var here = who.Node.Position;
        var there = who.Doors.Between(here + aside);
        return FloorBlocks.Blocked(there, Walker.Shoulder) || FloorBlocks.ThroughWall(here, there) ? default : there - here;
    }

    // Together with the way itself it goes no more aside than feet do.
    Vector3 InStep(Vector3 step, float delta)
    {
        var (right, front) = (who.Node.Right, who.Node.Forward);
        float ahead = Vector3.Dot(travel, front), aside = Vector3.Dot(travel, right);
        var on = MathF.Max(Vector3.Dot(step, front) / delta, -MathF.Max(0, ahead) / 4);
        var most = MathF.Max(ShuffleSpeed, SidleShare * (ahead + on));
        var across = Math.Clamp(Vector3.Dot(step, right) / delta, MathF.Min(0, -most - aside), MathF.Max(0, most - aside));
        var speed = on * front + across * right;
        berthSpeed += speed - step / delta;
        return speed * delta;
    }

    // To the side on which the others are not; two who walk share the way.
    Vector3 AsidePassing()
    {
        var heading = Vector3.Normalize(travel);
        var right = new Vector3(heading.Z, 0, -heading.X);
        float aside = 0;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!Close(body, WidestHeads + 2 * SecondsAhead, out var off)) continue;
            float along = Vector3.Dot(off, heading), across = Vector3.Dot(off, right);
            var comes = SecondsAhead * Vector3.Dot(travel - body.Walker!.Bearing.Travel, heading);
            along -= Math.Clamp(along, MathF.Min(0, comes), MathF.Max(0, comes));
            var apart = MathF.Max(WalkingBerth, BothHeads(body.Walker, off));
            var room = apart * apart - along * along;
            room = room <= 0 ? 0 : MathF.Sqrt(room) - MathF.Abs(across);
            if (room <= 0) continue;
            if (body.Walker.Bearing.Walks) room /= 2;
            aside += across >= 0 ? -room : room;
        }
        return right * Math.Clamp(aside, -MostAside, MostAside);
    }

    // Two at one shelf stand side by side; anywhere else each takes half a step back.
    Vector3 AsideStanding()
    {
        var (aside, later) = (Vector3.Zero, false);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Node == who.Node) later = true;
            if (!Close(body, WidestHeads, out var off) || body.Walker!.Bearing.Walks) continue;
            float apart = off.Length(), room = MathF.Max(StandingBerth, BothHeads(body.Walker, off));
            if (apart < room) aside += DirectionAway(off, apart, later) * ((room - apart) / 2);
        }
        if (aside == default) aside = FromBehind();
        return aside.LengthSquared() > MostAside * MostAside ? Vector3.Normalize(aside) * MostAside : aside;
    }

    Vector3 DirectionAway(Vector3 off, float apart, bool later)
    {
        if (apart > 0.05f) return off / -apart;
        return later ? who.Node.Right : -who.Node.Right;                  // both stand on one spot
    }

    // Of two who stand one behind the other, as the player sees it, each leans a little out of the way.
    Vector3 FromBehind()
    {
        if (Camera.Main is not { } eye) return default;
        var (from, here, aside) = (eye.Node.Position, who.Node.Position, 0f);
        if (MathF.Abs(here.X - from.X) > FromEye || MathF.Abs(here.Y - from.Y) > FromEye) return default;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == who || other.Bearing.Walks) continue;
            var there = other.Node.Position;
            if (MathF.Abs(there.Z - here.Z) > DepthApart || MathF.Abs(there.Y - here.Y) > 0.4f) continue;
            var off = here.X - from.X - (there.X - from.X) * (here.Z - from.Z) / (there.Z - from.Z);
            if (MathF.Abs(off) < HeadWidth) aside += (off > 0 || off == 0 && here.Z > there.Z ? HeadWidth - off : -HeadWidth - off) / 2;
        }
        return new(Math.Clamp(aside, -MostAside, MostAside), 0, 0);
    }

    bool Close(in Crowd.Body body, float reach, out Vector3 off)
    {
        off = default;
        if (body.Walker is not { Alive: true } other || other == who || other == who.Holds || other.Holds == who) return false;
        off = other.Node.Position - who.Node.Position;
        if (MathF.Abs(off.X) > reach || MathF.Abs(off.Z) > reach || MathF.Abs(off.Y) > 0.4f) return false;
        off.Y = 0;
        return true;
    }
}
