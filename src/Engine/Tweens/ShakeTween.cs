/*
 * Draws a new offset `vibrato` times a second and glides from one to the next, ever weaker, until
 * the node is back at its start value. With `turn` the offsets go to the rotation instead of the
 * place.
 */
namespace Engine;

/// <summary>Trembles in ever new directions and fades out on the start value.</summary>
sealed class ShakeTween : Tween
{
    readonly Node node;
    readonly Vector3 strength;
    readonly float vibrato, randomness;
    readonly bool turn;
    Vector3 from, last, next;
    Quaternion fromTurn;
    float angle;
    int direction = -1;

    internal ShakeTween(Node node, Vector3 strength, float seconds, int vibrato, float randomness, bool turn) : base(node, seconds)
    {
        (this.node, this.strength, this.vibrato, this.randomness, this.turn) = (node, strength, Math.Max(vibrato, 1), randomness, turn);
        Ease(Engine.Ease.Linear);
    }

    private protected override void Begin()
    {
        from = node.LocalPosition;
        fromTurn = node.LocalRotation;
        angle = Dice.Free.Range(0f, 360f);
    }

    private protected override void Apply(float share)
    {
        var at = share * Duration * vibrato;
        // Draws as many as a long frame passed over. `direction` starts at -1, so the first step
        // draws one and glides to it from zero.
        while (direction < (int)at)
        {
            direction++;
            (last, next) = (next, Direction());
        }
        // With 0.5 s and a vibrato of 10, share 0.5 gives 2.5: halfway from the second draw to the
        // third, at half strength.
        var offset = share >= 1 ? Vector3.Zero : Vector3.Lerp(last, next, at - (int)at) * (1 - share);
        if (turn) node.LocalRotation = share >= 1 ? fromTurn : fromTurn * Maths.Euler(offset.X, offset.Y, offset.Z);
        else node.LocalPosition = from + offset;
    }

    // Roughly opposite to the last one, the more so the less random.
    Vector3 Direction()
    {
        // With no randomness, X and Y just change sign each time; Z stays random.
        angle += 180 + Dice.Free.Range(-randomness, randomness);
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return strength * new Vector3(cos, sin, Dice.Free.Range(-1f, 1f));
    }
}
