namespace Pennyway;

/// <summary>Lays piece after piece of the change while a finger stays on a compartment, as long as the next one isn't too much.</summary>
public sealed class SteadyChange(MarketDirector shop) : Feature(shop)
{
    const float First = 0.5f;                                             // seconds until a second piece follows
    const float Next = 0.13f;                                             // seconds from the second piece on to each after it
    const float Sure = 0.1f;                                              // seconds that a frame counts at most: a long tap is no hold
    const int Alike = 3;                                                  // taps on the same compartment after which the player hears of it

    int before;                                                           // cents on the dish when the finger came down
    int piece;                                                            // cents that it laid
    int last;                                                             // cents that the last tap laid
    int alike;                                                            // taps in a row that did
    float wait;                                                           // seconds until the next piece

    public override void Step()
    {
        if (Shop.Mode != MarketMode.Till || Shop.Till is not { Alive: true, Payment.Step: PayStep.Change } till) return;
        if (!Pointer.Down)
        {
            if (piece > 0) Teach(till);
            (before, piece) = (till.Cash.Tray, 0);
            return;
        }
        if (piece == 0)
        {
            (piece, wait) = (till.Cash.Tray - before, First);
            return;
        }
        wait -= MathF.Min(Time.RealDelta, Sure);
        if (piece < 0 || wait > 0 || till.Cash.Missing < piece) return;
        wait = Next;
        till.Cash.Give(piece);
    }

    void Teach(Checkout till)
    {
        (last, alike) = (piece, piece == last ? alike + 1 : 1);
        if (alike < Alike || till.Cash.Missing < piece || !Shop.State.Once("change_hold")) return;
        Hud.ToastNow(Tr.Get("Basılı tut: aynı paradan ardı ardına gelir"));
    }
}
