namespace Pennyway;

/// <summary>What goods cost the shop, in the save.</summary>
public sealed class PaidSave
{
    public List<PaidRow> goods = [];
}

/// <summary>What one product has cost the shop.</summary>
public sealed class PaidRow
{
    public string product = "";
    /// <summary>A good, on average.</summary>
    public float cents;
}
