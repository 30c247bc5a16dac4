namespace Tarn;

/// A hand that shows a new player where to tap.
public interface ITutorialHand
{
    bool IsVisible { get; }
    void Tap(RectNode? target, string? message = null, bool spotlight = false);
    void Hide();
}
