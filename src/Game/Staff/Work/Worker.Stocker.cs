namespace Pennyway;

/// The stocker: carries cartons to the shelves and puts the goods in one by one. A unit leaves the storeroom only when it goes onto a shelf.
partial class Worker
{
    const int MostStops = 3;
    const float HopTime = 0.26f, LookEvery = 1.5f;                        // seconds
    const float NearShelfX = 1.6f, NearShelfZ = 1.2f;                     // metres
    const float ShopperPatience = 3;                                      // seconds
    const int DoorEvery = 4;                                              // units for which a cooler's door stays open

    /// From one unit to the next.
    public float PlaceSeconds => (0.44f - 0.05f * Data.speed) * (1.06f - 0.03f * Math.Clamp(Data.care, 1, StaffRoles.MaxTrait));

    IEnumerator Stock()
    {
        while (true)
        {
            if (!room.Stocking)
            {
                Doing = Activity.OffDuty;
                idleFrom = -1;
                yield return GoHome();
                yield return Wait.Seconds(LookEvery);
                continue;
            }
            if (room.NextJob(this) is not { } job)
            {
                Doing = Activity.Idle;
                if (idleFrom < 0) idleFrom = Time.Now;
                yield return GoHome();
                if (Dice.Free.Value() < 0.18f) Fidget();
                yield return Wait.Seconds(LookEvery);
                continue;
            }
            idleFrom = -1;
            yield return Trip(job.Section, job.Product, job.Units);
            room.LetGo(this);
            HoldCarton(null);
            yield return Wait.Seconds(0.2f);
        }
    }

    /// What the carton holds, or will hold.
    public ProductDefinition? Load { get; private set; }

    IEnumerator Trip(Section? section, ProductDefinition product, int load)
    {
        Load = product;
        if (room.Director.AfterHours) room.Staff.WorkedOn(Data, room.Director.State.Day);
        var floor = ShopFloors.Of(product);
        Doing = Activity.ToPile;
        yield return WalkTo(room.PilePlace(floor, this));
        if (ShopFloors.At(Node.Position.Y) != floor || room.Director.State.BoxesOf(product) < 1) yield break;
        yield return Face(room.PileAt(floor) - Node.Position);
        Play(PickupState);
        StockPile.On(floor)?.FetchCue(product);
        yield return Wait.Seconds(0.45f);
        HoldCarton(product);

        var placed = 0;
        for (var stop = 0; stop < MostStops && placed < load; stop++)
        {
            if (stop > 0 || section == null || !room.MayFill(section)) section = room.NextStop(this, product, load - placed);
            if (section == null) break;
            Doing = Activity.ToShelf;
            yield return WalkTo(FreeSpot(new(section.Node.Position.X, section.Fixture.FootY, room.StockZ(section.Fixture)), 0.36f));
            if (!section.Alive || !section.Fixture.Alive) continue;
            if (!At(section))
            {
                room.OutOfReach(section);
                continue;
            }
            room.Reached(section);
            yield return Face(section.Fixture.Facing);
            for (var waited = 0f; waited < ShopperPatience && ShopperAt(section); waited += 0.25f) yield return Wait.Seconds(0.25f);

            Doing = Activity.Stocking;
            for (var i = 0; placed < load && section.Product == product && room.MayFill(section) && room.Director.State.TryTake(product); i++, placed++)
            {
                if (section.Fixture.IsCooler && i % DoorEvery == 0) section.Fixture.Peek(section.Column);
                Place(section, product);
                yield return Wait.Seconds(PlaceSeconds);
            }
            LetGo();
        }
        if (placed >= load || room.Director.State.BoxesOf(product) < 1) yield break;
        Doing = Activity.CartonBack;
        yield return WalkTo(room.PilePlace(floor, this));
        Play(PickupState);
        yield return Wait.Seconds(0.4f);
    }

    void Place(Section section, ProductDefinition product)
    {
        var (sounds, state) = (room.Director.Sounds, room.Director.State);
        var unit = product.Spawn(section.Node) ?? new Node(product.Id, section.Node);
        unit.Position = CartonTop;
        unit.Scale *= 0.5f;
        HandTo(GrabPoint(section), 2 * PlaceSeconds);
        section.Put(unit, () => sounds.Place(product.Sound, 0), HopTime, lost: () => state.Add(product, 1));
        room.Placed(this);
        room.Staff.AddXp(Data, 1);
    }

    bool At(Section section) =>
        ShopFloors.At(Node.Position.Y) == section.Fixture.Floor && MathF.Abs(Node.Position.X - section.Node.Position.X) < NearShelfX
        && MathF.Abs(Node.Position.Z - room.StockZ(section.Fixture)) < NearShelfZ;

    bool ShopperAt(Section section)
    {
        foreach (var shopper in room.People.Shoppers)
            if (shopper.Alive && shopper.Reaching && Vector3.DistanceSquared(shopper.ReachPoint, section.Node.Position) < 0.25f) return true;
        return false;
    }
}
