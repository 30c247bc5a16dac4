namespace Pennyway;

/// <summary>The pointing hand that helps a player who has stopped:
/// it comes after a while without a touch and points, or shows a drag.</summary>
public sealed class IdleHand
{
    const string Picture = "UI/tutorial_hand";
    const float FadeSeconds = 0.35f;
    public const float Patience = 6.5f;                                   // seconds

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
        (hand.AnchorMin, hand.AnchorMax, hand.SizeDelta) = (default, default, new(HandMotion.Size));
        if (sprite.Alive) hand.Pivot = sprite.Pivot;
        UIBuild.OwnCanvas(hand, clicks: false);
        hand.Active = false;
        since = Time.Real;
    }

    /// <summary>How many seconds without a touch go by before the hand may come.</summary>
    public float Delay { get; set; } = Patience;

    public bool Showing => hand.Active;

    /// <summary>Whether the hand may show for this task now. Every touch and every new task starts the wait anew.</summary>
    public bool Ready(string? next)
    {
        if (Pointer.Down) (since, now) = (Time.Real, false);
        if (next != task) (task, since) = (next, Time.Real);
        if (task != null && (now || Time.Real - since >= Delay)) return true;
        Hide();
        return false;
    }

    /// <summary>Brings the hand without waiting; it stays until the next touch.</summary>
    public void ShowNow() => now = true;

    public void Reset() => Show(false);

    public void Hide()
    {
        if (Showing) Show(false);
    }

    bool Show(bool show)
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

    /// <summary>Lets the hand bob at a point of the screen.</summary>
    public void Point(Vector2? screen, HandSide side = HandSide.Free)
    {
        if (Show(screen != null)) HandMotion.Point(hand, layer, screen!.Value, side);
    }

    /// <summary>Shows a drag from one point of the screen to another; between equal points it is a tap.</summary>
    public void Drag(Vector2? from, Vector2? to)
    {
        if (Show(from != null && to != null)) HandMotion.Drag(hand, layer, from!.Value, to!.Value);
    }
}
