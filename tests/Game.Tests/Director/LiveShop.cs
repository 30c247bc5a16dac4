using Pennyway.Content;

namespace Pennyway.Tests;

/// The whole game without a screen, from its first frame.
sealed class LiveShop : IDisposable
{
    const float Frame = 1 / 30f;

    public readonly HeadlessHost Host;
    public readonly List<string> Faults = [];

    /// `save` as the file's sections: ("market", "{…}").
    public LiveShop(string? save = null, int seed = 1)
    {
        Host = new(seed);
        Device.Logged = line => { if (line.Contains("Exception", StringComparison.Ordinal)) Faults.Add(line); };
        if (save != null) Files.WriteText("save.json", $$"""{"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{{save}} }""");
        Launch.ResetForTests();
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
    }

    public MarketDirector Director => World.First<MarketDirector>()!;
    public GameFlow Flow => Service<GameFlow>();
    public T Service<T>() where T : class => GameLifetimeScope.Current!.Resolve<T>()!;

    public void Until(Func<bool> done, float seconds, string what) => Assert.True(Host.Until(done, seconds, Frame), what + " did not happen\n" + string.Join("\n", Faults));

    public void Wait(float seconds) => Host.Until(() => false, seconds, Frame);

    /// From the first frame into the first morning.
    public void Play()
    {
        Until(() => GameLifetimeScope.Current.Alive && Service<GameFlow>().State == GameState.Menu, 20, "the menu");
        Wait(1);
        Host.Tap("PlayButton");
        Until(() => Director is { Prepping: true, Mode: MarketMode.Roam }, 5, "the morning");
    }

    /// Goes on tapping through whatever the first morning asks, until the shop has a name.
    public void NameShop()
    {
        Until(() => World.Find("NameOk") is { ActiveInTree: true }, 15, "the naming card");
        Wait(1);
        Host.Tap("NameOk");
    }

    public void Dispose()
    {
        Host.Dispose();
        Launch.ResetForTests();
        Device.Logged = null;
        Assert.Empty(Faults);
    }
}
