/// `gait 2`: watches how everybody in a grown shop moves for so many days and counts what no person does: feet that slide, bodies that turn without a step, turn this way and that or stand like statues, limbs that jump, two who do the same in step, baskets that run through each other, through legs, children's heads and furniture, heads that run into each other, and who walks through a child or a dog.
sealed class Gait
{
    const float Slides = 0.25f, Aside = 0.6f;                             // metres a second; cosine between way and face
    const float Frozen = 2.5f, Least = 0.1f;                              // seconds; degrees a frame of all joints together
    const float Down = 0.004f, Slips = 0.05f;                             // metres over the floor, where a sole carries weight; metres a second
    const float Together = 3, HeadToHead = 0.36f, Jump = 40, Leap = 0.25f, Beat = 1 / 30f;    // metres, twice; degrees and metres a frame; seconds: the shop's time runs faster after closing

    static readonly Bone[] joints = [Bone.Spine, Bone.Head, Bone.UpperArmL, Bone.LowerArmL, Bone.UpperArmR, Bone.LowerArmR, Bone.UpperLegL, Bone.LowerLegL, Bone.UpperLegR, Bone.LowerLegR];

    static readonly Vector3[] sole = [new(0, -0.055f, -0.05f), new(0, -0.055f, 0.12f)];     // under the ankle: heel and toe

    sealed class Seen
    {
        public Quaternion[] Turns = new Quaternion[joints.Length];
        public Vector3 At;
        public float Yaw, High, StillFrom, TurnedOnSpot;
        public (float From, Vector3 At, float Turned, float Net) Dither;
        public int Frame;
        public readonly Vector3[] Soles = new Vector3[2 * sole.Length];
    }

    readonly Dictionary<Walker, Seen> people = [];
    readonly Dictionary<string, (int Times, int Seen, string Last)> faults = [];
    readonly Dictionary<string, (int Down, int Slid, float Far)> feet = [];
    readonly List<(Node Who, Shopper Owner)> small = [];                  // children and dogs
    ShoppersDogs? dogs;
    Limelight? player;
    long frames, baskets;

    public static int Watch(int days, int seed, GrownShop grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var (hands, robot) = ShopRobot.KeptByStaff(host, grown with { Cells = 18 });
        var gait = new Gait { dogs = robot.Shop.Dogs, player = robot.Shop.People.Limelight };
        hands.Looked = gait.Look;
        for (var day = 0; day < days; day++) robot.PlayDay();
        foreach (var (what, (times, shown, last)) in gait.faults.OrderByDescending(fault => fault.Value.Times)) Console.WriteLine($"{times,6} {shown,6} seen  {what,-60} {last}");
        foreach (var (who, (down, slid, far)) in gait.feet.OrderBy(feet => feet.Key)) Console.WriteLine($"feet of {who,-22} slide {100 * far / down:0.0} cm/s on average, more than {100 * Slips:0} in {100.0 * slid / down:0.0} % of {down} frames");
        Console.WriteLine($"{gait.frames} frames of somebody, {gait.baskets} of a basket");
        return 0;
    }

