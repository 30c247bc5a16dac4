/// `cheeks 1`, with `--grown` and `--floors 4`: how long two heads, with hair, hats and beards, are in each other while the player looks round, and what both do then. `cheeks 1 out/` photographs the deepest; `cheeks title 120` looks at the title for so many seconds. It also tells who stands in a shut lift or in the end wall.
sealed class Cheeks
{
    const double Stays = 9, Every = 2;                                    // seconds in one place; from picture to picture
    const float Chin = 1.03f, Brow = 1.34f, Near = 0.9f;                  // metres: heights of a body at rest; from body to body
    const float Touches = 0.02f, Deep = 0.06f;                            // metres that one head is in the other
    const float DoorsZ = -0.7f, HalfDoors = 0.4f, HalfBody = 0.15f;       // metres
    const int Ways = 36;

    static readonly Vector3[] ways = [.. Enumerable.Range(0, Ways).Select(i => Vector3.Transform(Vector3.UnitX, Maths.Euler(0, i * 360f / Ways, 0)))];

    readonly Dictionary<Node, (Mesh Mesh, Vector3[] Points)> outlines = [];
    readonly Dictionary<string, (int Frames, int Deep, float Most, string Where)> pairs = [];
    readonly List<Walker> there = [];
    readonly List<SkinRenderer> drawn = [];
    int frames, with, withDeep, people;
    float deepest;

