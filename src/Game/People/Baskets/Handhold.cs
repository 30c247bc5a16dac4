namespace Pennyway;

/// <summary>Where a hand holds an item: not in its middle but beside it, at the outermost place that it touches.</summary>
static class Handhold
{
    const int Directions = 32;                                            // all round an item
    const float PalmDepth = 0.021f;                                       // metres from the middle of a hand to what it holds
    const float HalfHand = 0.022f;                                        // metres from the middle of a hand to its upper edge
    const float GripShare = 0.24f;                                        // of an item's height: also from behind it, a hand is seen below
    const float LowerByDepth = 0.25f;                                     // of its depth: what reaches far ahead hides more of a face

    static readonly Dictionary<ProductDefinition, float[]> known = [];

    /// <summary>The middle of the hand, in metres from the item's origin, as it stands on the shelf.
    /// `way`: from the item to the hand, seen from the item.</summary>
    public static Vector3 Of(ProductDefinition product, Vector3 way)
    {
        if (!known.TryGetValue(product, out var outline)) known[product] = outline = Measure(product);
        float at = (MathF.Atan2(way.X, way.Z) / MathF.Tau + 1) * Directions;
        int before = (int)at;
        var far = float.Lerp(outline[before % Directions], outline[(before + 1) % Directions], at - before);
        return Axis(product) + Vector3.Normalize(way with { Y = 0 }) * far;
    }

    /// <summary>The height at which a hand holds an item that would be so high:
    /// what is under the face ends there, and nobody hides their mouth. All in metres over the floor.</summary>
    public static float UnderChin(ProductDefinition product, float high, float chin) =>
        high < chin ? MathF.Min(high, chin - HeightOverHand(product) - LowerByDepth * product.Size.Z) : high;

    /// <summary>Metres from the hand up to the item's top.</summary>
    public static float HeightOverHand(ProductDefinition product) => (1 - GripShare) * product.Size.Y;

    static Vector3 Axis(ProductDefinition product) => product.Center + new Vector3(0, (GripShare - 0.5f) * product.Size.Y, 0);

    // How far from its axis a hand is that touches it, all round.
    static float[] Measure(ProductDefinition product)
    {
        var outline = new float[Directions];
        var axis = Axis(product);
        var parts = new List<MeshRenderer>();
        product.Model?.Gather(parts);
        foreach (var part in parts)
        {
            if (part.Mesh is not { Alive: true } mesh) continue;
            var (points, place) = (mesh.Positions, part.Node.ToWorld * product.Model!.ToLocal * Matrix4x4.CreateScale(product.Scale));
            foreach (var corners in mesh.Triangles)
                for (var i = 0; i + 2 < corners.Length; i += 3)
                {
                    Vector3 a = Place(corners[i]), b = Place(corners[i + 1]), c = Place(corners[i + 2]);
                    for (var level = -1; level <= 1; level++) Cut(a, b, c, level * HalfHand, outline);
                }

            Vector3 Place(int corner) => Vector3.Transform(points[corner], place) - axis;
        }
        var least = MathF.Min(product.Size.X, product.Size.Z) / 2;
        for (var i = 0; i < Directions; i++) if (outline[i] <= 0) outline[i] = least + PalmDepth;
        return outline;
    }

    // The edge at which a triangle passes a height, as far as the rays from the axis meet it.
    static void Cut(Vector3 a, Vector3 b, Vector3 c, float height, float[] outline)
    {
        (a.Y, b.Y, c.Y) = (a.Y - height, b.Y - height, c.Y - height);
        bool aAbove = a.Y > 0, bAbove = b.Y > 0, cAbove = c.Y > 0;
        if (aAbove == bAbove && bAbove == cAbove) return;
        // the corner that lies alone on its side comes first
        if (aAbove == cAbove) (a, b) = (b, a);
        else if (aAbove == bAbove) (a, c) = (c, a);
        Vector3 p = Vector3.Lerp(a, b, a.Y / (a.Y - b.Y)), q = Vector3.Lerp(a, c, a.Y / (a.Y - c.Y)), edge = q - p;
        var beside = edge.LengthSquared() > 0 ? PalmDepth * Vector3.Normalize(new(edge.Z, 0, -edge.X)) : default;
        for (var i = 0; i < Directions; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / Directions);
            Vector3 way = new(x, 0, z);
            var ends = MathF.Max(PastEnd(p, way), PastEnd(q, way));
            var sides = MathF.Max(PastSide(p + beside, edge, way), PastSide(p - beside, edge, way));
            outline[i] = MathF.Max(outline[i], MathF.Max(ends, sides));
        }
    }

    // Where a ray from the axis crosses a line beside the edge; 0: nowhere.
    static float PastSide(Vector3 from, Vector3 edge, Vector3 way)
    {
        var turn = way.X * edge.Z - way.Z * edge.X;
        if (MathF.Abs(turn) < 1e-9f) return 0;
        var along = (way.Z * from.X - way.X * from.Z) / turn;
        return along is >= 0 and <= 1 ? (from.X * edge.Z - from.Z * edge.X) / turn : 0;
    }

    // Where it leaves the room that a hand needs round the edge's end; 0: it passes by.
    static float PastEnd(Vector3 end, Vector3 way)
    {
        var off = way.X * end.Z - way.Z * end.X;
        return MathF.Abs(off) < PalmDepth ? Vector3.Dot(end, way) + MathF.Sqrt(PalmDepth * PalmDepth - off * off) : 0;
    }
}
