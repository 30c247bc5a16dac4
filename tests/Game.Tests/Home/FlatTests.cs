/*
 * Exercises Flat, the record of rooms and placed furniture, without any scene: where pieces may
 * stand, tables that carry things, comfort points, the search for spots, growth, the mending of a
 * damaged save, and the perks drawn from it. The catalog is read once from the embedded furniture
 * table, while each test starts with a Flat on an empty save. Put and Hang add to Placed without
 * asking MayStay, so a test can build its arrangement directly; At merely makes a record to ask
 * about.
 */
using Newtonsoft.Json;

namespace Pennyway.Tests.InHome;

public class FlatTests
{
    /// <summary>
    /// One catalog serves all tests of the class, so a test must not change it.
    /// </summary>
    static readonly ShopCatalog catalog = Furnished();

    readonly Flat flat = new(new(), catalog);

    /// <summary>
    /// The sofa is three cells by two: from column 9 it ends at 12, the width of the room, from
    /// column 10 it would end at 13. A quarter turn makes it two by three, and then 10 + 2 = 12 and
    /// 6 + 3 = 9 just fit.
    /// </summary>
    [Theory]
    // On the floor of the living room: 12 by 9 cells, its door at the left beside rows 1 and 2
    [InlineData("chair_dining", 0, 3, 0, true)]
    [InlineData("chair_dining", 0, 2, 0, false)]                          // before the door
    [InlineData("rug_runner", 0, 1, 0, true)]                             // a rug may lie there
    [InlineData("sofa_cozy", 9, 7, 0, true)]
    [InlineData("sofa_cozy", 10, 7, 0, false)]                            // through the wall
    [InlineData("sofa_cozy", 10, 6, 1, true)]                             // turned it is two cells wide
    [InlineData("chair_dining", 5, 5, 0, false)]                          // where the table stands
    [InlineData("rug_round", 4, 4, 0, true)]                              // under the table
    [InlineData("bed_single", 2, 3, 0, false)]                            // beds belong into the bedroom
    public void A_piece_stands_where_there_is_room(string id, int x, int z, int turn, bool may)
    {
        Put("table_coffee", 5, 5);
        Assert.Equal(may, flat.MayStay(At(id, x, z, turn)));
    }

    [Theory]
    // Back wall: window over cells 4 to 7 · left wall: door at 1 and 2 · steps of a quarter metre
    [InlineData("wall_photos", 0, 0, 6, true)]
    [InlineData("wall_photos", 0, 5, 6, false)]                           // over the window
    [InlineData("wall_photos", 0, 5, 2, true)]                            // below its sill
    [InlineData("wall_photos", 0, 11, 6, false)]                          // around the corner
    [InlineData("wall_photos", 0, 0, 1, false)]                           // too low
    [InlineData("wall_photos", 0, 0, 10, false)]                          // too high
    [InlineData("wall_photos", 1, 2, 6, false)]                           // over the door
    [InlineData("wall_photos", 2, 2, 6, true)]
    [InlineData("wall_photos", 0, 9, 6, false)]                           // behind the shelf
    [InlineData("wall_clock", 2, 6, 6, false)]                            // through the mirror
    public void A_picture_hangs_where_the_wall_is_free(string id, int side, int offset, int step, bool may)
    {
        // The shelf stands on the floor in the last row, yet it blocks the back wall from column 9
        // on. The mirror is there for the clock, which is tried one cell beside the mirror's
        // offset.
        Put("bookshelf", 9, 8);
        Hang("wall_mirror", 2, 5, 6);
        Assert.Equal(may, flat.MayStay(new() { id = id, room = "living", onWall = true, wallSide = side, offset = offset, z = step }));
    }

