namespace Pennyway;

// The shop's memory of what sells: each evening the day's sales join what it knew.
partial class StockCount
{
    KeptSection<DemandSave>? demandSave;
    DemandBook? demand;

    public DemandBook Demand => demand ??= ReadDemand();

    DemandBook ReadDemand()
    {
        demandSave = new(Shop.Saves, "market_demand", "[Demand] The demand memory's section could not be read (a cold start this session, nothing written)");
        return new(demandSave.Data);
    }

    /// <summary>Counts a product that was picked for a phone order, as it passes no till.</summary>
    public void CountPicked(ProductDefinition product)
    {
        Demand.Pick(product.Id, State.Day, 1);
        demandSave!.Mark();
    }

    /// <summary>Takes back what was counted for a phone order that was called off on the same day.</summary>
    public void UncountPicked(PhoneOrderSave order)
    {
        foreach (var line in order.lines) Demand.Unpick(line.product, State.Day, line.have);
        demandSave!.Mark();
    }

    /// <summary>Enters today's sales into the shop's memory of what sells, once.</summary>
    public override void Evening(DayReport day)
    {
        if (!Demand.MayFold(State.Day)) return;
        Demand.Bridge(State.Day);
        Read(now: true);
        foreach (var product in Catalog.Products)
        {
            var room = planTally.GetValueOrDefault(product).LabelledRoom(product);
            var sold = day.Sold.GetValueOrDefault(product) + Demand.PickedOn(product.Id, State.Day);
            var missed = day.Missed.GetValueOrDefault(product);
            if (room + sold + missed > 0 || Demand.Row(product.Id) != null) Demand.Fold(product.Id, room, sold, missed, State.Day);
        }
        Demand.Close(State.Day);
        demandSave!.Mark();
        freshUntil = 0;                                                   // the plans know more now
    }
}
