using static System.MathF;

namespace Pennyway;

/// <summary>The shapes of the world's effects, each a formula for one point of a square from -1 to 1.
/// They are grey or white: the sprite tints them.</summary>
static class FxShapes
{
    const float SoftEdge = 0.046875f;                                     // 1.5 texels
    const float WispEdge = 0.24f;
    const float WispFades = 0.6f;                                         // towards both ends
    const int WispPoints = 27;

    static readonly Vector2[] wisp = [.. Enumerable.Range(0, WispPoints).Select(i => Curl(i / (WispPoints - 1f)))];

    /// <summary>A four-point sparkle with a glow.</summary>
    public static Color Twinkle(float x, float y)
    {
        float star = Clamp01((0.94f - Pow(Pow(Abs(x), 0.55f) + Pow(Abs(y), 0.55f), 1 / 0.55f)) / 0.07f);
        float glow = Clamp01(1 - Length(x, y) / 0.55f);
        return White(Clamp01(star + 0.45f * glow * glow));
    }

    /// <summary>A leaf along the diagonal, its stem at the lower left.</summary>
    public static Color Leaf(float x, float y)
    {
        float a = 0.7071f * (x + y), b = 0.7071f * (y - x);
        float blade = Max(Length(a, b - 0.76f), Length(a, b + 0.76f)) - 1.14f;
        float stem = Capsule(a, b, -0.97f, 0, -0.75f, 0) - 0.045f;
        float tone = Lit(x, y, 0.8f) * Rim(blade, 0.12f, 0.86f);
        if (a is > -0.85f and < 0.68f) tone *= 0.78f + 0.22f * Clamp01((Abs(b) - 0.02f) / 0.05f);
        return Grey(tone, Cover(Min(blade, stem)));
    }

    /// <summary>A water drop, its point up.</summary>
    public static Color Drop(float x, float y)
    {
        float d = UnevenCapsule(x, y + 0.32f, 0.56f, 0.05f, 1.2f);
        float shade = Lit(x, y, 0.78f) * Rim(d, 0.12f, 0.88f);
        float qx = x + 0.2f, qy = y + 0.12f, hx = 0.94f * qx + 0.34f * qy, hy = 0.94f * qy - 0.34f * qx;
        float shine = Clamp01(3 * (1 - hx / 0.09f * (hx / 0.09f) - hy / 0.2f * (hy / 0.2f)));
        return Grey(shade + shine * (1 - shade), Cover(d));
    }

    public static Color Strip(float x, float y)
    {
        float d = RoundBox(x, y, 0.92f, 0.3f, 0.1f);
        return Grey(Rim(d, 0.1f, 0.9f) * (0.84f + 0.16f * Clamp01(1.4f * y + 0.5f)), Cover(d));
    }

    /// <summary>A thin ring with a faint inner fill.</summary>
    public static Color Ring(float x, float y)
    {
        float r = Length(x, y), fill = r < 0.82f ? 0.12f * Pow(r / 0.82f, 3) : 0;
        return White(Clamp01(Clamp01((0.11f - Abs(r - 0.82f)) / 0.07f) + fill));
    }

    public static Color Paw(float x, float y)
    {
        float outer = Min(Ellipse(x + 0.58f, y - 0.16f, 0.17f, 0.21f), Ellipse(x - 0.58f, y - 0.16f, 0.17f, 0.21f));
        float inner = Min(Ellipse(x + 0.21f, y - 0.5f, 0.18f, 0.22f), Ellipse(x - 0.21f, y - 0.5f, 0.18f, 0.22f));
        float d = Min(Ellipse(x, y + 0.3f, 0.46f, 0.36f), Min(outer, inner));
        return Grey(Lit(x, y, 0.82f) * Rim(d, 0.08f, 0.88f), Cover(d));
    }

    /// <summary>A soap bubble with a glint.</summary>
    public static Color Bubble(float x, float y)
    {
        float r = Length(x, y);
        float qx = 0.707f * (x + 0.4f);
        float qy = 0.707f * (y - 0.38f);
        float p = (qx - qy) / 0.11f;
        float q = (qx + qy) / 0.27f;
        float glint = Max(Clamp01(4 * (1 - p * p - q * q)), Cover(Length(x + 0.1f, y - 0.64f) - 0.075f));
        float alpha = Cover(r - 0.92f) * Max(0.16f + 0.7f * Maths.Smooth((r - 0.6f) / 0.32f), 0.95f * glint);
        return Grey(Max(1 - 0.24f * Maths.Smooth((r - 0.7f) / 0.22f), glint), alpha);
    }

    /// <summary>A thought: a pale disc with a darker line around it,
    /// so that it shows before any wall, and two drops that lead down to whoever has the thought.</summary>
    public static Color Thought(float x, float y)
    {
        float d = Min(Length(x, y - 0.16f) - 0.76f, Min(Length(x + 0.3f, y + 0.74f) - 0.13f, Length(x + 0.46f, y + 0.9f) - 0.07f));
        return Color.Lerp(new(1, 0.98f, 0.94f), new(0.55f, 0.4f, 0.5f), Clamp01((d + 0.075f) / SoftEdge)).With(Cover(d));
    }

    public static Color Star(float x, float y)
    {
        float d = Star5(x, y + 0.06f, 0.8f, 0.48f) - 0.1f;
        return Grey(Lit(x, y, 0.8f) * Rim(d, 0.1f, 0.86f), Cover(d));
    }

