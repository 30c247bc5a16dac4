namespace Pennyway;

/// Everything the shop does, in the order in which it starts, steps and answers. Who is asked by others has a name here.
partial class MarketDirector
{
    public RushHour Rush { get; private set; } = null!;
    public Spills Spills { get; private set; } = null!;
    public Mailbox Mail { get; private set; } = null!;
    public Staffing Staffing { get; private set; } = null!;
    public Stocking Stocking { get; private set; } = null!;
    public Machines Machines { get; private set; } = null!;

    Feature[] Compose() =>
    [
        Stocking = new(this),
        Mail = new(this),
        Staffing = new(this),
        Rush = new(this),
        Spills = new(this),
        Machines = new(this),
    ];

    readonly Feature[] features;

    public MarketDirector()
    {
        features = Compose();
        Places = [.. features.OfType<PlayMode>()];
    }

    /// One that throws is left out this time and told once; the others and the day go on.
    void Each(Action<Feature> call)
    {
        foreach (var feature in features)
        {
            try { call(feature); }
            catch (Exception fault) { Fault(feature, fault); }
        }
    }

    /// By feature, since the app started.
    static readonly SortedDictionary<string, int> featureFaults = new(StringComparer.Ordinal);

    void Fault(Feature feature, Exception fault)
    {
        var name = feature.GetType().Name;
        featureFaults[name] = featureFaults.GetValueOrDefault(name) + 1;
        if (featureFaults[name] == 1) Device.Log($"[Guard] {name} threw (logged once this session; the other features and the day go on) · {DaySnapshot()} · frame {Time.Frame}", fault);
    }
}
