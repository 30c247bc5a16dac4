namespace Pennyway.Tests.InShelves;

/// <summary>What a shelf's sign says by its goods, given from the lowest board up.</summary>
public class ShelfSignTests
{
    [Theory]
    [InlineData("Temel Gıda", "salt", "rice")]
    [InlineData("Temel Gıda", "salt", "beans")]
    [InlineData("Baharatlar", "salt", "salt", "rice")]
    [InlineData("Konserve", "beans", "beans", "beans", "salt")]
    [InlineData("Atıştırmalık", "chips", "rice")]
    public void Spices_and_tins_are_named_only_where_they_are_most_of_the_goods(string sign, params string[] goods)
    {
        using var floor = new Floor();
        var unit = floor.Put("wall_shelf", 0);
        foreach (var (section, good) in unit.Sections.Zip(goods)) section.Assign(PaperShop.Catalog.Product(good)!);
        Assert.Equal(sign, unit.Sign.Category?.Key);
    }
}
