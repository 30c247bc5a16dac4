/*
 * Drives a running shop by taps, drags, holds and the back key, and checks which mode it is in and
 * where the camera stands. Open gives each test a shop with two shelves and no card or hint in the
 * way. Show then brings a place into view, and TapWorld turns a point in the room into a tap on
 * the screen, so Show has to come first. The waits between steps let the camera finish its move
 * before the next point is projected.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>From the free view into close-ups and back, by finger and key.</summary>
public class ModeTests
{
    const string Shelves = """
        ,"level":9,"fixtures":[{"fixture":"wall_shelf","cell":1,"atWall":true,"sections":[{"product":"pasta","count":9}]},
        {"fixture":"wall_shelf","cell":4,"atWall":true,"sections":[{"product":"rice","count":9}]}]
        """;

    /// <summary>
    /// The wait gives cards time to appear before they are closed, as an open one could take the
    /// taps meant for the shop. The caller disposes the shop.
    /// </summary>
    static LiveShop Open()
    {
        var shop = new LiveShop(LiveShop.SaveOf(3, Shelves));
        shop.Play();
        shop.Wait(1.5f);
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Director.Hud.HideHint();
        shop.Wait(0.5f);
        return shop;
    }

    static void TapWorld(LiveShop shop, Vector3 place)
    {
        var at = shop.Director.View.ToScreen(place);
        shop.Host.Tap(at.X, at.Y);
    }

    static void Show(LiveShop shop, float x)
    {
        shop.Director.Camera.Roam(x, instant: true);
        shop.Wait(0.1f);
    }

    // A point in the upper half of the screen with nothing to touch behind or near it.
    static Vector2 BareWall(Camera view)
    {
        // On a screen of 1280 × 720 the search runs over y from 480 and x from 256 to below 1024,
        // in steps of 40. Three bare points in a row are needed and the middle one is returned,
        // which leaves 40 pixels free on either side.
        const int step = 40;
        List<RayHit> behind = [];
        for (int y = Screen.Height * 2 / 3; y < Screen.Height; y += step)
        {
            // Counted anew for each row, so that a run cannot go on from the end of one row into
            // the next.
            int free = 0;
            for (int x = Screen.Width / 5; x < Screen.Width * 4 / 5; x += step)
            {
                Rays.All(view.RayAt(new(x, y)), TillFingers.TapReach, behind);
                free = behind.Count == 0 ? free + 1 : 0;
                if (free == 3) return new(x - step, y);
            }
        }
        throw new InvalidOperationException("Something stands before every bit of the wall.");
    }

    [Fact]
    public void A_tap_on_a_unit_opens_it_a_swipe_leads_to_the_next_and_the_back_key_out()
    {
        using var shop = Open();
        var director = shop.Director;
        var (first, second) = (director.Grid.Shelves[0], director.Grid.Shelves[1]);
        Show(shop, first.CenterX);
        TapWorld(shop, first.Hit!.Bounds.Center);
        Assert.Equal((ShopMode.Shelf, first), (director.Mode, director.ShelfView.Unit));
        shop.Wait(1);

        director.ShelfView.JumpShelf(1);
        Assert.Equal(second, director.ShelfView.Unit);
        // There are only two shelves, so a further jump stays on the second.
        director.ShelfView.JumpShelf(1);
        Assert.Equal(second, director.ShelfView.Unit);
        shop.Wait(1);

        shop.Host.Press(Key.Escape);
        Assert.Equal((ShopMode.Roam, false), (director.Mode, director.Camera.InFocus));
        shop.Wait(1);
        // The free view returns to the shelf last shown, not to the one first tapped.
        Assert.Equal(second.CenterX, director.Camera.X, 0.01f);
    }

    [Fact]
    public void The_till_is_entered_by_tap_raised_by_drag_and_left_by_a_tap_above_it()
    {
        using var shop = Open();
        var (director, till) = (shop.Director, shop.Director.MainTill);
        Show(shop, director.Camera.MinX);
        TapWorld(shop, till.Counter.Bounds.Center);
        Assert.Equal((ShopMode.Till, true), (director.Mode, till.Active));
        shop.Wait(1);

        // The drag starts on bare wall so that it raises the view and touches nothing at the till.
        // Y grows upwards, and a sixth of the screen is enough to see both the height and the
        // camera rise.
        var (low, before) = (director.View.Node.Position.Y, director.TillView.Height);
        var wall = BareWall(director.View);
        shop.Host.Drag(wall.X, wall.Y, wall.X, wall.Y + Screen.Height / 6, 0.3f);
        shop.Wait(0.1f);
        Assert.True(director.TillView.Height > before && director.View.Node.Position.Y > low);
        Assert.Equal(director.TillView.Height, Prefs.Get("till_view_height", 0f));

        shop.Host.Tap(Screen.Width / 2, Screen.Height / 4);               // the counter's front
        Assert.Equal(ShopMode.Till, director.Mode);
        // Looked for again, because the drag moved the camera and the old point may now have
        // something behind it.
        wall = BareWall(director.View);
        shop.Host.Tap(wall.X, wall.Y);
        Assert.Equal((ShopMode.Roam, false), (director.Mode, till.Active));
    }

    /// <summary>Whoever was about to press "Back" would go in again: "Till" lies in its place.</summary>
    [Theory]
    [InlineData(0.2f), InlineData(0.5f), InlineData(0.8f)]
    public void A_view_that_leaves_by_itself_takes_the_tap_that_was_meant_for_its_button(float late)
    {
        using var shop = Open();
        var director = shop.Director;
        director.TillView.Enter();
        shop.Wait(2);
        // Measured while the view is still open, since the taps come after it has left.
        var back = CardKit.ScreenRect((RectNode)director.TillView.Layer.Face.Child("Back")!).Center;
        director.Modes.LeaveUnasked();
        shop.Wait(late);
        shop.Host.Tap(back.X, back.Y);
        Assert.Equal(ShopMode.Roam, director.Mode);

        // Brings the second tap to about one second after leaving, whatever late was: 0.2 + 0.8 or
        // 0.8 + 0.2. The first tap has to be swallowed, the second has to enter the till.
        shop.Wait(1 - late);
        shop.Host.Tap(back.X, back.Y);                                    // seen, and meant
        Assert.Equal(ShopMode.Till, director.Mode);
    }

    [Fact]
    public void The_back_key_takes_the_hand_off_the_cat_and_she_goes_back_to_her_place()
    {
        using var shop = Open();
        var (director, cat) = (shop.Director, shop.Director.Cat!);
        var place = cat.Node.Position;
        director.TillView.Enter();
        // AtHome is true at whichever place she has settled, here by the till too, so the distance
        // tells the two places apart.
        shop.Until(() => cat.AtHome && Vector3.Distance(cat.Node.Position, place) > 0.3f, 20, "a walk to the player");
        var at = director.View.ToScreen(cat.Touched!.Bounds.Center);
        // Press, move and release are posted one by one because the back key must come while the
        // finger is still down, which Tap cannot do.
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: new(at.X, at.Y)));
        shop.Wait(0.1f);
        InputPhase.Posted.Add(new(DeviceEventKind.Move, At: new(at.X + 60, at.Y)));
        shop.Wait(0.1f);
        Assert.False(cat.AtHome);                                         // she holds still under the hand
        shop.Host.Press(Key.Escape);
        InputPhase.Posted.Add(new(DeviceEventKind.Release, At: new(at.X, at.Y)));
        shop.Until(() => cat.AtHome && Vector3.Distance(cat.Node.Position, place) < 0.01f, 20, "her way back");
    }

    [Fact]
    public void The_bare_floor_calls_the_view_and_the_doors_sign_opens_the_shop()
    {
        using var shop = Open();
        var director = shop.Director;
        // With the camera at 1, a tap at 1.3 is too near to move it, while one at 2.2 must bring
        // it to within 0.6 of that place.
        Show(shop, 1);
        TapWorld(shop, new(1.3f, 0, -3.6f));
        shop.Wait(1);
        Assert.Equal(1, director.Camera.X);
        TapWorld(shop, new(2.2f, 0, -3.6f));
        shop.Wait(1.5f);
        Assert.InRange(director.Camera.X, 1.6f, 2.8f);

        Show(shop, director.Sign!.Node.Position.X);
        TapWorld(shop, director.Sign.Hit!.Bounds.Center);
        Assert.False(director.Day.Prepping);
    }

    [Fact]
    public void The_edit_view_looks_down_and_the_back_key_ends_it()
    {
        using var shop = Open();
        var director = shop.Director;
        director.Editing.EnterBuild();
        shop.Wait(1.5f);
        // The tilt is rounded to two places because the camera may not have come to rest at
        // exactly 1.8; on the way back exactly 0 is expected.
        Assert.Equal((1.8f, true), (MathF.Round(director.Camera.WholeTilt, 2), director.Camera.FloorLocked));
        shop.Host.Press(Key.Escape);
        shop.Wait(1.5f);
        Assert.Equal((ShopMode.Roam, 0f, false), (director.Mode, director.Camera.WholeTilt, director.Camera.FloorLocked));
    }

    [Fact]
    public void A_unit_held_in_the_free_view_moves_with_the_finger()
    {
        using var shop = Open();
        var (director, unit) = (shop.Director, shop.Director.Grid.Shelves[0]);
        Show(shop, unit.CenterX);
        var from = director.View.ToScreen(unit.Hit!.Bounds.Center);
        Finger(DeviceEventKind.Press, from.X);
        // Holding still for 0.6 is what picks the unit up and changes to the build mode; no move
        // is posted before that.
        shop.Wait(0.6f);
        Assert.Equal((ShopMode.Build, unit), (director.Mode, director.Editing.Build.Carried));
        shop.Wait(1);
        var to = director.View.ToScreen(director.Grid.PositionOf(unit.Kind, 2) + new Vector3(0, 0.8f, 0));
        // The finger goes in ten equal steps, as a real one would, instead of jumping to the
        // target. Its height stays that of the press, so only the cell along the wall changes,
        // from 1 to 2.
        for (int i = 1; i <= 10; i++) Finger(DeviceEventKind.Move, from.X + (to.X - from.X) * i / 10);
        Finger(DeviceEventKind.Release, to.X);
        Assert.Equal((2, false), (unit.Cell, director.Editing.Build.Carrying));

        void Finger(DeviceEventKind kind, float x)
        {
            InputPhase.Posted.Add(new(kind, At: new(x, from.Y)));
            shop.Wait(1 / 30f);
        }
    }

    [Fact]
    public void A_box_comes_off_the_pile_and_goes_back_at_a_tap()
    {
        // Both pieces begin with a comma, so they can be joined and appended to the save.
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelves + ""","boxes":[{"product":"pasta","units":5}]"""));
        shop.Play();
        shop.Wait(1.5f);
        var (director, pile) = (shop.Director, shop.Director.Storeroom.PileOn(0)!);
        director.Hud.CloseModal(quiet: true);
        Show(shop, pile.Node.Position.X);
        // Aims a little below the top of the pile, into the uppermost box and not at its edge.
        TapWorld(shop, pile.Top!.Value - new Vector3(0, 0.13f, 0));
        Assert.Equal(("pasta", 0), (director.State.HeldProduct?.Id, director.State.Pile.Count));
        shop.Wait(1);
        TapWorld(shop, director.ShelfView.Hands!.Mouth);                            // the cat sits right behind it
        Assert.Equal((null, 1, ShopMode.Roam), (director.State.HeldProduct, director.State.Pile.Count, director.Mode));
    }
}
