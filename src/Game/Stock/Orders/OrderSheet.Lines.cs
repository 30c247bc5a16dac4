using static Pennyway.CardKit;

namespace Pennyway;

/// What the sheet lists: by storey, by department, or only what the shop is short of.
partial class OrderSheet
{
    const string MissingKey = "#missing";

    bool IsShort(OrderLine line) => StockCount.IsMissing(Shop.Stock.StatusOf(line.Product));
    bool OnRail(OrderLine line) => line.Rail == openRail;

    /// All goods of one licence together, in the licences' order; what no licence covers comes last, by storey.
    void GatherLines()
    {
        lines.Clear();
        foreach (var product in Catalog.Products.Where(product => Shop.ProductOpen(product) && Ordering.Wholesale(product)).OrderBy(AisleRank))
            lines.Add(new(product, Departments.RailOf(product), Departments.DeptOf(product)));
    }

    public static int AisleRank(ProductDefinition product) =>
        Licenses.Of(product) is { } licence ? Array.IndexOf(Licenses.All, licence) : Licenses.All.Length + ShopFloors.Of(product);

    /// Where the sheet opens: where it was left, or at what ran out.
    void ChoosePlace(List<string> rails, bool back)
    {
        if (!back && Shop.Stock.TagsOpen && lines.Find(line => Shop.Stock.StatusOf(line.Product) == StockStatus.Gone) is { } gone)
            (openRail, openTab) = (gone.Rail, MissingKey);
        if (openRail == null || !rails.Contains(openRail)) openRail = rails[0];
        if (!back && openTab == MissingKey && MissingCount() == 0) openTab = null;
        if (Guided) openRail = rails[0];
        if (!Chipped) openTab = null;
    }

    void ChooseRail(string rail)
    {
        Voice?.Click();
        if (rail == openRail) openTab = null;                             // everything it has
        ShowRail(rail);
    }

    void ShowRail(string rail)
    {
        openRail = rail;
        PickRail(railItems, rail);
        BuildChips();
        ShowTab(openTab);
        RefreshBadges();
    }

    /// Null: all departments.
    void ShowTab(string? tab)
    {
        openTab = tab;
        listed.Clear();
        if (tab == MissingKey) listed.AddRange(lines.Where(line => OnRail(line) && IsShort(line)).Order(missing ??= Comparer<OrderLine>.Create(Missing)));
        else
        {
            listed.AddRange(lines.Where(line => OnRail(line) && (tab == null || line.Dept == tab)));
            if (TeaserPack(tab) is { } licence) listed.Add(new(null, openRail!, tab, licence));
        }
        PickTab(tabs, tab);
        UIBuild.SetLabel(fill, Tr.Get(tab == MissingKey ? "Eksikleri ekle" : "Sepeti doldur"));
        NoteEmpty();
        grid!.Reset(listed.Count);
    }

    void NoteEmpty()
    {
        emptyNote!.Node.Active = listed.Count == 0;
        emptyNote.Text = openTab == MissingKey ? Tr.Get("Eksik ürün yok: raflar ve depo yeterli") : "";
    }

    Comparer<OrderLine>? missing;

    int MissingCount()
    {
        var missing = 0;
        foreach (var line in lines) if (OnRail(line) && IsShort(line)) missing++;
        return missing;
    }

    /// The emptiest first; equals in the catalogue's order.
    int Missing(OrderLine one, OrderLine other)
    {
        var (a, b) = (Shop.Stock.Of(one.Product), Shop.Stock.Of(other.Product));
        var rank = StockCount.MissingRank(a.status).CompareTo(StockCount.MissingRank(b.status));
        if (rank != 0) return rank;
        return Maths.Near(a.Left, b.Left) ? Shop.Stock.CatalogIndex(one.Product).CompareTo(Shop.Stock.CatalogIndex(other.Product)) : a.Left.CompareTo(b.Left);
    }

    /// Keeps the open list of missing goods true without moving anything under the player's finger.
    void FollowMissingList(bool now)
    {
        if (openTab != MissingKey || !now && Pointer.Down) return;
        var still = listed.Count(IsShort);
        if (still == listed.Count && still == MissingCount()) return;
        listed.RemoveAll(line => !IsShort(line));
        var shown = listed.ToHashSet();
        listed.AddRange(lines.Where(line => OnRail(line) && !shown.Contains(line) && IsShort(line)).Order(missing ??= Comparer<OrderLine>.Create(Missing)));
        NoteEmpty();
        grid!.Resize(listed.Count);
    }

    /// The licence that would bring more to this list: an update of an owned one before a new one.
    License? TeaserPack(string? dept)
    {
        if (!Shop.Stock.TagsOpen) return null;
        var floor = Departments.FloorOf(openRail);
        var chain = Licenses.Chain(floor < 0 ? Licenses.MachineChain : floor);
        return Array.Find(chain, licence => Shop.State.OwnsLicense(licence) && Shop.Progress.HasUpdate(licence) && Fits(licence))
            ?? Array.Find(chain, licence => !Shop.State.OwnsLicense(licence) && Fits(licence));

        bool Fits(License licence) => Departments.RailOf(licence, Catalog) == openRail && (dept == null || Departments.DeptOf(licence, Catalog) == dept);
    }
}
