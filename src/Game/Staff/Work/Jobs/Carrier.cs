namespace Pennyway;

/// <summary>Whoever brings boxes to the shelves and puts the goods in one by one.
/// An item leaves the storeroom only when it goes onto a shelf.</summary>
public abstract class Carrier(Worker worker) : Job(worker)
{
    const float ArmLength = 0.4f;                                         // metres
    const float ShopperPatience = 3;                                      // seconds
    const float OverBoard = 0.03f;                                        // metres that goods rise at least on their way to a shelf
    const float OverRim = 0.12f;                                          // metres that goods rise at least into a freezer or a bin
    const float HalfTurned = 30;                                          // degrees: the room sees what the right hand does
    const int DoorEvery = 4;                                              // items for which a cooler's door stays open
    const int FruitlessMost = 3;                                          // trips in a row, then the product waits
    const float FruitlessAside = 45;                                      // seconds that a product waits after trips for nothing
    const float EmptyAside = 20;                                          // seconds, when there is no more of it
    const float FloorAside = 30;                                          // seconds, when its storey can't be reached

    Func<bool>? lostTrip;                                                 // made once, asked on every walk
    int fruitless;

    public Trip Trip { get; } = new();

    /// <summary>Why there is nothing to do; after it, for how long there has been nothing.</summary>
    public Idleness Idle { get; set; }
    public virtual float IdleSeconds => 0;

    /// <summary>The number of the look at the shelves that held nothing to do for this carrier.</summary>
    public int FoundNothingAt { get; set; } = -1;
    public float AsksAgainAt { get; set; }

    /// <summary>The product that comes out of the box, or came out of the last one.</summary>
    public ProductDefinition? Load { get; private set; }

    /// <summary>How many seconds go by from one item that is put down to the next.</summary>
    public float PlaceSeconds => (0.44f - 0.05f * Speed) * (1.06f - 0.03f * Care);

    /// <summary>Whether the carrier is called away by something that can't wait.</summary>
    protected virtual bool Called => false;

    public override Vector3 Home(out Vector3 facing)
    {
        var floor = Crew.FloorOf(Data) is >= 0 and var post ? post : Crew.Errands.HomeOf(Data);
        return Crew.AislePost(Crew.Staff.SlotOf(Data), floor, out facing);
    }

    public override void LetGo() => Trip.End();

    protected void EndTrip()
    {
        Trip.End();
        Self.EmptyHands();
    }

    // Others took the last box, or something better came up.
    bool LostTrip() => Called || Trip.Product is not { } product || Crew.Errands.Unspoken(product, this) < 1 || Crew.Errands.Better(this);

    protected IEnumerator Deliver(Section? section, ProductDefinition product)
    {
        (Self.Target, Load) = (section, product);
        var floor = ShopFloors.Of(product);
        Self.Doing = Worker.Activity.ToPile;
        Self.TurnBack = lostTrip ??= LostTrip;
        yield return ToPile(floor);
        Self.TurnBack = null;
        if (Self.TurnedBack) yield break;
        if (ShopFloors.At(Node.Position.Y) != floor)
        {
            Crew.Errands.SetAside(product, FloorAside);
            yield break;
        }
        yield return Self.Face(Crew.PileAt(floor) - Node.Position);
        Crew.Errands.Pack(this);
        if (Trip.Load < 1) yield break;
        Self.Play(Walker.PickupState);
        Crew.PileOn(floor)?.FetchCue(product);
        yield return Wait.Seconds(0.45f);
        Self.HoldBox(product);

        var (carried, placed) = (Trip.Load, 0);
        while (!Called && Trip.NextStop() is { } stop)
        {
            Self.Target = stop;
            if (stop.Product is { } next) Show(next);
            if (Crew.Errands.Fillable(stop))
            {
                Self.Doing = Worker.Activity.ToShelf;
                if (!Self.At(stop) || MathF.Abs(stop.Node.Position.X - Node.Position.X) > ArmLength)
                    yield return Self.WalkTo(Self.SpotBefore(stop));
                if (stop.Alive && stop.Unit.Alive) yield return Fill(stop, () => placed++);
            }
            Trip.Leave(stop);
        }
        var left = Trip.Load > 0 || Crew.Director.State.BoxesOf(product) > 0;
        if (!Called && placed == 0)
        {
            if (!left) Crew.Errands.SetAside(product, EmptyAside);
            else if (++fruitless >= FruitlessMost) Crew.Errands.SetAside(product, FruitlessAside);
        }
        if (placed > 0 || fruitless >= FruitlessMost) fruitless = 0;
        if (placed >= carried || Called) yield break;

        Self.Doing = Worker.Activity.BoxBack;
        Trip.End();
        yield return ToPile(floor);
        yield return Self.Face(Crew.PileAt(floor) - Node.Position);
        Self.Play(Walker.PickupState);
        yield return Wait.Seconds(0.4f);
    }

