/*
 * Starts shops whose save was last seen some hours before a fixed first frame, and checks what the
 * absence brings. Away writes that moment into the save; the theory reads the resulting record,
 * and the other test follows the money through the card, a restart and the purse.
 */
namespace Pennyway.Tests.InDay;

public class TimeAwayTests
{
    const string Manager = ""","staff":[{"role":2,"name":"Derya","look":"staff_0","wage":900,"level":1,"speed":2,"care":2,"smile":2}]""";

    static readonly DateTime firstFrame = new(2027, 1, 4, 6, 0, 0, DateTimeKind.Utc);    // of every test

    /// <summary>
    /// Negative hours put the last visit in the future. Extra fields must begin with a comma, as
    /// they are appended to JSON.
    /// </summary>
    static string Away(double hours, int day, string fields) =>
        LiveShop.SaveOf(day, $",\"level\":4,\"lastSeen\":{firstFrame.AddHours(-hours).Ticks}" + fields);

    // By the hour, up to eight of them: a manager by the usual day, the cat by the last one's profit.
    [Theory]
    [InlineData(10, 5, ",\"avgTakings\":30000,\"lastProfit\":5000", true, 15000, 0)]
    [InlineData(10, 5, ",\"avgTakings\":30000,\"lastProfit\":5000", false, 1500, 0)]
    [InlineData(2, 5, ",\"lastProfit\":1000", false, 800, 0)]
    [InlineData(0.4, 5, ",\"lastProfit\":90000", false, 0, 0)]
    [InlineData(80, 2, ",\"lastProfit\":1000", false, 800, 0)]
    [InlineData(80, 3, ",\"lastProfit\":1000", false, 800, 18000)]
    [InlineData(-30, 5, ",\"lastProfit\":90000", false, 0, 0)]            // the clock was put back
    public void The_shop_earns_by_the_hour_and_a_long_absence_brings_a_gift(double hours, int day, string money, bool managed,
        int owed, int welcome)
    {
        using var shop = new LiveShop(Away(hours, day, money + (managed ? Manager : "")));
        shop.Menu();
        // Ten hours with a manager bring half of 30000, without one 1500 from a profit of 5000. A
        // profit of 1000 gives 800 after two hours or eighty.
        Assert.Equal((owed, welcome), (shop.Director.Away.Record.awayOwed, shop.Director.Away.Record.awayWelcome));
    }

    [Fact]
    public void What_was_earned_is_told_at_each_start_until_it_is_fetched()
    {
        string disk;
        using (var shop = new LiveShop(Away(80, 3, ",\"lastProfit\":1000")))
        {
            shop.Play();
            shop.Until(() => World.Find("Collect") is { ActiveInTree: true }, 5, "the card");
            shop.Wait(1.5f);
            shop.Director.Hud.AnswerBackKey();                            // not fetched
            shop.Until(() => shop.Toast?.StartsWith("Para duruyor", StringComparison.Ordinal) == true, 5, "a word that it waits");
            // A new morning in the same session must not bring the card back.
            shop.Director.Away.Morning();
            shop.Wait(3);
            Assert.Null(World.Find("Collect"));
            // Written out now, so the second shop starts from a save that still owes the money.
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        long coins = again.Director.Purse.Coins;
        again.Tap("Collect");
        // 800 earned and 18000 as the gift; collecting again adds nothing.
        Assert.Equal(coins + 18800, again.Director.Purse.Coins);
        again.Director.Away.Collect();
        Assert.Equal(coins + 18800, again.Director.Purse.Coins);
    }
}
