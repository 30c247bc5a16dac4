/*
 * Wires a tree of widgets to the level being played. Create builds the widgets, Construct takes
 * the services, and OnInitialize attaches what lasts as long as the screen: the buttons and the
 * language event. OnShowing copies the state of flow.Session, then subscribes to the progress
 * events, which keep the bar and stars current until OnHiding. Widgets are optional, so the
 * handlers test that they are alive before they touch them.
 */
namespace Tarn;

/// <summary>What stands on the screen while a level is played: pause, the level and how far it is.</summary>
public sealed class GameplayScreen : UIScreen
{
    public Label? LevelLabel, DifficultyLabel;
    public Node? Badge;
    public ProgressBar? ProgressBar;
    public StarView?[] ProgressStars = [];
    public Button? PauseButton, RestartButton;

    GameFlow? flow;
    IUIService ui = null!;
    IAudioService? audio;
    IHapticService? haptics;

    /// <summary>
    /// Injection finds this by its name. The nullable audio and haptics may be missing, so they are
    /// called with ?. throughout.
    /// </summary>
    void Construct(GameFlow gameFlow, IUIService uiService, IAudioService? audioService, IHapticService? hapticService) =>
        (flow, ui, audio, haptics) = (gameFlow, uiService, audioService, hapticService);

    /// <summary>Where a star is on the screen, to take off from there for the screen of the won level;
    /// null when the player never saw it.</summary>
    public RectNode? StarRect(int index) =>
        ProgressBar.Alive && ProgressBar.Node.Active && StarAt(index) is { } star && star.Node.Active ? star.GoldRect : null;

    public void ReleaseStar(int index) => StarAt(index)?.Release();

    protected override void OnInitialize()
    {
        Loc.Changed += Relabel;
        if (PauseButton.Alive) PauseButton.Clicked += OpenPause;
        if (RestartButton.Alive) RestartButton.Clicked += () => flow!.Retry().Forget();
    }

    protected override void OnDestroyed()
    {
        // Static events would keep a destroyed screen reachable and go on calling it. The two
        // progress events are dropped here as well, for a screen destroyed without being hidden
        // first.
        Loc.Changed -= Relabel;
        EventBus.Unsubscribe<LevelProgressEvent>(OnProgress);
        EventBus.Unsubscribe<LevelStarEarnedEvent>(OnStarEarned);
        base.OnDestroyed();
    }

    protected override void OnShowing()
    {
        var run = flow!.Session;
        // The label is written on each showing because the level number may have changed since the
        // last one.
        Relabel();
        DifficultyBadge.Show(Badge, DifficultyLabel, run.Data);
        if (ProgressBar.Alive)
        {
            // A level that doesn't ask for a bar still gets one if progress was already made; with
            // no level and progress 0 it stays off.
            ProgressBar.Node.Active = run.Level is { ShowsProgress: true } || run.Progress > 0;
            ProgressBar.SetValue(run.Progress, animate: false);
        }
        for (var i = 0; i < ProgressStars.Length; i++) PlaceStar(i, run);
        EventBus.Subscribe<LevelProgressEvent>(OnProgress);
        EventBus.Subscribe<LevelStarEarnedEvent>(OnStarEarned);
    }

    protected override void OnHiding()
    {
        EventBus.Unsubscribe<LevelProgressEvent>(OnProgress);
        EventBus.Unsubscribe<LevelStarEarnedEvent>(OnStarEarned);
    }

    protected internal override bool OnBackPressed()
    {
        OpenPause();
        return true;
    }

