namespace Pennyway.Tests.InProgress;

public class GoalTests
{
    [Fact]
    public void The_first_that_applies_is_the_next_goal()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2));
        live.Play();
        var (shop, data, shelf) = (live.Director, live.Director.State.Data, live.Director.Catalog.Unit("wall_shelf")!);
        var waiting = MarketGoals.Next(shop);                             // six goods, four places a shelf
        Assert.Equal(("unit_Dry_2", "Ahşap raf al ×2", shelf.Price), (waiting.Id, waiting.Title, waiting.Cost));
        Place();
        Assert.Equal("unit_Dry_1", MarketGoals.Next(shop).Id);
        Assert.False(MarketGoals.Met(shop, waiting));
        Place();
        Assert.True(MarketGoals.Met(shop, waiting));

        Assert.Equal("decor_window_flowers", MarketGoals.Next(shop).Id);
        data.decor.AddRange(DecorCatalog.All.Select(static item => item.Id));
        Assert.Equal("level_2", MarketGoals.Next(shop).Id);
        data.level = 2;
        Assert.Equal("license_snacks", MarketGoals.Next(shop).Id);

        void Place() => shop.Grid.Place(shelf, shop.Grid.FirstFree(shelf, 0));
    }

    [Fact]
    public void A_level_tells_all_that_it_brings()
    {
        (int Level, string Told, string Not)[] levels =
        [
            (1, "", "Yeni unvanın|Ruhsat|duvar|zemin|boya"),
            (3, "Pencere bahçesi|Krem boya", "Yeni unvanın"),
            (6, "Reyoncu|Barkod okuyucu · $180", "2. reyoncu"),
            (10, "Yeni unvanın: Sokağın gözdesi|Kasiyer|Raf yenileme 1", "boya"),
            (45, "Usta esnaf ★|Ustalık hediyesi|9. reyoncu", "Ruhsat"),
        ];
        using var live = new LiveShop(LiveShop.SaveOf(2));
        live.Play();
        Assert.Equal("Sırada: Ustalık 2 · Ruhsat: Atıştırmalık", MarketUnlocks.Ahead(1, live.Director)!.Value.Text);
        foreach (var (level, told, not) in levels)
        {
            var lines = MarketUnlocks.Extras(level, live.Director).ConvertAll(static line => line.Text);
            foreach (var part in told.Split('|'))
                Assert.True(part.Length == 0 || Tells(part), $"{part} is missing: {string.Join(", ", lines)}");
            Assert.DoesNotContain(not.Split('|'), Tells);

            bool Tells(string part) => lines.Exists(line => line.Contains(part, StringComparison.Ordinal));
        }
    }
}
