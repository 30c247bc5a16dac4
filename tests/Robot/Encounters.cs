/*
 * Keeps one dictionary from a feature's label to the day it was first met, and fills it in two
 * ways. Money changes arrive by event from construction until disposal and are matched by their
 * source against one table; the conditions of the other table are tested only when the caller asks
 * for a look. Both ways end in the same method, which takes the day from the shop's state. The
 * list of what is still missing compares both tables with that dictionary, so a label has to be
 * unique across them.
 */
namespace Pennyway.Robot;

/// <summary>Which features of the shop a robot has met, and on which day:
/// by the money that they bring or cost, or by the sight of them.</summary>
public sealed class Encounters : IDisposable
{
    // What it is, and how the purse names its money; a name that ends in "_" stands for all that begin so.
    static readonly (string What, string Money)[] paid =
    [
        ("orders", "order"), ("licences", "license_"), ("new units", "fixture_"), ("another till", "fixture_" + UnitKind.TillId), ("storeroom", "storeroom"), ("storeys", "floor_"),
        ("scanner gun", "scanner_gun"), ("card reader", "smart_pos"), ("quick till", "kiosk"), ("vending machines", "vending"), ("decoration", "decor"), ("light timer", "light_timer"),
        ("window garden", "garden"), ("walls and floors", "style"), ("upgraded units", "upgrade"), ("flat", "home"), ("wardrobe", "wardrobe"),
        ("rooms of the flat", "home_room"), ("town projects", "project"), ("phone orders", "phone"), ("delivery bird", "bird"), ("goods put aside", "request"),
        ("rush hour", "rush"), ("combo", "combo"), ("tips", "tip"), ("smiling cashier", "cashier_smile"), ("clerk's orders", "clerk_order"), ("manager's orders", "manager_order"),
        ("café drinks", "drink"), ("oven", "bake"), ("tables cleared", "cafe_table"), ("activities upstairs", "activity"), ("routines", "routine"),
        ("spills", "spill"), ("theme days", "event"), ("theme of the week", "theme"), ("tasks", "task"), ("quests", "quest"), ("goal of the week", "week"),
        ("season card", "season"), ("letters", "letter"), ("album", "album_medal"), ("days open", "open_days"), ("daily envelope", "daily_reward"),
        ("tea breaks", "free_cash"), ("what the cat finds", "cat_find"),
    ];

    /// <summary>
    /// Each condition gets the shop as an argument because the table is static and outlives any one
    /// shop. The staff rows are built once, from the roles offered when the type is initialised.
    /// </summary>
    static readonly (string What, Func<ShopDirector, bool> There)[] seen =
    [
        ("thief", shop => shop.Thieves.Here), ("VIPs", shop => shop.State.Reviews.vipServed > 0), ("dogs", shop => shop.Dogs.Brought > 0),
        ("basket rack", shop => shop.Baskets.Taken > 0), ("rain", shop => shop.Rain.Falls), ("cellar", shop => shop.Mode == ShopMode.Cellar),
        ("view from the window", shop => shop.Mode == ShopMode.Window),
        ("lamps", shop => shop.Lamps.On), ("packing by hand", shop => shop.State.Activities.packsDone > 0), ("cat", shop => shop.CatCare.Met), ("cat fed", shop => shop.CatCare.Bond.FedToday),
        ("café guests", shop => CafeTable.All.Any(table => table.Count(SeatState.Taken) > 0)),
        .. StaffRoles.Offered.Select(role => ($"{role}", (Func<ShopDirector, bool>)(shop => shop.Staff.Employs(role)))),
    ];

    readonly Dictionary<string, int> met = new(StringComparer.Ordinal);   // day
    readonly ShopDirector shop;

    public Encounters(ShopDirector shop)
    {
        this.shop = shop;
        EventBus.Subscribe<CurrencyChangedEvent>(OnMoney);
    }

    /// <summary>
    /// The amount and its sign don't matter, only the source. One change can meet several rows:
    /// "fixture_" followed by the till's id counts as "new units" and as "another till", while
    /// "home_room" doesn't count as "flat", whose "home" must match exactly.
    /// </summary>
    void OnMoney(CurrencyChangedEvent change)
    {
        foreach (var (what, money) in paid)
            if (money.EndsWith('_') ? change.Source.StartsWith(money, StringComparison.Ordinal) : change.Source == money) Meet(what);
    }

    /// <summary>
    /// Some conditions hold only for a while, such as rain or a mode of the shop, so they are
    /// missed unless this is called meanwhile. A label already met isn't tested again.
    /// </summary>
    public void Look()
    {
        foreach (var (what, there) in seen) if (!met.ContainsKey(what) && there(shop)) Meet(what);
    }

    /// <summary>
    /// TryAdd keeps the first day; later meetings change nothing.
    /// </summary>
    void Meet(string what) => met.TryAdd(what, shop.State.Day);

    /// <summary>
    /// Evaluated anew at each enumeration, so it shrinks as more is met.
    /// </summary>
    public IEnumerable<string> Missing =>
        paid.Select(row => row.What).Concat(seen.Select(row => row.What)).Where(what => !met.ContainsKey(what));

    public override string ToString() =>
        "met: " + string.Join(", ", met.OrderBy(row => row.Value).Select(row => $"{row.Key} on day {row.Value}"));

    public void Dispose() => EventBus.Unsubscribe<CurrencyChangedEvent>(OnMoney);
}
