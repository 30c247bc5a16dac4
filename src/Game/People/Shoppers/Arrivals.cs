/*
 * Decides who comes next and brings them onto the street. Spawn, SpawnRegular, SendForMachine and
 * SendToLook queue a Walkin through Arrival; Arrive then works on the front of that queue in small
 * steps until Enter puts the finished shopper into the scene. While the pool isn't ready, Spawn
 * and SpawnRegular build the shopper at once through Make instead, and the other two refuse. Both
 * ways end in Admit, which begins the visit.
 */
namespace Pennyway;

/// <summary>Who comes next, and how a body gets onto the street without a hitch: a few steps at a time.</summary>
public sealed class Arrivals(People people)
{
    /// <summary>
    /// Checked after a step has run, so at least one step is done each time and a slow one can
    /// overshoot.
    /// </summary>
    const float StepBudget = 1.5f;                                        // milliseconds a frame
    const int StepsAFrame = 10;
    const float ChildChance = 0.65f;
    const int FirstShoppers = 2;                                          // in the shop or on their way
    const float EarlyPart = 0.1f;                                         // of the day

    /// <summary>A shopper who is decided on but not yet in the scene.</summary>
    public sealed class Walkin
    {
        public readonly List<ProductDefinition> Shopping = [];
        public readonly List<string> Look = new(12), ChildLook = new(12);
        public string Name = "";
        public Archetype? Kind;
        public ProductDefinition? Drink;
        public RegularDefinition? Regular;
        public MachineTrip? Trip;
        /// <summary>The number of what somebody carries who only comes to look; null: they shop.</summary>
        public int? Bundle;
        public bool Child, Vip;
        public PoolBody? Body, ChildBody;
        /// <summary>
        /// Step is the next case that Advance runs; an Umbrella below zero means none.
        /// </summary>
        public int Step, Umbrella = -1;

        /// <summary>
        /// Runs when a Walkin is handed out and again when it is put by, so that a spare one holds
        /// on to no bodies or regulars. A new field has to be reset here too, or it leaks into the
        /// next shopper.
        /// </summary>
        public void Clear()
        {
            Shopping.Clear();
            Look.Clear();
            ChildLook.Clear();
            (Kind, Drink, Regular, Trip, Bundle) = (null, null, null, null, null);
            (Child, Vip, Body, ChildBody) = (false, false, null, null);
            (Step, Umbrella) = (0, -1);
        }
    }

    /// <summary>
    /// Scratch lists, used anew for each shopper. Arrival copies what it is given, so a queued
    /// Walkin doesn't change when they are filled again.
    /// </summary>
    readonly List<ProductDefinition> list = [], extra = [];
    readonly List<Walkin> arrivals = [];

    /// <summary>The shoppers who are about to step onto the street.</summary>
    public IReadOnlyList<Walkin> Coming => arrivals;

    readonly Stack<Walkin> spare = [];

    /// <summary>Sends an ordinary shopper, now.</summary>
    public void Spawn()
    {
        // AnyModel would have nothing to draw from.
        if (people.Catalog.Shoppers.Count == 0) return;
        Archetype? kind = Archetype.Draw(people.DayFraction);
        // Cleared first, so that a drink from an earlier list doesn't go to this shopper.
        people.Lists.Drink = null;
        var upstairs = !people.Gathering && Dice.Free.Value() < people.UpstairsChance;
        // An upstairs list is tried first and may change the kind; if it fails, an ordinary list
        // is picked. Without either, nobody comes.
        if (!(upstairs && people.Lists.PickUpstairs(list, ref kind)) && !people.Lists.Pick(list, kind)) return;
        if (AmongFirst) people.Lists.KeepNearDoor(list);                  // the player waits for somebody who pays

        var model = AnyModel();
        var child = BringsChild(kind?.Kind) && Dice.Free.Value() < ChildChance;
        if (people.Pool is not { Ready: true })
        {
            // On this way neither a child nor an umbrella comes along.
            Make(model, list, kind, dress: true, people.Wet.Count()).Drink = people.Lists.Drink;
            return;
        }
        var arrival = Arrival(model, list, kind);
        (arrival.Drink, arrival.Child) = (people.Lists.Drink, child);
        Clothe(arrival, model);
    }

    /// <summary>
    /// Asked before the new arrival is queued, so it doesn't count itself. Those who only look are
    /// left out among the shoppers, but everybody still in the queue counts.
    /// </summary>
    bool AmongFirst =>
        people.DayFraction < EarlyPart && people.Shoppers.Count(static one => !one.OnlyLooks) + arrivals.Count < FirstShoppers;

    Occasion? Occasion => people.Shop?.Features.Occasion;

    /// <summary>
    /// Families may bring a child on any day and students on none; the others, also those without a
    /// kind, only on an occasion for children. Spawn still rolls ChildChance after this.
    /// </summary>
    bool BringsChild(ArchetypeKind? kind) => kind switch
    {
        ArchetypeKind.Family => true,
        ArchetypeKind.Student => false,
        _ => Occasion is { Children: true },
    };

