using static System.MathF;

namespace Pennyway;

/// Decides how much of a product the shop should hold, and what the clerk by day and the manager in the evening order of it.
static class OrderPlanner
{
    const float BufferDays = 0.5f;                                        // of the expected sales
    const float TodayWeight = 0.7f;                                       // of today's pace
    const float EarliestPace = 0.3f;                                      // of the opening hours, before which it says little
    const float Hair = 0.0001f;                                           // a whole number stays one, whatever floats say

    public static StockPlan Plan(in StockSnap snap, in PlanTally tally, in PlanDay today, DemandBook demand, OrderSettings rules)
    {
        var product = snap.product!;
        var row = demand.Row(product.Id);
        var seen = demand.Seen(today.Day);
        var own = tally.MineOnly(product);
        var plan = new StockPlan
        {
            product = product, box = Math.Max(1, product.BoxSize), have = snap.Have + today.InOven,
            mineOnly = own, shelf = own ? tally.MineUnits : tally.Shelf, room = own ? tally.MineRoom : tally.Room,
            missedToday = today.Missed, soldToday = snap.sold + demand.PickedOn(product.Id, today.Day),
        };
        plan.rate = demand.RateOf(product.Id, plan.room);
        plan.rateNow = Max(plan.rate, plan.soldToday * TodayWeight / Max(today.Fraction, EarliestPace));
        var busy = plan.soldToday + plan.missedToday > 0;
        plan.recent = busy || DemandBook.Recent(row, seen);
        plan.missedRecent = plan.missedToday > 0 || row is { missed: >= 1 } && demand.Day >= today.Day - 1;
        plan.quiet = !busy && DemandBook.Silent(row, seen) && plan.room <= 4 * plan.shelf;

        plan.buffer = plan.box * (int)Floor(plan.rate * BufferDays / plan.box + 0.5f);
        plan.target = plan.room + plan.buffer;
        plan.eveningFrom = plan.buffer <= 0 && plan.target < 2 * plan.box
            ? (int)Max(Ceiling(OrderBook.RunningLow * plan.room - Hair), Ceiling(plan.rate - Hair))
            : (int)Ceiling(OrderBook.RunningLow * plan.room + plan.rate - Hair);
        plan.cover = plan.rateNow > 0.001f ? plan.have / plan.rateNow : float.MaxValue;

        if (plan.room < 1) plan.reason = StockReason.None;
        else if (CafeBar.IsBaked(product)) plan.reason = StockReason.Baked;
        else if (!today.Orderable) plan.reason = StockReason.Closed;
        else if (!rules.Auto(product)) plan.reason = StockReason.Settings;
        else if (rules.Threshold >= 1) ByThreshold(ref plan, rules.Threshold, rules.BoxesFor(product));
        else ByDemand(ref plan, rules.BoxesFor(product));
        return plan;
    }

    /// Whole cartons for a gap, halves up.
    static int Cartons(int gap, int box) => (int)Floor(gap / (float)box + 0.5f);

    /// The player said from how many units on.
    static void ByThreshold(ref StockPlan plan, int threshold, int boxes)
    {
        plan.threshold = Math.Min(threshold, plan.room + plan.box);
        if (plan.have > plan.threshold)
        {
            plan.reason = StockReason.Full;
            return;
        }
        plan.dueClerk = plan.dueEvening = true;
        var overIt = (plan.threshold - plan.have + plan.box) / plan.box;  // as many as lift the stock above the threshold
        plan.clerkBoxes = plan.eveningBoxes = boxes > 0 ? boxes : Math.Max(Math.Max(1, Cartons(plan.target - plan.have, plan.box)), overIt);
        plan.reason = plan.have < 1 ? StockReason.SoldOut : StockReason.Threshold;
    }

    static void ByDemand(ref StockPlan plan, int boxes)
    {
        var gap = plan.target - plan.have;
        var small = plan.target < 2 * plan.box;                                // a carton or less fills the shelf
        var worthIt = small ? Math.Max(1, (plan.target + 1) / 2) : plan.box;
        var evening = Cartons(gap, plan.box);

        plan.dueClerk = !plan.quiet && gap >= worthIt && (plan.recent || plan.room > 2 * plan.shelf);
        var eveningWorth = small && plan.buffer <= 0 ? gap >= worthIt || plan.target >= plan.box : evening > 0;
        plan.dueEvening = !plan.quiet && plan.have <= plan.eveningFrom && (eveningWorth || plan.SoldOutMissed);
        if (plan.dueClerk) plan.clerkBoxes = boxes > 0 ? boxes : Math.Max(1, gap / plan.box);
        if (plan.dueEvening) plan.eveningBoxes = boxes > 0 ? boxes : Math.Max(1, evening);

        plan.reason = plan.dueClerk || plan.dueEvening ? WhyNow(plan) : WhyNot(plan, gap >= worthIt);
    }

    static StockReason WhyNow(in StockPlan plan)
    {
        if (plan.have < 1) return StockReason.SoldOut;
        return plan.missedRecent ? StockReason.Missed : StockReason.Low;
    }

    static StockReason WhyNot(in StockPlan plan, bool hasRoom)
    {
        if (plan.quiet) return StockReason.Quiet;
        return hasRoom ? StockReason.Slow : StockReason.Full;
    }
}
