/*
 * Moves one person along a route, from Stroll until GoHome hides the node and calls back. In each
 * step either Move steers to the next point or Stand brakes, turns and greets; then Animate fits
 * the clip to the speed. Window, kerb and partner can each lower the wanted speed, which Steer
 * turns into motion along the heading. A non-null finished marks a walk under way, and Step does
 * nothing without it.
 */
namespace Pennyway;

/// Somebody strolling past the shop: follows a few points, looks into the window, greets, waits at the kerb, and is put away at the end.
public sealed class Passerby : Walker
{
    const float TurnRate = 300, StandTurn = 240;                          // degrees a second
    const float Accel = 2.2f, Brake = 3, ClipSpeed = 1.05f;                  // m/s², m/s of the walking clip
    const float KerbPatience = 12, SidestepSeconds = 2.4f;

    [Fresh] readonly List<Vector3> route = [];
    [Fresh] StreetLife? street;
    [Fresh] Passerby? partner;
    [Fresh] Action<Passerby>? finished;
    [Fresh] int next, kerb = -1;
    [Fresh] float speed, yaw, shift, shiftTarget, shiftTime, height, kerbWait;
    [Fresh] float? lookX;
    [Fresh] float lookYaw, standTime, faceYaw, emoteDelay;
    [Fresh] bool standing, emoting;
    [Fresh] string? pendingEmote, pendingLine;
    [Fresh] string state = "";

    public bool Crossing { get; private set; }
    public float MetAt { get; set; } = -100;
    public Node? Umbrella { get; set; }

    public bool Busy => finished != null;
    public bool Free => Busy && !standing && partner == null && !Crossing && speed > 0.7f * pace;
    public Vector3 Heading => new(MathF.Sin(yaw * MathF.PI / 180), 0, MathF.Cos(yaw * MathF.PI / 180));

    public void Stroll(StreetLife owner, List<Vector3> points, float walkPace, float? lookAt, float lookFacing, int kerbPoint, Action<Passerby> done)
    {
        route.Clear();
        // Copies the points, because WaitAtKerb may cut the route short.
        route.AddRange(points);
        (street, kerb, next, finished) = (owner, kerbPoint, 1, done);
        speed = pace = walkPace;
        (partner, pendingLine, pendingEmote) = (null, null, null);
        emoting = standing = Crossing = false;
        shift = shiftTarget = shiftTime = height = kerbWait = standTime = 0;
        (lookX, lookYaw) = (lookAt, lookFacing);
        // Takes at least two points: the walk starts on the first and heads for the second.
        yaw = YawTo(route[1] - route[0]);
        Node.Position = route[0];
        Node.Rotation = Maths.Euler(0, yaw, 0);
        Node.Active = true;
        animator ??= Node.Get<Animator>();
        if (!animator.Alive) return;
        animator.Play(WalkState, Dice.Free.Value());
        (state, animator.Speed) = (WalkState, walkPace / ClipSpeed);
    }

    /// <summary>
    /// Must be set on both people: MeetPartner drops a partner whose own partner is somebody else.
    /// </summary>
    public void Meet(Passerby other, string line, float delay) => (partner, pendingLine, emoteDelay, MetAt) = (other, line, delay, Time.Now);

    public void Sidestep(float by) => (shiftTarget, shiftTime) = (by, SidestepSeconds);

    protected override void Step()
    {
        if (!Busy) return;
        if (shiftTime > 0 && (shiftTime -= Time.Delta) <= 0) shiftTarget = 0;
        shift = Maths.Towards(shift, shiftTarget, 0.7f * Time.Delta);
        if (standing) Stand();
        else Move();
        // Move may have gone home in this step; the rest is for a walk still under way.
        if (!Busy) return;

        Animate();
        var at = Node.Position;
        height = Maths.Towards(height, at.Z is > StreetRow.KerbNear + 0.02f and < StreetRow.KerbFar - 0.02f ? StreetRow.RoadTop : 0, 0.6f * Time.Delta);
        Node.Position = at with { Y = height };
    }

    void Move()
    {
        var at = Node.Position;
        var target = route[next] + new Vector3(0, 0, shift);
        var want = pace;
        if (lookX is { } window)
        {
            var ahead = target.X > at.X ? window - at.X : at.X - window;
            // More than 0.3 m past the window the stop is dropped. Before that the person slows
            // down, and stands once nearly still in front of it.
            if (ahead < -0.3f) lookX = null;
            else want = MathF.Min(want, Slowing(ahead));
            if (ahead is >= -0.3f and < 0.08f && speed < 0.15f)
            {
                lookX = null;
                StandFor(Dice.Free.Range(2.6f, 4f), lookYaw, Dice.Free.Value() < 0.5f ? WaveState : null, 0.4f, street?.Remark(this));
                return;
            }
        }
        if (next == kerb && WaitAtKerb(target, ref want)) return;
        if (partner != null && MeetPartner(ref want)) return;

        Steer(target, want, turnOnly: false);
        if (Flat(target - Node.Position) > 0.35f) return;
        if (next == route.Count - 1)
        {
            GoHome();
            return;
        }
        next++;
        // The point after the kerb point has just been reached, which ends the crossing.
        if (next == kerb + 2) Crossing = false;
    }

