namespace Pennyway.Content;

/// <summary>Builds furniture out of simple shapes. All in metres: a piece stands around the origin on y 0 and faces −z;
/// what hangs on a wall has the wall at z 0. A shape is named by the middle of its foot, a tilted one by its own middle.</summary>
sealed partial class Carpenter(Geo geo, int cellsWide, int cellsDeep, string tint)
{
    const float CellSize = 0.5f;
    const float Margin = 0.03f;

    /// <summary>Half of what the piece may fill of its cells.</summary>
    public readonly float HalfWidth = cellsWide * CellSize / 2 - Margin, HalfDepth = cellsDeep * CellSize / 2 - Margin;

    /// <summary>The name of the paint that the piece is made in: some have a pattern of their own for it.</summary>
    public readonly string Tint = tint;

    /// <summary>The plane that doors and drawers hang on.</summary>
    public float Face => 0.05f - HalfDepth;

    public static Quaternion Lean(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * PI / 180);
    public static Quaternion Yaw(float degrees) => Quaternion.CreateFromAxisAngle(Up, degrees * PI / 180);
    public static Quaternion Roll(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * PI / 180);

    /// <summary>Dips the brush: all that follows has this paint, and shines after dark if it has light.</summary>
    public Carpenter In(Color paint, float light = 0)
    {
        (geo.Paint, geo.Glow) = (paint, light);
        return this;
    }

    /// <summary>Stands a thing that was made around the origin somewhere on the piece.</summary>
    public Carpenter Put(float x, float foot, float z, Action<Carpenter> thing, float yaw = 0, float size = 1)
    {
        using var here = geo.Placed(new(x, foot, z), new(0, yaw, 0), size);
        thing(this);
        return this;
    }

    public Carpenter Box(float x, float foot, float z, float width, float height, float depth, float bevel = 0.02f) =>
        Tilted(x, foot + height / 2, z, width, height, depth, Quaternion.Identity, bevel);

    public Carpenter Tilted(float x, float y, float z, float width, float height, float depth, Quaternion turn, float bevel = 0.01f)
    {
        geo.Box(V(x, y, z), new(width, height, depth), bevel, turn);
        return this;
    }

    public Carpenter Ball(float x, float y, float z, float radius, int detail = 1) => Ball(x, y, z, radius, radius, radius, detail);

    public Carpenter Ball(Vector3 at, float radius, int detail = 1) => Ball(at.X, at.Y, at.Z, radius, detail);

    public Carpenter Ball(float x, float y, float z, float width, float height, float depth, int detail = 1, float lumps = 0)
    {
        geo.Ball(V(x, y, z), V(width, height, depth), detail, lumps);
        return this;
    }

    public Carpenter Post(float x, float foot, float z, float radius, float height, int sides = 8, float top = -1)
    {
        geo.Cylinder(new(x, foot, z), radius, height, geo.Skin!, sides, top);
        return this;
    }

    public Carpenter Rod(Vector3 from, Vector3 to, float radius, int sides = 6, float end = -1)
    {
        geo.Tube(from, to, radius, sides, end);
        return this;
    }

    public Carpenter Rod(float ax, float ay, float az, float bx, float by, float bz, float radius, int sides = 6, float end = -1) =>
        Rod(new(ax, ay, az), new(bx, by, bz), radius, sides, end);

    /// <summary>A rod from side to side.</summary>
    public Carpenter Across(float x, float y, float z, float half, float radius, int sides = 6) =>
        Rod(x - half, y, z, x + half, y, z, radius, sides);

