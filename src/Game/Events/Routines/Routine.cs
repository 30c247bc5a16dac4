namespace Pennyway;

/// One routine, done by hand: nothing stands in its way until it ends.
abstract class Routine : HandPlay
{
    readonly Routines routines;
    readonly Node? pile;

    public abstract int Id { get; }

    public sealed override (string Icon, string Title, string Reward)? Task => routines.Name(Id) is var (icon, title) ? (icon, Tr.Get(title), routines.Reward(Id)) : null;
    public sealed override bool Known => routines.Known(Id);

    protected Routine(Routines routines) : base(routines.Shop)
    {
        (this.routines, pile) = (routines, routines.Shop.Storeroom.PileOn(0)?.Node);
        Shop.Baskets.KeepClear(true);
        if (pile.Alive) pile.Active = Id == RoutineIds.Till;              // it stands in the way
    }

    protected sealed override void Pay() => routines.Finish(Id);
    public sealed override void Passed() => routines.Skip(Id);

    /// The cash register leaves a shade on the wood, so a cloth lies in its place. The counter's sign goes too.
    protected void ClearCounter()
    {
        var register = Shop.MainTill.Node.Child(Names.Register);
        if (!register.Alive) return;
        PutAside(register);
        PutAside(Shop.MainTill.Node.Child(Names.TillSign));
        var cloth = Geo.Shared("CounterCloth", Props, default, new(Catalog.Toon), g =>
        {
            g.Color("8FD0BC").Box(0, 0.003f, 0, 0.8f, 0.006f, 0.44f, 0.003f);
            g.Color("FFF6E4");
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                g.Box(0, 0.0066f, side * 0.18f, 0.8f, 0.001f, 0.02f);
                g.Box(side * 0.36f, 0.0066f, 0, 0.02f, 0.001f, 0.44f);
            }
        });
        (cloth.Position, cloth.Rotation) = (register.Position + new Vector3(0, 0.002f, 0), Shop.MainTill.Node.Rotation);
    }

    public override void End()
    {
        base.End();
        Shop.Baskets.KeepClear(false);
        if (pile.Alive) pile.Active = true;
    }
}
