namespace Pennyway;

/// What draws the eye while the shop is being edited: a bright frame around the chosen unit, or around the free place that the hand points out.
/// The other units fade behind a veil as long as one is in the finger.
sealed class PlaceMark(MarketDirector shop)
{
    const float Corner = 0.1f, Bar = 0.055f, Beyond = 0.05f;              // metres
    const float SignRoom = 0.44f;                                         // over a unit at the wall
    const float Breath = 3.2f;                                            // radians a second
    const float VeilMost = 0.5f, VeilHaste = 7;                           // its strength, and how fast it comes and goes

    static readonly Color Bright = new(0.24f, 0.64f, 1), Inside = new(1, 0.88f, 0.42f), Haze = new(0.98f, 0.9f, 0.8f);

    readonly List<Node> veils = [];
    Node? frame, glow;
    Material? bright, inside, haze;
    (float, float) shape;
    float veiled;

    /// Once a frame while the shop is being edited. `place`: where the unit stands or would stand; none: nothing is chosen.
    public void Show(FixtureDefinition? kind, Vector3 place, bool empty)
    {
        if (kind == null)
        {
            frame?.Active = false;
            glow?.Active = false;
            return;
        }
        bright ??= new("PlaceFrame", Look.Glass) { Tint = Bright, OnTop = true };
        inside ??= new("PlaceGlow", Look.Glass) { Tint = Inside };
        var (wide, high) = (StoreGrid.CellWidthOf(kind) * kind.Width, kind.Height + (StoreGrid.InMiddle(kind) ? 0 : SignRoom));
        if (shape != (wide, high) || !frame.Alive || !glow.Alive)
        {
            shape = (wide, high);
            Discard();
            frame = Geo.Shared(FormattableString.Invariant($"PlaceFrame {wide:0.00} {high:0.00}"), shop.Grid.Node, geo => Rim(geo, wide, high));
            frame.Get<MeshRenderer>()!.Materials = [bright];
            glow = UnitParts.Cube("PlaceGlow", shop.Grid.Node, inside);
            glow.Scale = new(wide - Bar, high - Bar, 0.002f);
        }
        frame.Position = place with { Z = place.Z - kind.Depth - 0.03f };
        frame.Active = true;
        glow.Position = place + new Vector3(0, high / 2, -0.02f);
        glow.Active = empty;
        inside.Tint = Inside.With(0.42f + 0.2f * MathF.Sin(Breath * Time.Real));
    }

    /// Every unit on the storey but the chosen one.
    public void Soften(bool on, Fixture? chosen)
    {
        veiled = Maths.Towards(veiled, on ? VeilMost : 0, VeilHaste * VeilMost * Time.RealDelta);
        if (veiled <= 0 && veils.Count == 0) return;
        haze ??= new("PlaceVeil", Look.Glass);
        haze.Tint = Haze.With(veiled);
        int used = 0;
        if (veiled > 0)
            foreach (var unit in shop.Grid.Units)
            {
                if (unit == chosen || unit.Floor != shop.Grid.Floor || !unit.Hit.Alive) continue;
                if (used == veils.Count) veils.Add(UnitParts.Cube("PlaceVeil", shop.Grid.Node, haze));
                Cover(veils[used++], unit);
            }
        for (; used < veils.Count; used++) veils[used].Active = false;
    }

    static void Cover(Node veil, Fixture unit)
    {
        var (box, kind) = (unit.Hit!, unit.Definition);
        float high = MathF.Max(box.Center.Y + box.Size.Y / 2, StoreGrid.InMiddle(kind) ? 0 : kind.Height + SignRoom);
        veil.Position = unit.Node.Position + new Vector3(box.Center.X, high / 2, box.Center.Z - box.Size.Z / 2 - 0.02f);
        veil.Scale = new(unit.Width, high, 0.002f);
        veil.Active = true;
    }

    public void Clear()
    {
        Discard();
        foreach (var veil in veils) if (veil.Alive) veil.Destroy();
        veils.Clear();
        veiled = 0;
    }

    void Discard()
    {
        if (frame.Alive) frame.Destroy();
        if (glow.Alive) glow.Destroy();
        (frame, glow) = (null, null);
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
