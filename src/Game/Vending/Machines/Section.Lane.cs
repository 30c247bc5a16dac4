namespace Pennyway;

/// A compartment that is a vending machine's lane. Its first unit is the next to be sold. A column is filled on top and drops;
/// along a coil goods are pushed in at the front, and move up when one is sold.
partial class Section
{
    const float MoveUp = 0.25f, GiveBack = 0.22f;                         // seconds

    /// Sold but still falling: it belongs to the machine until the buyer has it.
    int Leaving { get; set; }

    /// The buyer has it: from now on it is missing in the shop's record too.
    public void HandOver()
    {
        if (Leaving == 0) return;
        Leaving = 0;
        Changed?.Invoke(this);
    }

    bool OnCoil => Lane is { Column: false };
    VendMachine? Machine => Fixture.Alive ? Fixture.Vend.IfAlive : null;

    /// Nothing hops, slides or drops.
    public bool AtRest => Incoming == 0 && items.TrueForAll(static unit => !unit.Tweening());

    /// Free depth between the last unit's back and the lane's.
    public float RoomBehind
    {
        get
        {
            if (Product == null || items.Count == 0 || !items[^1].Alive) return inner.Z;
            var back = items[^1].LocalPosition.Z + fit * (Product.Center.Z + Product.Size.Z / 2);
            return Math.Clamp(inner.Z / 2 - back, 0, inner.Z);
        }
    }

    /// Shows the units, or only the first ones of them.
    public void DrawGoods(bool on, int first = int.MaxValue)
    {
        for (var i = 0; i < items.Count; i++) Draw(items[i], on && i < first);
    }

    /// The next unit leaves for its buyer, and the others close up.
    public Node? TakeFront(float seconds, Ease ease)
    {
        var unit = TakeFromLane(0, seconds, ease);
        if (unit.Alive) Leaving = 1;
        return unit;
    }

    /// The player takes one out again: the last that went in.
    public Node? TakeBack() => Lane == null ? Take() : TakeFromLane(OnCoil ? 0 : items.Count - 1, GiveBack, Ease.InOutQuad);

    /// Nobody got it: it is in the lane again.
    public void Return()
    {
        Back += Leaving;
        Leaving = 0;
    }

    Node? TakeFromLane(int index, float seconds, Ease ease)
    {
        if (items.Count == 0) StepDown();
        if (index < 0 || index >= items.Count) return null;
        Unbatch();
        var unit = items[index];
        items.RemoveAt(index);
        unit.StopTweens();
        unit.Attach(null, keepWorld: true);
        Draw(unit, true);
        CloseUp(seconds, ease);
        StepDown();
        Relabel();
        Changed?.Invoke(this);
        return unit;
    }

    /// Every unit goes to its place; those on a coil make room for what comes in before them.
    void CloseUp(float seconds, Ease ease)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var (at, turn) = Slot(Math.Min(i + (OnCoil ? Incoming : 0), slots.Count - 1));
            var unit = items[i];
            unit.StopTweens();
            (unit.LocalRotation, unit.Scale) = (turn, new(UnitScale));
            if (Vector3.DistanceSquared(unit.LocalPosition, at) > NearSlot * NearSlot) unit.MoveTo(at, seconds).Ease(ease);
        }
    }

    /// What waits above a column fills its top.
    bool StepDown()
    {
        var before = Back;
        while (Back > 0 && Product != null && items.Count + Incoming < slots.Count)
        {
            var unit = Spawn(Product);
            var (at, turn) = Slot(items.Count);
            (unit.LocalPosition, unit.LocalRotation, unit.Scale) = (at with { Y = inner.Y }, turn, new(UnitScale));
            unit.MoveTo(at, StepTime);
            items.Add(unit);
            Back--;
        }
        return Back < before;
    }
}
