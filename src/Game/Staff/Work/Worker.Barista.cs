namespace Pennyway;

/// The barista: first the guests at the counter, then the oven, then the baked goods onto the café's shelves.
partial class Worker
{
    const float BrewSeconds = 3.4f, BrewFaster = 0.35f, BrewLeast = 1.4f; // less for each point of speed
    const int DrinkXp = 2;
    const float NextComes = 5;                                            // seconds at most that the next guest takes to the counter

    static readonly Vector3 toGuest = new(1, 0, -0.4f);                   // the machine is at her left hand then

    CafeBar? Bar => Room.Director.Cafe.Bar;

    /// A guest waits for a drink: whatever else the barista does can wait.
    bool Called => Data.role == StaffRole.Barista && Bar is { Brewing: false, Waiting: not null };

    /// On duty at the bar: stockers leave baked goods alone.
    public bool ShelvesPastry => Data.role == StaffRole.Barista && !Night && Bar.Alive && Doing is not (Activity.Resting or Activity.Leaving or Activity.OffDuty or Activity.Arriving);

    IEnumerator TendBar()
    {
        lostTrip ??= LostTrip;
        var bakery = Room.Director.Bakery;
        while (true)
        {
            if (Bar is not { } bar || Night)
            {
                if (Bar.Alive && Room.Stocking && bakery.Oven is { Ready: true, Stuck: false }) yield return AtOven(bakery);
                else yield return OffHours();
                continue;
            }
            yield return ComeOut();
            if (Called) yield return Brew(bar);
            else if (bakery.Oven is { Ready: true, Stuck: false } || bakery.Oven!.Baking == null && bakery.Next(out _) != null) yield return AtOven(bakery);
            else if (Room.Errands.Next(this, out _) is { } errand)
            {
                if (Room.Errands.Begin(this, errand)) yield return Carry(errand.Section, errand.Product);
                EndTrip();
                yield return Wait.Seconds(0.2f);
            }
            else
            {
                Doing = Activity.AtBar;
                yield return GoHome();
                if (bakery.Remark() is { } remark) Room.People.Say(this, remark, 2.6f);
                if (Dice.Free.Value() < 0.1f) Fidget();
                for (var until = Time.Now + 0.6f; Time.Now < until && !Called;) yield return null;
            }
        }
    }

    IEnumerator Brew(CafeBar bar)
    {
        Room.Staff.WorkedOn(Data, Room.Director.State.Day);
        Doing = Activity.Brewing;
        yield return WalkTo(bar.BaristaSpot);
        yield return Face(toGuest);
        if (bar.Waiting is not { } guest || !bar.Brew(MathF.Max(BrewLeast, BrewSeconds - BrewFaster * Data.speed)))
        {
            yield return Wait.Seconds(0.3f);
            yield break;
        }
        ReachLeft(bar.MachineTop - new Vector3(0.13f, 0.46f, 0.22f));       // to the cup, and clear of the guest's face
        while (bar.Alive && bar.Brewing) yield return null;
        LetGo();
        Room.Staff.AddXp(Data, DrinkXp);
        if (guest.Alive) yield return Face(guest.Node.Position - Node.Position);
        yield return Wait.Seconds(0.3f);
        for (var until = Time.Now + NextComes; bar.Alive && bar.Line > 0 && !Called && Time.Now < until;) yield return null;
    }

    /// Takes a tray out, or puts the next one in.
    IEnumerator AtOven(Bakery bakery)
    {
        yield return ComeOut();                                           // the last tray may be done after closing
        Room.Staff.WorkedOn(Data, Room.Director.State.Day);
        Doing = Activity.AtOven;
        yield return WalkTo(Bar!.OvenSpot);
        yield return Face(Vector3.UnitZ);
        Play(PickupState);
        yield return Wait.Seconds(0.5f);
        if (bakery.Oven is { Ready: true } ? bakery.TakeOut() : bakery.BakeNext()) Room.Staff.AddXp(Data, DrinkXp);
        yield return Wait.Seconds(0.7f);
    }
}
