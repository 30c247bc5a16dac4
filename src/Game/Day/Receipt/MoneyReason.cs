namespace Pennyway;

/// <summary>Where the day's receipt tells of money.</summary>
public enum ReceiptLine
{
    Beside,                                                               // the profit: gifts, refunds, what is bought for the shop
    Returned,                                                             // comes off what was bought today; what is more is a refund
    Tasks, Chores, Garden,                                                // beside it too, each under its own name
    Tips,                                                                 // and rewards: beside it as well
    Orders,                                                               // goods went out for them, past the tills
    Licenses,
    Own,                                                                  // takings, goods, wages and power have lines of their own
}

/// <summary>Why money comes or goes; a new reason is a name here. The wallet, reports and the robot know it by its text.</summary>
public sealed class MoneyReason
{
    static readonly Dictionary<string, MoneyReason> all = new(StringComparer.Ordinal);

    // the day's business
    public static readonly MoneyReason
        Sale = Own("sale"), Vending = Own("vending"), Drink = Own("drink"), Order = Own("order"), ClerkOrder = Own("clerk_order"),
        ManagerOrder = Own("manager_order"), Bake = Own("bake"), Wages = Own("wages"), Electricity = Own("electricity");

    // tips, rewards and orders
    public static readonly MoneyReason
        Tip = Tipped("tip"), CashierSmile = Tipped("cashier_smile"), CafeTable = Tipped("cafe_table"), Spill = Tipped("spill"),
        Combo = Tipped("combo"), Thief = Tipped("thief"), Rush = Tipped("rush"), Activity = Tipped("activity"),
        Request = new("request", ReceiptLine.Orders), Phone = new("phone", ReceiptLine.Orders);

    // what the player did for it
    public static readonly MoneyReason
        Task = new("task", ReceiptLine.Tasks), TaskBonus = new("task_bonus", ReceiptLine.Tasks), Quest = new("quest", ReceiptLine.Tasks),
        Week = new("week", ReceiptLine.Tasks),
        Routine = new("routine", ReceiptLine.Chores), Garden = new("garden", ReceiptLine.Garden);

    // gifts and refunds
    public static readonly MoneyReason
        LevelReward = new("level_reward"), LevelGift = new("level_gift"), Theme = new("theme"), Event = new("event"),
        Season = new("season"), AlbumMedal = new("album_medal"), AlbumSet = new("album_set"), Letter = new("letter"),
        OpenDays = new("open_days"), Anniversary = new("anniversary"), CatFind = new("cat_find"),
        Away = new("away"), AwayTwice = new("away_twice"), FreeCash = new("free_cash"), StockRefund = new("stock_refund"),
        OrderRefund = new("order_refund"), Cheat = new("cheat"), SellUnit = new("sell_fixture", ReceiptLine.Returned),
        HomeSell = new("home_sell", ReceiptLine.Returned);

    // bought for the shop, the cat and the flat
    public static readonly MoneyReason
        Unit = new("fixture"), Upgrade = new("upgrade"), Paint = new("paint"), Style = new("style"), Decor = new("decor"),
        Floor = new("floor"), License = new("license", ReceiptLine.Licenses),
        LicenseUpdate = new("license_update", ReceiptLine.Licenses), Storeroom = new("storeroom"),
        LightTimer = new("light_timer"), QuickTill = new("kiosk"), ScannerGun = new("scanner_gun"), SmartPos = new("smart_pos"),
        JobBoard = new("job_board"), Wardrobe = new("wardrobe"), Bird = new("bird"), Project = new("project"), Cat = new("cat"),
        Home = new("home"), HomeRoom = new("home_room"), HomeStyle = new("home_style"), HomeExpand = new("home_expand");

    readonly string text;
    readonly ReceiptLine line;

    MoneyReason(string text, ReceiptLine line = ReceiptLine.Beside)
    {
        (this.text, this.line) = (text, line);
        all[text] = this;
    }

    static MoneyReason Own(string text) => new(text, ReceiptLine.Own);
    static MoneyReason Tipped(string text) => new(text, ReceiptLine.Tips);

    /// <summary>This reason with what it was for: "fixture_wall_shelf".</summary>
    public MoneyReason Of(string what) => new($"{text}_{what}", line);

    public override string ToString() => text;

    /// <summary>The receipt's line for money with this reason, by its text. What the framework gives has a text of its own.</summary>
    public static ReceiptLine LineOf(string text) => all.TryGetValue(text, out var reason) ? reason.line : ReceiptLine.Beside;
}
