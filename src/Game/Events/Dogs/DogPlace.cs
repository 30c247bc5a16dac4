namespace Pennyway;

/// <summary>Where a dog is just now: on the street, at heel, in a lift's car …</summary>
enum DogStay { Street, Heel, Beside, Line, Car, Back }

/// <summary>Where a dog belongs that goes along: behind an owner who walks, beside one who stands, at the feet of one who queues,
/// at the other side of a lift's car; on the pavement on its owner's side away from the front.</summary>
sealed class DogPlace(ShopDirector shop, Shopper owner)
{
    /// <summary>Metres that a dog takes up around its middle.</summary>
    public const float BodyRadius = 0.18f;
    const float HeadAhead = 0.22f;                                        // metres before its middle

    const float HeelAside = 0.32f;                                        // metres from its owner, who walks
    const float HeelBehind = 0.36f;                                       // metres
    const float BehindOnStreet = 0.2f;                                    // metres
    const float StandsAside = 0.36f;                                      // metres from an owner who stands
    const float StandsBehind = 0.08f;                                     // metres
    const float QueuesAside = 0.27f;                                      // metres from an owner who queues
    const float QueuesBehind = 0.1f;                                      // metres
    const float PastBasket = 0.62f;                                       // metres from an owner who queues, on the basket's side
    const float BehindBasket = 0.3f;                                      // metres behind an owner who queues, clear of the next basket
    const float BehindWhenTight = 0.4f;                                   // metres, where there is room on neither side
    const float TalksAside = 0.48f;                                       // metres beside an owner who talks, never between the two
    const float TalksBefore = 0.12f;                                      // metres before an owner who talks, clear of their baskets
    /// <summary>The z of the shop's front.</summary>
    public const float FrontZ = 0.05f;
    /// <summary>The z up to which a dog outside comes near the front.</summary>
    public const float NearestFrontZ = 0.36f;
    const float NearestRoadZ = StreetLife.KerbNear - 0.15f;               // z: as near as it comes to the road
    const float LeavesRoomFromZ = 0.45f;                                  // from there on its owner leaves room there
    const float NeverBeforeOwnerZ = -1.4f;                                // z: from there on it never stands before its owner
    const float BesideOwnerInCar = 0.21f;                                 // metres from the lift's middle, beside its owner
    const float InCarZ = -0.29f;                                          // z: in the car
    const float LookPastDoor = 0.2f;                                      // sine: in the car it looks a little past the door's middle
    const float OwnerOutZ = -1.25f;                                       // z: so far its owner is out before it follows
    const float CarHalfWidth = 0.43f;                                     // metres, of its width
    const float CarBackZ = -0.62f;                                        // z: of its back
    const float FromRoomEnd = 0.3f;                                       // metres from the room's end
    const float FromDoor = 0.5f;                                          // metres
    const float QueuesAfter = 0.3f;                                       // seconds that its owner has stood
    const float RestsAfter = 0.45f;                                       // seconds that its owner has stood
    const float OneStep = 0.17f;                                          // metres
    const float FromPeople = 0.3f;                                        // metres without people
    const float ChaseFromPeople = 0.5f;                                   // metres without people
    const float ChaseStep = 0.22f;                                        // metres away from its owner
    const float SameWayCosine = 0.75f;                                    // cosine: its owner hasn't turned round
    const float BeforeEye = 0.45f;                                        // metres before the eye that looks at a shelf
    const float BesideUnit = 0.9f;                                        // metres beside the unit
    const float BackBesideEye = 0.35f;                                    // metres, where the dog stands then

    int side = 1;                                                         // right of its owner; −1 left
    Vector3? spot, chase;
    Vector3 spotFacing;

    public DogStay Stays { get; private set; }

    /// <summary>Whether the dog sits down where it stays.</summary>
    public bool Settles => Stays is DogStay.Beside or DogStay.Line or DogStay.Car or DogStay.Back;

    /// <summary>Forgets where it stayed, because its owner walks on.</summary>
    public void Forget() => spot = chase = null;

    /// <summary>Moves its place a step to that side, if there is room, for as long as its owner stands there.</summary>
    public void StepAside(Vector3 way)
    {
        if (spot is { } at && !FloorBlocks.Blocked(at + way * OneStep, BodyRadius)) spot = at + way * OneStep;
    }

