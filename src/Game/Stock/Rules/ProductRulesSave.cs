namespace Pennyway;

/// <summary>The player's rules for what the staff order or bake by themselves; 0 means automatic.</summary>
public abstract class ProductRulesSave<TRow>
{
    public int threshold;                                                 // goods
    public bool off;                                                      // nothing by themselves
    public List<TRow> products = [];
}
