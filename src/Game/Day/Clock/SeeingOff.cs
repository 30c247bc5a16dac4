namespace Pennyway;

/// The last shoppers pay and go. A number tells how many are still in, and while nothing needs the player the evening goes by faster.
public sealed class SeeingOff(MarketDirector shop) : Feature(shop)
{
    const float Swift = 4, Changes = 2.5f;                                // times the usual pace; of that a second
    const float LooksOn = 3;                                              // seconds without a touch
    const float LongestStep = 0.08f;                                      // seconds of the shop's time: nobody walks through anybody

    float touched, pace = 1;

    bool Now => Shop.Phase == DayPhase.Closing;

    /// The player only looks on: nobody waits at a till without a cashier, nobody steals, no card is open.
    bool Idle => Shop.Quiet && !Shop.Thieves.Here && Shop.Tills.WaitingAlone == 0 && Time.Real - touched > LooksOn;

    public override void Step()
    {
        if (Pointer.Down || !Now) touched = Time.Real;
        Hud.Bar.SetInside(Now ? Customers.Present : 0);
        if (Time.Scale <= 0 || !Now && pace <= 1) return;
        pace = Now && Idle ? Maths.Towards(pace, Swift, Changes * Time.RealDelta) : 1;             // a touch needs the usual pace at once
        Time.Scale = MathF.Max(1, MathF.Min(pace, LongestStep / MathF.Max(Time.RealDelta, 0.001f)));
    }

    public override void End()
    {
        if (pace > 1 && Time.Scale > 0) Time.Scale = 1;
    }
}
