using static Pennyway.CardKit;

namespace Pennyway;

/// The empty oven asks what it shall bake: every pastry with its tray's size, cost and worth.
sealed class BakeCard(Bakery bakery) : HudPart(bakery.Shop)
{
    static readonly Color locked = new(0.933f, 0.91f, 0.894f), plateColour = new(1, 0.945f, 0.85f);

    public void Show()
    {
        var card = Hud.OpenModal(new(1500, 900));
        Header(card, "oven", Tr.Get("Fırında ne pişsin?"), OvenBand);
        Hud.Close(card);
        var grid = ScrollGrid(card, new(452, 170), 3, 160, 150);
        foreach (var pastry in Catalog.Products.Where(CafeBar.IsBaked).OrderByDescending(Shop.Progress.IsUnlocked)) Tile(grid, pastry, Shop.Progress.IsUnlocked(pastry));

        var barista = Shop.Staff.Count(StaffRole.Barista) > 0;
        var hint = UIBuild.Text("Hint", card, Tr.Get(!barista ? "Pişen tepsi katın deposuna gider; raf görevlisi ya da sen raflara dizersin. Barista fırını kendisi de yakar."
            : bakery.Rules.Default ? "Barista yalnız rafta eksilen hamur işlerini pişirir; depoda yeterince varsa fırını dinlendirir."
            : "Barista senin fırın ayarlarınla pişirir; depo dolunca fırını dinlendirir."), 26, Faded, Align.Left);
        (hint.Wrap, hint.AutoSize, hint.MinSize, hint.MaxSize) = (Wrap.Normal, true, 18, 26);
        UIBuild.Anchor(hint.Rect, default, new(44, 26), new(980, 100));
        var rules = UIBuild.Button("BakeSettings", card, Tr.Get("Fırın ayarları"), Palette.Cream, 30, () => bakery.OpenRules(Show));
        UIBuild.Anchor(rules.Rect, new(1, 0), new(-40, 32), new(340, 84));
    }

    void Tile(RectNode grid, ProductDefinition pastry, bool open)
    {
        var tile = Cell(grid, "Bake_" + pastry.Id, open ? null : locked);
        var plate = Picture("Plate", tile.Node, Catalog.Disc, new(0, 0.5f), new(79, 2), 132);
        plate.Color = open ? plateColour : Color.White.With(0.6f);
        Picture("Icon", tile.Node, pastry.Icon, new(0, 0.5f), new(79, 4), 116).Color = Color.White.With(open ? 1 : 0.35f);
        Line(tile.Node, "Name", pastry.DisplayName, 34, Palette.Ink, new(0, 1), new(156, -20), 48).Bold = true;
        if (!open)
        {
            Wrapped(Words(tile.Node, "Info", Shop.Progress.LockLine(pastry), 26, Faded, Align.TopLeft, TopLeft, new(156, -72), new(274, 84)), 18, 26, -20);
            return;
        }
        int pieces = Oven.TraySize(pastry), cost = bakery.CostOf(pastry);
        var info = Line(tile.Node, "Info", "", 26, Palette.Ink, new(0, 0.5f), new(156, 2), 40);
        info.Node.Add(new PurseWatch(Shop, () => info.Text = Tr.F("{0} adet · malzeme <color={1}>{2}</color>", pieces, Shop.CanAfford(cost) ? "#5A4650" : "#D9534F", "<b>" + Money.Format(cost) + "</b>")));
        Line(tile.Node, "Worth", Tr.F("Satışı {0}", Money.Format(pieces * Shop.Prices.Price(pastry))), 28, MoneyIn, default, new(156, 20), 38).Bold = true;
        tile.Node.Add(new Button
        {
            Target = tile, Tinted = false, Clicked = () =>
            {
                Hud.CloseModal(quiet: true);
                bakery.BakeByHand(pastry);
            },
        });
        tile.Node.Add(new PressBounce());
    }

    static Label Line(Node tile, string name, string text, float size, Color colour, Vector2 anchor, Vector2 at, float height)
    {
        var label = UIBuild.Text(name, tile, text, size, colour, Align.Left);
        (label.Wrap, label.AutoSize, label.MinSize, label.MaxSize) = (Wrap.None, true, size * 0.65f, size);
        UIBuild.Anchor(label.Rect, anchor, at, new(274, height));
        return label;
    }
}
