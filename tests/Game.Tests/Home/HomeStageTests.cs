/*
 * Plays the flat through simulated fingers and checks both the Flat behind it and the nodes that
 * show it. The constructor furnishes a flat, builds a HomeStage on it, shows the living room and
 * has a node step the stage each frame; Wait lets such frames pass before a test looks at the
 * scene. Over, Cells and OnScreen turn places in the room into screen points, which go to the host
 * as a drag or straight to stage.Hands. What the hands report is kept in said and changes.
 */
namespace Pennyway.Tests.InHome;

/// <summary>Fingers in the flat, as the player uses them.</summary>
public sealed class HomeStageTests : InEmptyScene
{
    readonly Flat flat;
    readonly HomeStage stage;
    readonly List<string> said = [];
    int changes;

    public HomeStageTests()
    {
        flat = new(new(), Catalog);
        flat.Furnish();
        stage = new(World.Scene, flat, Catalog, null, null);
        stage.Hands.Says += said.Add;
        stage.Hands.Changed += () => changes++;
        stage.Show(0);
        // The tests have no game loop that steps the stage; without this node, waiting would
        // change nothing in the flat.
        new Node("Frames").Add(new Frames { Each = () => stage.Step(false) });
        // Screen points are computed from where the camera is at that moment, so the view has to
        // settle before a test drags anything.
        Wait(1.5f);
    }

    [Fact]
    public void A_finger_moves_a_piece_by_cells_and_that_can_be_taken_back()
    {
        var table = Find("table_small");
        // The finger grips the table 0.3 m above the floor. Start and end are taken at the same
        // height, so the table moves by whole cells: from (7, 6) by (2, -1) to (9, 5).
        Drag(Over(table, 0.3f), Over(table, 0.3f) + Cells(table, 2, -1));
        Assert.Equal((9, 5, 1), (table.x, table.z, changes));
        Assert.Same(table, stage.Hands.Piece);

        Drag(Over(table, 0.3f), Over(table, 0.3f) + Cells(table, -4, 2));         // into the sofa
        Assert.Equal((9, 5, 1), (table.x, table.z, changes));
        // Compared through Tr.Get, so that the test holds in whatever language is set.
        Assert.Equal([Tr.Get("Buraya sığmıyor")], said);

        // The refused drag left nothing to take back, so a single Undo leads to the first place
        // and empties the list.
        stage.Hands.Undo();
        Assert.Equal((7, 6, false), (table.x, table.z, stage.Hands.CanUndo));
    }

    [Fact]
    public void What_was_brought_along_goes_heap_by_heap()
    {
        var heaps = World.Find("MovingIn")!;
        Assert.Equal((true, true), (Stands("Cartons"), Stands("Ladder")));
        var plant = Find("plant_pot");
        // The plant goes from column 3 to column 1, where the cartons lie; the ladder is out of
        // its way and must stay.
        Drag(Over(plant, 0.2f), Over(plant, 0.2f) + Cells(plant, -2, 0));
        Wait(0.1f);
        Assert.Equal((1, false, true), (plant.x, Stands("Cartons"), Stands("Ladder")));
        // Heaps follow from what stands in the room now, so taking the move back brings the
        // cartons back.
        stage.Hands.Undo();
        Wait(0.1f);
        Assert.True(Stands("Cartons"));

        bool Stands(string heap) => heaps.Child(heap)!.Active;
    }

    // Whoever moves in has little; a piece must not cost more of it than the place where it stands.
    [Theory]
    [InlineData(HomeRooms.Bedroom, "bed_single", "Bed")]
    [InlineData(HomeRooms.Bedroom, "bed_double", "Bed")]
    [InlineData(HomeRooms.Bedroom, "bed_daybed", "Bed")]
    [InlineData(HomeRooms.Bedroom, "table_side", "")]
    [InlineData(HomeRooms.Bedroom, "wardrobe", "Rail")]
    [InlineData(HomeRooms.Bedroom, "lamp_floor", "Rail")]
    [InlineData(HomeRooms.Kitchen, "table_dining", "Supper")]
    [InlineData(HomeRooms.Kitchen, "kitchen_stove", "Cartons")]
    [InlineData(HomeRooms.Kitchen, "chair_dining", "")]
    [InlineData(HomeRooms.Balcony, "table_coffee", "Supper")]
    public void A_first_piece_takes_only_what_lies_where_it_goes(int room, string piece, string heap)
    {
        flat.OpenUp(room);
        stage.ShowRoom(room);
        Wait(0.1f);
        var before = Lie();
        // PlaceFromTray needs a spare piece and returns false when none is left, hence Give comes
        // first.
        flat.Give(Catalog.Piece(piece)!);
        Assert.True(stage.Hands.PlaceFromTray(Catalog.Piece(piece)!));
        Wait(0.1f);
        // Heaps that lay there before and don't now; an empty name means that the piece found room
        // without moving any.
        Assert.Equal(heap, string.Join(' ', before.Except(Lie())));
    }

