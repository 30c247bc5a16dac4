/// <summary>`home out/`: the flat above the shop, furnished as somebody would after a few weeks, by day and in the evening.
/// `home out/ kitchen` shows only that room; `bare` leaves the rooms as one finds them, `locked` all but the first unbought,
/// `tray` opens the tray, `seats` shows who lives there on each seat, one after the other; texts that can't be read are told.
/// `--day 22 --rain` shows winter and snow.</summary>
static class HomeViews
{
    /// <summary>
    /// Hours are decimal, so 18.5 is half past six. The name becomes the end of each picture's file
    /// name.
    /// </summary>
    static readonly (float Hour, string Name)[] hours = [(12.5f, "noon"), (18.5f, "evening")];

    // For each room what stands there: kind, cells from the left and from the front, quarter turns, tint.
    // Then what hangs, wherever there is a hook.
    static readonly ((string Id, int X, int Z, int Turn, int Tint)[] Stands, string[] Hangs)[] rooms =
    [
        ([
            ("rug_oval", 4, 3, 0, 1), ("sofa_corner", 4, 7, 0, 0), ("table_coffee", 5, 4, 0, 2), ("armchair_cozy", 9, 4, 1, 0), ("lamp_arc", 8, 8, 0, 0),
            ("plant_ficus", 3, 8, 0, 0), ("bookshelf", 1, 8, 0, 0),
            ("cat_tree", 10, 8, 0, 1), ("plant_monstera", 0, 5, 0, 1), ("pouf", 3, 5, 0, 2), ("cat_bed", 8, 2, 0, 1), ("decor_globe", 0, 8, 0, 0),
            ("chair_rocking", 1, 2, 3, 1), ("decor_record", 11, 2, 1, 0),
        ], ["wall_landscape", "wall_photos", "wall_clock", "lamp_string", "plant_hanging", "wall_mirror"]),
        ([
            ("bed_canopy", 2, 4, 0, 0), ("nightstand", 1, 7, 0, 2), ("lamp_table", 1, 7, 0, 2), ("nightstand", 5, 7, 0, 2), ("decor_books", 5, 7, 0, 0),
            ("dresser", 6, 7, 0, 1), ("decor_vase", 7, 7, 0, 0), ("plant_ficus", 9, 7, 0, 0),
            ("rug_heart", 5, 3, 0, 0), ("toy_chest", 0, 4, 3, 0), ("armchair_cozy", 7, 4, 1, 3), ("cat_bed", 5, 2, 0, 0), ("decor_train", 2, 2, 0, 0), ("lamp_lantern", 0, 6, 0, 0),
        ], ["lamp_string", "wall_pennants", "wall_photos", "wall_mirror"]),
        ([
            ("kitchen_fridge", 0, 7, 0, 1), ("kitchen_dishrack", 2, 7, 0, 0), ("kitchen_sink", 4, 7, 0, 0), ("kitchen_stove", 6, 7, 0, 0),
            ("bar_cart", 8, 7, 0, 0), ("table_dining", 3, 3, 0, 0), ("chair_dining", 3, 5, 0, 0),
            ("chair_dining", 6, 5, 0, 2), ("chair_dining", 2, 3, 3, 1), ("chair_dining", 7, 3, 1, 0), ("plant_flowers", 5, 3, 0, 0), ("cat_bowls", 8, 3, 0, 0),
            ("rug_runner", 3, 2, 0, 1), ("stool_round", 9, 5, 0, 0), ("plant_monstera", 0, 4, 0, 1),
        ], ["wall_shelf", "wall_clock", "plant_hanging", "lamp_sconce", "wall_cork"]),
        ([
            ("plant_lemon", 10, 3, 0, 0), ("bench_window", 4, 4, 0, 1), ("rug_oval", 4, 1, 0, 1), ("table_coffee", 5, 2, 0, 1), ("chair_rocking", 8, 1, 1, 0),
            ("lamp_lantern", 7, 4, 0, 0), ("plant_herbs", 8, 4, 0, 0), ("plant_monstera", 1, 3, 0, 2),
            ("decor_books", 6, 3, 0, 1), ("cat_post", 3, 4, 0, 0), ("beanbag", 2, 1, 3, 2), ("plant_flowers", 0, 4, 0, 1),
        ], ["lamp_string", "plant_hanging"]),
    ];

