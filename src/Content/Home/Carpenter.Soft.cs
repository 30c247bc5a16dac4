/*
 * Adds stuffed shapes to the Carpenter, each made of polygons with normals of their own so that
 * few faces look round. Cushion, Pillow and Stuffed note the vertex count first, add their shape
 * and then darken what came after that count, so nothing else may be built in between. Sewn
 * changes paint from panel to panel instead. When the Geo is coarse, cushions and pillows become
 * plain boxes, and the other two get simpler as well.
 */
namespace Pennyway.Content;

// What an upholsterer adds: cushions and pillows, darker where they meet.
partial class Carpenter
{
    const float SeamShade = 0.55f;                                        // share of shade in the seam of a cushion

    /// <summary>A plump seat or back cushion; nobody looks under one that lies.</summary>
    public Carpenter Cushion(float x, float foot, float z, float width, float height, float depth) =>
        Cushion(x, foot + height / 2, z, width, height, depth, Quaternion.Identity, lies: true);

    /// <summary>
    /// Here y is the middle, not the foot. `lies` leaves out the underside in the cushion's own
    /// axes, before the turn.
    /// </summary>
    public Carpenter Cushion(float x, float y, float z, float width, float height, float depth, Quaternion turn, bool lies = false)
    {
        if (geo.Coarse) return Tilted(x, y, z, width, height, depth, turn, 0);

        // The exponent of the rounding: 2 would give an ellipsoid, and larger values come closer
        // to a box.
        const float boxy = 4.2f;
        // Symmetric, so that neighbouring sides of the cube meet in the same points and leave no
        // gaps.
        ReadOnlySpan<float> cuts = [-1, -0.64f, 0.64f, 1];
        Vector3 middle = new(x, y, z), half = V(width, height, depth) / 2;
        int first = geo.VertexCount;
        for (int axis = 0; axis < 3; axis++) foreach (float side in Sides)
        {
            if (lies && axis == 1 && side < 0) continue;
            for (int i = 0; i < 3; i++) for (int j = 0; j < 3; j++)
            {
                Vector3 a = Round(axis, side, cuts[i], cuts[j]), b = Round(axis, side, cuts[i + 1], cuts[j]);
                Vector3 c = Round(axis, side, cuts[i + 1], cuts[j + 1]), d = Round(axis, side, cuts[i], cuts[j + 1]);
                Vector3 na = Out(a), nb = Out(b), nc = Out(c), nd = Out(d);
                geo.Poly(na + nb + nc + nd, [At(a), At(b), At(c), At(d)], [na, nb, nc, nd]);
            }
        }
        var flat = Vector3.Transform(Thinnest(half), turn);
        // No shade where the surface faces along the thin axis, 0.55 where it stands square to it;
        // at 60 degrees it is 0.55 * 0.25, about 0.14.
        geo.Shade(first, HomePaints.Shade, (_, facing) => SeamShade * Pow(1 - Abs(Vector3.Dot(facing, flat)), 2));
        return this;

        // Pulls a point of the cube from -1 to 1 onto the rounded shape, where the three powers
        // add up to 1. A corner (1, 1, 1) comes to 0.77 on each axis, and (0.64, 0.64, 1) to (0.6,
        // 0.6, 0.94), which makes the middle of each side flat.
        Vector3 Round(int axis, float side, float u, float v)
        {
            Vector3 point = default;
            (point[axis], point[(axis + 1) % 3], point[(axis + 2) % 3]) = (side, u, v);
            return point / Pow(Pow(Abs(point.X), boxy) + Pow(Abs(point.Y), boxy) + Pow(Abs(point.Z), boxy), 1 / boxy);
        }
        Vector3 At(Vector3 point) => middle + Vector3.Transform(point * half, turn);
        Vector3 Out(Vector3 point)
        {
            // The slope of the rounded shape, divided by the half sizes because stretching a shape
            // tilts its normals the other way. No size may be 0.
            var way = V(Steep(point.X) / half.X, Steep(point.Y) / half.Y, Steep(point.Z) / half.Z);
            return Vector3.Normalize(Vector3.Transform(way, turn));
        }
        static float Steep(float value) => CopySign(Pow(Abs(value), boxy - 1), value);
    }

    /// <summary>
    /// The axis along which a cushion is thinnest, before its turn. On a tie z goes before y, and y
    /// before x, so a cube gives z.
    /// </summary>
    static Vector3 Thinnest(Vector3 size)
    {
        if (size.X < size.Y && size.X < size.Z) return Vector3.UnitX;
        return size.Y <= size.X && size.Y < size.Z ? Up : Vector3.UnitZ;
    }