    public static Color Heart(float x, float y)
    {
        float d = 1.55f * HeartGap(x / 1.55f, y / 1.55f + 0.5f);
        return Grey(Lit(x, y, 0.82f) * Rim(d, 0.1f, 0.88f), Cover(d));
    }

    /// <summary>A curl of steam that thins upwards.</summary>
    public static Color Wisp(float x, float y)
    {
        float d = 9;
        for (int i = 1; i < WispPoints; i++)
            d = Min(d, Capsule(x, y, wisp[i - 1].X, wisp[i - 1].Y, wisp[i].X, wisp[i].Y) - (0.21f - 0.13f * i / (WispPoints - 1)));
        return Grey(0.8f + 0.2f * Clamp01(-d / 0.07f), Clamp01(0.5f - d / WispEdge) * Clamp01((1 - Abs(y)) / WispFades));
    }

    /// <summary>A shaft of light that stands on the floor.</summary>
    public static Color Beam(float x, float y)
    {
        float across = Pow(Clamp01(1 - Abs(x) / 0.32f), 1.5f);
        return White(across * Clamp01((1 - y) / 1.3f) * Clamp01((y + 1) / 0.2f));
    }

    /// <summary>A crisp: round, a little bent, with a browner rim.</summary>
    public static Color Crisp(float x, float y)
    {
        float far = Length(x, y * 1.12f) - 0.05f * Sin(3 * Atan2(y, x));
        float tone = 1 - 0.22f * Clamp01((far - 0.58f) / 0.12f) + 0.1f * Clamp01((0.2f - Length(x + 0.25f, y - 0.25f)) / 0.1f);
        return Grey(tone, Clamp01((0.88f - far) / 0.06f));
    }

    /// <summary>Sunbeams: a bright middle with twelve beams round it.</summary>
    public static Color Rays(float x, float y)
    {
        float far = Length(x, y), beam = Clamp01(0.5f + 2.5f * far * Cos(12 * Atan2(y, x)));
        return White(Max(beam * Clamp01((1 - far) / 0.35f), Clamp01((0.52f - far) / 0.1f)));
    }

    public static Color Dot(float x, float y) => White(Clamp01((0.85f - Length(x, y)) / 0.12f));

    /// <summary>Light that thins out to nothing.</summary>
    public static Color Glow(float x, float y)
    {
        float left = Clamp01(1 - Length(x, y));
        return White(left * left * (3 - 2 * left));
    }

    // Signed distances: negative inside a shape.

    static float Length(float x, float y) => Sqrt(x * x + y * y);

    static float Cover(float d) => Clamp01(0.5f - d / SoftEdge);

    // Light from the upper left, and a darker band inside the outline.
    static float Lit(float x, float y, float low) => low + (1 - low) * Clamp01(0.4f * (y - x) + 0.5f);
    static float Rim(float d, float band, float low) => low + (1 - low) * Clamp01(-d / band);

    static float Ellipse(float x, float y, float rx, float ry) => Min(rx, ry) * (Length(x / rx, y / ry) - 1);

    static float RoundBox(float x, float y, float halfX, float halfY, float r)
    {
        float qx = Abs(x) - halfX + r, qy = Abs(y) - halfY + r;
        return Min(Max(qx, qy), 0) + Length(Max(qx, 0), Max(qy, 0)) - r;
    }

    static float Capsule(float x, float y, float ax, float ay, float bx, float by)
    {
        float dx = bx - ax;
        float dy = by - ay;
        float h = Clamp01(((x - ax) * dx + (y - ay) * dy) / Max(dx * dx + dy * dy, 0.0001f));
        return Length(x - ax - h * dx, y - ay - h * dy);
    }

    static float UnevenCapsule(float x, float y, float r1, float r2, float h)
    {
        float px = Abs(x), b = (r1 - r2) / h, a = Sqrt(1 - b * b), k = a * y - b * px;
        if (k < 0) return Length(px, y) - r1;
        return k > a * h ? Length(px, y - h) - r2 : b * y + a * px - r1;
    }

    static float Star5(float x, float y, float r, float inner)
    {
        Vector2 k1 = new(0.809017f, -0.58778524f), k2 = new(-0.809017f, -0.58778524f), p = new(Abs(x), y);
        p -= 2 * Max(Vector2.Dot(k1, p), 0) * k1;
        p -= 2 * Max(Vector2.Dot(k2, p), 0) * k2;
        p = new(Abs(p.X), p.Y - r);
        var side = new Vector2(inner * 0.58778524f, inner * 0.809017f - 1);
        float h = Math.Clamp(Vector2.Dot(p, side) / Vector2.Dot(side, side), 0, r);
        float d = (p - side * h).Length();
        return p.Y * side.X - p.X * side.Y < 0 ? -d : d;
    }

    static float HeartGap(float x, float y)
    {
        float px = Abs(x);
        if (px + y > 1) return Length(px - 0.25f, y - 0.75f) - 0.35355f;
        float m = Max(px + y, 0) / 2;
        float s = Min(px * px + (y - 1) * (y - 1), (px - m) * (px - m) + (y - m) * (y - m));
        return px - y < 0 ? -Sqrt(s) : Sqrt(s);
    }

    // The middle line of the steam: a wavering stem that ends in an arc.
    // As steam rises: to one side, and to the other.
    static Vector2 Curl(float share) => new(-0.24f * Sin(2 * PI * share), 1.7f * share - 0.85f);

    static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    static Color White(float alpha) => new(1, 1, 1, alpha);
    static Color Grey(float tone, float alpha) => new(tone, tone, tone, alpha);
}
