/*
 * Drives the flat through the interface of a running shop: buttons are tapped by name, time is let
 * pass, and then the flat's state, the nodes on the screen and the cameras are compared. Tests of
 * single features start from BelowTheFlat, or from WherePoufWaits when one piece has to wait in
 * the tray, and go up with Home.Enter. Pieces usually come by Flat.Give and then
 * Hands.PlaceFromTray, in this order, since a piece has to be owned before it can be placed. The
 * first test lets a robot play instead and carries its files over into a second host.
 */
namespace Pennyway.Tests.InHome;

/// <summary>The flat in the running game.</summary>
public class UpstairsTests
{
    /// <summary>
    /// Plays in one host, copies its files into memory and starts a second host from them. The flat
    /// and the purse must come out equal, so whatever the robot did upstairs has to be in the files
    /// by the time they are copied.
    /// </summary>
    [Fact]
    public void The_robot_furnishes_a_room_and_finds_it_so_after_the_power_went()
    {
        Dictionary<string, byte[]> disk;
        string[] furniture;
        long coins;
        using (var host = new HeadlessHost(seed: 2))
        {
            var player = new ShopRobot(new(host));
            player.Begin();
            player.PlayDay();
            var shop = player.Shop;
            // The condition is turned into a text or null so that a failure says what was wrong.
            Assert.Null(World.Find("Home") is { ActiveInTree: true } ? "a button for a flat that isn't open" : null);

            // Day and level are both set to where the flat opens; the level can't be written
            // directly and is reached by adding progress until it is high enough.
            shop.State.Data.day = Upstairs.OpensOnDay;
            while (shop.Progress.Level < Upstairs.OpensAtLevel) shop.Progress.Add(100);
            shop.Purse.Earn(500000, MoneyReason.Cheat);                               // the robot buys shelves first
            var time = 0f;
            Assert.True(player.Until(() =>
            {
                // Takes the clock at the first look that finds the shop in home mode; zero means
                // not taken yet. If the robot never went up, time stays 0 and the comparison below
                // fails.
                if (shop.Mode == ShopMode.Home && time == 0) time = Time.Now;
                return shop.Home.Flat.Placed.Count > 5;
            }, 120), player.Situation);
            Assert.Equal(time, Time.Now);                                 // the shop stands still meanwhile
            Assert.True(player.Until(() => shop.Mode == ShopMode.Roam, 20), player.Situation);
            Assert.True(shop.View.Enabled);
            (furniture, coins) = (Told(shop), shop.Purse.Coins);
            // The files are read after this wait and while the host still lives; copied earlier,
            // they could lack the last changes to the flat and the purse.
            new Hands(host).Wait(1);                                      // the writer has its moment
            disk = Files.In("").ToDictionary(name => name, name => Files.Read(name)!);
            Assert.Empty(host.Faults);
        }

        using (var host = new HeadlessHost())
        {
            // The files have to be there before Begin, which starts the shop from them.
            foreach (var (name, bytes) in disk) Files.Write(name, bytes);
            var player = new ShopRobot(new(host));
            player.Begin();
            Assert.Equal(furniture, Told(player.Shop));
            Assert.Equal(coins, player.Shop.Purse.Coins);
            Assert.True(player.Shop.State.Perks.FriendshipBonus > 0);
        }
    }

