using System.Runtime.InteropServices;

namespace Pennyway;

// Every product's order plan, the player's rules for it, and what the plans suggest for the cart.
partial class StockCount
{
    const int MostMissing = 5;                                            // boxes proposed for one missing product

    readonly Dictionary<ProductDefinition, StockPlan> plans = [];
    readonly Dictionary<ProductDefinition, PlanTally> planTally = [];
    KeptSection<OrderSettingsSave>? orderSettings;

    /// <summary>The player's rules for automatic orders.</summary>
    public OrderSettings OrderRules => field ??= ReadOrderRules();

    OrderSettings ReadOrderRules()
    {
        orderSettings = new(Shop.Saves, "market_orders",
            "[Order] The order settings' section could not be read (all \"Otomatik\" this session)");
        return new(orderSettings.Data, orderSettings.Mark);
    }

    public StockPlan PlanOf(ProductDefinition? product)
    {
        if (product == null) return default;
        Read(now: false);
        return plans.TryGetValue(product, out var plan) ? plan : MakePlan(new() { Product = product }, default);
    }

    /// <summary>What the order rules say beside a product that isn't ordered as one might expect.</summary>
    public string? HintOf(in StockPlan plan)
    {
        if (plan.Quiet) return Tr.Get("satmıyor");
        return plan.Threshold > 0 && plan.Threshold < OrderRules.Threshold ? Tr.F("sınır: en çok {0} adet", plan.Threshold) : null;
    }

    /// <summary>How many boxes the plan orders next, by day or in the evening.</summary>
    public int SuggestBoxes(ProductDefinition? product) => PlanBoxes(PlanOf(product));

    static int PlanBoxes(in StockPlan plan)
    {
        if (plan.DueClerk) return plan.ClerkBoxes;
        return plan.DueEvening ? plan.EveningBoxes : 0;
    }

    /// <summary>How many boxes the list of missing goods suggests, also before an order is due.
    /// Goods that only machines sell are in no plan: their lanes are filled up, with a box as soon as they are half empty.</summary>
    public int MissingBoxes(ProductDefinition? product)
    {
        var plan = PlanOf(product);
        if (plan.ShelfRoom < 1 && Of(product) is { ShelfRoom: > 0 } lanes)
        {
            var fill = (int)MathF.Round((lanes.ShelfRoom - lanes.Have) / (float)plan.BoxSize);
            return Math.Clamp(fill, 2 * lanes.Have < lanes.ShelfRoom ? 1 : 0, MostMissing);
        }
        var boxes = PlanBoxes(plan);
        var notYetDue = plan is { Buffer: > 0, Reason: StockReason.Full or StockReason.Slow } && plan.Have < plan.Target;
        if (boxes < 1 && notYetDue) boxes = (plan.Target - plan.Have) / plan.BoxSize;
        return Math.Clamp(boxes, 0, MostMissing);
    }

    /// <summary>What the purse can spare, in cents: all of it less what today will still cost.</summary>
    public long SpareCoins => Math.Max(0, Shop.Purse.Coins - Shop.Hiring.WagesDue - Shop.Features.Power);

    /// <summary>Whether so much can be spent, and tonight's wages and electricity are still there.</summary>
    public bool CanSpare(long cents) => Shop.Purse.CanAfford(cents) && SpareCoins >= cents;

    void RebuildPlan()
    {
        plans.Clear();
        planTally.Clear();
        var units = Grid.Units;
        for (var i = 0; i < units.Count; i++)
        {
            if (units[i].Kind.IsMachine) continue;                        // only the player sees to machines
            var sections = units[i].Sections;
            for (var k = 0; k < sections.Count; k++) if (sections[k].Product is { } product) Tally(sections[k], product);
        }
        foreach (var product in met) plans[product] = MakePlan(snaps[product], planTally.GetValueOrDefault(product));
    }

    void Tally(Section section, ProductDefinition product)
    {
        ref var tally = ref CollectionsMarshal.GetValueRefOrAddDefault(planTally, product, out _);
        var goods = section.Stocked;
        if (section.StockedByPlayer) (tally.MineGoods, tally.MineRoom) = (tally.MineGoods + goods, tally.MineRoom + section.Capacity);
        else (tally.OnShelf, tally.ShelfRoom) = (tally.OnShelf + goods, tally.ShelfRoom + section.Capacity);
    }

    StockPlan MakePlan(in StockSnap snap, in PlanTally tally)
    {
        var product = snap.Product!;
        var inOven = Shop.Bakery.Holds(product) ? Math.Max(1, product.BoxSize) : 0;
        var missed = Shop.Book.Today?.Missed.GetValueOrDefault(product) ?? 0;
        PlanDay today = new(State.Day, Shop.Day.Fraction, missed, inOven, Shop.Ordering.Orderable(product));
        return OrderPlanner.Plan(snap, tally, today, Demand, OrderRules);
    }
}
