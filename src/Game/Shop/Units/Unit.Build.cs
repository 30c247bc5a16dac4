namespace Pennyway;

// Chooses the body for a unit's kind, and gives those who build one what they put it together from.
partial class Unit
{
    const float ShadowStrength = 1;                                       // strength of its shadow

    public void Build(UnitKind definition, float cellWidth, ShopCatalog catalog, int paint, int tier)
    {
        (Kind, Catalog) = (definition, catalog);
        (Paint, Tier, CellWidth) = (paint, Math.Clamp(tier, 0, TopTier), cellWidth);
        Badge(catalog);
        Node.Name = "Unit_" + definition.Id;
        Body = new Node("Body", Node);

        if (definition.IsTill)
        {
            Counter = new(this);
            return;
        }
        if (definition.IsSeating)
        {
            Table = CafeTable.Furnish(this);
            return;
        }
        var shade = new Vector2(Width + 0.5f, definition.Depth + 1);
        catalog.Shadow(Node, new(0, LayerDepth.UnitShade, -definition.Depth / 2), shade, round: false, ShadowStrength);

        switch (definition.Storage)
        {
            case StorageKind.Frozen: Lid = Freezer.Build(this); break;
            case StorageKind.Fresh: Mister = ProduceStand.Build(this); break;
            case StorageKind.Candy: SteppedStand.BuildCandy(this); break;
            case StorageKind.Home when InMiddle: HomeTable.Build(this); break;
            case StorageKind.Cafe when InMiddle: PastryCase.Build(this); break;
            case StorageKind.Deli when InMiddle: Vitrine.Build(this); break;
            case StorageKind.Toys when InMiddle:
                DressToys();
                SteppedStand.SetUpToys(this);
                break;
            default:
                if (Vending.Spec(definition) is { } spec) BuildVend(spec);
                else BuildCabinet();
                break;
        }
        if (Bare) return;
        var (height, rim) = (definition.Height, -definition.Depth);
        if (definition.Storage == StorageKind.Frozen)
            Nightlight.AddTo(this, new(height + 0.03f, rim + 0.08f), new(height + 0.03f, -0.08f));
        else if (definition.Storage == StorageKind.Cold || Vend.Alive)
            Nightlight.AddTo(this, new(0.1f, rim - 0.05f), new(height, rim - 0.05f));
    }

    // Each place in the row has a colour of its own.
    void DressToys()
    {
        placeColor = Color;
        SteppedStand.DressToys(this);
        Sign.PaintPanel();
    }

    void BuildVend(VendMachineSpec spec)
    {
        Vend = Node.Add(new VendMachine());
        Vend.Install(this, spec);
        Mine = true;                                                      // until the player leaves it to the stockers
    }

    void BuildCabinet()
    {
        if (Kind.Storage is StorageKind.Bakery or StorageKind.Cafe) smell = new();
        cabinet = new(this);
        cabinet.Build();
        if (Kind.Storage == StorageKind.Cold) doors = new(this);
        var (high, depth) = (Kind.Height + 0.25f, Kind.Depth);
        TapBox(new(0, high / 2, -depth / 2), new(Width - 0.04f, high, depth + 0.1f));
    }

    public Section AddSection(int row, int column, Vector3 local, Quaternion turn, Vector3 inner, Vector3 labelLocal, Vector3 tapBox) =>
        AddSection(row, column, local, turn, inner, labelLocal, new(0, tapBox.Y / 2, 0), tapBox);

    public Section AddSection(int row, int column, Vector3 local, Quaternion turn, Vector3 inner, Vector3 labelLocal,
        Vector3 tapCenter, Vector3 tapBox)
    {
        var node = new Node($"Section_{row}_{column}", Node) { LocalPosition = local, LocalRotation = turn };
        node.Add(new BoxCollider { Center = tapCenter, Size = tapBox, Enabled = false });
        var label = Label(node, labelLocal);
        label.Node.LocalRotation = Quaternion.Inverse(turn);              // upright, also on a tilted tray
        var section = node.Add(Vending.LaneOf(Kind, row, column) is { } lane ? new LaneSection(lane) : new Section());
        section.Setup(this, row, column, inner, label);
        section.Changed += ForgetStranger;
        sections.Add(section);
        return section;
    }

    // A compartment's price tag; the compartment writes on it.
    static WorldText Label(Node parent, Vector3 local)
    {
        var price = new WorldText { Size = 0.75f, Align = Align.Center, Wrap = Wrap.None, Box = new(0.5f, 0.06f) };
        var label = new Node("Price", parent) { LocalPosition = local }.Add(price);
        if (UIBuild.Font.Alive) label.Font = UIBuild.Font;
        return label;
    }

    /// <summary>Adds a compartment on a stand that steps back, where tags sit on the edge of the step.</summary>
    public void AddOnStep(int row, int column, Vector3 local, Vector3 inner, Vector3 labelLocal, Vector3 tapBox)
    {
        stepped = true;
        AddSection(row, column, local, Quaternion.Identity, inner, labelLocal, tapBox).LiftTags(new(0, 0.123f, 0.025f));
    }

    public void TapBox(Vector3 center, Vector3 size) => Hit = Node.Add(new BoxCollider { Center = center, Size = size });

    /// <summary>Finishes a low unit: what a finger meets, and its sign.</summary>
    public void FinishLow(float height, float width)
    {
        TapBox(new(0, height / 2, -Kind.Depth / 2), new(width, height + 0.1f, Kind.Depth + 0.1f));
        Sign.StandOnPost(Catalog);
    }

    /// <summary>Adds a pane between a lower and an upper edge, each given by its height and depth.</summary>
    public void Pane(float width, Vector2 low, Vector2 high)
    {
        var along = high - low;
        var pane = UnitParts.Cube("Glass", Body, Catalog.Glass.IfAlive ?? Catalog.Paint(new(0.82f, 0.92f, 0.98f)));
        (pane.LocalPosition, pane.LocalRotation, pane.Scale) =
            (new(0, (low.X + high.X) / 2, (low.Y + high.Y) / 2), UnitParts.Turn(x: MathF.Atan2(along.Y, along.X) * 180 / MathF.PI),
                new(width, along.Length(), 0.008f));
    }

    /// <summary>Lets out some cold, because something was opened that was shut.</summary>
    public void Cold(Vector3 at, float width) => WorldFx.Mist(at, Catalog.Puff, width);
}
