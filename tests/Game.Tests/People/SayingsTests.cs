/*
 * Lets one regular speak once a day for 28 days, to check that her lines don't repeat too soon and
 * that a story's sequel comes the day after it.
 */
namespace Pennyway.Tests;

public class SayingsTests
{
    /// Ayşe comes every day, which is oftener than anybody does.
    [Fact]
    public void A_regular_says_nothing_twice_in_a_fortnight_and_tells_what_came_of_the_last_story()
    {
        using var live = new LiveShop(LiveShop.SaveOf(6, LiveShop.Shelves + ""","regulars":[{"id":"ayse","points":12,"visits":3,"lastDay":5}]"""));
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        // Keeps others away, so the regular found below is the one spawned here.
        shop.Customers.HoldSpawns(3600);
        var ayse = shop.Regulars.Find("ayse")!;
        shop.Customers.Arrivals.SpawnRegular(ayse);
        live.Until(() => shop.Customers.Shoppers.Any(static shopper => shopper.Regular != null), 10, "Ayşe");
        var guest = shop.Customers.Shoppers.First(static shopper => shopper.Regular != null);

        List<string> said = [];
        for (var day = 0; day < 28; day++)
        {
            var line = shop.Sayings.Next(guest);
            Assert.NotNull(line);
            // The last 13 lines and today's make 14 days without a repeat.
            Assert.DoesNotContain(line, said.TakeLast(13));
            said.Add(line);
            shop.State.NextDay();
            shop.Sayings.Morning();
        }
        foreach (var (told, sequel) in ayse.SequelKeys)
        {
            var first = said.IndexOf(Tr.Get(told));
            // A missing line has index -1, so a sequel that was never said would pass for one
            // following a story at -2; asking for first >= 0 makes sure the story was really told.
            Assert.True(first >= 0 && said.IndexOf(Tr.Get(sequel)) == first + 1, $"{sequel} should follow {told}:\n" + string.Join("\n", said));
        }
    }
}
