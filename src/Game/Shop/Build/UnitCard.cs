using static Pennyway.CardKit;

namespace Pennyway;

/// A unit's card in the edit mode: try a colour, upgrade it, sell it or put it away.
public sealed partial class UnitCard(Editing editing) : HudPart(editing.Shop)
{
    static readonly string[] TierGains =
    [
        "<b>%35</b> daha çok mal alır, pirinç raylı", "<b>%70</b> daha çok mal alır, rafları ışıklı", "<b>%100</b> daha çok mal alır, altın raylı", "Bundan iyisi yok",
    ];

    static readonly string[] ComfortGains = ["Masa örtüsü: misafirler daha mutlu", "Minderler ve çiçek: en mutlu misafirler", "Bundan iyisi yok"];

    const float Column = 274, Across = 998;                              // what can be chosen, right of the picture

    static readonly Color panel = Plate.With(0.5f);

    RectNode? unitCardModal;
    UnitView? open;

    /// The unit that the open card is about.
    public Fixture? Shown => FixtureCardOpen ? open?.Shown.IfAlive : null;

    public bool FixtureCardOpen => unitCardModal.Alive && unitCardModal == Hud.OpenCard;

    /// What the card's buttons and its refresh share. A colour on trial makes another unit, which takes the shown one's place.
    sealed class UnitView(Fixture unit)
    {
        public Fixture Shown = unit;
        public Image Picture = null!;
        public readonly Image[] Rings = new Image[Fixture.SwatchCount + 1];
        public readonly Button[] Discs = new Button[Fixture.SwatchCount + 1];
        public readonly bool[] Locks = new bool[Fixture.SwatchCount + 1];
        public Label SwatchName = null!, Free = null!;
        public Button Buy = null!;
    }

    public void ShowFixtureCard(Fixture? unit)
    {
        if (!unit.Alive) return;
        var again = FixtureCardOpen;
        var dim = Hud.OpenDim(LightDim.With(0.06f));                    // the unit keeps its colours
        unitCardModal = dim;
        var bottom = !InLowerHalf(unit);
        var card = Hud.CardAt(dim, new(0.5f, bottom ? 0 : 1), new(0, bottom ? 24 : -48), new(1320, 508));
        Hud.Close(card);

        var view = open = new UnitView(unit);
        var (count, capacity) = (0, 0);
        foreach (var section in unit.Sections) (count, capacity) = (count + section.Count, capacity + section.Capacity);
        var clear = count > 0 && !unit.IsTill && editing.EditQuickOpen;
        var kind = unit.Definition;

        var plate = Patch(card, "Plate", panel, 24, 24, 230, 342);
        view.Picture = Picture("Picture", plate, kind.Icon.IfAlive ?? Catalog.Icon("shelf"), TopMiddle, new(0, -146), 210);
        Fitted(CornerWords(plate, "Capacity", kind.IsSeating ? Tr.F("{0} kişilik", kind.SeatCount) : capacity < 1 ? Tr.Get("Boş raf") : Tr.F("Stok <b>{0}/{1}</b>", count, capacity), 32, Palette.Ink, new(8, -280), new(214, 44), Align.Center));
        var title = CornerWords(card, "Title", kind.DisplayName, 46, Palette.Ink, new(Column, -22), new(440, 62));
        Fitted(title, 28).Bold = true;
        PaintRow(card, view, pop: !again);
        UpgradeRow(card, view);
        if (!kind.IsSeating)
        {
            if (!Shop.Guided) Shop.Signs.Card.SignButton(card, unit);
        }
        else if (unit.Table!.Count(SeatState.Taken) is > 0 and var guests) CornerWords(card, "Guests", Tr.F("Şu an {0} misafir var", guests), 28, Faded, new(720, -22), new(480, 48), Align.Right);

        var slots = clear ? 3 : 2;
        ActionSlot(UIBuild.Button("Sell", card, Tr.F("Sat · {0}", Money.Signed(editing.Parting.Refund(unit))), Palette.Cream, 30, () => Settled(view, ShowSellFixture)), 0, slots);
        ActionSlot(UIBuild.Button("Store", card, Tr.Get("Depoya koy"), Palette.Cream, 30, () => Settled(view, settled =>
        {
            Hud.CloseModal();
            editing.Parting.StoreFromCard(settled);
        })), 1, slots);
        if (clear)
        {
            var all = UIBuild.Button("ShelfClear", card, Tr.Get("Hepsini depoya gönder"), Palette.Cream, 26, () => Settled(view, settled => Shop.Clearing.Open(settled, fromCard: true)));
            ActionSlot(all, 2, slots);
        }
        if (unit.Vend.Alive) Shop.Machines.DressCard(card, unit, () => Settled(view, settled =>
        {
            Hud.CloseModal(quiet: true);
            Shop.ShelfView.EnterShelf(settled);
        }));
        RefreshPaint(view);
    }

