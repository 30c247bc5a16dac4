namespace Pennyway;

/// The player's rules for automatic orders: when, how much, and which products not at all.
public sealed class OrderSettings
{
    public static readonly int[] Thresholds = [2, 5, 10, 20, 40];         // units, the steps of the buttons
    public const int MostBoxes = 5;                                       // as far as the buttons go
    public const int Ceiling = 20;                                        // as far as a save may go
    const int MostUnits = 9999;

    public event Action? Changed;

    readonly OrderSettingsSave data;
    readonly Action? changed;
    readonly Dictionary<string, OrderRuleSave> byId = [];

    public OrderSettings(OrderSettingsSave? save, Action? onChanged)
    {
        data = save ?? new();
        data.products ??= [];
        changed = onChanged;
        Index();
    }

    public int Threshold => Math.Clamp(data.threshold, 0, MostUnits);
    public int Boxes => Math.Clamp(data.boxes, 0, Ceiling);
    public bool Default => data.threshold <= 0 && data.boxes <= 0 && Count(true) == 0 && Count(false) == 0;

    public bool Auto(ProductDefinition? product) => Rule(product)?.off != true;
    public int OwnBoxes(ProductDefinition? product) => Math.Clamp(Rule(product)?.boxes ?? 0, 0, Ceiling);
    public int BoxesFor(ProductDefinition? product) => OwnBoxes(product) is >= 1 and var own ? own : Boxes;
    public int Count(bool off) => data.products.Count(rule => rule != null && (off ? rule.off : rule.boxes >= 1));

    public void SetThreshold(int units)
    {
        units = Math.Clamp(units, 0, MostUnits);
        if (units == data.threshold) return;
        data.threshold = units;
        Mark();
    }

    public void SetBoxes(int boxes)
    {
        boxes = Math.Clamp(boxes, 0, Ceiling);
        if (boxes == data.boxes) return;
        data.boxes = boxes;
        Mark();
    }

    public void SetAuto(ProductDefinition? product, bool auto)
    {
        if (product == null || Auto(product) == auto) return;
        Entry(product).off = !auto;
        Tidy(product);
        Mark();
    }

    public void SetOwnBoxes(ProductDefinition? product, int boxes)
    {
        boxes = Math.Clamp(boxes, 0, Ceiling);
        if (product == null || OwnBoxes(product) == boxes) return;
        Entry(product).boxes = boxes;
        Tidy(product);
        Mark();
    }

    /// Everything back to automatic. Rules of products that the catalogue does not know may stay for a later version.
    public void Reset(Func<string, bool>? known)
    {
        var changes = data.threshold != 0 || data.boxes != 0;
        data.threshold = data.boxes = 0;
        changes |= data.products.RemoveAll(rule => string.IsNullOrEmpty(rule?.product) || known == null || known(rule.product)) > 0;
        Index();
        if (changes) Mark();
    }

    /// The next threshold on the ladder; 0 is automatic.
    public static int StepThreshold(int now, int way)
    {
        var at = Thresholds.Count(step => step <= now);
        if (way < 0 && at > 0 && Thresholds[at - 1] < now) return Thresholds[at - 1];
        at = Math.Min(at + Math.Sign(way), Thresholds.Length);
        return at <= 0 ? 0 : Thresholds[at - 1];
    }

    public static int StepBoxes(int now, int way)
    {
        if (now > MostBoxes) return way < 0 ? MostBoxes : now;
        return Math.Clamp(now + Math.Sign(way), 0, MostBoxes);
    }

    public string Describe()
    {
        var threshold = data.threshold < 1 ? "auto" : $"{Threshold} units";
        var boxes = data.boxes < 1 ? "auto" : $"{Boxes}";
        return $"threshold {threshold}, boxes {boxes}, {Count(true)} product(s) off, {Count(false)} with their own box count";
    }

    OrderRuleSave? Rule(ProductDefinition? product) => product == null ? null : byId.GetValueOrDefault(product.Id);

    OrderRuleSave Entry(ProductDefinition product)
    {
        if (Rule(product) is { } known) return known;
        var rule = new OrderRuleSave { product = product.Id };
        data.products.Add(rule);
        return byId[product.Id] = rule;
    }

    void Tidy(ProductDefinition product)
    {
        if (Rule(product) is not { off: false, boxes: < 1 } rule) return;
        data.products.Remove(rule);
        byId.Remove(product.Id);
    }

    void Index()
    {
        byId.Clear();
        foreach (var rule in data.products) if (!string.IsNullOrEmpty(rule?.product)) byId[rule.product] = rule;
    }

    void Mark()
    {
        changed?.Invoke();
        Changed?.Invoke();
    }
}
