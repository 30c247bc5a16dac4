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
    /// <summary>What one good has cost the shop on average, in cents.</summary>
    public float cents;
}
