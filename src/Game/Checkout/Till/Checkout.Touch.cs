namespace Pennyway;

/// What a finger at the till means: the payment first, then goods on the belt, the card terminal, and last a sweep of the scanner gun.
partial class Checkout : IStoreTouch
{
    public const float Reach = 20;                                        // metres

    readonly List<RayHit> pressed = [];

    public bool Press(Vector2 at)
    {
        Gun.HideIfOff();
        if (!View.Alive) return false;
        Rays.All(View.RayAt(at), Reach, pressed);
        if (PressPayment(at, pressed)) return true;
        foreach (var hit in pressed)
        {
            var index = OnBelt(hit.Box.Node);
            if (index >= 0)
            {
                if (!Gun.Start(index, at)) Scan(index);
                return true;
            }
            if (!Under(hit.Box.Node, Counter.Terminal)) continue;
            Reader.Pay();
            return true;
        }
        return Gun.PressNear(at);
    }

    /// The sale waits for what lies under the finger, whatever else is there.
    public bool Wants(Vector2 at)
    {
        if (!View.Alive || !Serving.Alive || AutoServe) return false;
        Rays.All(View.RayAt(at), Reach, pressed);
        return PayStep switch
        {
            PayStep.Offer => offered.Alive && pressed.Exists(hit => Under(hit.Box.Node, offered)),
            PayStep.Swipe => Reader.Card is { } laid && Near(laid, at, CardReach),
            PayStep.Change => Cash.Wants(pressed),
            _ => pressed.Exists(hit => OnBelt(hit.Box.Node) >= 0),
        };
    }

    int OnBelt(Node thing)
    {
        for (var i = 0; i < Belt.Count; i++) if (Belt[i].Item == thing) return i;
        return -1;
    }

    public void Hold(Vector2 at)
    {
        if (Gun.Sweeping) Gun.Hold(at);
        else if (Reader.Swiping) Reader.Slide(at);
    }

    public void Release(Vector2 at)
    {
        if (Gun.Sweeping) Gun.End();
        else if (Reader.Swiping)
        {
            Reader.Slide(at);
            Reader.EndSwipe();
        }
    }

    public void Tap(Vector2 at) => Shop?.Free.TillTappedNothing(at);
}
