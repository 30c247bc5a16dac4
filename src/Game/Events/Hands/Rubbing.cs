namespace Pennyway;

/// <summary>A finger on something that is wiped: rubbing wipes it and leaves the view where it is. A short touch stays a tap.</summary>
sealed class Rubbing : IShopTouch
{
    const float WipeLength = 0.13f;                                       // of the screen's height, from one wipe to the next

    readonly ShopDirector shop;
    readonly Action<Vector2> wipe;
    readonly Vector2 start;
    Vector2 last;
    float rubbedPixels;                                                   // pixels since the last wipe
    bool wiped;

    Rubbing(ShopDirector shop, Vector2 at, Action<Vector2> wipe) => (this.shop, start, last, this.wipe) = (shop, at, at, wipe);

    /// <summary>Begins a rub where a finger came down; null: the player holds something before the place.
    /// `wipe` hears where the finger is, also once it has left the place.</summary>
    public static Rubbing? Begin(ShopDirector shop, Vector2 at, Action<Vector2> wipe) =>
        shop.ShelfView.Hands.IfAlive?.Covers(at) == true ? null : new(shop, at, wipe);

    public bool Press(Vector2 at) => true;

    public void Hold(Vector2 at)
    {
        rubbedPixels += Vector2.Distance(at, last);
        last = at;
        if (wiped ? rubbedPixels < WipeLength * Screen.Height : Vector2.Distance(at, start) <= Screen.DragStart) return;
        (rubbedPixels, wiped) = (0, true);
        wipe(at);
    }

    public void Release(Vector2 at)
    {
        if (!wiped && !Pointer.Lost && !Ui.Covers(at)) shop.Modes.Touches?.Handler?.Tap(at);
    }

    public void Tap(Vector2 at) { }
}
