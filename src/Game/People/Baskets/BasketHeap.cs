namespace Pennyway;

/// <summary>Where goods lie in a basket: four stand side by side, the next lie on those that can carry them, on both sides of the bow.
/// What is too large shrinks, and what finds no place any more lies below the others.</summary>
sealed class BasketHeap
{
    const float FloorHeight = 0.042f;                                     // metres
    const float OverRimHeight = 0.18f;                                    // metres: so high the lowest end at least, to be seen
    const float UnderHandHeight = BasketModel.GripHeight - 0.052f;        // metres: so high their highest end at most
    const float FullHeight = 1;                                           // metres: as if no hand came over it
    const float SlenderRatio = 1.5f;                                      // times as high as deep: on others it lies on its back

    // The room for one, in metres from the middle: in the basket, and over its rim, beside the hand
    static readonly (Vector3 From, Vector3 To) within = (new(0.001f, FloorHeight, 0.001f), BasketModel.Inside with { Y = UnderHandHeight });
    static readonly (Vector3 From, Vector3 To) above = (new(0.04f, 0, 0.018f), new(0.135f, 0.085f, 0.098f));
    static readonly Vector3 roomBelow = new(0.1f, 0.06f, 0.06f);          // metres, on the floor

    static readonly Quaternion flat = Maths.Euler(0, 90, 0) * Maths.Euler(90, 0, 0);

    readonly float[] heights = new float[4];                              // how high the next thing lies

    /// <summary>Whether goods lie on others by now: beside the one hand on the bow there is no room for another.</summary>
    public bool Piled { get; private set; }

    /// <summary>Finds the place for the next thing in a basket of that scale.</summary>
    public (Vector3 At, Quaternion Turn, Vector3? Scale) Next(Node item, ProductDefinition? product, float basketScale)
    {
        var cell = heights.IndexOf(heights.Min());
        var high = heights[cell];
        heights[cell] = FullHeight;
        if (high == FullHeight) return Below(item, product, basketScale);

        var onTop = high > 0;
        Piled |= onTop;
        var (from, to) = onTop ? above : within;
        var at = (from + to) / 2 * new Vector3(cell % 2 == 0 ? -1 : 1, 0, cell < 2 ? -1 : 1);
        if (product == null) return (at with { Y = MathF.Max(FloorHeight, high) }, Quaternion.Identity, null);

        var turn = Maths.Euler(0, Dice.Free.Range(-5f, 5f), 0);
        if (onTop && product.Size.Y > SlenderRatio * product.Size.Z) turn *= flat;
        var stowed = Stowed.In(to - from, product, turn, basketScale);
        at.Y = (onTop ? high : MathF.Max(FloorHeight, OverRimHeight - stowed.High)) + stowed.High / 2;
        if (!onTop && Lid.HeightOverMiddle(product) is { } lid) heights[cell] = at.Y + lid * stowed.Shrink / basketScale;
        return stowed.At(at, item);
    }

    // A place in the middle of the heap, where the others hide most of the thing.
    static (Vector3 At, Quaternion Turn, Vector3? Scale) Below(Node item, ProductDefinition? product, float size)
    {
        if (product == null) return (new(0, FloorHeight, 0), Quaternion.Identity, null);
        var stowed = Stowed.In(roomBelow, product, flat, size);
        return stowed.At(new(0, FloorHeight + stowed.High / 2, 0), item);
    }
}
