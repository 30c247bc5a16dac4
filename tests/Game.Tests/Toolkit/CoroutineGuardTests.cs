/*
 * Tests CoroutineGuard, which runs a tree of nested enumerators inside one engine coroutine. The
 * guard tells loops that wait from loops that spin, disposes of the tree after a fault or a stop,
 * and lets another routine cut in. Each test passes local iterators to guard.Run, starts the
 * result on a fresh node through Start, and steps a headless host. The order of entries in a log,
 * or a count of rounds, then shows when each part ran.
 */
namespace Pennyway.Tests.InToolkit;

public class CoroutineGuardTests
{
    sealed class Person : Component;

    /// <summary>
    /// Holds functions rather than ready waits, because a tween or a timed wait is used up after
    /// one round and the loop needs a new one each time.
    /// </summary>
    static readonly Dictionary<string, Func<object?>> waits = new()
    {
        ["next frame"] = () => null,
        ["seconds"] = () => Wait.Seconds(0.01f),
        ["real seconds"] = () => Wait.Real(0.01f),
        ["end of frame"] = () => Wait.EndOfFrame,
        ["task"] = () => Wait.For(Task.CompletedTask),
        ["tween"] = () => Tween.After(0.01f, () => { }),
    };

    /// <summary>
    /// Passes only the names to the theory, so each kind of wait shows up as its own readable case.
    /// </summary>
    public static TheoryData<string> WaitNames => [.. waits.Keys];

    [Theory, MemberData(nameof(WaitNames))]
    public void A_loop_that_waits_is_never_taken_for_a_spin(string name)
    {
        using var host = new HeadlessHost();
        var guard = new CoroutineGuard();
        int rounds = 0;
        Start(guard.Run(Loop()));
        for (int i = 0; i < 100; i++) host.Step(1 / 30.0);

        Assert.Equal(0, guard.SpinBreaks);
        // The start gives one round and 100 steps at most one each, hence 101. The lower bound
        // leaves room for waits that take two frames a round.
        Assert.InRange(rounds, 40, 101);

        IEnumerator Loop()
        {
            while (true)
            {
                rounds++;
                yield return waits[name]();
            }
        }
    }

    /// <summary>
    /// Yielding a child that ends at once looks like waiting but never gives the frame back. The
    /// guard counts steps rather than yields to its host: at two steps a round, the limit of 400
    /// falls in round 201.
    /// </summary>
    [Fact]
    public void A_loop_that_never_waits_is_broken_each_frame_and_ended_after_sixty()
    {
        using var host = new HeadlessHost();
        var guard = new CoroutineGuard();
        List<Exception> faults = [];
        int rounds = 0;
        Start(guard.Run(Spin(), faults.Add));
        Assert.Equal((1, 201), (guard.SpinBreaks, rounds));          // a round is a step out and one for the child's end
        // The start already counted as the first break, so 59 more follow in these steps; the
        // remaining steps find the guard ended and report nothing further.
        for (int i = 0; i < 100; i++) host.Step(1 / 30.0);

        Assert.Equal(60, guard.SpinBreaks);
        Assert.Equal("spin: over 400 steps a frame without yielding, 60 frames in a row", Assert.Single(faults).Message);
        Assert.True(guard.Spun);
        Assert.False(guard.Running);

        IEnumerator Spin()
        {
            while (true)
            {
                rounds++;
                yield return Nothing();
            }
        }
        static IEnumerator Nothing() { yield break; }
    }

    /// <summary>
    /// The exception leaves Broken, not its callers, so their finally blocks run only when the
    /// guard disposes of them. It must do so from the innermost outwards and call the handler last.
    /// </summary>
    [Fact]
    public void A_fault_cleans_up_the_tree_from_within_and_is_told_once()
    {
        using var host = new HeadlessHost();
        var guard = new CoroutineGuard();
        List<string> log = [];
        Start(guard.Run(Outer(), error => log.Add(error.Message)));
        for (int i = 0; i < 5; i++) host.Step(0.1);

        Assert.Equal(["inner", "outer", "shelf gone"], log);
        Assert.False(guard.Running);
        Assert.Equal(0.1f, guard.LastStep, 3);

        IEnumerator Outer()
        {
            try { yield return Inner(); }
            finally { log.Add("outer"); }
        }
        IEnumerator Inner()
        {
            try { yield return Broken(); }
            finally { log.Add("inner"); }
        }
        static IEnumerator Broken()
        {
            yield return null;
            throw new InvalidOperationException("shelf gone");
        }
    }

    [Fact]
    public void A_run_stopped_from_outside_is_cleaned_up_by_the_next_one()
    {
        using var host = new HeadlessHost();
        var guard = new CoroutineGuard();
        bool cleaned = false;
        // Stop merely abandons the enumerator, and a suspended iterator runs its finally block
        // only when disposed of. The guard makes up for that at its next run, even one with
        // nothing to do.
        Start(guard.Run(Visit()))!.Stop();
        Assert.False(cleaned);

        Start(guard.Run(null));
        Assert.True(cleaned);

        IEnumerator Visit()
        {
            try { while (true) yield return null; }
            finally { cleaned = true; }
        }
    }

    [Fact]
    public void An_interjected_coroutine_runs_to_its_end_first()
    {
        using var host = new HeadlessHost();
        var guard = new CoroutineGuard();
        List<string> log = [];
        Start(guard.Run(Say("visit", 3)));
        // Only one interjection is kept waiting: the second replaces this one before a step has
        // run. Visit has already spoken once at the start and goes on after both words of extra.
        guard.Interject(Say("never", 1));
        guard.Interject(Say("extra", 2));
        for (int i = 0; i < 8; i++) host.Step(0.1);

        Assert.Equal(["visit", "extra", "extra", "visit", "visit"], log);

        IEnumerator Say(string word, int times)
        {
            for (int i = 0; i < times; i++)
            {
                log.Add(word);
                yield return null;
            }
        }
    }

    [Fact]
    public void The_log_line_names_the_games_own_code()
    {
        // Thrown for real, since an exception gets its stack trace only by being thrown. The
        // innermost frames belong to the framework, and Describe has to pass over them to the
        // first one of the game.
        Exception? thrown = null;
        try { _ = new List<int>()[3]; }
        catch (Exception error) { thrown = error; }

        // The framework's message may span two lines, and a dot in the pattern doesn't match a
        // line break, so breaks become spaces first.
        Assert.Matches(@"^ArgumentOutOfRangeException: .* \(at Pennyway\.Tests\.", CoroutineGuard.Describe(thrown).ReplaceLineEndings(" "));
        Assert.Equal("InvalidOperationException: no trace", CoroutineGuard.Describe(new InvalidOperationException("no trace")));
    }

    /// <summary>
    /// Gives each run an owner of its own, so that stopping or ending one can't touch another.
    /// </summary>
    static Coroutine? Start(IEnumerator steps) => new Node("Person").Add(new Person()).Run(steps);
}
