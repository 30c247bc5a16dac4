/*
 * Plays a live shop frame by frame and checks how shoppers behave before the camera: nobody may
 * appear, vanish or jump in view, those who stand about must be easy to look at, and none may be
 * stuck on one spot, in a meeting or in a line. A test builds a shop from a seed, opens the day,
 * and then reads positions between short waits. Breaches are listed, counted or timed on the way
 * and judged at the end, so that a message can name them. Shown decides for the camera tests
 * whether a place lies in the picture.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>People are where the player looks, and nobody ever sees how they came there.</summary>
public class LimelightTests
{
    const float Frame = 1 / 30f;                                          // seconds
    /// <summary>
    /// At 30 frames a second this is 21 m/s. The two constants belong together: with a longer Frame
    /// plain walking could pass for a leap.
    /// </summary>
    const float Step = 0.7f;                                              // metres: nobody steps so far in a frame, even by a side door

    [Theory]
    [InlineData(2)]                                                       // somebody goes to a corner while the view leaves it
    [InlineData(3)]
    public void Wherever_the_player_comes_to_people_are_there_and_none_is_seen_to_appear_or_vanish(int seed)
    {
        using var shop = new LiveShop(seed: seed);
        shop.Play(new() { Floors = 3 });
        var director = shop.Director;
        var (people, view) = (director.People, director.View);
        director.Day.Open();
        // Counts whoever is on an upper storey (Y over 1) or behind the shop front at Z = 0, so
        // people outside at street level don't help to reach twelve.
        shop.Until(() => people.Shoppers.Count(shopper => shopper.Node.Position is { Y: > 1 } or { Z: < 0 }) > 11, 200,
            "a dozen people in the shop");

        // A second camera holds the view of the frame before, because a leap can show in either
        // picture: the old one or the new one.
        var before = new Node("Before").Add(new Camera());
        before.CopyFrom(view!);
        var (stood, leaps, came) = (new Dictionary<Shopper, Vector3>(), new List<string>(), new List<int>());
        var seen = new Dictionary<Shopper, (int Floor, float At)>();
        // Six places on three storeys. On the ground floor the view jumps there at once, on the
        // others it scrolls, so both ways of arriving are tried.
        foreach (var (floor, x) in new[] { (0, 2f), (0, 20f), (1, 3f), (2, 9f), (0, 12f), (1, 8f) })
        {
            director.Camera.GoToFloor(floor);
            director.Camera.Roam(x, instant: floor == 0);
            Watch(2);
            // Gives one number for each place. A row such as 0 4 4 5 3 4 passes: one zero is
            // allowed, and the mean of 3.33 is over 3.
            came.Add(people.Shoppers.Count(shopper => people.Sight.Sees(shopper.Node, inShop: true)));
            director.Camera.Roam(x + 7);                                  // scrolls on
            Watch(5);
        }
        Assert.True(leaps.Count == 0, string.Join("\n", leaps));
        // One picture may be empty: whoever was just seen on another storey isn't here yet.
        Assert.True(came.Count(static count => count == 0) < 2 && came.Average() > 3, string.Join(' ', came));
        // With Floors = 3 the shop has storeys 0 to 2, so this is the one above them. The camera
        // looks at it, yet nobody may be put there.
        director.Camera.GoToFloor(3);                                     // to be seen, but not the shop's yet
        Watch(3);
        Assert.DoesNotContain(people.Shoppers, shopper => ShopFloors.At(shopper.Node.Position.Y) == 3);

        // Notes where everybody stands, lets one frame pass and compares. The old view is renewed
        // only after the comparison; renewed earlier, it would equal the new one and hide leaps
        // into places that were just in sight.
        void Watch(float seconds)
        {
            for (float passed = 0; passed < seconds; passed += Frame)
            {
                foreach (var shopper in people.Shoppers) stood[shopper] = shopper.Node.Position;
                shop.Wait(Frame);
                foreach (var shopper in people.Shoppers)
                {
                    var to = shopper.Node.Position;
                    // A shopper without a noted place has only just joined and has no step to
                    // measure. Whoever rides is let off here, but Storey still catches a change of
                    // floor that comes too quickly.
                    if (!stood.TryGetValue(shopper, out var from) || (to - from).Length() < Step || shopper.Doors.Riding) continue;
                    // Somebody vanishes if the place they left is in the new picture, and appears
                    // if the place they reached was already in the old one.
                    if (Shown(view!, from) || Shown(before, to)) leaps.Add($"{shopper.Rescue.Describe()} from {from}, seen from {view!.Node.Position}");
                }
                before.CopyFrom(view!);
                foreach (var shopper in people.Shoppers.Where(shopper => people.Sight.Sees(shopper.Node, inShop: true))) Storey(shopper);
            }
        }

        // Catches whoever is seen on two storeys sooner than a ride could take. Seen on 0 at 10 s
        // and on 2 at 13 s is 3 s apart and reported; at 16 s it would pass.
        void Storey(Shopper shopper)
        {
            const float ride = 5;                                         // seconds that a lift takes at least, with the ways to it
            var floor = ShopFloors.At(shopper.Node.Position.Y);
            if (seen.TryGetValue(shopper, out var last) && last.Floor != floor && Time.Now - last.At < ride)
                leaps.Add($"{shopper.Rescue.Describe()} on storey {floor}, {Time.Now - last.At:0.0} s after {last.Floor}");
            // Renewed in each frame in sight, so the gap runs from the last glimpse and not from
            // the first.
            seen[shopper] = (floor, Time.Now);
        }
    }

    [Fact]
    public void Whoever_stands_about_does_so_before_the_shelves_with_the_face_to_the_player_under_no_button_and_before_nobodys_head()
    {
        // Look adds to these over five seeds, six places and twelve looks, 360 looks in all. The
        // limits below are shares of stood, and its minimum of 250 keeps them from resting on a
        // handful of people.
        var (stood, covered, away, talks, hidden) = (0, 0, 0, 0, 0);
        for (var seed = 1; seed <= 5; seed++) Look(seed);
        Assert.True(stood > 250, $"only {stood} stood about");
        Assert.True(talks > 40, $"only {talks} times two talked");
        Assert.True(covered < 0.1f * stood, $"{covered} of {stood} stood under buttons");
        Assert.True(away < 0.2f * stood, $"{away} of {stood} turned away");
        Assert.True(hidden < 0.09f * stood, $"{hidden} of {stood} stood head before head");

        void Look(int seed)
        {
            using var shop = new LiveShop(seed: seed);
            shop.Play(new() { Floors = 1 });
            var (director, people) = (shop.Director, shop.Director.People);
            director.Day.Open();
            shop.Until(() => people.Shoppers.Count(shopper => shopper.Node.Position.Z < 0) > 11, 200, "a dozen people in the shop");
            foreach (var x in new[] { 5.5f, 14.7f, 10f, 1, 7.5f, 12.5f })
            {
                director.Camera.Roam(x);
                // Lets people take up their places before the new view; the looks begin only
                // afterwards.
                shop.Wait(8);
                for (var looks = 0; looks < 12; looks++)
                {
                    shop.Wait(0.5f);
                    // Goes up by one at most in each look, however many pairs are talking.
                    if (people.Meetings.All.Any(meeting => meeting.Clock > 0 && Shown(director.View!, meeting.Middle))) talks++;
                    var standing = people.Shoppers.Where(StandsAbout).ToList();
                    foreach (var shopper in standing)
                    {
                        stood++;
                        // Measured in pixels of a 1280 by 720 picture. Both of an overlapping pair
                        // are counted, so one overlap adds two.
                        if (standing.Exists(other => other != shopper && (Head(shopper) - Head(other)).Length() < 75)) hidden++;
                        var feet = director.View!.ToView(shopper.Node.Position);
                        // Y grows upwards in the view, so this is the lowest 100 pixels of the
                        // picture, left of 185 or right of 1010.
                        if (feet.Y < 100 / 720f && feet.X is < 185 / 1280f or > 1010 / 1280f) covered++;
                        var toPlayer = Vector3.Normalize(Crowd.Flat(director.View.Node.Position - shopper.Node.Position));
                        // A dot product of 0.6 is an angle of about 53 degrees; whoever is turned
                        // further from the player counts as away.
                        if (Vector3.Dot(shopper.Node.Forward, toPlayer) < 0.6f) away++;
                    }
                }
            }

            // Standing still isn't enough: the shopper must linger or be in a meeting that has
            // begun (Clock over 0), so that somebody who merely halts isn't counted.
            bool StandsAbout(Shopper shopper) => shopper.GaitSpeed == 0 && people.Sight.Sees(shopper.Node, inShop: true)
                && (shopper.Around.Lingers || people.Meetings.Of(shopper) is { Clock: > 0 });

            // Turns the view's fractions into pixels, since the same fraction is longer across the
            // picture than up it and distances would come out skewed.
            Vector2 Head(Shopper shopper)
            {
                var at = director.View!.ToView(shopper.Node.Position + new Vector3(0, 0.92f, 0));
                return new(at.X * 1280, at.Y * 720);
            }
        }
    }

    // The first hours of a big shop, when few are in: whoever is looked at has time, but is no furniture.
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void Nobody_whom_the_player_sees_stands_about_on_one_spot_for_long(int seed)
    {
        const float spot = 1;                                             // metre: nobody gets out of it by shifting their feet
        using var shop = new LiveShop(seed: seed);
        shop.Play(new() { Floors = 4, Day = 91 });
        var people = shop.Director.People;
        var (stands, longest, who) = (new Dictionary<Shopper, (Vector3 At, float Seconds)>(), 0f, "");
        shop.Director.Day.Open();
        for (var passed = 0f; passed < 130; passed += Frame)
        {
            shop.Wait(Frame);
            foreach (var shopper in people.Shoppers)
            {
                // For a newcomer this gives the origin and 0 seconds. The distance check then
                // moves the spot to where they are, and even close to the origin the count starts
                // from zero.
                var (at, seconds) = stands.GetValueOrDefault(shopper);
                var here = shopper.Node.Position;
                // Whoever is outside, in a line, held at a corner, waiting their turn at the doors
                // or out of the limelight has an excuse, and their count starts afresh.
                var busy = here.Z > 0 || shopper.Rescue.InAnyLine() || shopper.Corner.Stays || shopper.Doors.AwaitsTurn
                    || !people.Limelight.Shows(here);
                // Talking only halts the clock: 10 s alone, 5 s of talk and 10 s alone make 20 s.
                // The spot stays where the count began, so slow drifting ends it after a metre.
                if (busy || Vector3.Distance(at, here) > spot) (at, seconds) = (here, 0);
                else if (people.Meetings.Of(shopper) is not { Clock: > 0 }) seconds += Frame;      // two who talk have a reason
                stands[shopper] = (at, seconds);
                if (seconds > longest) (longest, who) = (seconds, shopper.Rescue.Describe());
            }
        }
        Assert.True(longest < 28, $"{longest:0} s: {who}");
    }

    [Fact]
    public void Whoever_has_stood_about_for_long_does_not_wait_on_for_a_neighbour_who_is_far_away()
    {
        using var shop = new LiveShop(seed: 3);
        shop.Play(new() { Floors = 4, Day = 91 });
        var people = shop.Director.People;
        shop.Director.Day.Open();
        Shopper? host = null;
        // Somebody found standing may walk on within the 5 s, so the check is repeated and the
        // search begins again if it fails.
        do
        {
            shop.Until(() => (host = people.Shoppers.FirstOrDefault(Stands)) != null, 60, "somebody who stands about");
            shop.Wait(5);
        }
        while (!Stands(host!));
        var here = host!.Node.Position;
        var late = people.Shoppers.First(other => other != host && other.Node.Position.Z < 0);
        var meeting = people.Meetings.Arrange(here + new Vector3(Meeting.FromMiddle, 0, 0), host, late);
        host.Leisure.Join();
        var waits = 0f;
        // Only frames in which the host has outstayed are added; the time before that is free.
        for (; !meeting.Over && !meeting.InVain; waits += host.Around.Outstays ? Frame : 0)
        {
            // Put back 3 m away in each frame, the guest can't arrive, so the meeting has to end
            // without them.
            late.Node.Position = here + new Vector3(3, 0, 0);             // others keep this one on the way
            shop.Wait(Frame);
        }
        Assert.True(waits < 2, $"{waits:0.0} s more");                    // a step into place and a turn take a second

        bool Stands(Shopper who) => who.Around.HasTime && people.Limelight.Shows(who.Node.Position) && who.Leisure.MayMeet
            && people.Meetings.Of(who) == null;
    }

    [Theory, InlineData(3), InlineData(8)]
    public void Whoever_is_put_into_a_line_while_looking_round_steps_up_and_is_called_nowhere_else(int seed)
    {
        using var shop = new LiveShop(seed: seed);
        shop.Play(new() { Floors = 1, Day = 91 });
        var (people, till) = (shop.Director.People, shop.Director.MainTill);
        shop.Director.Day.Open();
        Shopper? first = null;
        // The line must be empty, or the shopper put into it next wouldn't be its first.
        shop.Until(() => till.Line.Count == 0 && (first = people.Shoppers.FirstOrDefault(MayCome)) != null, 200, "somebody who may as well pay");
        first!.Queue.QueueAt(till);
        var waits = 0f;
        // The cap of 30 s lets a shopper who never steps up fail the check below instead of
        // keeping the loop running.
        for (; !first.AtTill && !first.Paid && waits < 30; waits += Frame)
        {
            if (first.Leisure.AtLeisure(standing: true) || first.Around.HasTime) first.Leisure.Join();       // others would like a word
            shop.Wait(Frame);
        }
        Assert.True(waits < 8, $"{waits:0.0} s until the first in line steps up");

        static bool MayCome(Shopper who) => who.Around.Lingers && who.Queue.MayQueueElsewhere;
    }

    /// <summary>
    /// Tries nine points on a body: three columns 0.3 m apart along X, at 0, 0.6 and 1.2 m above
    /// the feet. For i = 5 the whole-number division gives row 1 and column 2, that is 0.3 m aside
    /// and 0.6 m up. One point in front of the camera and inside the picture is enough, so a person
    /// cut by its edge counts as shown.
    /// </summary>
    static bool Shown(Camera camera, Vector3 place)
    {
        for (var i = 0; i < 9; i++)
            if (camera.ToView(place + new Vector3(0.3f * (i % 3 - 1), 0.6f * (i / 3), 0)) is { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 })
                return true;
        return false;
    }
}
