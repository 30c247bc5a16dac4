/*
 * Turns simple solids into triangles for the mesh that the builder collects. Shapes with flat
 * faces work out corners and an outward direction and hand them to `Poly`; coils, balls and shells
 * add their corners with `Round` and join them by index with `Facing`. Turned outlines go from
 * `Lathe` through `Facet`, which asks `Slope` and `Bend` for the light at each corner. Many shapes
 * read `Coarse` when they are called and then save on sides, bevels or rows, so it has to be set
 * before the first shape.
 */
using System.Runtime.InteropServices;
using static System.MathF;

namespace Pennyway;

// The shapes props are made of. y is up; fronts face -z.
partial class Geo
{
    const float FullTurn = 2 * PI;
    const int CoarseSides = 6;
    /// <summary>
    /// 0.6 is the cosine of about 53 degrees: parts that turn by less are blended, parts that turn
    /// by more keep a hard edge.
    /// </summary>
    const float SharpCorner = 0.6f;                                       // cosine from which two parts of an outline make one curve

    public void Box(Vector3 center, Vector3 size, Surface surface, float bevel = 0) =>
        Box(center, size, Quaternion.Identity, surface, bevel);

    /// <summary>Box with chamfered edges and corners.</summary>
    public void Box(Vector3 center, Vector3 size, Quaternion rotation, Surface surface, float bevel = 0)
    {
        var half = size / 2;
        bool straight = rotation.IsIdentity;
        // The cap at 0.45 of the smallest half keeps `inner` above zero, so opposite bevels never
        // meet. Size (1, 0.2, 1) with bevel 0.2 has halves 0.5, 0.1, 0.5, so b becomes 0.045 and
        // inner is (0.455, 0.055, 0.455).
        float b = Coarse || bevel < BevelFloor ? 0 : Min(bevel, 0.45f * Min(half.X, Min(half.Y, half.Z)));
        var inner = half - new Vector3(b);

        for (int e = 0; e < 3; e++)
        {
            // `e` is the axis the face looks along, `u` and `w` are the other two. Each face is
            // pulled in by the bevel along those two only, which leaves the gaps that the strips
            // and corner triangles fill.
            int u = (e + 1) % 3, w = (e + 2) % 3;
            for (int f = -1; f <= 1; f += 2)
            {
                // Both signs of `f` list their corners in the same order, so the winding alone
                // can't tell front from back; the outward direction does.
                Poly([Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)], surface, Out(e, f, u, 0));

                Vector3 Corner(int i, int j) => Point(e, f * half[e], u, i * inner[u], w, j * inner[w]);
            }
        }
        // Without a bevel the six faces already meet at the edges, and the strips below would have
        // no width.
        if (b <= 0.0001f) return;

        // `t` is the axis an edge runs along, and `p` and `q` pick one of the four edges along it:
        // 3 times 4 gives the 12 strips.
        for (int t = 2; t >= 0; t--)
        {
            int u = t == 0 ? 1 : 0, v = t == 2 ? 1 : 2;
            for (int p = -1; p <= 1; p += 2)
                for (int q = -1; q <= 1; q += 2)
                {
                    // The strip joins the rim of the `u` face to the rim of the `v` face. When
                    // smoothed, each rim takes the normal of the face it touches, so the light
                    // runs over the edge without a step.
                    Poly([OnOne(-1), OnOne(1), OnOther(1), OnOther(-1)], surface, Out(u, p, v, q),
                        Smoothed ? [Out(u, p, v, 0), Out(u, p, v, 0), Out(u, 0, v, q), Out(u, 0, v, q)] : default(Vector3[]));

                    Vector3 OnOne(int end) => Point(u, p * half[u], v, q * inner[v], t, end * inner[t]);
                    Vector3 OnOther(int end) => Point(u, p * inner[u], v, q * half[v], t, end * inner[t]);
                }
        }
        for (int x = -1; x <= 1; x += 2)
            for (int y = -1; y <= 1; y += 2)
                for (int z = -1; z <= 1; z += 2)
                {
                    var onX = Point(0, x * half.X, 1, y * inner.Y, 2, z * inner.Z);
                    var onY = Point(0, x * inner.X, 1, y * half.Y, 2, z * inner.Z);
                    var onZ = Point(0, x * inner.X, 1, y * inner.Y, 2, z * half.Z);
                    // Each corner is closed by one triangle, with one point on the rim of each of
                    // the three faces. The normals must stay in the order onX, onY, onZ.
                    Poly([onX, onY, onZ], surface, Vector3.Transform(new(x, y, z), rotation),
                        Smoothed ? [Out(0, x, 1, 0), Out(1, y, 0, 0), Out(2, z, 0, 0)] : default(Vector3[]));
                }

