/*
 * Runs a simulated shop and checks how a shopper's dog waits, follows, stays clear of others and
 * goes home. The usual way is to open a TillShop, let Bring put an owner with a dog at the till,
 * move one of them by hand and measure what follows within a time limit. The condition given to
 * Until is asked again and again while the shop runs, so it also pins somebody in place or gathers
 * a worst value, which is asserted afterwards. The storey test lets a robot play a whole trading
 * day instead, and the lift test only measures models.
 */
namespace Pennyway.Tests.InEvents;

public class DogTests
{
    // Somebody comes to the till with a dog, and the player steps back to see both.
    static (Shopper Owner, Node Dog) Bring(TillShop till, bool along, int kind = -1)
    {
        var owner = till.Bring(1);
        till.Director.Dogs.Bring(owner, kind, along);
        till.Director.Modes.Leave();
        till.Wait(3);
        return (owner, till.Director.Dogs.Dog!.Node);                     // the street has dogs of its own
    }

    [Fact]
    public void A_dog_waits_for_its_owner_likes_a_stroke_and_goes_home_with_him()
    {
        using var till = new TillShop();
        var (owner, dog) = Bring(till, along: false);
        var shop = till.Director;
        till.Wait(3);                                                     // until it sits
        var place = dog.Position;
        till.Wait(1);
        Assert.Equal(place, dog.Position);
        var seen = shop.View.ToScreen(place + new Vector3(0, 0.2f, 0));
        var stood = owner.Node.Position;
        // Puts the owner 0.6 m from the dog on the flat line towards the camera, so that he covers
        // it on the screen. He has to go back before the second tap, which is the same one and
        // must reach the dog.
        owner.Node.Position = place + Vector3.Normalize(Crowd.Flat(shop.View.Node.Position - place)) * 0.6f;
        Assert.False(shop.Dogs.Tap(new(seen.X, seen.Y)));                 // the one who stands before it is meant
        owner.Node.Position = stood;
        Assert.True(shop.Dogs.Tap(new(seen.X, seen.Y)));

        shop.Tills.Auto = true;
        var through = false;
        till.Until(() =>
        {
            // Alive is asked first, as the position counts only while the dog is there. The flag
            // gathers over the whole way: one blocked step in the middle would no longer show at
            // the end.
            through |= dog.Alive && FloorBlocks.Blocked(dog.Position, 0.05f);
            return !dog.Alive;
        }, "the way home", 90);
        Assert.Null(shop.Dogs.Led);
        Assert.False(through, "through the counter");
    }

    [Fact]
    public void A_carried_basket_keeps_off_a_dogs_head()
    {
        using var till = new TillShop();
        // The name has to match an entry of DogKind.All: FindIndex answers a miss with -1, which
        // is also what Bring passes on when no kind is asked for.
        Bring(till, along: true, kind: Array.FindIndex(DogKind.All, kind => kind.Name == "Shepherd"));
        var (dog, other) = (till.Director.Dogs.Dog!, till.Send(2));
        till.Until(() => other.Node.Position.Z < -1 && other.Goods.Basket is { WorldScale.X: > 0.9f }, "a basket in the shop");
        dog.Enabled = false;                                              // it would make way itself
        var basket = other.Goods.Basket!;
        var (stands, turned) = (other.Node.Position, other.Node.Rotation);
        // Shifts the dog over the floor until the middle of its head is 0.1 m behind the basket,
        // on the shopper's side. The lower bound of 0.13 m below can then be met only if the
        // basket has given way.
        dog.Node.Position += Crowd.Flat(basket.Position - 0.1f * other.Node.Forward - dog.Face.Middle);
        var ends = Time.Now + 1;
        till.Until(() =>
        {
            (other.Node.Position, other.Node.Rotation) = (stands, turned);
            return Time.Now > ends;
        }, "who stands there");
        // The flat distance means something only while the head reaches higher than the basket;
        // otherwise the basket could simply pass above it.
        Assert.True(dog.Face.Middle.Y + dog.Face.Half > basket.Position.Y, "the basket hangs over its head");
        Assert.InRange(Crowd.Apart(basket.Position, dog.Face.Middle), 0.13f, 0.4f);
    }

