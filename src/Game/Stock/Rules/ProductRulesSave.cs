namespace Pennyway;

/// The player's rules for what the staff order or bake by themselves; 0 means automatic.
public abstract class ProductRulesSave<TRow>
{
    public int threshold;                                                 // units
    public bool off;                                                      // nothing by themselves
    public List<TRow> products = [];
}
