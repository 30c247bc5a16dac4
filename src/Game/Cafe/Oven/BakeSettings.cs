namespace Pennyway;

/// The player's rules for what the barista bakes: down to which stock, what has no shelf, and which pastries not at all.
public sealed class BakeSettings(BakeSettingsSave save, Action? onChanged) : ProductRules<BakeRuleSave>(save, MostUnits, MostUnits, onChanged)
{
    static readonly int[] Thresholds = [5, 10, 20, 40];                   // units, the steps of the buttons
    const int MostUnits = 999;

    /// Pastries that have no shelf are baked too.
    public bool Unshelved => save.unshelved;
    public void SetUnshelved(bool on) => Set(ref save.unshelved, on);

    /// The stock from which a pastry is baked; 0: by what sells.
    public int LimitFor(ProductDefinition? product, bool shelved) => Own(product) is >= 1 and var own ? own : shelved || Unshelved ? Threshold : 0;

    protected override bool Plain => !save.unshelved;
    protected override void MakePlain() => save.unshelved = false;

    public static int StepThreshold(int now, int way) => Step(Thresholds, now, way);
}
