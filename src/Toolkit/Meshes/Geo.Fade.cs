namespace Pennyway;

/// Surfaces whose colour runs from one to another: shaded backs and soft light, without a second layer to draw.
partial class Geo
{
    /// An upright face that looks to the front, from one colour at its foot to another at its top, with how much light each gives of its own.
    public void Fade(float x, float bottom, float top, float z, float width, Color low, Color high, float lowGlow = 0, float highGlow = 0)
    {
        var (paint, glow) = (Paint, Glow);
        (Paint, Glow) = (low, lowGlow);
        int first = vertices.Count;
        Poly([new(x - width / 2, bottom, z), new(x - width / 2, top, z), new(x + width / 2, top, z), new(x + width / 2, bottom, z)], Own, -Vector3.UnitZ);
        (Paint, Glow) = (high, highGlow);
        var upper = Plain(Own.Tint);
        for (int i = 0; i < 4; i++) if ((first + i) % 4 == (first + 1) % 4 || (first + i) % 4 == (first + 2) % 4) colors[first + i] = upper;
        (Paint, Glow) = (paint, glow);
    }
}
