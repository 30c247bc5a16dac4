namespace Pennyway;

/// What stands in the shop only while it is new.
public sealed class FirstDays : Component
{
    const int Last = 3;

    [Fresh] MarketDirector? shop;
    [Fresh] bool? shown;

    protected override void Step()
    {
        if (!shop.Alive) shop = World.First<MarketDirector>();
        bool now = shop is { Alive: true, State.Day: var day, Mode: not MarketMode.Till } && day <= Last;       // it would lean into the view from behind the counter
        if (now == shown) return;
        shown = now;
        foreach (var child in Node.Children) child.Active = now;
    }
}
