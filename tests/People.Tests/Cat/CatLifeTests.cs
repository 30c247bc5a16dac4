/*
 * Follows one ShopCat through naps, leaps, walks and touches in a scene with just a counter,
 * sounds and the people a test puts there. The constructor builds the counter and the cat once for
 * each test; the tests then give an order through the cat, its Legs or its Walks and step the host
 * until a pose or a position shows the result. Some also measure her way from frame to frame,
 * since a cat that jumps to her goal would pass a check of the end alone. CanRoam is set before
 * the walks she takes on her own.
 */
namespace Pennyway.Tests.InCat;

/// <summary>A day of the shop cat: naps, walks, and the player's finger.</summary>
public class CatLifeTests : InEmptyScene
{
    readonly ShopCat cat;
    readonly CatRig rig;
    /// <summary>
    /// Set as a place local to the till but compared with world positions, so the till has to stay
    /// unturned at the origin.
    /// </summary>
    readonly Vector3 home = new(0.8f, 0.88f, 0);

    public CatLifeTests()
    {
        var till = new Node("Till").Add(new Checkout());
        // The counter reaches from -0.92 to 0.92 along X and up to 0.9, so home lies close to its
        // right end and a landing at X 1.3 is past it.
        till.Node.Add(new BoxCollider { Center = new(0, 0.45f, 0), Size = new(1.84f, 0.9f, 0.78f) });
        var node = Assets.Get<Node>("Cat")!.Copy(till.Node);
        (node.LocalPosition, node.Active) = (home, true);
        rig = node.Get<CatRig>()!;
        cat = node.Add(new ShopCat { Rig = rig });
        cat.Init(new Node("Sounds").Add(new ShopSounds()), till, null);
    }

    [Fact]
    public void A_short_press_is_a_tap_and_a_longer_way_a_stroke()
    {
        int strokes = 0, taps = 0;
        cat.Stroked += () => strokes++;
        cat.TapPetted += () => taps++;
        // The limit is 30 pixels: a way of exactly 30 is still a tap, 31 is a stroke. No time
        // passes within a Drag, so the length of the way alone decides.
        Drag(30);
        Assert.Equal((0, 1), (strokes, taps));
        Drag(31);
        Assert.Equal((1, 1), (strokes, taps));
        Wait(1);
        Drag(0);                                                          // too soon after the stroke to count
        Assert.Equal((1, 1), (strokes, taps));
        // Together with the second above, 2.6 seconds have passed since the stroke, and a tap
        // counts again.
        Wait(1.6f);
        Drag(0);
        Assert.Equal((1, 2, 2), (strokes, taps, cat.TapPets));

        void Drag(float pixels)
        {
            cat.Press(new(400, 300));
            cat.Hold(new(400 + pixels, 300));
            cat.Release(new(400 + pixels, 300));
        }
    }

    [Fact]
    public void She_pats_with_a_paw_and_kneads_while_she_is_stroked()
    {
        Wait(1);
        float rests = Highest();
        cat.Boop();
        Assert.True(Highest() > rests + 0.05f);

        cat.Press(new(400, 300));
        cat.Hold(new(440, 300));
        // Thirty steps make one second of stroking with the finger held 40 pixels from where it
        // went down, time enough for Knead to reach its full 1.
        for (int i = 0; i < 30; i++)
        {
            host.Step(1 / 30.0);
            cat.Hold(new(440, 300));
        }
        Assert.Equal(1, rig.Knead);
        cat.Release(new(440, 300));
        Wait(0.7f);
        Assert.Equal(0, rig.Knead);

        float Highest()
        {
            float highest = 0;
            // The highest value starts at 0 and never falls, so the condition is never met: Until
            // runs its whole second and serves to sample the paw in every step.
            host.Until(() => (highest = Math.Max(highest, rig.Bone(CatBone.PawFR).Position.Y)) < 0, 1);
            return highest;
        }
    }

