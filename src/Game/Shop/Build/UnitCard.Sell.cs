using static Pennyway.CardKit;

namespace Pennyway;

/// Cards that ask before a unit is sold, or when the stockroom cannot take all of its goods.
partial class UnitCard
{
    const string Warn = "<color=#E8584E>", WarnEnd = "</color>";

    public const float BesidePicture = 392;
    static readonly Color UnitPlate = new(0.9843137f, 0.94509804f, 0.8862745f);

    /// A unit's picture on its plate.
    public void UnitPicture(RectNode card, FixtureDefinition kind, bool box = false)
    {
        var plate = UIBuild.Panel("Plate", card, UnitPlate, raycast: false);
        UIBuild.Anchor(plate.Rect, new(0, 1), new(40, -150), new(320, 310));
        Picture("Picture", plate.Node, kind.Icon.IfAlive ?? Catalog.Icon("shelf"), Middle, default, 296);
        if (!box) return;
        var corner = Picture("Box", plate.Node, Catalog.Icon("box"), new(1, 0), default, 116);
        UIBuild.Anchor(corner.Rect, new(1, 0), new(-6, 8), new(116));
    }

    static Label CardBody(RectNode card, string text, float width, float height)
    {
        var body = UIBuild.Text("Body", card, text, 36, Palette.Ink, Align.TopLeft);
        UIBuild.Anchor(body.Rect, new(0, 1), new(BesidePicture, -160), new(width, height));
        (body.Wrap, body.AutoSize, body.MinSize, body.MaxSize) = (Wrap.Normal, true, 22, 36);
        return body;
    }

    static Button CardButton(RectNode card, string name, string text, Color colour, float size, bool right, float x, float width, Action tap)
    {
        var button = UIBuild.Button(name, card, text, colour, size, tap);
        UIBuild.Anchor(button.Rect, right ? new(1, 0) : default, new(x, 30), new(width, 120));
        return button;
    }

    /// Goods of which the stockroom has no room for some.
    int GoodsWorth(PourPlan plan, Func<int, ProductDefinition?> product)
    {
        var cents = 0;
        for (var i = 0; i < plan.Left.Length; i++) cents += Shop.Editing.GoodsCost(product(i), plan.Left[i]);
        return cents;
    }

    static string GoodsLine(int goods, PourPlan plan, int worth) =>
        goods < 1 ? Tr.Get("Raf boş: depoya dönecek ürün yok.")
        : plan.Kept > 0 ? Tr.F("Depoda yer yok: {0} ürün alış fiyatından ödenir · {1}", plan.Kept, Money.Signed(worth))
        : Tr.F("Üzerindeki {0} ürün depoya geri döner.", goods);

    static string UnitLines(string ask, string refund, string goods, bool dressed) =>
        ask + "\n" + refund + (goods.Length > 0 ? "\n" : "") + goods + (dressed ? "\n" + Warn + Tr.Get("Boyası ve yükseltmesi geri gelmez.") + WarnEnd : "");

    public void ShowSellStored(FixtureSave row)
    {
        if (Shop.Grid.KindOf(row) is not { } kind) return;
        var (refund, plan) = (Parting.StoredRefund(kind), editing.PlanPour(row));
        var card = Hud.OpenModal(new(1100, 640));
        Header(card, "shelf", Tr.Get("Rafı sat"), Palette.Coral);
        Hud.Close(card);
        UnitPicture(card, kind);
        var worth = GoodsWorth(plan, i => Catalog.Product(row.sections[i].product));
        CardBody(card, UnitLines(Tr.F("<b>{0}</b> satılsın mı?", kind), Tr.F("Fiyatının %70'i, <b>{0}</b> geri gelir.", Money.Whole(refund)),
            GoodsLine(EditLayer.StoredGoods(row), plan, worth), row.paint != 0 || row.tier > 0), 668, 290);
        CardButton(card, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 40, right: false, 40, 340, Hud.CloseModal);
        CardButton(card, "SellNow", Tr.F("Sat · {0}", Money.Signed(refund)), Palette.Coral, 42, right: true, -40, 420, () =>
        {
            Hud.CloseModal();
            editing.Parting.SellStored(row);
        });
    }

