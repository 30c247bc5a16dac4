/*
 * Plays out a shopper's visit to a vending machine as coroutines, from claiming a place to tasting
 * what came out. OnlyToMachine serves one who came in for the machine alone, StopAtMachine one who
 * also shops; both run UseMachine, which waits for the turn, walks up and lets BuySome repeat Pay
 * and FetchFromHatch. The trip carries the stage and the wanted product, while the field treat
 * keeps the first product fetched, on which the grip and Enjoy depend. Machine, item and buyer can
 * vanish between frames, so they are tested again after waits.
 */
namespace Pennyway;

/// <summary>A visit to a vending machine: waiting one's turn, a coin, a key, and something out of the hatch.</summary>
public sealed class MachineVisit(Shopper shopper)
{
    const float LongestTurnWait = 15;                                     // seconds, of a passer-by
    const float ErrandTurnWait = 8;                                       // seconds, of a shopper
    const float SecondItemChance = 0.3f;                                  // chance
    const float OtherGoodChance = 0.4f;                                   // chance that it is something else
    const float LongestSale = 6;                                          // seconds until a sale must have ended

    /// <summary>
    /// Length of the hop into the hand; the waits in FetchFromHatch are measured from it, so they
    /// stretch along with it.
    /// </summary>
    const float CatchSeconds = 0.34f;
    /// <summary>
    /// Rolled only for fizzy drinks; the other 30 % open normally.
    /// </summary>
    const float ShakenChance = 0.7f;                                      // chance that a fall shook the drink
    const float SipTilt = -55;                                            // degrees that a can is tipped
    const float ThoughtHeight = 1.95f;                                    // over the feet, in the body's own size

    static readonly Vector3 looksAtMachine = new(-1, 0, -0.35f);          // to the machine, and the shop sees the face
    static readonly Vector3 toTheShop = new(-0.06f, 0, -1);
    static readonly Vector3 toTheEater = new(-0.75f, 0, -1);              // to the machine that munches
    static readonly Vector3 coinHeld = new(0.16f, -0.26f, -0.26f);        // from the slot

    // The hand: right, up and ahead, of a body one unit high.
    static readonly Vector3 hoping = new(0.035f, 0.74f, 0.27f);
    /// <summary>
    /// Like the other hand poses, multiplied by Size before use, so that small and tall bodies
    /// reach the same spot on themselves.
    /// </summary>
    static readonly Vector3 caught = new(0.12f, 0.9f, 0.38f);
    static readonly Vector3 heldUp = new(0.44f, 1.45f, 0.12f);
    static readonly Vector3 opened = new(0.1f, 0.72f, 0.38f);
    static readonly Vector3 atMouth = new(0.04f, 1.02f, 0.4f);

    /// <summary>
    /// Set when the first item is fetched and kept from then on. A second item may change
    /// trip.Product, so whatever concerns the thing in the hand asks treat first.
    /// </summary>
    ProductDefinition? treat;                                             // in the hand

    // Its face looks where the body looks; `tippedDegrees`: degrees towards the mouth.
    Quaternion Shown(float tippedDegrees = 0) => UnitParts.Turn(x: tippedDegrees) * UnitParts.Turn(y: 180 + (treat?.Yaw ?? 0));

    // Shown to the shop beside the face, or held before the mouth.
    void Hold(Node? thing, HandLoad hand, bool shown, float tipped = 0)
    {
        // The comparison chains from the left: (hand is left) == shown. Left hand, shown: +1;
        // right hand, shown: -1; right hand at the mouth: +1. So the side to grip flips with the
        // hand and again with the pose.
        var toHand = new Vector3(hand == shopper.Hands.Left == shown ? 1 : -1, 0, -0.4f);
        // The inverse rotation turns the direction from the body's axes into the thing's own. It
        // uses the untipped pose, so the grip stays in one place while a can is tilted.
        var way = Vector3.Transform(toHand, Quaternion.Conjugate(Shown()));
        // The tilt enters only here. A null thing empties the hand, and without a treat the grip
        // falls back to the default.
        hand.Take(thing, treat == null ? default : Handhold.Of(treat, way) / treat.Scale, Shown(tipped));
    }

