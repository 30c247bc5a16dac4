/*
 * Checks how a shelf of a given inner size is divided into places for a product, and where the
 * items then stand. SlotPlan.For turns a product and the inner size into a plan of counts, and Lay
 * turns that plan into positions and turns, written into the caller's lists. The tests make up
 * small products through one helper, so a case depends only on sizes, box size, stacking and
 * storage.
 */
namespace Pennyway.Tests.InShelves;

public class SlotPlanTests
{
    static ProductDefinition Good(
        float width, float height, float depth, int box, bool stacks = true, StorageKind storage = StorageKind.Dry) =>
        new() { Id = "thing", Storage = storage, Size = new(width, height, depth), BoxSize = box, Stacks = stacks };

    /// <summary>
    /// The four plan numbers are items across, rows deep, layers high and places taken from the
    /// rear row. The fourth case gives 2 × 3 × 2 = 12, less 3, which is its box of 9.
    /// </summary>
    public static TheoryData<Vector3, ProductDefinition, SlotPlan> Shelves => new()
    {
        { new(0.42f, 0.25f, 0.31f), Good(0.06f, 0.11f, 0.06f, 12), new(6, 2, 1, 0) },          // a whole box
        { new(0.20f, 0.10f, 0.08f), Good(0.06f, 0.08f, 0.06f, 7), new(3, 1, 1, 0) },           // an odd box is never halved
        { new(0.36f, 0.10f, 0.15f), Good(0.06f, 0.08f, 0.06f, 12), new(3, 2, 1, 0) },          // half a box
        { new(0.22f, 0.30f, 0.33f), Good(0.10f, 0.14f, 0.10f, 9), new(2, 3, 2, 3) },           // no such block: the rear row gives way
        { new(0.22f, 0.90f, 0.33f), Good(0.10f, 0.14f, 0.10f, 30, stacks: false), new(2, 3, 1, 0) },   // teddies don't stand on teddies
    };

    [Theory, MemberData(nameof(Shelves))]
    public void A_shelf_shows_a_box_or_half_of_one(Vector3 inner, ProductDefinition product, SlotPlan plan) =>
        Assert.Equal(plan, SlotPlan.For(product, inner));

    [Fact]
    public void Items_stand_inside_the_shelf_in_the_order_they_fill_and_stay_there()
    {
        var (product, inner) = (Good(0.10f, 0.14f, 0.10f, 9), new Vector3(0.22f, 0.30f, 0.33f));
        var plan = SlotPlan.For(product, inner);
        var (slots, turns, again) = (new List<Vector3>(), new List<Quaternion>(), new List<Vector3>());
        plan.Lay(product, inner, 7, slots, turns);
        // A full row holds 2 × 2 = 4, so losing 3 leaves one item in the rear row.
        Assert.Equal((9, 9, 1), (slots.Count, turns.Count, plan.RearRowSlots));
        Assert.Equal(0.07f, slots[0].Y, 0.001f);                          // the last of the rear row stands on the board
        Assert.True(slots[0].Z > slots[1].Z + 0.05f && slots[1].Z > slots[^1].Z + 0.05f);
        Assert.All(slots, at => Assert.True(MathF.Abs(at.X) < 0.065f && at.Y is > 0.06f and < 0.22f && MathF.Abs(at.Z) < 0.125f, $"{at}"));
        // The same arguments must give the same places, or goods would shift when a shelf is laid
        // anew.
        plan.Lay(product, inner, 7, again, turns);
        Assert.Equal(slots, again);
    }

    [Fact]
    public void Cakes_look_out_between_those_before_them_and_stay_on_the_tray()
    {
        var cake = Good(0.14f, 0.17f, 0.14f, 18, stacks: false, StorageKind.Cafe);
        var inner = new Vector3(0.82f, 0.165f, 0.48f);
        List<Vector3> slots = [];
        SlotPlan.For(cake, inner).Lay(cake, inner, 7, slots, []);
        var rows = slots.Chunk(3).ToArray();
        Assert.Equal(3, rows.Length);
        foreach (var (behind, before) in rows.Zip(rows.Skip(1)))
            foreach (var one in behind) Assert.All(before, other => Assert.True(MathF.Abs(one.X - other.X) > 0.06f));
        Assert.All(slots, at => Assert.True(MathF.Abs(at.X) + 0.07f <= inner.X / 2, $"{at}"));

        // The list still holds the cakes, so its first two entries speak for this plan only if Lay
        // starts the list afresh.
        new SlotPlan(2, 1, 1, 0).Lay(cake, new(0.4f, 0.2f, 0.2f), 7, slots, []);
        Assert.Equal(0, (slots[0].X + slots[1].X) / 2, 0.015f);           // a single row stands in the middle
    }

    [Fact]
    public void What_is_too_big_is_refused()
    {
        // An item 0.2 wide passes at 0.15 and fails at 0.13, so some overhang is allowed.
        Assert.True(SlotPlan.Fits(Good(0.2f, 0.2f, 0.2f, 4), new(0.15f, 0.3f, 0.3f)));
        Assert.False(SlotPlan.Fits(Good(0.2f, 0.2f, 0.2f, 4), new(0.13f, 0.3f, 0.3f)));
    }
}
