namespace Pennyway.Content;

/// <summary>What the makers of goods keep on their bench: shapes that many families need.</summary>
static class Bench
{
    /// <summary>Builds a part around the origin and puts it somewhere, turned by degrees.</summary>
    public static void Put(this Geo g, Vector3 at, Vector3 degrees, Action<Geo> part, float scale = 1)
    {
        using var here = g.Placed(at, degrees, scale);
        part(g);
    }

    /// <summary>A ball pressed into any of three directions.</summary>
    public static void Egg(this Geo g, float x, float y, float z, float wide, float high, float deep, int detail = 1, float turn = 0) =>
        g.Ball(V(x, y, z), V(wide, high, deep), detail, 0, turn == 0 ? null : Maths.Euler(0, 0, turn));

    /// <summary>A smooth ball of eighty triangles: heads and what else is looked at.</summary>
    public static void Globe(this Geo g, float x, float y, float z, float width, float height, float depth)
    {
        if (g.Coarse)
        {
            g.Egg(x, y, z, width, height, depth);
            return;
        }
        ReadOnlySpan<float> pairs =
        [
            0, -height, width * 0.59f, -height * 0.81f, width * 0.95f, -height * 0.31f,
            width * 0.95f, height * 0.31f, width * 0.59f, height * 0.81f, 0, height,
        ];
        g.Lathe(V(x, y, z), pairs, 10, 1, depth / width);
    }

    /// <summary>A belly, a muzzle, a patch: only what bulges out to the front.</summary>
    public static void Patch(this Geo g, float x, float y, float z, float width, float height, float depth) =>
        g.Shell(V(x, y, z), V(width, height, depth), Quaternion.Identity, g.Skin!, Ahead, g.Coarse ? 6 : 10);

    /// <summary>Something turned that lies along x: radius and place by turns, from left to right.</summary>
    public static void AddRolled(this Geo g, ReadOnlySpan<float> pairs, int sides = 12, float height = 1, float depth = 1)
    {
        using var here = g.Placed(default, V(0, 0, -90));
        g.Lathe(default, pairs, sides, height, depth);
    }

    /// <summary>Something turned that lies along z: radius and place by turns, from the front to the back.</summary>
    public static void Reaching(this Geo g, ReadOnlySpan<float> pairs, int sides = 12, float width = 1, float height = 1)
    {
        using var here = g.Placed(default, V(90, 0, 0));
        g.Lathe(default, pairs, sides, width, height);
    }

    /// <summary>A lying ring; both ways round in so many pieces.</summary>
    public static void Torus(this Geo g, Vector3 center, float radius, float thick, int around = 14, int sides = 6, float flat = 1)
    {
        if (g.Coarse) (around, sides) = (8, 3);
        for (int i = 0; i < around; i++) for (int k = 0; k < sides; k++)
        {
            var (a, na) = At(i, k);
            var (b, nb) = At(i + 1, k);
            var (c, nc) = At(i + 1, k + 1);
            var (d, nd) = At(i, k + 1);
            g.Poly(na + nc, [a, b, c, d], [na, nb, nc, nd]);
        }

        (Vector3, Vector3) At(int i, int k)
        {
            var (sin, cos) = SinCos(i * 2 * PI / around);
            var (up, outwards) = SinCos((k + 0.5f) * 2 * PI / sides);
            var normal = V(cos * outwards, up, sin * outwards);
            return (center + V(cos, 0, sin) * radius + normal * V(1, flat, 1) * thick, normal);
        }
    }

    /// <summary>A bent thing of changing thickness: points and a radius for each.</summary>
    public static void Bent(this Geo g, int sides, params ReadOnlySpan<(float X, float Y, float Z, float Radius)> points)
    {
        for (int i = 0; i + 1 < points.Length; i++)
        {
            if (g.Coarse && points.Length > 3 && i % 2 == 1) continue;
            var (a, b) = (points[i], points[g.Coarse && points.Length > 3 && i + 2 < points.Length ? i + 2 : i + 1]);
            g.Tube(V(a.X, a.Y, a.Z), V(b.X, b.Y, b.Z), a.Radius, g.Coarse ? 3 : sides, b.Radius);
        }
    }

