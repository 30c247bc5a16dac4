/*
 * Lets the robot play the guided first day and the days after it, and checks that a new player
 * reaches the first sale and that the books balance. ShopRobot acts until a condition holds or the
 * time is up, and its Situation explains a failure. The tests read the guide's step, the purse and
 * the shelves at those points, or ask a DayLedger for faults.
 */
namespace Pennyway.Tests.InRobot;

public class FirstDayTests
{
    [Fact]
    public void The_hand_leads_a_new_player_from_an_empty_room_to_the_first_sale()
    {
        using var host = new HeadlessHost();
        var player = new ShopRobot(new(host));
        player.Begin();
        var shop = player.Shop;
        Assert.True(player.Until(() => shop.Guide.FirstDay!.Step == GuideStep.Order, 60), player.Situation);
        Assert.Equal("wall_shelf", Assert.Single(shop.Grid.Units).Kind.Id);
        // At the Order step the single shelf is the only expense, so the first goods are not paid
        // yet.
        Assert.Equal(Settings.StartMoney - CatalogBuilder.Build().Unit("wall_shelf")!.Price, shop.Purse.Coins);
        Assert.Equal(ShopMode.Roam, shop.Mode);

        Assert.True(player.Until(() => shop.Guide.FirstDay!.Step == GuideStep.FirstSale, 120), player.Situation);
        Assert.Equal(1, shop.State.Data.deliveries);
    }

    /// <summary>A label or a sign chosen by mistake would hide the boxes that the hand leads to.</summary>
    [Fact]
    public void Stray_taps_on_the_first_shelf_do_not_end_the_lesson()
    {
        using var host = new HeadlessHost();
        var player = new ShopRobot(new(host));
        player.Begin();
        var shop = player.Shop;
        // Waits until the shelf is in view with no box in hand, the moment at which a stray tap
        // could open something else.
        Assert.True(player.Until(() => shop is { Mode: ShopMode.Shelf, State.HeldBox: null } && shop.Guide.FirstDay!.Step == GuideStep.Stock, 60), player.Situation);
        host.Wait(1.5f);
        shop.Hud.Refuse("No");
        host.Wait(0.3f);
        Assert.False(shop.ShelfView.Row!.InBand(CardKit.ScreenRect(shop.Hud.Toasts.ShownLine!).Center)); // the boxes' names stay readable
        foreach (var section in shop.Grid.Units[0].Sections)
        {
            // The section's position in the room is turned into a point on the screen, so the tap
            // goes the way of a real finger.
            var at = shop.View.ToScreen(section.Node.Get<BoxCollider>()!.Node.Position);
            host.Tap(at.X, at.Y);
            host.Wait(0.5f);
            Assert.False(shop.Hud.ModalOpen);
        }
        Assert.True(player.Until(() => shop.Guide.FirstDay!.Step == GuideStep.FirstSale, 120), player.Situation);
    }

    [Fact]
    public void Three_days_of_taps_serve_people_and_lose_neither_goods_nor_money()
    {
        using var host = new HeadlessHost(seed: 3);
        var player = new ShopRobot(new(host));
        player.Begin();
        for (var day = 1; day <= 3; day++)
        {
            // A new ledger for each day, so Served and the balance cover that day alone.
            using var ledger = new DayLedger(player.Shop);
            player.PlayDay();
            Assert.Empty(ledger.Check());
            Assert.InRange(ledger.Served, 5, 100);
        }
    }
}
