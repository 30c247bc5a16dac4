/*
 * Brings shoppers onto the street. Spawn, SpawnRegular, SendForMachine and SendToLook settle
 * model, list and clothes and put a Walkin at the end of `arrivals`; Arrive then works on the
 * first in the queue, a few steps at a time, through Advance, which takes, dresses and merges the
 * bodies and at last calls Enter. While the pool isn't ready, Spawn and SpawnRegular build the
 * shopper at once through Make, and the other two refuse. Both ways end in Admit, which starts the
 * visit. `list`, `extra` and `pendingDrink` are scratch shared between calls.
 */
namespace Pennyway;

/// Who comes next, and how a body gets onto the street without a hitch: a few steps at a time.
partial class CustomerDirector
{
    const float StepBudget = 1.5f;                                        // milliseconds a frame
    const int StepsAFrame = 10;
    const float ChildChance = 0.65f;

    /// A shopper who is decided on but not yet in the scene.
    sealed class Walkin
    {
        public readonly List<ProductDefinition> Shopping = [];
        public readonly List<string> Look = new(12), ChildLook = new(12);
        public string Name = "";
        public Archetype? Kind;
        public ProductDefinition? Drink;
        public RegularDefinition? Regular;
        public MachineTrip? Trip;
        public int? Bundle;                                               // of who only comes to look
        public bool Child, Vip;
        public PoolBody? Body, ChildBody;
        /// <summary>
        /// Step is the case Advance runs next; an Umbrella below 0 means none.
        /// </summary>
        public int Step, Umbrella = -1;

        public void Clear()
        {
            Shopping.Clear();
            Look.Clear();
            ChildLook.Clear();
            (Kind, Drink, Regular, Trip, Bundle, Child, Vip, Body, ChildBody, Step, Umbrella) = (null, null, null, null, null, false, false, null, null, 0, -1);
        }
    }

    /// <summary>
    /// Served in order: only the first entry is worked on, and it stays until it is in the scene or
    /// has failed.
    /// </summary>
    readonly List<Walkin> arrivals = [];
    readonly Stack<Walkin> spare = [];

    /// An ordinary shopper, now; `floor`: who comes for that upper storey alone.
    public void Spawn(int floor = -1)
    {
        if (Catalog.Customers.Count == 0) return;
        Archetype? kind = Archetype.Draw(DayFraction);
        // Reset before picking, so that the drink of an earlier shopper isn't handed to this one.
        pendingDrink = null;
        // A floor above 0 settles it; otherwise chance decides, and not during a gathering.
        var upstairs = floor > 0 || !Gathering && Dice.Free.Value() < UpstairsChance;
        // When nothing is found upstairs, the ordinary pick gets its turn, even if a floor was
        // asked for. `kind` goes in by ref, so the upstairs pick may change it for all that
        // follows. If both fail, nobody comes.
        if (!(upstairs && PickUpstairs(list, ref kind, floor)) && !Pick(list, kind)) return;

        var model = AnyModel();
        var child = kind?.Kind == ArchetypeKind.Family && Dice.Free.Value() < ChildChance;
        if (Pool is not { Ready: true })
        {
            Make(model, list, kind, dress: true, RainCount()).Drink = pendingDrink;
            return;
        }
        var arrival = Arrival(model, list, kind);
        (arrival.Drink, arrival.Child) = (pendingDrink, child);
        // Must come after Child is set, because Clothe dresses a child only if it finds the flag.
        Clothe(arrival, model);
    }

    /// Everyday clothes for this weather, also for the child, and perhaps an umbrella.
    void Clothe(Walkin arrival, Node model)
    {
        Pool!.Everyday(model, arrival.Kind?.Kind, arrival.Look, RainCount());
        // The census is counted afresh here, after the grown-up's look has been filled in.
        if (arrival.Child) Pool.Everyday(AnyModel(), null, arrival.ChildLook, RainCount(), child: true);
        arrival.Umbrella = UmbrellaFor();
    }

    Node AnyModel() => Catalog.Customers[Dice.Free.Range(0, Catalog.Customers.Count)];

