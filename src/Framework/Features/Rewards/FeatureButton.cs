namespace Tarn;

/// <summary>The menu's button of one feature, there once it is unlocked; a gift's only while one waits.</summary>
public sealed class FeatureButton : Component
{
    const float RefreshInterval = 1;                              // seconds; time alone may bring a gift

    public string FeatureId = "";
    public UIPopup? Popup;
    public Button? Button;
    public bool Gift;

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
        if (Button.Alive) Button.Node.Active = feature.IsUnlocked && (!Gift || feature.HasNotification);
    }

    void Open()
    {
        if (feature is { IsUnlocked: true }) ui?.OpenPopup(Popup);
    }
}
