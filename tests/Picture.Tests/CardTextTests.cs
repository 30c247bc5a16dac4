using Pennyway.Robot;

namespace Pennyway.Pictures;

/// <summary>Every card, as a player of each language finds it.</summary>
public class CardTextTests
{
    public static TheoryData<string> Languages => [.. Translations.Tables.Languages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_card_can_be_read(string language) => Read(language, 1280, 720, new());

    // Long words and large numbers, in windows that are small, narrow and very wide.
    [Theory]
    [InlineData(960, 540), InlineData(1024, 768), InlineData(2560, 1080)]
    public void Every_card_can_be_read_at_its_fullest(int width, int height) =>
        Read("de", width, height, new() { Purse = 1_234_567_890, Day = 999, Name = GrownShop.LongestName });

    /// <summary>Lists are short or empty, and most things wait for their level.</summary>
    [Fact]
    public void Every_card_can_be_read_on_the_second_day() => Read("de", 1280, 720, null);

    static void Read(string language, int width, int height, GrownShop? shop)
    {
        using var host = new HeadlessHost(7, width, height);
        Device.Language = language;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, shop);
        robot.Begin();
        if (shop == null) robot.PlayDay();
        var walk = new CardWalk(robot, hands);
        walk.Walk();
        Assert.True(walk.Faults.Count == 0, string.Join('\n', walk.Faults));
        Assert.True(walk.Cards > (shop == null ? 60 : 100), $"only {walk.Cards} cards were found");
    }
}
