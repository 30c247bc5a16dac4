/*
 * Tests the evening check of DayLedger by breaking one thing at a time in a running shop. Each
 * entry of the table holds the change and a piece of the line that Check must then return. The
 * piece must be missing before the change and present after it, so a message that was there all
 * along can't pass for a find.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>Whatever is wrong in the books of progress and day, the question that the robot asks each evening finds it.</summary>
public class EveningCheckTests
{
    /// <summary>
    /// The changes go straight into the data. With xp set to XpToNext, for example, the points for
    /// the next level are complete but the level stays as it was.
    /// </summary>
    static readonly Dictionary<string, (Action<ShopDirector> Spoil, string Found)> faults = new()
    {
        ["a task that was paid too soon"] = (shop => shop.Quests.Book!.tasks[0].claimed = true, "was paid at 0 of"),
        ["a stamp's gift that nobody earned"] = (shop => shop.State.Data.seasonFreeMask |= 1 << 29, "gave the gift of a later one"),
        ["a level that never comes"] = (shop => shop.State.Data.xp = shop.Progress.XpToNext, "doesn't rise"),
        ["a class that paid for nothing"] = (shop => (shop.State.Data.eventDay, shop.State.Data.eventKind, shop.State.Data.eventTarget, shop.State.Data.eventRewarded) = (shop.State.Day, (int)ShopEvent.SchoolTrip, 5, true), "SchoolTrip was paid at"),
        ["a receipt that earns by buying"] = (shop => shop.Book.Today!.Purchases = -500, "-500 cents of goods bought"),
    };

    public static TheoryData<string> Faults => [.. faults.Keys];

    [Theory, MemberData(nameof(Faults))]
    public void A_fault_put_in_by_hand_is_found(string fault)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(8, LiveShop.Shelves));
        shop.Play();
        using var evening = new DayLedger(shop.Director);
        var (spoil, found) = faults[fault];
        Assert.DoesNotContain(evening.Check(), line => line.Contains(found, StringComparison.Ordinal));
        spoil(shop.Director);
        Assert.Contains(evening.Check(), line => line.Contains(found, StringComparison.Ordinal));
    }
}
