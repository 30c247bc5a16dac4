/// <summary>
/// Plays a scene's coroutine under a headless host and checks what loading wakes, names and
/// replaces. Shop builds its nodes over time, World.Load starts it and the host's steps drive it. A
/// listener adds itself to the static hook in OnCreated and leaves in OnDestroyed, so the hook's
/// length tells how many are awake.
/// </summary>
public sealed class SceneTests : IDisposable
{
    static Action? hook;

    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    class Listener : Component
    {
        protected override void OnCreated() => hook += Hear;
        protected override void OnDestroyed() => hook -= Hear;
        void Hear() { }
    }

    static IEnumerator Shop(Scene scene)
    {
        new Node("Street").Add(new Listener());
        yield return 0.5f;
        new Node("NearSide", World.Find("Street"));
        yield return Inner();

        static IEnumerator Inner() { new Node("Till").Add(new Listener()); yield return null; }
    }

    [Fact]
    public void A_held_scene_waits_finished_and_asleep()
    {
        World.Define("Shop", Shop);
        Assert.Null(World.Load("Nowhere"));
        var before = new Node("Before");
        var load = World.Load("Shop")!;
        load.Hold = true;
        host.Step(0.1);
        Assert.Equal(0.45f, load.Progress);
        var meanwhile = new Node("Meanwhile");
        for (var i = 0; i < 5; i++) host.Step(0.1);
        // Six steps make 0.6 seconds, past the wait of 0.5, so Shop has run out. Held, the load
        // stays at 0.9 and hook is null because no OnCreated has run.
        Assert.Equal((0.9f, false, null), (load.Progress, load.Done, hook));

        load.Hold = false;
        host.Step(0.1);
        Assert.Equal((1, true, 2), (load.Progress, load.Done, hook!.GetInvocationList().Length));
        Assert.Equal("NearSide", World.Find("Street/NearSide")?.Name);
        Assert.Null(World.Find("Street")!.Parent);
        // NearSide was made under Street, so it is no direct child here.
        Assert.Equal(["Street", "Till"], World.Find("Shop")!.Children.Select(node => node.Name));
        Assert.True(before.Alive && meanwhile.Alive);
    }

    [Fact]
    public void A_second_visit_finds_one_shop()
    {
        World.Define("Shop", Shop);
        var kept = new Node("Kept one");
        kept.Keep();
        var found = new List<Listener>();
        for (var visit = 0; visit < 3; visit++)
        {
            var load = World.Load("Shop", alone: true)!;
            Assert.True(host.Until(() => load.Done, 5));
            World.Gather(found);
            // Listeners left from the visit before would push both counts above 2.
            Assert.Equal((2, 2), (found.Count, hook!.GetInvocationList().Length));
            Assert.Equal("Shop", World.Scene.Name);
        }
        Assert.True(kept.Alive);
    }
}
