namespace Pennyway;

/// The brass bell on the counter answers a tap, and the cat looks up: something for the hands between two shoppers.
public sealed class CounterBell(MarketDirector shop) : Feature(shop)
{
    const float Near = 0.05f;                                             // of the screen's height

    static readonly Vector3 place = new(-0.66f, 0.91f, -0.3f);            // on the counter

    public override bool Tap(Vector2 at)
    {
        if (Shop.Mode != MarketMode.Till || Shop.Till != Shop.MainTill || !Shop.Till.Alive) return false;
        var bell = Vector3.Transform(place, Shop.Till.Node.ToWorld);
        if (Shop.ScreenPoint(bell) is not { } point || Vector2.Distance(point, at) > Near * Screen.Height) return false;
        Sounds.Ding();
        WorldFx.Twinkle(bell + new Vector3(0, 0.05f, 0), WorldFx.Gold, 3, 0.5f);
        Shop.Cat.IfAlive?.Notice(bell, 2);
        return true;
    }
}
