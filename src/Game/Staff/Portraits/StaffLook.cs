namespace Pennyway;

/// A body for staff, with its portrait in the uniform that was asked for last. Both are made by the first who asks.
public sealed class StaffLook(Func<Node?> makeModel, Func<UniformSet, Sprite?> makePortrait)
{
    Node? model;
    Sprite? portrait;
    string? worn;

    public Node? Model => model = model.IfAlive ?? makeModel();

    public bool Taken(UniformSet uniform) => portrait.Alive && worn == uniform.Id;

    public Sprite? Portrait(UniformSet uniform)
    {
        if (Taken(uniform)) return portrait;
        portrait?.Texture.Destroy();
        worn = uniform.Id;
        return portrait = makePortrait(uniform);
    }
}
