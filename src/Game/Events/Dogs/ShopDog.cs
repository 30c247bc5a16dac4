namespace Pennyway;

/// A shopper's dog: walks at heel to the shop, waits on its place inside where everybody sees it, and goes home with its owner.
sealed class ShopDog : Component
{
    const float Accel = 3.2f, Brake = 4, Slowest = 0.3f, Fastest = 2.6f, CatchUp = 2.2f;       // metres a second, and a second more
    const float Start = 0.14f, Stop = 0.04f, Stride = 0.42f, Lost = 6;                          // metres
    const float Ease = 7, Turning = 420;                                                        // a second; degrees a second
    const float BegsFor = 2.6f, NearCat = 1.3f, Slack = 1.15f;
    const int LeadPoints = 12;

    static readonly Vector3 facing = Vector3.Normalize(new(-0.25f, 0, -1));
    static readonly Vector3 heel = new(0.42f, 0, -0.12f);
    static readonly Material cord = new("DogLead", Look.Sprite);

    ShoppersDogs dogs = null!;
    DogModel body = null!;
    LineRenderer lead = null!;
    readonly Vector3[] leadAt = new Vector3[LeadPoints];
    DogPose pose;
    float speed, stride, begsUntil, sniffsUntil, catSeen = -100;
    bool striding;

    public Customer Owner { get; private set; } = null!;

    /// It sits on its place while its owner shops.
    public bool Waiting { get; private set; }

    public static ShopDog Create(ShoppersDogs dogs, Customer owner, DogKind kind)
    {
        var body = new DogModel(dogs.Shop.Node, dogs.Shop.Catalog, kind);
        var dog = body.Root.Add(new ShopDog());
        (dog.dogs, dog.body, dog.Owner) = (dogs, body, owner);
        var tone = Color.Hex(kind.Collar);
        dog.lead = new Node("Lead", dogs.Shop.Node).Add(new LineRenderer { Materials = [cord], From = tone, To = tone, Width = static _ => 0.018f });
        body.Root.Position = dog.Heel;
        body.Root.Rotation = owner.Node.Rotation;
        return dog;
    }

    Vector3 Heel => Owner.Node.Position + Vector3.Transform(heel, Owner.Node.Rotation);

    bool Inside => Owner.Node.Position.Z < -0.3f;

    /// After its owner's step.
    protected override void LateStep()
    {
        if (!Owner.Alive || !Owner.Node.ActiveInTree || Owner != dogs.Led)
        {
            dogs.Left(this);
            lead.Node.Destroy();
            Node.Destroy();
            return;
        }
        bool stays = Inside && !(Owner.Paid && !Owner.AtTill) && !Owner.ExitedShop;
        var target = stays ? GroundFloor.DogWaits : Heel;
        if ((target - Node.Position).Length() > Lost) Node.Position = target;         // it was asleep with the view away
        Trot(target, stays ? facing : Owner.Node.Forward);
        Waiting = stays && !striding;
        var wanted = Time.Now < begsUntil ? DogPose.Beg : Time.Now < sniffsUntil ? DogPose.Sniff : Waiting ? DogPose.SitUp : DogPose.Walk(stride, Math.Clamp(speed / 0.6f, 0, 1));
        pose = DogPose.Lerp(pose, wanted, 1 - MathF.Exp(-Ease * 2 * Time.Delta));
        body.Hold(pose);
        Tie(!stays);
    }

    void Trot(Vector3 target, Vector3 look)
    {
        var way = Crowd.Flat(target - Node.Position);
        var far = way.Length();
        striding = Time.Now >= begsUntil && far > (striding ? Stop : Start);
        var wanted = striding ? Math.Clamp(CatchUp * far, Slowest, Fastest) : 0;
        speed = Maths.Towards(speed, wanted, Time.Delta * (wanted > speed ? Accel : Brake));
        if (striding)
        {
            var step = MathF.Min(far, speed * Time.Delta);
            Node.Position += way / far * step;
            stride += step / Stride;
            look = way / far;
        }
        Node.Rotation = Maths.Turn(Node.Rotation, Maths.Look(look, Vector3.UnitY), Turning * Time.Delta);
    }

    /// Taut when they are far apart, else it sags.
    void Tie(bool tied)
    {
        tied &= Owner.Wrist != null;
        lead.Enabled = tied;
        if (!tied) return;
        Vector3 from = body.Collar, to = Owner.Wrist!.Value;
        float slack = MathF.Max(0, Slack - Vector3.Distance(from, to)) * 0.55f;
        for (int i = 0; i < LeadPoints; i++)
        {
            float t = i / (LeadPoints - 1f);
            var at = Vector3.Lerp(from, to, t) - new Vector3(0, slack * 4 * t * (1 - t), 0);
            leadAt[i] = at with { Y = MathF.Max(at.Y, 0.02f) };
        }
        lead.Points = leadAt;
    }

    public bool Meets(Ray ray)
    {
        var middle = Node.Position + new Vector3(0, body.Kind.Leg + 0.08f, 0);
        var along = Vector3.Dot(middle - ray.From, ray.Along) / ray.Along.LengthSquared();
        return along > 0 && Vector3.Distance(ray.From + ray.Along * along, middle) < 0.3f;
    }

    /// Stroked: it gives a paw.
    public void Pet()
    {
        begsUntil = Time.Now + BegsFor;
        dogs.Shop.Sounds.Animals.Woof();
        WorldFx.Hearts(Node.Position + new Vector3(0, 0.55f, 0), dogs.Shop.Catalog.Heart, 3, 0.12f);
        Juice.Squash(body.Root, 0.08f, 0.25f);
    }

    /// A cat is about: it must have a sniff.
    public void Notice(Vector3 cat)
    {
        if (!Waiting || Time.Now - catSeen < 20 || Crowd.Flat(cat - Node.Position).Length() > NearCat) return;
        (catSeen, sniffsUntil) = (Time.Now, Time.Now + 2.2f);
        dogs.Shop.Sounds.Animals.Woof();
    }
}
