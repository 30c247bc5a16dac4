/*
 * Plays a newcomer's first day in each language while a ScreenWatch looks on, and fails on any
 * fault it noted or when it looked too seldom.
 */
using Pennyway.Robot;

namespace Pennyway.Pictures;

/// <summary>What a newcomer of each language reads on the first day, outside the cards.</summary>
public class DayTextTests
{
    public static TheoryData<string> Languages => [.. Translations.Tables.Languages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Everything_that_shows_on_a_day_can_be_read(string language)
    {
        using var host = new HeadlessHost(7, 1280, 720);
        Device.Language = language;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands);
        robot.Begin();
        // Made before PlayDay, as it has to look on while the day runs.
        var watch = new ScreenWatch(robot, hands);
        robot.PlayDay();
        Assert.True(watch.Faults.Count == 0, string.Join('\n', watch.Faults));
        Assert.True(watch.Looks > 100, $"only {watch.Looks} looks");
    }
}
