namespace Tarn;

public enum UIMotionType { Rotate, Pulse }

/// <summary>An endless idle motion: a spin or a pulse.</summary>
public sealed class UIMotion : Component
{
    public UIMotionType Type = UIMotionType.Pulse;
    /// <summary>How far it moves: degrees a second, or a share of its size, by the kind of motion.</summary>
    public float Amount = 0.06f;
    /// <summary>Seconds that the motion takes there and back.</summary>
    public float Period = 1.1f;

    Vector3 baseScale;
    Tween? motion;

    protected override void OnCreated() => baseScale = Node.Scale;

    protected override void OnEnabled() => motion = Start().Real().With(Node);

    protected override void OnDisabled()
    {
        motion?.Kill();
        Node.Scale = baseScale;
    }

    Tween Start() => Type == UIMotionType.Rotate
        ? Node.TurnBy(new(0, 0, -360), 360 / Math.Max(Math.Abs(Amount), 1)).Ease(Ease.Linear).Loop()
        : Node.ScaleTo(baseScale * (1 + Amount), Period / 2).Ease(Ease.InOutSine).Loop(yoyo: true);
}
