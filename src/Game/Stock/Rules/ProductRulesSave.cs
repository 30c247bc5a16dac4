namespace Pennyway;

/// <summary>The player's rules for what the staff order or bake by themselves; 0 means automatic.</summary>
public abstract class ProductRulesSave<TRow>
{
    public int threshold;                                                 // goods
    /// <summary>Whether the staff do nothing of the kind by themselves.</summary>
    public bool off;
    public List<TRow> products = [];
}
