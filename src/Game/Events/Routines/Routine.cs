namespace Pennyway;

/// <summary>One routine, done by hand: nothing stands in its way until it ends.</summary>
abstract class Routine : HandPlay
{
    const float AtDoorWithin = 1.4f;                                      // metres from the door

    readonly Routines routines;
    readonly Node? pile;

    public abstract int Id { get; }

    public sealed override (string Icon, string Title, string Reward)? Task
    {
        get
        {
            var (icon, title) = routines.Name(Id);
            return (icon, Tr.Get(title), routines.Reward(Id));
        }
    }

    /// <summary>What is said as soon as all is done: nothing is asked for any more.</summary>
    public sealed override string Thanks => routines.Thanks(Id);

    public sealed override bool Known => routines.Known(Id);

    protected Routine(Routines routines) : base(routines.Shop)
    {
        (this.routines, pile) = (routines, routines.Shop.Storeroom.PileOn(0)?.Node);
        Shop.Baskets.KeepClear(true);
        if (pile.Alive) pile.Active = Id == RoutineIds.Till;              // it stands in the way
    }

    /// <summary>Whether a shopper waits before the door for the shop to open.</summary>
    protected static bool AtDoor(Shopper one) =>
        one.Alive && one.Node.Position.Z > 0 && MathF.Abs(one.Node.Position.X - ShopDoor.DoorX) < AtDoorWithin;

    protected sealed override void Pay() => routines.Finish(Id);
    public sealed override void OnTurnedAway() => routines.Skip(Id);

    /// <summary>Clears the counter as a stage: what stands on it waits aside.</summary>
    protected void ClearCounter()
    {
        foreach (var thing in (ReadOnlySpan<string>)[Names.Register, Names.TillSign]) PutAside(Shop.MainTill.Node.Child(thing));
        PutAside(Shop.Node.Child(nameof(CounterPhone)));
    }

    public override void End()
    {
        base.End();
        Shop.Baskets.KeepClear(false);
        if (pile.Alive) pile.Active = true;
    }
}
