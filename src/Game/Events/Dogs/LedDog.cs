namespace Pennyway;

/// A dog on a lead: it keeps to somebody's heel.
abstract class LedDog : Component
{
    const float Accel = 3.2f;                                             // metres a second, and a second more
    const float Brake = 4;                                                // metres a second, and a second more
    const float Slowest = 0.3f;                                           // metres a second
    const float Fastest = 2.6f;                                           // metres a second
    const float CatchUp = 2.2f;                                           // metres a second for each metre behind
    const float Gallops = 4.2f;                                           // metres a second
    const float Far = 3;                                                  // metres: from here on it gallops
    const float Start = 0.14f;                                            // metres
    const float Stop = 0.04f;                                             // metres
    const float Stride = 0.42f;                                           // metres
    const float Turning = 420;                                            // degrees a second
    const float Haste = 14;                                               // a second
    const float Slack = 1.15f;                                            // metres
    const int LeadPoints = 12;
    const float Curls = 0.2f;                                             // of its length, to either side
    const float LeastSag = 0.07f;                                         // metres: a cord, not a stick
    const float ClearSide = 0.1f;                                         // metres from whoever leads it: only then it is at the other hand
    const float PassesOver = 4;                                           // a second, from hand to hand
    const float Hangs = 0.66f;                                            // of a body one unit high: up to there a hand holds it…
    const float LetsGo = 0.1f;                                            // … and from so much further up no more
    const float Fades = 0.64f;                                            // of its colour
    const float Longest = 1.7f;                                           // metres: who is further away has let go of it

    static readonly Material cord = new("DogLead", Look.Sprite);
    static readonly Vector3 heel = new(0.42f, 0, -0.12f);                 // beside whoever leads it

    // On the belt, in a body's own size
    static readonly Vector3 belt = new(0.16f, 0.56f, 0);
    static readonly Vector3 back = new(-0.04f, 0.56f, -0.16f);

    readonly Vector3[] leadAt = new Vector3[LeadPoints];
    LineRenderer lead = null!;
    DogPose pose;
    float speed, stride;
    bool right = true;                                                    // of whoever leads it
    float inRight = 1;                                                    // of the lead's end; 0: in the left hand

    /// Whoever has the other end of the lead.
    protected abstract Walker Leader { get; }
    protected DogModel Body { get; private set; } = null!;
    protected bool Striding { get; private set; }
    protected static Vector3 HeelOf(Node who) => who.Position + Vector3.Transform(heel, who.Rotation);

    protected DogPose Walks => DogPose.Walk(stride, Math.Clamp(speed / 0.6f, 0, 1));

    protected static T Make<T>(T dog, Node parent, MarketCatalog catalog, DogKind kind) where T : LedDog
    {
        dog.Body = new(parent, catalog, kind);
        dog.Body.Root.Add(dog);
        var tone = Color.Hex(kind.Collar);
        var lead = new LineRenderer { Materials = [cord], From = tone, To = tone, Width = static _ => 0.017f };
        dog.lead = new Node("Lead", dog.Node).Add(lead);
        return dog;
    }

    /// `over`: a corner on the way there. `pace`: metres a second of who is followed. `turned`: looks there on its way, too.
    protected void Trot(Vector3 target, Vector3 look, bool stays, Vector3? over = null, float pace = 0, bool turned = false)
    {
        var way = Crowd.Flat((over ?? target) - Node.Position);
        var (next, left) = (way.Length(), Crowd.Flat(target - Node.Position).Length());
        Striding = !stays && next > 0.001f && (over != null || left > (Striding ? Stop : Start));
        left = MathF.Max(left, next);
        var wanted = Striding ? Math.Clamp(pace + CatchUp * left, Slowest, left > Far ? Gallops : Fastest) : 0;
        if (pace > 0) wanted = MathF.Min(wanted, MathF.Sqrt(2 * Brake * left) + 0.08f);        // who is followed may stop at any time
        speed = Maths.Towards(speed, wanted, Time.Delta * (wanted > speed ? Accel : Brake));
        if (Striding)
        {
            var step = MathF.Min(next, speed * Time.Delta);
            Node.Position = WayThrough.Step(Node, Leader.Node, Node.Position + way / next * step);
            stride += step / Stride;
            if (!turned) look = way / next;
        }
        if (look.LengthSquared() > 1e-4f) Node.Rotation = Maths.Turn(Node.Rotation, Maths.Look(look, Vector3.UnitY), Turning * Time.Delta);
    }

    /// Round and round where it stands.
    protected void Spin(float degrees)
    {
        Node.Rotation = Maths.Euler(0, degrees, 0) * Node.Rotation;
        (speed, stride) = (Slowest, stride + degrees / 360);
    }

    protected void Hold(in DogPose wanted, bool atOnce = false)
    {
        pose = atOnce ? wanted : DogPose.Lerp(pose, wanted, 1 - MathF.Exp(-Haste * Time.Delta));
        Body.Hold(pose);
    }

    /// In the hand on the dog's side. One that waves or reaches has let go, and one with a basket never had it:
    /// then it is tied to the belt, and goes neither across the chest nor through the basket.
    protected Vector3 Hand
    {
        get
        {
            var (who, arms) = (Leader.Node, Leader.Arms);
            var aside = Vector3.Dot(Node.Position - who.Position, who.Right);
            if (MathF.Abs(aside) > ClearSide) right = aside > 0;
            inRight = Maths.Towards(inRight, right ? 1 : 0, PassesOver * Time.Delta);
            var end = Vector3.Lerp(LeftEnd(arms), Held(arms.RightFist, belt), Maths.Smooth(inRight));
            return Vector3.Transform(end, who.ToWorld);
        }
    }

    Vector3 LeftEnd(Arms arms) =>
        Leader is Shopper { Hands.Left.Thing.Alive: true } ? back : Held(arms.LeftFist, belt with { X = -belt.X });

    Vector3 Held(Vector3 fist, Vector3 tied)
    {
        var hand = Vector3.Transform(fist, Leader.Node.ToLocal);
        return Vector3.Lerp(hand, tied, Maths.Smooth(Math.Clamp((hand.Y - Hangs) / LetsGo, 0, 1)));
    }

    /// Taut when they are far apart, else it sags. `faded`: as far as whoever leads the dog is.
    protected void Tie(Vector3 end, float faded = 0)
    {
        var (from, floor) = (Body.CollarTowards(end), Node.Position.Y + 0.02f);
        lead.Enabled = Vector3.DistanceSquared(end, from) < Longest * Longest;
        if (!lead.Enabled) return;
        var slack = (Slack - Vector3.Distance(from, end)) * 0.55f;
        var rise = end.Y - from.Y;
        if (rise > 0) slack = MathF.Min(slack, rise / 3);                 // leaves the collar below the muzzle, but not as if tied to a paw
        slack = MathF.Max(slack, LeastSag);
        var aside = rise < 0 ? Vector3.Cross(Vector3.UnitY, end - from) * Curls : default;              // dropped, it lies as it fell
        var local = Node.ToLocal;
        for (int i = 0; i < LeadPoints; i++)
        {
            float t = i / (LeadPoints - 1f);
            var at = Vector3.Lerp(from, end, t) - new Vector3(0, slack * 4 * t * (1 - t), 0) + aside * MathF.Sin(1.5f * MathF.Tau * t);
            leadAt[i] = Vector3.Transform(Body.OverBack(at with { Y = MathF.Max(at.Y, floor) }), local);
        }
        lead.Points = leadAt;
        lead.From = lead.To = lead.To.With(1 - Fades * faded);
    }
}
