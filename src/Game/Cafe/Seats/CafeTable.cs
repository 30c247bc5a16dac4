namespace Pennyway;

/// <summary>The table of a seating unit with its places, and the sign that it must be cleared.</summary>
public sealed class CafeTable(Unit unit, CafeLayout layout, ShopCatalog catalog) : Component
{
    const float SignWidth = 0.24f;                                        // metres
    const float SignBelowTop = 0.11f;                                     // metres below the table's top
    const float SignBeforeEdge = 0.1f;                                    // metres before its edge, where it hides nobody's face

    static readonly List<CafeTable> all = [];

    /// <summary>Gives a seating unit its table and chairs; null for any other unit.</summary>
    public static CafeTable? Furnish(Unit unit)
    {
        var (kind, catalog) = (unit.Kind, unit.Catalog);
        if (CafeLayout.Of(UnitKind.SeatKind(kind.Id)) is not { } layout) return null;

        new SeatShapes(unit.Color, unit.Tier).Build(unit, layout, catalog);
        var table = unit.Node.Add(new CafeTable(unit, layout, catalog));
        unit.TapBox(new(0, kind.Height / 2, -kind.Depth / 2), new(unit.Width - 0.06f, kind.Height + 0.1f, kind.Depth));
        var shade = new Vector2(layout.HalfSize.X * 2 + 0.3f, layout.HalfSize.Y * 2 + 0.3f);
        catalog.Shadow(unit.Node, new(layout.Table.X, 0.008f, layout.Table.Y), shade, layout.Round, 0.8f);
        return table;
    }

    CafeBubble? sign;
    SeatPlace[] places = [];

    public static IReadOnlyList<CafeTable> All => all;

    public Unit Unit => unit;
    public ShopCatalog Catalog => catalog;
    public CafeLayout Layout => layout;
    public IReadOnlyList<SeatPlace> Places => places;
    public Vector3 TopMiddle => Vector3.Transform(new(layout.Table.X, layout.TableTop, layout.Table.Y), unit.Node.ToWorld);

    Vector3 Front => new(layout.Table.X, layout.TableTop - SignBelowTop, layout.Table.Y - layout.HalfSize.Y - SignBeforeEdge);
    public Vector3 Sign => Vector3.Transform(Front, unit.Node.ToWorld);

    // Clearing it --------------------------------------------------------------------------------------------------------

    const float FeetFromEdge = 0.17f;                                     // metres from the table's edge
    const float AisleDepth = 0.3f;                                        // metres before the unit
    const float ElbowRoom = 0.45f;                                        // metres of room beside a body

    // From behind, if no seat is in the way there: then the room sees the face and the hands of whoever wipes.
    readonly bool fromBehind = !layout.Spots.Any(spot =>
        spot.Z > layout.Table.Y + layout.HalfSize.Y && MathF.Abs(spot.X - layout.Table.X) < ElbowRoom);

    // Who can't stand behind it wipes what lies to the right, past the own body.
    float Beside => fromBehind ? 0 : -0.32f;

    /// <summary>Where somebody stands to clear the table: before its edge.</summary>
    public Vector3 ClearerAt =>
        World(Beside, fromBehind ? layout.Table.Y + layout.HalfSize.Y + FeetFromEdge : layout.Table.Y - layout.HalfSize.Y - FeetFromEdge);
    /// <summary>Where somebody comes from to clear the table: the aisle on that side.</summary>
    public Vector3 ClearerFrom => World(Beside, fromBehind ? SeatPlace.StandsBehind : -unit.Kind.Depth - AisleDepth);

    public bool Dirty => Count(SeatState.Dirty) > 0;

    /// <summary>Where a cloth is at an angle while it goes round near the table's edge.</summary>
    public Vector3 WipedAt(float angle)
    {
        const float pilesAlong = 0.07f;                                   // metres
        const float pilesDeep = 0.025f;                                   // metres
        const float overCloth = 0.03f;                                    // metres
        const float fromEdge = 0.06f;                                     // metres
        var (sin, cos) = MathF.SinCos(angle);
        var near = (fromBehind ? 1 : -1) * (layout.HalfSize.Y - fromEdge);
        return World(pilesAlong * cos, layout.Table.Y + near + pilesDeep * sin) + new Vector3(0, layout.TableTop + overCloth, 0);
    }

    // `x`: from the table's middle.
    Vector3 World(float x, float z) => Vector3.Transform(new Vector3(layout.Table.X + x, 0, z), unit.Node.ToWorld);

    public int Count(SeatState state)
    {
        var count = 0;
        foreach (var place in places) if (place.State == state) count++;
        return count;
    }

    /// <summary>How many sit at it, without those who are still on their way to their chair.</summary>
    public int Sitting => places.Count(static place => place.Guest is { Alive: true } guest && place.Keeps(guest));

    protected override void OnEnabled()
    {
        if (places.Length == 0) places = [.. layout.Spots.Select((_, index) => new SeatPlace(this, index))];
        all.Add(this);
    }

    protected override void OnDisabled() => all.Remove(this);

    /// <summary>Whether somebody sits there: nobody takes the table away from under a guest.</summary>
    public bool Busy => Count(SeatState.Taken) > 0;

    /// <summary>Whether the player would like to take it away: its guests get up.</summary>
    public bool Wanted { get; set; }

    /// <summary>Brings the sign up to date, after a place got dirty or was cleared.</summary>
    public void Tell()
    {
        if (!Busy) Wanted = false;
        var dirty = Dirty;
        if (!dirty && !sign.Alive) return;
        if (!sign.Alive) sign = CafeBubble.Create(unit.Node, catalog, catalog.Icon("dishes"), Front, SignWidth);
        else if (dirty && !sign.Node.Active) sign.Show(catalog.Icon("dishes"));
        if (!dirty) sign.Hide();
    }

    /// <summary>Clears every place that nobody sits at, or one of them; answers how many there were.
    /// `to`: where the dishes are seen to go. `by`: in whose hand.</summary>
    public int Clear(Vector3? to = null, Worker? by = null, SeatPlace? only = null)
    {
        var cleared = 0;
        foreach (var place in places)
        {
            if (place.State != SeatState.Dirty || only != null && place != only) continue;
            if (to is { } tub && by.Alive) place.Clear(tub, by, SeatPlace.TakenIn * cleared);
            else place.Clear(to, 0.07f * cleared);
            cleared++;
        }
        if (cleared > 0) Tell();
        return cleared;
    }
}
