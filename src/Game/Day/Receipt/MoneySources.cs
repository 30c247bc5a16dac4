/*
 * Turns the text of a money reason into one of a small set of report kinds. TypeOf goes from the
 * strictest test to the loosest: the whole text in Exact, then its ending, then the beginnings in
 * Starts, and at last whether the money was earned. Both tables are filled once by the static
 * initialisers and only read after that.
 */
namespace Pennyway;

/// Sorts the reasons for which money comes and goes into the kinds that a report can show.
public static class MoneySources
{
    /// What goods and drinks bring in: the day's takings.
    public const string Sale = "sale", Vending = "vending", Drink = "drink";

    static readonly Dictionary<string, string> Exact = Build(
        ("Takings", $"{Sale} {Drink} request phone garden {Vending}"),
        ("Tips", "tip cashier_smile bag combo"),
        ("Bonus", "level_reward away away_twice theme"),
        ("Ad", "free_cash free_coins"),
        ("Stock", "order restock clerk_order manager_order bake"),
        ("Upgrade", "upgrade storeroom kiosk smart_pos scanner_gun light_timer bird"),
        ("Decor", "decor paint style wall floor"),
        ("Staff", "wages job_board wardrobe"),
        ("Upkeep", "electricity"),
        ("Refund", "sell_fixture home_sell order_refund stock_refund"),
        ("Home", "home home_room home_style home_expand"),
        ("Expansion", "expansion"),
        ("Town", "project"),
        ("Other", "cheat dev"));

    /// <summary>
    /// Reached only when the whole text is not in Exact, so one word can lead to two kinds: "floor"
    /// is Decor there, "floor_2" is Expansion here.
    /// </summary>
    static readonly (string Start, string Type)[] Starts =
        [("level_reward", "Ad"), ("license_", "Licence"), ("fixture_", "Fixture"), ("decor_", "Decor"), ("floor_", "Expansion"), ("cat_", "Cat")];

    public static string TypeOf(string? source, bool earned)
    {
        if (string.IsNullOrEmpty(source)) return "Other";
        if (Exact.TryGetValue(source, out var type)) return type;
        // Stands before the beginnings, so that "decor_ad" counts as Ad and not as Decor.
        if (source.EndsWith("_ad", StringComparison.Ordinal)) return "Ad";
        foreach (var (start, kind) in Starts) if (source.StartsWith(start, StringComparison.Ordinal)) return kind;
        return earned ? "Reward" : "Other";
    }

    static Dictionary<string, string> Build(params (string Type, string Sources)[] rows)
    {
        var map = new Dictionary<string, string>();
        // A source named in two rows silently takes the later row's kind.
        foreach (var (type, sources) in rows) foreach (var source in sources.Split(' ')) map[source] = type;
        return map;
    }
}