    /// <summary>A throw pillow: fat in the middle, with four pointed corners.</summary>
    public Carpenter Pillow(float x, float y, float z, float width, float height, float depth, Quaternion turn)
    {
        if (geo.Coarse) return Tilted(x, y, z, width, height, depth * 0.7f, turn, 0);

        const int steps = 4;
        Vector3 middle = new(x, y, z);
        int first = geo.VertexCount;
        for (int i = 0; i < steps; i++) for (int j = 0; j < steps; j++) foreach (float side in Sides)
        {
            var (a, na) = At(i, j, side);
            var (b, nb) = At(i + 1, j, side);
            var (c, nc) = At(i + 1, j + 1, side);
            var (d, nd) = At(i, j + 1, side);
            geo.Poly(na + nb + nc + nd, [a, b, c, d], [na, nb, nc, nd]);
        }
        var front = Vector3.Transform(Vector3.UnitZ, turn);
        // In the middle the normal is the front itself and the shade 0; halfway along an edge it
        // is about 0.25.
        geo.Shade(first, HomePaints.Shade, (_, facing) => 0.5f * Pow(1 - Abs(Vector3.Dot(facing, front)), 2));
        return this;

        (Vector3, Vector3) At(int i, int j, float side)
        {
            // For i from 0 to 4 this gives -1, -0.71, 0, 0.71 and 1.
            float u = Sin((i - steps / 2) * PI / steps);                  // closer together towards the seam
            float v = Sin((j - steps / 2) * PI / steps);
            // 1 in the middle and 0 all along the rim, where front and back therefore meet. Max
            // keeps a rounding error from giving the root of a negative number.
            float fill = Sqrt(Max(0, (1 - u * u) * (1 - v * v)));
            // Halfway along an edge the outline is drawn in to 0.88 of its half size, while the
            // corners keep all of it: that makes them pointed.
            float across = u * width / 2 * (0.88f + 0.12f * v * v), up = v * height / 2 * (0.88f + 0.12f * u * u);
            // The normal is shaped for looks: the cubes keep it near the front until close to the
            // rim, and 0.3 keeps front and back apart at the seam.
            Vector3 point = new(across, up, side * depth / 2 * fill), facing = new(u * u * u, v * v * v, side * (0.3f + fill));
            return (middle + Vector3.Transform(point, turn), Vector3.Normalize(Vector3.Transform(facing, turn)));
        }
    }

    /// <summary>Something round and stuffed, sewn from panels that bulge between their seams.</summary>
    public Carpenter Stuffed(float x, float foot, float z, int panels, params ReadOnlySpan<float> pairs)
    {
        int first = geo.VertexCount;
        Turned(x, foot, z, panels * 4, pairs);
        if (!geo.Coarse) geo.Shade(first, HomePaints.Shade, AtSeams);
        return this;

        // 0.6 on a seam, about 0.11 a quarter of a panel further and 0 in a panel's middle; the
        // fifth power keeps the dark narrow.
        float AtSeams(Vector3 at, Vector3 facing) => 0.6f * Pow(Abs(Cos(Atan2(at.Z - z, at.X - x) * panels / 2)), 5);
    }

    /// <summary>A soft sack of panels in two colours by turns.
    /// Its rings, from the floor up: how wide, how high, and how far back they lie.</summary>
    public Carpenter Sewn(Color one, Color two, int panels, params ReadOnlySpan<Vector3> rings)
    {
        int steps = geo.Coarse ? 1 : 3;
        for (int side = 0; side < panels * steps; side++)
        {
            // Needs an even number of panels for the colours to alternate all the way round. The
            // last panel's paint stays on the brush.
            In(side / steps % 2 == 0 ? one : two);
            for (int ring = 1; ring < rings.Length; ring++)
            {
                var (a, na) = At(rings, side, ring - 1);
                var (b, nb) = At(rings, side, ring);
                var (c, nc) = At(rings, side + 1, ring);
                var (d, nd) = At(rings, side + 1, ring - 1);
                geo.Poly(na + nb + nc + nd, [a, b, c, d], [na, nb, nc, nd]);
            }
        }
        return this;

        (Vector3, Vector3) At(ReadOnlySpan<Vector3> rings, int side, int ring)
        {
            var (sin, cos) = SinCos((side / (float)steps + 0.5f) * Tau / panels);
            // The slope comes from the rings on both sides; the first and last ring stand in for
            // the neighbour they lack.
            Vector3 below = On(rings[Math.Max(ring - 1, 0)]), above = On(rings[Math.Min(ring + 1, rings.Length - 1)]);
            var full = side % steps == 0 ? 0.965f : 1;                    // drawn in at the seams
            // Points outwards only if the rings go from the floor up. The last ring looks straight
            // up, as the top of the sack.
            var facing = ring == rings.Length - 1 ? Up : Vector3.Normalize(Vector3.Cross(above - below, new(-sin, 0, cos)));
            // Only the width shrinks at a seam, 0.4 to 0.386, not the height or the shift to the
            // back. The normal is taken from the full width.
            return (On(rings[ring] with { X = rings[ring].X * full }), facing);

            Vector3 On(Vector3 at) => new(at.X * cos, at.Y, at.Z + at.X * sin);
        }
    }

    /// <summary>A button that draws a cushion in.</summary>
    public Carpenter Button(float x, float y, float z) => Ball(x, y, z, 0.022f, 0.022f, 0.012f);
}