    // Waits until nobody stands so close there that a box has no room between them, or takes another place.
    IEnumerator ToPile(int floor)
    {
        const float lookEvery = 0.4f;                                     // seconds
        const float elsewhereFrom = 0.2f;                                 // metres
        yield return Self.WalkTo(Crew.PilePlace(floor, Self));
        for (var waited = 0f; waited < ShopperPatience && !Self.TurnedBack && Crowded(Node.Position); waited += lookEvery)
        {
            var other = Crew.PilePlace(floor, Self);
            if (Self.Flat(other) > elsewhereFrom && !Crowded(other)) yield return Self.WalkTo(other);
            else yield return Wait.Seconds(lookEvery);
        }

        bool Crowded(Vector3 place) => Crowd.Standing(place, Node, Worker.RoomForBox - 0.02f, walkersOnly: true);
    }

    // On the box, which holds goods for several shelves.
    void Show(ProductDefinition product)
    {
        if (product == Load) return;
        Load = product;
        Self.Borne.Relabel(product);
    }

    IEnumerator Fill(Section section, Action placed)
    {
        if (!Self.At(section))
        {
            Crew.Errands.OutOfReach(section);
            yield break;
        }
        Crew.Errands.OnReached(section);
        var unit = section.Unit;
        yield return Self.Face(unit.InMiddle ? unit.Facing : Vector3.Transform(Unit.Inwards, Maths.Euler(0, HalfTurned, 0)));
        for (var waited = 0f; waited < ShopperPatience && Crew.ShopperAt(section); waited += 0.25f) yield return Wait.Seconds(0.25f);
        Self.Doing = Worker.Activity.Stocking;
        for (var i = 0; TakeOneFor(section) is { } product; i++)
        {
            Show(product);
            if (section.Unit.IsCooler && i % DoorEvery == 0) section.Unit.Peek(section.Column);
            Place(section, product);
            placed();
            yield return Wait.Seconds(PlaceSeconds);
        }
        Self.Arms.LetGo();
    }

    // Out of the storeroom, for as long as the compartment still gets some.
    ProductDefinition? TakeOneFor(Section section)
    {
        if (Called || !Crew.Errands.Fillable(section) || Trip.GoodsFor(section) < 1) return null;
        return section.Product is { } product && Crew.Director.State.TryTake(product) ? product : null;
    }

    void Place(Section section, ProductDefinition product)
    {
        var (sounds, state) = (Crew.Director.Sounds, Crew.Director.State);
        var item = product.Spawn(section.Node) ?? new Node(product.Id, section.Node);
        item.Position = Self.Borne.Top;
        item.Scale *= 0.5f;
        Self.Arms.HandTo(Self.GrabPoint(section), 2 * PlaceSeconds);
        // just high enough for the edge, and not before the face
        var jumpHeight = MathF.Max(section.Unit.InMiddle ? OverRim : OverBoard, (section.Node.Position.Y - item.Position.Y) / 3);
        section.Put(item, OnLanded, Section.HopTime, lost: () => state.Add(product, 1), jumpHeight);
        Trip.CountPlaced(section);
        Self.DidOneMore();
        Crew.Staff.AddXp(Data, 1);

        void OnLanded()
        {
            if (Crew.Director.People.Sight.Sees(Self.Node, inShop: false)) sounds.Place(product.Sound, 0, ShopSounds.StaffVolume);
        }
    }
}
