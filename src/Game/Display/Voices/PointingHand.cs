namespace Pennyway;

/// <summary>The hand that points at a control or a place in the shop, or shows a drag. Whoever wants it asks for it each frame.</summary>
public sealed class PointingHand(ShopDirector shop) : HudPart(shop)
{
    const float LongestLeap = 150;                                        // canvas units in a frame: further, and it glides
    const float GlideRate = 11;                                           // a second
    const float GrowSeconds = 0.2f;

    RectNode? pointer;
    Vector2 was, behind;
    float grown;
    int frame = -10;

    public bool Shows => pointer is { Alive: true, Active: true };

    /// <summary>What the hand shows now, on screen: a place to tap, or a drag.</summary>
    public (Vector2 From, Vector2 To)? Pointing { get; private set; }

    /// <summary>Whether buttons stand one over the other at the lower left, as beside a shelf: from above the hand would cover some.</summary>
    public bool Stacked => Shop.Mode == ShopMode.Shelf;

    public void Point(Vector2? at, HandSide side = HandSide.Free)
    {
        Pointing = at is { } shown ? (shown, shown) : null;
        if (!pointer.Alive) return;
        pointer.Active = at.HasValue;
        Hud.CoachBubble.Place(at is { } aimed && aimed.Y > 0.8f * Screen.Height);
        if (at is not { } point) return;
        HandMotion.Point(pointer, InFront(), point, side, Stacked);
        Glide(pointer);
    }

    public void Drag(Vector2? from, Vector2? to)
    {
        if (!pointer.Alive) return;
        if (from is not { } start || to is not { } end)
        {
            Point(null);
            return;
        }
        Pointing = (start, end);
        if (!pointer.Active) pointer.Active = true;
        Hud.CoachBubble.Place(MathF.Max(start.Y, end.Y) > 0.8f * Screen.Height);
        HandMotion.Drag(pointer, InFront(), start, end);
        Glide(pointer);
    }

    // It grows out of its first place and glides to the next one.
    void Glide(RectNode pointer)
    {
        if (frame < Time.Frame - 1) (grown, behind) = (0, default);
        else if (frame < Time.Frame && Vector2.Distance(pointer.Anchored, was) > LongestLeap) behind += was - pointer.Anchored;
        if (frame < Time.Frame)
        {
            grown = MathF.Min(1, grown + Time.RealDelta / GrowSeconds);
            behind *= MathF.Exp(-GlideRate * Time.RealDelta);
        }
        (frame, was) = (Time.Frame, pointer.Anchored);
        pointer.Anchored += behind;
        pointer.Scale *= Maths.Smooth(grown);
    }

    public void Build()
    {
        var sprite = Assets.Get<Sprite>("UI/tutorial_hand") ?? Hud.Catalog.Icon("hand");
        pointer = UIBuild.Anchor(UIBuild.Rect("Hand", Hud.Root), default, default, new(HandMotion.Size));
        pointer.Add(new Image { Sprite = sprite, Color = Color.White, KeepAspect = true, TakesTouches = false });
        if (sprite.Alive) pointer.Pivot = sprite.Pivot;
        UIBuild.OwnCanvas(pointer, clicks: false);
        pointer.Active = false;
    }

    // Brings the hand in front, over a card when one is open.
    RectNode InFront()
    {
        var parent = Hud.OpenCard.Alive ? Hud.Board : Hud.Root;
        if (pointer!.Parent != parent) pointer.Attach(parent, keepWorld: false);
        UIBuild.ToFront(pointer);
        return parent;
    }
}
