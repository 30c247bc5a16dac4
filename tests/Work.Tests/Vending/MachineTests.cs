/*
 * Tests single machines on a bare Floor, from their lanes and coils up to sales, removal, rest and
 * light. Most tests stock a lane through Machine, start something with Dispense, TakeFront or a
 * focus change, and step time at 60 frames a second before they compare. Stock leaves the lane
 * when a sale starts, but the buyer gets the item only later through the callback, and much of
 * what is checked lies in that gap. The test class makes a new floor for each case and disposes it
 * afterwards.
 */
namespace Pennyway.Tests.InVending;

/// <summary>A vending machine on the shop floor: what fits its lanes, what a sale takes out, what becomes of it when the machine goes,
/// and how it falls asleep.</summary>
public sealed class MachineTests : IDisposable
{
    readonly Floor floor = new();

    public void Dispose() => floor.Dispose();

    void Wait(float seconds) => floor.Shop.Host.Wait(seconds, 1 / 60f);

    static Node Item() => new("item") { Position = new(0, 1, -3) };

    /// <summary>
    /// Restore sets product and count together, and a count above the lane's capacity is cut down
    /// to it, so 9999 means full.
    /// </summary>
    Unit Machine(string kind, string product, int count, int lane = 0)
    {
        var unit = floor.Put(kind, 2);
        unit.Sections[lane].Restore(PaperShop.Good(product), count);
        return unit;
    }

    [Fact]
    public void Each_lane_takes_the_packs_of_its_shape_and_holds_as_many_as_the_table_says()
    {
        foreach (var spec in Vending.Machines)
        {
            var unit = floor.Put(spec.Id, 2);
            Assert.Equal(spec.Lanes, unit.Sections.Select(section => section.Lane));
            foreach (var section in unit.Sections)
                foreach (var product in PaperShop.Catalog.Products)
                {
                    // Storage kind and pack shape both have to fit. Products that don't are
                    // checked as well, for being refused.
                    var wanted = product.Storage == spec.Kind && section.Lane!.Takes(Vending.FormOf(product));
                    Assert.True(section.Accepts(product) == wanted, $"{spec.Id} {section.Lane!.Code} and {product.Id}");
                    if (!wanted) continue;
                    section.Restore(product, 9999);
                    // Capacity may exceed what can be seen: a column of the big drinks machine
                    // holds 24 but shows 12.
                    Assert.Equal((section.Lane.Capacity, section.Lane.Pockets), (section.Count, section.Visible));
                    Assert.InRange(section.GoodsScale, SlotPlan.MinFit, 1.25f);
                    // Emptying and unassigning are two steps; both are done so that the next
                    // product meets a fresh lane.
                    section.Clear();
                    section.Unassign();
                }
            floor.Grid.Remove(unit);
        }
        // The loop above compares machines with the table itself and can't notice a change in the
        // table; these fixed numbers do. The first machine, for example, has 3 lanes for 30 packs.
        Assert.Equal([3, 4, 9, 17, 3, 10], Vending.Machines.Select(spec => spec.Lanes.Length));
        Assert.Equal([30, 96, 54, 110, 24, 80], Vending.Machines.Select(spec => spec.Capacity));
    }

    [Fact]
    public void Up_close_no_lamp_comes_through_a_price()
    {
        foreach (var spec in Vending.Machines.Where(spec => !spec.HasColumns))     // those have their lamps on the door
        {
            var unit = floor.Put(spec.Id, 2);
            List<MeshRenderer> parts = [];
            // Inactive parts are gathered too, because a lamp that is off could still come through
            // once it lights.
            unit.Node.Gather(parts, inactive: true);
            var lamps = parts.Where(part => part.Node.Name is "VendLampRed_90" or "VendLampGreen_90").Select(part => ToFront(part.Node)).ToArray();
            Assert.NotEmpty(lamps);
            // Every label has to lie more than 0.003 in front of the foremost lamp.
            foreach (var lane in unit.Sections) Assert.True(ToFront(lane.Label!.Node) > lamps.Max() + 0.003f, $"{spec.Id} {lane.Lane!.Code}");
            floor.Grid.Remove(unit);

            // Measures in the machine's own space, where the front looks along negative Z; the
            // sign is turned so that larger means nearer to the viewer.
            float ToFront(Node part) => -Vector3.Transform(part.Position, unit.Node.ToLocal).Z;
        }
    }

