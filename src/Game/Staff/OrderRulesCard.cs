using static Pennyway.CardKit;

namespace Pennyway;

/// When clerk and manager order, and how much: shown as a shelf that empties and as cartons, then product by product.
sealed class OrderRulesCard(Staffing staffing) : HudPart(staffing.Shop)
{
    const float Left = 36, Top = 146, ColumnWide = 620, ColumnHigh = 768;
    const float RowWide = 1016, RowHigh = 118;
    const int ShelfPlaces = 10;

    static readonly Color off = Color.Hex("F3EBE2"), shadow = new(0.35f, 0.27f, 0.31f, 0.16f), board = Color.Hex("D8A56C");

    readonly List<ProductDefinition> all = [], shown = [];
    readonly List<(string? Key, Button Tab)> tabs = [];
    string? department;                                                   // null: all
    RectNode column = null!;
    Button reset = null!;
    LazyGrid list = null!;

    OrderSettings Rules => Shop.Stock.OrderRules;
    Staff Staff => Shop.Staff;

    /// One switch for everything. `back`: what the close button leads to.
    public void Show(Action? back)
    {
        var card = Hud.OpenModal(MainSwitchSize);
        Header(card, "clipboard", Tr.Get("Sipariş ayarları"), Palette.Mint);
        Hud.CloseThen(card, back);
        Sprite?[] buyers = [.. new[] { StaffRole.Clerk, StaffRole.Manager }.Select(Staff.Of).Where(member => member != null).Select(Shop.Staffing.PortraitOf)];
        var on = buyers.Length > 0 && staffing.OrdersItself;
        MainSwitch(card, buyers.Length > 0 ? buyers : [Catalog.Icon("truck")], Tr.Get(on ? "Otomatik sipariş: Açık" : "Otomatik sipariş: Kapalı"),
            !on ? Tr.Get("Siparişleri toptancıdan sen verirsin") : Tr.Get("Azalan ürünleri personelin kendisi sipariş eder") + (Staff.Of(StaffRole.Clerk) == null ? "" : "\n" + Tr.F("Günlük bütçe <b>{0}</b>", Money.Whole(Staff.ClerkBudget))), on, buyers.Length == 0 ? null : () =>
            {
                staffing.OrderItself(!on);
                Voice?.Click();
                Show(back);
            }, () => Details(() => Show(back)));
    }

    void Details(Action back)
    {
        Voice?.Click();
        all.Clear();
        all.AddRange(Catalog.Products.Where(Shop.Ordering.Orderable));
        var card = Hud.OpenModal(new(1760, 960));
        var header = Header(card, "clipboard", Tr.Get("Sipariş ayarları"), Palette.Mint);
        Reset(header);
        Hud.CloseThen(card, back);
        column = Lay(UIKit.Well(card).Rect, Left, Top, ColumnWide, ColumnHigh);
        Tabs(card);
        var (view, content) = LazyScrollArea(card, top: 248, bottom: 54, left: 696);
        list = LazyGrid.Kept(view, content, new(RowWide, RowHigh), new(0, 14), 1, default, Row);
        if (all.Count == 0) Say(card, Tr.Get("Toptancıdan sipariş edilecek ürün yok"), PlainText, 730, 460, 960, 120, SoftInk, Align.Center);
        General();
        Pick(department);
    }

    void Reset(RectNode header)
    {
        var asked = false;
        reset = Act(header, "Reset", Tr.Get("Hepsi otomatik"), Palette.Cream, 1210, 12, 390, 84, () =>
        {
            Voice?.Click();
            if (asked)
            {
                Rules.Reset(id => Catalog.Product(id) != null);
                Hud.Toast(Tr.Get("Sipariş ayarları otomatiğe döndü"));
                General();
                Pick(department);
            }
            asked = !asked;
            UIBuild.SetLabel(reset, Tr.Get(asked ? "Emin misin?" : "Hepsi otomatik"));
            UIBuild.SetColour(reset, asked ? Palette.Coral : Palette.Cream);
        }, SmallText);
    }

    /// Only with something to put back.
    void OfferReset() => reset.Node.Active = !Rules.Default;

    // For everything -----------------------------------------------------------------------------------------------------