    /// A regular comes for a favourite, and takes a few other things along.
    public void SpawnRegular(RegularDefinition? regular)
    {
        if (regular?.Model is not { Alive: true } model) return;
        list.Clear();
        // The first favourite is certain, each further one has an even chance.
        for (var i = 0; i < regular.Favourites.Count; i++)
            if (i == 0 || Dice.Free.Value() < 0.5f) list.Add(regular.Favourites[i]);
        // The upper bound is exclusive: 0, 1 or 2 more.
        var more = Dice.Free.Range(0, 3);
        // A product already on the list is skipped but uses up its turn: with `more` at 2 and one
        // of the first two extras a favourite, only one thing is added.
        if (Pick(extra, null))
            for (var i = 0; i < Math.Min(more, extra.Count); i++) if (!list.Contains(extra[i])) list.Add(extra[i]);

        if (Pool is not { Ready: true })
        {
            // Not dressed and without a rain census: a regular keeps the clothes of its own model.
            Greet(Make(model, list, null, dress: false, null), regular);
            return;
        }
        var arrival = Arrival(model, list, null);
        arrival.Regular = regular;
        Pool.Own(model, arrival.Look);
        arrival.Umbrella = UmbrellaFor();
    }

    /// A body is ready and nobody else is about to step onto the street.
    public bool MayCome => Pool is { Ready: true } && arrivals.Count == 0;

    /// Somebody who buys from a vending machine only.
    public bool SendForMachine(MachineTrip trip, List<ProductDefinition> nothing, Archetype kind)
    {
        // Unlike SendToLook, this doesn't wait for an empty queue; false means nobody was sent.
        if (Catalog.Customers.Count == 0 || Pool is not { Ready: true }) return false;
        var model = AnyModel();
        var arrival = Arrival(model, nothing, kind);
        arrival.Trip = trip;
        Clothe(arrival, model);
        return true;
    }

    /// Somebody who buys nothing, with a `bundle` from elsewhere.
    public bool SendToLook(int bundle, bool child)
    {
        if (Catalog.Customers.Count == 0 || !MayCome) return false;
        var model = AnyModel();
        // Emptied because Arrival copies whatever is in it, and this visitor must come without
        // wishes.
        list.Clear();
        var arrival = Arrival(model, list, Archetype.Draw(DayFraction));
        (arrival.Bundle, arrival.Child) = (bundle, child);
        Clothe(arrival, model);
        return true;
    }

    void Greet(Customer shopper, RegularDefinition regular)
    {
        shopper.Regular = regular;
        NameTag(shopper.Node, regular.Name);
    }

    // Into the scene ---------------------------------------------------------------------------------------------

    Walkin Arrival(Node model, List<ProductDefinition> shopping, Archetype? kind)
    {
        if (!spare.TryPop(out var arrival)) arrival = new();
        arrival.Clear();
        // Copied, since the callers clear and refill the same `list` for the next shopper.
        arrival.Shopping.AddRange(shopping);
        (arrival.Kind, arrival.Name) = (kind, "Customer_" + model.Name);
        Wanted(shopping);
        // Queued before the caller has added clothes, trip or bundle; that must happen in the same
        // call, before Arrive gets to it.
        arrivals.Add(arrival);
        return arrival;
    }

    void Arrive()
    {
        Pool?.Worked();
        var started = Time.Ms;
        // A grown-up alone takes three steps and one with a child five, so ten steps bring in
        // three single shoppers at most.
        for (var i = 0; i < StepsAFrame && arrivals.Count > 0; i++)
        {
            var arrival = arrivals[0];
            bool done;
            try { done = Advance(arrival); }
            catch (Exception fault)
            {
                Device.Log($"[Customers] {arrival.Name} could not come in.", fault);
                // A failed arrival is cleaned up and counts as done; otherwise it would stay first
                // and block everybody behind it.
                Drop(arrival);
                done = true;
            }
            if (done)
            {
                arrivals.Remove(arrival);
                // Lets go of the bodies and the definitions, so that a spare entry doesn't hold on
                // to them.
                arrival.Clear();
                spare.Push(arrival);
            }
            // Checked after the step, so at least one step is done however long it takes; a step
            // of 4 ms simply overruns.
            if (Time.Ms - started >= StepBudget) return;
        }
    }

    /// True once the shopper is on the street.
    bool Advance(Walkin arrival)
    {
        // The number moves on before the step runs, so a case that sets Step itself has the last
        // word.
        switch (arrival.Step++)
        {
            case 0:
                // Without a body there is no shopper: the exception ends in Arrive, which drops
                // the arrival.
                arrival.Body = Pool!.Take() ?? throw new InvalidOperationException("[Pool] no body for a shopper");
                Pool.Dress(arrival.Body, arrival.Look);
                return false;
            case 1:
                Pool!.Merge(arrival.Body);
                // Jumps over the child's two steps, straight to Enter.
                if (!arrival.Child) arrival.Step = 4;
                return false;
            case 2:
                arrival.ChildBody = Pool!.Take();
                // No body left for the child is no failure: the grown-up comes alone.
                if (arrival.ChildBody is null) arrival.Step = 4;
                else Pool.Dress(arrival.ChildBody, arrival.ChildLook);
                return false;
            case 3:
                Pool!.Merge(arrival.ChildBody);
                return false;
            default:
                Enter(arrival);
                return true;
        }
    }