    [Fact]
    public void Small_things_on_a_table_turn_and_move_with_it_and_are_found_there_again()
    {
        var table = Put("table_side", 5, 5);
        var desk = Put("desk_study", 2, 6);
        var vase = Put("decor_vase", 2, 6, desk);
        Assert.False(flat.MayStay(At("decor_vase", 2, 6, 0, desk)));      // taken
        Assert.False(flat.MayStay(At("chair_dining", 3, 6, 0, desk)));    // not small
        Assert.False(flat.MayStay(At("table_side", 7, 7, 0, desk)));

        // The vase stands at the desk's left end. Turned once, the desk's three cells run from row
        // 2 to row 4, and that end comes to row 2 + 2 = 4.
        var to = At("desk_study", 8, 2, 1);
        // The desk is named as well, because the asked record is a new object while the desk in
        // Placed still stands at its old place.
        Assert.True(flat.MayStay(to, desk));
        flat.Move(desk, to);
        Assert.Equal((8, 4, 1), (vase.x, vase.z, vase.turn));             // the desk's left end is now at its back

        // The trip through JSON makes new objects, so the vase must be tied to the desk of the new
        // list. Its height of 0.76 m shows that it is posed on top and not on the floor.
        var again = new Flat(JsonConvert.DeserializeObject<HomeSave>(JsonConvert.SerializeObject(flat.Save))!, catalog);
        Assert.Equal("desk_study", again.Placed.Single(placed => placed.id == "decor_vase").on?.id);
        Assert.Equal(0.76f, again.Pose(again.Placed.Single(placed => placed.id == "decor_vase")).Center.Y);

        Assert.Equal(1, flat.Remove(desk));                               // the vase goes along
        Assert.Equal([table], flat.Placed);
    }

    [Fact]
    public void A_sink_carries_things_only_beside_its_basin()
    {
        flat.OpenUp(HomeRooms.Kitchen);
        var sink = Put("kitchen_sink", 8, 3, room: "kitchen", turn: 1);
        // Turned once, the sink covers rows 3 and 4 of column 8, and exactly one of the two may
        // carry something.
        Assert.Equal(1, Enumerable.Range(3, 2).Count(z => flat.Carries(sink, 8, z)));
    }

    [Fact]
    public void Comfort_rewards_variety_over_more_of_the_same()
    {
        Put("sofa_corner", 0, 7);
        Put("armchair_cozy", 6, 7);
        Put("armchair_cozy", 9, 7);
        // The corner sofa counts its full 6. The armchairs give 3 each, but a seat counts three
        // quarters of the one before: 2.25 and 1.6875, together 9.9375.
        Assert.Equal(6 + 0.75f * 3 + 0.5625f * 3, flat.Comfort(0).Score);
        Put("rug_oval", 4, 3);
        var comfort = flat.Comfort(0);
        Assert.Equal((15.9375f, 1, 20f), (comfort.Score, comfort.Tier, comfort.Next));
        // The rug is of another kind and adds its full 6. The tier runs from 10 to 20, so 5.9375
        // of 10 is reached.
        Assert.Equal(0.59375f, comfort.Fill, 0.0001f);
        Assert.Equal(0, flat.Comfort(1).Score);
    }

    /// <summary>Four more chairs for one that gives 3: each counts less, and no point is promised twice.</summary>
    [Fact]
    public void A_piece_raises_the_comfort_that_shows_by_what_was_promised()
    {
        var chair = catalog.Piece("armchair_cozy")!;
        for (var i = 0; i < 5; i++)
        {
            // Both are read before the chair is put down: Gain tells what it would add to Points,
            // and Share must tell the same once it stands.
            var (before, promised) = (flat.Comfort(0).Points, flat.Gain(0, chair));
            Put(chair.Id, 2 * i, 7);
            Assert.Equal(before + promised, flat.Comfort(0).Points);
            Assert.Equal(promised, flat.Share(0, chair));
        }
    }

    [Fact]
    public void The_first_visit_finds_five_pieces_and_what_everybody_has()
    {
        flat.Furnish();
        Assert.Equal(5, flat.Placed.Count);
        // These pieces are already in Placed, so a piece must not count as standing in its own
        // way.
        Assert.All(flat.Placed, placed => Assert.True(flat.MayStay(placed)));
        Assert.Equal(1, flat.Comfort(0).Tier);

        var given = catalog.Furniture.Where(static item => item.Given).ToList();
        Assert.Equal(17, given.Count);
        Assert.All(given, piece => Assert.Equal((1, 0), (flat.Spare(piece), flat.SellPrice(piece))));
        // Spare is what is owned less what is placed, so putting down the one given piece leaves
        // 0.
        flat.Placed.Add(flat.FindSpot(0, given[0])!);
        Assert.Equal(0, flat.Spare(given[0]));
    }

