namespace Pennyway;

/// What a day leaves behind is given back while a card is read, or before the doors open, once nobody touches anything.
/// The device runs out of memory: the game is saved at once, fewer people come for a while, and what nobody uses is let go when no sale is under way.
public sealed class ShortMemory(MarketDirector shop) : Feature(shop)
{
    const float Lasts = 180, Patience = 20;                               // seconds after the last warning; that a sale may hold it up
    const float SweepEvery = 20;                                          // seconds
    const int SmallCrowd = 8;                                             // never fewer than these
    const float Share = 0.7f;
    const int IdleSprites = 16;                                           // of effects, kept for the next one
    const float Read = 4, Idle = 2;                                       // seconds that a card has been open, when nothing on it moves any more; and that the morning's shop has been left alone

    float shortUntil = -1, cleanBy = -1, sweepAt = SweepEvery, restsFrom;
    bool littered;

    bool Short => Time.Real < shortUntil;

    public override void Start() => Device.LowMemory += Warned;
    public override void End() => Device.LowMemory -= Warned;

    public override int Places(int crowd) => Short && crowd > SmallCrowd ? Math.Max(SmallCrowd, (int)MathF.Ceiling(Share * crowd)) - crowd : 0;

    public override void Step()
    {
        if (Time.Now >= sweepAt && Shop.Day.Trading && Shop.Quiet && !Shop.Camera.Busy)       // nothing else is being made
        {
            sweepAt = Time.Now + SweepEvery;
            Device.Sweep();
        }
        bool reads = Shop.Hud.ModalOpen;
        if (Pointer.Down || !reads && !(Shop.Day.Prepping && Shop.Quiet && !Shop.Camera.Busy)) restsFrom = Time.Real;
        else if (littered && Time.Real >= restsFrom + (reads ? Read : Idle))
        {
            littered = false;
            Device.GiveBack();
        }
        if (cleanBy < 0 || Time.Real < cleanBy && Shop.Mode == MarketMode.Till && Shop.Till.Serving.Alive) return;
        cleanBy = -1;
        Device.GiveBack();
    }

    public override void Evening(DayReport slip)
    {
        Shop.Customers.Pool?.Undress();
        foreach (var unit in Grid.Units) foreach (var section in unit.Sections) section.ForgetTags();
        Geo.ForgetOld();
        littered = true;
    }

    void Warned()
    {
        shortUntil = Time.Real + Lasts;
        cleanBy = Time.Real + Patience;
        Shop.Saves?.SaveNow();
        FxSprites.TrimIdle(IdleSprites);
    }
}