    [Fact]
    public void Packs_along_a_coil_make_room_in_front_and_move_up_when_one_is_sold()
    {
        var lane = (LaneSection)Machine("vend_snack", "vend_chips", 0).Sections[0];
        List<Node> put = [];
        for (var i = 0; i < 4; i++)
        {
            put.Add(Item());
            lane.Put(put[^1], null, 0.26f);
            // Shorter than the 0.26 given to Put, so the next pack comes while the last may still
            // be moving.
            Wait(0.18f);
        }
        Wait(1);
        // The pack put in last has the smallest Z, which is the front; the first has been pushed
        // to the back.
        Assert.Equal(Enumerable.Reverse(put).Select(item => item.LocalPosition.Z), put.Select(item => item.LocalPosition.Z).Order());
        var places = put.Select(item => item.LocalPosition).ToArray();

        Assert.Equal(put[3], lane.TakeFront(0.7f, Ease.InOutSine));
        Wait(1);
        // Each pack takes the place of the one put in after it: pack 2 now stands where pack 3 was
        // sold from.
        for (var i = 0; i < 3; i++)
            Assert.True(Vector3.Distance(places[i + 1], put[i].LocalPosition) < 0.002f, $"pack {i} did not move up");
        // TakeBack gives the pack put in last of those left, which in a coil is the one at the
        // front.
        Assert.Equal(put[2], lane.TakeBack());
    }

    [Fact]
    public void A_column_sells_from_below_and_is_filled_from_above()
    {
        var lane = (LaneSection)Machine("vend_drink", "vend_cola", 9999).Sections[0];
        Assert.Equal((12, 12), (lane.Visible, lane.Reserve));
        var low = lane.TakeFront(0.34f, Ease.OutBounce)!;
        Wait(1);
        // A pack from the reserve fills the gap at once, so the number in view stays 12 while the
        // reserve drops to 11.
        Assert.Equal((12, 11), (lane.Visible, lane.Reserve));
        var top = lane.TakeBack()!;
        Assert.True(low.Position.Y < top.Position.Y);
    }

    [Theory]
    [InlineData("vend_drink_mini", "vend_cola"), InlineData("vend_snack", "vend_chips")]
    public void A_sale_hands_over_one_item_once_and_the_last_one_is_told(string kind, string product)
    {
        var unit = Machine(kind, product, 2);
        List<(Node?, ProductDefinition?)> got = [];
        var soldOut = 0;
        // A named function, since SoldOut is static and the same handler has to be taken off
        // again, or it would go on counting in other tests.
        void Told(VendMachine machine, Section lane) => soldOut++;
        VendMachine.SoldOut += Told;
        for (var left = 1; left >= 0; left--)
        {
            Assert.True(unit.Vend!.Dispense(unit.Sections[0], (item, good) => got.Add((item, good))));
            Assert.False(unit.Vend.Dispense(unit.Sections[0], null), "one sale at a time");
            Wait(3);
            // After the first sale one item is out, one is left and nothing is told; after the
            // second it is two, none and one call.
            Assert.Equal((2 - left, left, left == 0 ? 1 : 0), (got.Count, unit.Vend.Goods, soldOut));
            Assert.True(got[^1].Item1.Alive && got[^1].Item2 == PaperShop.Good(product));
            Assert.True(Vector3.Distance(got[^1].Item1!.Position, unit.Vend.Bin) < 0.15f);       // it rolls a little
        }
        Assert.False(unit.Vend!.Dispense(unit.Sections[0], null), "it never sells what isn't in it");
        VendMachine.SoldOut -= Told;
        Wait(10);
        Assert.False(got[0].Item1.Alive, "what nobody fetches goes in the end");
    }

    [Theory]
    [InlineData("paint"), InlineData("store"), InlineData("remove"), InlineData("quit")]
    public void Goods_that_fall_while_the_machine_goes_stay_the_shops_own(string how)
    {
        var unit = Machine("vend_drink_mini", "vend_cola", 5);
        var cola = PaperShop.Good("vend_cola");
        List<Node?> got = [];
        // The falling pack is found as the only new child of the scene, so this list has to be
        // taken before the sale.
        Node[] before = [.. World.Scene.Children];
        unit.Vend!.Dispense(unit.Sections[0], (item, _) => got.Add(item));
        Wait(0.5f);
        var falling = Assert.Single(World.Scene.Children.Except(before));
        Assert.Equal(4, unit.Sections[0].Count);
        // A removed machine leaves no count to read, so that case keeps the 5 and rests on the
        // checks of the pack and the buyer.
        int left = 5;
        switch (how)
        {
            // The pack in the air has already left the count of 4; the rebuilt machine must have
            // all 5 again.
            case "paint": left = floor.Grid.Rebuild(unit, 3, 0).Sections[0].Count; break;
            case "store":
                floor.Grid.Stored.Store(unit);
                left = floor.Shop.State.GoodsOf(cola);
                break;
            case "remove": floor.Grid.Remove(unit); break;
            default:
                // Saved while the pack falls, so the save has to count it as unsold.
                floor.Grid.Save();
                floor.Restart();
                left = floor.Grid.Shelves[0].Sections[0].Count;
                break;
        }
        Wait(1);
        Assert.Equal(5, left);
        Assert.False(falling.Alive, "a pack is left in the air");
        if (how != "quit") Assert.Equal([null], got);                     // the buyer is told once that nothing comes
    }

