/*
 * Checks the days with a special event: which event a day gets, how its goal is counted and what
 * it pays. Planned answers for a day from the level, while Today also depends on the calendar and
 * the licences. Progress comes in through Counted during the day, through CloseDay with the day's
 * slip for the critic, or from shoppers who pay at the till for the class. The result lands in the
 * saved event fields, the purse and the reputation.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>Days with a goal of their own.</summary>
public class ThemeDayTests
{
    static readonly DateTime saturday = new(2027, 1, 9, 12, 0, 0, DateTimeKind.Local);

    /// <summary>
    /// Without a date the clock stays as the shop has it; a given one is set before Play, since the
    /// day's event is chosen by then.
    /// </summary>
    static LiveShop Open(int day, string fields, DateTime? now = null)
    {
        var shop = new LiveShop(LiveShop.SaveOf(day, fields));
        if (now is { } at) Time.Utc = () => at.ToUniversalTime();
        shop.Play();
        return shop;
    }

    [Theory]
    [InlineData(1, 9, ShopEvent.None)]
    [InlineData(3, 9, ShopEvent.SchoolTrip)]
    [InlineData(5, 9, ShopEvent.Critic)]
    [InlineData(5, 14, ShopEvent.SchoolTrip)]
    [InlineData(5, 4, ShopEvent.SchoolTrip)]
    [InlineData(5, 10, ShopEvent.None)]
    public void The_plan_follows_day_and_level(int level, int day, ShopEvent planned)
    {
        // The shop itself stands on day 6, yet Planned can be asked about other days. Day 9 shows
        // the level at work: nothing at 1, the class at 3, the critic at 5.
        using var shop = Open(6, $",\"level\":{level}");
        Assert.Equal(planned, shop.Director.ThemeDays.Planned(day));
    }

    [Fact]
    public void The_first_weekend_day_of_a_week_is_market_day_where_fresh_goods_are_sold()
    {
        const string grocer = ",\"level\":9,\"licenses\":[\"snacks\",\"produce\"]";
        // The same Saturday without the produce licence keeps the critic, whom the market would
        // otherwise replace.
        using (var dry = Open(9, ",\"level\":9,\"licenses\":[\"snacks\"]", saturday))
            Assert.Equal(ShopEvent.Critic, dry.Director.ThemeDays.Today);

        using var shop = Open(9, grocer, saturday);
        var (director, data) = (shop.Director, shop.Director.State.Data);
        Assert.Equal(ShopEvent.Pazar, director.ThemeDays.Today);
        Assert.Contains("Semt pazarı!", World.Find("ThemeText")!.Get<WorldText>()!.Text, StringComparison.Ordinal);

        long coins = director.Purse.Coins;
        int reputation = data.reputation;
        // 29 sales pay nothing. The repeated morning must keep that count, so one more makes 30
        // and pays; the next 30 bring no second reward.
        director.ThemeDays.Counted(Deeds.SellFresh, 29);
        Assert.Equal(coins, director.Purse.Coins);
        director.ThemeDays.Morning();                                     // the same day goes on
        director.ThemeDays.Counted(Deeds.SellFresh, 1);
        director.ThemeDays.Counted(Deeds.SellFresh, 30);
        Assert.Equal((coins + 10000, reputation + 2, 1), (director.Purse.Coins, data.reputation, data.clippings.Count));

        director.State.NextDay();                                         // the Sunday of the same week
        director.ThemeDays.Morning();
        Assert.NotEqual(ShopEvent.Pazar, director.ThemeDays.Today);
    }

    [Theory]
    [InlineData(4.0f, 3, 0, 2, 15000)]
    [InlineData(4.5f, 3, 0, 3, 15000)]
    [InlineData(4.0f, 2, 1, 1, 0)]
    public void The_critic_judges_stars_gaps_and_rating(float rating, int stars, int missed, int score, int reward)
    {
        using var shop = Open(9, $",\"level\":9,\"rating\":{rating}");
        var slip = new DayReport { Day = 9, Stars = stars };
        slip.Missed[shop.Director.Catalog.Product("rice")!] = missed;
        long coins = shop.Director.Purse.Coins;
        shop.Director.ThemeDays.CloseDay(slip);
        // Half a star more in the rating lifts the score from 2 to 3 but not the pay: both earn
        // 15000, and a score of 1 earns nothing.
        Assert.Equal((score, coins + reward), (shop.Director.State.Data.eventProgress, shop.Director.Purse.Coins));
        Assert.Equal(reward == 0, slip.EventLine.EndsWith("gelecek sefere", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(2), InlineData(9)]
    public void The_morning_tells_when_the_class_comes_whether_sweets_are_sold_or_not(int level)
    {
        using var shop = Open(14, $",\"level\":{level}");
        Assert.Contains(shop.Director.TodayNote.Lines, static row => row.Line.Contains("11 ile 13", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_is_in_the_shop_with_the_class_counts_once_they_have_paid()
    {
        using var shop = Open(14, LiveShop.Shelves);
        var (director, data) = (shop.Director, shop.Director.State.Data);
        Assert.Equal((ShopEvent.SchoolTrip, 7), (director.ThemeDays.Today, data.eventTarget));
        director.Day.Open();
        shop.Until(() => director.Day.Fraction > 0.25f, 200, "eleven o'clock");
        Assert.Equal(0, data.eventProgress);
        shop.Until(() => director.Day.Fraction > 0.42f, 200, "one o'clock");
        director.Tills.Auto = true;                                       // not before: else all seven have paid by then
        // Whoever is inside and unpaid at one o'clock can still count, later guests cannot. With 2
        // counted and 3 inside, the evening must show 3 to 5, and never more than the target of 7.
        int atOne = data.eventProgress, inside = director.People.Shoppers.Count(shopper => !shopper.Paid);
        shop.Until(() => director.Day.AfterHours, 400, "the evening");
        Assert.InRange(data.eventProgress, atOne + 1, Math.Min(atOne + inside, 7));
    }
}
