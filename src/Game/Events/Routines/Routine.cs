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
            const float wide = 0.8f, deep = 0.44f, check = 0.04f;
            g.Color("FFF6E4").Box(0, 0.003f, 0, wide, 0.006f, deep, 0.003f);
            for (float x = check - wide / 2; x < wide / 2 - 0.01f; x += 2 * check)
            {
                Strip("B4E0D0", x, -deep / 2, deep, 0.0064f);
                for (float z = check - deep / 2; z < deep / 2 - 0.01f; z += 2 * check) Strip("7CC3AE", x, z, check, 0.0072f);
            }
            for (float z = check - deep / 2; z < deep / 2 - 0.01f; z += 2 * check)
                for (float x = -wide / 2; x < wide / 2 - 0.01f; x += 2 * check) Strip("B4E0D0", x, z, check, 0.0064f);

            void Strip(string paint, float x, float z, float length, float y) =>
                g.Color(paint).Poly(Vector3.UnitY, [new(x, y, z), new(x, y, z + length), new(x + check, y, z + length), new(x + check, y, z)]);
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
