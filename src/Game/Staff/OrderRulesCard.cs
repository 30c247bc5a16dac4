using static Pennyway.CardKit;

namespace Pennyway;

/// When clerk and manager order, and how much.
sealed class OrderRulesCard(Hiring staffing) : RulesCard<OrderRuleSave>(staffing.Shop)
{
    readonly List<(string? Key, Button Tab)> tabs = [];
    string? department;                                                   // null: all

    OrderSettings Settings => Shop.Stock.OrderRules;
    protected override ProductRules<OrderRuleSave> Rules => Settings;
    Staff Staff => Shop.Staff;

    /// One switch for everything. `back`: what the close button leads to.
    public void Show(Action? back)
    {
        var card = Hud.OpenModal(MainSwitchSize);
        Header(card, "clipboard", Tr.Get("Sipariş ayarları"), Palette.Mint);
        Hud.CloseThen(card, back);
        Sprite?[] buyers = [.. new[] { StaffRole.Clerk, StaffRole.Manager }.Select(Staff.Of).Where(member => member != null).Select(Shop.Hiring.PortraitOf)];
        var on = Shop.Buyers.OrdersItself;
        MainSwitch(card, buyers, Catalog.Products.Where(Shop.Ordering.Orderable).OrderByDescending(Shop.Stock.SuggestBoxes), Tr.Get(on ? "Otomatik sipariş: Açık" : "Otomatik sipariş: Kapalı"),
            !on ? Tr.Get("Siparişleri toptancıdan sen verirsin") : Tr.Get("Azalan ürünleri personelin kendisi sipariş eder") + (Staff.Of(StaffRole.Clerk) == null ? "" : "\n" + Tr.F("Günlük bütçe <b>{0}</b>", Money.Whole(Staff.ClerkBudget))), on, () =>
            {
                Shop.Buyers.OrderItself(!on);
                Voice?.Click();
                Show(back);
            }, () => Details(() => Show(back)));
    }

    void Details(Action back)
    {
        var card = Open("clipboard", "Sipariş ayarları", Palette.Mint, Catalog.Products.Where(Shop.Ordering.Orderable), "Toptancıdan sipariş edilecek ürün yok", "Sipariş ayarları otomatiğe döndü", 248, back);
        Tabs(card);
        Pick(department);
    }

    protected override void General()
    {
        base.General();
        AskThreshold("Kaç tane kalınca sipariş edelim?", OrderSettings.StepThreshold);
        Ask("Her seferinde kaç koli?", "Boxes", Settings.Boxes, OrderSettings.StepBoxes, Settings.SetBoxes, (tile, _) => Show(tile, 1, 66));
        Room(Side);

        Buyer(StaffRole.Clerk, clerk =>
            clerk == null ? Tr.Get("Depo görevlisi yok: gün içinde kimse sipariş vermez")
            : Staff.IsPaused(clerk) ? Tr.F("<b>{0}</b> (depo görevlisi) molada: gün içinde sipariş vermez", clerk.Shown)
            : Tr.F("<b>{0}</b> (depo görevlisi) gün içinde sipariş verir, günlük bütçesi {1}", clerk.Shown, Money.Whole(Staff.ClerkBudget)));
        Buyer(StaffRole.Manager, manager =>
            manager == null ? Tr.Get("Müdür yok: akşam siparişi verilmez")
            : Staff.IsPaused(manager) ? Tr.F("<b>{0}</b> (müdür) molada: akşam siparişi verilmez", manager.Shown)
            : Tr.F(Staff.AutoOrder ? "<b>{0}</b> (müdür) akşam yarının siparişini verir" : "<b>{0}</b> (müdür): otomatik siparişi kapalı", manager.Shown));

        void Buyer(StaffRole role, Func<StaffSave?, string> says)
        {
            var member = Staff.Of(role);
            Tell(member == null ? Catalog.Icon("staff") : Shop.Hiring.PortraitOf(member), member != null, says(member));
        }
    }

    protected override (int, string?, string?) About(ProductDefinition product)
    {
        var plan = Shop.Stock.PlanOf(product);
        return (plan.have, plan.dueClerk || plan.dueEvening || plan.have < 1 ? "truck" : null, Shop.Stock.HintOf(plan));
    }

    protected override void Show(Node stack, int value, float size) => Picture(stack, Catalog.Icon("box"), size);

    protected override int OwnStep(int now, int way) => OrderSettings.StepBoxes(now, way);

    /// Departments, by a picture each: their names would not fit side by side.
    void Tabs(RectNode card)
    {
        tabs.Clear();
        const float apart = 10;
        var departments = All.Select(RackPlan.DepartmentOf).Distinct().ToArray();
        if (department != null && !departments.Contains(department)) department = null;
        if (departments.Length < 2) return;
        var wide = Math.Min(150, (1032 - apart * departments.Length) / (departments.Length + 1));
        for (var i = 0; i <= departments.Length; i++)
        {
            var key = i == 0 ? null : departments[i - 1];
            var tab = UIKit.Tab(card, "", false, () =>
            {
                Voice?.Click();
                Pick(key);
            });
            Lay(tab.Rect, 684 + i * (wide + apart), 144, wide, 82);
            Picture(tab.Node, i == 0 ? Catalog.Icon("shelf") : All.Find(product => RackPlan.DepartmentOf(product) == key)?.Icon, wide / 2, 37, Math.Min(66, wide - 8));
            tabs.Add((key, tab));
        }
    }

    void Pick(string? key)
    {
        department = key;
        foreach (var (tab, button) in tabs) UIKit.SetTab(button, tab == key);
        List(All.Where(product => key == null || RackPlan.DepartmentOf(product) == key));
    }
}
