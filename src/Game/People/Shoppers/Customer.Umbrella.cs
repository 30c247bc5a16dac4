/*
 * Moves a shopper's umbrella from one state to the next by where the shopper stands and whether it
 * rains. CarryUmbrella starts it as Coming; after that each call of MindUmbrella makes at most one
 * change of state, and Unfold and Fold show it on the node held over the head. Z falls on the way
 * in, so the thresholds are passed in the opposite order on the way out. DropUmbrella ends it from
 * any state.
 */
namespace Pennyway;

/// Open in the rain, folded at the door, left in the stand, taken back on the way out.
partial class Customer
{
    /// <summary>
    /// The gap between folding and unfolding stops flicker: at Z 0.71 an open umbrella stays open
    /// and a folded one stays folded.
    /// </summary>
    const float FoldZ = 0.7f, UnfoldZ = 0.72f, InsideZ = 0.05f, StandReach = 1.2f;

    enum Brolly : byte { None, Coming, Open, Stood, Folded }

    Brolly brolly;
    int brollyColour;
    /// <summary>
    /// Set once the shopper has been past InsideZ or upstairs; until then a folded umbrella doesn't
    /// open again, even in rain.
    /// </summary>
    bool brollyWasIn;
    Node? brollyOver;

    public int UmbrellaColour => brolly == Brolly.None ? -1 : brollyColour;
    public bool UmbrellaOpen => brolly == Brolly.Open;
    public bool UmbrellaInStand => brolly == Brolly.Stood;

    public void CarryUmbrella(int colour) => (brolly, brollyColour, brollyWasIn) = (Brolly.Coming, Umbrellas.Wrap(colour), false);

    static readonly Vector3 umbrellaGrip = new(0.24f, 0.66f, 0.14f);      // metres from the feet
    static readonly Quaternion umbrellaLean = Maths.Euler(0, 0, 14);      // over the head

    void HoldUmbrella()
    {
        if (!brollyOver.Alive) return;
        brollyOver.Position = RaiseHand(Node.Position + Vector3.Transform(umbrellaGrip, Node.Rotation));
        brollyOver.Rotation = Node.Rotation * umbrellaLean;
    }

    void MindUmbrella()
    {
        // Still active while it shrinks, so it follows the hand until Fold's tween has ended.
        if (brollyOver is { Alive: true, Active: true }) HoldUmbrella();
        var at = Node.Position;
        var ground = at.Y < 0.5f;
        var nearDoor = ground && MathF.Abs(at.X - shop.Layout.Door.X) < StandReach;
        var onStreet = ground && at.Z > UnfoldZ;
        switch (brolly)
        {
            case Brolly.Open:
                if (ground && at.Z >= FoldZ && shop.Rainy) return;
                Fold();
                var atDoor = nearDoor && at.Z < FoldZ;
                // A negative result from the stand leaves the umbrella with the shopper, as
                // Folded.
                brolly = atDoor && shop.Stand is { Alive: true } stand && stand.Put(this, brollyColour) >= 0 ? Brolly.Stood : Brolly.Folded;
                if (atDoor) shop.Sounds.Bag();
                brollyWasIn = !ground;
                return;
            case Brolly.Coming:
                if (!ground || at.Z < FoldZ) (brolly, brollyWasIn) = (Brolly.Folded, !ground || at.Z < InsideZ);
                else if (onStreet && shop.Rainy) Unfold(spring: false);
                return;
            case Brolly.Stood or Brolly.Folded when !brollyWasIn:
                brollyWasIn = !ground || at.Z < InsideZ;
                return;
            // The case above has caught whoever wasn't inside yet, so this is the way out.
            case Brolly.Stood or Brolly.Folded when onStreet:
                var stood = brolly == Brolly.Stood;
                if (stood && shop.Stand.Alive) shop.Stand.Take(this, quiet: !nearDoor);
                (brolly, brollyWasIn) = (Brolly.Folded, false);
                if (!shop.Rainy) return;
                Unfold(spring: true);
                if (stood) shop.Sounds.Bag();
                return;
        }
    }

    void Unfold(bool spring)
    {
        brolly = Brolly.Open;
        if (!brollyOver.Alive) brollyOver = Umbrellas.Open(shop.Catalog, Node, brollyColour);
        // A fold still running would go on shrinking it.
        brollyOver.StopTweens();
        brollyOver.Active = true;
        HoldUmbrella();
        brollyOver.Scale = spring ? Umbrellas.Folded : Umbrellas.OnBody;
        if (spring) brollyOver.ScaleTo(Umbrellas.OnBody, 0.32f).Ease(Ease.OutBack);
    }

    void Fold()
    {
        if (brollyOver is not { Alive: true, Active: true }) return;
        brollyOver.StopTweens();
        brollyOver.ScaleTo(Umbrellas.Folded, 0.18f).Ease(Ease.InQuad).OnDone(() =>
        {
            // It may have been opened again within the 0.18 seconds, and must then stay visible.
            if (brolly != Brolly.Open && brollyOver.Alive) brollyOver.Active = false;
        });
    }

    void DropUmbrella()
    {
        if (brolly == Brolly.Stood && shop.Stand.Alive) shop.Stand.Take(this, quiet: true);
        Discard.Drop(brollyOver);
        (brolly, brollyOver) = (Brolly.None, null);
    }
}
