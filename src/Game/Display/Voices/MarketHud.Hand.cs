using static Pennyway.CardKit;

namespace Pennyway;

/// The hand that points at a control or a place in the shop, or shows a drag. Who wants it asks for it each frame.
partial class MarketHud
{
    const float HandLeap = 150, HandGlide = 11, HandGrow = 0.2f;          // canvas units in a frame; a second; seconds

    RectNode? hand;
    Vector2 handWas, handBehind;
    float handShown;
    int handFrame = -10;

    /// What the hand shows now, on screen: a place to tap, or a drag.
    public (Vector2 From, Vector2 To)? HandShows { get; private set; }

    public void Point(Vector2? at)
    {
        HandShows = at is { } shown ? (shown, shown) : null;
        if (!hand.Alive) return;
        if (hand.Active != at.HasValue) hand.Active = at.HasValue;
        PlaceCoach(at is { } aimed && aimed.Y > 0.8f * Screen.Height);
        if (at is not { } point) return;
        HandMotion.Point(hand, HandLayer(), point);
        Glide(hand);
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
        HandMotion.Drag(hand, HandLayer(), start, end);
        Glide(hand);
    }

    /// It grows out of its first place and glides to the next one.
    void Glide(RectNode pointer)
    {
        if (handFrame < Time.Frame - 1) (handShown, handBehind) = (0, default);
        else if (handFrame < Time.Frame && Vector2.Distance(pointer.Anchored, handWas) > HandLeap) handBehind += handWas - pointer.Anchored;
        if (handFrame < Time.Frame)
        {
            handShown = MathF.Min(1, handShown + Time.RealDelta / HandGrow);
            handBehind *= MathF.Exp(-HandGlide * Time.RealDelta);
        }
        (handFrame, handWas) = (Time.Frame, pointer.Anchored);
        pointer.Anchored += handBehind;
        pointer.Scale *= Maths.Smooth(handShown);
    }

    void BuildHand()
    {
        var sprite = Assets.Get<Sprite>("UI/tutorial_hand") ?? Catalog.Icon("hand");
        hand = UIBuild.Anchor(UIBuild.Rect("Hand", root), default, default, new(HandMotion.Size));
        hand.Add(new Image { Sprite = sprite, Color = White, KeepAspect = true, TakesTouches = false });
        if (sprite.Alive) hand.Pivot = sprite.Pivot;
        UIBuild.OwnCanvas(hand, clicks: false);
        hand.Active = false;
    }

    /// Brings the hand in front, over a card when one is open.
    RectNode HandLayer()
    {
        var parent = modal.Alive ? screen : root;
        if (hand!.Parent != parent) hand.Attach(parent, keepWorld: false);
        UIBuild.ToFront(hand);
        return parent;
    }
}
