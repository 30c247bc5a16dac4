namespace Tarn;

/// The game's name and a bar that eases towards what has been done.
public sealed class LoadingScreen : Component
{
    const float SlowestBar = 0.02f;                               // of the bar a second, so that it always arrives

    float target, shown;

    public ProgressBar? ProgressBar;
    public Label? TitleLabel;
    public string Title = "";
    public float Smoothing = 8;
    public float FadeOutTime = 0.35f;               // seconds

    /// Never goes back.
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
        if (ProgressBar.Alive) ProgressBar.SetValue(shown, false);
    }
}
