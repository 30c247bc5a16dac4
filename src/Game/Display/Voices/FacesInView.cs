namespace Pennyway;

/// Where the faces of people indoors are on the screen: what speaks or shows something keeps off them.
sealed class FacesInView(MarketDirector shop) : HudPart(shop)
{
    public const float Half = 0.27f;                                      // metres
    const float High = 1, Indoors = -0.2f;

    /// `box`: from the lower left corner of the safe area; `below`: half faces from a face's middle down that count too.
    public bool In(Area box, float below = 1)
    {
        var corner = new Vector2(Hud.Root.Area.X, Hud.Root.Area.Y);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Walker.Alive || body.Node.Position.Z > Indoors) continue;
            var face = body.Node.Position + new Vector3(0, High, 0);
            if (Shop.ScreenPoint(face) is not { } middle || Shop.ScreenPoint(face + new Vector3(0, Half, 0)) is not { } top) continue;
            if (!Hud.Root.FromScreen(middle, out var at) || !Hud.Root.FromScreen(top, out var rim)) continue;
            var reach = rim.Y - at.Y;
            at -= corner;
            if (at.X + reach > box.X && at.X - reach < box.Max.X && at.Y + reach > box.Y && at.Y - below * reach < box.Max.Y) return true;
        }
        return false;
    }
}
