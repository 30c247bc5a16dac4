/*
 * Decides which unit a finger takes hold of and what becomes of it when the finger lets go. Press
 * looks for the unit under the finger, and PickUp takes one from a long press; both go through
 * Grab, which sets the state of the drag, to Pick, which lifts the unit. Hold then feeds Follow
 * until Release sells, stores or puts down the unit. Grab has to fill its fields before it calls
 * Pick, since Pick ends in Follow, which reads them at once.
 */
namespace Pennyway;

/// How a finger takes a unit, and where it lets go.
partial class BuildMode
{
    /// <summary>
    /// True means that the touch is used up, even if the unit was refused; false leaves it to the
    /// caller.
    /// </summary>
    public bool Press(Vector2 at)
    {
        if (Carrying) return false;
        editing.Paint.EndLeft();
        if (Shop.QuickTill.Covers(at)) return false;
        var ray = Shop.View.RayAt(at);
        Fixture? unit = null;
        var nearest = Reach;
        foreach (var other in Grid.Units)
        {
            // Each hit shortens the reach for the units after it, so the nearest one wins, and of
            // two at the same distance the first in the list.
            if (other.Floor != Grid.Floor || !other.Hit.Alive || !other.Hit.Hit(ray, nearest, out var hit) || hit.Distance >= nearest) continue;
            (unit, nearest) = (other, hit.Distance);
        }
        if (unit == null) return TakeTrial(ray, at);
        if (Crowded(unit))
        {
            Refuse(Tr.Get("Kasada müşteri var: sıra bitince taşı"));
            return true;
        }
        if (!Seated(unit)) Grab(unit, at, held: false);
        return true;
    }

    /// Refuses while a guest sits there, who gets up for it.
    public bool Seated(Fixture unit)
    {
        // More than a question: a busy table is also marked as wanted. TryPaint asks here too,
        // because a new colour rebuilds the unit.
        if (unit.Table is not { Alive: true, Busy: true } table) return false;
        table.Wanted = true;
        Refuse(Tr.Get("Masada misafir var: kalkınca taşı"));
        return true;
    }

    public static bool Crowded(Fixture unit) => unit.Till is { Alive: true } till && (till.Line.Count > 0 || till.Serving.Alive);

    public void Hold(Vector2 at) => Follow(at);

    /// A unit that already stands on trial where the hand leads to comes along from there; a tap buys it where it is.
    bool TakeTrial(Ray ray, Vector2 at)
    {
        if (Awaited is not { } kind || !mark.Samples(kind, ray)) return false;
        if (!Refused(kind)) Ghost(kind, null, 0, 0, at, Grid.FirstFree(kind, Grid.Floor));
        return true;
    }

    public void Tap(Vector2 at) => Tapped?.Invoke(at);

    /// The place that waits for a unit calls for the player's eye.
    public void Beckon()
    {
        mark.Nod();
        Sounds.Pickup();
    }

    /// Taps that hit no unit.
    public event Action<Vector2>? Tapped;

    /// A long press in the free view takes the unit along into the edit mode.
    public bool PickUp(Fixture? unit, Vector2 at)
    {
        if (Carrying || !unit.Alive || unit.IsTill) return false;
        editing.Paint.EndLeft();
        // Ending a paint trial can replace a unit by a rebuilt one, so the unit is checked again
        // after that call.
        if (!unit.Alive || unit.Floor != Grid.Floor || !Grid.Fixtures.Contains(unit) || unit == Grid.Trying) return false;
        Grab(unit, at, held: true);
        return true;
    }

    void Grab(Fixture unit, Vector2 at, bool held)
    {
        (carried, isNew, pressedAt, fromCell) = (unit, false, at, unit.Cell);
        (anchored, dropArmed, swapWith, shrink, grabOffset) = (held, !held, null, 1, 0);
        // A hold starts with its tap time already used up, so letting go of it can't pass for a
        // tap and open the card.
        pressTime = held ? Time.Real - TapTime : Time.Real;
        Pick(at, unit.CenterX);
        if (dropArmed) ShowDropSpots();
    }

    void Pick(Vector2 at, float startX)
    {
        var (unit, body) = (carried!, carried!.Body);
        (x, speed, ahead) = (startX, 0, 0);
        cell = Grid.CellAt(unit.Definition, x);
        Grid.Boards.InHand = unit;
        Grid.Bare.ShowLaneOf(unit.Definition);
        body.StopTweens();
        body.LocalPosition = new(0, body.LocalPosition.Y, 0);
        // The goods must hang on the body before it rises, and the shadow must exist before Follow
        // lays it.
        Carry(unit, true);
        body.MoveTo(new(0, Lift, 0), 0.18f, Axis.Y).Ease(Ease.OutBack).With(unit);
        MakeShadow();
        Sounds.Click();
        Follow(at);
    }

    void ShowDropSpots()
    {
        Layer.ShowSell(true);
        Layer.ShowStoreTarget(!Quick || isNew ? StoreTarget.Hidden : carried!.IsTill ? StoreTarget.NoTills : StoreTarget.Store);
    }

    public void Release(Vector2 at)
    {
        var sell = dropArmed && Layer.OverSell(at);
        var store = dropArmed && Quick && Carrying && !isNew && Layer.OverStoreTarget(at);
        Layer.ShowSell(false);
        Layer.ShowStoreTarget(StoreTarget.Hidden);
        if (isNew) EndNew(at);
        if (!Carrying) return;

        var unit = carried!;
        string? word = null;
        // The till's post has the last word: if it answers false, the unit isn't sold but goes on
        // to the branches below.
        if (sell && unit.IsTill) (sell, word) = Shop.Tills.Posts.Leave(unit);
        // A tap is short, stays near its start and begins a while after the last landing; it opens
        // the card only if the unit ends on its old cell.
        var tap = Vector2.Distance(at, pressedAt) < AnchorSlack && Time.Real - pressTime < TapTime && pressTime > landed + SecondTap;
        if (sell)
        {
            editing.Parting.Sell(LetGo());
            if (word != null) Hud.Toast(word);
        }
        else if (store) StoreDropped();
        else
        {
            var home = fromCell;
            Drop(place: true);
            if (tap && unit.Alive && unit.Cell == home && !unit.IsTill) editing.OpenFixtureCard(unit);
        }
    }
}