    // Everyday clothes for this weather, also for the child, and perhaps an umbrella.
    void Clothe(Walkin arrival, Node model)
    {
        people.Pool!.Everyday(model, arrival.Kind?.Kind, arrival.Look, people.Wet.Count(), occasion: Occasion);
        // The child gets a random model of its own to choose clothes by, not the grown-up's.
        if (arrival.Child) people.Pool.Everyday(AnyModel(), null, arrival.ChildLook, people.Wet.Count(), child: true, Occasion);
        arrival.Umbrella = people.Wet.Umbrella();
    }

    public Node AnyModel() => people.Catalog.Shoppers[Dice.Free.Range(0, people.Catalog.Shoppers.Count)];

    /// <summary>Sends a regular who comes for a favourite, and takes a few other things along; or for `one` thing.</summary>
    public void SpawnRegular(RegularDefinition? regular, ProductDefinition? one = null)
    {
        // A regular whose model is missing or gone isn't sent at all.
        if (regular?.Model is not { Alive: true } model) return;
        list.Clear();
        if (one != null) list.Add(one);
        else Wish(regular);

        if (people.Pool is not { Ready: true })
        {
            Greet(Make(model, list, null, dress: false, null), regular);
            return;
        }
        // Regulars have no archetype, so the kind stays null, and they wear their own clothes
        // whatever the occasion.
        var arrival = Arrival(model, list, null);
        arrival.Regular = regular;
        people.Pool.ListOwnClothes(model, arrival.Look);
        arrival.Umbrella = people.Wet.Umbrella();
    }

    void Wish(RegularDefinition regular)
    {
        // The first favourite is certain, each further one has an even chance.
        for (var i = 0; i < regular.Favourites.Count; i++)
            if (i == 0 || Dice.Free.Value() < 0.5f) list.Add(regular.Favourites[i]);
        // The upper end is left out, as for the index in AnyModel: 0, 1 or 2 more. One that is
        // already on the list is skipped without a replacement.
        var more = Dice.Free.Range(0, 3);
        if (people.Lists.Pick(extra, null))
            for (var i = 0; i < Math.Min(more, extra.Count); i++) if (!list.Contains(extra[i])) list.Add(extra[i]);
    }

    /// <summary>Whether somebody may come now: a body is ready and nobody else is about to step onto the street.</summary>
    public bool MayCome => people.Pool is { Ready: true } && arrivals.Count == 0;

    /// <summary>Sends somebody who buys from a vending machine only.</summary>
    public bool SendForMachine(MachineTrip trip, List<ProductDefinition> nothing, Archetype kind)
    {
        // Unlike SendToLook, this doesn't mind others in the queue. False tells the caller that
        // nobody was sent.
        if (people.Catalog.Shoppers.Count == 0 || people.Pool is not { Ready: true }) return false;
        var model = AnyModel();
        var arrival = Arrival(model, nothing, kind);
        arrival.Trip = trip;
        Clothe(arrival, model);
        return true;
    }

    /// <summary>Sends somebody who buys nothing, with a `bundle` from elsewhere.</summary>
    public bool SendToLook(int bundle, bool child)
    {
        if (people.Catalog.Shoppers.Count == 0 || !MayCome) return false;
        var model = AnyModel();
        list.Clear();
        var arrival = Arrival(model, list, Archetype.Draw(people.DayFraction));
        (arrival.Bundle, arrival.Child) = (bundle, child);
        Clothe(arrival, model);
        return true;
    }

    void Greet(Shopper shopper, RegularDefinition regular)
    {
        shopper.Regular = regular;
        people.Signs.NameTag(shopper.Node, regular.Name);
    }

    // Into the scene ---------------------------------------------------------------------------------------------

    public Walkin Arrival(Node model, List<ProductDefinition> shopping, Archetype? kind)
    {
        // The Walkin is returned already queued; callers fill in the rest right away, before
        // Arrive gets to it.
        if (!spare.TryPop(out var arrival)) arrival = new();
        arrival.Clear();
        arrival.Shopping.AddRange(shopping);
        (arrival.Kind, arrival.Name) = (kind, "Shopper_" + model.Name);
        // Noted when the shopper is decided on, not on entry. Admit doesn't do it, which is why
        // Make has its own call.
        people.Lists.NoteWanted(shopping);
        arrivals.Add(arrival);
        return arrival;
    }

    /// <summary>
    /// Several shoppers can get in during one call: one without a child takes three steps, one with
    /// a child five. The call ends after StepsAFrame steps, when the time is used up, or when the
    /// queue is empty.
    /// </summary>
    public void Arrive()
    {
        people.Pool?.NoteDressing();
        var started = Time.Ms;
        for (var i = 0; i < StepsAFrame && arrivals.Count > 0; i++)
        {
            var arrival = arrivals[0];
            bool done;
            // A failure costs only this arrival. Without the catch it would stay at the front and
            // hold up everybody behind it.
            try { done = Advance(arrival); }
            catch (Exception fault)
            {
                Device.Log($"[People] {arrival.Name} could not come in.", fault);
                Drop(arrival);
                done = true;
            }
            if (done)
            {
                arrivals.Remove(arrival);
                arrival.Clear();
                spare.Push(arrival);
            }
            if (Time.Ms - started >= StepBudget) return;
        }
    }

