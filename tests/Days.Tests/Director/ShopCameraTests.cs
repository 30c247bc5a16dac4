/*
 * Drives a ShopCamera frame by frame in a HeadlessHost, without a shop around it. A test states a
 * wish such as Drag, Roam, Zoom, Focus or GoToFloor, lets time pass with Wait or host.Step, and
 * reads where the view stands. Eased moves only advance with those frames. xUnit builds the class
 * anew for each case, so each starts with a fresh camera from the constructor, and Dispose closes
 * its host.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>The view by itself, under a finger and on its own way.</summary>
public sealed class ShopCameraTests : IDisposable
{
    const float Frame = 1 / 60f;

    readonly HeadlessHost host = new();
    readonly ShopCamera camera;

    public ShopCameraTests()
    {
        var eye = new Node("Eye").Add(new Camera { IsMain = true });
        camera = eye.Node.Add(new ShopCamera { View = eye });
        // One frame passes before any test touches the camera, so it has started.
        host.Step(Frame);
    }

    public void Dispose() => host.Dispose();

    void Wait(float seconds) => host.Wait(seconds, Frame);

    // Pixels in one frame, as often as asked.
    void Drag(float pixels, int frames = 1)
    {
        // The finger stays down afterwards: a test that wants the glide or the spring back calls
        // EndDrag itself.
        camera.BeginDrag();
        for (int i = 0; i < frames; i++)
        {
            camera.Drag(pixels, Frame);
            host.Step(Frame);
        }
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0.7f, false)]
    public void A_flick_comes_to_rest_before_a_unit_that_is_near(float away, bool taken)
    {
        // A first flick with no units set finds where the glide ends by itself. The same flick is
        // then repeated from 2.5, so that only the snap can make a difference.
        Drag(-8, 20);
        camera.EndDrag();
        Wait(4);
        float free = camera.X;
        // Short of the shop's end at 6, which would otherwise stop the glide and spoil the
        // comparison.
        Assert.InRange(free, 3, 5.9f);

        camera.Roam(2.5f, instant: true);
        camera.SetSnaps([free + away]);
        Drag(-8, 20);
        camera.EndDrag();
        Wait(4);
        // A unit 0.5 away draws the view to it, one 0.7 away leaves the resting place as it was.
        Assert.Equal(taken ? free + away : free, camera.X, 0.005f);
    }

    [Fact]
    public void The_end_of_the_shop_gives_like_rubber_and_springs_back()
    {
        // Fov is the whole upright angle in degrees, so dividing by 360 instead of 180 both halves
        // it and turns it into radians. Aspect makes the half height a half width.
        float halfWidth = camera.Distance * MathF.Tan(camera.View.Fov * MathF.PI / 360) * camera.View.Aspect;
        camera.Roam(6, instant: true);
        Drag(-1920);                                                      // two half widths
        var hangs = camera.X;
        Assert.InRange(hangs, 6 + 0.1f * halfWidth, 6 + 0.3f * halfWidth);
        // Taking hold without moving must not shift the view, so a new drag has to start from the
        // stretched place and not from the end of the range.
        Drag(0);                                                          // taken up again there
        Assert.Equal(hangs, camera.X, 0.01f);
        for (var again = 0; again < 4; again++) Drag(-1920);
        Assert.InRange(camera.X, hangs, 6 + 0.3f * halfWidth);            // little of the bare wall, however often
        camera.EndDrag();
        Assert.True(camera.IsGliding);
        Wait(1.5f);
        // Compared without tolerance: the spring has to arrive at 6 and stop, not just come near.
        Assert.Equal((6f, false), (camera.X, camera.IsGliding));
    }

    [Fact]
    public void A_third_of_the_screen_tilts_the_view_and_the_cellar_keeps_the_height_for_later()
    {
        camera.RiseDrag(0.35f * 1080);
        camera.EndRise();
        Wait(Frame);
        Assert.Equal(1.8f, camera.WholeTilt, 0.001f);
        Assert.True(camera.View.Node.Forward.Y < -0.3f);
        // 99 is far beyond the limit and is held to 4.4, the highest the view can rise.
        camera.Zoom(99, eased: true);
        Assert.Equal(4.4f, camera.Rise, 0.0001f);

        camera.GoToCellar(true);
        Wait(1);
        // Down there the rise is 0, but the 4.4 is remembered and comes back below.
        Assert.Equal((0f, 1f), (camera.Rise, camera.CellarShare));
        // Going to a floor also leaves the cellar, with no call of GoToCellar(false).
        camera.GoToFloor(1);
        Assert.True(camera.FloorMoving);
        Wait(1);
        Assert.Equal((4.4f, 3.6f, false), (MathF.Round(camera.Rise, 4), camera.FloorY, camera.InCellar));
    }

    // Seen from above, a thing high on the wall lies behind the upper buttons.
    [Theory]
    [InlineData(2.2f, 0, 1)]
    [InlineData(0.3f, 4.39f, 4.41f)]                                      // nothing hides it: the view stays as the player likes it
    public void A_place_that_is_shown_is_free_of_the_buttons_however_high_the_view_is(float high, float lowest, float highest)
    {
        var place = new Vector3(2, high, -0.15f);
        // Starts as high as the view goes. For the place at 2.2 it has to come down to 1 or less,
        // for the one at 0.3 it must stay at 4.4.
        camera.Zoom(99, eased: false);
        camera.Show(place);
        Wait(2);
        Assert.InRange(camera.View.ToView(place).Y, 0.25f, 0.78f);
        Assert.InRange(camera.Rise, lowest, highest);
    }

    [Fact]
    public void A_close_up_blends_in_gives_a_little_and_tells_of_a_long_drag_once()
    {
        List<int> nudges = [];
        camera.Nudged += nudges.Add;
        camera.Focus(new(4, 1.5f, -2), Quaternion.Identity, 34);
        Assert.True(camera.Busy);
        Wait(0.52f);
        // The blend is over within 0.52 seconds and ends on the exact spot.
        Assert.Equal(new(4, 1.5f, -2), camera.View.Node.Position);

        // 700 pixels in all, yet the close-up gives only about 0.1 metres and Nudged fires once,
        // however long the same drag goes on.
        Drag(-100, 7);
        Assert.Equal([1], nudges);
        Assert.InRange(camera.View.Node.Position.X, 4.08f, 4.12f);
        camera.EndDrag();
        Wait(1);
        Assert.Equal(4, camera.View.Node.Position.X);

        camera.Roam(4);
        Wait(0.2f);
        // The way back is still running after 0.2 seconds and done after 0.45, with the view again
        // at its distance from the shop.
        Assert.True(camera.Busy);
        Wait(0.25f);
        Assert.Equal(-camera.Distance, camera.View.Node.Position.Z);
    }

    [Fact]
    public void Two_wishes_in_one_frame_make_one_way()
    {
        camera.Focus(new(4, 1.5f, -2), Quaternion.Identity, 34);
        camera.Focus(new(-9, 1.5f, -2), Quaternion.Identity, 34);
        host.Step(0.05);
        // The view starts at about 2.5. Any step towards the first target at 4 would take it past
        // that bound.
        Assert.InRange(camera.View.Node.Position.X, -9, 2.5f);            // never towards the first
        Wait(1.2f);
        Assert.Equal(-9, camera.View.Node.Position.X);
    }

    [Fact]
    public void A_shop_that_grew_shorter_on_the_way_upstairs_ends_the_way_inside()
    {
        camera.Roam(6, instant: true);
        camera.GoToFloor(1);
        // The range shrinks while the view is still on its way at 6. It must slide to the new end
        // at 2 and not jump: after 0.3 seconds it is still between the two.
        camera.SetRange(-1, 2);
        Wait(0.3f);
        Assert.InRange(camera.X, 2.01f, 5.99f);
        Wait(0.5f);
        Assert.Equal((2f, 3.6f), (camera.X, camera.FloorY));
    }

    [Fact]
    public void A_glide_that_is_taken_to_a_shorter_storey_turns_no_more_than_once_and_ends_inside()
    {
        camera.Roam(4, instant: true);
        Drag(-30, 3);
        camera.EndDrag();
        host.Step(Frame);
        camera.GoToFloor(1);
        camera.SetRange(-1, 2);
        var (turns, last, step) = (0, camera.X, 0f);
        for (int i = 0; i < 150; i++)
        {
            host.Step(Frame);
            float now = camera.X - last;
            // A turn is a step against the last real one: 0.02 followed by -0.01 gives a negative
            // product. Steps below 0.0001 are skipped, so that coming to rest counts as no turn.
            if (MathF.Abs(now) > 0.0001f && now * step < 0) turns++;
            if (MathF.Abs(now) > 0.0001f) step = now;
            last = camera.X;
        }
        Assert.Equal((2f, true), (camera.X, turns <= 1));
    }

    /// <summary>
    /// Narrower than 16:9, the upright angle grows to keep the width: at 4:3 it is 2 * atan(tan 18°
    /// * (16/9) / (4/3)) = 46.85°. Wider screens keep 36, and so does an aspect of 0, by which
    /// nothing can be divided.
    /// </summary>
    [Theory]
    [InlineData(16 / 9f, 36)]
    [InlineData(21 / 9f, 36)]
    [InlineData(4 / 3f, 46.85f)]
    [InlineData(0, 36)]
    public void Narrow_screens_see_as_much_from_side_to_side(float aspect, float fov) =>
        Assert.Equal(fov, ShopCamera.FieldOfView(aspect, 36), 0.05f);

    [Fact]
    public void A_point_shows_where_it_was_asked_for()
    {
        var point = new Vector3(1.3f, 0.9f, -1.5f);
        // A wide range, so that the place worked out is not cut off at the end of the shop.
        camera.SetRange(-20, 20);
        camera.Roam(camera.RoamXShowing(point, 0.27f), instant: true);
        Assert.Equal(0.27f, camera.View.ToView(point).X, 0.001f);
    }
    [Theory]
    [InlineData(0)]
    [InlineData(4.4f)]
    [InlineData(-1.6f)]
    public void On_the_way_between_storeys_the_next_one_is_never_seen_through_or_over_a_ceiling(float rise)
    {
        const float ceiling = 3.44f, front = -6.5f;                       // metres; the boards above lie on it
        camera.Zoom(rise, eased: false);
        foreach (var floor in (int[])[2, 0])
        {
            camera.GoToFloor(floor);
            while (camera.FloorMoving)
            {
                // Steps of an eighth of a frame, so that a short glimpse between two frames is
                // caught too.
                host.Step(Frame / 8);
                var (eye, along) = camera.View.RayThrough(Vector2.UnitY);
                // The height above the floor of whichever storey the eye is in: with 3.6 metres a
                // storey, an eye at 5 is 1.4 above its floor.
                var high = eye.Y % ShopFloors.Height;
                Assert.InRange(high, 0.01f, ceiling - 0.01f);
                // Only an eye outside the front can look over the ceiling. The ray along the
                // view's upper edge is followed to the front: from 2 metres outside, rising 0.3
                // for each metre, it arrives 0.6 higher, and that must lie below the ceiling.
                if (eye.Z < front) Assert.True(high + (front - eye.Z) / along.Z * along.Y < ceiling, $"{eye} {along}");
            }
        }
    }

    [Theory]
    [InlineData(1920, 1200)]
    [InlineData(1620, 1080)]
    [InlineData(1400, 1000)]
    [InlineData(1280, 1024)]
    public void However_far_back_one_stands_no_narrow_screen_looks_into_the_next_storey(int width, int height)
    {
        const float edge = 3.74f, front = -6.5f;                          // metres: the ceiling's edge, and what the display covers
        Screen.Resize(width, height);
        var eye = new Node("Shop").Add(new Camera());
        // A camera with its own distance, height and angle instead of the one from the
        // constructor.
        var seen = eye.Node.Add(new ShopCamera { View = eye, Distance = 8.4f, Height = 2.7f, LookHeight = 1, Fov = 35 });
        foreach (var overlook in (float[])[0, 0.75f])
            foreach (var rise in (float[])[0, 0.9f, 1.8f, 3, 4.4f])
            {
                seen.Overlook = overlook;
                seen.Lower(instant: true);
                seen.Zoom(rise, eased: false);
                Wait(2);
                var (from, along) = eye.RayThrough(Vector2.UnitY);
                // Where the upper edge of the view crosses the front. Below the edge no next
                // storey shows, and the lower bound of 2 keeps the view from simply being turned
                // to the floor.
                Assert.InRange(from.Y + (front - from.Z) / along.Z * along.Y, 2, edge);
            }
    }
}
