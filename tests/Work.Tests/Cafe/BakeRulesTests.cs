/*
 * Checks the player's oven settings on top of their save data: stepping the threshold, rows for
 * single pastries, reset and reload. BakeSettings writes straight into the save object it is given
 * and reports changes through a callback, which the tests count or tie to the real save.
 */
namespace Pennyway.Tests.InCafe;

/// <summary>The player's rules for the oven.</summary>
public class BakeRulesTests
{
    static ProductDefinition Croissant => PaperShop.Good("croissant");

    /// <summary>
    /// The rungs lie at 5 and 10 and end at 40. A number between rungs goes to the nearest one in
    /// the chosen direction, 7 to 5 or 10, and the ends hold.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 5)]
    [InlineData(40, 1, 40)]
    [InlineData(5, -1, 0)]
    [InlineData(7, -1, 5)]
    [InlineData(7, 1, 10)]
    [InlineData(3, 0, 0)]
    [InlineData(100, -1, 40)]
    public void Buttons_step_along_the_ladder(int now, int way, int next) => Assert.Equal(next, BakeSettings.StepThreshold(now, way));

    [Fact]
    public void A_pastry_that_is_back_to_automatic_leaves_no_row()
    {
        var (save, marks) = (new BakeSettingsSave(), 0);
        var rules = new BakeSettings(save, () => marks++);
        // Setting what already holds is no change, so nothing is marked.
        rules.SetAuto(Croissant, true);
        Assert.Equal((0, true), (marks, rules.Default));
        rules.SetAuto(Croissant, false);
        rules.SetOwn(Croissant, 5);
        Assert.Equal((1, false, 5), (save.products.Count, rules.Auto(Croissant), rules.LimitFor(Croissant, shelved: false)));
        rules.SetOwn(Croissant, 0);
        rules.SetAuto(Croissant, true);
        // Four real changes, four marks: off, own number 5, own number 0, automatic again.
        Assert.Equal((4, true), (marks, rules.Default));
        Assert.Empty(save.products);
    }

    [Fact]
    public void A_reset_keeps_pastries_of_a_later_version()
    {
        var save = new BakeSettingsSave
        {
            threshold = 1200,
            unshelved = true,
            products = [new() { product = "moon_cake", off = true }, new() { product = "croissant", threshold = 20 }, null!],
        };
        var rules = new BakeSettings(save, null);
        // 1200 is cut to the highest threshold, 999. The null among the rows must do no harm
        // either.
        Assert.Equal((999, 20), (rules.Threshold, rules.OwnNumber(Croissant)));
        rules.Reset(id => PaperShop.Catalog.Product(id) != null);
        Assert.Equal("moon_cake", Assert.Single(save.products).product);
        // The row that was kept is why the rules don't count as default even after a reset.
        Assert.Equal((0, false, false), (rules.Threshold, rules.Unshelved, rules.Default));
    }

    [Fact]
    public void Rules_are_kept()
    {
        using var shop = new PaperShop(("market_bakes", """{"version":1,"threshold":10,"products":[{"product":"croissant","off":true}]}"""));
        var kept = new KeptSection<BakeSettingsSave>(shop.Save, "market_bakes", "trouble");
        // Mark tells the save that the section has changed, which is how the 20 gets through the
        // restart.
        var rules = new BakeSettings(kept.Data, kept.Mark);
        Assert.Equal((10, false), (rules.Threshold, rules.Auto(Croissant)));
        rules.SetThreshold(20);
        shop.Restart();
        rules = new(new KeptSection<BakeSettingsSave>(shop.Save, "market_bakes", "trouble").Data, null);
        Assert.Equal((20, false), (rules.Threshold, rules.Auto(Croissant)));
    }
}
