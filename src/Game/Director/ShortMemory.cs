namespace Pennyway;

/// <summary>Gives memory back. What a day leaves behind is let go in the evening, and `Nightfall` gives it back.
/// When the device runs out of memory the game is saved at once, fewer people come from then on, and what nobody uses is let go.</summary>
public sealed class ShortMemory(ShopDirector shop) : Feature(shop)
{
    const float SweepEvery = 40;                                          // seconds
    const int SmallCrowd = 8;                                             // shoppers: memory is never so short that fewer may come
    const float CrowdShare = 0.7f;
    const int IdleSprites = 16;                                           // of effects, kept for the next one

    float sweepAt = SweepEvery;
    bool warned;

    public override void Start() => Device.LowMemory += Warned;
    public override void End() => Device.LowMemory -= Warned;

    public override int Places(int crowd) =>
        warned && crowd > SmallCrowd ? Math.Max(SmallCrowd, (int)MathF.Ceiling(CrowdShare * crowd)) - crowd : 0;

    public override void Step()
    {
        if (Time.Now < sweepAt || !Shop.Day.Trading || !Shop.Quiet || Shop.Camera.Busy) return;        // something else is being made
        sweepAt = Time.Now + SweepEvery;
        Device.Sweep();
    }

    public override void Evening(DayReport slip)
    {
        Shop.People.Pool?.Undress();
        foreach (var unit in Grid.Units) foreach (var section in unit.Sections) section.ForgetTags();
        Geo.ForgetOld();
    }

    void Warned()
    {
        (warned, sweepAt) = (true, Time.Now);
        Shop.Saves?.SaveNow();
        FxSprites.TrimIdle(IdleSprites);
        Device.GiveBack();
    }
}
