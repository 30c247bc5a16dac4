/*
 * Asks before a unit is sold or stored with goods left over. Each Show method gathers the refund,
 * the goods and a picture, then Ask builds the common layout and hands back its row of answers, to
 * which the caller adds the ones that act. Both sales go through AskSell, while a full storeroom
 * has its own card that can also lead to enlarging it. Amounts and goods plans come from
 * `editing.Parting`, and nothing is sold or moved until an answer is pressed.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// Cards that ask before a unit is sold, or when the storeroom cannot take all of its goods.
partial class UnitCard
{
    const string WarnStart = "<color=#E8584E><b>";
    const string WarnEnd = "</b></color>";

    public const float AnswerWidth = 500;

    static readonly Color unitPlate = new(0.9843137f, 0.94509804f, 0.8862745f);

    /// <summary>Builds a question: the unit's picture, what comes of it with a thing for each line,
    /// and below both the row of answers; the first is to leave it. `back`: where that leads.</summary>
    public RectNode Ask(Sprite? picture, string icon, string title, Color color, string question,
        List<(string Icon, string Text)> facts, Action? back = null, bool box = false)
    {
        const float plate = 350, asked = 104;
        // The card grows with its facts only once they are taller than the plate; until then the
        // plate's 350 sets the height, 350 + 320 = 670.
        var card = Hud.OpenModal(new(1280, MathF.Max(plate, asked + facts.Count * (FactHeight + StackGap)) + 320));
        Header(card, icon, title, color);
        Hud.AddCross(card, back);
        Deaf(card, AnswerAfter);

        var body = Body(Column(card, 22));
        var about = Filling(Row(body, 34));
        var stage = Patch(about, "Plate", unitPlate, plate, 0, 40);
        Picture("Picture", stage, picture.IfAlive ?? Catalog.Icon("shelf"), Middle, default, plate - 24);
        if (box) Picture("Box", stage, Catalog.Icon("box"), new(1, 0), new(-64, 66), 124);
        var told = Filling(Column(about, StackGap, Align.Left));
        Line(told, question, 42);
        foreach (var (thing, text) in facts) Fact(told, Catalog.Icon(thing), text);

        var answers = Filling(Row(body, 24, Align.Right), 116);
        Act(answers, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 290, 0, () =>
        {
            // With a `back` another card follows at once, so this one closes quietly; the cross
            // gets the same `back`, and both ways out lead to the same place.
            Hud.CloseModal(quiet: back != null);
            back?.Invoke();
        }, 40);
        Space(answers);
        // Only the way out is in the row so far; the caller appends its own answers after the
        // space.
        return answers;
    }

    /// <summary>The unit's picture as it stands there, in its own colours.</summary>
    public Sprite? PictureOf(Unit unit) => UnitPortraits.Of(unit, Catalog) ?? unit.Kind.Icon;

    /// <summary>
    /// Words for what becomes of the goods. When some find no room, only those are named: 30 goods
    /// in boxes of 12, with one free box and none started, pour 12 and keep 18, so the line tells
    /// of 18 and their worth.
    /// </summary>
    string GoodsLine(int goods, PourPlan plan)
    {
        if (goods < 1) return Tr.Get("Raf boş: depoya dönecek ürün yok.");
        if (plan.Kept == 0) return Tr.F("Üzerindeki {0} ürün depoya geri döner.", goods);
        return Tr.F("Depoda yer yok: {0} ürün alış fiyatına satılır · {1}", plan.Kept, Money.Signed(editing.Parting.Worth(plan)));
    }

    /// <summary>
    /// `refund` is a sentence with a slot for the amount, `cents` fills both it and the button, a
    /// null `goods` leaves that line out, and a null `back` means that leaving the card leads
    /// nowhere else.
    /// </summary>
    void AskSell(UnitKind kind, Sprite? picture, string refund, int cents, string? goods, bool dressed, Action sell, Action? back)
    {
        List<(string, string)> facts = [("cash_small", Tr.F(refund, Money.Whole(cents)))];
        if (goods != null) facts.Add(("box", goods));
        if (dressed) facts.Add(("paint", WarnStart + Tr.Get("Boyaya, yenilemeye giden para geri gelmez.") + WarnEnd));
        var (icon, title) = kind.IsSeating ? ("sofa", kind.DisplayName) : ("shelf", Tr.Get("Rafı sat"));
        var answers = Ask(picture, icon, title, Palette.Coral, Tr.F("<b>{0}</b> satılsın mı?", kind), facts, back);
        Main(Act(answers, "SellNow", Tr.F("Sat · {0}", Money.Signed(cents)), Palette.Coral, AnswerWidth, 0, () =>
        {
            Hud.CloseDone();
            sell();
        }, 46));
    }

    /// <summary>
    /// The percentage is fixed wording and only the amount is filled in, so this text has to be
    /// kept in step with the refund that Parting works out.
    /// </summary>
    const string MostComesBack = "Fiyatının %70'i, <b>{0}</b> geri gelir.";
    const string AllComesBack = "Daha yeni aldın: parasının tamamı, <b>{0}</b> geri gelir.";

    public void ShowSellStored(UnitSave row)
    {
        // A saved row whose kind isn't found gets no card.
        if (Shop.Grid.KindOf(row) is not { } kind) return;
        var goods = GoodsLine(EditLayer.StoredGoods(row), editing.Parting.PlanPour(row));
        var dressed = row.paint != 0 || row.tier > 0;
        // A stored unit is offered the partial refund with no check for newness, and has no card
        // of its own to go back to.
        AskSell(kind, kind.Icon, MostComesBack, Parting.StoredRefund(kind), goods, dressed, () => editing.Parting.SellStored(row), null);
    }

    public void ShowSellUnit(Unit? unit)
    {
        if (!unit.Alive) return;
        var (kind, parting) = (unit.Kind, editing.Parting);
        var refund = parting.IsNew(unit) ? AllComesBack : MostComesBack;
        // Seating has no goods line at all, unlike an empty shelf, which is told that nothing goes
        // back.
        var goods = kind.IsSeating ? null : GoodsLine(unit.Sections.Sum(static section => section.Owned), parting.PlanPour(unit));
        var dressed = unit.Paint != 0 || unit.Tier > 0;
        AskSell(kind, PictureOf(unit), refund, parting.Refund(unit), goods, dressed,
            () => parting.SellFromCard(unit), () => ShowUnitCard(unit));
    }

    /// <summary>
    /// Meant for a unit whose plan keeps some goods out, as the first fact says so without
    /// checking. Below the level that opens the storeroom's growth, selling the extra is the only
    /// answer besides leaving.
    /// </summary>
    public void ShowStoreFull(Unit? unit)
    {
        if (!unit.Alive) return;
        var plan = editing.Parting.PlanPour(unit);
        var grow = Shop.Progress.Level >= Storeroom.RoomFromLevel;
        List<(string, string)> facts = [("box", WarnStart + Tr.F("Depoda yer yok: {0} ürün dışarıda kalıyor", plan.Kept) + WarnEnd)];
        if (plan.Poured > 0) facts.Add(("bay", Tr.F("Kalan {0} ürün depoya döner.", plan.Poured)));
        if (grow) facts.Add(("cash_small", Tr.Get("Fazlasını alış fiyatına satabilir ya da depoyu büyütebilirsin.")));

        var question = Tr.F("<b>{0}</b> depoya konsun mu?", unit.Called);
        var answers = Ask(PictureOf(unit), "box", Tr.Get("Depoya koy"), Palette.Mint, question, facts, box: true);
        if (grow)
            Act(answers, "StoreFullRoom", Tr.Get("Depoyu büyüt"), Palette.Cream, 340, 0, () =>
            {
                // The storeroom opens in its place and the unit stays where it stands, so storing
                // it has to be asked for again.
                Hud.CloseModal(quiet: true);
                Shop.Storeroom.Open();
            }, 40);
        var sell = Tr.F("Fazlasını sat · {0}", Money.Signed(editing.Parting.Worth(plan)));
        Main(Act(answers, "StoreFullSell", sell, Palette.Coral, AnswerWidth, 0, () =>
        {
            Hud.CloseDone();
            // Checked again because the unit could have gone while the card was open. Only the
            // unit is passed on, so the plan above serves just the card's words and price.
            if (unit.Alive) editing.Parting.StoreSellingExtra(unit);
        }, 42));
    }
}
