using static Pennyway.CardKit;

namespace Pennyway;

/// The details of the player's rules: what holds for everything, shown as a shelf that empties, beside a list with each product's own.
abstract class RulesCard<TRow>(MarketDirector shop) : HudPart(shop) where TRow : class, IProductRule, new()
{
    const float Left = 36, Top = 146, ColumnWide = 620, ColumnHigh = 768;
    const float RowGap = 14;
    const int ShelfPlaces = 10;

    static readonly Color off = Color.Hex("F3EBE2"), shadow = new(0.35f, 0.27f, 0.31f, 0.16f), board = Color.Hex("D8A56C");

    readonly List<ProductDefinition> listed = [];
    Vector2 rowSize = new(1016, 118);
    LazyGrid list = null!;
    Button reset = null!;

    protected List<ProductDefinition> All { get; } = [];
    protected RectNode Column { get; private set; } = null!;
    protected abstract ProductRules<TRow> Rules { get; }

    /// `none`: said when there is no product; `restored`: once all is automatic again.
    protected RectNode Open(string icon, string title, Color band, IEnumerable<ProductDefinition> products, string none, string restored, float listTop, Action back)
    {
        Voice?.Click();
        All.Clear();
        All.AddRange(products);
        var card = Hud.OpenModal(new(1760, 960));
        Reset(Header(card, icon, Tr.Get(title), band), Tr.Get(restored));
        Hud.CloseThen(card, back);
        Column = Lay(UIKit.Well(card).Rect, Left, Top, ColumnWide, ColumnHigh);
        var (view, content) = LazyScrollArea(card, top: listTop, bottom: 54, left: 696);
        rowSize = WholeRows(view, rowSize, RowGap);
        list = LazyGrid.Kept(view, content, rowSize, new(0, RowGap), 1, default, Row);
        if (All.Count == 0) Say(card, Tr.Get(none), PlainText, 730, 460, 960, 120, SoftInk, Align.Center);
        Refresh();
        return card;
    }

    /// Asks once more, and shows only with something to put back.
    void Reset(RectNode header, string restored)
    {
        var asked = false;
        reset = Act(header, "Reset", Tr.Get("Hepsi otomatik"), Palette.Cream, 1210, 12, 390, 84, () =>
        {
            if (asked)
            {
                Rules.Reset(id => Catalog.Product(id) != null);
                Hud.Toast(restored);
            }
            asked = !asked;
            UIBuild.SetLabel(reset, Tr.Get(asked ? "Emin misin?" : "Hepsi otomatik"));
            UIBuild.SetColour(reset, asked ? Palette.Coral : Palette.Cream);
            Changed();
        }, SmallText);
    }

    void Changed()
    {
        Voice?.Click();
        Refresh();
        for (var i = 0; i < listed.Count; i++) if (list.At(i) is { } row) Fill(row, listed[i]);
    }

    void Refresh()
    {
        reset.Node.Active = !Rules.Default;
        Clear(Column);
        General();
    }

    // For everything -----------------------------------------------------------------------------------------------------

    protected abstract void General();

    /// From which stock down: what may be left stands in colour.
    protected void Shelf(string question, Func<int, int, int> ladder)
    {
        var threshold = Rules.Threshold;
        Say(Column, Tr.Get(question), SmallText, 36, 16, 540, 44).Bold = true;
        Lay(Rounder(UIBuild.Panel("Board", Column, board, raycast: false), 8).Rect, 30, 160, 560, 16);
        for (var i = 0; i < ShelfPlaces; i++)
        {
            var unit = Picture(Column, All.Count > 0 ? All[0].Icon : null, 66 + 54 * i, 122, 82);
            if (i >= (threshold < 1 ? ShelfPlaces : threshold)) unit.Color = shadow;
        }
        Stepper("Threshold", 182, Limit(threshold), threshold, ladder, Rules.SetThreshold);
    }

    protected void Stepper(string name, float y, string text, int value, Func<int, int, int> ladder, Action<int> set) =>
        Ladder(Tile(Column, name, 24, y, 572, 108), 10, 9, 552, text, way => ladder(value, way) != value, way => Turn(() => set(ladder(value, way))));

    protected void Turn(Action rule)
    {
        rule();
        Changed();
    }

    protected static string Limit(int units) => units < 1 ? Tr.Get("Otomatik") : Tr.F("{0} adet ve altı", units);

    // Product by product -------------------------------------------------------------------------------------------------

    protected void List(IEnumerable<ProductDefinition> products)
    {
        listed.Clear();
        listed.AddRange(products);
        list.Reset(listed.Count);
    }

    RectNode Row(RectNode content, int index)
    {
        var row = UIBuild.Anchor(UIBuild.Rect("Rule_" + listed[index].Id, content), TopLeft, default, rowSize);
        Fill(row, listed[index]);
        return row;
    }

    void Fill(RectNode row, ProductDefinition product)
    {
        Clear(row);
        var (auto, own) = (Rules.Auto(product), Rules.Own(product));
        var (have, room, due, text, hint) = About(product, own);
        var face = Tile(row, "Face", 0, 0, rowSize.X, rowSize.Y, auto ? null : off);
        Picture(face, product.Icon, 66, 54, 92, auto ? 1 : 0.5f);
        Say(face, product.DisplayName, PlainText, 126, 6, 330, 52, auto ? null : SoftInk).Bold = true;
        var bar = UIKit.Bar(face, due ? Palette.Coral : Palette.Mint, out var fill);
        Lay(bar, 126, 66, 230, 26);
        UIKit.SetBar(fill, have / (float)Math.Max(1, Math.Max(room, have)));
        Say(face, Tr.F("{0} adet", have), SmallText, 368, 58, 190, 40, SoftInk).Bold = true;
        if (auto && hint != null) Say(face, hint, 22, 126, 88, 430, 30, SoftInk);
        Ladder(face, 566, 12, 430, auto ? text : Tr.Get("Kapalı|otomatik"), way => way < 0 ? auto : !auto || OwnStep(own, way) != own, way => Turn(() =>
        {
            if (!auto || way < 0 && own < 1) Rules.SetAuto(product, !auto);
            else Rules.SetOwn(product, OwnStep(own, way));
        }));
    }

    /// What a row says of its product: stock and the shelves' room, whether more is due, and its own rule in words.
    protected abstract (int Have, int Room, bool Due, string Rule, string? Hint) About(ProductDefinition product, int own);
    protected abstract int OwnStep(int now, int way);

    static void Clear(Node node)
    {
        for (var i = node.Children.Count - 1; i >= 0; i--) node.Children[i].DestroyNow();
    }
}