    /// <summary>
    /// Measured at the head bone; a body without one counts as size 1.
    /// </summary>
    float Size => shopper.BoneOf(Bone.Head)?.WorldScale.Y ?? 1;

    /// <summary>The errand of one who came in for a machine alone, with no basket, no till and no stars; null for any other.</summary>
    public MachineTrip? Trip { get; private set; }

    /// <summary>
    /// Sets both directions of the link in one step.
    /// </summary>
    public void BeginTrip(MachineTrip trip) => (Trip, trip.Buyer) = (trip, shopper);

    public IEnumerator OnlyToMachine(MachineTrip trip)
    {
        var machines = shopper.People.Machines!;
        machines.RaiseCameIn();
        yield return UseMachine(trip);
        // Both hands are asked, because the first of two items is caught with the left and stays
        // there if the second never comes.
        if (shopper.Hands.Right.Thing.Alive || shopper.Hands.Left.Thing.Alive) yield return Enjoy(trip);
        // UseMachine leaves the stage of a passer-by who got to buy untouched, so it is cleared
        // here, after the tasting.
        trip.AtMachine = MachineTrip.Stage.None;
    }

    public IEnumerator StopAtMachine(MachineTrip trip)
    {
        yield return UseMachine(trip);
        shopper.People.Machines!.EndTrip(trip);
    }

    IEnumerator UseMachine(MachineTrip trip)
    {
        var machines = shopper.People.Machines!;
        // A failed claim leaves no stage to reset, unlike the lost turn below.
        if (!machines.Claim(trip))
        {
            yield return NoLuck(trip);
            yield break;
        }
        if (trip.AtMachine == MachineTrip.Stage.Waits) yield return AwaitTurn(trip);
        // AwaitTurn can also end by impatience or because the machine is gone, so only this answer
        // decides whether to buy.
        if (!machines.MyTurn(trip))
        {
            trip.AtMachine = MachineTrip.Stage.None;
            if (!trip.ByShopper && Dice.Free.Value() < 0.5f) shopper.People.Say(shopper, Tr.Get("Sıra uzun..."), 1.8f);
            yield return NoLuck(trip);
            yield break;
        }
        // No turn towards the machine is needed here, as BuySome faces it before each order.
        if (trip.Seller is { } seller) yield return shopper.WalkTo(shopper.FreeSpot(seller.BuyerPlace, 0.25f));
        yield return BuySome(trip);
        if (trip.ByShopper) trip.AtMachine = MachineTrip.Stage.None;
    }

    // A passer-by is disappointed; a shopper just goes on to the till.
    IEnumerator NoLuck(MachineTrip trip)
    {
        // With the machine gone there is nothing left to be disappointed about.
        if (trip.ByShopper || trip.Seller == null) yield break;
        shopper.People.Think(shopper, trip.Product);
        yield return shopper.Disappointed();
    }

    IEnumerator AwaitTurn(MachineTrip trip)
    {
        if (trip.Seller is not { } seller) yield break;
        yield return shopper.WalkTo(shopper.FreeSpot(seller.Queue, 0.25f));
        yield return shopper.Face(seller.Bin - shopper.Node.Position);
        // One flag for the whole wait, so the question or the fidgeting comes once, after 2.5 s.
        var (asked, most) = (false, trip.ByShopper ? ErrandTurnWait : LongestTurnWait);
        for (float waited = 0; waited < most && trip.Seller != null && !shopper.People.Machines!.MyTurn(trip); waited += Time.Delta)
        {
            if (!asked && waited > 2.5f)
            {
                asked = true;
                if (Dice.Free.Value() < 0.5f) shopper.People.Say(shopper, Tr.Get("Sıra bende mi?"), 1.6f);
                else shopper.Fidget();
            }
            yield return null;
        }
    }

