using static Pennyway.CardKit;

namespace Pennyway;

/// "Send everything to the storeroom": a button beside the take-back button, and the card that asks first.
sealed class ClearingCard(Clearing clearing) : HudPart(clearing.Shop)
{
    const string SmallFaded = "\n<size=80%><color=#5A4650B8>", SmallRed = "\n<size=80%><color=#E8584E>", SmallEnd = "</color></size>";

    public void AddButton(RectNode shelf)
    {
        var holder = UIBuild.Anchor(UIBuild.Rect("ShelfClear", shelf), default, new(294, 452), new(280, 104));
        var button = UIBuild.Button("ShelfClearButton", holder, Tr.Get("Hepsini depoya gönder"), Palette.Orange, 30, () =>
        {
            if (Shop.Mode == MarketMode.Shelf && !Hud.ModalOpen) clearing.Open(Shop.ShelfView.Shelf?.Fixture, fromCard: false);
        });
        UIBuild.Stretch(button.Rect);
        FitLabel(button, 20, 28);
        button.Node.Find<Label>()!.Wrap = Wrap.Normal;
        button.Node.Active = false;
        holder.Add(new ButtonBeside { Beside = Shop.ShelfView.Layer.TakeBack, Column = shelf.Child("Prices") as RectNode, Button = button, Card = this });
    }

    public bool Wanted =>
        Shop.Mode == MarketMode.Shelf && Shop.ShelfView.Shelf is { TakingBack: true, Fixture: { Alive: true } unit } && clearing.Offered && unit.HoldsGoods;

    public void Show(Fixture? unit, bool fromCard)
    {
        if (!unit.Alive) return;
        Action? back = fromCard ? () => { if (unit.Alive) Shop.Editing.Card.ShowFixtureCard(unit); } : null;
        var plan = clearing.LoadOf(unit);
        var card = Hud.OpenModal(new(1100, 640));
        Header(card, "box", Tr.Get("Hepsini depoya gönder"), Palette.Orange);
        Hud.CloseThen(card, back);

        Shop.Editing.Card.UnitPicture(card, unit.Definition, box: true);
        var body = Words(card, "Body", ClearText(unit, plan), 36, Palette.Ink, Align.TopLeft, TopLeft, new(UnitCard.BesidePicture, -160), new(668, 300));
        (body.Wrap, body.AutoSize, body.MinSize, body.MaxSize) = (Wrap.Normal, true, 22, 36);

        UIBuild.Anchor(UIBuild.Button("ShelfClearNo", card, Tr.Get("Vazgeç"), Palette.Cream, 40, () =>
        {
            Hud.CloseModal(quiet: true);
            back?.Invoke();
        }).Rect, default, new(40, 30), new(340, 120));
        if (plan.Units < 1) return;
        var act = plan.Fits ? UIBuild.Button("ShelfClearYes", card, Tr.Get("Evet"), Palette.Coral, 44, () => ClearNow(unit, fromCard))
            : UIBuild.Button("ShelfClearRoom", card, Tr.Get("Depoyu büyüt"), Palette.Coral, 40, () =>
            {
                Hud.CloseModal(quiet: true);
                Shop.Sounds.Click();
                Shop.Storeroom.Open();
            });
        UIBuild.Anchor(act.Rect, new(1, 0), new(-40, 30), new(420, 120));
    }

    string ClearText(Fixture unit, Clearing.Load plan)
    {
        if (plan.Units < 1) return Tr.Get("Raf zaten boş");
        if (!plan.Fits)
            return Tr.F("Bu raftaki {0} ürün depoya sığmıyor.", plan.Units) + "\n<color=#E8584E><b>" + Tr.F("Depoda {0} koliye yer var, {1} gerek", plan.Room, plan.Cartons) + "</b></color>"
                + SmallFaded + Tr.Get("Depoyu büyütünce yeniden dene.") + SmallEnd;

        var text = Tr.F("Bu raftaki {0} ürün kolilenip depoya gider. Emin misin?", plan.Units)
            + SmallFaded + (plan.Cartons < 1 ? Tr.Get("Depodaki açık kolilere sığar") : Tr.F("{0} yeni koli · depoda {1} koliye yer var", plan.Cartons, plan.Room)) + SmallEnd
            + SmallFaded + Tr.Get("Bölmelerin etiketleri kalkar: rafa yeni ürünler dizebilirsin.") + SmallEnd;
        return clearing.WantedByOrder(unit) ? text + SmallRed + Tr.Get("Telefon siparişinin beklediği ürünler de depoya gider.") + SmallEnd : text;
    }

    /// The storeroom may have filled up while the card was open.
    void ClearNow(Fixture unit, bool fromCard)
    {
        if (unit.Alive && clearing.LoadOf(unit) is { Units: > 0, Fits: false })
        {
            Shop.Sounds.Error();
            Show(unit, fromCard);
            return;
        }
        Hud.CloseModal();
        if (clearing.Clear(unit) && fromCard && Shop.Mode == MarketMode.Build) Shop.Editing.Card.ShowFixtureCard(unit);
    }
}
