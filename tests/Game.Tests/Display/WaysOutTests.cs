/*
 * Opens six cards in turn over a prepared shop, leaves each by Escape and by a tap at the right
 * edge, and compares purse, goods, debt and calls before and after. The phone rings throughout and
 * is answered at the end, to show that the call was still good.
 */
namespace Pennyway.Tests.InDisplay;

public class WaysOutTests
{
    /// <summary>Escape and a tap beside a card only leave it: what its buttons name, only they do.</summary>
    [Fact]
    public void A_card_that_is_put_away_pays_sells_and_refuses_nothing()
    {
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves.Replace("\"level\":5", "\"level\":12", StringComparison.Ordinal)));
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        // New customers would change purse and goods between the two readings.
        shop.People.HoldSpawns(3600);
        live.Wait(1);
        // Without a sum owed the away card would have nothing to pay out.
        shop.Away.Record.awayOwed = 4200;
        shop.Phone.Ring();
        var shelf = shop.Grid.Shelves[0];
        (string Name, Action Open)[] cards =
        [
            ("a call", shop.Phone.Answer),
            ("money from meanwhile", () => new AwayCard(shop.Away).Show(null, "Derya", shop.Away.Record)),
            ("a shelf's sale", () => shop.Editing.Card.ShowSellUnit(shelf)),
            ("the quick till", () => new QuickTillCard(shop.QuickTill).Show(parked: false)),
            ("the day's special", () => new DaysSpecial(shop.Activities).Tap()),
            ("the bird", shop.Bird.Open),
        ];
        foreach (var (name, open) in cards)
            foreach (var leave in (Action[])[() => live.Host.Press(Key.Escape), () => live.Host.Tap(Screen.Width - 8, Screen.Height / 2)])
            {
                open();
                live.Wait(1);
                Assert.True(shop.Hud.ModalOpen, name);
                // Read once the card is open, so only the leaving is measured.
                var before = Held();
                leave();
                live.Wait(0.5f);
                Assert.Equal((name, before), (name, Held()));
                // Clears the way for the next round. Leaving the call must not have ended the
                // ringing.
                shop.Hud.CloseModal(quiet: true);
                live.Wait(0.5f);
                Assert.True(shop.Phone.Ringing, name);
            }
        live.Tap("Answer");
        live.Tap("Accept");
        Assert.NotNull(shop.Phone.Order);

        (long Coins, int Goods, int Owed, int Calls) Held() =>
            (shop.Purse.Coins, shop.Grid.Units.Count, shop.Away.Record.awayOwed, shop.State.Data.phoneToday);
    }
}
