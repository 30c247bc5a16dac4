namespace Pennyway;

/// The spray bottle beside a shelf of greens.
partial class MarketDirector
{
    /// The greens in the close-up.
    Fixture? Greens => mode == MarketMode.Shelf && Stocking.Shelf?.Fixture is { Alive: true, IsProduce: true } unit ? unit : null;

    partial void TickMist() => Stocking.Layer.SetMist(Greens != null, Greens?.MistReady ?? 0);

    public void MistNow()
    {
        if (Greens is not { } unit) return;
        if (!unit.Mist(manual: true))
        {
            Hud.Toast(Tr.Get("Buhar dolmadı"));
            return;
        }
        Haptics?.Play(HapticType.Light);
        trayDirty = true;
    }
}
