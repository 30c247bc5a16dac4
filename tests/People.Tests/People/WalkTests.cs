/*
 * Puts bare walkers into an otherwise empty world and measures where they are while they walk,
 * turn, greet and squeeze past one another. At builds a walker whose animation poses do nothing,
 * Run starts a coroutine on it, and only host.Step, Wait or Until makes time pass. Many conditions
 * given to Until record the smallest or largest value seen, and the test judges that extreme
 * afterwards. Furniture and puddles are registered with FloorBlocks and Crowd, before the walks or
 * in the midst of them, depending on what is tested. xUnit makes a new instance for each test, so
 * host and world are not shared between them.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>How people walk.</summary>
public sealed class WalkTests : IDisposable
{
    sealed class Person : Walker
    {
        public bool Stopped;
        /// <summary>
        /// Or-ed with the base, so a test can hold a walker up but can't release one that is halted
        /// for another reason.
        /// </summary>
        public override bool Halted => base.Halted || Stopped;

        public Person() => pace = 1;
        public void Bring(Animator body) => animator = body;
    }

    readonly HeadlessHost host = new();
    readonly Node world = new("World");

    public void Dispose()
    {
        host.Dispose();
    }

    /// <summary>
    /// A yaw of 90 looks along +x, the way most walks here go, so that they start without a turn;
    /// -90 looks the opposite way.
    /// </summary>
    Person At(float x, float z, float yaw = 90)
    {
        var node = new Node("Person", world) { Position = new(x, 0, z), Rotation = Maths.Euler(0, yaw, 0) };
        var person = node.Add(new Person());
        Action<float, Pose> still = static (_, _) => { };
        person.Bring(node.Add(new Animator { States = [new("Idle", 1, loops: true, still), new("Walk", 1, loops: true, still), new("Wave", 1, loops: false, still)] }));
        return person;
    }

    /// <summary>
    /// Where the body is seen, which may be beside where the node stands. Tests about people
    /// overlapping on screen measure this, those about the path measure Node.Position.
    /// </summary>
    static Vector3 Shown(Person person) => person.Node.Position + person.Bearing.ShownOffset;

    // Whether the walk ended in time; `watch` sees every frame of it.
    bool Walk(Person person, Vector3 target, float seconds, Action? watch = null)
    {
        // Set by the coroutine once WalkTo is through, whether it arrived or gave up; callers that
        // care about the spot check it themselves. When the seconds run out first, the result is
        // false but the coroutine stays alive and may still finish later.
        var ended = false;
        person.Run(Steps());
        return host.Until(() =>
        {
            // Before the return, so that the frame in which the walk ends is measured as well.
            watch?.Invoke();
            return ended;
        }, seconds);

        IEnumerator Steps()
        {
            yield return person.WalkTo(target);
            ended = true;
        }
    }

    [Fact]
    public void A_walk_ends_on_the_very_spot_and_the_legs_come_to_rest()
    {
        var person = At(0, 0);
        Assert.True(Walk(person, new(3, 0, 1), 8));
        // Compared without tolerance: the last step has to land on the target itself, not just
        // near it.
        Assert.Equal(new(3, 0, 1), person.Node.Position);
        host.Wait(0.3f);
        Assert.Equal((0, "Idle"), (person.GaitSpeed, person.Node.Get<Animator>()!.State));
        // One start and no restart: the legs did not stop and set off again on the way.
        Assert.Equal((1, 0), (person.WalkStarts, person.WalkRestarts));
    }

    [Fact]
    public void Whoever_looks_the_other_way_turns_before_walking()
    {
        var person = At(0, 0, yaw: -90);
        person.Run(person.WalkTo(new(3, 0, 0)));
        // Two steps make a tenth of a second, too short for half a turn, so the walker must still
        // be turning and not have left its place.
        host.Step(0.05);
        host.Step(0.05);
        Assert.True(person.StepTurning);
        Assert.Equal(0, person.Node.Position.X, 0.01f);
        Assert.True(host.Until(() => person.Node.Position.X > 2.9f, 8));
    }

    [Fact]
    public void Who_is_asked_to_look_two_ways_at_once_takes_the_later_one()
    {
        var (person, looked) = (At(0, 0), 0);
        person.Run(Look(Vector3.UnitZ));
        person.Run(Look(-Vector3.UnitZ));
        // Both coroutines have to finish: the look that was overruled must not wait for ever for a
        // direction the body won't take.
        Assert.True(host.Until(() => looked == 2, 5));
        Assert.Equal(-1, person.Node.Forward.Z, 0.01f);

        IEnumerator Look(Vector3 there)
        {
            yield return person.Face(there);
            looked++;
        }
    }

    [Fact]
    public void Who_was_pushed_past_a_point_on_the_way_does_not_turn_back_for_it()
    {
        var person = At(0, 0);
        person.Run(Steps());
        Assert.True(host.Until(() => person.Node.Position.X > 0.8f, 5));
        // Puts the walker 0.15 m beyond the point at x = 1 and 0.1 m beside it, without its ever
        // having touched it.
        person.Node.Position = new(1.15f, 0, 0.1f);
        var slowest = float.MaxValue;
        Assert.True(host.Until(() =>
        {
            // Taken from the push until x = 2.4, well before the stop at 3, so that slowing down
            // for the end doesn't count. Turning back for the missed point would bring the speed
            // down.
            slowest = MathF.Min(slowest, person.GaitSpeed);
            return person.Node.Position.X > 2.4f;
        }, 5));
        Assert.True(slowest > 0.5f, $"walks {slowest:0.00} m/s at the slowest");

        IEnumerator Steps()
        {
            yield return person.WalkTo(new(1, 0, 0), through: true);
            yield return person.WalkTo(new(3, 0, 0));
        }
    }

    [Fact]
    public void Two_who_meet_pass_each_other_without_touching()
    {
        var (left, right) = (At(0, 0), At(5, 0, yaw: -90));
        left.Run(left.WalkTo(new(5, 0, 0)));
        right.Run(right.WalkTo(default));
        var nearest = float.MaxValue;
        Assert.True(host.Until(() =>
        {
            nearest = MathF.Min(nearest, (left.Node.Position - right.Node.Position).Length());
            return left.Node.Position.X > 4.9f && right.Node.Position.X < 0.1f;
        }, 15));
        // The lower bound keeps them from touching; the upper one shows that they did pass close
        // to each other, as both walk the same line in opposite directions.
        Assert.InRange(nearest, 0.28f, 1);
    }

    /// <summary>Even one who has turned a shoulder to somebody and stops before the next.</summary>
    [Fact]
    public void However_many_pass_in_a_narrow_place_nobody_is_seen_in_somebody_else_or_in_the_wall()
    {
        // The shelves reach to z = -1.3 and from z = -2.4, which leaves 1.1 m between them.
        // Targets lie from -1.6 to -2.1, at least 0.3 m from either shelf.
        const float deep = 0.5f;                                          // metres to walk in
        const float end = 2.72f;                                          // x of the far wall
        FloorBlocks.EndAt(0, end);
        foreach (var z in (float[])[-0.8f, -2.4f - deep])
            FloorBlocks.Add(new Node("Shelf", world), new(new(0, 0.5f, z), new(6, 1, 1)), wallBehind: true);
        Person[] people = [.. Enumerable.Range(0, 9).Select(i => At(0.53f * i - 2.4f, i % 2 == 0 ? -1.75f : -2.05f))];
        // One fixed seed shared by all, so that every run draws the same targets and pauses.
        var dice = new Random(4);
        foreach (var person in people) person.Run(ToAndFro(person));
        var (nearest, furthest) = (float.MaxValue, 0f);
        host.Until(() =>
        {
            furthest = MathF.Max(furthest, people.Max(person => Shown(person).X));
            for (var i = 0; i < people.Length; i++)
                for (var k = 0; k < i; k++) nearest = MathF.Min(nearest, Crowd.Apart(Shown(people[i]), Shown(people[k])));
            // Never true, so that Until goes on for the whole 90 seconds; its result is of no
            // interest.
            return false;
        }, 90);
        // The upper bounds here and below make sure that the crowd really was tight: somebody came
        // within half a metre of another, and somebody within 0.3 m of the far wall at 2.72.
        Assert.InRange(nearest, 0.34f, 0.5f);
        Assert.InRange(furthest, end - 0.3f, end - 0.14f);

        IEnumerator ToAndFro(Person person)
        {
            while (true)
            {
                var to = new Vector3(dice.NextSingle() * 5 - 2.5f, 0, -1.6f - deep * dice.NextSingle());
                // A target that somebody else occupies is left out, and after the pause the next
                // round draws another.
                if (!Crowd.Taken(to, person.Node, 0.44f)) yield return person.WalkTo(to);
                yield return Wait.Seconds(0.5f + dice.NextSingle());
            }
        }
    }

    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    public void However_many_are_in_the_way_nobody_stops_in_a_puddle(int seed)
    {
        const float deep = 1;                                             // metres to walk in
        const float wide = 0.2f;                                          // metres from a puddle's middle to its rim
        const float edge = 0.08f;                                         // metres from there to where no shoe is in it
        foreach (var z in (float[])[-0.8f, -2.4f - deep])
            FloorBlocks.Add(new Node("Shelf", world), new(new(0, 0.5f, z), new(6, 1, 1)), wallBehind: true);
        Node[] puddles = [.. new[] { -1.2f, 0.2f, 1.4f }.Select(x => new Node("Puddle", world) { Position = new(x, 0, -1.9f) })];
        // Puddles are made known to Crowd, as something with a radius, and not to FloorBlocks:
        // they may be crossed, but nobody is to stop there.
        foreach (var puddle in puddles) Crowd.Add(puddle, wide, null);
        Person[] people = [.. Enumerable.Range(0, 8).Select(i => At(0.6f * i - 2.4f, i % 2 == 0 ? -1.6f : -2.3f))];
        var (dice, arrived, longest) = (new Random(seed), 0, 0f);
        var since = new float[people.Length];
        foreach (var person in people) person.Run(ToAndFro(person));
        host.Until(() =>
        {
            for (var i = 0; i < people.Length; i++)
            {
                // Moves the mark along as long as somebody walks or is at least 0.28 m from every
                // puddle's middle. Only while one stands in a puddle does it stay behind: standing
                // there from 10 s to 11.5 s gives 1.5.
                if (people[i].Bearing.Walks || !puddles.Any(puddle => Crowd.Apart(puddle.Position, people[i].Node.Position) < wide + edge)) since[i] = Time.Now;
                longest = MathF.Max(longest, Time.Now - since[i]);
            }
            return false;
        }, 90);
        Assert.InRange(longest, 0, 2);
        // Without this, people who never got anywhere would pass the check above.
        Assert.InRange(arrived, 25, 60);

        IEnumerator ToAndFro(Person person)
        {
            while (true)
            {
                var to = new Vector3(dice.NextSingle() * 5 - 2.5f, 0, -1.5f - deep * dice.NextSingle());
                if (!Crowd.Taken(to, person.Node, 0.44f)) yield return person.WalkTo(to);
                // A walk may end elsewhere when the place is crowded, so only those within 0.1 m
                // of the target count as arrived.
                if (Crowd.Apart(person.Node.Position, to) < 0.1f) arrived++;
                yield return Wait.Seconds(0.5f + dice.NextSingle());
            }
        }
    }

    [Fact]
    public void Nobody_walks_through_what_was_set_up_meanwhile_or_stays_in_it()
    {
        // The stand set up below covers x from 2 to 3 and z from -0.4 to 0.4. One walks towards
        // it, one is walking where it will be, one stands inside its outline and one 0.05 m
        // outside, too near for a shoulder's width.
        var (walks, under, stands, busy) = (At(0, 0), At(1.7f, -0.25f), At(2.3f, 0.35f), At(2.9f, 0.45f));
        foreach (var person in (Person[])[walks, under]) person.Run(person.WalkTo(new(person.Node.Position.X + 5, 0, 0)));
        host.Wait(1);
        // Makes sure that this walker is where the stand comes down; otherwise the rest would
        // prove nothing.
        Assert.InRange(under.Node.Position.X, 2.1f, 2.9f);
        busy.Run(busy.MakeWay(busy.Node.Position));
        FloorBlocks.Add(new Node("Stand", world), new(new(2.5f, 0.5f, 0), new(1, 1, 0.8f)), wallBehind: false);
        // Time for those caught to get out, since from here on any look that finds a walker inside
        // fails.
        host.Wait(0.1f);
        Assert.True(host.Until(() =>
        {
            Assert.False(FloorBlocks.Blocked(walks.Node.Position, 0.01f) || FloorBlocks.Blocked(under.Node.Position, 0.01f));
            return under.Node.Position.X > 6.6f && walks.Node.Position.X > 4.9f;
        }, 12));
        // The two who had nowhere to go must have made room as well, and by a whole shoulder's
        // width, not just by their middle.
        Assert.All([stands, busy], one => Assert.False(FloorBlocks.Blocked(one.Node.Position, Walker.Shoulder)));
    }

    [Fact]
    public void Whoever_stands_where_a_row_of_units_is_set_up_is_beside_it_at_once()
    {
        // The units cover x from 3 to 4, then 2 to 3, and z from -3 to -2, so all four people are
        // inside the row. Whoever slips out of the first unit past x = 3 is where the second comes
        // down next.
        Person[] all = [At(2.1f, -2.5f), At(2.9f, -2.8f), At(3.1f, -2.2f), At(3.2f, -2.9f)];
        host.Wait(0.2f);
        foreach (var x in (float[])[3.5f, 2.5f, 9]) FloorBlocks.Add(new Node("Unit", world), new(new(x, 0.5f, -2.5f), new(1, 1, 1)), wallBehind: false);
        host.Wait(0.5f);
        foreach (var one in all)
        {
            Assert.False(FloorBlocks.Blocked(Shown(one), 0.01f), $"{one.Node.Position} is in a unit");
            // Getting out of the way must not push two people into the same place either.
            Assert.DoesNotContain(all, other => other != one && Crowd.Apart(Shown(one), Shown(other)) < 0.34f);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(12)]                                                      // longer than the other likes to wait
    public void Through_a_side_entrance_people_come_and_go_one_after_the_other(float heldUp)
    {
        const float x = 14.85f;
        var door = ShopEntrance.Create(world, new ShopCatalog { Toon = new("Toon", Look.Toon) }, x);
        // One starts in the street at z = 0.9, the other inside at z = -1.2, so they want the same
        // door at about the same time.
        var (comes, leaves) = (At(x - 3, 0.9f), At(x - 3, -1.2f));
        var done = 0;
        comes.Run(Come());
        leaves.Run(Leave());
        var nearest = float.MaxValue;
        Assert.True(host.Until(() =>
        {
            nearest = MathF.Min(nearest, Crowd.Apart(Shown(comes), Shown(leaves)));
            // The order of the two conditions matters: the time runs down only once the one who
            // comes is past z = 0.3. With 0 the first subtraction is already negative and nobody
            // is held; with 12 that walker stands in the door for 12 seconds.
            comes.Stopped = comes.Node.Position.Z < 0.3f && (heldUp -= Time.Delta) > 0;      // in the middle of the door
            return done == 2;
        }, 40));
        // Besides keeping their distance, both must have changed sides: one well inside, the other
        // well out in the street.
        Assert.True(nearest > 0.4f && comes.Node.Position.Z < -0.5f && leaves.Node.Position.Z > 0.5f, $"{nearest:0.00} m");

        IEnumerator Come()
        {
            yield return comes.Doors.ComeTo(door, inwards: true);
            yield return comes.Doors.EnterBy(door);
            yield return comes.WalkTo(new(x + 2, 0, -2));
            done++;
        }

        IEnumerator Leave()
        {
            yield return leaves.Doors.LeaveShop(new() { Inside = new(-2, 0, -1) });
            done++;
        }
    }

    [Fact]
    public void Who_comes_in_by_a_side_entrance_goes_round_others_inside_not_out_into_the_street_again()
    {
        const float x = 14.85f;
        ShopEntrance.Create(world, new ShopCatalog { Toon = new("Toon", Look.Toon) }, x);
        foreach (var side in Geo.Sides)
            FloorBlocks.Add(new Node("Shelf", world), new(new(x + 1.05f * side, 0.8f, -0.25f), new(1.05f, 1.6f, 0.5f)), wallBehind: true, inRow: true);
        // Three who stand about just inside, between the door and the target.
        foreach (var (aside, z) in ((float, float)[])[(0.2f, -1), (0.4f, -0.7f), (-0.3f, -0.6f)]) At(x + aside, z);
        var (person, furthest) = (At(x, -0.3f), float.MinValue);
        Walk(person, new(x - 1.2f, 0, -0.9f), 10, () => furthest = MathF.Max(furthest, person.Node.Position.Z));
        // The walk starts at z = -0.3, so furthest can't be less; above 0 it would have led
        // through the door to the street.
        Assert.InRange(furthest, -0.3f, 0);
    }

    [Fact]
    public void Who_stands_before_a_shelf_has_the_place_between_them_and_it()
    {
        FloorBlocks.Add(new Node("Shelf", world), new(new(0, 0.8f, -0.25f), new(6, 1.6f, 0.5f)), wallBehind: true, inRow: true);
        // The shelf's front is at z = -0.5, so this person stands 0.38 m before it. Somebody else
        // who asks for a spot at that same stretch must get none.
        At(0, -0.88f);
        Assert.False(At(3, -2).FindSpot(new(0, 0, -0.42f), Shopper.TakenAside, out _));
    }

    [Theory]
    [InlineData(0.5f, false)]                                             // comes along the shelf
    [InlineData(0.1f, true)]                                              // was there first, and has to get out
    public void Nobody_gets_in_between_somebody_at_a_shelf_and_the_shelf(float from, bool passes)
    {
        FloorBlocks.Add(new Node("Shelf", world), new(new(0, 0.8f, -0.225f), new(9, 1.6f, 0.45f)), wallBehind: true, inRow: true);
        At(0, -1.1f, yaw: 0);
        var person = At(from, -0.65f, yaw: -90);
        // Forty steps of 0.03 m ask for 1.2 m along the shelf, far enough to pass x = 0 from
        // either start if nothing holds the person back. WayThrough.Step alone decides where each
        // step ends; no walk is running.
        for (var step = 0; step < 40; step++)
            person.Node.Position = WayThrough.Step(person, person.Node.Position - new Vector3(0.03f, 0, 0));
        // The walker is only 0.2 m from the shelf's front, and the one at x = 0 stands 0.65 m from
        // it. Staying at x of 0 or more means that the gap between them was refused.
        Assert.Equal(passes, person.Node.Position.X < 0);
    }

    [Theory]
    [InlineData(1, false)]                                                // one person in the way
    [InlineData(5, false)]                                                // a line across it
    [InlineData(1, true)]                                                 // on the very spot
    public void Who_stands_about_is_walked_round_and_never_into(int people, bool onTarget)
    {
        const float pavement = 3;                                         // z
        Vector3 target = new(5, 0, pavement);
        // The whole-number division puts the middle person on the walker's own line: five stand at
        // z from 1.8 to 4.2, and a single one at exactly 3.
        Person[] others = [.. Enumerable.Range(0, people).Select(i => At(onTarget ? target.X : 2.5f, pavement + 0.6f * (i - people / 2)))];
        var person = At(0, pavement);
        var nearest = float.MaxValue;
        Assert.True(Walk(person, target, 12, () => nearest = MathF.Min(nearest, others.Min(other => (other.Node.Position - person.Node.Position).Length()))));
        Assert.InRange(nearest, 0.36f, 1);
        // With somebody on the very spot the walk still has to end, but beside that person, up to
        // 0.6 m away.
        Assert.InRange((person.Node.Position - target).Length(), 0, onTarget ? 0.6f : 0.05f);
    }

    /// <summary>Between two people, close beside a flower stand.</summary>
    [Fact]
    public void No_way_round_people_leads_so_close_past_furniture_that_nobody_gets_on()
    {
        FloorBlocks.Add(world, new(new(6.2f, 0.25f, -2.45f), new(1.6f, 0.5f, 0.7f)), wallBehind: false);
        At(6.44f, -1.89f);
        At(7.48f, -1.94f);
        // The stand reaches to x = 7 and z = -2.1, so the start is about 0.1 m from its side, with
        // a person on either hand.
        var (person, way) = (At(7.1007f, -2.1098f), new List<Vector3>());
        Assert.True(FloorBlocks.Detour(person.Node, new(6.06f, 0, -0.95f), way));
        var from = person.Node.Position;
        foreach (var corner in way)
        {
            // Tries each leg at steps of a twentieth. The millimetre taken off the shoulder leaves
            // room for rounding where a way runs just along the furniture.
            for (var share = 0f; share <= 1; share += 0.05f) Assert.False(FloorBlocks.Blocked(Vector3.Lerp(from, corner, share), Walker.Shoulder - 0.001f));
            from = corner;
        }
    }

    [Fact]
    public void A_walk_that_cannot_arrive_gives_up_but_time_spent_talking_does_not_count()
    {
        var person = At(0, 0);
        person.Stopped = true;
        // Forty seconds is more than the 30 after which the walk below gives up. Being halted must
        // not use that time up, so the same walk, still running, goes on once Stopped is cleared.
        Assert.False(Walk(person, new(4, 0, 0), 40));
        person.Stopped = false;
        Assert.True(host.Until(() => person.Node.Position.X > 3.9f, 8));

        var held = At(0, 3);
        var ended = false;
        held.Run(Steps());
        var started = Time.Now;
        Assert.True(host.Until(() =>
        {
            // Sets it back whenever it gets past x = 2, so at least half of the way is always left
            // and the walk can end only by giving up.
            if (held.Node.Position.X > 2) held.Node.Position = new(2, 0, 3);      // somebody holds it back
            return ended;
        }, 40));
        Assert.InRange(Time.Now - started, 29.5f, 31);                    // 4 m: 12 s, and two and a half times that far from the end

        IEnumerator Steps()
        {
            yield return held.WalkTo(new(4, 0, 3));
            ended = true;
        }
    }

    [Fact]
    public void Somebody_greeted_on_the_way_stops_looks_and_walks_on()
    {
        var person = At(0, 0);
        person.Run(person.WalkTo(new(4, 0, 0)));
        host.Until(() => person.Node.Position.X > 1, 5);
        // The point to look at lies far off on the -z side, across the direction of the walk, so a
        // turn towards it shows in Forward.Z.
        Assert.True(person.Attention.Greet(new(person.Node.Position.X, 1, -5), 2));
        host.Wait(1.5f);
        var stood = person.Node.Position.X;
        Assert.True(person.Node.Forward.Z < -0.95f);
        host.Wait(0.3f);
        // Exactly equal: no creeping on while looking. Both looks come within 1.8 s of the
        // greeting, before the 2 given to Greet are over.
        Assert.Equal(stood, person.Node.Position.X);
        Assert.True(host.Until(() => person.Node.Position.X > 3.9f, 8));
        Assert.True(person.Node.Forward.X > 0.95f);
    }
}