    [Fact]
    public void The_mattress_stays_until_there_is_a_bed_and_what_was_unpacked_stays_away()
    {
        flat.OpenUp(HomeRooms.Bedroom);
        stage.ShowRoom(HomeRooms.Bedroom);
        foreach (var id in new[] { "wardrobe", "lamp_floor", "lamp_floor", "plant_pot", "nightstand", "toy_chest", "wall_photos", "wall_clock", "plant_ficus" })
        {
            flat.Give(Catalog.Piece(id)!);
            // The result isn't asserted: what matters is that the room fills up without a bed, not
            // that each piece finds a spot.
            stage.Hands.PlaceFromTray(Catalog.Piece(id)!);
        }
        Wait(0.1f);
        Assert.Contains("Bed", Lie());
        stage.ShowRoom(HomeRooms.Bedroom);
        // The pieces are taken out of the record directly and the room is shown again. The rail,
        // once put away, must not return with the wardrobe gone, while the mattress still has no
        // bed to replace it.
        flat.Placed.RemoveAll(placed => placed.room == flat.RoomAt(HomeRooms.Bedroom).Id);
        stage.ShowRoom(HomeRooms.Bedroom);
        Wait(0.1f);
        Assert.Contains("Bed", Lie());
        Assert.DoesNotContain("Rail", Lie());
    }

    [Fact]
    public void A_stool_pushes_the_mattress_aside_and_only_a_bed_takes_it_away()
    {
        flat.OpenUp(HomeRooms.Bedroom);
        stage.ShowRoom(HomeRooms.Bedroom);
        Wait(0.1f);
        var mattress = World.Find("MovingIn")!.Child("Bed")!;
        var (room, cat) = (flat.RoomAt(HomeRooms.Bedroom), stage.Root.Find<CatRig>()!.Node);
        // Both are noted before the stool comes: the cells where the mattress lies by itself, and
        // the place of the cat on it.
        var (own, asleep) = (Makeshift.In(room)!.Value.Cells(room), cat.Position);
        var stool = Catalog.Piece("stool_round")!;
        flat.Give(stool);
        Assert.True(stage.Hands.TakeFromTray(stool, new(900, 500)));
        // A point off the mattress's middle, 0.6 m to the right and 0.2 m further back, yet still
        // over its cells, as the check after the drop confirms.
        var corner = Makeshift.In(room)!.Value.At + new Vector3(0.6f, 0, 0.2f);
        stage.Hands.Lead(OnScreen(corner));
        stage.Hands.Drop(OnScreen(corner));
        Wait(0.1f);
        Assert.True(flat.Cells(Find("stool_round")).Meets(own));
        // Undisturbed, the mattress has a local position of zero, so this is the distance by which
        // it was pushed.
        var aside = mattress.LocalPosition;
        Assert.Equal((true, false), (mattress.Active, aside == default));
        Assert.Equal(asleep + aside, cat.Position);                       // she stays on it
        flat.Give(Catalog.Piece("bed_single")!);
        Assert.True(stage.Hands.PlaceFromTray(Catalog.Piece("bed_single")!));
        Wait(0.1f);
        Assert.False(mattress.Active);
    }

    /// <summary>
    /// Names of the heaps that are shown at this moment. The node is looked up at each call, so a
    /// list taken before a change can be compared with one taken after it.
    /// </summary>
    static List<string> Lie() => [.. World.Find("MovingIn")!.Children.Where(heap => heap.Active).Select(heap => heap.Name)];

