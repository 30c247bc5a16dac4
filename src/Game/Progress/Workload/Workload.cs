namespace Pennyway;

/// <summary>How much the player has on their hands, which decides whether there is time for a lesson.</summary>
public sealed class Workload(MarketDirector shop) : Feature(shop)
{
    const int LongLine = 4;                                               // people

    /// <summary>Whether only the player takes money.</summary>
    public bool Alone => !Shop.MainTill.AutoServe && !Shop.Staff.Works(StaffRole.Cashier);

    /// <summary>Whether many wait for the player, who alone takes money.</summary>
    public bool LineWaits => Alone && Shop.Tills.WaitingForPlayer(arrived: true) >= LongLine;

    /// <summary>Whether the line is long, or something else wants a hand: lessons wait.</summary>
    public bool HandsFull => LineWaits || Alone && Shop.Features.WantHands;
}
