namespace Pennyway;

/// <summary>A finger that goes along the pots: from a ripe one on it picks whatever is ripe,
/// from a growing one on it sows the same in those that are empty.</summary>
sealed class GardenSweep(Garden garden, WindowGarden window) : IShopTouch
{
    int first;
    Seed? sows;                                                           // null: it picks
    bool swept;

    public bool Press(Vector2 at)
    {
        (first, swept) = (window.PotAt(at), false);
        return first >= 0 && garden.Leads(first, out sows);
    }

    public void Hold(Vector2 at)
    {
        if (window.PotAt(at) is not (>= 0 and var pot) || !swept && pot == first) return;
        if (!swept && sows == null) garden.Touch(first);
        swept = true;
        garden.Follow(pot, sows);
    }

    /// <summary>Lifts the finger: if it swept along no pots, it was a tap.</summary>
    public void Release(Vector2 at)
    {
        if (!swept) garden.Touch(first);
    }

    public void Tap(Vector2 at) { }
}
