namespace Pennyway;

/// <summary>What fingers mean in the flat:
/// a tap chooses a piece, a drag carries it or pans the room, two fingers or the wheel bring it closer.</summary>
public sealed class HomeFingers
{
    const float ZoomPerNotch = 0.88f;                                     // of the view

    readonly HomeStage stage;
    readonly HomeHands hands;
    readonly Flat flat;

    HomePlaced? pressed;
    bool down, moving, pinching;
    float lastApart;                                                      // pixels between two fingers
    Vector2 from, last;

    internal HomeFingers(HomeStage stage, HomeHands hands, Flat flat) => (this.stage, this.hands, this.flat) = (stage, hands, flat);

    /// <summary>Raised when a room of the plan was tapped.</summary>
    public event Action<int>? Knocked;

    /// <summary>Whether fingers only look, because a coat of paint is being tried on.</summary>
    public bool LookOnly { get; set; }

    internal void Step(bool blocked)
    {
        if (blocked || stage.Gliding)
        {
            if (moving && !hands.HoldsNew) hands.PutBackInHand();
            down = moving = pinching = false;
        }
        else if (!Pinch()) Point();
    }

    internal void LetGo()
    {
        hands.LetGo();
        down = moving = pinching = LookOnly = false;
    }

    void Point()
    {
        if (Pointer.Wheel != 0 && !Ui.Covers(Pointer.At))
            stage.Eye.ZoomBy(MathF.Pow(ZoomPerNotch, Pointer.Wheel), stage.Overview ? Pointer.At : null);
        if (hands.HoldsNew) return;                                       // the tray's card leads it
        var finger = Pointer.At;
        if (Pointer.Pressed)
        {
            (down, moving, from, last) = (!Ui.Covers(finger), false, finger, finger);
            if (down) stage.Eye.Hold();
            pressed = down && !LookOnly && !stage.Overview ? stage.Pieces.Pick(stage.Eye.At(finger)) : null;
            return;
        }
        if (!down) return;
        if (Pointer.Down || finger != last)                               // a quick stroke takes no longer than a frame
        {
            if (!moving && Vector2.Distance(finger, from) > Screen.DragStart) Start();
            if (moving && hands.Busy) hands.Drag(finger);
            else if (moving) stage.Eye.Pan(finger - last);
            last = finger;
        }
        if (Pointer.Down) return;
        down = false;
        if (hands.Busy) hands.Drop(finger);
        else if (!moving && !Pointer.Lost) Tap(finger);
        else if (stage.Overview) stage.Eye.Throw();
    }

    // The cat is stroked when nothing else lies under the finger, or what she lies on is already chosen.
    void Tap(Vector2 finger)
    {
        if (stage.Overview)
        {
            if (stage.RoomAt(finger) is { } room) Knocked?.Invoke(room);
            return;
        }
        bool hers = pressed == null || pressed == hands.Piece || flat.Item(pressed) is { IsRug: true };
        if (hers && stage.Cat.Stroke(stage.Eye.At(finger)) || LookOnly) return;
        hands.Choose(pressed);
    }

    // A press became a drag: a piece moves, a rug only once it is chosen, the rest of the room pans.
    void Start()
    {
        moving = true;
        if (pressed is { } piece && (piece == hands.Piece || flat.Item(piece) is not { IsRug: true })) hands.PickUp(piece, from);
    }

    // Two fingers; true while they lead.
    bool Pinch()
    {
        Finger? first = null, second = null;
        for (int i = 0; i < Pointer.Fingers.Count; i++)
        {
            var finger = Pointer.Fingers[i];
            if (!finger.Down) continue;
            if (first == null) first = finger;
            else second ??= finger;
        }
        if (first is not { } a || second is not { } b)
        {
            pinching &= first != null;
            return pinching;
        }
        var apart = Math.Max(1, Vector2.Distance(a.At, b.At));
        var middle = (a.At + b.At) / 2;
        if (pinching && stage.Overview)
        {
            stage.Eye.Pan(middle - last);
            stage.Eye.ZoomBy(lastApart / apart, middle);
        }
        else if (pinching) stage.Eye.ZoomBy(lastApart / apart);
        else if (hands.HoldsNew || Ui.Covers(a.At) || Ui.Covers(b.At)) return false;
        else
        {
            hands.PutBackInHand();
            (pinching, down, moving) = (true, false, false);
        }
        (lastApart, last) = (apart, middle);
        return true;
    }
}
