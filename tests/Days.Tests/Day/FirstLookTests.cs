namespace Pennyway.Tests;

/// What the second and the third day bring shows itself one after the other.
public class FirstLookTests
{
    static string[] Shown => [.. ((string[])["Tasks", "FloorDown", "Dream"]).Where(name => World.Find(name) is { ActiveInTree: true })];

    [Theory]
    [InlineData(2, 0, 2)]
    [InlineData(3, 2, 3)]
    public void New_buttons_come_one_by_one_and_stay_after_a_restart(int day, int first, int last)
    {
        string disk;
        using (var shop = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves)))
        {
            shop.Play();
            Assert.Equal(first, Shown.Length);
            List<float> came = [];
            for (var at = 0f; at < 90; at += 0.5f)
            {
                if (Shown.Length > first + came.Count) came.Add(at);
                Assert.Equal(first + came.Count, Shown.Length);           // never two at once
                shop.Wait(0.5f);
            }
            Assert.Equal(last, Shown.Length);
            Assert.All(came.Zip(came.Skip(1)), pair => Assert.True(pair.Second - pair.First >= 8, string.Join(' ', came)));
            shop.Service<ISaveService>().SaveNow();
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        again.Wait(1);
        Assert.Equal(last, Shown.Length);
    }
}
