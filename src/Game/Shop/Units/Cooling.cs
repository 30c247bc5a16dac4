namespace Pennyway;

/// <summary>The electricity of fridges, freezers and fresh counters, which run day and night.
/// What ran while shoppers were in is paid for, even if it was put away before the receipt.</summary>
public sealed class Cooling(ShopDirector shop) : Feature(shop)
{
    const int ColdCost = 375;                                             // cents a day and unit
    const int FreshCost = 180;
    const float LookEvery = 1;                                            // seconds
    const string RanToday = "cooling";

    float nextLook;

    public override int Power => Math.Max(Running, Shop.Kept.Count(RanToday));

    int Running
    {
        get
        {
            int cents = 0;
            for (int i = 0; i < Grid.Units.Count; i++)
                cents += Grid.Units[i].Kind.Storage switch
                {
                    StorageKind.Cold or StorageKind.Frozen or StorageKind.Deli => ColdCost,
                    StorageKind.Fresh => FreshCost,
                    _ => 0,
                };
            return cents;
        }
    }

    public override void Step()
    {
        if (!Shop.Day.ShoppersIn || Time.Real < nextLook) return;
        nextLook = Time.Real + LookEvery;
        if (Running > Shop.Kept.Count(RanToday)) Shop.Kept.SetCount(RanToday, Running);
    }
}
