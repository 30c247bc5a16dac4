namespace Pennyway;

/// <summary>What stands in the shop only while it is new.</summary>
public sealed class FirstDays : Component
{
    const int LastDay = 3;
    const float FloorWidth = 0.56f;                                       // metres of floor

    bool? shown;

    protected override void Step()
    {
        var shop = ShopDirector.FindDirector();
        bool stays = shop is { Alive: true, State.Day: <= LastDay, CatCare.Toys.Count: 0 };    // the cat's things stand behind it
        bool now = stays && shop!.Mode != ShopMode.Till;                  // it would lean into the view from behind the counter
        if (now == shown) return;
        shown = now;
        foreach (var child in Node.Children) child.Active = now;
        if (now) FloorBlocks.Add(this, new(Node.Position + new Vector3(0, 0.25f, 0), new(FloorWidth, 0.5f, FloorWidth)), wallBehind: true);
        else if (!stays) FloorBlocks.Remove(this);
    }

    protected override void OnDisabled() => FloorBlocks.Remove(this);
}
