namespace Tarn;

/// <summary>A dialog above the screens.</summary>
public abstract class UIPopup : UIView
{
    TaskCompletionSource<bool>? closed;

    public bool CloseOnBackground = true;
    public bool CloseOnBackButton = true;
    public Button? Background;
    public Button? CloseButton;
    protected IUIService? UI { get; private set; }

    /// <summary>A task that is done when the popup starts to hide, at once when it never showed.</summary>
    public Task WaitClosed => closed?.Task ?? Task.CompletedTask;

    void Construct(IUIService ui) => UI = ui;

    public Task Close() => UI?.Close(this) ?? Hide();

    protected override void FrameworkInitialize()
    {
        if (Background.Alive) Background.Clicked += () => { if (CloseOnBackground) Close().Forget(); };
        if (CloseButton.Alive) CloseButton.Clicked += () => Close().Forget();
    }

    protected override void FrameworkShowing() => closed = new();

    protected override void FrameworkHiding() => closed?.TrySetResult(true);

    protected internal override bool OnBackPressed()
    {
        if (CloseOnBackButton) Close().Forget();
        return true;
    }
}
