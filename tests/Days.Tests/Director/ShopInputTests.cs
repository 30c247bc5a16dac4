/*
 * Checks how ShopInput shares out presses between a handler for the shop's things and the
 * ShopCamera. Device events are posted to a headless host, which steps frame by frame, and the
 * Hand test double writes down which calls reach it. Comparing that log with the camera's X and
 * Rise shows who got the press. A handler that returns true from Press keeps it and is told of
 * holds and the release; otherwise a short press becomes a tap and a drag moves the view.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>To whom a press belongs: to the shop's things, or to the view.</summary>
public sealed class ShopInputTests : IDisposable
{
    const float Frame = 1 / 60f;

    /// <summary>
    /// Records calls as words, so that a whole gesture can be compared as one string such as "press
    /// hold release".
    /// </summary>
    sealed class Hand : IShopTouch
    {
        public readonly List<string> Log = [];
        /// <summary>
        /// The answer to Press: true claims the press for the handler, false leaves it to become a
        /// tap or a drag of the view.
        /// </summary>
        public bool Keeps;

        public bool Press(Vector2 at)
        {
            Log.Add("press");
            return Keeps;
        }

        /// <summary>
        /// Holds repeat while the finger is down, so a run of them is logged as one word. A press
        /// must be in the log already, because Log[^1] throws on an empty list.
        /// </summary>
        public void Hold(Vector2 at) { if (Log[^1] != "hold") Log.Add("hold"); }
        public void Release(Vector2 at) => Log.Add("release");
        public void Tap(Vector2 at) => Log.Add("tap");
        public void Turn(Vector2 at, float notches) => Log.Add($"turn {notches}");
        public override string ToString() => string.Join(' ', Log);
    }

    readonly HeadlessHost host = new();
    readonly ShopCamera camera;
    readonly ShopInput input;
    readonly Hand hand = new();

    /// <summary>
    /// Camera, view and input share one node. The step at the end lets the new components run a
    /// frame before a test touches them.
    /// </summary>
    public ShopInputTests()
    {
        var eye = new Node("Eye").Add(new Camera { IsMain = true });
        camera = eye.Node.Add(new ShopCamera { View = eye });
        input = eye.Node.Add(new ShopInput { Handler = hand });
        host.Step(Frame);
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Posts one event and steps one frame, so successive calls land in successive frames. To get
    /// two events into the same frame, add the first to InputPhase.Posted directly.
    /// </summary>
    void Finger(DeviceEventKind kind, float x, float y, int finger = 0, float wheel = 0)
    {
        InputPhase.Posted.Add(new(kind, finger, new(x, y), wheel));
        host.Step(Frame);
    }

    void Wait(float seconds) => host.Wait(seconds, Frame);

    [Fact]
    public void A_short_press_taps_and_a_drag_moves_the_view()
    {
        host.Tap(900, 500);
        Assert.Equal("press tap", hand.ToString());

        float x = camera.X;
        host.Drag(900, 500, 600, 500, 0.2f);
        Assert.True(camera.X > x + 0.5f);
        // Lets the view stop gliding, as a press on a gliding view only stops it and would not be
        // logged.
        Wait(3);
        // 50 across and 200 up or down: the larger part decides, so this stroke changes Rise.
        host.Drag(900, 300, 950, 500, 0.2f);                              // steeper than level
        Assert.True(camera.Rise > 0.3f);
        Assert.Equal("press tap press press", hand.ToString());
    }

    /// <summary>
    /// A lost press ends without a tap or a release for the handler, and must leave nothing behind
    /// that spoils the next tap.
    /// </summary>
    [Fact]
    public void A_press_that_the_window_took_with_it_taps_nothing()
    {
        Finger(DeviceEventKind.Press, 900, 500);
        Finger(DeviceEventKind.Lost, 900, 500);
        Assert.Equal("press", hand.ToString());
        host.Tap(900, 500);
        Assert.Equal("press press tap", hand.ToString());
    }

    [Fact]
    public void A_stroke_that_takes_no_longer_than_a_frame_moves_the_view_too()
    {
        float x = camera.X;
        Finger(DeviceEventKind.Press, 900, 500);
        // Posted without a step, so the move and the release arrive in one frame. The stroke must
        // still count as a drag and not as a tap.
        InputPhase.Posted.Add(new(DeviceEventKind.Move, 0, new(700, 500)));
        Finger(DeviceEventKind.Release, 600, 500);
        Assert.True(camera.X > x);
        Assert.Equal("press", hand.ToString());
    }

    /// <summary>
    /// After Settle, a tap soon after and 2 units away is swallowed completely, without even a
    /// press. One 200 units away counts at once, and after a pause the first place can be tapped
    /// again.
    /// </summary>
    [Fact]
    public void The_second_tap_of_a_double_tap_is_no_new_wish_where_the_first_settled_all()
    {
        host.Tap(900, 500);
        input.Settle();
        host.Tap(902, 500);
        Assert.Equal("press tap", hand.ToString());
        host.Tap(700, 500);
        Wait(0.4f);
        host.Tap(900, 500);
        Assert.Equal("press tap press tap press tap", hand.ToString());
    }

    [Fact]
    public void What_keeps_a_press_gets_it_to_the_end_and_the_view_stays()
    {
        hand.Keeps = true;
        float x = camera.X;
        host.Drag(900, 500, 600, 500, 0.2f);
        Assert.Equal(("press hold release", x), (hand.ToString(), camera.X));

        // Drop cuts the press off from both sides: the handler hears of no hold or release, and
        // the rest of the stroke doesn't move the view.
        hand.Log.Clear();
        Finger(DeviceEventKind.Press, 900, 500);
        input.Drop();                                                     // the mode changed under the finger
        Finger(DeviceEventKind.Move, 700, 500);
        Finger(DeviceEventKind.Release, 700, 500);
        Assert.Equal(("press", x), (hand.ToString(), camera.X));

        hand.Keeps = false;
        Finger(DeviceEventKind.Press, 900, 500);
        input.Drop();
        Finger(DeviceEventKind.Release, 900, 500);
        Assert.DoesNotContain("tap", hand.Log);
    }

    [Fact]
    public void A_press_on_the_gliding_view_only_stops_it()
    {
        // 500 units in 0.1 seconds are fast enough to leave the view gliding after the release.
        host.Drag(1200, 500, 700, 500, 0.1f);
        hand.Log.Clear();
        Assert.True(camera.IsGliding);
        host.Tap(900, 500);
        float x = camera.X;
        Wait(0.5f);
        Assert.Equal(("", x), (hand.ToString(), camera.X));
    }

    /// <summary>
    /// The long press comes somewhere between 0.3 and 0.8 seconds and is told once. Adopt then
    /// hands the press to the handler although its Press returned false, so the move arrives as a
    /// hold and not as a drag.
    /// </summary>
    [Fact]
    public void A_finger_that_stays_is_told_once_and_its_thing_may_follow_it()
    {
        int told = 0;
        input.LongPress = _ =>
        {
            told++;
            return input.Adopt();
        };
        Finger(DeviceEventKind.Press, 900, 500);
        Wait(0.3f);
        Assert.Equal(0, told);
        Wait(0.5f);
        Finger(DeviceEventKind.Move, 500, 500);
        Finger(DeviceEventKind.Release, 500, 500);
        Assert.Equal((1, "press hold release"), (told, hand.ToString()));
    }

    [Theory]
    [InlineData(false, false, "")]                                        // the free view forgets an early tap
    [InlineData(true, false, "press tap")]                                // a close-up makes up for it
    [InlineData(true, true, "press press tap")]                           // the till is asked at once, and again
    public void A_tap_while_the_view_is_still_moving(bool close, bool whileFraming, string expected)
    {
        // Both calls start a movement that is still going on when the tap comes, which is the
        // state under test.
        if (close) camera.Focus(new(4, 1.5f, -2), Quaternion.Identity, 34);
        else camera.Roam(-1);
        input.PressDuringZoom = whileFraming;
        host.Tap(900, 500);
        Assert.Equal(expected, hand.ToString());
    }

    [Fact]
    public void Two_fingers_and_the_wheel_zoom_unless_the_view_is_locked()
    {
        hand.Keeps = true;
        Finger(DeviceEventKind.Press, 900, 500, 1);
        Finger(DeviceEventKind.Press, 1000, 500, 2);
        // The second finger turns the press into a zoom, so the handler that kept it gets its
        // release at once.
        Assert.Equal("press release", hand.ToString());
        // The distance grows from 100 to 370, which is 270 of a height of 1080.
        Finger(DeviceEventKind.Move, 1270, 500, 2);                       // a quarter of the screen's height further apart
        Assert.Equal(-0.9f, camera.Rise, 0.001f);
        Finger(DeviceEventKind.Release, 1270, 500, 2);
        // One finger left over from a zoom starts no new press or drag, so the log stays as it
        // was.
        Finger(DeviceEventKind.Move, 300, 500, 1);
        Finger(DeviceEventKind.Release, 300, 500, 1);
        Assert.Equal("press release", hand.ToString());

        Wait(0.1f);
        Finger(DeviceEventKind.Wheel, 300, 500, wheel: -1);
        // One notch back raises the view by 0.35, from -0.9 to -0.55.
        Assert.Equal(-0.55f, camera.Rise, 0.001f);
        // With the floor locked, the wheel goes to the handler as Turn and Rise stays.
        camera.FloorLocked = true;
        Finger(DeviceEventKind.Wheel, 300, 500, wheel: -2);
        Assert.Equal((-0.55f, "turn -2"), (MathF.Round(camera.Rise, 3), hand.Log[^1]));
    }

    [Fact]
    public void Buttons_and_blocks_keep_the_whole_press()
    {
        var canvas = new RectNode("Canvas");
        canvas.Add(new Canvas { TakesTouches = true });
        UIBuild.Anchor(UIBuild.Panel("Card", canvas, Color.White).Rect, default, default, new(400, 400));
        host.Step(Frame);
        float x = camera.X;
        // The press starts on the card, so it belongs to the card even after the finger has left
        // it.
        host.Drag(100, 100, 900, 500, 0.2f);
        // An Unblock without a Block before it must not be saved up, or it would cancel the Block
        // that follows.
        input.Unblock();
        input.Block();
        host.Drag(900, 500, 500, 500, 0.2f);
        Assert.Equal(("", x), (hand.ToString(), camera.X));
        input.Unblock();
        host.Tap(900, 500);
        Assert.Equal("press tap", hand.ToString());
    }

    [Theory]
    [InlineData(false, 0.1f, "press")]
    [InlineData(false, 0.6f, "press")]
    [InlineData(true, 0.1f, "")]                                          // the close-up was still being framed
    public void Nothing_is_meant_through_a_card_that_opens_under_the_finger(bool close, float held, string expected)
    {
        int told = 0;
        // Counts the call and returns true, as if the long press had been taken.
        input.LongPress = _ => ++told > 0;
        if (close) camera.Focus(new(4, 1.5f, -2), Quaternion.Identity, 34);
        // The card doesn't exist yet, so the press begins on the shop. The card then opens under
        // the finger, and neither a tap nor a long press may follow.
        Finger(DeviceEventKind.Press, 200, 200);
        var canvas = new RectNode("Canvas");
        canvas.Add(new Canvas { TakesTouches = true });
        UIBuild.Anchor(UIBuild.Panel("Card", canvas, Color.White).Rect, default, default, new(400, 400));
        Wait(held);
        Finger(DeviceEventKind.Release, 200, 200);
        Assert.Equal((expected, 0), (hand.ToString(), told));
    }
}
