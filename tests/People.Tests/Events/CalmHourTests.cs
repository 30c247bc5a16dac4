namespace Pennyway.Tests.InEvents;

public class CalmHourTests
{
    const float Slack = 0.005f;                                           // of the opening hours: as exactly as an hour is found

    /// <summary>Whoever stands at the till alone can't leave it in the rush. As many fall as the day has drawn.</summary>
    [Fact]
    public void From_the_fourth_day_on_spills_and_the_first_call_keep_away_from_the_rush_and_from_each_other()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        var (director, dice, rushes) = (shop.Director, new Dice(3), 0);
        for (var day = 4; day <= 40; day++)
        {
            director.State.Data.day = day;
            shop.Wait(0.1f);
            if (Hours(director.Rush).Count > 0) rushes++;
            var spills = Hours(director.Spills);
            Assert.Equal((day, DayDice.For(DayDice.Spills, day).Range(1, 4)), (day, spills.Count));
            Assert.All(spills, hour => Assert.False(InTheMidst(director.Rush, hour), $"day {day}: a spill at {hour:0.00}, in the rush"));

            var call = CalmHour.Draw(director.Features, dice, 0.14f, 0.22f);
            Assert.InRange(call, 0.14f, 0.22f);
            var noneFree = Enumerable.Range(0, 17).All(step => director.Features.Plan(0.14f + 0.005f * step));
            Assert.True(noneFree || !director.Features.Plan(call), $"day {day}: a call at {call:0.00}, though there was a calm hour");
        }
        Assert.InRange(rushes, 25, 37);
    }

    static bool InTheMidst(Feature feature, float hour) => feature.Plans(hour - Slack) && feature.Plans(hour + Slack);

    // Each stands in the middle of the time around it.
    static List<float> Hours(Feature feature)
    {
        List<float> hours = [];
        for (var (hour, from) = (0f, -1f); hour < 1.2f; hour += 0.002f)
        {
            if (feature.Plans(hour) && from < 0) from = hour;
            if (feature.Plans(hour) || from < 0) continue;
            hours.Add((from + hour) / 2);
            from = -1;
        }
        return hours;
    }
}
