/*
 * Plays thefts in a live shop and checks where the stolen goods end up: back in the shop when the
 * thief is tapped, lost when he is left alone, on the shelves after a reload. The tests start in
 * Robbed, which sends him and waits until his sack holds enough. Goods and Shelved count what the
 * shop still has; what is in the sack is in neither sum, so the tests add thief.Loot before they
 * compare.
 */
namespace Pennyway.Tests.InEvents;

public class ThiefTests
{
    [Fact]
    public void Every_item_that_is_knocked_out_of_the_sack_gets_back_to_the_shop()
    {
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        var (shop, thief) = Robbed(live, loot: 2);
        long goods = Goods(shop) + thief.Loot;
        Assert.Equal(thief.Loot, shop.State.Data.thiefSack.Sum(line => line.units));
        var standing = shop.Reputation.Points;
        while (thief.Loot > 0)
        {
            thief.Tap();
            live.Wait(0.4f);
        }
        Assert.True(thief.Fleeing);
        live.Until(() =>
        {
            thief.Tap();                                                  // whoever goes on tapping doesn't hold him in the door
            return !shop.Thieves.Here;
        }, 60, "the thief's end");
        live.Wait(1);
        Assert.Equal((goods, 0, 0), (Goods(shop), shop.Thieves.Lost, shop.State.Data.thiefSack.Count));
        Assert.True(shop.Reputation.Points > standing);
    }

    /// <summary>He is quick, and a shelf stands behind him.</summary>
    [Fact]
    public void A_tap_beside_him_is_meant_for_him()
    {
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        var (shop, thief) = Robbed(live, loot: 2);
        shop.Thieves.LookAtHim();
        // He needs more than one item left, so that a hit can lower the count without ending the
        // theft, and a resting camera, since the point on the screen is worked out once and then
        // tapped.
        var seen = () => thief.Loot > 1 && !shop.Camera.Busy && shop.ScreenPoint(thief.Node.Position) != null;
        live.Until(() => thief.OutOfShop || seen(), 20, "him in view");
        var (loot, at) = (thief.Loot, shop.ScreenPoint(thief.Node.Position + new Vector3(0, 0.9f, 0))!.Value);
        // On a screen 1000 pixels high this is 140 pixels to the right of him.
        live.Host.Tap(at.X + 0.14f * Screen.Height, at.Y);
        live.Wait(0.3f);
        Assert.Equal(ShopMode.Roam, shop.Mode);
        Assert.True(thief.Loot < loot, "it missed him");
    }

    [Fact]
    public void Nothing_opens_before_him_by_itself()
    {
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        var (shop, thief) = Robbed(live, loot: 1);
        // A level reached and a joy record of 70 both stand ready while he is about; the loop
        // checks before each tap that nothing has opened for them.
        shop.Levels.OnReached(10, []);
        shop.Joy.Record(70);
        while (!thief.Fleeing)
        {
            Assert.False(shop.Joy.Celebrating || shop.Hud.ModalOpen);
            thief.Tap();
            live.Wait(0.4f);
        }
        live.Until(() => !shop.Thieves.Here, 60, "the thief's end");
        live.Until(() => shop.Levels.Waiting == 0, 60, "the level");
    }

    [Fact]
    public void At_a_shelf_the_arrow_to_him_lies_on_no_button()
    {
        const string empty = """,{"fixture":"wall_shelf","cell":4,"atWall":true}]""";           // he stands left of it
        // The last character of Shelves, its closing bracket, is cut off because the added shelf
        // brings its own.
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves[..^1] + empty));
        var (shop, _) = Robbed(live, loot: 1);
        var arrows = new List<float>();
        foreach (var unit in shop.Grid.Shelves)
        {
            shop.ShelfView.EnterShelf(unit);
            live.Wait(1);
            var arrow = CardKit.ScreenRect((RectNode)World.Find("ThiefPointer")!);
            arrows.Add(arrow.Center.X / Screen.Width);
            shop.ShelfView.Layer.SetRows(banded: true, canUp: true, canDown: true);      // as before a vending machine
            Assert.Null(shop.Hud.ControlUnder(arrow));
        }
        // The arrow must have been on both halves of the screen, or the check for buttons would
        // have covered just one side.
        Assert.Contains(arrows, static x => x < 0.5f);
        Assert.Contains(arrows, static x => x > 0.5f);
    }

    [Fact]
    public void Who_looks_away_loses_what_is_in_the_sack_and_no_more()
    {
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        var (shop, thief) = Robbed(live, loot: 1);
        long goods = Goods(shop) + thief.Loot;
        live.Until(() => !shop.Thieves.Here, 200, "the thief's end");
        Assert.True(shop.Thieves.Lost > 0);
        Assert.Equal(goods, Goods(shop) + shop.Thieves.Lost);
        Assert.Equal(shop.Thieves.Lost, shop.Kept.Count(ShopDaySave.Stolen));
    }

    [Fact]
    public void A_restart_puts_his_loot_back_on_the_shelves()
    {
        string disk;
        long onShelves, goods;
        using (var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves)))
        {
            var (shop, thief) = Robbed(live, loot: 2);
            (onShelves, goods) = (Shelved(shop) + thief.Loot, Goods(shop) + thief.Loot);
            // Without the flush the disk might still hold a state from before the theft.
            live.Service<ISaveService>().Flush();
            disk = live.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.Equal((onShelves, goods), (Shelved(again.Director), Goods(again.Director)));
    }

    /// <summary>
    /// Needs a shop that isn't playing yet. The loot is at least the number asked for and may be
    /// more, so callers read thief.Loot instead of relying on it. Holding spawns for 3600 seconds
    /// keeps newcomers out of the count of goods.
    /// </summary>
    static (ShopDirector, Thief) Robbed(LiveShop live, int loot)
    {
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        shop.Thieves.Send();
        var thief = shop.Thieves.Current!;
        live.Until(() => thief.Loot >= loot, 90, "a theft");
        return (shop, thief);
    }

    static long Goods(ShopDirector shop) => shop.Catalog.Products.Sum(shop.State.GoodsOf) + Shelved(shop);
    static long Shelved(ShopDirector shop) => shop.Grid.Units.Sum(unit => unit.Sections.Sum(section => section.Owned));
}