    [Fact]
    public void She_leaps_once_nobody_stands_in_her_way()
    {
        var down = new Vector3(1.3f, 0, 0);
        var person = new Node("Person") { Position = down }.Add(new Walker());
        cat.Run(cat.Legs.Leap(down, 0.25f, 0.4f));
        // Two seconds would do for the leap, as the end of this test shows, but with somebody on
        // the landing place she stays up.
        Wait(2);
        Assert.Equal(home.Y, cat.Node.Position.Y, 2);
        person.Node.Position = down + new Vector3(0.6f, 0, 0);            // where her paws would land
        Wait(1);
        Assert.Equal(home.Y, cat.Node.Position.Y, 2);

        var aside = new Vector3(4, 0, 0);
        person.Node.Position = aside;
        Assert.True(host.Until(() => rig.Pose == CatPose.Gather, 2));
        (person.Node.Position, person.Claim) = (down - new Vector3(0, 0, 1), down);      // she gathers for it, and somebody comes
        // The walker itself stands a metre off; its Claim on the landing place is enough to hold
        // her back, even though she has already gathered.
        Wait(1);
        Assert.Equal(home.Y, cat.Node.Position.Y, 2);
        (person.Node.Position, person.Claim) = (aside, aside);
        Wait(2);
        Assert.Equal(0, cat.Node.Position.Y, 2);
    }

    [Fact]
    public void She_stays_at_home_when_people_come_below_as_she_gathers_and_do_not_leave()
    {
        cat.CanRoam = true;
        cat.Walks.Wander();
        Assert.True(host.Until(() => rig.Pose == CatPose.Gather, 20));
        // One stands past the counter's end, the other in front of it, whose edge is at Z 0.39.
        // With both ways down taken, she has to give up the walk instead of waiting in her crouch.
        foreach (var below in (Vector3[])[new(1.3f, 0, 0), new(0.8f, 0, 0.5f)]) new Node("Person") { Position = below }.Add(new Walker());
        Assert.True(host.Until(() => cat.AtHome, 40));
        Assert.Equal(home, cat.Node.Position);
    }

    [Fact]
    public void On_her_way_she_walks_round_legs_that_stepped_into_it()
    {
        Vector3 from = new(2, 0, 0), to = new(5, 0, 0), between = new(3.6f, 0, 0);
        cat.Node.Position = from;
        cat.Run(cat.Legs.Trot(to));
        // She has to be under way before somebody steps in, so that the way she set out on is no
        // longer free.
        Assert.True(host.Until(() => cat.Node.Position.X > from.X + 0.3f, 3));
        new Node("Person") { Position = between }.Add(new Walker());
        var nearest = float.MaxValue;
        Assert.True(host.Until(() =>
        {
            nearest = MathF.Min(nearest, Crowd.Apart(cat.Node.Position, between));
            return Crowd.Apart(cat.Node.Position, to) < 0.1f;
        }, 8));
        // Nearer than 0.25 she would walk through the legs; the upper limit shows that she did
        // pass them, and not in a wide arc.
        Assert.InRange(nearest, 0.25f, 1);
    }

    [Fact]
    public void Where_legs_leave_no_way_she_waits_and_goes_on_once_they_have_gone()
    {
        var to = new Vector3(5, 0, 0);
        cat.Node.Position = new(3, 0, 0);
        var person = new Node("Person") { Position = to }.Add(new Walker());
        cat.Run(cat.Legs.Trot(to));
        // The goal itself is taken, so no way round helps, and for ten seconds she must not come
        // within 0.25 of it.
        Assert.False(host.Until(() => Crowd.Apart(cat.Node.Position, to) < 0.25f, 10));
        person.Node.Position = new(9, 0, 0);
        // No second order is given: the trot from before has to go on by itself.
        Assert.True(host.Until(() => Crowd.Apart(cat.Node.Position, to) < 0.1f, 5));
    }

    [Fact]
    public void To_somebodys_work_and_home_again_she_goes_on_her_own_legs()
    {
        const float leap = 0.2f;                                          // metres, the most in a frame
        var (work, was, farthest) = (new Vector3(4, 0, 0), cat.Node.Position, 0f);
        Assert.True(cat.Join(work, Quaternion.Identity));
        Assert.True(host.Until(() => Comes(work), 10));
        // Comes does not run during this second, so whatever she moves in it is later measured as
        // a single step. She has to stand still at the work.
        Wait(1);
        cat.WalkHome();
        Assert.True(host.Until(() => Comes(home), 10));
        Assert.InRange(farthest, 0, leap);

        bool Comes(Vector3 to)
        {
            farthest = MathF.Max(farthest, Vector3.Distance(was, cat.Node.Position));
            was = cat.Node.Position;
            return Vector3.Distance(was, to) < CatLegs.ThereWithin;
        }
    }