        Vector3 Point(int i, float a, int j, float b, int k, float c) => center + Turned(Axes(i, a, j, b, k, c));
        // The axes 0, 1 and 2 add up to 3, so 3 - i - j is the one left over: 0 and 2 leave 1. The
        // result is a direction, hence no `center`, and it isn't of unit length when both a and b
        // are set.
        Vector3 Out(int i, float a, int j, float b) => Turned(Axes(i, a, j, b, 3 - i - j, 0));
        Vector3 Turned(Vector3 point) => straight ? point : Vector3.Transform(point, rotation);
        static Vector3 Axes(int i, float a, int j, float b, int k, float c)
        {
            // i, j and k must all differ, or one axis would stay zero and another be written
            // twice.
            Vector3 result = default;
            (result[i], result[j], result[k]) = (a, b, c);
            return result;
        }
    }

    /// <summary>Prism of a convex outline between two depths.</summary>
    public void Extrude(ReadOnlySpan<Vector2> outline, float zFront, float zBack, Surface surface)
    {
        // The mean of the points lies inside a convex outline, so the way from it to the middle of
        // an edge points out of the solid. In a unit square the edge at x = 1 gives (1, 0.5) -
        // (0.5, 0.5) = (0.5, 0). A hollow outline could break this.
        var center = Vector2.Zero;
        foreach (var point in outline) center += point / outline.Length;

        // Up to 64 points live on the stack; longer outlines go to the heap so that they can't
        // exhaust it.
        Span<Vector3> cap = outline.Length <= 64 ? stackalloc Vector3[outline.Length] : new Vector3[outline.Length];
        for (int i = 0; i < cap.Length; i++) cap[i] = new(outline[i], zFront);
        // The front cap faces -z and the back cap +z whatever the depths are, so `zFront` has to
        // be the smaller one.
        Poly(cap, surface, -Vector3.UnitZ);
        for (int i = 0; i < cap.Length; i++) cap[i] = new(outline[i], zBack);
        Poly(cap, surface, Vector3.UnitZ);
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Length];
            Poly([new(a, zFront), new(b, zFront), new(b, zBack), new(a, zBack)], surface, new((a + b) / 2 - center, 0));
        }
    }

    /// <summary>Upright cylinder or cone that stands on `bottom`; it has a lid but no floor.</summary>
    public void Cylinder(Vector3 bottom, float radius, float height, Surface surface, int sides = 10, float topRadius = -1)
    {
        // Any negative value means "as wide as below"; 0 is a real radius and makes a pointed
        // cone.
        if (topRadius < 0) topRadius = radius;
        if (Coarse) sides = Math.Min(sides, CoarseSides);
        Span<Vector3> lid = sides <= 64 ? stackalloc Vector3[sides] : new Vector3[sides];
        for (int i = 0; i < sides; i++)
        {
            Vector3 a = Around(i, sides), b = Around(i + 1, sides), top = new(0, height, 0);
            // Each corner's normal is its own direction from the axis. Neighbouring sides agree on
            // it at their shared edge, so the wall looks round.
            Poly([bottom + a * radius, bottom + a * topRadius + top, bottom + b * topRadius + top, bottom + b * radius],
                surface, (a + b) / 2, [a, a, b, b]);
            lid[i] = bottom + a * topRadius + top;
        }
        Poly(lid, surface, Vector3.UnitY);
    }

    /// <summary>Round bar from a to b, closed at both ends.</summary>
    public void Tube(Vector3 a, Vector3 b, float radius, Surface surface, int sides = 10, float radiusB = -1) =>
        Tube(a, b, radius, surface, sides, radiusB, !Coarse);

    /// <summary>
    /// `closed` is the caller's choice here, while the public overload leaves the ends open in a
    /// coarse model.
    /// </summary>
    void Tube(Vector3 a, Vector3 b, float radius, Surface surface, int sides, float radiusB, bool closed)
    {
        if (radiusB < 0) radiusB = radius;
        if (Coarse) sides = Math.Min(sides, CoarseSides);
        var along = Unit(b - a);
        var u = Across(along);
        var v = Vector3.Cross(u, along);
        Span<Vector3> start = sides <= 64 ? stackalloc Vector3[sides] : new Vector3[sides];
        Span<Vector3> end = sides <= 64 ? stackalloc Vector3[sides] : new Vector3[sides];
        for (int i = 0; i < sides; i++)
        {
            Vector3 p = Around(i, sides), q = Around(i + 1, sides);
            // `Around` gives a circle in the xz plane; its x and z are laid onto `u` and `v`,
            // which are square to the bar.
            p = u * p.X + v * p.Z;
            q = u * q.X + v * q.Z;
            Poly([a + p * radius, b + p * radiusB, b + q * radiusB, a + q * radius], surface, (p + q) / 2, [p, p, q, q]);
            (start[i], end[i]) = (a + p * radius, b + p * radiusB);
        }
        if (!closed) return;
        Poly(start, surface, -along);
        Poly(end, surface, along);
    }

    /// <summary>Coil of round wire, open at its ends.</summary>
    public void Helix(Vector3 start, Vector3 axis, float radius, float length, float turns, float wire, Surface surface,
        int perTurn = 8, int sides = 5)
    {
        axis = Unit(axis);
        var u = Across(axis);
        var v = Unit(Vector3.Cross(axis, u));
        // A quarter turn at least, also for zero or negative input, keeps `total` above zero for
        // the division that gives `pitch`.
        turns = Max(turns, 0.25f);
        perTurn = Math.Max(Coarse ? Math.Min(perTurn, 5) : perTurn, 3);
        sides = Math.Max(Coarse ? 3 : sides, 3);
        // Rounded up, so a part of a turn still gets its step: 2.5 turns of 8 make 20 steps and
        // therefore 21 rings of corners.
        int steps = Math.Max(3, (int)Ceiling(turns * perTurn));
        // `pitch` is the rise per radian, not per turn, to match the tangent below, which is taken
        // by angle.
        float total = turns * FullTurn, pitch = length / total, tile = Max(surface.Tile, 0.01f);
        var list = triangles[Submesh(surface)];
        // Taken before any corner is added: the indices of this coil count from here.
        int first = vertices.Count;
        for (int k = 0; k <= steps; k++)
        {
            float part = (float)k / steps, angle = part * total;
            var outwards = u * Cos(angle) + v * Sin(angle);
            var center = start + axis * (part * length) + outwards * radius;
            // How the wire's centre moves as the angle grows: the rise along the axis plus the
            // circle's own direction, times its radius.
            var tangent = Unit(axis * pitch + (v * Cos(angle) - u * Sin(angle)) * radius);
            // `n` points away from the coil's axis at every step, so corner j stays at the same
            // place around the wire and neighbouring rings join without a twist.
            var n = Unit(outwards - tangent * Vector3.Dot(outwards, tangent));
            var b = Vector3.Cross(tangent, n);
            for (int j = 0; j < sides; j++)
            {
                var normal = n * Cos(j * FullTurn / sides) + b * Sin(j * FullTurn / sides);
                Round(center + normal * wire, normal, surface, tile);
            }
        }
        for (int k = 0; k < steps; k++)
            for (int j = 0; j < sides; j++)
            {
                // Ring k starts at first + k * sides, and `next` wraps around the wire. With 5
                // sides, k = 1 and j = 4, the corners are first + 9, first + 14, first + 5 and
                // first + 10.
                int near = first + k * sides, far = near + sides, next = (j + 1) % sides;
                Facing(list, near + j, far + j, near + next);
                Facing(list, near + next, far + j, far + next);
            }
    }

    /// <summary>Hanging cloth that faces -z: curtain, valance, tablecloth skirt. Tied back, it gathers towards x0 at `tieY`.
    /// `stripe` runs down each fold.</summary>
    public void Drape(float x0, float x1, float bottom, float top, float z, int folds, float depth, Surface surface,
        float tieY = -1, float tie = 1, int scallops = 0, float scallopDepth = 0, Color? stripe = null)
    {
        // The stripes overwrite `Paint`, so the caller's colour is kept here and put back after
        // the loop.
        var cloth = Paint;
        int columns = Coarse ? Math.Max(4, folds * 4) : Math.Max(8, folds * 8);
        int hanging = depth > 0.05f ? 20 : 10;                            // deep folds hang close by
        // The cloth counts as tied only when `tieY` lies above `bottom`. Untied it has the same
        // width all the way down, so two rows do; tied, its sides curve and need more.
        int rows = tieY <= bottom ? 2 : hanging;
        int fold = columns / Math.Max(folds, 1);
        for (int r = 0; r < rows; r++)
            for (int c = 0; c < columns; c++)
            {
                var (a, na) = At(c, r);
                var (b, nb) = At(c, r + 1);
                var (d, nd) = At(c + 1, r + 1);
                var (e, ne) = At(c + 1, r);
                // With 8 columns to a fold, (c + 5) % 8 < 2 picks columns 3 and 4, on either side
                // of the crest at half a fold. With 4 columns it picks column 2, just past the
                // crest.
                Paint = (c + 5 * fold / 8) % fold < fold / 4 ? stripe ?? cloth : cloth;      // where a fold comes forward
                Poly([a, b, d, e], surface, -Vector3.UnitZ, [na, nb, nd, ne]);
            }
        Paint = cloth;

        (Vector3, Vector3) At(int column, int row)
        {
            float a = (float)column / columns;
            // The hem is lowest in the middle of a scallop and rises by `scallopDepth` between
            // two. With 3 scallops, a = 1/6 gives `bottom` and a = 1/3 gives the full rise.
            float hem = bottom + (scallops >= 1 ? (1 - Abs(Sin(a * scallops * PI))) * scallopDepth : 0);
            // Rows share out the height between this column's hem and the top, so the scallops
            // fade upwards and the top edge stays straight.
            float y = hem + (float)row / rows * (top - hem), width = WidthAt(y);
            // Cloth drawn together bulges more: at half the width the folds are 1.4 times as deep.
            float gathered = width < 0.999f ? Mix(1.8f, 1, Math.Clamp(width, 0, 1)) : 1;
            float swing = -0.5f * gathered * depth, angle = a * folds * FullTurn;
            // The slope of z along x: the change of z with `a` over the change of x with `a`. The
            // lower bound avoids a division by zero where the cloth has no width; the sign lost to
            // Abs comes back in the normal.
            float slope = FullTurn * folds * swing * Sin(angle) / Max(Abs(width * (x1 - x0)), 0.01f);
            return (new(x0 + width * a * (x1 - x0), y, z + swing * (1 - Cos(angle))), Unit(new(x1 < x0 ? -slope : slope, 0, -1)));
        }

        // The share of the full width at a height: `tie` at `tieY`, widening towards 1 above and
        // towards 1.9 times `tie` below, so 0.3 heads for 0.57. `tieY` must lie below `top`,
        // because their distance is a divisor.
        float WidthAt(float y)
        {
            if (tieY <= bottom) return 1;
            if (y >= tieY) return Mix(tie, 1, Maths.Smooth((y - tieY) / (top - tieY)));
            return Mix(tie, Min(1, 1.9f * tie), Maths.Smooth((tieY - y) / (tieY - bottom)));
        }
    }

    /// <summary>Turned on the lathe: radius and height pairs from the bottom up, around the axis through `bottom`.</summary>
    public void Lathe(Vector3 bottom, ReadOnlySpan<Vector2> profile, Surface surface, int sides = 16)
    {
        if (sides < 1 || profile.Length < 2) return;

        if (Coarse)
        {
            sides = Math.Min(sides, CoarseSides);
            List<Vector2> thin = [];
            // The distance is measured from the last point kept, not the last one seen. Points
            // 0.02 apart lose every second one, since 0.02 is too near and 0.04 is enough.
            for (int i = 0; i < profile.Length; i++) if (Shapes(profile, i, thin.Count > 0 ? thin[^1] : default)) thin.Add(profile[i]);
            // The span looks straight into the list's storage, so nothing may be added to `thin`
            // from here on.
            profile = CollectionsMarshal.AsSpan(thin);
        }
        for (int i = 0; i < sides; i++)
            for (int k = 0; k + 1 < profile.Length; k++) Facet(bottom, profile, k, i, sides, 0, 1, 1, surface, default);
    }

    // One facet of a turned shape, between points k and k + 1 of its outline.
    // `art`: the corners' texture coordinates for both on both sides, or none.
    void Facet(Vector3 bottom, ReadOnlySpan<Vector2> profile, int k, int i, int sides, float start, float width, float depth,
        Surface surface, Span<Vector2> art)
    {
        Vector2 p = profile[k], q = profile[k + 1];
        // Two equal points give no direction to face. Repeating a point in the outline is thus
        // harmless, and it also forces a hard edge there, because `Slope` gives zero for it and
        // `Bend` then keeps each part's own direction.
        if (Vector2.Distance(p, q) < 1e-5f) return;

        Vector2 slope = Slope(profile, k);
        // The lower corners blend with the part before, the upper ones with the part after. At the
        // ends of the outline there is no such part and the facet's own slope stands.
        Vector2 low = Bend(Slope(profile, k - 1), slope);
        Vector2 high = Bend(Slope(profile, k + 1), slope);
        var (s0, c0) = SinCos(start + i * FullTurn / sides);
        var (s1, c1) = SinCos(start + (i + 1) * FullTurn / sides);
        Vector3 e0 = bottom + new Vector3(c0 * p.X * width, p.Y, s0 * p.X * depth);
        Vector3 e1 = bottom + new Vector3(c0 * q.X * width, q.Y, s0 * q.X * depth);
        Vector3 e2 = bottom + new Vector3(c1 * q.X * width, q.Y, s1 * q.X * depth);
        Vector3 e3 = bottom + new Vector3(c1 * p.X * width, p.Y, s1 * p.X * depth);
        Vector3 n0 = Out(c0, s0, low);
        Vector3 n1 = Out(c0, s0, high);
        Vector3 n2 = Out(c1, s1, high);
        Vector3 n3 = Out(c1, s1, low);
        // Made from the unblended slope, so that smoothing changes the light but not which side
        // counts as the front.
        Vector3 outward = Out(c0, s0, slope) + Out(c1, s1, slope);
        // On the axis the two corners of a ring fall together, so the facet becomes a triangle
        // without the double; `art` is used for whole quads only.
        if (p.X < 0.0001f) Poly([e0, e1, e2], surface, outward, [n0, n1, n2]);
        else if (q.X < 0.0001f) Poly([e0, e1, e3], surface, outward, [n0, n1, n3]);
        else Poly([e0, e1, e2, e3], surface, outward, [n0, n1, n2, n3], art);

        // The outline's direction turned by a right angle: going up (0, 1) faces outwards, going
        // outwards (1, 0) faces down. An outline that runs back down therefore faces the axis, as
        // the inside of a bowl does. Dividing by width and depth keeps the normals square to a
        // stretched shape.
        Vector3 Out(float cos, float sin, Vector2 along) => Unit(new(cos * along.Y / width, -along.X, sin * along.Y / depth));
    }

    static Vector2 Slope(ReadOnlySpan<Vector2> profile, int k)
    {
        if (k < 0 || k + 1 >= profile.Length) return default;
        var along = profile[k + 1] - profile[k];
        float length = along.Length();
        return length < 1e-5f ? default : along / length;
    }

    // Where a soft outline bends but little, the light runs on over the corner.
    Vector2 Bend(Vector2 other, Vector2 own) => Smoothed && Vector2.Dot(other, own) > SharpCorner ? Vector2.Normalize(other + own) : own;

    // What a coarse outline keeps: its ends, the rims of its lid and floor, and every point far enough from the one before.
    static bool Shapes(ReadOnlySpan<Vector2> profile, int i, Vector2 before)
    {
        int last = profile.Length - 1;
        if (i == 0 || i == last) return true;
        // Where the outline starts or ends on the axis, the next point in is the rim of a flat end
        // or tip; dropping it would turn that end into a cone.
        bool rim = i == 1 && profile[0].X < 0.0001f || i == last - 1 && profile[last].X < 0.0001f;
        return rim || Vector2.Distance(before, profile[i]) > 0.03f;
    }

    /// <summary>Leaf blade, folded along its midrib; the tip sinks by `droop`.</summary>
    public void Leaf(Vector3 root, Vector3 direction, Vector3 up, float length, float width, Surface surface, float droop = 0,
        float fold = 0.3f, int segments = 4, bool bothSides = true)
    {
        if (segments < 1) return;
        // Halved and rounded up, so 1 stays 1 and never becomes 0.
        if (Coarse) segments = (segments + 1) / 2;

        var along = Unit(direction);
        // `up` need not be square to `direction`, but it mustn't be parallel to it; `face` is the
        // squared version.
        var side = Unit(Vector3.Cross(up, along));
        var face = Unit(Vector3.Cross(along, side));
        for (int k = 0; k < segments; k++)
        {
            float t0 = (float)k / segments, t1 = (k + 1f) / segments;
            Vector3 a = Rib(t0), b = Rib(t1);
            for (int s = -1; s <= 1; s += 2)
            {
                // The edges are lifted towards `face` in proportion to the half width, which makes
                // the V: 0.05 with fold 0.3 rises by 0.015.
                Vector3 c = b + side * (Half(t1) * s) + face * (Half(t1) * fold);
                Vector3 d = a + side * (Half(t0) * s) + face * (Half(t0) * fold);
                var outward = Vector3.Cross(b - a, d - a);
                // The width is zero at the root, so `d` equals `a` there and the cross product
                // above is zero.
                if (k == 0) outward = Vector3.Cross(b - a, c - a);        // the blade starts in a point
                // The two halves wind in opposite ways; both are turned to the side of `face`.
                if (Vector3.Dot(outward, face) < 0) outward = -outward;
                Poly([a, b, c, d], surface, outward);
                if (bothSides) Poly([a, b, c, d], surface, -outward);
            }
        }

        Vector3 Rib(float t) => root + along * (length * t) - new Vector3(0, droop * t * t, 0);
        // Widest at about 0.4 of the length, where t to the power 0.75 is 0.5. The Max matters at
        // the tip: the sine of a rounded PI can fall just below zero, and its fractional power
        // would be NaN.
        float Half(float t) => width / 2 * Pow(Max(0, Sin(PI * Pow(t, 0.75f))), 0.9f);
    }

    /// <summary>Ellipsoid, lumpy if asked for: 8 triangles, four times as many for each level of detail.</summary>
    public void Sphere(Vector3 center, Vector3 radii, Surface surface, int detail = 2, float lumps = 0, float seed = 0) =>
        Sphere(center, radii, Quaternion.Identity, surface, detail, lumps, seed);

    void Sphere(Vector3 center, Vector3 radii, Quaternion rotation, Surface surface, int detail = 2, float lumps = 0, float seed = 0)
    {
        if (Coarse && SeenFrom != default)
        {
            // `SeenFrom` is turned back through the current transform `at`, because `Shell` works
            // in the shape's own coordinates. If `at` can't be inverted, it is used as it is.
            var view = Matrix4x4.Invert(at, out var back) ? Vector3.TransformNormal(SeenFrom, back) : SeenFrom;
            Shell(center, radii, rotation, surface, view, 7);
            return;
        }
        // Coarse takes one level less and never more than one: detail 2 has 128 triangles, its
        // twin 32.
        int levels = Math.Max(0, Math.Min(Coarse ? Math.Min(detail - 1, 1) : detail, SphereDetail));
        var (directions, corners) = UnitSphere.Get(levels);
        var list = triangles[Submesh(surface)];
        int first = vertices.Count;
        float tile = Max(surface.Tile, 0.01f);
        foreach (var d in directions)
        {
            // The radius varies by half of `lumps` either way, so 0.2 gives 0.9 to 1.1. It depends
            // only on direction and seed, so the same ball comes out alike each time.
            float lump = lumps == 0 ? 1 : 1 + lumps * (Hash(7.3f * d.X + seed, 5.1f * d.Y + 3.7f * d.Z) - 0.5f);
            // A point of the ellipsoid is d * radii, but its normal runs along d / radii, so no
            // radius may be zero. Lumps move the points and leave the normals smooth.
            Round(center + Vector3.Transform(d * radii * lump, rotation), Vector3.Transform(Unit(d / radii), rotation), surface, tile);
        }
        for (int i = 0; i < corners.Length; i += 3) Facing(list, first + corners[i], first + corners[i + 1], first + corners[i + 2]);
    }

    /// <summary>The half of an ellipsoid that bulges one way, from few triangles: its outline and one corner in the middle.</summary>
    public void Shell(Vector3 center, Vector3 radii, Quaternion rotation, Surface surface, Vector3 towards, int corners)
    {
        var view = Unit(Vector3.Transform(towards, Quaternion.Inverse(rotation)));
        // On the unit ball, the directions whose normals are square to the view are square to view
        // / radii. The ring around this axis is therefore the true outline of the ellipsoid as
        // seen from there.
        var axis = Unit(view / radii);
        var side = Across(axis);
        var up = Vector3.Cross(side, axis);
        var list = triangles[Submesh(surface)];
        int first = vertices.Count;
        // The point whose normal looks straight along the view. It has to be added first, since
        // the fan below takes `first` as its hub: 7 corners make 8 points and 7 triangles.
        Add(Unit(view * radii));
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = SinCos((i + 0.5f) * FullTurn / corners);
            Add(side * cos + up * sin);
        }
        for (int i = 0; i < corners; i++) Facing(list, first, first + 1 + i, first + 1 + (i + 1) % corners);

        void Add(Vector3 way)
        {
            var facing = Vector3.Transform(Unit(way / radii), rotation);
            Round(center + Vector3.Transform(way * radii, rotation), facing, surface, Max(surface.Tile, 0.01f));
        }
    }

    /// <summary>One quad with its own piece of the texture.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Surface surface, Area uv) =>
        Poly([a, b, c, d], surface, Vector3.Cross(b - a, c - a), default,
            [new(uv.X, uv.Y), new(uv.X, uv.Y + uv.Height), new(uv.X + uv.Width, uv.Y + uv.Height), new(uv.X + uv.Width, uv.Y)]);

    /// <summary>One flat face with box texture coordinates.</summary>
    public void Face(Span<Vector3> points, Surface surface, Vector3 outward) => Poly(points, surface, outward);

    /// <summary>Upright quad that faces -z.</summary>
    public void Front(float x0, float y0, float x1, float y1, float z, Surface surface, Area uv) =>
        Quad(new(x0, y0, z), new(x0, y1, z), new(x1, y1, z), new(x1, y0, z), surface, uv);

    // Some direction that is square to this one.
    static Vector3 Across(Vector3 along) => Unit(Vector3.Cross(along, Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));

    /// <summary>
    /// A point on the unit circle in the xz plane. The remainder makes i = sides give exactly the
    /// point of i = 0, so the last side closes on the first without a gap.
    /// </summary>
    static Vector3 Around(int i, int sides)
    {
        var (sin, cos) = SinCos(i % sides * FullTurn / sides);
        return new(cos, 0, sin);
    }

    /// <summary>
    /// `t` isn't clamped: values outside 0 to 1 run past the ends.
    /// </summary>
    static float Mix(float from, float to, float t) => from + (to - from) * t;
}
