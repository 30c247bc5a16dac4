namespace Pennyway;

/// At a vending machine: waiting one's turn, a coin, a key, and something out of the hatch.
public sealed class MachineVisit(Customer guest)
{
    const float TurnWait = 15, ErrandTurnWait = 8;                        // seconds, of a passer-by and of a shopper
    const float SecondUnit = 0.3f, OtherSecond = 0.4f;                    // chances
    const float SaleWait = 6;                                             // seconds until a sale must have ended

    const float Bitten = 0.8f, InHand = 0.66f;                            // of its size; of the one in which everybody saw it fall
    const float Sips = -55;                                                // degrees that a can is tipped
    const float ThoughtHigh = 1.95f;                                      // over the feet, in the body's own size

    static readonly Vector3 Beside = new(-1, 0, -0.35f);                  // to the machine, and the shop sees the face
    static readonly Vector3 CanGrip = new(0, 0.06f, 0), ToTheShop = new(0.35f, 0, -1);

    ProductDefinition? treat;                                             // in the hand

    /// Its face looks where the body looks; `tipped`: degrees towards the mouth.
    Quaternion Shown(float tipped = 0) => UnitParts.Turn(x: tipped) * UnitParts.Turn(y: 180 + (treat?.Yaw ?? 0));

    /// Came in for a machine alone: no basket, no till, no stars.
    public MachineTrip? Trip { get; private set; }

    public void BeginTrip(MachineTrip trip) => (Trip, trip.Buyer) = (trip, guest);

    public IEnumerator OnlyToMachine(MachineTrip trip)
    {
        var machines = guest.Shop.Machines!;
        machines.Entered();
        yield return UseMachine(trip);
        if (guest.Hands.Left.Thing.Alive) yield return Enjoy(trip);
        machines.Done(trip);
    }

    public IEnumerator StopAtMachine(MachineTrip trip)
    {
        yield return UseMachine(trip);
        guest.Shop.Machines!.Done(trip);
    }

    IEnumerator UseMachine(MachineTrip trip)
    {
        var machines = guest.Shop.Machines!;
        if (!machines.Claim(trip))
        {
            yield return NoLuck(trip);
            yield break;
        }
        if (trip.At == MachineTrip.Place.Waits) yield return AwaitTurn(trip);
        if (!machines.MyTurn(trip))
        {
            trip.At = MachineTrip.Place.None;
            if (!trip.OnTheWay && Dice.Free.Value() < 0.5f) guest.Shop.Say(guest, Tr.Get("Sıra uzun..."), 1.8f);
            yield return NoLuck(trip);
            yield break;
        }
        if (trip.Seller is { } seller) yield return guest.WalkTo(guest.FreeSpot(seller.Stand, 0.25f));
        yield return guest.Face(Beside);
        yield return BuySome(trip);
        if (trip.OnTheWay) trip.At = MachineTrip.Place.None;
    }

    /// A passer-by is disappointed; a shopper just goes on to the till.
    IEnumerator NoLuck(MachineTrip trip)
    {
        if (trip.OnTheWay || trip.Seller == null) yield break;
        guest.Shop.Machines!.Missed(guest, trip.Product);
        yield return guest.Disappointed();
    }

    IEnumerator AwaitTurn(MachineTrip trip)
    {
        if (trip.Seller is not { } seller) yield break;
        yield return guest.WalkTo(guest.FreeSpot(seller.Queue, 0.25f));
        yield return guest.Face(seller.Bin - guest.Node.Position);
        var asked = false;
        for (float waited = 0, most = trip.OnTheWay ? ErrandTurnWait : TurnWait; waited < most && trip.Seller != null && !guest.Shop.Machines!.MyTurn(trip); waited += Time.Delta)
        {
            if (!asked && waited > 2.5f)
            {
                asked = true;
                if (Dice.Free.Value() < 0.5f) guest.Shop.Say(guest, Tr.Get("Sıra bende mi?"), 1.6f);
                else guest.Fidget();
            }
            yield return null;
        }
    }

