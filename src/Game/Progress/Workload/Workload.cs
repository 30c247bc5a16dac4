namespace Pennyway;

/// <summary>How much the player has on their hands: whoever stands alone at the till meets one event after the other.</summary>
public sealed class Workload(MarketDirector shop) : Feature(shop)
{
    const int LongLine = 4;                                               // people

    /// <summary>Whether only the player takes money.</summary>
    public bool Alone => !Shop.MainTill.AutoServe && !Shop.Staff.Works(StaffRole.Cashier);

    /// <summary>Whether the line is long, or something else already wants a hand: whatever could come next waits.</summary>
    public bool HandsFull => Alone && (Shop.Tills.WaitingForPlayer(arrived: true) >= LongLine || Shop.Features.WantHands);
}
