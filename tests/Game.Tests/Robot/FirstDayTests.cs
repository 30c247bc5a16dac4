/*
 * Lets a robot player work the whole game by touch, first through the tutorial and then through
 * three full days, and checks the shop's state and books behind it.
 */
namespace Pennyway.Tests;

public class FirstDayTests
{
    [Fact]
    public void The_hand_leads_a_new_player_from_an_empty_room_to_the_first_sale()
    {
        using var host = new HeadlessHost();
        var player = new ShopRobot(new(host));
        player.Begin();
        var shop = player.Shop;
        Assert.True(player.Until(() => shop.Guide.Tutorial!.Step == GuideStep.Order, 60), player.Situation);
        Assert.Equal("wall_shelf", Assert.Single(shop.Grid.Units).Definition.Id);
        // One wall shelf is the only thing paid for so far.
        Assert.Equal(Settings.StartMoney - Catalogue.Build().Fixture("wall_shelf")!.Price, shop.Purse.Coins);
        Assert.Equal(MarketMode.Roam, shop.Mode);

        Assert.True(player.Until(() => shop.Guide.Tutorial!.Step == GuideStep.FirstSale, 120), player.Situation);
        Assert.Equal(1, shop.State.Data.deliveries);
    }

    [Fact]
    public void Three_days_of_taps_serve_people_and_lose_neither_goods_nor_money()
    {
        using var host = new HeadlessHost(seed: 3);
        var player = new ShopRobot(new(host));
        player.Begin();
        for (var day = 1; day <= 3; day++)
        {
            // Opened before the day is played, so that Check can compare its end with its
            // beginning; each day gets a ledger of its own.
            using var ledger = new DayLedger(player.Shop);
            player.PlayDay();
            Assert.Empty(ledger.Check());
            Assert.InRange(ledger.Served, 5, 100);
        }
    }
}
