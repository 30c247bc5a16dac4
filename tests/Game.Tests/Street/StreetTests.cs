/*
 * Runs a StreetLife with its cars and passers-by in an otherwise empty scene, without a shop, and
 * steps the host's clock by hand. A test gives a Passerby a route through Stroll, with a callback
 * that reports the walk's end, and measures distances while host.Until steps on. The time limit on
 * Until is what catches somebody who is stuck. The stub Kerb stands in for the shop's side of the
 * street and lets a test block the road.
 */
namespace Pennyway.Tests.InStreet;

/// <summary>The street before the shop: nobody is run over, nobody waits for ever.</summary>
public class StreetTests : InEmptyScene
{
    sealed class Kerb : IKerb
    {
        public bool VanAround { get; set; }
        public bool RiderAround => false;
    }

    readonly StreetLife street;
    readonly Kerb kerb = new();

    public StreetTests() : base(5)
    {
        street = new Node("Street").Add(new StreetLife());
        street.Init(Catalog, kerb);
    }

    Passerby Person(Vector3 at) => new Node("Person") { Position = at, Active = false }.Add(new Passerby());

    /// <summary>
    /// Steps 80 seconds at 30 frames a second. The crossing is busy for about 20 of them, so cars
    /// have to queue up and then drive off again under the same distance check.
    /// </summary>
    [Fact]
    public void Cars_keep_their_distance_and_stop_at_a_busy_crossing()
    {
        var walker = Person(default);
        for (int i = 0; i < 2400; i++)
        {
            host.Step(1 / 30.0);
            street.Road.ZebraBusy = i is > 600 and < 1200;
            var lanes = new List<(float Speed, float X)>();
            for (var car = 0; car < 10; car++)                            // more than there ever are
                if (street.Road.CarOnRoad(car, out var at, out float speed)) lanes.Add((speed, at.X));
            // The sign of the speed is the direction, so a positive product picks two cars going
            // the same way; those in opposite directions may pass as closely as they like.
            foreach (var a in lanes)
                foreach (var b in lanes)
                    if (a != b && a.Speed * b.Speed > 0) Assert.True(MathF.Abs(a.X - b.X) > 2.7f);
        }
        Assert.False(walker.Busy);
    }

    /// <summary>
    /// The route's point 2, at Z 2.34, is the kerb, and the next one, at Z 6.16, lies across the
    /// road. A free road takes the walker to Z 6.7, so farthest exceeds 6. With a van around it
    /// must stay below that, yet the callback still has to come within 90 seconds.
    /// </summary>
    [Fact]
    public void Someone_crosses_when_the_road_is_free_and_gives_up_when_it_never_is()
    {
        foreach (bool blocked in new[] { false, true })
        {
            kerb.VanAround = blocked;
            var walker = Person(new(-6, 0, 1));
            bool home = false;
            float farthest = 0;
            List<Vector3> route =
                [new(-6, 0, 1), new(-2.7f, 0, 1), new(-2.1f, 0, 2.34f), new(-1.8f, 0, 6.16f), new(-1.1f, 0, 6.7f), new(3, 0, 6.7f)];
            walker.Stroll(street, route, walkPace: 1, lookAt: null, lookFacing: 0, kerbPoint: 2, _ => home = true);
            Assert.True(host.Until(() =>
            {
                farthest = MathF.Max(farthest, walker.Node.Position.Z);
                return home;
            }, 90));
            Assert.Equal(!blocked, farthest > 6);
        }
    }

    /// <summary>
    /// The second starts 1 m behind and is only a little faster: 9 m at 1.1 takes longer than 8 m
    /// at 1. It can overtake only because the first stops at X 0 to look.
    /// </summary>
    [Fact]
    public void Who_comes_up_behind_somebody_who_stops_at_the_window_passes_with_room_for_both_heads()
    {
        Passerby first = Person(default), next = Person(default);
        int home = 0;
        var least = float.MaxValue;
        first.Stroll(street, [new(-4, 0, 1.2f), new(4, 0, 1.2f)], 1, lookAt: 0, lookFacing: 180, kerbPoint: -1, _ => home++);
        next.Stroll(street, [new(-5, 0, 1.2f), new(4, 0, 1.2f)], 1.1f, null, 0, -1, _ => home++);
        Assert.True(host.Until(() =>
        {
            // Measured only until the first of them is home, since after that there is no longer a
            // pair on the pavement.
            if (home == 0) least = MathF.Min(least, Crowd.Apart(first.Node.Position, next.Node.Position));
            return home == 2;
        }, 30));
        Assert.InRange(least, 2 * Grown.HalfHead, 1);
    }

