namespace Pennyway;

/// <summary>A body for staff, with its picture in the uniform that was asked for last: the whole figure, and of it head and shoulders.
/// A quick picture is made by the first who asks; a finer one follows.</summary>
public sealed class StaffLook(Func<Node?> makeModel, Func<UniformSet, bool, Sprite?> makeFigure)
{
    Node? model;
    bool? woman;
    string? worn;
    Sprite? figure, portrait;
    Sprite? quickFigure;                                                  // which a card may still show
    bool fine;

    public string Face { get; init; } = "";
    public Node? Model => model = model.IfAlive ?? makeModel();

    /// <summary>Whether the body is a woman's. Known beforehand, nobody has to make it to find a name for it.</summary>
    public bool Woman
    {
        get => woman ??= PeopleNames.Female(Model);
        init => woman = value;
    }

    public bool Taken(UniformSet uniform) => figure.Alive && worn == uniform.Id;
    public bool FinelyTaken(UniformSet uniform) => Taken(uniform) && fine;

    public Sprite? Figure(UniformSet uniform)
    {
        if (!Taken(uniform)) Keep(uniform, makeFigure(uniform, false), isFine: false);
        return figure;
    }

    public Sprite? Portrait(UniformSet uniform)
    {
        if (Figure(uniform) is not { Pixels: var all } whole) return null;
        return portrait ??= new(whole.Texture, new(0, all.Height - all.Width, all.Width, all.Width), new(0.5f));
    }

    /// <summary>Makes a uniform as smooth as on somebody at the till.
    /// Ask again until it answers true: the finer clothes are sewn beside the game.</summary>
    public bool Refine(UniformSet uniform)
    {
        if (FinelyTaken(uniform)) return true;
        if (makeFigure(uniform, true) is not { } smooth) return false;
        Keep(uniform, smooth, isFine: true);
        return true;
    }

    void Keep(UniformSet uniform, Sprite? made, bool isFine)
    {
        ForgetQuick();
        if (isFine && worn == uniform.Id) quickFigure = figure;
        else figure?.Texture.Destroy();
        (worn, figure, portrait, fine) = (uniform.Id, made, null, isFine);
    }

    /// <summary>Forgets the quick picture, once no card shows it any more.</summary>
    public void ForgetQuick()
    {
        quickFigure?.Texture.Destroy();
        quickFigure = null;
    }
}
