namespace Pennyway;

/// <summary>One unit in the shop: a shelf, a cooler, a counter, a till or a group of café seats.
/// Its body is built once, for its kind, paint and tier;
/// another paint or tier makes another unit.</summary>
public sealed partial class Unit : Component
{
    const float FingerReach = 30;                                         // metres
    /// <summary>How many metres stay free behind a low unit, which would hide whoever walks close behind it.</summary>
    public const float FreeBehind = 0.45f;

    readonly List<Section> sections = [];
    readonly Dictionary<int, SectionSave> strangers = [];                 // goods this version's catalogue does not know, by compartment
    bool focused;

    public Unit() => Sign = new(this);

    public UnitKind Kind { get; private set; } = null!;
    /// <summary>The unit's paint: 0 for the kind's own colour, else a swatch.</summary>
    public int Paint { get; private set; }
    public int Tier { get; private set; }
    /// <summary>The first cell that the unit takes in its row.</summary>
    public int Cell { get; private set; }
    public int Floor { get; set; }
    public float CellWidth { get; private set; }
    public List<Section> Sections => sections;

    public bool HoldsGoods
    {
        get
        {
            foreach (var section in sections) if (section.Count > 0) return true;
            return false;
        }
    }

    public Node Body { get; private set; } = null!;
    /// <summary>Whether it comes without a sign and without what stands on top, as for pictures.</summary>
    public bool Bare { get; init; }
    /// <summary>The colour that a bare unit wears instead of its kind's.</summary>
    public Color? Wears { get; init; }
    public BoxCollider? Hit { get; set; }
    /// <summary>The catalogue that its pictures and paints come from, for what changes after the build.</summary>
    public ShopCatalog Catalog { get; private set; } = null!;

    /// <summary>What the player calls it, for a sentence: it may write the kind's name small, never the player's own words.</summary>
    public object Called => Sign.Name.Length > 0 ? Sign.Name : Kind;

    // What a unit may have, by its kind.
    public UnitSign Sign { get; }
    public ExtraTill? Counter { get; private set; }
    public CafeTable? Table { get; private set; }
    public VendMachine? Vend { get; private set; }
    public FreezerLid? Lid { get; private set; }
    public Mister? Mister { get; private set; }
    CoolerDoors? doors;
    Cabinet? cabinet;
    FreshSmell? smell;
    Color? placeColor;                                                    // what a toy table in the middle wears

    public Checkout? Till => Counter?.Till;
    public bool IsFreezer => Lid != null;
    public bool IsCooler => doors != null;

    public float Width => CellWidth * Kind.Width;
    public float CenterX => Node.Position.X;
    public float FootY => ShopFloors.Base(Floor);
    public bool IsTill => Kind is { IsTill: true };
    public bool InMiddle => ShopGrid.InMiddle(Kind);

    /// <summary>The way into the shelves, for people who stand before them.</summary>
    public static readonly Vector3 Inwards = Vector3.UnitZ;

    /// <summary>The way in which people look who use the unit. Low units stand nearest to the player, who would see nothing but backs:
    /// people turn half aside there.</summary>
    public Vector3 Facing => InMiddle ? halfAside : Inwards;

    static readonly Vector3 halfAside = Vector3.Transform(Inwards, Maths.Euler(0, -78, 0));

    /// <summary>Where a person stands to use it: before it, for whoever stands behind a low unit is hidden from the waist down.</summary>
    public float StandZ(float corridorZ) => InMiddle
        ? Node.Position.Z - Kind.Depth - BasketRoom
        : Math.Min(corridorZ + 0.17f, -Kind.Depth - BasketRoom);

    const float BasketRoom = 0.33f;                                       // metres: room to turn there with a basket on the arm

    /// <summary>Whether the player fills every compartment; staff keep off.</summary>
    public bool Mine
    {
        get => sections.Count > 0 && sections.TrueForAll(section => section.StockedByPlayer);
        set { foreach (var section in sections) section.StockedByPlayer = value; }
    }

