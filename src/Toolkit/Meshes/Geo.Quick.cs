using static System.MathF;

namespace Pennyway;

// Short forms for modelling by hand: they paint with `Skin` and take plain numbers.
partial class Geo
{
    public static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Dips the brush into a pot of `Paints`, mixed with white if asked for.</summary>
    public Geo Color(string code, float toWhite = 0) => Color(Engine.Color.Lerp(Paints.Get(code), Engine.Color.White, toWhite));

    public Geo Color(Color color)
    {
        Paint = color;
        return this;
    }

    /// <summary>A part that shines after dark, in a colour of its own.</summary>
    public void Shining(string paint, float glow, Action<Geo> part)
    {
        Glow = glow;
        part(Color(paint));
        Glow = 0;
    }

    public void Poly(Vector3 outward, Span<Vector3> points, Span<Vector3> smooth = default) => Poly(points, Own, outward, smooth);

    /// <summary>An upright outline that looks to the front, or `back`, from pairs of x and y.</summary>
    public void Upright(float z, ReadOnlySpan<float> pairs, bool back = false)
    {
        Span<Vector3> outline = stackalloc Vector3[pairs.Length / 2];
        for (int i = 0; i < outline.Length; i++) outline[i] = new(pairs[i * 2], pairs[i * 2 + 1], z);
        Poly(back ? Vector3.UnitZ : Ahead, outline);
    }

    /// <summary>A lying outline that looks up, from pairs of x and z.</summary>
    public void Lying(float y, ReadOnlySpan<float> pairs)
    {
        Span<Vector3> outline = stackalloc Vector3[pairs.Length / 2];
        for (int i = 0; i < outline.Length; i++) outline[i] = new(pairs[i * 2], y, pairs[i * 2 + 1]);
        Poly(Vector3.UnitY, outline);
    }

    /// <summary>An upright rectangle that looks to the front.</summary>
    public void Pane(float from, float to, float low, float high, float z) =>
        Poly(-Vector3.UnitZ, [new(from, low, z), new(from, high, z), new(to, high, z), new(to, low, z)]);

    /// <summary>An upright rectangle on the left wall, or the right one if it looks to -1, lit as if it looked to `lit`.</summary>
    public void SidePane(float near, float far, float low, float high, float x, float looks, Vector3 lit) =>
        Poly(new(looks, 0, 0), [new(x, low, near), new(x, high, near), new(x, high, far), new(x, low, far)], [lit, lit, lit, lit]);

    /// <summary>A flat rectangle that lies and looks up.</summary>
    public void Tile(float from, float to, float near, float far, float y) =>
        Poly(Vector3.UnitY, [new(from, y, near), new(from, y, far), new(to, y, far), new(to, y, near)]);

    public void Box(Vector3 center, Vector3 size, float bevel = 0, Quaternion? turn = null) =>
        Box(center, size, turn ?? Quaternion.Identity, Own, bevel);

