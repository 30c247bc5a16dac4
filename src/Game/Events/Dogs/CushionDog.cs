namespace Pennyway;

/// <summary>A dog that would rather not go shopping:
/// it waits on its cushion where everybody sees it, and is beside itself with joy when its owner comes back.</summary>
sealed class CushionDog : ShopDog
{
    const float JoySeconds = 1.7f;
    const float WordSeconds = 2.4f;                                       // seconds: one hears whose it is, and why it goes
    const float KnowsOwnerWithin = 4;                                     // metres from which on it knows its owner again
    const float BesideOwner = 0.9f;                                       // metres
    const float CushionRadius = 0.32f;                                    // metres around it: a basket that passes keeps off its head, too
    const float FromPeople = 0.72f;                                       // metres to whoever stands there: no basket over its head
    const float ThoughtHeight = 0.82f;                                    // metres: below the faces of whoever stands behind

    static readonly Vector3 facing = Vector3.Normalize(new(-0.25f, 0, -1));
    static readonly Vector3 droppedLeadEnd = new(0.27f, 0.03f, -0.16f);   // where the lead's end lies on the cushion

    // Where it waits: on the first of these where nobody stands.
    static readonly Vector3[] places =
        [GroundFloor.DogWaits, GroundFloor.DogWaits + new Vector3(-0.8f, 0, -0.05f), GroundFloor.DogWaits + new Vector3(-1.45f, 0, -0.2f)];

    enum Moment { Looks, Wonders, Dreams, Scratches, Bored }

    // What it does while it waits, and for how many seconds. The first round tells its story in order.
    static readonly (Moment What, float Seconds)[] moments =
    [
        (Moment.Looks, 3), (Moment.Wonders, 3.4f), (Moment.Looks, 2), (Moment.Dreams, 3),
        (Moment.Scratches, 2), (Moment.Looks, 2.5f), (Moment.Bored, 7),
    ];

    DogWay way = null!;
    Node? cushion;
    Vector3 bed;
    float joyUntil, momentUntil;
    int moment = -1;
    bool ownerIsIn;                                                       // its owner has gone in
    bool waits;

    /// <summary>How many seconds the dog has waited so far.</summary>
    public float Waited { get; private set; }

    protected override bool Sits => waits;

    /// <summary>Where the cat sits down to have a look at it.</summary>
    public Vector3 Beside => bed + new Vector3(-0.5f, 0, -0.12f);

    public static CushionDog Bring(ShoppersDogs dogs, Shopper owner, DogKind kind)
    {
        var dog = Bring(new CushionDog(), dogs, owner, kind);
        dog.way = new(dog, rides: false);
        return dog;
    }

    // Its owner shops, on whatever storey, and hasn't come back to it yet.
    bool Stays()
    {
        var at = Owner.Node.Position;
        if (!ownerIsIn && at.Z < -0.3f)
        {
            ownerIsIn = true;
            Owner.People.Say(Owner, Tr.Get("Sen burada bekle, hemen dönerim!"), WordSeconds);
        }
        if (!ownerIsIn || Owner.ExitedShop) return false;
        if (!Owner.Opinion.Judged) return true;
        return waits && (at.Y > 1 || Owner.Doors.Riding || Crowd.Flat(at - Node.Position).Length() > KnowsOwnerWithin);
    }

    protected override void Go()
    {
        var stays = Stays();
        Spread(stays);
        if (!stays && waits) Rejoice();
        var glad = Time.Now < joyUntil;
        if (!glad && joyUntil > 0 && Crowd.Flat(Owner.Node.Position - Node.Position).Length() < BesideOwner)
        {
            joyUntil = 0;
            Owner.People.Say(Owner, Tr.Get("Geldim! Hadi, eve gidiyoruz."), WordSeconds);
        }
        var target = Target(stays, glad);
        var over = Busy || glad || waits ? null : way.NextCorner(target);
        if (way.Jumps is { } across) Node.Position = across;
        Trot(target, Look(stays, glad), Busy, over);
        waits = stays && !Striding && !Shakes;
        if (waits) Waited += Time.Delta;
        Hold(Business ?? Pose(glad), atOnce: glad || Shakes);
        Tie(waits || glad ? bed + droppedLeadEnd : Belt);
    }

    Vector3 Target(bool stays, bool glad)
    {
        if (stays) return bed;
        return glad ? Node.Position : Heel;
    }

    // On its owner's side of the shop's front, and never in what stands there.
    Vector3 Heel
    {
        get
        {
            var place = HeelOf(Owner.Node) with { Y = 0 };
            if (Owner.Node.Position.Z >= DogPlace.FrontZ) return place with { Z = MathF.Max(place.Z, DogPlace.NearestFrontZ) };
            return FloorBlocks.PushOut(place with { Z = MathF.Min(place.Z, -DogPlace.NearestFrontZ) }, DogPlace.BodyRadius);
        }
    }

    Vector3 Look(bool stays, bool glad)
    {
        if (Sniffs) return stays ? ToFriend with { Z = MathF.Min(ToFriend.Z, 0) } : ToFriend;           // the line's baskets hang behind it
        if (stays) return facing;
        return glad ? Crowd.Flat(Owner.Node.Position - Node.Position) : Owner.Node.Forward;
    }

    DogPose Pose(bool glad)
    {
        if (glad) return DogPose.Joy;
        return waits ? Waits() : Walks;
    }

    DogPose Waits()
    {
        if (Owner.AtTill) return DogPose.Hope(ToOwner);
        if (Time.Now >= momentUntil)
        {
            moment = (moment + 1) % moments.Length;
            momentUntil = Time.Now + moments[moment].Seconds;
            if (moments[moment].What == Moment.Dreams)
                Owner.People.Signs.Bubble(Node, Dogs.Shop.Catalog.Product("sausages")?.Icon, height: ThoughtHeight);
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

    void Rejoice()
    {
        joyUntil = Time.Now + JoySeconds;
        Dogs.Shop.Sounds.Animals.Woof();
        WorldFx.Hearts(Node.Position + new Vector3(0, 0.6f, 0), Dogs.Shop.Catalog.Heart, 4, 0.13f);
    }

    // Spread as soon as its owner comes in: from then on nobody stops there, and whoever stood there first isn't disturbed.
    void Spread(bool on)
    {
        if (on == cushion.Alive) return;
        if (on)
        {
            bed = places.FirstOrDefault(place => !Crowd.Taken(place, Node, FromPeople, walkersOnly: true), places[0]);
            cushion = DogModel.Cushion(Dogs.Shop.Node, Dogs.Shop.Catalog, Body.Kind, bed);
            Crowd.Add(cushion, CushionRadius, null, Node);
            Juice.PopIn(cushion);
            return;
        }
        var folded = cushion!;
        cushion = null;
        Crowd.Remove(folded);
        folded.ScaleTo(0, 0.25f).Ease(Engine.Ease.InBack).OnDone(folded.Destroy).With(folded);
    }

    protected override void OnDestroyed()
    {
        if (!cushion.Alive) return;
        Crowd.Remove(cushion);
        cushion.Destroy();
    }
}