    [Fact]
    public void The_lead_hangs_from_its_owners_belt_whatever_the_hands_do()
    {
        using var till = new TillShop();
        var (owner, dog) = Bring(till, along: true);
        owner.Arms.ReachFor(owner.FromBody(new(0.2f, 0.9f, 0.3f)));
        till.Wait(1);
        var lead = dog.Child("Lead")!.Get<LineRenderer>()!;
        // The line's points are in its node's own space, so the last one is taken into the world
        // before the hips are subtracted. What is left is the offset from the belt, wherever the
        // owner stands.
        var end = Vector3.Transform(lead.Points[^1], lead.Node.ToWorld) - owner.BoneOf(Bone.Hips)!.Position;
        Assert.InRange(Crowd.Flat(end).Length(), 0.09f, 0.2f);            // metres: neither in the body nor beside it
        Assert.InRange(end.Y, 0, 0.1f);
    }

    [Fact]
    public void A_dog_that_fell_behind_runs_after_its_owner_where_the_player_sees_it()
    {
        using var till = new TillShop();
        var (owner, dog) = Bring(till, along: true);
        dog.Position = owner.Node.Position + new Vector3(6.2f, 0, -1.2f);
        var (before, longest) = (dog.Position, 0f);
        till.Until(() =>
        {
            // Speed from one check to the next; the floor of 0.001 s keeps a step without time
            // from dividing by zero. A leap over the whole 6.3 m in a frame of 1/60 s would read
            // about 379 m/s, far beyond the 5 allowed.
            longest = MathF.Max(longest, Vector3.Distance(dog.Position, before) / MathF.Max(Time.Delta, 0.001f));
            before = dog.Position;
            return Vector3.Distance(dog.Position, owner.Node.Position) < 1;
        }, "the way back to its owner", 8);
        Assert.InRange(longest, 2, 5);                                    // metres a second: no leap
    }

    /// <summary>The view may have leapt to that very place.</summary>
    [Fact]
    public void A_dog_comes_along_when_its_owner_is_put_elsewhere_and_stays_there()
    {
        using var till = new TillShop();
        var (owner, dog) = Bring(till, along: true);
        owner.Leisure.Shift(owner.Node.Position + new Vector3(6.2f, 0, -1.2f), owner.Node.Forward);
        var (stands, turned, farthest, ends) = (owner.Node.Position, owner.Node.Rotation, 0f, Time.Now + 2);
        till.Until(() =>
        {
            (owner.Node.Position, owner.Node.Rotation) = (stands, turned);  // he would go back to the till
            // Counts from the first check on, so a dog that was left 6.3 m behind for a single
            // check already breaks the limit of 1.5 m.
            farthest = MathF.Max(farthest, Vector3.Distance(dog.Position, stands));
            return Time.Now > ends;
        }, "who stands there");
        Assert.InRange(farthest, 0, 1.5f);
    }

    [Fact]
    public void A_dogs_cushion_lies_clear_of_who_stands_there_before_the_dog_comes()
    {
        using var till = new TillShop();
        var owner = till.Bring(1);
        var (stands, shop) = (till.Send(1), till.Director);
        shop.Modes.Leave();
        // Somebody has to occupy the dog's usual place before the dog is brought, or the cushion
        // would have no reason to lie 0.7 to 1.2 m beside it.
        Stay(0.1f);
        shop.Dogs.Bring(owner, along: false);
        Stay(0.1f);
        var cushion = shop.Node.Child("DogCushion")!.Position;
        Assert.InRange(Crowd.Apart(cushion, GroundFloor.DogWaits), 0.7f, 1.2f);
        Assert.False(shop.People.FreeFloor.Free(cushion, stands));
        Stay(4);
        Assert.InRange(Crowd.Apart(cushion, shop.Dogs.Dog!.Node.Position), 0, 0.15f);

        void Stay(float seconds)
        {
            var ends = Time.Now + seconds;
            till.Until(() =>
            {
                stands.Node.Position = GroundFloor.DogWaits;
                return Time.Now > ends;
            }, "who stands there");
        }
    }

