using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>Orders that the staff place: the stock clerk's by day,
/// within a budget, and the manager's in the evening for tomorrow.</summary>
public sealed class Buyers(ShopDirector shop) : Feature(shop)
{
    const float StoreroomShare = 0.85f;                                   // of the storeroom that ordinary orders may fill
    const float ClerkUntil = 0.85f;                                       // of the day; then the evening belongs to the manager
    const float NoticeSeconds = 2;                                        // for each point of care that is missing
    const float OrderAgainAfter = 45;                                     // seconds until the same product is ordered again
    const float HoldEvery = 180;                                          // seconds between two words about what keeps the clerk
    const int ClerkLines = 4;                                             // products in one call
    const int NamesListed = 3;
    const int ManagerParts = 3;                                           // parts of the purse that the manager may spend
    const int PurseParts = 5;                                             // parts that the whole purse has
    const int LeastManagerXp = 10;

    Staff Staff => Shop.Staff;

    readonly List<BuyLine> buying = [];
    readonly Dictionary<ProductDefinition, float> clerkNoticed = [];      // when, in seconds
    readonly Dictionary<ProductDefinition, float> clerkOrdered = [];
    (int Day, StockReason Why, bool Full) toldHold;
    float toldHoldAt = -HoldEvery;
    int toldOrderDay;                                                     // day

    // What kept the stock clerk from ordering all that is due.
    StockReason ClerkHold { get; set; }

    public bool ClerkOrders =>
        Staff.Works(StaffRole.Clerk) && !Shop.Stock.OrderRules.Off && ClerkHold is StockReason.None or StockReason.Late;

    public bool ClerkLate => Shop.Day.Fraction >= ClerkUntil && Staff.AutoOrder && Staff.Works(StaffRole.Manager);

    bool StoreroomFull => Shop.Storeroom.Used >= Shop.Storeroom.Capacity;

    int FreeBoxes(float share)
    {
        var may = (int)(share * Shop.Storeroom.Capacity + 0.0001f);
        return Math.Max(0, may - Shop.Storeroom.Used - (TrayToCome ? 1 : 0));
    }

    // What the oven bakes won't all fit onto the shelves.
    bool TrayToCome
    {
        get
        {
            if (Shop.Bakery.Oven?.Baking is not { } pastry) return false;
            var plan = Shop.Stock.PlanOf(pastry);
            return plan.ShelfRoom - plan.OnShelf < Oven.TraySize(pastry);
        }
    }

    // By day -------------------------------------------------------------------------------------------------------------

    // Cents of today's budget; another box may still be cheap enough.
    long ClerkMayStillSpend => Math.Max(0, Staff.ClerkBudget - Staff.ClerkSpentToday);

    // From the opened door until the last shopper has gone.
    bool ClerkMayOrder => Shop.Day.ShoppersIn;

    /// <summary>Whether the clerk has something to order, and nothing is in the way; the stock is counted for it.</summary>
    public bool ClerkWants(StaffSave clerk) => ClerkMayOrder && ClerkLists(clerk, now: false, out _) > 0;

    int ClerkLists(StaffSave clerk, bool now, out long cost)
    {
        Shop.Stock.Read(now);
        buying.Clear();
        if (Shop.Stock.OrderRules.Off)
        {
            (cost, ClerkHold) = (0, StockReason.None);
            return 0;
        }
        var late = ClerkLate;
        foreach (var product in Shop.Stock.Stocked)
        {
            var plan = Shop.Stock.PlanOf(product);
            if (!plan.DueClerk || plan.ClerkBoxes < 1 || late && !plan.SoldOutMissed) clerkNoticed.Remove(product);
            else if (HasNoticed(clerk, product, plan.SoldOutMissed) && !JustOrdered(product))
                buying.Add(Line(plan, plan.ClerkBoxes, tier: plan.SoldOutMissed ? 0 : 1));
        }
        cost = CutLines(ClerkLines, ClerkMayStillSpend, out var boxes);
        ClerkHold = boxes > 0 ? StockReason.None : WhyNothing(late);
        if (boxes < 1) TellHold();
        return boxes;
    }

    // What is sold out and asked for is noticed twice as fast.
    bool HasNoticed(StaffSave clerk, ProductDefinition product, bool missed)
    {
        clerkNoticed.TryAdd(product, Time.Now);
        var after = NoticeSeconds * (StaffRoles.MostSkill - clerk.care);
        return Time.Now - clerkNoticed[product] >= (missed ? after / 2 : after);
    }

