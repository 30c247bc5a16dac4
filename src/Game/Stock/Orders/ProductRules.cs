namespace Pennyway;

/// The player's rules for products: some are left out, some have a number of their own. A row that says nothing goes; rows of products that the catalogue doesn't know stay for a later version.
public abstract class ProductRules<TRow> where TRow : class, IProductRule, new()
{
    public event Action? Changed;

    readonly List<TRow> rows;
    readonly int ceiling;
    readonly Action? changed;
    readonly Dictionary<string, TRow> byId = [];

    /// `ceiling`: of a product's own number.
    protected ProductRules(List<TRow> rows, int ceiling, Action? onChanged)
    {
        (this.rows, this.ceiling, changed) = (rows, ceiling, onChanged);
        Index();
    }

    public bool Auto(ProductDefinition? product) => Row(product)?.Off != true;
    public int Count(bool off) => rows.Count(row => row != null && (off ? row.Off : row.Own >= 1));

    public void SetAuto(ProductDefinition? product, bool auto)
    {
        if (product == null || Auto(product) == auto) return;
        Entry(product).Off = !auto;
        Tidy(product);
        Mark();
    }

    protected int Own(ProductDefinition? product) => Math.Clamp(Row(product)?.Own ?? 0, 0, ceiling);

    protected void SetOwn(ProductDefinition? product, int number)
    {
        number = Math.Clamp(number, 0, ceiling);
        if (product == null || Own(product) == number) return;
        Entry(product).Own = number;
        Tidy(product);
        Mark();
    }

    /// Everything back to automatic.
    public void Reset(Func<string, bool>? known)
    {
        var changes = ResetGeneral();
        changes |= rows.RemoveAll(row => string.IsNullOrEmpty(row?.Product) || known == null || known(row.Product)) > 0;
        Index();
        if (changes) Mark();
    }

    /// True when a rule for all products was set.
    protected abstract bool ResetGeneral();

    protected void Mark()
    {
        changed?.Invoke();
        Changed?.Invoke();
    }

    /// The next step of a ladder; below its first is 0: automatic.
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
        rows.Add(row);
        return byId[product.Id] = row;
    }

    void Tidy(ProductDefinition product)
    {
        if (Row(product) is not { Off: false, Own: < 1 } row) return;
        rows.Remove(row);
        byId.Remove(product.Id);
    }

    void Index()
    {
        byId.Clear();
        foreach (var row in rows) if (!string.IsNullOrEmpty(row?.Product)) byId[row.Product] = row;
    }
}
