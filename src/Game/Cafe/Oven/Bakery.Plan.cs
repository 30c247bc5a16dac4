/*
 * Keeps one PastryPlan for each baked product and picks what the barista bakes next. Look copies
 * stock, sales and yesterday's demand into the plans, derives the day's budget through OvenDay and
 * has each plan judged by the player's rules. Pastries runs Look before it hands out the list, so
 * Next, Remark and BakeNext work on plans no older than a second. Setting lookUntil to 0 makes the
 * next reader look again, which BakeNext and a change of the rules both do.
 */
namespace Pennyway;

// What the barista bakes next: looked at once a second at most.
partial class Bakery
{
    const float LookAgainAfter = 1;                                       // seconds
    const float RemarkSoonest = 150;                                      // seconds between two remarks about the oven
    const float RemarkLatest = 240;                                       // seconds between two remarks about the oven
    const string SpentToday = "oven_spent";
    const string AheadToday = "oven_paced";

    readonly List<PastryPlan> pastries = [];
    float lookUntil, nextWord;
    int signThen = -1;                                                    // the stock's sign then

    /// <summary>Every pastry of the catalogue.</summary>
    public IReadOnlyList<PastryPlan> Pastries
    {
        get
        {
            Look();
            return pastries;
        }
    }

    /// <summary>The pastry whose tray is baked next; null: the oven rests, and `rest` tells why.</summary>
    public PastryPlan? Next(out OvenRest rest) => PastryPlan.Next(Pastries, Payable, RoomForTray, SomebodyStocks, out rest);

    bool Payable(PastryPlan pastry) => Shop.Stock.CanSpare(CostOf(pastry.Product));

    bool SomebodyStocks => Shop.Hiring.Crew?.PastryHands == true;

    /// <summary>Why nothing bakes.</summary>
    public static string Why(OvenRest rest) => Tr.Get(rest switch
    {
        OvenRest.Off => "Hamur işleri sende: barista pişirmez",
        OvenRest.NoShelf => "Kafede hamur işi rafı yok",
        OvenRest.ShelvesFull => "Raflar dolu, fırın dinleniyor",
        OvenRest.StoreroomFull => "Depo dolu, fırın dinleniyor",
        OvenRest.NoMoney => "Malzemeye para yetmiyor",
        OvenRest.ShelvedOff => "Raftaki hamur işleri sende: barista pişirmez",
        OvenRest.OverThreshold => "Hamur işi yeterince var, fırın dinleniyor",
        OvenRest.InStoreroom => "Tepsiler depoda, rafa dizen yok",
        _ => "Fırın dinleniyor, bugünlük yeter",
    });

    /// <summary>What the barista says about an oven that rests, now and then, while the player looks on.</summary>
    public string? Remark()
    {
        // nextWord moves on only once something was said, so an oven with nothing to tell doesn't
        // use up the wait.
        if (Time.Now < nextWord || Shop.ViewFloor != Cafe.Floor || !Shop.Roaming || Oven is not { } oven) return null;
        if (Word(oven) is not { } word) return null;
        nextWord = Time.Now + Dice.Free.Range(RemarkSoonest, RemarkLatest);
        return word;
    }

    string? Word(Oven oven)
    {
        if (oven.Stuck) return Tr.Get("Depo dolu, tepsi fırında bekliyor");
        if (oven.Baking != null || Next(out var rest) != null) return null;
        // An oven that rests for one of these four reasons gets no remark; the rest card still
        // names them through Why.
        return rest is OvenRest.Off or OvenRest.NoShelf or OvenRest.NoMoney or OvenRest.ShelvedOff ? null : Why(rest);
    }

    /// <summary>Has the barista put in what is wanted most; false when nothing is.</summary>
    public bool BakeNext()
    {
        // The choice spends money, so it is made on fresh plans instead of ones up to a second
        // old.
        lookUntil = 0;
        if (Choosing || Next(out _) is not { } pastry) return false;
        var cost = CostOf(pastry.Product);
        if (!Bake(pastry.Product)) return false;
        // Counted after Bake has paid, so a refused tray leaves the day's figures alone.
        // BakeByHand doesn't come by here: the player's own trays don't eat into the barista's
        // budget.
        Shop.Kept.AddCount(SpentToday, cost);
        Shop.Kept.AddCount(BaristaSpent, cost);
        Shop.Buyers.ShowSpent(StaffRole.Barista, cost);
        if (pastry.AheadOfDemand) Shop.Kept.AddCount(AheadToday, 1);
        // The counts just added go into OvenDay, so the plans judged before them are out of date.
        lookUntil = 0;
        return true;
    }