    public void ShowSellFixture(Fixture? unit)
    {
        if (!unit.Alive) return;
        var (kind, refund, plan, stock) = (unit.Definition, editing.Parting.Refund(unit), editing.PlanPour(unit), 0);
        foreach (var section in unit.Sections) stock += section.Owned;
        var card = Hud.OpenModal(new(1100, 640));
        Header(card, kind.IsSeating ? "sofa" : "shelf", kind.IsSeating ? kind.DisplayName : Tr.Get("Rafı sat"), Palette.Coral);
        Hud.Close(card);
        card.Find<Button>()!.Clicked += Back;
        UnitPicture(card, kind);
        var money = editing.Parting.IsNew(unit) ? "Bu gelişte aldın: parasının tamamı, <b>{0}</b> geri gelir." : "Fiyatının %70'i, <b>{0}</b> geri gelir.";
        CardBody(card, UnitLines(Tr.F("<b>{0}</b> satılsın mı?", kind), Tr.F(money, Money.Whole(refund)),
            kind.IsSeating ? "" : GoodsLine(stock, plan, GoodsWorth(plan, i => unit.Sections[i].Product)), unit.Paint != 0 || unit.Tier > 0), 668, 290);
        CardButton(card, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 40, right: false, 40, 340, () =>
        {
            Hud.CloseModal(quiet: true);
            Back();
        });
        CardButton(card, "SellNow", Tr.F("Sat · {0}", Money.Signed(refund)), Palette.Coral, 42, right: true, -40, 420, () =>
        {
            Hud.CloseModal();
            editing.Parting.SellFromCard(unit);
        });

        void Back() => ShowFixtureCard(unit);
    }

    public void ShowStoreFull(Fixture? unit)
    {
        if (!unit.Alive) return;
        var (kind, plan) = (unit.Definition, editing.PlanPour(unit));
        var card = Hud.OpenModal(new(1240, 640));
        Header(card, "box", Tr.Get("Depoya koy"), Palette.Mint);
        Hud.Close(card);
        UnitPicture(card, kind, box: true);
        var grow = Shop.Progress.Level >= Storeroom.RoomFromLevel;
        var name = ShelfSigns.CleanName(unit.Sign.Name);
        var text = Tr.F("<b>{0}</b> depoya konsun mu?", name.Length > 0 ? name : kind.DisplayName) + "\n" + Warn + "<b>" + Tr.F("Depoda yer yok: {0} ürün sığmıyor", plan.Kept) + "</b>" + WarnEnd;
        if (plan.Poured > 0) text += "\n" + Tr.F("Kalan {0} ürün depoya döner.", plan.Poured);
        if (grow) text += "\n<size=80%><color=#5A4650B8>" + Tr.Get("Fazlasını alış fiyatından satabilir ya da depoyu büyütebilirsin.") + "</color></size>";
        CardBody(card, text, 808, 300);

        CardButton(card, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 40, right: false, 40, 280, Hud.CloseModal);
        if (grow)
            CardButton(card, "StoreFullRoom", Tr.Get("Depoyu büyüt"), Palette.Cream, 40, right: false, 344, 380, () =>
            {
                Hud.CloseModal(quiet: true);
                Shop.Storeroom.Open();
            });
        CardButton(card, "StoreFullSell", Tr.F("Fazlasını sat · {0}", Money.Signed(GoodsWorth(plan, i => unit.Sections[i].Product))), Palette.Coral, 40, right: true, -40, 452, () =>
        {
            Hud.CloseModal();
            if (unit.Alive) editing.Parting.StoreSellingExtra(unit);
        });
    }
}
