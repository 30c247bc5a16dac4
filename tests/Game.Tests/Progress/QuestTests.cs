/*
 * Checks the arithmetic behind tasks and quests, how damaged saves are healed, and which quests
 * are put forward. `TaskTable` is asked directly for rounded targets, gifts, task keys and
 * seasons, without a shop. Healing works on a `QuestsSave` read from JSON, and only the garden
 * test needs a running shop, because ripeness decides there.
 */
namespace Pennyway.Tests.InProgress;

public class QuestTests
{
    /// <summary>
    /// The halves here go down, 12.5 to 12 and 22.5 to 20, and 0.4 is raised to 1. 1234 goes to the
    /// nearest 50; 2049 would then be 2050, so the steps are wider there.
    /// </summary>
    [Theory]
    [InlineData(0.4f, 1), InlineData(12.5f, 12), InlineData(22.5f, 20), InlineData(1234, 1250), InlineData(2049, 2000)]
    public void Targets_are_round(float value, int nice) => Assert.Equal(nice, TaskTable.Nice(value));

    /// <summary>
    /// Nothing still gives 500. 123456 lands on 122500, a multiple of 2500.
    /// </summary>
    [Theory]
    [InlineData(0, 500), InlineData(123456, 122500), InlineData(49900, 50000)]
    public void Amounts_are_round(float cents, int nice) => Assert.Equal(nice, TaskTable.NiceCents(cents));

    /// <summary>
    /// Level 40 gives nothing despite its takings. From 41 there is a least gift, 100000 without
    /// takings, and higher takings replace it.
    /// </summary>
    [Theory]
    [InlineData(40, 90000, 0), InlineData(41, 0, 100000), InlineData(41, 300000, 300000), InlineData(500, 0, 2000000)]
    public void Late_levels_bring_a_gift(int level, int takings, int gift) => Assert.Equal(gift, TaskTable.LevelGift(level, takings));

    [Theory]
    [InlineData("soda", Deeds.SellDrinks), InlineData("milk", Deeds.SellCold)]
    [InlineData("cat_food", Deeds.SellPets), InlineData("pasta", Deeds.SellDry)]
    [InlineData("notebook", Deeds.SellStationery), InlineData("teddy", Deeds.SellToys)]
    [InlineData("latte", Deeds.MakeDrink), InlineData("cake", Deeds.SellPastry), InlineData("vend_cola", null)]
    public void A_sale_counts_for_its_kind(string id, string? key) => Assert.Equal(key, TaskTable.GoodsKey(PaperShop.Good(id)));

    /// <summary>One without a task kind could never be counted. That its giver exists is asked by `Assortment`.</summary>
    [Fact]
    public void Every_quest_has_a_way_to_count()
    {
        foreach (var quest in TaskTable.Quests)
        {
            Assert.NotNull(TaskTable.Task(quest.Key));
            // A selling task may have a fallback of 0, so 1 is added to let it pass; the others
            // must bring at least 0.1 themselves.
            bool sells = quest.Key.StartsWith("sell_", StringComparison.Ordinal);
            Assert.InRange(TaskTable.Fallback(quest.Key, 10) + (sells ? 1 : 0), 0.1f, float.MaxValue);
        }
        Assert.Equal("Kasada $1,234 kazan", TaskTable.Task(Deeds.Takings)!.Line(123400));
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
        // Only the finished task survives. Even the complete `tea_time` row goes, which was
        // claimed already.
        Assert.True(quests is { tasks: [{ Done: true }], quests: [], rates: [] });
        // An empty task has 0 of 0, which must not pass for finished.
        Assert.False(new TaskSave().Done);
        // A day of completion is enough, even with 0 of 9 counted.
        Assert.True(new QuestSave { target = 9, doneDay = 2 }.Done);
    }

    /// <summary>Nothing is ripe before tomorrow.</summary>
    [Fact]
    public void A_quest_that_waits_for_the_garden_is_not_the_next_one()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, ""","level":6,"garden":[{"seed":"mint","wateredDay":5}]"""));
        shop.Play();
        var (quests, garden) = (shop.Director.Quests, shop.Director.State.Data.garden);
        // At 1 of 2 the harvest is nearer its end than 0 of 9 sales, so only the unripe mint can
        // hold it back.
        quests.Book!.quests = [new() { id = "pastry_herbs", kind = Deeds.Harvest, progress = 1, target = 2 },
            new() { id = "busy", kind = Deeds.Sell, target = 9 }];
        Assert.Equal(Deeds.Sell, quests.Closest?.kind);
        garden[0].grown = 9;
        Assert.Equal(Deeds.Harvest, quests.Closest?.kind);
    }

    [Theory]
    [InlineData("Summer")]
    [InlineData("Autumn")]
    public void A_wish_about_the_weather_comes_in_its_season(string season)
    {
        var wishes = TaskTable.Quests.Where(quest => quest.Season?.ToString() == season).ToArray();
        // Without this a season with no wishes would pass the loop unchecked.
        Assert.NotEmpty(wishes);
        for (var day = 1; day <= 2 * ShopCalendar.DaysInWeek * 4; day++)
            Assert.All(wishes, wish => Assert.True(!wish.Suits(day) || Year.At(day).ToString() == season));
    }
}