    public void Place(int cell, Vector3 position)
    {
        Cell = cell;
        Node.StopTweens();                                                // it may still glide to where it was sent before
        Node.Position = position;
        cabinet?.WearPlace();
        if (placeColor is { } worn && worn != Color) DressToys();
        if (IsTill)
        {
            Block(position + new Vector3(0, 0.5f, -ExtraTill.CounterInset), new(1.935f, 1, 0.738f));
            Till?.Counter.BlockClerkSide();
            Counter?.LayLine([], float.MaxValue, null);
        }
        else
        {
            var behind = InMiddle ? FreeBehind : 0;
            Block(position + new Vector3(0, 0.5f, (behind - Kind.Depth) / 2), new(Width, 1, Kind.Depth + behind));
        }
    }

    // People walk round tills and the units in the middle of the room, and keep off those along the wall.
    void Block(Vector3 center, Vector3 size) =>
        FloorBlocks.Add(this, new(center, size), wallBehind: false, inRow: !InMiddle && !IsTill, seats: Kind.IsSeating);

    /// <summary>The goods in its compartments, for the save. What hops towards one has left its box already, so it counts.</summary>
    public List<SectionSave> Snapshot()
    {
        var rows = new List<SectionSave>(sections.Count);
        for (var i = 0; i < sections.Count; i++)
        {
            var section = sections[i];
            rows.Add(section.Product == null && strangers.TryGetValue(i, out var kept)
                ? new() { product = kept.product, count = kept.count, freshness = kept.freshness, mine = section.StockedByPlayer }
                : new()
                {
                    product = section.Product?.Id, count = section.Owned, mine = section.StockedByPlayer,
                    freshness = MathF.Max(section.Freshness, SectionSave.Wilted),
                });
        }
        return rows;
    }

    /// <summary>Fills the compartments from the save.
    /// Goods unknown to the catalogue are carried along until their compartment gets another label.</summary>
    public void Restore(IReadOnlyList<SectionSave>? saved, ShopCatalog goods)
    {
        strangers.Clear();
        for (var i = 0; i < Math.Min(saved?.Count ?? 0, sections.Count); i++)
        {
            var (row, section) = (saved![i], sections[i]);
            var product = goods.Product(row.product);
            if (product == null && !string.IsNullOrEmpty(row.product)) strangers[i] = row;
            section.Restore(product, row.count);
            if (row.freshness > 0) section.Freshness = row.freshness;
            section.StockedByPlayer = row.mine;
        }
    }

    void ForgetStranger(Section section)
    {
        if (strangers.Count > 0 && section.Product != null) strangers.Remove(sections.IndexOf(section));
    }

    protected override void Step()
    {
        Mister?.Step();
        smell?.Step(sections);
        if (focused) return;

        Lid?.Tick();
        doors?.Step();
    }

    /// <summary>Readies the unit for the close-up, in which tags tell the prices, or ends that.</summary>
    public void SetFocused(bool on, PriceBook? prices = null)
    {
        focused = on;
        if (Hit.Alive) Hit.Enabled = !on;
        foreach (var section in sections)
        {
            if (section.Node.Get<BoxCollider>() is { } box) box.Enabled = on;
            section.Prices = prices;
            section.SetFocused(on);
        }
        doors?.Focus(on);
        Lid?.Slide(on);
        Sign.StepAside(on);
        Vend.IfAlive?.Focus(on);
    }

    /// <summary>The compartment under a finger, in the close-up:
    /// whose goods or ground it sees there, else whose room it meets first.</summary>
    public Section? SectionUnder(Ray ray)
    {
        Section? first = null;
        var reach = FingerReach;
        foreach (var section in sections) if (section.GoodsHit(ray, ref reach)) first = section;
        if (first != null) return first;
        foreach (var section in sections)
            if (section.Node.Get<BoxCollider>()?.Hit(ray, reach, out var hit) == true) (first, reach) = (section, hit.Distance);
        return first;
    }

    /// <summary>Opens a column's door or lid for somebody who reaches in; it shuts a moment after the last reach.
    /// While the player stocks the unit, its doors are out of the way already.</summary>
    public void Peek(int column)
    {
        if (Lid != null) Lid.Peek(column);
        else if (!focused) doors?.Peek(column);
    }

    /// <summary>Gives the unit other colours when its goods or its player made it part of another aisle.</summary>
    public void WearAisle() => cabinet?.WearAisle();

    protected override void OnDestroyed() => FloorBlocks.Remove(this);
}
