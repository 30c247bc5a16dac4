namespace Pennyway.Robot;

/// <summary>Watches who stands where: nobody may stay in somebody else,
/// in the furniture, in a wall or in the air for longer than a moment.</summary>
public sealed class FloorWatch
{
    const float ShoulderDistance = 0.34f;                                 // metres from body to body
    const float Into = 0.04f;                                             // metres into a piece of furniture
    const float MostSeconds = 1;                                          // seconds
    const float LetsPass = 8;                                             // seconds, for those who leave a neighbour's small play
    const float LookEvery = 0.15f;                                        // seconds
    const float AnkleHeight = 0.055f;                                     // metres over the soles, of a body that isn't scaled
    const float HopHeight = 0.06f;                                        // metres: lower soles are on the floor
    const float FrontWallInnerZ = -0.05f;                                 // z: the front wall's side towards the shop
    const float FrontWallOuterZ = 0.15f;                                  // z: the front wall's side towards the street
    const float HalfBody = 0.15f;                                         // metres
    const float HalfDoor = 0.7f;                                          // metres
    const float LiftDoorZ = -0.7f;
    const float HalfLift = 0.4f;                                          // metres

    readonly Dictionary<(object, object), (float Since, bool Told)> wrong = [];
    readonly HashSet<(object, object)> now = [];
    readonly List<Walker> people = [];
    readonly List<(Area Area, float FloorY, Thing Owner)> blocks = [];
    float next;                                                           // seconds

    /// <summary>A line for each that stayed like that.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>To be called after each frame.</summary>
    public void Look()
    {
        if (Time.Now < next || World.First<ShopDirector>() is not { Alive: true } shop) return;
        next = Time.Now + LookEvery;
        people.Clear();
        now.Clear();
        FloorBlocks.Areas(blocks);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Node.ActiveInTree || body.Walker is Worker { Inside: true }) continue;
            if (body.Walker is { Alive: true } who) Check(shop, who);
            // Friends' feet are hidden by a door.
            else if (body.Node.Get<Friend>() == null) MindFeet(body.Node, body.Node.Position, body.Node.Position);
            if (body.Walker is Shopper { Companion: { Alive: true } child }) MindFeet(child, child.Position, child.Position);
        }
        for (var i = 0; i < people.Count; i++)
        {
            for (var k = 0; k < i; k++)
                if (Vector3.Distance(At(people[i]), At(people[k])) < ShoulderDistance) Note(people[i], people[k], At(people[i]));
            if (people[i].Node.Get<SeatPose>() == null && Under(At(people[i])) is { } thing && !Belongs(people[i], thing))
                Note(people[i], thing, At(people[i]));
        }
        foreach (var pair in wrong.Keys.Where(pair => !now.Contains(pair)).ToArray()) wrong.Remove(pair);
    }

    // Whoever sits down, gets up or clears a table stands between its chairs, and whoever kept company at a small play, among its things.
    static bool Belongs(Walker who, Thing there) => who switch
    {
        Worker worker => worker.Doing == Worker.Activity.AtTable,
        WayOff friend => friend.WalkStarts == 0,
        Shopper shopper => shopper.Meal.Seat?.Table.Unit == there || shopper.Corner.Stays && there is Node { Name: "Nook" },
        _ => false,
    };

    void Check(ShopDirector shop, Walker who)
    {
        var at = At(who);
        if (at.Z < 0.2f) people.Add(who);
        if (who.Doors is { Riding: false, AtLift: false } && Wall(shop, at) is { } wall) Note(who, wall, at);
        if (!who.Unseen && who.Node.Get<SeatPose>() == null && Soles(who) is { } soles) MindFeet(who, at, soles);
    }

    // Whoever isn't on the floor needs something else to stand on.
    void MindFeet(object who, Vector3 at, Vector3 soles)
    {
        if (soles.Y > ShopFloors.Base(ShopFloors.At(at.Y)) + HopHeight && !Ground.Under(soles)) Note(who, "the air", at);
    }

    // Of the lower foot. Behind a counter, which hides the feet, the short ones are shown a little higher.
    static Vector3? Soles(Walker who)
    {
        if (!who.FindRig() || who.Node.Child(Garment.Stature) is not { } stature) return null;
        var lifted = stature.LocalPosition.Y * who.Node.WorldScale.Y + AnkleHeight * stature.WorldScale.Y;
        Vector3 left = who.BoneOf(Bone.FootL)!.Position, right = who.BoneOf(Bone.FootR)!.Position;
        return (left.Y < right.Y ? left : right) - new Vector3(0, lifted, 0);
    }

    static string? Wall(ShopDirector shop, Vector3 at)
    {
        var floor = ShopFloors.At(at.Y);
        if (at.Z > LiftDoorZ && at.Z < 0 && ShopLift.All.Exists(lift => lift.AwayFrom(floor, at.X) < HalfLift)) return "a shut lift";
        if (at.Z < 0 && at.X > shop.Grid.RoomEndOn(floor) - HalfBody) return "the end wall";
        if (at.Z < FrontWallInnerZ || floor == 0 && (at.Z > FrontWallOuterZ || InDoor(at.X))) return null;
        return "the front wall";
    }

    static bool InDoor(float x) =>
        MathF.Abs(x - ShopDoor.DoorX) < HalfDoor || ShopEntrance.Nearest(x) is { } door && MathF.Abs(x - door.X) < HalfDoor;

    // Where the body shows: people who pass turn a shoulder to each other.
    static Vector3 At(Walker walker) => walker.Node.Child(Garment.Stature)?.Position ?? walker.Node.Position;

    Thing? Under(Vector3 at)
    {
        foreach (var (area, floor, owner) in blocks)
            if (MathF.Abs(floor - at.Y) < 1 && at.X > area.X + Into && at.X < area.X + area.Width - Into && at.Z > area.Y + Into
                && at.Z < area.Y + area.Height - Into)
                return owner;
        return null;
    }

    void Note(object one, object other, Vector3 at)
    {
        now.Add((one, other));
        var (since, told) = wrong.GetValueOrDefault((one, other), (Time.Now, false));
        var tooLong = !told && Time.Now - since > (one is WayOff && other is Node ? LetsPass : MostSeconds);
        wrong[(one, other)] = (since, told || tooLong);
        if (tooLong) Faults.Add($"{Name(one)} in {Name(other)} at {at.X:0.00} {at.Y:0.00} {at.Z:0.00}");
    }

    static string Name(object who) => who switch
    {
        string place => place,
        Worker worker => $"{worker.Data.role} ({worker.Doing})",
        Shopper { AtTill: true } => "shopper at the till",
        Shopper { GaitSpeed: > 0 } => "shopper on the way",
        Shopper { Arms.Reaching: true } => "shopper at a shelf",
        Shopper => "shopper who stands",
        Unit unit => unit.Kind.Id,
        Node node => node.Name,
        _ => who.GetType().Name,
    };
}