    [Fact]
    public void A_plant_goes_onto_the_table_turns_with_it_and_into_the_tray_with_it()
    {
        var (table, plant) = (Find("table_small"), Find("plant_pot"));
        Drag(Over(plant, 0.2f), Over(table, 0.56f));
        Assert.Same(table, plant.on);
        stage.Hands.Choose(table);
        // A thing on a table keeps its cell in the room and not its cell on the table, so a turn
        // of the table has to change these numbers.
        var (x, z) = (plant.x, plant.z);
        Assert.True(stage.Hands.Turn());
        Assert.NotEqual((x, z), (plant.x, plant.z));

        // The tray is a strip 100 pixels high; the drag below ends at 50, inside it. It has to be
        // set before the finger lets go.
        stage.Hands.Tray = new(0, 0, 1920, 100);
        Drag(Over(table, 0.3f), new(900, 50));
        Assert.Equal(3, flat.Placed.Count);
        // One Undo brings back the table and the plant together and as the same objects, so the
        // plant's on still refers to this table.
        stage.Hands.Undo();
        Assert.Equal(5, flat.Placed.Count);
        Assert.Same(table, plant.on);
    }

    [Fact]
    public void Things_on_a_table_make_room_for_each_other_and_turn_where_they_must()
    {
        var table = Find("table_small");
        table.turn = 1;
        var cacti = Catalog.Piece("plant_cactus")!;                       // two cells long
        for (int i = 0; i < 2; i++)
        {
            flat.Give(cacti);
            stage.Hands.TakeFromTray(cacti, new(900, 500));
            // Both plants are led to the same point over the table. The second finds its cells
            // taken there and has to be fitted in beside the first, without a refusal being said.
            stage.Hands.Lead(Over(table, 0.42f));
            stage.Hands.Drop(Over(table, 0.42f));
        }
        Assert.Equal(2, flat.Placed.Count(placed => placed.on == table));
        Assert.Empty(said);
    }

    [Fact]
    public void The_cat_turns_with_the_sofa_she_sleeps_on()
    {
        var cat = stage.Root.Find<CatRig>()!.Node;
        var asleep = cat.Position;
        stage.Hands.Choose(Find("sofa_starter"));
        Assert.True(stage.Hands.Turn());
        // The cat's node is given half a second to follow the sofa to its new direction.
        Wait(0.5f);
        Assert.NotEqual(asleep, cat.Position);
    }

    [Fact]
    public void Who_lives_here_sits_beside_the_cat_and_wherever_a_seat_is_left()
    {
        Node keeper = stage.Root.Child("Keeper")!, cat = stage.Root.Find<CatRig>()!.Node;
        // Heights are set to 0, so the distance along the floor counts: near enough to be beside
        // the cat, too far to sit on her.
        Assert.InRange(Vector3.Distance(keeper.Position with { Y = 0 }, cat.Position with { Y = 0 }), 0.2f, 0.6f);
        var sofa = Find("sofa_starter");
        var sat = keeper.Position;
        // This changes the record alone; the scene follows when the room is shown again. The
        // keeper must then sit one cell further left.
        sofa.x--;
        stage.ShowRoom(HomeRooms.Living);
        Wait(0.1f);
        Assert.Equal(sat.X - HomeRoom.CellSize, keeper.Position.X, 3);

        flat.OpenUp(HomeRooms.Kitchen);
        stage.ShowRoom(HomeRooms.Kitchen);
        Wait(0.1f);
        Assert.True(keeper.Active);                                       // on a cushion at supper
        // Trying on another style must not send away whoever sits there.
        stage.TryStyle(3, 1);
        Wait(0.1f);
        Assert.True(keeper.Active);
        flat.Give(Catalog.Piece("table_dining")!);
        Assert.True(stage.Hands.PlaceFromTray(Catalog.Piece("table_dining")!));
        Wait(0.1f);
        Assert.False(keeper.Active);                                      // the table took its place, and there is no chair yet
        flat.Give(Catalog.Piece("chair_dining")!);
        Assert.True(stage.Hands.PlaceFromTray(Catalog.Piece("chair_dining")!));
        Wait(0.1f);
        Assert.True(keeper.Active);
    }

