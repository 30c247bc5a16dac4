/*
 * Wires the shopper director to the shop through callbacks, judges prices for it, and clears out
 * shoppers after closing. InitSpawner also fills the MeasureShop hook that ApplyDemand calls.
 * WalkersNetTick has to run repeatedly: it times the closing itself and passes each living shopper
 * to Check.
 */
namespace Pennyway;

/// Ties the shoppers to the shop: what they may ask it, what they think of its prices, and how the last of them gets home.
partial class MarketDirector
{
    const float NetDelay = 45;                                            // seconds after closing until the net sends people home

    float walkNetClosedAt = -1;                                           // -1 while the shop isn't closing

    partial void InitSpawner()
    {
        Customers.Init(Catalog, Grid, Till, Sounds, View);
        if (Till.Node.Get<BoxCollider>() is { } counter) FloorBlocks.Add(Till, counter.Bounds, wallBehind: false);
        Customers.FloorInView = () => ViewFloor;
        Customers.TillOpen = TillOpen;
        Customers.TillFloor = till => UnitOf(till)?.Floor ?? 0;
        Customers.CatSpot = () => Cat.IfAlive?.FloorSpot;
        Customers.CatPetted = seconds => Cat.IfAlive?.Petted(seconds);
        Customer.UnitsBack = (product, units) => State.Add(product, units);
        MeasureShop = () =>
        {
            // Measure comes first, so that the two figures read below belong to today's shelves.
            ShopDemand.Measure(Grid, State.Day);
            return (ShopDemand.Pull, ShopDemand.ExtraItems);
        };
        DemandRoom = static () => ShopDemand.ExtraRoom;
    }

    partial void HookPriceCheck() => Customers.PriceCheck = JudgePrice;

    /// Whether a shopper takes the product at today's price.
    public bool JudgePrice(Customer shopper, ProductDefinition product)
    {
        // Only a refusal leaves the switch by break and reaches the notes below it; whoever
        // accepts returns at once.
        switch (PriceBook.Mood(Prices.Ratio(product)))
        {
            case 0:
                shopper.Bargains++;
                // Six in ten stay quiet; the second roll lets 0.4 * 0.4, about 16 in 100, speak as
                // well.
                if (Dice.Free.Value() >= 0.4f) return true;
                WorldFx.Hearts(shopper.Node.Position + new Vector3(0, 1.5f, 0), Catalog.Heart, 2, 0.1f);
                if (Dice.Free.Value() < 0.4f) Customers.Say(shopper, Tr.Get("Ucuzmuş!"), 1.4f);
                return true;
            case 1:
                return true;
            // When this roll fails, the plain case 2 below refuses: 15 in 100 VIPs, half of the
            // others.
            case 2 when Dice.Free.Value() < (shopper.Vip ? 0.85f : 0.5f):
                Customers.Say(shopper, Tr.Get(shopper.Vip ? "Pahalı ama olsun!" : "Hmm, biraz pahalı..."), 1.6f);
                return true;
            case 2:
                Customers.Say(shopper, Tr.F("{0} pahalı, almayayım.", product.DisplayName), 1.8f);
                break;
            default:
                Customers.Say(shopper, Tr.Get("Bu fiyata mı? Çok pahalı!"), 1.8f);
                break;
        }
        if (report != null) DayReport.Count(report.TooDear, product);
        shopper.NoteDear(product);
        return false;
    }

    partial void ShowPeople() => Customers.Veil(null);
    partial void OrderClearGhost() => Customers.Ghost(-1);

    /// Looks after everybody who is still there.
    public void WalkersNetTick()
    {
        // Reopening resets the clock, so the next closing gets its full delay.
        if (!closing) walkNetClosedAt = -1;
        else if (walkNetClosedAt < 0) walkNetClosedAt = Time.Now;
        var closedFor = closing ? Time.Now - walkNetClosedAt : -1;
        // Backwards, because a check may take shoppers out of the list while it is walked.
        for (var i = Customers.Shoppers.Count - 1; i >= 0; i--)
        {
            if (i >= Customers.Shoppers.Count) continue;                  // others went meanwhile
            var shopper = Customers.Shoppers[i];
            if (shopper.Alive) Check(shopper, closedFor);
            else
            {
                Customers.TurnedAway(shopper);
                Device.Log("[Customers] closing net: a shopper destroyed without leaving the shop's count was taken out of it");
            }
        }
    }

    void Check(Customer shopper, float closedFor)
    {
        // One shopper's fault must not keep the rest from being checked.
        try
        {
            shopper.NetCheck(closedFor, NetDelay);
            return;
        }
        catch (Exception fault)
        {
            if (!walkNetFaultLogged) Device.Log($"[Customers] closing net: the check of {shopper.Name} failed: {fault.Message}", fault);
            walkNetFaultLogged = true;
        }
        // Before the delay is up a failed check is simply tried again next tick; while the shop is
        // open closedFor is -1, so nobody is abandoned then.
        if (closedFor < NetDelay) return;
        try { shopper.Abandon("the closing net could not check it"); }
        catch (Exception) { Customers.TurnedAway(shopper); }              // told above
    }
}
