/*
 * Puts the clearing button on the shelf view and asks the player before a unit is emptied. The
 * button opens the card through Clearing.OpenCard, which comes back to Show; there the plan from
 * LoadOf decides the question, the lines below it and the one answer offered, either clearing or
 * enlarging the storeroom. ClearNow plans again when the player agrees, and only then calls Clear.
 * The card keeps no plan between calls.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>"Send everything to the storeroom": a button below the take-back button, and the card that asks first.</summary>
sealed class ClearingCard(Clearing clearing) : HudPart(clearing.Shop)
{
    const string WarnStart = "<color=#E8584E><b>";
    const string WarnEnd = "</b></color>";

    public void AddButton(RectNode shelf)
    {
        var holder = ShelfLayer.Put(UIBuild.Rect("ShelfClear", shelf), ShelfLayer.Clear);
        var button = UIBuild.Button("ShelfClearButton", holder, Tr.Get("Hepsini depoya gönder"), Palette.Orange, 30, () =>
        {
            if (Shop.Mode == ShopMode.Shelf && !Hud.ModalOpen) clearing.OpenCard(Shop.ShelfView.Unit, fromCard: false);
        });
        UIBuild.Stretch(button.Rect);
        FitLabel(button, 20, 28);
        button.Node.Find<Label>()!.Wrap = Wrap.Normal;
        button.Node.Active = false;
        // Sits on the holder, which stays active, and not on the button that it switches on and
        // off. It starts hidden and appears once Wanted is true.
        holder.Add(new ClearButton { Button = button, Card = this });
    }

    /// <summary>
    /// Read by ClearButton in each LateStep, so the button comes and goes with the take-back mode
    /// and vanishes once the unit holds no goods.
    /// </summary>
    public bool Wanted => clearing.Offered && Shop.Mode == ShopMode.Shelf
        && Shop.ShelfView.Fingers is { TakingBack: true, Unit: { Alive: true, HoldsGoods: true } };

    public void Show(Unit? unit, bool fromCard)
    {
        if (!unit.Alive) return;
        // The unit may have gone while the card was open, so it is checked again when the player
        // goes back.
        Action? back = fromCard ? () => { if (unit.Alive) Shop.Editing.Card.ShowUnitCard(unit); } : null;
        var plan = clearing.LoadOf(unit);
        var (title, picture) = (Tr.Get("Hepsini depoya gönder"), Shop.Editing.Card.PictureOf(unit));
        var answers = Shop.Editing.Card.Ask(picture, "box", title, Palette.Orange, Question(plan), [.. What(unit, plan)], back, box: true);
        // An empty unit gets the card without an answer of its own, as there is nothing to agree
        // to.
        if (plan.Goods < 1) return;
        Main(plan.Fits
            ? Answer("ShelfClearYes", Tr.Get("Depoya gönder"), () => ClearNow(unit, fromCard))
            : Answer("ShelfClearRoom", Tr.Get("Depoyu büyüt"), GrowStoreroom));

        Button Answer(string name, string text, Action chosen) =>
            Act(answers, name, text, Palette.Coral, UnitCard.AnswerWidth, 0, chosen, 46);
    }

    void GrowStoreroom()
    {
        // The card closes first, so that the storeroom doesn't open on top of it.
        Hud.CloseModal(quiet: true);
        Shop.Sounds.Click();
        Shop.Storeroom.Open();
    }

    static string Question(Clearing.Load plan)
    {
        if (plan.Goods < 1) return Tr.Get("Raf zaten boş");
        return Tr.F(plan.Fits ? "Bu raftaki {0} ürün kolilenip depoya gider. Emin misin?" : "Bu raftaki {0} ürün depoya sığmıyor.",
            plan.Goods);
    }

    // What clearing the unit brings with it, line by line.
    IEnumerable<(string Icon, string Text)> What(Unit unit, Clearing.Load plan)
    {
        if (plan.Goods < 1) yield break;
        if (!plan.Fits)
        {
            yield return ("box", WarnStart + Tr.F("Depoda {0} koliye yer var, {1} gerek", plan.Room, plan.Boxes) + WarnEnd);
            yield return ("bay", Tr.Get("Depoyu büyütünce yeniden dene."));
            yield break;
        }
        // No new box is needed when the open ones have room: 3 goods go into a box of 10 that
        // holds 7.
        yield return ("bay", plan.Boxes < 1 ? Tr.Get("Depodaki açık kolilere sığar") : Tr.F("{0} yeni koli · depoda {1} koliye yer var", plan.Boxes, plan.Room));
        yield return ("shelf", Tr.Get("Bölmelerin etiketleri kalkar: rafa yeni ürünler dizebilirsin."));
        if (clearing.WantedByOrder(unit))
            yield return ("phone", WarnStart + Tr.Get("Telefon siparişinin beklediği ürünler de depoya gider.") + WarnEnd);
    }

    // The storeroom may have filled up while the card was open.
    void ClearNow(Unit unit, bool fromCard)
    {
        // Showing the card again swaps the answer for the storeroom one. A unit emptied in the
        // meantime passes this check and is turned down by Clear with a message.
        if (unit.Alive && clearing.LoadOf(unit) is { Goods: > 0, Fits: false })
        {
            Shop.Sounds.Error();
            Show(unit, fromCard);
            return;
        }
        Hud.CloseDone();
        // Back to the unit's card only if the player came from it, is still building and the
        // clearing went through.
        if (clearing.Clear(unit) && fromCard && Shop.Mode == ShopMode.Build) Shop.Editing.Card.ShowUnitCard(unit);
    }
}
