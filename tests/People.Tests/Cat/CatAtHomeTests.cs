/*
 * Plays a whole shop and follows the cat through touch, feeding, her box house, sleep at night and
 * her walks over the counter. Open gives the LiveShop tests a shop with nothing in front of it and
 * the camera at the cat; the last two use TillShop, where goods and shoppers can be sent. Most
 * tests act with a tap, a drag or a change of mode, let time pass with Wait or Until, and then
 * compare her place. Until takes a limit in seconds and the name of what is awaited.
 */
namespace Pennyway.Tests.InCat;

/// <summary>The cat in the living shop, under the player's finger and on her way.</summary>
public class CatAtHomeTests
{
    static LiveShop Open()
    {
        var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        shop.Wait(1.5f);
        // An open window or a hint could catch the finger before it reaches the cat.
        shop.Director.Hud.CloseModal(quiet: true);
        shop.Director.Hud.HideHint();
        shop.Director.Camera.Roam(shop.Director.Cat!.Node.Position.X, instant: true);
        shop.Wait(0.5f);
        return shop;
    }

    /// <summary>
    /// Finds the middle of a collider on the screen as the camera stands now, so it has to be asked
    /// again once the view has moved.
    /// </summary>
    static Vector2 On(LiveShop shop, BoxCollider box)
    {
        var at = shop.Director.View.ToScreen(box.Bounds.Center);
        return new(at.X, at.Y);
    }

    [Fact]
    public void A_finger_on_her_strokes_or_greets_her_and_the_view_stays()
    {
        using var shop = Open();
        var (director, cat) = (shop.Director, shop.Director.Cat!);
        var (at, x) = (On(shop, cat.Touched!), director.Camera.X);
        shop.Host.Drag(at.X, at.Y, at.X + 60, at.Y, 0.4f);
        // The drag starts on her, so it counts as one stroke and not as a tap, and the camera must
        // not roam along with the finger.
        Assert.Equal((x, 1, 0), (director.Camera.X, director.CatCare.Data.strokes, cat.TapPets));

        shop.Wait(1);
        shop.Host.Tap(at.X, at.Y);                                        // too soon after the stroke
        Assert.Equal(0, cat.TapPets);
        // With the second before, 2.6 s have passed since the stroke. The pause after a stroke
        // thus ends somewhere between 1 and 2.6 s, and a tap then adds both a greeting and a
        // stroke.
        shop.Wait(1.6f);
        shop.Host.Tap(at.X, at.Y);
        Assert.Equal((1, 2, ShopMode.Roam), (cat.TapPets, director.CatCare.Data.strokes, director.Mode));
    }

    [Fact]
    public void A_filled_bowl_calls_her_at_once_from_her_house_and_she_comes_back_also_while_the_player_serves()
    {
        using var shop = Open();
        var (director, cat) = (shop.Director, shop.Director.Cat!);
        // Taken before she moves into the box, since her way back is meant to end here on the
        // counter.
        var home = cat.Node.Position;
        CatHouse.MoveIn(director, director.Traces.Leave(BoxRoutine.Kind)!);
        director.Camera.Roam(GroundFloor.Bowl.X, instant: true);
        shop.Wait(0.1f);
        var at = On(shop, World.Find("CatBowl")!.Get<BoxCollider>()!);
        shop.Host.Tap(at.X, at.Y);
        Assert.Equal((3, 3), (director.CatCare.Data.points, director.CatCare.Data.fedDay));
        shop.Until(() => Crowd.Flat(cat.Node.Position - GroundFloor.Bowl).Length() < 0.6f, 8, "the way to the bowl");

        // The player goes to the till while she is still at the bowl; the change of view must not
        // keep her from walking home.
        director.TillView.Enter();
        shop.Until(() => (cat.Node.Position - home).Length() < 0.01f, 60, "the way home");
    }

