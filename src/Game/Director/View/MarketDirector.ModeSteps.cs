namespace Pennyway;

/// What a mode leaves behind, and what the next one finds.
partial class MarketDirector
{
    bool cartonLeft;                                                      // in hand when the player turned away from a shelf

    void LeaveMode(MarketMode next)
    {
        if (mode == MarketMode.Shelf) cartonLeft = State.Held != null;
        Place?.Leave(next);
        if (mode != MarketMode.Till || !Till.Alive) return;
        Till.Active = false;
        Till = MainTill;
    }

    void EnterMode()
    {
        Stocking.DressForMode();
        if (cartonLeft) Stocking.PutBoxBack();
        cartonLeft = false;
    }
}
