namespace Pennyway;

/// <summary>Why the player may want to go to another storey.</summary>
public enum FloorNeed { None, Stock, Now }

/// <summary>Looks now and then through the storeys out of view: guests at the bar, a tray that is done, goods for the phone order,
/// and, while nobody is paid for that, empty compartments with boxes waiting.</summary>
sealed class FloorNeeds(ShopDirector shop)
{
    const float LookEvery = 1;                                            // seconds

    readonly FloorNeed[] needs = new FloorNeed[ShopFloors.Count];
    float next;

    /// <summary>Why the player may want to go to a storey above.</summary>
    public FloorNeed Above(int floor) => Most(floor + 1, ShopFloors.Count);
    /// <summary>Why the player may want to go to a storey below.</summary>
    public FloorNeed Below(int floor) => Most(0, floor);

    FloorNeed Most(int from, int to)
    {
        var most = FloorNeed.None;
        for (int floor = from; floor < to; floor++) if (needs[floor] > most) most = needs[floor];
        return most;
    }

    public void Step()
    {
        if (Time.Real < next) return;
        next = Time.Real + LookEvery;
        Array.Clear(needs);
        if (shop.OpenFloors < 2 || shop.Guided) return;
        if (!shop.Staff.Employs(StaffRole.Stocker)) FindEmpty();
        if (shop.Phone is { Working: true, Order: { Complete: false } order })
            foreach (var section in shop.Phone.Shelves())
                if (order.Wants(section.Product) != null) needs[section.Unit.Floor] = FloorNeed.Now;
        var cafe = ShopFloors.Of(StorageKind.Cafe);
        if (cafe < shop.OpenFloors && BarCalls) needs[cafe] = FloorNeed.Now;
    }

    bool BarCalls => shop.Cafe.Bar is { } bar
        && (bar is { Waiting: not null, Brewing: false } || bar.Oven is { Ready: true, Stuck: false });

    void FindEmpty()
    {
        for (int i = 0; i < shop.Grid.Units.Count; i++)
        {
            if (shop.Grid.Units[i] is not { Alive: true } unit || unit.Floor >= shop.OpenFloors) continue;
            if (needs[unit.Floor] == FloorNeed.None && HasBoxes(unit)) needs[unit.Floor] = FloorNeed.Stock;
        }
    }

    bool HasBoxes(Unit unit)
    {
        foreach (var section in unit.Sections)
            if (section is { Product: not null, Count: 0, Incoming: 0 } && shop.State.BoxesOf(section.Product) > 0) return true;
        return false;
    }
}
