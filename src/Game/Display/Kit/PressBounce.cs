namespace Pennyway;

/// <summary>The feel of a candy button: its face sinks under the finger with a light tap, and the button pops back.</summary>
public sealed class PressBounce : Component, IPress
{
    const float SinkDepth = 7;                                            // canvas units, by which the face sinks
    const float PressedScale = 0.96f;                                     // of its size, under the finger
    const float PoppedScale = 0.88f;                                      // of its size, from which it pops back
    const float PopSeconds = 0.22f;

    public RectNode? Face;
    Vector2 restMin, restMax;
    bool rested;

    public void Press(Touch touch)
    {
        Node.Scale = new(PressedScale);                                   // while it slides in too: it must not jump from under the finger
        ShopSounds.Shared?.Tap();
        if (!Face.Alive) return;

        if (!rested) (restMin, restMax, rested) = (Face.OffsetMin, Face.OffsetMax, true);
        Face.OffsetMin = restMin - new Vector2(0, SinkDepth);
        Face.OffsetMax = restMax - new Vector2(0, SinkDepth);
    }

    public void Release(Touch touch)
    {
        if (Face.Alive && rested) (Face.OffsetMin, Face.OffsetMax) = (restMin, restMax);
        Node.StopTweens(finish: true);
        Node.Scale = new(PoppedScale);
        Node.ScaleTo(1, PopSeconds).Ease(Ease.OutBack, 2.6f).Real().With(Node);
    }
}

/// <summary>Does an action on a plain tap.</summary>
public sealed class TipTap : Component, IClick
{
    public Action? Tapped;

    public void Click(Touch? touch = null) => Tapped?.Invoke();
}
