namespace Pennyway;

/// <summary>A neighbour and a child before the shop's door.
/// When the shutter moves they stoop or stretch with it, to be seen as long as there is a gap.</summary>
sealed class Onlookers(Friend neighbour, Friend child)
{
    const float GrownUpHeight = 1.4f;                                     // metres with the hair
    const float ChildHeight = 0.96f;                                      // metres with the hair
    const float BelowEdge = 0.05f;                                        // metres
    const float LowerPerMetre = 0.12f;                                    // for each metre below the eye: what is farther looks lower
    const float EyeHeight = 1.5f;                                         // metres
    const float StoopDegrees = 13;
    const float RiseHaste = 14;                                           // a second

    readonly (Friend Who, Vector3 Feet, float Tall)[] all =
    [
        (neighbour, neighbour.Node.Position, GrownUpHeight),
        (child, child.Node.Position, ChildHeight),
    ];

    /// <summary>Lets both look through the gap under the shutter. `edgeHeight`: how high it reaches.</summary>
    public void Peer(float edgeHeight)
    {
        var viewHeight = edgeHeight - BelowEdge - LowerPerMetre * MathF.Max(0, EyeHeight - edgeHeight);
        foreach (var (who, feet, tall) in all)
        {
            if (!who.Alive) continue;
            var low = MathF.Min(0, viewHeight - feet.Y - tall);
            who.Node.Position = Vector3.Lerp(who.Node.Position, feet with { Y = feet.Y + low }, 1 - MathF.Exp(-RiseHaste * Time.RealDelta));
            who.Bows = low < -0.02f ? StoopDegrees : 0;
        }
    }

    public void Wave()
    {
        foreach (var (who, _, _) in all)
        {
            if (!who.Alive) continue;
            who.Laugh(2, eyesShut: false);
            who.Do(Walker.WaveState);
        }
    }
}
