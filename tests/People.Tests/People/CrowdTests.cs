/*
 * Steps a scene frame by frame and measures what people do to each other and to the memory. One
 * test fills a small shop with twenty shoppers and adds up bytes and close pairs over 600 frames.
 * The other leads a walker past a small one's place and moves the small one itself, at walking
 * pace, to wherever WayThrough.OutOfTheWay wants it.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>A full floor.</summary>
public class CrowdTests
{
    static readonly string[] goods =
    [
        "pasta", "soda", "chips", "candy_bar", "juice", "jam", "cereal", "cookies", "rice", "flour", "sugar", "salt",
    ];

    [Fact]
    public void Twenty_shoppers_walk_and_wait_without_memory_and_keep_out_of_each_other()
    {
        using var shop = new SmallShop(3, goods, apart: true);
        (shop.People.MostShoppers, shop.People.Demand, shop.People.Phase, shop.People.Paused) = (20, 12, DayPhase.Trading, false);
        Assert.True(shop.Until(() => shop.People.Shoppers.Count >= 20, 120), $"only {shop.People.Present}");
        shop.People.Paused = true;                                        // nobody new is dressed meanwhile
        shop.Till.Cash.Build();                                           // made once, at the latest for the first banknote

        const int frames = 600;
        var (bytes, free, overlaps, pairs) = (0L, 0, 0, 0);
        for (var frame = 0; frame < frames; frame++)
        {
            // Only the step lies between the two readings, so the arrays and queries the test
            // makes below are not counted. The counter belongs to this thread alone.
            var before = GC.GetAllocatedBytesForCurrentThread();
            shop.Host.Step(1 / 30.0);
            var more = GC.GetAllocatedBytesForCurrentThread() - before;
            bytes += more;
            if (more == 0) free++;

            var inside = shop.People.Shoppers.Select(shopper => shopper.Node.Position).Where(at => at.Z < 0).ToArray();
            // With k below i each pair is counted once and nobody is paired with themselves:
            // twenty people inside make 190 pairs a frame.
            for (var i = 0; i < inside.Length; i++)
                for (var k = 0; k < i; k++)
                {
                    pairs++;
                    if ((inside[i] - inside[k]).Length() < 0.25f) overlaps++;
                }
        }
        Assert.True(bytes / frames < 2048, $"{bytes / frames} bytes a frame");
        Assert.True(free > frames / 2, $"only {free} frames without any");   // taking, turning round and speaking may cost a little
        // The comparison is strict, so the test also fails if there were no pairs at all.
        Assert.True(overlaps < 0.005f * pairs, $"{overlaps} of {pairs} pairs stand in each other");
    }

    /// <summary>A child or a dog beside somebody who stands there, and one who walks right over its place.</summary>
    [Fact]
    public void Somebody_small_is_out_of_the_way_before_others_come_by()
    {
        // At 1 m/s, 120 frames take the other from x = 2 to x = -2. It passes the place after two
        // seconds, which leaves two more for coming back.
        const float frame = 1 / 30f, pace = 1;
        using var host = new HeadlessHost(1);
        Node owner = new("Owner"), other = new("Other") { Position = new(2, 0, 0.4f) };
        owner.Add(new Walker());
        other.Add(new Walker());
        var place = new Vector3(0, 0, 0.45f);
        var (small, nearest) = (place, float.MaxValue);
        for (var i = 0; i < 120; i++)
        {
            other.Position -= new Vector3(pace * frame, 0, 0);
            host.Step(frame);
            var way = WayThrough.OutOfTheWay(place, owner) - small;
            // A way longer than one frame's pace, about 0.033 m, is cut to it. A shorter one is
            // taken whole, so the small one arrives without overshooting and a zero vector is not
            // normalized.
            small += way.Length() > pace * frame ? Vector3.Normalize(way) * pace * frame : way;
            nearest = MathF.Min(nearest, Vector3.Distance(small, other.Position));
        }
        Assert.InRange(nearest, 0.25f, 0.5f);
        Assert.Equal(0, Vector3.Distance(small, place), 0.01f);            // and comes back
    }
}