    /// <summary>
    /// Prepares the flat once, then visits it at each of the hours and photographs the rooms asked
    /// for and the plan. Gives 1 if the flat can't be entered in time, otherwise 0.
    /// </summary>
    public static int Photograph(string folder, int seed, string language, GrownShop grown, bool rain, string[] only)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var shop = host.Play(grown, out var hands).Shop;
        hands.Wait(4);
        shop.Hud.CloseModal();
        if (rain) shop.Rain.LetFall(true);
        var flat = shop.Home.Flat;
        flat.Save.visits = 5;
        flat.Furnish();
        for (int room = 0; room < HomeRooms.Count; room++)
        {
            // With `locked` no room is opened or furnished here; the picture loop below then
            // passes over every room that isn't open by itself.
            if (only.Contains("locked")) continue;
            flat.OpenUp(room);
            if (!only.Contains("bare")) Furnish(shop, room);
        }
        // What remains after the switches are rooms, or `plan`. Nothing left means everything:
        // `tray` alone shows all rooms and the plan, `kitchen tray` just the kitchen.
        string[] asked = [.. only.Where(word => word is not ("bare" or "tray" or "locked" or "seats"))];
        foreach (var (hour, name) in hours)
        {
            // Turns the hour into time passed since opening, as a share of the day's length: the
            // opening hour gives 0, and HoursOpen later gives the whole Length. The clock is then
            // made to jump there, before the flat is entered.
            shop.Day.GoOn(shop.Day.Length * (hour - DayClock.OpeningHour) / DayClock.HoursOpen, 0, 0);
            shop.Clock.Jump(open: true);
            // Enter is tried again and again until it succeeds, for 60 seconds at most.
            if (!hands.Until(() => shop.Home.Enter(), 60)) return 1;
            // Seats are shown at the first hour only, since this returns before the evening's
            // turn. Rooms and plan are left out too.
            if (only.Contains("seats"))
            {
                foreach (var seat in shop.Catalog.Furniture.Where(static piece => piece.Kind is HomeKind.Seating or HomeKind.Bed))
                    Sit(seat);
                return 0;
            }
            for (int room = 0; room < HomeRooms.Count; room++)
            {
                var id = flat.RoomAt(room).Id;
                // Two reasons to skip a room: others were named and this one wasn't, or it isn't
                // open. The second holds even for a room asked for by name.
                if (asked.Length > 0 && !asked.Contains(id) || !flat.Open(room)) continue;
                shop.Home.Stage.ShowRoom(room);
                // The row is looked for only after this wait, and the handle is clicked only if
                // the row isn't showing. A click on an open tray would close it, so rooms after
                // the first keep it as it is.
                if (only.Contains("tray")) hands.Wait(1);                 // a visit begins with a closed one
                if (only.Contains("tray") && World.Find("HomeRow") is not { Active: true })
                    World.Find("HomeHandle")!.Get<Button>()!.Click();
                Save($"{id}-{name}");
            }
            // Naming only rooms leaves the plan out; it must then be named as well.
            if (asked.Length == 0 || asked.Contains("plan"))
            {
                shop.Home.Stage.ShowPlan();
                Save("plan-" + name);
            }
            // Back to the shop, so that the next hour starts with a fresh visit.
            shop.Modes.Leave();
            hands.Wait(1);
        }
        return 0;

        void Sit(HomeItem seat)
        {
            // Takes the first room that offers this piece and empties it, which also removes the
            // seat shown before. The seat stands there alone, and FindSpot is relied on to find
            // room for it.
            var room = Enumerable.Range(0, HomeRooms.Count).First(room => Flat.Offers(room, seat));
            flat.Placed.RemoveAll(placed => placed.room == flat.RoomAt(room).Id);
            var spot = flat.FindSpot(room, seat)!;
            flat.Placed.Add(spot);
            var stage = shop.Home.Stage;
            stage.ShowRoom(room);
            var middle = flat.Pose(spot).Center;
            stage.Eye.Focus(new(middle.X, middle.Z - seat.Rows * HomeRoom.CellSize / 2), 0);      // feet hang before it
            Save("seat-" + seat.Id);
        }

        // Waits for the room to settle, takes the picture, then prints what the stage's camera
        // draws and, if the HomeLayer is there, which texts can't be read.
        void Save(string name)
        {
            hands.Wait(5);
            host.Take(folder, name);
            var draws = shop.Home.Stage.Camera.Draws();
            Console.WriteLine($"{name}: {draws.Length} draws, {draws.Sum(Drawn.Triangles)} triangles");
            if (World.Find("HomeLayer") is RectNode layer)
                foreach (var fault in TextWatch.Faults(layer, shop.State.Data.cat.name)) Console.WriteLine($"{name} {language}: {fault}");
        }
    }

    /// <summary>
    /// Replaces whatever is in the room with its arrangement from `rooms`, whose order must match
    /// the room numbers. It doesn't open the room; callers do that with OpenUp. CardViews uses it
    /// too, for the home bonuses.
    /// </summary>
    public static void Furnish(ShopDirector shop, int room)
    {
        var flat = shop.Home.Flat;
        var id = flat.RoomAt(room).Id;
        // Emptied first, since MayStay and FindSpot judge against what is already placed.
        flat.Placed.RemoveAll(placed => placed.room == id);
        foreach (var (kind, x, z, turn, tint) in rooms[room].Stands)
        {
            var at = new HomePlaced { id = kind, room = id, x = x, z = z, turn = turn, tint = tint };
            // Looks for a piece already placed in this room that has a top and shares cells with
            // the new one, if the new one may stand on tops. So the order in `rooms` matters: the
            // nightstand at 1, 7 must come before the lamp_table at 1, 7. With no match the piece
            // stands on the floor.
            at.on = flat.Placed.Find(below => below.room == id && flat.Item(below) is { HasTop: true } && flat.Cells(below).Meets(flat.Cells(at)) && shop.Catalog.Piece(kind)!.StandsOnTops);
            // A piece that doesn't fit is reported and left out, and the rest still go in.
            if (flat.MayStay(at)) flat.Placed.Add(at);
            else Console.WriteLine($"{kind} finds no place in the {id}");
        }
        // Each hanging piece is added before the next one looks for a spot. Those that find none
        // are passed over without a message.
        foreach (var kind in rooms[room].Hangs) if (flat.FindSpot(room, shop.Catalog.Piece(kind)!) is { } spot) flat.Placed.Add(spot);
    }
}
