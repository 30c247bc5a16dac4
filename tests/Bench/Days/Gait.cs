/// <summary>`gait 2`: watches for so many days how everybody in a grown shop moves, and counts what no person does:
/// feet that slide, bodies that turn without a step, dither or stand like statues, limbs that jump, two who do the same in step,
/// heads in heads, who walks through somebody small, and who small walks through furniture.</summary>
sealed partial class Gait
{
    const float Beat = 1 / 30f;                                           // seconds: after closing a frame may be longer
    const float Leap = 0.25f;                                             // metres in a beat
    const float JointJump = 40;                                           // degrees of a joint in a beat
    const float SlideSpeed = 0.25f;                                       // metres a second
    const float SidewaysCosine = 0.6f;                                    // the cosine between way and face
    const float StandingSpeed = 0.1f;                                     // metres a second
    const float TurnSpeed = 30;                                           // degrees a second
    const float TurnsFar = 80;                                            // degrees
    const float FrozenSeconds = 2.5f;                                     // seconds
    const float TrembleAngle = 0.1f;                                      // degrees a frame, of all joints together
    const float SoleDownHeight = 0.004f;                                  // metres over the floor: a sole carries weight
    const float SlipSpeed = 0.05f;                                        // metres a second, of such a sole
    const float TogetherDistance = 3;                                     // metres from body to body
    const float HeadToHead = 0.36f;                                       // metres
    const float InStep = 0.02f;                                           // of a movement
    const float ThroughDistance = 0.17f;                                  // metres to the middle of somebody small
    const float EdgeDistance = 0.01f;                                     // metres from somebody's middle to furniture

    static readonly Bone[] joints =
    [
        Bone.Spine, Bone.Head, Bone.UpperArmL, Bone.LowerArmL, Bone.UpperArmR, Bone.LowerArmR,
        Bone.UpperLegL, Bone.LowerLegL, Bone.UpperLegR, Bone.LowerLegR,
    ];
    static readonly Vector3[] sole = [new(0, -0.055f, -0.05f), new(0, -0.055f, 0.12f)];     // under the ankle: heel and toe

    // Somebody as the last frame showed them.
    sealed class Seen
    {
        public readonly Quaternion[] Joints = new Quaternion[joints.Length];
        /// <summary>
        /// Left foot at even places, right at odd; heels in the first two, toes in the last two, as
        /// Stand fills them.
        /// </summary>
        public readonly Vector3[] Soles = new Vector3[2 * sole.Length];
        public Vector3 At;
        public float Yaw, Height;
        public float StillFrom;                                           // when anything of them moved last
        public float TurnedOnSpot;                                        // degrees
        public (float From, Vector3 At, float Turned, float Net) Dither;
        public int Frame;
    }

    readonly Dictionary<Walker, Seen> people = [];
    readonly Dictionary<string, (int Times, int Seen, string Last)> faults = [];
    /// <summary>
    /// Down counts soles on the floor, up to four for a person in a frame, and Slid the fast ones
    /// among them. Far is a sum of speeds, not a distance: divided by Down it gives the average
    /// speed.
    /// </summary>
    readonly Dictionary<string, (int Down, int Slid, float Far)> feet = [];
    readonly List<(Node Who, Shopper Owner)> small = [];                  // children and dogs
    readonly ShoppersDogs dogs;
    readonly Limelight player;
    long frames, baskets;

    Gait(ShopDirector shop) => (dogs, player) = (shop.Dogs, shop.People.Limelight);

    /// <summary>
    /// Stretches the limits set for one beat when a frame takes longer, and never shrinks them: a
    /// frame of 0.1 s is 3 beats and allows 0.75 m before a leap, one of 1/60 s still allows the
    /// full 0.25 m.
    /// </summary>
    static float Beats => MathF.Max(1, Time.Delta / Beat);

