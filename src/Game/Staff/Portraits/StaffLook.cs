namespace Pennyway;

/// A body for staff, with its portrait. Both are made by the first who asks.
public sealed class StaffLook(Func<Node?> makeModel, Func<Sprite?> makePortrait)
{
    Node? model;
    Sprite? portrait;

    public Node? Model => model = model.IfAlive ?? makeModel();
    public Sprite? Portrait => portrait = portrait.IfAlive ?? makePortrait();
}
