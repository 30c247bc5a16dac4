/*
 * Runs the monthly stamp card inside a whole headless shop. The tests seed the card through save
 * fields or through the live data, start play, and then compare points, waiting gifts, coins and
 * coupons. The card goes by the calendar month in seasonKey, and Time.Utc is one static clock for
 * the process, so it has to show the wanted date before Play or Morning looks at it. Gifts leave
 * the card by TakePrize, by taps on the open card, or by a change of month that pays what was
 * left.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>The month's stamp card, by the player's own calendar.</summary>
public class SeasonStampsTests
{
    /// <summary>
    /// The saves below carry the key 202701 and the allowance day 20270104 to match this date. Noon
    /// in local time goes through ToUniversalTime and back to the same calendar day in whatever
    /// zone the tests run.
    /// </summary>
    static readonly DateTime january = new(2027, 1, 4, 12, 0, 0, DateTimeKind.Local);

    /// <summary>
    /// The clock is set before Play, so the card already finds itself in its own month and keeps
    /// the seeded points.
    /// </summary>
    static LiveShop Open(string fields = "")
    {
        var shop = new LiveShop(LiveShop.SaveOf(5, fields));
        Time.Utc = () => january.ToUniversalTime();
        shop.Play();
        return shop;
    }

    /// <summary>
    /// Moves only the calendar and runs the card's own morning; the shop's day number stays as it
    /// was.
    /// </summary>
    static void Turn(LiveShop shop, DateTime to)
    {
        Time.Utc = () => to.ToUniversalTime();
        shop.Director.SeasonStamps.Morning();
    }

    [Fact]
    public void Points_count_whole_up_to_the_days_allowance_and_then_a_quarter()
    {
        // With 100 of allowance, Add(50) counts whole and leaves 50. Add(101) gives 50 whole and a
        // quarter of the other 51, which is 12 with 3 left over. Those 3 are carried: Add(3) makes
        // 6, enough for one more point.
        using var shop = Open(",\"seasonKey\":202701,\"seasonAllowance\":100,\"seasonAllowanceDay\":20270104,\"seasonPoints\":200");
        var (season, data) = (shop.Director.SeasonStamps, shop.Director.State.Data);
        int before = season.Points;
        season.Add(50);
        Assert.Equal((50, 50), (season.Points - before, data.seasonAllowance));
        season.Add(101);
        Assert.Equal((50 + 62, 0), (season.Points - before, data.seasonAllowance));
        season.Add(3);
        Assert.Equal(50 + 62 + 1, season.Points - before);
        Assert.Equal(1, season.Stamps);

        Turn(shop, january.AddDays(1));
        Assert.Equal(300, data.seasonAllowance);
        // Eight days after the last morning, 300 a day would bring 2700 in all, but the sum stops
        // at 900.
        Turn(shop, january.AddDays(9));                                   // days off add up, three of them at the most
        Assert.Equal(900, data.seasonAllowance);
    }

    /// <summary>Every kind of gift waits.</summary>
    [Theory]
    [InlineData("pt", 10), InlineData("ru", SeasonPrizes.Stamps)]
    public void All_gifts_at_once_can_be_read(string language, int stamps)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        Device.Language = language;
        shop.Play();
        shop.Director.State.Data.seasonPoints = stamps * SeasonPrizes.PointsPerStamp;
        shop.Director.SeasonStamps.Show();
        shop.Wait(1);
        Assert.Equal([], TextWatch.Faults(shop.Director.Hud.OpenCard!, shop.Director.State.Data.cat.name));
    }

    [Fact]
    public void A_gift_is_taken_once_and_a_month_that_ends_pays_the_others()
    {
        // 1250 points at 250 a stamp make five stamps, so gifts 0 to 4 wait and index 5 is not yet
        // earned.
        using var shop = Open(",\"seasonKey\":202701,\"seasonAllowanceDay\":20270104,\"seasonPoints\":1250");
        var (director, season, data) = (shop.Director, shop.Director.SeasonStamps, shop.Director.State.Data);
        Assert.Equal(5, season.Waiting);
        long coins = director.Purse.Coins;
        Assert.True(season.TakePrize(0, default));
        Assert.False(season.TakePrize(0, default));
        Assert.False(season.TakePrize(5, default));
        Assert.Equal(coins + 5000, director.Purse.Coins);

        Turn(shop, january.AddDays(-10));                                 // a clock that was set back ends the month as well
        // The four gifts left over are 7500 and 10000 coins, a coupon of 10 and an express ticket;
        // the first gift is not paid again.
        Assert.Equal((coins + 5000 + 7500 + 10000, 10, 1), (director.Purse.Coins, data.orderCoupon, data.expressTickets));
        Assert.Equal((202612, 0, 0, 0), (data.seasonKey, season.Points, season.Waiting, data.seasonFreeMask));
        // A second morning in the same December finds the old card already settled.
        Turn(shop, january.AddDays(-9));
        Assert.Equal(coins + 5000 + 7500 + 10000, director.Purse.Coins);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_comes_back_in_a_new_month_hears_what_the_old_card_still_gave(bool dayUnderWay)
    {
        string disk;
        using (var before = new LiveShop(LiveShop.SaveOf(5)))
        {
            before.Play();
            if (dayUnderWay) before.Director.Day.Open();
            before.Wait(5);
            before.Director.State.Data.seasonPoints = 2 * SeasonPrizes.PointsPerStamp;
            before.Director.State.MarkDirty();
            before.Director.State.Flush();
            disk = before.OnDisk;
        }
        using var shop = new LiveShop(disk);
        // Read once, outside the lambda: a clock that called Time.Utc within itself would never
        // return.
        var later = Time.Utc().AddMonths(1);
        Time.Utc = () => later;
        shop.Menu();
        shop.Wait(10);                                                    // the title stays for as long as the player likes
        shop.Play();
        Assert.Equal(dayUnderWay, shop.Director.Day.Trading);
        shop.Until(Told, 40, "a word about the old card");                // after the morning's note

        // Until asks this again and again, and each time it first closes the card that may lie in
        // front.
        bool Told()
        {
            shop.Director.Hud.CloseModal();                               // the news of who looked after the shop
            return shop.Toast?.StartsWith("Geçen ayın kartı kapandı", StringComparison.Ordinal) == true;
        }
    }

    [Fact]
    public void A_stamp_is_taken_alone_and_of_several_coupons_the_best_is_kept()
    {
        // 3500 points are 14 stamps. Taking one gift leaves 13, and its coupon of 10 gives way to
        // a 15 instead of being added to it.
        using var shop = Open(",\"seasonKey\":202701,\"seasonAllowanceDay\":20270104,\"seasonPoints\":3500");
        var (season, data) = (shop.Director.SeasonStamps, shop.Director.State.Data);
        shop.Tap("Season");
        shop.Tap("Prize3");
        shop.Wait(1);
        Assert.Equal((10, 13), (data.orderCoupon, season.Waiting));
        shop.Tap("All");
        shop.Wait(1);
        Assert.Equal((15, 0), (data.orderCoupon, season.Waiting));
    }

    [Fact]
    public void The_last_stamp_brings_a_badge_for_the_diary_and_the_card_says_so()
    {
        // The mask is 2^29 - 1, bits 0 to 28, so 29 gifts are gone and only Prize29 waits.
        using var shop = Open(",\"seasonKey\":202701,\"seasonAllowanceDay\":20270104,\"seasonPoints\":7500,\"seasonFreeMask\":536870911");
        shop.Tap("Season");
        shop.Tap("All");
        shop.Wait(1);
        Assert.Equal(0, shop.Director.SeasonStamps.Waiting);
        Assert.Contains(shop.Director.State.Data.diary, page => page.key == "season_badge_202701");
        Assert.NotNull(shop.Director.Hud.ScreenOf("Prize29"));
        // A full card of 30 stamps stays at 7500 however much is added.
        shop.Director.SeasonStamps.Add(5000);
        Assert.Equal(7500, shop.Director.SeasonStamps.Points);
    }
}