    bool JustOrdered(ProductDefinition product) => clerkOrdered.TryGetValue(product, out var at) && Time.Now - at < OrderAgainAfter;

    StockReason WhyNothing(bool late)
    {
        if (buying.Count > 0) return FirstLimit;
        return late ? StockReason.Late : StockReason.None;
    }

    StockReason FirstLimit => buying.Find(static line => line.CutBy != StockReason.None).CutBy;

    /// <summary>The product that the clerk's next call is about; none for the day's first, which the clerk puts into words.</summary>
    public ProductDefinition? ClerkAsksFor => toldOrderDay == State.Day ? buying.Find(static line => line.Boxes > 0).Product : null;

    /// <summary>Has the clerk phone the wholesaler; answers how many boxes were ordered.</summary>
    public int ClerkOrder(StaffSave clerk)
    {
        if (!ClerkMayOrder || ClerkLists(clerk, now: true, out var cost) is not (> 0 and var boxes)) return 0;
        if (!Shop.Purse.Pay((int)cost, MoneyReason.ClerkOrder)) return 0;

        Book();
        foreach (var line in buying) if (line.Boxes > 0) clerkOrdered[line.Product] = Time.Now;
        Staff.ClerkSpent((int)cost, boxes);
        Shop.Book.BookPurchase((int)cost);
        Sounds.Purchase();
        if (toldOrderDay != State.Day) TellFirstOrder(clerk, boxes, cost);
        else ShowSpent(StaffRole.Clerk, cost);
        Shop.Diary.Write("first_clerk_order", Tr.F("{0} ilk siparişini verdi. Artık raflar boş kalmayacak.", clerk.Shown), "truck",
            told: true);
        Shop.ShelfView.RedrawTray();
        Shop.Deliveries.SendVan(morning: false);
        return boxes;
    }

    // The day's first one is told in words.
    void TellFirstOrder(StaffSave clerk, int boxes, long cost)
    {
        toldOrderDay = State.Day;
        string[] names = [.. buying.Where(line => line.Boxes > 0).Select(line => line.Product.DisplayName)];
        var told = Tr.Listed(names, NamesListed);
        Hud.ToastLater(Tr.F("{0} {1} koli ısmarladı: {2} · {3}", clerk.Shown, boxes, told, Money.Signed(-cost)));
    }

    // Tells why nothing is ordered: once a day for each cause, and not too often.
    void TellHold()
    {
        var hold = (State.Day, ClerkHold, Full: ClerkHold == StockReason.Room && StoreroomFull);
        string? why = ClerkHold switch
        {
            StockReason.Room when hold.Full => Tr.Get("Depo dolu: depocu sipariş veremiyor"),
            StockReason.Room => Tr.Get("Depo neredeyse dolu: depocu yer bekliyor"),
            StockReason.Budget => Tr.F(MoreBudgetHelps
                ? "Depocunun bugünkü bütçesinden yalnız {0} kaldı: Ekip'ten artırabilirsin"
                : "Depocunun bugünkü bütçesinden yalnız {0} kaldı", Money.Format(ClerkMayStillSpend)),
            StockReason.Money when KeptForWages => Tr.Get("Kalan para yevmiyelere ayrıldı: depocu sipariş vermiyor"),
            StockReason.Money => Tr.Get("Depocu sipariş için para bekliyor"),
            _ => null,
        };
        if (why == null || toldHold == hold || Time.Real - toldHoldAt < HoldEvery) return;
        (toldHold, toldHoldAt) = (hold, Time.Real);
        Hud.ToastLater(why);
    }

    bool MoreBudgetHelps => Staff.ClerkBudgetStep(1) > Staff.ClerkBudget
        && buying.Exists(line => line.CutBy == StockReason.Budget && Shop.Stock.CanSpare(line.BoxPrice));

    // There is money for a box, but wages and electricity need it tonight.
    bool KeptForWages => buying.Exists(line => line.CutBy == StockReason.Money && Shop.Purse.CanAfford(line.BoxPrice));

    /// <summary>What the clerk waits for, in words; null: nothing.</summary>
    public string? ClerkWaitsFor => ClerkHold switch
    {
        StockReason.Room when StoreroomFull => Tr.Get("Depo dolu, yer açılsın diye bekliyorum"),
        StockReason.Room => Tr.Get("Depo neredeyse dolu, biraz bekliyorum"),
        StockReason.Money when KeptForWages => Tr.Get("Kalan para yevmiyelere lazım"),
        StockReason.Money => Tr.Get("Sipariş vereceğim ama para yok"),
        StockReason.Budget when ClerkMayStillSpend > 0 => Tr.Get("Bütçemden kalan buna yetmiyor"),
        StockReason.Late => Tr.Get("Akşam siparişini müdür verecek"),
        _ when ClerkMayStillSpend == 0 => Tr.Get("Bugünün bütçesi bitti, yarına kaldı"),
        _ => null,
    };

