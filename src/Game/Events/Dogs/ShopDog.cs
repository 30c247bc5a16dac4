namespace Pennyway;

/// A shopper's dog: walks at heel to the shop, waits on its cushion where everybody sees it, and goes home with its owner.
sealed class ShopDog : LedDog
{
    const float Lost = 6;                                                                       // metres
    const float BegsFor = 2.6f, SniffsFor = 3, JoyFor = 1.7f, ShakesFor = 0.85f, NearCat = 1.3f;
    const float NeckTurn = 55;                                                                  // degrees
    const float TakesUp = 0.18f;                                                                // metres around it
    const float ThoughtHigh = 0.82f;                                                            // metres: below the faces of whoever stands behind

    static readonly Vector3 facing = Vector3.Normalize(new(-0.25f, 0, -1));
    static readonly Vector3 dropped = new(0.27f, 0.03f, -0.16f);  // where the lead's end lies on the cushion

    enum Moment { Looks, Wonders, Dreams, Scratches, Bored }

    /// What it does while it waits, and for how many seconds. The first round tells its story in order.
    static readonly (Moment What, float Seconds)[] moments = [(Moment.Looks, 3), (Moment.Wonders, 3.4f), (Moment.Looks, 2), (Moment.Dreams, 3), (Moment.Scratches, 2), (Moment.Looks, 2.5f), (Moment.Bored, 7)];

    ShoppersDogs dogs = null!;
    Node? cushion;
    float shakesUntil, begsUntil, sniffsUntil, joyUntil, momentUntil, catSeen = -100;
    Vector3 friend;
    int moment = -1;
    bool shook, splashed;

    public Customer Owner { get; private set; } = null!;

    /// It sits on its place while its owner shops; and for how many seconds so far.
    bool Waiting { get; set; }
    public float Waited { get; private set; }

    /// Where the cat sits down to have a look at it.
    public Vector3 Beside => GroundFloor.DogWaits + new Vector3(-0.5f, 0, -0.12f);

    public static ShopDog Create(ShoppersDogs dogs, Customer owner, DogKind kind)
    {
        var dog = Make(new ShopDog { dogs = dogs, Owner = owner }, dogs.Shop.Node, dogs.Shop.Catalog, kind);
        (dog.Node.Position, dog.Node.Rotation) = (dog.Heel, owner.Node.Rotation);
        return dog;
    }

    Vector3 Heel => HeelOf(Owner.Node);

    bool Inside => Owner.Node.Position.Z < -0.3f;

    /// After its owner's step.
    protected override void LateStep()
    {
        if (!Owner.Alive || !Owner.Node.ActiveInTree || Owner != dogs.Led)
        {
            dogs.Left(this);
            if (cushion.Alive) cushion.Destroy();
            Node.Destroy();
            return;
        }
        bool stays = Inside && !(Owner.Paid && !Owner.AtTill) && !Owner.ExitedShop;
        if (!stays && Waiting) Rejoice();
        if (!shook && dogs.Shop.Rain.Falls && Node.Position.Z < -0.5f) ShakeOff();
        bool glad = Time.Now < joyUntil, shakes = Time.Now < shakesUntil;
        var target = stays ? GroundFloor.DogWaits : glad ? Node.Position : Heel;
        if ((target - Node.Position).Length() > Lost) Node.Position = target;         // it was asleep with the view away
        Trot(target, Time.Now < sniffsUntil ? friend - Node.Position : stays ? facing : glad ? Crowd.Flat(Owner.Node.Position - Node.Position) : Owner.Node.Forward, shakes || Time.Now < begsUntil);
        Waiting = stays && !Striding && !shakes;
        if (Waiting) Waited += Time.Delta;
        Spread(stays && (Waiting || cushion.Alive));
        if (shakes && !splashed && shakesUntil - Time.Now < ShakesFor / 2) Splash(5);
        Hold(shakes ? DogPose.Shake : Time.Now < begsUntil ? DogPose.Beg : Time.Now < sniffsUntil ? DogPose.Sniff : glad ? DogPose.Joy : Waiting ? Waits() : Walks, atOnce: glad || shakes);
        Tie(Waiting || glad ? GroundFloor.DogWaits + dropped : Owner.Wrist);
    }

    /// Just inside the door, where everybody gets some of it.
    void ShakeOff()
    {
        (shook, shakesUntil) = (true, Time.Now + ShakesFor);
        dogs.Shop.Sounds.Work.Water();
        Splash(8);
        splashed = false;
    }

    void Splash(int drops)
    {
        splashed = true;
        WorldFx.Droplets(Node.Position + new Vector3(0, 0.3f, 0), default, drops, 1.6f, below: 0.29f);
    }

    DogPose Waits()
    {
        if (Owner.AtTill) return DogPose.Hope(ToOwner);
        if (Time.Now >= momentUntil)
        {
            moment = (moment + 1) % moments.Length;
            momentUntil = Time.Now + moments[moment].Seconds;
            if (moments[moment].What == Moment.Dreams) Owner.People.Bubble(Node, dogs.Shop.Catalog.Product("sausages")?.Icon, height: ThoughtHigh);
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
            return Math.Clamp(Maths.Yaw(there), -NeckTurn, NeckTurn);
        }
    }

    void Rejoice()
    {
        joyUntil = Time.Now + JoyFor;
        dogs.Shop.Sounds.Animals.Woof();
        WorldFx.Hearts(Node.Position + new Vector3(0, 0.6f, 0), dogs.Shop.Catalog.Heart, 4, 0.13f);
    }

    /// Nobody steps onto it there.
    void Spread(bool on)
    {
        if (on == cushion.Alive) return;
        if (on)
        {
            Crowd.Add(Node, TakesUp, null);
            cushion = DogModel.Cushion(dogs.Shop.Node, dogs.Shop.Catalog, Body.Kind, GroundFloor.DogWaits);
            Juice.PopIn(cushion);
            return;
        }
        Crowd.Remove(Node);
        var folded = cushion!;
        cushion = null;
        folded.ScaleTo(0, 0.25f).Ease(Engine.Ease.InBack).OnDone(folded.Destroy).With(folded);
    }

    public bool Meets(Ray ray, out float distance)
    {
        var middle = Node.Position + new Vector3(0, Body.Kind.Leg + 0.08f, 0);
        distance = Vector3.Dot(middle - ray.From, ray.Along) / ray.Along.LengthSquared();
        return distance > 0 && Vector3.Distance(ray.From + ray.Along * distance, middle) < 0.3f;
    }

    /// Stroked: it gives a paw.
    public void Pet()
    {
        begsUntil = Time.Now + BegsFor;
        dogs.Shop.Sounds.Animals.Woof();
        WorldFx.Hearts(Node.Position + new Vector3(0, 0.55f, 0), dogs.Shop.Catalog.Heart, 3, 0.12f);
        Juice.Squash(Body.Root, 0.08f, 0.25f);
    }

    /// A cat is about: it must have a sniff.
    public void Notice(Vector3 cat)
    {
        if (!Waiting || Time.Now - catSeen < 20 || Crowd.Flat(cat - Node.Position).Length() > NearCat) return;
        (catSeen, sniffsUntil, friend) = (Time.Now, Time.Now + SniffsFor, cat with { Y = 0 });
        dogs.Shop.Sounds.Animals.Woof();
    }
}
