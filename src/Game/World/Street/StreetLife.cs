namespace Pennyway;

/// Everything that moves outside the shop window: cars and cyclists, who stop for the crossing, passers-by, birds and butterflies.
public sealed partial class StreetLife : Component
{
    [Fresh] MarketCatalog catalog = null!;
    [Fresh] Surface toon = null!;
    [Fresh] Func<bool>? vanAround;                                        // the wholesaler has the near lane

    /// Somebody is on the crossing, or about to step on it.
    public bool ZebraBusy { get; set; }

    bool Delivery => vanAround?.Invoke() == true;

    public void Init(MarketCatalog goods, Func<bool>? delivery)
    {
        (catalog, vanAround, toon) = (goods, delivery, new(goods.Toon));
        StartTraffic();
        StartFlock();
        StartPeople();
        StartButterflies();
    }

    protected override void Step()
    {
        if (catalog == null) return;
        StepCars();
        StepFlock();
        StepCyclists();
        StepPeople();
        StepButterflies();
    }

    static float Any(float low, float high) => Dice.Free.Range(low, high);

    static bool Chance(float share) => Dice.Free.Value() < share;

    static float Any((float Low, float High) range) => Any(range.Low, range.High);
}