    /// <summary>
    /// The flat is hinted at on two different days at most. Day one gives true and then false, day
    /// two gives true, and day three gives false because two hints have been used up.
    /// </summary>
    [Fact]
    public void Who_never_went_up_is_told_of_the_flat_twice()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(8, ""","level":9"""));
        shop.Play();
        var home = shop.Director.Home;
        // Hints that the save or the start of play brought along would count towards the two.
        home.Flat.Save.hints.Clear();
        Assert.True(home.Hint());
        Assert.False(home.Hint());                                        // not twice on one day
        shop.Director.State.Data.day++;
        Assert.True(home.Hint());
        shop.Director.State.Data.day++;
        Assert.False(home.Hint());
    }

    /// <summary>
    /// Both rooms are opened but left empty, so nothing but the room itself changes between the two
    /// rounds. A title that is renewed just when the furniture differs would still read Bedroom in
    /// the second.
    /// </summary>
    [Fact]
    public void The_title_names_the_room_one_went_to_even_if_it_is_as_bare_as_the_last()
    {
        using var shop = BelowTheFlat(level: 9);
        var home = shop.Director.Home;
        home.Flat.OpenUp(HomeRooms.Bedroom);
        home.Flat.OpenUp(HomeRooms.Kitchen);
        Assert.True(home.Enter());
        foreach (var room in new[] { HomeRooms.Bedroom, HomeRooms.Kitchen })
        {
            home.Stage.ShowRoom(room);
            shop.Wait(1);
            Assert.Equal(home.Flat.RoomAt(room).Name, World.Find("HomeTitle")!.Find<Label>()!.Text);
        }
    }

    [Fact]
    public void A_shelf_is_looked_through_by_kind_also_after_the_few_pieces_that_wait()
    {
        using var shop = BelowTheFlat(level: 9);
        // The tray starts with a piece that waits, which is the state from which choosing a room
        // and then a kind has to lead to the shelf.
        shop.Director.Home.Flat.Give(shop.Director.Catalog.Piece("pouf")!);
        Assert.True(shop.Director.Home.Enter());
        shop.Wait(1);
        foreach (var control in new[] { "HomeRoom_living", "HomeKind_Lamp" })
        {
            shop.Tap(control);
            shop.Wait(0.5f);
        }
        // A lamp that isn't owned is offered and a chair is not, so the kind filters the whole
        // shelf and not just what waits.
        Assert.NotNull(World.Find("HomeItem_lamp_table"));
        Assert.Null(World.Find("HomeItem_chair_dining"));
    }

    /// <summary>
    /// Colours have to follow the purse without a further tap. The purse is emptied, filled and
    /// emptied again, once in front of the button that buys a style and once in front of the plan's
    /// room chips.
    /// </summary>
    [Fact]
    public void What_the_purse_allows_shows_as_soon_as_money_comes_in()
    {
        using var shop = BelowTheFlat(level: 12);
        var director = shop.Director;
        // Enter comes first, and && leaves the purse alone if it fails. Paying out the full amount
        // brings the purse to zero, so the style can't be afforded.
        Assert.True(director.Home.Enter() && director.Purse.Pay((int)director.Purse.Coins, MoneyReason.Cheat));
        shop.Tap("HomeStyle");
        shop.Tap("HomeTry_3");
        Assert.Equal(Palette.Disabled, Color("HomeTryBuy"));
        director.Purse.Earn(1_000_000, MoneyReason.Cheat);
        shop.Wait(0.1f);
        Assert.Equal(Palette.Coral, Color("HomeTryBuy"));

        shop.Tap("HomeTryCancel");
        shop.Tap("HomeRoom_all");
        shop.Until(() => World.Find("HomeChip_kitchen") is { ActiveInTree: true }, 5, "the plan");
        Assert.Equal(Palette.Mustard, Color("HomeChip_kitchen"));
        director.Purse.Pay((int)director.Purse.Coins, MoneyReason.Cheat);
        shop.Wait(0.1f);
        Assert.NotEqual(Palette.Mustard, Color("HomeChip_kitchen"));

        // Reads the colour of the image that the button tints, not that of a label on it; it
        // throws if the button isn't found or has no target.
        static Color Color(string button) => ((Image)World.Find(button)!.Get<Button>()!.Target!).Color;
    }

    /// <summary>
    /// The flat is open while Time.Scale is 0, so effects that ran on scaled time would freeze at
    /// their first frame. Two are watched: the text that floats over a new piece and the pulse of
    /// the perks button.
    /// </summary>
    [Fact]
    public void What_cheers_in_the_flat_does_so_while_the_shop_stands_still()
    {
        using var shop = BelowTheFlat(level: 12);
        var home = shop.Director.Home;
        Assert.True(home.Enter());
        shop.Wait(1);
        var lamp = shop.Director.Catalog.Piece("lamp_floor")!;
        home.Flat.Give(lamp);
        Assert.True(home.Stage.Hands.PlaceFromTray(lamp));
        shop.Wait(0.4f);
        Assert.Equal(0, Time.Scale);
        // After 0.4 seconds the text has grown to about its full size; a frozen one would still
        // have its starting scale. One second later it must be gone.
        Assert.InRange(World.Find("Float")!.Scale.X, 0.9f, 1.1f);         // "Keyif +N" over the new piece
        shop.Wait(1);
        Assert.Null(World.Find("Float"));

        var button = World.Find("HomePerks")!;
        // Five seats are given and the same five are placed further down, since both queries take
        // the first five of the catalogue in its order.
        foreach (var piece in shop.Director.Catalog.Furniture.Where(piece => piece.Kind == HomeKind.Seating).Take(5)) home.Flat.Give(piece);
        List<float> wide = [];
        var seats = shop.Director.Catalog.Furniture.Where(piece => piece.Kind == HomeKind.Seating);
        foreach (var piece in seats.Take(5)) home.Stage.Hands.PlaceFromTray(piece);
        // The pulse is short, so the width is sampled ten times over half a second and one sample
        // that is off by more than 0.02 is enough. Looking once at the end could find the button
        // back at 1.
        for (var i = 0; i < 10; i++)
        {
            shop.Wait(0.05f);
            wide.Add(button.Scale.X);
        }
        Assert.Contains(wide, width => MathF.Abs(width - 1) > 0.02f);     // a tier was reached
    }

    /// <summary>
    /// The light is sent to hour 8 and is still on its way, as the first check makes sure. Going up
    /// has to finish that change at once, because the shop's time stands still upstairs.
    /// </summary>
    [Fact]
    public void Whoever_goes_up_at_dawn_finds_the_flat_in_the_morning_s_light()
    {
        using var shop = BelowTheFlat(level: 12);
        var light = shop.Director.Light!;
        light.GoTo(8, 2);
        Assert.NotEqual(8, light.Hour);
        Assert.True(shop.Director.Home.Enter());
        Assert.Equal(8, light.Hour);
    }

    /// <summary>
    /// Opening and closing the style panel changes the space left for the room, and the camera has
    /// to glide there. At 30 frames a second, 0.25 m in a frame allows 7.5 m per second; a jump to
    /// the new place would be a single larger step.
    /// </summary>
    [Fact]
    public void The_view_of_a_room_never_jumps_when_the_display_needs_its_place()
    {
        using var shop = BelowTheFlat(level: 12);
        var home = shop.Director.Home;
        Assert.True(home.Enter());
        shop.Wait(2);
        var eye = home.Stage.Camera.Node;
        foreach (var control in new[] { "HomeStyle", "HomeTryCancel" })
        {
            // Taken before the tap, so that a jump made by the tap itself is caught in the first
            // round.
            var before = eye.Position;
            shop.Tap(control);
            for (var i = 0; i < 30; i++)
            {
                Assert.True(Vector3.Distance(before, eye.Position) < 0.25f,
                    $"{control}: {Vector3.Distance(before, eye.Position)} m in a frame");
                before = eye.Position;
                shop.Wait(1 / 30f);
            }
        }
    }

    /// <summary>
    /// The same gestures are used upstairs and downstairs. In the flat they must move the room's
    /// camera and leave the shop's where it was; after the way back the wheel must reach the shop's
    /// camera again, which shows that input wasn't simply switched off.
    /// </summary>
    [Fact]
    public void Fingers_in_the_flat_leave_the_shop_s_view_where_it_was()
    {
        using var shop = BelowTheFlat(level: 12);
        var (home, hands, middle) = (shop.Director.Home, new Hands(shop.Host), new Vector2(Screen.Width, Screen.Height) / 2);
        var before = shop.Director.View.Node.Position;
        Assert.True(home.Enter());
        shop.Wait(1);
        var room = home.Stage.Camera.Node.Position;
        hands.Swipe(middle, middle - new Vector2(200, 0));
        hands.Wheel(middle, 3);
        shop.Wait(1);
        Assert.NotEqual(room, home.Stage.Camera.Node.Position);
        shop.Tap("HomeBack");
        shop.Wait(2);
        Assert.True(Vector3.Distance(before, shop.Director.View.Node.Position) < 0.01f);
        hands.Wheel(middle, 3);
        shop.Wait(1);
        Assert.NotEqual(before, shop.Director.View.Node.Position);        // downstairs they move it again
    }

    /// <summary>
    /// The middle of the placed piece is projected onto the screen and has to lie left of the panel
    /// with the actions. The balcony is opened for this and shown before the piece is placed, since
    /// the piece goes into the room on view.
    /// </summary>
    [Fact]
    public void A_piece_out_of_the_tray_stands_where_no_button_covers_it()
    {
        using var shop = BelowTheFlat(level: 12);
        var (home, chest) = (shop.Director.Home, shop.Director.Catalog.Piece("nightstand")!);
        home.Flat.OpenUp(HomeRooms.Balcony);
        home.Flat.Give(chest);
        Assert.True(home.Enter());
        home.Stage.ShowRoom(HomeRooms.Balcony);
        shop.Wait(1);
        Assert.True(home.Stage.Hands.PlaceFromTray(chest));
        shop.Wait(1);
        var at = home.Stage.Camera.ToScreen(home.Stage.Origin + home.Flat.Pose(home.Stage.Hands.Piece!).Center);
        Assert.InRange(at.X, 0, CardKit.ScreenRect((RectNode)World.Find("HomeActions")!).Min.X);
    }

    // `door`: of the doll's house on the card. `has`: stands in the flat already.
    [Theory]
    [InlineData(0, "", HomeRooms.Bedroom, "HomeItem_lux_bed")]
    [InlineData(0, "bed_single bedroom", HomeRooms.Bedroom, "HomeItem_pack_sofa")]
    [InlineData(1, "", HomeRooms.Living, "HomeRoomBuy")]
    [InlineData(2, "", HomeRooms.Living, "HomeItem_pack_sofa")]
    [InlineData(4, "", HomeRooms.Living, "HomeItem_lux_cat_palace")]
    [InlineData(4, "lux_cat_palace living", HomeRooms.Living, "HomeItem_cat_bowls/HomeBuy")]
    [InlineData(5, "", HomeRooms.Living, "HomeItem_desk_study/HomeBuy")]
    [InlineData(5, "desk_study bedroom", HomeRooms.Bedroom, "HomeItem_pack_sofa")]
    public void Each_bonus_of_the_flat_leads_to_what_it_still_wants(int door, string has, int room, string shows)
    {
        using var shop = BelowTheFlat(level: 12);
        var home = shop.Director.Home;
        home.Flat.OpenUp(HomeRooms.Bedroom);
        Assert.True(home.Enter());
        // An empty text splits into one part and doesn't match, so nothing is placed. "bed_single
        // bedroom" gives an id and a room.
        if (has.Split(' ') is [var id, var where])
        {
            var piece = shop.Director.Catalog.Piece(id)!;
            if (!piece.Given) home.Flat.Give(piece);
            // The piece goes straight into the list, past the hands and their checks, so the perks
            // have to be recomputed by hand before the card is opened.
            home.Flat.Placed.Add(new() { id = id, room = where, x = 3, z = 3 });
            shop.Director.State.Perks.Recompute();
        }
        // The same door is tried from within a room and from the plan. The living room is shown
        // first in both rounds, which undoes where the last round led.
        foreach (var fromPlan in new[] { false, true })
        {
            home.Stage.ShowRoom(HomeRooms.Living);
            shop.Wait(0.5f);
            if (fromPlan) home.Stage.ShowPlan();
            shop.Wait(1.5f);
            shop.Tap("HomePerks");
            shop.Wait(0.5f);
            List<Button> doors = [];
            World.Gather(doors);
            // Doors are counted in the order in which they are gathered, among buttons that sit
            // directly under a HomePerk node.
            doors.Where(one => one.Node.Parent?.Name == "HomePerk").ElementAt(door).Click();
            shop.Wait(1.5f);
            Assert.True(World.Find(shows) is { ActiveInTree: true }, $"{shows} {(fromPlan ? "from the plan" : "from the room")}");
            // A door to a piece leaves the plan and shows the room it belongs in. The offer to buy
            // a room keeps the view it was opened from, so there the plan stays if the round began
            // with it.
            Assert.Equal(shows == "HomeRoomBuy" ? fromPlan : false, home.Stage.Overview);
            if (shows != "HomeRoomBuy") Assert.Equal(room, home.Stage.Room);
            shop.Director.Hud.CloseModal();
        }
    }

    /// <summary>Also when what waited in the tray has just found its place.</summary>
    [Fact]
    public void Another_room_shows_its_own_pieces_unless_some_wait_in_the_tray()
    {
        using var shop = WherePoufWaits(out var home, out var pouf);
        // The pouf still waits when the kitchen is shown first, so the tray goes on offering it
        // there. Once it stands in the living room nothing waits, and the kitchen has to offer
        // pieces of its own kind.
        home.Flat.OpenUp(HomeRooms.Kitchen);
        home.Stage.ShowRoom(HomeRooms.Kitchen);
        shop.Wait(1);
        Assert.True(World.Find("HomeItem_pouf") is { ActiveInTree: true });
        home.Stage.ShowRoom(HomeRooms.Living);
        shop.Wait(1);
        Assert.True(home.Stage.Hands.PlaceFromTray(pouf));
        home.Stage.ShowRoom(HomeRooms.Kitchen);
        shop.Wait(1);
        Assert.Contains(shop.Director.Catalog.Furniture, static item => item.Kind == HomeKind.Kitchen && World.Find("HomeItem_" + item.Id) != null);
    }

    /// <summary>
    /// The button to the flat pulses until the first visit and then keeps still.
    /// </summary>
    [Fact]
    public void The_house_on_the_way_up_hops_until_somebody_went()
    {
        using var shop = BelowTheFlat(level: 9);
        var home = shop.Director.Home;
        Assert.True(Hops());
        Assert.True(home.Enter());
        shop.Wait(1);
        shop.Tap("HomeBack");
        shop.Wait(1);
        Assert.False(Hops());

        bool Hops()
        {
            List<Button> buttons = [];
            World.Gather(buttons);
            var house = buttons.Find(one => one.Node.Name == "Home")!.Node;
            var hops = false;
            // Watches for 80 × 0.05 = 4 seconds, long enough to meet a hop that comes with pauses.
            // The loop runs to its end even after a hop was seen.
            for (var i = 0; i < 80; i++)
            {
                shop.Wait(0.05f);
                hops |= MathF.Abs(house.Scale.X - 1) > 0.02f;
            }
            return hops;
        }
    }

    /// <summary>
    /// One pouf waits already, so the buy button is reached through HomeMore; the purchase brings
    /// the spare copies from 1 to 2.
    /// </summary>
    [Fact]
    public void While_a_copy_waits_another_can_be_bought()
    {
        using var shop = WherePoufWaits(out var home, out var pouf);
        shop.Tap("HomeItem_pouf/HomeMore");
        shop.Tap("HomeItem_pouf/HomeBuy");
        Assert.Equal(2, home.Flat.Spare(pouf));
    }

    [Fact]
    public void A_double_tap_neither_buys_nor_sells_a_piece()
    {
        using var shop = WherePoufWaits(out var home, out var pouf);
        shop.Tap("HomeItem_pouf/HomeMore");
        // Host.Tap follows straight on the first tap and must buy nothing, while the same button
        // pressed with shop.Tap does buy in the test before this.
        shop.Host.Tap("HomeItem_pouf/HomeBuy");
        Assert.Equal(1, home.Flat.Spare(pouf));

        Assert.True(home.Stage.Hands.PlaceFromTray(pouf));
        shop.Tap("HomeSell");
        // The first tap on the button asks and a later one confirms. A second tap that comes too
        // soon must neither sell nor take the question back, as the third one then sells.
        shop.Host.Tap("HomeSell");
        Assert.Contains(home.Flat.Placed, static piece => piece.id == "pouf");
        shop.Tap("HomeSell");
        Assert.DoesNotContain(home.Flat.Placed, static piece => piece.id == "pouf");
    }

    /// <summary>
    /// The question belongs to the piece that was in hand when it was asked. With a second pouf in
    /// hand the next tap asks afresh, so both poufs still stand.
    /// </summary>
    [Fact]
    public void A_sale_asked_for_one_piece_isnt_answered_for_another()
    {
        using var shop = WherePoufWaits(out var home, out var pouf);
        Assert.True(home.Stage.Hands.PlaceFromTray(pouf));
        shop.Tap("HomeSell");
        home.Flat.Give(pouf);
        Assert.True(home.Stage.Hands.PlaceFromTray(pouf));
        shop.Tap("HomeSell");
        Assert.Equal(2, home.Flat.Placed.Count(static piece => piece.id == "pouf"));
    }

    /// <summary>Each seat makes the next one worth less.</summary>
    [Fact]
    public void What_the_tray_promises_holds_after_every_piece()
    {
        using var shop = WherePoufWaits(out var home, out var pouf);
        home.Flat.Give(pouf);                                             // with the last that waits all cards are laid anew
        shop.Tap("HomeRoom_living");
        shop.Wait(0.5f);
        // Two poufs waited and one remains, so the cards are kept and their texts have to be
        // renewed where they are.
        Assert.True(home.Stage.Hands.PlaceFromTray(pouf));
        shop.Wait(0.5f);
        var seats = 0;
        foreach (var piece in shop.Director.Catalog.Furniture)
        {
            // Pieces without a card on the present shelf are passed over. The count of seats at
            // the end keeps the loop from passing with hardly anything compared.
            if (World.Find($"HomeItem_{piece.Id}/Face/Comfort/Text") is not { } tag) continue;
            Assert.Equal($"+{home.Flat.Gain(HomeRooms.Living, piece)}", tag.Get<Label>()!.Text);
            if (piece.Kind == HomeKind.Seating) seats++;
        }
        Assert.True(seats > 2);
    }

    [Fact]
    public void The_first_time_a_card_promises_less_its_reason_is_told()
    {
        using var shop = BelowTheFlat(level: 12);
        const string reason = "Çeşit konfor getirir: aynı türün ikincisi daha az sayılır";
        var (home, plant) = (shop.Director.Home, shop.Director.Catalog.Piece("plant_ficus")!);
        // With the given pieces out of the tray, nothing of them waits there when the plants are
        // looked through.
        LeaveNothingPacked(shop);
        Assert.True(home.Enter());
        shop.Wait(1);
        shop.Tap("HomeKind_Plant");
        shop.Wait(0.5f);
        var promised = home.Flat.Gain(HomeRooms.Living, plant);
        home.Flat.Give(plant);
        Assert.True(home.Stage.Hands.PlaceFromTray(plant));
        // The gain has to drop but stay at 1 or more; without a drop there would be no reason to
        // tell.
        Assert.InRange(home.Flat.Gain(HomeRooms.Living, plant), 1, promised - 1);
        shop.Until(Told, 10, "the reason");

        bool Told() => shop.Director.Hud.Toasts.ShownLine?.Find<Label>()?.Text == reason;
    }

    /// <summary>
    /// Check must find nothing in a fresh flat and report a broken one in words. A table is doubled
    /// on its own cells, which breaks both the rules of placing and the count of what is owned.
    /// </summary>
    [Fact]
    public void A_flat_that_can_t_be_is_told()
    {
        using var shop = BelowTheFlat(level: 12);
        var home = shop.Director.Home;
        Assert.True(home.Enter());
        Assert.Empty(home.Check());
        var table = home.Flat.Placed.Single(placed => placed.id == "table_small");
        home.Flat.Placed.Add(table.Copy());                               // one bought, two on the same cells
        string[] faults = ["can't be", "the player has 1", "gone"];
        // Reduces a finding to the fragment it contains, so the test doesn't hang on the full
        // wording. A finding with none of the three makes First throw and fails the test.
        var found = home.Check().Select(finding => faults.First(finding.What.Contains));
        // The two tables block each other, which gives one finding for either of them, and then
        // comes the count: two stand where one is owned.
        Assert.Equal(["can't be", "can't be", "the player has 1", "gone"], found);
        // Takes the copy out again, so the flat is in order when the shop is disposed.
        home.Flat.Placed.RemoveAt(home.Flat.Placed.Count - 1);
    }

    [Fact]
    public void Calm_taps_on_the_sell_button_sell_one_piece_and_not_what_stood_behind_the_button()
    {
        using var shop = BelowTheFlat(level: 12);
        var (home, hands) = (shop.Director.Home, new Hands(shop.Host));
        Assert.True(home.Enter());
        shop.Wait(1);
        var (stage, pouf) = (home.Stage, shop.Director.Catalog.Piece("pouf")!);
        HomePlaced[] both = [Bring(), Bring()];
        var button = CardKit.MiddleOf((RectNode)World.Find("HomeSell")!);
        stage.Hands.Choose(null);
        var room = home.Flat.RoomAt(stage.Room);
        // The predicate moves the second pouf from cell to cell until a pick at the middle of the
        // button hits it. Contains stops at the first match and so leaves the pouf there. With 10
        // columns, cell 23 would be x 3, z 2.
        Assert.Contains(Enumerable.Range(0, room.Columns * room.Rows), cell =>
        {
            (both[1].x, both[1].z) = (cell % room.Columns, cell / room.Columns);
            stage.Pieces.Sync();
            return stage.Pieces.Pick(stage.Eye.At(button)) == both[1];
        });

        stage.Hands.Choose(both[0]);
        shop.Wait(1);
        // Six taps 0.7 seconds apart: they are slow enough to ask and to confirm, and the rest
        // land where the button was. These must not pick up the second pouf that now lies open
        // under the finger.
        for (var i = 0; i < 6; i++)
        {
            hands.Tap(button);
            hands.Wait(0.7);
        }
        Assert.Equal([both[1]], home.Flat.Placed.Where(both.Contains));
        Assert.Null(stage.Hands.Piece);

        hands.Wait(1.5);                                                  // now it is meant
        hands.Tap(button);
        Assert.Same(both[1], stage.Hands.Piece);

        HomePlaced Bring()
        {
            home.Flat.Give(pouf);
            Assert.True(stage.Hands.PlaceFromTray(pouf));
            shop.Wait(0.5f);
            return stage.Hands.Piece!;
        }
    }

    // In the shop, the morning's card put away.
    static LiveShop BelowTheFlat(int level)
    {
        var shop = new LiveShop(LiveShop.SaveOf(8, $""","level":{level}"""));
        shop.Play();
        shop.Wait(1.5f);
        shop.Director.Hud.CloseModal(quiet: true);
        return shop;
    }

    // What everybody has from the start is out of the way, on the balcony.
    static void LeaveNothingPacked(LiveShop shop)
    {
        // The pieces are put into the list directly, without opening the balcony or looking for a
        // free cell. Done before a piece is given, this leaves that one alone in the tray.
        foreach (var piece in shop.Director.Catalog.Furniture)
            if (piece.Given) shop.Director.Home.Flat.Placed.Add(new() { id = piece.Id, room = "balcony" });
    }

    // Upstairs, before a tray with one piece in it.
    static LiveShop WherePoufWaits(out Upstairs home, out HomeItem pouf)
    {
        var shop = BelowTheFlat(level: 12);
        LeaveNothingPacked(shop);
        (home, pouf) = (shop.Director.Home, shop.Director.Catalog.Piece("pouf")!);
        home.Flat.Give(pouf);
        Assert.True(home.Enter());
        shop.Wait(1);
        return shop;
    }

    /// <summary>
    /// One line for a piece, with its turn, its tint and what it stands on, so that two flats can
    /// be compared as plain text. The order of the pieces counts too.
    /// </summary>
    static string[] Told(ShopDirector shop) => [.. shop.Home.Flat.Placed.Select(piece => $"{piece.id} {piece.room} {piece.x} {piece.z} {piece.turn} {piece.tint} {piece.on?.id}")];
}
