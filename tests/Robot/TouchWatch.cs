namespace Pennyway.Robot;

/// <summary>Watches whether a hand, or the box in somebody's arms, is in somebody else's head while the player looks on,
/// and whether an umbrella is in anybody's.</summary>
public sealed class TouchWatch(ShopDirector shop)
{
    const float NearDistance = 1.2f;                                      // metres from body to body
    const float SkullRadius = 0.17f;                                      // metres: a head without hair, of a grown-up
    const float FistTop = 0.1f;                                           // metres up an umbrella's stick, over the fist
    const float CanopyFoot = 0.8f;                                        // metres up an umbrella's stick, under its canopy
    const int MostTold = 12;                                              // kinds of touches

    static readonly Vector3 overNeck = new(0, 0.22f, 0.02f);

    readonly Dictionary<string, (int Frames, string Where)> touches = [];
    readonly List<(Node Body, Vector3 Middle, float Half)> heads = [];

    /// <summary>The number of frames in which anybody was touched where it counts.</summary>
    public int Met { get; private set; }

    public IEnumerable<string> Lines =>
        touches.OrderByDescending(pair => pair.Value.Frames).Take(MostTold)
            .Select(pair => $"{pair.Value.Frames,6} {pair.Key,-50} {pair.Value.Where}");

    /// <summary>To be called after each frame.</summary>
    public void Look()
    {
        heads.Clear();
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true, Unseen: false } who || who is Worker { Inside: true }) continue;
            if (!shop.People.Sight.Sees(who.Node, inShop: false)) continue;
            if (who.BoneOf(Bone.Head) is { } head) heads.Add((who.Node, Vector3.Transform(overNeck, head.ToWorld), SkullRadius));
            if (who is Shopper { Companion: { Alive: true } child } && child.Get<Animator>()?.Find(Bone.Head) is { } small)
                heads.Add((child, Vector3.Transform(overNeck, small.ToWorld), SkullRadius * Tagalong.Size * Tagalong.HeadSize));
        }
        var met = false;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true, Unseen: false } who || who is Worker { Inside: true }) continue;
            if (who.BoneOf(Bone.HandR) is { } right) met |= Touches(who, right.Position, "right hand");
            if (who.BoneOf(Bone.HandL) is { } left) met |= Touches(who, left.Position, "left hand");
            if (who.Borne.Any) met |= Touches(who, who.Borne.Top, "box");
            if (who.Node.Child("Umbrella") is { Active: true } umbrella)
                for (var up = FistTop; up < CanopyFoot; up += SkullRadius / 2)
                    if (Touches(who, umbrella.Position + up * umbrella.Up, "umbrella", own: true))
                    {
                        met = true;
                        break;
                    }
        }
        if (met) Met++;
    }

    bool Touches(Walker who, Vector3 at, string with, bool own = false)
    {
        foreach (var (body, middle, half) in heads)
        {
            if (body == who.Node && !own || Vector3.Distance(body.Position, who.Node.Position) > NearDistance) continue;
            if (Vector3.Distance(at, middle) > half) continue;
            var child = body.Get<Tagalong>() != null;
            var name = $"{with} ({Does(who)}) in a {(child ? "child" : "grown-up")}{(body == who.Node ? ": the own head" : "")}";
            var here = who.Node.Position;
            var where = $"at {here.X:0.0} {here.Y:0} {here.Z:0.0} after {Time.Now:0.0} s";
            touches[name] = (touches.GetValueOrDefault(name).Frames + 1, touches.TryGetValue(name, out var known) ? known.Where : where);
            return true;
        }
        return false;
    }

    static string Does(Walker who)
    {
        var state = who.Node.Get<Animator>()?.State ?? "";
        if (who.Arms.Reaching) state += ", reaches";
        return who is Worker worker ? $"{worker.Data.role} {worker.Doing}, {state}" : state;
    }
}
