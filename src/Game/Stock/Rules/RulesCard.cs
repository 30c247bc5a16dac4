using static Pennyway.CardKit;

namespace Pennyway;

/// The details of the player's rules: what holds for everything, shown as a shelf that empties, beside the goods on their boards and all that can be set for the chosen one.
abstract class RulesCard<TRow>(MarketDirector shop) : HudPart(shop) where TRow : class, IProductRule, new()
{
    const float Left = 36, Top = 146, SideWide = 620, SideHigh = 784, Inside = 572;
    const float ListLeft = 696, StripTop = 732, StripWide = 1016, StripHigh = 198, TagHigh = 40, WordWide = 196;
    const float Between = 328;                                            // the buttons of a value
    const int Across = 8, Few = 14, ShelfPlaces = 10;                     // few goods stand larger

    static readonly Color off = Color.Hex("E4DBD0"), shadow = new(0.35f, 0.27f, 0.31f, 0.16f), board = Color.Hex("D8A56C");

    readonly List<ProductDefinition> listed = [];
    GoodsShelf shelf = null!;
    RectNode strip = null!;
    Button reset = null!;

    protected List<ProductDefinition> All { get; } = [];
    /// Everything that holds for all goods, from top to bottom.
    protected RectNode Side { get; private set; } = null!;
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
        Side = UIBuild.Stretch(Column(Lay(UIKit.Well(card).Rect, Left, Top, SideWide, SideHigh), 12, Align.TopLeft), 24, 24, 20, 18);
        var few = All.Count <= Few;
        shelf = new(card, listTop, 960 - StripTop + 22, ListLeft, few ? Across - 2 : Across, few ? 180 : 148, TagHigh, listed, Hang, Look);
        strip = Tile(card, "Chosen", ListLeft, StripTop, StripWide, StripHigh);
        if (All.Count == 0) Say(card, Tr.Get(none), PlainText, 730, 460, 960, 120, SoftInk, Align.Center);
        Refresh();
        return card;
    }

    /// Asks once more, and shows only with something to put back.
    void Reset(RectNode header, string restored)
    {
        var (asked, askedAt) = (false, 0f);
        reset = Act(header, "Reset", Tr.Get("Hepsi otomatik"), Palette.Cream, 1210, 12, 390, 84, () =>
        {
            if (asked && Time.Real < askedAt + Question) return;          // a quick double tap is no answer
            askedAt = Time.Real;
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

    protected abstract void General();

    /// From which stock down: what may be left stands in colour.
    protected void Shelf(string question, Func<int, int, int> ladder)
    {
        var threshold = Rules.Threshold;
        Ask(question);
        const float pack = 66, step = pack + 10;                          // on two boards
        var stand = Stepper("Threshold", Limit(threshold), threshold, ladder, Rules.SetThreshold, 2 * step);
        for (var i = 0; i < ShelfPlaces; i++)
        {
            var (column, row) = (i % (ShelfPlaces / 2), i / (ShelfPlaces / 2));
            if (column == 0) Patch(stand, "Board", board, 0, row * step + pack - 3, Between, 9, 4);
            var unit = Picture(stand, All.Count > 0 ? All[0].Icon : null, Between * (column + 0.5f) / (ShelfPlaces / 2), row * step + pack / 2, pack);
            if (i >= (threshold < 1 ? ShelfPlaces : threshold)) unit.Color = shadow;
        }
    }

    protected void Ask(string question) => Line(Side, Tr.Get(question), SmallText).Bold = true;

    /// Answers the place for a picture of the value, over the words that say it.
    protected RectNode Stepper(string name, string text, int value, Func<int, int, int> ladder, Action<int> set, float high)
    {
        var tile = Sized(Tile(Side, name, 0, 0, Inside, high + 74), Inside, high + 74);
        var between = Ladder(tile, way => ladder(value, way) != value, way => Turn(() => set(ladder(value, way))));
        var things = Room(between, Between, high);
        var said = Line(between, text, PlainText, null, Align.Center);
        said.Bold = true;
        Sized(said.Rect, Between, 46);
        return things;
    }

    /// Who goes by these rules, and what they do. Nobody: a pale picture.
    protected Label Tell(Sprite? face, bool there, string says)
    {
        var row = Sized(Row(Side, 12), Inside, 78);
        Picture(row, face, 78).Alpha = there ? 1 : 0.45f;
        var words = Line(row, says, SmallText, SoftInk);
        Sized(words.Rect, 0, 78);
        return words;
    }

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

    /// A tag hangs only where the player set something, and a bar where the next order is due.
    void Hang(RectNode place, ProductDefinition product)
    {
        var (auto, own) = (Rules.Auto(product), Rules.Own(product));
        if (!auto)
        {
            shelf.Pale(product);
            shelf.Tag(place, Tr.Get("Kapalı|otomatik"), off, 0, 24);
            return;
        }
        if (own > 0)
        {
            ShowOwn(shelf.Tag(place, "", Halo, 92), own, 40, SmallText);
            return;
        }
        var (have, room, due, _) = About(product);
        if (!due) return;
        Lay(UIKit.Bar(place, Palette.Coral, out var fill), 22, shelf.Cell.Y - 36, shelf.Cell.X - 44, 18);
        UIKit.SetBar(fill, MathF.Max(0.1f, have / (float)Math.Max(1, Math.Max(room, have))));
    }

    /// All that can be set for one product, side by side and each a tap away.
    void ShowChosen()
    {
        Clear(strip);
        strip.Active = shelf.Chosen != null;
        if (shelf.Chosen is not { } product) return;
        var (auto, own) = (Rules.Auto(product), Rules.Own(product));
        var (have, _, _, hint) = About(product);
        var rows = UIBuild.Stretch(Column(strip, 6, Align.Midline), 18, 18, 16, 10);
        var head = Row(rows);
        Picture(head, product.Icon, 76);
        var name = Line(head, product.DisplayName);
        name.Bold = true;
        Sized(name.Rect, 0, 70);
        Sized(Line(head, Tr.F("{0} adet", have) + (hint == null ? "" : "  ·  " + hint), SmallText, SoftInk, Align.Right).Rect, 380, 70);

        var choices = Row(rows, 10);
        Choice("Off", true, !auto, () => Rules.SetAuto(product, false), tile => Word(tile, Tr.Get("Kapalı|otomatik")));
        Choice("Own0", true, auto && own == 0, () => SetOwn(0), tile => Word(tile, Tr.Get("Otomatik")));
        for (int value = 0, next; (next = OwnStep(value, 1)) != value;)
        {
            var number = value = next;
            Choice("Own" + Number(number), false, auto && own == number, () => SetOwn(number), tile => ShowOwn(tile, number, 62, PlainText));
        }

        void SetOwn(int number)
        {
            Rules.SetAuto(product, true);
            Rules.SetOwn(product, number);
        }

        void Choice(string choice, bool word, bool on, Action set, Action<RectNode> show)
        {
            var tile = UIKit.Piece(choice, choices, on ? "tab_on" : "tab_off", Color.White, raycast: true);
            Sized(tile.Rect, word ? WordWide : 0, 90);
            Tappable(tile, () => Turn(set));
            show(tile.Rect);
        }

        static void Word(RectNode tile, string text)
        {
            var label = UIBuild.Text("Text", tile, text, 32, Palette.Ink);
            label.Bold = true;
            UIBuild.Stretch(Fitted(label, 20).Rect, 12, 12, 2, 4);
        }
    }

    /// How a product's own number looks on its tag and its button.
    protected abstract void ShowOwn(RectNode place, int value, float size, float letters);

    /// A product's stock and the shelves' room, whether more is due, and what else there is to say.
    protected abstract (int Have, int Room, bool Due, string? Hint) About(ProductDefinition product);
    protected abstract int OwnStep(int now, int way);

    static void Clear(Node node)
    {
        for (var i = node.Children.Count - 1; i >= 0; i--) node.Children[i].DestroyNow();
    }
}
