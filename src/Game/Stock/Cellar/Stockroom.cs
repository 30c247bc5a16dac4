namespace Pennyway;

/// What the cellar holds: its room, the rack with every carton of the shop, a place for the next bay, and a pallet for what finds none.
/// It reads the storeroom and never changes it.
public sealed partial class Stockroom : Component
{
    public const float Depth = -3.6f, LeftWall = -3.6f, Front = -8.1f;    // metres
    public const float Pitch = 0.46f, LowBoard = 0.14f, HighBoard = 1.52f, RackTop = 2.92f, RackZ = -0.25f;
    public const float RackFromLift = 1.05f, PalletFromLift = 1.4f;
    const float EndFromRack = 1.75f;                                      // room for the next bay, the clock and the barrow
    public const int LeastColumns = 8;                                    // a small stock stands in a room of some size

    [Fresh] MarketCatalog catalog = null!;
    [Fresh] MarketState state = null!;
    [Fresh] MarketSounds sounds = null!;
    [Fresh] readonly RackPlan plan = new();
    [Fresh] float lift;
    [Fresh] Node? room, rack;
    [Fresh] Node stock = null!;
    [Fresh] int columns = -1;

    public int Bays { get; private set; } = -1;
    public int Loose => plan.Loose.Count;
    public float LiftX => lift;
    public float RightWall { get; private set; }
    public float NextBayX => Place(Bays, 0).X;

    float RackX => lift + RackFromLift;

    public static Stockroom Create(Node parent, MarketCatalog catalog, MarketState state, MarketSounds sounds, float lift)
    {
        var node = new Node("Cellar", parent) { Position = new(0, Depth, 0) };
        var made = new Stockroom { catalog = catalog, state = state, sounds = sounds, lift = lift };
        node.Add(made);
        made.stock = new("Stock", node);
        made.BuildSigns();
        node.Active = false;
        return made;
    }

    /// Where a carton's middle is, above the cellar's floor.
    Vector3 Place(int bay, int slot) => new(RackX + bay / 2 * Pitch, (bay % 2 == 0 ? LowBoard : HighBoard) + Carton.Size.Y * (slot + 0.5f), RackZ);

    public void Show(bool on)
    {
        if (on == Node.Active) return;
        Node.Active = on;
        if (on) state.BoxesChanged += Changed;
        else state.BoxesChanged -= Changed;
    }

    protected override void OnDestroyed() => state.BoxesChanged -= Changed;

    /// `price`: of the next bay, in cents; null while bays aren't for sale yet.
    public void SetBays(int bays, int? price, int fromLevel, bool grew)
    {
        if (bays != Bays)
        {
            Bays = Math.Max(0, bays);
            BuildRack(Bays);
            BuildRoom();
            if (grew) sounds.Place(PlaceSound.Box, 2);
        }
        ShowNextBay(price, fromLevel, grew);
    }

    /// Rack and room are large: they are built before anybody comes, a frame apart.
    public void Prepare(int bays)
    {
        if (columns < 0) BuildRack(bays);
        else if (!room.Alive) BuildRoom();
    }

    void BuildRack(int bays)
    {
        var wanted = Math.Max(1, (bays + 1) / 2);
        if (wanted == columns) return;
        columns = wanted;
        rack.IfAlive?.Destroy();
        rack = catalog.CellarRack?.Invoke(Node, columns);
        if (rack.Alive) rack.LocalPosition = new(RackX, 0, 0);
    }

    /// As long as the rack needs it.
    void BuildRoom()
    {
        var end = RackX + (Math.Max(columns, LeastColumns) + 1) * Pitch + EndFromRack;
        if (room.Alive && Maths.Near(end, RightWall)) return;
        RightWall = end;
        room.IfAlive?.Destroy();
        room = catalog.CellarRoom?.Invoke(Node, lift, end);
    }

    /// What a tap meets: a product's cartons, the next bay, the loose pallet, or the lift.
    public StockroomTarget Hit(Ray ray, out ProductDefinition? product)
    {
        product = null;
        ray = new(ray.From - Node.Position, ray.Along);
        if (Crosses(ray, RackZ - Carton.Size.Z / 2) is not { } at) return StockroomTarget.None;
        var next = Place(Bays, 0);
        if (MathF.Abs(at.X - next.X) < 0.27f && at.Y > next.Y - 0.25f && at.Y < next.Y + PerBayHigh) return StockroomTarget.NextBay;
        foreach (var stack in plan.Stacks)
        {
            var foot = Place(stack.Bay, stack.From);
            if (stack.Product == null || MathF.Abs(at.X - foot.X) > Pitch / 2 || at.Y < foot.Y - 0.2f || at.Y > foot.Y + (stack.Cartons - 0.5f) * Carton.Size.Y) continue;
            product = stack.Product;
            return StockroomTarget.Stack;
        }
        if (Loose > 0 && Crosses(ray, -1.1f) is { } near && MathF.Abs(near.X - (lift - PalletFromLift)) < 0.75f && near.Y is > 0 and < 1.5f) return StockroomTarget.Loose;
        return MathF.Abs(at.X - lift) < 0.55f && at.Y is > 0.1f and < 3 ? StockroomTarget.Lift : StockroomTarget.None;
    }

    const float PerBayHigh = RackPlan.PerBay * 0.26f;

    static Vector3? Crosses(Ray ray, float z) => ray.Along.Z > 0.0001f && z > ray.From.Z ? ray.From + ray.Along * ((z - ray.From.Z) / ray.Along.Z) : null;

    /// Where a storey's goods begin.
    public float ZoneX(int floor)
    {
        foreach (var stack in plan.Stacks) if (ShopFloors.Of(stack.Product) == floor) return Place(stack.Bay, 0).X;
        return lift;
    }
}

public enum StockroomTarget { None, Stack, NextBay, Loose, Lift }
