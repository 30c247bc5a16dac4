namespace Pennyway.Tests;

public class DiaryTests
{
    [Fact]
    public void What_happens_once_in_a_shops_life_is_written_once_however_many_pages_follow()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(200));
        shop.Play();
        var diary = shop.Director.Diary;
        Assert.NotNull(diary.Write("first_sale", "İlk satış!", "till"));
        Assert.NotNull(diary.Write("best_served", "En kalabalık günümüz", "staff", rewrite: true));
        for (var page = 0; page < 100; page++) diary.Write($"anniversary_{page}", "Bir yıl daha", "gift");
        Assert.DoesNotContain(shop.Director.State.Data.diary, page => page.key is "first_sale" or "best_served");
        Assert.Null(diary.Write("first_sale", "İlk satış!", "till"));
        Assert.NotNull(diary.Write("best_served", "En kalabalık günümüz", "staff", rewrite: true));       // a record goes on
    }
}
