namespace Pennyway;

/// Into the close-up of a unit, from unit to unit, and to the till and back.
partial class ShelfView
{
    const float Sunk = 1.8f;                                              // metres into the floor

    readonly Dictionary<Node, float> sunk = [];                           // what stood in the way, and its height
    readonly Dictionary<Node, float> inTheWay = [];

    public void EnterShelf(Fixture? unit)
    {
        if (!unit.Alive || Shelf == null) return;
        if (unit.Floor != Shop.ViewFloor) Camera.GoToFloor(unit.Floor, instant: true);
        if (Shop.Mode != MarketMode.Shelf) Shop.Modes.Set(MarketMode.Shelf);
        Shelf.Enter(unit);
        ClearView(unit, instant: false);
        Layer.SetMine(unit.Mine);
        RedrawTray();
        Sounds.Click();
    }

    /// The close-up ends: what sank rises, and a carton in hand goes back.
    public override void Leave(MarketMode next)
    {
        cartonLeft = State.Held != null;
        Shelf?.Exit();
        ClearView(null, instant: next == MarketMode.Build);
    }

    public void FrameShelf(Vector3 position, Quaternion rotation)
    {
        Camera.Focus(position, rotation, ShelfMode.Fov);
        if (Shelf is { } stocking) Layer.SetRows(stocking.Banded, stocking.CanStep(1), stocking.CanStep(-1));
    }

    /// To the next unit of the same row; 1 is right.
    public void JumpShelf(int direction)
    {
        if (Shop.Mode != MarketMode.Shelf || Shelf?.Fixture is not { Alive: true } here) return;
        Fixture? next = null;
        var least = float.MaxValue;
        foreach (var unit in Grid.Fixtures)
        {
            if (unit.Floor != here.Floor || unit.InMiddle != here.InMiddle) continue;
            var away = (unit.CenterX - here.CenterX) * direction;
            if (away > 0.01f && away < least) (next, least) = (unit, away);
        }
        EnterShelf(next);
    }

    /// The player keeps the unit for themselves, or leaves it to the stocker.
    public void ToggleMine()
    {
        if (Shelf?.Fixture is not { Alive: true } unit) return;
        unit.Mine = !unit.Mine;
        Grid.Commit();
        Layer.SetMine(unit.Mine);
        Sounds.Click();
        Hud.ToastNow(Tr.Get((Shop.Staff.Employs(StaffRole.Stocker), unit.Mine) switch
        {
            (true, false) => "Raf görevlisi bu rafı da dolduracak",
            (true, true) => "Bu rafı sen dizeceksin: raf görevlisi dokunmayacak",
            (false, false) => "Bu rafı yine raf görevlisi dizer (birini işe alınca)",
            _ => "Bu rafı sen dizeceksin",
        }));
    }

    public void TillFromShelf()
    {
        if (!Shop.Day.Underway) return;
        Shop.TillView.ShelfToReturnTo = Shelf?.Fixture.IfAlive;
        Shop.TillView.Enter(Shop.Tills.ForPlayer(), fromShelf: true);
    }

    public void ShelfFromTill()
    {
        var unit = Shop.TillView.ShelfToReturnTo;
        Shop.TillView.ShelfToReturnTo = null;
        EnterShelf(unit);
    }

    const float Beside = 0.8f, QuickTillHalf = 0.7f, PileHalf = 0.9f;                      // metres

    /// Counters and furniture that stand before a wall unit sink into the floor while the player works there.
    void ClearView(Fixture? focus, bool instant)
    {
        inTheWay.Clear();
        if (focus is { Alive: true, InMiddle: false })
        {
            foreach (var unit in Grid.Units)
                if (unit.InMiddle && unit.Floor == focus.Floor && Before(unit.CenterX, unit.Width / 2)) inTheWay[unit.Node] = Grid.PositionOf(unit.Definition, unit.Cell, unit.Floor).Y;
            if (Shop.Storeroom.PileOn(focus.Floor) is { Alive: true } pile && Before(pile.Node.Position.X, PileHalf)) inTheWay[pile.Node] = ShopFloors.Base(focus.Floor);        // its cartons stand in the row below
            if (focus.Floor == 0 && Shop.QuickTill is { Parked: false, Counter: { } quick } && Before(quick.Node.Position.X, QuickTillHalf)) inTheWay[quick.Node] = 0;
            foreach (var nook in Shop.Storeys.NooksOn(focus.Floor)?.Near(focus.CenterX, focus.Width / 2 + Beside) ?? []) inTheWay[nook] = 0;

            bool Before(float x, float half) => Math.Abs(x - focus.CenterX) < focus.Width / 2 + Beside + half;
        }

        foreach (var (node, height) in sunk.ToArray())
        {
            if (node.Alive && inTheWay.ContainsKey(node)) continue;
            sunk.Remove(node);
            if (!node.Alive) continue;
            node.StopTweens();
            if (instant) node.LocalPosition = node.LocalPosition with { Y = height };
            else node.MoveTo(new(0, height, 0), 0.38f, Axis.Y).Ease(Ease.OutBack, 1.2f);
        }
        foreach (var (node, height) in inTheWay)
        {
            if (!sunk.TryAdd(node, height)) continue;
            node.StopTweens();
            node.MoveTo(new(0, height - Sunk, 0), 0.3f, Axis.Y).Ease(Ease.InBack, 1.2f);
        }
    }
}
