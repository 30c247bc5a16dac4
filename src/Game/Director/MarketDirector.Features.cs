/*
 * Builds the shop's features in one fixed list and passes calls on to them. Each, Any and Sum walk
 * that list in order and catch what a feature throws, one feature at a time, so those after it
 * still get their turn. Fault counts by type name in a tally that is static and so shared by all
 * directors.
 */
namespace Pennyway;

/// Everything the shop does, in the order in which it starts, steps and answers. Who is asked by others has a name here.
partial class MarketDirector
{
    public Stocking Stocking { get; private set; } = null!;
    public Mailbox Mail { get; private set; } = null!;
    public Keepsakes Keepsakes { get; private set; } = null!;
    public Quests Quests { get; private set; } = null!;
    public Staffing Staffing { get; private set; } = null!;
    public Rain Rain { get; private set; } = null!;
    public RushHour Rush { get; private set; } = null!;
    public Spills Spills { get; private set; } = null!;
    public Visits Visits { get; private set; } = null!;
    public Upstairs Home { get; private set; } = null!;
    public PutAside PutAside { get; private set; } = null!;

    public StockKeeping Stock { get; private set; } = null!;
    public Ordering Ordering { get; private set; } = null!;
    public Deliveries Deliveries { get; private set; } = null!;
    public Pricing Pricing { get; private set; } = null!;

    /// <summary>
    /// The order of this list is the order in which features are called and asked. Each assignment
    /// fills the property and the list at once, so a constructor that reads the property of a
    /// feature further down still finds null there.
    /// </summary>
    Feature[] Compose() =>
    [
        Stocking = new(this),
        Mail = new(this),
        Keepsakes = new(this),
        Quests = new(this),
        Staffing = new(this),
        Rain = new(this),
        new Cooling(this),
        new Cafe(this),
        Rush = new(this),
        Spills = new(this),
        Visits = new(this),
        Home = new(this),
        PutAside = new(this),
        Stock = new(this),
        Ordering = new(this),
        Deliveries = new(this),
        Pricing = new(this),
    ];

    readonly Feature[] features;

    public MarketDirector()
    {
        features = Compose();
        // Picked from the same instances and in the same order, so this has to come after Compose.
        Places = [.. features.OfType<PlayMode>()];
    }

    /// One that throws is left out this time and told once; the others and the day go on.
    void Each(Action<Feature> call) => Each(call, static (feature, call) => call(feature));

    /// <summary>
    /// The argument travels beside the call, which lets callers pass static lambdas that capture
    /// nothing.
    /// </summary>
    void Each<T>(T about, Action<Feature, T> call)
    {
        foreach (var feature in features)
        {
            try { call(feature, about); }
            catch (Exception fault) { Fault(feature, fault); }
        }
    }

    /// Whether one of them says yes; those after it aren't asked.
    bool Any<T>(T about, Func<Feature, T, bool> ask)
    {
        foreach (var feature in features)
        {
            // A feature that throws counts as a no, and the next one is asked.
            try { if (ask(feature, about)) return true; }
            catch (Exception fault) { Fault(feature, fault); }
        }
        return false;
    }

    int Sum<T>(T about, Func<Feature, T, int> ask)
    {
        int sum = 0;
        foreach (var feature in features)
        {
            // One that throws adds nothing: with answers of 2, a throw and 3, the sum is 5.
            try { sum += ask(feature, about); }
            catch (Exception fault) { Fault(feature, fault); }
        }
        return sum;
    }

    public bool Offers(string task) => Any(task, static (feature, task) => feature.Offers(task));
    public bool TapWorld(Vector2 at) => Any(at, static (feature, at) => feature.Tap(at));

    /// By feature, since the app started.
    static readonly SortedDictionary<string, int> featureFaults = new(StringComparer.Ordinal);

    void Fault(Feature feature, Exception fault)
    {
        var name = feature.GetType().Name;
        // A name not yet in the tally starts from 0, so its first fault makes 1 and is logged;
        // later ones only raise the count until the tally is cleared.
        featureFaults[name] = featureFaults.GetValueOrDefault(name) + 1;
        if (featureFaults[name] == 1) Device.Log($"[Guard] {name} threw (logged once this session; the other features and the day go on) · {DaySnapshot()} · frame {Time.Frame}", fault);
    }
}
