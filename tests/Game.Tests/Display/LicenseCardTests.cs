/*
 * Opens a shop from a save with a chosen level and goes through the licence card: buying,
 * refusals, warnings and what the card shows. Open leaves the shop in play with the first card
 * closed, and the tests then tap buttons or call Licensing directly. Results are read from the
 * director's state, from the purse or from nodes found by name. The expected texts are Turkish, so
 * they depend on the language that the shop starts in.
 */
namespace Pennyway.Tests.InDisplay;

/// <summary>Buys licences as a player does, on their card.</summary>
public class LicenseCardTests
{
    /// <summary>
    /// The fields are put into the save as JSON text, which is why they start with a comma. The
    /// card that may be open after the start is closed quietly, so that it doesn't lie over the one
    /// under test.
    /// </summary>
    static LiveShop Open(string fields)
    {
        var shop = new LiveShop(LiveShop.SaveOf(5, fields));
        shop.Play();
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Wait(0.5f);
        return shop;
    }

    /// <summary>
    /// Names in the order of the children, so the tests also fix the order of the departments.
    /// </summary>
    static string[] Rail() => [.. World.Find("Rail")!.Children.Select(child => child.Name)];

    // A box for each place on a shelf that waits for its goods lies in the cart; without one it leads to the shelf.
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_bought_license_opens_its_goods_and_makes_room_for_the_next(bool shelf)
    {
        using var shop = Open(",\"level\":4");
        var (director, snacks) = (shop.Director, Licenses.Find("snacks")!);
        // The only difference between the two cases; it decides whether the card offers OrderIt or
        // SetUp after the purchase.
        if (shelf) director.Grid.Place(director.Catalog.Unit("wall_shelf")!, 0);
        director.Licensing.Card.Show();
        shop.Wait(0.5f);
        Assert.NotNull(World.Find("Next_snacks"));
        // Read before the tap, so the price can be checked as a difference, whatever the purse
        // held.
        long before = director.Purse.Coins;
        shop.Tap("Buy");
        shop.Wait(0.5f);
        Assert.True(director.State.OwnsLicense(snacks));
        Assert.Equal(before - snacks.Cost, director.Purse.Coins);
        Assert.All(Licenses.Products(snacks, director.Catalog), product => Assert.True(director.Progress.IsUnlocked(product)));
        Assert.NotNull(World.Find("License_drinks"));                     // the next one waits below what has just come
        shop.Tap(shelf ? "OrderIt" : "SetUp");
        shop.Wait(0.5f);
        // With the shelf, its four free places put four boxes into the cart. Without it, the shop
        // goes into build mode with the missing shelf as the leading goal.
        if (shelf) Assert.Equal((true, 4), (director.Ordering.Sheet.IsOpen, director.Ordering.Cart.Count));
        else Assert.Equal((ShopMode.Build, "wall_shelf"), (director.Mode, director.NextGoal.Leading?.Id));
    }

    [Fact]
    public void A_purse_too_light_or_a_level_too_low_buys_nothing()
    {
        using var shop = Open(",\"level\":4");
        var director = shop.Director;
        director.Purse.Spend((int)director.Purse.Coins, MoneyReason.Cheat);
        // Calls the purchase itself and not the button, so the refusal can't come from the card
        // alone.
        director.Licensing.BuyLicense(Licenses.Find("snacks"));
        director.Licensing.BuyLicense(Licenses.Find("sushi"));
        Assert.Equal(0, director.Purse.Coins);
        Assert.False(director.State.OwnsLicense(Licenses.Find("snacks")) || director.State.OwnsLicense(Licenses.Find("sushi")));
    }

    [Theory]
    [InlineData(100, true), InlineData(10000, false)]
    public void Whoever_asks_for_a_license_hears_when_it_would_leave_nothing_for_its_goods(int left, bool warns)
    {
        using var shop = Open(",\"level\":2");
        var director = shop.Director;
        // Leaves the price and a rest in the purse: after the purchase 100 would remain in one
        // case and 10000 in the other, and just the smaller rest must bring the warning.
        director.Purse.Spend((int)director.Purse.Coins - Licenses.Find("snacks")!.Cost - left, MoneyReason.Cheat);
        director.Licensing.OpenLicense(Licenses.Find("snacks")!);
        shop.Wait(0.5f);
        Assert.NotNull(World.Find("Next_snacks"));
        // Without a toast the comparison gives false and not null, so silence counts as no
        // warning.
        Assert.Equal(warns, shop.Toast?.StartsWith("Biraz daha biriktir", StringComparison.Ordinal) == true);
    }

    [Theory]
    [InlineData(3, "Rail_f0")]
    [InlineData(4, "Rail_f0 Rail_vend")]
    [InlineData(10, "Rail_f0 Rail_f1 Rail_vend")]
    public void Departments_come_into_sight_with_the_shop(int level, string rail)
    {
        using var shop = Open($",\"level\":{level}");
        shop.Director.Licensing.Card.Show();
        Assert.Equal(rail.Split(' '), Rail());
    }

    /// <summary>Also of the second machine, for what doesn't fit into the first.</summary>
    [Theory]
    [InlineData("vend_japanese", "Gereken raf: Ramune standı · $500\nJapon otomatı · Ustalık 13")]
    [InlineData("cleaning", "Gereken raf: Ahşap raf ×3 · tanesi $90")]
    public void A_license_tells_of_all_the_shelves_that_its_goods_need(string id, string text)
    {
        using var shop = Open(",\"level\":12");
        shop.Director.Licensing.Card.ShowAt(Licenses.Find(id));
        List<Label> labels = [];
        World.Find("Next_" + id)!.Gather(labels);
        // Looks for one label with exactly this text, so the line break between two needs belongs
        // to what is tested.
        Assert.Contains(text, labels.Select(static label => label.Text));
    }

    [Fact]
    public void The_card_opens_at_the_license_that_was_asked_for()
    {
        using var shop = Open(",\"level\":20");
        shop.Director.Licensing.Card.ShowAt(Licenses.Find("deli2"));
        shop.Wait(0.6f);
        // The card's own report has to end in OK; the rectangles below check the same on the
        // screen, with one unit for rounding.
        Assert.EndsWith("OK", shop.Director.Licensing.Card.DevLicensesWhere());
        var row = CardKit.ScreenRect((RectNode)World.Find("License_deli2")!);
        var list = CardKit.ScreenRect((RectNode)World.Find("List")!);
        Assert.True(row.Y >= list.Y - 1 && row.Max.Y <= list.Max.Y + 1, "the row is out of sight");
    }
}
