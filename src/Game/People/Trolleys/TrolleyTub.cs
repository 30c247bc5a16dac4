namespace Pennyway;

/// <summary>Where goods stand in a trolley: twelve places side by side, and on the first one's the thirteenth goes on top.</summary>
sealed class TrolleyTub
{
    const float LayerHeight = 0.08f;                                      // metres, of a thing that isn't known
    static readonly Vector3 roomForOne = new(0.108f, 0.15f, 0.098f);      // metres for one: what is larger shrinks

    // Metres from the middle
    static readonly float[] across = [-0.11f, 0, 0.11f];
    static readonly float[] along = [-0.15f, -0.05f, 0.05f, 0.15f];

    readonly float[] heights = new float[across.Length * along.Length];   // how high they are
    int filled;

    /// <summary>Finds the place for the next item in a trolley of that scale.</summary>
    public (Vector3 At, Quaternion Turn, Vector3? Scale) Next(Node item, ProductDefinition? product, float trolleyScale)
    {
        var cell = filled++ % heights.Length;
        var at = new Vector3(across[cell % across.Length], TrolleyModel.HeapHeight + heights[cell], along[cell / across.Length]);
        if (product == null)
        {
            heights[cell] += LayerHeight;
            return (at, Quaternion.Identity, null);
        }
        var stowed = Stowed.In(roomForOne, product, Maths.Euler(0, Dice.Free.Range(-5f, 5f), 0), trolleyScale);
        heights[cell] += stowed.High;
        at.Y += stowed.High / 2;
        return stowed.At(at, item);
    }
}