    void Look()
    {
        if (Time.Delta <= 0) return;
        small.Clear();
        foreach (ref readonly var body in Crowd.Bodies) if (body.Walker is Shopper { Companion: { Alive: true, ActiveInTree: true } child } parent) small.Add((child, parent));
        if (dogs!.Dog is { Alive: true } dog) small.Add((dog.Node, dog.Owner));
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } walker and not Worker { Inside: true })
            {
                Look(walker);
                foreach (var (animal, owner) in small) if (owner != walker) LookDown(walker, animal);
                if (walker is Shopper { Goods.Basket: { Alive: true, Scale.X: > 0.5f } basket } shopper && shopper.Hands.Left.Thing == basket) Look(shopper, basket);
            }
    }

    /// Legs through somebody small.
    void LookDown(Walker who, Node other)
    {
        if (MathF.Abs(who.Node.Position.Y - other.Position.Y) < 0.4f && Crowd.Flat(who.Node.Position - other.Position).Length() is < Through and var apart)
            Tell(other.Get<Tagalong>().Alive ? "through a child" : "through a dog", who, apart);
    }

    void Look(Walker who)
    {
        if (who.BoneOf(Bone.Head) is null) return;
        if (!people.TryGetValue(who, out var seen)) people[who] = seen = new();
        var at = Crowd.Flat(who.Node.Child(Garment.Stature)?.Position ?? who.Node.Position);
        var fresh = seen.Frame != Time.Frame - 1 || Vector3.Distance(at, seen.At) > Leap * MathF.Max(1, Time.Delta / Beat) && !player!.Shows(at) && !player.Shows(seen.At);      // who is at leisure is put elsewhere while nobody looks
        seen.Frame = Time.Frame;
        frames++;
        var ahead = Crowd.Flat(who.Node.Forward);
        var yaw = MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
        float all = 0;
        var animator = who.Node.Get<Animator>()!;
        for (var i = 0; i < joints.Length; i++)
        {
            if (who.BoneOf(joints[i]) is not { } bone) continue;
            var turned = Maths.Degrees(bone.LocalRotation, seen.Turns[i]);
            seen.Turns[i] = bone.LocalRotation;
            if (fresh) continue;
            all += turned;
            if (turned > Jump * MathF.Max(1, Time.Delta / Beat)) Tell($"joint jumps: {joints[i]} {animator.State}", who, turned);
        }
        var signed = MathF.IEEERemainder(yaw - seen.Yaw, 360);
        var (way, turn) = (at - seen.At, MathF.Abs(signed));
        var high = who.Node.Position.Y - ShopFloors.Base(ShopFloors.At(who.Node.Position.Y));
        var hops = MathF.Max(high, seen.High) > Down;                     // in the air nobody slides
        (seen.At, seen.Yaw, seen.High) = (at, yaw, high);
        if (fresh)
        {
            seen.StillFrom = Time.Now;
            return;
        }
        var speed = way.Length() / Time.Delta;
        if (way.Length() > Leap * MathF.Max(1, Time.Delta / Beat)) Tell("leaps", who, way.Length());
        else if (speed > Slides && !hops)
        {
            if (animator.State != Walker.WalkState) Tell($"slides while {animator.State}", who, speed);
            else if (Vector3.Dot(way, ahead) / way.Length() < Aside) Tell("walks sideways", who, speed);
        }
        if (speed < 0.1f && turn / Time.Delta > 30 && animator.State != Walker.WalkState) seen.TurnedOnSpot += turn;
        else
        {
            if (seen.TurnedOnSpot > 80) Tell("turns without a step", who, seen.TurnedOnSpot);
            seen.TurnedOnSpot = 0;
        }
        if (all > Least) seen.StillFrom = Time.Now;
        else if (Time.Now - seen.StillFrom > Frozen)
        {
            Tell($"a statue in {animator.State}", who, all);
            seen.StillFrom = Time.Now;
        }
        Dither(who, seen, signed);
        Stand(who, seen, animator);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == who || Vector3.Distance(other.Node.Position, who.Node.Position) > Together) continue;
            if (other.BoneOf(Bone.Head) is { } head && Vector3.Distance(head.Position, who.BoneOf(Bone.Head)!.Position) is < HeadToHead and var apart) Tell("a head in a head", who, apart);
            if (other.Node.Get<Animator>() is { } twin && twin.State == animator.State && animator.State != Walker.WalkState && MathF.Abs(twin.Progress - animator.Progress) < 0.02f)
                Tell($"in step: {animator.State}", who, animator.Progress);
        }
    }

    /// Turns this way and that and gets nowhere.
    void Dither(Walker who, Seen seen, float turned)
    {
        const float Lasts = 3, Near = 0.35f, Undone = 160;                // seconds, metres, degrees
        var (from, at, sum, net) = seen.Dither;
        if (who.Claim is { } claim && Vector3.Distance(claim, who.Node.Position) > Near) (sum, net) = (sum + MathF.Abs(turned), net + turned);     // on the way
        if (Time.Now - from > Lasts)
        {
            if (from > 0 && Vector3.Distance(at, who.Node.Position) < Near && sum - MathF.Abs(net) > Undone) Tell("dithers", who, sum);
            (from, at, sum, net) = (Time.Now, who.Node.Position, 0, 0);
        }
        seen.Dither = (from, at, sum, net);
    }

    /// A sole that stays down stays where it is. Heel and toe are watched on their own, as feet roll.
    void Stand(Walker who, Seen seen, Animator animator)
    {
        var kind = $"{(who is Worker ? "staff" : who.GetType().Name)}, {(animator.State == Walker.WalkState ? who.StepTurning ? "turning" : "walking" : "standing")}";
        var (down, slid, far) = feet.GetValueOrDefault(kind);
        for (var i = 0; i < sole.Length * 2; i++)
        {
            var at = Vector3.Transform(sole[i / 2], who.BoneOf(i % 2 == 0 ? Bone.FootL : Bone.FootR)!.ToWorld);
            var (was, floor) = (seen.Soles[i], who.Node.Position.Y + Down);
            seen.Soles[i] = at;
            if (at.Y > floor || was.Y > floor || Vector3.Distance(at, was) > Leap) continue;
            var way = Crowd.Flat(at - was).Length();
            (down, slid, far) = (down + 1, slid + (way / Time.Delta > Slips ? 1 : 0), far + way / Time.Delta);
        }
        feet[kind] = (down, slid, far);
    }

    /// What a basket runs through.
    void Look(Shopper who, Node basket)
    {
        baskets++;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || Vector3.Distance(other.Node.Position, who.Node.Position) > 1.2f) continue;
            float deepest = 0;
            foreach (var (from, to) in legs)
                for (var i = 0; i <= 4; i++)
                    if (other.BoneOf(from) is { } joint && other.BoneOf(to) is { } next) deepest = MathF.Max(deepest, Inside(basket, Vector3.Lerp(joint.Position, next.Position, i / 4f), LegRadius));
            if (deepest > Touches) Tell(other == who ? "basket through the own leg" : "basket through a leg", who, deepest);
            if (other == who || other is not Shopper { Goods.Basket: { Alive: true, Scale.X: > 0.5f } second } shopper || shopper.Hands.Left.Thing != second) continue;
            deepest = 0;
            for (var corner = 0; corner < 8; corner++) deepest = MathF.Max(deepest, Inside(basket, Rim(second, corner), 0));
            if (deepest > Touches) Tell("basket through a basket", who, deepest);
        }
        foreach (var (child, parent) in small)
            if (child.Get<Animator>()?.Find(Bone.Head) is { } head && Inside(basket, head.Position + new Vector3(0, HeadRadius, 0), HeadRadius) is > Touches and var far) Tell(parent == who ? "basket through the own child's head" : "basket through a child's head", who, far);
        for (var corner = 0; corner < 8; corner++)
            if (Rim(basket, corner) is var at && FloorBlocks.Off(at with { Y = who.Node.Position.Y }, -Touches) is var off && Crowd.Flat(off - at) is var deep && deep != default)
            {
                Tell("basket through furniture", who, deep.Length());
                break;
            }
    }

    static readonly (Bone, Bone)[] legs = [(Bone.UpperLegL, Bone.LowerLegL), (Bone.LowerLegL, Bone.FootL), (Bone.UpperLegR, Bone.LowerLegR), (Bone.LowerLegR, Bone.FootR)];
    static readonly Vector3 middle = new(0, 0.08f, 0), half = new(0.158f, 0.05f, 0.109f);     // of a basket of size 1
    const float LegRadius = 0.055f, HeadRadius = 0.13f, Touches = 0.025f, Through = 0.17f;       // metres

    /// Corners of the rim, and the middles between them.
    static Vector3 Rim(Node basket, int corner)
    {
        var (x, z) = (corner % 8) switch { 0 => (-1, -1), 1 => (0, -1), 2 => (1, -1), 3 => (1, 0), 4 => (1, 1), 5 => (0, 1), 6 => (-1, 1), _ => (-1, 0) };
        return Vector3.Transform(middle + new Vector3(x * half.X, 0, z * half.Z), basket.ToWorld);
    }

    /// Metres that a ball reaches into it.
    static float Inside(Node basket, Vector3 at, float radius)
    {
        var size = basket.WorldScale.X;
        var off = Vector3.Abs(Vector3.Transform(at, basket.ToLocal) - middle) - half;
        return MathF.Max(0, radius - MathF.Max(off.X, MathF.Max(off.Y, off.Z)) * size);
    }

    void Tell(string what, Walker who, float much)
    {
        var name = $"{what} · {(who is Worker worker ? $"{worker.Data.role} {worker.Doing}" : who.GetType().Name)}";
        var (times, shown, _) = faults.GetValueOrDefault(name);
        faults[name] = (times + 1, shown + (player!.Shows(who.Node.Position) ? 1 : 0), $"{much:0.00} at {who.Node.Position.X:0.0} {who.Node.Position.Y:0} {who.Node.Position.Z:0.0}, after {Time.Now:0.0} s");
    }
}