    bool InLowerHalf(Fixture unit)
    {
        if (!Shop.View.Alive) return false;
        var middle = Shop.View.ToView(unit.Node.Position + new Vector3(0, unit.Definition.Height / 2, 0));
        return middle.Z > 0 && middle.Y < 0.5f;
    }

    /// Places a button at the card's foot, one of so many.
    static void ActionSlot(Button button, int slot, int slots)
    {
        const float across = 1248, gap = 12;
        var wide = (across + gap) / slots - gap;
        UIBuild.Anchor(button.Rect, default, new(24 + (wide + gap) * slot, 16), new(wide, 82));
        FitLabel(button, 20, 30);
    }

    void PaintRow(RectNode card, UnitView view, bool pop)
    {
        Patch(card, "Paints", panel, Column, 102, Across, 140);
        var title = Fitted(CornerWords(card, "PaintTitle", Tr.F("Boya <size=75%><color=#5A4650A0>· {0}</color></size>", Money.Whole(PaintTrial.Cost)), 32, Palette.Ink, new(Column + 20, -108), new(300, 42)));
        for (var i = 0; i <= Fixture.SwatchCount; i++)
        {
            var paint = i;
            var locked = view.Locks[i] = i > 0 && Shop.Progress.Level < Fixture.SwatchesKeys[i - 1].Level;
            var ring = view.Rings[i] = UIBuild.Rect($"Swatch_{i}", card).Add(new Image { Sprite = Catalog.Disc, Color = Clear });
            UIBuild.Anchor(ring.Rect, new(0, 1), new(Column + 14 + 84 * i, -154), new(80));
            ring.Rect.Pivot = Middle;
            ring.Rect.Anchored += new Vector2(40, -40);
            var colour = i == 0 ? view.Shown.OwnColour : Fixture.PaintOf(view.Shown.Definition, i);
            var dot = UIBuild.Rect("Dot", ring.Node).Add(new Image { Sprite = Catalog.Disc, Color = colour, TakesTouches = false });
            UIBuild.Stretch(dot.Rect, 8, 8, 8, 8);
            if (i == 0) UIBuild.Stretch(UIBuild.Text("Text", dot.Node, "★", 34, Palette.Cream).Rect);
            ring.Node.Active = !locked;                                   // it comes with its level

            view.Discs[i] = ring.Node.Add(new Button { Target = ring, Tinted = false, Clicked = () =>
            {
                if (locked || !view.Shown.Alive || paint == view.Shown.Paint) return;
                view.Shown = editing.Paint.Try(view.Shown, paint) ?? view.Shown;
                RefreshPaint(view);
            } });
            if (!pop) continue;
            ring.Rect.Scale = default;
            ring.Rect.ScaleTo(1, 0.25f).Ease(Ease.OutBack).Delay(0.1f + 0.04f * i).Real().With(ring);
        }
        view.SwatchName = Fitted(CornerWords(card, "SwatchName", "", 28, Palette.Ink, new(Column + 50 + Math.Min(300, title.Preferred(title.Text).X), -108), new(340, 42)));
        var open = Array.IndexOf(view.Locks, false, 1) > 0;
        view.Free = Say(card, open ? Tr.Get("Rengi dene, beğenirsen al") : Tr.F("Seviye {0} gerekir", Fixture.SwatchesKeys.Min(static swatch => swatch.Level)), SmallText, Column + 692, 108, 292, 128, SoftInk, Align.Center);
        view.Buy = UIBuild.Button("BuyPaint", card, Tr.F("Al · {0}", Money.Whole(PaintTrial.Cost)), Palette.Coral, 36, () => { if (editing.Paint.Buy()) RefreshPaint(view); });
        Lay(Priced(view.Buy, PaintTrial.Cost).Rect, Column + 692, 126, 290, 92);
    }

