namespace Pennyway;

/// A finger that stays on a compartment of the drawer lays piece after piece, as long as the next one isn't too much.
public sealed class SteadyChange(MarketDirector shop) : Feature(shop)
{
    const float First = 0.5f, Next = 0.18f;                               // seconds until a piece follows

    int before, piece;                                                    // cents: on the dish when the finger came down, and what it laid
    float due;

    public override void Step()
    {
        if (Shop.Mode != MarketMode.Till || Shop.Till is not { Alive: true, PayStep: PayStep.Change } till) return;
        if (!Pointer.Down)
        {
            (before, piece) = (till.Cash.Tray, 0);
            return;
        }
        if (piece == 0)
        {
            (piece, due) = (till.Cash.Tray - before, Time.Real + First);
            return;
        }
        if (piece < 0 || Time.Real < due || till.Cash.Missing < piece) return;
        due = Time.Real + Next;
        till.Cash.Give(piece);
    }
}
