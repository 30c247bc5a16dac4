namespace Pennyway;

/// Tills without a player.
partial class MarketDirector
{
    const float AutoSeconds = 0.45f;                                      // a step of a till that serves by itself
    const float SlowestClerk = 0.7f, ClerkGain = 0.0875f;                 // seconds a step, less for each point of speed
    const int SmallCrowd = 8;
    const float LowMemoryShare = 0.7f;

    readonly Dictionary<Checkout, Customer> leftMidSale = [];             // sales that a clerk walked away from
    readonly HashSet<Checkout> staffedBefore = [];

    /// The device runs out of memory: fewer people at once.
    public static bool MemoryLow { get; set; }

    /// A switch for developers: the main till serves by itself.
    public bool AutoTill { get; set; }

    /// The pace of the clerk who serves at a till, 1 to 5; null: nobody does.
    public Func<Checkout, float?> ClerkSpeed { get; set; } = static _ => null;

    public static int MemoryCrowd(int crowd) => MemoryLow ? Math.Min(crowd, Math.Max(SmallCrowd, (int)MathF.Ceiling(LowMemoryShare * crowd))) : crowd;

    /// Tills serve by themselves with a clerk, or to finish a sale that nobody else will.
    partial void ApplyTillStaff()
    {
        foreach (var till in Tills.All)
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
