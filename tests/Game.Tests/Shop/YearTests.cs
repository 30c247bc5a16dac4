/*
 * Checks the shop's calendar and what hangs on it: the season and holiday of a day, the appeal of
 * goods and the decoration on show. The first test calls the calendar alone, the second adds a
 * headless host for the catalogue, and the last two run a live shop from a save of a given day.
 */
namespace Pennyway.Tests.InShop;

public class YearTests
{
    /// <summary>
    /// Weeks begin on days 1, 8, 15 and 22, and day 29 is spring again. Days below 1 count as
    /// spring and do not wrap back into winter, as -3 shows.
    /// </summary>
    [Theory]
    [InlineData(-3, TimeOfYear.Spring, false), InlineData(7, TimeOfYear.Spring, false)]
    [InlineData(8, TimeOfYear.Summer, false), InlineData(10, TimeOfYear.Summer, true)]
    [InlineData(21, TimeOfYear.Autumn, false), InlineData(24, TimeOfYear.Winter, true)]
    [InlineData(28, TimeOfYear.Winter, false), InlineData(29, TimeOfYear.Spring, false)]
    public void A_year_has_four_weeks_and_two_holidays(int day, TimeOfYear season, bool holiday) =>
        Assert.Equal((season, holiday), (Year.At(day), Year.Holiday(day)));

    [Fact]
    public void People_want_what_belongs_to_the_season()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        float Wanted(string id, int day) => Year.Appeal(catalog.Product(id)!, day);
        Assert.Equal((1.4f, 1f), (Wanted("apple", 3), Wanted("apple", 9)));
        Assert.Equal((1.6f, 1.6f), (Wanted("soda", 9), Wanted("coffee", 25)));
        // A holiday's appeal lasts one day: the lollipop is wanted twice as much on day 24 and
        // normally on day 25, though both are winter.
        Assert.Equal((2f, 1f), (Wanted("lollipop", 24), Wanted("lollipop", 25)));
    }

    [Theory]
    [InlineData(5, "SeasonCornerSpring"), InlineData(12, "SummerPlant"), InlineData(19, "SeasonCornerAutumn"), InlineData(24, "Snowman")]
    public void The_shop_dresses_for_its_day(int day, string piece)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, ",\"level\":3"));
        shop.Play();
        Assert.True(World.Find(piece) is { ActiveInTree: true });
        var triangles = 0;
        List<MeshRenderer> parts = [];
        World.Find("SeasonDress")!.Gather(parts);
        // Three indices make one triangle, so the index lists of a mesh are summed and divided by
        // three.
        foreach (var part in parts) triangles += part.Mesh!.Triangles.Sum(list => list.Length) / 3;
        Assert.InRange(triangles, 200, 10000);
    }

    [Fact]
    public void The_summers_plant_leaves_its_corner_to_the_autumn()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(12, ",\"level\":3"));
        shop.Play();
        // Day 12 is summer, so four skips pass autumn, winter and spring and come back to summer,
        // where the plant must show again.
        foreach (var summer in (bool[])[false, false, false, true])
        {
            shop.Director.Seasons.Skip(holiday: false);
            shop.Wait(0.2f);
            Assert.Equal(summer, World.Find(Names.SummerPlant)!.Active);
        }
    }
}
