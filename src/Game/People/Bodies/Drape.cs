namespace Pennyway;

/// <summary>How skirts, dresses and long coats hang on whoever stands and walks, and an apron over them: as a round bell
/// that swings against the back and takes a little of each step. Measured on a body that stands in a T and isn't scaled yet.</summary>
public static class Drape
{
    public const float Waist = 0.50f;                                     // metres: from here down cloth hangs free
    const float Free = 0.32f;                                             // metres: from here down it swings as far as it may
    const float Back = 0.2f;                                              // the share of the back's turns
    const float Thigh = 0.2f;                                             // the share of the nearer thigh's: more would tear the hem
    const float Apart = 0.11f;                                            // metres from the middle: there a thigh is the nearer one

    /// <summary>The shares of the back, the right thigh and the left one; the hips hold the rest.</summary>
    public static (float Back, float Right, float Left) Holds(Vector3 at)
    {
        float swings = Maths.Smooth((Waist - at.Y) / (Waist - Free)), aside = Math.Clamp(at.X / Apart, -1, 1);
        return (swings * Back, swings * Thigh * MathF.Max(aside, 0), swings * Thigh * MathF.Max(-aside, 0));
    }
}
