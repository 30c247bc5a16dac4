namespace Pennyway;

/// <summary>Lays piece after piece of the change while a finger stays on a compartment, as long as the next one isn't too much.</summary>
public sealed class SteadyChange(ShopDirector shop) : Feature(shop)
{
    const float SecondPieceAfter = 0.5f;                                  // seconds until a second piece follows
    const float FurtherPieceAfter = 0.13f;                                // seconds from the second piece on to each after it
    const float LongestFrame = 0.1f;                                      // seconds that a frame counts at most: a long tap is no hold
    const int TaughtAfterTaps = 3;                                        // taps on the same compartment after which the player hears of it

    int trayBefore;                                                       // cents on the dish when the finger came down
    int pieceCents;                                                       // cents that it laid
    int lastTapCents;                                                     // cents that the last tap laid
    int tapsAlike;                                                        // taps in a row that did
    float nextPieceIn;                                                    // seconds until the next piece

    public override void Step()
    {
        if (Shop.Mode != ShopMode.Till || Shop.Till is not { Alive: true, Payment.Step: PayStep.Change } till) return;
        if (!Pointer.Down)
        {
            if (pieceCents > 0) Teach(till);
            (trayBefore, pieceCents) = (till.Cash.Tray, 0);
            return;
        }
        if (pieceCents == 0)
        {
            (pieceCents, nextPieceIn) = (till.Cash.Tray - trayBefore, SecondPieceAfter);
            return;
        }
        nextPieceIn -= MathF.Min(Time.RealDelta, LongestFrame);
        if (pieceCents < 0 || nextPieceIn > 0 || till.Cash.Missing < pieceCents) return;
        nextPieceIn = FurtherPieceAfter;
        till.Cash.Give(pieceCents);
    }

    void Teach(Checkout till)
    {
        (lastTapCents, tapsAlike) = (pieceCents, pieceCents == lastTapCents ? tapsAlike + 1 : 1);
        if (tapsAlike < TaughtAfterTaps || till.Cash.Missing < pieceCents || !Shop.State.Once("change_hold")) return;
        Hud.ToastNow(Tr.Get("Basılı tut: aynı paradan ardı ardına gelir"));
    }
}
