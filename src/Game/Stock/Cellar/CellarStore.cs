namespace Pennyway;

/// <summary>What the cellar holds: its room, the rack with every box of the shop,
/// a place for the next bay, and a pallet for what finds none.
/// It reads the storeroom and never changes it.</summary>
public sealed partial class CellarStore : Component
{
    /// <summary>The height of the cellar's floor, in metres.</summary>
    public const float FloorY = -3.6f;
    public const float LeftWall = -3.6f;                                  // metres
    /// <summary>The z of the cellar's open side, in metres.</summary>
    public const float FrontZ = -8.1f;
    /// <summary>Metres from one column of the rack to the next.</summary>
    public const float Pitch = 1.24f;
    /// <summary>The height of the rack's lowest board above the floor, in metres.</summary>
    public const float LowBoard = 0.14f;
    /// <summary>Metres from board to board.</summary>
    public const float BoardStep = 0.7f;
    public const float RackTop = LowBoard + RackPlan.Boards * BoardStep;  // metres
    public const float RackZ = -0.25f;                                    // metres
    /// <summary>The z of the front of the rack's boards.</summary>
    public const float BoardZ = -0.47f;
    public const float RackFromLift = 1.44f;
    public const float PalletFromLift = 1.4f;
    const float LiftFrontZ = -0.9f;                                       // z of its posts
    const float LiftHalfWidth = 0.58f;                                    // metres, with its beam
    const float LiftHeight = 3.45f;                                       // metres: up to the ceiling
    const float EndFromRack = 1.65f;                                      // room for the clock and the barrow
    const float BayHeight = 0.6f;
    const float BoxGap = 0.008f;
    const int BoardsInReach = 2;
    const int SideBySide = 3;                                             // boxes on a board; the others stand on them
    /// <summary>The fewest columns of the rack: a small stock, too, stands in a room of some size.</summary>
    public const int LeastColumns = 4;
    /// <summary>How many columns are near enough for somebody to fetch goods from them; further on they are counted.</summary>
    public const int NearColumns = 3;

    Cellar cellar = null!;
    ShopCatalog catalog = null!;
    ShopState state = null!;
    ShopSounds sounds = null!;
    readonly RackPlan plan = new();
    float lift;
    Node? room, rack;
    Node stock = null!;
    PassersShoes passers = null!;
    int racked = -1;                                                      // bays the rack was built for

    public int Bays { get; private set; } = -1;
    public int Loose => plan.Loose.Count;
    public float LiftX => lift;
    public float RightWall { get; private set; }

    /// <summary>The cat that sleeps in the cellar as long as her pallet isn't needed.</summary>
    public Node? Cat => room?.Child(Names.CellarCat);

    public Vector3 NextBay => Node.Position + Foot(Bays) + new Vector3(0, BayHeight / 2, 0);

    float RackX => lift + RackFromLift;

    public static CellarStore Create(Cellar cellar, float lift)
    {
        var shop = cellar.Shop;
        var node = new Node("Cellar", shop.Node) { Position = new(0, FloorY, 0) };
        var made = new CellarStore { cellar = cellar, catalog = shop.Catalog, state = shop.State, sounds = shop.Sounds, lift = lift };
        node.Add(made);
        made.stock = new("Stock", node);
        made.passers = new(node, shop.Catalog);
        made.BuildSigns();
        node.Active = false;
        return made;
    }

    public float ColumnX(int column) => RackX + column * Pitch;

    // The middle of a bay's board.
    Vector3 Foot(int bay) => new(ColumnX(bay / RackPlan.Boards), LowBoard + bay % RackPlan.Boards * BoardStep, RackZ);

    // A box's foot above its board: the first in the middle, the upper ones over the gaps.
    static Vector3 InBay(int slot)
    {
        var aside = slot switch { 0 => 0, 1 => -1, 2 => 1, 3 => -0.5f, _ => 0.5f };
        return new(aside * (CellarBoxes.Size.X + BoxGap), slot < SideBySide ? 0 : CellarBoxes.Size.Y, 0);
    }

    public void Show(bool on)
    {
        if (on == Node.Active) return;
        Node.Active = on;
        if (on) state.BoxesChanged += OnChanged;
        else state.BoxesChanged -= OnChanged;
    }

    protected override void OnDestroyed() => state.BoxesChanged -= OnChanged;

    /// <summary>Sets how many bays the rack has, and what the next one costs in cents; null while bays aren't for sale yet.</summary>
    public void SetBays(int bays, int? nextPrice, int fromLevel, bool grew)
    {
        if (bays != Bays)
        {
            Bays = Math.Max(0, bays);
            Build(Bays);
            if (grew) sounds.Place(PlaceSound.Box, 2);
        }
        ShowNextBay(nextPrice, fromLevel, grew);
    }