    IEnumerator BuySome(MachineTrip trip)
    {
        // Two items only for a passer-by, in 30 % of cases; a shopper takes one.
        var (wanted, got, refused) = (!trip.ByShopper && Dice.Free.Value() < SecondItemChance ? 2 : 1, 0, 0);
        ProductDefinition? accepted = null;
        // Each pass counts, also one that only changed the product, which bounds the loop at 4
        // passes for one item and 5 for two.
        for (var tries = 0; got < wanted && tries < wanted + 3 && trip.Seller is { } seller; tries++)
        {
            if (seller.LaneWith(trip.Product) is not { } lane)
            {
                // Sighs only with empty hands; a buyer who has one item already just stops.
                if (got == 0)
                {
                    shopper.Play(Shopper.SighState);
                    if (Dice.Free.Value() < 0.45f) shopper.People.Say(shopper, Tr.Get("Bitmiş..."), 1.5f);
                    yield return Wait.Seconds(1);
                    shopper.Play(Shopper.IdleState);
                }
                // The next pass looks for a lane with the new product.
                if (ChooseOther(trip)) continue;
                if (got == 0) yield return NoLuck(trip);
                yield break;
            }
            yield return shopper.Face(looksAtMachine);
            shopper.People.Signs.Bubble(shopper.Node, trip.Product.Icon, height: ThoughtHeight);
            yield return Wait.Seconds(0.45f);
            // Agreement holds for the product, not the item, so a second of the same kind isn't
            // discussed again. Without a shop the comparison is null == false, which is false, and
            // the buyer goes on to pay.
            if (accepted != trip.Product && shopper.People.Shop?.PriceTalk.Agree(shopper, trip.Product) == false)
            {
                if (Dice.Free.Value() < 0.5f) shopper.Play(Shopper.SighState);
                yield return Wait.Seconds(0.9f);
                shopper.Play(Shopper.IdleState);
                // One refusal may lead to another product; the second, or the lack of an
                // alternative, ends the buying.
                if (refused++ > 0 || !ChooseOther(trip)) yield break;
                continue;
            }
            accepted = trip.Product;

            // Filled by the callback in Pay; it stays null if the machine disappears, declines or
            // takes too long.
            Node? item = null;
            yield return Pay(trip, lane, got => item = got);
            if (!item.Alive)
            {
                shopper.Play(Shopper.SighState);
                yield return Wait.Seconds(0.9f);
                shopper.Play(Shopper.IdleState);
                yield break;
            }
            // Arguments are evaluated from left to right, so `last` sees the count already raised.
            // For one item both are true; for two, the first call gets true and false, the second
            // false and true.
            yield return FetchFromHatch(trip, item, accepted, first: got++ == 0, last: got == wanted);
            if (got == wanted) yield break;
            if (Dice.Free.Value() < 0.5f) shopper.People.Say(shopper, Tr.Get("Bir tane daha!"), 1.4f);
            // A miss is harmless: the trip keeps its product and the same good is bought again.
            if (Dice.Free.Value() < OtherGoodChance) ChooseOther(trip);
            yield return Wait.Seconds(0.3f);
        }
    }

    /// <summary>
    /// Leaves the trip unchanged unless it returns true.
    /// </summary>
    bool ChooseOther(MachineTrip trip)
    {
        if (trip.Seller == null) return false;
        if (shopper.People.Machines!.ProductOf(trip.Machine, shopper.Archetype, trip.Product) is not { } other) return false;
        trip.Product = other;
        return true;
    }

    // A coin, a key, and the machine does its work. The sale is the machine's: it pays the shop even if the buyer is gone by then.
    IEnumerator Pay(MachineTrip trip, Section lane, Action<Node?> got)
    {
        if (trip.Seller is not { } seller) yield break;
        shopper.Arms.HandTo(seller.CoinSlot + coinHeld, 0.9f);
        yield return Wait.Seconds(0.3f);
        if (trip.Seller == null) yield break;
        seller.CoinIn(shopper.HandPoint);
        // Outlasts the coin's way into the slot by 0.12 s, so that the key isn't pressed before
        // the coin is in.
        yield return Wait.Seconds(VendMachine.CoinTakes + 0.12f);
        if (trip.Seller == null) yield break;
        seller.Choose(lane);
        yield return Wait.Seconds(0.2f);
        // Lets a running sale finish first, for 2 s at most.
        for (float waited = 0; waited < 2 && seller is { Alive: true, Selling: true }; waited += Time.Delta) yield return null;

        // Copied for the callback, which can outlive this coroutine and must not depend on what
        // the trip says by then.
        var (machine, machines, done) = (trip.Machine, shopper.People.Machines!, false);
        // If the machine declines, the callback isn't awaited. Otherwise IfAlive is read when the
        // item comes out, so RaiseSold gets null for a buyer who has left, and a missing item
        // isn't counted as sold.
        if (!seller.Alive || !seller.Dispense(lane, (item, product) =>
        {
            done = true;
            if (item.Alive && product != null) machines.RaiseSold(shopper.IfAlive, machine, product);
            got(item);
        })) yield break;
        shopper.Arms.HandBefore(Size * hoping, looks: 0);                                  // both hands before the chest
        // The left hand mirrors the right by the negated X, unless it already holds the first of
        // two items.
        if (!shopper.Hands.Left.Thing.Alive) shopper.Arms.ReachLeft(shopper.FromBody(Size * (hoping with { X = -hoping.X })));
        // Gives up after 6 s, yet a later callback still books the sale.
        for (float waited = 0; waited < LongestSale && !done; waited += Time.Delta) yield return null;
        shopper.Arms.Left.Rest();
    }

