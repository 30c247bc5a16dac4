namespace Pennyway;

/// <summary>A compartment that is a vending machine's lane. Its first item is the next to be sold. A column is filled on top and drops;
/// along a coil goods are pushed in at the front, and move up when one is sold.</summary>
public sealed class LaneSection(VendLane lane) : Section
{
    const float GiveBackSeconds = 0.22f;

    int stillFalling;                                                     // sold but still falling: the machine's until the buyer has it

    public override VendLane Lane => lane;
    public override int Owned => base.Owned + stillFalling;
    protected override int ReserveRoom => lane.Hidden;
    protected override bool FillsFront => !lane.Column;

    VendMachine? Machine => Unit.Alive ? Unit.Vend.IfAlive : null;

    public override bool Fits(ProductDefinition? product) =>
        Vending.Fits(lane, product) && LanePlan.FitOf(product!, lane, inner) >= SlotPlan.MinFit;

    protected override void PlanSlots(ProductDefinition product) => goodsScale = LanePlan.Lay(product, lane, inner, slots, turns);

    /// <summary>Whether nothing hops, slides or drops.</summary>
    public bool AtRest => Incoming == 0 && items.TrueForAll(static item => !item.Tweening());

    /// <summary>How much depth is free between the last item's back and the lane's.</summary>
    public float RoomBehind
    {
        get
        {
            if (Product == null || items.Count == 0 || !items[^1].Alive) return inner.Z;
            var back = items[^1].LocalPosition.Z + goodsScale * (Product.Center.Z + Product.Size.Z / 2);
            return Math.Clamp(inner.Z / 2 - back, 0, inner.Z);
        }
    }

    /// <summary>Shows the items, or only the first ones of them.</summary>
    public void DrawGoods(bool on, int first = int.MaxValue)
    {
        for (var i = 0; i < items.Count; i++) Draw(items[i], on && i < first);
    }

    /// <summary>Takes the next item out for its buyer; the others close up.</summary>
    public Node? TakeFront(float seconds, Ease ease)
    {
        var item = TakeOut(0, seconds, ease);
        if (item.Alive) stillFalling = 1;
        return item;
    }

    /// <summary>Hands the item over to its buyer: from now on it is missing in the shop's record too.</summary>
    public void HandOver()
    {
        if (stillFalling == 0) return;
        stillFalling = 0;
        TellChanged();
    }

    /// <summary>Puts an item back that nobody got: it is in the lane again.</summary>
    public void Return()
    {
        Reserve += stillFalling;
        stillFalling = 0;
    }

    public override Node? Take() => TakeOut(0, MoveUpSeconds, Ease.InOutQuad);

    /// <summary>Takes out the item that went in last.</summary>
    public override Node? TakeBack() => TakeOut(FillsFront ? 0 : items.Count - 1, GiveBackSeconds, Ease.InOutQuad);

    Node? TakeOut(int index, float seconds, Ease ease)
    {
        if (items.Count == 0) StepForward();
        if (index < 0 || index >= items.Count) return null;
        Unbatch();
        var item = items[index];
        items.RemoveAt(index);
        item.StopTweens();
        item.Attach(null, keepWorld: true);
        Draw(item, on: true);
        CloseUp(seconds, ease);
        StepForward();
        Relabel();
        TellChanged();
        return item;
    }

    protected override void MakeRoom(float seconds)
    {
        if (FillsFront) CloseUp(seconds, Ease.InOutQuad);
    }

    // Every item goes to its place; those on a coil make room for what comes in before them.
    void CloseUp(float seconds, Ease ease)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var (at, turn) = Slot(Math.Min(i + (FillsFront ? Incoming : 0), slots.Count - 1));
            var item = items[i];
            item.StopTweens();
            (item.LocalRotation, item.Scale) = (turn, new(DrawnScale));
            if (Vector3.DistanceSquared(item.LocalPosition, at) > SlotSlack * SlotSlack) item.MoveTo(at, seconds).Ease(ease);
        }
    }

    /// <summary>Fills a column's top with what waits above it.</summary>
    protected override bool StepForward()
    {
        var before = Reserve;
        while (Reserve > 0 && Product != null && items.Count + Incoming < slots.Count)
        {
            var item = Spawn(Product);
            var (at, turn) = Slot(items.Count);
            (item.LocalPosition, item.LocalRotation, item.Scale) = (at with { Y = inner.Y }, turn, new(DrawnScale));
            item.MoveTo(at, StepTime);
            items.Add(item);
            Reserve--;
        }
        return Reserve < before;
    }

    // What the machine is told: it draws the goods, and moves its door, its lamps and its springs.

    public override void SetFocused(bool on)
    {
        Enabled = on;                                                     // a resting machine costs nothing
        base.SetFocused(on);
    }

    public override void Relabel()
    {
        base.Relabel();
        Machine?.RefreshLane(this);
    }

    protected override void Unbatch() => Machine?.Stir();
    protected override void OnItemComing() => Machine?.Filling(this);
    protected override void OnItemArrived() => Machine?.OnFilled(this);
}
