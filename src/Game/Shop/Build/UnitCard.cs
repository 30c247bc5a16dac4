/*
 * Opens the card for one unit of the shop, with its portrait, name, paint swatches, upgrade or
 * machine filling, and buttons to sell, store or clear it. ShowUnitCard builds the rows around one
 * UnitView, which the buttons' callbacks and RefreshPaint share. Trying a colour puts another unit
 * in UnitView.Shown, so callbacks read it from there. Selling, storing, clearing, filling and
 * upgrading go through WhenSettled, which ends the trial and finds the unit again. RefreshPaint
 * must run after the rows, since it writes to the picture, rings and buttons they made.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A unit's card in the edit mode: try a colour, upgrade it, sell it or put it away.</summary>
public sealed partial class UnitCard(Editing editing) : HudPart(editing.Shop)
{
    /// <summary>
    /// Indexed by the tier already reached, so a line tells what the next tier brings and the last
    /// is for a unit with none left. UpgradeRow clamps to TierLevels.Length, not to this array:
    /// three levels need four lines.
    /// </summary>
    static readonly string[] tierGains =
    [
        "<b>%35</b> daha çok mal alır, pirinç raylı", "<b>%70</b> daha çok mal alır, rafları ışıklı", "<b>%100</b> daha çok mal alır, altın raylı", "Bundan iyisi Şam'da kayısı",
    ];

    static readonly string[] comfortGains = ["Masa örtüsü: misafirler daha mutlu",
        "Minderler ve çiçek: en mutlu misafirler", "Bundan iyisi Şam'da kayısı"];

    const float BuyWidth = 336;                                           // how wide what buys is
    const float LeftMargin = 70;                                          // canvas units, above: the cross covers no money in the purse

    static readonly Color panel = Plate.With(0.5f);

    RectNode? unitCardModal;
    UnitView? open;

    /// <summary>The unit that the open card is about.</summary>
    public Unit? ShownUnit => UnitCardOpen ? open?.Shown.IfAlive : null;

    /// <summary>
    /// A living modal is not enough: another view may have become Hud.OpenCard since, and then this
    /// card no longer counts as open.
    /// </summary>
    public bool UnitCardOpen => unitCardModal.Alive && unitCardModal == Hud.OpenCard;

    // What the card's buttons and its refresh share. A colour on trial makes another unit, which takes the shown one's place.
    sealed class UnitView(Unit unit)
    {
        public Unit Shown = unit;
        public Image Picture = null!;
        /// <summary>
        /// Index 0 stands for the unit's own colour and 1 to SwatchCount for the swatches, hence
        /// one more place; Discs and Locks run in step.
        /// </summary>
        public readonly Image[] Rings = new Image[Unit.SwatchCount + 1];
        public readonly Button[] Discs = new Button[Unit.SwatchCount + 1];
        public readonly bool[] Locks = new bool[Unit.SwatchCount + 1];
        public Label SwatchName = null!, Free = null!;
        public Button Buy = null!;
        /// <summary>The button that is the loud one unless a colour is tried.</summary>
        public Button? Usual;
    }

    public void ShowUnitCard(Unit? unit)
    {
        if (!unit.Alive) return;
        // Read before unitCardModal is replaced, as afterwards it would tell about the new card. A
        // card reopened over itself skips the swatches' growing in.
        var again = UnitCardOpen;
        var dim = Hud.OpenView();
        unitCardModal = dim;
        // The card keeps away from the unit: one seen in the lower half gets it at the top left,
        // any other at the bottom centre.
        var bottom = !InLowerHalf(unit);
        var size = new Vector2(1440, 544);
        var card = bottom
            ? Hud.CardAt(dim, new(0.5f, 0), new(0, 24), size)
            : Hud.CardAt(dim, new(0, 1), new(Hud.SideInsets.Left + LeftMargin, -48), size);
        Hud.AddCross(card);

        var view = open = new UnitView(unit);
        var rows = UIBuild.Stretch(Column(card, 14), 26, 26, 20, 20);
        var about = Filling(Row(rows, 16));
        Portrait(about, view);
        var told = Filling(Column(about, 12, Align.TopLeft));
        Head(told, unit);
        PaintRow(told, view, pop: !again);
        if (unit.Vend.Alive) view.Usual = Shop.Machines.ShowFilling(told, unit, () => WhenSettled(view, settled =>
        {
            Hud.CloseModal(quiet: true);
            Shop.ShelfView.EnterShelf(settled);
        }));
        else UpgradeRow(told, view);

        var ways = Filling(Row(rows, 14), 88);
        Way("Sell", Tr.F("Sat · {0}", Money.Signed(editing.Parting.Refund(unit))), ShowSellUnit);
        Way("Store", Tr.Get("Depoya koy"), settled =>
        {
            Hud.CloseDone();
            editing.Parting.StoreFromCard(settled);
        });
        if (!unit.IsTill && editing.EditQuickOpen && unit.Sections.Any(static section => section.Count > 0))
            Way("ShelfClear", Tr.Get("Hepsini depoya gönder"), settled => Shop.Clearing.OpenCard(settled, fromCard: true));
        RefreshPaint(view);

        void Way(string name, string text, Action<Unit> act) => Act(ways, name, text, Palette.Cream, 0, 0, () => WhenSettled(view, act));
    }

    bool InLowerHalf(Unit unit)
    {
        if (!Shop.View.Alive) return false;
        // Measures at half the unit's height. A Y of 0.3 with a positive Z counts as low; without
        // a living view, or with Z at zero or less, the answer is no and the card goes to the
        // bottom.
        var middle = Shop.View.ToView(unit.Node.Position + new Vector3(0, unit.Kind.Height / 2, 0));
        return middle.Z > 0 && middle.Y < 0.5f;
    }

    void Portrait(RectNode about, UnitView view)
    {
        var (unit, kind) = (view.Shown, view.Shown.Kind);
        var (count, capacity) = unit.Vend is { Alive: true } vend
            ? (vend.Goods, vend.Spec.Capacity)
            : (unit.Sections.Sum(static section => section.Count), unit.Sections.Sum(static section => section.Capacity));
        var plate = UIBuild.Stretch(Column(Patch(about, "Plate", panel, 256, 0, 28), 4, Align.Center), 8, 8, 14, 10);
        view.Picture = Picture(plate, kind.Icon.IfAlive ?? Catalog.Icon("shelf"), 236);
        var empty = unit.Vend.Alive && count < 1;
        var holds = Line(plate, Holds(kind, count, capacity), PlainText, empty ? UIKit.DeepShade(Palette.Coral) : null, Align.Center);
        Filling(holds.Rect, 50);
    }

    static string Holds(UnitKind kind, int count, int capacity)
    {
        // Seating is asked first and ignores the counts; after it a capacity of 0 reads as an
        // empty shelf rather than 0/0.
        if (kind.IsSeating) return Tr.F("{0} kişilik", kind.SeatCount);
        return capacity < 1 ? Tr.Get("Boş raf") : Tr.F("Mal <b>{0}/{1}</b>", count, capacity);
    }

    // Shows the unit's name, and what goes with its kind: a sign, guests, or what a machine sold.
    void Head(RectNode told, Unit unit)
    {
        const float cross = 50;                                           // the close button reaches in
        var head = Filling(Row(told, 20), 70);
        var title = Line(head, unit.Kind.DisplayName, 48);
        title.Bold = true;
        Filling(title.Rect, 70);
        if (unit.Vend.Alive) Shop.Machines.ShowToday(head, unit);
        else if (unit.Kind.IsSeating)
        {
            if (unit.Table!.Sitting is > 0 and var guests)
                Sized(Line(head, Tr.F("Şu an {0} misafir var", guests), 32, SoftInk, Align.Right).Rect, 480, 70);
        }
        else if (!Shop.Guided) Sized(Shop.Signs.Card.SignButton(head, unit).Rect, 480, 76);
        Space(head, cross, 0);
    }

    void PaintRow(RectNode told, UnitView view, bool pop)
    {
        var row = UIBuild.Stretch(Row(Patch(told, "Paints", panel, 0, 150, 28), 16), 22, 16, 8, 10);
        var choice = Filling(Column(row, 2, Align.Left));
        var title = Filling(Row(choice, 18), 44);
        Line(title, Tr.F("Boya <size=75%><color=#5A4650A0>· {0}</color></size>", Money.Whole(PaintTrial.Cost)));
        view.SwatchName = Line(title, "", 32, SoftInk);
        Filling(view.SwatchName.Rect, 44);
        var swatches = Filling(Row(choice, 8), 84);
        for (var i = 0; i <= Unit.SwatchCount; i++)
        {
            // The click below needs a copy of its own: a for loop has one variable for all its
            // rounds, and each disc would otherwise try SwatchCount + 1.
            var paint = i;
            // Swatch i has its key at i - 1, as the own colour has none and is never locked. The
            // level is read once, while the card is built.
            var locked = view.Locks[i] = i > 0 && Shop.Progress.Level < Unit.SwatchesKeys[i - 1].Level;
            var ring = view.Rings[i] = UIBuild.Rect($"Swatch_{i}", swatches).Add(new Image { Sprite = Catalog.Disc, Color = Clear });
            Sized(ring.Rect, 84, 84);
            var color = i == 0 ? view.Shown.OwnColor : Unit.PaintOf(view.Shown.Kind, i);
            var dot = UIBuild.Rect("Dot", ring.Node).Add(new Image { Sprite = Catalog.Disc, Color = color, TakesTouches = false });
            UIBuild.Stretch(dot.Rect, 8, 8, 8, 8);
            if (i == 0) UIBuild.Stretch(UIBuild.Text("Text", dot.Node, "★", 36, Palette.Cream).Rect);
            ring.Node.Active = !locked;                                   // it comes with its level

            view.Discs[i] = ring.Node.Add(new Button { Target = ring, Tinted = false, Clicked = () =>
            {
                if (locked || !view.Shown.Alive || paint == view.Shown.Paint) return;
                view.Shown = editing.Paint.Try(view.Shown, paint) ?? view.Shown;
                RefreshPaint(view);
            } });
            if (pop) Grow(ring.Rect, 0.25f, 0.1f + 0.04f * i);
        }
        var first = Unit.SwatchesKeys.Min(static swatch => swatch.Level);
        // The search starts at 1 to pass over the own colour, and gives -1 if all the swatches are
        // locked.
        var open = Array.IndexOf(view.Locks, false, 1) > 0;
        view.Free = Line(row, open ? Tr.Get("Rengi dene, beğenirsen al") : Tr.F("Ustalık {0} ister", first), 32, SoftInk, Align.Center);
        Sized(view.Free.Rect, BuyWidth, 0);
        view.Buy = Act(row, "BuyPaint", Tr.F("Al · {0}", Money.Whole(PaintTrial.Cost)), Palette.Coral, BuyWidth, 96, () =>
        {
            if (editing.Paint.Buy()) RefreshPaint(view);
        }, 40);
        Priced(view.Buy, PaintTrial.Cost);
    }

    void RefreshPaint(UnitView view)
    {
        // A callback can come after the card is gone; a dead label tells so, and nothing is
        // refreshed.
        if (!view.Shown.Alive || !view.SwatchName.Alive) return;
        if (UnitPortraits.Of(view.Shown, Catalog) is { } portrait) view.Picture.Sprite = portrait;
        var (paint, paid, trial) = (view.Shown.Paint, editing.Paint.Paid(view.Shown), editing.Paint.IsTrying(view.Shown));
        for (var i = 0; i < view.Rings.Length; i++)
        {
            view.Rings[i].Color = RingOf(i);
            view.Discs[i].Interactable = !view.Locks[i] && i != paint;
        }
        view.SwatchName.Text = paint is > 0 && paint <= Unit.SwatchCount ? Unit.Swatches[paint - 1].Name : Tr.Get("Kendi rengi");
        view.Free.Node.Active = !trial;
        view.Buy.Node.Active = trial;
        UIBuild.SetColor(view.Usual, trial ? Palette.Cream : Palette.Coral);

        Color RingOf(int swatch)
        {
            // The colour worn wins over the paid one. With 3 tried over a paid 1, ring 3 is ink,
            // ring 1 mint and the rest keep the pale rim.
            if (swatch == paint) return Palette.Ink;
            return trial && swatch == paid ? Palette.Mint : UIKit.CreamRim.With(0.55f);
        }
    }

    void UpgradeRow(RectNode told, UnitView view)
    {
        var unit = view.Shown;
        var (seats, levels) = (unit.Kind.IsSeating, unit.Kind.TierLevels);
        var row = UIBuild.Stretch(Row(Patch(told, "Upgrades", panel, 0, 0, 28), 16), 22, 16, 6, 8);
        var reached = Sized(Column(row, 0, Align.Left), 256, 0);
        Sized(Line(reached, Tr.Get(seats ? "Keyif" : "Yenileme")).Rect, 256, 46);
        var stars = Row(reached, 4);
        for (var i = 0; i < levels.Length; i++)
            Picture(stars, Catalog.Icon("star"), 54).Color = i < unit.Tier ? Color.White : new(0.35f, 0.3f, 0.32f, 0.25f);
        Filling(Line(row, Tr.Get((seats ? comfortGains : tierGains)[Math.Clamp(unit.Tier, 0, levels.Length)]), 32).Rect);

        var cost = editing.UpgradeCost(unit);
        // A negative cost means nothing is on offer, and the row ends with stars and text. It must
        // be negative at the top tier, where levels[unit.Tier] below would run past the end.
        if (cost < 0) return;
        var level = levels[unit.Tier];
        var ready = Shop.Progress.Level >= level;
        var (offer, color) = ready
            ? (Tr.F("Yenile · {0}|raf", Money.Whole(cost)), Palette.Coral)
            : (Tr.F("Ustalık {0}", level), Palette.Disabled);
        var button = Act(row, "Upgrade", offer, color, BuyWidth, 96, () => WhenSettled(view, editing.UpgradeUnit), 40);
        // A locked offer must not become Usual, or RefreshPaint would paint it coral over its
        // disabled colour.
        if (ready) view.Usual = button;
        else Pictured(button, Catalog.Icon("lock"), 60);
        // Only the purse is read anew in this callback; ready and cost stay as they were when the
        // row was built.
        button.Node.Add(FigureWatch.Purse(Shop, () => button.Interactable = ready && Shop.Purse.CanAfford(cost)));
    }

    // A colour on trial comes off first, which makes another unit: the one at the same cell is meant.
    void WhenSettled(UnitView view, Action<Unit> act)
    {
        if (!view.Shown.Alive) return;
        // Noted before End, after which the shown unit may be gone.
        var (kind, cell, floor) = (view.Shown.Kind, view.Shown.Cell, view.Shown.Floor);
        editing.Paint.End();
        foreach (var unit in Shop.Grid.Units)
            if (unit.Kind == kind && unit.Cell == cell && unit.Floor == floor)
            {
                // A unit that Seated holds for is left alone without a word. The loop stops at the
                // first match, also because act may change the units it is walking over.
                if (!editing.Build.Seated(unit)) act(unit);
                return;
            }
    }
}
