/*
 * Checks which level a number leads to, above all past the end of a list of five named 0 to 4.
 * Numbers start at 1, and lower ones give the first level.
 */
namespace Pennyway.Tests.InFramework;

public class LevelCatalogTests
{
    static LevelCatalog Catalog(LevelLoopMode mode, int from = 0, int tutorials = 0) => new()
    {
        LoopMode = mode, LoopStartIndex = from,
        Levels = [.. Enumerable.Range(0, 5).Select(i => new LevelData { Name = $"{i}", IsTutorial = i < tutorials })],
    };

    /// <summary>
    /// Number 6 is the first past the end. A start of 2 gives 2 and 3, tutorials are skipped, and a
    /// start beyond the list or nothing but tutorials stays on the last level.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0 0 1 4 0 1")]                             // levels -1, 1, 2, 5, 6, 7
    [InlineData(2, 0, "0 0 1 4 2 3")]
    [InlineData(9, 0, "0 0 1 4 4 4")]
    [InlineData(0, 1, "0 0 1 4 1 2")]
    [InlineData(0, 5, "0 0 1 4 4 4")]
    public void A_list_that_ran_out_starts_again(int from, int tutorials, string expected)
    {
        var catalog = Catalog(LevelLoopMode.Sequential, from, tutorials);
        Assert.Equal(expected, string.Join(' ', new[] { -1, 1, 2, 5, 6, 7 }.Select(number => catalog.Resolve(number)!.Name)));
    }

    [Fact]
    public void Drawn_levels_are_the_same_on_every_device()
    {
        // A new catalog for each number shows that the draw depends on the number alone.
        var drawn = Enumerable.Range(6, 300).Select(number => Catalog(LevelLoopMode.Random, tutorials: 1).Resolve(number)!.Name).ToArray();
        Assert.DoesNotContain("0", drawn);
        Assert.Equal(4, drawn.Distinct().Count());
        Assert.Equal("2 1 2 4 1 2", string.Join(' ', drawn.Take(6)));
    }
}