    [Fact]
    public void A_tap_on_her_box_house_calls_her_in_for_a_while()
    {
        using var shop = Open();
        var (director, cat) = (shop.Director, shop.Director.Cat!);
        var house = director.Traces.Leave(BoxRoutine.Kind)!.Position;
        // Aims a little above the floor point of the house, so that the tap meets the box itself.
        var at = director.ScreenPoint(house + new Vector3(0, 0.2f, 0))!.Value;
        shop.Host.Tap(at.X, at.Y);
        shop.Until(() => Vector3.Distance(cat.Node.Position, house) < 0.3f, 10, "the cat in her house");
        Assert.Equal(ShopMode.Roam, director.Mode);
        shop.Until(() => cat.AtHome, 60, "her way home");
    }

    [Fact]
    public void She_is_at_home_as_soon_as_her_box_house_is_out_of_sight()
    {
        using var shop = Open();
        var (director, cat) = (shop.Director, shop.Director.Cat!);
        var (counter, house) = (cat.Node.Position, director.Traces.Leave(BoxRoutine.Kind)!);
        CatHouse.MoveIn(director, house);
        shop.Wait(1);
        Assert.True(Vector3.Distance(cat.Node.Position, house.Position) < 0.3f);

        director.Camera.GoToFloor(1, instant: true);
        shop.Wait(0.1f);
        // Compared exactly, because out of sight she is put back on her place at once and does not
        // walk there.
        Assert.Equal(counter, cat.Node.Position);
    }

