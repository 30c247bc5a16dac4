namespace Pennyway;

/// A body for staff, with its portraits in uniform. All are made by the first who asks.
public sealed class StaffLook(Func<Node?> makeModel, Func<UniformSet, Sprite?> makePortrait)
{
    readonly Dictionary<string, Sprite?> portraits = [];
    Node? model;

    public Node? Model => model = model.IfAlive ?? makeModel();

    public bool Taken(UniformSet worn) => portraits.GetValueOrDefault(worn.Id) is { Alive: true };

    public Sprite? Portrait(UniformSet worn) => portraits.GetValueOrDefault(worn.Id) is { Alive: true } known ? known : portraits[worn.Id] = makePortrait(worn);
}
