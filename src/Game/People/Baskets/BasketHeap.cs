namespace Pennyway;

/// Where goods lie in a basket: four stand side by side, the next lie on them, on both sides of the bow. What is too large shrinks,
/// and who buys half the shop has a heap in which the last things sink.
sealed class BasketHeap
{
    const float Floor = 0.042f;                                           // metres
    const float OverRim = 0.18f;                                          // metres: so high the lowest end at least, to be seen
    const float UnderHand = BasketModel.Grip - 0.035f;                    // metres: … and at most
    const float CupHigh = 0.11f;                                          // metres, of a cup from the café
    const float Full = 0.235f;                                            // metres: on what is higher nothing is put
    const float Sunk = 0.01f;                                             // scale of what no longer shows

    // The room for one, in metres from the middle: in the basket, and over its rim, where the hand is
    static readonly (Vector3 From, Vector3 To) within = (new(0.001f, Floor, 0.001f), BasketModel.Inside with { Y = UnderHand });
    static readonly (Vector3 From, Vector3 To) above = (new(0.002f, 0, 0.03f), new(0.135f, 0.085f, 0.115f));

    static readonly Quaternion flat = Maths.Euler(0, 90, 0) * Maths.Euler(90, 0, 0);

    readonly float[] heaps = new float[4];                                // how high they are

    /// Beside the one hand on the bow there is no room for another.
    public bool Piled => heaps.Max() > UnderHand;

    /// `size`: of the basket.
    public (Vector3 At, Quaternion Turn, Vector3? Scale) Next(Node item, ProductDefinition? product, float size)
    {
        var cell = heaps.IndexOf(heaps.Min());
        if (heaps[cell] > Full) return (new(0, Floor, 0), Quaternion.Identity, new(Sunk));
        var onTop = heaps[cell] > 0;
        var (from, to) = onTop ? above : within;
        var at = (from + to) / 2 * new Vector3(cell % 2 == 0 ? -1 : 1, 0, cell < 2 ? -1 : 1);
        if (product == null)
        {
            at.Y = onTop ? heaps[cell] : Floor;
            heaps[cell] = at.Y + CupHigh;
            return (at, Quaternion.Identity, null);
        }

        var turn = Maths.Euler(0, Dice.Free.Range(-5f, 5f), 0);
        if (onTop && product.Stacks && product.Size.Y > product.Size.Z) turn *= flat;
        var good = Stowed.In(to - from, product, turn, size);
        at.Y = (onTop ? heaps[cell] : MathF.Max(Floor, OverRim - good.High)) + good.High / 2;
        heaps[cell] = at.Y + good.High / 2;
        return good.At(at, item);
    }
}
