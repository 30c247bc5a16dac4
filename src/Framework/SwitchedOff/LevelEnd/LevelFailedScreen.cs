/*
 * Runs the screen after a lost level and passes the player's choice on to the game flow. OnShowing
 * offers revive and skip as far as the flow allows them; both go through WatchFor, while Retry
 * calls the flow directly. The flag working and the disabled buttons keep a second tap from
 * starting another action while one is awaited.
 */
namespace Tarn;

/// <summary>Three ways on after a loss: go on playing, skip the level, start again.</summary>
public sealed class LevelFailedScreen : UIScreen
{
    public Label? TitleLabel;
    public Button ReviveButton = null!, RetryButton = null!;
    public Button? SkipButton;

    Tween? retryTween;
    bool working;
    GameFlow flow = null!;
    IUIService ui = null!;
    GameConfig config = null!;

    void Construct(GameFlow gameFlow, IUIService uiService, GameConfig gameConfig) =>
        (flow, ui, config) = (gameFlow, uiService, gameConfig);

    protected override void OnInitialize()
    {
        ReviveButton.Clicked += () => WatchFor(flow.Revive).Forget();
        RetryButton.Clicked += () => Retry().Forget();
        if (SkipButton.Alive) SkipButton.Clicked += () => WatchFor(flow.SkipLevel).Forget();
    }

    protected override void OnShowing()
    {
        working = false;
        if (TitleLabel.Alive) TitleLabel.Text = Loc.Get("lose.title");
        ReviveButton.Node.Active = flow.CanRevive;
        if (SkipButton.Alive) SkipButton.Node.Active = flow.CanSkip;
        SetButtons(true);
        retryTween?.Kill();
        // With a revive on offer, retry appears after NoThanksDelay, so the offer is seen first;
        // without one it fades in at once.
        retryTween = LevelCompleteScreen.FadeIn(RetryButton, flow.CanRevive ? config.NoThanksDelay : 0);
    }

    protected override void OnHiding() => retryTween?.Kill();

    /// <summary>
    /// Runs one of the flow's offers, which answers whether it went through. On false the toast
    /// appears and the buttons come back for another choice. On true they stay disabled, and the
    /// next OnShowing switches them on again.
    /// </summary>
    async Task WatchFor(Func<Task<bool>> offer)
    {
        if (working) return;
        working = true;
        SetButtons(false);
        if (!await offer())
        {
            ui.ShowToast(Loc.Get("toast.ad_unavailable"));
            SetButtons(true);
        }
        working = false;
    }

    async Task Retry()
    {
        if (working) return;
        working = true;
        SetButtons(false);
        await flow.Retry();                                       // the flow replaces this screen
        working = false;
    }

    void SetButtons(bool on)
    {
        ReviveButton.Interactable = RetryButton.Interactable = on;
        if (SkipButton.Alive) SkipButton.Interactable = on;
    }

    public static LevelFailedScreen Create(Node parent)
    {
        var root = ScreenKit.Box("LevelFailedScreen", parent).Fill();
        root.Add(new CanvasGroup());
        ScreenKit.Box("Dim", root).Add(new Image { Color = ScreenKit.Dim, TakesTouches = true }).Fill();
        var title = ScreenKit.Text("Title", root, 96, Color.White).Pin(new(0.5f), new(0, 240), new(1200, 130));
        title.Bold = true;
        // These three buttons get their text keys here, as their texts do not depend on the game's
        // state; the title is written in OnShowing.
        var revive = ScreenKit.Button("ReviveButton", root, ScreenKit.Mint, "lose.revive", 52);
        revive.Rect.Pin(new(0.5f), new(0, 50), new(520, 120));
        var retry = ScreenKit.Button("RetryButton", root, ScreenKit.Sky, "lose.retry");
        retry.Rect.Pin(new(0.5f), new(0, -90), new(420, 96));
        var skip = ScreenKit.Button("SkipButton", root, ScreenKit.Sun, "lose.skip");
        skip.Rect.Pin(new(0.5f), new(0, -210), new(420, 96));
        return root.Add(new LevelFailedScreen { TitleLabel = title, ReviveButton = revive, RetryButton = retry, SkipButton = skip });
    }
}
