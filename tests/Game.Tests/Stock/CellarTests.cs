/*
 * Checks the cellar from the layout of its racks to the player's way down and back. The first
 * tests need no running shop: Plan lays boxes into bays and Shown writes the result as text. The
 * others start a LiveShop from a save, mostly through Open, and wait after each change of place,
 * because the mode switches at once while the camera is still on its way. TapAt turns a place in
 * the world into a touch on the screen.
 */
namespace Pennyway.Tests.InStock;

public class CellarTests
{
    /// <summary>
    /// Turns each pair of product and number into that many boxes of four units and lays them into
    /// the given number of bays.
    /// </summary>
    static RackPlan Plan(int bays, params (string Id, int Boxes)[] stock)
    {
        var plan = new RackPlan();
        plan.Lay([.. stock.SelectMany(kind => Enumerable.Repeat(new BoxSave { product = kind.Id, units = 4 }, kind.Boxes))], bays,
            PaperShop.Catalog);
        return plan;
    }

    /// <summary>
    /// Writes a stack as product, bay, first place and number of boxes: soda0.3x2 is two boxes of
    /// soda in bay 0 from place 3. A plus marks a stack that continues a lot, and a product the
    /// catalogue does not know leaves its name blank.
    /// </summary>
    static string Shown(RackPlan plan) => string.Join(' ', plan.Stacks.Select(stack => $"{stack.Product?.Id}{stack.Bay}.{stack.From}x{stack.Boxes}{(stack.First ? "" : "+")}"));

    // Products have bays of their own, then boxes close up.
    [Theory]
    [InlineData(2, "pasta0.0x3 soda1.0x3")]
    [InlineData(1, "pasta0.0x3 soda0.3x2")]
    public void Boxes_stand_as_loosely_as_the_rack_allows(int bays, string stacks)
    {
        var plan = Plan(bays, ("soda", 3), ("pasta", 3));
        // A bay holds five boxes. With one bay, three of pasta leave room for two of soda, and the
        // sixth box goes to Loose, which the sum below includes.
        Assert.Equal(stacks, Shown(plan));
        Assert.Equal(6, plan.Stacks.Sum(stack => stack.Boxes) + plan.Loose.Count);
    }

    [Fact]
    public void Departments_keep_apart_and_fill_their_bays_evenly_while_there_is_room()
    {
        // The goods are given in mixed order, so the grouping comes from the plan. Pasta, rice,
        // flour and sugar are split two and two over two bays, and the drinks share the third.
        Assert.Equal("pasta0.0x1 rice0.1x1 flour1.0x1 sugar1.1x1 soda2.0x1 juice2.1x1 lemonade2.2x1", Shown(Plan(3, ("soda", 1), ("pasta", 1), ("lemonade", 1), ("sugar", 1), ("rice", 1), ("juice", 1), ("flour", 1))));
    }

    [Fact]
    public void A_big_lot_runs_on_into_the_next_bay_and_is_counted_once()
    {
        Assert.Equal("pasta0.0x5 pasta1.0x5+ pasta2.0x1+", Shown(Plan(8, ("pasta", 11))));
        Assert.Equal("pasta0.0x1 rice0.1x1 soda1.0x1 milk1.1x1", Shown(Plan(2, ("pasta", 1), ("rice", 1), ("soda", 1), ("milk", 1))));
        // Twelve boxes meet ten places. Pasta takes five and two, the unknown goods get the three
        // places left in bay 1, and two boxes remain loose.
        var full = Plan(2, ("pasta", 7), ("gone", 5));
        Assert.Equal(("pasta0.0x5 pasta1.0x2+ 1.2x3", 2), (Shown(full), full.Loose.Count));
    }

    /// <summary>
    /// The extra fields are pasted into the save as they are, so they must begin with a comma. The
    /// caller disposes of the shop.
    /// </summary>
    static LiveShop Open(int day, string fields = "")
    {
        var shop = new LiveShop(LiveShop.SaveOf(day, ""","seen":["cellar_in"],"level":3,"boxes":[{"product":"pasta","units":9},{"product":"soda","units":5}]""" + fields));
        shop.Play();
        return shop;
    }

