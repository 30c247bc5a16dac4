using static Pennyway.CardKit;

namespace Pennyway;

/// What the barista bakes by herself: down to which stock, what has no shelf, and pastry by pastry.
sealed class BakeRulesCard(Bakery bakery) : HudPart(bakery.Shop)
{
    const float Left = 36, Top = 146, ColumnWide = 620, ColumnHigh = 768;
    const float RowWide = 1016, RowHigh = 118;
    const int ShelfPlaces = 10;

    static readonly Color off = Color.Hex("F3EBE2"), shadow = new(0.35f, 0.27f, 0.31f, 0.16f), board = Color.Hex("D8A56C");

    readonly List<ProductDefinition> all = [];
    RectNode column = null!;
    LazyGrid list = null!;

    BakeSettings Rules => bakery.Rules;

    /// One switch for everything. `back`: what the close button leads to.
    public void Show(Action? back)
    {
        var barista = Shop.Staff.Of(StaffRole.Barista);
        var on = barista != null && !Rules.Off;
        var card = Hud.OpenModal(MainSwitchSize);
        Header(card, "oven", Tr.Get("Fırın ayarları"), OvenBand);
        Hud.CloseThen(card, back);
        MainSwitch(card, [barista == null ? Catalog.Icon("oven") : Shop.Staffing.PortraitOf(barista)], Tr.Get(on ? "Otomatik pişirme: Açık" : "Otomatik pişirme: Kapalı"),
            Tr.Get(barista == null ? "Barista yok: fırını sen yakarsın" : on ? "Barista eksilen hamur işlerini kendisi pişirir" : "Fırını sen yakarsın"), on, barista == null ? null : () =>
            {
                Rules.SetOff(on);
                Voice?.Click();
                Show(back);
            }, () => Details(() => Show(back)));
    }

    void Details(Action back)
    {
        Voice?.Click();
        all.Clear();
        all.AddRange(Catalog.Products.Where(product => CafeBar.IsBaked(product) && Shop.Progress.IsUnlocked(product)));
        var card = Hud.OpenModal(new(1760, 960));
        Header(card, "oven", Tr.Get("Fırın ayarları"), OvenBand);
        Hud.CloseThen(card, back);
        column = Lay(UIKit.Well(card).Rect, Left, Top, ColumnWide, ColumnHigh);
        var (view, content) = LazyScrollArea(card, top: 146, bottom: 54, left: 696);
        list = LazyGrid.Kept(view, content, new(RowWide, RowHigh), new(0, 14), 1, default, Row);
        if (all.Count == 0) Say(card, Tr.Get("Henüz açık hamur işi yok"), PlainText, 730, 460, 960, 120, SoftInk, Align.Center);
        General();
        list.Reset(all.Count);
    }

    void Changed()
    {
        Voice?.Click();
        General();
        for (var i = 0; i < all.Count; i++) if (list.At(i) is { } row) Fill(row, all[i]);
    }

    // For everything -----------------------------------------------------------------------------------------------------

    void General()
    {
        Clear(column);
        var threshold = Rules.Threshold;
        Say(column, Tr.Get("Kaç adet kalınca pişsin?"), SmallText, 36, 16, 540, 44).Bold = true;
        Lay(Rounder(UIBuild.Panel("Board", column, board, raycast: false), 8).Rect, 30, 160, 560, 16);
        for (var i = 0; i < ShelfPlaces; i++)
        {
            var pastry = Picture(column, all.Count > 0 ? all[i % all.Count].Icon : null, 66 + 54 * i, 122, 82);
            if (i >= (threshold < 1 ? ShelfPlaces : threshold)) pastry.Color = shadow;
        }
        var tile = Tile(column, "Threshold", 24, 182, 572, 108);
        Ladder(tile, 10, 9, 552, Limit(threshold), way => BakeSettings.StepThreshold(threshold, way) != threshold, way =>
        {
            Rules.SetThreshold(BakeSettings.StepThreshold(threshold, way));
            Changed();
        });

        var unshelved = Rules.Unshelved;
        tile = Tile(column, "Unshelved", 24, 316, 572, 130);
        Say(tile, Tr.Get("Rafı olmayanlar"), SmallText, 24, 12, 380, 44).Bold = true;
        Say(tile, Tr.Get(!unshelved ? "Rafı olmayan, yalnız boş bir bölme varsa bir tepsi pişer"
            : threshold > 0 ? "Rafı olmayan da eşiğe kadar pişer; depoda birikebilir" : "Rafı olmayanın depoda bir tepsisi hep hazır durur"), SmallText, 24, 52, 390, 70, SoftInk);
        Switch(tile, 424, 28, unshelved, () =>
        {
            Rules.SetUnshelved(!unshelved);
            Changed();
        });

        Barista();
        if (!Rules.Default)
            Act(column, "Reset", Tr.Get("Hepsi otomatik"), Palette.Sky, 110, 668, 400, 84, () =>
            {
                Rules.Reset(id => Catalog.Product(id) != null);
                Hud.Toast(Tr.Get("Fırın ayarları otomatiğe döndü"));
                Changed();
            }, SmallText);
    }

