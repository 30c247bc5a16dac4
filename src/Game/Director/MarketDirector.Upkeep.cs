namespace Pennyway;

/// Small work that keeps the floor right from frame to frame: labels of goods that ran out, tills without a player.
partial class MarketDirector
{
    const float StockEvery = 1;                                           // seconds of real time
    const float AutoSeconds = 0.45f;                                      // a step of a till that serves by itself
    const float SlowestClerk = 0.7f, ClerkGain = 0.0875f;                 // seconds a step, less for each point of speed
    const int SmallCrowd = 8;
    const float LowMemoryShare = 0.7f;

    readonly HashSet<ProductDefinition> onShelf = [], soldOutNow = [], soldOutShown = [];
    readonly Dictionary<Checkout, Customer> leftMidSale = [];             // sales that a clerk walked away from
    readonly HashSet<Checkout> staffedBefore = [];
    Func<ProductDefinition, bool>? soldOutCheck;
    float nextStockCheck;

    /// The device runs out of memory: fewer people at once.
    public static bool MemoryLow { get; set; }

    /// A switch for developers: the main till serves by itself.
    public bool AutoTill { get; set; }

    /// The pace of the clerk who serves at a till, 1 to 5; null: nobody does.
    public Func<Checkout, float?> ClerkSpeed { get; set; } = static _ => null;

    public static int MemoryCrowd(int crowd) => MemoryLow ? Math.Min(crowd, Math.Max(SmallCrowd, (int)MathF.Ceiling(LowMemoryShare * crowd))) : crowd;

    partial void StockTick()
    {
        StockroomTick();
        if (Section.SoldOut != (soldOutCheck ??= SoldOut))
        {
            Section.SoldOut = soldOutCheck;
            Relabel(null);
        }
        if (Time.Real < nextStockCheck) return;
        nextStockCheck = Time.Real + StockEvery;
        FindSoldOut();
        if (soldOutNow.SetEquals(soldOutShown)) return;
        soldOutShown.SymmetricExceptWith(soldOutNow);
        Relabel(soldOutShown);
        soldOutShown.Clear();
        soldOutShown.UnionWith(soldOutNow);
    }

    partial void StockroomTick();

    partial void EndStock()
    {
        if (Section.SoldOut == soldOutCheck) Section.SoldOut = null;
        EndStockroom();
    }

    void FindSoldOut()
    {
        onShelf.Clear();
        soldOutNow.Clear();
        for (var i = 0; i < Grid.Units.Count; i++)
            for (var j = 0; j < Grid.Units[i].Sections.Count; j++)
                if (Grid.Units[i].Sections[j] is { Product: { } product } section && section.Count + section.Incoming > 0) onShelf.Add(product);
        for (var i = 0; i < Grid.Units.Count; i++)
            for (var j = 0; j < Grid.Units[i].Sections.Count; j++)
                if (Grid.Units[i].Sections[j].Product is { } product && !onShelf.Contains(product) && !Backstock(product)) soldOutNow.Add(product);
    }

    /// Null: every label.
    void Relabel(HashSet<ProductDefinition>? products)
    {
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections) if (products == null || section.Product != null && products.Contains(section.Product)) section.Relabel();
    }

    /// Nothing of it is left anywhere, nor on its way.
    public bool SoldOut(ProductDefinition product) =>
        !Backstock(product) && !Grid.Units.Any(unit => unit.Sections.Any(section => section.Product == product && section.Count + section.Incoming > 0));

    public bool Backstock(ProductDefinition product) => State.Units(product) > 0 || Orders.Pending(product) > 0 || State.Data.ovenProduct == product.Id;

    /// Tills serve by themselves with a clerk, or to finish a sale that nobody else will.
    partial void ApplyTillStaff()
    {
        foreach (var till in tills)
        {
            var speed = ClerkSpeed(till);
            var playerHere = mode == MarketMode.Till && till == Till;
            if (speed != null || playerHere) leftMidSale.Remove(till);
            else if (staffedBefore.Contains(till) && till.Serving is { } left) leftMidSale[till] = left;
            if (leftMidSale.TryGetValue(till, out var waiting) && waiting != till.Serving) leftMidSale.Remove(till);
            if (speed != null) staffedBefore.Add(till);
            else staffedBefore.Remove(till);

            var alone = till.Serving.Alive && (leftMidSale.ContainsKey(till) || till != MainTill && (closing || !TillOpen(till)));
            till.AutoServe = !playerHere && (speed != null || AutoTill && till == MainTill || alone);
            till.AutoInterval = speed is { } pace && !AutoTill ? SlowestClerk - ClerkGain * (pace - 1) : AutoSeconds;
            till.ChangeErrorChance = 0;
        }
        Staffing.FadeTillClerk();
    }

    /// The main till always takes shoppers, another one when it is switched on or has a clerk.
    public bool TillOpen(Checkout? till) =>
        till.Alive && till.Node.ActiveInTree && (till == MainTill || ClerkSpeed(till) != null || SwitchedOn(till));

    /// The player opened an extra till.
    public Func<Checkout, bool> SwitchedOn { get; set; } = static _ => false;
}