    /// True while the person stands there, or has just given up.
    bool WaitAtKerb(Vector3 target, ref float want)
    {
        var left = Flat(target - Node.Position);
        // Set before the kerb is reached, so that Free already says no on the last 2.4 m.
        if (left < 2.4f) Crossing = true;
        if (street == null || street.CanCross()) return false;
        if (left > 0.3f)
        {
            want = MathF.Min(want, Slowing(left - 0.05f));
            return false;
        }
        kerbWait += Time.Delta;
        if (kerbWait <= KerbPatience)
        {
            Steer(route[Math.Min(next + 1, route.Count - 1)], 0, turnOnly: true);
            return true;
        }
        // Patience is over: the rest of the route becomes one point at the old end's X and the
        // start's Z. next keeps its value and now means this last point.
        var end = new Vector3(route[^1].X, 0, route[0].Z);                // goes on along this side
        route.RemoveRange(next, route.Count - next);
        route.Add(end);
        kerb = -1;
        Crossing = false;
        return true;
    }

    bool MeetPartner(ref float want)
    {
        var apart = Vector3.Distance(partner!.Node.Position, Node.Position);
        // The other may have gone, finished, paired up with somebody else or be over 4 m off; then
        // the walk goes on alone.
        if (!partner.Alive || !partner.Busy || partner.partner != this || apart > 4)
        {
            partner = null;
            return false;
        }
        want = MathF.Min(want, Slowing(apart - 1));
        if (apart >= 1.15f || speed >= 0.15f) return false;
        StandFor(2.9f, YawTo(partner.Node.Position - Node.Position), WaveState, emoteDelay, pendingLine);
        return true;
    }

    void StandFor(float seconds, float facing, string? emote, float delay, string? line) =>
        (standing, standTime, faceYaw, pendingEmote, emoteDelay, pendingLine) = (true, seconds, facing, emote, delay, line);

    void Stand()
    {
        speed = Maths.Towards(speed, 0, Brake * Time.Delta);
        Turn(faceYaw, StandTurn);
        Node.Position += Heading * speed * Time.Delta;
        // The delay runs only while the person faces within 12 degrees of the goal, so the
        // greeting waits for the turn.
        if ((pendingEmote ?? pendingLine) != null && MathF.Abs(Off(faceYaw)) < 12 && (emoteDelay -= Time.Delta) <= 0)
        {
            if (pendingEmote != null && animator.Alive)
            {
                (state, emoting, animator.Speed) = (pendingEmote, true, 1);
                animator.Fade(state, 0.2f);
            }
            street?.Say(this, pendingLine);
            (pendingEmote, pendingLine) = (null, null);
        }
        if ((standTime -= Time.Delta) > 0) return;
        standing = false;
        // A stop at the window ends a pending meeting too, and MetAt then counts from now.
        if (partner != null) MetAt = Time.Now;
        partner = null;
    }

    void Steer(Vector3 target, float want, bool turnOnly)
    {
        if (Flat(target - Node.Position) > 0.01f)
        {
            var to = YawTo(target - Node.Position);
            // Sharp turns slow the walk: full pace up to 35 degrees off, 65% at 77.5, 30% from 120
            // on.
            want *= 1 - 0.7f * Math.Clamp((MathF.Abs(Off(to)) - 35) / 85, 0, 1);
            Turn(to, TurnRate);
        }
        want = turnOnly ? 0 : want * (street != null ? StreetLife.Room(this, Heading) : 1);
        speed = Maths.Towards(speed, want, (want > speed ? Accel : Brake) * Time.Delta);
        Node.Position += Heading * speed * Time.Delta;
    }

    void Animate()
    {
        if (!animator.Alive) return;
        // A greeting plays to 95% of its clip, unless the person already moves at 0.25 m/s or
        // more.
        if (emoting && animator.Progress < 0.95f && speed < 0.25f) return;
        emoting = false;
        if (speed > 0.12f)
        {
            Show(WalkState);
            // The clip's steps fit 1.05 m/s; at 0.3 m/s the ratio would be 0.29, so it is held at
            // 0.45.
            animator.Speed = MathF.Max(speed / ClipSpeed, 0.45f);
            return;
        }
        Show(IdleState);
        animator.Speed = 1;
    }

    void Show(string wanted)
    {
        if (state == wanted) return;
        state = wanted;
        animator!.Fade(wanted, 0.25f);
    }

    void GoHome()
    {
        // Cleared before the call, so that the callback finds the walker idle and may call Stroll
        // at once.
        var done = finished;
        (finished, partner) = (null, null);
        Crossing = false;
        Node.Active = false;
        done?.Invoke(this);
    }

    void Turn(float to, float rate)
    {
        yaw += Math.Clamp(Off(to), -rate * Time.Delta, rate * Time.Delta);
        Node.Rotation = Maths.Euler(0, yaw, 0);
    }

    /// <summary>
    /// The shortest turn, from -180 to 180: from yaw 350 to 10 it gives 20, not -340.
    /// </summary>
    float Off(float to) => MathF.IEEERemainder(to - yaw, 360);

    static float YawTo(Vector3 along) => MathF.Atan2(along.X, along.Z) * 180 / MathF.PI;
    static float Flat(Vector3 off) => MathF.Sqrt(off.X * off.X + off.Z * off.Z);
    /// <summary>
    /// The highest speed from which a steady 2.1 m/s² stops within the metres left; Brake at 3 can
    /// keep up. 1 m left gives about 2.05 m/s.
    /// </summary>
    static float Slowing(float left) => MathF.Sqrt(4.2f * MathF.Max(left, 0));
}
