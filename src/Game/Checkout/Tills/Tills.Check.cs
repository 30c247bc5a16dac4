/*
 * Looks for tills whose state contradicts itself. Check walks the living ones and turns each
 * sentence from Wrong into a finding at the till's place; one till can give several.
 */
namespace Pennyway;

// What must be true of every till, the quick one too.
partial class Tills
{
    public override IEnumerable<Finding> Check()
    {
        foreach (var till in Every.Where(static till => till.Alive))
            foreach (var wrong in Wrong(till)) yield return new($"{TillName(till)}: {wrong}", till.Node.Position);
    }

    string TillName(Checkout till) => till == Shop.QuickTill.Counter ? "the quick till" : $"till {tills.IndexOf(till) + 1}";

    IEnumerable<string> Wrong(Checkout till)
    {
        if (till.Serving.Alive && !till.Line.IsFirst(till.Serving)) yield return "serves somebody who isn't first in line";
        if (!till.Serving.Alive && till.Sale.Total > 0) yield return $"{Money.Format(till.Sale.Total)} owed by nobody";
        if (!till.Serving.Alive && till.Payment.Step != PayStep.None) yield return $"waits for a payment ({till.Payment.Step}) from nobody";
        // Goods on the belt with nobody served count as wrong only after hours.
        if (Shop.Day.AfterHours && !till.Serving.Alive && till.Belt.Count > 0) yield return $"{till.Belt.Count} goods left on the belt";
        if (till.TakingsToday > 0 && till.ServedToday == 0) yield return $"took {Money.Format(till.TakingsToday)} from nobody";
        // The rules above hold for the quick till too; the last one is for the others only.
        if (till == Shop.QuickTill.Counter) yield break;
        if (Shop.TillView.AsideCost(till, till.Aside.Spot) > 1) yield return "no place for its cashier to step aside";
    }
}
