namespace Pennyway;

/// <summary>The shop's plan: every storey on one card, and a tap on it takes the view there.</summary>
public sealed class ShopPlan(ShopDirector shop) : Feature(shop)
{
    const float ArriveSeconds = 0.8f;                                     // seconds until the view is there

    PlanCard? card;

    public void Open()
    {
        if (Hud.ModalOpen || Shop.UI?.IsAnyPopupOpen == true || !MayLeaveView) return;
        Sounds.Click();
        (card ??= new(this)).Show();
    }

    public override void Step() => card?.Step();

    bool MayLeaveView => Shop.Mode == ShopMode.Roam || Shop.Mode == ShopMode.Build && !Shop.Editing.Build.Carrying;

    /// <summary>Takes the view to a place; false: it is bound to something else.</summary>
    public bool GoTo(int floor, float x)
    {
        if (!MayLeaveView) return false;
        floor = Math.Clamp(floor, 0, Shop.OpenFloors - 1);
        if (floor != Shop.ViewFloor) Shop.Editing.GoToFloor(floor);
        Camera.Roam(x);
        return true;
    }

    /// <summary>Takes the view to a unit, which sparkles when it arrives.</summary>
    public void GoTo(Unit unit)
    {
        if (!unit.Alive || !GoTo(unit.Floor, unit.CenterX)) return;
        Tween.After(ArriveSeconds, () =>
        {
            var front = unit.Node.Position + new Vector3(0, 0.6f * unit.Kind.Height, -unit.Kind.Depth);
            Shop.Fx?.Play("sparkle", front, scale: 0.8f);
            Sounds.Place(PlaceSound.Soft, 0);
        }, unit).Real();
    }
}
