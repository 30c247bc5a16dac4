namespace Engine;

/// <summary>Throws something over to a place. It turns on its way and may change its size;
/// as it lands it is pressed flat for a moment.</summary>
sealed class HopTween(Node node, Vector3 to, Quaternion turn, Vector3? size, float height, float flight)
    : Tween(node, flight + LandSeconds + SettleSeconds)
{
    const float LandSeconds = 0.06f;
    const float SettleSeconds = 0.12f;
    const float GrowShare = 0.75f;                                    // of the flight
    const float TimeSlack = 1e-5f;                                    // seconds: it has landed when its time is up, whatever floats say

    static readonly Vector3 flattened = new(1.08f, 0.88f, 1.08f);     // times its size

    readonly Vector3 rest = size ?? node.Scale, before = node.Scale;
    Vector3 from;
    Quaternion fromTurn;
    bool landed;

    private protected override void Begin() => (from, fromTurn) = (node.LocalPosition, node.LocalRotation);

    private protected override void Apply(float share)
    {
        var seconds = share * Duration + TimeSlack;
        if (!landed) Fly(seconds < flight ? seconds / flight : 1);
        if (seconds < flight) return;
        landed = true;
        var pressed = Eases.At(Engine.Ease.OutQuad, (seconds - flight) / LandSeconds);
        var settled = Eases.At(Engine.Ease.OutBack, (seconds - flight - LandSeconds) / SettleSeconds);
        node.Scale = share >= 1 ? rest : Vector3.Lerp(rest, rest * flattened, pressed - settled);
    }

    void Fly(float share)
    {
        node.LocalPosition = from + (to - from) * share + new Vector3(0, height * 4 * share * (1 - share), 0);
        node.LocalRotation = TurnToTween.Between(fromTurn, turn, Eases.At(Engine.Ease.OutCubic, share));
        if (size is null) return;
        // what shrinks to fit in among others does so as it arrives there, not in the hand
        var grown = rest.X < before.X ? Eases.At(Engine.Ease.InCubic, share) : Eases.At(Engine.Ease.OutBack, share / GrowShare);
        node.Scale = before + (rest - before) * grown;
    }
}