    /// <summary>
    /// The place must be in the picture, so the camera has to be at rest before this is called.
    /// </summary>
    static void TapAt(LiveShop shop, Vector3 place)
    {
        var at = shop.Director.View.ToScreen(place);
        shop.Host.Tap(at.X, at.Y);
    }

    [Fact]
    public void The_first_day_has_no_cellar()
    {
        using var shop = Open(1);
        Assert.False(shop.Director.Cellar.InUse);
        // Enter returns true although the player stays in the shop: on day 1 it opens a modal
        // instead. Its result alone does not show that somebody went down.
        Assert.True(shop.Director.Cellar.Enter());
        Assert.Equal((ShopMode.Roam, true), (shop.Director.Mode, shop.Director.Hud.ModalOpen));
    }

    [Fact]
    public void The_shops_buttons_come_once_the_cellar_is_out_of_sight()
    {
        using var shop = Open(3);
        shop.Wait(1);
        var hud = shop.Director.Hud;
        hud.CloseModal(quiet: true);
        // Measured after the modal is closed, as this is the width that the button must regain.
        var usual = Width();
        Assert.True(shop.Director.Cellar.Enter());
        shop.Wait(2);
        shop.Director.Cellar.AnswerBackKey();
        shop.Wait(0.1f);
        // A tenth of a second after leaving, the cellar is still in sight and the button must have
        // no width. It is back 1.5 seconds later.
        Assert.Equal(0, Width());
        shop.Wait(1.5f);
        Assert.Equal(usual, Width(), 0.1f);

        static float Width() => CardKit.ScreenRect((RectNode)World.Find("Order")!).Width;
    }

    [Fact]
    public void Whoever_never_went_down_is_reminded_of_the_button_once()
    {
        // Open is not used here because its save marks cellar_in as seen, and this player must not
        // have been down yet.
        using var shop = new LiveShop(LiveShop.SaveOf(10, ""","boxes":[{"product":"pasta","units":9}]"""));
        shop.Play();
        var director = shop.Director;
        shop.Until(() => director.Hud.HintShowing && director.State.Seen("cellar_way2"), 60, "the reminder");
        shop.Tap(FloorSwitch.DownButton);
        shop.Wait(2);
        Assert.Equal(ShopMode.Cellar, director.Mode);
    }

    [Fact]
    public void The_player_goes_down_buys_a_bay_looks_at_a_stack_and_comes_up_where_the_boxes_are()
    {
        using var shop = Open(3);
        var director = shop.Director;
        var coins = director.Purse.Coins;
        shop.Tap(FloorSwitch.DownButton);
        shop.Wait(2);
        // A CellarShare of 1 means that the camera has arrived below; 0 means that it is back in
        // the shop.
        Assert.Equal((ShopMode.Cellar, 1), (director.Mode, director.Camera.CellarShare));
        var room = World.First<CellarStore>()!;
        Assert.Equal((8, 0), (room.Bays, room.Loose));

        TapAt(shop, room.NextBay);
        shop.Tap("Buy");
        // One step costs 9000 and adds one bay of five places: 8 bays become 9, which makes room
        // for 45 boxes.
        Assert.Equal((45, 9, coins - 9000), (director.Storeroom.Capacity, room.Bays, director.Purse.Coins));
        shop.Wait(1);

        // Aims just above the low board at the start of the rack, where the first stack stands.
        TapAt(shop, new(room.LiftX + CellarStore.RackFromLift, CellarStore.FloorY + CellarStore.LowBoard + 0.1f, -0.45f));
        shop.Wait(1);
        Assert.NotNull(World.Find("GoToShelf"));
        director.Hud.CloseModal();
        shop.Wait(1);

        shop.Host.Press(Key.Escape);
        // The mode changes with the key press itself. The camera and the room need the wait below
        // before the share is 0 and the room is switched off.
        Assert.Equal(ShopMode.Roam, director.Mode);
        shop.Wait(3);
        Assert.Equal((0, false), (director.Camera.CellarShare, room.Node.Active));
    }

