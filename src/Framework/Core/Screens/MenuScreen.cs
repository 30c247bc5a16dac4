/*
 * Shows the player's next level and leads to play, settings or quitting. Create builds the
 * widgets, Construct takes the services, and OnInitialize wires the buttons once. While the screen
 * is showing, changes of level or language run Refresh; OnShowing and OnHiding must stay a
 * matching pair for that. After it has appeared, PointAtPlay may show a new player the play
 * button.
 */
namespace Tarn;

/// <summary>The title screen: play, the level that comes next, settings and the player's coins.</summary>
public sealed class MenuScreen : UIScreen
{
    const float HintDelay = 0.5f;                                 // seconds until a new player is shown the play button

    public Button PlayButton = null!;
    public Label? LevelLabel, DifficultyLabel;
    public Node? Badge;
    public Button? SettingsButton;
    /// <summary>Where the buttons of features stand.</summary>
    public RectNode LeftColumn = null!, RightColumn = null!;

    GameFlow flow = null!;
    IUIService ui = null!;
    ISaveService save = null!;
    ILevelProgress progress = null!;
    ITutorialHand? tutorial;
    GameConfig config = null!;

    /// <summary>
    /// Injection finds this by its name; only the tutorial hand is nullable and so may be missing.
    /// </summary>
    void Construct(
        GameFlow gameFlow, IUIService uiService, ISaveService saveService, ILevelProgress levelProgress, GameConfig gameConfig,
        ITutorialHand? tutorialHand) =>
        (flow, ui, save, progress, config, tutorial) = (gameFlow, uiService, saveService, levelProgress, gameConfig, tutorialHand);

    public override Button Main => PlayButton;

    public void Refresh()
    {
        if (LevelLabel.Alive) LevelLabel.Text = Loc.Format("menu.level", progress.CurrentLevel);
        DifficultyBadge.Show(Badge, DifficultyLabel, progress.CurrentData);
    }

    protected override void OnInitialize()
    {
        PlayButton.Clicked += () => flow.Play();
        if (SettingsButton.Alive) SettingsButton.Clicked += () => ui.OpenPopup<SettingsPopup>(popup => popup.Setup(inGame: false));
    }

    protected override void OnShowing()
    {
        // Refreshing at each showing catches up with changes of level or language that came while
        // the screen was hidden and not subscribed.
        Refresh();
        progress.LevelChanged += OnLevelChanged;
        Loc.Changed += Refresh;
    }

    /// <summary>
    /// The hint waits on a timer, so it is started without being awaited.
    /// </summary>
    protected override void OnShown() => PointAtPlay().Forget();

    protected override void OnHiding()
    {
        progress.LevelChanged -= OnLevelChanged;
        Loc.Changed -= Refresh;
    }

    protected override void OnDestroyed()
    {
        // A screen destroyed while visible still holds its subscriptions; a hidden one has already
        // dropped them in OnHiding.
        if (IsVisible) OnHiding();
        base.OnDestroyed();
    }

    protected internal override bool OnBackPressed()
    {
        AskToQuit(ui, save);
        return true;
    }

    /// <summary>Asks whether to leave the game, and says so if that would lose something.</summary>
    public static void AskToQuit(IUIService ui, ISaveService save)
    {
        // With NotWritten or Unread the save warning takes the place of the usual question; the
        // title and the two answers stay the same.
        var message = Loc.Get(save.Trouble is SaveTrouble.NotWritten or SaveTrouble.Unread ? "save.not_written.title" : "quit.message");
        ui.OpenPopup<ConfirmPopup>(popup => popup.Setup(Loc.Get("quit.title"), message, yes: Quit, no: null));
    }

    /// <summary>
    /// Does nothing when no Close handler is set.
    /// </summary>
    static void Quit() => AppLifecycle.Close?.Invoke();

    /// <summary>
    /// Only fits the event's signature; the number is ignored because Refresh reads the level from
    /// progress.
    /// </summary>
    void OnLevelChanged(int level) => Refresh();

    async Task PointAtPlay()
    {
        // Only a player on the first level with no attempts gets the hint, and only if the config
        // allows it and a hand exists.
        if (tutorial == null || !config.PointAtPlay || progress.CurrentLevel > 1 || progress.Attempts > 0) return;
        await TaskExtensions.DelayRealtime(HintDelay);
        // Much can happen during the delay: the screen may be destroyed or hidden, or play begun,
        // so everything is checked again before the hand points at the button.
        if (this.Alive && IsVisible && flow.State == GameState.Menu) tutorial.Tap(PlayButton.Rect);
    }

    public static MenuScreen Create(Node parent)
    {
        var root = ScreenKit.Box("MenuScreen", parent).Fill();
        root.Add(new CanvasGroup());
        var safe = ScreenKit.Box("SafeArea", root).Fill();
        safe.Add(new SafeArea());
        var content = ScreenKit.Box("Content", safe).Fill();

        var settings = ScreenKit.Disc("SettingsButton", content, ScreenKit.Sky, ScreenIcons.Gear, 96);
        settings.Rect.Pin(new(0, 1), new(115, -74), new(96), pivot: new(0.5f));
        StockWidgets.Pill(content).Pin(new(1, 1), new(-40, -30), new(280, 80));

        // The column hangs by its top centre at x 115, under the settings button's centre. That
        // button ends at -74 - 48 = -122, which leaves 32 units before the column starts at -154.
        var left = Column("LeftColumn", content, new(0, 1), new(115, -154));
        var right = Column("RightColumn", content, new(1, 1), new(-115, -270));

        var play = ScreenKit.Button("PlayButton", content, ScreenKit.Coral, "menu.play", 72);
        play.Rect.Pin(new(0.5f, 0), new(0, 114), new(420, 128), pivot: new(0.5f));
        // Centred at -370 and 250 wide, the pill ends at -245. The play button begins at -210, so
        // 35 units lie between them.
        var level = ScreenKit.Panel("LevelPill", content, Palette.Cream);
        level.Pin(new(0.5f, 0), new(-370, 114), new(250, 80), pivot: new(0.5f));             // nothing stands before the keeper
        // The left margin of 80 against 16 on the right moves the text's area to the right within
        // the pill.
        var levelLabel = ScreenKit.Text("LevelLabel", level.Node, 44, Palette.Ink).Fill(80, 16);
        var (badge, difficulty) = DifficultyBadge.Create(level.Node);

        DevButton.Create(content);
        return root.Add(new MenuScreen
        {
            PlayButton = play, SettingsButton = settings, LevelLabel = levelLabel, Badge = badge, DifficultyLabel = difficulty,
            LeftColumn = left, RightColumn = right,
        });
    }

    static RectNode Column(string name, Node parent, Vector2 corner, Vector2 position)
    {
        // The pivot at the top centre makes the column reach down from its position. The layout
        // controls neither width nor height, so buttons keep the size they were given.
        var column = ScreenKit.Box(name, parent).Pin(corner, position, new(150, 700), pivot: new(0.5f, 1));
        column.Add(new StackLayout { Vertical = true, Align = Align.Top, Spacing = new(36), ControlWidth = false, ControlHeight = false });
        return column;
    }
}
