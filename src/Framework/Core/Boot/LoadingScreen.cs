namespace Tarn;

/// <summary>The game's name and a bar that eases towards what has been done.</summary>
public sealed class LoadingScreen : Component
{
    const float SlowestBar = 0.02f;                               // of the bar a second, so that it always arrives

    float target, shown;

    public ProgressBar? ProgressBar;
    public Label? TitleLabel;
    public string Title = "";
    public float Smoothing = 8;
    public float FadeOutTime = 0.35f;               // seconds

    /// <summary>Moves the bar on to what has been done; it never goes back.</summary>
    public void SetProgress(float progress) => target = Math.Max(target, Math.Clamp(progress, 0, 1));

    public Task Hide()
    {
        target = shown = 1;
        ShowBar();
        var group = Node.Get<CanvasGroup>()!;
        group.BlocksTouches = false;
        return group.FadeTo(0, FadeOutTime).Real().With(Node).AsTask();
    }

    protected override void OnStart()
    {
        if (TitleLabel.Alive && Title != "") TitleLabel.Text = Title;
        ShowBar();
    }

    protected override void Step()
    {
        if (shown == target) return;
        shown = Maths.Towards(shown, target, Time.RealDelta * Math.Max(SlowestBar, (target - shown) * Smoothing));
        ShowBar();
    }

    void ShowBar()
    {
        if (ProgressBar.Alive) ProgressBar.SetValue(shown, animate: false);
    }

    /// <summary>Shows it on a canvas of its own, above the game that wakes up behind it.</summary>
    public static LoadingScreen Create(string title)
    {
        var top = new RectNode("LoadingUI");
        top.Add(new Canvas { Order = 30000, TakesTouches = true, Reference = StockUI.Reference });
        top.Add(new CanvasScalerAdapter());
        top.Add(new CanvasGroup());
        ScreenKit.Box("Cover", top).Add(new Image { Color = Palette.Cream, TakesTouches = true }).Fill();
        var name = ScreenKit.Text("Title", top, 120, Palette.Ink).Pin(new(0.5f), new(0, 90), new(1400, 180));
        name.Bold = true;
        var track = ScreenKit.Panel("ProgressBar", top, ScreenKit.Line).Pin(new(0.5f), new(0, -150), new(640, 36));
        var fill = ScreenKit.Panel("Fill", track.Node, ScreenKit.Mint).Fill(0, 0, 4, 4);
        var bar = track.Node.Add(new ProgressBar { Fill = fill.Rect });
        return top.Add(new LoadingScreen { Title = title, TitleLabel = name, ProgressBar = bar });
    }
}
