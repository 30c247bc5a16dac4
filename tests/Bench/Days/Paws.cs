/// <summary>`paws 3`, with `--grown` and `--floors 4`:
/// in how many frames of so many days legs, skirts and bellies go through the shop's cat,
/// what she does then, and how long her walks last.</summary>
sealed class Paws(ShopDirector shop)
{
    const float LeastDepth = 0.025f;                                      // metres: less counts for nothing
    const float LegRadius = 0.055f;                                       // metres round the bone
    const float SkirtRadius = 0.1f;                                       // metres round it, down to the knee
    const float Trunk = 0.08f;                                            // metres round her back
    const float Head = 0.09f;                                             // metres
    const float NearDistance = 1.2f;                                      // metres
    const float Long = 75;                                                // seconds: so long a walk is told of
    const float AgainAfter = 1;                                           // seconds without: then it is another time

    static readonly (Bone From, Bone To)[] legs =
    [
        (Bone.UpperLegL, Bone.LowerLegL), (Bone.LowerLegL, Bone.FootL), (Bone.UpperLegR, Bone.LowerLegR), (Bone.LowerLegR, Bone.FootR),
        (Bone.Hips, Bone.Chest),
    ];

    readonly Dictionary<string, (int Frames, int Times, int Seen, string Last)> faults = [];
    readonly Dictionary<string, float> last = [];
    int frames, onFloor, walks;
    float longest, wasOut;

    public static int Count(int days, int seed, GrownShop? grown, string from)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown, from.Length > 0 ? File.ReadAllText(from) : null) { HandsOff = grown != null };
        robot.Begin();
        var paws = new Paws(robot.Shop);
        hands.Looked = paws.Look;
        for (var day = 0; day < days; day++) robot.PlayDay();
        foreach (var (what, (many, times, seen, where)) in paws.faults.OrderByDescending(fault => fault.Value.Frames))
            Console.WriteLine($"{many,5} frames {times,4} times {seen,5} seen  {what,-44} {where}");
        Console.WriteLine($"{paws.faults.Values.Sum(fault => fault.Frames)} of {paws.onFloor} frames on the floor, {paws.frames} in all; " +
            $"{paws.walks} walks, the longest {paws.longest:0} s");
        return 0;
    }

    void Look()
    {
        if (Time.Delta <= 0 || shop.Cat is not { Alive: true, Node.ActiveInTree: true, Rig: { Alive: true } rig } cat) return;
        frames++;
        if (wasOut > 0 && cat.OutFor < wasOut) walks++;
        if (wasOut < Long && cat.OutFor >= Long) Console.WriteLine($"out for {Long} s at {cat.Node.Position}, {cat.Told}");
        longest = MathF.Max(longest, wasOut = cat.OutFor);
        if (cat.Node.Position.Y < 0.3f) onFloor++;
        var size = cat.Node.WorldScale.X;
        var head = rig.Bone(CatBone.Head);
        ReadOnlySpan<(Vector3 At, float Round)> body =
        [
            (rig.Bone(CatBone.Hips).Position, size * Trunk), (rig.Bone(CatBone.Spine).Position, size * Trunk),
            (rig.Bone(CatBone.Chest).Position, size * Trunk), (Vector3.Transform(new(0, 0.03f, 0.03f), head.ToWorld), size * Head),
        ];
        foreach (ref readonly var one in Crowd.Bodies)
        {
            if (one.Walker is not { Alive: true, Unseen: false, Node.ActiveInTree: true } who || who is Worker { Inside: true }) continue;
            if (Vector3.Distance(who.Node.Position, cat.Node.Position) > NearDistance) continue;
            if (Deepest(who, body) is > LeastDepth and var deep) Tell(who, cat, deep);
        }
    }

    static float Deepest(Walker who, ReadOnlySpan<(Vector3 At, float Round)> body)
    {
        const int steps = 4;                                              // down each bone
        var (deepest, skirt) = (0f, Wardrobe.InSkirt(who.Node));
        foreach (var (from, to) in legs)
        {
            if (who.BoneOf(from) is not { } joint || who.BoneOf(to) is not { } next) continue;
            var round = from == Bone.Hips || skirt && from is Bone.UpperLegL or Bone.UpperLegR ? SkirtRadius : LegRadius;
            for (var i = 0; i <= steps; i++)
            {
                var at = Vector3.Lerp(joint.Position, next.Position, i / (float)steps);
                foreach (var part in body) deepest = MathF.Max(deepest, round + part.Round - Vector3.Distance(at, part.At));
            }
        }
        return deepest;
    }

    void Tell(Walker who, ShopCat cat, float deep)
    {
        var what = $"{Does()} · {(who is Worker worker ? worker.Data.role : who.GetType().Name)} {(who.GaitSpeed > 0.1f ? "walks" : "stands")}";
        var (many, times, seen, _) = faults.GetValueOrDefault(what);
        if (Time.Now - last.GetValueOrDefault(what, -AgainAfter) >= AgainAfter) times++;
        last[what] = Time.Now;
        var at = cat.Node.Position;
        if (shop.People.Limelight.Shows(at)) seen++;
        faults[what] = (many + 1, times, seen, $"{deep:0.00} at {at.X:0.0} {at.Y:0.0} {at.Z:0.0} on day {shop.State.Day}, after {Time.Now:0.0} s");

        string Does()
        {
            if (cat.Rig!.Walking > 0) return "she trots";
            if (cat.Node.Tweening()) return "she leaps";
            return cat.Told;
        }
    }
}
