using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>The details of the player's rules. Left, on mint: what holds for all goods.
/// Right, on blue like the ring around it: what holds only for the chosen one.</summary>
abstract class RulesCard<TRow>(ShopDirector shop) : HudPart(shop) where TRow : class, IProductRule, new()
{
    const float SideMargin = 36;                                          // canvas units, as all here
    const float Top = 146;
    const float SideWidth = 620;
    const float SideHeight = 784;
    const float InsideWidth = 572;
    const float ListLeft = 696;
    const float StripTop = 726;
    const float StripWidth = 1016;
    const float StripHeight = 204;
    const float TagHeight = 40;
    const float WordWidth = 196;
    const float HeadHeight = 96;
    const float ChoiceHeight = 146;
    const int GoodsAcross = 8;                                            // goods on a board
    const int FewGoods = 14;                                              // so few stand larger

    static readonly Color off = Color.Hex("E4DBD0");
    static readonly Color[] packs = [Palette.Coral, Palette.Mustard, Palette.Mint, Palette.Sky];

    readonly List<ProductDefinition> listed = [];
    GoodsShelf shelf = null!;
    RectNode strip = null!;
    Button reset = null!;

    protected List<ProductDefinition> All { get; } = [];
    /// <summary>The column for everything that holds for all goods, from top to bottom.</summary>
    protected RectNode Side { get; private set; } = null!;
    protected abstract ProductRules<TRow> Rules { get; }

    /// <summary>Opens the card with its products. `none`: said when there is no product; `restored`: once all is automatic again.</summary>
    protected RectNode Open(
        string icon, string title, Color band, IEnumerable<ProductDefinition> products, string none, string restored,
        float listTop, Action back)
    {
        Voice?.Click();
        All.Clear();
        All.AddRange(products);
        var card = Hud.OpenModal(new(1760, 960));
        Reset(Header(card, icon, Tr.Get(title), band), Tr.Get(restored));
        Hud.AddCross(card, back);
        var well = Lay(UIKit.Well(card).Rect, SideMargin, Top, SideWidth, SideHeight);
        Side = UIBuild.Stretch(Column(well, 12, Align.TopLeft), 24, 24, 20, 20);
        var few = All.Count <= FewGoods;
        var (across, high) = few ? (GoodsAcross - 2, 180) : (GoodsAcross, 148);
        shelf = new(card, listTop, 960 - StripTop + 22, ListLeft, across, high, TagHeight, listed, Hang, Look) { RingOnBoard = true };
        strip = PatchAt(card, "Chosen", GoodsShelf.ChosenGround, ListLeft, StripTop, StripWidth, StripHeight, 34);
        UIKit.Lift(strip.Get<Image>(), GoodsShelf.Ring, 5, 0, 0);
        if (All.Count == 0) Say(card, Tr.Get(none), PlainText, 730, 460, 960, 120, SoftInk, Align.Center);
        Refresh();
        return card;
    }

    // Asks once more, and shows only with something to put back.
    void Reset(RectNode header, string restored)
    {
        var (asked, askedAt) = (false, 0f);
        const float width = 390;
        reset = Act(BesideTitle(header, width), "Reset", Tr.Get("Ekibe bırak"), Palette.Cream, width, 0, () =>
        {
            if (asked && Time.Real < askedAt + AnswerAfter) return;       // a quick double tap is no answer
            askedAt = Time.Real;
            if (asked)
            {
                Rules.Reset(id => Catalog.Product(id) != null);
                Hud.Toast(restored);
            }
            asked = !asked;
            UIBuild.SetLabel(reset, Tr.Get(asked ? "Emin misin?" : "Ekibe bırak"));
            UIBuild.SetColor(reset, asked ? Palette.Coral : Palette.Cream);
            OnChanged();
        }, SmallText);
    }

    void OnChanged()
    {
        Voice?.Click();
        Refresh();
        shelf.RefillAll();
        ShowChosen();
    }

    void Refresh()
    {
        reset.Node.Active = !Rules.Default;
        Clear(Side);
        General();
    }

    // For everything -----------------------------------------------------------------------------------------------------

