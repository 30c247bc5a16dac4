/*
 * Holds single calculations against worked numbers: pay, quality tier, flip-book frames, bar width
 * and card scale. Nothing is shared, and the tests that build nodes make a host of their own.
 */
namespace Pennyway.Tests.InFramework;

public class WorkedValueTests
{
    /// <summary>
    /// First plus step for each level after the first: level 51 pays 100 + 50 x 20 = 1100. A most
    /// of 0 sets no limit, while 500 cuts level 22 from 520. Level 0 pays like the first, and the
    /// last row needs a long.
    /// </summary>
    [Theory]
    [InlineData(100, 20, 0, 51, 1100)]
    [InlineData(100, 20, 500, 20, 480)]
    [InlineData(100, 20, 500, 22, 500)]
    [InlineData(25, 0, 0, 0, 25)]
    [InlineData(int.MaxValue, int.MaxValue, 0, 3, 3L * int.MaxValue)]
    public void A_level_pays_by_its_number(int first, int step, int most, int level, long pays) =>
        Assert.Equal(pays, new GameConfig { LevelReward = first, LevelRewardStep = step, LevelRewardMax = most }.GetLevelReward(level));

    /// <summary>
    /// Cores and memory both count: 8192 gives tier 2 with 8 cores but 0 with 4.
    /// </summary>
    [Theory]
    [InlineData(8, 4096, 1)]
    [InlineData(8, 8192, 2)]
    [InlineData(4, 8192, 0)]
    [InlineData(6, 3072, 0)]
    public void A_machine_gets_its_quality(int cores, int memory, int tier) =>
        Assert.Equal(tier, DeviceQualityService.PickTier(cores, memory));

    /// <summary>
    /// The sheet has 4 x 2 = 8 cells, so the 10 frames are held to 8: -1 wraps to 7 and 8 to 0.
    /// Frame 5 is column 1 of the lower row, whose y is 0.
    /// </summary>
    [Theory]
    [InlineData(5, 0.25f, 0)]
    [InlineData(-1, 0.75f, 0)]
    [InlineData(8, 0, 0.5f)]
    public void A_flip_book_counts_from_its_top_left(int frame, float x, float y) =>
        Assert.Equal(new Area(x, y, 0.25f, 0.5f), new SpriteSheet { Columns = 4, Rows = 2, FrameCount = 10 }.FrameRect(frame));

    /// <summary>
    /// Small values are drawn 0.06 wide while the text keeps the true 3%; what rounds to 0% hides
    /// the fill altogether.
    /// </summary>
    [Theory]
    [InlineData(1.7f, 1, "100%", true)]
    [InlineData(0.125f, 0.125f, "12%", true)]
    [InlineData(0.03f, 0.06f, "3%", true)]
    [InlineData(0.0005f, 0.06f, "0%", false)]
    public void A_bar_shows_at_least_a_stub_of_what_is_there(float value, float width, string text, bool fills)
    {
        using var host = new HeadlessHost();
        var track = new RectNode("Bar");
        var bar = track.Add(new ProgressBar { Fill = new RectNode("Fill", track), Label = new RectNode("Label", track).Add(new Label()) });
        bar.SetValue(value, animate: false);
        Assert.Equal((width, text, fills), (bar.Fill!.AnchorMax.X, bar.Label!.Text, bar.Fill.Active));
    }

    /// <summary>
    /// Width decides in the first row: (1000 - 80) / 1200 = 0.7667, so 80 units stay free beside
    /// the card.
    /// </summary>
    [Theory]
    [InlineData(1000, 900, 1200, 800, 0.7667f)]
    [InlineData(2000, 1200, 1200, 800, 1)]
    public void A_card_shrinks_into_its_screen_but_never_grows(float width, float height, float cardWidth, float cardHeight, float scale)
    {
        using var host = new HeadlessHost();
        var screen = new RectNode("Screen") { SizeDelta = new(width, height) };
        var fit = new RectNode("Fit", screen);
        fit.Add(new FitInside { Content = new RectNode("Card", fit) { SizeDelta = new(cardWidth, cardHeight) } });
        Assert.Equal(scale, fit.Scale.X, 3);
    }
}
