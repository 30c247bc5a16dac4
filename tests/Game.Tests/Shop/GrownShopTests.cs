/*
 * Runs well-stocked shops and checks that what the player bought or earned can be reached, seen
 * and heard. Each test starts a LiveShop, from a save with extra JSON fields or from a GrownShop,
 * acts through the director or by taps, and waits for the screen to settle before it measures. The
 * areas covered are the build tray, the camera's framing, till sounds, till gear, decorations and
 * the sign of an extra till.
 */
namespace Pennyway.Tests.InShop;

/// <summary>What a shop of some weeks can buy is within reach.</summary>
public class GrownShopTests
{
    [Fact]
    public void The_hand_never_points_at_a_card_that_is_scrolled_away()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(20, ",\"level\":15"));
        shop.Play();
        var hud = shop.Director.Hud;
        shop.Director.Editing.EnterBuild();
        shop.Wait(1);
        // Measured after the wait, when the tray has come to rest. It then serves as the fixed
        // frame for all the cards.
        var tray = CardKit.ScreenRect(hud.ShownControl("UnitRow")!);
        // Kinds of other storeys are left out, because the tray offers only what can stand on the
        // storey in view.
        foreach (var kind in shop.Director.Catalog.Units.Where(kind => ShopFloors.Of(kind.Storage) == 0))
        {
            // Has to scroll the card into the tray: the next line takes the card's place on the
            // screen at once, without a wait.
            shop.Director.Editing.Layer.ReachUnitCard(kind);
            Assert.True(tray.Contains(hud.ScreenOf("Unit_" + kind.Id)!.Value), kind.Id);
        }
    }

    [Fact]
    public void Who_buys_from_a_low_unit_is_seen_from_head_to_foot()
    {
        using var shop = new LiveShop();
        shop.Play(new());
        shop.Wait(4);                                                     // the view comes in by the door
        var (director, grid) = (shop.Director, shop.Director.Grid);
        // One middle unit of each kind is enough, as the buyer's distance from the unit depends on
        // its kind.
        foreach (var unit in grid.Shelves.Where(unit => unit.InMiddle).DistinctBy(unit => unit.Kind))
        {
            director.Camera.Roam(unit.CenterX, instant: true);
            shop.Wait(2);
            var feet = new Vector3(unit.CenterX, 0, unit.StandZ(director.People.Layout.CorridorZ));
            // The buyer's feet must be nearer to the viewer than the low front, or the unit would
            // cover them.
            Assert.True(feet.Z < grid.LowFront(unit.CenterX, 0, 0), unit.Kind.Id);
            // Heights are shares of the view, growing upwards: feet between 0.08 and 0.25, the
            // crown between 0.4 and 0.75, so the whole body is in the picture.
            Assert.InRange(director.View.ToView(feet).Y, 0.08f, 0.25f);
            Assert.InRange(director.View.ToView(feet + Walker.Crown).Y, 0.4f, 0.75f);
        }
    }

    [Fact]
    public void A_cashier_is_heard_less_than_the_players_own_hands_and_only_from_the_storey_in_view()
    {
        using var shop = new LiveShop();
        shop.Play(new());
        List<float> heard = [];
        // Other clips may play meanwhile, so only the register's volumes are collected, in the
        // order of the rings.
        ShopSounds.Played += (clip, volume, _) => { if (clip.Name == "register") heard.Add(volume); };
        Ring(cashier: false, floor: 0);
        Ring(cashier: true, floor: 0);
        Ring(cashier: true, floor: 1);
        // Three rings leave two entries, because the one with storey 1 in view is silent. Against
        // a player's volume of 1 the cashier's would have to lie between 0.2 and 0.6.
        Assert.Equal(2, heard.Count);
        Assert.InRange(heard[1], 0.2f * heard[0], 0.6f * heard[0]);

        void Ring(bool cashier, int floor)
        {
            // The view changes storey before the sound is made, since the storey in view decides
            // whether it is heard.
            shop.Director.Camera.GoToFloor(floor, instant: true);
            shop.Wait(0.2f);
            shop.Director.Till.AutoServe = cashier;
            shop.Director.Till.OwnSounds!.Register();
        }
    }

    [Fact]
    public void The_till_gets_its_scanner_and_its_card_reader()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(12, ",\"level\":7"));
        shop.Play();
        var director = shop.Director;
        foreach (var gear in (string[])["SmartPos", "ScannerGun"])
        {
            // The card is shown again for each purchase, so the second tap doesn't depend on what
            // the first one left open.
            director.TillGear.Card.Show();
            shop.Wait(0.5f);
            shop.Host.Tap(gear + "/Column/Buy");
        }
        Assert.True(director.TillGear.SmartPos);
        Assert.True(director.TillGear.ScannerGunOn);
        // The saved shop starts with 50000 coins, and each piece of gear must be paid for exactly
        // once.
        Assert.Equal(50000 - TillGear.SmartPosCost - TillGear.ScannerGunCost, director.Purse.Coins);
        director.TillGear.Card.Show();
        shop.Wait(1);                                                     // a second tap so soon would still mean the purchase
        shop.Host.Tap("ScannerGun/Column/Turn/Auto");
        // Switching the scanner off keeps it owned, so it needn't be bought again.
        Assert.Equal((true, false), (director.TillGear.ScannerGunOwned, director.TillGear.ScannerGunOn));
    }

    /// <summary>What the cards tell of stands in the shop.</summary>
    [Fact]
    public void Stars_papers_cups_and_keepsakes_can_be_seen()
    {
        // The counts below come from these fields: three stars, two clippings, a plaque for the
        // streak and one keepsake for the regular's single letter.
        using var shop = new LiveShop(LiveShop.SaveOf(40, """
            ,"level":11,"licenses":["snacks","drinks"],"reputation":150,"starsShown":3,"bestStreak":8,"clippings":["a","b"],
            "regulars":[{"id":"ayse","points":100,"visits":9,"letters":1}]
            """));
        shop.Play();
        Assert.Equal(3, Meshes("FacadeStars", "FacadeStarOn"));
        Assert.Equal(2, Meshes("NoticeClippings", "ClippingSheet"));
        Assert.Equal(1, Meshes("StreakPlaque", "BrassPlaque"));
        Assert.Single(World.Find("KeepsakeShelf")!.Child("Items")!.Children);

        Assert.Contains(shop.Director.Prices.Theme.Title!, World.Find("ThemeText")!.Get<WorldText>()!.Text, StringComparison.Ordinal);

        shop.Director.Album.Record(shop.Director.Catalog.Product("bread"), 1);
        // Cups that aren't earned may hang there inactive, so only active ones count. One loaf
        // earns none, fifty of every bakery product earn exactly one.
        Assert.Equal(0, World.Find("TrophyShelf")!.Children.Count(child => child is { Name: "Cup", Active: true }));
        foreach (var bread in shop.Director.Catalog.Products.Where(product => product.Storage == StorageKind.Bakery))
            shop.Director.Album.Record(bread, 50);
        Assert.Equal(1, World.Find("TrophyShelf")!.Children.Count(child => child is { Name: "Cup", Active: true }));

        shop.Director.Keepsakes.Open();
        shop.Wait(0.5f);
        Assert.NotNull(shop.Director.Hud.ScreenOf("Keepsake_ayse"));

        // Gathers the renderers of the whole prop, however deep they sit, and counts those whose
        // node has the given name.
        static int Meshes(string prop, string mesh)
        {
            List<MeshRenderer> parts = [];
            World.Find(prop)!.Gather(parts);
            return parts.Count(part => part.Node.Name == mesh);
        }
    }

    [Fact]
    public void The_board_of_an_extra_till_reads_open_as_soon_as_somebody_works_there()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(30, ",\"level\":13"));
        shop.Play();
        var director = shop.Director;
        // A till that is placed and committed but has nobody at it reads KAPALI, Turkish for
        // closed.
        var unit = director.Grid.Place(UnitKind.Till, director.Grid.FirstFree(UnitKind.Till, 0))!;
        director.Grid.Commit();
        shop.Wait(0.5f);
        Assert.Contains("KAPALI", unit.Counter!.Sign!.Label!.Text, StringComparison.Ordinal);
        // The post is chosen before hiring, so that the new cashier goes to this till and its sign
        // turns to AÇIK, open.
        director.Hiring.HirePost = director.Tills.Posts.Of(unit.Till);
        director.Hiring.Hire(director.Staff.Candidates(StaffRole.Cashier)[0]);
        shop.Wait(1);
        Assert.Contains("AÇIK", unit.Counter!.Sign!.Label!.Text, StringComparison.Ordinal);
    }
}
