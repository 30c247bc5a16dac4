namespace Pennyway;

/// <summary>A card in a sideways row: a quick swipe scrolls the row, any other drag or a short hold pulls the card out,
/// and so does a swipe that leaves the row upwards.</summary>
public sealed class DragCard : Component, IPress, IDrag
{
    const float LiftAfter = 0.18f;                                        // seconds
    const float LiftScale = 1.08f;                                        // of its size
    const float LiftSeconds = 0.12f;

    /// <summary>Called as a drag begins, with the finger's place on the screen.</summary>
    public required Action<Vector2> Began { get; init; }
    /// <summary>Called as the finger moves, with its place on the screen.</summary>
    public required Action<Vector2> Moved { get; init; }
    /// <summary>Called as the drag ends, with the finger's place on the screen.</summary>
    public required Action<Vector2> Ended { get; init; }
    public ScrollView? Row;

    bool scrolling, dragging, lifted;
    float downAt = -1;

    public void Press(Touch touch)
    {
        lifted = false;
        downAt = Time.Real;
    }

    public void Release(Touch touch)
    {
        downAt = -1;
        if (!dragging) Settle();
    }

    protected override void Step()
    {
        if (downAt < 0 || lifted || dragging || Time.Real - downAt < LiftAfter) return;
        lifted = true;
        Node.StopTweens();
        Node.ScaleTo(LiftScale, LiftSeconds).Ease(Ease.OutBack).Real().With(Node);
    }

    public void Begin(Touch touch)
    {
        dragging = true;
        scrolling = Row.Alive && !lifted && MathF.Abs(touch.Delta.X) > 2 * MathF.Abs(touch.Delta.Y);
        if (scrolling)
        {
            Row!.Begin(touch);
            return;
        }
        Settle();                                                         // what it holds is in the finger now
        Began(touch.At);
    }

    public void Drag(Touch touch)
    {
        if (scrolling && Row.Alive && Row.Rect.FromScreen(touch.At, out var at) && at.Y > Row.Rect.Area.Max.Y)
        {
            Row.End(touch);
            scrolling = false;
            Began(touch.At);
        }
        if (!scrolling) Moved(touch.At);
        else if (Row.Alive) Row.Drag(touch);
    }

    public void End(Touch touch)
    {
        if (!scrolling) Ended(touch.At);
        else if (Row.Alive) Row.End(touch);
        scrolling = dragging = false;
        downAt = -1;
        Settle();
    }

    void Settle()
    {
        if (!lifted || !this.Alive) return;
        lifted = false;
        Node.StopTweens();
        Node.ScaleTo(1, LiftSeconds).Ease(Ease.OutQuad).Real().With(Node);
    }
}
