/*
 * Sizes the speech bubble to its message and places it beside the target. SetMessage runs once per
 * gesture, PlaceBubble with each pose, since target and hand may move.
 */
namespace Tarn;

// The hand's few words.
partial class TutorialHand
{
    // All in canvas units.
    const float MaxBubbleWidth = 760;
    const float EdgeMargin = 32;
    const float TailMargin = 48;
    const float TailOut = 12;
    const float DefaultHandHeight = 200;

    public RectNode? Bubble, BubbleTail;
    public Label? BubbleLabel;
    public Vector2 BubblePadding = new(44, 30);

    void SetMessage(string? message)
    {
        if (!Bubble.Alive || !BubbleLabel.Alive) return;
        Bubble.Active = !string.IsNullOrEmpty(message);
        if (!Bubble.Active) return;
        BubbleLabel.Text = message!;
        var width = MaxBubbleWidth - 2 * BubblePadding.X;
        // Measured twice: first for the width, at most 760 - 88 = 672, then for the height at that
        // width. Words 200 wide give a bubble of 288.
        width = Math.Min(width, BubbleLabel.Preferred(message!, width).X);
        Bubble.SizeDelta = new Vector2(width, BubbleLabel.Preferred(message!, width).Y) + 2 * BubblePadding;
    }

    // Above a target in the lower part of the screen, below the hand otherwise.
    void PlaceBubble(Vector2 target, float clearance)
    {
        if (!Bubble.Alive || !Bubble.Active) return;
        var (room, size) = (Rect.Area, Bubble.Area.Size);
        var hand = Hand.Alive ? Hand.Area.Height : DefaultHandHeight;
        // Measured from the middle: in a room 1920 high, targets below +240 get the bubble above
        // them.
        var above = target.Y < room.Height / 8;
        // The upright hand hangs below its fingertip, so above the target only a turned one needs
        // room.
        var away = above ? (flip > 0.5f ? hand + 30 : 50) + clearance : hand + clearance + 30;
        var y = above ? target.Y + away + size.Y / 2 : target.Y - away - size.Y / 2;
        var x = Within(target.X, (room.Width - size.X) / 2 - EdgeMargin);
        Place(Bubble, new(x, y));
        if (!BubbleTail.Alive) return;
        Place(BubbleTail, new(Within(target.X - x, size.X / 2 - TailMargin), above ? -size.Y / 2 - TailOut : size.Y / 2 + TailOut));
        BubbleTail.LocalRotation = Maths.Euler(0, 0, above ? 0 : 180);
    }

    /// <summary>
    /// Without any reach the part is centred, which also spares Clamp a lower bound above the
    /// upper.
    /// </summary>
    static float Within(float value, float reach) => reach > 0 ? Math.Clamp(value, -reach, reach) : 0;
}
