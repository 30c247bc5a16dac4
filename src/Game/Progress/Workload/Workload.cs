namespace Pennyway;

/// How much the player has on their hands: whoever stands alone at the till meets one event after the other.
public sealed class Workload(MarketDirector shop) : Feature(shop)
{
    const int LongLine = 4;                                               // people

    /// Only the player takes money.
    public bool Alone => !Shop.MainTill.AutoServe && !Shop.Staff.Works(StaffRole.Cashier);

    /// The line is long, or something else already wants a hand: whatever could come next waits.
    public bool HandsFull => Alone && (Shop.Tills.WaitingForPlayer(arrived: true) >= LongLine || Shop.Features.WantHands);
}
