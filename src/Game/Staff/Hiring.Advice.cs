namespace Pennyway;

// What the hint over a long line says about cashiers, once a day each.
partial class Hiring
{
    const int TillAdviceFrom = 3;
    const int ExtraTills = 3;

    int restAdviceDay, tillAdviceDay;

    /// <summary>What to say when a line waits for somebody who is on a break; null: none does.</summary>
    public (string Text, string Button)? RestingCashierAdvice(int waiting)
    {
        if (restAdviceDay == State.Day) return null;
        foreach (var till in Shop.Tills.All)
        {
            if (!till.Alive || till.Line.Count < 1) continue;
            if (Shop.Tills.Posts.Cashier(till) is not { } cashier || !Staff.IsPaused(cashier)) continue;
            restAdviceDay = State.Day;
            return (Tr.F("Kasada {0} kişi bekliyor: <b>{1}</b> molada", waiting, cashier.Shown), "Staff");
        }
        return null;
    }

    /// <summary>What to say when one cashier isn't enough any more: another one, or another till first. Null: one is.</summary>
    public (string Text, string Button)? MoreTillsAdvice(int waiting)
    {
        if (State.Day < TillAdviceFrom || tillAdviceDay == State.Day) return null;
        if (!StaffRoles.Unlocked(StaffRole.Cashier, Progress.Level) || !Staff.Employs(StaffRole.Cashier)) return null;
        var hire = Staff.HasRoomFor(StaffRole.Cashier);
        if (!hire && !MayBuyTill()) return null;
        tillAdviceDay = State.Day;
        if (hire) return (Tr.F("Kasada {0} kişi bekliyor: bir <b>Kasiyer</b> daha işe al", waiting), "Staff");
        return (Tr.F("Kasada {0} kişi bekliyor: bir <b>Ek kasa</b> koy", waiting), "Edit");

        bool MayBuyTill() =>
            Progress.Level >= StaffCard.TillShopLevel && Grid.Tills.Count < ExtraTills && Shop.Stock.CanSpare(UnitKind.TillPrice);
    }
}
