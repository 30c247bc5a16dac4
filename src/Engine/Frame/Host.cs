using System.Diagnostics;

namespace Engine;

/// <summary>Owns the clock and the devices. Time passes in its steps only.</summary>
public abstract class Host : IDisposable
{
    static readonly DateTime firstMorning = new(2027, 1, 4, 6, 0, 0, DateTimeKind.Utc);   // of every test, a Monday

    const double ReadCostMs = 0.05;

    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly SynchronizationContext? before = SynchronizationContext.Current;
    readonly Action present;
    double ms;
    bool disposed;

    /// <summary>A host for players: chance is new each time, files lie on the disk.</summary>
    protected Host() : this(Environment.TickCount)
    {
        Repeats = false;
        Time.Utc = static () => DateTime.UtcNow;
        Files.OnDisk();
        Prefs.Load();
    }

    /// <summary>A host for tests and pictures: everything repeats, files lie in memory. Each begins with an empty world.</summary>
    private protected Host(int seed)
    {
        Now?.Dispose();
        Now = this;
        Repeats = true;
        present = Present;
        SynchronizationContext.SetSynchronizationContext(new MainContext());
        Reset();
        Dice.Free = new(seed);
        Device.Language = "tr";
        Time.Utc = static () => firstMorning.AddSeconds(Time.ExactReal);
        Files.InMemory();
        Prefs.Load();
    }

    public static Host Now { get; private set; } = null!;

    /// <summary>Raised when a new game begins in this process:
    /// every static that outlives a scene starts anew by it. Who listens never leaves.</summary>
    public static event Action? Begins;

    private protected static void StartAnew() => Begins?.Invoke();

    internal bool Paused { get; private set; }

    /// <summary>Whether each frame is the same in two runs with the same seed.</summary>
    internal bool Repeats { get; set; }

    /// <summary>Lives through one frame of play, in short steps however long it took; only the last is drawn.
    /// The player's time passes in the first: what they do happens once.</summary>
    public void Live(double seconds)
    {
        double shop = Math.Min(seconds, Time.LongestFrame);
        int steps = Time.StepsIn(shop);
        for (int i = 1; i <= steps; i++) Step(i == 1 ? seconds : 0, shop / steps, draws: i == steps);
    }

    /// <summary>Runs one step of the game and draws its picture.</summary>
    public void Step(double seconds) => Step(seconds, seconds, draws: true);

    // The order never changes: much of the game relies on it.
    void Step(double real, double shop, bool draws)
    {
        ObjectDisposedException.ThrowIf(disposed, this);
        Tally.Clear();
        Kind.CloseAll();
        Time.Advance(real, shop);
        Main.RunPosted();
        World.Build();
        RunGuarded(InputPhase.TakeInput);
        RunGuarded(UiPhase.Touches);
        Rank.StartAll();
        Rank.StepAll();
        Coroutine.StepAll();
        TweenRunner.Advance();
        RunGuarded(Animator.AdvanceAll);
        Rank.StartAll();
        Rank.LateStepAll();
        Graveyard.Clear();
        RunGuarded(UiPhase.Arrange);
        if (draws && DrawPhase.Due())
        {
            RunGuarded(DrawPhase.Draw);
            RunGuarded(present);
            if (Camera.Main is { Covered: true }) Device.Unseen();
        }
        else if (draws) RunGuarded(DrawPhase.DrawAhead);
        RunGuarded(static () => SoundPhase.Tick(Time.ExactRealDelta));
        Coroutine.EndFrame();
        Graveyard.Clear();
    }

    static void RunGuarded(Action phase)
    {
        try { phase(); }
        catch (Exception error) { Faults.Report(error, phase.Method.Name); }
    }

    /// <summary>Pauses the game or lets it go on, as when it is minimised or hidden or the machine sleeps:
    /// no frames come meanwhile.</summary>
    internal void Pause(bool paused)
    {
        if (Paused == paused) return;
        Sound.Away = Paused = paused;
        World.Pause(paused);
        if (!paused) return;
        Prefs.Save();
        Device.Unseen();
    }

    internal void Focus(bool focused) => World.Focus(focused);

    /// <summary>Ends the game as the close button does: after a pause, which writes what is pending.</summary>
    internal void Quit()
    {
        Pause(true);
        World.Quit();
        Main.Quit();
        Prefs.Save();
    }

    /// <summary>Ends the game: everybody in the world says farewell.</summary>
    public virtual void Dispose()
    {
        if (disposed) return;
        disposed = true;
        World.Reset();
        if (Now != this) return;
        SynchronizationContext.SetSynchronizationContext(before);
    }

    /// <summary>Milliseconds since the host began.
    /// Where all repeats, a read takes as long as it says and nothing else takes any time.</summary>
    internal double ReadMs() => Repeats ? ms += ReadCostMs : clock.Elapsed.TotalMilliseconds;

    /// <summary>Shows the finished frame, after the draw phase.</summary>
    internal virtual void Present() { }

    static void Reset()
    {
        World.Reset();
        Rank.Reset();
        Coroutine.Reset();
        TweenRunner.Reset();
        Graveyard.Reset();
        Time.Reset();
        Main.Reset();
        Assets.Reset();
        InputPhase.Reset();
        UiPhase.Reset();
        DrawPhase.Reset();
        SoundPhase.Reset();
        Faults.Reset();
        StartAnew();
    }
}
