namespace Pennyway;

/// <summary>The player's rules for what the staff do by themselves, and from which stock down:
/// some products are left out, some have a number of their own.
/// A row that says nothing goes; rows of products that the catalogue doesn't know stay for a later version.</summary>
public abstract class ProductRules<TRow> where TRow : class, IProductRule, new()
{
    public event Action? Changed;

    readonly ProductRulesSave<TRow> save;
    readonly int mostGoods, ceiling;
    readonly Action? changed;
    readonly Dictionary<string, TRow> byId = [];

    /// <summary>Takes over the rules of a save. Whatever they say, a product's own number stays within bounds.</summary>
    protected ProductRules(ProductRulesSave<TRow> save, int mostGoods, int mostOwnNumber, Action? onChanged)
    {
        (this.save, this.mostGoods, this.ceiling, changed) = (save, mostGoods, mostOwnNumber, onChanged);
        save.products ??= [];
        Index();
    }

    List<TRow> Rows => save.products;

    public bool Off => save.off;
    public int Threshold => Math.Clamp(save.threshold, 0, mostGoods);

    /// <summary>Whether nothing was set: all is automatic.</summary>
    public bool Default => !Off && Threshold == 0 && Plain && !Rows.Exists(row => row is { Off: true } or { Own: >= 1 });

    public void SetOff(bool off) => Set(ref save.off, off);
    public void SetThreshold(int goods) => Set(ref save.threshold, Math.Clamp(goods, 0, mostGoods));

    protected void Set<T>(ref T rule, T value) where T : IEquatable<T>
    {
        if (rule.Equals(value)) return;
        rule = value;
        Mark();
    }

    /// <summary>Whether the staff see to a product by themselves.</summary>
    public bool Auto(ProductDefinition? product) => Row(product)?.Off != true;

    public void SetAuto(ProductDefinition? product, bool auto)
    {
        if (product == null || Auto(product) == auto) return;
        Entry(product).Off = !auto;
        Tidy(product);
        Mark();
    }

    /// <summary>The product's own number; 0: it has none.</summary>
    public int OwnNumber(ProductDefinition? product) => Math.Clamp(Row(product)?.Own ?? 0, 0, ceiling);

    public void SetOwn(ProductDefinition? product, int number)
    {
        number = Math.Clamp(number, 0, ceiling);
        if (product == null || OwnNumber(product) == number) return;
        Entry(product).Own = number;
        Tidy(product);
        Mark();
    }

    /// <summary>Puts everything back to automatic.</summary>
    public void Reset(Func<string, bool>? known)
    {
        var changes = save.off || save.threshold != 0 || !Plain;
        (save.off, save.threshold) = (false, 0);
        MakePlain();
        changes |= Rows.RemoveAll(row => string.IsNullOrEmpty(row?.Product) || known == null || known(row.Product)) > 0;
        Index();
        if (changes) Mark();
    }

    /// <summary>Whether no further rule for all products is set.</summary>
    protected abstract bool Plain { get; }
    protected abstract void MakePlain();

    void Mark()
    {
        changed?.Invoke();
        Changed?.Invoke();
    }

    /// <summary>The next step of a ladder; below its first is 0: automatic.</summary>
    protected static int Step(int[] ladder, int now, int way)
    {
        var at = ladder.Count(step => step <= now);
        if (way < 0 && at > 0 && ladder[at - 1] < now) return ladder[at - 1];
        at = Math.Min(at + Math.Sign(way), ladder.Length);
        return at <= 0 ? 0 : ladder[at - 1];
    }

    TRow? Row(ProductDefinition? product) => product == null ? null : byId.GetValueOrDefault(product.Id);

    TRow Entry(ProductDefinition product)
    {
        if (Row(product) is { } known) return known;
        var row = new TRow { Product = product.Id };
        Rows.Add(row);
        return byId[product.Id] = row;
    }

    void Tidy(ProductDefinition product)
    {
        if (Row(product) is not { Off: false, Own: < 1 } row) return;
        Rows.Remove(row);
        byId.Remove(product.Id);
    }

    void Index()
    {
        byId.Clear();
        foreach (var row in Rows) if (!string.IsNullOrEmpty(row?.Product)) byId[row.Product] = row;
    }
}
