/*
 * Checks through a running shop that the diary tells a clerk's first order in one toast, and that
 * it remembers its one-time keys even after their pages have dropped out of the save.
 */
namespace Pennyway.Tests.InNeighbours;

public class DiaryTests
{
    [Fact]
    public void The_clerks_first_order_is_told_once()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, """
            ,"level":20,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"rice"}]}],
            "staff":[{"role":5,"name":"Cem","care":5,"smile":5}]
            """));
        shop.Play();
        shop.Director.Day.Open();
        shop.Director.People.HoldSpawns(600);
        Assert.NotEqual(0, shop.Director.Buyers.ClerkOrder(shop.Director.Staff.Members[0]));
        Assert.True(shop.Director.Diary.Tells("first_clerk_order"));
        HashSet<string> told = [];
        // Thirty half-second steps watch the toast for 15 seconds. The set folds a text seen in
        // several steps into one, so the assertion counts different texts, not repeats.
        for (var half = 0; half < 30; half++)
        {
            shop.Wait(0.5f);
            if (shop.Toast is { } toast) told.Add(toast);
        }
        Assert.Single(told, static toast => toast.Contains("Cem", StringComparison.Ordinal));
    }

    [Fact]
    public void What_happens_once_in_a_shops_life_is_written_once_however_many_pages_follow()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(200));
        shop.Play();
        var diary = shop.Director.Diary;
        Assert.NotNull(diary.Write("first_sale", "İlk satış!", "till"));
        Assert.NotNull(diary.Write("best_served", "En kalabalık günümüz", "staff", rewrite: true));
        // A hundred pages with keys of their own push both earlier pages out of the saved list.
        // The refusal below therefore can't come from finding the old page there.
        for (var page = 0; page < 100; page++) diary.Write($"anniversary_{page}", "Bir yıl daha", "gift");
        Assert.DoesNotContain(shop.Director.State.Data.diary, page => page.key is "first_sale" or "best_served");
        Assert.Null(diary.Write("first_sale", "İlk satış!", "till"));
        Assert.NotNull(diary.Write("best_served", "En kalabalık günümüz", "staff", rewrite: true));       // a record goes on
    }
}