    IEnumerator BuySome(MachineTrip trip)
    {
        var (wanted, got, refused) = (!trip.OnTheWay && Dice.Free.Value() < SecondUnit ? 2 : 1, 0, 0);
        ProductDefinition? accepted = null;
        for (var tries = 0; got < wanted && tries < wanted + 3 && trip.Seller is { } seller; tries++)
        {
            if (seller.LaneWith(trip.Product) is not { } lane)
            {
                if (got == 0)
                {
                    guest.Play(Customer.SighState);
                    if (Dice.Free.Value() < 0.45f) guest.Shop.Say(guest, Tr.Get("Bitmiş..."), 1.5f);
                    yield return Wait.Seconds(1);
                    guest.Play(Customer.IdleState);
                }
                if (ChooseOther(trip)) continue;
                if (got == 0) yield return NoLuck(trip);
                yield break;
            }
            guest.Shop.Bubble(guest.Node, trip.Product.Icon, height: ThoughtHigh);
            yield return Wait.Seconds(0.45f);
            if (accepted != trip.Product && guest.Shop.PriceCheck?.Invoke(guest, trip.Product) == false)
            {
                if (Dice.Free.Value() < 0.5f) guest.Play(Customer.SighState);
                yield return Wait.Seconds(0.9f);
                guest.Play(Customer.IdleState);
                if (refused++ > 0 || !ChooseOther(trip)) yield break;
                continue;
            }
            accepted = trip.Product;

            Node? unit = null;
            yield return Pay(trip, lane, item => unit = item);
            if (!unit.Alive)
            {
                guest.Play(Customer.SighState);
                yield return Wait.Seconds(0.9f);
                guest.Play(Customer.IdleState);
                yield break;
            }
            yield return FetchFromHatch(trip, unit, accepted, first: got++ == 0);
            if (got == wanted) yield break;
            if (Dice.Free.Value() < 0.5f) guest.Shop.Say(guest, Tr.Get("Bir tane daha!"), 1.4f);
            if (Dice.Free.Value() < OtherSecond) ChooseOther(trip);
            yield return Wait.Seconds(0.3f);
        }
    }

    bool ChooseOther(MachineTrip trip)
    {
        if (trip.Seller == null || guest.Shop.Machines!.ProductOf(trip.Machine, guest.Archetype, trip.Product) is not { } other) return false;
        trip.Product = other;
        return true;
    }

    /// A coin, a key, and the machine does its work. The sale is the machine's: it pays the shop even if the buyer is gone by then.
    IEnumerator Pay(MachineTrip trip, Section lane, Action<Node?> got)
    {
        if (trip.Seller is not { } seller) yield break;
        guest.HandTo(seller.CoinSlot, 0.6f);
        yield return Wait.Seconds(0.3f);
        if (trip.Seller == null) yield break;
        seller.CoinIn(guest.HandPoint);
        yield return Wait.Seconds(0.4f);
        if (trip.Seller == null) yield break;
        seller.Choose(lane);
        yield return Wait.Seconds(0.3f);
        for (float waited = 0; waited < 2 && seller is { Alive: true, Selling: true }; waited += Time.Delta) yield return null;

        var (machine, machines, done) = (trip.Machine, guest.Shop.Machines!, false);
        if (!seller.Alive || !seller.Dispense(lane, (unit, product) =>
        {
            done = true;
            if (unit.Alive && product != null) machines.Paid(guest.IfAlive, machine, product);
            got(unit);
        })) yield break;
        for (float waited = 0; waited < SaleWait && !done; waited += Time.Delta)
        {
            if (seller.IfAlive?.FallsAt is { } there) guest.HandTo(there, 0.4f);  // points at it, all eyes
            yield return null;
        }
        guest.Node.PunchScale(new(-0.04f, 0.07f, -0.04f), 0.45f, 4, 0.4f);      // hop!
    }

