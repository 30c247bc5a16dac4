namespace Pennyway;

/// <summary>Keeps the game fluent on every machine. It lives through all scenes; others read `Lite` to do less.</summary>
public sealed class FrameBudget : Component
{
    const string RungKey = "FrameBudget.v1.Rung";
    const string MsaaKey = "FrameBudget.v1.MsaaOff";
    const string LiteKey = "FrameBudget.v1.Lite";

    const int SmoothSamples = 4;

    static FrameBudget? instance;

    FrameGovernor? governor;

    static FrameBudget() => Host.Begins += static () => (instance, Lite) = (null, false);

    /// <summary>The lite mode: features thin out what only decorates.</summary>
    public static bool Lite { get; internal set; }

    /// <summary>Whether this is a small machine, or one that has shown by its frames that it has no more to spare.</summary>
    public static bool Small => Lite || Screen.Quality == 0;

    /// <summary>How many samples each pixel gets in this launch: smooth edges stay off when the last run found them too dear.</summary>
    public static int LaunchSamples => Prefs.Get(MsaaKey, 0) == 1 ? 1 : SmoothSamples;

    public static void Begin()
    {
        if (instance.Alive) return;
        var node = new Node("FrameBudget");
        node.Keep();
        instance = node.Add(new FrameBudget());
    }

    public static string Describe() => instance.Alive && instance.governor != null ? instance.governor.Describe() : "off";

    /// <summary>Sets the levers as a developer chooses them, instead of the governor.</summary>
    public static void DevForce(int rung, bool msaa, bool lite)
    {
        if (!instance.Alive || instance.governor == null) return;
        instance.governor.Force(rung, msaa, lite, Time.Real);
        instance.Apply();
    }

    protected override void OnCreated()
    {
        if (!Screen.Live)                                                 // nothing is drawn, so there is nothing to govern
        {
            Enabled = false;
            return;
        }
        bool msaaOff = Prefs.Get(MsaaKey, 0) == 1;
        int samples = msaaOff ? SmoothSamples : Screen.Samples;
        int lite = Prefs.Get(LiteKey, Screen.Quality == 0 ? 1 : 0);       // a small machine begins with less, until its frames show more
        governor = new(Screen.Quality, ShortSide, samples, Prefs.Get(RungKey, -1), msaaOff, lite == 1, Time.Real);
        Apply();
    }

    protected override void Step()
    {
        if (governor == null) return;
        governor.Frame(Time.Real, Time.RealDelta, Screen.Timing, ShortSide);
        Apply();
    }

    protected override void OnPause(bool paused)
    {
        if (paused) Save();
        else governor?.Restart(Time.Real);
    }

    protected override void OnQuit() => Save();

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }

    static int ShortSide => Math.Min(Screen.Width, Screen.Height);

    void Apply()
    {
        if (Screen.RenderScale != governor!.Scale) Screen.RenderScale = governor.Scale;
        Lite = governor.Lite;
    }

    void Save()
    {
        if (governor is not { Dirty: true }) return;
        governor.Dirty = false;
        Prefs.Set(RungKey, governor.Rung);
        Prefs.Set(MsaaKey, governor.MsaaNext ? 1 : 0);
        Prefs.Set(LiteKey, governor.Lite ? 1 : 0);
        Prefs.Save();
    }
}

/// <summary>Starts the frame budget early in the start-up, right after the device's quality is known.</summary>
public sealed class FrameBudgetBoot : IBootTask
{
    public int BootOrder => -90;

    public Task BootAsync(CancellationToken cancel)
    {
        FrameBudget.Begin();
        return Task.CompletedTask;
    }
}
