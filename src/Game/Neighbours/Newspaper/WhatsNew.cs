namespace Pennyway;

/// After an update, one quiet morning tells whoever played before what has changed.
public sealed class WhatsNew(MarketDirector shop) : Feature(shop)
{
    const string Now = "1.5.1", Before = "1.5";                           // who has seen the latter knows the first half
    const int FromDay = 3;
    const float After = 2.5f;                                             // seconds of quiet

    float calmSince = -1;

    bool Due => State.Data.newsSeen != Now;

    public override void Start()
    {
        if (Due && State.Day < 2) Seen();
    }

    public override bool OpenWaiting()
    {
        if (!Due) return false;
        if (!Shop.Prepping || State.Day < FromDay || !State.Data.cat.met || !Shop.Quiet)
        {
            calmSince = -1;
            return false;
        }
        if (calmSince < 0) calmSince = Time.Now;
        if (Time.Now < calmSince + After) return false;
        var laterOnly = State.Data.newsSeen == Before;
        Seen();
        new WhatsNewCard(Shop).Show(laterOnly);
        return true;
    }

    void Seen()
    {
        State.Data.newsSeen = Now;
        State.MarkDirty();
    }
}
