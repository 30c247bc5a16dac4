namespace Pennyway;

/// <summary>The things that stand on the counter, known by their names, and the places around it.</summary>
public sealed class Counter(Checkout till)
{
    const float ClerkBehind = 0.25f;                                      // metres behind the counter
    const float BesideScanner = 0.18f;                                    // metres towards who is served, so that the display is in sight
    const float WayPastEnd = 0.35f;                                       // metres of the ways round the counter: past its end
    const float WayBesideEdge = 0.3f;                                     // metres beside its edge

    static readonly Vector2 cashierStepSize = new(0.48f, 0.4f);           // metres
    static readonly Vector2 feetFromMiddle = new(0.12f, 0.09f);           // metres from the step's middle: further out a foot is beside it
    static readonly Vector2 childStepSize = new(0.3f, 0.17f);             // metres
    static readonly string[] childSteps = [Names.ChildLowerStep, Names.ChildStep];

    BoxCollider? hit;

    public Node? BeltFront { get; private set; }
    public Node? BeltBack { get; private set; }
    /// <summary>The belt's stripes.</summary>
    public Node? Stripes { get; private set; }
    public Node? Scanner { get; private set; }
    public MeshRenderer? Laser { get; private set; }
    public Node? Bag { get; private set; }
    public Node? SwipeStart { get; private set; }
    public Node? SwipeEnd { get; private set; }
    public Node? CameraPose { get; private set; }
    /// <summary>Where a child stands to see the cashier.</summary>
    public Node? ChildStep { get; private set; }
    /// <summary>The brass bell that calls whoever works here.</summary>
    public Node? Bell { get; private set; }
    /// <summary>Where the scanner gun lies, on its side.</summary>
    public Node? GunRest { get; private set; }

    /// <summary>Where a shopper stands to be served, facing the clerk.</summary>
    public Node? ShopperSpot { get; set; }
    /// <summary>Where cards are read.</summary>
    public Node? Terminal { get; set; }

    public void Find()
    {
        BeltFront = till.Node.Child(Names.BeltFront);
        BeltBack = till.Node.Child(Names.BeltBack);
        Scanner = till.Node.Child(Names.Scanner);
        Bag = till.Node.Child(Names.BagPlace);
        CameraPose = till.Node.Child(Names.CameraPose);
        Stripes = till.Node.Child(Names.Stripes);
        SwipeStart = till.Node.Child(Names.SwipeStart);
        SwipeEnd = till.Node.Child(Names.SwipeEnd);
        ChildStep = till.Node.Child(Names.ChildStep);
        Bell = till.Node.Child(Names.CounterBell);
        GunRest = till.Node.Child(Names.GunRest);
        Laser = till.Node.Child(Names.Laser)?.Get<MeshRenderer>();
        hit = till.Node.Get<BoxCollider>();
        if (!ShopperSpot.Alive) ShopperSpot = till.Node.Child(Names.ShopperSpot);
        if (!Terminal.Alive) Terminal = till.Node.Child(Names.Terminal);
    }

    public Vector3 FirstPlace => ShopperSpot.IfAlive?.Position ?? till.Node.Position;
    public BoxCollider? Hit => hit.IfAlive;
    public Vector3 TerminalPoint => Terminal.IfAlive?.Position ?? till.Node.Position;
    public Vector3? ScanAt => Scanner.IfAlive?.Position;

    /// <summary>Counter box in the till's own frame: middle and half its size.</summary>
    public (Vector3 Center, Vector3 Half) Box => hit.Alive ? (hit.Center, hit.Size / 2) : (new(0, 0.48f, 0), new(1.1f, 0.48f, 0.45f));

    public Bounds Bounds
    {
        get
        {
            var (center, half) = Box;
            return WorldBox(center, half * 2);
        }
    }

    public Bounds WorldBox(Vector3 localCenter, Vector3 localSize)
    {
        var size = localSize * till.Node.WorldScale;
        var (right, up, ahead) = (Vector3.Abs(till.Node.Right), Vector3.Abs(till.Node.Up), Vector3.Abs(till.Node.Forward));
        return new(ToWorld(localCenter), right * size.X + up * size.Y + ahead * size.Z);
    }

    /// <summary>Keeps people off the cashier's step, and off the drawer, which may open at any moment:
    /// they go round them behind the counter.</summary>
    public void BlockClerkSide()
    {
        if (till.Node.Child(Names.ClerkStep) is { } top) Block(top, top.LocalPosition, cashierStepSize);
        if (Scanner.Alive) Block(Scanner, till.Cash.OpenAt, CashDrawer.OpenSize);
    }

