using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// The empty oven asks what it shall bake: every pastry lies on its tray, with what it takes and what it sells for.
sealed class BakeCard(Bakery bakery) : HudPart(bakery.Shop)
{
    const float Wide = 514;
    const float High = 330;
    const float TrayHigh = 128;

    static readonly Color locked = new(0.933f, 0.91f, 0.894f);
    static readonly Color steel = Color.Hex("9AA7BC");
    static readonly Color baking = Color.Hex("DCE3EC");

    public Node Show()
    {
        var card = Hud.OpenModal(new(1700, 970));
        Header(card, "oven", Tr.Get("Fırında ne pişsin?"), OvenBand);
        Hud.Close(card);
        var next = bakery.Next(out _)?.Product                            // the shelves ask for it
            ?? Catalog.Products.Where(CafeBar.IsBaked).Where(Shop.Progress.IsUnlocked).MaxBy(pastry => Oven.TraySize(pastry) * Shop.Prices.Price(pastry) - bakery.CostOf(pastry));
        ProductDefinition[] pastries = [.. Catalog.Products.Where(CafeBar.IsBaked).OrderByDescending(pastry => pastry == next).ThenByDescending(Shop.Progress.IsUnlocked)];
        LazyScrollGrid(card, new(Wide, High), 3, 150, 140, (grid, i) => Tile(grid, pastries[i], Shop.Progress.IsUnlocked(pastries[i]), pastries[i] == next)).Reset(pastries.Length);

        var barista = Shop.Staff.Count(StaffRole.Barista) > 0;
        var foot = Foot(card, 92);
        Sized(Line(foot, Tr.Get(!barista ? "Pişen tepsi bu katın deposuna gider; rafa dizmek sana ya da raf görevlisine kalır. Barista fırını kendi de yakar."
            : bakery.Rules.Default ? "Barista yalnız rafta eksilen hamur işlerini pişirir; depoda yeterince varsa fırını dinlendirir."
            : "Barista senin fırın ayarlarınla pişirir; depo dolunca fırını dinlendirir."), 32, SoftInk).Rect, 0, 0);
        Act(foot, "BakeSettings", Tr.Get("Fırın ayarları"), Palette.Cream, 400, 0, () => bakery.OpenRules(bakery.TapOven), 38);
        return card;
    }

    RectNode Tile(RectNode grid, ProductDefinition pastry, bool open, bool next)
    {
        var tile = Cell(grid, "Bake_" + pastry.Id, open ? null : locked);
        var rows = UIBuild.Stretch(Column(tile.Node, 2), 16, 16, 14, 14);
        Tray(Room(rows, Wide - 32, TrayHigh), pastry, open ? Oven.TraySize(pastry) : 0);
        Room(rows);
        var name = Line(rows, pastry.DisplayName, 38, null, Align.Center);
        name.Bold = true;
        Sized(name.Rect, 0, 50);
        if (!open)
        {
            Sized(Line(rows, Shop.Progress.LockLine(pastry), 30, Faded, Align.Center).Rect, 0, 110);
            return tile.Rect;
        }
        int pieces = Oven.TraySize(pastry), cost = bakery.CostOf(pastry);
        var info = Line(rows, "", 30, SoftInk, Align.Center);
        Sized(info.Rect, 0, 38);
        info.Node.Add(new PurseWatch(Shop, () => info.Text = Tr.F("{0} adet · malzeme <color={1}>{2}</color>", pieces, Shop.Purse.CanAfford(cost) ? "#5A4650" : "#D9534F", "<b>" + Money.Format(cost) + "</b>")));
        var sale = Sized(Row(rows, 12), 0, 82);
        var sells = Line(sale, Tr.F("Satışı {0}", Money.Format(pieces * Shop.Prices.Price(pastry))), 34, MoneyIn);
        sells.Bold = true;
        Sized(sells.Rect, 0, 0);
        var bake = Act(sale, "Bake", Tr.Get("Pişir"), next ? Palette.Coral : Palette.Cream, 216, 0, Bake, 38);
        if (next) Main(bake);
        tile.Node.Add(new Button { Target = tile, Tinted = false, Clicked = Bake });
        return tile.Rect;

        void Bake()
        {
            Hud.CloseModal(quiet: true);
            bakery.BakeByHand(pastry);
        }
    }

    /// As many as it bakes at once; of a pastry to come, only its shape.
    static void Tray(RectNode place, ProductDefinition pastry, int pieces)
    {
        const float wide = Wide - 32;
        const float rim = 9;
        var tray = Patch(place, "Tray", steel.With(pieces > 0 ? 1 : 0.35f), 0, 0, wide, TrayHigh, 24);
        Patch(tray, "Sheet", baking.With(pieces > 0 ? 1 : 0.5f), rim, rim, wide - 2 * rim, TrayHigh - 2 * rim, 17);
        if (pieces == 0)
        {
            Picture(tray, pastry.Icon, wide / 2, TrayHigh / 2, TrayHigh - 2 * rim, 0.35f);
            return;
        }
        int rows = pieces < 6 ? 1 : 2, across = (pieces + rows - 1) / rows;
        float pitchX = (wide - 3 * rim) / across, pitchY = (TrayHigh - 2.4f * rim) / rows, size = MathF.Min(1.25f * pitchX, 1.2f * pitchY);
        for (int i = 0; i < pieces; i++) Picture(tray, pastry.Icon, 1.5f * rim + pitchX * (i % across + 0.5f), 1.2f * rim + pitchY * (i / across + 0.5f), size);
    }
}
