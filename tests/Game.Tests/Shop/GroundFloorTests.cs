/*
 * Holds the fixed places of the ground floor against a furnished shop, and the window cat against
 * the boxes piled before it. The first test walks through a table of places and asks FloorBlocks
 * whether anything is in the way, then whether people would overlap. The second loads a shop with
 * few or many boxes and follows the cat's seat as a shelf is entered and left.
 */
namespace Pennyway.Tests.InShop;

/// <summary>The plan of the ground floor, against what really stands there in a shop that has everything.</summary>
public class GroundFloorTests
{
    /// <summary>
    /// The keys name the culprit in a failure message, and "the line" is also looked up below to
    /// leave its places out of the distance check.
    /// </summary>
    static readonly Dictionary<string, Vector3[]> stands = new()
    {
        ["the manager"] = [GroundFloor.ManagerPost],
        ["the guard"] = [GroundFloor.GuardPost, GroundFloor.ThiefWatch],
        ["who waits for the player"] = [GroundFloor.NextAside],
        ["the courier"] = [GroundFloor.RiderWaits],
        ["the line"] = [GroundFloor.LineEntry, GroundFloor.AisleEnd, .. GroundFloor.Line, .. GroundFloor.RoundLine],
        ["a dog"] = [GroundFloor.DogWaits],
        ["the cat"] = [GroundFloor.SunSpot],
    };

    [Fact]
    public void Where_somebody_stands_there_is_nothing_else()
    {
        using var live = new LiveShop();
        live.Play(new GrownShop());
        live.Wait(1);
        Assert.NotNull(live.Director.Traces.Leave(BoxRoutine.Kind));   // the cat's cardboard house
        foreach (var (who, places) in stands)
            foreach (var at in places) Assert.False(FloorBlocks.Blocked(at, Walker.Shoulder), $"{who} at {at}");
        foreach (var post in (Vector3[])[GroundFloor.ManagerPost, GroundFloor.GuardPost])
        {
            // Covered is asked with the view's own position, so the camera must have arrived
            // before the check.
            live.Director.Camera.Roam(post.X, instant: true);
            live.Wait(0.5f);
            Assert.False(FloorBlocks.Covered(post, live.Director.View.Node.Position), $"something stands before {post}");
        }
        var all = stands.Where(one => one.Key != "the line").SelectMany(one => one.Value).ToArray();
        // Two people need more than twice a walker's radius between them. The equality lets a
        // place pass against itself.
        foreach (var one in all)
            foreach (var other in all) Assert.True(one == other || Vector3.Distance(one, other) > 2 * Walker.Radius, $"{one} and {other}");
    }

    [Theory]
    [InlineData(6, false), InlineData(18, true)]
    public void The_cat_in_the_window_goes_only_while_boxes_stand_high_before_it(int count, bool hidden)
    {
        // Six boxes leave the cat in sight, eighteen hide it.
        var boxes = string.Join(',', Enumerable.Repeat("""{"product":"pasta","units":10}""", count));
        using var shop = new LiveShop(LiveShop.SaveOf(3, $$""","boxes":[{{boxes}}],"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true}]"""));
        shop.Play();
        var seat = World.First<BehindBoxes>()!.Node;
        shop.Wait(1);
        Assert.Equal(hidden, Gone());
        // Entering the shelf brings the cat back even with eighteen boxes, and leaving it restores
        // what the pile decides.
        shop.Director.ShelfView.EnterShelf(shop.Director.Grid.Shelves[0]);     // the boxes sink out of its way
        shop.Wait(1);
        Assert.False(Gone());
        shop.Director.Modes.Leave();
        shop.Wait(1);
        Assert.Equal(hidden, Gone());

        // The seat itself stays and its children are switched off, so the node fetched at the
        // start serves for all three checks.
        bool Gone() => seat.Children.All(static thing => !thing.Active);
    }
}
