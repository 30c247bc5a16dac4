namespace Pennyway;

/// <summary>What a shopper does at the shelves: finding a product, weighing it up, taking it.</summary>
public sealed class Picking(Shopper shopper)
{
    const float HiddenPlaceCost = 3;                                      // metres that one walks on from a place where one would be hidden
    const float ArmsReach = 0.25f;                                        // metres that the next product may lie aside
    const float WiltedBelow = 35;                                         // of 100: fresh goods are looked at twice
    const float RefuseChance = 0.55f;                                     // chance that they are left there
    const float PlaceWait = 8;                                            // seconds, while others stand there
    const float BringSeconds = 0.4f;                                      // seconds from the shelf into the basket
    const float PutBackSeconds = 0.3f;                                    // seconds from the basket back to the shelf
    const float StockingWait = 3;                                         // seconds, while somebody fills the compartment
    const int AdmiresEvery = 3;                                           // of the things taken on one spot: nobody blocks a shelf for long

    int takenHere;                                                        // taken on this spot before
    Node? inHand;                                                         // taken last
    bool childCarries, dropped;

    public IEnumerator Fetch(ProductDefinition product)
    {
        shopper.People.Grid.GatherStocked(product, shopper.Found);
        if (shopper.Found.Count == 0)
        {
            yield return shopper.People.Sells(product) ? Miss(product) : Hope(product);
            yield break;
        }

        var section = Nearest(shopper.Found);
        var unit = section.Unit;
        yield return StepUp(PlaceBefore(section) + new Vector3(Dice.Free.Range(-0.12f, 0.12f), 0, 0), unit);
        if (!Stands(section))
        {
            yield return Miss(product);
            yield break;
        }
        yield return shopper.Face(unit.Facing);
        if (Stands(section)) unit.Peek(section.Column);
        yield return ReachInto(section);

        if (!Stands(section))
        {
            shopper.Arms.LetGo();
            yield return Miss(product);
        }
        else if (section.Count > 0 && shopper.People.Shop?.PriceTalk.Agree(shopper, product) == false) yield return LeaveDear();
        else if (FindsWilted(section, product)) yield return LeaveWilted(product);
        else yield return Take(section, product);
    }

    // Hopes for goods that the shop may not sell yet.
    IEnumerator Hope(ProductDefinition product)
    {
        shopper.Opinion.NoteWish();
        shopper.People.Hope(shopper, product, show: true);
        yield return Wait.Seconds(0.8f);
    }

    // Somebody who fills the compartment is done first.
    IEnumerator ReachInto(Section section)
    {
        shopper.Arms.ReachFor(shopper.GrabPoint(section));
        yield return shopper.Leisure.Pause(0.55f);
        for (float waited = 0; waited < StockingWait && Stands(section) && section.BeingStocked; waited += Time.Delta) yield return null;
    }

    IEnumerator LeaveDear()
    {
        shopper.Arms.LetGo();
        if (Dice.Free.Value() < 0.5f) shopper.Play(Walker.SighState);
        yield return Wait.Seconds(0.9f);
    }

    IEnumerator LeaveWilted(ProductDefinition product)
    {
        shopper.Arms.LetGo();
        shopper.People.ShowWilted(shopper, product);
        shopper.Play(Walker.SighState);
        yield return Wait.Seconds(1.1f);
        shopper.Play(Walker.IdleState);
    }

    IEnumerator Take(Section section, ProductDefinition product)
    {
        if (section.Take() is { Alive: true } item)
        {
            shopper.People.TookFrom(section);
            yield return Pack(section, product, item);
        }
        else
        {
            shopper.Arms.LetGo();
            yield return Miss(product);
        }
        shopper.Play(Walker.IdleState);
        yield return shopper.Leisure.Pause(Dice.Free.Range(0.1f, 0.4f));
    }

    // To a place of one's own before the unit. Where all are taken the shopper waits behind the others for one, but not for ever.
    IEnumerator StepUp(Vector3 want, Unit unit)
    {
        if (WithinReach(want, unit))
        {
            takenHere++;
            yield break;
        }
        takenHere = 0;
        if (!shopper.FindSpot(want, Shopper.TakenAside, out var stand))
        {
            yield return shopper.Leisure.Stroll(shopper.FreeSpot(want - Unit.Inwards * Shopper.SecondRow, Shopper.TakenAside));
            yield return shopper.Face(unit.Facing);
            for (float waited = 0; waited < PlaceWait && unit.Alive; waited += Time.Delta)
            {
                if (shopper.FindSpot(want, Shopper.TakenAside, out stand)) break;
                shopper.Around.PassTheTime();
                yield return null;
            }
        }
        if (unit.Alive && !WithinReach(stand, unit)) yield return shopper.Leisure.Stroll(stand);
    }

    // Stands before the unit already: nobody turns away for a step of a hand's breadth.
    bool WithinReach(Vector3 stand, Unit unit)
    {
        if (MathF.Abs(stand.Y - shopper.Node.Position.Y) >= 0.5f) return false;
        return Crowd.Apart(stand, shopper.Node.Position) < ArmsReach && Vector3.Dot(shopper.Node.Forward, unit.Facing) > 0.9f;
    }

    static bool Stands(Section section) => section.Alive && section.Unit.Alive;

    static bool FindsWilted(Section section, ProductDefinition product) =>
        section.Count > 0 && product.Storage == StorageKind.Fresh && section.Freshness < WiltedBelow && Dice.Free.Value() < RefuseChance;

