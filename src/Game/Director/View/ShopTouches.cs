namespace Pennyway;

/// <summary>Stands before the touches of the current view: a finger on the cat is the cat's, but for what a shopper pays or waits for,
/// and what stands in the shop answers taps before the view does.</summary>
public sealed class ShopTouches(ShopDirector shop) : IShopTouch
{
    const float TapReach = 40;

    static readonly List<RayHit> between = [];
    readonly ShopCat? cat = shop.Cat;
    bool onCat, onView;                                                   // whose the press is
    Vector2 answeredAt;
    float answeredUntil;

    /// <summary>The touches of the current view. Another view ends the press on the one before, and on the cat.</summary>
    public IShopTouch? ViewTouches
    {
        get;
        set
        {
            field = value;
            if (onCat) cat!.LetGo();
            onCat = onView = false;
        }
    }

    // Whether something in the player's hands covers the shop there.
    bool Covered(Vector2 at) => shop.ShelfView.Hands.IfAlive?.Covers(at) == true;

    // Whether the finger means goods on the belt: the cat may sit before them.
    bool ForSale(Vector2 at) => shop.Mode == ShopMode.Till && shop.Till.Alive && shop.Till.Fingers.Wants(at);

    public bool Press(Vector2 at)
    {
        onCat = cat.Alive && cat.IsUnder(at) && !Covered(at) && IsNearest(at) && !ForSale(at);
        onView = !onCat;
        if (onView) return ViewTouches?.Press(at) ?? false;
        cat!.Press(at);
        return true;
    }

    public void Hold(Vector2 at)
    {
        if (onCat) cat!.Hold(at);
        else if (onView) ViewTouches?.Hold(at);
    }

    public void Release(Vector2 at)
    {
        if (onCat) cat!.Release(at);
        else if (onView) ViewTouches?.Release(at);
        onCat = onView = false;
    }

    public void Tap(Vector2 at)
    {
        if (!Covered(at))
        {
            if (shop.CatCare.TapBowl(at) || shop.Features.Tap(at))
            {
                (answeredAt, answeredUntil) = (at, Time.Real + CardKit.DoubleTapSeconds);
                return;
            }
        }
        if (!IsSecondTap(at)) ViewTouches?.Tap(at);
    }

    // Whether this is the second tap of a double one: what answered the first may be gone, and what stands behind isn't meant.
    bool IsSecondTap(Vector2 at) => Time.Real < answeredUntil && Screen.SameTap(at, answeredAt);

    public void Turn(Vector2 at, float notches) => ViewTouches?.Turn(at, notches);

    // Whether nothing hides the cat there. What she sits in doesn't count.
    bool IsNearest(Vector2 at)
    {
        if (Camera.Main is not { } camera || cat!.Touched is not { } own) return true;
        var ray = camera.RayAt(at);
        if (!own.Hit(ray, TapReach, out var hit)) return true;

        between.Clear();
        Rays.All(ray, hit.Distance, between, triggers: false);
        foreach (var other in between)
        {
            if (other.Box == own || other.Box.Node.Above<ShopCat>() == cat) continue;
            var bounds = other.Box.Bounds;
            var off = Vector3.Abs(hit.Point - bounds.Center) - bounds.Size / 2;
            if (off.X > 0 || off.Y > 0 || off.Z > 0) return false;
        }
        return true;
    }
}
