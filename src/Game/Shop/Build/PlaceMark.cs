namespace Pennyway;

/// What draws the eye while the shop is being edited: a bright frame around the chosen unit, or around the free place that the hand leads to, with such a unit in it.
/// The other units lie in light shade as long as one is in the finger.
sealed class PlaceMark(MarketDirector shop)
{
    const float Corner = 0.1f, Bar = 0.055f, Beyond = 0.05f;              // metres
    const float SignRoom = 0.44f;                                         // over a unit at the wall
    const float Breath = 3.2f;                                            // radians a second
    const float ShadeMost = 0.4f, ShadeHaste = 7;                         // its strength, and how fast it comes and goes

    static readonly Color Glass = new(0.8f, 1, 0.92f), Shade = new(0.68f, 0.6f, 0.7f);

    readonly List<Node> shades = [];
    Node? frame, glass, sample;
    Material? bright, clear, shade;
    FixtureDefinition? shown;
    float shaded;
    bool bare;                                                            // the frame leaves no room for a sign

    /// Once a frame. `place`: where the unit stands or would stand. `empty`: nothing stands there yet; `fresh`: what stands there isn't bought yet.
    public void Show(FixtureDefinition? kind, Vector3 place, bool empty = false, bool fresh = false)
    {
        if (kind == null)
        {
            frame?.Active = false;
            glass?.Active = false;
            sample?.Active = false;
            return;
        }
        if (kind != shown || empty != bare || !frame.Alive || !glass.Alive) Make(kind, empty);
        var breath = 0.5f + 0.5f * MathF.Sin(Breath * Time.Real);
        frame!.Position = place with { Z = place.Z - kind.Depth - 0.03f };
        frame.Active = true;
        sample?.Active = true;
        glass!.Position = place + new Vector3(0, High(kind) / 2, -kind.Depth - 0.02f);
        glass.Active = fresh;
        clear!.Tint = Glass.With(0.06f + 0.12f * breath);
        sample?.Position = place;
    }

    void Make(FixtureDefinition kind, bool empty)
    {
        Discard();
        (shown, bare) = (kind, empty);
        bright ??= new("PlaceFrame", Look.Glass) { Tint = EditLayer.Chosen };
        clear ??= new("PlaceGlass", Look.Glass);
        var (wide, high) = (StoreGrid.CellWidthOf(kind) * kind.Width, empty ? kind.Height + 0.06f : High(kind));
        frame = Geo.Shared(FormattableString.Invariant($"PlaceFrame {wide:0.00} {high:0.00}"), shop.Grid.Node, geo => Rim(geo, wide, high));
        bright.OnTop = empty;                                             // a place to be found shows through what stands before it
        frame.Get<MeshRenderer>()!.Materials = [bright];
        glass = UnitParts.Cube("PlaceGlass", shop.Grid.Node, clear);
        glass.Scale = new(wide - Bar, high - Bar, 0.002f);
        if (!empty) return;
        sample = new("PlaceSample", shop.Grid.Node);
        var unit = sample.Add(new Fixture { Floor = shop.Grid.Floor, Bare = true });
        unit.Build(kind, StoreGrid.CellWidthOf(kind), shop.Catalog, 0, 0);
        if (unit.Hit.Alive) unit.Hit.Enabled = false;
        UnitPortraits.Stock(unit, shop.Catalog);
    }

    static float High(FixtureDefinition kind) => kind.Height + (StoreGrid.InMiddle(kind) ? 0 : SignRoom);

    /// Every unit on the storey but the chosen one.
    public void Dim(bool on, Fixture? chosen)
    {
        shaded = Maths.Towards(shaded, on ? ShadeMost : 0, ShadeHaste * ShadeMost * Time.RealDelta);
        if (shaded <= 0 && shades.Count == 0) return;
        shade ??= new("PlaceShade", Look.Shade);
        shade.Tint = Shade.With(shaded);
        int used = 0;
        if (shaded > 0)
            foreach (var unit in shop.Grid.Units)
            {
                if (unit == chosen || unit.Floor != shop.Grid.Floor || !unit.Hit.Alive) continue;
                if (used == shades.Count) shades.Add(UnitParts.Cube("PlaceShade", shop.Grid.Node, shade));
                Cover(shades[used++], unit);
            }
        for (; used < shades.Count; used++) shades[used].Active = false;
    }

    static void Cover(Node shade, Fixture unit)
    {
        var (box, kind) = (unit.Hit!, unit.Definition);
        float high = MathF.Max(box.Center.Y + box.Size.Y / 2, StoreGrid.InMiddle(kind) ? 0 : kind.Height + SignRoom);
        shade.Position = unit.Node.Position + new Vector3(box.Center.X, high / 2, box.Center.Z - box.Size.Z / 2 - 0.02f);
        shade.Scale = new(unit.Width, high, 0.002f);
        shade.Active = true;
    }

    public void Clear()
    {
        Discard();
        foreach (var one in shades) if (one.Alive) one.Destroy();
        shades.Clear();
        shaded = 0;
    }

    void Discard()
    {
        if (frame.Alive) frame.Destroy();
        if (glass.Alive) glass.Destroy();
        if (sample.Alive) sample.Destroy();
        (frame, glass, sample, shown) = (null, null, null, null);
    }

    /// A band around a rectangle with round corners that stands on the floor.
    static void Rim(Geo geo, float wide, float high)
    {
        const int turns = 5;
        Span<Vector3> outer = stackalloc Vector3[4 * turns], inner = stackalloc Vector3[4 * turns];
        float right = wide / 2 + Beyond - Corner, top = high + Beyond - Corner, foot = Corner;
        for (int i = 0; i < outer.Length; i++)
        {
            int side = i / turns;
            var (sin, cos) = MathF.SinCos((side + i % turns / (turns - 1f)) * MathF.PI / 2);
            var middle = new Vector3(side is 0 or 3 ? right : -right, side < 2 ? top : foot, 0);
            outer[i] = middle + Corner * new Vector3(cos, sin, 0);
            inner[i] = middle + (Corner - Bar) * new Vector3(cos, sin, 0);
        }
        geo.Skin = new Surface(null);
        for (int i = 0; i < outer.Length; i++)
        {
            int next = (i + 1) % outer.Length;
            geo.Poly(-Vector3.UnitZ, [outer[i], outer[next], inner[next], inner[i]]);
        }
    }
}
