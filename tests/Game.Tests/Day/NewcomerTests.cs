namespace Pennyway.Tests;

/// What a player who knows nothing must be told, or could not know.
public class NewcomerTests
{
    const string Shelf = ",\"fixtures\":[{\"fixture\":\"wall_shelf\",\"cell\":0,\"atWall\":true}]";

    [Fact]
    public void The_title_names_the_shops_day()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9));
        shop.Menu();
        Assert.Contains("9", World.First<MenuScreen>()!.LevelLabel!.Text);
    }

    [Fact]
    public void Who_stands_at_the_till_after_the_last_shopper_can_end_the_day_there()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var director = shop.Director;
        director.OpenShop();
        director.EnterTill();
        director.CloseShop();
        shop.Until(() => director.AfterHours, 60, "the evening");
        shop.Tap("EndAtTill");
        shop.Until(() => World.Find("Receipt") is { ActiveInTree: true }, 10, "the receipt");
    }

    /// A shelf has four compartments: the fifth product ordered for it has no place.
    [Fact]
    public void The_order_sheet_says_when_the_shelves_are_spoken_for()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(1, Shelf));
        shop.Play();
        var hud = shop.Director.Hud;
        foreach (var product in shop.Director.Catalog.Products.Where(shop.Director.Progress.IsUnlocked).Take(5)) hud.AddToCart(product, 1, toast: false);
        hud.ShowOrders();
        shop.Wait(1);
        List<Label> infos = [];
        hud.OpenCard!.Gather(infos, inactive: false);
        infos.RemoveAll(label => label.Node.Name != "Info");
        Assert.Equal([false, false, false, false, true, true], infos.Select(label => label.Text.Contains("Rafı yok", StringComparison.Ordinal)));
    }

    /// Tips reach the purse past the till; without their line the receipt would not add up.
    [Fact]
    public void Tips_are_on_the_receipt()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var director = shop.Director;
        director.OpenShop();
        director.Earn(250, "tip");
        director.Earn(500, "gift");
        director.CloseShop();
        shop.Until(() => director.AfterHours, 60, "the evening");
        shop.Tap("Close");
        shop.Until(() => World.Find("Receipt") is { ActiveInTree: true }, 10, "the receipt");
        Assert.Equal(250, director.LastReport!.Extras);
        Assert.Equal(250, MarketHud.SlipProfit(new() { Extras = 250 }, 0, 0));
    }
}
