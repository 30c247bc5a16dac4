using static Pennyway.CardKit;
using static Pennyway.ListKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>Goods on boards, as they stand in the shop: what is set for one hangs as a tag over the board's lip, and a tap chooses one.
/// All pictures lie in one layer over all boards: each is a texture of its own, and would else cost two draws.</summary>
sealed class GoodsShelf
{
    const float BelowTag = 10;                                            // canvas units, free below a tag
    const float TallestPicture = 260;                                     // canvas units: larger, a picture blurs

    public static readonly Color ChosenGround = Color.Hex("E6F3FD");
    public static readonly Color Ring = Color.Hex("5AA9EA");

    readonly List<ProductDefinition> goods;
    readonly Action<RectNode, ProductDefinition> hang;
    readonly Action<ProductDefinition> tapped;
    readonly RectNode boards, wares;
    readonly LazyGrid grid;
    readonly int columns;
    readonly float tagHeight;
    readonly Dictionary<ProductDefinition, Image> pictures = [];

    /// <summary>Builds the boards on a card, whose edges are as far away as for every
    /// scrolling list. `hang` puts a product's tag on its place, by `Tag`.</summary>
    public GoodsShelf(RectNode card, float top, float bottom, float left, int columns, float height, float tagHigh,
        List<ProductDefinition> goods, Action<RectNode, ProductDefinition> hang, Action<ProductDefinition> tapped)
    {
        (this.goods, this.hang, this.tapped, this.columns, this.tagHeight) = (goods, hang, tapped, columns, tagHigh);
        var (view, content) = LazyScrollArea(card, top, bottom, left);
        boards = UIBuild.Anchor(UIBuild.Rect("Boards", content), TopMiddle, default, default);
        wares = UIBuild.Anchor(UIBuild.Rect("Wares", content), TopMiddle, default, default);
        Cell = WholeRows(view, new(MathF.Floor(view.Viewport!.Area.Width / columns), height), 0);
        grid = LazyGrid.Kept(view, content, Cell, default, columns, default, AddPlace);
    }

    /// <summary>Whether the ring round the chosen one ends at its board, because its tag is narrow or there is none.</summary>
    public bool RingOnBoard { get; init; }

    public Vector2 Cell { get; }
    public ProductDefinition? Chosen { get; private set; }

    float BoardTop => Cell.Y - BelowTag - tagHeight - 4;                   // the board's upper edge

    /// <summary>Shows the list anew, after it has changed.</summary>
    public void Reset()
    {
        foreach (var picture in pictures.Values) picture.Node.DestroyNow();
        pictures.Clear();
        if (Chosen == null || !goods.Contains(Chosen)) Chosen = goods.FirstOrDefault();
        EmptyBoards();
        grid.Reset(goods.Count);
    }

    public void Choose(ProductDefinition product)
    {
        var before = Chosen;
        Chosen = product;
        if (before != null && before != product) Refill(before);
        Refill(product);
        if (pictures.TryGetValue(product, out var picture)) Juice.Squash(picture.Node, 0.12f, 0.3f);
    }

    /// <summary>Takes the ring away from whatever is chosen.</summary>
    public void ChooseNone()
    {
        if (Chosen is not { } before) return;
        Chosen = null;
        Refill(before);
    }

    /// <summary>Hangs a product's tag anew.</summary>
    public void Refill(ProductDefinition product)
    {
        if (grid.At(goods.IndexOf(product)) is { } place) Fill(place, product);
    }

    public void RefillAll()
    {
        foreach (var product in goods) Refill(product);
    }

    /// <summary>Scrolls until a product is in sight, with the row before it.</summary>
    public void Reveal(ProductDefinition product)
    {
        if (goods.IndexOf(product) is >= 0 and var at) grid.ScrollTo(Math.Max(0, at - columns));
    }

    /// <summary>Pales the picture of a product that is left out.</summary>
    public void Pale(ProductDefinition product) => pictures[product].Alpha = 0.4f;

    /// <summary>Hangs a slip of paper over the board's lip; without a width of its own it is as wide as the place allows.</summary>
    public RectNode Tag(RectNode place, string text, Color paper, float width = 0, float letters = 30)
    {
        if (width <= 0) width = MathF.Min(Cell.X - 18, 190);
        return PaperTag(place, text, paper, (Cell.X - width) / 2, Cell.Y - BelowTag - tagHeight, width, tagHeight, letters);
    }

    // The shelf goes on where the goods end.
    void EmptyBoards()
    {
        for (var i = boards.Children.Count - 1; i >= 0; i--) boards.Children[i].DestroyNow();
        int full = goods.Count / columns, last = goods.Count % columns;
        var filled = full + Math.Min(last, 1);
        var rows = Math.Max(filled, Maths.Round(grid.Viewport.Area.Height / Cell.Y));
        for (var row = full; row < rows; row++)
        {
            var taken = row == full ? last : 0;
            var left = full > 0 ? 0 : (columns - taken) / 2f;             // one row alone stands in the middle
            if (left > 0) Plank(row, 0, left);
            Plank(row, left + taken, columns - left - taken);
        }

        void Plank(int row, float from, float places) =>
            Board(boards, (from - columns / 2f) * Cell.X, row * Cell.Y + BoardTop, places * Cell.X);
    }

    RectNode AddPlace(RectNode content, int index)
    {
        var product = goods[index];
        var place = UIBuild.Anchor(UIBuild.Rect("Goods_" + product.Id, content), TopLeft, default, Cell);
        place.Add(new Image { Color = Clear });
        place.Add(new Button { Tinted = false, Clicked = () => tapped(product) });
        pictures[product] = Ware(product, index % columns, index / columns);
        UIBuild.ToFront(wares);
        Fill(place, product);
        return place;
    }

    Image Ware(ProductDefinition product, int column, int row)
    {
        var tall = MathF.Min(MathF.Min(BoardTop - 4, Cell.X - 8), TallestPicture);
        var used = Math.Min(columns, goods.Count);
        var x = Cell.X * (column - (used - 1) / 2f);
        var y = -row * Cell.Y - BoardTop - 0.055f * tall + tall / 2;
        return Picture("Ware", wares, product.Icon, TopMiddle, new(x, y), tall);
    }

    void Fill(RectNode place, ProductDefinition product)
    {
        for (var i = place.Children.Count - 1; i >= 0; i--) place.Children[i].DestroyNow();
        if (product == Chosen)
        {
            var height = RingOnBoard ? BoardTop + BoardHeight : Cell.Y;
            PatchAt(place, "Ring", Ring, 3, 2, Cell.X - 6, height - 4, 26);
            PatchAt(place, "Ground", ChosenGround, 9, 8, Cell.X - 18, height - 16, 21);
        }
        Board(place, 0, BoardTop, Cell.X);
        pictures[product].Alpha = 1;
        hang(place, product);
    }
}