    void Enter(Walkin arrival)
    {
        var body = arrival.Body!.Node;
        body.Name = arrival.Name;
        Place(body);
        Pool!.Activate(arrival.Body);
        // Drink and Bundle are set at creation because Begin, called by Admit, already reads the
        // bundle.
        var shopper = body.Add(new Customer { Drink = arrival.Drink, Bundle = arrival.Bundle });
        // Before Admit, since Begin gives a basket only to those without a machine trip.
        if (arrival.Trip != null) shopper.AtMachine.BeginTrip(arrival.Trip);
        Admit(shopper, arrival.Shopping, arrival.Kind);
        // The shopper may have dropped out of `present` by the time Admit returns; nobody is left
        // to follow then, so the child's body goes back.
        if (!present.Contains(shopper))
        {
            if (arrival.ChildBody.Alive) Pool.Return(arrival.ChildBody.Node);
            return;
        }
        if (arrival.Regular is { } regular) Greet(shopper, regular);
        if (arrival.Vip) EnterVip(shopper);
        if (arrival.ChildBody.Alive)
        {
            arrival.ChildBody.Node.Name = "Child";
            Pool.Activate(arrival.ChildBody);
            shopper.Companion = arrival.ChildBody.Node;
            Follow(arrival.ChildBody.Node, shopper.Node);
        }
        if (arrival.Umbrella >= 0) shopper.Umbrella = new(shopper, this, arrival.Umbrella);
    }

    void Follow(Node child, Node grownUp)
    {
        child.Scale = new(BodyScale * Tagalong.Size);
        if (child.Get<Animator>() is { } animator)
        {
            // Replaces the grown-up states the body may have; without a child's set they stay.
            animator.States = Catalog.ChildController ?? animator.States;
            if (animator.Find(Bone.Head) is { } head) head.Scale = new(Tagalong.HeadSize);
        }
        (child.Position, child.Rotation) = (grownUp.Position, grownUp.Rotation);
        child.Add(new Tagalong { Home = Pool }).Follow(grownUp);
    }

    void Place(Node body)
    {
        body.Position = Layout.Outside;
        body.Rotation = Maths.Look(Vector3.UnitX, Vector3.UnitY);
        body.Scale = new(BodyScale);
    }

    void Drop(Walkin arrival)
    {
        // Before the bodies go back, so that `present` doesn't keep a shopper whose body the pool
        // may lend to somebody else. Dead entries go too.
        present.RemoveAll(shopper => !shopper.Alive || arrival.Body.Alive && shopper.Node == arrival.Body.Node);
        // InUse keeps a body that is already back from being returned twice.
        if (arrival.Body is { Alive: true, InUse: true }) Pool!.Return(arrival.Body.Node);
        if (arrival.ChildBody is { Alive: true, InUse: true }) Pool!.Return(arrival.ChildBody.Node);
    }

    // Without the pool -------------------------------------------------------------------------------------------

    Customer Make(Node model, List<ProductDefinition> shopping, Archetype? kind, bool dress, RainCensus? rain)
    {
        var shopper = Body(model, "Customer_" + model.Name, dress, kind, rain).Add(new Customer());
        Wanted(shopping);
        Admit(shopper, shopping, kind);
        return shopper;
    }

    /// From here on the shopper counts, and its visit runs.
    public void Admit(Customer shopper, List<ProductDefinition> shopping, Archetype? kind)
    {
        // Listed before the visit begins: Enter looks here afterwards, and Drop takes the shopper
        // out again if Begin throws.
        present.Add(shopper);
        shopper.Begin(this, shopping, kind);
    }

    /// A character of its own, for anybody who walks about.
    public Node Body(Node model, string name, bool dress, Archetype? kind, RainCensus? rain)
    {
        var body = model.Copy(Node);
        body.Name = name;
        Place(body);
        body.Active = true;
        if (dress) Wardrobe.Dress(body, new(Dice.Free.Range(1, int.MaxValue)), kind?.Kind, rain);
        else Outfit.Merge(body);
        var animator = body.Get<Animator>() ?? body.Add(new Animator());
        // A model that brings its own states keeps them.
        animator.States ??= Catalog.CustomerController;
        Catalog.Shadow(body, new(0, BodyPool.ShadowHigh, 0), new(0.6f, 0.5f), round: true, 0.65f);
        return body;
    }
}
