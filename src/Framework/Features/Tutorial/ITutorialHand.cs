namespace Tarn;

/// <summary>A hand that shows a player a gesture: a tap, a swipe or a drag.</summary>
public interface ITutorialHand
{
    bool IsVisible { get; }

    /// <summary>Whether only a pulsing ring shows, instead of the hand.</summary>
    bool GlowOnly { get; set; }

    void Tap(RectNode? target, string? message = null, bool spotlight = false);
    void Tap(Node? worldTarget, string? message = null, bool spotlight = false);
    void Tap(Vector3 worldPosition, string? message = null, bool spotlight = false);
    void Swipe(RectNode? from, RectNode? to, string? message = null);
    void Swipe(Vector3 fromWorld, Vector3 toWorld, string? message = null);
    void Drag(Vector3 fromWorld, Vector3 toWorld, Sprite? carried, string? message = null);

    /// <summary>Shows a drag along a line of at least two points.</summary>
    void Drag(Vector3[] pathWorld, Sprite? carried, string? message = null);
    void Drag(RectNode? from, Vector3 toWorld, Sprite? carried, string? message = null);
    void Hide();
}

/// <summary>Shows nothing: for a scene without a hand.</summary>
public sealed class NoTutorialHand : ITutorialHand
{
    public bool IsVisible => false;
    public bool GlowOnly { get; set; }
    public void Tap(RectNode? target, string? message = null, bool spotlight = false) { }
    public void Tap(Node? worldTarget, string? message = null, bool spotlight = false) { }
    public void Tap(Vector3 worldPosition, string? message = null, bool spotlight = false) { }
    public void Swipe(RectNode? from, RectNode? to, string? message = null) { }
    public void Swipe(Vector3 fromWorld, Vector3 toWorld, string? message = null) { }
    public void Drag(Vector3 fromWorld, Vector3 toWorld, Sprite? carried, string? message = null) { }
    public void Drag(Vector3[] pathWorld, Sprite? carried, string? message = null) { }
    public void Drag(RectNode? from, Vector3 toWorld, Sprite? carried, string? message = null) { }
    public void Hide() { }
}
