/*
 * Runs a stocker's working loop. Stock asks Room.Errands for an errand; Carry then fetches a
 * carton from the pile and visits the stops that Trip gives, where Fill puts the units in through
 * Place. With no errand the time goes to StandBy, or to OffHours at night. Trip, Target and
 * TurnBack are shared by these coroutines, which may simply break off, because Stock calls EndTrip
 * after each errand. TurnBack holds the question that can cut a walk short: it is set before
 * WalkTo and cleared after it, and TurnedBack then tells the outcome.
 */
namespace Pennyway;

/// The stocker: carries cartons to the shelves and puts the goods in one by one. A unit leaves the storeroom only when it goes onto a shelf.
partial class Worker
{
    const float LookEvery = 1.5f;                                         // seconds
    const float NearShelfX = 1.6f, NearShelfZ = 1.2f, ArmLength = 0.4f;   // metres
    const float ShopperPatience = 3;                                      // seconds
    const int DoorEvery = 4;                                              // units for which a cooler's door stays open
    const int FruitlessMost = 3;                                          // trips in a row, then the product waits
    const float FruitlessAside = 45, EmptyAside = 20, FloorAside = 30;    // seconds that a product waits
    const float FidgetChance = 0.18f;

    Func<bool>? lostTrip, gotWork;                                        // made once, asked on every walk
    int fruitless, turn;

    public Trip Trip { get; } = new();

    /// The compartment the carton goes to.
    public Section? Target { get; private set; }

    /// Why there is nothing to do.
    public Idleness Idle { get; set; }

    /// The look at the shelves that held nothing for this one.
    public int FoundNothingAt { get; set; } = -1;
    public float AsksAgainAt { get; set; }
    public float NextBubble { get; set; }

    /// The unit whose front is being straightened, and where the last one stood.
    public Fixture? Tidying { get; private set; }
    public float TidiedX { get; private set; } = float.MinValue;

    /// From one unit to the next.
    public float PlaceSeconds => (0.44f - 0.05f * Data.speed) * (1.06f - 0.03f * Math.Clamp(Data.care, 1, StaffRoles.MaxTrait));

    /// What the last carton held, or will hold.
    public ProductDefinition? Load { get; private set; }

    IEnumerator Stock()
    {
        lostTrip ??= LostTrip;
        gotWork ??= () => Room.Errands.Waits(this);
        while (true)
        {
            if (!Room.Stocking)
            {
                idleFrom = -1;
                yield return OffHours();
                continue;
            }
            if (Room.Errands.Next(this, out var idle) is not { } errand)
            {
                Idle = idle;
                // Set only while negative, so it keeps the start of the whole idle stretch and not
                // of the latest round.
                if (idleFrom < 0) idleFrom = Time.Now;
                Room.StoodBy(this);
                yield return Night ? OffHours() : StandBy(turn++);
                continue;
            }
            idleFrom = -1;
            // Coming out can mean waiting at the door, so the errand is begun only afterwards.
            // Begin may refuse it by then.
            yield return ComeOut();
            if (Room.Errands.Begin(this, errand)) yield return Carry(errand.Section, errand.Product);
            else yield return Wait.Seconds(0.4f);
            yield return Wait.Seconds(0.2f);
            EndTrip();
        }
    }

    /// <summary>
    /// Clears up after an errand that was finished, broken off or refused. Load is left alone and
    /// still names the last product.
    /// </summary>
    void EndTrip()
    {
        Trip.End();
        (Target, Tidying, TurnBack) = (null, null, null);
        HoldCarton(null);
    }

    /// Others took the last carton, or something better came up.
    bool LostTrip() => Called || Trip.Product is not { } product || Room.Errands.Unspoken(product, this) < 1 || Room.Errands.Better(this);

