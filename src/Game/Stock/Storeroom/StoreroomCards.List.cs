using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// Everything the shop has on shelves, in the storeroom and on order, sorted as the player likes.
partial class StoreroomCards
{
    const float Facts = 130, Sign = 42;                                   // where they begin beside the product; their pictures

    static readonly Vector2 StockCell = new(456, 140), StockGap = new(12);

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
        UIBuild.Anchor(pill.Rect, default, new(4, 6), new(122, 34));
        UIBuild.Stretch(pillText.Rect, 3, 3, 3, 1);
        CardKit.Picture(face.Node, Catalog.Icon("shelf"), Facts + Sign / 2, 70, Sign);
        UIBuild.Anchor(UIKit.Bar(face.Node, Palette.Mint, out var fill), TopLeft, new(Facts + Sign + 6, -53), new(264, 34));
        var row = new StockRow
        {
            Icon = Picture("Icon", face.Node, null, new(0, 0.5f), new(66, 8), 116),
            Pill = pill, PillText = pillText, Fill = fill,
            Name = Text("Name", 30, Facts, -6, 316, 42),
            Shelf = Text("Shelf", 26, Facts + Sign + 6, -53, 264, 34),
            Box = CardKit.Picture(face.Node, Catalog.Icon("box"), Facts + Sign / 2, 118, Sign), Stored = Text("Stored", 32, Facts + Sign + 8, -97, 62, 42),
            Van = CardKit.Picture(face.Node, Catalog.Icon("truck"), Facts + 132, 118, Sign), Coming = Text("Coming", 32, Facts + 156, -97, 60, 42),
            Add = UIBuild.Button("AddBox", face.Node, "+", Palette.Mint, 44, null),
        };
        row.Name.Bold = row.Shelf.Bold = true;
        row.Shelf.Align = Align.Center;
        UIBuild.Anchor(row.Add.Rect, new(1, 0), new(-10, 6), new(84, 56));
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

        Label Text(string name, float size, float x, float y, float wide, float high) => Words(face.Node, name, "", size, Palette.Ink, Align.Left, TopLeft, new(x, y), new(wide, high));
    }

    void BindRow(RectNode root, int index)
    {
        if (!rows.TryGetValue(root, out var row) || index >= lines.Count || lines[index].product is not { } product) return;
        row.Product = product;
        root.Name = "Stock_" + product.Id;
        row.Icon.Sprite = product.Icon;
        row.Icon.Alpha = product.Icon.Alive ? 1 : 0;
        TextFit.Set(row.Name, product.DisplayName, 30, 18, 30);

        var snap = Shop.Stock.Of(product);
        var status = ShownStatus(snap);
        TextFit.Set(row.Shelf, snap.room < 1 ? Tr.Get("Rafta yok") : $"{snap.shelf}/{snap.room}", 26, 16, 26);
        (row.Stored.Text, row.Box.Alpha, row.Stored.Color) = (Number(snap.units), snap.units > 0 ? 1 : 0.4f, snap.units > 0 ? Palette.Ink : Faded);
        (row.Coming.Text, row.Van.Node.Active) = (snap.van > 0 ? Number(snap.van) : "", snap.van > 0);
        var share = Math.Clamp(snap.shelf / (float)Math.Max(1, snap.room), 0, 1);
        UIKit.SetBar(row.Fill, share);
        row.Fill.Color = StockWords.BarColour(status, share);
        if (status == StockStatus.ShelfOnly) status = StockStatus.None;   // the pale carton says it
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
