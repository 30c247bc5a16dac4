/*
 * Anchors the rectangle to the screen's safe area when enabled, and again in a step that finds
 * that area or the screen size changed.
 */
namespace Tarn;

/// <summary>Keeps a full-screen rectangle clear of notches and rounded corners.</summary>
public sealed class SafeArea : Component
{
    public bool ApplyTop = true, ApplyBottom = true, ApplySides = true;

    Area lastSafe;
    (int, int) lastScreen;

    public void Apply()
    {
        // Noted before the size check, so an empty screen is not tried again until something
        // changes.
        lastSafe = Screen.Safe;
        lastScreen = (Screen.Width, Screen.Height);
        if (Screen.Width <= 0 || Screen.Height <= 0) return;

        var screen = new Vector2(Screen.Width, Screen.Height);
        // Shares of the screen: a safe height from 60 to 2280 of 2400 gives 0.025 and 0.95.
        var (low, high) = (lastSafe.Min / screen, lastSafe.Max / screen);
        Rect.AnchorMin = new(ApplySides ? low.X : 0, ApplyBottom ? low.Y : 0);
        Rect.AnchorMax = new(ApplySides ? high.X : 1, ApplyTop ? high.Y : 1);
        Rect.OffsetMin = Rect.OffsetMax = Vector2.Zero;
    }

    protected override void OnEnabled() => Apply();

    protected override void Step()
    {
        if (lastSafe != Screen.Safe || lastScreen != (Screen.Width, Screen.Height)) Apply();
    }
}
