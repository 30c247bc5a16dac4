/*
 * Exercises one shelf compartment through its life: items fly in with Put, land after the given
 * time, stand in visible slots with a reserve behind, and leave by Take. Incoming, Count, Visible
 * and Reserve are read between short waits, since landings and redrawing happen only as the host
 * steps. Shelf supplies a stocked compartment and Item a loose node to throw in.
 */
namespace Pennyway.Tests.InShelves;

/// <summary>One compartment: what hops in, what is taken out, what waits behind.</summary>
public sealed class SectionTests : IDisposable
{
    /// <summary>
    /// Seconds an item spends in the air when handed to Put.
    /// </summary>
    const float Hop = 0.26f;

    readonly Floor floor = new();
    readonly ProductDefinition pasta = PaperShop.Good("pasta");

    public void Dispose() => floor.Dispose();

    void Wait(float seconds) => floor.Shop.Host.Wait(seconds, 1 / 60f);

    Section Shelf(int tier = 0, string product = "pasta", int count = 0, string kind = "wall_shelf")
    {
        var unit = floor.Put(kind, 2);
        // Rebuild hands back the unit to go on with, so the section must be taken from that one.
        if (tier > 0) unit = floor.Grid.Rebuild(unit, 0, tier);
        // A count above the capacity is cut to it, which is why 99 serves as "full" below.
        unit.Sections[0].Restore(PaperShop.Good(product), count);
        return unit.Sections[0];
    }

    static Node Item() => new("item") { Position = new(0, 1, -3) };

    [Fact]
    public void Items_in_the_air_hold_their_slots_and_close_up_when_the_later_one_lands_first()
    {
        var section = Shelf();
        Node first = Item(), second = Item();
        // The first flies 0.52 seconds and the second 0.26, so after 0.3 only the second has
        // landed.
        section.Put(first, null, 2 * Hop);
        section.Put(second, null, Hop);
        Assert.Equal((2, 0), (section.Incoming, section.Count));
        Assert.False(section.Accepts(PaperShop.Good("rice")));            // the label stays while something comes

        Wait(0.3f);
        Assert.Equal((1, 1), (section.Incoming, section.Count));
        Wait(1);
        Assert.Equal((0, 2), (section.Incoming, section.Count));
        Assert.True(second.LocalPosition.X < first.LocalPosition.X, "the first to land stands in the first slot");
    }

    [Fact]
    public void A_full_shelf_takes_no_more_than_it_holds()
    {
        var section = Shelf(count: 99);
        var full = section.Count;
        // With no slot free the item is not even counted as incoming.
        section.Put(Item(), null, Hop);
        Wait(1);
        Assert.Equal((full, 0, section.Capacity), (section.Count, section.Incoming, full));
    }

    [Fact]
    public void The_next_row_steps_forward_only_once_the_front_is_empty_and_nothing_comes()
    {
        var section = Shelf(tier: 2, count: 99);
        var (front, back) = (section.VisibleSlots, section.Reserve);
        // More than one row must wait behind, or the last check could not tell a single step from
        // an emptied reserve.
        Assert.True(back > section.RearRowSlots);
        for (var i = 1; i < front; i++) section.Take();
        Assert.Equal((1, back), (section.Visible, section.Reserve));

        section.Put(Item(), null, Hop);
        // The front is now empty, but the item in the air keeps the rear row back. Once it has
        // landed and been taken as well, one row of RearRowSlots moves up.
        section.Take();
        Assert.Equal((0, back), (section.Visible, section.Reserve));      // one is on its way
        Wait(1);
        Assert.Equal((1, back), (section.Visible, section.Reserve));
        section.Take();
        Assert.Equal((section.RearRowSlots, back - section.RearRowSlots), (section.Visible, section.Reserve));
    }

    [Fact]
    public void An_item_lost_in_the_air_frees_its_place_and_is_told()
    {
        var section = Shelf();
        var lost = 0;
        var item = Item();
        section.Put(item, null, Hop, () => lost++);
        Wait(0.1f);
        item.DestroyNow();
        // The place is freed and the callback runs as soon as the node is destroyed, and the
        // landing time passes without a second call.
        Assert.Equal((0, 0, 1), (section.Incoming, section.Count, lost));
        Wait(1);
        Assert.Equal((0, 0, 1), (section.Incoming, section.Count, lost));
    }

    [Fact]
    public void Taking_gives_every_item_once()
    {
        var section = Shelf(tier: 3, count: 99);
        // A set, so an item handed out twice would leave fewer entries than the shelf had goods.
        var (all, taken) = (section.Count, new HashSet<Node>());
        while (section.Take() is { } item) taken.Add(item);
        Assert.Equal((all, 0), (taken.Count, section.Count));
        Assert.Equal(pasta, section.Product);                             // the label outlives the goods
    }

    [Fact]
    public void Fresh_goods_wilt_and_new_ones_freshen_them_up()
    {
        var kind = PaperShop.Catalog.Units.First(unit => unit.Storage == StorageKind.Fresh);
        var fruit = PaperShop.Catalog.Products.First(kind.Keeps);
        var section = Shelf(product: fruit.Id, count: 3, kind: kind.Id);
        Wait(10);
        Assert.Equal(98, section.Freshness, 0.1f);
        section.Freshness = 40;
        section.Put(Item(), null, Hop);
        Wait(Hop + 0.02f);
        // The new item counts as 100: three at 40 and one at 100 average (120 + 100) / 4 = 55. The
        // tolerance covers the wilting during the hop.
        Assert.Equal(55, section.Freshness, 0.2f);
    }

    [Fact]
    public void Goods_that_stand_still_are_drawn_as_one_until_a_new_one_comes()
    {
        // One triangle per item, so the triangles of the merged mesh tell how many items it shows.
        var patch = new Mesh("patch") { Positions = new Vector3[3], Normals = new Vector3[3], Triangles = [[0, 1, 2]] };
        var paint = new Material("paint", Look.Toon);
        var section = Shelf(count: 0);
        for (var i = 0; i < 3; i++)
        {
            var item = Item();
            item.Add(new MeshRenderer { Mesh = patch, Materials = [paint] });
            section.Put(item, null, Hop);
        }
        Wait(0.6f);
        // All have landed by now but are still drawn singly; the merging waits until they have
        // stood a while.
        Assert.Equal(3, Drawn());
        Wait(2);
        Assert.Equal(1, Drawn());
        var merged = section.Node.Child("Batch")!.Get<MeshRenderer>()!.Mesh!;
        Assert.Equal(3, Shown(merged));

        // The item taken out gets its own renderer back, as it leaves the merged drawing.
        Assert.False(section.Take()!.Get<MeshRenderer>()!.Hidden);
        Assert.Equal((1, 2), (Drawn(), Shown(merged)));                   // only the item that left is cut off
        section.Take();
        Assert.Equal((1, 1), (Drawn(), Shown(merged)));
        section.Put(Item(), null, Hop);
        // The last of the three was hidden in the batch; a newcomer makes it draw itself again.
        Assert.False(section.Node.Child("item")!.Get<MeshRenderer>()!.Hidden);

        // An item cut out of the merged mesh keeps its place in the index list, but its corners
        // coincide, so nothing is drawn for it.
        static int Shown(Mesh mesh) => mesh.Triangles[0].Chunk(3).Count(corners => corners[0] != corners[1]);

        int Drawn()
        {
            var renderers = new List<MeshRenderer>();
            section.Node.Gather(renderers);
            // The shelf may hold up a sign as well.
            return renderers.Count(renderer => !renderer.Hidden && renderer.Materials.Contains(paint));
        }
    }
}
