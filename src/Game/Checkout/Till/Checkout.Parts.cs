namespace Pennyway;

/// The things that stand on the counter, known by their names, and the places around it.
partial class Checkout
{
    const float ClerkClear = 0.25f;                                       // metres behind the counter
    const float PastEnd = 0.35f, BesideEdge = 0.3f;                       // metres, of the ways round the counter

    static readonly Vector3 DisplaySize = new(0.44f, 0.42f, 0.1f), BelowDisplay = new(0, -0.08f, 0.025f);

    Node? beltFront, beltBack, scanner, bag, cameraPose, stripes, swipeStart, swipeEnd;
    MeshRenderer? laser;
    WorldText? display, register, pos;
    BoxCollider? hit;

    /// Where a shopper stands to be served; looks at the clerk.
    public Node? CustomerSpot { get; set; }
    public Node? Terminal { get; set; }                                   // where cards are read

    void FindParts()
    {
        beltFront = Node.Child(Names.BeltFront);
        beltBack = Node.Child(Names.BeltBack);
        scanner = Node.Child(Names.Scanner);
        bag = Node.Child(Names.BagPlace);
        cameraPose = Node.Child(Names.CameraPose);
        stripes = Node.Child(Names.Stripes);
        swipeStart = Node.Child(Names.SwipeStart);
        swipeEnd = Node.Child(Names.SwipeEnd);
        laser = Node.Child(Names.Laser)?.Get<MeshRenderer>();
        register = Node.Child(Names.RegisterText)?.Get<WorldText>();
        display = Node.Child(Names.DisplayText)?.Get<WorldText>();
        pos = Node.Child(Names.PosText)?.Get<WorldText>();
        hit = Node.Get<BoxCollider>();
        if (!CustomerSpot.Alive) CustomerSpot = Node.Child(Names.CustomerSpot);
        if (!Terminal.Alive) Terminal = Node.Child(Names.Terminal);
    }

    public BoxCollider? Hit => hit.IfAlive;
    public Node? CameraPose => cameraPose.IfAlive;
    public Vector3 TerminalPoint => Terminal.IfAlive?.Position ?? Node.Position;
    public Vector3? ScanAt => scanner.IfAlive?.Position;
    public Vector3? DishAt => dish.IfAlive?.Position;                     // where change is laid
    public Vector3? DisplayAt => display.IfAlive?.Node.Position;
    public Node? FirstOnBelt => Belt.Count > 0 ? Belt[0].Item.IfAlive : null;

    /// Counter box in the till's own frame: middle and half its size.
    public (Vector3 Center, Vector3 Half) LocalCounter => hit.Alive ? (hit.Center, hit.Size / 2) : (new(0, 0.48f, 0), new(1.1f, 0.48f, 0.45f));

    public Bounds CounterBounds
    {
        get
        {
            var (center, half) = LocalCounter;
            return WorldBox(center, half * 2);
        }
    }

    public Bounds? DisplayBounds => display.Alive ? WorldBox(display.Node.LocalPosition + BelowDisplay, DisplaySize) : null;

    /// Where a name plate stands: on the display, in the till's own frame.
    public Vector3? PlateAt => display.Alive ? display.Node.LocalPosition + BelowDisplay + new Vector3(0, DisplaySize.Y / 2, 0) : null;

    Bounds WorldBox(Vector3 localCenter, Vector3 localSize)
    {
        var size = localSize * Node.WorldScale;
        return new(ToWorld(localCenter), Vector3.Abs(Node.Right) * size.X + Vector3.Abs(Node.Up) * size.Y + Vector3.Abs(Node.Forward) * size.Z);
    }

    /// +1 when the belt runs towards larger x of the till.
    public int Side => beltFront.Alive && beltBack.Alive && beltFront.LocalPosition.X < beltBack.LocalPosition.X ? -1 : 1;

    /// +1 when shoppers stand at larger z of the till.
    public int ShopperSide => (CustomerSpot.IfAlive is { } spot ? ToLocal(spot.Position).Z : 1) >= LocalCounter.Center.Z ? 1 : -1;

    public Vector3 ClerkSpot
    {
        get
        {
            var (center, half) = LocalCounter;
            return OnFloor(new(scanner.IfAlive?.LocalPosition.X ?? center.X, 0, center.Z - (half.Z + ClerkClear) * ShopperSide));
        }
    }

    public Vector3 ClerkFacing => -Flat(CustomerSpot.IfAlive?.Forward ?? -Node.Forward);

    /// Where people pass round the counter's end, on the clerk's side and on the shop's.
    public Vector3 ClerkGate => PastShopperEnd(-1);
    public Vector3 ShopGate => PastShopperEnd(1);

    Vector3 PastShopperEnd(int side)
    {
        var (center, half) = LocalCounter;
        var end = ToLocal(FirstPlace).X >= center.X ? 1 : -1;
        return OnFloor(new(center.X + (half.X + PastEnd) * end, 0, center.Z + (half.Z + BesideEdge) * ShopperSide * side));
    }

    /// The counter lies between that point and the other side.
    public bool AcrossCounter(Vector3 point, bool fromClerkSide)
    {
        var (center, half) = LocalCounter;
        var at = ToLocal(point);
        var side = ShopperSide * (at.Z - center.Z);
        return fromClerkSide ? side < 0 && MathF.Abs(at.X - center.X) <= half.X + 1 : side > 0;
    }

    /// So many metres before the counter on the shopper's side, level with the point.
    public Vector3 InFrontOf(Vector3 point, float distance)
    {
        var (center, half) = LocalCounter;
        return OnFloor(new(ToLocal(point).X, 0, center.Z + (half.Z + distance) * ShopperSide));
    }

    Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, Node.ToWorld);
    Vector3 ToLocal(Vector3 world) => Vector3.Transform(world, Node.ToLocal);
    Vector3 OnFloor(Vector3 local) => ToWorld(local) with { Y = Node.Position.Y };

    static Vector3 Flat(Vector3 way)
    {
        way.Y = 0;
        return way.LengthSquared() <= 1e-6f ? Vector3.UnitZ : Vector3.Normalize(way);
    }
}
