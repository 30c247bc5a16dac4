/*
 * Shows the order rules on two levels: a main switch that gives ordering to the staff or takes it
 * back, and the details with general rules and a list of products by department. Show builds the
 * first and leads to Details, whose way back is Show again with the same `back`. Details opens the
 * card, then Tabs makes the department buttons and Pick marks one and fills the list. The
 * sentences about clerk and manager are made in one place each and used on both levels.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The card that sets when clerk and manager order, and how much.</summary>
sealed class OrderRulesCard(Hiring staffing) : RulesCard<OrderRuleSave>(staffing.Shop)
{
    /// <summary>
    /// Belongs to the card shown last: Tabs empties and refills it. The tab with a null key stands
    /// for all departments.
    /// </summary>
    readonly List<(string? Key, Button Tab)> tabs = [];
    /// <summary>
    /// Outlives a closed card, as Hiring keeps one OrderRulesCard, so the details open again at the
    /// department seen last.
    /// </summary>
    string? department;                                                   // null: all

    OrderSettings Settings => Shop.Stock.OrderRules;
    protected override ProductRules<OrderRuleSave> Rules => Settings;
    Staff Staff => Shop.Staff;

    /// <summary>Shows one switch for everything, and the way to the details. `back`: what the close button leads to.</summary>
    public void Show(Action? back)
    {
        var card = Hud.OpenModal(MainSwitchSize);
        Header(card, "clipboard", Tr.Get("Sipariş ayarları"), Palette.Mint);
        Hud.AddCross(card, back);
        StaffSave?[] buyers = [Staff.Of(StaffRole.Clerk), Staff.Of(StaffRole.Manager)];
        // A job that nobody holds gives no face, so there are none, one or two.
        Sprite?[] faces = [.. buyers.Where(static buyer => buyer != null).Select(Shop.Hiring.PortraitOf)];
        var goods = Catalog.Products.Where(Shop.Ordering.Orderable).OrderByDescending(Shop.Stock.SuggestBoxes);
        // Read once for this card and used by its texts and by Switch, which sets the opposite and
        // then builds the card anew.
        var on = Shop.Buyers.OrdersItself;
        var title = Tr.Get(on ? "Siparişler ekipte" : "Siparişler sende");
        MainSwitch(card, faces, goods, title, WhoOrders(on), on, Switch, () => Details(() => Show(back)));

        void Switch()
        {
            Shop.Buyers.OrderItself(!on);
            Voice?.Click();
            Show(back);
        }
    }

    /// <summary>
    /// With the staff ordering there are two lines, the clerk's for the day and the manager's for
    /// the evening, even if nobody holds the job.
    /// </summary>
    string WhoOrders(bool staff) => staff
        ? AboutClerk(Staff.Of(StaffRole.Clerk)) + "\n" + AboutManager(Staff.Of(StaffRole.Manager))
        : Tr.Get("Toptancıdan sen ısmarlarsın");

    void Details(Action back)
    {
        var goods = Catalog.Products.Where(Shop.Ordering.Orderable);
        var card = Open("clipboard", "Sipariş ayarları", Palette.Mint, goods,
            "Toptancıdan alacak bir şey yok", "Sipariş işi yine ekipte", 248, back);
        // Comes before Pick, which needs the new buttons and the department that Tabs may have
        // reset.
        Tabs(card);
        Pick(department);
    }

    protected override void General()
    {
        base.General();
        AskThreshold("Kaç tane kalınca sipariş edelim?", OrderSettings.StepThreshold);
        Ask("Her seferinde kaç koli?", "Boxes", Settings.Boxes, OrderSettings.StepBoxes, Settings.SetBoxes, (tile, _) => Show(tile, 1, 66));
        Space(Side);

        Buyer(StaffRole.Clerk, AboutClerk);
        Buyer(StaffRole.Manager, AboutManager);

        void Buyer(StaffRole role, Func<StaffSave?, string> says)
        {
            var member = Staff.Of(role);
            // An empty job still gets its line, with a general icon, as it says that nobody orders
            // at that time.
            Tell(member == null ? Catalog.Icon("staff") : Shop.Hiring.PortraitOf(member), member != null, says(member));
        }
    }

    string AboutClerk(StaffSave? clerk)
    {
        if (clerk == null) return Tr.Get("Depocu yok: gün içinde kimse sipariş vermez");
        if (Staff.IsPaused(clerk)) return Tr.F("<b>{0}</b> (depocu) molada: gün içinde sipariş yok", clerk.Shown);
        return Tr.F("<b>{0}</b> (depocu) gün içinde sipariş verir, günlük bütçesi {1}", clerk.Shown, Money.Whole(Staff.ClerkBudget));
    }

    /// <summary>
    /// The break is asked about before AutoOrder, so a resting manager is shown as resting even
    /// when the player has kept the evening's orders.
    /// </summary>
    string AboutManager(StaffSave? manager)
    {
        if (manager == null) return Tr.Get("Müdür yok: akşam kimse sipariş vermez");
        if (Staff.IsPaused(manager)) return Tr.F("<b>{0}</b> (müdür) molada: akşam siparişi yok", manager.Shown);
        if (!Staff.AutoOrder) return Tr.F("<b>{0}</b> (müdür): siparişler sende", manager.Shown);
        return Tr.F("<b>{0}</b> (müdür) akşam yarının siparişini verir", manager.Shown);
    }

    protected override (int, string?, string?) About(ProductDefinition product)
    {
        var plan = Shop.Stock.PlanOf(product);
        // Out of stock shows the truck too, even if neither clerk nor manager is due to order:
        // Have 0 always does, Have 5 only when one of them is due.
        var ordered = plan.DueClerk || plan.DueEvening || plan.Have < 1;
        return (plan.Have, ordered ? "truck" : null, Shop.Stock.HintOf(plan));
    }

    protected override void Show(Node stack, int value, float size) => Picture(stack, Catalog.Icon("box"), size);

    protected override int OwnStep(int now, int way) => OrderSettings.StepBoxes(now, way);

    // Departments, by a picture each: their names would not fit side by side.
    void Tabs(RectNode card)
    {
        tabs.Clear();
        const float apart = 10;
        var departments = All.Select(RackPlan.DepartmentOf).Distinct().ToArray();
        // The remembered department may have nothing to order any more; its list would be empty,
        // so all are shown.
        if (department != null && !departments.Contains(department)) department = null;
        // One department needs no choice. The tabs are cleared by now, so Pick marks none and just
        // fills the list.
        if (departments.Length < 2) return;
        // One tab more than departments, with 10 between them, shares 1032. Four departments would
        // give 992 / 5 = 198.4, which is cut to 150; nine give 942 / 10 = 94.2.
        var columnWidth = Math.Min(150, (1032 - apart * departments.Length) / (departments.Length + 1));
        for (var i = 0; i <= departments.Length; i++)
        {
            // Declared inside the loop, so each button's action keeps its own key.
            var key = i == 0 ? null : departments[i - 1];
            var tab = UIKit.Tab(card, "", on: false, () =>
            {
                Voice?.Click();
                Pick(key);
            });
            Lay(tab.Rect, 684 + i * (columnWidth + apart), 144, columnWidth, 82);
            // A department is pictured by the first of its products in the list.
            var picture = i == 0 ? Catalog.Icon("shelf") : All.Find(product => RackPlan.DepartmentOf(product) == key)?.Icon;
            PictureAt(tab.Node, picture, columnWidth / 2, 37, Math.Min(66, columnWidth - 8));
            tabs.Add((key, tab));
        }
    }

    /// <summary>
    /// Null stands for all. The choice is stored first, so it is still there when the details are
    /// opened again.
    /// </summary>
    void Pick(string? key)
    {
        department = key;
        foreach (var (tab, button) in tabs) UIKit.SetTab(button, tab == key);
        List(All.Where(product => key == null || RackPlan.DepartmentOf(product) == key));
    }
}
