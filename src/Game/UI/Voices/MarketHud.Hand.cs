namespace Pennyway;

/// The hand that points at a control or a place in the shop, or shows a drag. Who wants it asks for it each frame.
partial class MarketHud
{
    const float DragSeconds = 1.8f, PressPart = 0.18f, DragPart = 0.52f, LiftPart = 0.85f;     // parts of one drag
    const float HandNear = 10, HandBob = 22;

    RectNode? hand;

    /// What the hand shows now, on screen: a place to tap, or a drag.
    public (Vector2 From, Vector2 To)? HandShows { get; private set; }

    public void Point(Vector2? at)
    {
        HandShows = at is { } shown ? (shown, shown) : null;
        if (!hand.Alive) return;
        if (hand.Active != at.HasValue) hand.Active = at.HasValue;
        PlaceCoach(at is { } aimed && aimed.Y > 0.8f * Screen.Height);
        if (at is not { } point) return;

        var place = OnHandsParent(point);
        float bob = MathF.Abs(MathF.Sin(Time.Real * MathF.PI)), away = HandNear + HandBob * bob;
        bool flipped = point.Y < 0.3f * Screen.Height;                    // no room below: it points down from above
        hand.LocalRotation = flipped ? Maths.Euler(0, 0, 180) : Quaternion.Identity;
        hand.Anchored = place + new Vector2(0, flipped ? away : -away);
        hand.Scale = new(1 - 0.08f * (1 - bob));
    }

    public void Drag(Vector2? from, Vector2? to)
    {
        if (!hand.Alive) return;
        if (from is not { } start || to is not { } end)
        {
            Point(null);
            return;
        }
        HandShows = (start, end);
        if (!hand.Active) hand.Active = true;
        PlaceCoach(MathF.Max(start.Y, end.Y) > 0.8f * Screen.Height);
        float t = Time.Real / DragSeconds % 1, along = Maths.Smooth(Math.Clamp((t - PressPart) / DragPart, 0, 1));
        hand.LocalRotation = Quaternion.Identity;
        hand.Anchored = Vector2.Lerp(OnHandsParent(start), OnHandsParent(end), along);
        hand.Scale = new(t < PressPart ? 1 - 0.5f * t : t > LiftPart ? 1 : 0.91f);
    }

    void BuildHand()
    {
        var sprite = Assets.Get<Sprite>("UI/tutorial_hand") ?? Catalog.Icon("hand");
        hand = UIBuild.Anchor(UIBuild.Rect("Hand", root), default, default, new(150));
        hand.Add(new Image { Sprite = sprite, Color = White, KeepAspect = true, TakesTouches = false });
        if (sprite.Alive) hand.Pivot = sprite.Pivot;
        UIBuild.OwnCanvas(hand, clicks: false);
        hand.Active = false;
    }

    /// Brings the hand in front, over a card when one is open, and answers the screen point there.
    Vector2 OnHandsParent(Vector2 at)
    {
        var parent = modal.Alive ? screen : root;
        if (hand!.Parent != parent) hand.Attach(parent, keepWorld: false);
        UIBuild.ToFront(hand);
        parent.FromScreen(at, out var local);
        return local - parent.Area.Min;
    }
}