    void PlaceStar(int index, LevelSession run)
    {
        if (!ProgressStars[index].Alive) return;
        var star = ProgressStars[index]!;
        star.Node.Active = index < run.MaxStars;
        // Leaving here keeps StarThresholds from being read beyond MaxStars: with three stars and
        // MaxStars 2, index 2 is only switched off.
        if (!star.Node.Active) return;
        // The threshold is a fraction of the bar's width: 0.6 puts the star at 60% of the width
        // and half the height. Clamping keeps it on the bar.
        star.Rect.AnchorMin = star.Rect.AnchorMax = new(Math.Clamp(run.StarThresholds[index], 0, 1), 0.5f);
        star.Rect.Anchored = Vector2.Zero;
        star.SetOn(index < run.Stars);
    }

    void OnProgress(LevelProgressEvent change)
    {
        if (!ProgressBar.Alive) return;
        // The first progress event brings up a bar that OnShowing had left off.
        ProgressBar.Node.Active = true;
        ProgressBar.SetValue(change.Progress);
    }

    void OnStarEarned(LevelStarEarnedEvent earned)
    {
        if (StarAt(earned.Index) is not { } star) return;
        star.Earn();
        // The last argument rises with each star: index 0 gives 1, index 2 gives 1.2.
        audio?.Play(audio.Config.StarEarn, 1, 1 + 0.1f * earned.Index);
        haptics?.Play(HapticType.Light);
    }

    void OpenPause()
    {
        // Outside Playing nothing opens, yet OnBackPressed still returns true.
        if (flow!.State == GameState.Playing) ui.OpenPopup<SettingsPopup>(popup => popup.Setup(inGame: true));
    }

    void Relabel()
    {
        // A change of language can call this too, so it does not count on Construct having set
        // flow.
        if (LevelLabel.Alive && flow != null) LevelLabel.Text = Loc.Format("hud.level", flow.LevelNumber);
    }

    /// <summary>
    /// Indexes come from events and callers, so one out of range gives null instead of an
    /// exception.
    /// </summary>
    StarView? StarAt(int index) => index >= 0 && index < ProgressStars.Length ? ProgressStars[index].IfAlive : null;

    public static GameplayScreen Create(Node parent)
    {
        var root = ScreenKit.Box("GameplayScreen", parent).Fill();
        root.Add(new CanvasGroup());
        var safe = ScreenKit.Box("SafeArea", root).Fill();
        safe.Add(new SafeArea());

        var pause = ScreenKit.Disc("PauseButton", safe, ScreenKit.Sky, ScreenIcons.Pause, 96);
        // The pivot is the centre here, so the disc spans 16 to 112 across. The restart button
        // below has no pivot given and hangs by its top left corner, spanning 156 to 252.
        pause.Rect.Pin(new(0, 1), new(64, -59), new(96), pivot: new(0.5f));
        var restart = ScreenKit.Disc("RestartButton", safe, ScreenKit.Sun, ScreenIcons.Again, 96);
        restart.Rect.Pin(new(0, 1), new(156, -30), new(96));
        var level = ScreenKit.Panel("LevelPill", safe, Palette.Cream).Pin(new(0.5f, 1), new(0, -30), new(300, 72));
        var label = ScreenKit.Text("LevelLabel", level.Node, 40, Palette.Ink).Fill(16, 16);
        var (badge, difficulty) = DifficultyBadge.Create(level.Node);

        var track = ScreenKit.Panel("ProgressBar", safe, Palette.Cream).Pin(new(0.5f, 1), new(0, -160), new(620, 36));
        var fill = ScreenKit.Panel("Fill", track.Node, ScreenKit.Mint).Fill(0, 0, 4, 4);
        var stars = new StarView?[3];
        // The stars have no place on the track yet; PlaceStar sets it from the level's thresholds
        // at each showing.
        for (var i = 0; i < stars.Length; i++) stars[i] = StockStar.Create(track.Node, 64);
        return root.Add(new GameplayScreen
        {
            PauseButton = pause, RestartButton = restart, LevelLabel = label, Badge = badge, DifficultyLabel = difficulty,
            ProgressBar = track.Node.Add(new ProgressBar { Fill = fill.Rect }), ProgressStars = stars,
        });
    }
}
