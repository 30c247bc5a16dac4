namespace Pennyway.Tests;

/// What a shop of some weeks can buy is within reach.
public class GrownShopTests
{
    [Fact]
    public void The_hand_never_points_at_a_card_that_is_scrolled_away()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(20, ",\"level\":15"));
        shop.Play();
        var hud = shop.Director.Hud;
        shop.Director.EnterBuild();
        shop.Wait(1);
        var tray = MarketHud.ScreenRect(hud.ShownControl("FixtureRow")!);
        foreach (var kind in shop.Director.Catalog.Fixtures.Where(Built.Sells))
        {
            hud.ReachUnitCard(kind);
            Assert.True(tray.Contains(hud.ScreenOf("Fixture_" + kind.Id)!.Value), kind.Id);
        }
    }

    [Fact]
    public void The_till_gets_its_scanner_and_its_card_reader()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(12, ",\"level\":7"));
        shop.Play();
        var director = shop.Director;
        director.EnterBuild();
        shop.Wait(1);
        shop.Host.Tap("SmartPos");
        shop.Host.Tap("ScannerGun");
        Assert.Equal((true, true, 50000 - MarketDirector.SmartPosCost - MarketDirector.ScannerGunCost), (Checkout.SmartPos, Checkout.ScannerGun, director.Coins));
        Assert.Null(director.Hud.ScreenOf("SmartPos"));
        shop.Wait(1);
        shop.Host.Tap("ScannerGun");
        Assert.Equal((true, false), (director.ScannerGunOwned, Checkout.ScannerGun));
    }
}
