namespace Pennyway;

/// <summary>A colour that a unit wears on approval; it is paid for when the player keeps it.</summary>
public sealed class PaintTrial(Editing editing)
{
    public const int Cost = 3000;                                         // cents

    ShopDirector Shop => editing.Shop;
    ShopGrid Grid => Shop.Grid;

    public int Paid(Unit? unit)
    {
        if (unit == null) return 0;
        return unit == Grid.Trying ? Grid.TryingPaid : unit.Paint;
    }

    public bool IsTrying(Unit? unit) => unit != null && unit == Grid.Trying && unit.Paint != Grid.TryingPaid;

    /// <summary>Tries a colour on a unit. Answers the unit to show from now on: another colour makes another unit.</summary>
    public Unit? Try(Unit? unit, int paint)
    {
        if (!unit.Alive || !Offers(paint)) return unit;
        if (Grid.Trying.Alive && Grid.Trying != unit) End();
        if (paint == unit.Paint || editing.Build.Seated(unit)) return unit;

        var paid = Paid(unit);
        Grid.TryPaint(unit, paid);
        var next = Renew(unit, paint, unit.Tier);
        if (paint == paid) Grid.TryPaint(null);
        Juice.Squash(next.Body, 0.08f, 0.25f);
        Shop.Sounds.Place(PlaceSound.Soft, 0);
        return next;
    }

    bool Offers(int paint) =>
        paint == 0 || paint > 0 && paint <= Unit.SwatchCount && Shop.Progress.Level >= Unit.SwatchesKeys[paint - 1].Level;

    /// <summary>Makes a unit anew in other clothes. If it was bought in this visit, it still counts as that.</summary>
    public Unit Renew(Unit unit, int paint, int tier)
    {
        var bought = editing.Parting.BoughtNow.Remove(unit);
        var next = Grid.Rebuild(unit, paint, tier);
        if (bought) editing.Parting.BoughtNow.Add(next);
        return next;
    }

    public bool Buy()
    {
        if (Grid.Trying.IfAlive is not { } unit) return false;
        if (unit.Paint == Grid.TryingPaid)
        {
            Grid.TryPaint(null);
            return true;
        }
        if (!Shop.Purse.Spend(Cost, MoneyReason.Paint)) return false;

        Grid.TryPaint(null);
        Grid.Commit();
        Juice.Squash(unit.Body, 0.12f, 0.35f);
        editing.UnitFx(unit, shine: true);
        Shop.Sounds.Purchase();
        Shop.Hud.Toast(Tr.F("Boyandı · {0}", Money.Whole(-Cost)));
        return true;
    }

    public void End()
    {
        if (Grid.Trying.IfAlive is { } unit && unit.Paint != Grid.TryingPaid) Renew(unit, Grid.TryingPaid, unit.Tier);
        Grid.TryPaint(null);
    }

    /// <summary>Ends the trial when the card on which the colour was tried is gone.</summary>
    public void EndLeft()
    {
        if (Grid.Trying.Alive && !editing.Card.UnitCardOpen) End();
    }
}
