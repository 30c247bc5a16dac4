/*
 * Follows favours through their course: a tea break that runs to its end, one that is left, one
 * cut off by the end of the game, and the tickets that take its place. FreeGifts hands out cash
 * and express tickets, Favours knows whether a favour can be had, and the saved data keeps the
 * counts. The tests that go through Open run at a fixed noon, because the limit is counted by
 * date.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>Favours: asked for, paid with a tea break or a ticket, a few a day.</summary>
public class FavourTests
{
    const string Shelf = ""","level":3,"fixtures":[{"fixture":"wall_shelf","atWall":true,"sections":[{"product":"pasta","count":4}]}]""";
    /// <summary>
    /// Belongs with favourDate 20270104 in the save further down: on another date the favours used
    /// there wouldn't count.
    /// </summary>
    static readonly DateTime noon = new(2027, 1, 4, 12, 0, 0, DateTimeKind.Local);

    static LiveShop Open(string fields = "", int day = 5)
    {
        var shop = new LiveShop(LiveShop.SaveOf(day, Shelf + fields));
        // Set before Play, so that the shop already starts on this date.
        Time.Utc = () => noon.ToUniversalTime();
        shop.Play();
        return shop;
    }

    [Fact]
    public void A_favour_is_earned_by_the_tea_that_is_drunk_to_its_end_while_the_clock_waits()
    {
        using var shop = Open();
        var (director, gifts) = (shop.Director, shop.Director.FreeGifts);
        var (coins, granted) = (director.Purse.Coins, 0);
        gifts.TakeCash(default, () => granted++);
        gifts.TakeCash(default, () => granted++);                        // one at a time
        director.Day.Open();
        var time = director.Day.Seconds;
        shop.Host.Focus(false);                                           // looked away for a moment
        shop.Wait(1);
        shop.Host.Focus(true);
        shop.Wait(4);
        // After five seconds the break still runs, nothing is granted, and the shop's clock hasn't
        // moved although the day is open.
        Assert.Equal((0, 0f, true), (granted, director.Day.Seconds - time, director.Favours.AtTea));
        shop.Wait(3);
        // Two requests were made, but granted is 1: the second was dropped while the first break
        // ran. One of the day's two cash gifts is left.
        Assert.Equal((1, 1, 1, coins + 5000), (granted, gifts.CashLeft, director.State.Data.favours, director.Purse.Coins));
        Assert.True(gifts.CashReady);

        gifts.TakeCash(default, () => granted++);
        shop.Wait(1);
        shop.Host.Tap("Leave");
        shop.Wait(0.5f);
        // A break that is left early grants nothing and uses nothing up, so both counts stay at 1.
        Assert.Equal((1, 1), (granted, gifts.CashLeft));
    }

    // A power cut during the break: what was earned isn't lost, and a break that wasn't finished brings one ticket a day.
    [Theory]
    [InlineData("away", true, 0, 400, true)]
    [InlineData("free_cash", true, 1, 200, false)]
    [InlineData("free_cash", false, 1, 200, false)]
    public void A_game_that_ended_under_a_tea_break_makes_up_for_it(string kind, bool earned, int tickets, int owed, bool doubled)
    {
        // Puts the record in front of the economy block. The text ends with the key it replaces,
        // so that the old value still follows its key.
        var favour = $$""" "market_ads":{"favourKind":"{{kind}}","favourAt":5,"awayOwed":200},"economy":""";
        var save = LiveShop.SaveOf(5, Shelf).Replace("\"economy\":", favour, StringComparison.Ordinal);
        using var shop = new LiveShop(save);
        // The mark says that the break was finished, and has to be there before Play, which
        // settles the open favour. For "away" the 200 owed become 400; for "free_cash" one ticket
        // comes with or without the mark.
        if (earned) AdRewardMark.Set(kind);
        shop.Play();
        var record = shop.Director.Away.Record;
        Assert.Equal((tickets, owed, doubled), (shop.Director.State.Data.favourTickets, record.awayOwed, record.awayDoubled));
        Assert.Equal("", record.favourKind);
    }

    [Theory]
    [InlineData("en")]
    [InlineData("pt")]
    public void The_gifts_title_leaves_room_for_all_tickets(string language)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, Shelf + ""","expressTickets":6,"favourTickets":2,"orderCoupon":25"""));
        Device.Language = language;
        shop.Play();
        shop.Director.FreeGifts.OpenCard();
        shop.Wait(1);
        var title = World.Find("Held_ticket_express")!.Parent!.Parent!.Child("Title")!.Get<Label>()!;
        var (words, ticket) = (CardKit.ScreenRect(title.Rect), CardKit.ScreenRect((RectNode)World.Find("Held_ticket_express")!));
        // Where the words end, not the label's box. The preferred width is in the label's own
        // units, so it is scaled to the screen: if a label 400 wide shows as 200, the width is
        // halved.
        var ends = words.X + title.Preferred(title.Text).X * words.Width / title.Rect.Area.Width;
        Assert.InRange(ticket.X - ends, 12, 500);
    }

    [Fact]
    public void Ten_favours_a_day_and_tickets_beyond()
    {
        // The day's ten favours are used and one ticket is left, so the ticket has to pay, and the
        // count of favours stays at 10.
        using var shop = Open(",\"favourDate\":20270104,\"favours\":10,\"cashUsed\":1,\"favourTickets\":1");
        var (favours, gifts, data) = (shop.Director.Favours, shop.Director.FreeGifts, shop.Director.State.Data);
        int tickets = data.expressTickets;
        gifts.TakeTicket(() => { });
        Assert.Equal((tickets + 1, 0, 10), (data.expressTickets, data.favourTickets, data.favours));
        // One cash gift is still left, but with neither a favour nor a ticket there is nothing to
        // pay for it.
        Assert.False(gifts.TicketLeft || gifts.CashReady || favours.Ready(Favours.Triple));
        Assert.Equal(1, gifts.CashLeft);

        // A new date brings back the favours and both cash gifts.
        Time.Utc = () => noon.AddDays(1).ToUniversalTime();
        Assert.True(gifts.TicketReady && gifts.CashReady && favours.Ready(Favours.Triple));
        Assert.Equal(2, gifts.CashLeft);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(20)]
    public void An_express_ticket_sends_the_van_round_the_corner(int day)
    {
        using var shop = Open(",\"expressTickets\":1,\"deliveries\":3", day);
        var director = shop.Director;
        shop.Tap("Close");                                                // the doors open: the van takes its time by day
        shop.Tap("Order");
        shop.Tap("Chip_All");
        shop.Tap("Plus");
        shop.Tap("Send");
        shop.Wait(0.5f);
        Assert.True(Ui.Covers(CardKit.ScreenRect((RectNode)World.Find("Van")!).Center), "a tap on the seconds would reach what stands behind them");
        shop.Tap("Hurry");
        // The place is noted before the wait, as the button may be gone afterwards.
        var at = CardKit.ScreenRect((RectNode)World.Find("Hurry")!).Center;
        shop.Wait(0.2f);
        Assert.True(Ui.Covers(at), "a second tap would reach what stands behind the button");
        // The ticket leaves at most the drive in.
        Assert.InRange(director.Deliveries.VanSecondsLeft, 0, DeliveryVan.DriveInSeconds);
        Assert.Equal(0, director.State.Data.expressTickets);
    }
}