    [Fact]
    public void A_dog_fits_into_a_lifts_car()
    {
        const float door = -0.498f;                                       // z
        const float backWall = -0.045f;                                   // z: a tail is out of sight there
        using var till = new TillShop();
        foreach (var kind in DogKind.All)
        {
            var dog = new DogModel(till.Director.Node, till.Director.Catalog, kind);
            (dog.Root.Position, dog.Root.Rotation) = (DogPlace.InCar(0, 0), Maths.Look(DogPlace.OutOfCar, Vector3.UnitY));
            dog.Hold(DogPose.Ride);
            var parts = new List<MeshRenderer>();
            dog.Root.Gather(parts);
            string[] body = [$"Dog{kind.Name}Trunk", $"Dog{kind.Name}Head", $"Dog{kind.Name}Fore", $"Dog{kind.Name}Hind"];
            // Each corner of the four body parts is taken into the world and must lie between door
            // and back wall, which leaves 0.453 m. Parts with other names, such as a tail, are not
            // measured.
            foreach (var part in parts.Where(part => body.Contains(part.Node.Name)))
                Assert.All(part.Mesh!.Positions, at => Assert.InRange(Vector3.Transform(at, part.Node.ToWorld).Z, door, backWall));
        }
    }

    /// <summary>Through doors, lines and lifts: it is never far from its owner, and never on another storey for long.</summary>
    [Fact]
    public void A_dog_that_goes_along_keeps_to_its_owner_on_every_storey()
    {
        using var host = new HeadlessHost(5, 1280, 720);
        var robot = new ShopRobot(new Hands(host), new GrownShop { Floors = 3 }) { HandsOff = true };
        robot.Begin();
        var shop = robot.Shop;
        const float catches = 0.5f;                                       // seconds to come along when its owner is put elsewhere unseen
        var (alone, far, longest, storeys, inLine) = (0f, 0f, 0f, new HashSet<int>(), false);
        robot.Until(() =>
        {
            if (!shop.Day.Trading) return shop.Day.AfterHours;
            // Without a living owner and a dog at his heel there is nothing to measure, so the
            // clock is reset and the next shopper bound for an upper floor gets a dog.
            if (shop.Dogs.Led is not { Alive: true } owner || shop.Dogs.AtHeelOf(owner) is not { } dog)
            {                                                             // one that came by itself may wait on its cushion
                alone = 0;
                if (shop.People.Shoppers.FirstOrDefault(GoesUp) is { } next) shop.Dogs.Bring(next, along: true);
                return false;
            }
            var off = dog.Position - owner.Node.Position;
            // Time adds up while the dog is on another level or over 1.5 m away, and one near
            // moment sets it back to zero. Apart for 0.4 s raises longest but not far, which
            // counts only after catches.
            alone = MathF.Abs(off.Y) > 0.5f || Crowd.Flat(off).Length() > 1.5f ? alone + Time.Delta : 0;
            if (alone > catches) far = MathF.Max(far, Crowd.Flat(off).Length());
            longest = MathF.Max(longest, alone);
            storeys.Add(ShopFloors.At(dog.Position.Y));
            inLine |= owner.Queue.PaidAt is { Alive: true } till && till.Line.Has(owner) && Crowd.Flat(off).Length() < 0.6f;
            return false;
        }, 1500);
        // The first two conditions prove that the day really led through a line and over more than
        // one storey; without them the limits could hold because nothing happened.
        Assert.True(inLine && storeys.Count > 1 && longest < 4 && far < 5, $"in line {inLine}, storeys {storeys.Count}, alone for {longest} s, {far} m away");

        // Picks who is still out in front, has not been in and left again, and wants something
        // from above the ground floor.
        static bool GoesUp(Shopper one) =>
            one.Node.Position.Z > 0.9f && !one.ExitedShop && one.Wants.Any(product => ShopFloors.Of(product) > 0);
    }
}
