namespace Pennyway;

/// The player's rules for what the barista bakes: down to which stock, what has no shelf, and which pastries not at all.
public sealed class BakeSettings : ProductRules<BakeRuleSave>
{
    static readonly int[] Thresholds = [5, 10, 20, 40];                   // units, the steps of the buttons
    const int Ceiling = 999;

    readonly BakeSettingsSave data;

    public BakeSettings(BakeSettingsSave? save, Action? onChanged) : base((save ??= new()).products ??= [], Ceiling, onChanged) => data = save;

    public int Threshold => Math.Clamp(data.threshold, 0, Ceiling);
    /// Pastries that have no shelf are baked too.
    public bool Unshelved => data.unshelved;
    public bool Off => data.off;
    public bool Default => !Off && data.threshold <= 0 && !data.unshelved && Count(true) == 0 && Count(false) == 0;

    public int OwnThreshold(ProductDefinition? product) => Own(product);

    /// The stock from which a pastry is baked; 0: by what sells.
    public int LimitFor(ProductDefinition? product, bool shelved) => Own(product) is >= 1 and var own ? own : shelved || data.unshelved ? Threshold : 0;

    public void SetOff(bool off)
    {
        if (off == data.off) return;
        data.off = off;
        Mark();
    }

    public void SetThreshold(int units)
    {
        units = Math.Clamp(units, 0, Ceiling);
        if (units == data.threshold) return;
        data.threshold = units;
        Mark();
    }

    public void SetUnshelved(bool on)
    {
        if (on == data.unshelved) return;
        data.unshelved = on;
        Mark();
    }

    public void SetOwnThreshold(ProductDefinition? product, int units) => SetOwn(product, units);

    protected override bool ResetGeneral()
    {
        var changes = data.threshold != 0 || data.unshelved || data.off;
        (data.threshold, data.unshelved, data.off) = (0, false, false);
        return changes;
    }

    public static int StepThreshold(int now, int way) => Step(Thresholds, now, way);
}
