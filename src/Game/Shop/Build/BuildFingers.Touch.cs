namespace Pennyway;

// How a finger takes a unit, and where it lets go.
partial class BuildFingers
{
    public bool Press(Vector2 at)
    {
        if (Carrying) return false;
        editing.Paint.EndLeft();
        if (Shop.QuickTill.Covers(at)) return false;
        var ray = Shop.View.RayAt(at);
        Unit? unit = null;
        var nearest = FingerReach;
        foreach (var other in Grid.Units)
        {
            if (other.Floor != Grid.Floor || !other.Hit.Alive) continue;
            if (!other.Hit.Hit(ray, nearest, out var hit) || hit.Distance >= nearest) continue;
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

    /// <summary>Whether a guest sits there: then the unit can't be taken, and the guest gets up for it.</summary>
    public bool Seated(Unit unit)
    {
        if (unit.Table is not { Alive: true, Busy: true } table) return false;
        table.Wanted = true;
        Refuse(Tr.Get("Masada misafir var: kalkınca taşı"));
        return true;
    }

    public static bool Crowded(Unit unit) => unit.Till is { Alive: true } till && (till.Line.Count > 0 || till.Serving.Alive);

    public void Hold(Vector2 at) => Follow(at);

    // A unit that already stands on trial where the hand leads to comes along from there; a tap buys it where it is.
    bool TakeTrial(Ray ray, Vector2 at)
    {
        if (Awaited is not { } kind || !mark.Samples(kind, ray)) return false;
        if (!Refused(kind)) Ghost(kind, null, 0, 0, at, Grid.FirstFree(kind, Grid.Floor));
        return true;
    }

    public void Tap(Vector2 at) => Tapped?.Invoke(at);

    /// <summary>Lets the place that waits for a unit call for the player's eye.</summary>
    public void Beckon()
    {
        mark.Nod();
        Sounds.Pickup();
    }

    /// <summary>Raised for taps that hit no unit.</summary>
    public event Action<Vector2>? Tapped;

    /// <summary>Takes a unit along into the edit mode, after a long press in the free view.</summary>
    public bool PickUp(Unit? unit, Vector2 at)
    {
        if (Carrying || !unit.Alive || unit.IsTill) return false;
        editing.Paint.EndLeft();
        if (!unit.Alive || unit.Floor != Grid.Floor || !Grid.Shelves.Contains(unit) || unit == Grid.Trying) return false;
        Grab(unit, at, held: true);
        return true;
    }

    void Grab(Unit unit, Vector2 at, bool held)
    {
        var since = held ? Time.Real - TapTime : Time.Real;               // a finger that was held meant no tap
        var taken = new Load(unit, at) { From = unit.Cell, Anchored = true, DropArmed = !held, Taken = since };
        Pick(taken, unit.CenterX);
        if (taken.DropArmed) ShowDropSpots(taken);
    }

    void Pick(Load taken, float x)
    {
        load = taken;
        (taken.X, taken.Cell) = (x, Grid.CellAt(taken.Kind, x));
        var (unit, body) = (taken.Unit, taken.Unit.Body);
        Grid.Boards.InHand = unit;
        Grid.Bare.ShowPlacesFor(taken.Kind);
        body.StopTweens();
        body.LocalPosition = new(0, body.LocalPosition.Y, 0);
        Carry(unit, on: true);
        body.MoveTo(new(0, FloatHeight, 0), 0.18f, Axis.Y).Ease(Ease.OutBack).With(unit);
        Sounds.Click();
        Follow(taken.PressedAt);
    }

    void ShowDropSpots(Load load)
    {
        Layer.OfferSale(editing.Parting.Pays(load.Unit));
        if (!Quick || load.New) Layer.ShowStoreTarget(StoreTarget.Hidden);
        else Layer.ShowStoreTarget(load.Unit.IsTill ? StoreTarget.NoTills : StoreTarget.Store);
    }

    public void Release(Vector2 at)
    {
        var armed = load is { DropArmed: true };
        bool sell = armed && Layer.IsOverSell(at), store = armed && Quick && Layer.OverStoreTarget(at);
        Layer.ShowSell(false);
        Layer.ShowStoreTarget(StoreTarget.Hidden);
        EndNew(at);
        if (!Carrying) return;

        var (unit, home) = (load.Unit, load.From);
        string? word = null;
        if (sell && unit.IsTill) (sell, word) = Shop.Tills.Posts.Leave(unit);
        var tap = Vector2.Distance(at, load.PressedAt) < AnchorSlack && Time.Real - load.Taken < TapTime && load.Taken > landed + SecondTap;
        if (sell)
        {
            editing.Parting.Sell(LetGo());
            if (word != null) Hud.Toast(word);
        }
        else if (store) StoreDropped();
        else
        {
            Drop(place: true);
            if (tap && unit.Alive && unit.Cell == home && !unit.IsTill) editing.OpenUnitCard(unit);
        }
    }
}
