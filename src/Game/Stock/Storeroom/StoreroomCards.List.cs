/*
 * Fills the right side of the storeroom's card with sorting tabs and a recycled grid of products.
 * BuildList gathers the stock into `lines`, makes the tabs and the grid, and lets Sort put
 * everything in order. MakeRow builds an empty row and registers it in `rows`; BindRow looks it up
 * there and fills it with a product's present figures. Follow, called while the card is open,
 * compares the stock's stamp with the one last shown and rebinds the grid when they differ.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

// The list of everything the shop has on shelves, in the storeroom and on order, sorted as the player likes.
partial class StoreroomCards
{
    const float FactsWidth = 316;                                         // how wide they are beside the product
    const float SignSize = 42;                                            // their pictures

    static readonly Vector2 stockCell = new(456, 140), stockGap = new(12);

    /// <summary>
    /// Keyed by a row's root, since the grid hands BindRow nothing but that node and an index.
    /// MakeRow adds to it and Show empties it.
    /// </summary>
    readonly Dictionary<RectNode, StockRow> rows = [];
    readonly List<(StockSort Sort, Button Button)> tabs = [];
    /// <summary>
    /// Snapshots from when the list was built. Sort orders by these figures, while BindRow takes
    /// just the product from them and asks the stock for the rest.
    /// </summary>
    readonly List<StockSnap> lines = [];
    /// <summary>
    /// Show doesn't reset this, so the list opens again in the order last picked.
    /// </summary>
    StockSort sorting;
    /// <summary>
    /// Stays null when there is nothing to list; Sort and Follow both allow for that.
    /// </summary>
    LazyGrid? grid;
    RectNode? content;
    int signShown;
    float nextLook;

    /// <summary>
    /// While the tags aren't open, pills and bar colours are given None, whatever the real status
    /// is.
    /// </summary>
    StockStatus ShownStatus(in StockSnap snap) => Shop.Stock.TagsOpen ? snap.Status : StockStatus.None;

    void BuildList(RectNode card)
    {
        Shop.Stock.Gather(lines);
        var strip = UIBuild.Anchor(Row(card, 12), TopLeft, new(800, -154), new(930, 74));
        (StockSort Sort, string Name)[] sorts =
        [
            (StockSort.Low, Tr.Get("Azalan")), (StockSort.Aisle, Tr.Get("Reyon")), (StockSort.Name, Tr.Get("Ad")), (StockSort.Most, Tr.Get("En çok")),
        ];
        foreach (var (sort, text) in sorts)
        {
            var tab = Tab(strip, $"Sort_{sort}", text, () => Sort(sort));
            AsWide(tab);
            tabs.Add((sort, tab));
        }
        if (lines.Count > 0)
        {
            (var view, content) = LazyScrollArea(card, 230, 40, 790);
            var cell = WholeRows(view, stockCell, stockGap.Y, 12);
            grid = LazyGrid.Recycled(view, content, cell, stockGap, 2, new(4, 6, 4, 6), MakeRow, BindRow);
        }
        else
        {
            var empty = UIBuild.Text("Empty", card, Tr.Get("Depo boş: Toptancı'dan ısmarla"), 32, Faded);
            empty.Wrap = Wrap.Normal;
            UIBuild.Anchor(empty.Rect, TopLeft, new(800, -420), new(920, 120));
        }
        // Has to come after the tabs and the grid are made: Sort marks the chosen tab and gives
        // the grid its number of rows.
        Sort(sorting);
        (signShown, nextLook) = (Shop.Stock.Stamp, Time.Real + OrderSheet.LookEvery);
    }

    void Sort(StockSort sort)
    {
        sorting = sort;
        // List.Sort doesn't keep equal items in place, so ties fall back on the catalog's order;
        // without that, equal products could change places from one sort to the next.
        lines.Sort((a, b) =>
        {
            var order = Compare(sort, a, b);
            return order != 0 ? order : Shop.Stock.CatalogIndex(a.Product).CompareTo(Shop.Stock.CatalogIndex(b.Product));
        });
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
            // Low compares the rank of the status first, then how full the shelf is, then what is
            // stored. At equal rank 3 of 10 (0.3) comes before 5 of 10 (0.5); of two equally full
            // shelves the one with less in store comes first.
            case StockSort.Low:
                var rank = StockCount.MissingRank(a.Status).CompareTo(StockCount.MissingRank(b.Status));
                if (rank != 0) return rank;
                return Maths.Near(Fullness(a), Fullness(b)) ? a.Stored.CompareTo(b.Stored) : Fullness(a).CompareTo(Fullness(b));
            case StockSort.Aisle:
                var floor = ShopFloors.Of(a.Product).CompareTo(ShopFloors.Of(b.Product));
                return floor != 0 ? floor : Departments.AisleRank(a.Product!).CompareTo(Departments.AisleRank(b.Product!));
            case StockSort.Name: return Alphabet.Compare(a.Product!.DisplayName, b.Product!.DisplayName, Tr.Turkish);
            // The operands are swapped to sort downwards: 12 on the shelf and 30 stored (42) come
            // before 10 and 5 (15).
            default: return (b.OnShelf + b.Stored).CompareTo(a.OnShelf + a.Stored);
        }

        // A product without shelf room counts as 2, which puts it behind a full shelf's 1 at equal
        // rank and avoids a division by zero.
        static float Fullness(in StockSnap snap) => snap.ShelfRoom < 1 ? 2 : snap.OnShelf / (float)snap.ShelfRoom;
    }

    /// <summary>
    /// Makes a row without a product. Its handlers read row.Product when clicked and not when made,
    /// so they act on whichever product the recycled row shows by then.
    /// </summary>
    RectNode MakeRow()
    {
        var root = UIBuild.Panel("Stock", content, CardLip).Rect;
        var face = UIBuild.Panel("Face", root, Color.White, raycast: false);
        UIBuild.Stretch(face.Rect, bottom: 6);
        Rounder(root.Get<Image>()!, 28);
        Rounder(face, 28);
        var halves = UIBuild.Stretch(Row(face.Node, 8), 8, 10, 6, 8);
        var ware = Space(halves, 114, 120);
        var picture = Picture("Icon", ware, null, Middle, new(0, 4), 116);
        var (pill, pillText) = Pill(ware, "Status", Palette.Coral, -4, 84, 122, 36);
        UIBuild.Stretch(pillText.Rect, 3, 3, 3, 1);
        var told = Sized(Column(halves, 2, Align.Left), FactsWidth, 0);
        var name = Text(told, "Name", 32, FactsWidth, 40);
        var shelf = Row(told, 6);
        Picture(shelf, Catalog.Icon("shelf"), SignSize);
        // The bar gets what the shelf's picture and the gap of 6 leave: 316 − 42 − 6 = 268.
        var bar = Sized(UIKit.Bar(shelf, Palette.Mint, out var fill), FactsWidth - SignSize - 6, 38);
        var store = Sized(Row(told, 6), FactsWidth, 50);
        // Declared before it is filled because the plus button's handler, created inside the
        // initializer, refers to `row`; it runs on a click, when the row is complete.
        StockRow row = null!;
        row = new()
        {
            Icon = picture, Pill = pill, PillText = pillText, Fill = fill, Name = name,
            Shelf = Text(bar, "Shelf", 28, FactsWidth - SignSize - 6, 38),
            Box = Picture(store, Catalog.Icon("box"), SignSize), Stored = OneLine(store, "", 30),
            Van = Picture(store, Catalog.Icon("truck"), SignSize), Coming = OneLine(store, "", 30),
            Add = Act(store, "AddBox", "+", Palette.Mint, 84, 50, () =>
            {
                Shop.Ordering.Sheet.AddToCart(row.Product, 1, toast: true);
                Juice.Squash(row.Add.Node, 0.15f, 0.3f);
            }, 44),
        };
        row.Add.Node.Find<Label>()!.AutoSize = false;                     // a plus may be as high as its button
        FullWidth(row.Coming.Rect);                                       // the plus stands at the edge
        row.Name.Bold = row.Shelf.Bold = true;
        row.Shelf.Align = Align.Center;
        root.Add(new Button { Target = face }).Clicked += () =>
        {
            Hud.Voice?.Click();
            // Remembers whether the list was opened from the wholesaler's, so that the product
            // card's cross rebuilds the list with the same way back.
            var back = fromOrders;
            ShowGood(row.Product, () => Show(back));
        };
        rows[root] = row;
        return root;

        static Label Text(Node stack, string name, float size, float width, float height)
        {
            var label = UIBuild.Text(name, stack, "", size, Palette.Ink, Align.Left);
            Sized(label.Rect, width, height);
            return label;
        }
    }

    void BindRow(RectNode root, int index)
    {
        // An unknown root, an index past the end or a line without a product leaves the row as it
        // was.
        if (!rows.TryGetValue(root, out var row) || index >= lines.Count || lines[index].Product is not { } product) return;
        row.Product = product;
        root.Name = "Stock_" + product.Id;
        row.Icon.Sprite = product.Icon;
        row.Icon.Alpha = product.Icon.Alive ? 1 : 0;
        TextFit.Set(row.Name, product.DisplayName, 32, 18, 32);

        // Asked anew and not taken from `lines`, so a rebind shows the stock of this moment.
        var snap = Shop.Stock.Of(product);
        var status = ShownStatus(snap);
        TextFit.Set(row.Shelf, snap.ShelfRoom < 1 ? Tr.Get("Rafta yok") : $"{snap.OnShelf}/{snap.ShelfRoom}", 28, 16, 28);
        StockWords.ShowStored(row.Box, row.Stored, snap.Stored);
        (row.Coming.Text, row.Van.Node.Active) = (snap.OnOrder > 0 ? Number(snap.OnOrder) : "", snap.OnOrder > 0);
        // Max keeps a product without shelf room from dividing by zero, and Clamp holds an
        // overfull shelf at 1: 12 of 10 still draws a full bar.
        var share = Math.Clamp(snap.OnShelf / (float)Math.Max(1, snap.ShelfRoom), 0, 1);
        UIKit.SetBar(row.Fill, share);
        row.Fill.Color = StockWords.BarColor(status, share);
        // Must follow the bar's colour, which still needs the real status; from here on it decides
        // just the pill.
        if (status == StockStatus.ShelfOnly) status = StockStatus.None;   // the pale box says it
        ShowStatus(row.Pill, row.PillText, status, 20, 13);
        row.Add.Node.Active = Shop.Ordering.Orderable(product);
    }

    static void ShowStatus(Image pill, Label text, StockStatus status, float size, float least)
    {
        // None hides the whole pill; colour and text are set all the same, so a recycled row keeps
        // nothing of its last product.
        pill.Node.Active = status != StockStatus.None;
        pill.Color = StockWords.ColorOf(status);
        text.Color = UIBuild.OnBand(pill.Color);
        TextFit.Set(text, StockWords.NameOf(status), size, least, size);
    }

    /// <summary>Keeps the open list in step with the stock.</summary>
    public void Follow()
    {
        // A null grid is ruled out first, and `content` is set together with the grid. The clock
        // is real time, so looks are spaced by LookEvery however fast the game runs.
        if (grid == null || !content.Alive || !Hud.ModalOpen || Time.Real < nextLook) return;
        nextLook = Time.Real + OrderSheet.LookEvery;
        // An unchanged stamp means there is nothing to redraw, and spares the rebind.
        if (Shop.Stock.Stamp == signShown) return;
        signShown = Shop.Stock.Stamp;
        // `lines` is neither gathered nor sorted here, so products keep their places under the
        // player's finger while their figures change.
        grid.Rebind();
        RefreshRoom(grew: false);
    }
}
