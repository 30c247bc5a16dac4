namespace Pennyway;

/// The player's rules for automatic orders: when, how much, and which products not at all.
public sealed class OrderSettings : ProductRules<OrderRuleSave>
{
    static readonly int[] Thresholds = [2, 5, 10, 20, 40];                // units, the steps of the buttons
    public const int MostBoxes = 5;                                       // as far as the buttons go
    const int Ceiling = 20;                                               // as far as a save may go
    const int MostUnits = 9999;

    readonly OrderSettingsSave data;

    public OrderSettings(OrderSettingsSave? save, Action? onChanged) : base((save ??= new()).products ??= [], Ceiling, onChanged) => data = save;

    public int Threshold => Math.Clamp(data.threshold, 0, MostUnits);
    public int Boxes => Math.Clamp(data.boxes, 0, Ceiling);
    public bool Off => data.off;
    public bool Default => !Off && Threshold == 0 && Boxes == 0 && Count(true) == 0 && Count(false) == 0;

    public int OwnBoxes(ProductDefinition? product) => Own(product);
    public int BoxesFor(ProductDefinition? product) => Own(product) is >= 1 and var own ? own : Boxes;

    public void SetOff(bool off)
    {
        if (off == data.off) return;
        data.off = off;
        Mark();
    }

    public void SetThreshold(int units)
    {
        units = Math.Clamp(units, 0, MostUnits);
        if (units == data.threshold) return;
        data.threshold = units;
        Mark();
    }

    public void SetBoxes(int boxes)
    {
        boxes = Math.Clamp(boxes, 0, Ceiling);
        if (boxes == data.boxes) return;
        data.boxes = boxes;
        Mark();
    }

    public void SetOwnBoxes(ProductDefinition? product, int boxes) => SetOwn(product, boxes);

    protected override bool ResetGeneral()
    {
        var changes = data.threshold != 0 || data.boxes != 0 || data.off;
        (data.threshold, data.boxes, data.off) = (0, 0, false);
        return changes;
    }

    public static int StepThreshold(int now, int way) => Step(Thresholds, now, way);

    public static int StepBoxes(int now, int way)
    {
        if (now > MostBoxes) return way < 0 ? MostBoxes : now;
        return Math.Clamp(now + Math.Sign(way), 0, MostBoxes);
    }
}