    /// <summary>Finds the dog's place and the way it looks, by how long its owner has stood and where they head.</summary>
    public (Vector3 At, Vector3 Look) Find(float stoodSeconds, float headingDegrees, bool chases)
    {
        var at = owner.Node.Position;
        var floor = ShopFloors.At(at.Y);
        var ahead = Ahead(owner.Node);
        var leaves = Stays == DogStay.Car && at.Z is < CarBackZ and > OwnerOutZ;
        if (CarOf(leaves ? at with { Z = CarBackZ } : at, floor) is { } shaft)
        {
            Stays = DogStay.Car;
            return (InCar(shaft, floor), OutOfCar);
        }
        if (floor == 0 && at.Z >= FrontZ) return (OnStreet(at, ahead, headingDegrees, stoodSeconds), ahead);

        Vector3 place;
        var queues = stoodSeconds > QueuesAfter && owner.Queue.PaidAt is { Alive: true } till && till.Line.Has(owner);
        if (queues || stoodSeconds > RestsAfter)
        {
            Stays = queues ? DogStay.Line : DogStay.Beside;
            place = chases && chase is { } round ? round : Settled(at, ahead, queues);
        }
        else
        {
            Stays = DogStay.Heel;
            var way = Along(headingDegrees);
            if (owner.Goods.Basket.Alive) side = 1;                       // it hangs at the other
            place = NextTo(at, way, side * HeelAside, HeelBehind);
        }
        return (Kept(place, at, floor), ahead);
    }

    /// <summary>The direction in which a dog in a lift's car looks: out, a little past the middle of the doors.</summary>
    public static readonly Vector3 OutOfCar = new(-LookPastDoor, 0, -1);

    /// <summary>The dog's place in a lift's car. `shaftX`: the lift's x on that storey.</summary>
    public static Vector3 InCar(float shaftX, int floor) => new(shaftX - BesideOwnerInCar, ShopFloors.Base(floor), InCarZ);

    Vector3 OnStreet(Vector3 at, Vector3 ahead, float heading, float still)
    {
        var way = Along(heading);
        if (at.Z > LeavesRoomFromZ && -side * Right(way).Z > side * Right(way).Z + 0.1f / LedDog.LeaderDistance) side = -side;
        var stands = still > 1;
        Stays = stands ? DogStay.Beside : DogStay.Street;
        var place = stands ? NextTo(at, ahead, side * 0.4f, 0.1f) : NextTo(at, way, side * LedDog.LeaderDistance, BehindOnStreet);
        place = WayThrough.OutOfTheWay(place, owner.Node);
        return new(place.X, 0, Math.Clamp(place.Z, NearestFrontZ, NearestRoadZ));
    }

    // Beside its owner, on the side where there is room; kept while they stand there.
    Vector3 Settled(Vector3 at, Vector3 ahead, bool queues)
    {
        if (owner.Chat.Chatting && owner.People.Meetings.Of(owner) is { } meeting)
        {
            var outer = at + new Vector3(meeting.Host == owner ? -TalksAside : TalksAside, 0, -TalksBefore);
            if (!FloorBlocks.Blocked(outer, BodyRadius)) return outer;
        }
        if (spot is { } kept && Vector3.Dot(ahead, spotFacing) > SameWayCosine) return kept;
        spotFacing = ahead;
        var right = Right(ahead);
        var basket = owner.Goods.Basket.Alive;
        var first = basket ? 1 : side;
        if (queues && MathF.Abs(right.Z) > 0.3f) first = -MathF.Sign(right.Z);         // where the player sees it
        foreach (var way in (ReadOnlySpan<int>)[first, -first])
        {
            var past = way < 0 && basket;
            if (past && !queues) continue;                                // its head would be in there
            var (aside, behind) = queues ? InLine(past) : (StandsAside, StandsBehind);
            var place = NotBefore(at, NextTo(at, ahead, way * aside, behind));
            if (FloorBlocks.Blocked(place, 0.14f) || Crowd.Taken(place, owner.Node, FromPeople, walkersOnly: true)) continue;
            side = way;
            spot = place;
            return place;
        }
        spot = at - ahead * BehindWhenTight;
        return spot.Value;
    }

