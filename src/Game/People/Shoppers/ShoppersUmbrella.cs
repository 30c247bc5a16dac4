/*
 * Decides from the shopper's position and the rain whether the umbrella is open, in the stand or
 * folded. `Mind` runs after each pose and remembers in `wasIn` and `goesHome` how far the visit
 * has got, so that the strip before the door means folding on arrival and opening on the way out.
 * `Fold` and `Unfold` animate the node in `open`, which is made when first needed and then reused.
 * `Remove` frees the place in the stand and destroys that node.
 */
namespace Pennyway;

/// <summary>A shopper's umbrella: open in the rain, folded at the door, left in the stand, taken back on the way out.</summary>
public sealed class ShoppersUmbrella(Shopper shopper, People shop, int color)
{
    const float FoldZ = 0.7f;
    const float UnfoldZ = 0.72f;
    const float InsideZ = 0.05f;
    const float StandReach = 1.2f;                                        // metres to each side of a door

    enum State : byte { Coming, Open, Stood, Folded }

    State state;
    bool wasIn, goesHome;
    Node? open;

    public int Color { get; } = Umbrellas.Wrap(color);
    public bool Open => state == State.Open;
    public bool InStand => state == State.Stood;

    public void Mind()
    {
        // Goes on while a folded umbrella still shrinks, so that it follows the shopper until
        // `Fold` hides it.
        if (open is { Alive: true, Active: true }) Umbrellas.Hold(open, shopper);
        var at = shopper.Node.Position;
        var ground = at.Y < 0.5f;
        var nearDoor = ground && MathF.Abs(at.X - shop.Layout.Door.X) < StandReach;
        var onStreet = ground && at.Z > UnfoldZ;
        switch (state)
        {
            case State.Open:
                // In the rain it stays open down to z 0.7, and down to 0.05 for whoever isn't
                // coming in: at z 0.4 before the door an arriving shopper folds it, one who goes
                // home doesn't.
                if (ground && shop.Wet.On && (at.Z >= FoldZ || at.Z >= InsideZ && !ComesIn(at, nearDoor))) return;
                Fold();
                var atDoor = nearDoor && at.Z < FoldZ;
                state = atDoor && shop.Wet.Stand is { Alive: true } stand && stand.Put(shopper, Color) >= 0 ? State.Stood : State.Folded;
                if (atDoor) shop.Sounds.Bag();
                wasIn = !ground;
                return;
            case State.Coming:
                if (!ground || at.Z < FoldZ) (state, wasIn) = (State.Folded, !ground || at.Z < InsideZ);
                else if (onStreet && shop.Wet.On) Unfold(spring: false);
                return;
            // The guard covers both states: until the shopper has been behind z 0.05 or upstairs,
            // standing on the street doesn't count as leaving.
            case State.Stood or State.Folded when !wasIn:
                wasIn = !ground || at.Z < InsideZ;
                return;
            case State.Stood or State.Folded when onStreet:
                var stood = state == State.Stood;
                if (stood && shop.Wet.Stand.Alive) shop.Wet.Stand.GiveBack(shopper, quiet: !nearDoor);
                (state, wasIn, goesHome) = (State.Folded, false, true);
                if (!shop.Wet.On) return;
                Unfold(spring: true);
                if (stood) shop.Sounds.Bag();
                return;
        }
    }

    // Who only makes room for others, close by the shop's front, stays dry.
    bool ComesIn(Vector3 at, bool nearDoor)
    {
        if (goesHome) return false;
        return nearDoor || ShopEntrance.Nearest(at.X) is { Alive: true } aside && MathF.Abs(at.X - aside.X) < StandReach;
    }

    void Unfold(bool spring)
    {
        state = State.Open;
        if (!open.Alive) open = Umbrellas.Open(shop.Catalog, shopper.Node, Color);
        open.StopTweens();
        open.Active = true;
        Umbrellas.Hold(open, shopper);
        open.Scale = spring ? Umbrellas.Folded : Umbrellas.OnBody;
        if (spring) open.ScaleTo(Umbrellas.OnBody, 0.32f).Ease(Ease.OutBack);
    }

    void Fold()
    {
        if (open is not { Alive: true, Active: true }) return;
        open.StopTweens();
        open.ScaleTo(Umbrellas.Folded, 0.18f).Ease(Ease.InQuad).OnDone(() =>
        {
            // `Mind` sets the new state right after calling `Fold`; the test keeps this late step
            // from hiding an umbrella that was opened again.
            if (state != State.Open && open.Alive) open.Active = false;
        });
    }

    /// <summary>Takes the umbrella away with its shopper.</summary>
    public void Remove()
    {
        if (state == State.Stood && shop.Wet.Stand.Alive) shop.Wet.Stand.GiveBack(shopper, quiet: true);
        open.IfAlive?.Destroy();
        open = null;
    }
}
