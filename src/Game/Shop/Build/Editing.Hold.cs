namespace Pennyway;

// Lifts a unit straight into the edit mode when a finger is held still on it in the free view.
partial class Editing
{
    const string LongPressSeen = "edit_longpress_16";
    const float LeastGap = 0.05f;                                         // metres nearer than the unit

    bool editByHold;

    bool EditLongPress(Vector2 at)
    {
        if (!EditQuickOpen || !Shop.Roaming || Shop.ViewFloor >= Shop.OpenFloors || !View.Alive || Build.Carrying) return false;
        return UnitToLift(at) is { } unit && LiftUnit(unit, at);
    }

    Unit? UnitToLift(Vector2 at)
    {
        if (Shop.ShelfView.Hands.IfAlive?.Covers(at) == true || Shop.Cat.IfAlive?.IsUnder(at) == true) return null;
        var ray = View.RayAt(at);
        var unit = Shop.FreeView.NearestUnit(ray, out var distance);
        if (!unit.Alive || unit == Grid.Trying || Shop.Features.Covers(at) || Shop.Talk.StandsBefore(ray, distance)) return null;
        return Rays.First(ray, distance - LeastGap, out var hit, triggers: false) && !Belongs(hit.Box) ? null : unit;

        bool Belongs(BoxCollider box) => box == unit.Hit || box.Node.Above<Unit>() == unit;
    }

    bool LiftUnit(Unit unit, Vector2 at)
    {
        editByHold = true;
        try { EnterBuild(); }
        finally { editByHold = false; }
        if (Shop.Mode != ShopMode.Build) return false;

        Shop.Modes.Touches!.Adopt();
        if (Build.PickUp(unit, at)) Haptics?.Play(HapticType.Medium);
        return true;
    }

    // Tells of the long press, once, and only players who came by the button.
    void TellLongPress()
    {
        if (EditQuickOpen && Shop.State.Once(LongPressSeen) && !editByHold)
            Hud.Toast(Tr.Get("Dükkânda bir rafa basılı tut: hemen taşırsın"));
    }
}
