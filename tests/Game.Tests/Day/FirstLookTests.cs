/*
 * Watches three buttons of the second day appear, then restarts from the saved file to see them
 * all there. Shown lists them in the order of fresh, whatever order they came in.
 */
namespace Pennyway.Tests;

/// What the second day brings shows itself one after the other.
public class FirstLookTests
{
    static readonly string[] fresh = ["Tasks", "FloorDown", "Dream"];

    static string[] Shown => [.. fresh.Where(name => World.Find(name) is { ActiveInTree: true })];

    [Fact]
    public void New_buttons_come_one_by_one_on_the_second_day_and_stay_after_a_restart()
    {
        string disk;
        using (var shop = new LiveShop(LiveShop.SaveOf(2, LiveShop.Shelves)))
        {
            shop.Play();
            List<float> came = [];
            for (var at = 0f; at < 90; at += 0.5f)
            {
                // Notes at most one arrival per half second, so the next check fails when two come
                // together or one vanishes again.
                if (Shown.Length > came.Count) came.Add(at);
                Assert.Equal(came.Count, Shown.Length);                   // never two at once
                shop.Wait(0.5f);
            }
            Assert.Equal(fresh.Length, came.Count);
            Assert.All(came.Zip(came.Skip(1)), pair => Assert.True(pair.Second - pair.First >= 8, string.Join(' ', came)));
            shop.Service<ISaveService>().SaveNow();
            // The file is read right after this, so the save has to be written out first.
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        again.Wait(1);
        Assert.Equal(fresh, Shown);
    }
}
