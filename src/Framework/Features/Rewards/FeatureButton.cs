namespace Tarn;

/// <summary>The menu's button of one feature: its lock, its dot of news and the way to its popup. A feature that is off hides it.</summary>
public sealed class FeatureButton : Component
{
    const float RefreshInterval = 1;                              // seconds; time alone may bring a gift

    public string FeatureId = "";
    public UIPopup? Popup;
    public Button? Button;
    /// <summary>Shows while something waits there; the game gives it.</summary>
    public Node? Badge;
    public Node? Lock;
    public Label? LockLabel;

    IFeature? feature;
    IUIService? ui;
    float nextRefresh;
    bool subscribed;

    void Construct(IFeatureRegistry registry, IUIService uiService)
    {
        (feature, ui) = (registry.Get(FeatureId), uiService);
        if (Running) Bind();
    }

    protected override void OnCreated()
    {
        if (Button.Alive) Button.Clicked += Open;
    }

    protected override void OnEnabled() => Bind();

    protected override void OnDisabled()
    {
        if (subscribed) feature!.Changed -= Refresh;
        subscribed = false;
    }

    protected override void Step()
    {
        if (Time.Real >= nextRefresh) Refresh();
    }

    void Bind()
    {
        if (feature == null) return;
        if (!subscribed) feature.Changed += Refresh;
        subscribed = true;
        Refresh();
    }

    void Refresh()
    {
        nextRefresh = Time.Real + RefreshInterval;
        if (feature == null) return;
        if (!feature.IsEnabled)
        {
            Node.Active = false;
            return;
        }
        if (Lock.Alive) Lock.Active = !feature.IsUnlocked;
        if (LockLabel.Alive) LockLabel.Text = Loc.Format("feature.level", feature.UnlockLevel);
        if (Badge.Alive) Badge.Active = feature is { IsUnlocked: true, HasNotification: true };
    }

    void Open()
    {
        if (feature == null) return;
        if (feature.IsUnlocked) ui?.OpenPopup(Popup);
        else ui?.ShowToast(Loc.Format("feature.locked", feature.UnlockLevel));
    }
}
