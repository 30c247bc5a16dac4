/*
 * Takes a customer through a purchase at a vending machine, as coroutines. OnlyToMachine serves
 * one who came for the machine alone, StopAtMachine one who is on the way to the till; both run
 * UseMachine, which claims a place, waits for the turn, walks up and starts BuySome. BuySome
 * repeats Pay and FetchFromHatch for one or two items. The trip carries the state they share: the
 * place reached and the wanted product, which may be swapped on the way. The machine can vanish
 * during any wait, so trip.Seller is read anew after waits instead of being kept.
 */
namespace Pennyway;

/// At a vending machine: waiting one's turn, a coin, a key, and something out of the hatch.
partial class Customer
{
    const float TurnWait = 15, ErrandTurnWait = 8;                        // seconds, of a passer-by and of a shopper
    /// <summary>
    /// The first is the chance that a passer-by wants two items, the second that the next one is to
    /// be another product.
    /// </summary>
    const float SecondUnit = 0.3f, OtherSecond = 0.4f;                    // chances
    /// <summary>
    /// Limits only how long the buyer stands there; a sale that ends later still reaches the
    /// callback in Pay and is paid.
    /// </summary>
    const float SaleWait = 6;                                             // seconds until a sale must have ended

    const float HeldUp = 1.5f, Bitten = 0.8f;                             // of its size

    static readonly Vector3 CanGrip = new(0, 0.06f, 0), ToTheShop = new(0.35f, 0, -1);

    /// Came in for a machine alone: no basket, no till, no stars.
    public MachineTrip? Trip { get; private set; }

    /// <summary>
    /// Links both ways, so that the trip also knows its buyer.
    /// </summary>
    public void BeginTrip(MachineTrip trip) => (Trip, trip.Buyer) = (trip, this);

    IEnumerator OnlyToMachine(MachineTrip trip)
    {
        var machines = Shop.Machines!;
        machines.Entered();
        yield return UseMachine(trip);
        // The hand is empty when nothing was bought, and then there is nothing to taste.
        if (InHand.Alive) yield return Enjoy(trip);
        machines.Done(trip);
    }

    IEnumerator StopAtMachine(MachineTrip trip)
    {
        yield return UseMachine(trip);
        Shop.Machines!.Done(trip);
    }

    IEnumerator UseMachine(MachineTrip trip)
    {
        var machines = Shop.Machines!;
        // Without a claim there is no place to give back, so the visit ends with the
        // disappointment alone.
        if (!machines.Claim(trip))
        {
            yield return NoLuck(trip);
            yield break;
        }
        if (trip.At == MachineTrip.Place.Waits) yield return AwaitTurn(trip);
        // Asked even after waiting, because AwaitTurn also returns when patience runs out or the
        // machine is gone.
        if (!machines.MyTurn(trip))
        {
            trip.At = MachineTrip.Place.None;
            if (!trip.OnTheWay && Dice.Free.Value() < 0.5f) Shop.Say(this, Tr.Get("Sıra uzun..."), 1.8f);
            yield return NoLuck(trip);
            yield break;
        }
        if (trip.Seller is { } seller) yield return WalkTo(FreeSpot(seller.Stand, 0.25f));
        // Read a second time, since the machine may have been removed during the walk.
        if (trip.Seller is { } there) yield return Face(there.Bin - Node.Position);
        yield return BuySome(trip);
        // A shopper's place ends here; a passer-by still stands at the machine and tastes first.
        if (trip.OnTheWay) trip.At = MachineTrip.Place.None;
    }

    /// A passer-by is disappointed; a shopper just goes on to the till.
    IEnumerator NoLuck(MachineTrip trip)
    {
        if (trip.OnTheWay || trip.Seller == null) yield break;
        Shop.Machines!.Missed(this, trip.Product);
        yield return Disappointed();
    }

    IEnumerator AwaitTurn(MachineTrip trip)
    {
        if (trip.Seller is not { } seller) yield break;
        yield return WalkTo(FreeSpot(seller.Queue, 0.25f));
        yield return Face(seller.Bin - Node.Position);
        var asked = false;
        // Ends on the turn, on a vanished machine or after 8 s for a shopper and 15 s for a
        // passer-by. It doesn't report which; the caller asks MyTurn again.
        for (float waited = 0, most = trip.OnTheWay ? ErrandTurnWait : TurnWait; waited < most && trip.Seller != null && !Shop.Machines!.MyTurn(trip); waited += Time.Delta)
        {
            if (!asked && waited > 2.5f)
            {
                asked = true;
                if (Dice.Free.Value() < 0.5f) Shop.Say(this, Tr.Get("Sıra bende mi?"), 1.6f);
                else Fidget();
            }
            yield return null;
        }
    }

