namespace Pennyway.Robot;

/// <summary>Watches whether anybody's head, with hair, hat and beard, is in somebody else's while the player looks on.</summary>
public sealed class HeadWatch(ShopDirector shop)
{
    public const float DeepMeeting = 0.06f;                               // metres that one head is in the other: plain to see
    const float Touches = 0.02f;                                          // metres: less counts for nothing
    const float ChinHeight = 1.03f;                                       // metres over the floor, of a body at rest
    const float BrowHeight = 1.34f;                                       // metres over the floor, of a body at rest
    const float Near = 0.9f;                                              // metres from body to body
    const int WayCount = 36;                                              // all round
    const int MostTold = 16;                                              // kinds of meetings

    static readonly Vector3[] ways = [.. Enumerable.Range(0, WayCount).Select(i => Vector3.Transform(Vector3.UnitX, Maths.Euler(0, i * 360f / WayCount, 0)))];
    static readonly string[] parts = ["Face_", "Hair_", "Headgear_"];

    readonly record struct Meeting(int Frames, int DeepFrames, float Most, string Where);

    readonly Dictionary<Walker, (int Look, Vector3[] Points)> outlines = [];
    readonly Dictionary<string, Meeting> meetings = [];
    readonly List<Walker> there = [];
    readonly List<SkinRenderer> drawn = [];
    int frames;                                                           // looked at
    int people;                                                           // in all of them

    /// <summary>The number of frames in which any two heads met; `MetDeeply` counts those in which they met deeply.</summary>
    public int Met { get; private set; }
    public int MetDeeply { get; private set; }

    /// <summary>How deep one head is in another in this frame, at most, in metres.</summary>
    public float Deepest { get; private set; }

    /// <summary>A line for each pair that met, the deepest first.</summary>
    public IEnumerable<string> Lines =>
        meetings.OrderByDescending(pair => pair.Value.DeepFrames).Take(MostTold).Select(pair =>
            $"{pair.Value.Frames,6} {pair.Value.DeepFrames,6} deep  {pair.Key,-60} {pair.Value.Most * 100:0} cm {pair.Value.Where}");

    /// <summary>To be called after each frame.</summary>
    public void Look()
    {
        there.Clear();
        Deepest = 0;
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true, Unseen: false } who and not Worker { Inside: true }
                && shop.People.Sight.Sees(who.Node, inShop: false) && who.FindRig())
                there.Add(who);
        frames++;
        people += there.Count;
        for (var i = 0; i < there.Count; i++) for (var k = 0; k < i; k++) Compare(there[i], there[k]);
        if (Deepest > 0) Met++;
        if (Deepest > DeepMeeting) MetDeeply++;
    }

    void Compare(Walker one, Walker other)
    {
        if (Vector3.Distance(one.Node.Position, other.Node.Position) > Near || Depth(one, other) is not (> Touches and var deep)) return;
        string[] both = [Does(one), Does(other)];
        Array.Sort(both, StringComparer.Ordinal);
        var name = string.Join(" · ", both);
        var (count, deeply, most, where) = meetings.GetValueOrDefault(name);
        if (deep > most)
        {
            var at = one.Node.Position;
            (most, where) = (deep, $"at {at.X:0.0} {at.Y:0} {at.Z:0.0}, bodies {Crowd.Flat(at - other.Node.Position).Length():0.00} m apart, after {Time.Now:0.0} s");
        }
        meetings[name] = new(count + 1, deeply + (deep > DeepMeeting ? 1 : 0), most, where);
        Deepest = MathF.Max(Deepest, deep);
    }

    // The least way that would part them.
    float Depth(Walker one, Walker other)
    {
        var (mine, theirs, least) = (Outline(one), Outline(other), float.MaxValue);
        Matrix4x4 here = one.BoneOf(Bone.Head)!.ToWorld, there = other.BoneOf(Bone.Head)!.ToWorld;
        Span<Vector3> a = stackalloc Vector3[mine.Length], b = stackalloc Vector3[theirs.Length];
        for (var i = 0; i < a.Length; i++) a[i] = Vector3.Transform(mine[i], here);
        for (var i = 0; i < b.Length; i++) b[i] = Vector3.Transform(theirs[i], there);
        foreach (var way in ways)
        {
            var (far, near) = (float.MinValue, float.MaxValue);
            foreach (var point in a) far = MathF.Max(far, Vector3.Dot(point, way));
            foreach (var point in b) near = MathF.Min(near, Vector3.Dot(point, way));
            if ((least = MathF.Min(least, far - near)) < Touches) return 0;
        }
        return least;
    }

    // The head's widest points from chin to brow, as seen from its bone.
    Vector3[] Outline(Walker who)
    {
        var look = Look(who);
        if (outlines.TryGetValue(who, out var known) && known.Look == look) return known.Points;
        drawn.Clear();
        Outfit.Drawn(who.Node, drawn);
        var points = Head(drawn[0]);
        if (points.Length == 0)                                           // the device has taken it over
        {
            List<SkinRenderer> pieces = [];
            who.Node.Gather(pieces);
            points = [.. pieces.Where(piece => piece.Node.Active && Garment.Of(piece.Node.Name) != null && parts.Any(piece.Node.Name.StartsWith)).SelectMany(piece => Head(piece))];
        }
        Vector3[] widest = [.. ways.Select(way => points.MaxBy(point => Vector3.Dot(point, way))).Distinct()];
        outlines[who] = (look, widest);
        return widest;
    }

    // Another one in other clothes.
    static int Look(Walker who)
    {
        var look = new HashCode();
        foreach (var piece in who.Node.Get<PoolBody>()?.WornNames ?? []) look.Add(piece);
        return look.ToHashCode();
    }

    static Vector3[] Head(SkinRenderer skin)
    {
        var bone = Array.FindIndex(skin.Bones, bone => bone?.Name == "Head");
        return bone < 0 || !skin.Mesh.Alive ? [] : [.. skin.Mesh!.Read().Positions.ToArray().Where(point => point.Y is > ChinHeight and < BrowHeight).Select(point => Vector3.Transform(point, skin.Mesh.BindPoses[bone]))];
    }

    string Does(Walker who) => who switch
    {
        Worker worker => $"{worker.Data.role} {worker.Doing}",
        Shopper shopper => Does(shopper) + (shopper.GaitSpeed > 0 ? ", walks" : ""),
        _ => who.GetType().Name + (who.GaitSpeed > 0 ? ", walks" : ""),
    };

    string Does(Shopper shopper)
    {
        if (shopper.Chat.Chatting) return "chats";
        if (shop.Tills.All.Any(till => till.Line.Has(shopper))) return "queues";
        if (shopper.Meal.Seat != null) return "sits";
        if (shopper.Around.Lingers) return "stands about";
        return shopper.Paid || shopper.ExitedShop ? "leaves" : "shops";
    }

    public override string ToString() =>
        $"{frames} frames with {people / (float)Math.Max(1, frames):0.0} people: heads in heads in {Met} ({100f * Met / Math.Max(1, frames):0.0} %), deeper than {100 * DeepMeeting:0} cm in {MetDeeply}";
}
