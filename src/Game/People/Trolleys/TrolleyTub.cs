namespace Pennyway;

/// Where goods stand in a trolley: twelve places side by side, and on the first one's the thirteenth goes on top.
sealed class TrolleyTub
{
    const float Longest = 0.15f;                                          // metres: what is longer shrinks
    const float Layer = 0.08f;                                            // metres, of a thing that isn't known

    // Metres from the middle
    static readonly float[] across = [-0.11f, 0, 0.11f];
    static readonly float[] along = [-0.15f, -0.05f, 0.05f, 0.15f];

    readonly float[] heaps = new float[across.Length * along.Length];     // how high they are
    int filled;

    /// `size`: of the trolley.
    public (Vector3 At, Quaternion Turn, Vector3? Scale) Next(Node item, ProductDefinition? product, float size)
    {
        var cell = filled++ % heaps.Length;
        var x = across[cell % across.Length] + Dice.Free.Range(-0.008f, 0.008f);
        var z = along[cell / across.Length] + Dice.Free.Range(-0.008f, 0.008f);
        var at = new Vector3(x, TrolleyModel.Heap + heaps[cell], z);
        if (product == null)
        {
            heaps[cell] += Layer;
            return (at, Quaternion.Identity, null);
        }
        var shrink = MathF.Min(1, Longest / MathF.Max(product.Size.X, MathF.Max(product.Size.Y, product.Size.Z)));
        at.Y += (product.Size.Y / 2 - product.Center.Y) * shrink / size;
        heaps[cell] += product.Size.Y * shrink / size;
        return (at, Maths.Euler(0, Dice.Free.Range(-12f, 12f), 0), shrink < 1 ? item.WorldScale * shrink / size : null);
    }
}
