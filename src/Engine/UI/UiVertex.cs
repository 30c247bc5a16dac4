using System.Runtime.InteropServices;

namespace Engine;

/// One corner of what a canvas draws: 28 bytes, given to the device as they are.
/// Copy one with `with`, so that a letter stays a letter.
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public record struct UiVertex(Vector2 At, Color32 Color, Vector2 Uv)
{
    /// 0: the texture times the colour. Below 0: the colour alone. Above 0: a letter, whose ink begins
    /// where the distance field reaches this value (0.5 is its true outline, less is fatter).
    internal float Edge;

    /// Half the width of a letter's blurred edge, in distance-field values, beyond the one pixel of smoothing.
    internal float Soft;
}
