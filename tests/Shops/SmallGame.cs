/*
 * Runs the framework without a screen on two scenes built in code, so that tests can drive the
 * flow from boot through levels. The constructor hooks the log, registers config and scenes and
 * only then loads Boot; time passes when a test calls RunUntil or Wait. Services come from the
 * current game scope, which exists once the Game scene has built it. The log hook and the money
 * format are static, so a game must be disposed before the next one starts.
 */
namespace Pennyway.Tests;

/// <summary>The smallest game on the framework:
/// a loading scene, a game scene with the stock screens, and levels that end when told.</summary>
sealed class SmallGame : IDisposable
{
    public static readonly CurrencyDefinition Coin = new() { StartAmount = 1000 };

    const string Table = "key,en,tr\nlanguage.name,English,Türkçe\nmenu.level,Level {0},Seviye {0}\ncommon.yes,Yes,Evet\nquit.title,Quit?,Çıkılsın mı?\n";

    /// <summary>
    /// A field initializer runs before the constructor's body, so this holds the format that was
    /// set before the constructor clears it.
    /// </summary>
    readonly Func<long, string>? money = NumberFormat.Money;

    public readonly HeadlessHost Host;

    /// <summary>Errors in the log; those left here fail the test.</summary>
    public readonly List<string> Errors = [];

    public SmallGame(GameConfig? config = null, IReadOnlyList<Installer?>? installers = null)
    {
        NumberFormat.Money = null;
        Host = new HeadlessHost();
        Device.Logged = line => { if (line.Contains("Exception", StringComparison.Ordinal)) Errors.Add(line); };
        // The installers count only when no config is given; a config brings its own.
        Assets.Add(GameConfig.ResourcePath, () => config ?? Config(installers));
        World.Define("Boot", BuildBoot);
        World.Define("Game", BuildGame);
        World.Load("Boot", alone: true);
    }

    public static GameConfig Config(IReadOnlyList<Installer?>? installers = null, bool menuBetween = false) => new()
    {
        SoftCurrency = Coin, Levels = new() { Levels = [Level("one"), Level("two"), Level("three")] }, Localization = TextTables.Of(Table),
        ShowMenuBetweenLevels = menuBetween, ProjectInstallers = installers ?? [], Audio = new(),
    };

    public GameFlow Flow => Service<GameFlow>();
    public IUIService Ui => Service<IUIService>();

    public T Service<T>() where T : class =>
        GameLifetimeScope.Current?.Resolve<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name}");

    /// <summary>
    /// Alive is asked before anything is resolved, since the scope may be missing or gone while
    /// scenes change.
    /// </summary>
    public void RunUntil(GameState state, float seconds = 10) =>
        Assert.True(Host.Until(() => GameLifetimeScope.Current.Alive && GameLifetimeScope.Current.Resolve<GameFlow>()?.State == state, seconds), $"never came to {state}");

    public void Wait(float seconds) => Host.Wait(seconds);

    public void Dispose()
    {
        // The host goes first, so that an exception logged while it shuts down still lands in
        // Errors. The check comes last, so that the static hooks are put back even when it fails.
        Host.Dispose();
        Device.Logged = null;
        NumberFormat.Money = money;
        Assert.Empty(Errors);
    }

    static LevelData Level(string name) => new() { Name = name, Template = node => node.Add(new TestLevel()) };

    static IEnumerator BuildBoot(Scene scene)
    {
        yield return 0.5f;
        var loading = LoadingScreen.Create("Small Game");
        new Node("BootScope").Add(new BootLifetimeScope { LoadingScreen = loading });
    }

    static IEnumerator BuildGame(Scene scene)
    {
        // The scope is added last because it is handed the finished UI and level root.
        var ui = StockUI.Create();
        yield return 0.5f;
        var levels = new Node("Levels").Add(new LevelRoot());
        new Node("GameScope").Add(new GameLifetimeScope { UIRoot = ui, LevelRoot = levels });
    }
}

/// <summary>A level that the test ends.</summary>
sealed class TestLevel : Level
{
    public static TestLevel? Current => World.First<TestLevel>(false);

    public readonly List<string> Heard = [];

    /// <summary>
    /// The stars reach Win only; a lost level ignores them.
    /// </summary>
    public void End(bool won, int stars = -1)
    {
        if (won) Win(stars);
        else Lose();
    }

    public void Show(float progress) => SetProgress(progress);

    protected internal override void OnLoaded() => Heard.Add("loaded");
    protected internal override void OnStarted() => Heard.Add("started");
    protected internal override void OnWon() => Heard.Add("won");
    protected internal override void OnLost(string reason) => Heard.Add("lost " + reason);
    protected internal override void OnPaused(bool paused) => Heard.Add(paused ? "paused" : "resumed");
}