    void Block(Node owner, Vector3 top, Vector2 size) =>
        FloorBlocks.Add(owner, WorldBox(top with { Y = top.Y / 2 }, new(size.X, top.Y, size.Y)), wallBehind: false, small: true);

    /// <summary>Metres by which the cashier's step lifts feet that are there; 0 beside it.</summary>
    public float LiftsCashier(Vector3 feet) => Lifts(feet, Names.ClerkStep, cashierStepSize);

    /// <summary>How far a child is lifted by its two steps, on which no grown-up finds room.</summary>
    public float LiftsChild(Vector3 feet)
    {
        var highest = 0f;
        foreach (var step in childSteps) highest = MathF.Max(highest, Lifts(feet, step, childStepSize));
        return highest;
    }

    /// <summary>The nearest place where both feet are on the step, for a cashier at its edge.</summary>
    public Vector3 OntoStep(Vector3 feet)
    {
        if (LiftsCashier(feet) <= 0 || till.Node.Child(Names.ClerkStep) is not { LocalPosition: var top }) return feet;
        var off = ToLocal(feet) - top;
        off.X = Math.Clamp(off.X, -feetFromMiddle.X, feetFromMiddle.X);
        off.Z = Math.Clamp(off.Z, -feetFromMiddle.Y, feetFromMiddle.Y);
        return ToWorld(top + off);
    }

    float Lifts(Vector3 feet, string step, Vector2 size)
    {
        if (till.Node.Child(step) is not { LocalPosition: var top }) return 0;
        var off = Vector3.Abs(ToLocal(feet) - top);
        var there = off.X < size.X / 2 && off.Z < size.Y / 2 && off.Y < 1;       // on this storey
        return there ? top.Y * till.Node.WorldScale.Y : 0;
    }

    /// <summary>The direction of the belt: +1 when it runs towards larger x of the till, else -1.</summary>
    public int Side => BeltFront.Alive && BeltBack.Alive && BeltFront.LocalPosition.X < BeltBack.LocalPosition.X ? -1 : 1;

    /// <summary>The shoppers' side of the counter: +1 when they stand at larger z of the till, else -1.</summary>
    public int ShopperSide => (ShopperSpot.IfAlive is { } spot ? ToLocal(spot.Position).Z : 1) >= Box.Center.Z ? 1 : -1;

    public Vector3 CashierSpot
    {
        get
        {
            var (center, half) = Box;
            var x = Scanner.IfAlive is { } scanner ? scanner.LocalPosition.X - BesideScanner * Side : center.X;
            return OnFloor(new(x, 0, center.Z - (half.Z + ClerkBehind) * ShopperSide));
        }
    }

    public Vector3 CashierFacing => -FlatDirection(ShopperSpot.IfAlive?.Forward ?? -till.Node.Forward);

    /// <summary>Where people pass round the counter's end, on the clerk's side.</summary>
    public Vector3 CashierGate => PastShopperEnd(-1);
    /// <summary>Where people pass round the counter's end, on the shop's side.</summary>
    public Vector3 ShopGate => PastShopperEnd(1);

    Vector3 PastShopperEnd(int side)
    {
        var (center, half) = Box;
        var end = ToLocal(FirstPlace).X >= center.X ? 1 : -1;
        return OnFloor(new(center.X + (half.X + WayPastEnd) * end, 0, center.Z + (half.Z + WayBesideEdge) * ShopperSide * side));
    }

    /// <summary>Whether the counter lies between that point and the other side.</summary>
    public bool Across(Vector3 point, bool fromClerkSide)
    {
        var (center, half) = Box;
        var at = ToLocal(point);
        var side = ShopperSide * (at.Z - center.Z);
        return fromClerkSide ? side < 0 && MathF.Abs(at.X - center.X) <= half.X + 1 : side > 0;
    }

    /// <summary>A place so many metres before the counter on the shopper's side, level with the point.</summary>
    public Vector3 InFrontOf(Vector3 point, float distance)
    {
        var (center, half) = Box;
        return OnFloor(new(ToLocal(point).X, 0, center.Z + (half.Z + distance) * ShopperSide));
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, till.Node.ToWorld);
    public Vector3 ToLocal(Vector3 world) => Vector3.Transform(world, till.Node.ToLocal);

    /// <summary>A place of the counter on the floor, even while the counter makes way for a look at the shelf behind it.</summary>
    public Vector3 OnFloor(Vector3 local) => ToWorld(local) with { Y = till.Node.Above<Unit>()?.FootY ?? till.Node.Position.Y };

    public static Vector3 FlatDirection(Vector3 way)
    {
        way.Y = 0;
        return way.LengthSquared() <= 1e-6f ? Vector3.UnitZ : Vector3.Normalize(way);
    }
}
