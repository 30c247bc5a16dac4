namespace Pennyway;

/// Units come, go, move, trade places and get new paint.
partial class StoreGrid
{
    readonly List<Fixture> shifted = [];

    /// The unit that wears a colour on approval, and the paint it has paid for.
    public Fixture? Trying { get; private set; }
    public int TryingPaid { get; private set; }

    /// Whom the last new lift or door moved.
    public IReadOnlyList<Fixture> Shifted => shifted;

    public Fixture? Place(FixtureDefinition kind, int cell)
    {
        if (!Fits(kind, cell)) return null;
        var unit = Create(kind, cell, 0, 0, Floor);
        Commit();
        return unit;
    }

    public bool Move(Fixture unit, int cell)
    {
        if (!Fits(unit.Definition, cell, unit, unit.Floor)) return false;
        Put(unit, cell);
        Commit();
        return true;
    }

    /// Back to a cell that may lie beyond the room's present end.
    public bool MoveBack(Fixture? unit, int cell)
    {
        if (!unit.Alive || !units.Contains(unit)) return false;
        var grew = GrowFor(unit.Definition, cell, unit.Floor);
        if (Move(unit, cell)) return true;
        if (grew) UndoGrow();
        return false;
    }

    void Put(Fixture unit, int cell)
    {
        Occupy(unit, false);
        unit.Place(cell, PositionOf(unit.Definition, cell, unit.Floor));
        Occupy(unit, true);
    }

    /// The far wall follows, even while the shop is edited.
    public void Shorten(ShorterRoom plan)
    {
        foreach (var (unit, cell) in plan.Moves)
            if (unit.Alive && unit.Cell != cell && Fits(unit.Definition, cell, unit, unit.Floor)) Put(unit, cell);
        Fit(trim: true);
        Commit();
    }

    /// The one unit on these cells that would trade places, if any.
    public Fixture? SwapPartner(Fixture? unit, int cell)
    {
        if (!unit.Alive || unit.IsTill || cell < 0 || !units.Contains(unit)) return null;
        Fixture? partner = null;
        var row = RowOf(unit.Definition, unit.Floor);
        for (var i = cell; i < cell + CellsOf(unit.Definition); i++)
        {
            if (row[i] is not { } there || there == unit || there == partner) continue;
            if (partner != null) return null;
            partner = there;
        }
        return CanSwap(unit, partner) ? partner : null;
    }

    bool CanSwap(Fixture? a, Fixture? b) =>
        a.Alive && b.Alive && a != b && !a.IsTill && !b.IsTill && units.Contains(a) && units.Contains(b) && a.Floor == b.Floor
        && a.InMiddle == b.InMiddle && CellsOf(a.Definition) == CellsOf(b.Definition)
        && Fits(a.Definition, b.Cell, a.Floor, a, b) && Fits(b.Definition, a.Cell, b.Floor, b, a);

    public bool Swap(Fixture? a, Fixture? b)
    {
        if (!CanSwap(a, b)) return false;
        var (first, second) = (a!.Cell, b!.Cell);
        Occupy(a, false);
        Occupy(b, false);
        a.Place(second, PositionOf(a.Definition, second, a.Floor));
        b.Place(first, PositionOf(b.Definition, first, b.Floor));
        Occupy(a, true);
        Occupy(b, true);
        Commit();
        return true;
    }

    /// Paint and tier never change in place: a new unit takes over the goods, the name and the cell.
    public Fixture Rebuild(Fixture unit, int paint, int tier)
    {
        var (kind, cell, floor, trying, goods) = (unit.Definition, unit.Cell, unit.Floor, unit == Trying, unit.Snapshot());
        var (name, category) = (unit.Sign.Name, unit.Sign.CategoryKey);
        Drop(unit);
        var next = Create(kind, cell, paint, tier, floor);
        next.Sign.SetName(name, false);
        next.Sign.SetCategory(category, false);
        if (trying) Trying = next;
        next.Restore(goods, Catalog);
        next.Sign.Refresh();
        Commit();
        return next;
    }

    public void Remove(Fixture unit)
    {
        Drop(unit);
        Commit();
    }

    public void TryPaint(Fixture? unit, int paid = 0) => (Trying, TryingPaid) = (unit, unit.Alive ? paid : 0);

    internal Fixture Create(FixtureDefinition kind, int cell, int paint, int tier, int floor)
    {
        var place = new Node("Fixture", Node) { Position = PositionOf(kind, cell, floor) };      // what stands on top depends on it
        var unit = place.Add(new Fixture { Floor = floor });
        unit.Build(kind, CellWidthOf(kind), Catalog, paint, tier);
        unit.Place(cell, PositionOf(kind, cell, floor));
        units.Add(unit);
        if (kind.IsTill)
        {
            unit.Counter!.Number = NextTillNumber();
            tills.Add(unit);
        }
        else if (!kind.IsSeating) fixtures.Add(unit);
        Occupy(unit, true);
        foreach (var section in unit.Sections) section.Changed += OnSectionChanged;
        return unit;
    }

    void Occupy(Fixture unit, bool on)
    {
        var row = RowOf(unit.Definition, unit.Floor);
        for (var cell = unit.Cell; cell < unit.Cell + CellsOf(unit.Definition); cell++)
            if (on) row[cell] = unit;
            else if (row[cell] == unit) row[cell] = null;
    }

    internal void Drop(Fixture unit)
    {
        Occupy(unit, false);
        Forget(unit);
        unit.Node.Destroy();
    }

    void Forget(Fixture unit)
    {
        units.Remove(unit);
        fixtures.Remove(unit);
        tills.Remove(unit);
        shifted.Remove(unit);
        if (unit == Trying) Trying = null;
    }

    /// Moves wall units to the right, off the cells of doors and lifts; their order stays.
    internal bool ClearBlocked()
    {
        shifted.Clear();
        foreach (var row in walls)
        {
            var standing = units.FindAll(unit => unit.Floor == row.Floor && !unit.InMiddle);
            standing.Sort((a, b) => a.Cell.CompareTo(b.Cell));
            var cells = new int[standing.Count];
            var end = 0;
            for (var i = 0; i < cells.Length; i++)
            {
                var width = CellsOf(standing[i].Definition);
                cells[i] = Math.Max(end, standing[i].Cell);
                while (AnyBlocked(row, cells[i], width)) cells[i]++;
                end = cells[i] + width;
            }
            for (var i = cells.Length - 1; i >= 0; i--)                   // from the right, so that nobody lands on who has yet to move
            {
                var unit = standing[i];
                if (cells[i] == unit.Cell) continue;
                Grow(row.Floor, Need(unit.Definition, cells[i], row.Floor));
                Put(unit, cells[i]);
                shifted.Add(unit);
            }
        }
        return shifted.Count > 0;
    }
}
