/*
 * Shows the dialog in which the player picks what the oven bakes. Show sorts the pastries, puts
 * the suggested one first and lets a lazy grid call Tile for each; Tile draws the tray, the cost
 * and the sale price, and its button closes the dialog and hands the pastry to the Bakery. Locked
 * pastries get a pale tile without a button.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// <summary>The empty oven asks what it shall bake: every pastry lies on its tray, with what it takes and what it sells for.</summary>
sealed class BakeCard(Bakery bakery) : HudPart(bakery.Shop)
{
    const float CardWidth = 514;                                          // canvas units
    const float ListHeight = 330;                                         // canvas units
    const float TrayHeight = 128;                                         // canvas units

    static readonly Color locked = new(0.933f, 0.91f, 0.894f);
    static readonly Color steel = Color.Hex("9AA7BC");
    static readonly Color baking = Color.Hex("DCE3EC");
    IEnumerable<ProductDefinition> Pastries => Catalog.Products.Where(static product => product.Baked);

    public Node Show()
    {
        var card = Hud.OpenModal(new(1700, 970));
        Header(card, "oven", Tr.Get("Fırında ne pişsin?"), OvenBand);
        Hud.AddCross(card);
        // Without a wish from the shelves, the unlocked pastry that earns most is suggested. If
        // none is unlocked, this is null and no tile is marked.
        var next = bakery.Next(out _)?.Product                            // the shelves ask for it
            ?? Pastries.Where(Shop.Progress.IsUnlocked).MaxBy(Earns);
        // True sorts before false: the suggestion, then the unlocked, then the locked, each group
        // in catalogue order. The array fixes that order, since the grid asks for tiles by index.
        var first = Pastries.OrderByDescending(pastry => pastry == next).ThenByDescending(Shop.Progress.IsUnlocked).ToArray();
        var list = LazyScrollGrid(card, new(CardWidth, ListHeight), 3, 150, 140, (grid, i) => Tile(grid, first[i], first[i] == next));
        list.Reset(first.Length);

        var foot = Foot(card, 92);
        Filling(Line(foot, Tr.Get(WhoBakes()), 32, SoftInk).Rect);
        Act(foot, "BakeSettings", Tr.Get("Fırın ayarları"), Palette.Cream, 400, 0, () => bakery.OpenRules(bakery.TapOven), 38);
        return card;
    }

    /// <summary>
    /// Profit of a whole tray in cents: 6 pieces at 250 with ingredients for 600 give 900.
    /// </summary>
    int Earns(ProductDefinition pastry) => Oven.TraySize(pastry) * Shop.Prices.Price(pastry) - bakery.CostOf(pastry);

    /// <summary>
    /// Returns the untranslated text; Show passes it through Tr.Get.
    /// </summary>
    string WhoBakes()
    {
        if (Shop.Staff.Count(StaffRole.Barista) == 0)
            return "Pişen tepsi bu katın deposuna gider, rafa ya sen dizersin ya reyoncu. Barista fırını kendi de yakar.";
        return bakery.Rules.Default
            ? "Barista rafta ne eksilirse onu pişirir; depoda yeterince varsa fırını dinlendirir."
            : "Barista senin fırın ayarlarınla pişirir; depo dolunca fırını dinlendirir.";
    }

    RectNode Tile(RectNode grid, ProductDefinition pastry, bool next)
    {
        var open = Shop.Progress.IsUnlocked(pastry);
        var tile = Cell(grid, "Tray_" + pastry.Id, open ? null : locked);
        var rows = UIBuild.Stretch(Column(tile.Node, 2), 16, 16, 14, 14);
        // 0 pieces tells Tray that the pastry is locked. The width must stay equal to Tray's own
        // trayWidth, the card less 16 on either side.
        Tray(Space(rows, CardWidth - 32, TrayHeight), pastry, open ? Oven.TraySize(pastry) : 0);
        Space(rows);
        var name = Line(rows, pastry.DisplayName, 38, null, Align.Center);
        name.Bold = true;
        Filling(name.Rect, 50);
        if (!open)
        {
            Filling(Line(rows, Shop.Progress.LockLine(pastry), 30, Faded, Align.Center).Rect, 110);
            return tile.Rect;
        }
        var (pieces, cost) = (Oven.TraySize(pastry), bakery.CostOf(pastry));
        var info = Line(rows, "", 30, SoftInk, Align.Center);
        Filling(info.Rect, 38);
        // The line starts empty and is written only by this callback. Pieces and cost are fixed
        // when the tile is made, but whether the purse can pay is asked each time.
        info.Node.Add(FigureWatch.Purse(Shop, () => info.Text = Needs(pieces, cost)));
        var sale = Filling(Row(rows, 12), 82);
        var sells = Line(sale, Tr.F("Satışı {0}", Money.Format(pieces * Shop.Prices.Price(pastry))), 34, MoneyIn);
        sells.Bold = true;
        Filling(sells.Rect);
        var bake = Act(sale, "Bake_" + pastry.Id, Tr.Get("Pişir"), next ? Palette.Coral : Palette.Cream, 216, 0, () =>
        {
            Hud.CloseModal(quiet: true);
            bakery.BakeByHand(pastry);
        }, 38);
        if (next) Main(bake);
        return tile.Rect;
    }

    string Needs(int pieces, int cost)
    {
        // The red is only a sign: the button beside it still calls BakeByHand.
        var color = Shop.Purse.CanAfford(cost) ? "#5A4650" : "#D9534F";
        return Tr.F("{0} adet · malzeme <color={1}>{2}</color>", pieces, color, "<b>" + Money.Format(cost) + "</b>");
    }

    // As many as it bakes at once; of a pastry to come, only its shape.
    static void Tray(RectNode place, ProductDefinition pastry, int pieces)
    {
        const float trayWidth = CardWidth - 32;
        const float rim = 9;
        var tray = PatchAt(place, "Tray", steel.With(pieces > 0 ? 1 : 0.35f), 0, 0, trayWidth, TrayHeight, 24);
        PatchAt(tray, "Sheet", baking.With(pieces > 0 ? 1 : 0.5f), rim, rim, trayWidth - 2 * rim, TrayHeight - 2 * rim, 17);
        if (pieces == 0)
        {
            PictureAt(tray, pastry.Icon, trayWidth / 2, TrayHeight / 2, TrayHeight - 2 * rim, 0.35f);
            return;
        }
        var rows = pieces < 6 ? 1 : 2;
        // Rounds up, so an odd count leaves the last place free: 7 pieces in 2 rows need (7 + 1) /
        // 2 = 4 across.
        var across = (pieces + rows - 1) / rows;
        var (pitchX, pitchY) = ((trayWidth - 3 * rim) / across, (TrayHeight - 2.4f * rim) / rows);
        // The tighter direction decides, and pictures may overlap a little. 8 pieces have pitches
        // of 113.75 and 53.2, so the size is min(142.2, 63.8) = 63.8.
        var size = MathF.Min(1.25f * pitchX, 1.2f * pitchY);
        for (var i = 0; i < pieces; i++)
            PictureAt(tray, pastry.Icon, 1.5f * rim + pitchX * (i % across + 0.5f), 1.2f * rim + pitchY * (i / across + 0.5f), size);
    }
}
