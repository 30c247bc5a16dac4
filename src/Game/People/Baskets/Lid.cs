namespace Pennyway;

/// <summary>The top of an item that can carry another: broad enough, and not of what nobody would put anything on.</summary>
static class Lid
{
    const float LidThickness = 0.01f;                                     // metres below its highest point that still belong to it
    const float LeastWidth = 0.07f;                                       // metres, across and along

    static readonly Dictionary<ProductDefinition, float?> known = [];

    /// <summary>How far the lid is over the item's middle, in metres, as it stands on the shelf; null: nothing stays on it.</summary>
    public static float? HeightOverMiddle(ProductDefinition product)
    {
        if (!product.Stacks) return null;
        if (!known.TryGetValue(product, out var lid)) known[product] = lid = Measure(product);
        return lid;
    }

    static float? Measure(ProductDefinition product)
    {
        var points = Corners(product);
        if (points.Count == 0) return null;
        var top = points.Max(static point => point.Y);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var point in points)
            if (point.Y > top - LidThickness) (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        return high.X - low.X >= LeastWidth && high.Z - low.Z >= LeastWidth ? top - product.Center.Y : null;
    }

    static List<Vector3> Corners(ProductDefinition product)
    {
        var (parts, corners) = (new List<MeshRenderer>(), new List<Vector3>());
        product.Model?.Gather(parts);
        foreach (var part in parts)
        {
            if (part.Mesh is not { Alive: true } mesh) continue;
            var place = part.Node.ToWorld * product.Model!.ToLocal * Matrix4x4.CreateScale(product.Scale);
            foreach (var corner in mesh.Read().Positions) corners.Add(Vector3.Transform(corner, place));
        }
        return corners;
    }
}
