namespace Pennyway;

/// The unit in the finger: it slides along its lane from cell to cell, and a shadow on the floor shows whether it fits.
partial class BuildMode
{
    static readonly Color Good = new(0.55f, 0.85f, 0.68f), Bad = new(0.93f, 0.52f, 0.47f), Swapping = new(0.5f, 0.76f, 0.96f);

    const float ShadowHaste = 24, AheadHaste = 18;                        // a second

    Node? shadow;
    bool shadowLies;
    MeshRenderer? shadowRenderer;
    Material? good, bad, swapping;

    void Follow(Vector2 at)
    {
        if (!Carrying) return;
        lastScreen = at;
        LetLoose(at);
        var (unit, kind) = (carried!, carried!.Definition);
        var target = anchored ? fromCell : Grid.CellAt(kind, LaneX(at, kind) + grabOffset);
        if (target != cell)
        {
            cell = target;
            Sounds.Click();
        }
        var fits = Grid.Fits(kind, cell, Carried);
        Slide(unit, fits);
        SeekPartner(unit, fits);
        Grid.Bare.Cover(kind, cell);
        LayShadow(kind, fits);

        var overStore = !isNew && dropArmed && Quick && Layer.OverStoreTarget(at);
        Layer.HotStoreTarget(overStore);
        var hide = isNew ? OverTray(at) : overStore && !unit.IsTill;
        Hide(unit, hide);
        if (hide || overStore || anchored) return;

        if (!toldGrow && fits && Grid.GrowsRoom(kind, cell, Grid.Floor))
        {
            toldGrow = true;
            Hud.ToastNow(Tr.Get("Buraya koyunca dükkân uzar"));
        }
        PanAtEdge(at.X / Math.Max(Screen.Width, 1));
    }

    /// A finger that really moves takes the unit off its cell, and opens the places to sell and store at.
    void LetLoose(Vector2 at)
    {
        var kind = carried!.Definition;
        if (anchored && Vector2.Distance(at, pressedAt) > AnchorSlack)
        {
            anchored = false;
            grabOffset = Grid.PositionOf(kind, fromCell).X - LaneX(at, kind);
        }
        if (dropArmed || anchored || Layer.OverDropSpots(at)) return;
        dropArmed = true;
        ShowDropSpots();
    }

    /// Along its lane, or before it where there is no room.
    void Slide(Fixture unit, bool fits)
    {
        var place = Grid.PositionOf(unit.Definition, cell);
        x = Maths.Damp(x, place.X, ref speed, FollowTime, Time.RealDelta);
        ahead += ((fits ? 0 : unit.Definition.Depth) - ahead) * (1 - MathF.Exp(-AheadHaste * Time.RealDelta));
        unit.Node.Position = new(x, place.Y, place.Z - ahead);
    }

    /// The one that would trade places nods.
    void SeekPartner(Fixture unit, bool fits)
    {
        var partner = fits || isNew || !Quick ? null : Grid.SwapPartner(unit, cell);
        if (partner == swapWith) return;
        swapWith = partner;
        if (partner != null) Juice.Squash(partner.Body, 0.06f, 0.24f);
    }

    /// Where it would really stand.
    void LayShadow(FixtureDefinition kind, bool fits)
    {
        if (!shadow.Alive) return;
        var under = Grid.PositionOf(kind, swapWith?.Cell ?? cell) + new Vector3(0, 0.012f, -ahead - kind.Depth / 2);
        shadow.Position = shadowLies ? Vector3.Lerp(shadow.Position, under, 1 - MathF.Exp(-ShadowHaste * Time.RealDelta)) : under;
        shadowLies = true;
        shadowRenderer!.Materials[0] = (fits ? good : swapWith != null ? swapping : bad)!;
    }

    /// Over the tray or the store it is as good as gone.
    void Hide(Fixture unit, bool hide)
    {
        if (isNew) unit.Node.Active = !hide;
        else
        {
            shrink = Maths.Towards(shrink, hide ? 0.05f : 1, 8 * Time.RealDelta);
            unit.Body.Scale = new(shrink);
        }
        shadow?.Active = !hide;
    }

    void PanAtEdge(float across)
    {
        var push = across < EdgeBand ? across / EdgeBand - 1 : across > 1 - EdgeBand ? (across - 1 + EdgeBand) / EdgeBand : 0;
        if (push != 0) Shop.Camera.EdgePan(push * EdgeSpeed, Time.RealDelta);
    }

    /// Where the finger points to on the line that such units stand on.
    float LaneX(Vector2 at, FixtureDefinition kind)
    {
        var ray = Shop.View.RayAt(at);
        if (Maths.Near(ray.Along.Z, 0)) return Shop.Camera.X;
        var reach = (Grid.LaneZ(kind) - ray.From.Z) / ray.Along.Z;
        return reach <= 0 ? Shop.Camera.X : ray.From.X + ray.Along.X * reach;
    }

    /// The goods rise, fall and shrink with the body that carries them.
    static void Carry(Fixture? unit, bool on)
    {
        if (!unit.Alive || unit.Vend.Alive) return;                       // a machine's goods hang in its body anyway
        foreach (var section in unit.Sections) section.Node.Attach(on ? unit.Body : unit.Node, keepWorld: true);
    }

    void MakeShadow()
    {
        var (kind, catalog) = (carried!.Definition, Shop.Catalog);
        good ??= catalog.Paint(Good);
        bad ??= catalog.Paint(Bad);
        swapping ??= catalog.Paint(Swapping);
        DestroyShadow();
        shadow = UnitParts.Cube("PlaceShadow", Grid.Node, good);
        shadowLies = false;
        shadow.Scale = new(StoreGrid.CellWidthOf(kind) * kind.Width - 0.06f, 0.012f, kind.Depth + 0.06f);
        shadowRenderer = shadow.Get<MeshRenderer>();
        shadowRenderer!.Materials = [good!];
    }

    void DestroyShadow()
    {
        if (shadow.Alive) shadow.Destroy();
        (shadow, shadowRenderer) = (null, null);
    }
}
