namespace Pennyway;

/// Fridges, freezers and fresh counters run day and night.
public sealed class Cooling(MarketDirector shop) : Feature(shop)
{
    const int Cold = 375, Fresh = 180;                                    // cents a day and unit

    public override int Power
    {
        get
        {
            int cents = 0;
            foreach (var unit in Grid.Units)
                cents += unit.Definition.Storage switch
                {
                    StorageKind.Cold or StorageKind.Frozen or StorageKind.Deli => Cold,
                    StorageKind.Fresh => Fresh,
                    _ => 0,
                };
            return cents;
        }
    }
}