    public void Box(float x, float y, float z, float width, float height, float depth, float bevel = 0, float yaw = 0) =>
        Box(new(x, y, z), new(width, height, depth), Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * PI / 180), Own, bevel);

    static readonly Color heart = new(1, 0.8f, 0.3f);

    /// <summary>A little open flower with a golden heart; cheaper than a ball, and never mistaken for a gem.
    /// `through`: seen from behind as well.</summary>
    public void Blossom(Vector3 at, float radius, Vector3 facing, bool through = false)
    {
        Vector3 outward = Vector3.Normalize(facing);
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outward));
        Vector3 up = Vector3.Cross(outward, right);
        Span<Vector3> rim = stackalloc Vector3[6];
        Blooming = true;
        for (int i = 0; i < 6; i++) rim[i] = at + (right * Cos(i * PI / 3 + at.X * 9) + up * Sin(i * PI / 3 + at.X * 9)) * radius;
        Poly(outward, rim);
        Poly(-outward, rim);
        var (petal, middle) = (Paint, at + outward * (radius * 0.1f));
        Paint = petal.B < 0.5f ? Engine.Color.Lerp(heart, new(0.75f, 0.35f, 0.2f), 0.5f) : heart;
        float r = radius * 0.42f;
        Poly(outward, [middle + right * r, middle + up * r, middle - right * r, middle - up * r]);
        middle -= outward * (radius * 0.2f);
        if (through) Poly(-outward, [middle + right * r, middle + up * r, middle - right * r, middle - up * r]);
        (Paint, Blooming) = (petal, false);
    }

    /// <summary>Five round petals that open towards `facing`, for close-ups:
    /// deeper in colour towards the heart, paler at their tips.</summary>
    public void Petals(Vector3 at, float size, Vector3 facing, string heart)
    {
        Vector3 outward = Vector3.Normalize(facing);
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outward));
        Vector3 up = Vector3.Cross(outward, right);
        var (petal, glow) = (Paint, Bloom.Traced(Glow));
        Color deep = Engine.Color.Lerp(petal, Paints.Get(heart), 0.55f) with { A = glow };
        Color tip = Engine.Color.Lerp(petal, Engine.Color.White, 0.3f) with { A = glow };
        Color side = petal with { A = glow };
        ReadOnlySpan<Color> tones = [deep, side, side, tip, tip, tip, side, side];
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = SinCos(at.X * 40 + i * FullTurn / 5);
            Vector3 along = (right * sin + up * cos) * size;
            Vector3 aside = (right * cos - up * sin) * size;
            Vector3 lift = outward * (0.3f * size);
            AddShaded(outward,
                [at, Rim(0.32f, -0.34f), Rim(0.64f, -0.47f), Rim(0.9f, -0.3f), Rim(1, 0), Rim(0.9f, 0.3f), Rim(0.64f, 0.47f), Rim(0.32f, 0.34f)],
                tones);

            Vector3 Rim(float far, float width) => at + far * along + width * aside + far * lift;
        }
        Vector3 middle = at + outward * (0.14f * size);
        Span<Vector3> disc = stackalloc Vector3[8];
        for (int i = 0; i < disc.Length; i++)
        {
            var (sin, cos) = SinCos(i * FullTurn / disc.Length);
            disc[i] = middle + (right * sin + up * cos) * (0.27f * size);
        }
        Blooming = true;
        Color(heart).Poly(outward, disc);
        (Paint, Blooming) = (petal, false);
    }

    /// <summary>Turned shape from radius, height pairs. A width or depth other than 1 squashes the round.
    /// `art` is printed on one segment of the profile, over the front half.</summary>
    public void Lathe(Vector3 bottom, ReadOnlySpan<float> pairs, int sides = 12, float width = 1, float depth = 1,
        Print? art = null, int segment = -1)
    {
        Span<Vector2> whole = new Vector2[pairs.Length / 2], profile = new Vector2[whole.Length];
        Span<int> from = new int[whole.Length];
        for (int i = 0; i < whole.Length; i++) whole[i] = new(pairs[i * 2], pairs[i * 2 + 1]);
        int count = 0;
        for (int i = 0; i < whole.Length; i++)
            if (!Coarse || Shapes(whole, i, count > 0 ? profile[count - 1] : default)) (profile[count], from[count++]) = (whole[i], i);
        if (Coarse) sides = Math.Min(sides, CoarseSides);

        int half = sides / 4;                                          // printed facets left and right of the middle one
        float start = -PI / 2 - PI / sides;                            // facet 0 looks to the front
        for (int i = 0; i < sides; i++)
        {
            int side = i > sides / 2 ? i - sides : i;
            for (int k = 0; k + 1 < count; k++)
            {
                if (art is not { } print || from[k] > segment || segment >= from[k + 1] || Abs(side) > half)
                {
                    Facet(bottom, profile[..count], k, i, sides, start, width, depth, Own, default);
                    continue;
                }
                float left = Across(side - 0.5f), right = Across(side + 0.5f);
                var paint = Paint;
                Paint = Engine.Color.White;                               // the picture brings its own colours
                Facet(bottom, profile[..count], k, i, sides, start, width, depth, print.Surface,
                    [print.At(left, 0), print.At(left, 1), print.At(right, 1), print.At(right, 0)]);
                Paint = paint;
            }
        }

        // straight onto the round, so that the picture isn't pressed together as seen from the front
        float Across(float facet) => 0.5f + 0.5f * Sin(Math.Clamp(facet * FullTurn / sides, -PI / 2, PI / 2));
    }

    /// <summary>Turned on the lathe around the origin: radius and height by turns.</summary>
    public void Lathe(ReadOnlySpan<float> pairs, int sides = 12, float width = 1, float depth = 1, Print? art = null, int segment = -1) =>
        Lathe(default(Vector3), pairs, sides, width, depth, art, segment);

    /// <summary>Turned on the lathe around the origin, its outline in shares of its radius and height.</summary>
    public void Lathe(float radius, float height, ReadOnlySpan<float> shares, int sides = 12, Print? art = null, int segment = -1) =>
        Lathe(default, radius, height, shares, sides, art, segment);

    public void Lathe(Vector3 bottom, float radius, float height, ReadOnlySpan<float> shares, int sides = 12,
        Print? art = null, int segment = -1) =>
        Lathe(bottom, Scaled(shares, radius, height), sides, 1, 1, art, segment);

    /// <summary>Makes measures of shares: each number times its own measure, by turns.</summary>
    public static float[] Scaled(ReadOnlySpan<float> shares, params ReadOnlySpan<float> measures)
    {
        var scaled = new float[shares.Length];
        for (int i = 0; i < scaled.Length; i++) scaled[i] = shares[i] * measures[i % measures.Length];
        return scaled;
    }

    /// <summary>Soft pack around the origin; its rings in shares of its height, half width and half depth.</summary>
    public void Loft(float high, float wide, float deep, ReadOnlySpan<float> shares, float boxy = 2, int sides = 12, Print? art = null) =>
        Loft(default, Scaled(shares, high, wide, deep), boxy, sides, art);

    /// <summary>Soft pack: rings of height, half width and half depth; `boxy` 2 is round, 5 nearly square.
    /// `art` is printed on the front and once more on the back.</summary>
    public void Loft(Vector3 center, ReadOnlySpan<float> rings, float boxy = 2, int sides = 12, Print? art = null)
    {
        int count = rings.Length / 3;
        var ring = new Vector3[count];
        for (int i = 0; i < count; i++) ring[i] = new(rings[i * 3 + 1], rings[i * 3], rings[i * 3 + 2]);
        if (Coarse)
        {
            sides = Math.Min(sides, CoarseSides);
            if (count > 4) ring = [ring[0], ring[count / 3], ring[count * 2 / 3], ring[^1]];
            count = ring.Length;
        }
        float wide = 0;
        foreach (var r in ring) wide = Max(wide, r.X);

        var paint = Paint;
        var surface = art?.Surface ?? Own;
        if (art != null) Paint = Engine.Color.White;
        for (int i = 0; i + 1 < count; i++)
            for (int k = 0; k < sides; k++)
            {
                bool back = Sin((k + 1) * FullTurn / sides) > 0.01f;
                var (a, na, ua) = At(i, k, back);
                var (b, nb, ub) = At(i + 1, k, back);
                var (c, nc, uc) = At(i + 1, k + 1, back);
                var (d, nd, ud) = At(i, k + 1, back);
                Poly([a, b, c, d], surface, na + nb + nc + nd, [na, nb, nc, nd], art == null ? default : [ua, ub, uc, ud]);
            }
        Span<Vector3> lid = new Vector3[sides];
        Span<Vector2> lidUv = art == null ? default : new Vector2[sides];
        for (int k = 0; k < sides; k++)
        {
            var (point, _, uv) = At(count - 1, k);
            lid[k] = point;
            if (art != null) lidUv[k] = uv;
        }
        Poly(lid, surface, Vector3.UnitY, default, lidUv);
        Paint = paint;

        (Vector3, Vector3, Vector2) At(int i, int k, bool back = false)
        {
            var (sin, cos) = SinCos((k + 0.5f) * FullTurn / sides);
            float x = Power(cos, 2 / boxy), z = Power(sin, 2 / boxy);
            Vector3 here = ring[i];
            Vector3 below = ring[Math.Max(i - 1, 0)];
            Vector3 above = ring[Math.Min(i + 1, count - 1)];
            float slope = (above.Z - below.Z) / Max(above.Y - below.Y, 1e-4f);
            var normal = Unit(new(Power(x, boxy - 1) / Max(here.X, 0.004f), 0, Power(z, boxy - 1) / Max(here.Z, 0.004f)));
            normal = Unit(normal - new Vector3(0, Math.Clamp(slope, -2, 2), 0));
            var uv = art?.At(0.5f + (back ? -x : x) * here.X / wide / 2, (here.Y - ring[0].Y) / (ring[count - 1].Y - ring[0].Y)) ?? default;
            return (center + new Vector3(x * here.X, here.Y, z * here.Z), normal, uv);
        }
        static float Power(float value, float power) => CopySign(Pow(Abs(value), power), value);
    }

    /// <summary>Round bar; a thin one is left open at its ends.</summary>
    public void Tube(Vector3 a, Vector3 b, float radius, int sides = 6, float radiusB = -1) =>
        Tube(a, b, radius, Own, sides, radiusB, !Coarse && radius >= 0.02f);

    /// <summary>A bar from point to point, mitred at its bends. One that ends where it began is a ring.</summary>
    public void Path(float radius, int sides, params ReadOnlySpan<Vector3> points)
    {
        if (Coarse) sides = Math.Min(sides, CoarseSides);
        int last = points.Length - 1;
        bool ring = last > 2 && points[0] == points[last];
        Vector3 before = default, aside = default;
        for (int i = 0; i < last; i++)
        {
            Vector3 a = points[i], b = points[i + 1], along = Unit(b - a);
            if (along == Vector3.Zero) continue;
            aside = before == default || Vector3.Dot(before, along) < -0.99f ? Across(along) : TurnedAlong(aside, before, along);
            before = along;
            var from = i > 0 || ring ? Miter(points[i > 0 ? i - 1 : last - 1], a, b, radius) : default;
            var to = i + 1 < last || ring ? Miter(a, b, points[i + 1 < last ? i + 2 : 1], radius) : default;
            Bar(a, b, radius, sides, aside, from, to);
        }
    }

    // Cut at both ends by planes that look along those ways; square where there is none.
    void Bar(Vector3 a, Vector3 b, float radius, int sides, Vector3 aside, Vector3 from, Vector3 to)
    {
        var along = Unit(b - a);
        var over = Vector3.Cross(aside, along);
        Span<Vector3> around = new Vector3[sides], start = new Vector3[sides], end = new Vector3[sides];
        for (int i = 0; i < sides; i++)
        {
            var way = Around(i, sides);
            around[i] = aside * way.X + over * way.Z;
            (start[i], end[i]) = (a + Cut(around[i], from), b + Cut(around[i], to));
        }
        for (int i = 0; i < sides; i++)
        {
            int next = (i + 1) % sides;
            Vector3 p = around[i], q = around[next];
            Poly([start[i], end[i], end[next], start[next]], Own, (p + q) / 2, [p, p, q, q]);
        }
        if (Coarse || radius < 0.02f) return;
        if (from == default) Poly(start, Own, -along);
        if (to == default) Poly(end, Own, along);

        Vector3 Cut(Vector3 way, Vector3 plane) =>
            radius * (plane == default ? way : way - along * (Vector3.Dot(way, plane) / Vector3.Dot(along, plane)));
    }

    // The way that the cut between two bars looks; none where it would be longer than half a bar.
    static Vector3 Miter(Vector3 a, Vector3 b, Vector3 c, float radius)
    {
        Vector3 first = Unit(b - a), middle = Unit(first + Unit(c - b));
        float straight = Vector3.Dot(first, middle), shortest = Min(Vector3.Distance(a, b), Vector3.Distance(b, c));
        return radius * Sqrt(Max(0, 1 - straight * straight)) <= straight * shortest / 2 ? middle : default;
    }

    // What stood square to one way, turned with it to the next.
    static Vector3 TurnedAlong(Vector3 aside, Vector3 before, Vector3 along) =>
        Unit(aside - (before + along) * (Vector3.Dot(aside, along) / (1 + Vector3.Dot(before, along))));

    /// <summary>A bar that bends softly through its points, without a seam; the last radius may differ.</summary>
    public void Bent(float radius, int sides, float end, params ReadOnlySpan<Vector3> points)
    {
        if (Coarse || points.Length < 3)
        {
            Path(radius, sides, points);
            return;
        }
        const int pieces = 6;                                             // from point to point
        int rings = (points.Length - 1) * pieces;
        Span<Vector3> before = new Vector3[sides], now = new Vector3[sides];
        Vector3 last = default, aside = default;
        for (int i = 0; i <= rings; i++)
        {
            int k = Math.Min(i / pieces, points.Length - 2);
            float t = (float)i / pieces - k;
            Vector3 a = points[k];
            Vector3 b = points[k + 1];
            Vector3 from = (b - points[Math.Max(k - 1, 0)]) / 2;
            Vector3 to = (points[Math.Min(k + 2, points.Length - 1)] - a) / 2;
            var middle = Vector3.Lerp(a, b, t * t * (3 - 2 * t)) + from * (t * (1 - t) * (1 - t)) - to * (t * t * (1 - t));
            var along = Unit((b - a) * (6 * t * (1 - t)) + from * ((1 - t) * (1 - 3 * t)) + to * (t * (3 * t - 2)));
            aside = i == 0 ? Across(along) : Unit(aside - along * Vector3.Dot(aside, along));
            var over = Vector3.Cross(along, aside);
            for (int j = 0; j < sides; j++)
            {
                var (sin, cos) = SinCos(j * FullTurn / sides);
                now[j] = aside * cos + over * sin;
            }
            float thick = radius + (end - radius) * i / rings;
            float was = radius + (end - radius) * Math.Max(i - 1, 0) / rings;
            for (int j = 0; j < sides && i > 0; j++)
            {
                Vector3 p = before[j], q = before[(j + 1) % sides], r = now[(j + 1) % sides], s = now[j];
                Poly([last + p * was, last + q * was, middle + r * thick, middle + s * thick], Own, p + q + r + s, [p, q, r, s]);
            }
            now.CopyTo(before);
            last = middle;
        }
    }

    /// <summary>Ellipsoid; the place is the seed of its lumps, so no two bushes are alike.</summary>
    public void Ball(Vector3 center, Vector3 radii, int detail = 1, float lumps = 0, Quaternion? turn = null) =>
        Sphere(center, radii, turn ?? Quaternion.Identity, Own, detail, lumps, (int)(center.X * 977 + center.Y * 331 + center.Z * 131));

    public void Ball(float x, float y, float z, float radius, int detail = 1) => Ball(new(x, y, z), new Vector3(radius), detail);

    /// <summary>Flat outline (x, y pairs, convex) between two depths.</summary>
    public void Prism(float z0, float z1, params ReadOnlySpan<float> pairs)
    {
        Span<Vector2> outline = stackalloc Vector2[pairs.Length / 2];
        for (int i = 0; i < outline.Length; i++) outline[i] = new(pairs[i * 2], pairs[i * 2 + 1]);
        Extrude(outline, z0, z1, Own);
    }

    /// <summary>Flat picture, seen from the front (-z) or the back.</summary>
    public void Picture(float x, float y, float z, float width, float height, Print art, bool back = false)
    {
        float side = back ? -width / 2 : width / 2;
        var paint = Paint;
        Paint = Engine.Color.White;
        var (left, right, low, high) = (x - side, x + side, y - height / 2, y + height / 2);
        Quad(new(left, low, z), new(left, high, z), new(right, high, z), new(right, low, z), art.Surface, art.Uv);
        Paint = paint;
    }
}
