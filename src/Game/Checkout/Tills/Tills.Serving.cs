namespace Pennyway;

// Tills without a player: a clerk serves there, or a sale is finished that nobody else will finish.
partial class Tills
{
    const float AutoSeconds = 0.45f;                                      // a step of a till that serves by itself
    const float SlowestCashier = 0.7f;                                    // seconds a step
    const float CashierGain = 0.0875f;                                    // seconds less for each point of speed

    readonly Dictionary<Checkout, Shopper> leftMidSale = [];              // sales that a clerk walked away from
    readonly HashSet<Checkout> staffedBefore = [];

    /// <summary>Whether the main till serves by itself, for tests and measurements.</summary>
    public bool Auto { get; set; }

    // The pace of the clerk who serves there, 1 to 5; null: nobody does.
    float? CashierSpeed(Checkout till) => Shop.Hiring.Crew?.CashierAt(till)?.Data.speed;

    /// <summary>Whether a till takes shoppers. The main one always does, another one when it is switched on or has a
    /// clerk who isn't on a break: also while the clerk is on the way there, or makes room for the player.</summary>
    public bool Takes(Checkout? till)
    {
        if (!till.Alive || !till.Node.ActiveInTree) return false;
        return till == Shop.MainTill || UnitOf(till) is { Counter.Open: true } || Posts.Working(till) != null;
    }

    // Who serves at each till now, and how fast.
    void Serve()
    {
        foreach (var till in tills)
        {
            var speed = CashierSpeed(till);
            if (speed != null || till.Active) leftMidSale.Remove(till);
            else if (staffedBefore.Contains(till) && till.Serving is { } left) leftMidSale[till] = left;
            if (leftMidSale.TryGetValue(till, out var waiting) && waiting != till.Serving) leftMidSale.Remove(till);
            var changed = speed != null ? staffedBefore.Add(till) : staffedBefore.Remove(till);
            if (changed) RefreshQueueChip();

            var alone = till.Serving.Alive && (leftMidSale.ContainsKey(till) || Deserted(till));
            till.AutoServe = !till.Active && (speed != null || Auto && till == Shop.MainTill || alone);
            till.AutoInterval = speed is { } pace && !Auto ? SlowestCashier - CashierGain * (pace - 1) : AutoSeconds;
        }
    }

    // Whether nobody will come to serve there.
    bool Deserted(Checkout till) => till != Shop.MainTill && (Shop.Day.Closed || !Takes(till));
}
