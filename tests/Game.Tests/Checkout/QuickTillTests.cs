/*
 * Tests how the quick till and the counters share the middle lane of a Floor. The lane answers
 * where a till fits among placed counters, and which stretches a counter may not take once the
 * till stands. xUnit makes a new instance for each test, so floor and lane start empty.
 */
namespace Pennyway.Tests;

/// The quick till's room between the counters of the middle lane.
public sealed class QuickTillTests : IDisposable
{
    readonly Floor floor = new();
    readonly QuickTillLane lane;

    public QuickTillTests() => lane = new(floor.Grid, -0.36f);

    public void Dispose() => floor.Dispose();

    static string Counter => PaperShop.Catalog.Fixtures.First(kind => kind.Lane == Lane.Front && !kind.IsTill && kind.Width <= 2 && ShopFloors.Of(kind.Storage) == 0).Id;

    [Fact]
    public void It_finds_room_for_itself_and_its_line_beside_a_counter()
    {
        Assert.True(lane.Fits(new(1.2f, false)));
        var counter = floor.Put(Counter, 2);
        Assert.False(lane.Fits(new(1.2f, false)));
        var place = lane.Nearest(1.2f)!.Value;
        Assert.True(lane.Fits(place));
        var (from, to) = lane.Span(place);
        // The till's stretch may touch the counter's edge but not cross it.
        Assert.True(to <= counter.CenterX - counter.Width / 2 || from >= counter.CenterX + counter.Width / 2);

        List<QuickTillPlace> all = [];
        lane.All(all);
        Assert.NotEmpty(all);
        Assert.All(all, other => Assert.True(lane.Fits(other)));
    }

    [Fact]
    public void A_counter_may_take_one_side_of_its_line_but_not_both()
    {
        var till = new QuickTillPlace(4, false);
        bool Refused(float from, float to) => lane.Refuses(till, 0, from, to, null);
        Assert.True(Refused(3.5f, 5));                                    // the cabinet itself
        Assert.False(Refused(5, 6));                                      // the line turns to the left
        // The grid asks the lane through this hook, so the counter placed next has to respect the
        // till as well.
        floor.Grid.MiddleRefused = (storey, from, to, moving) => lane.Refuses(till, storey, from, to, moving);
        // Takes the first cell whose centre lies right of 5.3, which blocks the right side and
        // leaves the left as the line's last way.
        var cell = Enumerable.Range(0, 20).First(cell => floor.Grid.PositionOf(Floor.Kind(Counter), cell, 0).X is > 5.3f);
        floor.Put(Counter, cell);
        Assert.True(Refused(1.5f, 2.5f), "now its line runs there");
        Assert.False(lane.Refuses(till, 1, 3.5f, 5, null));               // another storey
    }

    [Fact]
    public void A_full_lane_has_no_place_for_it()
    {
        while (floor.Grid.FirstFree(Floor.Kind(Counter), 0) is >= 0 and var cell) floor.Put(Counter, cell);
        Assert.Null(lane.Nearest(1.2f));
    }
}