    protected virtual void General()
    {
        const int shown = 3;
        const float size = 70;
        var head = Sized(Rounder(UIBuild.Panel("All", Side, PaleMint, raycast: false), 24).Rect, InsideWidth, HeadHeight);
        var row = UIBuild.Stretch(Row(head, 2), 22, 16, 0, 0);
        var title = Line(row, Tr.Get("Bütün ürünler"), 40);
        title.Bold = true;
        Filling(title.Rect, HeadHeight);
        var samples = Enumerable.Range(0, shown).Select(i => All.ElementAtOrDefault(i * All.Count / shown)).OfType<ProductDefinition>();
        foreach (var product in samples.Distinct()) Picture(row, product.Icon, size);
    }

    /// <summary>Asks a question with every answer below it, each a tap away; `show` puts a number onto its button.</summary>
    protected void Ask(string question, string name, int now, Func<int, int, int> ladder, Action<int> set, Action<Node, int> show)
    {
        Line(Side, Tr.Get(question), 30).Bold = true;
        var choices = Sized(Row(Side, 8), InsideWidth, ChoiceHeight);
        Choice(choices, name + "0", WordWidth, now == 0, () => set(0), tile => Word(tile, Tr.Get("Ekip bilir")));
        foreach (var step in Steps(ladder, now))
            Choice(choices, name + Number(step), 0, now == step, () => set(step), tile =>
            {
                var column = UIBuild.Stretch(Column(tile, 0, Align.Center), 0, 0, 6, 8);
                show(column, step);
                Line(column, Number(step), PlainText, null, Align.Center).Bold = true;
            });
    }

    /// <summary>Asks from which stock down the rule applies.</summary>
    protected void AskThreshold(string question, Func<int, int, int> ladder) =>
        Ask(question, "Threshold", Rules.Threshold, ladder, Rules.SetThreshold, static (tile, left) => Heap(tile, left, 62));

    // All numbers of a ladder, and one that an older save may hold.
    static IEnumerable<int> Steps(Func<int, int, int> ladder, int now)
    {
        SortedSet<int> steps = now > 0 ? [now] : [];
        for (int step = 0, next; (next = ladder(step, 1)) != step; step = next) steps.Add(next);
        return steps;
    }

    /// <summary>Draws a heap of so many goods on small boards.</summary>
    protected static void Heap(Node stack, int count, float size)
    {
        var (across, rows) = count switch { <= 2 => (2, 1), <= 5 => (3, 2), <= 10 => (4, 3), <= 20 => (5, 4), _ => (8, 5) };
        float pitch = size / MathF.Max(across, 3), height = MathF.Min(size / rows, 1.25f * pitch), foot = (size + rows * height) / 2;
        var place = Space(stack, size, size);
        for (var i = 0; i < Math.Min(count, across * rows); i++)
        {
            var (column, row) = (i % across, i / across);
            float inRow = Math.Min(across, count - row * across);
            float x = size / 2 + (column - inRow / 2) * pitch + 0.08f * pitch, y = foot - (row + 1) * height + 0.12f * height;
            Lay(Square("Item", place, packs[(i + row) % packs.Length]).Rect, x, y, 0.84f * pitch, 0.78f * height);
        }
        for (var row = 0; row < rows; row++)
            Lay(Square("Board", place, BoardLip).Rect, 0, foot - row * height - 0.1f * height, size, 0.1f * height);
    }

    /// <summary>Says who goes by these rules, and what they do. Nobody: a pale picture.</summary>
    protected Label Tell(Sprite? face, bool there, string says, float size = 84)
    {
        var row = Sized(Row(Side, 12), InsideWidth, size);
        Picture(row, face, size).Alpha = there ? 1 : 0.45f;
        var words = Line(row, says, SmallText, SoftInk);
        Filling(words.Rect, size);
        return words;
    }

    protected void Turn(Action rule)
    {
        rule();
        OnChanged();
    }

    // Product by product -------------------------------------------------------------------------------------------------