    [Fact]
    public void Every_piece_finds_a_spot_in_every_empty_room_that_offers_it()
    {
        // The loop begins at 1, as room 0 is used by the other tests without being opened.
        for (int room = 1; room < HomeRooms.Count; room++) flat.OpenUp(room);
        foreach (var item in catalog.Furniture)
            for (int room = 0; room < HomeRooms.Count; room++)
            {
                if (!Flat.Offers(room, item)) continue;
                // The spot is not added to Placed, so the rooms stay empty for the next piece.
                Assert.True(flat.FindSpot(room, item) is { } spot && flat.MayStay(spot), $"{item.Id} in room {room}");
            }
    }

    [Theory]
    [InlineData("table_console"), InlineData("desk_study"), InlineData("table_coffee"), InlineData("table_dining")]
    public void No_table_is_put_right_before_the_sofa(string id)
    {
        flat.Furnish();
        var sofa = flat.Cells(flat.Placed.Find(static placed => placed.id == "sofa_starter")!);
        var spot = flat.Cells(flat.FindSpot(HomeRooms.Living, catalog.Piece(id)!)!);
        // The back wall is at the high rows, so the sofa faces the low ones; the two rows right
        // before it must stay clear of the table.
        Assert.False(spot.Meets(sofa with { Z = sofa.Z - 2, Deep = 2 }), $"{spot} before {sofa}");
    }

    [Fact]
    public void A_fire_keeps_the_floor_before_it_while_there_is_other()
    {
        var fire = flat.Cells(Put("lux_fireplace", 9, 8));
        // Three sofas, three cells wide, fill the back wall from column 0 to 8, so the aquarium
        // has to look for a place elsewhere in the room.
        for (var x = 0; x < 9; x += 3) Put("sofa_cozy", x, 7);
        Assert.False(flat.Cells(flat.FindSpot(HomeRooms.Living, catalog.Piece("lux_aquarium")!)!).Meets(fire.Ahead(0)));
    }

    [Fact]
    public void A_growing_flat_keeps_its_furniture_against_the_walls()
    {
        var sofa = Put("sofa_cozy", 9, 7);                                // against the moving right wall
        var rug = Put("rug_round", 9, 5);
        var lamp = Put("lamp_floor", 3, 8);
        var picture = Hang("wall_photos", 1, 4, 6);
        var wardrobe = Put("wardrobe", 0, 7, room: "bedroom");            // here the left wall moves
        var chair = Put("chair_dining", 5, 2, room: "bedroom");
        Assert.Equal(0, flat.Grow());
        // One step turns 12 by 9 into 13 by 10. What stands at the right or back wall moves one
        // cell with it: the sofa goes from (9, 7) to (10, 8), while the lamp keeps its column and
        // goes back one row.
        Assert.Equal((13, 10), (flat.RoomAt(0).Columns, flat.RoomAt(0).Rows));
        Assert.Equal((10, 8), (sofa.x, sofa.z));
        Assert.Equal((10, 6), (rug.x, rug.z));                            // stays under the sofa
        Assert.Equal((3, 9), (lamp.x, lamp.z));
        Assert.Equal(5, picture.offset);
        // Columns are counted from the left wall. When that wall moves out, the wardrobe stays at
        // 0 and so goes with it, while the chair's column rises from 5 to 6 although it stands
        // where it stood.
        Assert.Equal((0, 6), (wardrobe.x, chair.x));

        for (int i = 0; i < 20; i++) Assert.Equal(0, flat.Grow());
        Assert.Equal((22, 10), (flat.RoomAt(3).Columns, flat.RoomAt(3).Rows));
        Assert.All(flat.Placed, placed => Assert.True(flat.MayStay(placed)));
    }

