namespace Pennyway;

/// The shop's only reader of mouse, fingers and wheel. Each press belongs to one: to what it hit, or else to the camera.
[Order(Step = -300)]
public sealed partial class StoreInput : Component
{
    const float LongPressSeconds = 0.4f, SecondTap = 0.4f;                 // seconds
    const int FramesOfTap = 2;                                            // however long they are
    const float Upright = 1.3f;                                           // so much steeper than level must a drag be to raise the view

    StoreCamera storeCamera = null!;
    bool overUi, dragging, ignored, kept, caught, vertical, waiting, longTried;
    Vector2 start, settledAt;
    float pressedAt, settledUntil;
    int blockers, settledFrame;

    /// Who gets the touches of the current mode.
    public IStoreTouch? Handler { get; set; }
    /// A finger that stayed where it came down. What it does with that is its own affair.
    public Func<Vector2, bool>? LongPress { get; set; }
    /// Presses reach the handler while a close-up is still being framed.
    public bool PressWhileFraming { get; set; }

    Vector2 Position { get; set; }
    bool Pressed { get; set; }

    public void Block() => blockers++;
    public void Unblock() => blockers = Math.Max(0, blockers - 1);

    /// The handler lets go: the rest of the press means nothing.
    public void Drop()
    {
        if (kept && Pressed) ignored = true;
        kept = waiting = false;
    }

    /// The latest press did all it was meant to: the second one of a double tap means nothing.
    public void Settle() => (settledAt, settledUntil, settledFrame) = (start, Time.Real + SecondTap, Time.Frame);

    /// The handler takes over the press under way.
    public bool Adopt()
    {
        if (!Pressed || overUi || pinching) return false;
        if (dragging && !vertical) storeCamera.EndDrag();
        waiting = dragging = ignored = caught = false;
        return longTried = kept = true;
    }

    protected override void OnStart() => storeCamera = Node.Get<StoreCamera>()!;

    protected override void Step()
    {
        if (Pinch()) return;
        Wheel();
        if (!Pointer.Any) return;
        var at = Pointer.At;
        if (Pointer.Down) Hold(at);
        else if (Pressed) Lift(at);
    }

    void Hold(Vector2 at)
    {
        if (!Pressed)
        {
            Press(at);
            return;
        }
        if (waiting && !storeCamera.Busy)
        {
            waiting = false;
            Accept();
        }
        TryLongPress(at);
        Move(at);
    }

    void Press(Vector2 at)
    {
        longTried = waiting = dragging = kept = caught = false;
        Pressed = true;
        start = Position = at;
        pressedAt = Time.Real;
        overUi = blockers > 0 || Ui.Over(at);
        ignored = (Time.Real < settledUntil || Time.Frame <= settledFrame + FramesOfTap) && Vector2.Distance(at, settledAt) <= Screen.DragStart;
        if (overUi || ignored) return;

        if (!storeCamera.Busy) Accept();
        else if (PressWhileFraming && storeCamera.InFocus && Handler?.Press(start) == true) kept = true;
        else waiting = true;
    }

    void Accept()
    {
        bool wasGliding = storeCamera.IsGliding;
        caught = !storeCamera.InFocus && storeCamera.Catch() && wasGliding;
        pressedAt = Time.Real;
        if (!caught) kept = Handler?.Press(start) ?? false;
    }

    void TryLongPress(Vector2 at)
    {
        if (LongPress == null || longTried || overUi || ignored || waiting || kept || dragging || caught) return;
        if (Time.Real - pressedAt < LongPressSeconds || Vector2.Distance(at, start) > Screen.DragStart) return;
        longTried = true;
        LongPress(at);
    }

    void Move(Vector2 at)
    {
        var by = at - Position;
        Position = at;
        if (overUi || ignored || waiting) return;
        if (kept)
        {
            Handler?.Hold(at);
            return;
        }
        if (!dragging && Vector2.Distance(at, start) > Screen.DragStart) BeginDrag(at - start);
        if (!dragging) return;
        if (vertical) storeCamera.RiseDrag(by.Y);
        else storeCamera.Drag(by.X, Time.RealDelta);
    }

    void BeginDrag(Vector2 way)
    {
        dragging = true;
        vertical = (storeCamera.CanRise || storeCamera.CanFocusRise) && MathF.Abs(way.Y) > Upright * MathF.Abs(way.X);
        if (!vertical) storeCamera.BeginDrag();
    }

    void EndDrag()
    {
        if (vertical) storeCamera.EndRise();
        else storeCamera.EndDrag();
    }

    void Lift(Vector2 at)
    {
        if (Vector2.Distance(at, Position) > Screen.DragStart) Move(at);  // a quick stroke takes no longer than a frame
        Pressed = false;
        if (overUi || ignored) return;
        if (waiting)
        {
            waiting = false;
            if (!storeCamera.InFocus || Vector2.Distance(at, start) > 2 * Screen.DragStart) return;
            Accept();
        }
        if (kept) Handler?.Release(at);
        else if (dragging) EndDrag();
        else if (!caught) Handler?.Tap(at);
    }
}