    protected void List(IEnumerable<ProductDefinition> products)
    {
        listed.Clear();
        listed.AddRange(products);
        shelf.Reset();
        ShowChosen();
    }

    void Look(ProductDefinition product)
    {
        if (product == shelf.Chosen) return;
        Voice?.Click();
        shelf.Choose(product);
        ShowChosen();
    }

    // A tag hangs only where the player set something, and where more is due.
    void Hang(RectNode place, ProductDefinition product)
    {
        var (auto, own) = (Rules.Auto(product), Rules.OwnNumber(product));
        if (!auto)
        {
            shelf.Pale(product);
            shelf.Tag(place, Tr.Get("Bana bırak|otomatik"), off, 0, 27);
            return;
        }
        if (own > 0)
        {
            ShowOwn(shelf.Tag(place, "", Halo, 92), own, 34, SmallText);
            return;
        }
        if (About(product).Due is not { } way) return;
        var tag = UIBuild.Stretch(Row(shelf.Tag(place, "", PaleMint, 62), 0, Align.Center));
        Picture(tag, Catalog.Icon(way), TagHeight);
    }

    // All that can be set for one product, side by side and each a tap away.
    void ShowChosen()
    {
        Clear(strip);
        strip.Active = shelf.Chosen != null;
        if (shelf.Chosen is not { } product) return;
        var (auto, own) = (Rules.Auto(product), Rules.OwnNumber(product));
        var (have, _, hint) = About(product);
        var rows = UIBuild.Stretch(Column(strip, 6, Align.Midline), 18, 18, 14, 14);
        var head = Row(rows);
        Picture(head, product.Icon, 76);
        var name = Line(head, Tr.F("Sadece {0}", product), 40);
        name.Bold = true;
        Filling(name.Rect, 70);
        Sized(Line(head, Tr.F("{0} adet", have) + (hint == null ? "" : "  ·  " + hint), SmallText, SoftInk, Align.Right).Rect, 380, 70);

        var choices = Filling(Row(rows, 10), 90);
        Choice(choices, "Off", WordWidth, !auto, () => Rules.SetAuto(product, false), tile => Word(tile, Tr.Get("Bana bırak|otomatik")));
        Choice(choices, "Own0", WordWidth, auto && own == 0, () => SetOwn(0), tile => Word(tile, Tr.Get("Hepsi gibi")));
        foreach (var number in Steps(OwnStep, own))
            Choice(choices, "Own" + Number(number), 0, auto && own == number, () => SetOwn(number),
                tile => ShowOwn(tile, number, 54, PlainText));

        void SetOwn(int number)
        {
            Rules.SetAuto(product, true);
            Rules.SetOwn(product, number);
        }
    }

    // `wide` 0: shares the row with the other numbers.
    void Choice(RectNode choices, string name, float width, bool on, Action set, Action<RectNode> show)
    {
        var tile = UIKit.Piece(name, choices, on ? "tab_on" : "tab_off", Color.White, raycast: true);
        Sized(tile.Rect, width, 0);
        Tappable(tile, () => Turn(set));
        show(tile.Rect);
    }

    static void Word(RectNode tile, string text)
    {
        var label = UIBuild.Text("Text", tile, text, 32, Palette.Ink);
        label.Bold = true;
        UIBuild.Stretch(Fitted(label, 20).Rect, 12, 12, 2, 4);
    }

    // A product's own number on its tag and its button.
    void ShowOwn(RectNode place, int value, float size, float letters)
    {
        var pair = UIBuild.Stretch(Row(place, 6, Align.Center));
        Show(pair, value, size);
        Line(pair, Number(value), letters).Bold = true;
    }

    /// <summary>Draws what a product's own number counts.</summary>
    protected abstract void Show(Node stack, int value, float size);

    /// <summary>A product's stock, the picture of how more of it comes when that is due, and what else there is to say.</summary>
    protected abstract (int Have, string? Due, string? Hint) About(ProductDefinition product);
    protected abstract int OwnStep(int now, int way);

    static void Clear(Node node)
    {
        for (var i = node.Children.Count - 1; i >= 0; i--) node.Children[i].DestroyNow();
    }
}
