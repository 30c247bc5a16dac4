/*
 * Turns one product's stock, sales record and the player's rules into a StockPlan. Plan first
 * works out pace, buffer, target and evening limit; then a chain of cases names the reason for not
 * ordering, or hands the plan by reference to ByThreshold or ByDemand. Those two read the figures,
 * so they must run last, and they fill in the boxes for clerk and evening. No state is kept
 * between calls.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>Decides how much of a product the shop should hold,
/// and what the clerk by day and the manager in the evening order of it.</summary>
static class OrderPlanner
{
    const float BufferDays = 0.5f;                                        // of the expected sales
    const float TodayWeight = 0.7f;                                       // of today's pace
    const float EarliestPace = 0.3f;                                      // of the opening hours, before which it says little
    const float RoundingSlack = 0.0001f;                                  // a whole number stays one, whatever floats say

    public static StockPlan Plan(in StockSnap snap, in PlanTally tally, in PlanDay today, DemandBook demand, OrderSettings rules)
    {
        var product = snap.Product!;
        var row = demand.Row(product.Id);
        var seen = demand.Seen(today.Day);
        var own = tally.MineOnly(product);
        var plan = new StockPlan
        {
            Product = product, BoxSize = Math.Max(1, product.BoxSize), Have = snap.Have + today.InOven,
            MineOnly = own, OnShelf = own ? tally.MineGoods : tally.OnShelf, ShelfRoom = own ? tally.MineRoom : tally.ShelfRoom,
            MissedToday = today.Missed, SoldToday = snap.SoldToday + demand.PickedOn(product.Id, today.Day),
        };
        plan.Rate = demand.RateOf(product.Id, plan.ShelfRoom);
        // Today can only raise the pace. With 6 sold after a tenth of the day, 6 * 0.7 / 0.3 gives
        // 14; dividing by 0.1 would give 42.
        plan.RateNow = Max(plan.Rate, plan.SoldToday * TodayWeight / Max(today.Fraction, EarliestPace));
        var busy = plan.SoldToday + plan.MissedToday > 0;
        plan.Recent = busy || DemandBook.Recent(row, seen);
        plan.MissedRecent = plan.MissedToday > 0 || row is { missed: >= 1 } && demand.Day >= today.Day - 1;
        // An idle product isn't quiet while its shelf is less than a quarter full: room for 12
        // with 3 on it can be quiet, with 2 it can't.
        plan.Quiet = !busy && DemandBook.Silent(row, seen) && plan.ShelfRoom <= 4 * plan.OnShelf;

        // Half a day's sales in whole boxes, halves up: a rate of 10 with boxes of 6 gives 5 / 6,
        // so one box; a rate of 5 gives none.
        plan.Buffer = plan.BoxSize * (int)Floor(plan.Rate * BufferDays / plan.BoxSize + 0.5f);
        plan.Target = plan.ShelfRoom + plan.Buffer;
        plan.EveningFrom = plan.Buffer <= 0 && plan.Target < 2 * plan.BoxSize
            ? (int)Max(Ceiling(OrderBook.RunningLow * plan.ShelfRoom - RoundingSlack), Ceiling(plan.Rate - RoundingSlack))
            : (int)Ceiling(OrderBook.RunningLow * plan.ShelfRoom + plan.Rate - RoundingSlack);
        plan.CoverDays = plan.RateNow > 0.001f ? plan.Have / plan.RateNow : float.MaxValue;

        // The first case that holds wins: a baked product gets Baked even on a day when nothing
        // can be ordered. Only the last two cases plan boxes.
        if (plan.ShelfRoom < 1) plan.Reason = StockReason.None;
        else if (product.Baked) plan.Reason = StockReason.Baked;
        else if (!today.Orderable) plan.Reason = StockReason.Closed;
        else if (!rules.Auto(product)) plan.Reason = StockReason.Settings;
        else if (rules.Threshold >= 1) ByThreshold(ref plan, rules.Threshold, rules.BoxesFor(product));
        else ByDemand(ref plan, rules.BoxesFor(product));
        return plan;
    }

    // Whole boxes for a gap, halves up.
    static int Boxes(int gap, int box) => (int)Floor(gap / (float)box + 0.5f);

    // Plans an order by the player's own threshold.
    static void ByThreshold(ref StockPlan plan, int threshold, int boxes)
    {
        // At most a full shelf and one box: a threshold of 40 with room for 12 and boxes of 6
        // counts as 18.
        plan.Threshold = Math.Min(threshold, plan.ShelfRoom + plan.BoxSize);
        if (plan.Have > plan.Threshold)
        {
            plan.Reason = StockReason.Full;
            return;
        }
        plan.DueClerk = plan.DueEvening = true;
        var overIt = (plan.Threshold - plan.Have + plan.BoxSize) / plan.BoxSize; // as many as lift the stock above the threshold
        var fitting = Math.Max(1, Boxes(plan.Target - plan.Have, plan.BoxSize));
        plan.ClerkBoxes = plan.EveningBoxes = boxes > 0 ? boxes : Math.Max(fitting, overIt);
        plan.Reason = plan.Have < 1 ? StockReason.SoldOut : StockReason.Threshold;
    }

    static void ByDemand(ref StockPlan plan, int boxes)
    {
        var gap = plan.Target - plan.Have;
        var small = plan.Target < 2 * plan.BoxSize;                            // a box or less fills the shelf
        // A small target waits for a gap of half its size, rounded up: 4 for a target of 7 with
        // boxes of 6.
        var worthIt = small ? Math.Max(1, (plan.Target + 1) / 2) : plan.BoxSize;
        var evening = Boxes(gap, plan.BoxSize);

        plan.DueClerk = !plan.Quiet && gap >= worthIt && (plan.Recent || plan.ShelfRoom > 2 * plan.OnShelf);
        var eveningWorth = small && plan.Buffer <= 0 ? gap >= worthIt || plan.Target >= plan.BoxSize : evening > 0;
        plan.DueEvening = !plan.Quiet && plan.Have <= plan.EveningFrom && (eveningWorth || plan.SoldOutMissed);
        // The clerk rounds down, the evening to the nearest: a gap of 10 with boxes of 6 makes 1
        // box here and 2 below. Small shelves can be due with less than a box, hence the minimum
        // of one.
        if (plan.DueClerk) plan.ClerkBoxes = boxes > 0 ? boxes : Math.Max(1, gap / plan.BoxSize);
        if (plan.DueEvening) plan.EveningBoxes = boxes > 0 ? boxes : Math.Max(1, evening);

        plan.Reason = plan.DueClerk || plan.DueEvening ? WhyNow(plan) : WhyNot(plan, gap >= worthIt);
    }

    static StockReason WhyNow(in StockPlan plan)
    {
        if (plan.Have < 1) return StockReason.SoldOut;
        return plan.MissedRecent ? StockReason.Missed : StockReason.Low;
    }

    static StockReason WhyNot(in StockPlan plan, bool hasRoom)
    {
        if (plan.Quiet) return StockReason.Quiet;
        return hasRoom ? StockReason.Slow : StockReason.Full;
    }
}
