namespace Pennyway.Tests.InEvents;

public class CalmHourTests
{
    const float Air = 0.01f;                                              // of the opening hours: as exactly as an hour is found

    /// <summary>Whoever stands at the till alone can't leave it in the rush. As many spills fall as the day has drawn.</summary>
    [Fact]
    public void From_the_fourth_day_on_spills_thieves_and_calls_keep_away_from_the_rush()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        var (director, dice, rushes, thieves) = (shop.Director, new Dice(3), 0, 0);
        for (var day = 4; day <= 40; day++)
        {
            director.State.Data.day = day;
            shop.Wait(0.1f);
            if (Hours(director.Rush).Count > 0) rushes++;
            var spills = Hours(director.Spills);
            Assert.Equal((day, DayDice.For(DayDice.Spills, day).Range(1, 4)), (day, spills.Count));
            Assert.All(spills, hour => Assert.False(director.Rush.Plans(hour, 0), $"day {day}: a spill at {hour:0.00}, in the rush"));

            if (director.State.Data.thiefAt is >= 0 and var comes)
            {
                thieves++;
                Assert.InRange(comes, 0.18f, 0.75f);
                Assert.False(director.Rush.Plans(comes, 0), $"day {day}: the thief comes at {comes:0.00}, in the rush");
            }

            var call = CalmHour.Draw(director.Features, dice, 0.3f, 0.38f);
            Assert.InRange(call, 0.3f, 0.38f);
            Assert.True(!director.Rush.Plans(call, 0) || director.Rush.Plans(0.32f, 0), $"day {day}: a call at {call:0.00}, though it was calm before");
        }
        Assert.InRange(rushes, 25, 37);
        Assert.InRange(thieves, 2, 30);
    }

    // Each stands in the middle of the time around it.
    static List<float> Hours(Feature feature)
    {
        List<float> hours = [];
        for (var (hour, from) = (0f, -1f); hour < 1.2f; hour += 0.002f)
        {
            var planned = feature.Plans(hour, Air);
            if (planned && from < 0) from = hour;
            if (planned || from < 0) continue;
            hours.Add((from + hour) / 2);
            from = -1;
        }
        return hours;
    }
}
