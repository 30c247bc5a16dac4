namespace Pennyway;

/// <summary>Goods on the side of the room that only the street sees. The menu and the night always show them;
/// a player who looks at decorations from outside sees them once the shop's own shelves are stocked.</summary>
public sealed class FarGoods : Component
{
    const int LeastStocked = 4;                                           // compartments with goods: the first shelf is full
    const float LookEvery = 0.5f;                                         // seconds between two looks

    [Fresh] bool shown = true;
    [Fresh] float next;

    protected override void Step()
    {
        var shop = MarketDirector.FindDirector();
        if (!shop.Alive || Time.Real < next || !shop.InMenu && shop.View is { Alive: true, Node.Position.Z: < 0 }) return;
        next = Time.Real + LookEvery;
        bool now = shop.InMenu || shop.Day.Over || OnShelves(shop) >= LeastStocked;
        if (now == shown) return;
        shown = now;
        foreach (var child in Node.Children) child.Active = now;
    }

    static int OnShelves(MarketDirector shop) => shop.Grid.Units.Sum(unit => unit.Sections.Count(section => section.Count > 0));
}