    /// <summary>
    /// One Passerby is sent out six times past a figure 0.1 m beside its line, so anything left
    /// over from an earlier walk would show in the distance. Each route is 2 cm longer than the
    /// last, from 4 to 4.1, which ends the walks at different moments of a step.
    /// </summary>
    [Fact]
    public void Whoever_is_out_again_keeps_as_far_from_others_as_before()
    {
        var somebody = new Node("Somebody") { Position = new(0, 0, 1.3f) };
        somebody.Add(new Walker());
        var walker = Person(default);
        for (var stroll = 0; stroll < 6; stroll++)
        {
            var (home, least, end) = (false, float.MaxValue, 4 + 0.02f * stroll);      // mid-step or not
            walker.Stroll(street, [new(-4, 0, 1.2f), new(end, 0, 1.2f)], 1, null, 0, -1, _ => home = true);
            Assert.True(host.Until(() =>
            {
                least = MathF.Min(least, Crowd.Apart(walker.Node.Position, somebody.Position));
                return home;
            }, 20));
            Assert.InRange(least, WayThrough.EasyRoom - 0.02f, 1);
            host.Wait(30);                                                // at home
        }
    }

    /// <summary>
    /// Directions alternate and the lane repeats after five, so ten strollers cover both directions
    /// in all lanes from Z 1.15 to 1.55. The slowest needs about 19 seconds for its 16 m at pace
    /// 0.85, so the last 30 seconds are enough unless somebody is held up.
    /// </summary>
    [Fact]
    public void Nobody_is_stuck_at_the_early_birds_before_the_closed_door()
    {
        const int strollers = 40;
        foreach (var x in new[] { -2.37f, -1.51f }) new Node("Early bird") { Position = new(x, 0, 1.72f) }.Add(new Walker());
        int home = 0;
        for (var i = 0; i < strollers; i++)
        {
            var (way, lane) = (i % 2 == 0 ? 1 : -1, 1.15f + 0.1f * (i % 5));
            Person(default).Stroll(street, [new(-8 * way, 0, lane), new(8 * way, 0, lane)], 0.85f + 0.07f * (i % 6), null, 0, -1, _ => home++);
            host.Wait(2.5f);
        }
        Assert.True(host.Until(() => home == strollers, 30), $"{strollers - home} never got on");
    }

    [Theory]
    [InlineData(1, 1.3f)]
    [InlineData(1.2f, 1)]
    [InlineData(1.1f, 1.1f)]
    [InlineData(1.55f, 1.15f)]
    [InlineData(2.1f, 2.1f)]
    public void Two_who_meet_stop_wave_and_walk_on_past_each_other(float one, float other)
    {
        const float heads = 0.5f;                                         // metres: two beside each other
        Passerby a = Person(default), b = Person(default);
        int home = 0;
        a.Stroll(null, [new(-4, 0, one), new(4, 0, one)], 1, null, 0, -1, _ => home++);
        b.Stroll(null, [new(4, 0, other), new(-4, 0, other)], 1.2f, null, 0, -1, _ => home++);
        host.Until(() => b.Node.Position.X - a.Node.Position.X < 3.5f, 10);
        a.Meet(b, "Selam!", 0.05f);
        b.Meet(a, "Merhaba!", 0.8f);
        Assert.True(host.Until(() => !a.MayBeGreeted && Vector3.Distance(a.Node.Position, b.Node.Position) < 1.2f, 6));
        // Both have stopped by now. For the next 1.5 seconds the first may shift by less than 15
        // cm, which tells a real halt from slow walking.
        var met = a.Node.Position;
        host.Wait(1.5f);
        Assert.True(Vector3.Distance(met, a.Node.Position) < 0.15f);
        float apart = 9;
        Assert.True(host.Until(() =>
        {
            apart = MathF.Min(apart, Vector3.Distance(a.Node.Position, b.Node.Position));
            return home == 2;
        }, 20));
        Assert.InRange(apart, heads, 1.2f);
    }
}
