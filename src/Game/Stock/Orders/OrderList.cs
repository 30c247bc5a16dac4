namespace Pennyway;

/// <summary>What the wholesaler's sheet lists: everything, a group of goods, or only what the shop is short of.</summary>
sealed class OrderList(ShopDirector shop)
{
    public const string MissingTab = "#missing";
    const int SeenAtOnce = 6;                                             // goods that show without scrolling

    readonly List<OrderLine> lines = [];
    Comparer<OrderLine>? urgent;

    public IReadOnlyList<OrderLine> All => lines;
    public List<OrderLine> ShownLines { get; } = [];

    /// <summary>The open tab: a group's key, `MissingTab`, or null for everything.
    /// It outlives the card: the player comes back to where they were.</summary>
    public string? Tab { get; private set; }

    /// <summary>The keys of the groups that have goods.</summary>
    public List<string> Groups { get; private set; } = [];

    /// <summary>Whether groups stand beside the cards: not in the first days, whose few goods are all in sight.</summary>
    public bool ByGroup => !shop.Guided && lines.Count > SeenAtOnce && (shop.Stock.TagsOpen || Groups.Count > 1);

    /// <summary>The licences' department where more goods like the listed ones are sold.</summary>
    public string Rail => Tab == Departments.VendRail || Departments.FloorOf(Tab) > 0 ? Tab! : Departments.FloorRail(0);

    /// <summary>Gathers the lines to show. `back`: opens at the place where it was left, else at what ran out.</summary>
    public void Gather(bool back)
    {
        lines.Clear();
        ShownLines.Clear();
        var goods = shop.Catalog.Products.Where(product => shop.ProductOpen(product) && Ordering.Wholesale(product));
        foreach (var product in goods.OrderBy(Departments.AisleRank))
            lines.Add(new(product, Departments.GroupOf(product)));
        Groups = [.. lines.Select(static line => line.Group!).Distinct().OrderBy(Departments.GroupRank)];

        if (!back && shop.Stock.TagsOpen && lines.Exists(line => shop.Stock.StatusOf(line.Product) == StockStatus.Gone)) Tab = MissingTab;
        var stands = Tab == MissingTab ? shop.Stock.TagsOpen && (back || MissingCount > 0) : Groups.Contains(Tab!);
        if (!ByGroup || !stands) Tab = null;
    }

    /// <summary>Sets the tab at which the next `Gather` opens, to find a product; null: all of them.</summary>
    public void Seek(ProductDefinition? product) => Tab = product == null ? null : Departments.GroupOf(product);

    public void Show(string? tab)
    {
        Tab = tab;
        ShownLines.Clear();
        if (tab == MissingTab)
        {
            ShownLines.AddRange(Urgent());
            return;
        }
        // what a free place waits for stands first: at the end nobody finds it
        var fresh = shop.Ordering.FirstGoods().Select(static line => line.Product).ToHashSet();
        var inTab = lines.Where(line => tab == null || line.Group == tab);
        ShownLines.AddRange(inTab.OrderByDescending(line => fresh.Contains(line.Product!))
            .ThenBy(static line => Departments.GroupRank(line.Group!)));
        if (Promise(tab) is { } license) ShownLines.Add(new(null, tab, license));
    }

    public int MissingCount => lines.Count(IsShort);

    /// <summary>Keeps the open list of missing goods true without moving anything under the player's finger;
    /// answers whether it changed.</summary>
    public bool FollowMissing(bool now)
    {
        if (Tab != MissingTab || !now && Pointer.Down) return false;
        var still = ShownLines.Count(IsShort);
        if (still == ShownLines.Count && still == MissingCount) return false;
        ShownLines.RemoveAll(line => !IsShort(line));
        var shown = ShownLines.ToHashSet();
        ShownLines.AddRange(Urgent().Where(line => !shown.Contains(line)));
        return true;
    }

    bool IsShort(OrderLine line) => StockCount.IsMissing(shop.Stock.StatusOf(line.Product));

    IEnumerable<OrderLine> Urgent() => lines.Where(IsShort).Order(urgent ??= Comparer<OrderLine>.Create(ByNeed));

    // The emptiest first; equals in the catalogue's order.
    int ByNeed(OrderLine one, OrderLine other)
    {
        var (a, b) = (shop.Stock.Of(one.Product), shop.Stock.Of(other.Product));
        var rank = StockCount.MissingRank(a.Status).CompareTo(StockCount.MissingRank(b.Status));
        if (rank != 0) return rank;
        if (!Maths.Near(a.ShelvesCovered, b.ShelvesCovered)) return a.ShelvesCovered.CompareTo(b.ShelvesCovered);
        return shop.Stock.CatalogIndex(one.Product).CompareTo(shop.Stock.CatalogIndex(other.Product));
    }

    // The licence that would bring more to this list: an update of an owned one before a new one.
    License? Promise(string? tab)
    {
        if (!shop.Stock.TagsOpen) return null;
        var chain = Licenses.Chain(Rail == Departments.VendRail ? Licenses.MachineChain : Departments.FloorOf(Rail));
        return Array.Find(chain, license => shop.State.OwnsLicense(license) && shop.Progress.HasUpdate(license) && Fits(license))
            ?? Array.Find(chain, license => !shop.State.OwnsLicense(license) && Fits(license));

        bool Fits(License license) =>
            tab == null || Licenses.Products(license, shop.Catalog).Any(product => Departments.GroupOf(product) == tab);
    }
}
