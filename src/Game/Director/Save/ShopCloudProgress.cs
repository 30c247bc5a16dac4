/*
 * Turns the JSON sections of a save into a CloudProgress, a line of text for the player, and an
 * answer to whether one save contains another. Read packs level and experience into one score, and
 * Describe takes the level out of it again, so both depend on LevelStep. All numbers of the shop's
 * section go through Number, which falls back to a default when a member is missing or of another
 * type.
 */
using Newtonsoft.Json.Linq;

namespace Pennyway;

/// <summary>Measures a save by day, then level, then experience, and puts it into words.</summary>
public sealed class ShopCloudProgress : ICloudProgressRule
{
    /// <summary>
    /// One level outweighs all experience within a level, which Read caps at 999,999.
    /// </summary>
    const long LevelStep = 1_000_000;

    // What grows while the game is closed, and waits for the player.
    static readonly (string Section, string Member)[] growing =
    [
        (AwaySave.Key, nameof(AwaySave.awayOwed)), (AwaySave.Key, nameof(AwaySave.awayWelcome)),
        (ShopState.Key, nameof(ShopSave.seasonAllowance)),
    ];

    // What each opening notes anew.
    static readonly (string Section, string Member)[] noted =
    [
        (ShopState.Key, nameof(ShopSave.lastSeen)), (ShopDaySave.Key, nameof(ShopDaySave.seen)),
        (AwaySave.Key, nameof(AwaySave.awayHours)), (AwaySave.Key, nameof(AwaySave.awayByCat)),
        (ShopState.Key, nameof(ShopSave.seasonAllowanceDay)),
    ];

    readonly LevelCloudProgress other = new();                            // for saves without a shop

    public CloudProgress Read(JObject? sections)
    {
        if (sections?[ShopState.Key] is not JObject shop) return other.Read(sections);

        var day = Math.Max(1, Number(shop, "day", 1));
        var level = Math.Max(1, Number(shop, "level", 1));
        var xp = Math.Clamp(Number(shop, "xp", 0), 0, LevelStep - 1);
        // An untouched shop scores 0 instead of the 1,000,000 that level 1 would give.
        var fresh = xp < 1 && level < 2 && day < 2;
        // Day 3, level 4 and 250 experience give 3 and 4,000,250.
        return new((int)Math.Min(int.MaxValue, day), fresh ? 0 : xp + level * LevelStep);
    }

    /// <summary>
    /// True if the save has at least as much of each growing amount and equals the copy in the
    /// rest, the noted members aside. With an allowance of 300 against 200 it holds; the other way
    /// round it doesn't.
    /// </summary>
    public bool Holds(JObject? save, JObject? copy) =>
        growing.All(entry => Amount(save, entry) >= Amount(copy, entry)) && JToken.DeepEquals(Played(save), Played(copy));

    /// <summary>
    /// 4,000,250 divides down to level 4; the 0 of a fresh shop is raised to 1.
    /// </summary>
    public string Describe(CloudProgress progress) =>
        Tr.F("{0}. gün · Ustalık {1}", progress.Level, Math.Max(1, progress.Score / LevelStep));

    public string Detail(JObject? sections, DateTime? savedAt)
    {
        var line = Describe(Read(sections));
        try
        {
            // The casts in Coins may throw on a damaged balance. The line then keeps what was
            // added before, but the time is left out as well.
            if (Coins(sections?["economy"]?["balances"] as JObject) is { } coins) line += " · " + Money.Whole(coins);
            var seen = sections?[ShopState.Key] is JObject shop ? Number(shop, "lastSeen", 0) : 0;
            // Ticks outside the range of DateTime would make its constructor throw, so savedAt
            // stands in for them.
            var at = seen > 0 && seen < DateTime.MaxValue.Ticks ? new DateTime(seen, DateTimeKind.Utc) : savedAt;
            if (at is { } time) line += " · " + LevelCloudProgress.SavedText(time);
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException or OverflowException or InvalidCastException)
        {
            // A damaged copy is told as far as it can be read.
        }
        return line;
    }

    static long Amount(JObject? sections, (string Section, string Member) entry) =>
        sections?[entry.Section] is JObject section ? Number(section, entry.Member, 0) : 0;

    // What changes by playing alone.
    static JToken? Played(JObject? sections)
    {
        // Works on a copy, as Remove would otherwise take the members out of the caller's save.
        var rest = sections?.DeepClone();
        foreach (var (section, member) in growing.Concat(noted)) (rest?[section] as JObject)?.Remove(member);
        return rest;
    }

    /// <summary>
    /// Without a "coin" entry a sole balance is taken, whatever its name; with several the answer
    /// is null.
    /// </summary>
    static long? Coins(JObject? balances) =>
        balances == null ? null : (long?)balances["coin"] ?? (balances.Count == 1 ? (long?)balances.Properties().First().Value : null);

    static long Number(JObject from, string key, long missing) =>
        from[key] is JValue { Type: JTokenType.Integer, Value: long number } ? number : missing;
}
