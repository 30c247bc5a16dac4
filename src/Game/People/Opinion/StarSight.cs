/*
 * Raises a pill's Face in each late step towards the height that FreeAir.OverWords gives, gliding
 * instead of jumping.
 */
namespace Pennyway;

/// <summary>Lets stars rise over what a stranger says where they hang.</summary>
sealed class StarSight : Legible
{
    const float GlideSpeed = 8;                                           // of the way, a second

    public required People Owner { get; init; }
    public required Node Face { get; init; }

    float? up;                                                            // metres

    public override Vector3 Place => Face.Position;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Forgotten, so that a pill shown again starts at its new height.
        up = null;
    }

    protected override void LateStep()
    {
        if (Owner.Sight.PlayerServes || Owner.View is not { Alive: true } view || Node.Parent is not { Alive: true } who) return;
        var over = FreeAir.OverWords(view, who, Node.Position, Half);
        // At 60 steps a second each covers about an eighth of what is left; other rates glide
        // equally fast.
        up = float.Lerp(up ?? over, over, 1 - MathF.Exp(-GlideSpeed * Time.Delta));
        Face.LocalPosition = new(0, up.Value, 0);
    }
}
