using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// The empty oven asks what it shall bake: every pastry lies on its tray, with what it takes and what it sells for.
sealed class BakeCard(Bakery bakery) : HudPart(bakery.Shop)
{
    const float Wide = 452, High = 292, TrayHigh = 118;

    static readonly Color locked = new(0.933f, 0.91f, 0.894f), steel = Color.Hex("9AA7BC"), baking = Color.Hex("DCE3EC");

    public void Show()
    {
        var card = Hud.OpenModal(new(1500, 900));
        Header(card, "oven", Tr.Get("Fırında ne pişsin?"), OvenBand);
        Hud.Close(card);
        var next = bakery.Next(out _)?.Product                            // the shelves ask for it
            ?? Catalog.Products.Where(CafeBar.IsBaked).Where(Shop.Progress.IsUnlocked).MaxBy(pastry => Oven.TraySize(pastry) * Shop.Prices.Price(pastry) - bakery.CostOf(pastry));
        ProductDefinition[] pastries = [.. Catalog.Products.Where(CafeBar.IsBaked).OrderByDescending(pastry => pastry == next).ThenByDescending(Shop.Progress.IsUnlocked)];
        LazyScrollGrid(card, new(Wide, High), 3, 150, 140, (grid, i) => Tile(grid, pastries[i], Shop.Progress.IsUnlocked(pastries[i]), pastries[i] == next)).Reset(pastries.Length);

        var barista = Shop.Staff.Count(StaffRole.Barista) > 0;
        var hint = UIBuild.Text("Hint", card, Tr.Get(!barista ? "Pişen tepsi bu katın deposuna gider; rafa dizmek sana ya da raf görevlisine kalır. Barista fırını kendi de yakar."
            : bakery.Rules.Default ? "Barista yalnız rafta eksilen hamur işlerini pişirir; depoda yeterince varsa fırını dinlendirir."
            : "Barista senin fırın ayarlarınla pişirir; depo dolunca fırını dinlendirir."), 26, Faded, Align.Left);
        (hint.Wrap, hint.AutoSize, hint.MinSize, hint.MaxSize) = (Wrap.Normal, true, 18, 26);
        UIBuild.Anchor(hint.Rect, default, new(44, 26), new(980, 100));
        var rules = UIBuild.Button("BakeSettings", card, Tr.Get("Fırın ayarları"), Palette.Cream, 30, () => bakery.OpenRules(Show));
        UIBuild.Anchor(rules.Rect, new(1, 0), new(-40, 32), new(340, 84));
    }

    RectNode Tile(RectNode grid, ProductDefinition pastry, bool open, bool next)
    {
        var tile = Cell(grid, "Bake_" + pastry.Id, open ? null : locked);
        Tray(tile.Rect, pastry, open ? Oven.TraySize(pastry) : 0);
        Line(tile.Node, "Name", pastry.DisplayName, 34, Palette.Ink, 132, 42).Bold = true;
        if (!open)
        {
            Wrapped(Words(tile.Node, "Info", Shop.Progress.LockLine(pastry), 26, Faded, Align.Center, TopMiddle, new(0, -200), new(Wide - 36, 74)), 18, 26, -20);
            return tile.Rect;
        }
        int pieces = Oven.TraySize(pastry), cost = bakery.CostOf(pastry);
        var info = Line(tile.Node, "Info", "", 26, Palette.Ink, 171, 34);
        info.Node.Add(new PurseWatch(Shop, () => info.Text = Tr.F("{0} adet · malzeme <color={1}>{2}</color>", pieces, Shop.Purse.CanAfford(cost) ? "#5A4650" : "#D9534F", "<b>" + Money.Format(cost) + "</b>")));
        Say(tile.Node, Tr.F("Satışı {0}", Money.Format(pieces * Shop.Prices.Price(pastry))), 28, 22, 210, 224, 66, MoneyIn).Bold = true;
        var bake = Act(tile.Node, "Bake", Tr.Get("Pişir"), next ? Palette.Coral : Palette.Cream, Wide - 196, 212, 180, 66, Bake, 32);
        FitLabel(bake, 20, 32);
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
    static void Tray(RectNode tile, ProductDefinition pastry, int pieces)
    {
        const float wide = Wide - 32, rim = 9;
        var tray = Patch(tile, "Tray", steel.With(pieces > 0 ? 1 : 0.35f), 16, 14, wide, TrayHigh, 24);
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

    static Label Line(Node tile, string name, string text, float size, Color colour, float y, float height)
    {
        var label = UIBuild.Text(name, tile, text, size, colour);
        (label.Wrap, label.AutoSize, label.MinSize, label.MaxSize) = (Wrap.None, true, size * 0.65f, size);
        UIBuild.Anchor(label.Rect, TopMiddle, new(0, -y), new(Wide - 28, height));
        return label;
    }
}
