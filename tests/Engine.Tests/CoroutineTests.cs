/// <summary>
/// Checks when coroutines and awaits go on, and how they end. Each test starts iterators on one
/// worker, moves time with host.Step and compares the words they wrote to the shared log. Run
/// carries out the first stretch at once, and later stretches come from steps, so the order of the
/// words shows in which step and at which point of the frame a stretch ran.
/// </summary>
public sealed class CoroutineTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly List<string> log = [];
    readonly Worker worker = new Node("W").Add(new Worker());

    class Worker : Component;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Clears the log after comparing, so each call covers just what was written since the last
    /// one.
    /// </summary>
    void Expect(string lines)
    {
        Assert.Equal(lines, string.Join(" ", log));
        log.Clear();
    }

    [Fact]
    public void The_first_stretch_runs_in_the_call_and_may_be_the_last()
    {
        // An iterator that ends in its first stretch leaves nothing to follow, so Run returns
        // null.
        Assert.Null(worker.Run(Short()));
        Expect("in");
        var coroutine = worker.Run(Long());
        Assert.True(coroutine!.Running);
        // A yielded iterator also starts at once, within the same Run.
        Expect("1 inner");
        host.Step(0.1);
        // The inner iterator ends in this step and the outer one goes on in the same step, so
        // nesting costs no extra frame.
        Expect("2");
        host.Step(0.1);
        Assert.False(coroutine.Running);
        Expect("3");

        IEnumerator Short() { log.Add("in"); yield break; }
        IEnumerator Long()
        {
            log.Add("1");
            yield return Short2();
            log.Add("2");
            yield return null;
            log.Add("3");
        }
        IEnumerator Short2() { log.Add("inner"); yield return null; }
    }

    /// <summary>What is yielded, and the steps of 0.1 s until the coroutine goes on.</summary>
    public static TheoryData<string, int> Waits => new()
    {
        { "nothing", 1 }, { "game", 3 }, { "real", 3 }, { "game at half speed", 6 }, { "real at half speed", 3 },
        { "tween", 4 }, { "killed tween", 1 }, { "task", 1 }, { "zero seconds", 1 },
    };

    /// <summary>
    /// A wait of 0.3 s takes 3 steps of 0.1 s. At half speed game time needs 6, while real time
    /// still needs 3. The coroutine waiting for a tween of 0.3 s goes on in the fourth step.
    /// </summary>
    [Theory, MemberData(nameof(Waits))]
    public void Each_wait_has_its_length_and_is_no_coroutine_itself(string what, int steps)
    {
        if (what.EndsWith("half speed", StringComparison.Ordinal)) Time.Scale = 0.5f;
        // The first word picks the wait, so the half speed rows share a case with the plain ones.
        // The word "nothing" falls through to null, which waits one step.
        object? wait = what.Split(' ')[0] switch
        {
            "game" => Wait.Seconds(0.3f),
            "real" => Wait.Real(0.3f),
            "tween" => worker.Node.MoveTo(Vector3.One, 0.3f),
            "killed" => Killed(),
            "task" => Wait.For(Task.CompletedTask),
            "zero" => Wait.Seconds(0),
            _ => null,
        };
        // A yielded iterator is run as an inner coroutine, so a wait must not look like one.
        Assert.False(wait is IEnumerator or IEnumerable);
        var coroutine = worker.Run(Once());
        var count = 0;
        // The limit turns a wait that never ends into a wrong count instead of a hanging test.
        while (coroutine!.Running && count < 20) { host.Step(0.1); count++; }
        Assert.Equal(steps, count);

        IEnumerator Once() { yield return wait; }
        // Would last 9 s, but a killed tween must let the coroutine go on in the next step.
        Tween Killed() { var tween = worker.Node.MoveTo(Vector3.One, 9); tween.Kill(); return tween; }
    }

    [Fact]
    public void The_end_of_the_frame_comes_after_the_late_steps()
    {
        worker.Node.Add(new Late { Log = log });
        worker.Run(Steps());
        host.Step(0.1);
        Expect("begun late ended");
        host.Step(0.1);
        // Asking for the end of the frame while already there waits for the next frame's end, so
        // another late step comes in between.
        Expect("late next");

        IEnumerator Steps()
        {
            log.Add("begun");
            yield return Wait.EndOfFrame;
            log.Add("ended");
            yield return Wait.EndOfFrame;
            log.Add("next");
        }
    }

    class Late : Component
    {
        public List<string> Log = null!;
        protected override void LateStep() => Log.Add("late");
    }

    // A coroutine may end its own life in many ways: the stretch it is in finishes, then all is cleaned up from the inside.
    [Theory]
    [InlineData("stop")]
    [InlineData("destroy")]
    [InlineData("deactivate")]
    [InlineData("deactivate parent")]
    public void A_coroutine_may_end_itself(string how)
    {
        // Gives the worker a parent, which the last case switches off.
        worker.Node.Attach(new Node("P"));
        // Declared before Run because Inner uses it. Inner yields once before doing so, and by
        // then Run has returned and the variable is set.
        Coroutine? coroutine = null;
        coroutine = worker.Run(Outer());
        host.Step(0.1);
        // The stretch goes on to its next yield after ending itself, hence "after". Then the
        // finally blocks run, the inner one before the outer.
        Expect("after inner outer");
        host.Step(0.1);
        Assert.False(coroutine!.Running);
        Expect("");

        IEnumerator Outer()
        {
            try { yield return Inner(); log.Add("never"); }
            finally { log.Add("outer"); }
        }
        IEnumerator Inner()
        {
            try
            {
                yield return null;
                switch (how)
                {
                    case "stop": coroutine!.Stop(); break;
                    case "destroy": worker.Node.DestroyNow(); break;
                    case "deactivate": worker.Node.Active = false; break;
                    default: worker.Node.Parent!.Active = false; break;
                }
                log.Add("after");
                yield return null;
                log.Add("never");
            }
            finally { log.Add("inner"); }
        }
    }

    [Fact]
    public void A_fault_ends_only_its_own_coroutine()
    {
        var bad = worker.Run(Bad());
        var good = worker.Run(Good());
        host.Step(0.1);
        Assert.False(bad!.Running);
        Assert.True(good!.Running);
        Assert.Equal("oh", Assert.Single(host.Faults).Message);
        host.Faults.Clear();
        worker.Enabled = false;
        host.Step(0.1);
        Assert.True(good.Running);   // switched off, a component still works on
        // Switching off the node ends the coroutine, unlike switching off the component, and
        // switching the node on again doesn't bring it back.
        worker.Node.Active = false;
        worker.Node.Active = true;
        Assert.False(good.Running);

        static IEnumerator Bad() { yield return null; throw new InvalidOperationException("oh"); }
        static IEnumerator Good() { while (true) yield return null; }
    }

    [Fact]
    public void Awaits_come_back_to_the_main_thread_in_the_frame()
    {
        var thread = Environment.CurrentManagedThreadId;
        var done = new TaskCompletionSource();
        using var seen = new ManualResetEventSlim();
        _ = Follow();
        Expect("begun");
        done.SetResult();
        // SetResult is called on the thread that awaits, so the code after the await runs inside
        // that call, before any step.
        Expect("inside");
        host.Step(0.1);
        Expect("frame");
        seen.Set();
        // The work ends on another thread, but the code after it comes back through a step. So
        // steps are made until the word appears, for at most 5 seconds.
        Assert.True(SpinWait.SpinUntil(() => { host.Step(0.1); return log.Count > 0; }, 5000));
        Expect("back");

        async Task Follow()
        {
            log.Add("begun");
            await done.Task;
            log.Add("inside");
            await Main.NextFrame();
            log.Add("frame");
            await Task.Run(() =>
            {
                seen.Wait();                                              // or it might be done before anybody awaits it
                Assert.NotEqual(thread, Environment.CurrentManagedThreadId);
            });
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
            log.Add("back");
        }
    }
}