    static (float Aside, float Behind) InLine(bool pastBasket) =>
        pastBasket ? (PastBasket, BehindBasket) : (QueuesAside, QueuesBehind);

    // In the room, out of the doorway, and not before the player's eyes.
    Vector3 Kept(Vector3 place, Vector3 at, int floor)
    {
        place.X = MathF.Min(place.X, shop.Grid.RoomEndOn(floor) - FromRoomEnd);
        place = NotBefore(at, place);
        var offDoor = place.X - ShopDoor.DoorX;
        if (floor == 0 && Stays != DogStay.Heel && place.Z > NeverBeforeOwnerZ && MathF.Abs(offDoor) < FromDoor)
            place.X = ShopDoor.DoorX + (offDoor < 0 ? -FromDoor : FromDoor);
        place = WayThrough.OutOfTheWay(place, owner.Node);
        var head = HeadAhead * Ahead(owner.Node);                         // it looks where its owner does: into nobody's basket
        place = WayThrough.OutOfTheWay(place + head, owner.Node) - head;
        place = FloorBlocks.PushOut(OutOfCloseUp(place, floor), BodyRadius);
        return place with { Y = ShopFloors.Base(floor) };
    }

    // Near the shop's front it stands no nearer to it than its owner.
    static Vector3 NotBefore(Vector3 at, Vector3 place) => at.Z > NeverBeforeOwnerZ ? place with { Z = MathF.Min(place.Z, at.Z) } : place;

    // Steps back when the player looks closely at the shelf behind it.
    Vector3 OutOfCloseUp(Vector3 place, int floor)
    {
        if (shop.Mode != ShopMode.Shelf || shop.ShelfView.Unit is not { Alive: true } unit || unit.Floor != floor) return place;
        unit.FocusPose(out var eye, out var turn);
        var ahead = Crowd.Flat(Vector3.Transform(Vector3.UnitZ, turn));
        if (ahead.LengthSquared() < 1e-4f) return place;
        ahead = Vector3.Normalize(ahead);
        var (off, right) = (place - eye, Right(ahead));
        var aside = Vector3.Dot(off, right);
        if (Vector3.Dot(off, ahead) < BeforeEye || MathF.Abs(aside) > unit.Width / 2 + BesideUnit) return place;
        Stays = DogStay.Back;
        return eye + ahead * BackBesideEye + right * aside;
    }

    /// <summary>Whether there is room for a turn or two, a step away from its owner.</summary>
    public bool RoomToChase(Node dog)
    {
        var away = Crowd.Flat(dog.Position - owner.Node.Position);
        if (Stays != DogStay.Beside || away.LengthSquared() < 1e-4f) return false;
        var place = dog.Position + Vector3.Normalize(away) * ChaseStep;
        var before = owner.Node.Position.Z > NeverBeforeOwnerZ && place.Z > owner.Node.Position.Z;
        if (before || FloorBlocks.Blocked(place, 0.32f) || Crowd.Taken(place, owner.Node, ChaseFromPeople, walkersOnly: true)) return false;
        chase = place;
        return true;
    }

    /// <summary>The x of the shaft in whose car somebody stands; null outside of any.</summary>
    public static float? CarOf(Vector3 at, int floor)
    {
        if (at.Z is < CarBackZ or > FrontZ) return null;
        foreach (var lift in ShopLift.All)
            if (lift.AwayFrom(floor, at.X) < CarHalfWidth) return lift.AtOn(floor);
        return null;
    }

    static Vector3 Ahead(Node who)
    {
        var ahead = Crowd.Flat(who.Forward);
        return ahead.LengthSquared() > 1e-4f ? Vector3.Normalize(ahead) : Vector3.UnitZ;
    }

    static Vector3 NextTo(Vector3 at, Vector3 way, float aside, float behind) => at + Right(way) * aside - way * behind;
    static Vector3 Along(float heading) => Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, heading, 0));
    static Vector3 Right(Vector3 ahead) => new(ahead.Z, 0, -ahead.X);
}
