namespace Pennyway;

/// A body for staff, with its picture in the uniform that was asked for last: the whole figure, and of it head and shoulders. All are made by the first who asks.
/// The guard's is kept apart: somebody else may have the same body.
public sealed class StaffLook(Func<Node?> makeModel, Func<UniformSet, Sprite?> makeFigure)
{
    Node? model;
    readonly (string? Worn, Sprite? Figure, Sprite? Portrait)[] pictures = new (string?, Sprite?, Sprite?)[2];
    bool? woman;

    public Node? Model => model = model.IfAlive ?? makeModel();

    /// Known beforehand, nobody has to make the body to find a name for it.
    public bool Woman
    {
        get => woman ??= PeopleNames.Female(Model);
        init => woman = value;
    }

    public bool Taken(UniformSet uniform) => PictureIn(uniform) is { Figure.Alive: true } picture && picture.Worn == uniform.Id;

    public Sprite? Figure(UniformSet uniform)
    {
        ref var picture = ref PictureIn(uniform);
        if (Taken(uniform)) return picture.Figure;
        picture.Figure?.Texture.Destroy();
        picture = (uniform.Id, makeFigure(uniform), null);
        return picture.Figure;
    }

    public Sprite? Portrait(UniformSet uniform)
    {
        if (Figure(uniform) is not { Pixels: var all } whole) return null;
        return PictureIn(uniform).Portrait ??= new(whole.Texture, new(0, all.Height - all.Width, all.Width, all.Width), new(0.5f));
    }

    ref (string? Worn, Sprite? Figure, Sprite? Portrait) PictureIn(UniformSet uniform) => ref pictures[uniform == Crew.GuardUniform ? 1 : 0];
}
