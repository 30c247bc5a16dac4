/// <summary>
/// Checks the life of nodes and components: the order of their calls, activation, copying,
/// destruction and places in the tree. The tests change a small tree, step the host where a frame
/// is needed, and compare what CallLog wrote down. Some calls come at once, inside Add or a change
/// of Active, while start, step and late wait for a frame. CallLog keeps one static list, so each
/// test has to begin with it empty.
/// </summary>
public sealed class NodeTests : IDisposable
{
    readonly HeadlessHost host = new();

    /// <summary>
    /// The test framework makes a new instance for each test, so this drops lines left over from
    /// the one before.
    /// </summary>
    public NodeTests() => CallLog.Lines.Clear();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_component_lives_through_its_calls_once_and_in_order()
    {
        var node = new Node("A");
        node.Add(new CallLog());
        CallLog.Expect("A created, A enabled");
        host.Step(0.1);
        CallLog.Expect("A start, A step, A late");
        node.Active = false;
        host.Step(0.1);
        node.Active = true;
        host.Step(0.1);
        // The step while inactive writes nothing, and start doesn't come a second time.
        CallLog.Expect("A disabled, A enabled, A step, A late");
        node.Destroy();
        host.Step(0.1);
        host.Step(0.1);
        // Destroy lets the current frame run through before the goodbyes. The second step adds
        // nothing.
        CallLog.Expect("A step, A late, A disabled, A destroyed");
    }

    [Fact]
    public void Creation_waits_for_the_first_activation()
    {
        var parent = new Node("P") { Active = false };
        var child = new Node("C", parent);
        child.Add(new CallLog());
        CallLog.Expect("");
        parent.Active = true;
        CallLog.Expect("C created, C enabled");
    }

    [Fact]
    public void What_is_added_while_enabling_is_created_once()
    {
        var node = new Node("A") { Active = false };
        // B is added while A's activation is still under way. An activation that then goes on to
        // A's children could meet B again and create it twice.
        node.Add(new CallLog { Enabling = log => new Node("B", log.Node).Add(new CallLog()) });
        node.Active = true;
        CallLog.Expect("A created, A enabled, B created, B enabled");
    }

    [Fact]
    public void A_copy_is_whole_before_it_wakes_up()
    {
        var source = new Node("A");
        source.Add(new CallLog());
        new Node("B", source).Add(new CallLog());
        CallLog.Lines.Clear();
        // The lines say A although the copy is renamed at once, so its calls came inside Copy,
        // with the name already taken over.
        source.Copy().Name = "Copy";
        CallLog.Expect("A created, A enabled, B created, B enabled");

        // An inactive copy stays silent. Though the source was created long ago, the copy gets its
        // own created call when first activated.
        source.Active = false;
        CallLog.Lines.Clear();
        var still = source.Copy();
        CallLog.Expect("");
        still.Active = true;
        CallLog.Expect("A created, A enabled, B created, B enabled");
    }

    [Fact]
    public void Destruction_says_goodbye_from_the_top_and_waits_for_the_frames_end()
    {
        var parent = new Node("P");
        parent.Add(new CallLog());
        var child = new Node("C", parent);
        child.Add(new CallLog());
        CallLog.Lines.Clear();

        parent.Destroy();
        // Until the frame ends a destroyed node is still alive and can be found, and a new name
        // counts at once.
        Assert.True(parent.Alive);
        Assert.Same(child, World.Find("C"));
        child.Name = "Gone";
        Assert.Null(World.Find("C"));
        host.Step(0.1);
        Assert.False(child.Alive);
        Assert.Null(World.Find("P"));
        // Both nodes get a call, parent first, before the next kind begins. So both are disabled
        // before either is destroyed.
        CallLog.Expect("P start, Gone start, P step, Gone step, P late, Gone late, P disabled, Gone disabled, P destroyed, Gone destroyed");
    }

    [Fact]
    public void The_dead_keep_their_values_and_stand_every_call()
    {
        var node = new Node("A") { Position = new(1, 2, 3) };
        var log = node.Add(new CallLog());
        var child = new Node("B", node);
        // Uses things as keys, to show that they can still be looked up and removed once dead.
        var owned = new Dictionary<Thing, int> { [node] = 1, [log] = 2 };
        node.DestroyNow();

        // From here on each call is made on the dead. The setters must do nothing, as the old
        // place, name and Active are compared below.
        node.Position = default;
        node.Scale = default;
        node.Rotation = default;
        node.Active = false;
        node.Name = "C";
        node.Index = 4;
        node.Attach(null);
        node.Keep();
        node.Destroy();
        node.DestroyNow();
        log.Enabled = false;
        // Run must not even begin the first stretch, which would fail the test.
        Assert.Null(log.Run(Never()));
        // What is added to, hung below or copied from a dead node is dead from the start.
        Assert.False(node.Add(new CallLog()).Alive);
        Assert.False(new Node("D", node).Alive);
        Assert.False(node.Copy().Alive);
        Assert.False(child.Alive || log.Alive || log.Running);
        Assert.Equal((new Vector3(1, 2, 3), "A", true), (node.Position, node.Name, node.Active));

        // ToArray gathers the dead keys first, so the dictionary isn't changed while it is being
        // walked.
        foreach (var key in owned.Keys.Where(key => !key.Alive).ToArray()) Assert.True(owned.Remove(key));
        Assert.Empty(owned);

        static IEnumerator Never() { Assert.Fail(); yield break; }
    }

    [Fact]
    public void Places_follow_the_parent_and_can_be_kept()
    {
        var parent = new Node("P") { Position = new(10, 0, 0), Rotation = Maths.Euler(0, 90, 0), Scale = new(2) };
        var child = new Node("C", parent) { LocalPosition = new(0, 0, 1) };
        // The local (0, 0, 1) is doubled to (0, 0, 2), turned to (2, 0, 0) and moved by 10, giving
        // x = 12.
        Near(new(12, 0, 0), child.Position);   // a quarter to the right takes z to x
        Near(Vector3.UnitX, child.Forward);
        parent.Position = new(20, 0, 0);
        Near(new(22, 0, 0), child.Position);

        child.Attach(null, keepWorld: true);
        Near(new(22, 0, 0), child.LocalPosition);
        Near(new(2), child.Scale);
        Near(Vector3.UnitX, child.Forward);
        child.Attach(parent);
        // Without keepWorld the local (22, 0, 0) stays. It is doubled to 44, turned from x to -z
        // and moved by 20.
        Near(new(20, 0, -44), child.Position);
    }

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-4f, $"{actual} instead of {expected}");
}