    [Fact]
    public void On_a_slow_machine_too_the_veil_hides_the_way_down()
    {
        using var shop = Open(3);
        var camera = shop.Director.Camera;
        Assert.True(shop.Director.Cellar.Enter());
        var veil = World.Find("CellarVeil")!;
        while (camera.CellarShare < 1)
        {
            // Steps of a quarter second imitate a slow machine. Whenever a step lands between 0.1
            // and 0.8 of the way, the veil must be nearly opaque, and it must be gone on arrival.
            shop.Host.Step(0.25);
            if (camera.CellarShare is > 0.1f and < 0.8f) Assert.True(veil.Get<Image>()!.Color.A > 0.8f, $"seen at {camera.CellarShare}");
        }
        Assert.False(veil.Active);
    }

    [Fact]
    public void Whoever_is_below_in_the_evening_ends_the_day_all_the_same()
    {
        using var shop = Open(3);
        var director = shop.Director;
        director.Day.Open();
        Assert.True(director.Cellar.Enter());
        shop.Until(() => director.Day.AfterHours, 900, "the evening");
        // Closing time does not pull the player out of the cellar. The way back comes first, then
        // the shop's own buttons end day 3.
        Assert.Equal(ShopMode.Cellar, director.Mode);
        shop.Tap("CellarBack");
        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director.State.Day == 4, 60, "the next day");
    }

    [Fact]
    public void A_storey_of_many_kinds_shows_the_six_that_its_shelves_want_most()
    {
        // Eight kinds are stored, two more than the stage shows.
        string[] kinds = ["pasta", "rice", "flour", "sugar", "salt", "beans", "lentils", "soda"];
        using var shop = new LiveShop(LiveShop.SaveOf(3, $",\"boxes\":[{string.Join(',', kinds.Select(id => $"{{\"product\":\"{id}\",\"units\":3}}"))}]"));
        shop.Play();
        var (director, pile) = (shop.Director, shop.Director.Storeroom.Pile!);
        Assert.Equal((true, 6), (pile.Showcasing, pile.Staged.Count));
        // Takes the three units of each staged kind, which uses them up. The names are copied
        // first, so the loop holds even if the list changes as goods go.
        foreach (var id in pile.Staged.ToArray()) director.State.Add(director.Catalog.Product(id)!, -3);
        shop.Until(() => !pile.Staging && !pile.StageEmpty, 30, "the other two kinds");
        Assert.Equal(2, pile.ShownCount);
    }

    // A tap on somebody who walks over it is theirs.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_hatchs_front_leaf_leads_down_unless_somebody_stands_before_it(bool somebody)
    {
        // Seven kinds of boxes are more than the six on show, which brings up the showcase whose
        // front leaf is tapped.
        using var shop = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves + ""","seen":["cellar_in"],"boxes":[{"product":"pasta","units":9},{"product":"rice","units":9},{"product":"flour","units":9},{"product":"sugar","units":9},{"product":"salt","units":9},{"product":"beans","units":9},{"product":"soda","units":9}]"""));
        shop.Play();
        var (director, pile) = (shop.Director, shop.Director.Storeroom.Pile!);
        shop.Wait(1);
        director.Hud.CloseModal(quiet: true);
        Assert.True(pile.Showcasing);
        var leaf = pile.Node.Position + new Vector3(0.2f, 0.02f, -0.9f);
        if (somebody)
        {
            director.Day.Open();
            shop.Until(() => director.People.Shoppers.Count > 0, 60, "a shopper");
            // Puts the shopper 0.2 in front of the leaf, so that the tap meets them first and the
            // player stays in the shop.
            director.People.Shoppers[0].Node.Position = leaf - new Vector3(0, 0, 0.2f);
        }
        TapAt(shop, leaf);
        Assert.Equal(somebody ? ShopMode.Roam : ShopMode.Cellar, director.Mode);
    }

    // From its posts' feet to the boards under the ceiling.
    [Theory]
    [InlineData(-0.5f, 0.05f), InlineData(0.3f, 3.2f)]
    public void Wherever_the_lift_is_tapped_it_leads_up(float aside, float high)
    {
        using var shop = Open(3);
        shop.Wait(1);
        shop.Director.Hud.CloseModal(quiet: true);
        Assert.True(shop.Director.Cellar.Enter());
        shop.Wait(2);
        var room = World.First<CellarStore>()!;
        TapAt(shop, new(room.LiftX + aside, CellarStore.FloorY + high, -0.94f));
        Assert.Equal(ShopMode.Roam, shop.Director.Mode);
    }

    [Fact]
    public void Whoever_came_from_upstairs_goes_back_there()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(30, ""","seen":["cellar_in"],"level":20,"floors":2,"boxes":[{"product":"pasta","units":9}]"""));
        shop.Play();
        var director = shop.Director;
        director.Hud.CloseModal();
        // Floors count from 0, so 1 is the upper one. The camera must return to that floor's
        // height and not to the ground floor.
        director.Camera.GoToFloor(1);
        shop.Wait(2);
        Assert.True(director.Cellar.Enter());
        shop.Wait(2);
        Assert.Equal(1, director.Camera.CellarShare);
        shop.Tap("CellarBack");
        shop.Wait(2);
        Assert.Equal((ShopMode.Roam, 1, ShopFloors.Base(1)), (director.Mode, director.ViewFloor, director.Camera.FloorY));
    }

    [Fact]
    public void The_pictures_edge_cuts_no_sign_in_two()
    {
        // Sixteen bought steps make the cellar long enough for the camera to travel 8 to the side.
        using var shop = Open(3, ""","storeroomSteps":16""");
        var (camera, eye) = (shop.Director.Camera, shop.Director.View);
        Assert.True(shop.Director.Cellar.Enter());
        shop.Wait(2);
        var up = World.Find("LiftSign")!;
        var middle = camera.X;
        Assert.True(up.Active);
        // The camera goes sideways in 32 stops. A sign that is still shown must have its left edge
        // inside the picture, so it has to vanish before the picture's edge reaches it.
        for (var x = middle; x < middle + 8; x += 0.25f)
        {
            camera.Roam(x, instant: true);
            shop.Wait(0.1f);
            foreach (var name in (string[])["LiftSign", "DepartmentSign"])
                if (World.Find(name) is { ActiveInTree: true } sign) Assert.InRange(Left(sign), 0, 1);
        }
        Assert.False(up.Active);
        camera.Roam(middle, instant: true);
        shop.Wait(0.5f);
        Assert.True(up.Active);

        // The sign's position is its middle, so half the width of its back is taken off to get the
        // left edge. In view coordinates the picture runs from 0 to 1.
        float Left(Node sign) => eye.ToView(sign.Position - sign.Child("Back")!.Get<SpriteRenderer>()!.Size!.Value.X / 2 * Vector3.UnitX).X;
    }

    /// <summary>
    /// The save counts storeys from 1 while ShopFloors.At counts from 0. The player comes from the
    /// ground floor, so a stocker of storey 1 stays unseen below and one of storey 2 appears.
    /// </summary>
    [Theory]
    [InlineData(1, false), InlineData(2, true)]
    public void Only_staff_who_are_not_at_work_where_the_player_came_from_are_seen_below(int storey, bool seen)
    {
        using var shop = Open(3, $$""","floors":2,"staff":[{"role":0,"name":"Can","wage":2000,"floor":{{storey}}}]""");
        shop.Director.Hud.CloseModal(quiet: true);
        var stocker = shop.Director.Hiring.Crew!.Workers[0];
        // The stocker must have come out and reached the storey first, or the result would not
        // depend on where they work.
        shop.Until(() => !stocker.Inside && ShopFloors.At(stocker.Node.Position.Y) == storey - 1, 60, "the stocker at work");
        Assert.True(shop.Director.Cellar.Enter());
        Assert.Equal(seen, World.Find("CellarHand") != null);
    }

    [Fact]
    public void Standing_in_the_cellar_costs_no_memory()
    {
        using var shop = Open(3);
        var cellar = shop.Director.Cellar;
        cellar.Enter();
        // Lets the way down finish, so that its own allocations are not counted.
        shop.Wait(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Steps the cellar alone and not the whole host, so nothing else is measured. The limit of
        // 600 bytes is one byte a step, which even one small object per step would exceed many
        // times over.
        for (var i = 0; i < 600; i++) cellar.Step();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 600);
    }
}