    [Theory]
    [InlineData(HomeRooms.Living, "sofa_starter", true)]
    [InlineData(HomeRooms.Living, "armchair_cozy", true)]
    [InlineData(HomeRooms.Living, "beanbag", true)]
    [InlineData(HomeRooms.Bedroom, "bed_daybed", true)]
    [InlineData(HomeRooms.Bedroom, "bed_double", false)]
    [InlineData(HomeRooms.Bedroom, "bed_futon", false)]
    public void Shoes_lie_on_a_sofa_and_hang_before_a_bed_unless_something_stands_there(int room, string id, bool lie)
    {
        flat.Placed.Clear();
        flat.OpenUp(room);
        var seat = new HomePlaced { id = id, room = flat.RoomAt(room).Id, x = 3, z = 3 };
        flat.Placed.Add(seat);
        var shoes = Shoes();
        var (middle, half) = Box(seat);
        // Measured from the seat's front edge, with positive numbers towards the room: on a sofa
        // the feet lie 2 to 20 cm behind the edge and 0.35 to 0.6 m high, before a bed they hang 2
        // to 20 cm in front of it and lower.
        var (near, far, low, high) = lie ? (-0.2f, -0.02f, 0.35f, 0.6f) : (0.02f, 0.2f, 0.05f, 0.4f);
        Assert.All(shoes, shoe => Assert.InRange(middle.Z - half.Z - shoe.Z, near, far));
        Assert.All(shoes, shoe => Assert.InRange(shoe.Y, low, high));

        var chest = new HomePlaced { id = "toy_chest", room = seat.room, z = 2 };
        // Puts the chest in the row before the seat, right under the feet. Their x counts from the
        // middle of the room, so half its width is added to count from the left wall: feet at 4.5
        // cells give 4.5 - 0.5, column 4.
        chest.x = (int)((shoes.Average(static shoe => shoe.X) + flat.RoomAt(room).Width / 2) / HomeRoom.CellSize - 0.5f);
        flat.Placed.Add(chest);
        (middle, half) = Box(chest);
        // The feet are measured again, now with the chest in place; each must be behind its back
        // edge or above its top.
        Assert.All(Shoes(), shoe => Assert.True(shoe.Z > middle.Z + half.Z || shoe.Y > middle.Y + half.Y, $"{shoe} in the chest"));

        Vector3[] Shoes()
        {
            // Pieces were added to the record directly, so the room has to be shown again before
            // the feet are where they belong.
            stage.ShowRoom(room);
            Wait(0.5f);
            var body = stage.Root.Child("Keeper")!.Get<Animator>()!;
            // Less the stage's origin, the feet are in the room's own measure, like the boxes they
            // are compared with.
            return [.. new[] { Bone.FootL, Bone.FootR }.Select(foot => body.Find(foot)!.Position - stage.Origin)];
        }

        (Vector3 Center, Vector3 Half) Box(HomePlaced piece) => stage.Pieces.Box(piece, flat.Item(piece)!);
    }

    [Fact]
    public void The_cat_moves_out_of_the_emptied_box_when_that_makes_way()
    {
        flat.OpenUp(HomeRooms.Kitchen);
        stage.ShowRoom(HomeRooms.Kitchen);
        var cat = stage.Root.Find<CatRig>()!.Node;
        var inBox = cat.Position;
        var stool = Catalog.Piece("stool_round")!;
        flat.Give(stool);
        Assert.True(stage.Hands.TakeFromTray(stool, new(900, 500)));
        // OnScreen adds the stage's origin, which a node's world position already contains, so it
        // is taken off first.
        stage.Hands.Lead(OnScreen(inBox - stage.Origin));
        stage.Hands.Drop(OnScreen(inBox - stage.Origin));
        Wait(0.1f);
        Assert.NotEqual(inBox, cat.Position);
        Assert.False(World.Find("MovingIn")!.Child("Box")!.Active);
    }

