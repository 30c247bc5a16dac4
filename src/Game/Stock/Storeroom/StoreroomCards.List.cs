using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// Everything the shop has on shelves, in the storeroom and on order, sorted as the player likes.
partial class StoreroomCards
{
    static readonly Vector2 StockCell = new(456, 140), StockGap = new(12);
    static readonly Color ComingInk = Color.Hex("4FA87E");

    readonly Dictionary<RectNode, StockRow> rows = [];
    readonly List<(StockSort Sort, Button Button)> tabs = [];
    readonly List<StockSnap> lines = [];
    StockSort sorting;
    LazyGrid? grid;
    RectNode? content;
    int signShown;
    float nextLook;

    StockStatus ShownStatus(in StockSnap snap) => Shop.Stock.TagsOpen ? snap.status : StockStatus.None;

    void BuildList(RectNode card)
    {
        Shop.Stock.Gather(lines);
        var strip = UIBuild.Anchor(UIBuild.Rect("Sorts", card), TopLeft, new(800, -146), new(930, 78));
        float x = 0;
        foreach (var (sort, text) in ((StockSort, string)[])[(StockSort.Low, Tr.Get("Azalan")), (StockSort.Aisle, Tr.Get("Reyon")), (StockSort.Name, Tr.Get("Ad")), (StockSort.Most, Tr.Get("En çok"))])
        {
            var tab = Tab(strip, $"Sort_{sort}", text, () => Sort(sort));
            var wide = Math.Clamp(17 * text.Length + 96, 150, 300);
            UIBuild.Anchor(tab.Rect, TopLeft, new(x, -8), new(wide, 74));
            tabs.Add((sort, tab));
            x += wide + 12;
        }
        if (lines.Count > 0)
        {
            (var view, content) = LazyScrollArea(card, 230, 40, 790);
            grid = LazyGrid.Recycled(view, content, WholeRows(view, StockCell, StockGap.Y, 12), StockGap, 2, new(4, 6, 4, 6), MakeRow, BindRow);
        }
        else
        {
            var empty = UIBuild.Text("Empty", card, Tr.Get("Depo boş: Toptancı'dan sipariş ver"), 32, Faded);
            empty.Wrap = Wrap.Normal;
            UIBuild.Anchor(empty.Rect, TopLeft, new(800, -420), new(920, 120));
        }
        Sort(sorting);
        (signShown, nextLook) = (Shop.Stock.Stamp, Time.Real + OrderSheet.LookAgain);
    }

    void Sort(StockSort sort)
    {
        sorting = sort;
        lines.Sort((a, b) => Compare(sort, a, b) is not 0 and var order ? order : Shop.Stock.CatalogIndex(a.product).CompareTo(Shop.Stock.CatalogIndex(b.product)));
        foreach (var (own, tab) in tabs)
        {
            UIKit.SetTab(tab, own == sort);
        }
        grid?.Reset(lines.Count);
    }

    static int Compare(StockSort sort, in StockSnap a, in StockSnap b)
    {
        switch (sort)
        {
            case StockSort.Low:
                var rank = StockCount.MissingRank(a.status).CompareTo(StockCount.MissingRank(b.status));
                if (rank != 0) return rank;
                return Maths.Near(Fullness(a), Fullness(b)) ? a.units.CompareTo(b.units) : Fullness(a).CompareTo(Fullness(b));
            case StockSort.Aisle:
                var floor = ShopFloors.Of(a.product).CompareTo(ShopFloors.Of(b.product));
                return floor != 0 ? floor : Departments.AisleRank(a.product!).CompareTo(Departments.AisleRank(b.product!));
            case StockSort.Name: return Alphabet.Compare(a.product!.DisplayName, b.product!.DisplayName, Tr.Turkish);
            default: return (b.shelf + b.units).CompareTo(a.shelf + a.units);
        }

        static float Fullness(in StockSnap snap) => snap.room < 1 ? 2 : snap.shelf / (float)snap.room;
    }