    // What kept the clerk from ordering yesterday is forgotten.
    public override void Morning() => ClerkHold = StockReason.None;

    // In the evening -----------------------------------------------------------------------------------------------------

    /// <summary>Whether clerk or manager order by themselves.</summary>
    public bool OrdersItself =>
        Staff.AutoOrder && Staff.Of(StaffRole.Manager) != null || !Shop.Stock.OrderRules.Off && Staff.Of(StaffRole.Clerk) != null;

    public void OrderItself(bool on)
    {
        Shop.Stock.OrderRules.SetOff(!on);
        Staff.AutoOrder = on;
    }

    public override void Evening(DayReport slip)
    {
        ManagerOrder(slip);
        TellClerkOrders(slip);
    }

    readonly HashSet<ProductDefinition> noted = [];

    /// <summary>Puts what runs low onto tonight's list, before the rest; false: it needn't be ordered.</summary>
    public bool NotedLow(ProductDefinition product)
    {
        if (Shop.Stock.PlanOf(product) is not { ShelfRoom: > 0, DueEvening: true }) return false;
        noted.Add(product);
        return true;
    }

    public bool LooksFull(ProductDefinition product) =>
        Shop.Stock.PlanOf(product) is { ShelfRoom: > 0 } plan && 4 * plan.OnShelf >= 3 * plan.ShelfRoom;

    public const string ManagerSpent = "staff_manager_spent";
    const string ManagerDone = "staff_manager_done";
    const string ManagerBoxes = "staff_manager_boxes";

    void ManagerOrder(DayReport slip)
    {
        if (Staff.OfActive(StaffRole.Manager) is not { } manager)
        {
            if (Staff.Of(StaffRole.Manager) is { } resting)
                slip.ManagerNote = Tr.F("{0} molada: yarının siparişi sende", resting.Shown);
            return;
        }
        if (Shop.Kept.Count(ManagerDone) > 0)                             // before a restart
        {
            slip.ManagerNote = ManagerOrdered ?? "";
            return;
        }
        Shop.Kept.SetCount(ManagerDone, 1);
        Staff.AddXp(manager, Math.Max(LeastManagerXp, slip.Sold.Values.Sum() / 2));
        slip.ManagerNote = Staff.AutoOrder ? OrderForTomorrow(slip) : Tr.Get("Müdür yarının sepetini hazırladı (Toptancı'da)");
    }

    // Orders for tomorrow; answers what there is to tell about it.
    string OrderForTomorrow(DayReport day)
    {
        Shop.Stock.Read(now: true);
        buying.Clear();
        foreach (var product in Shop.Stock.Stocked)
            if (Shop.Stock.PlanOf(product) is { DueEvening: true, EveningBoxes: > 0 } plan)
                buying.Add(Line(plan, plan.EveningBoxes, Tier(plan)));
        AddRequests();
        var cost = CutLines(int.MaxValue, ManagerParts * Shop.Purse.Coins / PurseParts, out var boxes);
        if (boxes > 0 && Shop.Purse.Pay((int)cost, MoneyReason.ManagerOrder))
        {
            Book();
            day.Purchases += (int)cost;
            ShowSpent(StaffRole.Manager, cost);
            Shop.Kept.AddCount(ManagerSpent, (int)cost);
            Shop.Kept.AddCount(ManagerBoxes, boxes);
            return ManagerOrdered!;
        }
        if (buying.Count == 0) return Tr.Get("Müdür: mal yeterince var, sipariş vermedim");
        if (FirstLimit != StockReason.Room) return Tr.Get("Müdür: siparişe para yetmedi");
        return Tr.Get(StoreroomFull ? "Müdür: depoda yer yok, sipariş veremedim" : "Müdür: depoda yer az, sipariş vermedim");
    }

    // What was missed comes first, then what is sold out, then what the round has shown.
    int Tier(in StockPlan plan)
    {
        if (plan.MissedRecent) return 1;
        if (plan.Have < 1) return 2;
        return noted.Contains(plan.Product!) ? 3 : 4;
    }

