/*
 * Follows one finger from press to release: Press offers it to the till being served, Step passes
 * on the hold and the release, and a touch the till didn't take may become a tap.
 */
namespace Pennyway;

/// Hands the player's finger to the till at which they serve.
[Order(Step = -300)]
public sealed class TillTouch : Component
{
    public MarketDirector Shop = null!;

    Checkout? kept;
    Vector2 from;
    bool down;

    protected override void Step()
    {
        if (Pointer.Pressed && !down) Press(Pointer.At);
        else if (down && Pointer.Down) kept.IfAlive?.Hold(Pointer.At);
        if (!down || Pointer.Down) return;
        down = false;
        // A tap may travel less than 2% of the screen's height, 21.6 on a height of 1080.
        if (kept.Alive) kept.Release(Pointer.At);
        else if ((Pointer.At - from).Length() < 0.02f * Screen.Height && Serving is { } till) till.Tap(Pointer.At);
        kept = null;
    }

    Checkout? Serving => Shop is { Alive: true, Mode: MarketMode.Till, Till: { Alive: true } till } ? till : null;

    void Press(Vector2 at)
    {
        if (Serving is not { } till || Ui.Over(at)) return;
        (down, from) = (true, at);
        kept = till.Press(at) ? till : null;
    }
}