    IEnumerator FetchFromHatch(MachineTrip trip, Node unit, ProductDefinition product, bool first)
    {
        guest.Play(Customer.PickupState);
        guest.HandTo(unit.Position, 0.7f);
        yield return Wait.Seconds(0.3f);
        trip.Seller?.OpenFlap();
        yield return Wait.Seconds(0.25f);
        if (!unit.Alive) yield break;
        guest.Shop.Sounds.Pickup();
        if (first) treat = product;
        if (trip.OnTheWay && guest.Basket.Alive)
        {
            var (at, turn, scale) = guest.BasketSlot(unit, product);
            Juice.HopTo(unit, guest.Basket, at, turn, 0.32f, 0.25f, scale);     // paid for: the till doesn't see it
            if (guest.Contents.Alive) guest.Contents.Stir();
        }
        else if (first) Juice.HopTo(unit, guest.Node, new(-0.3f, 0.8f, 0.15f), Quaternion.Identity, 0.3f, 0.2f).OnDone(() => guest.Hands.Left.Take(unit, CanGrip, Shown()));
        else Juice.HopTo(unit, guest.Node, new(0.1f, 0.7f, -0.1f), Quaternion.Identity, 0.3f, 0.2f, new Vector3(0.01f)).OnDone(unit.Destroy);      // into a pocket
        yield return Wait.Seconds(0.5f);
        for (float waited = 0; first && unit.Alive && unit.Parent == guest.Node && !guest.Hands.Left.Thing.Alive && waited < 0.5f; waited += Time.Delta) yield return null;
        guest.Play(Customer.IdleState);
    }

    /// Turns round to the shop, holds up what came out, and has a taste of it.
    IEnumerator Enjoy(MachineTrip trip)
    {
        var drink = Vending.FormOf(treat ?? trip.Product) is VendForm.Can or VendForm.Bottle;
        yield return guest.Face(ToTheShop);
        if (guest.Hands.Left.Thing.IfAlive is not { } thing) yield break;

        guest.Hands.Left.Drop();
        guest.Hands.Right.Take(thing, CanGrip, Shown());                              // the hand that reaches
        thing.ScaleTo(InHand * thing.Scale.X, 0.4f);
        guest.HandTo(Before(1.0f, 0.34f) + 0.2f * guest.Node.Right, 1.1f);
        guest.Hearts(2, 0.12f);
        if (Dice.Free.Value() < 0.4f) guest.Shop.Say(guest, Tr.Get(drink && Dice.Free.Value() < 0.5f ? "Tam da canım çekmişti!" : "Tam istediğim gibi!"), 1.5f);
        yield return Wait.Seconds(1.1f);
        for (var taste = 0; taste < 2 && thing.Alive; taste++)
        {
            if (drink && taste == 0) trip.Seller?.Pssht(thing.Position);
            guest.HandTo(Before(1.12f, 0.24f), 0.75f);
            yield return Wait.Seconds(0.2f);
            if (drink) guest.Hands.Right.Take(thing.IfAlive, CanGrip, Shown(Sips));
            yield return Wait.Seconds(0.35f);
            if (!drink && thing.Alive) thing.ScaleTo(Bitten * thing.Scale.X, 0.1f);
            yield return Wait.Seconds(0.3f);
        }
        if (drink && Dice.Free.Value() < 0.3f) guest.Shop.Say(guest, Tr.Get("Buz gibi!"), 1.5f);
        guest.Hands.Right.Drop();
        guest.Hands.Left.Take(thing.IfAlive, CanGrip, Shown());
        guest.Play(Customer.CheerState);
        yield return Wait.Seconds(0.9f);
        guest.Play(Customer.IdleState);

        Vector3 Before(float height, float away) => guest.Node.Position + new Vector3(0, height * guest.Node.WorldScale.Y, 0) + guest.Node.Forward * away;
    }
}
