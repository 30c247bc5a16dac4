namespace Tarn;

public enum UIMotionType { Rotate, Pulse, Float }

/// <summary>An endless idle motion: a spin, a pulse or a gentle float.</summary>
public sealed class UIMotion : Component
{
    public UIMotionType Type = UIMotionType.Pulse;
    /// <summary>How far it moves: degrees a second, a share of its size, or canvas units, by the kind of motion.</summary>
    public float Amount = 0.06f;
    /// <summary>Seconds that the motion takes there and back.</summary>
    public float Period = 1.1f;

    Vector3 baseScale;
    Vector2 basePosition;
    Tween? motion;

    protected override void OnCreated()
    {
        baseScale = Node.Scale;
        if (Node is RectNode rect) basePosition = rect.Anchored;
    }

    protected override void OnEnabled() => motion = Start()?.Real().With(Node);

    protected override void OnDisabled()
    {
        motion?.Kill();
        Node.Scale = baseScale;
        if (Type == UIMotionType.Float && Node is RectNode rect) rect.Anchored = basePosition;
    }

    Tween? Start() => Type switch
    {
        UIMotionType.Rotate => Node.TurnBy(new(0, 0, -360), 360 / Math.Max(Math.Abs(Amount), 1)).Ease(Ease.Linear).Loop(),
        UIMotionType.Pulse => Node.ScaleTo(baseScale * (1 + Amount), Period / 2).Ease(Ease.InOutSine).Loop(yoyo: true),
        UIMotionType.Float when Node is RectNode rect =>
            rect.SlideTo(basePosition + new Vector2(0, Amount), Period / 2).Ease(Ease.InOutSine).Loop(yoyo: true),
        _ => null,
    };
}
