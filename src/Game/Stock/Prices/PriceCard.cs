/*
 * Builds the card on which the player looks through goods and sets their prices. Show fills the
 * product list, builds the side panel and the shelf anew, and ends in Refresh. A tap on a good
 * goes through Look, a price button through Step to Set, the rail straight to Set; when something
 * changes, each ends in Refresh, which reads the figures back from the price book. So no price is
 * kept here, and the node fields are usable only once Show has run.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>"Fiyatlar": the shop's goods with their price tags;
/// for the one that is looked at, a neighbour tells what they make of the price.</summary>
public sealed class PriceCard(ShopDirector shop) : HudPart(shop)
{
    /// <summary>
    /// The tags are joined into the texts handed to Tr, so changing a colour here changes those
    /// texts too.
    /// </summary>
    const string GainTint = "<color=#4FA87E><b>";
    const string LossTint = "<color=#E86255><b>";
    const string EndTint = "</b></color>";

    const int FewGoods = 12;                                              // goods stand larger
    const float SideWidth = 620;                                          // canvas units, as all here
    /// <summary>
    /// SideWidth less the column's margin of 16 and the rows' padding of 8 on both sides: 620 - 32
    /// - 16 = 572. The three must change together.
    /// </summary>
    const float InsideWidth = 572;
    const float SceneHeight = 350;
    const float CounterHeight = 60;

    readonly List<ProductDefinition> products = [];
    /// <summary>
    /// Outlives the card, so that reopening it shows the same good if that is still listed; null
    /// when the list is empty.
    /// </summary>
    ProductDefinition? chosen;
    GoodsShelf shelf = null!;

    RectNode side = null!, auto = null!;
    Image scene = null!, ware = null!, tag = null!;
    CardNeighbour neighbour = null!;
    Label name = null!, price = null!, percent = null!, speed = null!, profit = null!, facts = null!;
    PriceRail rail = null!;

    /// <summary>Shows the prices of one unit, or of the whole shop.</summary>
    public void Show(Unit? unit)
    {
        products.Clear();
        products.AddRange(PricedIn(unit));
        if (chosen == null || !products.Contains(chosen)) chosen = products.FirstOrDefault();
        var card = Hud.OpenModal(new(1760, 960));
        Header(card, "coupon", Tr.Get("Fiyatlar"), Palette.Mustard);
        Hud.AddCross(card);

        side = Lay(UIKit.Well(card).Rect, 36, 146, SideWidth, 784);
        BuildSide();
        var few = products.Count <= FewGoods;
        // Hang writes through the shelf field and reads the product count, so the list is filled
        // first and Reset waits until the new shelf is assigned.
        shelf = new(card, 150, 42, 696, few ? 4 : 7, few ? 252 : 189, few ? 56 : 46, products, Hang, Look);
        shelf.Reset();
        if (chosen != null) shelf.Choose(chosen);
        Refresh();
    }

    /// <summary>
    /// The goods that stand in the unit, each once; a unit without goods gives the unlocked ones
    /// that it could keep, and no unit gives all unlocked ones.
    /// </summary>
    List<ProductDefinition> PricedIn(Unit? unit)
    {
        var sections = unit.Alive ? unit.Sections : [];
        List<ProductDefinition> shown = [.. sections.Select(static section => section.Product).OfType<ProductDefinition>().Distinct()];
        if (shown.Count > 0) return shown;
        return Catalog.Products.FindAll(product => Shop.Progress.IsUnlocked(product) && (!unit.Alive || unit.Kind.Keeps(product)));
    }

    // White paper: the automatic price. Tinted: the player's own, in the colour of what shoppers make of it.
    void Hang(RectNode place, ProductDefinition product)
    {
        var book = Shop.Prices;
        var paper = PolaroidWhite;
        if (!book.IsAuto(product)) paper = UIKit.Lighter(PriceBook.MoodColors[book.MoodOf(product)], 0.45f);
        shelf.Tag(place, Money.Format(book.Price(product)), paper, 0, products.Count > FewGoods ? 30 : 38);
    }

    void Look(ProductDefinition product)
    {
        if (product == chosen) return;
        Voice?.Click();
        chosen = product;
        shelf.Choose(product);
        Refresh();
    }

    // The neighbour behind the counter, and everything that sets the price.
    void BuildSide()
    {
        var column = UIBuild.Stretch(Column(side, 10, Align.TopLeft), 16, 16, 12, 16);
        BuildScene(Patch(column, "Scene", Plate, SideWidth - 32, SceneHeight, 34));

        var rows = Filling(Padded(Column(column, 8, Align.Midline), 8, 0));
        var title = Row(rows, 20);
        name = Line(title, "", PlainText);
        name.Bold = true;
        Filling(name.Rect, 72);
        profit = Line(title, "", 32, null, Align.Right);
        Sized(profit.Rect, 320, 72);

        var steps = Row(rows);
        Act(steps, "Minus", "–", Palette.Sky, 120, 112, () => Step(-PriceBook.PercentStep), BigText);
        var paper = Space(steps, 0, 108);
        tag = UIBuild.Panel("Tag", paper, PolaroidWhite, raycast: false);
        UIBuild.Stretch(Rounder(tag, 22).Rect);
        UIKit.Lift(tag, default, 0, 5, 0.2f);
        price = Words(paper, "Price", "", 62, Palette.Ink, Align.Center, TopMiddle, new(0, -2), new(InsideWidth - 310, 72));
        Fitted(price, 36).Bold = true;
        percent = Words(paper, "Percent", "", SmallText, SoftInk, Align.Center, BottomMiddle, new(0, 6), new(InsideWidth - 310, 36));
        Act(steps, "Plus", "+", Palette.Mint, 120, 112, () => Step(PriceBook.PercentStep), BigText);

        rail = PriceRail.Put(rows, InsideWidth, Set);
        var own = Sized(Row(rows, 20), InsideWidth, 76);
        // The words spell out the 10 percent of PriceBook.AutoPercent, so they must change with
        // it.
        Filling(Line(own, Tr.Get("Hep çarşının %10 üstünde"), 30).Rect, 72);
        auto = Space(own, 128, 70);
        facts = Line(rows, "", SmallText, SoftInk, Align.Center);
        Sized(facts.Rect, InsideWidth, 34);
    }

    void BuildScene(RectNode place)
    {
        float width = SideWidth - 32, top = SceneHeight - CounterHeight;
        scene = place.Get<Image>()!;
        neighbour = CardNeighbour.Put(place, 172, SceneHeight - 190, 372);
        PatchAt(place, "Front", CounterWood, 0, top, width, CounterHeight, 34);
        Lay(Square("Counter", place, BoardWood).Rect, 0, top, width, 20);
        Lay(Square("Edge", place, BoardLip).Rect, 0, top + 16, width, 8);
        ware = PictureAt(place, null, 442, top - 76, 178);
        speed = PaperTag(place, "", PolaroidWhite, 316, top + 13, 252, 42, 28).Find<Label>()!;
        neighbour.Says(296, 18, 276, 92);
    }

    // The regular who likes the product best; else somebody of the street who buys such things.
    RegularDefinition? Who(ProductDefinition product)
    {
        // Four tries, each looser: first favourite, any liking, a favourite from the same aisle,
        // then simply the first regular. Null comes out only when there are no regulars.
        var all = Shop.Regulars.All;
        return all.FirstOrDefault(someone => someone.Favourites is [var first, ..] && first == product)
            ?? all.FirstOrDefault(someone => someone.Likes(product))
            ?? all.FirstOrDefault(someone => someone.Favourites.Exists(liked => liked.Aisle == product.Aisle))
            ?? all.FirstOrDefault();
    }

    void Refresh()
    {
        side.Active = chosen != null;
        if (chosen is not { } product) return;
        var book = Shop.Prices;
        int cents = book.Price(product), mood = book.MoodOf(product);
        // The cost stays a fraction until it is shown: a box of 12 at 500 cents makes 41.67 each,
        // so a price of 60 gives 18.33, shown as 18.
        var (cost, color) = (book.ItemCost(product), PriceBook.MoodColors[mood]);
        name.Text = product.DisplayName;
        price.Text = Money.Format(cents);
        percent.Text = Tr.F("%{0}", book.Percent(product));
        speed.Text = PriceBook.MoodSpeed[mood];
        speed.Color = UIBuild.Darker(color);
        profit.Text = Profit(cents - cost);
        var (market, own) = (Money.Format(product.MarketPrice), Money.Format(Maths.Round(cost)));
        facts.Text = Tr.F("Çarşıda <b>{0}</b>  ·  Sana gelişi <b>{1}</b>", market, own) + WeekTag(book, product);
        ShowAuto(book.IsAuto(product));
        rail.Show(book.Percent(product), share => PriceBook.Mood(share / 100f));
        (tag.Color, scene.Color) = (UIKit.Lighter(color, 0.8f), UIKit.Lighter(color, 0.62f));
        // The cast needs Mood's members to be numbered like the price book's moods, 0 cheap to 3
        // too dear.
        neighbour.Show(Who(product), (Mood)mood, PriceBook.MoodNames[mood]);
        (ware.Sprite, ware.Node.Active) = (product.Icon, true);
        shelf.Refill(product);
    }

    // Shows whether the price follows the market or stays as it is.
    void ShowAuto(bool on)
    {
        // The switch's action holds the state it was built with, so each Refresh replaces it.
        // Counting down keeps the indices right while children leave.
        for (var i = auto.Children.Count - 1; i >= 0; i--) auto.Children[i].DestroyNow();
        Switch(auto, on, () =>
        {
            // Pins the price where it stands: 110 stays 110, but now as a row of the player's own.
            // Switching back drops the row, so 130 returns to 110.
            if (on) Shop.Prices.Set(chosen, Shop.Prices.Percent(chosen));
            else Shop.Prices.SetAuto(chosen);
            Voice?.Click();
            // Comes last, since it destroys the switch whose action is running.
            Refresh();
        });
    }

    static string Profit(float each) => each >= 0 ? Tr.F("Kârın " + GainTint + "{0}" + EndTint, Money.Signed(Maths.Round(each)))
        : Tr.F("Zararın " + LossTint + "{0}" + EndTint, Money.Format(Maths.Round(each)));

    static string WeekTag(PriceBook book, ProductDefinition product)
    {
        if (book.Deals.Contains(product)) return Tr.Get("  ·  " + GainTint + "indirimde" + EndTint);
        return book.Dear.Contains(product) ? Tr.Get("  ·  " + LossTint + "pahalı hafta" + EndTint) : "";
    }

    void Step(int by)
    {
        if (chosen == null) return;
        var now = Shop.Prices.Percent(chosen);
        // At either end the clamp gives back the same number, which is how a step too far is
        // noticed: 150 + 10 becomes 150, so an error sounds and nothing is set.
        var next = Math.Clamp(now + by, PriceBook.MinPercent, PriceBook.MaxPercent);
        if (next == now) Voice?.Error();
        else Set(next);
    }

    void Set(int next)
    {
        if (chosen == null) return;
        // Reaching the automatic percentage removes the player's own row instead of storing it: a
        // step from 100 to 110 makes the price automatic again.
        if (next == PriceBook.AutoPercent) Shop.Prices.SetAuto(chosen);
        else Shop.Prices.Set(chosen, next);
        // Counts the steps above the lowest price: 0 at 70 percent, 4 at 110, 8 at 150.
        Voice?.Coin((next - PriceBook.MinPercent) / PriceBook.PercentStep);
        Refresh();
    }
}
