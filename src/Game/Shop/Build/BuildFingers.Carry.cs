namespace Pennyway;

// Carries a unit on the finger: it slides along its lane from cell to cell, and a shadow on the floor shows whether it fits.
partial class BuildFingers
{
    const float ShadowHaste = 24;                                         // a second
    const float AheadHaste = 18;                                          // a second

    Material Good => field ??= Shop.Catalog.Paint(new(0.55f, 0.85f, 0.68f))!;
    Material Bad => field ??= Shop.Catalog.Paint(EditLayer.Refused)!;
    Material Swapping => field ??= Shop.Catalog.Paint(new(0.5f, 0.76f, 0.96f))!;

    // From the moment a finger takes a unit until it lets go.
    sealed class Load(Unit unit, Vector2 pressedAt)
    {
        public readonly Unit Unit = unit;
        public readonly Vector2 PressedAt = pressedAt;
        public float Taken { get; init; } = Time.Real;
        /// <summary>Whether the unit is new and stands nowhere yet.</summary>
        public bool New { get; init; }
        /// <summary>The record of a unit that comes out of storage; null for any other.</summary>
        public UnitSave? Stored { get; init; }
        /// <summary>The cell from which the unit was taken.</summary>
        public int From { get; init; } = OutOfTray;

        public Vector2 Finger;
        /// <summary>The cell to which the finger has brought the unit.</summary>
        public int Cell;
        /// <summary>The unit on that cell that would trade places.</summary>
        public Unit? Partner;
        /// <summary>Whether the unit fits on that cell, alone or in its partner's place.</summary>
        public bool Fits;
        /// <summary>Whether the finger hasn't moved yet: neither the unit nor the view does.</summary>
        public bool Anchored;
        /// <summary>Whether the places are open at which the unit is sold or put away.</summary>
        public bool DropArmed;
        public float X, Speed, GrabOffset, Shrink = 1;
        /// <summary>How many metres before its lane the unit is carried, because other units stand there.</summary>
        public float Ahead;
        public MeshRenderer? Shadow;

        public UnitKind Kind => Unit.Kind;
    }

    void Follow(Vector2 at)
    {
        if (!Carrying) return;
        var (load, kind) = (this.load, this.load.Kind);
        load.Finger = at;
        LetLoose(load, at);
        var target = load.Anchored ? load.From : Grid.CellAt(kind, LaneX(at, kind) + load.GrabOffset);
        if (target != load.Cell)
        {
            load.Cell = target;
            Sounds.Click();
        }
        var fits = Grid.Fits(kind, load.Cell, Carried);
        Slide(load, fits);
        SeekPartner(load, fits);
        load.Fits = fits || load.Partner != null;
        Grid.Bare.Cover(kind, load.Cell);
        LayShadow(load, fits);

        var overStore = !load.New && load.DropArmed && Quick && Layer.OverStoreTarget(at);
        Layer.HotStoreTarget(overStore);
        var hide = load.New ? OverTray(at) : overStore && !load.Unit.IsTill;
        Hide(load, hide);
        if (hide || overStore || load.Anchored) return;

        if (!toldGrow && fits && Grid.GrowsRoom(kind, load.Cell, Grid.Floor))
        {
            toldGrow = true;
            Hud.ToastNow(Tr.Get("Buraya koyunca dükkân uzar"));
        }
        PanAtEdge(at.X / Math.Max(Screen.Width, 1));
    }

    // A finger that really moves takes the unit off its cell, and opens the places to sell and store at.
    void LetLoose(Load load, Vector2 at)
    {
        if (load.Anchored && Vector2.Distance(at, load.PressedAt) > AnchorSlack)
        {
            load.Anchored = false;
            load.GrabOffset = Grid.PositionOf(load.Kind, load.From).X - LaneX(at, load.Kind);
        }
        if (load.DropArmed || load.Anchored || Layer.OverDropSpots(at)) return;
        load.DropArmed = true;
        ShowDropSpots(load);
    }

    // Slides the unit along its lane, or before that where there is no room.
    void Slide(Load load, bool fits)
    {
        var place = Grid.PositionOf(load.Kind, load.Cell);
        load.X = Maths.Damp(load.X, place.X, ref load.Speed, FollowTime, Time.RealDelta);
        load.Ahead += ((fits ? 0 : load.Kind.Depth) - load.Ahead) * (1 - MathF.Exp(-AheadHaste * Time.RealDelta));
        load.Unit.Node.Position = new(load.X, place.Y, place.Z - load.Ahead);
    }

    // Finds the unit that would trade places; it nods.
    void SeekPartner(Load load, bool fits)
    {
        var partner = fits || load.New || !Quick ? null : Grid.SwapPartner(load.Unit, load.Cell);
        if (partner == load.Partner) return;
        load.Partner = partner;
        if (partner != null) Juice.Squash(partner.Body, 0.06f, 0.24f);
    }

    // Lays the shadow where the unit would really stand.
    void LayShadow(Load load, bool fits)
    {
        var under = Grid.PositionOf(load.Kind, load.Partner?.Cell ?? load.Cell) + new Vector3(0, 0.012f, -load.Ahead - load.Kind.Depth / 2);
        if (load.Shadow is not { } lies) lies = load.Shadow = MakeShadow(load.Kind, under);
        else lies.Node.Position = Vector3.Lerp(lies.Node.Position, under, 1 - MathF.Exp(-ShadowHaste * Time.RealDelta));
        var taken = load.Partner != null ? Swapping : Bad;
        lies.Materials[0] = fits ? Good : taken;
    }

    MeshRenderer MakeShadow(UnitKind kind, Vector3 under)
    {
        var shadow = UnitParts.Cube("PlaceShadow", Grid.Node, Good);
        (shadow.Position, shadow.Scale) = (under, new(ShopGrid.CellWidthOf(kind) * kind.Width - 0.06f, 0.012f, kind.Depth + 0.06f));
        var renderer = shadow.Get<MeshRenderer>()!;
        renderer.Materials = [Good];
        return renderer;
    }

    // Hides what hangs from the finger over the tray or the store: a new unit at once, any other shrinks away.
    static void Hide(Load load, bool hide)
    {
        if (load.New) load.Unit.Node.Active = !hide;
        else
        {
            load.Shrink = Maths.Towards(load.Shrink, hide ? 0.05f : 1, 8 * Time.RealDelta);
            load.Unit.Body.Scale = new(load.Shrink);
        }
        load.Shadow!.Node.Active = !hide;
    }

    void PanAtEdge(float across)
    {
        if (across < EdgeBand) Pan(across / EdgeBand - 1);
        else if (across > 1 - EdgeBand) Pan((across - 1 + EdgeBand) / EdgeBand);

        void Pan(float push) => Shop.Camera.EdgePan(push * EdgeSpeed, Time.RealDelta);
    }

    // Where the finger points to on the line that such units stand on.
    float LaneX(Vector2 at, UnitKind kind)
    {
        var ray = Shop.View.RayAt(at);
        if (Maths.Near(ray.Along.Z, 0)) return Shop.Camera.X;
        var reach = (Grid.LaneZ(kind) - ray.From.Z) / ray.Along.Z;
        return reach <= 0 ? Shop.Camera.X : ray.From.X + ray.Along.X * reach;
    }

    // The goods rise, fall and shrink with the body that carries them.
    static void Carry(Unit? unit, bool on)
    {
        if (!unit.Alive || unit.Vend.Alive) return;                       // a machine's goods hang in its body anyway
        foreach (var section in unit.Sections) section.Node.Attach(on ? unit.Body : unit.Node, keepWorld: true);
    }
}
