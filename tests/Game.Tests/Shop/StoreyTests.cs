/*
 * Plays whole shops with an upper storey: buying it, riding between floors, signs and shelves up
 * there, shoppers, the edit tray, and what is cleared away in the evening. Each test writes its
 * own save as JSON, starts a live shop from it and then taps buttons or calls the director,
 * waiting in game time for the views to settle. Floors count from 0, so the first upper storey is
 * floor 1, although its node is called Storey2. The tests share no state but the constant wall of
 * shelves.
 */
namespace Pennyway.Tests.InShop;

/// <summary>The upper storeys, from the first look to shoppers who ride up.</summary>
public class StoreyTests
{
    /// <summary>
    /// Eight shelves with a gap at cell 4. The one in cell 0 stands where the lift goes, and the
    /// gap gives it somewhere to move.
    /// </summary>
    const string Wall = """
        {"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":20},{"product":"rice","count":20}]},{"fixture":"wall_shelf","cell":1,"atWall":true},{"fixture":"wall_shelf","cell":2,"atWall":true},
        {"fixture":"wall_shelf","cell":3,"atWall":true},{"fixture":"wall_shelf","cell":5,"atWall":true},{"fixture":"wall_shelf","cell":6,"atWall":true},{"fixture":"wall_shelf","cell":7,"atWall":true},{"fixture":"wall_shelf","cell":8,"atWall":true}
        """;

    [Fact]
    public void A_storey_is_seen_offered_bought_and_kept()
    {
        // The larger sum lets the purse pay for a storey and still hold 300000 afterwards.
        var save = LiveShop.SaveOf(40, $$""","level":14,"fixtures":[{{Wall}}]""").Replace("50000", "500000");
        using var shop = new LiveShop(save);
        shop.Play();
        var director = shop.Director;
        Assert.Equal(8, director.Grid.Units.Count);                       // the one in the lift's place moved aside
        Assert.DoesNotContain(director.Grid.Units, unit => unit.Cell == 0);
        // With one floor open, the arrow up leads to the offer instead of a ride.
        shop.Tap("FloorUp");
        shop.Until(() => director.Hud.ModalOpen, 5, "the offer");
        Assert.Equal(0, director.Hud.Roam.Get<CanvasGroup>()!.Alpha);     // no half words beside the card
        shop.Tap("Buy");
        shop.Wait(3);
        Assert.Equal(1, director.Hud.Roam.Get<CanvasGroup>()!.Alpha);
        Assert.Equal(2, director.OpenFloors);
        Assert.Equal(300000, director.Purse.Coins);
        shop.Tap("FloorDown");
        shop.Wait(2);
        Assert.Equal(0, director.ViewFloor);
    }

