namespace Pennyway;

/// What the wholesaler's sheet lists: a storey's goods by department, or only what the shop is short of.
sealed class OrderList(MarketDirector shop)
{
    public const string Missing = "#missing";
    const int InSight = 6;                                                // goods that show without scrolling

    readonly List<OrderLine> lines = [];
    Comparer<OrderLine>? urgent;

    public IReadOnlyList<OrderLine> All => lines;
    public List<OrderLine> Shown { get; } = [];

    /// Both outlive the card: the player comes back to where they were. A tab is a department's key, `Missing`, or null for all departments.
    public string? Rail { get; private set; }
    public string? Tab { get; private set; }
    public List<string> Rails { get; private set; } = [];

    /// Departments stand beside the cards: not in the first days, whose few goods are all in sight.
    public bool ByDepartment => !shop.Guided && lines.Count > InSight && (shop.Stock.TagsOpen || lines.GroupBy(line => line.Rail).Any(rail => rail.DistinctBy(line => line.Dept).Skip(1).Any()));

    /// `back`: opens at the place where it was left, else at what ran out.
    public void Gather(bool back)
    {
        lines.Clear();
        Shown.Clear();
        foreach (var product in shop.Catalog.Products.Where(product => shop.ProductOpen(product) && Ordering.Wholesale(product)).OrderBy(Departments.AisleRank))
            lines.Add(new(product, Departments.RailOf(product), Departments.DeptOf(product)));
        Rails = [.. lines.Select(line => line.Rail).Distinct().OrderBy(Departments.RailOrder)];
        if (Rails.Count == 0) Rails.Add(Departments.FloorRail(0));

        if (!back && shop.Stock.TagsOpen && lines.Find(line => shop.Stock.StatusOf(line.Product) == StockStatus.Gone) is { } gone)
            (Rail, Tab) = (gone.Rail, Missing);
        if (Rail == null || !Rails.Contains(Rail)) Rail = Rails[0];
        if (!back && Tab == Missing && MissingCount == 0) Tab = null;
        if (shop.Guided) Rail = Rails[0];
        if (!ByDepartment) Tab = null;
    }

    /// Where the next `Gather` opens.
    public void Seek(ProductDefinition? product) => (Rail, Tab) = product == null ? (Rail, null) : (Departments.RailOf(product), Departments.DeptOf(product));

    /// Once more: everything it has.
    public void ChooseRail(string rail)
    {
        if (rail == Rail) Tab = null;
        Rail = rail;
    }

    /// The open storey's departments that have goods. One alone needs no tab.
    public List<string> Chips()
    {
        List<string> found = [];
        foreach (var one in Departments.Of(Rail)) if (lines.Exists(line => OnRail(line) && line.Dept == one.Key)) found.Add(one.Key);
        if (lines.Exists(line => OnRail(line) && line.Dept == Departments.OtherKey)) found.Add(Departments.OtherKey);
        if (shop.Guided || found.Count < 2) found.Clear();
        if (Tab == Missing ? !shop.Stock.TagsOpen : !found.Contains(Tab!)) Tab = null;
        return found;
    }

    public void Show(string? tab)
    {
        Tab = tab;
        Shown.Clear();
        if (tab == Missing)
        {
            Shown.AddRange(Urgent());
            return;
        }
        Shown.AddRange(lines.Where(line => OnRail(line) && (tab == null || line.Dept == tab)));
        if (Promise(tab) is { } license) Shown.Add(new(null, Rail!, tab, license));
    }

    public int MissingCount
    {
        get
        {
            var missing = 0;
            foreach (var line in lines) if (OnRail(line) && IsShort(line)) missing++;
            return missing;
        }
    }

    /// Keeps the open list of missing goods true without moving anything under the player's finger; answers whether it changed.
    public bool FollowMissing(bool now)
    {
        if (Tab != Missing || !now && Pointer.Down) return false;
        var still = Shown.Count(IsShort);
        if (still == Shown.Count && still == MissingCount) return false;
        Shown.RemoveAll(line => !IsShort(line));
        var shown = Shown.ToHashSet();
        Shown.AddRange(Urgent().Where(line => !shown.Contains(line)));
        return true;
    }

    bool IsShort(OrderLine line) => StockCount.IsMissing(shop.Stock.StatusOf(line.Product));
    bool OnRail(OrderLine line) => line.Rail == Rail;

    IEnumerable<OrderLine> Urgent() => lines.Where(line => OnRail(line) && IsShort(line)).Order(urgent ??= Comparer<OrderLine>.Create(ByNeed));

    /// The emptiest first; equals in the catalogue's order.
    int ByNeed(OrderLine one, OrderLine other)
    {
        var (a, b) = (shop.Stock.Of(one.Product), shop.Stock.Of(other.Product));
        var rank = StockCount.MissingRank(a.status).CompareTo(StockCount.MissingRank(b.status));
        if (rank != 0) return rank;
        return Maths.Near(a.Left, b.Left) ? shop.Stock.CatalogIndex(one.Product).CompareTo(shop.Stock.CatalogIndex(other.Product)) : a.Left.CompareTo(b.Left);
    }

    /// The licence that would bring more to this list: an update of an owned one before a new one.
    License? Promise(string? dept)
    {
        if (!shop.Stock.TagsOpen) return null;
        var floor = Departments.FloorOf(Rail);
        var chain = Licenses.Chain(floor < 0 ? Licenses.MachineChain : floor);
        return Array.Find(chain, license => shop.State.OwnsLicense(license) && shop.Progress.HasUpdate(license) && Fits(license))
            ?? Array.Find(chain, license => !shop.State.OwnsLicense(license) && Fits(license));

        bool Fits(License license) => Departments.RailOf(license, shop.Catalog) == Rail && (dept == null || Departments.DeptOf(license, shop.Catalog) == dept);
    }
}