    /// <summary>Tells what tonight's order costs, and of how many boxes it is; null: none was placed.</summary>
    public string? ManagerOrdered
    {
        get
        {
            var (boxes, spent) = (Shop.Kept.Count(ManagerBoxes), Shop.Kept.Count(ManagerSpent));
            if (boxes < 1) return null;
            // A manager at work always brings a discount
            return Tr.F("Müdür {0} koli ısmarladı ({1}, %{2} indirimle)", boxes, Money.Signed(-spent), Shop.Ordering.StaffDiscountPercent);
        }
    }

    // What regulars want to find tomorrow comes first.
    void AddRequests()
    {
        foreach (var (product, count) in AskedForTomorrow())
        {
            var plan = Shop.Stock.PlanOf(product);
            var need = (int)MathF.Ceiling((count - plan.Have) / (float)Math.Max(1, plan.BoxSize));
            if (need < 1) continue;
            var at = buying.FindIndex(line => line.Product == product);
            var line = at < 0 ? Line(plan, need, tier: 0) : buying[at];
            (line.Wanted, line.Rank, line.MayFillUp) = (Math.Max(line.Wanted, need), 0, true);
            if (at < 0) buying.Add(line);
            else buying[at] = line;
        }
    }

    Dictionary<ProductDefinition, int> AskedForTomorrow()
    {
        Dictionary<ProductDefinition, int> asked = [];
        foreach (var regular in Shop.Regulars.All)
        {
            if (Shop.Regulars.RequestOf(regular) is not ({ } product, > 0 and var count, var due) || due != State.Day + 1) continue;
            if (!Shop.Ordering.Orderable(product) || !Shop.Stock.OrderRules.Auto(product)) continue;
            CollectionsMarshal.GetValueRefOrAddDefault(asked, product, out _) += count;
        }
        return asked;
    }

    /// <summary>What the clerk ordered by day, in words; null: nothing.</summary>
    public string? ClerkOrdered => Staff.Of(StaffRole.Clerk) == null || Staff.ClerkBoxesToday < 1
        ? null
        : Tr.F("Depocu bugün {0} koli ısmarladı ({1})", Staff.ClerkBoxesToday, Money.Signed(-Staff.ClerkSpentToday));

    // Puts the clerk's orders before the manager's words, who may say that there is enough by then.
    void TellClerkOrders(DayReport slip)
    {
        clerkNoticed.Clear();
        noted.Clear();
        if (ClerkOrdered is not { } line) return;
        slip.ManagerNote = slip.ManagerNote.Length == 0 ? line : line + "\n" + slip.ManagerNote;
    }

    /// <summary>Shows who just spent the shop's money, on what, and how much.</summary>
    public void ShowSpent(StaffRole buyer, long cents)
    {
        var (color, icon) = StaffRoles.Tag(buyer);
        icon = buyer switch { StaffRole.Clerk => "truck", StaffRole.Manager => "clipboard", _ => icon };
        var name = Staff.Of(buyer)?.Shown ?? StaffRoles.Name(buyer);
        var told = Tr.F(buyer == StaffRole.Barista ? "{0} pişiriyor" : "{0} sipariş verdi", name);
        Shop.Book.Chips.Show((int)cents, Catalog.Icon(icon), color, told);
    }

    // Both ---------------------------------------------------------------------------------------------------------------

    BuyLine Line(in StockPlan plan, int wanted, int tier) => new()
    {
        Product = plan.Product!,
        Wanted = wanted,
        Rank = tier,
        DaysCovered = plan.CoverDays,
        MayFillUp = plan.SoldOutMissed,
        BoxPrice = Math.Max(1, Shop.Ordering.BoxPrice(plan.Product)),
    };

    // Tonight's wages and electricity stay in the purse.
    long CutLines(int most, long budget, out int boxes)
    {
        buying.Sort(static (one, other) =>
        {
            var order = one.Rank.CompareTo(other.Rank);
            if (order == 0) order = one.DaysCovered.CompareTo(other.DaysCovered);
            return order != 0 ? order : string.CompareOrdinal(one.Product.Id, other.Product.Id);
        });
        var (free, freeAll) = (FreeBoxes(StoreroomShare), FreeBoxes(1));
        return BuyLine.Grant(CollectionsMarshal.AsSpan(buying), most, free, freeAll, Shop.Stock.SpareCoins, budget, out boxes);
    }

    void Book()
    {
        foreach (var line in buying)
            if (line.Boxes > 0) Shop.Ordering.Book(line.Product, line.Boxes, line.Boxes * line.BoxPrice);
    }
}
