namespace Pennyway;

// The ways into the close-up of a unit, from unit to unit, and to the till and back.
partial class ShelfView
{
    ClearSight Sight => field ??= new(Shop);

    public void EnterShelf(Unit? unit)
    {
        if (!unit.Alive || Fingers == null) return;
        if (unit.Floor != Shop.ViewFloor) Camera.GoToFloor(unit.Floor, instant: true);
        if (Shop.Mode != ShopMode.Shelf) Shop.Modes.Set(ShopMode.Shelf);
        Fingers.Enter(unit);
        Sight.Clear(unit);
        Layer.SetMine(unit.Mine);
        RedrawTray();
        Sounds.Click();
    }

    /// <summary>Ends the close-up: what sank rises, and a box in hand goes back.</summary>
    public override void Leave(ShopMode next)
    {
        if (Fingers == null) return;
        boxLeft = State.HeldBox != null;
        Fingers.Exit();
        Sight.Clear(null, instant: next == ShopMode.Build);
    }

    public void FrameShelf(Vector3 position, Quaternion rotation)
    {
        Camera.Focus(position, rotation, ShelfFingers.Fov);
        if (Fingers is { } stocking) Layer.SetRows(stocking.Banded, stocking.CanStep(1), stocking.CanStep(-1));
    }

    /// <summary>Goes to the next unit of the same row; 1 is right.</summary>
    public void JumpShelf(int direction)
    {
        if (Shop.Mode != ShopMode.Shelf || Unit is not { Alive: true } here) return;
        Unit? next = null;
        var least = float.MaxValue;
        foreach (var unit in Grid.Shelves)
        {
            if (unit.Floor != here.Floor || unit.InMiddle != here.InMiddle) continue;
            var away = (unit.CenterX - here.CenterX) * direction;
            if (away > 0.01f && away < least) (next, least) = (unit, away);
        }
        EnterShelf(next);
    }

    /// <summary>Keeps the unit for the player alone, or leaves it to the stocker.</summary>
    public void ToggleMine()
    {
        if (Unit is not { Alive: true } unit) return;
        if (unit.Vend.Alive) Shop.Machines.LeaveToStockers(unit, on: unit.Mine);
        else ToggleShelf(unit);
        Layer.SetMine(unit.Mine);
    }

    void ToggleShelf(Unit unit)
    {
        unit.Mine = !unit.Mine;
        Grid.Commit();
        Sounds.Click();
        Hud.ToastNow(Tr.Get((Shop.Staff.Employs(StaffRole.Stocker), unit.Mine) switch
        {
            (true, false) => "Bu raf da reyoncuda",
            (true, true) => "Bu raf sende: reyoncu elini sürmeyecek",
            (false, false) => "Bu rafı yine reyoncu dizer (birini işe alınca)",
            _ => "Bu raf sende",
        }));
    }

    public void TillFromShelf()
    {
        if (!Shop.Day.Underway) return;
        Shop.TillView.ShelfToReturnTo = Unit.IfAlive;
        Shop.TillView.Enter(Shop.Tills.ForPlayer(), fromShelf: true);
    }

    public void ShelfFromTill()
    {
        var unit = Shop.TillView.ShelfToReturnTo;
        Shop.TillView.ShelfToReturnTo = null;
        EnterShelf(unit);
    }
}
