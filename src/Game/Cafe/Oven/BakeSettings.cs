namespace Pennyway;

/// <summary>The player's rules for what the barista bakes: down to which stock, what has no shelf, and which pastries not at all.</summary>
public sealed class BakeSettings(BakeSettingsSave save, Action? onChanged)
    : ProductRules<BakeRuleSave>(save, MostStock, MostStock, onChanged)
{
    const int MostStock = 999;
    static readonly int[] thresholds = [5, 10, 20, 40];                   // items, the steps of the buttons

    /// <summary>Whether pastries that have no shelf are baked too.</summary>
    public bool Unshelved => save.unshelved;
    public void SetUnshelved(bool on) => Set(ref save.unshelved, on);

    /// <summary>The stock from which a pastry is baked; 0: by what sells.</summary>
    public int LimitFor(ProductDefinition? product, bool shelved)
    {
        if (OwnNumber(product) is >= 1 and var own) return own;
        return shelved || Unshelved ? Threshold : 0;
    }

    protected override bool Plain => !save.unshelved;
    protected override void MakePlain() => save.unshelved = false;

    public static int StepThreshold(int now, int way) => Step(thresholds, now, way);
}

/// <summary>The player's rules for the oven.</summary>
public sealed class BakeSettingsSave : ProductRulesSave<BakeRuleSave>
{
    public int version = 1;
    public bool unshelved;
}

/// <summary>The player's bake rule for one pastry.</summary>
public sealed class BakeRuleSave : IProductRule
{
    public string? product;
    public bool off;
    /// <summary>The stock in items from which the pastry is baked; 0: it has no limit of its own.</summary>
    public int threshold;

    string? IProductRule.Product { get => product; set => product = value; }
    bool IProductRule.Off { get => off; set => off = value; }
    int IProductRule.Own { get => threshold; set => threshold = value; }
}
