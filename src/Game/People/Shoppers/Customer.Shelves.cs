namespace Pennyway;

/// At the shelves: finding a product, weighing it up, taking it.
partial class Customer
{
    public const float TakenAside = 0.44f;                                       // metres between two who stand at a unit
    const float BarePlace = 6, HiddenPlace = 3;                           // metres that one walks on from a compartment that is all but empty, or before which one would be hidden
    const float ArmsReach = 0.25f;                                        // metres that the next product may lie aside
    const float WiltedBelow = 35, WiltedRefused = 0.55f;
    public const float SecondRow = 0.6f;                                  // metres behind those who stand at a unit
    const float PlaceWait = 8;                                            // seconds, while others stand there
    const float StockingWait = 3;                                         // seconds, while somebody fills the compartment

    IEnumerator Fetch(ProductDefinition product)
    {
        People.Grid.Stocked(product, found);
        if (found.Count == 0)
        {
            if (People.Unlocked != null && !People.Unlocked(product))
            {
                Opinion.NoteWish();
                People.Hope(this, product, show: true);
                yield return Wait.Seconds(0.8f);
            }
            else yield return Miss(product);
            yield break;
        }

        var section = Nearest(found);
        var unit = section.Fixture;
        var stand = PlaceBefore(section) + new Vector3(Dice.Free.Range(-0.12f, 0.12f), 0, 0);
        yield return StepUp(stand, unit);
        if (!Stands(section))
        {
            yield return Miss(product);
            yield break;
        }
        yield return Face(unit.Facing);
        if (Stands(section)) unit.Peek(section.Column);

        var grab = GrabPoint(section);
        ReachFor(grab);
        yield return Pause(0.55f);
        for (float waited = 0; waited < StockingWait && Stands(section) && section.BeingStocked; waited += Time.Delta) yield return null;

        if (!Stands(section))
        {
            LetGo();
            yield return Miss(product);
            yield break;
        }
        if (section.Count > 0 && People.PriceCheck != null && !People.PriceCheck(this, product))
        {
            LetGo();
            if (Dice.Free.Value() < 0.5f) Play(SighState);
            yield return Wait.Seconds(0.9f);
            yield break;
        }
        if (section.Count > 0 && product.Storage == StorageKind.Fresh && section.Freshness < WiltedBelow && Dice.Free.Value() < WiltedRefused)
        {
            LetGo();
            People.Wilted(this, product);
            Play(SighState);
            yield return Wait.Seconds(1.1f);
            Play(IdleState);
            yield break;
        }
        if (section.Take() is { Alive: true } item)
        {
            People.TookFrom(section);
            yield return Pack(section, product, item);
        }
        else
        {
            LetGo();
            yield return Miss(product);
        }
        Play(IdleState);
        yield return Pause(Dice.Free.Range(0.1f, 0.4f));
    }

    /// To a place of one's own before the unit. Where all are taken the shopper waits behind the others for one, but not for ever.
    IEnumerator StepUp(Vector3 want, Fixture unit)
    {
        if (WithinReach(want, unit)) yield break;
        if (!FindSpot(want, TakenAside, out var stand))
        {
            yield return Stroll(FreeSpot(want - Fixture.Inwards * SecondRow, TakenAside));
            yield return Face(unit.Facing);
            for (float waited = 0; waited < PlaceWait && unit.Alive && !FindSpot(want, TakenAside, out stand); waited += Time.Delta) yield return null;
        }
        if (unit.Alive && !WithinReach(stand, unit)) yield return Stroll(stand);
    }

    /// Stands before the unit already: nobody turns away for a step of a hand's breadth.
    bool WithinReach(Vector3 stand, Fixture unit) =>
        MathF.Abs(stand.Y - Node.Position.Y) < 0.5f && Crowd.Flat(stand - Node.Position).Length() < ArmsReach && Vector3.Dot(Node.Forward, unit.Facing) > 0.9f;

    static bool Stands(Section section) => section.Alive && section.Fixture.Alive;

    /// One into the basket, perhaps a second, and how the shopper feels about it.
    IEnumerator Pack(Section section, ProductDefinition product, Node item)
    {
        People.Sounds.Pickup();
        Bought.Add(product);
        if (Companion.Alive && !childCarries && product.Storage == StorageKind.Toys)
        {
            LetGo();
            ToChild(item, product);
        }
        else if (Admired.TimeFor && !Hurries) yield return Admired.Admire(section, product, item);
        else
        {
            if (Hurries) late -= AdmiredGood.Takes;
            LetGo();
            IntoBasket(item, product, 0.32f, 0.25f);
            if (item.Alive) Bring(item, 0.3f);
        }

        if (!Vip && !(childCarries && product.Storage == StorageKind.Toys) && section.Count > 0 && Dice.Free.Value() < People.TwoOf)
        {
            yield return Pause(0.2f);
            if (section.Alive && section.Take() is { Alive: true } second)
            {
                People.Sounds.Pickup();
                IntoBasket(second, product, 0.32f, 0.25f);
            }
        }
        if (Archetype != null && Archetype.LikesAisle(product.Aisle) && Dice.Free.Value() < 0.35f)
        {
            yield return Pause(0.35f);
            Play(CheerState);
            Hearts(2, 0.1f);
            yield return Pause(1.1f);
        }
        else if (Dice.Free.Value() < 0.25f) Hearts(1, 0.09f);

        if (dropped || Carried.Count < 2 || Dice.Free.Value() >= DropChance * (Vip ? 0.25f : 1)) yield break;
        dropped = true;
        yield return Wait.Seconds(0.3f);
        yield return DropBasket();
    }

    bool childCarries;

    /// The first toy goes straight into small arms.
    void ToChild(Node toy, ProductDefinition product)
    {
        childCarries = true;
        var child = Companion!;
        Carried.Add((product, toy));
        Juice.HopTo(toy, child, new(0, 0.62f, 0.4f), HandLoad.HalfTurn, 0.42f, 0.35f).OnDone(() => child.Get<Tagalong>()?.Hug(toy, product));
        WorldFx.Hearts(child.Position + new Vector3(0, 0.9f, 0), People.Catalog.Heart, 2, 0.08f);
    }

    public void Hearts(int count, float size) => WorldFx.Hearts(Node.Position + Walker.Crown, People.Catalog.Heart, count, size);

    IEnumerator Miss(ProductDefinition product)
    {
        Missed++;
        People.Think(this, product);
        yield return Disappointed();
    }

    Vector3 PlaceBefore(Section section) => new(section.Node.Position.X, ShopFloors.Base(section.Fixture.Floor), section.Fixture.StandZ(People.Layout.CorridorZ));

    /// Where the player looks, behind somebody's head or before it.
    bool HiddenAt(Section section) => PlaceBefore(section) is var place && People.Limelight.Shows(place) && People.FreeFloor.Mingles(place, this);

    /// Not always the very nearest: people look about, and rather take from a full shelf than the last from a bare one.
    Section Nearest(List<Section> sections)
    {
        var (best, least) = (sections[0], float.MaxValue);
        foreach (var section in sections)
        {
            var far = MathF.Abs(section.Node.Position.X - Node.Position.X) + Dice.Free.Range(0f, 0.4f) + BarePlace * (1 - section.Count / (float)section.Capacity) + (HiddenAt(section) ? HiddenPlace : 0);
            if (far < least) (best, least) = (section, far);
        }
        return best;
    }
}
