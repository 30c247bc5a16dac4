namespace Pennyway;

/// <summary>The player's rules for automatic orders: when, how much, and which products not at all.</summary>
public sealed class OrderSettings(OrderSettingsSave save, Action? onChanged)
    : ProductRules<OrderRuleSave>(save, MostGoods, MostSavedBoxes, onChanged)
{
    static readonly int[] thresholds = [2, 5, 10, 20, 40];                // goods, the steps of the buttons
    /// <summary>The highest number of boxes that the card's buttons can set.</summary>
    public const int MostBoxes = 5;
    const int MostSavedBoxes = 20;                                        // as far as a save may go
    const int MostGoods = 9999;

    public int Boxes => Math.Clamp(save.boxes, 0, MostSavedBoxes);
    public int BoxesFor(ProductDefinition? product) => OwnNumber(product) is >= 1 and var own ? own : Boxes;
    public void SetBoxes(int boxes) => Set(ref save.boxes, Math.Clamp(boxes, 0, MostSavedBoxes));

    protected override bool Plain => save.boxes == 0;
    protected override void MakePlain() => save.boxes = 0;

    public static int StepThreshold(int now, int way) => Step(thresholds, now, way);

    public static int StepBoxes(int now, int way)
    {
        if (now > MostBoxes) return way < 0 ? MostBoxes : now;
        return Math.Clamp(now + Math.Sign(way), 0, MostBoxes);
    }
}
