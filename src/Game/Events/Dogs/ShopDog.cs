namespace Pennyway;

/// <summary>A shopper's dog: it can be stroked, must have a sniff at the cat, shakes off the rain, and goes home with its person.</summary>
abstract class ShopDog : LedDog
{
    const float BegSeconds = 2.6f;
    const float SniffSeconds = 3;
    const float ShakeSeconds = 0.85f;
    const float NearCat = 1.3f;                                           // metres
    const float CatAgainAfter = 20;                                       // seconds
    const float NeckTurn = 55;                                            // degrees

    float shakesUntil, begsUntil, sniffsUntil, catSeen = -100;
    Vector3 friend;
    bool shook, splashed;

    protected ShoppersDogs Dogs { get; private set; } = null!;
    public Shopper Owner { get; private set; } = null!;
    protected override Walker Leader => Owner;

    protected static T Bring<T>(T dog, ShoppersDogs dogs, Shopper owner, DogKind kind) where T : ShopDog
    {
        (dog.Dogs, dog.Owner) = (dogs, owner);
        Make(dog, dogs.Shop.Node, dogs.Shop.Catalog, kind);
        (dog.Node.Position, dog.Node.Rotation) = (HeelOf(owner.Node), owner.Node.Rotation);
        dog.TieTo(owner);
        return dog;
    }

    /// <summary>The middle of the dog's head, and metres from there to each side.</summary>
    public (Vector3 Middle, float Half) Face => Body.Face;

    /// <summary>Decides where the dog goes in this frame, and how it holds itself.</summary>
    protected abstract void Go();

    /// <summary>Whether the dog sits, and has time for a cat.</summary>
    protected abstract bool Sits { get; }

    /// <summary>Moves the dog on after its owner's step, and takes it away when the owner has gone.</summary>
    protected override void LateStep()
    {
        if (!Owner.Alive || !Owner.Node.ActiveInTree || Owner != Dogs.Led)
        {
            Dogs.OnDogLeft(this);
            TieTo(null);
            Node.Destroy();
            return;
        }
        if (!shook && Dogs.Shop.Rain.Falls && Node.Position is { Z: < -0.5f, Y: < 1 }) ShakeOff();
        if (Shakes && !splashed && shakesUntil - Time.Now < ShakeSeconds / 2) Splash(5);
        Go();
    }

    protected bool Shakes => Time.Now < shakesUntil;
    protected bool Sniffs => Time.Now < sniffsUntil;
    bool Begs => Time.Now < begsUntil;

    /// <summary>Whether the dog stays where it is for something that can't wait.</summary>
    protected bool Busy => Shakes || Begs;

    protected DogPose? Business
    {
        get
        {
            if (Shakes) return DogPose.Shake;
            if (Begs) return DogPose.Beg;
            return Sniffs ? DogPose.Sniff : null;
        }
    }

    protected Vector3 ToFriend => Crowd.Flat(friend - Node.Position);

    // Just inside the door, where everybody gets some of it.
    void ShakeOff()
    {
        (shook, shakesUntil) = (true, Time.Now + ShakeSeconds);
        Dogs.Shop.Sounds.Work.Water();
        Splash(8);
        splashed = false;
    }

    void Splash(int drops)
    {
        splashed = true;
        WorldFx.Droplets(Node.Position + new Vector3(0, 0.3f, 0), default, drops, 1.6f, below: 0.29f);
    }

    /// <summary>How far the dog's head turns after its owner.</summary>
    protected float ToOwner
    {
        get
        {
            var owner = Vector3.Transform(Owner.Node.Position - Node.Position, Quaternion.Inverse(Node.Rotation));
            return Math.Clamp(Maths.Yaw(owner), -NeckTurn, NeckTurn);
        }
    }

    public bool Meets(Ray ray, out float distance)
    {
        var middle = Node.Position + new Vector3(0, Body.Kind.Leg + 0.08f, 0);
        distance = Vector3.Dot(middle - ray.From, ray.Along) / ray.Along.LengthSquared();
        return distance > 0 && Vector3.Distance(ray.From + ray.Along * distance, middle) < 0.3f;
    }

    /// <summary>Strokes the dog: it gives a paw.</summary>
    public void Pet()
    {
        begsUntil = Time.Now + BegSeconds;
        Dogs.Shop.Sounds.Animals.Woof();
        WorldFx.Hearts(Node.Position + new Vector3(0, 0.55f, 0), Dogs.Shop.Catalog.Heart, 3, 0.12f);
        Juice.Squash(Body.Root, 0.08f, 0.25f);
    }

    /// <summary>Tells the dog of a cat near by: it must have a sniff.</summary>
    public void Notice(Vector3 cat)
    {
        if (!Sits || Time.Now - catSeen < CatAgainAfter) return;
        if (MathF.Abs(cat.Y - Node.Position.Y) > Crowd.SameStorey || Crowd.Flat(cat - Node.Position).Length() > NearCat) return;
        (catSeen, sniffsUntil, friend) = (Time.Now, Time.Now + SniffSeconds, cat);
        Dogs.Shop.Sounds.Animals.Woof();
    }
}
