namespace Tarn;

/// The menu's button of one feature: its lock, its badge and the way to its popup. A feature that is off hides it.
public sealed class FeatureButton : Component
{
    const float RefreshInterval = 1;                              // seconds; time alone may bring a gift

    public string FeatureId = "";
    public UIPopup? Popup;
    public Button? Button;
    public Badge? Badge;
    public Node? LockGroup;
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
        var open = feature.IsUnlocked;
        if (LockGroup.Alive) LockGroup.Active = !open;
        if (LockLabel.Alive) LockLabel.Text = Loc.Format("feature.level", feature.UnlockLevel);
        if (Badge.Alive) Badge.SetVisible(open && feature.HasNotification);
    }

    void Open()
    {
        if (feature == null || ui == null) return;
        if (feature.IsUnlocked) ui.OpenPopup(Popup);
        else ui.ShowToast(Loc.Format("feature.locked", feature.UnlockLevel));
    }
}
