namespace Pennyway;

/// What the barista bakes next: looked at once a second at most.
partial class Bakery
{
    const float LookLasts = 1;                                            // seconds
    const string SpentToday = "oven_spent", AheadToday = "oven_paced";

    readonly List<PastryPlan> pastries = [];
    readonly List<Section> freePlaces = [];
    float lookUntil;
    int lookedAt = -1;                                                    // the stock's sign then

    /// Every pastry of the catalogue.
    public IReadOnlyList<PastryPlan> Pastries
    {
        get
        {
            Look();
            return pastries;
        }
    }

    /// The next tray, or why the oven rests.
    public PastryPlan? Next(out OvenRest rest) => PastryPlan.Next(Pastries, Payable, RoomForTray, Hands, out rest);

    bool Payable(PastryPlan pastry) => CostOf(pastry.Product) is var cost && Shop.Stock.SpareCoins >= cost && Shop.CanAfford(cost);

    /// Somebody fills the shelves.
    bool Hands => Shop.Staffing.Crew?.PastryHands == true;

    /// The barista puts in what is wanted most; false when nothing is.
    public bool BakeNext()
    {
        lookUntil = 0;
        if (Next(out _) is not { } pastry) return false;
        var cost = CostOf(pastry.Product);
        if (!Bake(pastry.Product)) return false;
        Shop.Kept.AddCount(SpentToday, cost);
        Shop.Kept.AddCount(BaristaSpent, cost);
        Shop.Staffing.ShowSpent(StaffRole.Barista, cost);
        if (pastry.Ahead) Shop.Kept.AddCount(AheadToday, 1);
        lookUntil = 0;
        return true;
    }

    void Look()
    {
        var sign = Shop.Stock.Stamp;
        if (Time.Now < lookUntil && sign == lookedAt) return;
        (lookUntil, lookedAt) = (Time.Now + LookLasts, sign);
        if (pastries.Count == 0) foreach (var product in Catalog.Products) if (CafeBar.IsBaked(product)) pastries.Add(new(product));

        var demand = Shop.Stock.Demand;
        var yesterday = demand.Day == State.Day - 1;
        var (sold, worth, waiting) = (0, 0, 0);
        foreach (var pastry in pastries)
        {
            var plan = Shop.Stock.PlanOf(pastry.Product);
            var before = yesterday ? demand.Row(pastry.Product.Id) : null;
            (pastry.Room, pastry.Shelf, pastry.Have, pastry.Buffer, pastry.MineOnly) = (plan.room, plan.shelf, plan.have, plan.buffer, plan.mineOnly);
            (pastry.Cover, pastry.Recent, pastry.MissedRecent, pastry.SoldToday) = (plan.cover, plan.recent, plan.missedRecent, plan.soldToday);
            pastry.SoldLately = plan.soldToday + plan.missedToday + (before?.sold ?? 0) + (before?.missed ?? 0);
            pastry.Stock = State.Units(pastry.Product);
            pastry.Unlocked = Progress.IsUnlocked(pastry.Product);
            sold += before?.sold ?? 0;
            worth += (before?.sold ?? 0) * Shop.Prices.Price(pastry.Product);
            if (pastry is { Room: 0, MineOnly: false, Have: > 0 }) waiting++;
        }

        FindFreePlaces();
        var (budget, pace) = OvenDay.After(sold, worth, MeanTray());
        var left = Shop.Prepping ? Shop.DayLength : Shop.Trading ? (1 - Shop.DayFraction) * Shop.DayLength : 0;
        var today = new OvenDay(left, Shop.Kept.Count(SpentToday), budget, Shop.Kept.Count(AheadToday), pace);
        foreach (var pastry in pastries) pastry.Judge(Rules, today, freePlaces.Count > waiting && freePlaces.Exists(place => place.Accepts(pastry.Product)));
    }

    /// Of what has a shelf, else of all that may be baked.
    float MeanTray()
    {
        var (all, trays) = (0, 0);
        var shelved = pastries.Exists(pastry => pastry is { Room: > 0, MineOnly: false });
        foreach (var pastry in pastries)
        {
            if (shelved ? pastry.Room < 1 || pastry.MineOnly : !pastry.Unlocked) continue;
            (all, trays) = (all + pastry.Tray, trays + 1);
        }
        return trays == 0 ? 1 : all / (float)trays;
    }

    void FindFreePlaces()
    {
        freePlaces.Clear();
        foreach (var unit in Grid.Fixtures)
        {
            if (unit.Definition.Storage != StorageKind.Cafe) continue;
            foreach (var section in unit.Sections) if (section is { Product: null, Mine: false, Count: 0, Incoming: 0 }) freePlaces.Add(section);
        }
    }
}
