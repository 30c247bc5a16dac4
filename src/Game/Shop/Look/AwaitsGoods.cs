namespace Pennyway;

/// <summary>Keeps something away on the first day until the first box comes, for there they will pile up.</summary>
public sealed class AwaitsGoods : Component
{
    readonly List<Renderer> parts = [];
    bool hidden;

    protected override void OnStart()
    {
        parts.Clear();
        foreach (var child in Node.Children)
            if (child.Name is Names.StockPallet or "Shadow" && child.Get<Renderer>() is { } part) parts.Add(part);
    }

    protected override void Step()
    {
        var shop = ShopDirector.FindDirector();
        bool now = shop is { Alive: true, State: { Day: <= 1, Pile.Count: 0 } };
        if (now == hidden) return;
        hidden = now;
        foreach (var part in parts) if (part.Alive) part.Hidden = now;
    }
}