    /// <summary>
    /// Hooks Look in before the first day, since the tables fill as it runs, and prints them after
    /// the last: most frequent fault first, then the feet by kind.
    /// </summary>
    public static int Watch(int days, int seed, GrownShop grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var (hands, robot) = ShopRobot.KeptByStaff(host, grown with { Cells = 18 });
        var gait = new Gait(robot.Shop);
        hands.Looked = gait.Look;
        for (var day = 0; day < days; day++) robot.PlayDay();
        foreach (var (what, (times, shown, last)) in gait.faults.OrderByDescending(fault => fault.Value.Times))
            Console.WriteLine($"{times,6} {shown,6} seen  {what,-60} {last}");
        foreach (var (who, (down, slid, far)) in gait.feet.OrderBy(feet => feet.Key))
            Console.WriteLine($"feet of {who,-22} slide {100 * far / down:0.0} cm/s on average, " +
                $"more than {100 * SlipSpeed:0} in {100.0 * slid / down:0.0} % of {down} frames");
        Console.WriteLine($"{gait.frames} frames of somebody, {gait.baskets} of a basket");
        return 0;
    }

    void Look()
    {
        // The checks further on divide by Time.Delta, so a frame in which no time passed has to be
        // left out.
        if (Time.Delta <= 0) return;
        small.Clear();
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is Shopper { Companion: { Alive: true, ActiveInTree: true } child } parent) small.Add((child, parent));
        if (dogs.Dog is { Alive: true } dog) small.Add((dog.Node, dog.Owner));
        foreach (var (follower, owner) in small)
            if (FloorBlocks.Blocked(follower.Position, EdgeDistance)) Tell($"{Kind(follower)} in furniture", owner, follower.Position);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            // Whoever is skipped here gets no new frame number, so on coming back they count as
            // fresh and the way they made meanwhile isn't taken for a leap.
            if (body.Walker is not { Alive: true } walker || walker is Worker { Inside: true }) continue;
            Look(walker);
            foreach (var (animal, owner) in small) if (owner != walker) LookDown(walker, animal);
            if (walker is not Shopper shopper) continue;
            if (BasketOf(shopper) is { } basket) Carry(shopper, basket);
            Pack(shopper);
        }
    }

    // Legs through somebody small.
    void LookDown(Walker who, Node other)
    {
        // A height difference of 0.4 m or more rules out a meeting; the distance below is flat and
        // would otherwise match people on different storeys.
        if (MathF.Abs(who.Node.Position.Y - other.Position.Y) >= 0.4f) return;
        var apart = Crowd.Flat(who.Node.Position - other.Position).Length();
        if (apart < ThroughDistance) Tell($"through {Kind(other)}", who, apart);
    }

    static string Kind(Node small) => small.Get<Tagalong>().Alive ? "a child" : "a dog";

    /// <summary>
    /// Compares a person with their record from the frame before and renews it. The differences
    /// must be taken before the record is overwritten, and the checks come last, as they need both.
    /// </summary>
    void Look(Walker who)
    {
        if (who.BoneOf(Bone.Head) is null) return;
        if (!people.TryGetValue(who, out var seen)) people[who] = seen = new();
        frames++;
        var animator = who.Node.Get<Animator>()!;
        var at = Crowd.Flat(who.Node.Child(Garment.Stature)?.Position ?? who.Node.Position);
        // Without a record from the frame just before, or after an unseen move to another place, a
        // comparison would report leaps and jumps that nobody made.
        var fresh = seen.Frame != Time.Frame - 1 || PutElsewhere(seen.At, at);
        seen.Frame = Time.Frame;
        // Runs for fresh people too, because it stores the joint angles that the next frame is
        // compared with.
        var bent = Bend(who, seen, animator, fresh);

        var ahead = Crowd.Flat(who.Node.Forward);
        var yaw = MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
        var high = who.Node.Position.Y - ShopFloors.Base(ShopFloors.At(who.Node.Position.Y));
        // The remainder picks the short way round: from 179 to -179 degrees is a turn of 2, not of
        // -358. Taking the greater of both heights counts the frames of take-off and landing as in
        // the air too.
        var (way, turned, hops) = (at - seen.At, MathF.IEEERemainder(yaw - seen.Yaw, 360), MathF.Max(high, seen.Height) > SoleDownHeight);
        (seen.At, seen.Yaw, seen.Height) = (at, yaw, high);
        if (fresh)
        {
            // Restarts the clock for standing still, or time spent away would count as a statue's.
            seen.StillFrom = Time.Now;
            return;
        }
        Travel(who, animator, way, hops);
        TurnOnSpot(who, seen, animator, way, MathF.Abs(turned));
        Freeze(who, seen, animator, bent);
        Dither(who, seen, turned);
        Stand(who, seen, animator);
        Meet(who, animator);
    }

    // People at leisure are put elsewhere while nobody looks.
    bool PutElsewhere(Vector3 from, Vector3 to) => Vector3.Distance(from, to) > Leap * Beats && !player.Shows(from) && !player.Shows(to);

    // Answers by how many degrees all joints together have bent.
    float Bend(Walker who, Seen seen, Animator animator, bool fresh)
    {
        float all = 0;
        for (var i = 0; i < joints.Length; i++)
        {
            if (who.BoneOf(joints[i]) is not { } bone) continue;
            var turned = Maths.Degrees(bone.LocalRotation, seen.Joints[i]);
            seen.Joints[i] = bone.LocalRotation;
            if (fresh) continue;
            all += turned;
            if (turned > JointJump * Beats) Tell($"joint jumps: {joints[i]} {animator.State}", who, turned);
        }
        return all;
    }

    // `hops`: in the air nobody slides.
    void Travel(Walker who, Animator animator, Vector3 way, bool hops)
    {
        // One fault at most comes from this chain, the first that fits. Past the speed check `far`
        // is above zero, so it can divide for the cosine; 0.6 lets the way differ from the face by
        // about 53 degrees.
        var (far, speed) = (way.Length(), way.Length() / Time.Delta);
        if (far > Leap * Beats) Tell("leaps", who, far);
        else if (speed <= SlideSpeed || hops || who.Node.Get<SeatPose>().Alive) return; // somebody who sits down moves too
        else if (animator.State != Walker.WalkState) Tell($"slides while {animator.State}", who, speed);
        else if (Vector3.Dot(way, Crowd.Flat(who.Node.Forward)) / far < SidewaysCosine) Tell("walks sideways", who, speed);
    }

    /// <summary>
    /// Adds up the turn over many frames and judges it only when it ends, by a step, a walk or a
    /// slower turn. The angle comes without its sign, so 45 degrees left and 45 right make 90 and
    /// exceed the limit of 80.
    /// </summary>
    void TurnOnSpot(Walker who, Seen seen, Animator animator, Vector3 way, float turned)
    {
        if (way.Length() / Time.Delta < StandingSpeed && turned / Time.Delta > TurnSpeed && animator.State != Walker.WalkState)
        {
            seen.TurnedOnSpot += turned;
            return;
        }
        if (seen.TurnedOnSpot > TurnsFar) Tell("turns without a step", who, seen.TurnedOnSpot);
        seen.TurnedOnSpot = 0;
    }

    /// <summary>
    /// Any bend above the tremble limit restarts the clock. So does a report, so somebody who stays
    /// rigid for 10 s is counted again about every 2.5 s, not in each frame.
    /// </summary>
    void Freeze(Walker who, Seen seen, Animator animator, float bent)
    {
        if (bent <= TrembleAngle && Time.Now - seen.StillFrom <= FrozenSeconds) return;
        if (bent <= TrembleAngle) Tell($"a statue in {animator.State}", who, bent);
        seen.StillFrom = Time.Now;
    }

    // Turns this way and that and gets nowhere.
    void Dither(Walker who, Seen seen, float turned)
    {
        const float lasts = 3;                                            // seconds
        const float near = 0.35f;                                         // metres
        const float undone = 160;                                         // degrees
        var (from, at, sum, net) = seen.Dither;
        // Turns count only while there is a claimed place still more than 0.35 m away; looking
        // about after arriving is no dithering.
        var onTheWay = who.Claim is { } claim && Vector3.Distance(claim, who.Node.Position) > near;
        if (onTheWay) (sum, net) = (sum + MathF.Abs(turned), net + turned);
        if (Time.Now - from > lasts)
        {
            // Sum less net is twice what was turned back: 90 degrees left and 90 right give 180 -
            // 0 and are told, 180 in one direction gives 180 - 180 = 0. A `from` of zero means
            // that no window has begun yet.
            if (from > 0 && Vector3.Distance(at, who.Node.Position) < near && sum - MathF.Abs(net) > undone) Tell("dithers", who, sum);
            (from, at, sum, net) = (Time.Now, who.Node.Position, 0, 0);
        }
        seen.Dither = (from, at, sum, net);
    }

    // A sole that stays down stays where it is. Heel and toe are watched on their own, as feet roll.
    void Stand(Walker who, Seen seen, Animator animator)
    {
        var kind = $"{(who is Worker ? "staff" : who.GetType().Name)}, {Moves()}";
        var (down, slid, far) = feet.GetValueOrDefault(kind);
        for (var i = 0; i < seen.Soles.Length; i++)
        {
            var at = Vector3.Transform(sole[i / 2], who.BoneOf(i % 2 == 0 ? Bone.FootL : Bone.FootR)!.ToWorld);
            var (was, floor) = (seen.Soles[i], who.Node.Position.Y + SoleDownHeight);
            // Stored before the tests that may skip this sole, so that the next frame compares
            // with the latest place.
            seen.Soles[i] = at;
            // Only a sole that was down in both frames can slip. The limit on distance also drops
            // a far-off place left from before a fresh frame, since Look returns early then and
            // doesn't come here.
            if (at.Y > floor || was.Y > floor || Vector3.Distance(at, was) > Leap) continue;
            var speed = Crowd.Flat(at - was).Length() / Time.Delta;
            (down, slid, far) = (down + 1, slid + (speed > SlipSpeed ? 1 : 0), far + speed);
        }
        feet[kind] = (down, slid, far);

        string Moves()
        {
            if (animator.State != Walker.WalkState) return "standing";
            return who.StepTurning ? "turning" : "walking";
        }
    }

    void Meet(Walker who, Animator animator)
    {
        var face = who.BoneOf(Bone.Head)!.Position;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == who) continue;
            if (Vector3.Distance(other.Node.Position, who.Node.Position) > TogetherDistance) continue;
            if (other.BoneOf(Bone.Head) is { } head && Vector3.Distance(head.Position, face) is < HeadToHead and var apart)
                Tell("a head in a head", who, apart);
            if (other.Node.Get<Animator>() is { } twin && Same(animator, twin)) Tell($"in step: {animator.State}", who, animator.Progress);
        }
    }

    /// <summary>
    /// Walkers are left out, so only other movements count. Progress of 0.50 and 0.51 is in step,
    /// 0.50 and 0.53 is not.
    /// </summary>
    static bool Same(Animator one, Animator other) =>
        one.State == other.State && one.State != Walker.WalkState && MathF.Abs(one.Progress - other.Progress) < InStep;

    void Tell(string what, Walker who, float much) => Tell(what, who, who.Node.Position, much);

    /// <summary>
    /// Adds one to the fault's row for this kind of person, staff being split by role and activity.
    /// The text of the latest case replaces the one before.
    /// </summary>
    void Tell(string what, Walker who, Vector3 at, float much = 0)
    {
        var name = $"{what} · {(who is Worker worker ? $"{worker.Data.role} {worker.Doing}" : who.GetType().Name)}";
        var (times, shown, _) = faults.GetValueOrDefault(name);
        if (player.Shows(at)) shown++;
        faults[name] = (times + 1, shown, $"{much:0.00} at {at.X:0.0} {at.Y:0} {at.Z:0.0}, after {Time.Now:0.0} s");
    }
}