    [Fact]
    public void A_broken_record_is_made_whole_and_nothing_owned_is_lost()
    {
        var save = JsonConvert.DeserializeObject<HomeSave>("""
            { "rooms": ["kitchen", "cellar", null], "styles": [{ "room": "kitchen", "wall": 99, "floor": -4 }, null], "owned": [{ "id": "pouf", "count": 2 }, null], "expand": 40, "lastRoom": 3, "bondCarry": "NaN",
              "placed": [{ "id": "pouf", "room": "living", "x": 3, "z": 3 }, { "id": "pouf", "room": "living", "x": 90 }, { "id": "of_a_later_version", "room": "living" }, { "id": "pouf", "room": "attic" }, null], "walls": null }
            """)!;
        var mended = new Flat(save, catalog);
        // Dropped are the pouf at column 90, the one in a room that doesn't exist and the null.
        // The unknown id is kept, so that a piece isn't lost merely because this catalog lacks it.
        Assert.Equal(["pouf", "of_a_later_version"], mended.Placed.Select(placed => placed.id));
        Assert.Equal(1, mended.Spare(catalog.Piece("pouf")!));
        Assert.Equal((9, 0), (mended.Style(2).wall, mended.Style(2).floor));
        // The record handed in is mended itself, since save shows the new values. Room 3 isn't
        // among the opened ones, so lastRoom falls back to 0.
        Assert.Equal((HomeRooms.LastGrowthStep, 0, 0f), (mended.Step, save.lastRoom, save.bondCarry));
        Assert.True(mended.OwnsWall(2, 0));
    }

    [Fact]
    public void Perks_count_before_the_first_visit()
    {
        var before = new HomePerks(flat, static () => { });
        Assert.Equal((0, 1f, 0.024f), (before.LargerTips, before.WholesaleShare, before.FriendshipBonus)); // what comes with a flat
        flat.Furnish();
        flat.Save.visits = 1;
        // The flat was changed directly, so the perks have to be computed again before they are
        // read.
        before.Recompute();
        Assert.Equal(0.024f, before.FriendshipBonus);
        flat.Placed.Clear();

        flat.OpenUp(HomeRooms.Bedroom);
        Put("bed_canopy", 0, 4, room: "bedroom");
        Put("desk_study", 5, 7, room: "bedroom");
        Put("cat_tree", 5, 3);
        flat.Save.visits = 0;
        var perks = new HomePerks(flat, static () => { });
        Assert.Equal((3, 0.99f), (perks.LargerTips, perks.WholesaleShare));
        // With three larger tips, numbers 0 to 2 get a quarter more: 200 becomes 250, and 150
        // would be 187.5 and comes out as 190. Number 3 stays at 200.
        Assert.Equal((250, 190, 200), (perks.Tip(200, 2), perks.Tip(150, 0), perks.Tip(200, 3)));
        // What is cut off is carried into the next call: 11.764 gives 11 and leaves 0.764, then
        // 12.528 gives 12 and leaves 0.528, and so on. The calls must therefore run in this order.
        Assert.Equal([11, 12, 12, 12, 11], Enumerable.Range(0, 5).Select(_ => perks.Bond(10)));    // 17.64 % more, in whole points
    }

    HomePlaced Put(string id, int x, int z, HomePlaced? on = null, string room = "living", int turn = 0)
    {
        var placed = At(id, x, z, turn, on, room);
        flat.Placed.Add(placed);
        return placed;
    }

    /// <summary>
    /// For a piece on a wall, z is its height in quarter metres and not a row: step 6 is 1.5 m.
    /// </summary>
    HomePlaced Hang(string id, int side, int offset, int step)
    {
        var placed = new HomePlaced { id = id, room = "living", onWall = true, wallSide = side, offset = offset, z = step };
        flat.Placed.Add(placed);
        return placed;
    }

    static HomePlaced At(string id, int x, int z, int turn = 0, HomePlaced? on = null, string room = "living") =>
        new() { id = id, room = room, x = x, z = z, turn = turn, on = on };

    /// <summary>
    /// Fills in the furniture and nothing else, so the catalog has no products to ask for.
    /// </summary>
    static ShopCatalog Furnished()
    {
        using var stream = typeof(Contents).Assembly.GetManifestResourceStream("Data/furniture.txt")!;
        using var reader = new StreamReader(stream);
        var catalog = new ShopCatalog();
        catalog.Furniture.AddRange(FurnitureTable.Read(reader.ReadToEnd()));
        return catalog;
    }
}
