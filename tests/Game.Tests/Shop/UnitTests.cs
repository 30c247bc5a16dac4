namespace Pennyway.Tests;

public class UnitTests
{
    [Theory]                                                              // unit, product, may it stand there, is it at home there
    [InlineData("wall_shelf", "soda", true, true), InlineData("fridge", "soda", true, false), InlineData("wall_shelf", "iced_tea", true, false), InlineData("fridge", "iced_tea", true, true)]
    [InlineData("wall_shelf", "milk", false, false), InlineData("fridge", "salami", true, false), InlineData("deli_case", "salami", true, true), InlineData("deli_case", "milk", false, false)]
    [InlineData("vend_drink", "vend_cola", true, true), InlineData("vend_japan_mini", "vend_mochi", false, false), InlineData("vend_japan", "vend_mochi", true, true)]
    [InlineData("vend_drink", "soda", false, false), InlineData("toy_table", "pencils", true, true)]
    public void Units_keep_their_own_kind_and_few_others(string unit, string product, bool keeps, bool home)
    {
        var (definition, good) = (PaperShop.Catalog.Fixture(unit)!, PaperShop.Good(product));
        Assert.Equal((keeps, home), (definition.Keeps(good), definition.IsHomeOf(good)));
        Assert.False(FixtureDefinition.Till.Keeps(good));
    }

    [Fact]
    public void Vending_lanes_are_named_from_the_bottom_and_take_what_fits()
    {
        var snacks = Vending.Spec("vend_snack")!;
        Assert.Equal((5, 110, false), (snacks.Trays, snacks.Capacity, snacks.Columns));
        Assert.Equal(("B4", VendLaneKind.CoilNarrow, 7), (snacks.Lane(3, 3)!.Code, snacks.Lane(3, 3)!.Kind, snacks.Lane(3, 3)!.Pockets));
        Assert.Equal((1, 96, true), (Vending.Spec("vend_drink")!.Trays, Vending.Spec("vend_drink")!.Capacity, Vending.Spec("vend_drink")!.Columns));
        Assert.False(Vending.Fits(snacks.Lane(4, 0), PaperShop.Good("vend_chips")));
        Assert.True(Vending.Fits(snacks.Lane(4, 0), PaperShop.Good("vend_choc_bar")));
    }

    [Fact]
    public void Boards_and_seats()
    {
        var shelf = PaperShop.Catalog.Fixture("wall_shelf")!;
        Assert.Equal((0.12f, 0.3925f), (shelf.BoardTop(0), MathF.Round(shelf.RowPitch, 4)));
        var offer = new List<FixtureDefinition>();
        FixtureDefinition.AddSeating(offer, null);
        FixtureDefinition.AddSeating(offer, null);
        Assert.Equal([2, 4, 3], offer.Select(unit => unit.SeatCount));
        Assert.Null(FixtureDefinition.SeatingOf("wall_shelf"));
    }

    [Theory]                                                              // day, next anniversary, next cat birthday, cat's age, week's first day
    [InlineData(1, 29, 15, 0, 1), InlineData(15, 29, 15, 1, 15), InlineData(16, 29, 43, 1, 15), InlineData(30, 57, 43, 1, 29), InlineData(-5, 29, 15, 0, 1)]
    public void The_calendar(int day, int anniversary, int birthday, int age, int week) => Assert.Equal((anniversary, birthday, age, week),
        (ShopCalendar.Next(day, true), ShopCalendar.Next(day, false), ShopCalendar.CatAge(day), ShopCalendar.WeekStart(day)));

    [Fact]
    public void A_set_is_won_when_its_last_product_earns_a_medal()
    {
        using var shop = new PaperShop();
        shop.Album.KeepWonSets();
        var won = new List<StorageKind>();
        shop.Album.SetCompleted += won.Add;
        var sweets = PaperShop.Catalog.Products.FindAll(product => product.Storage == StorageKind.Candy);
        foreach (var product in sweets) shop.Album.Record(product, 49);
        foreach (var product in sweets) shop.Album.Record(product, 1);
        Assert.Equal([StorageKind.Candy], won);
        shop.Restart();
        Assert.True(shop.Album.Won(StorageKind.Candy));
        Assert.Equal((50, 250), (ProductAlbum.NextAt(0), ProductAlbum.NextAt(50)));
    }
}