    /// <summary>One bent bar through all points, without gaps at its bends.</summary>
    public Carpenter Bent(float radius, int sides, params ReadOnlySpan<Vector3> points)
    {
        if (geo.Coarse) sides = Math.Min(sides, 4);
        var up = Vector3.UnitZ;
        Span<Vector3> ring = stackalloc Vector3[sides], around = stackalloc Vector3[sides];
        Span<Vector3> before = stackalloc Vector3[sides], aroundBefore = stackalloc Vector3[sides];
        for (int i = 0; i < points.Length; i++)
        {
            var along = Vector3.Normalize(points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)]);
            if (Abs(Vector3.Dot(up, along)) > 0.95f) up = Vector3.UnitX;
            var across = Vector3.Normalize(Vector3.Cross(along, up));
            up = Vector3.Cross(across, along);
            for (int k = 0; k < sides; k++)
            {
                var (sin, cos) = SinCos(k * 2 * PI / sides);
                around[k] = across * cos + up * sin;
                ring[k] = points[i] + around[k] * radius;
            }
            if (i > 0)
                for (int k = 0; k < sides; k++)
                {
                    int next = (k + 1) % sides;
                    geo.Poly(around[k] + around[next],
                        [before[k], ring[k], ring[next], before[next]],
                        [aroundBefore[k], around[k], around[next], aroundBefore[next]]);
                }
            ring.CopyTo(before);
            around.CopyTo(aroundBefore);
            if (i == 0 || i == points.Length - 1) geo.Poly(i == 0 ? -along : along, ring);
        }
        return this;
    }

    /// <summary>A round plate that looks to the front, from one depth to a nearer one.</summary>
    public Carpenter Plate(float x, float y, float back, float front, float radius, int sides = 14) =>
        Plate(x, y, back, front, radius, radius, sides);

    public Carpenter Plate(float x, float y, float back, float front, float width, float height, int sides)
    {
        Span<float> rim = stackalloc float[sides * 2];
        for (int i = 0; i < sides; i++)
            (rim[i * 2], rim[i * 2 + 1]) = (x + width * Cos(i * 2 * PI / sides), y + height * Sin(i * 2 * PI / sides));
        return Cut(back, front, rim);
    }

    /// <summary>Made on the lathe from pairs of radius and height.</summary>
    public Carpenter Turned(float x, float foot, float z, int sides, params ReadOnlySpan<float> pairs)
    {
        geo.Lathe(new(x, foot, z), pairs, sides);
        return this;
    }

    public Carpenter Turned(Vector3 foot, int sides, params ReadOnlySpan<float> pairs) => Turned(foot.X, foot.Y, foot.Z, sides, pairs);

    /// <summary>Made on the lathe, with a painted band between two of its points.</summary>
    public Carpenter Banded(float x, float foot, float z, int sides, Color band, int from, int to, params ReadOnlySpan<float> pairs)
    {
        var paint = geo.Paint;
        Turned(x, foot, z, sides, pairs[..(from * 2 + 2)]).In(band).Turned(x, foot, z, sides, pairs[(from * 2)..(to * 2 + 2)]);
        return In(paint).Turned(x, foot, z, sides, pairs[(to * 2)..]);
    }

    /// <summary>A flat outline that looks to the front, sawn out of a board; nobody sees its back.</summary>
    public Carpenter Cut(float back, float front, params ReadOnlySpan<float> pairs)
    {
        int count = pairs.Length / 2;
        Span<Vector3> face = stackalloc Vector3[count];
        var middle = Vector3.Zero;
        for (int i = 0; i < count; i++)
        {
            face[i] = new(pairs[i * 2], pairs[i * 2 + 1], front);
            middle += face[i] / count;
        }
        Vector3 through = new(0, 0, back - front);
        for (int i = 0; i < count; i++)
        {
            Vector3 a = face[i], b = face[(i + 1) % count];
            geo.Poly((a + b) / 2 - middle, [a, b, b + through, a + through]);
        }
        geo.Poly(Ahead, face);
        return this;
    }

    /// <summary>The upper half of an oval, sawn out of a board.</summary>
    public Carpenter Hill(float x, float foot, float width, float height, float back, float front, int steps = 10)
    {
        Span<float> outline = stackalloc float[(steps + 1) * 2];
        for (int i = 0; i <= steps; i++)
            (outline[i * 2], outline[i * 2 + 1]) = (x + width * Cos(PI * i / steps), foot + height * Sin(PI * i / steps));
        return Cut(back, front, outline);
    }

    /// <summary>A board with a round top.</summary>
    public Carpenter Arch(float x, float foot, float width, float spring, float back, float front, float rise = 0, int steps = 12)
    {
        if (rise == 0) rise = width;
        Span<float> outline = stackalloc float[(steps + 3) * 2];
        (outline[0], outline[1], outline[2], outline[3]) = (x - width, foot, x + width, foot);
        for (int i = 0; i <= steps; i++)
            (outline[i * 2 + 4], outline[i * 2 + 5]) = (x + width * Cos(PI * i / steps), spring + rise * Sin(PI * i / steps));
        return Cut(back, front, outline);
    }

    /// <summary>A heart that looks to the front.</summary>
    public Carpenter Heart(float x, float y, float back, float front, float size)
    {
        Span<float> outline = stackalloc float[32];
        for (int side = 0; side < 2; side++)                              // each half is convex, the whole isn't
        {
            for (int i = 0; i < 16; i++)
            {
                float t = PI * i / 15, sin = Sin(t), half = 16 * sin * sin * sin / 34;
                outline[i * 2] = x + size * (side == 0 ? half : -half);
                outline[i * 2 + 1] = y + size * (13 * Cos(t) - 5 * Cos(2 * t) - 2 * Cos(3 * t) - Cos(4 * t)) / 34;
            }
            Cut(back, front, outline);
        }
        return this;
    }

    /// <summary>A flat patch that looks to the front.</summary>
    public Carpenter Patch(float x, float y, float z, float width, float height, float roll = 0)
    {
        var (sin, cos) = SinCos(roll * PI / 180);
        Vector3 middle = new(x, y, z), across = V(cos, sin, 0) * (width / 2), up = V(-sin, cos, 0) * (height / 2);
        geo.Poly(Ahead, [middle - across - up, middle - across + up, middle + across + up, middle + across - up]);
        return this;
    }

    /// <summary>A flat patch that looks up.</summary>
    public Carpenter Inlay(float x, float y, float z, float width, float depth, float yaw = 0)
    {
        var (sin, cos) = SinCos(yaw * PI / 180);
        Vector3 middle = new(x, y, z), across = V(cos, 0, sin) * (width / 2), back = V(-sin, 0, cos) * (depth / 2);
        geo.Poly(Up, [middle - across - back, middle - across + back, middle + across + back, middle + across - back]);
        return this;
    }

    /// <summary>A round or oval slab without an underside.</summary>
    public Carpenter Slab(float x, float foot, float z, float width, float height, float depth, int sides = 24) =>
        Slab(Ellipse(sides, new(x, foot, z), new(width, 0, 0), new(0, 0, depth)), new(0, height, 0));

    /// <summary>A convex outline lifted into a slab without an underside.</summary>
    public Carpenter Slab(ReadOnlySpan<Vector3> outline, Vector3 lift, bool under = false)
    {
        var middle = Vector3.Zero;
        foreach (var point in outline) middle += point / outline.Length;
        Span<Vector3> lid = stackalloc Vector3[outline.Length];
        for (int i = 0; i < lid.Length; i++)
        {
            Vector3 a = outline[i], b = outline[(i + 1) % lid.Length];
            geo.Poly((a + b) / 2 - middle, [a, a + lift, b + lift, b]);
            lid[i] = a + lift;
        }
        geo.Poly(lift, lid);
        if (!under) return this;
        outline.CopyTo(lid);
        geo.Poly(-lift, lid);
        return this;
    }

    /// <summary>The front half of a cone, pressed flat against the wall.</summary>
    public Carpenter HalfCone(float x, float foot, float bottom, float top, float height, float flat, int sides = 12)
    {
        Span<Vector3> floor = stackalloc Vector3[sides + 1], lid = stackalloc Vector3[sides + 1];
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = SinCos(PI + PI * i / sides);
            floor[i] = new(x + bottom * cos, foot, bottom * sin * flat);
            lid[i] = new(x + top * cos, foot + height, top * sin * flat);
        }
        for (int i = 0; i < sides; i++)
        {
            Vector3 a = Out(i), b = Out(i + 1);
            geo.Poly(a + b, [floor[i], lid[i], lid[i + 1], floor[i + 1]], [a, a, b, b]);
        }
        geo.Poly(Up, lid);
        geo.Poly(-Up, floor);
        return this;

        Vector3 Out(int i) => new(Cos(PI + PI * i / sides), 0, Sin(PI + PI * i / sides));
    }

    /// <summary>A thin flat piece that is seen from both sides.</summary>
    public Carpenter TwoSided(Vector3 facing, params Span<Vector3> corners)
    {
        geo.Poly(facing, corners);
        geo.Poly(-facing, corners);
        return this;
    }

    /// <summary>One triangle of a round thing, lit as if it bulged away from the middle.</summary>
    public Carpenter Skin(Vector3 a, Vector3 b, Vector3 c, Vector3 middle)
    {
        geo.Poly(a + b + c - middle * 3, [a, b, c], [Away(a), Away(b), Away(c)]);
        return this;

        Vector3 Away(Vector3 corner) => Vector3.Normalize(corner - middle);
    }

    public Carpenter Leaf(Vector3 root, Vector3 way, Vector3 up, float length, float width, float droop = 0, int segments = 3)
    {
        geo.Leaf(root, way, up, length, width, geo.Skin!, droop, 0.3f, segments);
        return this;
    }

    /// <summary>Hanging cloth; tied back at a height, it gathers towards its first side.</summary>
    public Carpenter Cloth(float from, float to, float bottom, float top, float z, int folds, float depth,
        float tiedAt = -1, float tied = 1, int scallops = 0, float scallop = 0)
    {
        geo.Drape(from, to, bottom, top, z, folds, depth, geo.Skin!, tiedAt, tied, scallops, scallop);
        return this;
    }

    /// <summary>Four legs that grow thinner towards the floor; `splay` sets their feet further out.</summary>
    public Carpenter Legs(float x, float z, float height, float radius, float splay = 0, float back = 0, int sides = 8)
    {
        foreach (var (a, b) in Corners)
            Rod((x + splay) * a, 0.003f, back + (z + splay) * b, x * a, height, back + z * b, radius * 0.7f, sides, radius);
        return this;
    }

    /// <summary>A door or drawer: its board, a sunken panel and a knob.</summary>
    public Carpenter Door(Color paint, Color knob, float x, float foot, float width, float height,
        float knobX = 0, float knobY = 0.5f, float? face = null)
    {
        float z = face ?? Face;
        return In(paint).Box(x, foot, z - 0.007f, width, height, 0.018f, 0.008f)
            .In(knob).Ball(x + knobX, foot + height * knobY, z - 0.028f, 0.023f, 0.023f, 0.018f);
    }
}
