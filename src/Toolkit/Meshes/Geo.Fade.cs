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
        colors[first + 1] = colors[first + 2] = upper;                    // the top corners, whichever way round the face goes
        (Paint, Glow) = (paint, glow);
    }

    /// Mixes shade into the colours of all corners from `first` on, by where they stand and how they face: 0 leaves them, 1 is all shade. What glows stays.
    public void Shade(int first, Color shade, Func<Vector3, Vector3, float> amount)
    {
        shade = shade.Linear();
        for (int i = first; i < vertices.Count; i++)
        {
            var paint = colors[i];
            if (paint.A > 0) continue;
            float part = amount(vertices[i], normals[i]);
            colors[i] = new(paint.R + (paint.R * shade.R - paint.R) * part, paint.G + (paint.G * shade.G - paint.G) * part, paint.B + (paint.B * shade.B - paint.B) * part, 0);
        }
    }
}
