namespace Pennyway;

// The changes of the layout: units come, go, move, trade places and get new paint.
partial class ShopGrid
{
    readonly List<Unit> shifted = [];

    /// <summary>The unit that wears a colour on approval, and after it the paint it has paid for.</summary>
    public Unit? Trying { get; private set; }
    public int TryingPaid { get; private set; }

    /// <summary>The units that the last new lift or door moved.</summary>
    public IReadOnlyList<Unit> Shifted => shifted;

    public Unit? Place(UnitKind kind, int cell)
    {
        if (!Fits(kind, cell)) return null;
        var unit = Create(kind, cell, 0, 0, Floor);
        Commit();
        return unit;
    }

    public bool Move(Unit unit, int cell)
    {
        if (!Fits(unit.Kind, cell, unit, unit.Floor)) return false;
        MoveTo(unit, cell);
        Commit();
        return true;
    }

    /// <summary>Moves a unit back to a cell that may lie beyond the room's present end.</summary>
    public bool MoveBack(Unit? unit, int cell)
    {
        if (!unit.Alive || !units.Contains(unit)) return false;
        var grew = GrowFor(unit.Kind, cell, unit.Floor);
        if (Move(unit, cell)) return true;
        if (grew) UndoGrow();
        return false;
    }

    void MoveTo(Unit unit, int cell)
    {
        Occupy(unit, on: false);
        unit.Place(cell, PositionOf(unit.Kind, cell, unit.Floor));
        Occupy(unit, on: true);
    }

    /// <summary>Makes a storey shorter by a plan; the far wall follows, even while the shop is edited.</summary>
    public void Shorten(ShorterRoom plan)
    {
        foreach (var (unit, cell) in plan.Moves)
            if (unit.Alive && unit.Cell != cell && Fits(unit.Kind, cell, unit, unit.Floor)) MoveTo(unit, cell);
        Fit(trim: true);
        Commit();
    }

    /// <summary>The unit that would trade places with another, if it is the only one on these cells.</summary>
    public Unit? SwapPartner(Unit? unit, int cell)
    {
        if (!unit.Alive || unit.IsTill || cell < 0 || !units.Contains(unit)) return null;
        Unit? partner = null;
        var row = RowOf(unit.Kind, unit.Floor);
        for (var i = cell; i < cell + CellsOf(unit.Kind); i++)
        {
            if (row[i] is not { } there || there == unit || there == partner) continue;
            if (partner != null) return null;
            partner = there;
        }
        return CanSwap(unit, partner) ? partner : null;
    }

    bool CanSwap(Unit? a, Unit? b) =>
        a.Alive && b.Alive && a != b
        && !a.IsTill && !b.IsTill
        && units.Contains(a) && units.Contains(b)
        && a.Floor == b.Floor && a.InMiddle == b.InMiddle && CellsOf(a.Kind) == CellsOf(b.Kind)
        && Fits(a.Kind, b.Cell, a.Floor, a, b) && Fits(b.Kind, a.Cell, b.Floor, b, a);

    public bool Swap(Unit? a, Unit? b)
    {
        if (!CanSwap(a, b)) return false;
        var (first, second) = (a!.Cell, b!.Cell);
        Occupy(a, on: false);
        Occupy(b, on: false);
        a.Place(second, PositionOf(a.Kind, second, a.Floor));
        b.Place(first, PositionOf(b.Kind, first, b.Floor));
        Occupy(a, on: true);
        Occupy(b, on: true);
        Commit();
        return true;
    }

    /// <summary>Makes a unit anew in another paint or tier, for these never change in place:
    /// the new one takes over the goods, the name and the cell.</summary>
    public Unit Rebuild(Unit unit, int paint, int tier)
    {
        var (kind, cell, floor, trying, goods) = (unit.Kind, unit.Cell, unit.Floor, unit == Trying, unit.Snapshot());
        var (name, category) = (unit.Sign.Name, unit.Sign.CategoryKey);
        Drop(unit);
        var next = Create(kind, cell, paint, tier, floor);
        next.Sign.SetName(name, pop: false);
        next.Sign.SetCategory(category, pop: false);
        if (trying) Trying = next;
        next.Restore(goods, Catalog);
        next.Sign.Refresh();
        Commit();
        return next;
    }

    public void Remove(Unit unit)
    {
        Drop(unit);
        Commit();
    }

    public void TryPaint(Unit? unit, int paid = 0) => (Trying, TryingPaid) = (unit, unit.Alive ? paid : 0);

    /// <summary>A unit that stands nowhere yet, on the storey in view: as it will look at that place once it is bought.</summary>
    public Unit OnTrial(string name, UnitKind kind, Vector3 place, int paint = 0, int tier = 0)
    {
        var unit = new Node(name, Node) { Position = place }.Add(new Unit { Floor = Floor });
        unit.Build(kind, CellWidthOf(kind), Catalog, paint, tier);
        if (unit.Hit.Alive) unit.Hit.Enabled = false;
        if (unit.Sign.MayShare) unit.Sign.HangUnder(null);
        return unit;
    }

    internal Unit Create(UnitKind kind, int cell, int paint, int tier, int floor)
    {
        var place = new Node("Unit", Node) { Position = PositionOf(kind, cell, floor) };         // what stands on top depends on it
        var unit = place.Add(new Unit { Floor = floor });
        unit.Build(kind, CellWidthOf(kind), Catalog, paint, tier);
        unit.Place(cell, PositionOf(kind, cell, floor));
        units.Add(unit);
        if (kind.IsTill)
        {
            unit.Counter!.Number = NextTillNumber();
            tills.Add(unit);
        }
        else if (!kind.IsSeating) shelves.Add(unit);
        Occupy(unit, on: true);
        foreach (var section in unit.Sections) section.Changed += OnSectionChanged;
        return unit;
    }

    void Occupy(Unit unit, bool on)
    {
        var row = RowOf(unit.Kind, unit.Floor);
        for (var cell = unit.Cell; cell < unit.Cell + CellsOf(unit.Kind); cell++)
            if (on) row[cell] = unit;
            else if (row[cell] == unit) row[cell] = null;
    }

    internal void Drop(Unit unit)
    {
        Occupy(unit, on: false);
        Forget(unit);
        unit.Node.DestroyNow();                                           // before a stocker puts one more onto it
    }

    void Forget(Unit unit)
    {
        units.Remove(unit);
        shelves.Remove(unit);
        tills.Remove(unit);
        shifted.Remove(unit);
        if (unit == Trying) Trying = null;
    }

    /// <summary>Moves wall units to the right, off the cells of doors and lifts; their order stays.</summary>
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
                var width = CellsOf(standing[i].Kind);
                cells[i] = Math.Max(end, standing[i].Cell);
                while (AnyBlocked(row, cells[i], width)) cells[i]++;
                end = cells[i] + width;
            }
            for (var i = cells.Length - 1; i >= 0; i--)                   // from the right: no unit lands on one that has yet to move
            {
                var unit = standing[i];
                if (cells[i] == unit.Cell) continue;
                Grow(row.Floor, Need(unit.Kind, cells[i], row.Floor));
                MoveTo(unit, cells[i]);
                shifted.Add(unit);
            }
        }
        return shifted.Count > 0;
    }
}