    [Fact]
    public void A_piece_from_the_tray_hangs_where_the_finger_lets_it_go()
    {
        var clock = Catalog.Piece("wall_clock")!;
        Assert.False(stage.Hands.PlaceFromTray(clock));                   // none is left
        flat.Give(clock);
        Assert.True(stage.Hands.TakeFromTray(clock, new(900, 500)));
        // The room is 6 by 4.5 m around its middle, so z = 2.25 is the back wall. x = 2.2 lies 5.2
        // m from the left, and at half a metre a cell that is cell 10.
        stage.Hands.Lead(OnScreen(new(2.2f, 1.5f, 2.25f)));
        stage.Hands.Drop(OnScreen(new(2.2f, 1.5f, 2.25f)));
        Assert.True(Find("wall_clock") is { onWall: true, wallSide: 0, offset: 10 });
        Assert.Equal(0, flat.Spare(clock));
    }

    [Fact]
    public void Between_rooms_and_the_plan_one_goes_by_tapping()
    {
        flat.OpenUp(HomeRooms.Kitchen);
        // The test joins the two itself: without this line a knock on a room would be reported,
        // but nobody would enter.
        stage.Fingers.Knocked += stage.Enter;
        stage.ShowPlan();
        Wait(1);
        Assert.True(stage.Overview);
        // Asked for after the wait, because the label's place on the screen depends on the camera.
        var label = stage.LabelAt(HomeRooms.Kitchen)!.Value;
        host.Tap(label.X, label.Y + 30);
        Wait(1);
        Assert.Equal((false, HomeRooms.Kitchen), (stage.Overview, stage.Room));
    }

    [Fact]
    public void A_room_that_rises_in_the_plan_keeps_the_shadows_of_its_furniture_in_size()
    {
        flat.OpenUp(HomeRooms.Kitchen);
        flat.Placed.Add(new() { id = "table_dining", room = flat.RoomAt(HomeRooms.Kitchen).Id, x = 3, z = 3 });
        stage.ShowPlan();
        Wait(1.5f);
        var shadow = World.Find("table_dining")!.Child("Shadow")!;
        // Measured in the world and not against the parent, so a room still squeezed or stretched
        // from rising would show. At half a metre a cell it is 2.3 m.
        Assert.Equal(HomeRoom.CellSize * 4.4f + 0.1f, shadow.WorldScale.X, 0.01f);
    }

    /// <summary>The bedroom is narrower than the living room before it.</summary>
    [Fact]
    public void On_the_plan_no_sky_shows_between_a_rooms_wall_and_the_next_roof()
    {
        stage.ShowPlan();
        Wait(1.5f);
        var plan = World.Find("Plan")!;
        var roofs = plan.Child("Rooftops")!.Get<MeshRenderer>()!;
        var (bedroom, living) = (plan.Child("bedroom")!, flat.RoomAt(HomeRooms.Living));
        // From the bedroom's middle to the outer face of its side wall.
        var (wall, depth) = (HomeRoom.WallThickness + flat.RoomAt(HomeRooms.Bedroom).Width / 2, flat.RoomAt(HomeRooms.Bedroom).Depth);
        Assert.True(living.Width > flat.RoomAt(HomeRooms.Bedroom).Width);
        foreach (var beside in (float[])[0.05f, 0.3f, 0.6f, 1.2f])
            foreach (var along in (float[])[-0.45f, 0, 0.45f])
            {
                var at = bedroom.Position + new Vector3(-wall - beside, 0, along * depth);
                // A plumb line from 1 m above to 2 m below each point must meet the rooftops;
                // where it doesn't, one would look past them into the sky.
                Assert.True(Skewer.Pierces(at + Vector3.UnitY, at - 2 * Vector3.UnitY, roofs), $"{beside} m beside it, {along}");
            }
    }

    [Fact]
    public void The_widest_window_shows_no_end_of_the_sky_or_of_the_harbour()
    {
        // Four times as wide as high, and set before the room is shown, so that the camera is
        // placed for this shape.
        Screen.Resize(2560, 640);
        flat.OpenUp(HomeRooms.Balcony);
        stage.ShowRoom(HomeRooms.Balcony);
        Wait(1.5f);
        var (sky, harbour) = (World.Find("Sky")!.Get<MeshRenderer>()!, World.Find("Outside")!.Get<MeshRenderer>()!);
        foreach (var high in (float[])[0.4f, 0.7f, 0.99f])
        {
            Assert.True(Seen(sky, 0.001f, high) && Seen(sky, 0.999f, high), $"the sky, {high}");
            Assert.True(Seen(harbour, 0.999f, high), $"the harbour, {high}");      // at the left is the house
        }

        // Screen places are fractions from 0 to 1, so 0.001 and 0.999 are the outermost edges. The
        // ray is followed for 300 m.
        bool Seen(MeshRenderer painted, float x, float y) =>
            stage.Camera.RayThrough(new(x, y)) is var (eye, along) && Skewer.Pierces(eye, eye + 300 * along, painted);
    }

