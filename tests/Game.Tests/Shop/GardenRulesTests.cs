/*
 * Checks the garden's rules on plain save rows, without a running shop: plant stages, growth over
 * night, the basket's list and the sprigs it shows. Grow and Settle change the rows they are
 * given. Later asserts in a test therefore build on what earlier calls left.
 */
namespace Pennyway.Tests.InShop;

public class GardenRulesTests
{
    /// <summary>
    /// Stages follow each seed's own length: mint reaches stage 3 at grown 2, tomato at 5, and an
    /// unknown seed gives -1.
    /// </summary>
    [Theory]
    [InlineData("mint", 0, 0)]
    [InlineData("mint", 1, 1)]
    [InlineData("mint", 2, 3)]
    [InlineData("tomato", 1, 0)]
    [InlineData("tomato", 4, 2)]
    [InlineData("tomato", 5, 3)]
    [InlineData("weed", 5, -1)]
    public void A_plant_passes_its_stages(string seed, int grown, int stage) =>
        Assert.Equal(stage, Pots.Stage(new() { seed = seed, grown = grown }));

    [Fact]
    public void Only_what_was_watered_yesterday_grows_and_one_plant_may_grow_twice()
    {
        PotSave[] pots =
        [
            new() { seed = "mint", grown = 1, wateredDay = 6 },
            new() { seed = "tomato", wateredDay = 5 },
            new() { seed = "basil", wateredDay = 6 },
            new() { seed = "basil", wateredDay = 6 },
            new() { wateredDay = 6 },
        ];

        Assert.Equal(1, Pots.Grow(pots, today: 7, extra: true));
        // Only pots watered on day 6 grow. The extra step goes to the first basil, 0 to 2, and not
        // to the mint, which is ripe at 2.
        Assert.Equal([2, 0, 2, 1, 0], pots.Select(pot => pot.grown));

        Assert.Equal(0, Pots.Grow(pots, today: 8, extra: true));
        Assert.Equal([2, 0, 2, 1, 0], pots.Select(pot => pot.grown));
    }

    [Fact]
    public void The_baskets_number_holds_whatever_its_list_says()
    {
        List<StockSave> sprigs =
        [
            new() { product = "basil", units = 4 },
            new() { product = "weed", units = 9 },
            new() { product = "tomato", units = 2 },
            new() { product = "mint", units = 0 },
        ];

        Assert.True(Sprigs.Settle(sprigs, 8));
        // The unknown weed goes, 4 + 2 makes 6 of 8, and the missing 2 come as mint.
        Assert.Equal([("basil", 4), ("tomato", 2), ("mint", 2)], sprigs.Select(entry => (entry.product, entry.units)));
        Assert.False(Sprigs.Settle(sprigs, 8));

        Assert.True(Sprigs.Settle(sprigs, 3));
        Assert.Equal(3, sprigs.Sum(entry => entry.units));
        Assert.True(Sprigs.Settle(sprigs, 0));
        Assert.Empty(sprigs);
    }

    [Fact]
    public void The_basket_shows_an_even_sample_of_what_is_in_it()
    {
        var places = new int[6];
        Sprigs.Sample([], places, 5);
        Assert.All(places, place => Assert.Equal(-1, place));

        Sprigs.Sample([new() { product = "tomato", units = 10 }, new() { product = "mint", units = 20 }], places, 5);
        // With 5 units to a place, 20 mint fill four places and 10 tomato two.
        Assert.Equal([0, 0, 0, 0, 4, 4], places);

        Sprigs.Sample([new() { product = "basil", units = 1 }], places, 5);
        Assert.Equal([2, -1, -1, -1, -1, -1], places);
    }
}
