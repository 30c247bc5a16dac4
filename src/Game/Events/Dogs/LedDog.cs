namespace Pennyway;

/// <summary>A dog on a lead: it keeps to somebody's heel.</summary>
abstract class LedDog : Component
{
    const float SpeedsUpBy = 3.2f;                                        // metres a second, and a second more
    const float SlowsDownBy = 4;                                          // metres a second, and a second more
    const float Slowest = 0.3f;                                           // metres a second
    const float Fastest = 2.6f;                                           // metres a second
    const float CatchUp = 2.2f;                                           // metres a second for each metre behind
    const float GallopPace = 4.2f;                                        // metres a second
    const float GallopsFrom = 3;                                          // metres: from here on it gallops
    const float StartsFrom = 0.14f;                                       // metres
    const float StopsWithin = 0.04f;                                      // metres
    const float StrideLength = 0.42f;                                     // metres
    const float TurnSpeed = 420;                                          // degrees a second
    const float PoseHaste = 14;                                           // a second
    const float LeadLength = 1.15f;                                       // metres
    const int LeadPoints = 12;
    const float CurlShare = 0.2f;                                         // of its length, to either side
    const float DroppedSag = 0.4f;                                        // of its height: a dropped one hangs so far below a straight line
    const float LeastSag = 0.07f;                                         // metres: a cord, not a stick
    const float FadeShare = 0.64f;                                        // of its colour
    const float LetGoBeyond = 1.7f;                                       // metres: whoever is further away has let go of it

    static readonly Material cord = new("DogLead", Look.Sprite);
    /// <summary>Metres that the dog keeps beside whoever leads it, clear of the hand that swings.</summary>
    protected internal const float LeaderDistance = 0.5f;
    const float HeelBehind = 0.12f;                                       // metres
    static readonly Vector3 waistWithoutHips = new(0, 0.45f, 0);          // for a body without hips

    readonly Vector3[] leadAt = new Vector3[LeadPoints];
    ShopCatalog catalog = null!;
    LineRenderer lead = null!;
    LeadBelt? belt;
    DogPose pose;
    float speed, stride;

    /// <summary>Whoever has the other end of the lead.</summary>
    protected abstract Walker Leader { get; }
    protected DogModel Body { get; private set; } = null!;
    protected bool Striding { get; private set; }
    /// <summary>The place beside somebody's heel; `side`: 1 to their right, −1 to their left.</summary>
    protected static Vector3 HeelOf(Node who, int side = 1) =>
        who.Position + Vector3.Transform(new(side * LeaderDistance, 0, -HeelBehind), who.Rotation);

    protected DogPose Walks => DogPose.Walk(stride, Math.Clamp(speed / 0.6f, 0, 1));

    protected static T Make<T>(T dog, Node parent, ShopCatalog catalog, DogKind kind) where T : LedDog
    {
        (dog.catalog, dog.Body) = (catalog, new(parent, catalog, kind));
        dog.Body.Root.Add(dog);
        var tone = Color.Hex(kind.Collar);
        var lead = new LineRenderer { Materials = [cord], From = tone, To = tone, Width = static _ => 0.017f };
        dog.lead = new Node("Lead", dog.Node).Add(lead);
        return dog;
    }

    /// <summary>Trots to a place, and looks at another one there. `over`: a corner on the way.
    /// `pace`: the leader's metres a second. `turned`: looks there on its way, too.</summary>
    protected void Trot(Vector3 target, Vector3 look, bool stays, Vector3? over = null, float pace = 0, bool turned = false)
    {
        var way = Crowd.Flat((over ?? target) - Node.Position);
        var (next, left) = (way.Length(), Crowd.Flat(target - Node.Position).Length());
        Striding = !stays && next > 0.001f && (over != null || left > (Striding ? StopsWithin : StartsFrom));
        left = MathF.Max(left, next);
        var wanted = Striding ? Math.Clamp(pace + CatchUp * left, Slowest, left > GallopsFrom ? GallopPace : Fastest) : 0;
        if (pace > 0) wanted = MathF.Min(wanted, MathF.Sqrt(2 * SlowsDownBy * left) + 0.08f);  // who is followed may stop at any time
        speed = Maths.Towards(speed, wanted, Time.Delta * (wanted > speed ? SpeedsUpBy : SlowsDownBy));
        if (Striding)
        {
            var step = MathF.Min(next, speed * Time.Delta);
            Node.Position = WayThrough.Step(Node, Leader.Node, Node.Position + way / next * step);
            stride += step / StrideLength;
            if (!turned) look = way / next;
        }
        if (look.LengthSquared() > 1e-4f)
            Node.Rotation = Maths.Turn(Node.Rotation, Maths.Look(look, Vector3.UnitY), TurnSpeed * Time.Delta);
    }

    /// <summary>Turns the dog round and round where it stands.</summary>
    protected void Spin(float degrees)
    {
        Node.Rotation = Maths.Euler(0, degrees, 0) * Node.Rotation;
        (speed, stride) = (Slowest, stride + degrees / 360);
    }

    protected void Hold(in DogPose wanted, bool atOnce = false)
    {
        pose = atOnce ? wanted : DogPose.Lerp(pose, wanted, 1 - MathF.Exp(-PoseHaste * Time.Delta));
        Body.Hold(pose);
    }

    /// <summary>Ties the lead to somebody's belt, or to nobody's.</summary>
    protected void TieTo(Walker? who)
    {
        belt?.TakeOff();
        belt = who?.BoneOf(Bone.Hips) is { } hips ? new(hips, who.Node, catalog, Body.Kind.Collar) : null;
    }

    /// <summary>The lead's other end.</summary>
    protected Vector3 Belt => belt?.RingTowards(Node.Position) ?? Leader.FromBody(waistWithoutHips);

    /// <summary>Ties the lead's other end: taut when they are far apart, else it sags.
    /// `faded`: as far as whoever leads the dog is.</summary>
    protected void Tie(Vector3 end, float faded = 0)
    {
        var (from, floor) = (Body.CollarTowards(end), Node.Position.Y + 0.02f);
        lead.Enabled = Vector3.DistanceSquared(end, from) < LetGoBeyond * LetGoBeyond;
        if (!lead.Enabled) return;
        var slack = (LeadLength - Vector3.Distance(from, end)) * 0.55f;
        var rise = end.Y - from.Y;
        // leaves the collar below the muzzle, but not as if tied to a paw
        slack = MathF.Min(slack, rise > 0 ? rise / 3 : -rise * DroppedSag);
        slack = MathF.Max(slack, LeastSag);
        var aside = rise < 0 ? Vector3.Cross(Vector3.UnitY, end - from) * CurlShare : default;          // dropped, it lies as it fell
        var local = Node.ToLocal;
        for (int i = 0; i < LeadPoints; i++)
        {
            float t = i / (LeadPoints - 1f);
            var at = Vector3.Lerp(from, end, t) - new Vector3(0, slack * 4 * t * (1 - t), 0) + aside * t * MathF.Sin(1.5f * MathF.Tau * t);
            leadAt[i] = Vector3.Transform(Body.OverBack(at with { Y = MathF.Max(at.Y, floor) }), local);
        }
        lead.Points = leadAt;
        lead.From = lead.To = lead.To.With(1 - FadeShare * faded);
    }
}