    IEnumerator Carry(Section? section, ProductDefinition product)
    {
        Room.Staff.WorkedOn(Data, Room.Director.State.Day);
        (Target, Load) = (section, product);
        var floor = ShopFloors.Of(product);
        Doing = Activity.ToPile;
        // Better work can call off the errand only on the way to the pile. Once the carton is
        // packed, the loops look at Called alone.
        TurnBack = lostTrip;
        yield return WalkTo(Room.PilePlace(floor, this));
        TurnBack = null;
        if (TurnedBack) yield break;
        // A walk can end on another storey than the pile's. The product then waits, or the same
        // errand could come up again at once.
        if (ShopFloors.At(Node.Position.Y) != floor)
        {
            Room.Errands.SetAside(product, FloorAside);
            yield break;
        }
        yield return Face(Room.PileAt(floor) - Node.Position);
        Room.Errands.Pack(this);
        if (Trip.Load < 1) yield break;
        Play(PickupState);
        StockPile.On(floor)?.FetchCue(product);
        yield return Wait.Seconds(0.45f);
        HoldCarton(product);

        var (carried, placed) = (Trip.Load, 0);
        while (!Called && Trip.Next() is { } stop)
        {
            Target = stop;
            if (Room.Errands.Fillable(stop))
            {
                Doing = Activity.ToShelf;
                // Stricter than At, which allows 1.6 metres to the side: from 0.3 metres beside
                // the stop they fill it where they stand, from 0.5 they walk first.
                if (!At(stop) || MathF.Abs(stop.Node.Position.X - Node.Position.X) > ArmLength) yield return WalkTo(FreeSpot(new(stop.Node.Position.X, stop.Fixture.FootY, Room.StockZ(stop.Fixture)), 0.36f));
                if (stop.Alive && stop.Fixture.Alive) yield return Fill(stop, () => placed++);
            }
            Trip.Leave(stop);
        }
        Did(placed);
        var left = Trip.Load > 0 || Room.Director.State.BoxesOf(product) > 0;
        // With no goods left, a trip that placed nothing sets the product aside for 20 seconds at
        // once, and `||` leaves the count untouched. With goods left, the first two such trips
        // only count; the third sets it aside for 45 seconds, and the next line starts the count
        // again. One placed unit also resets it.
        if (!Called && placed == 0 && (!left || ++fruitless >= FruitlessMost)) Room.Errands.SetAside(product, left ? FruitlessAside : EmptyAside);
        if (placed > 0 || fruitless >= FruitlessMost) fruitless = 0;
        if (placed >= carried || Called) yield break;

        Doing = Activity.CartonBack;
        // Nothing is booked back for the units still in the carton, since Fill takes each from the
        // stock only as it is placed.
        Trip.End();
        yield return WalkTo(Room.PilePlace(floor, this));
        yield return Face(Room.PileAt(floor) - Node.Position);
        Play(PickupState);
        yield return Wait.Seconds(0.4f);
    }

    const float HalfTurned = 30;                                          // degrees: the room sees what the right hand does

    /// <summary>
    /// An iterator can't have ref or out parameters, so each unit is reported through `placed`, and
    /// Carry's count holds however early this ends.
    /// </summary>
    IEnumerator Fill(Section section, Action placed)
    {
        if (!At(section))
        {
            Room.Errands.OutOfReach(section);
            yield break;
        }
        Room.Errands.Reached(section);
        yield return Face(section.Fixture.InMiddle ? section.Fixture.Facing : Vector3.Transform(Fixture.Inwards, Maths.Euler(0, HalfTurned, 0)));
        // Gives a shopper at the compartment up to 3 seconds, asked every quarter of a second, and
        // then fills it all the same.
        for (var waited = 0f; waited < ShopperPatience && Room.ShopperAt(section); waited += 0.25f) yield return Wait.Seconds(0.25f);
        Doing = Activity.Stocking;
        // TryTake has to stay last: it changes the stock, and `&&` reaches it only when the unit
        // can really be placed. The product is read anew for each unit, as the compartment's may
        // change during the wait.
        for (var i = 0; !Called && Room.Errands.Fillable(section) && Trip.UnitsFor(section) > 0 && section.Product is { } product && Room.Director.State.TryTake(product); i++)
        {
            Load = product;
            if (section.Fixture.IsCooler && i % DoorEvery == 0) section.Fixture.Peek(section.Column);
            Place(section, product);
            placed();
            yield return Wait.Seconds(PlaceSeconds);
        }
        LetGo();
    }

