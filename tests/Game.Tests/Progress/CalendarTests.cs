/*
 * Checks the shop calendar from both sides: the screen that the clock opens, and the dates worked
 * out behind it. The screen tests start a LiveShop from a save of a chosen day, call Play and tap,
 * then wait a second before they look for the new screen. The last test needs no shop, as
 * ShopCalendar works from the day number alone.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>What the clock opens: two weeks of the shop.</summary>
public class CalendarTests
{
    [Fact]
    public void Two_weeks_show_guests_special_days_and_what_the_diary_tells()
    {
        // Day 12 lies in the week of days 8 to 14, so two weeks run from Day8 to Day21. The
        // request is for day 13, which makes it tomorrow's visit.
        using var shop = new LiveShop(LiveShop.SaveOf(12, """
            ,"level":6,
            "regulars":[{"id":"ayse","points":30,"visits":5,"request":"rice","requestCount":2,"requestDay":13}],
            "diary":[{"key":"a","text":"Bir","day":9},{"key":"b","text":"İki","day":9},{"key":"c","text":"Üç","day":9}]
            """));
        shop.Play();
        shop.Tap("Clock");
        shop.Wait(1);
        Assert.NotNull(shop.Director.Hud.ScreenOf("Day8"));
        Assert.NotNull(shop.Director.Hud.ScreenOf("Day21"));

        var calendar = shop.Director.Calendar;
        // From day 12 the cat's birthday on day 15 is three days off.
        Assert.Equal("3 gün sonra: Ruvev’in doğum günü", calendar.NextSpecial().Text);
        Assert.Equal(Tr.F("{0} yarın geliyor: {1} hazır olsun", "Ayşe Teyze", "pirinç\u00A0×2"), calendar.About(13).Lines[0].Text);
        Assert.Equal(["Bir", "İki"], calendar.About(9).Lines.Take(2).Select(line => line.Text));
        Assert.Equal("Gazeteden eleştirmen uğrayacak", calendar.About(19).Lines[0].Text);
        Assert.All(calendar.Weeks(), day => Assert.NotEmpty(day.Lines));
        Assert.Null(calendar.About(17).Special);
    }

    [Theory]
    [InlineData(1, false), InlineData(2, true)]
    public void The_months_card_opens_from_here_once_there_is_one(int day, bool opens)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day));
        shop.Play();
        shop.Tap("Clock");
        Assert.Equal(opens, World.Find("Month") != null);                 // what does nothing doesn't look like a button
        if (!opens) return;
        shop.Tap("Month");
        shop.Wait(1);
        Assert.NotNull(World.Find("Prize0"));
    }

    [Fact]
    public void The_clock_on_the_wall_opens_it_too()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        Assert.True(shop.Director.Features.Tap(shop.Director.ScreenPoint(GroundFloor.Clock)!.Value));
        shop.Wait(1);
        Assert.NotNull(shop.Director.Hud.ScreenOf("Day3"));
    }

    /// <summary>
    /// Both feasts return after 28 days, the anniversary on 29 and 57, the birthday on 15 and 43.
    /// The day itself still counts as the next one: day 15 gives 15, day 16 gives 43. A day below 1
    /// is answered like day 1.
    /// </summary>
    [Theory]                                                              // day, next anniversary, next cat birthday, cat's age, week's first day
    [InlineData(1, 29, 15, 0, 1)]
    [InlineData(15, 29, 15, 1, 15)]
    [InlineData(16, 29, 43, 1, 15)]
    [InlineData(30, 57, 43, 1, 29)]
    [InlineData(-5, 29, 15, 0, 1)]
    public void Every_four_weeks_the_shop_has_an_anniversary_and_the_cat_a_birthday(
        int day, int anniversary, int birthday, int age, int week)
    {
        Assert.Equal((anniversary, birthday), (ShopCalendar.Next(day, anniversary: true), ShopCalendar.Next(day, anniversary: false)));
        Assert.Equal((age, week), (ShopCalendar.CatAge(day), ShopCalendar.WeekStart(day)));
    }
}
