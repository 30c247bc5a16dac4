/*
 * Checks how a pile of boxes is laid out in slots. Lay turns pairs of product and units into saved
 * boxes and has a new PilePlan place them; the tests then read Slots, which give the front box and
 * how many stand there, and SlotOf, which leads from a box's index back to its slot, or to -1.
 */
namespace Pennyway.Tests.InStock;

public class PilePlanTests
{
    static PilePlan Lay(IEnumerable<(string Id, int Goods)> boxes)
    {
        var plan = new PilePlan();
        plan.Lay([.. boxes.Select(box => new BoxSave { product = box.Id, units = box.Goods })],
            box => box.product != "upstairs");
        return plan;
    }

    /// <summary>
    /// Deals the kinds out in turn, so box i is number i / kinds of its good and holds one unit
    /// less than the one before. With 60 boxes of one good the number runs down to -47; the tests
    /// need just the falling order.
    /// </summary>
    static IEnumerable<(string, int)> Goods(int kinds, int each) =>
        Enumerable.Range(0, kinds * each).Select(i => ($"good{i % kinds}", 12 - i / kinds));

    // Goods that fill the storeroom ten times over still show, the least full box in front.
    [Theory]                                                              // products, boxes of each, slots, boxes behind the fullest stack
    [InlineData(3, 8, 24, 1), InlineData(3, 10, 24, 3), InlineData(26, 2, 30, 2), InlineData(50, 1, 48, 1), InlineData(1, 60, 24, 37)]
    public void Every_box_has_its_place_until_there_are_too_many_products(int kinds, int each, int slots, int behind)
    {
        var plan = Lay(Goods(kinds, each));
        Assert.Equal((slots, behind), (plan.Slots.Count, plan.Slots.Max(slot => slot.Stands)));
        // A good beyond the 48th gets no slot: 50 kinds of one box each leave two boxes at -1.
        var unseen = Math.Max(0, kinds - 48) * each;
        Assert.Equal(kinds * each - unseen, plan.Slots.Sum(slot => slot.Stands));
        Assert.Equal(unseen, plan.SlotOf.Count(slot => slot < 0));
        foreach (var (slot, (box, _)) in plan.Slots.Index()) Assert.Equal(slot, plan.SlotOf[box]);
        // Thirty boxes on 24 slots make 21 single ones and three stacks of three. Index / 3 = 9 is
        // the tenth box of a good, the one with 3 units, so the least full stands in front.
        if (behind == 3) Assert.All(plan.Slots.TakeLast(3), slot => Assert.Equal((9, 3), (slot.Box / kinds, slot.Stands)));
    }

    [Fact]
    public void Another_storeys_boxes_take_no_place()
    {
        var plan = Lay([("upstairs", 5), ("pasta", 4), ("upstairs", 5), ("rice", 3)]);
        Assert.Equal([-1, 0, -1, 1], plan.SlotOf);
    }
}
