/*
 * Gives the sections of a newly placed unit their goods in order, then reads the category key from
 * the unit's sign. Stationery goes to a toy shelf on the upper floor, other goods to a wall shelf
 * below.
 */
namespace Pennyway.Tests.InShelves;

/// <summary>What a shelf's sign says by its goods, given from the lowest board up.</summary>
public class ShelfSignTests
{
    [Theory]
    [InlineData("Baharatlar", "salt", "rice")]
    [InlineData("Temel Gıda", "salt", "rice", "rice")]
    [InlineData("Konserve", "salt", "beans", "beans", "rice")]
    [InlineData("Atıştırmalık", "chips", "rice")]
    [InlineData("Kırtasiye|reyon", "notebook", "robot")]
    public void A_sign_says_what_most_of_the_goods_are_and_of_two_kinds_the_first(string sign, params string[] goods)
    {
        using var floor = new Floor();
        floor.Grid.SetFloors(2);
        var upstairs = PaperShop.Good(goods[0]).Aisle == Aisles.Stationery;
        var unit = upstairs ? floor.Put("toy_shelf", 2, floor: 1) : floor.Put("wall_shelf", 0);
        // Zip stops at the shorter list, so sections beyond the given goods stay unassigned and
        // have no say in the sign.
        foreach (var (section, good) in unit.Sections.Zip(goods)) section.Assign(PaperShop.Catalog.Product(good)!);
        Assert.Equal(sign, unit.Sign.Category?.Key);
    }
}