    RectNode MakeRow()
    {
        var root = UIBuild.Panel("Stock", content, CardLip).Rect;
        var face = UIBuild.Panel("Face", root, Color.White, raycast: false);
        UIBuild.Stretch(face.Rect, bottom: 6);
        Rounder(root.Get<Image>()!, 28);
        Rounder(face, 28);
        var (pill, pillText) = Pill(face.Node, "Status", Palette.Coral, 0, 0, 0, 0);
        UIBuild.Anchor(pill.Rect, default, new(2, 4), new(114, 32));
        UIBuild.Stretch(pillText.Rect, 3, 3, 3, 1);
        var row = new StockRow
        {
            Icon = Picture("Icon", face.Node, null, new(0, 0.5f), new(62, 8), 96),
            Pill = pill, PillText = pillText,
            Name = Text("Name", 28, TopLeft, new(124, -8), new(226, 40)),
            Coming = Text("Coming", 22, Vector2.One, new(-12, -4), new(120, 28)),
            Shelf = Text("Shelf", 26, TopLeft, new(124, -46), new(226, 34)),
            Bar = UIBuild.Anchor(UIKit.Bar(face.Node, Palette.Mint, out var fill), TopLeft, new(124, -82), new(222, 18)), Fill = fill,
            Depot = Text("Depot", 24, default, new(126, 2), new(320, 32)),
            Add = UIBuild.Button("AddBox", face.Node, "+", Palette.Mint, 44, null),
        };
        row.Name.Bold = true;
        (row.Coming.Align, row.Coming.Color) = (Align.Right, ComingInk);
        UIBuild.Anchor(row.Add.Rect, new(1, 0.5f), new(-10, 4), new(84, 78));
        row.Add.Clicked += () =>
        {
            Shop.Ordering.Sheet.AddToCart(row.Product, 1, toast: true);
            Juice.Squash(row.Add.Node, 0.15f, 0.3f);
        };
        root.Add(new Button { Target = face }).Clicked += () =>
        {
            Hud.Voice?.Click();
            var back = fromOrders;
            ShowGood(row.Product, () => Show(back));
        };
        rows[root] = row;
        return root;

        Label Text(string name, float size, Vector2 anchor, Vector2 at, Vector2 box)
        {
            var text = UIBuild.Text(name, face.Node, "", size, Palette.Ink, Align.Left);
            UIBuild.Anchor(text.Rect, anchor, at, box);
            return text;
        }
    }

    void BindRow(RectNode root, int index)
    {
        if (!rows.TryGetValue(root, out var row) || index >= lines.Count || lines[index].product is not { } product) return;
        row.Product = product;
        root.Name = "Stock_" + product.Id;
        row.Icon.Sprite = product.Icon;
        row.Icon.Alpha = product.Icon.Alive ? 1 : 0;
        TextFit.Set(row.Name, product.DisplayName, 28, 16, 28);

        var snap = Shop.Stock.Of(product);
        var status = ShownStatus(snap);
        TextFit.Set(row.Coming, snap.van < 1 ? "" : Tr.F("Yolda {0} koli", snap.van), 22, 14, 22);
        TextFit.Set(row.Shelf, StockWords.OnShelves(snap, status), 26, 16, 26);
        TextFit.Set(row.Depot, StockWords.InStore(snap), 24, 15, 24);
        row.Bar.Active = snap.room >= 1;
        var share = Math.Clamp(snap.shelf / (float)Math.Max(1, snap.room), 0, 1);
        UIKit.SetBar(row.Fill, share);
        row.Fill.Color = StockWords.BarColour(status, share);
        ShowStatus(row.Pill, row.PillText, status, 20, 13);
        row.Add.Node.Active = Shop.Ordering.Orderable(product);
    }

    static void ShowStatus(Image pill, Label text, StockStatus status, float size, float least)
    {
        pill.Node.Active = status != StockStatus.None;
        pill.Color = StockWords.ColourOf(status);
        text.Color = UIBuild.OnBand(pill.Color);
        TextFit.Set(text, StockWords.NameOf(status), size, least, size);
    }

    /// Follows the stock while the card is open.
    public void Follow()
    {
        if (grid == null || !content.Alive || !Hud.ModalOpen || Time.Real < nextLook) return;
        nextLook = Time.Real + OrderSheet.LookAgain;
        if (Shop.Stock.Stamp == signShown) return;
        signShown = Shop.Stock.Stamp;
        grid.Rebind();
        RefreshRoom(grew: false);
    }
}
