namespace Pennyway;

/// <summary>The staff who are in the shop now: who stands where, and what they wear and are called.</summary>
public sealed partial class Crew(ShopDirector director)
{
    const int RearLineFrom = 4;                                           // from this post on people stand in a second line
    const float WideRunFrom = 3.2f;                                       // metres
    const float PostZ = -1.7f;                                            // metres
    const float RearBack = 0.9f;                                          // metres
    const float BeforeLow = 0.7f;                                         // metres
    const float ClearOfLift = 0.6f;                                       // metres

    readonly List<Worker> workers = [], dismissed = [];                   // those may still be on the way out

    public ShopDirector Director => director;
    public People People => director.People;
    public Staff Staff => director.Staff;
    public List<Worker> Workers => workers;

    public Worker? WorkerOf(StaffSave? member)
    {
        foreach (var worker in workers)
            if (worker.Alive && worker.Data == member) return worker;
        return null;
    }

    /// <summary>The cashier who serves at a till right now.</summary>
    public Worker? CashierAt(Checkout? till)
    {
        if (!till.Alive) return null;
        foreach (var worker in workers)
        {
            if (worker is not { Alive: true, OnDuty: true, Data.role: StaffRole.Cashier }) continue;
            if (director.Tills.Posts.Till(worker.Data.till) == till) return worker;
        }
        return null;
    }

    StaffDoor? door;
    public StaffDoor? Door => door.IfAlive ?? (door = World.First<StaffDoor>());

    /// <summary>Whether a till waits for a cashier who is still in the staff room.</summary>
    public bool CashierInside(Worker but)
    {
        if (!director.Day.Working) return false;
        foreach (var worker in workers)
        {
            if (worker is not { Alive: true, Inside: true, Data.role: StaffRole.Cashier } || worker == but) continue;
            if (!Staff.IsPaused(worker.Data)) return true;
        }
        return false;
    }

    /// <summary>A place before the staff room's door, or next to whoever waits there already.</summary>
    public Vector3 BeforeDoor(Worker worker) => worker.FreeSpot(FloorBlocks.PushOut(StaffDoor.BeforeDoor, 0.2f), 0.42f);

    // Coming and going ---------------------------------------------------------------------------------------------------

    /// <summary>Brings somebody into the shop: whoever was just hired walks in from the street; the others stand at their places.</summary>
    public void Spawn(StaffSave? member, bool walkIn)
    {
        if (member == null || WorkerOf(member).Alive || director.Catalog.Look(member.look)?.Model is not { } model) return;
        var body = People.Body(model, "Staff_" + member.role, dress: false, null, null);
        Uniforms.Dress(body, director.Dressing.Worn);
        var worker = body.Add(new Worker());
        workers.Add(worker);
        PutNameTag(worker, member);
        worker.Begin(this, member, walkIn);
    }

    void PutNameTag(Worker worker, StaffSave member)
    {
        var (color, sign) = StaffRoles.Tag(member.role);
        var icon = director.Catalog.Icon(sign);
        worker.Node.Child("NameTag")?.DestroyNow();
        People.Signs.NameTag(worker.Node, member.Shown, color, icon);
        var badge = worker.Node.Child("Badge") ?? People.Signs.Badge(worker.Node, color, icon);
        worker.HangSigns(worker.Node.Child("NameTag")!, badge);
    }

    public void Rename(StaffSave member)
    {
        if (WorkerOf(member) is not { } worker) return;
        PutNameTag(worker, member);
    }

    public void Dismiss(StaffSave? member)
    {
        if (WorkerOf(member) is not { } worker) return;
        workers.Remove(worker);
        worker.Leave();
        dismissed.RemoveAll(static gone => !gone.Alive);
        dismissed.Add(worker);
    }

    /// <summary>Whether somebody was just hired or dismissed: they use the front door, the others the staff door.</summary>
    public bool ByFrontDoor =>
        dismissed.Exists(static worker => worker.Alive) || workers.Exists(static worker => worker is { Alive: true, Joining: true });

    // Places -------------------------------------------------------------------------------------------------------------

