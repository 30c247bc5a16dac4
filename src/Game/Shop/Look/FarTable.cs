namespace Pennyway;

/// <summary>A table of goods behind the door that only the street sees: in the menu, by night, and beside decorations that are looked at
/// from outside, but for the hours in which shoppers wait where it stands.</summary>
public sealed class FarTable : Component
{
    bool shown = true;

    protected override void Step()
    {
        var shop = ShopDirector.FindDirector();
        if (!shop.Alive || shown != (shop.Decorating.Previews && shop.Day.ShoppersIn)) return;
        shown = !shown;
        foreach (var child in Node.Children) child.Active = shown;
    }
}
