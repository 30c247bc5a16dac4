/*
 * Builds the cards of the order sheet and keeps them in step with stock, prices and cart. MakeCard
 * lays out a card with two faces, product and teaser, and registers it in cards under its root.
 * Bind ties it to the line at an index, shows the fitting face and calls UpdateCard, which redraws
 * what can change while the card stays bound; ReleaseCard unties it. Card and line point at each
 * other while bound, and taps reach their product or licence through that link. The rest works out
 * texts, colours and whether a shelf is lacking.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The sheet's cards: a product with its price, its stock and the cart's steppers, or the licence that would bring more.
partial class OrderSheet
{
    static readonly Color Rim = new(0.88f, 0.8f, 0.72f), TileTint = new(0.97f, 0.94f, 0.9f), NoShelfTint = Color.Hex("F8F0E4"), TeaserTint = Color.Hex("F3ECFC"), BuyInk = Color.Hex("E86255"), DealTint = Color.Hex("35A06E");
    const float NarrowTile = 146, WideTile = 200;

    float TileWide => cellSize.X > 500 ? WideTile : NarrowTile;

    /// <summary>
    /// Sizes come from cellSize as it is now, so it must be set before a card is made. The texts
    /// stay empty until Bind.
    /// </summary>
    RectNode MakeCard()
    {
        // The tile's margin of 12 and a gap of 12: text starts at 170 beside a narrow tile, at 224
        // beside a wide one.
        var left = TileWide + 24;
        var back = UIBuild.Panel("Order", gridContent, Color.White);
        Soften(back.Node);
        UIKit.Lift(back, Rim, 3, 6, 0.16f);
        var wide = cellSize.X;

        var body = UIBuild.Stretch(UIBuild.Rect("Body", back.Node));
        var tile = UIBuild.Panel("Tile", body, TileTint, raycast: false);
        UIBuild.Anchor(tile.Rect, TopLeft, new(12, -58), new(TileWide, cellSize.Y - 70));
        var icon = UIBuild.Rect("Icon", body).Add(new Image { KeepAspect = true, TakesTouches = false });
        var pill = Tagged(body, "Status", Palette.Coral, default, new(16, 16), new(TileWide - 8, 46), out var pillText);
        (pillText.Wrap, pillText.LineSpacing) = (Wrap.Normal, -30);
        var tag = Tagged(body, "Deal", DealTint, default, default, new(TileWide + 8, 44), out var tagText);
        tag.Node.LocalRotation = Maths.Euler(0, 0, -3);

        var name = Text("Name", 34, 16, -6, 46);
        name.Bold = true;
        var price = Text("Price", 34, left, -54, 74);
        (price.Align, price.LineSpacing) = (Align.TopLeft, -14);
        var info = Text("Info", 26, left, -126, 72);
        (info.Align, info.Wrap, info.LineSpacing) = (Align.TopLeft, Wrap.Normal, -16);
        // Declared ahead of the handlers that capture it and assigned below. They read its Line at
        // the moment of the tap, so a card that was bound again acts on its present product.
        OrderCard? card = null;
        var toShelf = info.Node.Add(new Button { Target = info, Clicked = () => LeadToShelf(card?.Line?.Product) });
        var plus = UIBuild.Button("Plus", body, "+", Palette.Mint, 56, () => Step(1));
        UIBuild.Anchor(plus.Rect, new(1, 0), new(-12, 12), new(96, 86));
        var count = UIBuild.Text("Count", body, "0", 48, Palette.Ink);
        UIBuild.Anchor(count.Rect, new(1, 0), new(-110, 14), new(76, 84));
        count.Bold = true;
        var minus = UIBuild.Quiet(UIBuild.Button("Minus", body, "<b>–</b>", Palette.Disabled, 60, () => Step(-1)));
        UIBuild.Anchor(minus.Rect, new(1, 0), new(-188, 12), new(96, 86));

        var teaser = UIBuild.Stretch(UIBuild.Rect("Teaser", back.Node));
        teaser.Add(new Button { Target = teaser.Add(new Image { Color = Clear }), Clicked = OpenTeaser });
        var teaserIcon = Picture("Icon", teaser, null, new(0, 0.5f), new(84, 6), 128);
        var title = Teaser("Title", 32, UIKit.Deep(Palette.Lilac), new(0, 1), new(166, -22), new(wide - 186, 120));
        var line = Teaser("Line", 28, Palette.Ink, default, new(166, 30), new(wide - 186, 70));

        // Bind and ReleaseCard find the card by this root; without the entry they do nothing.
        cards[back.Rect] = card = new()
        {
            Root = back.Rect, Body = body, Teaser = teaser, Back = back, Icon = icon, Tag = tag, Pill = pill, TeaserIcon = teaserIcon,
            Name = name, Price = price, Info = info, Count = count, TagText = tagText, PillText = pillText, TeaserTitle = title, TeaserLine = line, Plus = plus, ToShelf = toShelf,
        };
        return back.Rect;

        void Step(int by)
        {
            if (card?.Line?.Product is { } product) StepCart(product, by);
        }

        void OpenTeaser()
        {
            if (card?.Line?.Teaser is not { } licence) return;
            Voice?.Click();
            Shop.Licences.Card.ShowFromOrders(licence);
        }

        Label Text(string what, float size, float x, float y, float high)
        {
            var text = UIBuild.Text(what, body, "", size, Palette.Ink, Align.Left);
            UIBuild.Anchor(text.Rect, TopLeft, new(x, y), new(wide - x - 12, high));
            return text;
        }

        Label Teaser(string what, float size, Color colour, Vector2 anchor, Vector2 at, Vector2 box)
        {
            var text = UIBuild.Text(what, teaser, "", size, colour, Align.Left);
            (text.Wrap, text.LineSpacing) = (Wrap.Normal, -18);
            UIBuild.Anchor(text.Rect, anchor, at, box);
            return text;
        }
    }

    /// Corners of a card, not of a pill.
    public static void Soften(Node panel)
    {
        if (panel.Get<RoundedFit>() is { } corners) corners.MaxRadius = 28;
    }

    /// A small hidden plate with a text.
    public static Image Tagged(Node parent, string name, Color colour, Vector2 anchor, Vector2 at, Vector2 size, out Label text)
    {
        var tag = UIBuild.Panel(name, parent, colour, raycast: false);
        UIBuild.Anchor(tag.Rect, anchor, at, size);
        UIKit.Skin(tag, "bar_fill");
        text = UIBuild.Text("Text", tag.Node, "", 24, Palette.Cream);
        UIBuild.Stretch(text.Rect, 6, 6, 3, 1);
        text.Bold = true;
        tag.Node.Active = false;
        return tag;
    }

    void Bind(RectNode root, int index)
    {
        // A root that isn't registered, or an index past the end of the list, leaves the card as
        // it was.
        if (!cards.TryGetValue(root, out var card) || index >= listed.Count) return;
        var line = listed[index];
        // The former line must lose its link first, or it would go on pointing at a card that
        // shows something else.
        if (card.Line != null && card.Line != line) Release(card);
        (card.Line, line.Card) = (line, card);
        card.Body.Active = line.Product != null;
        card.Teaser.Active = line.Teaser != null;
        if (line.Teaser != null) BindTeaser(card, line.Teaser);
        if (line.Product is not { } product) return;

        // Looked up once for a line. The flag is needed because null is an answer too: a fitting
        // unit stands on an open floor.
        if (!line.MissingKnown) (line.MissingUnit, line.MissingKnown) = (MissingUnit(product), true);
        card.Icon.Sprite = product.Icon;
        card.Icon.Alpha = product.Icon.Alive ? 1 : 0;
        TextFit.Set(card.Name, product.DisplayName, 34, 20, 34);
        var deal = Shop.Prices.Deals.Contains(product);
        // UpdateCard reads Tagged, so it is set before that call. A product in both lists is shown
        // as a deal.
        card.Tagged = deal || Shop.Prices.Dear.Contains(product);
        if (card.Tagged)
        {
            card.Tag.Color = deal ? DealTint : Palette.Coral;
            TextFit.Set(card.TagText, deal ? Tr.Get("%25 İNDİRİM") : Tr.Uppered(Tr.Get("Pahalı")), 24, 15, 24);
        }
        UpdateCard(card);
    }

    /// In the middle of what sticker and status leave of its tile.
    void PlacePicture(OrderCard card)
    {
        // Pill and tag must already be switched on or off, since they decide the free height. In a
        // cell 250 high with a narrow tile and only the pill, 1.1 * (250 - 58 - 58) gives 147,
        // below the width limit of 175.
        float top = 58, low = card.Pill.Node.Active ? 58 : 12;
        card.Tag.Rect.Anchored = new(8, low + 2);
        if (card.Tag.Node.Active) low += 38;
        var size = MathF.Min(1.2f * TileWide, 1.1f * (cellSize.Y - top - low));              // its own margins reach over the tile
        UIBuild.Anchor(card.Icon.Rect, TopLeft, new(12 + (TileWide - size) / 2, (size + low - top - cellSize.Y) / 2), new(size));
    }

    void ReleaseCard(RectNode root, int index)
    {
        if (cards.TryGetValue(root, out var card)) Release(card);
    }

    static void Release(OrderCard card)
    {
        // Another card may have taken the line over meanwhile; then that link stays.
        if (card.Line?.Card == card) card.Line.Card = null;
        card.Line = null;
    }

    void UpdateCard(OrderCard card)
    {
        if (card.Line is not { Product: { } product } line) return;
        var boxes = cart.GetValueOrDefault(product);
        card.Count.Text = Number(boxes);
        card.Count.Color = boxes > 0 ? Palette.Ink : Faded;
        var snap = Shop.Stock.Of(product);
        var status = Shop.Stock.TagsOpen ? snap.status : StockStatus.None;
        // A unit may stand in the shop and yet have no compartment left for this product.
        // ShelvesTaken is asked only when the product has no room of its own.
        var missing = line.MissingUnit ?? (snap.room < 1 && ShelvesTaken(line, product) ? UnitFor(product) : null);
        // Set before Info runs, which adds its arrow only to a label that takes touches. UnitFor
        // may have given just its general phrase; without a unit to buy there is nowhere to lead.
        card.ToShelf.Enabled = card.Info.TakesTouches = missing != null && !Guided && MarketGoals.UnitToBuy(product, Catalog, Shop.Progress) != null;
        var price = Shop.Ordering.BoxPrice(product);
        var offer = missing == null && (Shop.Prices.Deals.Contains(product) || Shop.Prices.InTheme(product));
        var before = offer ? $"  <size=76%><color=#9A8F96><s>{Money.Format(product.BoxCost)}</s></color></size>" : "";
        Rewrite(card.Price, $"<b>{Money.Format(price)}</b>{before}\n<size=76%><color=#8A7F86>{Tr.F("{0} adet", product.BoxSize)}</color></size>", 34);
        card.Back.Color = missing == null ? Color.White : NoShelfTint;
        Rewrite(card.Info, Info(card.Info, line, missing, snap, status), 26);
        // PillShown outlasts a binding, so a pill whose status is the same for the next product
        // isn't fitted again.
        if (status != card.PillShown)
        {
            card.PillShown = status;
            card.Pill.Node.Active = status != StockStatus.None;
            card.Pill.Color = StatusColour(status);
            card.PillText.Color = UIBuild.OnBand(card.Pill.Color);
            TextFit.Set(card.PillText, StatusName(status), 24, 15, 24);
        }
        card.Tag.Node.Active = missing == null && card.Tagged;            // nobody is tempted to what has no shelf
        PlacePicture(card);
        // Plus looks disabled at the limit, and before the first box of goods without a shelf;
        // with one box in the cart it looks usable again.
        var full = boxes >= Ordering.MostOfOne || missing != null && boxes < 1;
        // Leaves when the colour is right already, so a step that must run at each update belongs
        // above this.
        if (full == card.Full) return;
        card.Full = full;
        UIBuild.SetColour(card.Plus, full ? Palette.Disabled : Palette.Mint);
    }

    /// To the unit that a product waits for, in the tray of units.
    void LeadToShelf(ProductDefinition? product)
    {
        if (MarketGoals.UnitToBuy(product, Catalog, Shop.Progress) is not { } unit) return;
        Voice?.Click();
        Hud.CloseModal();
        Shop.NextGoal.LeadTo(unit);
    }

    static void Rewrite(Label label, string text, float size)
    {
        // An unchanged text isn't fitted again and keeps the label's present size, which is why
        // SideBySide has to put that size back.
        if (label.Text != text) TextFit.Set(label, text, size, 16, size);
    }

    /// Where the product's units are, and who waits for them.
    string Info(Label label, OrderLine line, string? missing, in StockSnap snap, StockStatus status)
    {
        // Before the tags open the status is None; Gone is passed for an empty stock so that the
        // count is coloured all the same.
        var shelf = ShelfPart(snap, !Shop.Stock.TagsOpen && snap.Have == 0 ? StockStatus.Gone : status);
        var stored = snap.units < 1 ? $"<color=#5A4650B8>{Tr.Get("Depoda yok")}</color>" : Tr.F("Depoda <b>{0}</b> adet", snap.units);
        var info = missing == null ? SideBySide(label, shelf, stored) : $"<color=#B8623C><b>{Tr.F("Rafı yok: {0} al", Tr.Lowered(missing))}{(label.TakesTouches ? "  ›" : "")}</b></color>{(snap.units < 1 ? "" : "\n" + stored)}";
        // Goods on their way get a line of their own, except after the stored units of a product
        // without a shelf: there they follow a dot.
        if (snap.van >= 1) info += $"{(missing == null || snap.units < 1 ? "\n" : " · ")}<color=#4FA87E>{Tr.F("Yolda {0} koli", snap.van)}</color>";
        foreach (var regular in Shop.Regulars.All)
            if (Shop.Regulars.RequestOf(regular) is var (wish, units, _) && wish == line.Product) info += Tr.F("\n<color=#9A7BD0>{0} için {1} ayır</color>", regular.Name, units);
        return info;
    }

    /// Units on the shelves and their room; the number is coloured when they run out.
    public static string ShelfPart(in StockSnap snap, StockStatus status)
    {
        if (snap.room < 1) return $"<color=#5A4650B8>{Tr.Get("Henüz rafta değil")}</color>";
        var goods = Number(snap.shelf);
        if (status is StockStatus.Gone or StockStatus.Low) goods = $"<color={(status == StockStatus.Gone ? "#E86255" : "#C98A00")}>{goods}</color>";
        return Tr.F("Rafta <b>{0}</b>/{1}", goods, snap.room);
    }

    /// On one line with a dot between them, or below each other without it.
    static string SideBySide(Label label, string one, string other)
    {
        var line = $"<nobr>{one}</nobr>  ·  <nobr>{other}</nobr>";
        var fitted = label.Size;
        // Measured at the full size that UpdateCard passes to Rewrite. A label shrunk for an
        // earlier text would measure narrower, and the layout would depend on what stood there
        // before.
        label.Size = 26;
        var beside = label.Preferred(line).X <= label.Rect.SizeDelta.X;
        label.Size = fitted;                                              // the text that stands there may be the same
        return beside ? line : $"{one}\n{other}";
    }

    void BindTeaser(OrderCard card, License licence)
    {
        var progress = Shop.Progress;
        card.Back.Color = TeaserTint;
        var picture = Shop.Licences.Card.LicensePicture(licence);
        string title, line;
        var ink = BuyInk;
        if (Shop.State.OwnsLicense(licence))
        {
            // The first new product stands for the update if its icon is alive; otherwise the
            // licence's own picture stays.
            picture = progress.UpdateIn(licence) is [{ Icon.Alive: true } fresh, ..] ? fresh.Icon : picture;
            title = Tr.F("{0} lisansına yeni ürünler geldi", licence.Name);
            line = Tr.F("Güncelle · {0}", Money.Whole(progress.UpdatePrice(licence)));
        }
        else
        {
            title = Tr.F("Lisansla açılır: {0}", licence.Name);
            var blocker = progress.Blocker(licence);
            // A blocker takes the place of the price, and the ordinary ink sets it apart from an
            // offer to buy.
            if (blocker != null) ink = Palette.Ink;
            line = blocker ?? Tr.F("Al · {0}", Money.Whole(progress.Price(licence)));
        }
        card.TeaserIcon.Sprite = picture;
        card.TeaserIcon.Node.Active = picture.Alive;
        card.TeaserLine.Color = ink;
        TextFit.Set(card.TeaserTitle, title, 32, 22, 32);
        TextFit.Set(card.TeaserLine, line + "  ›", 28, 19, 28);
    }

    /// The unit that must be bought before the product can be shelved; null when one stands in the shop.
    string? MissingUnit(ProductDefinition product)
    {
        // Units on floors that aren't open don't count. Full ones do: whether a compartment is
        // left is for ShelvesTaken to tell.
        foreach (var unit in Shop.Grid.Units) if (unit.Floor < Shop.OpenFloors && unit.Definition.Keeps(product)) return null;
        return UnitFor(product);
    }

    /// <summary>
    /// Falls back to a general phrase, so that null in UpdateCard's missing can only mean that no
    /// shelf is lacking.
    /// </summary>
    string UnitFor(ProductDefinition product) => MarketGoals.UnitToBuy(product, Catalog, Shop.Progress)?.DisplayName ?? Tr.Get("uygun bir raf");

    /// <summary>
    /// A section with its Product set isn't free, whatever it still holds.
    /// </summary>
    int FreeSections(ProductDefinition product)
    {
        int free = 0;
        foreach (var unit in Shop.Grid.Units)
            foreach (var section in unit.Sections)
                if (section.Product == null && section.Accepts(product)) free++;
        return free;
    }

    /// Every free compartment that would take the product is spoken for by goods that came before it: in cartons, on their way or in the cart.
    bool ShelvesTaken(OrderLine line, ProductDefinition product)
    {
        // With no free section the answer is yes at once and no turn is needed. Otherwise each
        // other product of the same storage with an earlier turn and no room of its own takes one:
        // 2 free sections and 2 such products leave none.
        int free = FreeSections(product);
        int turn = free < 1 ? 0 : Turn(product, lines.IndexOf(line));
        for (int i = 0; i < lines.Count && free > 0; i++)
            if (lines[i].Product is { } other && other != product && other.Storage == product.Storage && Turn(other, i) < turn && Shop.Stock.Of(other).room < 1) free--;
        return free < 1;

        // What is in the shop already, in the sheet's order; then the cart in its own
        int Turn(ProductDefinition waiting, int at)
        {
            // The smaller turn comes first. In a list of 20, goods in the storeroom or on their
            // way at place 3 get -17, ahead of the cart's 0 and up. Goods in neither get the
            // largest number: they stand behind those that wait and take no place from each other.
            var snap = Shop.Stock.Of(waiting);
            if (snap.units > 0 || snap.van > 0) return at - lines.Count;
            return cart.GetValueOrDefault(waiting) > 0 ? cart.IndexOf(waiting) : int.MaxValue;
        }
    }

    /// <summary>
    /// None takes the last arm; UpdateCard hides the pill then, so that colour isn't seen on a
    /// card.
    /// </summary>
    public static Color StatusColour(StockStatus status) => status switch
    {
        StockStatus.Gone => Palette.Coral,
        StockStatus.Low => Palette.Mustard,
        StockStatus.Shelve => Palette.Sky,
        StockStatus.ShelfOnly => Palette.Lilac,
        _ => Palette.Disabled,
    };

    public static string StatusName(StockStatus status) => status switch
    {
        StockStatus.Gone => Tr.Get("Tükendi"),
        StockStatus.Low => Tr.Get("Azaldı"),
        StockStatus.Shelve => Tr.Get("Rafa koy"),
        StockStatus.ShelfOnly => Tr.Get("Depoda yok"),
        _ => "",
    };
}
