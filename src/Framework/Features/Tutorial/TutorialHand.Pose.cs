namespace Tarn;

// Where the hand, its ring, its load and its hole in the dark stand in this frame.
partial class TutorialHand
{
    const float TurnSpeed = 5;                                    // a second: from upright to turned over
    const float BobHertz = 0.9f;
    const float GlowHertz = 0.7f;
    const float WideHole = 900;                                   // canvas units by which the hole closes in
    const float BareClearance = 70;                               // between target and bubble without a hole
    static readonly Vector2 dragArc = new(0, 80);

    public Vector2 LiftOffset = new(18, -24), PressSquash = new(0.86f, 0.86f);
    /// <summary>How far the hand bobs while it points, in canvas units, and wobbles, in degrees.</summary>
    public float IdleBob, IdleWobble;
    /// <summary>Canvas units from the lower edge below which the hand turns over; 0: never.</summary>
    public float FlipBelow;

    float flip, flipSide = 1, lean;

    void Follow()
    {
        var from = fromTarget?.Invoke();
        var to = gesture == Gesture.Tap ? from : toTarget?.Invoke();
        if (from is not { } start || to is not { } end)
        {
            if (targetAlive()) Veil(false);
            else Hide();
            return;
        }

        Veil(MayShow());
        if (GlowOnly)
        {
            Glow(start);
            return;
        }
        if (handImage.Alive) handImage.Enabled = true;
        var finger = Finger(start, end);
        PlaceHand(finger);
        PlaceGhost(finger);
        PlaceRipple(finger);
        PlaceBubble(gesture == Gesture.Tap ? start : (start + end) / 2, Focus(finger));
    }

    // Unseen, it also lets all touches through.
    void Veil(bool visible)
    {
        if (Group.Alive) (Group.Alpha, Group.BlocksTouches) = (visible ? 1 : 0, visible && useSpotlight);
    }

    // Over an open popup the hand may only show what belongs to that popup.
    bool MayShow()
    {
        if (ui is not { IsAnyPopupOpen: true }) return true;
        if (!uiOwner.Alive || ui.TopPopup is not { } popup) return false;
        for (Node? at = uiOwner; at != null; at = at.Parent)
            if (at == popup.Node) return true;
        return false;
    }

    Vector2 Finger(Vector2 from, Vector2 to)
    {
        if (path != null) return PathPoint(travel) ?? from;
        return gesture switch
        {
            Gesture.Tap => from,
            Gesture.Swipe => Vector2.Lerp(from, to, Math.Clamp(travel, 0, 1)),
            _ => UIFlight.Bezier(from, (from + to) / 2 + dragArc, to, travel),
        };
    }

    void PlaceHand(Vector2 finger)
    {
        if (!Hand.Alive) return;
        var (room, step) = (Rect.Area, TurnSpeed * Time.RealDelta);
        var low = FlipBelow > 0 && finger.Y < FlipBelow - room.Height / 2;
        if (flip <= 0) flipSide = finger.X < 0 ? -1 : 1;
        flip = Maths.Towards(flip, low ? 1 : 0, step);
        var atEdge = !low && FlipBelow > 0 && finger.X > room.Width / 2 - 0.6f * FlipBelow;
        lean = Maths.Towards(lean, atEdge ? 1 : 0, step);

        // On the left it mirrors upside down, on the right it turns by half; at the right edge it mirrors sideways.
        var (over, side) = (1 - 2 * Math.Clamp(flip, 0, 1), 1 - 2 * Math.Clamp(lean, 0, 1));
        var (turn, upright, away) = flipSide < 0 ? (baseAngle * (over - 1), over, LiftOffset.X) : (180 * flip, 1f, LiftOffset.X * over);
        var bob = gesture == Gesture.Tap ? (1 - Math.Clamp(press, 0, 1)) * MathF.Sin(MathF.Tau * BobHertz * Time.Real) : 0;

        Place(Hand, finger + new Vector2(away * side, LiftOffset.Y * over) * (1 - press) + new Vector2(0, bob * IdleBob));
        Hand.LocalRotation = Maths.Euler(0, 0, (baseAngle + turn) * side + bob * IdleWobble);
        Hand.Scale = new(side * (1 + (PressSquash.X - 1) * press), upright * (1 + (PressSquash.Y - 1) * press), 1);
        if (handImage.Alive) handImage.Color = Color.White.With(handAlpha);
    }

    void PlaceGhost(Vector2 finger)
    {
        if (gesture != Gesture.Drag || !Ghost.Alive) return;
        Place(Ghost.Rect, finger + new Vector2(0, Ghost.Rect.Area.Height / 2 + 10));
        Ghost.Node.Scale = new(ghostScale);
        Ghost.Color = Color.White.With(ghostAlpha);
    }

    void PlaceRipple(Vector2 finger)
    {
        if (!Ripple.Alive) return;
        Ripple.Enabled = gesture == Gesture.Tap && ripplePhase < 1;
        if (!Ripple.Enabled) return;
        Place(Ripple.Rect, finger);
        Ripple.Node.Scale = new(0.35f + 1.25f * Math.Clamp(ripplePhase, 0, 1));
        Ripple.Color = rippleBase.With(rippleBase.A * 0.85f * (1 - ripplePhase));
    }

    // Keeps the hole on the finger and answers how far the bubble must stay away.
    float Focus(Vector2 finger)
    {
        if (!useSpotlight) return BareClearance;
        var radius = HoleRadius;
        Spotlight!.Center = finger;
        Spotlight.Radius = radius + WideHole * focus;
        Spotlight.Alpha = spotlightAlpha * (1 - 0.8f * focus);
        return radius;
    }

    void Glow(Vector2 at)
    {
        if (handImage.Alive) handImage.Enabled = false;
        if (Ghost.Alive) Ghost.Enabled = false;
        if (Bubble.Alive) Bubble.Active = false;
        if (useSpotlight) Spotlight!.Node.Active = false;
        if (Group.Alive) Group.BlocksTouches = false;
        if (!Ripple.Alive) return;

        var pulse = Math.Clamp(0.5f + 0.5f * MathF.Sin(MathF.Tau * GlowHertz * Time.Real), 0, 1);
        var radius = HoleRadius;
        var size = radius < 60 ? 148 : 2 * (Math.Min(radius, 180) + 14);
        Ripple.Enabled = true;
        Place(Ripple.Rect, at);
        Ripple.Node.Scale = new(size / Math.Max(Ripple.Rect.Area.Width, 1) * (0.94f + 0.12f * pulse));
        Ripple.Color = Color.Lerp(rippleBase, new(1, 0.97f, 0.86f), 0.8f).With(0.55f + 0.45f * pulse);
    }

    float HoleRadius => holeRadius?.Invoke() ?? DefaultHoleRadius;

    // Puts a part somewhere, measured from the middle of the widget.
    static void Place(RectNode part, Vector2 at) => part.Anchored = at;
}
