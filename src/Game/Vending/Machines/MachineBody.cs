namespace Pennyway;

/// <summary>How a vending machine looks: a painted cabinet with a window, a control column and a hatch, and what moves on it.</summary>
sealed partial class MachineBody : MachineShape
{
    const float HatchHeight = 0.15f;                                      // metres
    const float HatchOfWindow = 0.8f;                                     // of the window's width
    const float DisplayBelowTop = 0.1f;                                   // its middle under the window's top

    static readonly Color greenColor = new(0.42f, 0.86f, 0.58f), redColor = new(0.95f, 0.36f, 0.32f), bulb = new(1, 0.9f, 0.55f);

    readonly MeshRenderer cabinet;
    readonly MachineCrown crown;

    public List<LanePlace> Lanes { get; } = [];
    public List<Node> Trays { get; } = [];
    public List<Node> Bulbs { get; } = [];
    public Node Door { get; }
    public Node Flap { get; }
    public Node KeyLamp { get; }
    Node Smile { get; }
    Node Frown { get; }
    WorldText Header { get; }

    /// <summary>Whether the machine is in sight while it is drawn part by part.</summary>
    public bool Seen => cabinet.Seen;

    /// <summary>How far the crown rises over the cabinet.</summary>
    public float Crown { get; }

    /// <summary>Where coins go in, on the machine.</summary>
    public Vector3 CoinSlot { get; private set; }
    /// <summary>Where a bought item comes to lie, on the machine.</summary>
    public Vector3 Bin => new(WindowX, TrayFloor + 0.006f, -0.075f - depth);
    /// <summary>The place before the machine's name.</summary>
    public Vector3 NamePlate => new(0, (height + top) / 2, -0.02f - depth);

    /// <summary>The nearest place across the window where something so wide is whole to be seen.</summary>
    public float Inside(float x, float half) => Math.Clamp(x, left + half, Math.Max(left + half, right - half));

    /// <summary>The height of the floor behind the glass, to which things fall.</summary>
    public float WindowFoot => bottom + 0.012f;
    public float WindowTop => top;

    float HatchY => spec.Mini ? 0.21f : 0.23f;
    float TrayFloor => HatchY - HatchHeight / 2;
    float HatchWidth => HatchOfWindow * WindowWidth;

    public MachineBody(Node body, VendMachineSpec spec, float cell, Color color, ShopCatalog catalog)
        : base(body, spec, cell, color, catalog)
    {
        var g = UnitParts.Start(catalog);
        Cabinet(g);
        Inside(g);
        Controls(g);
        HatchFrame(g);
        CatchTray(g);
        crown = new(this);
        crown.NameBoard(g);
        if (spec.HasColumns) BuildColumns(g);
        Crown = crown.Build(g);
        cabinet = g.Stand("Mesh", body).Get<MeshRenderer>()!;

        if (!spec.HasColumns) BuildTrays();
        Header = crown.WriteHeader();
        Flap = HangFlap();
        Door = HangDoor();
        for (int i = 0, count = spec.Mini ? 5 : 7; i < count; i++)
            Bulbs.Add(Lamp("Bulb", body, new((i / (count - 1f) - 0.5f) * (width - 0.14f), height + 0.012f, -0.022f - depth), bulb, 0.013f));
        float y = top - DisplayBelowTop, z = -0.0215f - depth;
        KeyLamp = Lamp("Mint", body, new(PanelX + panelWidth / 2 - 0.028f, y, z), greenColor, 0.008f);
        KeyLamp.Active = false;
        Smile = Face("VendSmile", new(PanelX, y, z), 1);
        Frown = Face("VendFrown", new(PanelX, y, z), -1);
        Frown.Active = false;
    }

    /// <summary>Writes its name in the language of today.</summary>
    public void Reword() => crown.Write(Header);

    // A small light that is shown or not; all of one colour and size are one mesh.
    Node Lamp(string name, Node parent, Vector3 at, Color color, float radius)
    {
        var lamp = Geo.Shared($"VendLamp{name}_{Maths.Round(radius * 10000)}", parent, g =>
        {
            (g.Skin, g.Glow) = (new(catalog.Paint(Color.White)), 0.9f);
            Oval(g.Color(color), default, radius, radius, radius > 0.1f ? 24 : 10);
        });
        lamp.LocalPosition = at;
        return lamp;
    }

    // The display is glad to see somebody, and sorry when there is nothing left.
    Node Face(string name, Vector3 at, int mood)
    {
        var face = Geo.Shared(name, body, g =>
        {
            (g.Skin, g.Glow) = (new(catalog.Paint(Color.White)), 0.2f);
            g.Color(mood > 0 ? new(0.2f, 0.42f, 0.38f) : new(0.72f, 0.2f, 0.22f));
            foreach (var side in Geo.Sides) Oval(g, new(side * 0.017f, 0.008f, 0), 0.0042f, 0.007f, 8);
            for (var i = -2; i < 2; i++) g.Poly(-Vector3.UnitZ, [Lip(i, 0.0145f), Lip(i, 0.019f), Lip(i + 1, 0.019f), Lip(i + 1, 0.0145f)]);

            Vector3 Lip(int i, float radius)
            {
                var (sin, cos) = MathF.SinCos(i * 0.35f);
                return new(sin * radius, mood > 0 ? 0.004f - cos * radius : cos * radius - 0.028f, 0);
            }
        });
        face.LocalPosition = at;
        return face;
    }
}

/// <summary>A lane's place on the machine: the node it hangs under and where, its free room, its price tag, and its lights.
/// A coil lane also has its ring and its spring.</summary>
sealed record LanePlace(Node Parent, Vector3 Local, Vector3 Room, Vector3 Label, Node FullLamp, Node EmptyLamp)
{
    public int Tray { get; init; } = -1;
    public Node? Ring { get; init; }
    public Node? Spring { get; init; }
    /// <summary>Metres that the spring reaches from the lane's back.</summary>
    public float Reach { get; init; }
}
