namespace Pennyway;

/// <summary>Neighbours who come in just to see the shop while it is new: they look round, greet and chat.
/// Later they still come for the flowers and the samovar. They buy nothing, queue nowhere and count as nobody's shoppers.</summary>
public sealed class CuriousNeighbours(People shop)
{
    const int MostCurious = 3;                                            // of them at a time
    const int MostInAll = 6;                                              // of them at a time, with those who stay in a corner
    const int EnoughCompany = 6;                                          // people in the shop: with so many they only come for a corner
    const float SoonestNext = 4;                                          // seconds from one to the next
    const float LatestNext = 9;                                           // seconds
    const float WithChildChance = 0.2f;
    const float LastCall = 0.9f;                                          // of the opening hours

    float next;
    int came;

    /// <summary>Whether they come for the shop itself, not only for a corner of it.</summary>
    public bool ComeToSee { get; set; }

    /// <summary>The corners where they like to stay.</summary>
    public Nooks? Corners { get; set; }

    /// <summary>Lets nobody come for so many seconds.</summary>
    public void Hold(float seconds) => next = MathF.Max(next, Time.Now + seconds);

    public void Step()
    {
        if (Time.Now < next || shop is not { Open: true, Closed: false, DayFraction: < LastCall }) return;
        next = Time.Now + Dice.Free.Range(SoonestNext, LatestNext);
        int here = 0, settled = 0, inside = 0;
        foreach (var one in shop.Shoppers)
        {
            if (one.ExitedShop) continue;
            if (one.Corner.Stays)
            {
                settled++;
                continue;
            }
            inside++;
            if (one.OnlyLooks) here++;
        }
        var all = here + settled;
        var room = all < MostInAll && (ComeToSee && here < MostCurious && inside < EnoughCompany || all < Corners?.Places);
        if (room && shop.Arrivals.SendToLook(came, ComeToSee && Dice.Free.Value() < WithChildChance)) came++;
    }
}