    void General()
    {
        OfferReset();
        Clear(column);
        int threshold = Rules.Threshold, boxes = Rules.Boxes;
        Say(column, Tr.Get("Kaç adet kalınca sipariş verilsin?"), SmallText, 36, 16, 540, 44).Bold = true;
        Lay(Rounder(UIBuild.Panel("Board", column, board, raycast: false), 8).Rect, 30, 160, 560, 16);
        for (var i = 0; i < ShelfPlaces; i++)
        {
            var unit = Picture(column, all.Count > 0 ? all[0].Icon : null, 66 + 54 * i, 122, 82);
            if (i >= (threshold < 1 ? ShelfPlaces : threshold)) unit.Color = shadow;      // sold: what may be left stands in colour
        }
        Stepper("Threshold", 182, threshold < 1 ? Tr.Get("Otomatik") : Tr.F("{0} adet ve altı", threshold), way => Rules.SetThreshold(OrderSettings.StepThreshold(threshold, way)), way => OrderSettings.StepThreshold(threshold, way) != threshold);

        Say(column, Tr.Get("Her seferinde kaç kutu?"), SmallText, 36, 306, 540, 44).Bold = true;
        for (var i = 0; i < OrderSettings.MostBoxes; i++) Picture(column, Catalog.Icon("box"), 94 + 108 * i, 404, 92, boxes < 1 || i < boxes ? 1 : 0.22f);
        Stepper("Boxes", 462, boxes < 1 ? Tr.Get("Otomatik") : Tr.F("Kutu: {0}", boxes), way => Rules.SetBoxes(OrderSettings.StepBoxes(boxes, way)), way => OrderSettings.StepBoxes(boxes, way) != boxes);

        Buyer(StaffRole.Clerk, 594, clerk =>
            clerk == null ? Tr.Get("Depo görevlisi yok: gün içinde kimse sipariş vermez")
            : Staff.IsPaused(clerk) ? Tr.F("<b>{0}</b> (depo görevlisi) molada: gün içinde sipariş vermez", clerk.Shown)
            : Tr.F("<b>{0}</b> (depo görevlisi) gün içinde sipariş verir, günlük bütçesi {1}", clerk.Shown, Money.Whole(Staff.ClerkBudget)));
        Buyer(StaffRole.Manager, 676, manager =>
            manager == null ? Tr.Get("Müdür yok: akşam siparişi verilmez")
            : Staff.IsPaused(manager) ? Tr.F("<b>{0}</b> (müdür) molada: akşam siparişi verilmez", manager.Shown)
            : Tr.F(Staff.AutoOrder ? "<b>{0}</b> (müdür) akşam yarının siparişini verir" : "<b>{0}</b> (müdür): otomatik siparişi kapalı", manager.Shown));

        void Stepper(string name, float y, string value, Action<int> step, Func<int, bool> may)
        {
            Ladder(Tile(column, name, 24, y, 572, 108), 10, 9, 552, value, may, way =>
            {
                step(way);
                Voice?.Click();
                General();
                Pick(department, keep: true);
            });
        }

        void Buyer(StaffRole role, float y, Func<StaffSave?, string> says)
        {
            var member = Staff.Of(role);
            Picture(column, member == null ? Catalog.Icon("staff") : Shop.Staffing.PortraitOf(member), 66, y + 36, 76, member == null ? 0.4f : 1);
            Say(column, says(member), SmallText, 116, y, 480, 74, SoftInk);
        }
    }

    // Product by product -------------------------------------------------------------------------------------------------

    /// By a picture each: their names would not fit side by side.
    void Tabs(RectNode card)
    {
        tabs.Clear();
        const float apart = 10;
        var departments = all.Select(RackPlan.DepartmentOf).Distinct().ToArray();
        if (department != null && !departments.Contains(department)) department = null;
        if (departments.Length < 2) return;
        var wide = Math.Min(150, (1032 - apart * departments.Length) / (departments.Length + 1));
        for (var i = 0; i <= departments.Length; i++)
        {
            var key = i == 0 ? null : departments[i - 1];
            var tab = UIKit.Tab(card, i == 0 ? Tr.Get("Tümü") : "", false, () =>
            {
                Voice?.Click();
                Pick(key);
            });
            Lay(tab.Rect, 684 + i * (wide + apart), 144, wide, 82);
            if (i == 0) TextFit.Set(tab.Node.Find<Label>()!, Tr.Get("Tümü"), SmallText, 18, SmallText);
            else Picture(tab.Node, all.Find(product => RackPlan.DepartmentOf(product) == key)?.Icon, wide / 2, 37, Math.Min(66, wide - 8));
            tabs.Add((key, tab));
        }
    }

    void Pick(string? key, bool keep = false)
    {
        department = key;
        foreach (var (tab, button) in tabs) UIKit.SetTab(button, tab == key);
        shown.Clear();
        shown.AddRange(all.Where(product => key == null || RackPlan.DepartmentOf(product) == key));
        if (!keep) list.Reset(shown.Count);
        else for (var i = 0; i < shown.Count; i++) if (list.At(i) is { } row) Fill(row, shown[i]);
    }

    RectNode Row(RectNode content, int index)
    {
        var row = UIBuild.Anchor(UIBuild.Rect("Rule_" + shown[index].Id, content), TopLeft, default, new(RowWide, RowHigh));
        Fill(row, shown[index]);
        return row;
    }

    void Fill(RectNode row, ProductDefinition product)
    {
        Clear(row);
        var (auto, boxes, plan) = (Rules.Auto(product), Rules.OwnBoxes(product), Shop.Stock.PlanOf(product));
        var face = Tile(row, "Face", 0, 0, RowWide, RowHigh, auto ? null : off);
        Picture(face, product.Icon, 66, 54, 92, auto ? 1 : 0.5f);
        Say(face, product.DisplayName, PlainText, 126, 6, 330, 52, auto ? null : SoftInk).Bold = true;
        var bar = UIKit.Bar(face, plan.dueClerk || plan.dueEvening || plan.have < 1 ? Palette.Coral : Palette.Mint, out var fill);
        Lay(bar, 126, 66, 230, 26);
        UIKit.SetBar(fill, plan.have / (float)Math.Max(1, Math.Max(plan.room, plan.have)));
        Say(face, Tr.F("{0} adet", plan.have), SmallText, 368, 58, 190, 40, SoftInk).Bold = true;
        if (auto && Shop.Stock.HintOf(plan) is { } hint) Say(face, hint, 22, 126, 88, 430, 30, SoftInk);

        Ladder(face, 566, 12, 430, !auto ? Tr.Get("Kapalı|otomatik") : boxes < 1 ? Tr.Get("Otomatik") : Tr.F("Kutu: {0}", boxes), way => way < 0 ? auto : !auto || OrderSettings.StepBoxes(boxes, way) != boxes, way =>
        {
            if (!auto || way < 0 && boxes < 1) Rules.SetAuto(product, !auto);
            else Rules.SetOwnBoxes(product, OrderSettings.StepBoxes(boxes, way));
            OfferReset();
            Voice?.Click();
            Fill(row, product);
        });
    }

    static void Clear(Node node)
    {
        for (var i = node.Children.Count - 1; i >= 0; i--) node.Children[i].DestroyNow();
    }
}