    /// <summary>A seed, a crumb, a drop of paint: two triangles that lie on a surface. `turn`: radians.</summary>
    public static void Fleck(this Geo g, Vector3 at, Vector3 outward, float width, float height, float turn = 0)
    {
        if (g.Coarse) return;

        outward = Vector3.Normalize(outward);
        var side = Vector3.Normalize(Vector3.Cross(outward, Abs(outward.Y) > 0.9f ? Vector3.UnitZ : Up));
        var up = Vector3.Cross(side, outward);
        var (sin, cos) = SinCos(turn);
        (side, up) = (side * cos + up * sin, up * cos - side * sin);
        g.Poly(outward, [at + side * width / 2, at + up * height / 2, at - side * width / 2, at - up * height / 2]);
    }

    /// <summary>Flecks side by side on the front of something round, so many degrees apart.</summary>
    public static void Dots(this Geo g, float radius, float y, int count, float degrees, float width, float height, float lean = 0)
    {
        foreach (float way in Row(count, degrees, -90)) g.Fleck(Circle(way, radius, y), Circle(way, 1, lean), width, height);
    }

    /// <summary>Flecks all over the upper half of an ellipsoid.</summary>
    public static void Strew(this Geo g, Vector3 center, Vector3 radii, int count, float width, float height, float from = 0.25f)
    {
        for (int i = 0; i < count; i++)
        {
            float up = from + (0.97f - from) * (i + 0.5f) / count, around = i * 2.4f, reach = Sqrt(1 - up * up);
            var way = V(Cos(around) * reach, up, Sin(around) * reach);
            g.Fleck(center + way * radii * 1.012f, way / radii, width, height, i * 1.7f);
        }
    }

    /// <summary>Seeds, crumbs and drops on a turned shape with this outline, between two shares of its length.</summary>
    public static void Scatter(this Geo g, Vector3 bottom, ReadOnlySpan<float> pairs, int count, float width, float height,
        float from = 0.3f, float to = 0.95f)
    {
        if (g.Coarse) return;

        int last = pairs.Length / 2 - 1;
        for (int i = 0; i < count; i++)
        {
            float part = (from + (to - from) * (i + 0.5f) / count) * last;
            int k = Math.Min((int)part, last - 1);
            part -= k;
            float radius = pairs[k * 2], foot = pairs[k * 2 + 1], wider = pairs[k * 2 + 2] - radius, higher = pairs[k * 2 + 3] - foot;
            float reach = radius + wider * part, up = foot + higher * part;
            var (sin, cos) = SinCos(i * 2.4f);
            var normal = Vector3.Normalize(V(cos * higher, -wider, sin * higher));
            g.Fleck(bottom + V(cos * reach * 0.985f, up, sin * reach * 0.985f) + normal * 0.0012f, normal, width, height, i * 1.7f);
        }
    }

    /// <summary>A flat round picture of paint that looks to the front.</summary>
    public static void Spot(this Geo g, float x, float y, float z, float width, float height, int corners = 10)
    {
        if (g.Coarse) corners = 6;
        g.Poly(Ahead, Ellipse(corners, V(x, y, z), V(0, height, 0), V(width, 0, 0)));
    }

    /// <summary>A star with five arms that looks to the front.</summary>
    public static void Star(this Geo g, Vector3 at, float half, float reach)
    {
        for (int i = 0; i < 5; i++)
            g.Put(at, V(0, 0, i * 72), arm => arm.Upright(0, [-half, 0, 0, reach, half, 0, 0, -0.008f]));
    }

    /// <summary>A flat round of paint that looks up.</summary>
    public static void Top(this Geo g, float x, float y, float z, float width, float depth, int corners = 12)
    {
        if (g.Coarse) corners = 6;
        g.Poly(Up, Ellipse(corners, V(x, y, z), V(0, 0, depth), V(width, 0, 0)));
    }

    /// <summary>The label on what lies on its back and is looked down on.</summary>
    public static void PictureUp(this Geo g, float y, float width, float depth, Print art)
    {
        var paint = g.Paint;
        g.Paint = Color.White;
        float x = width / 2, z = depth / 2;
        g.Quad(V(-x, y, -z), V(-x, y, z), V(x, y, z), V(x, y, -z), art.Surface, art.Uv);
        g.Paint = paint;
    }

    /// <summary>Two dark eyes with a glint, for toys.</summary>
    public static void Eyes(this Geo g, float apart, float y, float z, float size)
    {
        if (g.Coarse) return;

        foreach (float side in Sides)
        {
            g.Color("in").Spot(side * apart, y, z, size, size * 1.25f, 7);
            g.Color("wh").Spot(side * apart - size * 0.25f, y + size * 0.45f, z - 0.0006f, size * 0.35f, size * 0.35f, 4);
        }
    }
}
