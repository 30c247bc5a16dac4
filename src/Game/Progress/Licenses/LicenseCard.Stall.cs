/*
 * Builds the stall on the licence card, which shows one licence at a time. ShowStall notes the
 * licence in chosen, destroys the previous stall and has Stall build a new one, so a change of
 * state shows only after a rebuild. Stall works out whether the licence is owned, blocked or has
 * an update, and passes this to Goods for the board and to Side for the text and the button. It
 * hangs on pane and reads signs and shelf, so ShowChain and BuildShelf have to set these first.
 * The buttons that buy go through BuyOnCard, which opens the card again.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

// One licence as a market stall: its goods on the board, and what it takes to sell them.
partial class LicenseCard
{
    // Canvas units, from the stall's upper left corner
    const float StallWidth = 1440;
    const float StallHeight = 352;
    const float AwningHeight = 58;
    const float SingleBoardY = 258;                                       // a single one
    const float GoodsLeft = 26;
    const float GoodsWidth = 990;
    const float MostApart = 230;
    const float LargestGood = 172;                                        // good
    /// <summary>
    /// The goods end at 26 + 990 = 1016, so 34 units part them from this column. It ends at 1050 +
    /// 364 = 1414, which leaves the same 26 at the right as GoodsLeft does at the left.
    /// </summary>
    const float SideLeft = 1050;
    const float SideWidth = 364;
    const float SealWidth = 200;                                          // room that the goods make for it

    const int Stripes = 24;                                               // of the awning

    static readonly Color openGround = Color.Hex("FFF0D2");
    static readonly Color laterAwning = Color.Hex("C9BBB4");

    /// <summary>
    /// Null until the first stall is shown; Pick compares with it to ignore a tap on the licence
    /// already shown.
    /// </summary>
    License? chosen;
    RectNode? stall;

    void ShowStall(License license, bool bought)
    {
        // Set before the shelf is told, so that a Pick for the same licence returns at once.
        chosen = license;
        if (stall.Alive) stall.DestroyNow();
        stall = Stall(license, bought);
        // A licence without a sign of its own, because it has no product or shares one with an
        // earlier licence, gives a null key here and leaves the shelf's choice as it is.
        if (signs.FirstOrDefault(pair => pair.Value == license).Key is { } sign && shelf.Chosen != sign) shelf.Choose(sign);
    }

    RectNode Stall(License license, bool bought)
    {
        var progress = Shop.Progress;
        bool owned = Shop.State.OwnsLicense(license);
        // Null has two meanings: the licence is owned, or nothing stands in the way of buying it.
        // Code that reads blocker therefore has to look at owned as well.
        var blocker = owned ? null : progress.Blocker(license);
        var update = owned ? progress.UpdateIn(license) : [];
        var products = Licenses.Products(license, Catalog);

        var face = Lay(UIBuild.Rect((owned ? "Owned_" : "Next_") + license.Id, pane!), 0, 0, StallWidth, StallHeight);
        PatchAt(face, "Shade", SheetShade.With(0.14f), 14, 26, StallWidth - 28, StallHeight - 20, 34);
        // An owned licence has no blocker and would get the colours of one that can be bought, so
        // the next line has to come after this one and replace them.
        var (ground, cloth) = blocker == null ? (openGround, Palette.Lilac) : (Later, laterAwning);
        if (owned) (ground, cloth) = (OwnedMint, Palette.Mint);
        PatchAt(face, "Ground", ground, 14, 18, StallWidth - 28, StallHeight - 20, 34);
        // Pale are the goods of a blocked licence, except those the shop kept, and the goods of an
        // update not yet bought. A licence that can be bought now shows all its goods in full
        // colour.
        Goods(face, products, product => blocker != null && !progress.Kept(product) || update.Contains(product), bought);
        Awning(face, cloth);
        var side = Lay(Column(face, 4, Align.TopLeft), SideLeft, AwningHeight + 14, SideWidth, StallHeight - AwningHeight - 34);
        Side(side, license, products, update, blocker, owned);
        if (bought) Seal(face, license);
        return face;
    }

    // The stamp comes down beside the goods, which make room for it.
    void Seal(RectNode face, License license)
    {
        // Across, the offset is 26 + 990 - 1440 = -424: the right end of the goods as counted from
        // the stall's right edge. Goods leaves SealWidth free there when bought is true. The stamp
        // must exist before the next line looks it up by name.
        Stamp(face, LicensePicture(license), Palette.Coral, new(GoodsLeft + GoodsWidth - StallWidth, -AwningHeight - 10), -9);
        StampDown((RectNode)face.Child("Stamp")!, () =>
        {
            Voice?.Work.Stamp();
            Juice.Squash(face, 0.03f, 0.25f);
            PaperBurst(face.Child("Stamp")!, Palette.Lilac);
        });
    }

    // Striped cloth with round ends.
    static void Awning(RectNode face, Color color)
    {
        // 1440 / 24 = 60 units a stripe. Each is drawn half a unit wider, so that no gap shows
        // between neighbours.
        const float width = StallWidth / Stripes;
        var pale = UIKit.Lighter(color, 0.78f);
        PatchAt(face, "Shade", SheetShade.With(0.1f), 14, 14, StallWidth - 28, AwningHeight, 24);
        for (int i = 0; i < Stripes; i++)
        {
            var cloth = i % 2 == 0 ? color : pale;
            PatchAt(face, "Stripe", cloth, i * width, 0, width + 0.5f, AwningHeight, 26);
            // Reaches from -10 to 32 and covers the round upper corners of the stripe, so that
            // only its lower end, at 58, looks round.
            Lay(Square("Top", face, cloth).Rect, i * width, -10, width + 0.5f, 42);
        }
    }

    // Side by side on the board, with their names before it; many stand on two boards.
    // New ones are set down one after the other.
    void Goods(RectNode face, List<ProductDefinition> products, Func<ProductDefinition, bool> pale, bool arrives)
    {
        const float firstAfter = 0.35f;                                   // seconds
        const float secondsApart = 0.14f;
        const float dropHeight = 170;                                     // canvas units
        const int abreast = 6;                                            // goods on a single board
        var width = arrives ? GoodsWidth - SealWidth : GoodsWidth;
        // Rounds up, so the upper board takes the odd one: 7 goods make 2 boards of 4 columns,
        // with 4 above and 3 below. At least one column is kept for an empty list, since BoardOf
        // divides by columns.
        int boards = products.Count > abreast ? 2 : 1, columns = Math.Max(1, (products.Count + boards - 1) / boards);
        // Two boards are 137 units apart and hold goods of at most 86 and lower name tags; a
        // single board has room for 172.
        var (lowest, pitch, most, tag) = boards == 1 ? (SingleBoardY, 0, LargestGood, 66f) : (292, 137, 86, 40);
        // Few goods stay close together in the middle instead of spreading out. With 4 goods on
        // one board, 990 / 4 = 247.5 is cut to 230, the picture is 172 and the row starts at 26 +
        // (990 - 920) / 2 = 61. With 6 the step is 165 and the picture 157.
        var step = MathF.Min(width / columns, MostApart);
        var size = MathF.Min(step - 8, most);
        var left = GoodsLeft + (width - columns * step) / 2;
        for (int row = 0; row < boards; row++) Board(face, 14, BoardOf(row * columns), GoodsWidth + 22);
        for (int i = 0; i < products.Count; i++)
        {
            float x = MiddleOf(i), board = BoardOf(i);
            var picture = PictureAt(face, products[i].Icon, x, board + 5 - size / 2, size, pale(products[i]) ? 0.45f : 1);
            picture.Node.Name = "Product_" + products[i].Id;
            // The tick marks goods that the shop may sell without the licence, because they were
            // kept.
            if (!Shop.State.Licensed(products[i]) && Shop.Progress.Kept(products[i])) Tick(face, x + size / 2 - 16, board - size / 2, 44);
            if (!arrives) continue;
            // The resting place is read before the picture is moved up and shrunk to nothing, as
            // the slide has to end there. The third good (i = 2) starts after 0.35 + 0.14 * 2 =
            // 0.63 seconds, and its note is 4, so the coins sound in a rising row of numbers.
            var (at, note, place) = (firstAfter + secondsApart * i, i + 2, picture.Rect.Anchored);
            picture.Rect.Anchored = place + new Vector2(0, dropHeight);
            picture.Node.Scale = default;
            picture.Node.ScaleTo(1, secondsApart).Delay(at).Real().With(picture.Node);
            picture.Rect.SlideTo(place, 0.3f).Ease(Ease.OutBounce).Delay(at).Real().With(picture.Node);
            Tween.After(at + 0.1f, () => Voice?.Coin(note), picture).Real();
        }
        // A second pass, so that the names are added after all the pictures and lie before them.
        for (int i = 0; i < products.Count; i++)
        {
            float x = MiddleOf(i) - step / 2 + 2, y = BoardOf(i) + 16;
            var slip = PaperTag(face, products[i].DisplayName, PolaroidWhite, x, y, step - 4, tag, 30);
            var name = slip.Find<Label>()!;
            WrapText(name, 16, 30, -26);
            UIBuild.Stretch(name.Rect, boards == 1 ? 8 : 1, boards == 1 ? 8 : 1);
        }

        // The integer division gives the row. With 7 goods in 4 columns, good 3 is in row 0 at 292
        // - 137 = 155, and good 4 in row 1 at 292. A single board has pitch 0 and stays at 258.
        float BoardOf(int i) => lowest - pitch * (boards - 1 - i / columns);

        float MiddleOf(int i) => left + step * (i % columns + 0.5f);
    }

    // What it is called, which shelf it needs, and the one thing to do about it.
    void Side(RectNode side, License license, List<ProductDefinition> products, List<ProductDefinition> update, string? blocker, bool owned)
    {
        Sized(Line(side, license.Name, 48).Rect, SideWidth, 54).Get<Label>()!.Bold = true;
        var about = owned ? Tr.Get("Sende ✓") : CountLine(license, products.Count);
        Sized(Line(side, about, 32, owned ? PackedInk : SoftInk).Rect, SideWidth, 38);
        // For a licence not yet owned, only the goods it would newly bring count towards the
        // shelves needed. Brewed goods are left out of the count.
        var goods = (owned ? products : Shop.Progress.NewIn(license)).FindAll(static good => !good.Brewed);
        var waiting = Shop.ShelfPlaces.Without(goods);
        var units = Shop.ShelfPlaces.UnitsToBuy(waiting, license);
        if (units.Count > 0) TellUnits(side, units, license);
        Space(side, SideWidth);                                           // pushes the button to the foot
        var progress = Shop.Progress;
        // The first case that fits wins, so there is at most one button. Update is empty unless
        // the licence is owned. The shelf button comes only if none of the goods has a place: when
        // 3 of 5 wait, the order button is shown instead, while the note above still names the
        // unit.
        if (!owned && blocker == null) Offer(side, "Buy", "Al · {0}", progress.Price(license), Buy);
        else if (update.Count > 0) Offer(side, "Update", "Yenile · {0}", progress.UpdatePrice(license), Update);
        else if (!owned) Line(side, Lacks(), 40, SoftInk).Bold = true;
        else if (units.Count > 0 && waiting.Count == goods.Count) SetUp(side, units[0].Unit);
        else if (products.FindAll(Shop.Ordering.Orderable) is { Count: > 0 } orderable) OrderIt(side, orderable);

        void Buy() => BuyOnCard(license, update: false);
        void Update() => BuyOnCard(license, update: true);
        // Reached only for a licence that is neither owned nor free to buy, so blocker has a text
        // here.
        string Lacks() => licenses!.OnlyLevelMissing(license) ? Tr.F("Ustalık {0}", license.Level) : blocker!;
    }

    // The unit for those of its goods that find no place, and below it the one for what doesn't fit into the first.
    void TellUnits(RectNode side, List<(UnitKind Unit, int Count)> units, License license)
    {
        // The caller makes sure that there is at least one unit. Only the first two kinds are
        // told.
        var (unit, count) = units[0];
        // "One more shelf" is said only for a single unit whose kind of storage the shop already
        // has.
        var another = count < 2 && Shop.Grid.Shelves.Exists(one => one.Kind.Storage == unit.Storage);
        var (name, price) = (unit.DisplayName, PriceOrLevel(unit));
        if (count > 1) (name, price) = ($"{name} ×{count}", Tr.F("tanesi {0}", price));
        var text = Tr.F(another ? "Bir raf daha: {0} · {1}" : "Gereken raf: {0} · {1}", name, price);
        if (units.Count == 1) TellNeed(side, unit.Icon, text);
        else TellNeed(side, null, $"{text}\n{units[1].Unit.DisplayName} · {PriceOrLevel(units[1].Unit)}");

        // Reckons with the level the player will have when the licence can be had. At level 3,
        // with a licence of level 5, a unit of level 5 shows its price and one of level 6 its
        // level.
        string PriceOrLevel(UnitKind kind) => Math.Max(Shop.Progress.Level, license.Level) < kind.UnlockLevel
            ? Tr.F("Ustalık {0}", kind.UnlockLevel)
            : Money.Whole(kind.Price);
    }

    static void TellNeed(RectNode side, Sprite? picture, string text)
    {
        var need = Sized(Row(side, 8), SideWidth, 62);
        if (picture != null) Picture(need, picture, 60);
        Line(need, text, 32);
    }

    void SetUp(RectNode side, UnitKind unit)
    {
        // Buys nothing itself; it hands the unit to NextGoal, which leads the player to it.
        var button = Act(side, "SetUp", Tr.F("{0} al", unit), Palette.Coral, SideWidth, 94, () => Shop.NextGoal.LeadTo(unit));
        WrapText(button.Node.Find<Label>()!, 26, 42, -20);
    }

    // Adds the button that orders the goods, in the wholesaler's colour: nobody takes it for one that buys a licence.
    void OrderIt(RectNode side, List<ProductDefinition> goods)
    {
        Act(side, "OrderIt", Tr.Get("Ismarla"), Palette.Mustard, SideWidth, 94, Order, 42);

        void Order()
        {
            Voice?.Click();
            Shop.Ordering.Sheet.ShowFirst(goods);
        }
    }

    /// <summary>
    /// The text has a place {0} for the price. The button stands out as the main one only if the
    /// purse covers the price while the stall is built.
    /// </summary>
    void Offer(RectNode side, string name, string text, int price, Action press)
    {
        var button = Priced(Act(side, name, Tr.F(text, Money.Whole(price)), Palette.Coral, SideWidth, 94, press, 42), price);
        if (Shop.Purse.CanAfford(price)) Main(button);
    }

    string CountLine(License next, int products)
    {
        int fresh = Shop.Progress.NewIn(next).Count, asks = Shop.State.Asks(next);
        // Some goods are new and others are not: with 2 new of 5 it says 2 and strikes out the
        // full cost, while the button shows what Progress.Price asks. With none or all 5 new, the
        // plain count of 5 is shown, with the number of asks if there were any.
        if (fresh >= 1 && fresh < products)
        {
            var some = fresh == 1 ? Tr.Get("1 yeni ürün") : Tr.F("{0} yeni ürün", fresh);
            return $"{some}  ·  <s>{Money.Whole(next.Cost)}</s>";
        }
        return asks >= 1 ? Tr.F("{0} ürün  ·  <color=#3F8A8A><b>{1} kez soruldu</b></color>", products, asks) : Tr.F("{0} ürün", products);
    }
}