    [Fact]
    public void Taken_up_in_the_middle_of_a_sale_it_stands_straight_and_brings_its_goods_along()
    {
        var unit = Machine("vend_snack_mini", "vend_chips", 4);
        var low = unit.Sections[0].Node.Position.Y;
        unit.Vend!.Dispense(unit.Sections[0], null);
        Assert.True(floor.Shop.Host.Until(() => unit.Body.LocalRotation != Quaternion.Identity, 3, 1 / 60f), "it never shook");
        // Lifts the machine while it is tilted from shaking. Stopping the tweens leaves the tilt
        // as it is, so the machine itself has to straighten up within the next frames.
        unit.Body.StopTweens();
        (unit.Body.LocalPosition, unit.Body.Scale) = (new(0, 0.3f, 0), Vector3.One);
        Wait(0.05f);
        Assert.Equal(Quaternion.Identity, unit.Body.LocalRotation);
        // The lane hangs on the body and must have risen by the same 0.3.
        Assert.Equal(low + 0.3f, unit.Sections[0].Node.Position.Y, 0.001f);
    }

    [Fact]
    public void At_rest_a_machine_is_one_picture_and_does_nothing()
    {
        var unit = Machine("vend_snack_mini", "vend_chips", 4);
        Wait(3);
        Assert.True(unit.Vend!.Resting);
        // Resting also means that neither the machine nor its lanes are updated, which keeps a row
        // of idle machines cheap.
        Assert.False(unit.Vend.Enabled);
        Assert.All(unit.Sections, section => Assert.False(section.Enabled));

        unit.Vend.Dispense(unit.Sections[0], null);
        // A sale must wake it in the same moment, before a frame has passed.
        Assert.False(unit.Vend.Resting);
        Wait(6);
        Assert.True(unit.Vend.Resting);

        unit.SetFocused(true);
        Wait(4);
        Assert.False(unit.Vend.Resting, "the player looks into it");
        unit.SetFocused(false);
        Wait(4);
        Assert.True(unit.Vend.Resting);
    }

    // What glows in a room is drawn as bright as the room's lamps burn.
    [Theory]
    [InlineData(0.1f, 1, 0.2f, 0.35f), InlineData(1, 0, 0.02f, 0.15f), InlineData(0.6f, 0, 0.02f, 0.15f)]
    public void A_machine_lights_itself_in_a_dark_shop_and_doesnt_burn_white_under_lamps(float lamps, float gloom, float least, float most)
    {
        var unit = Machine("vend_snack_mini", "vend_chips", 4);
        unit.Vend!.Shine(true);
        (Lighting.ShopNight, Lighting.LampTone) = (lamps, 1);
        MachineBody.Temper(gloom);
        List<Renderer> parts = [];
        unit.Node.Gather(parts);
        var light = Assert.Single(parts, part => part.Materials is [{ Name: "VendShine" }]);
        // Lamps dim what glows, so their product is what is seen. At lamps 0.1 the tint needs an
        // alpha of 2 to 3.5 to reach the range; at full lamps 0.02 to 0.15 is enough.
        Assert.InRange(light.Materials[0]!.Tint.A * lamps, least, most);
    }

    [Fact]
    public void A_coils_spring_comes_to_rest_at_the_last_pack_and_never_in_it()
    {
        var spring = new CoilSpring();
        spring.Set(0.1f);
        // Step returns true while the spring still moves. The limit of 300 ends the loop if it
        // never settles; the range below asks for at most 120 steps, two seconds.
        var steps = 0;
        while (spring.Step(0.3f, 1 / 60f) && ++steps < 300) Assert.True(spring.Length <= 0.3f);
        Assert.Equal(0.3f, spring.Length, 0.0003f);
        Assert.InRange(steps, 5, 120);
        spring.Step(0.2f, 1 / 60f);                                       // a pack is pushed against it
        // A single step has to bring it from 0.3 to no more than 0.2, because it may not stay
        // inside the pack even for one frame.
        Assert.InRange(spring.Length, 0.19f, 0.2f);
    }
}
