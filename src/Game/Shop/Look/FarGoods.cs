namespace Pennyway;

/// <summary>Goods on the side of the room that only the street sees, in the menu and by night.
/// A player who looks at decorations from outside sees none: their own shop has nothing there.</summary>
public sealed class FarGoods : Component
{
    bool shown = true;

    protected override void Step()
    {
        var shop = ShopDirector.FindDirector();
        if (!shop.Alive || shown != shop.Decorating.Previews) return;
        shown = !shown;
        foreach (var child in Node.Children) child.Active = shown;
    }
}
