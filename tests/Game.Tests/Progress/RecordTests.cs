/*
 * Checks how the best day is kept and told, and how special days are marked. `Records.Close` is
 * tested on a bare `RecordsSave`; the news and the gifts need a running shop, where waiting and
 * the morning play a part.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>The busiest day, and the days worth a candle.</summary>
public class RecordTests
{
    [Fact]
    public void A_record_is_set_in_silence_first_and_then_beaten_once_a_day()
    {
        RecordsSave records = new();
        (int Day, int Served, int Best, bool Beaten, bool Changed)[] days =
        [
            (5, 20, 0, false, true), (6, 25, 25, true, true), (6, 25, 25, true, false), (7, 10, 25, false, false),
        ];
        // The rows build on one another through the same `records`. Day 5 writes its 20 but
        // reports no best yet; closing day 6 again repeats the answer and writes nothing.
        foreach (var (day, served, best, beaten, changed) in days)
        {
            Assert.Equal((best, beaten), Records.Close(records, day, served, out bool written));
            Assert.Equal(changed, written);
        }
        // Day 6 is still measured against the 20 before it, not against its own 25.
        Assert.Equal((25, 20), (Records.CountToBeat(records, 7), Records.CountToBeat(records, 6)));
    }

    [Fact]
    public void News_of_a_record_counts_whoever_was_served_while_it_waited()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        var director = shop.Director;
        director.Joy.Record(13);
        shop.Until(() => director.Joy.Pennants, 20, "the pennants");
        director.Sales.StartCount(16, 20);
        List<string> told = [];
        shop.Until(() =>
        {
            if (shop.Toast is { } toast) told.Add(toast);
            return told.Exists(static line => line.Contains("rekor", StringComparison.Ordinal));
        }, 40, "the news");
        Assert.Equal(Tr.F("Yeni rekor: {0} müşteri!", 16), told[^1]);
    }

    [Theory]
    [InlineData(29, 5500, "anniversary_1")]
    [InlineData(15, 0, "cat_birthday_1")]
    [InlineData(16, 0, null)]
    public void Neighbours_remember_special_days_once(int day, int gift, string? note)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, ",\"level\":6"));
        shop.Menu();
        // Read in the menu, before the morning can pay anything out.
        long before = shop.Director.Purse.Coins;
        int bond = shop.Director.CatCare.Bond.Points;
        shop.Host.Tap("PlayButton");
        shop.Until(() => shop.Director is { Day.Working: true, Mode: ShopMode.Roam }, 5, "the morning");
        // Asked for once more, this must not bring the gift a second time.
        shop.Director.Records.Morning();
        if (note?.StartsWith("cat", StringComparison.Ordinal) == true) bond += 5;
        Assert.Equal((before + gift, bond), (shop.Director.Purse.Coins, shop.Director.CatCare.Bond.Points));
        if (note != null) Assert.Contains(shop.Director.State.Data.diary, page => page.key == note);
    }
}