    IEnumerator BuySome(MachineTrip trip)
    {
        // A shopper on the way to the till takes one item; a passer-by wants two in 30 % of cases.
        var (wanted, got, refused) = (!trip.OnTheWay && Dice.Free.Value() < SecondUnit ? 2 : 1, 0, 0);
        ProductDefinition? accepted = null;
        // Swapping the product uses up a try as well, so sold-out or refused goods can't keep the
        // buyer here forever: at most 4 rounds for one item, 5 for two.
        for (var tries = 0; got < wanted && tries < wanted + 3 && trip.Seller is { } seller; tries++)
        {
            if (seller.LaneWith(trip.Product) is not { } lane)
            {
                // Whoever already has one item leaves without a sigh when the next is sold out.
                if (got == 0)
                {
                    Play(SighState);
                    if (Dice.Free.Value() < 0.45f) Shop.Say(this, Tr.Get("Bitmiş..."), 1.5f);
                    yield return Wait.Seconds(1);
                    Play(IdleState);
                }
                if (ChooseOther(trip)) continue;
                if (got == 0) yield return NoLuck(trip);
                yield break;
            }
            Shop.Bubble(Node, trip.Product.Icon);
            yield return Wait.Seconds(0.45f);
            // The price is judged once per product, so a second item of the same kind skips the
            // check. With no PriceCheck attached the result is null, which isn't false, and the
            // buyer agrees.
            if (accepted != trip.Product && Shop.PriceCheck?.Invoke(this, trip.Product) == false)
            {
                if (Dice.Free.Value() < 0.5f) Play(SighState);
                yield return Wait.Seconds(0.9f);
                Play(IdleState);
                // The first refusal allows one look at something else, the second ends the visit:
                // refused is 0 at the first test and 1 at the next.
                if (refused++ > 0 || !ChooseOther(trip)) yield break;
                continue;
            }
            accepted = trip.Product;

            Node? unit = null;
            yield return Pay(trip, lane, item => unit = item);
            // Still null if the machine went away, turned the order down or didn't finish in time.
            if (!unit.Alive)
            {
                Play(SighState);
                yield return Wait.Seconds(0.9f);
                Play(IdleState);
                yield break;
            }
            yield return FetchFromHatch(trip, unit, accepted, first: got++ == 0);
            if (got == wanted) yield break;
            if (Dice.Free.Value() < 0.5f) Shop.Say(this, Tr.Get("Bir tane daha!"), 1.4f);
            // The result doesn't matter: if there is no other product, the same one is bought
            // again.
            if (Dice.Free.Value() < OtherSecond) ChooseOther(trip);
            yield return Wait.Seconds(0.3f);
        }
    }

    /// <summary>
    /// Changes trip.Product only when the machine has an alternative; on false the trip is as it
    /// was.
    /// </summary>
    bool ChooseOther(MachineTrip trip)
    {
        if (trip.Seller == null || Shop.Machines!.ProductOf(trip.Machine, Archetype, trip.Product) is not { } other) return false;
        trip.Product = other;
        return true;
    }

    /// A coin, a key, and the machine does its work. The sale is the machine's: it pays the shop even if the buyer is gone by then.
    IEnumerator Pay(MachineTrip trip, Section lane, Action<Node?> got)
    {
        if (trip.Seller is not { } seller) yield break;
        HandTo(seller.CoinSlot, 0.6f);
        yield return Wait.Seconds(0.3f);
        if (trip.Seller == null) yield break;
        seller.CoinIn(HandPoint);
        yield return Wait.Seconds(0.4f);
        if (trip.Seller == null) yield break;
        seller.Choose(lane);
        yield return Wait.Seconds(0.3f);
        // Gives a sale that is still running up to 2 s to finish before this one is ordered.
        for (float waited = 0; waited < 2 && seller is { Alive: true, Selling: true }; waited += Time.Delta) yield return null;

        // Taken out of the trip now, because the callback may run after the buyer has left and
        // must still name the right machine.
        var (machine, machines, done) = (trip.Machine, Shop.Machines!, false);
        // A false from Dispense ends the payment at once, and got is then not called. The buyer is
        // looked up when the callback runs, so Paid receives null for one who is gone, and the
        // sale counts all the same.
        if (!seller.Alive || !seller.Dispense(lane, (unit, product) =>
        {
            done = true;
            if (unit.Alive && product != null) machines.Paid(this.IfAlive, machine, product);
            got(unit);
        })) yield break;
        for (float waited = 0; waited < SaleWait && !done; waited += Time.Delta) yield return null;
    }

