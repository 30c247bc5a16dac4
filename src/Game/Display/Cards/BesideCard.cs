namespace Pennyway;

/// <summary>Closes the card at a tap on the veil beside it, as its cross does,
/// unless it was the second one on the button that opened it.</summary>
sealed class BesideCard : Component, IClick
{
    readonly float from = Time.Real;

    public required Action Pressed { get; init; }

    public void Click(Touch? touch = null)
    {
        if (touch != null && Time.Real > from + CardKit.AnswerAfter && !OnCard(touch)) Pressed();
    }

    bool OnCard(Touch touch) =>
        Node.Children.Any(card => card is RectNode face && face.FromScreen(touch.At, out var at) && face.Area.Contains(at));
}
