namespace Pennyway;

// The spray bottle beside a shelf of greens.
partial class ShelfView
{
    // The greens in the close-up.
    Unit? Greens => Shop.Mode == ShopMode.Shelf && Unit is { Alive: true, Mister: not null } unit ? unit : null;

    public override void Step()
    {
        Layer.SetMist(Greens != null, Greens?.Mister!.Ready ?? 0);
        LightWanted();
    }

    public void Mist()
    {
        if (Greens is not { } unit) return;
        if (!unit.Mister!.Spray(byHand: true))
        {
            Hud.ToastNow(Tr.Get("Su şişesi daha dolmadı"));
            return;
        }
        Haptics?.Play(HapticType.Light);
        RedrawTray();
    }
}
