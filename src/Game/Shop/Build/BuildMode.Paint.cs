namespace Pennyway;

/// A unit may wear a colour on approval; it is paid for when the player keeps it.
partial class BuildMode
{
    public const int PaintCost = 3000;                                    // cents

    public int PaidPaint(Fixture? unit) => unit == null ? 0 : unit == Grid.Trying ? Grid.TryingPaid : unit.Paint;
    public bool PaintOnTrial(Fixture? unit) => unit != null && unit == Grid.Trying && unit.Paint != Grid.TryingPaid;

    /// Answers the unit to show from now on: another colour makes another unit.
    public Fixture? TryPaint(Fixture? unit, int paint)
    {
        if (!unit.Alive || paint < 0 || paint > Fixture.SwatchCount || paint > 0 && Shop.Progress.Level < Fixture.SwatchesKeys[paint - 1].Level) return unit;
        if (Grid.Trying.Alive && Grid.Trying != unit) EndPaintTrial();
        if (paint == unit.Paint || Seated(unit)) return unit;

        var paid = PaidPaint(unit);
        Grid.TryPaint(unit, paid);
        var next = Renew(unit, paint, unit.Tier);
        if (paint == paid) Grid.TryPaint(null);
        Juice.Squash(next.Body, 0.08f, 0.25f);
        Sounds.Place(PlaceSound.Soft, 0);
        return next;
    }

    /// The same unit in other clothes: what was bought in this visit still is.
    public Fixture Renew(Fixture unit, int paint, int tier)
    {
        var bought = boughtNow.Remove(unit);
        var next = Grid.Rebuild(unit, paint, tier);
        if (bought) boughtNow.Add(next);
        return next;
    }

    public bool BuyPaint()
    {
        if (Grid.Trying.IfAlive is not { } unit) return false;
        if (unit.Paint == Grid.TryingPaid)
        {
            Grid.TryPaint(null);
            return true;
        }
        if (!Shop.Spend(PaintCost, "paint")) return false;

        Grid.TryPaint(null);
        Grid.Commit();
        Juice.Squash(unit.Body, 0.12f, 0.35f);
        editing.UnitFx(unit, shine: true);
        Sounds.Purchase();
        Hud.Toast(Tr.F("Boyandı · {0}", Money.Whole(-PaintCost)));
        return true;
    }

    public void EndPaintTrial()
    {
        if (Grid.Trying.IfAlive is { } unit && unit.Paint != Grid.TryingPaid) Renew(unit, Grid.TryingPaid, unit.Tier);
        Grid.TryPaint(null);
    }

    /// The card on which the colour was tried is gone.
    void EndLeftTrial()
    {
        if (Grid.Trying.Alive && !editing.Card.FixtureCardOpen) EndPaintTrial();
    }
}