    // One into the basket, perhaps two, and how the shopper feels about it.
    IEnumerator Pack(Section section, ProductDefinition product, Node item)
    {
        shopper.Noises?.Pickup();
        shopper.Bought.Add(product);
        inHand = item.IfAlive;
        var toy = product.Storage == StorageKind.Toys && (childCarries || shopper.Companion.Alive);
        if (!toy && WantsAnother(section)) yield return TakeAnother(section, product);
        if (toy && !childCarries) ToChild(item, product);
        else if (inHand.Alive && HasTimeToAdmire) yield return shopper.Admired.Admire(section, product, inHand);
        else PutIn(product);

        if (shopper.People.Closed) yield break;
        if (IsDelighted(product)) yield return Cheer();
        else if (Dice.Free.Value() < 0.25f) shopper.Hearts(1, 0.09f);
        if (DropsBasket()) yield return DropBasket();
    }

    bool WantsAnother(Section section) => !shopper.Vip && section.Count > 0 && Dice.Free.Value() < shopper.People.TwoOf;

    // The hand comes back for the second one before anybody turns away.
    IEnumerator TakeAnother(Section section, ProductDefinition product)
    {
        Bring(inHand!, product);
        yield return shopper.Leisure.Pause(BringSeconds);
        inHand = null;
        if (!Stands(section) || section.Count == 0) yield break;
        shopper.Arms.ReachFor(shopper.GrabPoint(section));
        yield return shopper.Leisure.Pause(PutBackSeconds);
        inHand = Stands(section) ? section.Take() : null;
        if (inHand.Alive) shopper.Noises?.Pickup();
    }

    bool HasTimeToAdmire => takenHere % AdmiresEvery == 0 && shopper.Admired.TimeFor && !shopper.Leisure.Hurries;

    void PutIn(ProductDefinition product)
    {
        if (!inHand.Alive)
        {
            shopper.Arms.LetGo();
            return;
        }
        if (shopper.Leisure.Hurries) shopper.Leisure.Gain(AdmiredItem.AdmireSeconds);
        Bring(inHand, product);
    }

    bool IsDelighted(ProductDefinition product) =>
        takenHere == 0 && shopper.Archetype != null && shopper.Archetype.LikesAisle(product.Aisle) && Dice.Free.Value() < 0.35f;

    IEnumerator Cheer()
    {
        yield return shopper.Leisure.Pause(0.35f);
        shopper.Play(Walker.CheerState);
        shopper.Hearts(2, 0.1f);
        yield return shopper.Leisure.Pause(1.1f);
    }

    // Once at most, and only before the player's eyes: what nobody sees doesn't happen.
    bool DropsBasket()
    {
        var chance = shopper.People.DropChance * (shopper.Vip ? 0.25f : 1);
        if (dropped || shopper.Carried.Count < 2 || Dice.Free.Value() >= chance) return false;
        return shopper.Goods.RoomToDrop && shopper.People.Limelight.Seen(shopper);
    }

    IEnumerator DropBasket()
    {
        dropped = true;
        yield return Wait.Seconds(0.3f);
        yield return shopper.Goods.DropBasket();
    }

    // Into the basket, and the hand with it.
    void Bring(Node item, ProductDefinition product)
    {
        shopper.Arms.LetGo();
        var size = shopper.Goods.IntoBasket(item, product, BringSeconds, 0.2f);
        if (item.Alive) shopper.Admired.Bring(item, product, BringSeconds, size);
    }

    // The first toy goes straight into small arms.
    void ToChild(Node toy, ProductDefinition product)
    {
        shopper.Arms.LetGo();
        childCarries = true;
        var child = shopper.Companion!;
        shopper.Carried.Add((product, toy));
        child.Get<Tagalong>()?.Expect(toy, product);
        Juice.HopTo(toy, child, new(0, 0.62f, 0.4f), HandLoad.HalfTurn, 0.42f, 0.35f)
            .OnDone(() => child.Get<Tagalong>()?.Hug(toy, product));
        WorldFx.Hearts(child.Position + new Vector3(0, 0.9f, 0), shopper.People.Catalog.Heart, 2, 0.08f);
    }

    public IEnumerator Miss(ProductDefinition product)
    {
        shopper.Missed++;
        shopper.People.Think(shopper, product);
        yield return shopper.Disappointed();
    }

    Vector3 PlaceBefore(Section section)
    {
        var unit = section.Unit;
        return new(section.Node.Position.X, ShopFloors.Base(unit.Floor), unit.StandZ(shopper.People.Layout.CorridorZ));
    }

    // Whether the player looks there, and somebody's head would be before or behind the shopper's.
    bool HiddenAt(Section section)
    {
        var place = PlaceBefore(section);
        return shopper.People.Limelight.Shows(place) && shopper.People.FreeFloor.Mingles(place, shopper);
    }

    // Not always the very nearest: people look about.
    Section Nearest(List<Section> sections)
    {
        if (shopper.Trolley.HasTrolley && shopper.Trolley.NearestOf(sections) is { } there) return there; // it was brought to it
        var (best, least) = (sections[0], float.MaxValue);
        foreach (var section in sections)
        {
            var far = MathF.Abs(section.Node.Position.X - shopper.Node.Position.X)
                + Dice.Free.Range(0f, 0.4f)
                + (HiddenAt(section) ? HiddenPlaceCost : 0);
            if (far < least) (best, least) = (section, far);
        }
        return best;
    }
}
