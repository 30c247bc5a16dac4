namespace Pennyway;

/// <summary>Somebody who kept company at a small play and goes home from it on foot: along the street, out of the door,
/// or upstairs into the lift. Whoever looks up from the play still sees the same faces, and how they leave.</summary>
sealed class WayOff : Walker
{
    const float LingerSeconds = 1.4f;
    const float StepDownSeconds = 0.25f;
    const float ClearOfWallZ = -1.4f;                                     // z: things to play with lie nearer to it
    const float AsksEvery = 0.5f;                                         // seconds
    const float StillThereWithin = 0.8f;                                  // metres
    const float AtDoorWithin = 1;                                         // metres
    const float IndoorsZ = -1.2f;                                         // z: whoever is as far in is through the door
    const float PeopleClearance = 0.5f;                                   // metres
    const float LongestWait = 12;                                         // seconds, at most

    readonly CoroutineGuard guard = new();
    ShopDirector shop = null!;
    bool wasInside;

    public static void Begin(ShopDirector shop, Node body, float size)
    {
        var one = body.Add(new WayOff());
        (one.shop, one.animator, one.Size, one.Pace) = (shop, body.Get<Animator>(), size, MathF.Sqrt(size));
        one.wasInside = body.Position.Z < 0;
        one.Bearing.NoteHead();                                           // whoever comes by minds it from the first moment
        one.Run(one.guard.Run(one.Home(), _ => one.Vanish()));
    }

    /// <summary>Calls somebody back who is as tall and has hardly left the place,
    /// for another play begins at once; null: nobody has.</summary>
    public static Node? CallBack(Vector3 place, float size)
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not WayOff { Alive: true, Doors.Passes: false } one || one.Size != size) continue;
            if (Vector3.Distance(one.Node.Position, place) > StillThereWithin) continue;
            var node = one.Node;
            node.StopTweens();
            one.Veil.Show();
            one.DestroyNow();
            return node;
        }
        return null;
    }

    /// <summary>Whether the shop's door opens: it does for whoever leaves, not for whoever looks in.</summary>
    public override bool OpensDoors => wasInside;

    int Floor => ShopFloors.At(Node.Position.Y);

    IEnumerator Home()
    {
        var ground = Node.Position with { Y = ShopFloors.Base(Floor) };
        Node.MoveTo(ground, StepDownSeconds, Axis.Y);
        var comesBy = Crowd.Standing(ground, Node, WayThrough.Touching, walkersOnly: true);
        if (comesBy || MayNotStand(ground)) yield return WalkTo(FreeSpot(ground, PeopleClearance));
        Play(IdleState);
        yield return Wait.Seconds(LingerSeconds);
        if (wasInside) yield return LeaveRoom(Node.Position);
        else yield return WalkTo(ground.X < ShopDoor.DoorX ? shop.People.Layout.Outside : shop.People.Layout.OutsideRight);
        Vanish();
    }

    // Boxes are back there, or a lift's door.
    static bool MayNotStand(Vector3 at) => FloorBlocks.Blocked(at, 0) || ShopLift.BeforeDoors(at) != at;

    IEnumerator LeaveRoom(Vector3 place)
    {
        if (place.Z > ClearOfWallZ) yield return WalkTo(place with { Z = ClearOfWallZ }, through: true);
        if (Floor > 0)
        {
            yield return Doors.Ride(Floor, 0, ShopDoor.DoorX);
            yield break;
        }
        // up for a courier alone, the shutter soon comes down again
        while (shop.Routines.ShutterDown || shop.Routines.Shuttered) yield return Wait.Seconds(AsksEvery);
        if (SomebodyComesIn) yield return LetIn();
        yield return Doors.LeaveShop(shop.People.Layout);
    }

    // Those who waited for the doors to open have the doorway first.
    IEnumerator LetIn()
    {
        yield return WalkTo(FreeSpot(GroundFloor.BesideWayIn, PeopleClearance));
        yield return Face(Vector3.UnitZ);
        for (var waited = 0f; waited < LongestWait && SomebodyComesIn; waited += AsksEvery) yield return Wait.Seconds(AsksEvery);
    }

    bool SomebodyComesIn => shop.People.DoorsOpen && shop.People.Shoppers.Exists(static one =>
        one is { Alive: true, Paid: false, ExitedShop: false, Node.Position: { Y: < 1, Z: > IndoorsZ } at }
        && MathF.Abs(at.X - ShopDoor.DoorX) < AtDoorWithin);

    /// <summary>Takes them away behind a lift's shut door, where nobody follows, and overnight.</summary>
    protected override void Step()
    {
        if (Doors.BetweenStoreys || shop.Day.Over) Vanish();
    }

    void Vanish()
    {
        Doors.DropHolds();
        shop.People.Pool!.Return(Node);
    }
}