    // True once the shopper is on the street.
    bool Advance(Walkin arrival)
    {
        // Step is raised before the case runs, so a case that sets it to 4 really skips to Enter.
        switch (arrival.Step++)
        {
            case 0:
                // The throw ends in Arrive, which drops this shopper.
                arrival.Body = people.Pool!.Take() ?? throw new InvalidOperationException("[Pool] no body for a shopper");
                people.Pool.Dress(arrival.Body, arrival.Look);
                return false;
            case 1:
                people.Pool!.Merge(arrival.Body);
                if (!arrival.Child) arrival.Step = 4;
                return false;
            case 2:
                arrival.ChildBody = people.Pool!.Take();
                // No body left for the child is no failure: the grown-up comes alone.
                if (arrival.ChildBody is null) arrival.Step = 4;
                else people.Pool.Dress(arrival.ChildBody, arrival.ChildLook);
                return false;
            case 3:
                people.Pool!.Merge(arrival.ChildBody);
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
        people.PutOutside(body);
        people.Pool!.Activate(arrival.Body);
        // Drink, Bundle, Companion and the machine trip are set before Admit, so that Begin
        // already finds them.
        var shopper = body.Add(new Shopper { Drink = arrival.Drink, Bundle = arrival.Bundle, Companion = arrival.ChildBody?.Node });
        if (arrival.Trip != null) shopper.AtMachine.BeginTrip(arrival.Trip);
        Admit(shopper, arrival.Shopping, arrival.Kind);
        // The visit can be over before Admit returns. Then the name tag, the child and the
        // umbrella must not follow, and the child's body goes back unused.
        if (!people.Shoppers.Contains(shopper))
        {
            shopper.Companion = null;                                     // it has never followed, and its body may soon be somebody else's
            if (arrival.ChildBody.Alive) people.Pool.Return(arrival.ChildBody.Node);
            return;
        }
        if (arrival.Regular is { } regular) Greet(shopper, regular);
        if (arrival.Vip) people.Vips.EnterVip(shopper);
        if (arrival.ChildBody.Alive)
        {
            arrival.ChildBody.Node.Name = "Child";
            people.Pool.Activate(arrival.ChildBody);
            Follow(arrival.ChildBody.Node, shopper.Node);
        }
        if (arrival.Umbrella >= 0) shopper.Umbrella = new(shopper, people, arrival.Umbrella);
    }

    void Follow(Node child, Node grownUp)
    {
        child.Scale = new(Grown.Scale * Tagalong.Size);
        if (child.Get<Animator>() is { } animator)
        {
            // Without clips for children, the child keeps the ones it has.
            animator.States = people.Catalog.ChildClips ?? animator.States;
            if (animator.Find(Bone.Head) is { } head) head.Scale = new(Tagalong.HeadSize);
        }
        (child.Position, child.Rotation) = (grownUp.Position, grownUp.Rotation);
        // Starts on the grown-up's own spot and is given the pool as its Home.
        child.Add(new Tagalong { Home = people.Pool }).Follow(grownUp);
    }

    void Drop(Walkin arrival)
    {
        // The fault may have come after Admit had listed the shopper, so it is forgotten before
        // its body goes back to the pool.
        people.Forget(shopper => !shopper.Alive || arrival.Body.Alive && shopper.Node == arrival.Body.Node);
        // InUse keeps a body that has already gone back from being returned twice.
        if (arrival.Body is { Alive: true, InUse: true }) people.Pool!.Return(arrival.Body.Node);
        if (arrival.ChildBody is { Alive: true, InUse: true }) people.Pool!.Return(arrival.ChildBody.Node);
    }

    // Without the pool -------------------------------------------------------------------------------------------

    public Shopper Make(Node model, List<ProductDefinition> shopping, Archetype? kind, bool dress, RainCensus? rain)
    {
        // A null `rain` is what SpawnRegular passes, along with no dressing, as regulars keep
        // their own clothes.
        var shopper = people.Body(model, "Shopper_" + model.Name, dress, kind, rain).Add(new Shopper());
        people.Lists.NoteWanted(shopping);
        Admit(shopper, shopping, kind);
        return shopper;
    }

    /// <summary>Begins a shopper's visit; from here on it counts.</summary>
    public void Admit(Shopper shopper, List<ProductDefinition> shopping, Archetype? kind)
    {
        // Listed before Begin, so that a visit which ends within Begin can be taken off the list
        // again; Enter relies on this order.
        people.AddShopper(shopper);
        shopper.Begin(people, shopping, kind);
    }
}