    [Fact]
    public void The_first_ride_of_a_day_shows_the_best_of_a_storey_and_later_ones_lead_back_to_where_one_stood()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, $$""","level":15,"floors":2,"fixtures":[{{Wall}}]"""));
        shop.Play();
        var camera = shop.Director.Camera;
        shop.Wait(2);                                                     // the view first goes to the till
        camera.Roam(0, instant: true);
        // The camera stood at 0 below, yet the first arrival upstairs is at 3.4: a storey not yet
        // visited that day picks the place itself.
        Assert.Equal(3.4f, Ride("FloorUp"), 2);
        camera.Roam(1, instant: true);
        // Each floor remembers its own place. The ground floor was left at 0 and the upper one at
        // 1, so riding down gives 0 and riding up again gives 1, no longer 3.4.
        Assert.Equal(0, Ride("FloorDown"), 2);
        Assert.Equal(1, Ride("FloorUp"), 2);

        float Ride(string arrow)
        {
            shop.Tap(arrow);
            shop.Wait(2);
            return camera.X;
        }
    }

    [Fact]
    public void The_signs_over_a_lift_and_the_staff_door_belong_to_them()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, $$""","level":15,"floors":2,"fixtures":[{{Wall}}]"""));
        shop.Play();
        var director = shop.Director;
        shop.Wait(2);
        // A card still open from the start would make the check after the tap pass without the
        // door having done anything.
        director.Hud.CloseModal(quiet: true);
        director.Camera.Roam(director.Camera.MinX, instant: true);
        shop.Wait(0.5f);
        // The point lies 0.24 above the door's height, on the sign and not on the door. The camera
        // stands at its left end so that this point is on the screen.
        TapAt(StaffDoor.Doorway with { X = ShopStyle.RoomLeft, Y = GroundFloor.StaffDoorHeight + 0.24f });
        Assert.True(director.Hud.ModalOpen);
        director.Hud.CloseModal(quiet: true);

        var lift = ShopLift.Nearest(0, 0)!;
        director.Camera.Roam(lift.AtOn(0), instant: true);
        shop.Wait(0.5f);
        // The same for the lift: a tap above it, at the height of its sign, must start the ride.
        TapAt(new(lift.AtOn(0), 2.15f, -0.61f));
        shop.Wait(2);
        Assert.Equal(1, director.ViewFloor);

        void TapAt(Vector3 place)
        {
            // The place in the room is turned into a screen point, so the tap takes the same way
            // as a finger and whatever lies in front would catch it.
            var at = director.View.ToScreen(place);
            shop.Host.Tap(at.X, at.Y);
        }
    }

    [Fact]
    public void On_the_way_from_upstairs_to_the_till_both_storeys_stand_there()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, $$""","level":15,"floors":2,"fixtures":[{{Wall}}]"""));
        shop.Play();
        shop.Wait(2);
        var view = shop.Director.View;
        // Asking for the StreetSide as well picks one node by what it carries, and Single fails if
        // there is none or a second.
        var upper = shop.Director.Node.Children.Single(node => node.Name == "Storey2" && node.Get<StreetSide>() != null);
        shop.Director.Camera.GoToFloor(1, instant: true);
        shop.Wait(0.1f);
        Assert.NotNull(view.Cut);                                         // nothing of the floor below
        shop.Director.TillView.Enter();
        shop.Wait(0.1f);
        // Shortly after leaving for the till the camera still passes the upper floor, so that must
        // stay active while the cut that hid the floor below is already lifted. Two seconds later
        // the upper one is gone.
        Assert.Equal((true, true), (upper.Active, view.Cut == null));
        shop.Wait(2);
        Assert.False(upper.Active);
    }

    [Fact]
    public void Who_ended_the_day_upstairs_finds_the_morning_s_boxes_without_a_ride()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, $$""","level":15,"floors":2,"fixtures":[{{Wall}}]"""));
        shop.Play();
        var director = shop.Director;
        shop.CloseDay();
        director.Orders.Add(director.Catalog.Product("pasta"), 1, 100);
        // The camera is left upstairs on purpose; the boxes ordered above arrive on the ground
        // floor.
        director.Camera.GoToFloor(1, instant: true);
        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director.Day.Prepping, 10, "the next morning");
        Assert.Equal((0, false), (director.ViewFloor, director.Camera.FloorMoving));
        // The floor number alone could be right while the camera still glides, so its position is
        // compared over half a second too.
        var stands = director.View.Node.Position;
        shop.Wait(0.5f);
        Assert.True(Vector3.Distance(stands, director.View.Node.Position) < 0.01f);
    }

    [Fact]
    public void Neighbours_upstairs_hang_under_one_board_unless_their_player_named_them()
    {
        const string toys = """
            "floor":1,"atWall":true,"sections":[{"product":"robot"},{"product":"toy_car"},{"product":"kite"},{"product":"puzzle"}]
            """;
        using var shop = new LiveShop(LiveShop.SaveOf(40, $$"""
            ,"level":15,"floors":2,"fixtures":[
            {"fixture":"toy_shelf","cell":1,{{toys}}},
            {"fixture":"toy_shelf","cell":2,{{toys}}},
            {"fixture":"toy_shelf","cell":3,"name":"Oyuncak",{{toys}}}]
            """));
        shop.Play();
        var units = shop.Director.Grid.Shelves;
        // The first two show the same category and share the first one's board. The third has a
        // name from the player and keeps its own, although the word is the same.
        Assert.Equal([0, 0, 2], Boards());

        foreach (var section in units[1].Sections) section.Assign(shop.Director.Catalog.Product("notebook"));
        Assert.Equal([0, 1, 2], Boards());
        // Equal words alone do not join signs: the first is a category, the last a name.
        Assert.Equal(["Oyuncak", "Kırtasiye", "Oyuncak"], units.Select(unit => unit.Sign.Text));

        shop.Director.Signs.SetName(units[0], "Oyuncak");                 // the player's word now, so it joins the one named so before
        shop.Director.Signs.SetName(units[1], "Oyuncak");
        Assert.Equal([0, 0, 0], Boards());
        shop.Director.Signs.SetName(units[2], "Köşemiz");                 // from the shop floor: everything under the board
        Assert.All(units, unit => Assert.Equal("Köşemiz", unit.Sign.Text));

        // For each shelf, the index of the shelf whose sign speaks for it: its own index if it
        // hangs alone, a lower one if it joined a neighbour. A speaker that belongs to no shelf
        // would give -1.
        int[] Boards() => [.. units.Select(unit => units.ToList().FindIndex(other => other.Sign == unit.Sign.Speaker))];
    }

    [Fact]
    public void A_new_shelf_beside_stationery_is_as_it_was_on_trial_until_its_goods_come()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, """
            ,"level":15,"floors":2,"fixtures":[{"fixture":"toy_shelf","cell":1,"floor":1,"atWall":true,"sections":[{"product":"notebook"},{"product":"pencils"}]}]
            """));
        shop.Play();
        var (grid, catalog) = (shop.Director.Grid, shop.Director.Catalog);
        var kind = catalog.Unit("toy_shelf")!;
        // The calls below name a cell but no floor; they work on the floor set here, so it has to
        // come first.
        grid.Floor = 1;
        var trial = grid.OnTrial("Trial", kind, grid.PositionOf(kind, 2));
        var bought = grid.Place(kind, 2)!;
        // The bought unit is still empty and must not have joined its neighbour's board yet, or
        // the shop would look different from what was shown before paying.
        Assert.Equal(Looks(trial), Looks(bought));

        bought.Sections[0].Assign(catalog.Product("notebook"));
        Assert.Equal(grid.Shelves[0].Sign, bought.Sign.Speaker);

        static (Color, string, bool, bool, Vector2) Looks(Unit unit) =>
            (unit.Color, unit.Sign.Text, unit.Sign.Blank, unit.Sign.Visible, unit.Sign.Size);
    }

    [Fact]
    public void An_arrow_tells_of_goods_upstairs_that_a_phone_order_waits_for()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, """
            ,"level":15,"floors":2,"fixtures":[{"fixture":"toy_shelf","cell":1,"floor":1,"atWall":true,"sections":[{"product":"teddy","count":9}]}],
            "phoneOrder":{"name":"Ayşe","day":40,"lines":[{"product":"teddy","want":2,"price":900}]}
            """));
        shop.Play();
        shop.Director.Day.Open();
        List<Label> words = [];
        shop.Until(() =>
        {
            // Gather adds to the list, and this runs again and again until it succeeds, so old
            // labels must go first. The arrow may not exist yet, hence the question mark.
            words.Clear();
            World.Find("FloorUp")?.Gather(words);
            return words.Exists(static word => word.Text == "!");
        }, 5, "a mark on the arrow");
    }

    [Fact]
    public void People_ride_up_for_toys_and_come_back_to_pay()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, """
            ,"level":15,"floors":2,"fixtures":[{"fixture":"toy_shelf","cell":1,"floor":1,"atWall":true,"sections":[{"product":"teddy","count":20},{"product":"ball","count":20}]}]
            """));
        shop.Play();
        var director = shop.Director;
        // Nobody plays the till here, so it has to serve by itself or no sale would be made.
        director.Tills.Auto = true;
        director.Day.Open();
        // Being higher than 2 with something in the basket means the goods were taken upstairs,
        // not just that somebody rode up.
        shop.Until(() => director.People.Shoppers.Any(one => one.Node.Position.Y > 2 && one.BasketCount > 0), 240, "somebody upstairs");
        shop.Until(() => director.Sales.Served > 0, 240, "a toy paid for");
    }

    [Fact]
    public void A_photograph_shows_the_whole_room_of_a_storey_that_nobody_has_visited()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(41, ""","level":15,"floors":2"""));
        shop.Play();                                                      // the title looked at the shop from the street
        shop.Wait(3);
        // Nobody has gone up since the shop opened, so this call alone must bring the room out.
        shop.Director.Storeys.Reveal(1);
        List<MeshRenderer> parts = [];
        shop.Director.Node.Child("Storey2")!.Child("Room")!.Gather(parts);
        // A check over an empty list passes, so the list has to hold something first.
        Assert.NotEmpty(parts);
        Assert.All(parts, part => Assert.False(part.Hidden, part.Node.Name));
    }

    [Fact]
    public void The_edit_tray_follows_the_plan_upstairs()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, """
            ,"level":15,"floors":2,"fixtures":[{"fixture":"toy_shelf","cell":1,"floor":1,"atWall":true}]
            """));
        shop.Play();
        var director = shop.Director;
        director.Editing.EnterBuild();
        Assert.Equal([true, false], Offered());
        // Going to floor 1 in the plan must swap the tray: wall shelves are offered below, toy
        // shelves above.
        director.Plan.GoTo(1, 3);
        Assert.Equal([false, true], Offered());

        bool[] Offered() => [.. new[] { "wall_shelf", "toy_shelf" }.Select(kind => director.Hud.ScreenOf("Unit_" + kind) != null)];
    }

    [Fact]
    public void What_nobody_sees_any_more_is_let_go_in_the_evening()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, """
            ,"level":15,"floors":2,"fixtures":[
            {"fixture":"toy_shelf","cell":1,"floor":1,"atWall":true,"sections":[{"product":"teddy","count":3}]}]
            """));
        shop.Play();
        var director = shop.Director;
        var unit = director.Grid.Shelves[0];
        director.Camera.GoToFloor(1);
        shop.Wait(3);
        // The count with the shelf at its first place is the measure for all later ones.
        var bare = Pieces();
        Assert.True(director.Grid.Move(unit, 3));
        // Looking at the shelf closely gives it price tags, which stay on it, hidden, after the
        // view is left.
        director.ShelfView.EnterShelf(unit);
        shop.Wait(2);
        director.Modes.Leave();
        shop.Wait(2);
        Assert.Equal((bare + 1, true), (Pieces(), Tagged()));             // one more where the shelf was, a hidden one where it is

        // The evening's work is called directly, without playing the day to its end.
        director.Features.Evening(new() { Day = 40 });
        shop.Wait(0.1f);
        Assert.Equal((bare, false), (Pieces(), Tagged()));

        director.Grid.Move(unit, 1);
        shop.Wait(0.1f);
        // The piece that was let go has to be made anew when the shelf uncovers its place again.
        Assert.Equal(bare + 1, Pieces());

        int Pieces()
        {
            List<MeshRenderer> all = [];
            World.Gather(all);
            return all.Count(one => one.Node.Name == "Piece" || one.Node.Parent?.Name == "Piece");
        }
        bool Tagged()
        {
            List<WorldText> texts = [];
            // Hidden texts are searched as well, since the question is whether the tags exist and
            // not whether they can be seen.
            unit.Node.Gather(texts, inactive: true);
            return texts.Exists(text => text.Node.Parent!.Name == "PriceTag");
        }
    }
}
