using static Pennyway.CardKit;

namespace Pennyway;

/// What the sheet lists: by storey, by department, or only what the shop is short of.
partial class OrderSheet
{
    const string MissingKey = "#missing";
    const int VendingChain = 4;                                           // of the licences

    bool IsShort(OrderLine line) => StockKeeping.IsMissing(Shop.Stock.StatusOf(line.Product));
    bool OnOrderRail(OrderLine line) => line.Rail == orderRail;

    /// All goods of one licence together, in the licences' order; what no licence covers comes last, by storey.
    void GatherOrderLines()
    {
        orderLines.Clear();
        foreach (var product in Catalog.Products.Where(product => Shop.ProductOpen(product) && Ordering.Wholesale(product)).OrderBy(AisleRank))
            orderLines.Add(new(product, Departments.RailOf(product), Departments.DeptOf(product)));
    }

    public static int AisleRank(ProductDefinition product) =>
        Licenses.Of(product) is { } licence ? Array.IndexOf(Licenses.All, licence) : Licenses.All.Length + ShopFloors.Of(product);

    /// Where the sheet opens: where it was left, or at what ran out.
    void ChooseOrderPlace(List<string> rails, bool back)
    {
        if (!back && Shop.Stock.TagsOpen && orderLines.Find(line => Shop.Stock.StatusOf(line.Product) == StockStatus.Gone) is { } gone)
            (orderRail, orderTab) = (gone.Rail, MissingKey);
        if (orderRail == null || !rails.Contains(orderRail)) orderRail = rails[0];
        if (!back && orderTab == MissingKey && MissingCount() == 0) orderTab = null;
        if (Guided) (orderRail, orderTab) = (rails[0], null);
    }

    void PickOrderRail(string rail)
    {
        Voice?.Click();
        if (rail != orderRail) ShowOrderRail(rail);
    }

    void ShowOrderRail(string rail)
    {
        orderRail = rail;
        PickRail(orderRailItems, rail);
        BuildOrderChips();
        ShowOrderTab(orderTab);
        RefreshOrderBadges();
    }

    /// Null: all departments.
    void ShowOrderTab(string? tab)
    {
        orderTab = tab;
        orderShown.Clear();
        if (tab == MissingKey) orderShown.AddRange(orderLines.Where(line => OnOrderRail(line) && IsShort(line)).Order(missingOrder ??= Comparer<OrderLine>.Create(MissingOrder)));
        else
        {
            orderShown.AddRange(orderLines.Where(line => OnOrderRail(line) && (tab == null || line.Dept == tab)));
            if (TeaserPack(tab) is { } licence) orderShown.Add(new(null, orderRail!, tab, licence));
        }
        PickTab(orderTabs, tab);
        UIBuild.SetLabel(orderFill, Tr.Get(tab == MissingKey ? "Eksikleri ekle" : "Sepeti doldur"));
        NoteEmptyOrders();
        orderGrid!.Reset(orderShown.Count);
    }

    void NoteEmptyOrders()
    {
        orderEmptyNote!.Node.Active = orderShown.Count == 0;
        orderEmptyNote.Text = orderTab == MissingKey ? Tr.Get("Eksik ürün yok: raflar ve depo yeterli") : "";
    }

    Comparer<OrderLine>? missingOrder;

    int MissingCount()
    {
        var missing = 0;
        foreach (var line in orderLines) if (OnOrderRail(line) && IsShort(line)) missing++;
        return missing;
    }

    /// The emptiest first; equals in the catalogue's order.
    int MissingOrder(OrderLine one, OrderLine other)
    {
        var (a, b) = (Shop.Stock.Of(one.Product), Shop.Stock.Of(other.Product));
        var rank = StockKeeping.MissingRank(a.status).CompareTo(StockKeeping.MissingRank(b.status));
        if (rank != 0) return rank;
        return Maths.Near(a.Left, b.Left) ? Shop.Stock.CatalogIndex(one.Product).CompareTo(Shop.Stock.CatalogIndex(other.Product)) : a.Left.CompareTo(b.Left);
    }

    /// Keeps the open list of missing goods true without moving anything under the player's finger.
    void FollowMissingList(bool now)
    {
        if (orderTab != MissingKey || !now && Pointer.Down) return;
        var still = orderShown.Count(IsShort);
        if (still == orderShown.Count && still == MissingCount()) return;
        orderShown.RemoveAll(line => !IsShort(line));
        var shown = orderShown.ToHashSet();
        orderShown.AddRange(orderLines.Where(line => OnOrderRail(line) && !shown.Contains(line) && IsShort(line)).Order(missingOrder ??= Comparer<OrderLine>.Create(MissingOrder)));
        NoteEmptyOrders();
        orderGrid!.Resize(orderShown.Count);
    }

    /// The licence that would bring more to this list: an update of an owned one before a new one.
    License? TeaserPack(string? dept)
    {
        if (!Shop.Stock.TagsOpen) return null;
        var floor = Departments.FloorOf(orderRail);
        var chain = Licenses.Chain(floor < 0 ? VendingChain : floor);
        return Array.Find(chain, licence => Shop.State.OwnsLicense(licence) && Shop.Progress.HasUpdate(licence) && Fits(licence))
            ?? Array.Find(chain, licence => !Shop.State.OwnsLicense(licence) && Fits(licence));

        bool Fits(License licence) => Departments.RailOf(licence, Catalog) == orderRail && (dept == null || Departments.DeptOf(licence, Catalog) == dept);
    }
}
