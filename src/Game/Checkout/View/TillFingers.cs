namespace Pennyway;

/// <summary>What a finger at the till means:
/// the payment first, then goods on the belt, the card terminal, and last a sweep of the scanner gun.</summary>
public sealed class TillFingers(Checkout till) : IShopTouch
{
    public const float TapReach = 20;                                     // metres
    const float NearMissReach = 0.18f;                                    // of the screen's height: from one item on the belt to the next
    const float MovingBeltReach = 0.65f;                                  // the same to the fourth item, while they all move up

    readonly List<RayHit> pressed = [];
    Vector2 pressedAt;

    public bool Press(Vector2 at)
    {
        if (!till.View.Alive) return false;
        pressedAt = at;
        Rays.All(till.View.RayAt(at), TapReach, pressed);
        if (till.Payment.Press(at, pressed)) return true;
        foreach (var hit in pressed)
        {
            var index = till.Belt.IndexOf(hit.Box.Node);
            if (index >= 0)
            {
                if (!till.Gun.Start(index, at)) till.Glass.Scan(index);
                return true;
            }
            if (till.Payment.Method != PayMethod.Card || !Under(hit.Box.Node, till.Counter.Terminal)) continue;
            till.Reader.Pay();
            return true;
        }
        if (till.Shop?.Features.Covers(at) == true) return false;         // the phone rings right before the belt
        if (Beside(at) is not (>= 0 and var near)) return till.Gun.StartBeside(at);
        if (!till.Gun.Start(near, at)) till.Glass.Scan(near);
        return true;
    }

    // The goods nearest to a finger that just missed them: the belt moves up while quick hands already mean the next one.
    int Beside(Vector2 at)
    {
        var (best, reach) = (-1, (till.Belt.Moves ? MovingBeltReach : NearMissReach) * till.View!.PixelHeight);
        for (var i = 0; i < till.Belt.Count; i++)
        {
            if (!till.Belt[i].Item.Alive || till.View.OnScreen(till.Belt[i].Item.Position) is not { } seen) continue;
            var away = Vector2.Distance(seen, at);
            if (away < reach) (best, reach) = (i, away);
        }
        return best;
    }

    /// <summary>Whether the sale waits for what lies under the finger, whatever else is there.</summary>
    public bool Wants(Vector2 at)
    {
        if (!till.View.Alive || !till.Serving.Alive || till.AutoServe) return false;
        Rays.All(till.View.RayAt(at), TapReach, pressed);
        return till.Payment.Wants(at, pressed);
    }

    public static bool Under(Node? node, Node? root)
    {
        if (!root.Alive) return false;
        for (; node.Alive; node = node.Parent) if (node == root) return true;
        return false;
    }

    public void Hold(Vector2 at)
    {
        if (till.Gun.Sweeping) till.Gun.Hold(at);
        else if (till.Reader.Swiping) till.Reader.Slide(at);
    }

    public void Release(Vector2 at)
    {
        if (till.Gun.Sweeping)
        {
            var tapped = till.Gun.Idle && Stayed(at);
            till.Gun.End();
            if (tapped && till.Shop?.Features.Tap(at) != true) Tap(at);   // somebody or something may stand there
        }
        else if (till.Reader.Swiping)
        {
            till.Reader.Slide(at);
            if (Stayed(at) && till.Payment.OnReader(at, pressed)) till.Reader.Pay();
            else till.Reader.EndSwipe();
        }
    }

    // Whether the finger only tapped; `pressed` still tells on what.
    bool Stayed(Vector2 at) => Vector2.Distance(at, pressedAt) <= Screen.DragStart;

    public void Tap(Vector2 at) => till.Shop?.FreeView.TillTappedNothing(at);
}
