namespace Pennyway;

/// <summary>A body for staff, with its picture in the uniform that was asked for last: the whole figure, and of it head and shoulders.
/// A quick picture is made by the first who asks; a finer one follows.
/// The guard's is kept apart: somebody else may have the same body.</summary>
public sealed class StaffLook(Func<Node?> makeModel, Func<UniformSet, bool, Sprite?> makeFigure)
{
    sealed class Print
    {
        public string? Worn;
        public Sprite? Figure;
        public Sprite? Portrait;
        /// <summary>The quick picture, which a card may still show.</summary>
        public Sprite? QuickFigure;
        public bool Fine;
    }

    readonly Print own = new(), asGuard = new();
    Node? model;
    bool? woman;

    public string Face { get; init; } = "";
    public Node? Model => model = model.IfAlive ?? makeModel();

    /// <summary>Whether the body is a woman's. Known beforehand, nobody has to make it to find a name for it.</summary>
    public bool Woman
    {
        get => woman ??= PeopleNames.Female(Model);
        init => woman = value;
    }

    Print In(UniformSet uniform) => uniform == Crew.GuardUniform ? asGuard : own;

    public bool Taken(UniformSet uniform) => In(uniform) is { Figure.Alive: true } print && print.Worn == uniform.Id;
    public bool Fine(UniformSet uniform) => Taken(uniform) && In(uniform).Fine;

    public Sprite? Figure(UniformSet uniform)
    {
        if (!Taken(uniform)) Keep(uniform, makeFigure(uniform, false), fine: false);
        return In(uniform).Figure;
    }

    public Sprite? Portrait(UniformSet uniform)
    {
        if (Figure(uniform) is not { Pixels: var all } whole) return null;
        return In(uniform).Portrait ??= new(whole.Texture, new(0, all.Height - all.Width, all.Width, all.Width), new(0.5f));
    }

    /// <summary>Makes a uniform as smooth as on somebody at the till.
    /// Ask again until it answers true: the finer clothes are sewn beside the game.</summary>
    public bool Refine(UniformSet uniform)
    {
        if (Fine(uniform)) return true;
        if (makeFigure(uniform, true) is not { } figure) return false;
        Keep(uniform, figure, fine: true);
        return true;
    }

    void Keep(UniformSet uniform, Sprite? figure, bool fine)
    {
        var print = In(uniform);
        ForgetQuick(print);
        if (fine && print.Worn == uniform.Id) print.QuickFigure = print.Figure;
        else print.Figure?.Texture.Destroy();
        (print.Worn, print.Figure, print.Portrait, print.Fine) = (uniform.Id, figure, null, fine);
    }

    /// <summary>Forgets the quick picture, once no card shows it any more.</summary>
    public void ForgetQuick()
    {
        ForgetQuick(own);
        ForgetQuick(asGuard);
    }

    static void ForgetQuick(Print print)
    {
        print.QuickFigure?.Texture.Destroy();
        print.QuickFigure = null;
    }
}