    IEnumerator FetchFromHatch(MachineTrip trip, Node item, ProductDefinition product, bool first, bool last)
    {
        shopper.Arms.HandTo(item.Position, 0.5f);
        yield return Wait.Seconds(0.12f);
        if (!item.Alive) yield break;
        shopper.Noises?.Pickup();
        // Has to come before the hop: Shown and Hold read the product's yaw and grip from it.
        if (first) treat = product;
        // A shopper's item joins the basket, so no hand takes it and nothing is tasted.
        if (trip.ByShopper && shopper.Goods.Basket.Alive)
        {
            var (at, turn, scale) = shopper.Goods.BasketSlot(item, product);
            Juice.HopTo(item, shopper.Goods.Basket, at, turn, 0.32f, 0.25f, scale);   // paid for: the till doesn't see it
            if (shopper.Goods.Contents.Alive) shopper.Goods.Contents.Stir();
        }
        else if (first)
        {
            // The first of two goes to the left hand, which leaves the right one for the next coin
            // and the next catch.
            var hand = last ? shopper.Hands.Right : shopper.Hands.Left;
            shopper.Arms.HandBefore(Size * caught, looks: 0.5f);
            var hop = Juice.HopTo(item, shopper.Node, Size * caught - new Vector3(0, 0.06f, 0), Shown(), CatchSeconds, 0.24f);
            // The hand owns the item only from the end of the hop, which is what the loop below
            // waits for.
            hop.OnDone(() => Hold(item, hand, shown: true));
            // Turns to the shop while the item is in the air, but only if nothing more is to be
            // bought.
            if (last) yield return shopper.Face(toTheShop);
            // At most 0.34 + 0.3 = 0.64 s, in case the hop never hands the item over.
            for (float waited = 0; item.Alive && hand.Thing != item && waited < CatchSeconds + 0.3f; waited += Time.Delta)
                yield return null;
            // The loop has already waited for the catch, so the fixed pause at the end is skipped.
            yield break;
        }
        else
        {
            var pocket = new Vector3(0.1f, 0.7f, -0.1f);
            // Shrinks on the way and is destroyed on arrival; the sale was booked in Pay before
            // this.
            Juice.HopTo(item, shopper.Node, pocket, Quaternion.Identity, 0.3f, 0.2f, new Vector3(0.01f)).OnDone(item.Destroy);
        }
        // 0.44 s, longer than either the 0.32 s hop to the basket or the 0.3 s hop to the pocket.
        yield return Wait.Seconds(CatchSeconds + 0.1f);
    }

