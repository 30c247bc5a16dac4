namespace Pennyway.Tests;

public class QuestTests
{
    [Theory]
    [InlineData(0.4f, 1), InlineData(12.5f, 12), InlineData(22.5f, 20), InlineData(1234, 1250), InlineData(2049, 2000)]
    public void Targets_are_round(float value, int nice) => Assert.Equal(nice, MarketQuests.Nice(value));

    [Theory]
    [InlineData(0, 500), InlineData(123456, 122500), InlineData(49900, 50000)]
    public void Amounts_are_round(float cents, int nice) => Assert.Equal(nice, MarketQuests.NiceCents(cents));

    [Theory]
    [InlineData(40, 90000, 0), InlineData(41, 0, 100000), InlineData(41, 300000, 300000), InlineData(500, 0, 2000000)]
    public void Late_levels_bring_a_gift(int level, int takings, int gift) => Assert.Equal(gift, MarketQuests.LevelGift(level, takings));

    [Theory]
    [InlineData("soda", MissionKeys.SellDrinks), InlineData("milk", MissionKeys.SellCold), InlineData("cat_food", MissionKeys.SellPets), InlineData("pasta", MissionKeys.SellDry)]
    [InlineData("notebook", MissionKeys.SellStationery), InlineData("teddy", MissionKeys.SellToys), InlineData("latte", MissionKeys.Drink), InlineData("cake", MissionKeys.SellPastry), InlineData("vend_cola", null)]
    public void A_sale_counts_for_its_kind(string id, string? key) => Assert.Equal(key, MarketQuests.GoodsKey(PaperShop.Good(id)));

    /// One without a task kind could never be counted. That its giver exists is asked by `Assortment`.
    [Fact]
    public void Every_quest_has_a_way_to_count()
    {
        foreach (var quest in MarketQuests.Quests)
        {
            Assert.NotNull(MarketQuests.Task(quest.Key));
            bool sells = quest.Key.StartsWith("sell_", StringComparison.Ordinal);
            Assert.InRange(MarketQuests.Fallback(quest.Key, 10) + (sells ? 1 : 0), 0.1f, float.MaxValue);
        }
        Assert.Equal("Kasada $1,234 kazan", MarketQuests.Task(MissionKeys.Takings)!.Line(123400));
    }

    [Fact]
    public void Damaged_rows_are_dropped()
    {
        var quests = SaveJson.Read<QuestsSave>("""
            {
                "tasks":[{"kind":""},{"kind":"sell","target":3,"progress":3}],
                "quests":[{"id":"x"},null,{"id":"tea_time","kind":"sell","target":3,"progress":3,"claimed":true}],
                "rates":[{"avg":2}]
            }
            """);
        quests.Heal();
        Assert.True(quests is { tasks: [{ Done: true }], quests: [], rates: [] });
        Assert.False(new TaskSave().Done);
        Assert.True(new QuestSave { target = 9, doneDay = 2 }.Done);
    }

    [Theory]
    [InlineData("Summer")]
    [InlineData("Autumn")]
    public void A_wish_about_the_weather_comes_in_its_season(string season)
    {
        var wishes = MarketQuests.Quests.Where(quest => quest.Season?.ToString() == season).ToArray();
        Assert.NotEmpty(wishes);
        for (var day = 1; day <= 2 * ShopCalendar.Week * 4; day++)
            Assert.All(wishes, wish => Assert.True(!wish.Suits(day) || Year.At(day).ToString() == season));
    }
}