    void Place(Section section, ProductDefinition product)
    {
        var (sounds, state) = (Room.Director.Sounds, Room.Director.State);
        var unit = product.Spawn(section.Node) ?? new Node(product.Id, section.Node);
        unit.Position = CartonTop;
        unit.Scale *= 0.5f;
        // Twice the time per unit, so the next unit comes before the reach is over. At speed 3 and
        // care 2 a unit takes 0.29 × 1.00 = 0.29 seconds and the reach 0.58.
        HandTo(GrabPoint(section), 2 * PlaceSeconds);
        // The unit has already left the stock through TryTake, so `lost` has to add it again or it
        // would vanish from the count.
        section.Put(unit, () => sounds.Place(product.Sound, 0), Section.HopTime, lost: () => state.Add(product, 1));
        Trip.Placed(section);
        Room.Staff.AddXp(Data, 1);
    }

    bool At(Section section) =>
        ShopFloors.At(Node.Position.Y) == section.Fixture.Floor && MathF.Abs(Node.Position.X - section.Node.Position.X) < NearShelfX
        && MathF.Abs(Node.Position.Z - Room.StockZ(section.Fixture)) < NearShelfZ;

    // Nothing to carry ---------------------------------------------------------------------------------------------------

    /// Straightens a shelf's front nearby, looks about, or rests; whatever comes up ends it.
    IEnumerator StandBy(int turn)
    {
        yield return ComeOut();
        Doing = Activity.Idle;
        TurnBack = gotWork;
        if (Room.NextTidy(this) is not { } front)
        {
            yield return GoHome();
            if (Dice.Free.Value() < FidgetChance) Fidget();
            yield return WaitForWork(LookEvery);
            TurnBack = null;
            yield break;
        }
        (Tidying, TidiedX) = (front.Fixture, front.Fixture.CenterX);
        yield return WalkTo(FreeSpot(new(front.Node.Position.X, front.Fixture.FootY, Room.StockZ(front.Fixture)), 0.36f));
        TurnBack = null;
        if (!TurnedBack && front.Alive && front.Fixture.Alive && At(front))
        {
            yield return Face(front.Fixture.Facing);
            // Turns go round in threes: straighten, glance, rest. A straightening turn before an
            // empty front or with a shopper there becomes a rest, as it fails the second test too.
            if (turn % 3 == 0 && front.Count > 0 && !Room.ShopperAt(front)) yield return Straighten(front);
            else if (turn % 3 == 1) yield return Glance(front.Fixture.Facing);
            else
            {
                Fidget();
                yield return WaitForWork(Dice.Free.Range(2f, 3.5f));
            }
        }
        Tidying = null;
    }

    /// The hand goes along the goods in front, to and fro.
    IEnumerator Straighten(Section front)
    {
        const float Aside = 0.07f, Beat = 0.42f;                          // metres, seconds
        var until = Time.Now + Dice.Free.Range(1.3f, 2);
        // Work is asked for between strokes, so it waits one beat of 0.42 seconds at most, give or
        // take a frame. Undisturbed, that makes about four or five strokes.
        for (var way = 1; Time.Now < until && front.Alive && !Room.Errands.Waits(this); way = -way)
        {
            HandTo(GrabPoint(front) + new Vector3(way * Aside, 0, 0), 2 * Beat);
            yield return Wait.Seconds(Beat);
        }
        LetGo();
        yield return Wait.Seconds(0.25f);
    }

    IEnumerator WaitForWork(float seconds)
    {
        const float Ask = 0.3f;
        // Sleeps in steps of 0.3 seconds, so new work is noticed within about that time, and the
        // wait may run over by as much.
        for (var until = Time.Now + seconds; Time.Now < until && !Room.Errands.Waits(this);) yield return Wait.Seconds(Ask);
    }
}
