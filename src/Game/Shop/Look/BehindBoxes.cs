namespace Pennyway;

/// <summary>Puts away what stands on the window seat behind the ground floor's boxes, while only its tips would look over them.</summary>
public sealed class BehindBoxes : Component
{
    const float HidesFrom = 0.8f;                                         // metres: a third layer of boxes does

    bool hidden;
    StockPile? pile;

    protected override void LateStep()
    {
        pile = pile.IfAlive ?? World.First<StockPile>();
        bool now = pile is { Node.ActiveInTree: true, Reaches: > HidesFrom } && Camera.Main is { Node.Position.Z: < 0 };
        if (now == hidden) return;
        hidden = now;
        foreach (var child in Node.Children) child.Active = !now;
    }
}
