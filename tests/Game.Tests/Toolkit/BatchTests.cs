/*
 * Covers three ways of sharing work between frames and draw calls: RebakeQueue with its time
 * budget, ContentsBatch for goods lying in a container, and RigidPartsBatch for pieces that move.
 * Each test makes its own headless host and steps it by hand, so batching happens only when the
 * test lets time pass. Small boxes from Thing serve as goods, and the tests read the joined mesh
 * and whether the single renderers are hidden or disabled.
 */
namespace Pennyway.Tests.InToolkit;

/// <summary>Goods and pieces that are drawn together, and the queue that rebuilds them.</summary>
public class BatchTests
{
    static readonly Material paint = new("Paint", Look.Toon), metal = new("Metal", Look.Toon);

    sealed class Stock(string name, List<string> log, bool seen = false) : IRebake
    {
        public bool InView(Plane[] planes, int floor) => seen;

        public void Rebake()
        {
            log.Add(name);
            // Each reading of the manual clock moves it on by 0.05 ms, so a rebuild has a fixed
            // price and the order below doesn't depend on the machine.
            for (int i = 0; i < 15; i++) _ = Time.Ms;                  // 0.75 ms on a manual clock
        }
    }

    /// <summary>
    /// The budget is checked between items: after c, a and b the clock stands at 2.25 ms, over the
    /// limit, and a second Pump in the same frame gets nothing more. The item added twice is
    /// rebuilt once, and c goes first because it is in view.
    /// </summary>
    [Fact]
    public void Rebuilding_takes_two_milliseconds_a_frame_and_begins_with_what_the_player_sees()
    {
        using var host = new HeadlessHost();
        new Node("Camera").Add(new Camera { IsMain = true });
        List<string> log = [];
        var twice = new Stock("a", log);
        foreach (var item in new[] { twice, twice, new("b", log), new("c", log, seen: true), new("d", log), new("e", log) })
            RebakeQueue.Add(item);

        host.Step(0.1);
        RebakeQueue.Pump();
        RebakeQueue.Pump();
        Assert.Equal(["c", "a", "b"], log);
        host.Step(0.1);
        RebakeQueue.Pump();
        Assert.Equal(["c", "a", "b", "d", "e"], log);
        Assert.Equal(0, RebakeQueue.Waiting);
    }

    /// <summary>
    /// Makes a cube with an edge of 0.1 around its node, so a cube at X 3 reaches to 3.05. The
    /// expected sizes below rest on that.
    /// </summary>
    static Node Thing(string name, Node parent, Vector3 at, Material material)
    {
        var geo = new Geo();
        geo.Box(default, new(0.1f), new Surface(material));
        var node = Geo.Holder(name, parent, geo.BakeMesh(name, out var materials), materials);
        node.LocalPosition = at;
        return node;
    }

    [Fact]
    public void Goods_in_a_basket_become_one_mesh_once_they_lie_still_and_come_apart_when_one_is_taken()
    {
        using var host = new HeadlessHost();
        var basket = new Node("Basket") { Position = new(2, 0, 0) };
        var own = Thing("Body", basket, default, paint).Get<MeshRenderer>()!;
        // The query is lazy and makes its nodes when it is read. It is read once, by the array
        // below; a second pass would put four more cans into the basket.
        var cans = Enumerable.Range(0, 4).Select(i => Thing("Can" + i, basket, new(i, 0, 0), i == 3 ? metal : paint));
        MeshRenderer[] goods = [.. cans.Select(can => can.Get<MeshRenderer>()!)];
        goods[2].Tint = new(1, 0, 0);
        ContentsBatch.PutOn(basket, own);

        Assert.True(host.Until(() => goods[0].Hidden, 3));
        var batch = basket.Child("Batch")!.Get<MeshRenderer>()!;
        Assert.All(goods, item => Assert.True(item.Hidden));
        Assert.False(own.Hidden);
        // The two plain paint cans share one part, the red one needs its own because of its tint,
        // and the metal one makes the third. Hence the red tint at index 1.
        Assert.Equal([paint, paint, metal], batch.Materials);
        Assert.Equal(new Color(1, 0, 0), batch.TintAt(1));
        Assert.Equal(3.1f, batch.Mesh!.Bounds.Size.X, 3);

        // Taking one away must show the others singly on the next step, or the joined mesh would
        // still draw the missing can. They are joined again once they have lain still.
        goods[1].Node.Destroy();
        host.Step(0.1);
        Assert.False(batch.Enabled);
        Assert.False(goods[0].Hidden);
        Assert.True(host.Until(() => goods[0].Hidden, 3));
        Assert.True(batch.Enabled);
    }

    [Fact]
    public void Goods_that_still_move_are_not_joined()
    {
        using var host = new HeadlessHost();
        var basket = new Node("Basket");
        var first = Thing("Can", basket, default, paint);
        Thing("Jar", basket, default, paint);
        ContentsBatch.PutOn(basket, null);
        // Three seconds of movement, a centimetre a step, which keeps putting off the joining; it
        // follows within two seconds of the last step.
        for (int i = 0; i < 60; i++)
        {
            first.LocalPosition += new Vector3(0.01f, 0, 0);
            host.Step(0.05);
        }
        Assert.False(first.Get<MeshRenderer>()!.Hidden);
        Assert.True(host.Until(() => first.Get<MeshRenderer>()!.Hidden, 2));
    }

    sealed class Sway : Component;

    [Fact]
    public void Moving_pieces_follow_their_nodes_inside_one_mesh()
    {
        using var host = new HeadlessHost();
        var street = new Node("Street") { Position = new(1, 0, 0) };
        Node tram = Thing("Tram", street, default, paint), bird = Thing("Bird", street, new(0, 3, 0), paint);
        var batch = RigidPartsBatch.Create("Life", street);
        batch.Adopt(tram);
        batch.Adopt(bird);
        var view = batch.Node.Get<MeshRenderer>()!;
        host.Step(0.1);
        Assert.False(tram.Get<MeshRenderer>()!.Enabled);
        Assert.True(view.Enabled);

        tram.LocalPosition = new(5, 0, 0);
        bird.Active = false;
        batch.Adopt(Thing("Car", street, default, metal));             // a new piece writes all anew, also unseen
        host.Step(0.1);
        // A box has 24 vertices, four for each of six sides, and pieces lie in the order of
        // adoption: tram first, then bird. The 5.05 is relative to the street, which itself stands
        // at X 1. The inactive bird keeps its place with all points at zero, so nothing of it is
        // drawn.
        Assert.Equal(5.05f, view.Mesh!.Positions[..24].Max(point => point.X), 3);
        Assert.All(view.Mesh.Positions[24..48], point => Assert.Equal(default, point));
        Assert.Equal(2, view.Materials.Length);

        FrameBudget.Lite = true;
        host.Step(0.1);
        Assert.False(view.Enabled);
        // The flag is static and would carry over into other tests if it stayed on.
        FrameBudget.Lite = false;
        host.Step(0.1);
        Assert.True(view.Enabled);
    }
}
