/*
 * Checks the shop's units against fixed figures: which goods a unit accepts, how a vending
 * machine's lanes are coded and filled, and where boards and seats lie. The tests read the paper
 * catalogue and static tables directly, so no shop has to run. They share no state and can run in
 * any order.
 */
namespace Pennyway.Tests.InShop;

public class UnitTests
{
    /// <summary>
    /// Home is narrower than keeping: the wall shelf keeps iced tea although the fridge is its
    /// home, and in these rows nothing is at home where it may not stand.
    /// </summary>
    [Theory]                                                              // unit, product, may it stand there, is it at home there
    [InlineData("wall_shelf", "soda", true, true), InlineData("fridge", "soda", true, false)]
    [InlineData("wall_shelf", "iced_tea", true, false), InlineData("fridge", "iced_tea", true, true)]
    [InlineData("wall_shelf", "milk", false, false), InlineData("fridge", "salami", true, false)]
    [InlineData("deli_case", "salami", true, true), InlineData("deli_case", "milk", false, false)]
    [InlineData("vend_drink", "vend_cola", true, true), InlineData("vend_japan_mini", "vend_mochi", false, false)]
    [InlineData("vend_japan", "vend_mochi", true, true)]
    [InlineData("vend_drink", "soda", false, false), InlineData("toy_table", "pencils", true, true)]
    public void Units_keep_their_own_kind_and_few_others(string unit, string product, bool keeps, bool home)
    {
        var (definition, good) = (PaperShop.Catalog.Unit(unit)!, PaperShop.Good(product));
        Assert.Equal((keeps, home), (definition.Keeps(good), definition.IsHomeOf(good)));
        Assert.False(UnitKind.Till.Keeps(good));
    }

    [Fact]
    public void Vending_lanes_are_named_from_the_bottom_and_take_what_fits()
    {
        var snacks = Vending.Spec("vend_snack")!;
        Assert.Equal((5, 110, false), (snacks.Trays, snacks.Capacity, snacks.HasColumns));
        // Both indices start at zero but are written differently: lane index 3 becomes the figure
        // 4, while tray index 3 of 0 to 4 gets the letter B, not D.
        var narrow = snacks.Lane(3, 3)!;
        Assert.Equal(("B4", VendLaneKind.CoilNarrow, 7), (narrow.Code, narrow.Kind, narrow.Pockets));
        var drinks = Vending.Spec("vend_drink")!;
        Assert.Equal((1, 96, true), (drinks.Trays, drinks.Capacity, drinks.HasColumns));
        Assert.False(Vending.Fits(snacks.Lane(4, 0), PaperShop.Good("vend_chips")));
        Assert.True(Vending.Fits(snacks.Lane(4, 0), PaperShop.Good("vend_choc_bar")));
    }

    [Fact]
    public void Boards_and_seats()
    {
        var shelf = PaperShop.Catalog.Unit("wall_shelf")!;
        Assert.Equal((0.12f, 0.3925f), (shelf.BoardTop(0), MathF.Round(shelf.RowPitch, 4)));
        var offer = new List<UnitKind>();
        // The two calls together leave three units, and the comparison below holds their order
        // too: two seats, then four, then three.
        UnitKind.AddSeating(offer, null);
        UnitKind.AddSeating(offer, null);
        Assert.Equal([2, 4, 3], offer.Select(unit => unit.SeatCount));
        Assert.Null(UnitKind.SeatingOf("wall_shelf"));
    }
}
