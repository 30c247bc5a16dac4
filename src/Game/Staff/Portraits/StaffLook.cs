namespace Pennyway;

/// A body for staff, with its picture in the uniform that was asked for last: the whole figure, and of it head and shoulders. All are made by the first who asks.
public sealed class StaffLook(Func<Node?> makeModel, Func<UniformSet, Sprite?> makeFigure)
{
    Node? model;
    Sprite? figure, portrait;
    string? worn;
    bool? woman;

    public Node? Model => model = model.IfAlive ?? makeModel();

    /// Known beforehand, nobody has to make the body to find a name for it.
    public bool Woman
    {
        get => woman ??= PeopleNames.Female(Model);
        init => woman = value;
    }

    public bool Taken(UniformSet uniform) => figure.Alive && worn == uniform.Id;

    public Sprite? Figure(UniformSet uniform)
    {
        if (Taken(uniform)) return figure;
        figure?.Texture.Destroy();
        (worn, figure, portrait) = (uniform.Id, makeFigure(uniform), null);
        return figure;
    }

    public Sprite? Portrait(UniformSet uniform)
    {
        if (Figure(uniform) is not { Pixels: var all } whole) return null;
        return portrait ??= new(whole.Texture, new(0, all.Height - all.Width, all.Width, all.Width), new(0.5f));
    }
}