    [Fact]
    public void On_the_plan_a_door_leads_through_the_walls_of_both_its_rooms()
    {
        flat.OpenUp(HomeRooms.Kitchen);
        stage.ShowPlan();
        Wait(1.5f);
        var plan = World.Find("Plan")!;
        var (living, kitchen) = (plan.Child("living")!, plan.Child("kitchen")!);
        var door = Flat.Door(flat.RoomAt(HomeRooms.Kitchen));
        // The middle of the door on the plan: a door from row 1, two cells wide, has it two cells
        // from the room's front edge. Half the depth is taken off because the node is in the
        // middle of the room.
        var z = kitchen.Position.Z + (door.Z + 0.5f * HomeRoom.DoorCells) * HomeRoom.CellSize - flat.RoomAt(HomeRooms.Kitchen).Depth / 2;
        var livingEnds = living.Position.X + flat.RoomAt(HomeRooms.Living).Width / 2;
        var kitchenBegins = kitchen.Position.X - flat.RoomAt(HomeRooms.Kitchen).Width / 2;
        foreach (var room in new[] { living, kitchen })
        {
            var mesh = room.Child("Cut")!.Get<MeshRenderer>()!.Mesh!;
            // Halfway between the two rooms, in the measure of the room whose mesh is searched.
            var between = (livingEnds + kitchenBegins) / 2 - room.Position.X;
            Assert.False(Wall(mesh, between, z - room.Position.Z), room.Name);
            // 1.2 m beside the door there must be wall, or the check before it would pass on a
            // mesh without walls.
            Assert.True(Wall(mesh, between, z - room.Position.Z + 1.2f), room.Name);
        }

        // Anything as high as half a wall, within a hand's breadth?
        static bool Wall(Mesh mesh, float x, float z) => mesh.Triangles.SelectMany(list => list.Chunk(3)).Any(corners =>
        {
            var at = Array.ConvertAll(corners, corner => mesh.Positions[corner]);
            // A triangle counts when it has corners on both sides of z, so a large wall face is
            // found although none of its corners is near.
            bool crosses = at.Min(point => point.Z) < z && at.Max(point => point.Z) > z;
            return crosses && at.Max(point => point.Y) > 0.5f && at.All(point => MathF.Abs(point.X - x) < 0.3f);
        });
    }

    /// <summary>
    /// Single throws when there is no such piece or more than one, so this doesn't suit pieces
    /// placed twice.
    /// </summary>
    HomePlaced Find(string id) => flat.Placed.Single(placed => placed.id == id);

    // Where a piece shows on the screen, so many metres above the floor.
    Vector2 Over(HomePlaced piece, float high) => OnScreen(flat.Pose(piece).Center + new Vector3(0, high, 0));

    /// <summary>
    /// The way on the screen for so many columns and rows, measured from where the piece stands. In
    /// perspective it differs from place to place, so it holds for a drag that begins at this
    /// piece.
    /// </summary>
    Vector2 Cells(HomePlaced piece, int x, int z)
    {
        var center = flat.Pose(piece).Center;
        return OnScreen(center + new Vector3(x, 0, z) * HomeRoom.CellSize) - OnScreen(center);
    }

    /// <summary>
    /// Takes a place in the shown room, counted from the stage's origin, and drops the depth that
    /// ToScreen gives. The pattern matches in any case and just names the result.
    /// </summary>
    Vector2 OnScreen(Vector3 inRoom) => stage.Camera.ToScreen(stage.Origin + inRoom) is var at ? new(at.X, at.Y) : default;

    void Drag(Vector2 from, Vector2 to) => host.Drag(from.X, from.Y, to.X, to.Y, 0.5f);
}