    [Fact]
    public void Called_away_right_after_a_meal_she_opens_her_eyes()
    {
        var fed = false;
        cat.CanRoam = true;
        cat.Walks.Bowl = new(Catalog, new Node("Floor"));
        cat.Walks.Eaten += () => fed = true;
        cat.Walks.Serve();
        // Happy is read in the very step in which the meal ends, to be sure there are closed eyes
        // to open again.
        Assert.True(host.Until(() => fed, 40) && rig.Happy);
        Assert.True(cat.Join(new(4, 0, 0), Quaternion.Identity));
        Wait(3);
        Assert.False(rig.Happy);
    }

    [Fact]
    public void Where_the_next_in_line_stands_past_the_counters_end_she_leaps_down_and_up_before_it()
    {
        new Node("Next") { Position = new(1.4f, 0, 0) }.Add(new Walker());
        cat.CanRoam = true;
        cat.Walks.Wander();
        // The person stands 0.1 from the landing place past the end, so she reaches the floor only
        // if she takes another way down.
        Assert.True(host.Until(() => cat.FloorSpot != null, 30));
        Assert.True(host.Until(() => Vector3.Distance(cat.Node.Position, home) < 0.001f, 60));
    }

    [Fact]
    public void A_bird_makes_her_chatter()
    {
        Wait(1);
        Assert.True(rig.Bone(CatBone.Mouth).Scale.X < 0.01f);
        cat.SeeBird(new(0, 2, 1));
        Wait(0.5f);
        Assert.True(rig.Bone(CatBone.Mouth).Scale.X > 0.3f);
        Wait(1);
        // One and a half seconds after the bird her mouth is closed again.
        Assert.True(rig.Bone(CatBone.Mouth).Scale.X < 0.01f);
    }

    [Fact]
    public void She_wakes_with_one_eye_a_stretch_and_then_sits()
    {
        // Steps of a tenth of a second get through the long wait for her nap with fewer frames.
        Assert.True(host.Until(() => rig.Asleep, 400, 1 / 10f));
        cat.Tap();
        Assert.Equal(1, rig.OneEye);
        Assert.True(host.Until(() => rig.Pose == CatPose.Stretch, 1));
        Assert.True(host.Until(() => rig.Pose == CatPose.Sit, 3));
        Assert.Equal(0, rig.OneEye);
    }

    [Fact]
    public void She_goes_out_lies_on_the_floor_and_comes_home()
    {
        cat.CanRoam = true;
        cat.Walks.Wander();
        Assert.True(host.Until(() => cat.FloorSpot != null, 30));
        Assert.Equal(0, cat.FloorSpot!.Value.Y, 3);
        Assert.True(host.Until(() => Vector3.Distance(cat.Node.Position, home) < 0.001f, 60));
    }

    [Fact]
    public void Quick_taps_while_she_leaps_down_do_not_leave_her_in_the_air()
    {
        cat.CanRoam = true;
        cat.Walks.Wander();
        // Ten centimetres below home she is in the middle of the leap. The four taps then come
        // without a frame between them.
        Assert.True(host.Until(() => cat.Node.Position.Y < home.Y - 0.1f, 30));
        for (int i = 0; i < 4; i++) cat.Tap();
        Assert.True(host.Until(() => cat.FloorSpot != null, 30));
        Assert.Equal(0, cat.FloorSpot!.Value.Y, 3);
    }

    [Fact]
    public void When_the_player_serves_she_gets_up_and_comes_home_on_her_own_legs()
    {
        const float leap = 0.2f;                                          // metres, the most in a frame
        cat.CanRoam = true;
        cat.Walks.Wander();
        Assert.True(host.Until(() => cat.FloorSpot != null, 30));
        // Taking the leave to roam away is the whole order; she has to break off her rest and find
        // home by herself.
        cat.CanRoam = false;
        var (was, farthest) = (cat.Node.Position, 0f);
        Assert.True(host.Until(() =>
        {
            farthest = MathF.Max(farthest, Vector3.Distance(was, cat.Node.Position));
            was = cat.Node.Position;
            return was == home;
        }, 15));
        Assert.InRange(farthest, 0, leap);
    }

    [Fact]
    public void Put_aside_on_a_walk_she_is_at_her_place_again_afterwards()
    {
        cat.CanRoam = true;
        cat.Walks.Wander();
        Assert.True(host.Until(() => cat.Node.Position.Y < 0.1f, 30));
        cat.Node.Active = false;
        // One frame has to pass while she is switched off and one after it. Then she is home at
        // once, without walking there.
        host.Step(1 / 30.0);
        cat.Node.Active = true;
        host.Step(1 / 30.0);
        Assert.Equal(home, cat.Node.Position);
        Assert.True(cat.AtHome);
    }
}
