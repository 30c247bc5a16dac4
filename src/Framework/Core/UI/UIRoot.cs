namespace Tarn;

/// <summary>The top of the scene's user interface.</summary>
public sealed class UIRoot : Component
{
    public Canvas Canvas = null!;
    public RectNode ScreenLayer = null!;
    public RectNode PopupLayer = null!;
    public RectNode OverlayLayer = null!;

    /// <summary>A full-screen touch catcher, active while input is blocked.</summary>
    public Node? InputBlocker;
}
