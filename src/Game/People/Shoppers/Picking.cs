namespace Pennyway;

/// At the shelves: finding a product, weighing it up, taking it.
public sealed class Picking(Customer guest)
{
    const float BarePlace = 6;                                            // metres that one walks on from an all but empty place…
    const float HiddenPlace = 3;                                          // … or before which one would be hidden
    const float ArmsReach = 0.25f;                                        // metres that the next product may lie aside
    const float WiltedBelow = 35;                                         // of 100: fresh goods are looked at twice
    const float WiltedRefused = 0.55f;                                    // chance that they are left there
    const float PlaceWait = 8;                                            // seconds, while others stand there
    const float Brings = 0.4f;                                            // seconds from the shelf into the basket…
    const float Again = 0.3f;                                             // … and back
    const float StockingWait = 3;                                         // seconds, while somebody fills the compartment
    const int AdmiresEvery = 3;                                           // of the things taken on one spot: nobody blocks a shelf for long

    int here;                                                             // taken on this spot before

    public IEnumerator Fetch(ProductDefinition product)
    {
        guest.People.Grid.Stocked(product, guest.found);
        if (guest.found.Count == 0)
        {
            yield return guest.People.Sells(product) ? Miss(product) : Hope(product);
            yield break;
        }

        var section = Nearest(guest.found);
        var unit = section.Fixture;
        yield return StepUp(PlaceBefore(section) + new Vector3(Dice.Free.Range(-0.12f, 0.12f), 0, 0), unit);
        if (!Stands(section))
        {
            yield return Miss(product);
            yield break;
        }
        yield return guest.Face(unit.Facing);
        if (Stands(section)) unit.Peek(section.Column);
        yield return ReachInto(section);

        if (!Stands(section))
        {
            guest.Arms.LetGo();
            yield return Miss(product);
        }
        else if (section.Count > 0 && guest.People.Shop?.PriceTalk.Agree(guest, product) == false) yield return LeaveDear();
        else if (FindsWilted(section, product)) yield return LeaveWilted(product);
        else yield return Take(section, product);
    }

    /// The shop may not sell it yet.
    IEnumerator Hope(ProductDefinition product)
    {
        guest.Opinion.NoteWish();
        guest.People.Hope(guest, product, show: true);
        yield return Wait.Seconds(0.8f);
    }

    /// Somebody who fills the compartment is done first.
    IEnumerator ReachInto(Section section)
    {
        guest.Arms.ReachFor(guest.GrabPoint(section));
        yield return guest.Leisure.Pause(0.55f);
        for (float waited = 0; waited < StockingWait && Stands(section) && section.BeingStocked; waited += Time.Delta) yield return null;
    }

    IEnumerator LeaveDear()
    {
        guest.Arms.LetGo();
        if (Dice.Free.Value() < 0.5f) guest.Play(Walker.SighState);
        yield return Wait.Seconds(0.9f);
    }

    IEnumerator LeaveWilted(ProductDefinition product)
    {
        guest.Arms.LetGo();
        guest.People.Wilted(guest, product);
        guest.Play(Walker.SighState);
        yield return Wait.Seconds(1.1f);
        guest.Play(Walker.IdleState);
    }

    IEnumerator Take(Section section, ProductDefinition product)
    {
        if (section.Take() is { Alive: true } item)
        {
            guest.People.TookFrom(section);
            yield return Pack(section, product, item);
        }
        else
        {
            guest.Arms.LetGo();
            yield return Miss(product);
        }
        guest.Play(Walker.IdleState);
        yield return guest.Leisure.Pause(Dice.Free.Range(0.1f, 0.4f));
    }

    /// To a place of one's own before the unit. Where all are taken the shopper waits behind the others for one, but not for ever.
    IEnumerator StepUp(Vector3 want, Fixture unit)
    {
        if (WithinReach(want, unit))
        {
            here++;
            yield break;
        }
        here = 0;
        if (!guest.FindSpot(want, Customer.TakenAside, out var stand))
        {
            yield return guest.Leisure.Stroll(guest.FreeSpot(want - Fixture.Inwards * Customer.SecondRow, Customer.TakenAside));
            yield return guest.Face(unit.Facing);
            for (float waited = 0; waited < PlaceWait && unit.Alive; waited += Time.Delta)
            {
                if (guest.FindSpot(want, Customer.TakenAside, out stand)) break;
                guest.Around.PassTheTime();
                yield return null;
            }
        }
        if (unit.Alive && !WithinReach(stand, unit)) yield return guest.Leisure.Stroll(stand);
    }

    /// Stands before the unit already: nobody turns away for a step of a hand's breadth.
    bool WithinReach(Vector3 stand, Fixture unit)
    {
        if (MathF.Abs(stand.Y - guest.Node.Position.Y) >= 0.5f) return false;
        return Crowd.Apart(stand, guest.Node.Position) < ArmsReach && Vector3.Dot(guest.Node.Forward, unit.Facing) > 0.9f;
    }

