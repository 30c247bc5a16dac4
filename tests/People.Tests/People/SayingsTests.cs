/*
 * Checks what shoppers say: that a line fits the moment, counts as told only when it could be
 * heard, and doesn't come back too soon. Sayings offers a line through Next, New or OwnLife, and
 * NoteHeard marks it as told; without that second call the line stays open. WithAyse gives several
 * tests a running shop with one regular in it, while other tests ask about single lines directly.
 */
namespace Pennyway.Tests.InPeople;

public class SayingsTests
{
    static LiveShop WithAyse(out Shopper shopper, int day = 6)
    {
        var live = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves + ""","regulars":[{"id":"ayse","points":12,"visits":3,"lastDay":5}]"""));
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        // Holding the spawns leaves Ayşe as the one regular who comes in, so the search below may
        // take the first it finds.
        shop.People.HoldSpawns(3600);
        shop.People.Arrivals.SpawnRegular(shop.Regulars.Find("ayse"));
        live.Until(() => shop.People.Shoppers.Any(static shopper => shopper.Regular != null), 10, "Ayşe");
        shopper = shop.People.Shoppers.First(static shopper => shopper.Regular != null);
        return live;
    }

    [Fact]
    public void What_nobody_heard_at_the_till_is_still_to_be_told()
    {
        using var live = WithAyse(out var shopper);
        var shop = live.Director;
        // Fetched once and looked at after both sales, so this must be the very list that the
        // sayings write to.
        var said = live.Service<ISaveService>().Get<SayingsSave>("market_sayings").said;
        // A hundred metres above the till she is served as usual, but far from any view. The line
        // must not be used up by that.
        shopper.Node.Position = shop.MainTill.Node.Position + new Vector3(0, 100, 0);
        shop.Sales.Serving(shopper);
        Assert.Empty(said);
        shopper.Node.Position = shop.MainTill.Node.Position;
        // The camera has to be on her before she speaks. The short wait afterwards lets a frame
        // pass with the new view.
        shop.Camera.Roam(shopper.Node.Position.X, instant: true);
        live.Wait(0.02f);
        shop.Sales.Serving(shopper);
        Assert.Single(said);
    }

    /// <summary>Ayşe comes every day, which is oftener than anybody does.</summary>
    [Fact]
    public void A_regular_says_nothing_twice_in_a_fortnight_and_tells_what_came_of_the_last_story()
    {
        using var live = WithAyse(out var shopper);
        var shop = live.Director;
        var ayse = shopper.Regular!;
        List<string> said = [];
        for (var day = 0; day < 28; day++)
        {
            var line = shop.Sayings.Next(shopper);
            Assert.NotNull(line);
            shop.Sayings.NoteHeard(line);
            // Compares with the 13 days before: the line of day 0 may return on day 14 but not on
            // day 13.
            Assert.DoesNotContain(line, said.TakeLast(13));
            said.Add(line);
            // The day has to move on before Morning runs, so that the sayings reckon with the new
            // date.
            shop.State.NextDay();
            shop.Sayings.Morning();
        }
        foreach (var (told, sequel) in ayse.SequelKeys)
        {
            // A sequel must come on the very next day. The check for first >= 0 matters: a story
            // never told gives -1, and a sequel on day 0 would then seem to follow it.
            var first = said.IndexOf(Tr.Get(told));
            Assert.True(first >= 0 && said.IndexOf(Tr.Get(sequel)) == first + 1,
                $"{sequel} should follow {told}:\n" + string.Join("\n", said));
        }
    }

    [Fact]
    public void Nobody_speaks_of_goods_before_the_shop_may_sell_them()
    {
        using var live = new LiveShop(LiveShop.SaveOf(1, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        // Lines that name goods come from two places: the chat lines, which hold product ids, and
        // the catalogue's own list, which holds the products themselves.
        var named = ChatLines.Named.Select(row => (Line: row.Key, Good: shop.Catalog.Product(row.Value)!))
            .Concat(shop.Catalog.Named.Select(row => (row.Key, row.Value)));
        foreach (var (line, good) in named.ToArray())
        {
            Assert.False(shop.ProductOpen(good), good.Id);
            // New is given a single line to choose from, so null means that just this line was
            // refused.
            Assert.Null(shop.Sayings.New([line]));
        }
        // One licence opens the yoghurt line at once, without a new morning.
        shop.State.Data.licenses.Add("dairy");
        Assert.NotNull(shop.Sayings.New(["Ev arkadaşımın yoğurdunu yedim, yenisi lazım."]));
    }

    /// <summary>It had snowed before the one day, and rained before the other.</summary>
    [Theory]
    [InlineData(23, false), InlineData(37, true)]
    public void Only_after_rain_does_somebody_say_that_it_has_stopped(int day, bool rained)
    {
        using var live = WithAyse(out var shopper, day);
        // It is dry now in both cases, so only the weather before can make the difference.
        Assert.False(live.Director.Rain.Falls);
        // Goes through everything she has to say. Each line is marked as heard so that the next
        // one comes up, and the loop ends when there is none left or one repeats.
        HashSet<string> said = [];
        while (live.Director.Sayings.Next(shopper) is { } line && said.Add(line)) live.Director.Sayings.NoteHeard(line);
        Assert.Equal(rained, said.Contains(Tr.Get("Yağmur dindi, sokak tertemiz.")));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Only_who_wears_glasses_finds_them_on_their_nose(bool glasses)
    {
        using var live = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        live.Until(() => shop.People.Shoppers.Any(InGlasses), 200, "a shopper in glasses");
        var shopper = shop.People.Shoppers.First(InGlasses);
        // In the other case the same shopper has the glasses taken off, so nothing but the glasses
        // differs.
        if (!glasses) Outfit.Dress(shopper.Node, [("Eyewear", null)]);
        HashSet<string?> said = [];
        // OwnLife picks one of several lines, so it is asked 200 times before a missing line
        // counts as proof.
        for (var i = 0; i < 200; i++) said.Add(shop.Sayings.OwnLife(shopper, ArchetypeKind.Retiree));
        Assert.Equal(glasses, said.Contains(Tr.Get(ChatLines.OnMyNose)));

        static bool InGlasses(Shopper one) => Wardrobe.InGlasses(one.Node);
    }

    [Fact]
    public void Who_speaks_of_the_hour_is_right()
    {
        using var live = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves + ",\"licenses\":[\"snacks\"]"));
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        foreach (var (line, (from, until)) in ChatLines.Hours)
            foreach (var hour in (float[])[8.2f, 10, 12.5f, 17.2f, 19])
            {
                // Turns an hour into the time gone since opening: the opening hour gives 0, and a
                // full day of HoursOpen gives the whole Day.Length.
                shop.Day.GoOn((hour - DayClock.OpeningHour) / DayClock.HoursOpen * shop.Day.Length, 0, 0);
                // The first hour counts and the last doesn't: a line from 10 until 12.5 would be
                // right at 10 and wrong at 12.5.
                Assert.True(shop.Sayings.New([line]) != null == (hour >= from && hour < until), $"{line} at {hour}");
            }
        // The loops end at 19 o'clock, so the clock still stands in the evening here.
        Assert.Equal(ChatLines.Evening, ChatLines.ByHour(shop.Clock.Hour, between: ChatLines.Day));
    }
}
