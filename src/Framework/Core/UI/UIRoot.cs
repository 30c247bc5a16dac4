namespace Tarn;

/// The top of the scene's user interface.
public sealed class UIRoot : Component
{
    public Canvas Canvas { get; set; } = null!;
    public RectNode ScreenLayer { get; set; } = null!;
    public RectNode PopupLayer { get; set; } = null!;
    public RectNode OverlayLayer { get; set; } = null!;

    /// A full-screen touch catcher, active while input is blocked.
    public Node? InputBlocker { get; set; }
}