    // Turns round to the shop, holds up what came out, opens it and has a taste of it.
    IEnumerator Enjoy(MachineTrip trip)
    {
        var drink = Vending.FormOf(treat ?? trip.Product) is VendForm.Can or VendForm.Bottle;
        yield return shopper.Face(toTheShop);
        // The right hand is preferred; the left counts when a second item was wanted.
        if ((shopper.Hands.Right.Thing.IfAlive ?? shopper.Hands.Left.Thing.IfAlive) is not { } thing) yield break;

        // The left lets go before the right takes hold, since all that follows is done with the
        // right hand.
        shopper.Hands.Left.Drop();
        Hold(thing, shopper.Hands.Right, shown: true);
        shopper.Play(Shopper.CheerState);                                             // tadaa!
        shopper.Arms.HandBefore(Size * heldUp, looks: 0);
        shopper.Head.Beam(1);
        yield return Wait.Seconds(0.28f);
        if (thing.Alive) trip.Seller?.Present(thing);
        string[] joy = drink ? ["Tam da canım çekmişti!", "Canıma değsin!"] : ["Canıma değsin!"];
        if (Dice.Free.Value() < 0.4f) shopper.People.Say(shopper, shopper.People.Shop?.Sayings.Shared(joy), 1.5f);
        yield return Wait.Seconds(0.65f);

        shopper.Play(Shopper.IdleState);
        shopper.Arms.HandBefore(Size * opened, looks: 0.5f);
        yield return Wait.Seconds(0.26f);
        if (!thing.Alive) yield break;
        // Three ways to open: food bursts its bag, a fizzy drink foams over in 70 % of cases, and
        // any other drink is simply uncapped.
        if (!drink) PopOpen(trip, thing);
        else if ((treat ?? trip.Product).Fizzy && Dice.Free.Value() < ShakenChance) FizzOver(trip, thing);
        else trip.Seller?.Uncap(thing, (treat ?? trip.Product).Fizzy);
        yield return Wait.Seconds(0.65f);
        if (!drink)
        {
            yield return shopper.Face(toTheEater);
            yield return Wait.Seconds(0.4f);
        }
        else
        {
            shopper.Arms.HandBefore(Size * atMouth, looks: 0);
            yield return Wait.Seconds(0.16f);
            for (var sip = 0; sip < 2 && thing.Alive; sip++)
            {
                // Held towards the mouth instead of shown, and tipped; taking it again each time
                // applies the tilt anew.
                Hold(thing, shopper.Hands.Right, shown: false, SipTilt);
                trip.Seller?.Gulp();
                shopper.Head.Nod(1, -9);
                yield return Wait.Seconds(0.3f);
            }
            // The same pose without the tilt sets the can upright between the last sip and the
            // laugh.
            Hold(thing.IfAlive, shopper.Hands.Right, shown: false);
            shopper.Arms.HandBefore(Size * opened, looks: 0);
            trip.Seller?.Laugh();
        }
        shopper.Play(Shopper.LaughState);
        shopper.Head.Beam(1.2f);
        shopper.Hearts(3, 0.16f);
        if (drink && Dice.Free.Value() < 0.3f) shopper.People.Say(shopper, shopper.People.Shop?.Sayings.Shared(["Buz gibi!"]), 1.5f);
        yield return Wait.Seconds(1.15f);
        shopper.Play(Shopper.IdleState);
        shopper.Arms.LetGo();
        // Empties the right hand before the left takes the item back for the way out; if it is
        // gone by now, the left stays empty.
        shopper.Hands.Right.Drop();
        Hold(thing.IfAlive, shopper.Hands.Left, shown: true);
    }

    // A bag that gives way too suddenly.
    void PopOpen(MachineTrip trip, Node bag)
    {
        var product = treat ?? trip.Product;
        trip.Seller?.Pop(bag, product);
        shopper.Head.ShutEyes(0.25f);
        shopper.Head.Nod(1, -12);
        // The bag bursts even for a body without a head bone; only the crumbs need one.
        if (shopper.BoneOf(Bone.Head) is { } head) Smudge.Crumbs(head, VendMachine.ColorOf(product));
    }

    // It was shaken in the fall.
    void FizzOver(MachineTrip trip, Node can)
    {
        // The spray is aimed at the face, so without a head nothing of this is played.
        if (shopper.BoneOf(Bone.Head) is not { } head) return;
        // A point 0.2 above and 0.36 ahead of the head in its own axes, turned into world space so
        // that the foam follows where the face looks.
        trip.Seller?.Fizz(can, Vector3.Transform(new(0, 0.2f, 0.36f), head.ToWorld));
        shopper.Head.ShutEyes(0.55f);
        shopper.Head.Nod(1, -16);
        Smudge.Foam(head);
    }
}
