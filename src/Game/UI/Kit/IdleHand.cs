namespace Pennyway;

/// The pointing hand that helps a player who has stopped: it comes after a while without a touch and points, or shows a drag.
public sealed class IdleHand
{
    const string Picture = "UI/tutorial_hand";
    const float Size = 150, FadeSeconds = 0.35f;
    const float Near = 10, Bob = 22;                                   // canvas units between fingertip and target
    const float LowPart = 0.3f;                                        // of the screen: there the hand points down from above
    const float DragSeconds = 1.8f, PressEnd = 0.18f, TravelPart = 0.52f, LiftAt = 0.85f;

    readonly RectNode layer, hand;
    readonly Image image;
    string? task;
    float since, shownAt;
    bool now;

    public IdleHand(RectNode layer, string name = "IdleHand")
    {
        this.layer = layer;
        hand = UIBuild.Rect(name, layer);
        var sprite = Assets.Get<Sprite>(Picture);
        image = hand.Add(new Image { Sprite = sprite, KeepAspect = true, TakesTouches = false });
        (hand.AnchorMin, hand.AnchorMax, hand.SizeDelta) = (default, default, new(Size));
        if (sprite.Alive) hand.Pivot = sprite.Pivot;
        UIBuild.OwnCanvas(hand, clicks: false);
        hand.Active = false;
        since = Time.Real;
    }

    /// Seconds without a touch before it may come.
    public float Delay { get; set; } = 6.5f;

    public bool Showing => hand.Active;

    /// May the hand show for this task now? Every touch and every new task starts the wait anew.
    public bool Ready(string? next)
    {
        if (Pointer.Down) (since, now) = (Time.Real, false);
        if (next != task) (task, since) = (next, Time.Real);
        if (task != null && (now || Time.Real - since >= Delay)) return true;
        Hide();
        return false;
    }

    /// Without waiting, until the next touch.
    public void Now() => now = true;

    public void Reset() => Show(false);

    public void Hide()
    {
        if (Showing) Show(false);
    }

    public bool Show(bool show)
    {
        if (!show)
        {
            hand.Active = false;
            (now, since) = (false, Time.Real);
            return false;
        }
        if (!Showing)
        {
            hand.Active = true;
            shownAt = Time.Real;
        }
        UIBuild.ToFront(hand);
        image.Alpha = Math.Clamp((Time.Real - shownAt) / FadeSeconds, 0, 1);
        return true;
    }

    /// Bobs at a point of the screen.
    public void Point(Vector2? screen)
    {
        if (!Show(screen != null)) return;

        float bob = MathF.Abs(MathF.Sin(MathF.PI * Time.Real)), away = Near + Bob * bob;
        bool low = screen!.Value.Y < LowPart * Screen.Height;
        hand.LocalRotation = low ? Maths.Euler(0, 0, 180) : Quaternion.Identity;
        hand.Anchored = Spot(screen.Value) + new Vector2(0, low ? away : -away);
        hand.Scale = new(1 - 0.08f * (1 - bob));
    }

    /// Shows a drag from one point of the screen to another; between equal points it is a tap.
    public void Drag(Vector2? from, Vector2? to)
    {
        if (!Show(from != null && to != null)) return;

        float cycle = Time.Real / DragSeconds;
        cycle -= MathF.Floor(cycle);
        hand.LocalRotation = Quaternion.Identity;
        hand.Anchored = Vector2.Lerp(Spot(from!.Value), Spot(to!.Value), Maths.Smooth((cycle - PressEnd) / TravelPart));
        hand.Scale = new(cycle < PressEnd ? 1 - 0.5f * cycle : cycle <= LiftAt ? 0.91f : 1);
    }

    // The hand hangs at the layer's lower left corner.
    Vector2 Spot(Vector2 screen)
    {
        layer.FromScreen(screen, out var local);
        return local + new Vector2(layer.Area.Width, layer.Area.Height) / 2;
    }
}
