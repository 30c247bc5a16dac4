namespace Pennyway.Tests;

public class FirstDayTests
{
    [Fact]
    public void The_hand_leads_a_new_player_to_a_named_shop_with_its_first_shelf()
    {
        using var shop = new LiveShop();
        shop.Play();
        var player = new NewPlayer(shop);
        player.Until(() => shop.Director.Tutorial!.Step == GuideStep.Order, 60, "the first shelf");
        Assert.Equal("wall_shelf", Assert.Single(shop.Director.Grid.Units).Definition.Id);
        Assert.Equal(Content.Settings.StartMoney - Content.Catalogue.Build().Fixture("wall_shelf")!.Price, shop.Director.Coins);
        Assert.Equal(MarketMode.Roam, shop.Director.Mode);
    }
}
