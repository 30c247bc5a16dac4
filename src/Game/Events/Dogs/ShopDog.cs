namespace Pennyway;

/// A shopper's dog: walks at heel to the shop, waits on its blanket where everybody sees it, and goes home with its owner.
sealed class ShopDog : Component
{
    const float Accel = 3.2f, Brake = 4, Slowest = 0.3f, Fastest = 2.6f, CatchUp = 2.2f;       // metres a second, and a second more
    const float Start = 0.14f, Stop = 0.04f, Stride = 0.42f, Lost = 6;                          // metres
    const float Ease = 7, Turning = 420;                                                        // a second; degrees a second
    const float BegsFor = 2.6f, SniffsFor = 3, JoyFor = 1.7f, NearCat = 1.3f, Slack = 1.15f;
    const float NeckTurn = 55;                                                                  // degrees
    const float ThoughtHigh = 1.05f;
    const int LeadPoints = 12;

    static readonly Vector3 facing = Vector3.Normalize(new(-0.25f, 0, -1));
    static readonly Vector3 heel = new(0.42f, 0, -0.12f), dropped = new(0.52f, 0.03f, -0.12f);  // where the lead's end lies on the blanket
    static readonly Material cord = new("DogLead", Look.Sprite);

    enum Moment { Looks, Wonders, Dreams, Scratches, Bored }

    /// What it does while it waits, and for how many seconds. The first round tells its story in order.
    static readonly (Moment What, float Seconds)[] moments = [(Moment.Looks, 3), (Moment.Wonders, 3.4f), (Moment.Looks, 2), (Moment.Dreams, 3), (Moment.Scratches, 2), (Moment.Looks, 2.5f), (Moment.Bored, 7)];

    ShoppersDogs dogs = null!;
    DogModel body = null!;
    LineRenderer lead = null!;
    Node? blanket;
    readonly Vector3[] leadAt = new Vector3[LeadPoints];
    DogPose pose;
    float speed, stride, begsUntil, sniffsUntil, joyUntil, momentUntil, catSeen = -100;
    Vector3 friend;
    int moment = -1;
    bool striding;

    public Customer Owner { get; private set; } = null!;

    /// It sits on its place while its owner shops; and for how many seconds so far.
    public bool Waiting { get; private set; }
    public float Waited { get; private set; }

    /// Where the cat sits down to have a look at it.
    public Vector3 Beside => GroundFloor.DogWaits + new Vector3(-0.5f, 0, -0.12f);

    public static ShopDog Create(ShoppersDogs dogs, Customer owner, DogKind kind)
    {
        var body = new DogModel(dogs.Shop.Node, dogs.Shop.Catalog, kind);
        var dog = body.Root.Add(new ShopDog());
        (dog.dogs, dog.body, dog.Owner) = (dogs, body, owner);
        var tone = Color.Hex(kind.Collar);
        dog.lead = new Node("Lead", dogs.Shop.Node).Add(new LineRenderer { Materials = [cord], From = tone, To = tone, Width = static _ => 0.022f });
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
            if (blanket.Alive) blanket.Destroy();
            Node.Destroy();
            return;
        }
        bool stays = Inside && !(Owner.Paid && !Owner.AtTill) && !Owner.ExitedShop;
        if (!stays && Waiting) Rejoice();
        var glad = Time.Now < joyUntil;
        var target = stays ? GroundFloor.DogWaits : glad ? Node.Position : Heel;
        if ((target - Node.Position).Length() > Lost) Node.Position = target;         // it was asleep with the view away
        Trot(target, Time.Now < sniffsUntil ? friend - Node.Position : stays ? facing : glad ? Crowd.Flat(Owner.Node.Position - Node.Position) : Owner.Node.Forward);
        Waiting = stays && !striding;
        if (Waiting) Waited += Time.Delta;
        Spread(stays && (Waiting || blanket.Alive));
        var wanted = Time.Now < begsUntil ? DogPose.Beg : Time.Now < sniffsUntil ? DogPose.Sniff : glad ? DogPose.Joy : Waiting ? Waits() : DogPose.Walk(stride, Math.Clamp(speed / 0.6f, 0, 1));
        pose = glad ? wanted : DogPose.Lerp(pose, wanted, 1 - MathF.Exp(-Ease * 2 * Time.Delta));
        body.Hold(pose);
        Tie(Waiting || glad ? GroundFloor.DogWaits + dropped : Owner.Wrist);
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
        if (look.LengthSquared() > 1e-4f) Node.Rotation = Maths.Turn(Node.Rotation, Maths.Look(look, Vector3.UnitY), Turning * Time.Delta);
    }

    DogPose Waits()
    {
        if (Owner.AtTill) return DogPose.Hope(ToOwner);
        if (Time.Now >= momentUntil)
        {
            moment = (moment + 1) % moments.Length;
            momentUntil = Time.Now + moments[moment].Seconds;
            if (moments[moment].What == Moment.Dreams) Owner.Shop.Bubble(Node, dogs.Shop.Catalog.Product("sausages")?.Icon, height: ThoughtHigh);
        }
        return moments[moment].What switch
        {
            Moment.Wonders => DogPose.Wonder,
            Moment.Dreams => DogPose.Dream,
            Moment.Scratches => DogPose.Scratch,
            Moment.Bored => DogPose.Bored,
            _ => DogPose.Wait(ToOwner),
        };
    }

    /// How far its head turns after its owner.
    float ToOwner
    {
        get
        {
            var there = Vector3.Transform(Owner.Node.Position - Node.Position, Quaternion.Inverse(Node.Rotation));
            return Math.Clamp(MathF.Atan2(there.X, there.Z) * 180 / MathF.PI, -NeckTurn, NeckTurn);
        }
    }

    void Rejoice()
    {
        joyUntil = Time.Now + JoyFor;
        dogs.Shop.Sounds.Animals.Woof();
        WorldFx.Hearts(Node.Position + new Vector3(0, 0.6f, 0), dogs.Shop.Catalog.Heart, 4, 0.13f);
    }

    void Spread(bool on)
    {
        if (on == blanket.Alive) return;
        if (on)
        {
            blanket = DogModel.Blanket(dogs.Shop.Node, dogs.Shop.Catalog, body.Kind, GroundFloor.DogWaits);
            Juice.PopIn(blanket);
            return;
        }
        var folded = blanket!;
        blanket = null;
        folded.ScaleTo(0, 0.25f).Ease(Engine.Ease.InBack).OnDone(folded.Destroy).With(folded);
    }

    /// Taut when they are far apart, else it sags.
    void Tie(Vector3? to)
    {
        lead.Enabled = to != null;
        if (to is not { } end) return;
        var from = body.Collar;
        float slack = MathF.Max(0, Slack - Vector3.Distance(from, end)) * 0.55f;
        for (int i = 0; i < LeadPoints; i++)
        {
            float t = i / (LeadPoints - 1f);
            var at = Vector3.Lerp(from, end, t) - new Vector3(0, slack * 4 * t * (1 - t), 0);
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
        (catSeen, sniffsUntil, friend) = (Time.Now, Time.Now + SniffsFor, cat with { Y = 0 });
        dogs.Shop.Sounds.Animals.Woof();
    }
}
