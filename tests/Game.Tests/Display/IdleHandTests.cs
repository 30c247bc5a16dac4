/*
 * Tests the hand that shows an idle player what to do: first when it may come, then where it
 * points. Ready is asked with the name of a task and starts a new wait when that name changes;
 * touches and Reset start it anew as well. Point and Drag place the hand and have to be called
 * again to move it on.
 */
namespace Pennyway.Tests.InDisplay;

public class IdleHandTests
{
    static RectNode Layer()
    {
        var root = new RectNode("Hud");
        root.Add(new Canvas());
        return UIBuild.Stretch(new RectNode("Hints", root));
    }

    [Fact]
    public void The_hand_waits_for_a_quiet_while_on_one_task()
    {
        using var host = new HeadlessHost();
        var hand = new IdleHand(Layer());
        // The first question starts the wait; it has to end between 6.4 and 6.6 seconds.
        Assert.False(hand.Ready("open"));
        host.Wait(6.4f);
        Assert.False(hand.Ready("open"));
        host.Wait(0.2f);
        Assert.True(hand.Ready("open"));

        Assert.False(hand.Ready("stock"));                             // a new task
        // Four seconds before the touch and four after it are more than a whole wait together, but
        // not since the touch.
        host.Wait(4);
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: new(10, 10)));
        host.Step(0.05);
        Assert.False(hand.Ready("stock"));
        InputPhase.Posted.Add(new(DeviceEventKind.Release, At: new(10, 10)));
        host.Wait(4);
        Assert.False(hand.Ready("stock"));                             // the touch began the wait anew
        hand.ShowNow();
        Assert.True(hand.Ready("stock"));
        hand.Reset();
        Assert.False(hand.Ready("stock"));
    }

    [Fact]
    public void The_hand_points_from_below_and_at_low_things_from_above()
    {
        using var host = new HeadlessHost();
        var layer = Layer();
        var hand = new IdleHand(layer);
        host.Step(0.02);
        var rect = (RectNode)layer.Child("IdleHand")!;
        hand.Point(new(960, 540));
        Assert.True(hand.Showing);
        Assert.Equal(960, rect.Anchored.X, 2f);
        // A range and not a number: the hand keeps 9 to 33 below its target. For the low target at
        // 216 the same range lies above.
        Assert.InRange(rect.Anchored.Y, 540 - 33, 540 - 9);
        hand.Point(new(960, 216));
        Assert.InRange(rect.Anchored.Y, 216 + 9, 216 + 33);
        // The hand's own up now points down, so it is turned upside down.
        Assert.True(Vector3.Transform(Vector3.UnitY, rect.LocalRotation).Y < -0.99f);

        // 80 steps of 0.025 seconds are two seconds of dragging; the bounds leave one unit for
        // rounding.
        for (int i = 0; i < 80; i++)                                   // a whole drag never leaves its way
        {
            host.Step(0.025);
            hand.Drag(new(300, 600), new(900, 600));
            Assert.InRange(rect.Anchored.X, 299, 901);
            Assert.InRange(rect.Scale.X, 0.9f, 1);
        }
        hand.Drag(new(300, 600), null);
        Assert.False(hand.Showing);
    }
}