    /// <summary>Builds rack and room at once.</summary>
    public void Build(int bays)
    {
        BuildRack(bays);
        BuildRoom();
    }

    /// <summary>Builds rack, room and the goods before anybody comes, one a frame.</summary>
    public void Prepare(int bays)
    {
        if (Prepared || !SpareFrame.TakeTurn(this)) return;
        if (racked < 0) BuildRack(bays);
        else if (!room.Alive) BuildRoom();
        else PackAhead(bays);
    }

    bool Prepared => room.Alive && (!Screen.Live || ahead is { Count: 0 });

    void BuildRack(int bays)
    {
        bays = Math.Max(1, bays);
        if (bays == racked) return;
        racked = bays;
        rack.IfAlive?.Destroy();
        rack = catalog.Studio.Rack(Node, bays);
        if (rack.Alive) rack.LocalPosition = new(RackX, 0, 0);
    }

    // Builds the room as long as the rack needs it, with one column to come.
    void BuildRoom()
    {
        var columns = (racked + RackPlan.Boards - 1) / RackPlan.Boards;
        var end = RackX + (Math.Max(columns + 1, LeastColumns) - 0.5f) * Pitch + EndFromRack;
        if (room.Alive && Maths.Near(end, RightWall)) return;
        RightWall = end;
        room.IfAlive?.Destroy();
        room = catalog.Studio.Cellar(Node, lift, end);
    }

    /// <summary>What a tap meets: a product's boxes, the next bay, the loose pallet, or the lift.</summary>
    public CellarTarget Hit(Ray ray, out ProductDefinition? product)
    {
        product = null;
        ray = new(ray.From - Node.Position, ray.Along);
        if (Crosses(ray, RackZ - CellarBoxes.Size.Z / 2) is not { } at) return CellarTarget.None;
        var next = at - Foot(Bays);
        if (MathF.Abs(next.X) < Pitch / 2 && next.Y is > -0.05f and < BayHeight) return CellarTarget.NextBay;
        foreach (var stack in plan.Stacks)
            for (var slot = stack.From; stack.Product != null && slot < stack.From + stack.Boxes; slot++)
            {
                var fromBox = at - Foot(stack.Bay) - InBay(slot);
                var foot = slot < SideBySide ? -0.1f : 0;                 // with its label on the board's edge
                if (MathF.Abs(fromBox.X) > CellarBoxes.Size.X / 2 || fromBox.Y < foot || fromBox.Y > CellarBoxes.Size.Y) continue;
                product = stack.Product;
                return CellarTarget.Stack;
            }
        var pallet = lift - PalletFromLift;
        if (Loose > 0 && Crosses(ray, -1.1f) is { Y: > 0 and < 1.5f } near && MathF.Abs(near.X - pallet) < 0.75f) return CellarTarget.Loose;
        var toLift = Crosses(ray, LiftFrontZ) is { Y: > 0 and < LiftHeight } front && MathF.Abs(front.X - lift) < LiftHalfWidth;
        return toLift ? CellarTarget.Lift : CellarTarget.None;
    }

    static Vector3? Crosses(Ray ray, float z) =>
        ray.Along.Z > 0.0001f && z > ray.From.Z ? ray.From + ray.Along * ((z - ray.From.Z) / ray.Along.Z) : null;

    /// <summary>Finds some goods: a place before a box within reach in one of the first columns, and what is in it;
    /// none in an empty cellar.</summary>
    public (Vector3 At, ProductDefinition? Product) SomeGoods()
    {
        var near = plan.Stacks.FindAll(WithinReach);
        if (near.Count == 0) return (Before(0), null);
        var stack = near[Dice.Free.Range(0, near.Count)];
        return (Before(stack.Bay), stack.Product);

        static bool WithinReach(RackPlan.Stack stack)
        {
            var (column, board) = Math.DivRem(stack.Bay, RackPlan.Boards);
            return column < NearColumns && board < BoardsInReach;
        }

        Vector3 Before(int bay) => Node.Position + Foot(bay) + new Vector3(0, GoodsBox.Size.Y / 2, -CellarBoxes.Size.Z);
    }

    /// <summary>The x at which a storey's goods begin.</summary>
    public float ZoneX(int floor)
    {
        foreach (var stack in plan.Stacks) if (ShopFloors.Of(stack.Product) == floor) return Foot(stack.Bay).X;
        return lift;
    }
}

/// <summary>What a tap in the cellar can meet.</summary>
public enum CellarTarget { None, Stack, NextBay, Loose, Lift }