    IEnumerator FetchFromHatch(MachineTrip trip, Node unit, ProductDefinition product, bool first)
    {
        Play(PickupState);
        HandTo(unit.Position, 0.7f);
        yield return Wait.Seconds(0.3f);
        trip.Seller?.OpenFlap();
        yield return Wait.Seconds(0.25f);
        // The item may have disappeared while the hand was reaching for it.
        if (!unit.Alive) yield break;
        Shop.Sounds.Pickup();
        if (trip.OnTheWay && Basket.Alive)
        {
            var (at, turn, scale) = BasketSlot(unit, product);
            Juice.HopTo(unit, Basket, at, turn, 0.32f, 0.25f, scale);     // paid for: the till doesn't see it
            if (Contents.Alive) Contents.Stir();
        }
        else if (first) Juice.HopTo(unit, Node, new(-0.3f, 0.8f, 0.15f), Quaternion.Identity, 0.3f, 0.2f).OnDone(() => Hold(unit, CanGrip));
        else Juice.HopTo(unit, Node, new(0.1f, 0.7f, -0.1f), Quaternion.Identity, 0.3f, 0.2f, new Vector3(0.01f)).OnDone(unit.Destroy);      // into a pocket
        yield return Wait.Seconds(0.5f);
        // The first item is in the hand only once its hop is done, and OnlyToMachine decides by
        // InHand whether to taste. This allows up to 0.5 s more for that; the parent test spares
        // those whose item went elsewhere.
        for (float waited = 0; first && unit.Alive && unit.Parent == Node && !InHand.Alive && waited < 0.5f; waited += Time.Delta) yield return null;
        Play(IdleState);
    }

    /// Turns round to the shop, holds up what came out, and has a taste of it.
    IEnumerator Enjoy(MachineTrip trip)
    {
        var drink = Vending.FormOf(trip.Product) is VendForm.Can or VendForm.Bottle;
        yield return Face(ToTheShop);
        if (InHand.IfAlive is not { } treat) yield break;

        // Let go before the other hand takes it, so that two holds don't pull at one item.
        Hold(null, default);
        Right.Take(treat, CanGrip);                                       // the hand that reaches
        // Relative to the present size. Food grows to 1.5 and shrinks by 0.8 with each of two
        // bites: 1.5 × 0.8 × 0.8 = 0.96, about the size it came out with.
        treat.ScaleTo(HeldUp * treat.Scale.X, 0.25f).Ease(Ease.OutBack);
        HandTo(Before(1.12f, 0.34f) + 0.16f * Node.Right, 1.1f);
        Hearts(2, 0.12f);
        if (Dice.Free.Value() < 0.4f) Shop.Say(this, Tr.Get(drink && Dice.Free.Value() < 0.5f ? "Tam da canım çekmişti!" : "Tam istediğim gibi!"), 1.5f);
        yield return Wait.Seconds(1.1f);
        for (var taste = 0; taste < 2 && treat.Alive; taste++)
        {
            if (drink && taste == 0) trip.Seller?.Pssht(treat.Position);
            HandTo(Before(1.16f, 0.2f), 0.55f);
            yield return Wait.Seconds(0.55f);
            if (!drink && treat.Alive) treat.ScaleTo(Bitten * treat.Scale.X, 0.1f);
            yield return Wait.Seconds(0.3f);
        }
        if (drink && Dice.Free.Value() < 0.3f) Shop.Say(this, Tr.Get("Buz gibi!"), 1.5f);
        // Back to the ordinary hold for the way out; a treat that is gone leaves the hand empty.
        Right.Take(null, default);
        Hold(treat.IfAlive, CanGrip);
        Play(CheerState);
        yield return Wait.Seconds(0.9f);
        Play(IdleState);

        // The height grows with the body, the distance ahead doesn't.
        Vector3 Before(float height, float away) => Node.Position + new Vector3(0, height * Node.WorldScale.Y, 0) + Node.Forward * away;
    }
}
