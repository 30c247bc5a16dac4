namespace Pennyway;

// Putting down: a bought unit, one from storage, one that moved or traded places, or one that goes back to where it was.
partial class BuildFingers
{
    Vector3? droppedFrom;                                                 // where the unit was that the finger has just let go

    // Takes the unit out of the finger, whatever becomes of it.
    Unit LetGo()
    {
        var (unit, shadow) = (load!.Unit, load.Shadow);
        load = null;
        shadow?.Node.Destroy();
        Grid.Boards.InHand = null;
        Grid.Bare.ShowPlacesFor(null);
        Grid.Bare.Cover(null, 0);
        return unit;
    }

    /// <summary>Puts down what is carried. `place`: onto the cell under the finger; else back where it came from.</summary>
    public void Drop(bool place)
    {
        if (!Carrying) return;
        var (isNew, stored, cell, from) = (load.New, load.Stored, load.Cell, load.From);
        var partner = place && !isNew && Quick && cell != from ? Grid.SwapPartner(load.Unit, cell) : null;
        var unit = LetGo();
        droppedFrom = unit.Node.Position;
        if (isNew) DropNew(unit, stored, cell, place);
        else if (place && cell == from && from == unit.Cell)
        {
            Settle(unit);
            Land(unit);
        }
        else if (place && Grid.Move(unit, cell))
        {
            if (Quick) LastChange.RecordMove(unit, from);
            Land(unit);
        }
        else if (partner == null || !SwapNow(unit, partner))
        {
            PutBack(unit);
            if (place) RefusePlace(unit.Kind, "Burası dolu: yeşil bir yere bırak");
        }
        droppedFrom = null;
    }

    void StoreDropped()
    {
        if (!Carrying || load.New) return;
        if (load.Unit.IsTill)
        {
            Drop(place: false);
            Refuse(Tr.Get("Kasa depoya konmaz"));
            return;
        }
        var unit = LetGo();
        Settle(unit);
        unit.Body.StopTweens();
        unit.Body.Scale = Vector3.One;
        if (!editing.Parting.Store(unit, sellExtra: false)) Land(unit);
    }

    void PutBack(Unit unit)
    {
        Settle(unit);
        var body = unit.Body;
        body.StopTweens();
        body.Scale = Vector3.One;
        body.LocalPosition = DropOffset(unit) with { Y = body.LocalPosition.Y };
        body.MoveTo(default, 0.2f).Ease(Ease.OutCubic).With(unit).OnDone(() => Carry(unit, on: false));
    }

    void DropNew(Unit ghost, UnitSave? stored, int cell, bool place)
    {
        var kind = ghost.Kind;
        ghost.Body.StopTweens();
        ghost.Node.Active = false;
        ghost.Node.Destroy();
        if (!place) return;

        if (!Grid.Fits(kind, cell)) ShowFreePlace(kind, cell);
        else if (stored != null)
        {
            var unit = Grid.Stored.Place(stored, cell);
            if (unit != null) Hud.ToastNow(Tr.F("{0} yerine kondu · bedava", kind));
            Layer.RefreshStoredTray(false);
            Land(unit);
        }
        else Buy(kind, cell);
    }

    void Buy(UnitKind kind, int at)
    {
        if (!Shop.Purse.Spend(kind.Price, MoneyReason.Unit.Of(kind.Id)) || Grid.Place(kind, at) is not { } unit) return;
        editing.Parting.BoughtNow.Add(unit);
        Hud.ToastNow(Tr.F("{0} alındı · {1}", kind, Money.Whole(kind.Price)));
        TellReach(kind);                                                  // again: a quick hand has not read it
        if (unit.Vend.Alive) Shop.Machines.Bought(unit);
        Land(unit);
        Show(unit.Node.Position);
    }

    void ShowFreePlace(UnitKind kind, int wanted)
    {
        var free = Grid.NearestFree(kind, wanted, Grid.Floor);
        if (free < 0)
        {
            Refuse(Tr.Get("Bu katta yer kalmadı"));
            return;
        }
        Show(Grid.PositionOf(kind, free));
        RefusePlace(kind, Grid.GrowsRoom(kind, free, Grid.Floor) ? "Burası dolu: sona koyunca dükkân uzar" : "Burası dolu: yeşil bir yere bırak");
    }

    // Refuses the place; the cells where the unit may stand stay green until the next try.
    void RefusePlace(UnitKind kind, string why)
    {
        Grid.Bare.ShowPlacesFor(kind);
        Refuse(Tr.Get(why));
    }

    // What was bought, or where there is room, comes into view and stays there.
    void Show(Vector3 place)
    {
        var seen = Shop.View.ToView(place + new Vector3(0, 0.5f, 0));
        if (seen.Z <= 0 || seen.X is < 0.16f or > 0.84f) Shop.Camera.Roam(place.X);
    }

    bool SwapNow(Unit unit, Unit partner)
    {
        var from = SeenPlace(partner);
        if (!Grid.Swap(unit, partner)) return false;
        LastChange.RecordSwap(unit, partner);
        Land(unit);
        Glide(partner, from);
        Shop.Haptics?.Play(HapticType.Light);
        Hud.ToastNow(unit.Called == partner.Called
            ? Tr.Get("İkisi yer değiştirdi")
            : Tr.F("{0} ile {1} yer değiştirdi", unit.Called, partner.Called));
        return true;
    }

    // Puts the unit onto its cell, without the last bit of the drag's way.
    void Settle(Unit unit)
    {
        unit.Place(unit.Cell, Grid.PositionOf(unit.Kind, unit.Cell, unit.Floor));
        if (unit.IsTill) Grid.LayTillLines();
    }

    // How far beside its place the finger let the unit go; it slides the rest of the way.
    Vector3 DropOffset(Unit unit) => droppedFrom is { } from ? from - unit.Node.Position : default;

    void Land(Unit? unit)
    {
        if (!unit.Alive) return;
        landed = Time.Real;
        var body = unit.Body;
        body.StopTweens();
        (body.LocalPosition, body.Scale) = (default, Vector3.One);
        // Before the lift: a new unit's boards and goods must come down alike.
        Carry(unit, on: true);
        body.LocalPosition = DropOffset(unit) with { Y = FloatHeight };
        new Sequence()
            .Append(body.MoveTo(default, 0.16f, Axis.Y).Ease(Ease.InQuad))
            .Join(body.MoveTo(default, 0.16f, Axis.X | Axis.Z).Ease(Ease.OutQuad))
            .Append(body.ScaleTo(new Vector3(1.04f, 0.93f, 1.04f), 0.07f))
            .Append(body.ScaleTo(1, 0.22f).Ease(Ease.OutBack).OnDone(() => Carry(unit, on: false))) // unless it is on its way again by then
            .With(unit);
        Tween.After(0.16f, () =>
        {
            Sounds.Shelf();
            editing.UnitFx(unit, shine: true);
            Shop.Haptics?.Play(HapticType.Medium);
        }, unit).Real();
    }

    // A unit that was moved without a finger hops over from where it was seen.
    static void Glide(Unit? unit, Vector3 from)
    {
        if (!unit.Alive) return;
        var body = unit.Body;
        body.StopTweens();
        body.Scale = Vector3.One;
        body.LocalPosition = default;
        Carry(unit, on: true);
        body.LocalPosition = from - unit.Node.Position;
        body.JumpTo(default, 0.12f, 1, 0.28f).Ease(Ease.OutQuad).With(unit).OnDone(() => Carry(unit, on: false));
    }

    static Vector3 SeenPlace(Unit unit) => unit.Body.Position with { Y = unit.Node.Position.Y };
}
