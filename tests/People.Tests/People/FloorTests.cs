/*
 * Checks the paths FloorBlocks plans round boxes on the floor, the points it pushes out of them,
 * and whether Crowd calls a spot free. A test registers boxes, mostly through Put, then asks Route
 * for the corners between two points; an empty list means walking straight on. FloorBlocks and
 * Crowd are reached through their types, so no test object owns what they hold. xunit builds a new
 * object for each case, whose host is set up before the first node and disposed afterwards. Where
 * a shop front matters, the room lies at negative z and the street at positive z.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Ways round the things on the floor, and room between people.</summary>
public sealed class FloorTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly Node world = new("World");

    public void Dispose()
    {
        host.Dispose();
    }

    /// <summary>
    /// x and z give the middle, y the underside: with y = 0 the box reaches from 0 to 1, so its
    /// centre is at 0.5.
    /// </summary>
    void Put(float x, float z, float width, float depth, float y = 0, bool wall = false) =>
        FloorBlocks.Add(new Node("Block", world), new(new(x, y + 0.5f, z), new(width, 1, depth)), wall);

    static List<Vector3> Route(Vector3 from, Vector3 to)
    {
        List<Vector3> way = [];
        FloorBlocks.Route(from, to, way);
        return way;
    }

    [Fact]
    public void The_way_leads_over_the_two_nearer_corners_of_what_stands_between()
    {
        // The box spans z -0.5 to 0.5, so a walk at z = -0.2 is nearer to the negative face. Both
        // corners lie 0.31 outside the box: -0.5 - 0.31 = -0.81 and 1 + 0.31 = 1.31.
        Put(0, 0, 2, 1);
        var way = Route(new(-3, 0, -0.2f), new(3, 0, -0.2f));
        Assert.Equal(2, way.Count);
        Assert.Equal(-0.81f, way[0].Z, 0.001f);                           // half a metre, the margin and a little air
        Assert.Equal((-1.31f, 1.31f), (MathF.Round(way[0].X, 3), MathF.Round(way[1].X, 3)));
    }

    [Theory]
    [InlineData(-4.5f, true)]                                             // from one side to the other: round the back
    [InlineData(-7, false)]                                               // too far before the table to hide anybody
    public void Nobody_walks_between_the_player_and_a_table(float z, bool behind)
    {
        // The table covers z -3.5 to -2.5. A walk at -4.5 misses it by a metre, yet with seats set
        // it is bent round to corners beyond -2.5; at -7 it stays straight.
        FloorBlocks.Add(new Node("Table", world), new(new(0, 0.5f, -3), new(2, 1, 1)), wallBehind: false, seats: true);
        var way = Route(new(-2, 0, z), new(2, 0, z));
        Assert.Equal(behind, way.Exists(corner => corner.Z > -2.5f));
        Assert.Equal(behind, way.Count > 0);
    }

    [Fact]
    public void Nobody_passes_behind_a_unit_at_the_wall_and_upper_storeys_do_not_matter_below()
    {
        Put(0, 0, 2, 1, wall: true);
        var way = Route(new(-3, 0, -0.2f), new(3, 0, -0.2f));
        Assert.NotEmpty(way);
        Assert.All(way, corner => Assert.True(corner.Z < 0));
        // Seen from above this walk cuts through the box, but at y = 3.6 it is far over the top at
        // 1.
        Assert.Empty(Route(new(-3, 3.6f, 0), new(3, 3.6f, 0)));
    }

    [Fact]
    public void Between_street_and_shop_the_way_leads_through_a_doorway_not_aslant_into_the_wall_beside_it()
    {
        ShopEntrance.Create(world, new ShopCatalog { Toon = new("Toon", Look.Toon) }, 14.85f);
        // The straight line would cross z = 0 near x = 15.07, close to the doorway's middle at
        // 14.85 but at a slant. Two corners near that middle make it pass squarely.
        var way = Route(new(-1.3f, 0, 3.3f), new(24, 0, -1.8f));
        Assert.Equal(2, way.Count);
        Assert.All(way, corner => Assert.InRange(corner.X, 14.6f, 15.1f));
    }

    [Fact]
    public void Nobody_inside_takes_the_street_to_get_round_what_closes_the_shop()
    {
        ShopEntrance.Create(world, new ShopCatalog { Toon = new("Toon", Look.Toon) }, 14.85f);
        Put(6, -3, 1, 8, wall: true);
        foreach (var x in (float[])[ShopDoor.DoorX, 14.85f]) Put(x, 1.4f, 0.3f, 0.3f);
        // Only corners on the street's side are refused; an empty way passes too.
        Assert.DoesNotContain(Route(new(ShopDoor.DoorX, 0, -1), new(14.85f, 0, -1)), corner => corner.Z > 0);
    }

    [Fact]
    public void No_way_leads_through_the_end_wall_round_what_stands_close_to_it()
    {
        // The box covers x -6.27 to -5.93. The walk at -6.2 is 0.07 from its left edge and 0.27
        // from its right one, so the shorter way round, towards the end wall, is the one to be
        // refused.
        Put(-6.1f, -2, 0.34f, 0.3f);
        var way = Route(new(-6.2f, 0, -1), new(-6.2f, 0, -3));
        Assert.NotEmpty(way);
        Assert.All(way, corner => Assert.True(corner.X > ShopStyle.RoomLeft));
    }

    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(1.1f, true)]
    public void Round_others_people_pass_the_far_wall_only_where_a_basket_has_room(float gap, bool passes)
    {
        const float end = 6;                                              // x of the far wall
        FloorBlocks.EndAt(0, end);
        // The unit ends at x = 6 - gap, so the passage beside the far wall is exactly gap wide.
        // The two walkers at x = 4 stand between the asker at 4.8 and the goal at 0.
        Put(end - gap - 2.5f, -2.4f, 5, 0.9f);
        foreach (var z in (float[])[-0.6f, -1.3f]) new Node("Person", world) { Position = new(4, 0, z) }.Add(new Walker());
        var asker = new Node("Asker", world) { Position = new(4.8f, 0, -1) };
        List<Vector3> way = [];
        Assert.Equal(passes, FloorBlocks.Detour(asker, new(0, 0, -1), way));
        Assert.All(way, corner => Assert.InRange(corner.X, -2, end - 0.5f));
    }

    [Theory]
    [InlineData(6, -0.25f)]                                               // along the window
    [InlineData(-9, -4)]
    public void From_the_room_to_the_street_and_back_leads_only_the_door(float x, float z)
    {
        // No box or entrance is set up here: the door must be found on an otherwise bare floor, in
        // both directions.
        Vector3 inside = new(x, 0, z), street = new(16, 0, 1.3f);
        foreach (var way in new[] { Route(inside, street), Route(street, inside) })
        {
            Assert.NotEmpty(way);
            Assert.All(way, corner => Assert.InRange(corner.X, ShopDoor.DoorX - 0.6f, ShopDoor.DoorX + 0.6f));
        }
    }

    [Fact]
    public void Passers_by_go_round_what_stands_before_the_shop_on_the_streets_side()
    {
        // The box covers z 0.23 to 0.91. A walk at 0.5 is nearer to the 0.23 face, but that is the
        // shop's side, so the corners must lie beyond 0.91.
        Put(0, 0.57f, 2, 0.68f, wall: true);
        var way = Route(new(-3, 0, 0.5f), new(3, 0, 0.5f));
        Assert.Equal(2, way.Count);
        Assert.All(way, corner => Assert.True(corner.Z > 0.91f));
    }

    [Fact]
    public void Whoever_stands_at_a_unit_goes_straight_and_no_way_at_all_is_also_straight()
    {
        Put(0, 0, 2, 1);
        Assert.Empty(Route(new(-3, 0, -0.51f), new(0, 0, -0.51f)));       // a centimetre from its face
        // Four boxes close a ring round (5, 0). Route leaves the list empty here just as on clear
        // floor, so the list alone does not tell the two apart.
        Put(5, -1.5f, 4, 1);
        Put(5, 1.5f, 4, 1);
        Put(3.5f, 0, 1, 4);
        Put(6.5f, 0, 1, 4);
        Assert.Empty(Route(new(-3, 0, 3), new(5, 0, 0)));
    }

    [Theory]
    [InlineData(0, 0, 0, -0.71f)]                                         // the middle: the near side is as close as the far one and wins
    [InlineData(0.9f, 0, 1.21f, 0)]
    [InlineData(1.3f, 0, 1.3f, 0)]                                        // outside already
    public void A_point_inside_a_unit_is_moved_out_over_the_nearest_edge(float x, float z, float toX, float toZ)
    {
        Put(0, 0, 2, 1);
        // The point ends up the given 0.2 plus 0.01 outside the edge: 0.5 + 0.21 = 0.71 in depth,
        // 1 + 0.21 = 1.21 in width. At x = 1.3 it is beyond that already and stays.
        var moved = FloorBlocks.PushOut(new(x, 0, z), 0.2f);
        Assert.Equal((toX, toZ), (MathF.Round(moved.X, 3), MathF.Round(moved.Z, 3)));
    }

    [Fact]
    public void Ways_lead_round_a_step_but_one_may_stand_on_it()
    {
        // A small thing bends only walks that cross it: one that ends on it stays straight, and
        // neither PushOut nor Blocked counts it.
        FloorBlocks.Add(new Node("Step", world), new(new(0, 0.1f, 0), new(0.5f, 0.2f, 0.4f)), wallBehind: false, small: true);
        Assert.Equal(2, Route(new(-2, 0, 0), new(2, 0, 0)).Count);
        Assert.Empty(Route(new(-2, 0, 0), default));
        Assert.Equal(default, FloorBlocks.PushOut(default, 0.2f));
        Assert.False(FloorBlocks.Blocked(default, 0.2f));
    }

    [Fact]
    public void What_is_gone_stands_in_nobodys_way()
    {
        var block = new Node("Block", world);
        FloorBlocks.Add(block, new(new(0, 0.5f, 0), new(2, 1, 1)), wallBehind: false);
        Assert.True(FloorBlocks.Blocked(default, 0.1f));
        // Nothing takes the box off the list by hand; destroying its node must be enough. The
        // check before shows that it did block.
        block.DestroyNow();
        Assert.False(FloorBlocks.Blocked(default, 0.1f));
        Assert.Empty(Route(new(-3, 0, 0), new(3, 0, 0)));
    }

    [Fact]
    public void A_spot_is_taken_by_who_stands_there_or_heads_for_it_on_the_same_storey()
    {
        Walker Person(Vector3 at) => new Node("Person", world) { Position = at }.Add(new Walker());
        var (asker, other) = (Person(default), Person(new(5, 0, 0)));
        Assert.False(Crowd.Taken(default, asker.Node, 0.36f));
        // The claim is 0.1 from the spot while its owner is still 5 metres away, so Taken sees it
        // and Standing does not.
        other.Claim = new(0.1f, 0, 0);
        Assert.True(Crowd.Taken(default, asker.Node, 0.36f));
        Assert.False(Crowd.Standing(default, asker.Node, 0.36f));
        // The claim itself stays at floor height; it stops counting because its owner is now a
        // storey higher.
        other.Node.Position = new(0, 3.6f, 0);
        Assert.False(Crowd.Taken(default, asker.Node, 0.36f));

        var cat = new Node("Cat", world) { Position = new(0.2f, 0, 0) };
        Crowd.Add(cat, 0.2f, null);
        Assert.True(Crowd.Standing(default, asker.Node, 0.36f));
        Assert.False(Crowd.Standing(default, asker.Node, 0.36f, walkersOnly: true));
        Assert.False(Crowd.Standing(default, asker.Node, 0.2f));          // exactly so far is far enough
    }
}
