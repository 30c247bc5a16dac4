namespace Tarn;

/// The top of the scene's user interface.
public sealed class UIRoot : Component
{
    public Canvas Canvas = null!;
    public RectNode ScreenLayer = null!;
    public RectNode PopupLayer = null!;
    public RectNode OverlayLayer = null!;

    /// A full-screen touch catcher, active while input is blocked.
    public Node? InputBlocker;
}
