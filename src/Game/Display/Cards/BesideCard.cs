namespace Pennyway;

/// On the veil behind a card: a tap beside the card leaves it as its cross does.
sealed class BesideCard : Component, IClick
{
    const float Opens = 0.4f;                                             // seconds, in which a second tap was meant for what opened it

    readonly float from = Time.Real;

    public required Action Pressed { get; init; }

    public void Click(Touch? touch = null)
    {
        if (touch != null && Time.Real > from + Opens && !OnCard(touch)) Pressed();
    }

    bool OnCard(Touch touch) =>
        Node.Children.Any(card => card is RectNode face && face.FromScreen(touch.At, out var at) && face.Area.Contains(at));
}