    /// <summary>What reaches out through the pane has the street's light on it.</summary>
    [Fact]
    public void All_of_a_cat_asleep_in_the_window_is_behind_the_glass_and_on_the_cushion()
    {
        // The largest Z a point may have; smaller values lie inside the shop.
        const float glass = 0.05f;
        const float hangsOver = 0.03f;
        using var shop = Open();
        Screen.Live = true;
        Nightfall.Pass(shop.Director, static () => { });
        shop.Wait(1);
        var (swaying, neighbours) = (new List<Sways>(), new List<MeshRenderer>());
        World.Gather(swaying);
        foreach (var cat in swaying.Where(static one => one.Node.Name == "SleepingCat")) cat.Node.Gather(neighbours);
        Check([.. Skewer.PointsOf(World.First<Nightfall>()!.Node.Find<CatRig>()!.Body!)]);
        // Without this the loop below would pass even if no other sleeping cat had been found.
        Assert.NotEmpty(neighbours);
        foreach (var body in neighbours)
            Check([.. body.Mesh!.Read().Positions.ToArray().Select(point => Vector3.Transform(point, body.Node.ToWorld))]);

        static void Check(Vector3[] points)
        {
            var (from, to) = (points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
            Assert.InRange(to.Z, -1, glass);
            // The upper limit is the cat's own far side, which is always met, so only the left
            // edge of the cushion is tested here; the next line does the same for the right edge.
            Assert.InRange(from.X, ShopStyle.Cushion.X - ShopStyle.HalfCushion.X - hangsOver, to.X);
            Assert.InRange(to.X, from.X, ShopStyle.Cushion.X + ShopStyle.HalfCushion.X + hangsOver);
        }
    }

    [Fact]
    public void The_street_sees_her_asleep_though_the_shutter_is_down_before_the_door()
    {
        using var shop = Open();
        Screen.Live = true;
        shop.Director.State.Routines.shutterDown = true;
        Nightfall.Pass(shop.Director, static () => { });
        shop.Wait(0.1f);
        var night = World.First<Nightfall>()!.Node;
        var shutter = night.Children.Single(static thing => thing.Name.Contains("Shutter", StringComparison.Ordinal)).Find<MeshRenderer>()!;
        // Shows first that the shutter does cover the door, low and high. Otherwise the cat would
        // count as visible merely because nothing was down.
        Assert.True(Hidden(new(ShopDoor.DoorX, 0.2f, 0)));
        Assert.True(Hidden(new(ShopDoor.DoorX, 1.9f, 0)));
        // Each twentieth point of her body is enough to find a covered part and keeps the number
        // of rays small.
        foreach (var point in Skewer.PointsOf(night.Find<CatRig>()!.Body!).Where(static (_, i) => i % 20 == 0)) Assert.False(Hidden(point));

        // A place is hidden when the line from the camera to it passes through the shutter's mesh.
        bool Hidden(Vector3 place) => Skewer.Pierces(shop.Director.View.Node.Position, place, shutter);
    }

    [Fact]
    public void Goods_pass_before_her_nose_while_she_lies_behind_the_scanner()
    {
        using var shop = new TillShop();
        var (till, cat) = (shop.Till, shop.Director.Cat!);
        shop.Until(() => Vector3.Distance(cat.Node.Position, cat.DisplayPlace!.Position) < 0.01f, "the way to the display", 10);
        shop.Bring(3);
        foreach (var pose in (Action[])[() => cat.LieDown(asleep: false), () => cat.LieDown(asleep: true), cat.GetUp])
        {
            pose();
            shop.Wait(0.8f);
            // Read anew for each pose, since the scan in the round before has taken the front
            // product off the belt.
            var (product, item) = till.Belt[0];
            till.Glass.Scan(0);
            for (var frame = 0; frame < 16; frame++)
            {
                shop.Wait(1 / 30f);
                // Half the box in the item's own space, where the node's scale is not yet applied:
                // a size of 0.2 at scale 2 gives 0.05 here, which is 0.1 in the world.
                var half = product.Size / (2 * product.Scale);
                foreach (var point in Skewer.PointsOf(cat.Rig!.Body!))
                {
                    // Brings a point of her body into the product's space and measures from its
                    // middle. It lies inside only when it is nearer than half the box on all three
                    // axes at once.
                    var off = Vector3.Abs(Vector3.Transform(point, item.ToLocal) - product.Center / product.Scale);
                    Assert.False(off.X < half.X && off.Y < half.Y && off.Z < half.Z, $"{cat.Told}: {product.Id} goes through her in frame {frame}");
                }
            }
        }
    }

    [Fact]
    public void She_crosses_the_counter_once_she_would_hide_nobody_who_pays_and_no_goods_lie_there()
    {
        using var till = new TillShop();
        var (shop, cat) = (till.Director, till.Director.Cat!);
        till.Until(ByDisplay, "the way to the display", 10);
        var payer = till.Bring(1);
        // Leaving the till would send her home, but the payer's goods are on the counter, and four
        // seconds later she must not have moved.
        shop.Modes.Leave();
        till.Wait(4);
        Assert.True(ByDisplay());                                         // goods lie on her way

        shop.Tills.Auto = true;
        till.Until(() => !ByDisplay(), "an empty belt");
        // Looked at in the very moment she sets off: the payer must be gone or at least 1 away
        // from the first place in line, or she would walk before a face.
        Assert.False(payer.Alive && Crowd.Apart(payer.Node.Position, shop.MainTill.Counter.FirstPlace) < 1);
        till.Until(() => cat.AtHome && !ByDisplay(), "the way back over the empty belt");
        till.Until(() => shop.MainTill.Line.Count == 0, "the sale");
        // The till stops serving by itself, so the next shopper stays in front of it. Her place is
        // noted before that shopper is sent.
        shop.Tills.Auto = false;
        var (end, shopper) = (cat.Node.Position, till.Send(1));
        till.Until(() => shop.MainTill.Serving == shopper, "the next one");
        shop.TillView.Enter();
        till.Wait(4);
        Assert.Equal(end, cat.Node.Position);                             // she would walk past a face

        // Only once this sale is over and the line is empty may the same call to the till view
        // bring her across.
        shop.Tills.Auto = true;
        shop.Modes.Leave();
        till.Until(() => shopper.Paid && shop.MainTill.Line.Count == 0, "another sale");
        shop.TillView.Enter();
        till.Until(ByDisplay, "the way to the display again", 10);

        bool ByDisplay() => Vector3.Distance(cat.Node.Position, cat.DisplayPlace!.Position) < 0.01f;
    }
}