    void RefreshPaint(UnitView view)
    {
        if (!view.Shown.Alive || !view.SwatchName.Alive) return;
        if (UnitPortraits.Of(view.Shown, Catalog) is { } portrait) view.Picture.Sprite = portrait;
        var (paint, paid, trial) = (view.Shown.Paint, editing.Paint.Paid(view.Shown), editing.Paint.On(view.Shown));
        for (var i = 0; i < view.Rings.Length; i++)
        {
            view.Rings[i].Color = i == paint ? Palette.Ink : trial && i == paid ? Palette.Mint : UIKit.CreamRim.With(0.55f);
            view.Discs[i].Interactable = !view.Locks[i] && i != paint;
        }
        view.SwatchName.Text = paint is > 0 && paint <= Fixture.SwatchCount ? Fixture.Swatches[paint - 1].Name : Tr.Get("Kendi rengi");
        view.Free.Node.Active = !trial;
        view.Buy.Node.Active = trial;
    }

    void UpgradeRow(RectNode card, UnitView view)
    {
        var unit = view.Shown;
        var levels = unit.Definition.TierLevels;
        Patch(card, "Upgrades", panel, Column, 254, Across, 112);
        Fitted(CornerWords(card, "UpgradeTitle", Tr.Get(unit.Definition.IsSeating ? "Konfor" : "Yükseltme"), 32, Palette.Ink, new(Column + 20, -260), new(220, 42)));
        for (var i = 0; i < levels.Length; i++)
        {
            var star = Picture($"Tier_{i}", card, Catalog.Icon("star"), new(0, 1), default, 50);
            UIBuild.Anchor(star.Rect, new(0, 1), new(Column + 16 + 54 * i, -306), new(50));
            star.Color = i < unit.Tier ? Color.White : new(0.35f, 0.3f, 0.32f, 0.25f);
        }
        var next = CornerWords(card, "Next", Tr.Get((unit.Definition.IsSeating ? ComfortGains : TierGains)[Math.Clamp(unit.Tier, 0, levels.Length)]), 28, Palette.Ink, new(Column + 250, -262), new(408, 96));
        (next.Wrap, next.AutoSize, next.MinSize, next.MaxSize, next.LineSpacing) = (Wrap.Normal, true, 18, 28, -16);

        var cost = editing.UpgradeCost(unit);
        if (cost < 0) return;
        var level = levels[unit.Tier];
        var ready = Shop.Progress.Level >= level;
        var button = UIBuild.Button("Upgrade", card, ready ? Tr.F("Yükselt · {0}", Money.Whole(cost)) : Tr.F("Seviye {0}", level), ready ? Palette.Coral : Palette.Disabled, 38,
            () => Settled(view, editing.UpgradeFixture));
        Lay(button.Rect, Column + 672, 264, 310, 92);
        FitLabel(button, 24, 38);
        if (!ready)
        {
            Picture("Lock", button.Node, Catalog.Icon("lock"), new(0, 0.5f), new(48, 2), 60);
            button.Node.Find<Label>()!.Rect.OffsetMin += new Vector2(66, 0);
        }
        button.Node.Add(new PurseWatch(Shop, () => button.Interactable = ready && Shop.Purse.CanAfford(cost)));
    }

    /// A colour on trial comes off first, which makes another unit: the one at the same cell is meant.
    void Settled(UnitView view, Action<Fixture> act)
    {
        if (!view.Shown.Alive) return;
        var (kind, cell, floor) = (view.Shown.Definition, view.Shown.Cell, view.Shown.Floor);
        editing.Paint.End();
        foreach (var unit in Shop.Grid.Units)
            if (unit.Definition == kind && unit.Cell == cell && unit.Floor == floor)
            {
                if (!editing.Build.Seated(unit)) act(unit);
                return;
            }
    }
}
