namespace Tarn;

/// <summary>Opens the developer's commands. Players never see it.</summary>
public sealed class DevButton : Component
{
#if DEBUG || TARN_LOGS
    public static readonly bool Development = true;
#else
    public static readonly bool Development = false;
#endif

    IUIService? ui;

    void Construct(IUIService uiService) => ui = uiService;

    protected override void OnCreated()
    {
        Node.Active = Development;
        if (Development && Node.Get<Button>() is { } button) button.Clicked += () => ui?.OpenPopup<CheatPopup>();
    }

    public static void Create(Node parent)
    {
        var button = ScreenKit.Disc("DevButton", parent, Palette.Quiet, ScreenIcons.Tools, 72);
        button.Rect.Pin(new(1, 1), new(-40, -170), new(72));
        button.Node.Add(new DevButton());
    }
}