    /// <summary>Where somebody waits at a post, or as near to it as nobody hides anybody and no colleague stands;
    /// who stands well already stays.</summary>
    public Vector3 WaitingPlace(Vector3 post, Worker worker)
    {
        const float step = 0.45f;                                         // metres
        const float sameRowWithin = 0.4f;                                 // metres
        const int steps = 12;                                             // to both sides in turn
        const float patience = 8;                                         // seconds: nobody goes to and fro
        var (here, floor) = (worker.Node.Position, ShopFloors.At(post.Y));
        if (ShopFloors.At(here.Y) == floor && MathF.Abs(here.Z - post.Z) < sameRowWithin && MathF.Abs(here.X - post.X) <= steps / 2 * step
            && (Time.Now < worker.WaitsUntil || !Crowded(here.X, floor, worker) && People.FreeFloor.Suits(worker)))
            return here;
        worker.WaitsUntil = Time.Now + patience;
        for (var i = 0; i <= steps; i++)
        {
            var place = post + new Vector3((i % 2 == 0 ? -i / 2 : i / 2 + 1) * step, 0, 0);
            if (Crowded(place.X, floor, worker)) continue;
            if (People.FreeFloor.Free(place, worker) && !People.FreeFloor.Mingles(place, worker)) return place;
        }
        return worker.FreeSpot(post, 0.5f);
    }

    /// <summary>Where somebody stands who has nothing to do: out of the way, in the second line.</summary>
    public Vector3 RestSpot(StaffSave member) => AislePost(RearLineFrom + Staff.Members.IndexOf(member), 0, out _);

    /// <summary>A place to stand along the wall units, the first four in front. Whoever waits faces the room, not the goods.</summary>
    public Vector3 AislePost(int index, int floor, out Vector3 facing)
    {
        facing = Vector3.Normalize(new(index % 2 == 0 ? -0.6f : 0.6f, 0, -1));
        var rear = index >= RearLineFrom;
        var place = rear ? Math.Min(index, 8) - RearLineFrom : Math.Max(index, 0);
        var (low, high) = WallUnits(floor);

        float x;
        if (low > high) x = PileAt(floor).X + 2.1f + 0.8f * place;
        else if (high - low >= WideRunFrom) x = low + (2 * place + 1) / (rear ? 10f : 8) * (high - low);
        else x = low + (rear ? 0.65f : 0.8f) * place;
        foreach (var lift in ShopLift.All)
        {
            if (!lift.Alive || lift.Floors < 1 || MathF.Abs(x - lift.AtOn(floor)) >= ClearOfLift) continue;
            x = lift.AtOn(floor) + (x >= lift.AtOn(floor) ? ClearOfLift : -ClearOfLift);
        }
        return new(x, ShopFloors.Base(floor), InSight(x, floor, rear ? PostZ - RearBack : PostZ));
    }

    // From the first unit's middle along the wall to the last one's; with none there, the first is beyond the last.
    (float Low, float High) WallUnits(int floor)
    {
        var (low, high) = (float.MaxValue, float.MinValue);
        foreach (var unit in director.Grid.Units)
            if (unit.Floor == floor && !unit.InMiddle) (low, high) = (Math.Min(low, unit.CenterX), Math.Max(high, unit.CenterX));
        return (low, high);
    }

    /// <summary>Where somebody spends a pause: in the aisle near them, clear of the boxes, the lifts and the stockers' places.</summary>
    public Vector3 PauseSpot(Worker worker)
    {
        const float step = 0.5f;                                          // metres
        const float fromPile = 1.3f;                                      // metres
        const float fromDoor = 5.5f;                                      // metres: there people come in
        const float fromPost = 0.4f;                                      // metres
        const int tries = 12;
        var floor = ShopFloors.At(worker.Node.Position.Y);
        var (low, high) = WallUnits(floor);
        var x = low > high ? worker.Node.Position.X : Math.Clamp(worker.Node.Position.X, low, high);
        for (var i = 0; i < tries && InTheWay(x); i++) x += step;
        return worker.FreeSpot(new(x, ShopFloors.Base(floor), InSight(x, floor, PostZ)), Worker.SideStepLength);

        bool InTheWay(float x)
        {
            if (MathF.Abs(x - PileAt(floor).X) < fromPile || floor == 0 && MathF.Abs(x - ShopDoor.DoorX) < fromDoor) return true;
            for (var post = 0; post < RearLineFrom; post++) if (MathF.Abs(AislePost(post, floor, out _).X - x) < fromPost) return true;
            foreach (var lift in ShopLift.All) if (lift.Alive && MathF.Abs(lift.AtOn(floor) - x) < ClearOfLift) return true;
            return false;
        }
    }

    // Before low units rather than behind them.
    float InSight(float x, int floor, float z) => director.Grid.LowFront(x, Walker.Radius, floor) - BeforeLow ?? z;

    /// <summary>The z of the line in front of a unit from which it is filled.</summary>
    public float StockZ(Unit unit)
    {
        var deep = unit.Kind.Depth;
        return unit.InMiddle ? unit.Node.Position.Z - deep - 0.4f : Math.Min(People.Layout.CorridorZ + 0.22f, -0.5f - deep);
    }
}
