namespace Pennyway;

/// <summary>The shop's only reader of mouse, fingers and wheel. Each press belongs to one: to what it hit, or else to the camera.</summary>
[Order(Step = FrameOrder.Step.Input)]
public sealed partial class ShopInput : Component
{
    const float LongPressSeconds = 0.4f;
    const float SecondTapSeconds = 0.4f;
    const int FramesOfTap = 2;                                            // however long they are
    const float SteepFactor = 1.3f;                                       // so much steeper than level must a drag be to raise the view

    // Whose the press under way is.
    enum Owner
    {
        None,                                                             // no finger is down
        Ignored,                                                          // a button's, or it means nothing
        Waiting,                                                          // nobody's before the view stands
        Free,                                                             // nobody's yet: it may become a tap, a long press or a drag
        Caught,                                                           // it stopped the gliding view: no tap any more, but still a drag
        Kept,                                                             // the handler's
        Slides, Rises,                                                    // the view's, which follows it
    }

    ShopCamera shopCamera = null!;
    Owner owner;
    Vector2 start, last, settledAt;
    float longAt, settledUntil;                                           // real time; longAt: when the press counts as long
    int blockers, settledFrame;

    /// <summary>What gets the touches of the current mode.</summary>
    public IShopTouch? Handler { get; set; }
    /// <summary>Called for a finger that stayed where it came down. What it does with that is its own affair.</summary>
    public Func<Vector2, bool>? LongPress { get; set; }
    /// <summary>Whether presses reach the handler while a close-up is still being framed.</summary>
    public bool PressDuringZoom { get; set; }

    /// <summary>Keeps touches off the shop until `Unblock` was called as often.</summary>
    public void Block() => blockers++;
    public void Unblock() => blockers = Math.Max(0, blockers - 1);

    /// <summary>Ends the press for its handler, because another one takes over:
    /// the rest means nothing to it. The view still follows the finger.</summary>
    public void Drop()
    {
        if (owner is not (Owner.None or Owner.Slides or Owner.Rises)) owner = Owner.Ignored;
    }

    /// <summary>Ends the latest press, which did all it was meant to: the second one of a double tap means nothing.</summary>
    public void Settle() => (settledAt, settledUntil, settledFrame) = (start, Time.Real + SecondTapSeconds, Time.Frame);

    /// <summary>Leaves the rest of a long press to the handler, even in another mode.</summary>
    public bool Adopt()
    {
        if (owner == Owner.None) return false;
        owner = Owner.Kept;
        return true;
    }

    protected override void OnStart() => shopCamera = Node.Get<ShopCamera>()!;

    protected override void Step()
    {
        if (Pinch()) return;
        Wheel();
        if (!Pointer.Any) return;
        var at = Pointer.At;
        if (owner != Owner.None && !Pointer.Down) Lift(at);
        else if (owner != Owner.None) Hold(at);
        else if (Pointer.Down) Press(at);
    }

    void Press(Vector2 at)
    {
        start = last = at;
        longAt = Time.Real + LongPressSeconds;
        if (blockers > 0 || Ui.Covers(at) || IsSecondTap(at)) owner = Owner.Ignored;
        else if (!shopCamera.Busy) Accept();
        else owner = PressDuringZoom && shopCamera.InFocus && Handler?.Press(start) == true ? Owner.Kept : Owner.Waiting;
    }

    bool IsSecondTap(Vector2 at)
    {
        var soon = Time.Real < settledUntil || Time.Frame <= settledFrame + FramesOfTap;
        return soon && Vector2.Distance(at, settledAt) <= Screen.DragStart;
    }

    void Accept()
    {
        longAt = Time.Real + LongPressSeconds;
        bool wasGliding = shopCamera.IsGliding;
        if (!shopCamera.InFocus && shopCamera.Catch() && wasGliding) owner = Owner.Caught;
        else owner = Handler?.Press(start) == true ? Owner.Kept : Owner.Free;
    }

    void Hold(Vector2 at)
    {
        if (owner == Owner.Waiting && !shopCamera.Busy) Accept();
        if (owner == Owner.Free && Time.Real >= longAt && Vector2.Distance(at, start) <= Screen.DragStart)
        {
            longAt = float.PositiveInfinity;
            if (!Ui.Covers(at)) LongPress?.Invoke(at);
        }
        Move(at);
    }

    void Move(Vector2 at)
    {
        var by = at - last;
        last = at;
        if (owner == Owner.Kept) Handler?.Hold(at);
        if (owner is Owner.Free or Owner.Caught && Vector2.Distance(at, start) > Screen.DragStart) BeginDrag(at - start);
        if (owner == Owner.Rises) shopCamera.RiseDrag(by.Y);
        else if (owner == Owner.Slides) shopCamera.Drag(by.X, Time.RealDelta);
    }

    void BeginDrag(Vector2 way)
    {
        bool rises = (shopCamera.CanRise || shopCamera.CanFocusRise) && MathF.Abs(way.Y) > SteepFactor * MathF.Abs(way.X);
        owner = rises ? Owner.Rises : Owner.Slides;
        if (!rises) shopCamera.BeginDrag();
    }

    void Lift(Vector2 at)
    {
        if (Vector2.Distance(at, last) > Screen.DragStart) Move(at);      // a quick stroke takes no longer than a frame
        var cardCame = Pointer.Lost || Ui.Covers(at);                     // between finger and shop
        if (cardCame && owner is Owner.Waiting or Owner.Free) owner = Owner.Ignored;
        if (owner == Owner.Waiting && shopCamera.InFocus && Vector2.Distance(at, start) <= 2 * Screen.DragStart) Accept();
        if (End(at) == Owner.Free) Handler?.Tap(at);
    }

    // Ends the press; answers whose it was.
    Owner End(Vector2 at)
    {
        var had = owner;
        owner = Owner.None;
        if (had == Owner.Kept) Handler?.Release(at);
        else if (had == Owner.Slides) shopCamera.EndDrag();
        else if (had == Owner.Rises) shopCamera.EndRise();
        return had;
    }
}
