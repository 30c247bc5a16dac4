/*
 * Runs the real shop under its director and checks totals that hold over a whole day or season,
 * not single steps. One test follows the number of people and the stock from early morning to the
 * evening; the other compares what passers-by wear before and after the season changes. Both read
 * the live state inside or after waits, since people come and go on their own.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Shoppers in the real shop, under its own director.</summary>
public class OpenShopTests
{
    [Fact]
    public void A_stocked_shop_draws_people_all_day_and_is_empty_by_the_evening_though_nobody_serves()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(4));
        shop.Play();
        var (director, people) = (shop.Director, shop.Director.People);
        var shelf = director.Catalog.Unit("wide_shelf")!;
        foreach (var id in new[] { "pasta", "soda", "chips", "rice" })
        {
            var unit = director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0))!;
            foreach (var section in unit.Sections) section.Restore(director.Catalog.Product(id), 20);
        }
        // Adds what is on the shelves to what is in store. Goods in a basket are in neither sum,
        // so the comparison at the end holds only once everybody has left.
        int Goods() => director.Grid.Shelves.Sum(unit => unit.Sections.Sum(section => section.Count)) + director.Catalog.Products.Sum(director.State.GoodsOf);
        var before = Goods();
        shop.Wait(20);
        Assert.InRange(people.Present, 1, 3);                             // early birds

        shop.Tap("Close");
        var most = 0;
        // The wait's condition also records the highest number seen at one time, leaving out those
        // who only look.
        shop.Until(() =>
        {
            most = Math.Max(most, people.Shoppers.Count(one => !one.OnlyLooks));
            return director.Day.Fraction > 0.6f;
        }, 300, "the afternoon");
        Assert.InRange(most, 4, 12);
        director.Day.Close();
        shop.Until(() => director.Day.AfterHours, 900, "the evening: " + SmallShop.Describe(people.Shoppers));
        Assert.Equal(0, people.Present);
        // Nobody serves, so nothing is sold: all goods must be back, apart from what thieves took.
        Assert.Equal(before, Goods() + director.Thieves.Lost);
    }

    [Fact]
    public void Neighbours_dress_for_the_season()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(22));               // the first snow
        shop.Play();
        shop.Until(() => Strollers().Count > 5, 30, "neighbours on the street");
        var director = shop.Director;
        Assert.All(Strollers(), body => Assert.Equal(0, Taste.Faults([.. body.Wearing], child: false, TimeOfYear.Winter)));

        // Two skips lead from winter to summer, which the next check makes sure of before any
        // clothes are compared.
        director.Seasons.Skip(holiday: false);
        director.Seasons.Skip(holiday: false);
        Assert.Equal(TimeOfYear.Summer, director.Seasons.DressedFor);
        // Compares each body with its own earlier clothes. More than half must have changed, so 4
        // of 6; newcomers are left out, having nothing to compare with.
        var (before, changed) = (Strollers().ToDictionary(body => body, body => string.Join(' ', body.Wearing)), 0);
        shop.Until(() => (changed = Strollers().Count(body => before.TryGetValue(body, out var worn) && worn != string.Join(' ', body.Wearing))) > before.Count / 2, 120, "summer clothes");

        static List<PoolBody> Strollers()
        {
            var all = new List<Passerby>();
            World.Gather(all);
            return all.ConvertAll(person => person.Node.Get<PoolBody>()!);
        }
    }
}