    static bool Stands(Section section) => section.Alive && section.Fixture.Alive;

    static bool FindsWilted(Section section, ProductDefinition product) =>
        section.Count > 0 && product.Storage == StorageKind.Fresh && section.Freshness < WiltedBelow && Dice.Free.Value() < WiltedRefused;

    /// One into the basket, perhaps two, and how the shopper feels about it.
    IEnumerator Pack(Section section, ProductDefinition product, Node item)
    {
        guest.Noises?.Pickup();
        guest.Bought.Add(product);
        var (toy, held) = (product.Storage == StorageKind.Toys && (childCarries || guest.Companion.Alive), item.IfAlive);
        if (!toy && !guest.Vip && section.Count > 0 && Dice.Free.Value() < guest.People.TwoOf)
        {   // the hand comes back for the second one before anybody turns away
            Bring(item, product);
            yield return guest.Leisure.Pause(Brings);
            held = null;
            if (Stands(section) && section.Count > 0)
            {
                guest.Arms.ReachFor(guest.GrabPoint(section));
                yield return guest.Leisure.Pause(Again);
                held = Stands(section) ? section.Take() : null;
                if (held.Alive) guest.Noises?.Pickup();
            }
        }
        if (toy && !childCarries)
        {
            guest.Arms.LetGo();
            ToChild(item, product);
        }
        else if (!held.Alive) guest.Arms.LetGo();
        else if (here % AdmiresEvery == 0 && guest.Admired.TimeFor && !guest.Leisure.Hurries)
            yield return guest.Admired.Admire(section, product, held);
        else
        {
            if (guest.Leisure.Hurries) guest.Leisure.Gain(AdmiredGood.Takes);
            Bring(held, product);
        }

        if (guest.People.Closed) yield break;
        if (here == 0 && guest.Archetype != null && guest.Archetype.LikesAisle(product.Aisle) && Dice.Free.Value() < 0.35f)
        {
            yield return guest.Leisure.Pause(0.35f);
            guest.Play(Walker.CheerState);
            guest.Hearts(2, 0.1f);
            yield return guest.Leisure.Pause(1.1f);
        }
        else if (Dice.Free.Value() < 0.25f) guest.Hearts(1, 0.09f);

        if (dropped || guest.Carried.Count < 2 || Dice.Free.Value() >= guest.People.DropChance * (guest.Vip ? 0.25f : 1)) yield break;
        dropped = true;
        yield return Wait.Seconds(0.3f);
        yield return guest.Goods.DropBasket();
    }

    /// Into the basket, and the hand with it.
    void Bring(Node item, ProductDefinition product)
    {
        guest.Arms.LetGo();
        guest.Goods.IntoBasket(item, product, Brings, 0.2f);
        if (item.Alive) guest.Arms.Bring(item, Brings);
    }

    bool childCarries, dropped;

    /// The first toy goes straight into small arms.
    void ToChild(Node toy, ProductDefinition product)
    {
        childCarries = true;
        var child = guest.Companion!;
        guest.Carried.Add((product, toy));
        Juice.HopTo(toy, child, new(0, 0.62f, 0.4f), HandLoad.HalfTurn, 0.42f, 0.35f)
            .OnDone(() => child.Get<Tagalong>()?.Hug(toy, product));
        WorldFx.Hearts(child.Position + new Vector3(0, 0.9f, 0), guest.People.Catalog.Heart, 2, 0.08f);
    }

    public IEnumerator Miss(ProductDefinition product)
    {
        guest.Missed++;
        guest.People.Think(guest, product);
        yield return guest.Disappointed();
    }

    Vector3 PlaceBefore(Section section)
    {
        var unit = section.Fixture;
        return new(section.Node.Position.X, ShopFloors.Base(unit.Floor), unit.StandZ(guest.People.Layout.CorridorZ));
    }

    /// Where the player looks, behind somebody's head or before it.
    bool HiddenAt(Section section)
    {
        var place = PlaceBefore(section);
        return guest.People.Limelight.Shows(place) && guest.People.FreeFloor.Mingles(place, guest);
    }

    /// Not always the very nearest: people look about, and rather take from a full shelf than the last from a bare one.
    Section Nearest(List<Section> sections)
    {
        if (guest.Trolley.CartUser && guest.Trolley.NearestOf(sections) is { } there) return there;      // it was brought to it
        var (best, least) = (sections[0], float.MaxValue);
        foreach (var section in sections)
        {
            var far = MathF.Abs(section.Node.Position.X - guest.Node.Position.X)
                + Dice.Free.Range(0f, 0.4f)
                + BarePlace * (1 - section.Count / (float)section.Capacity)
                + (HiddenAt(section) ? HiddenPlace : 0);
            if (far < least) (best, least) = (section, far);
        }
        return best;
    }
}