    public static int Count(int days, int seed, GrownShop? grown, string? folder = null)
    {
        using Host host = folder == null ? new HeadlessHost(seed, 1280, 720) : new PictureHost(1280, 720, seed);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown) { HandsOff = grown != null };
        robot.Begin();
        var (shop, dice, cheeks) = (robot.Shop, new Random(seed), new Cheeks());
        var (came, next, served) = (0.0, 0.0, 0);
        hands.Looked = () =>
        {
            if (!shop.Day.Trading || shop.Mode != MarketMode.Roam || Time.Delta <= 0) return;
            cheeks.Look(shop);
            if (cheeks.deepest < Deep || Time.Now < next || host is not PictureHost pictures) return;
            next = Time.Now + Every;
            DrawPhase.Unwatched = false;
            pictures.Take(folder!, string.Create(CultureInfo.InvariantCulture, $"{Time.Now:0}-{cheeks.deepest * 100:0}cm"));
            DrawPhase.Unwatched = true;
        };
        for (var day = 0; day < days; day++)
        {
            robot.Until(() =>
            {
                if (!shop.Day.Trading) return shop.Day.AfterHours;
                if (shop.Mode != MarketMode.Roam || Time.Now < came + Stays) return false;
                came = Time.Now;
                shop.Camera.GoToFloor(dice.Next(shop.State.Data.floors));
                shop.Camera.Roam(shop.Camera.MinX + dice.NextSingle() * (shop.Camera.MaxX - shop.Camera.MinX));
                return false;
            }, 1500);
            served += shop.Sales.Served;
            robot.PlayDay();
        }
        Console.WriteLine($"served {served}");
        cheeks.Report(days);
        return 0;
    }

    void Report(int days)
    {
        var cheeks = this;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{cheeks.frames} frames with {cheeks.people / (float)Math.Max(1, cheeks.frames):0.0} people: heads in heads in {cheeks.with / (float)days:0} frames a day ({100f * cheeks.with / Math.Max(1, cheeks.frames):0.0} %), deeper than {100 * Deep:0} cm in {cheeks.withDeep / (float)days:0} ({100f * cheeks.withDeep / Math.Max(1, cheeks.frames):0.0} %)"));
        foreach (var (who, (count, deep, most, where)) in cheeks.pairs.OrderByDescending(pair => pair.Value.Deep).Take(16)) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{count,6} {deep,6} deep  {who,-60} {most * 100:0} cm {where}"));
    }

    public static int Title(int seconds, int seed, GrownShop? grown, string? folder)
    {
        using Host host = folder == null ? new HeadlessHost(seed, 1280, 720) : new PictureHost(1280, 720, seed);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        _ = new ShopRobot(hands, grown);
        hands.Until(() => Probes.All.ContainsKey("menu") && Probes.All["menu"](), 30);
        var (cheeks, next) = (new Cheeks(), 0.0);
        var shop = World.First<MarketDirector>()!;
        hands.Looked = () =>
        {
            cheeks.Look(shop);
            if (cheeks.deepest <= 0 || Time.Real < next || host is not PictureHost pictures) return;
            next = Time.Real + Every;
            DrawPhase.Unwatched = false;
            pictures.Take(folder!, string.Create(CultureInfo.InvariantCulture, $"title{Time.Real:0}-{cheeks.deepest * 100:0}cm"));
            DrawPhase.Unwatched = true;
        };
        hands.Wait(seconds);
        cheeks.Report(1);
        return 0;
    }

    void Look(MarketDirector shop)
    {
        there.Clear();
        deepest = 0;
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true, Unseen: false } who and not Worker { Inside: true } && shop.Customers.Sight.Sees(who.Node, inShop: false) && who.FindRig()) there.Add(who);
        frames++;
        people += there.Count;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true, Doors: { Riding: false, AtLift: false } } who || who.Node.Position is var at && at.Z > -0.05f) continue;
            var floor = ShopFloors.At(at.Y);
            var aside = ShopLift.All.Select(lift => lift.AwayFrom(floor, at.X)).DefaultIfEmpty(9).Min();
            if (at.Z > DoorsZ && aside < HalfDoors) Tell("in a shut lift", who);
            if (at.X > shop.Grid.RoomEndOn(floor) - HalfBody) Tell("in the end wall", who);
        }
        for (var i = 0; i < there.Count; i++)
            for (var k = 0; k < i; k++)
            {
                var (one, other) = (there[i], there[k]);
                if (Vector3.Distance(one.Node.Position, other.Node.Position) > Near || Depth(one, other) is not (> Touches and var deep)) continue;
                string[] both = [Does(shop, one), Does(shop, other)];
                Array.Sort(both);
                var name = string.Join(" · ", both);
                var (count, deeper, most, where) = pairs.GetValueOrDefault(name);
                if (deep > most) (most, where) = (deep, string.Create(CultureInfo.InvariantCulture, $"at {one.Node.Position.X:0.0} {one.Node.Position.Y:0} {one.Node.Position.Z:0.0}, bodies {Crowd.Flat(one.Node.Position - other.Node.Position).Length():0.00} m apart, after {Time.Now:0.0} s"));
                pairs[name] = (count + 1, deeper + (deep > Deep ? 1 : 0), most, where);
                deepest = MathF.Max(deepest, deep);
            }
        if (deepest > 0) with++;
        if (deepest > Deep) withDeep++;
    }

    void Tell(string what, Walker who)
    {
        var (times, _, _, _) = pairs.GetValueOrDefault(what);
        pairs[what] = (times + 1, times + 1, 0, string.Create(CultureInfo.InvariantCulture, $"{who.Node.Name} at {who.Node.Position.X:0.00} {who.Node.Position.Y:0} {who.Node.Position.Z:0.00}, after {Time.Now:0.0} s"));
    }

    /// The least way that would part them.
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

    /// The head's widest points from chin to brow, as seen from its bone.
    Vector3[] Outline(Walker who)
    {
        drawn.Clear();
        Outfit.Drawn(who.Node, drawn);
        var skin = drawn[0];
        if (outlines.TryGetValue(who.Node, out var known) && known.Mesh == skin.Mesh && known.Points.Length > 0) return known.Points;
        var points = Head(skin);
        if (points.Length == 0)                                           // the device has taken it over
        {
            List<SkinRenderer> pieces = [];
            who.Node.Gather(pieces);
            points = [.. pieces.Where(piece => piece.Node.Active && Garment.Of(piece.Node.Name) != null && parts.Any(piece.Node.Name.StartsWith)).SelectMany(piece => Head(piece))];
        }
        Vector3[] widest = [.. ways.Select(way => points.MaxBy(point => Vector3.Dot(point, way))).Distinct()];
        outlines[who.Node] = (skin.Mesh!, widest);
        return widest;
    }

    static readonly string[] parts = ["Face_", "Hair_", "Headgear_"];

    static Vector3[] Head(SkinRenderer skin)
    {
        var bone = Array.FindIndex(skin.Bones, bone => bone?.Name == "Head");
        return bone < 0 || !skin.Mesh.Alive ? [] : [.. skin.Mesh!.Read().Positions.ToArray().Where(point => point.Y is > Chin and < Brow).Select(point => Vector3.Transform(point, skin.Mesh.BindPoses[bone]))];
    }

    static string Does(MarketDirector shop, Walker who) => who switch
    {
        Worker worker => $"{worker.Data.role} {worker.Doing}",
        Customer guest => (guest.Chat.On ? "chats" : shop.Tills.All.Any(till => till.Line.Has(guest)) ? "queues" : guest.Meal.Seat != null ? "sits" : guest.Around.Lingers ? "stands about" : guest.Paid || guest.ExitedShop ? "leaves" : "shops") + (guest.GaitSpeed > 0 ? ", walks" : ""),
        _ => who.GetType().Name + (who.GaitSpeed > 0 ? ", walks" : ""),
    };
}
