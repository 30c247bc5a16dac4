namespace Pennyway;

/// <summary>How skirts, dresses and long coats hang on whoever stands and walks, and an apron over them: as a round bell
/// that swings against the back and takes a little of each step. Measured on a body that stands in a T and isn't scaled yet.</summary>
public static class Drape
{
    /// <summary>The height from which down cloth hangs free, in metres.</summary>
    public const float WaistHeight = 0.50f;
    const float FreeHeight = 0.32f;                                       // metres: from here down it swings as far as it may
    const float BackShare = 0.2f;                                         // the share of the back's turns
    const float ThighShare = 0.2f;                                        // the share of the nearer thigh's: more would tear the hem
    const float ThighAside = 0.11f;                                       // metres from the middle: there a thigh is the nearer one

    /// <summary>The shares of the back, the right thigh and the left one; the hips hold the rest.</summary>
    public static (float Back, float Right, float Left) Holds(Vector3 at)
    {
        float swings = Maths.Smooth((WaistHeight - at.Y) / (WaistHeight - FreeHeight)), aside = Math.Clamp(at.X / ThighAside, -1, 1);
        return (swings * BackShare, swings * ThighShare * MathF.Max(aside, 0), swings * ThighShare * MathF.Max(-aside, 0));
    }
}