    void Look()
    {
        var sign = Shop.Stock.Stamp;
        // A changed stock stamp cuts the second short, so sales and deliveries that alter it show
        // at once.
        if (Time.Now < lookUntil && sign == signThen) return;
        (lookUntil, signThen) = (Time.Now + LookAgainAfter, sign);
        if (pastries.Count == 0)
            foreach (var product in Catalog.Products)
                if (product.Baked) pastries.Add(new(product));

        var demand = Shop.Stock.Demand;
        // Demand of an older day is left out: `before` is then null and counts as zero sales
        // below.
        var yesterday = demand.Day == State.Day - 1;
        var (sold, worth, waiting) = (0, 0, 0);
        foreach (var pastry in pastries)
        {
            var plan = Shop.Stock.PlanOf(pastry.Product);
            var before = yesterday ? demand.Row(pastry.Product.Id) : null;
            (pastry.ShelfRoom, pastry.OnShelves, pastry.InShop) = (plan.ShelfRoom, plan.OnShelf, plan.Have);
            (pastry.Buffer, pastry.MineOnly, pastry.Cover) = (plan.Buffer, plan.MineOnly, plan.CoverDays);
            (pastry.Recent, pastry.MissedRecent, pastry.SoldToday) = (plan.Recent, plan.MissedRecent, plan.SoldToday);
            pastry.SoldLately = plan.SoldToday + plan.MissedToday + (before?.sold ?? 0) + (before?.missed ?? 0);
            pastry.InStoreroom = State.GoodsOf(pastry.Product);
            pastry.Unlocked = Progress.IsUnlocked(pastry.Product);
            sold += before?.sold ?? 0;
            worth += (before?.sold ?? 0) * Shop.Prices.Price(pastry.Product);
            // Goods in the shop without shelf room will want an empty section; each such pastry is
            // reckoned as one place.
            if (pastry is { ShelfRoom: 0, MineOnly: false, InShop: > 0 }) waiting++;
        }

        // With two free sections and two pastries waiting, nothing is left for a new kind.
        var placesLeft = FreePlaces() > waiting;
        // For 30 sold, worth 3000 cents, and 6 pieces a tray, the budget is 6000 cents and the
        // pace 30 / 6 + 1 = 6 trays. Without sales the least values hold, 4000 cents and 2 trays.
        var (budget, mostAhead) = OvenDay.After(sold, worth, MeanTray());
        var today = new OvenDay(TimeLeft(), Shop.Kept.Count(SpentToday), budget, Shop.Kept.Count(AheadToday), mostAhead);
        // Judging needs a second pass, since the budget and the free places rest on sums over all
        // pastries.
        foreach (var pastry in pastries) pastry.Judge(Rules, today, placesLeft && FindsPlace(pastry));
    }

    bool FindsPlace(PastryPlan pastry) =>
        pastry is { ShelfRoom: 0, InShop: 0 } && Shop.Hiring.Crew?.Errands.HasPlaceFor(pastry.Product) == true;

    // Seconds until closing.
    float TimeLeft()
    {
        if (Shop.Day.Prepping) return Shop.Day.Length;
        return Shop.Day.Trading ? (1 - Shop.Day.Fraction) * Shop.Day.Length : 0;
    }

    // Pieces on a tray, on average: of pastries that have a shelf, or else of all that may be baked.
    float MeanTray()
    {
        var (all, trays) = (0, 0);
        var shelved = pastries.Exists(pastry => pastry is { ShelfRoom: > 0, MineOnly: false });
        foreach (var pastry in pastries)
        {
            // Reads ShelfRoom, MineOnly and Unlocked as Look has just set them, so it must run
            // after that loop. Trays of 6 and 8 pieces give 7; with none to count the result is 1,
            // which keeps the division in OvenDay sound.
            if (shelved ? pastry.ShelfRoom < 1 || pastry.MineOnly : !pastry.Unlocked) continue;
            (all, trays) = (all + pastry.Tray, trays + 1);
        }
        return trays == 0 ? 1 : all / (float)trays;
    }

    int FreePlaces()
    {
        var free = 0;
        foreach (var unit in Grid.Shelves)
        {
            if (unit.Kind.Storage != StorageKind.Cafe) continue;
            foreach (var section in unit.Sections) if (section is { Product: null, StockedByPlayer: false, Count: 0, Incoming: 0 }) free++;
        }
        return free;
    }
}