    /// Who bakes, and what comes next.
    void Barista()
    {
        var barista = Shop.Staff.Of(StaffRole.Barista);
        Picture(column, barista == null ? Catalog.Icon("role_barista") : Shop.Staffing.PortraitOf(barista), 80, 536, 100, barista == null ? 0.5f : 1);
        Say(column, barista == null ? Tr.Get("Barista yok: fırını sen yakarsın") : Tr.F("<b>{0}</b> (barista) bu kurallarla pişirir", barista.Shown), SmallText, 144, 476, 450, 74, SoftInk);
        if (bakery.Oven?.Baking is { } baking) Say(column, bakery.Oven.Stuck ? Tr.Get("Depo dolu, tepsi fırında bekliyor") : Tr.F("Fırında: {0}", baking.DisplayName), SmallText, 144, 552, 450, 74).Bold = true;
        else if (barista != null) Say(column, NextLine(), SmallText, 144, 552, 450, 74).Bold = true;
    }

    string NextLine()
    {
        var next = bakery.Next(out var rest);
        return next != null ? Tr.F("Sırada: {0}", next.Product.DisplayName) : Tr.Get(rest switch
        {
            OvenRest.Off => "Bütün hamur işlerinde otomatik pişirme kapalı",
            OvenRest.NoShelf => "Kafede hamur işi rafı yok",
            OvenRest.ShelvesFull => "Raflar dolu, fırın dinleniyor",
            OvenRest.StockroomFull => "Depo dolu, fırın dinleniyor",
            OvenRest.NoMoney => "Malzemeye para yetmiyor",
            OvenRest.ShelvedOff => "Raftaki hamur işlerinde otomatik pişirme kapalı",
            OvenRest.OverThreshold => "Stok eşiğin üstünde, fırın dinleniyor",
            OvenRest.InStockroom => "Tepsiler depoda, rafa dizen yok",
            _ => "Fırın dinleniyor, bugünlük yeter",
        });
    }

    // Pastry by pastry ---------------------------------------------------------------------------------------------------

    RectNode Row(RectNode content, int index)
    {
        var row = UIBuild.Anchor(UIBuild.Rect("Rule_" + all[index].Id, content), TopLeft, default, new(RowWide, RowHigh));
        Fill(row, all[index]);
        return row;
    }

    void Fill(RectNode row, ProductDefinition product)
    {
        Clear(row);
        var (auto, own) = (Rules.Auto(product), Rules.OwnThreshold(product));
        var plan = bakery.Pastries.First(pastry => pastry.Product == product);
        var face = Tile(row, "Face", 0, 0, RowWide, RowHigh, auto ? null : off);
        Picture(face, product.Icon, 66, 54, 92, auto ? 1 : 0.5f);
        Say(face, product.DisplayName, PlainText, 126, 6, 330, 52, auto ? null : SoftInk).Bold = true;
        var bar = UIKit.Bar(face, plan.Wanted ? Palette.Coral : Palette.Mint, out var fill);
        Lay(bar, 126, 66, 230, 26);
        UIKit.SetBar(fill, plan.Have / (float)Math.Max(1, Math.Max(plan.Room, plan.Have)));
        Say(face, Tr.F("{0} adet", plan.Have), SmallText, 368, 58, 190, 40, SoftInk).Bold = true;
        Ladder(face, 566, 12, 430, !auto ? Tr.Get("Kapalı|otomatik") : Limit(own) + (plan.Capped ? "\n" + Tr.F("en çok {0}", plan.Room) : ""), way => way < 0 ? auto : !auto || BakeSettings.StepThreshold(own, way) != own, way =>
        {
            if (!auto || way < 0 && own < 1) Rules.SetAuto(product, !auto);
            else Rules.SetOwnThreshold(product, BakeSettings.StepThreshold(own, way));
            Changed();
        });
    }

    static string Limit(int units) => units < 1 ? Tr.Get("Otomatik") : Tr.F("{0} adet ve altı", units);

    static void Clear(Node node)
    {
        for (var i = node.Children.Count - 1; i >= 0; i--) node.Children[i].DestroyNow();
    }
}
