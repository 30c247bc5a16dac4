namespace Pennyway;

/// <summary>The barista: first the guests at the counter, then the oven, then the baked goods onto the café's shelves.</summary>
public sealed class Barista(Worker worker) : Carrier(worker)
{
    const float BrewSeconds = 3.4f;                                       // of a drink
    const float BrewFaster = 0.35f;                                       // seconds less for each point of speed
    const float BrewLeast = 1.4f;                                         // seconds
    const int DrinkXp = 2;
    const float NextGuestSeconds = 5;                                     // seconds at most that the next guest takes to the counter

    const float HandleTurnSeconds = 0.45f;                                // seconds from one end of the handle to the other

    static readonly Vector3 toMachine = new(0.6f, 0, 1);                 // and the guest sees her face

    CafeBar? Bar => Crew.Director.Cafe.Bar;

    /// <summary>Whether a guest waits for a drink: whatever else the barista does can wait.</summary>
    protected override bool Called => Bar is { Brewing: false, Waiting: not null };

    /// <summary>Whether the barista is on duty at the bar: stockers leave baked goods alone.</summary>
    public bool ShelvesPastry => !Self.Night && Bar.Alive
        && Self.Doing is not (Worker.Activity.Resting or Worker.Activity.Leaving or Worker.Activity.OffDuty or Worker.Activity.Arriving);

    public override Vector3 Home(out Vector3 facing)
    {
        if (Bar is not { } bar) return base.Home(out facing);
        facing = Vector3.Normalize(new(0.28f, 0, -1));
        return bar.BaristaSpot;
    }

    public override IEnumerator Work()
    {
        var bakery = Crew.Director.Bakery;
        while (true)
        {
            if (Bar is not { } bar || Self.Night)
            {
                if (Bar.Alive && Crew.Stocking && TrayReady(bakery)) yield return AtOven(bakery);
                else yield return Self.OffHours();
                continue;
            }
            yield return Self.ComeOut();
            if (Called) yield return Brew(bar);
            else if (TrayReady(bakery) || CanBake(bakery)) yield return AtOven(bakery);
            else if (Crew.Errands.Next(this, out _) is { } errand)
            {
                if (Crew.Errands.Begin(this, errand)) yield return Deliver(errand.Section, errand.Product);
                EndTrip();
                yield return Wait.Seconds(0.2f);
            }
            else
            {
                Self.Doing = Worker.Activity.AtBar;
                yield return Self.GoHome();
                if (bakery.Remark() is { } remark) Crew.People.Say(Self, remark, 2.6f);
                if (Dice.Free.Value() < 0.1f) Self.Fidget();
                for (var until = Time.Now + 0.6f; Time.Now < until && !Called;) yield return null;
            }
        }
    }

    static bool TrayReady(Bakery bakery) => bakery.Oven is { Ready: true, Stuck: false };

    static bool CanBake(Bakery bakery) => bakery is { Choosing: false, Oven.Baking: null } && bakery.Next(out _) != null;

    IEnumerator Brew(CafeBar bar)
    {
        Self.Doing = Worker.Activity.Brewing;
        yield return Self.WalkTo(bar.BaristaSpot);
        yield return Self.Face(toMachine);
        if (bar.Waiting is not { } shopper || !bar.Brew(MathF.Max(BrewLeast, BrewSeconds - BrewFaster * Data.speed)))
        {
            yield return Wait.Seconds(0.3f);
            yield break;
        }
        yield return AtMachine(bar, shopper);
        Crew.Staff.AddXp(Data, DrinkXp);
        if (shopper.Alive) yield return Self.Face(shopper.Node.Position - Node.Position);
        yield return Wait.Seconds(0.3f);
        for (var until = Time.Now + NextGuestSeconds; bar.Alive && bar.LineLength > 0 && !Called && Time.Now < until;) yield return null;
    }

    // Turns the handle home, then the hand waits at the cup and goes along with it.
    IEnumerator AtMachine(CafeBar bar, Shopper shopper)
    {
        Self.Arms.HandTo(bar.Handle - new Vector3(0.14f, 0, -0.03f), 0);
        yield return Wait.Seconds(HandleTurnSeconds);
        Self.Arms.HandTo(bar.Handle, 0);
        yield return Wait.Seconds(HandleTurnSeconds);
        if (bar.Cup.Alive) Self.Arms.HandTo(bar.Cup.Position + new Vector3(0, 0.06f, 0), 0, looks: 0.3f);
        if (shopper.Alive) Self.Bearing.Watch(shopper.Node, BrewSeconds);
        Self.Play(Walker.SwayState);
        while (bar.Alive && bar.Brewing) yield return null;
        Self.Play(Walker.IdleState);
        if (bar.Cup is { Alive: true } cup) Self.Arms.Bring(cup, 0.45f);
        else Self.Arms.LetGo();
    }

    // Takes a tray out, or puts the next one in.
    IEnumerator AtOven(Bakery bakery)
    {
        yield return Self.ComeOut();                                      // the last tray may be done after closing
        Self.Doing = Worker.Activity.AtOven;
        yield return Self.WalkTo(Bar!.OvenSpot);
        yield return Self.Face(Vector3.UnitZ);
        var full = bakery.Oven is { Ready: true };
        if (full) Self.Arms.HandTo(Bar.OvenHandle, 0.6f);                 // the door falls open, and she bends down to the tray
        else Self.Play(Walker.PickupState);
        yield return Wait.Seconds(0.5f);
        if (full ? bakery.TakeOut() : bakery.BakeNext()) Crew.Staff.AddXp(Data, DrinkXp);
        if (full) Self.Play(Walker.PickupState);
        yield return Wait.Seconds(full ? 1.2f : 0.7f);
    }
}
