using Newtonsoft.Json.Linq;

namespace Pennyway.Tests;

/// <summary>The whole game without a screen, from its first frame.</summary>
sealed class LiveShop : IDisposable
{
    const float Frame = 1 / 30f;
    const string SaveFile = "save.json";

    public readonly HeadlessHost Host;
    /// <summary>What the log told of, in words; whoever provokes a fault takes it back with `Forgive`.</summary>
    public readonly List<string> Faults = [];

    /// <summary>`file` is a whole save, as it lay on the disk when an earlier run was killed.</summary>
    public LiveShop(string? file = null, int seed = 1)
    {
        Host = new(seed);
        Device.Logged = line => { if (line.Contains("Exception", StringComparison.Ordinal)) Faults.Add(line); };
        if (file != null) Files.WriteText(SaveFile, file);
        Contents.Register();
        World.Load(AppReboot.FirstScene, alone: true);
    }

    /// <summary>The part of a save that holds two stocked shelves.</summary>
    public const string Shelves = """
        ,"level":5,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":99},{"product":"rice","count":99},{"product":"flour","count":99},{"product":"sugar","count":99}]},
        {"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"salt","count":99},{"product":"beans","count":99},{"product":"pasta","count":99},{"product":"rice","count":99}]}]
        """;

    /// <summary>The part of a save that says the player has been shown what a grown shop explains by itself.</summary>
    public const string KnownTo = ""","seen":["rise_done","floorarrows","licenses","notebook"]""";

    /// <summary>A save of a named shop on a later day, with these fields besides. Its player knows the cat and the news.</summary>
    public static string SaveOf(int day, string fields = "")
    {
        if (!fields.Contains("\"cat\":", StringComparison.Ordinal)) fields += ",\"cat\":{\"met\":true}";
        if (!fields.Contains("newsSeen", StringComparison.Ordinal)) fields += ",\"newsSeen\":\"1.5.1\"";
        return $$"""{"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{"market":{"seeded":true,"licensed":true,"dollars":true,"shopName":"Lale Market","tutorial":-1,"day":{{day}}{{fields}}},"economy":{"balances":{"coin":50000},"started":["coin"]} } }""";
    }

    public ShopDirector Director => World.First<ShopDirector>()!;
    public GameFlow Flow => Service<GameFlow>();
    public T Service<T>() where T : class => GameLifetimeScope.Current!.Resolve<T>()!;

    /// <summary>What a player would find after the power went out now.</summary>
    public string OnDisk => Files.ReadText(SaveFile) ?? "";

    public (int Day, long Coins) Saved =>
        JObject.Parse(OnDisk)["sections"] is { } all ? ((int)all["market"]!["day"]!, (long)all["economy"]!["balances"]!["coin"]!) : default;

    public void Until(Func<bool> done, float seconds, string what) =>
        Assert.True(Host.Until(done, seconds, Frame), what + " did not happen\n" + string.Join("\n", Faults));

    /// <summary>What the game says at the foot of the screen.</summary>
    public string? Toast => Director.Hud.Toasts.ShownLine?.Find<Label>()?.Text;

    public void Wait(float seconds) => Host.Wait(seconds, Frame);

    public void Menu()
    {
        Until(() => GameLifetimeScope.Current.Alive && Flow.State == GameState.Menu, 20, "the menu");
        Wait(1);
        Service<IUIService>().CloseAllPopups(instant: true);              // today's gift can wait
    }

    /// <summary>Plays from the first frame into the first morning, or the evening that was interrupted;
    /// or into the shop that somebody has kept for long.</summary>
    public void Play(GrownShop? grown = null)
    {
        grown?.Save();
        Menu();
        Host.Tap("PlayButton");
        Until(() => Director is { Day.Working: true, Mode: ShopMode.Roam } or { Day.AfterHours: true, Mode: ShopMode.Roam },
            5, "the morning");
    }

    /// <summary>Taps a control as soon as it shows.</summary>
    public void Tap(string control, float seconds = 15)
    {
        Until(() => World.Find(control) is { ActiveInTree: true }, seconds, control);
        Wait(1);
        Until(() => World.First<Staged>() == null, seconds, "the display");
        Host.Tap(control);
    }

    /// <summary>Closes the door and waits until the shoppers inside have finished.</summary>
    public void CloseDay(float within = 150)
    {
        Director.Day.Close();
        Until(() => Director.Day.AfterHours, within, "the evening");
    }

    public void Forgive()
    {
        Faults.Clear();
        Host.Faults.Clear();
    }

    public void Dispose()
    {
        Host.Dispose();
        Device.Logged = null;
        Assert.Empty(Faults);
    }
}
