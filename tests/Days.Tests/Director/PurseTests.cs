/*
 * Checks the purse from both sides: a button that costs money must not charge twice for a double
 * tap, and earned coins may fly only where the picture shows the payer. Both tests compare the
 * balance before and after.
 */
namespace Pennyway.Tests.InDirector;

public class PurseTests
{
    /// <summary>The same button offers the next step at once.</summary>
    [Fact]
    public void A_double_tap_pays_once_and_a_calm_tap_again()
    {
        using var live = new LiveShop();
        live.Play(new GrownShop());
        live.Wait(3);
        var shop = live.Director;
        // The shelf needs an upgrade that costs something, or a tap that pays nothing could not be
        // told from one that was refused.
        var shelf = shop.Grid.Units.First(unit => unit.Tier == 0 && shop.Editing.UpgradeCost(unit) > 0 && !unit.Kind.IsSeating);
        (string Button, Action Open)[] offers =
        [
            ("Renew", () => shop.Hiring.ShowBoard(StaffRole.Guard)),
            ("Buy", shop.Storeroom.OpenFromOrders),
            ("Upgrade", () => shop.Editing.OpenUnitCard(shelf)),
        ];
        foreach (var (button, open) in offers)
        {
            open();
            live.Wait(1);
            Assert.True(Paid(button) > 0, button);
            // A tap 0.2 after the first counts as part of a double one and must be free; after a
            // further second the same button has to charge again.
            live.Wait(0.2f);
            Assert.True(Paid(button) == 0, $"{button}: the second tap of a double one paid");
            live.Wait(1);
            Assert.True(Paid(button) > 0, $"{button}: later it pays again");
            live.Wait(1);
        }

        long Paid(string button)
        {
            var before = shop.Purse.Coins;
            live.Host.Tap(button);
            return before - shop.Purse.Coins;
        }
    }

    /// <summary>The camera would find the place through floors and walls.</summary>
    [Fact]
    public void Coins_fly_only_over_a_picture_that_shows_who_pays()
    {
        using var live = new LiveShop(LiveShop.SaveOf(30, LiveShop.Shelves + ",\"floors\":4"));
        live.Play();
        var shop = live.Director;
        live.Until(() => !shop.Camera.InFocus, 20, "the free view");
        shop.Camera.GoToFloor(Cafe.Floor, instant: true);
        live.Wait(0.5f);
        var eye = shop.View.Node.Position;
        // A point 1.2 under the café's floor. ScreenPoint still finds a place for it on the
        // screen, so being projected cannot be the test for being seen.
        var below = new Vector3(eye.X, ShopFloors.Base(Cafe.Floor) - 1.2f, -0.3f);
        Assert.NotNull(shop.ScreenPoint(below));
        // The place that must stay without coins comes first, because coins from the other would
        // still be flying and be counted.
        Assert.False(Bursts(below));
        Assert.True(Bursts(new(eye.X, ShopFloors.Base(Cafe.Floor) + 1, -1)));

        bool Bursts(Vector3 place)
        {
            var before = shop.Purse.Coins;
            shop.Purse.Earn(100, MoneyReason.Tip, place);
            // The money arrives in either case; only the flying coins depend on the place.
            Assert.Equal(before + 100, shop.Purse.Coins);
            return Flying() > 0;
        }

        static int Flying()
        {
            var coins = new List<CoinFly>();
            World.Gather(coins);
            return coins.Sum(static layer => layer.Node.Children.Count(static coin => coin.Active && coin.Get<SpriteSheetPlayer>() != null));
        }
    }
}
