namespace Pennyway;

/// <summary>Sinks counters and furniture that stand before a wall unit into the floor while the player works there.</summary>
sealed class ClearSight(ShopDirector shop)
{
    const float SinkDepth = 1.8f;                                         // metres into the floor
    const float BesideUnit = 0.8f;                                        // metres to either side of the unit
    const float QuickTillHalf = 0.7f;                                     // metres, of its width
    const float PileHalf = 0.9f;                                          // metres, of its width

    readonly Dictionary<Node, float> sunk = [];                           // what stood in the way, and its height
    readonly Dictionary<Node, float> inTheWay = [];

    /// <summary>Clears the sight of the unit in the close-up; null: all rises again.</summary>
    public void Clear(Unit? focus, bool instant = false)
    {
        inTheWay.Clear();
        if (focus is { Alive: true, InMiddle: false }) FindInTheWay(focus);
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
            node.MoveTo(new(0, height - SinkDepth, 0), 0.3f, Axis.Y).Ease(Ease.InBack, 1.2f);
        }
    }

    void FindInTheWay(Unit focus)
    {
        foreach (var unit in shop.Grid.Units)
            if (unit.InMiddle && unit.Floor == focus.Floor && Before(unit.CenterX, unit.Width / 2))
                inTheWay[unit.Node] = shop.Grid.PositionOf(unit.Kind, unit.Cell, unit.Floor).Y;
        if (shop.Storeroom.PileOn(focus.Floor) is { Alive: true } pile && Before(pile.Node.Position.X, PileHalf))
            inTheWay[pile.Node] = ShopFloors.Base(focus.Floor);           // its boxes stand in the row below
        if (focus.Floor == 0 && shop.QuickTill is { Parked: false, Counter: { } quick } && Before(quick.Node.Position.X, QuickTillHalf))
            inTheWay[quick.Node] = 0;
        foreach (var nook in shop.Storeys.NooksOn(focus.Floor)?.Within(focus.CenterX, focus.Width / 2 + BesideUnit) ?? [])
            inTheWay[nook] = 0;

        bool Before(float x, float half) => Math.Abs(x - focus.CenterX) < focus.Width / 2 + BesideUnit + half;
    }
}
