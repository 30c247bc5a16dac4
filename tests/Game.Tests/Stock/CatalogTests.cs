/*
 * Checks the authored catalogue for gaps that would leave a player stuck, and the reader that
 * turns its text into products and regulars. One catalogue is built for the whole class and is
 * just read by the tests, so their order does not matter. The last two tests feed short faulty
 * texts to CatalogReader and look for the section, line and cause in the error.
 */
namespace Pennyway.Tests.InStock;

/// <summary>What the authored catalogue must hold, so that every shelf can be stocked and every table finds its goods.</summary>
public class CatalogTests
{
    static readonly ShopCatalog catalog = CatalogBuilder.Build();

    [Fact]
    public void Licenses_shelves_signs_and_prices_agree_about_every_product()
    {
        Assert.Empty(Assortment.Wrong(catalog));
        // The sum counts a product once for each licence that lists it, so one that is missing or
        // listed twice upsets the balance.
        Assert.Equal(Licenses.Every.Sum(license => license.Ids.Count), catalog.Products.Count);
    }

    [Fact]
    public void Every_unit_can_be_touched()
    {
        using var host = new HeadlessHost();
        // Seating is left out here. The other units are built at the cell width the grid gives
        // them and must end up with a live hit area.
        foreach (var unit in catalog.Units.Where(unit => !unit.IsSeating))
            Assert.True(InShop.UnitBodyTests.Build(unit, ShopGrid.CellWidthOf(unit)).Hit.Alive, $"{unit.Id} cannot be touched");
    }

    [Fact]
    public void Every_vending_product_has_a_machine_and_every_unit_a_floor_to_stand_on()
    {
        foreach (var product in catalog.Products.Where(static product => product.Vended)) Assert.Contains(catalog.Units, unit => unit.Keeps(product));
        Assert.All(catalog.Units, unit => Assert.True(unit.Lane == Lane.Wall || unit.Height < 1.25f, $"{unit.Id} hides the wall row"));
        Assert.True(catalog.Units.Count >= 26, "a unit that players own is gone");
        // Each floor needs a wall unit one cell wide whose unlock level is no higher than that of
        // the floor's key; otherwise a player could open a floor and have no such unit to put
        // there.
        for (var floor = 0; floor < ShopFloors.Count; floor++)
            Assert.Contains(catalog.Units, unit => unit.Lane == Lane.Wall && unit.Width == 1 && ShopFloors.Of(unit.Storage) == floor && unit.UnlockLevel <= ShopFloors.AllKeys[floor].Level);
    }

    [Fact]
    public void Regulars_like_what_the_shop_can_sell_and_write_three_letters()
    {
        Assert.True(catalog.Regulars.Count >= 18, "somebody whom players know is gone");
        foreach (var regular in catalog.Regulars)
        {
            // The Id stands on both sides so that a failure names the regular concerned.
            Assert.Equal((regular.Id, Keepsakes.KeepsakesEach, Keepsakes.KeepsakesEach), (regular.Id, regular.LetterKeys.Count, regular.Keepsakes.Count));
            Assert.NotEmpty(regular.ChatKeys);
            Assert.NotEmpty(regular.AboutKey);
            Assert.NotEmpty(regular.HelloKey);
            Assert.NotEmpty(regular.KeepKey);
            Assert.NotEmpty(regular.GotKey);
            Assert.NotEmpty(regular.ThanksKey);
            Assert.NotEmpty(regular.Favourites);
            Assert.DoesNotContain(regular.Favourites, static product => product.Vended);
        }
        Assert.Contains(catalog.Regulars, regular => regular.UnlockLevel == 1);
    }

    [Fact]
    public void A_new_shop_starts_empty_and_can_pay_for_its_first_shelf_and_goods()
    {
        Assert.Empty(catalog.FirstStock);
        Assert.Empty(catalog.FirstUnits);
        // One box of each product whose licence is free, together with one wall shelf, must not
        // cost more than the starting money.
        var boxes = catalog.Products.Where(product => Licenses.Of(product)!.CostsNothing).Sum(product => product.BoxCost);
        Assert.True(Settings.StartMoney >= catalog.Unit("wall_shelf")!.Price + boxes);
    }

    /// <summary>One Turkish text is one row of the translation table, so it can have only one English wording.</summary>
    [Fact]
    public void Texts_have_one_translation_each()
    {
        // The same pair may occur twice, as Distinct folds it into one. Two English wordings for
        // one Turkish text are reported by that text.
        Assert.Empty(CatalogBuilder.Texts.GroupBy(text => text.Turkish).Where(rows => rows.Distinct().Count() > 1).Select(rows => rows.Key));
        Assert.DoesNotContain(CatalogBuilder.Texts, text => text.English.Length == 0 || text.Turkish.Length == 0);

        var table = Translations.Tables.Read("en").ToLookup(text => text.Key, text => text.Text);
        // The table writes a line break as a backslash and an n, so the key is converted first. A
        // key that is missing gives an empty group, and the check fails.
        foreach (var (turkish, english) in CatalogBuilder.Texts)
            Assert.Contains(english, table[turkish.Replace("\n", "\\n", StringComparison.Ordinal)]);
    }

    /// <summary>
    /// The rows spoil one thing each: a figure missing from 13.22.7, a word in place of a number,
    /// no English name, and an unknown word after staple.
    /// </summary>
    [Theory]
    [InlineData("pasta bag 13.22 ye/rd - 10 260 Makarna | Pasta", "line 2")]
    [InlineData("pasta bag 13.22.7 ye/rd - ten 260 Makarna | Pasta", "ten")]
    [InlineData("pasta bag 13.22.7 ye/rd - 10 260 Makarna", "English")]
    [InlineData("pasta bag 13.22.7 ye/rd - 10 260 Makarna | Pasta | staple, looze", "looze")]
    public void A_wrong_line_is_named(string line, string told)
    {
        var fault = Assert.Throws<FormatException>(() => CatalogReader.Read("[basic] Dry, Temel Gıda\n" + line, "", ""));
        Assert.Contains("products, line 2", fault.Message, StringComparison.Ordinal);
        Assert.Contains(told, fault.Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("then Sonra | Later", 2)]
    [InlineData("chat Merhaba | Hello\nthen Sonra | Later\nthen Daha sonra | Later still", 4)]
    public void What_came_of_a_chat_needs_the_chat(string lines, int wrong)
    {
        // The product text is valid and contains pasta, the regular's favourite, so the error
        // comes from the added lines.
        var fault = Assert.Throws<FormatException>(() => CatalogReader.Read("[basic] Dry, Temel Gıda\npasta bag 13.22.7 ye/rd - 10 260 Makarna | Pasta", "", "[ayse] 1 a/0/0/0 pasta\n" + lines));
        Assert.Contains($"regulars, line {wrong}", fault.Message, StringComparison.Ordinal);
    }
}
